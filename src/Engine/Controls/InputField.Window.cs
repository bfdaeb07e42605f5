using System.Numerics;
using Kiv.Engine.Drawing;
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;

namespace Kiv.Engine.Controls;

/// <summary>The window through which a text is seen that may be larger than its field.</summary>
public partial class InputField
{
    const float CaretWidth = 3, LinesANotch = 3;

    /// <summary>A text that fits leaves the wheel to the list around the field.</summary>
    public void OnScroll(PointerEvent e)
    {
        var before = m_textView?.Rect.AnchoredPosition;
        if (m_textView is { } text)
            Scroll(text, new(0, text.Size * text.LineHeight * LinesANotch * -e.WheelNotches.Y));
        if (before == m_textView?.Rect.AnchoredPosition)
            Owner.Parent.SendUp<IScroll>(e);
    }

    /// <summary>A text that is too long for the field is as large as it needs to be; at rest, a single line shows its beginning.</summary>
    void FitText(Text text)
    {
        var window = text.Rect.Parent!.Rect;
        text.Rect.SizeDelta = m_multiline
            ? new(0, MathF.Max(0, text.PreferredHeight - window.Height))
            : new(IsEditing ? MathF.Max(0, text.PreferredWidth + CaretWidth - window.Width) : 0, 0);
        Scroll(text, default);
    }

    /// <summary>Moves the text below its window so that the caret can be seen.</summary>
    static void ScrollTo(Text text, CaretPlace caret)
    {
        var (window, at) = (text.Rect.Parent!.Rect, text.Rect.AnchoredPosition);
        var x = MathF.Max(-caret.X, MathF.Min(at.X, window.Width - CaretWidth - caret.X));
        var y = MathF.Min(caret.Y, MathF.Max(at.Y, caret.Y + caret.Height - window.Height));
        Scroll(text, new Vector2(x, y) - at);
    }

    /// <summary>As far as there is text.</summary>
    static void Scroll(Text text, Vector2 way)
    {
        var room = text.Rect.Rect.Size - text.Rect.Parent!.Rect.Size;
        var to = text.Rect.AnchoredPosition + way;
        text.Rect.AnchoredPosition = new(MathF.Min(0, MathF.Max(to.X, -room.X)), MathF.Max(0, MathF.Min(to.Y, room.Y)));
    }

    void PlaceInWindow(Text text)
    {
        var at = text.Owner;
        // A copy of a field that has been in use brings its window along.
        if (at.Parent != Owner && at.Parent!.GetComponent<RectMask>() is not null)
            return;
        var window = new SceneObject("Window", at.Parent);
        window.SiblingIndex = at.SiblingIndex;
        window.Rect.CopyFrom(at.Rect);
        window.AddComponent<RectMask>();
        at.SetParent(window, false);
        at.Rect.Pivot = new(0, 1);
        at.Rect.Stretch();
    }
}
