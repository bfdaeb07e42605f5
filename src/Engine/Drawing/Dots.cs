using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>
/// A picture as dots that can be made again. All of them share one budget, since the collector does not see their memory: beyond it
/// those go that were not shown for longest, never any that the last frame has shown.
/// </summary>
sealed class Dots
{
    /// <summary>In pictures of the whole screen.</summary>
    const int Budget = 20;

    static readonly List<Dots> All = [];
    static long _taken;
    static int _frame;

    SKImage? _image;
    long _size;
    int _lastShown = _frame;

    /// <summary>None before they are made, and when they have gone.</summary>
    public SKImage? Image
    {
        get
        {
            _lastShown = _frame;
            return _image;
        }
    }

    /// <summary>In this frame or the last one.</summary>
    public bool WasJustShown => _lastShown >= _frame - 1;

    public bool IsGone => _image is null;

    public SKImage Keep(SKImage image)
    {
        lock (All)
        {
            _size = image.Info.BytesSize64;
            _taken += _size;
            All.Add(this);
            return _image = image;
        }
    }

    /// <summary>Before a frame is drawn.</summary>
    public static void MakeRoom(long screenSize)
    {
        lock (All)
        {
            _frame++;
            if (_taken <= Budget * screenSize)
                return;
            All.RemoveAll(dots => dots._image is null);
            All.Sort((a, b) => b._lastShown.CompareTo(a._lastShown));
            // Some more than need be, or the next frame would have to look again.
            while (_taken > Budget * screenSize * 3 / 4 && All.Count > 0 && All[^1]._lastShown < _frame - 1)
            {
                All[^1].LetGo();
                All.RemoveAt(All.Count - 1);
            }
        }
    }

    public void LetGo()
    {
        lock (All)
        {
            if (_image is null)
                return;
            _image.Dispose();
            _image = null;
            _taken -= _size;
        }
    }
}
