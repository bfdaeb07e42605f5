/*
 * Paints the marks of a text field from a list of caret places, one for each gap between
 * characters. Show stores the places and gap numbers, Blink switches the caret by the clock, and
 * Draw paints from that state until Hide drops the list. The indices must fit the list, as Draw
 * reads it unchecked.
 */
using Kiv.Engine.Drawing;
using Kiv.Engine.Loop;
using Kiv.Engine.Typography;
using SkiaSharp;

namespace Kiv.Engine.Controls;

/// <summary>Caret, selection, and the line below what the input method is still working on.</summary>
sealed class TextMarks : Graphic
{
    const double BlinkTime = 0.5;
    static readonly SKPaint Paint = new();
    static readonly SKColor Selection = new(0x12, 0x91, 0xD2, 0x60);

    List<CaretPlace>? _places;
    int _caret, _selectedFrom, _selectedTo, _composedFrom, _composedTo;
    double _since;
    bool _caretShows;

    public void Show(List<CaretPlace> places, int caret, int selectedFrom, int selectedTo, int composedFrom, int composedTo)
    {
        (_places, _caret) = (places, caret);
        (_selectedFrom, _selectedTo) = (selectedFrom, selectedTo);
        (_composedFrom, _composedTo) = (composedFrom, composedTo);
        // Counting starts anew here, so the caret stays visible for the first half second after a
        // change.
        _since = Game.Current.Clock.UnscaledTime;
        _caretShows = true;
        Game.Current.RequestRedraw();
    }

    public void Hide()
    {
        _places = null;
        Game.Current.RequestRedraw();
    }

    public void Blink()
    {
        // Visible in the first half of each second: 0.7 s after Show it is hidden, at 1.2 s it
        // shows again.
        var shows = (Game.Current.Clock.UnscaledTime - _since) % (2 * BlinkTime) < BlinkTime;
        Set(ref _caretShows, shows);
    }

    protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        if (_places is null)
            return;
        Paint.Color = Selection.Fade(opacity);
        ForEachLine(_selectedFrom, _selectedTo, size.Width,
            (from, to) => canvas.DrawRect(from.X, from.Y, to.X - from.X, from.Height, Paint));
        Paint.Color = GetComponent<Text>()!.Color.Fade(opacity);
        ForEachLine(_composedFrom, _composedTo, size.Width,
            (from, to) => canvas.DrawRect(from.X, from.Y + from.Height - 3, to.X - from.X, 2, Paint));
        // A selection replaces the caret. At the right edge the caret moves inwards, so that its 2
        // units of width still fit.
        if (_caretShows && _selectedFrom == _selectedTo)
            canvas.DrawRect(MathF.Min(_places[_caret].X, size.Width - 2), _places[_caret].Y + 2, 2, _places[_caret].Height - 4, Paint);
    }

    /// <summary>The stretch from one gap to another, line by line; one that goes on below reaches to the edge.</summary>
    void ForEachLine(int from, int to, float edge, Action<CaretPlace, CaretPlace> draw)
    {
        // With gaps 0 to 3 on one line and 4 to 6 on the next, 2 to 5 gives two stretches: from
        // gap 2 to the edge, then from gap 4 to gap 5.
        while (from < to)
        {
            var start = _places![from];
            while (from < to && _places[from].Y == start.Y)
                from++;
            draw(start, _places[from].Y == start.Y ? _places[from] : start with { X = edge });
        }
    }
}
