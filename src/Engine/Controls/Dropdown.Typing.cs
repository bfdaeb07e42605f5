using Kiv.Engine.Input;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Controls;

/// <summary>While its list is open, an option can be typed: "19" goes to 1900, "1985" chooses it. The arrows go up and down.</summary>
public partial class Dropdown : ITextTarget
{
    string _typed = "";

    Box ITextTarget.CaretBox => default;

    void ITextTarget.OnFocus() => _typed = "";
    void ITextTarget.OnFocusLost() { }
    void ITextTarget.OnComposition(string text, int caret) { }

    bool ITextTarget.OnKey(Key key, KeyModifiers modifiers)
    {
        switch (key)
        {
            case Key.Enter or Key.Escape:
                Close();
                return true;
            case Key.Up or Key.Down:
                Choose(m_value + (key == Key.Up ? -1 : 1));
                return true;
            default:
                return false;
        }
    }

    void ITextTarget.OnText(string text)
    {
        _typed += text;
        var fitting = m_options.Where(option => option.StartsWith(_typed, StringComparison.Ordinal)).ToList();
        if (fitting.Count == 0)
        {
            _typed = "";
            return;
        }
        Choose(m_options.IndexOf(fitting[0]));
        if (fitting.Count == 1)
            Close();
    }

    /// <summary>The list stays open and shows the option in its middle.</summary>
    void Choose(int index)
    {
        Value = index;
        if (OpenList is not { Content: { } content } list || content.Height <= list.Viewport.Height)
            return;
        var top = (m_value + 0.5f) / m_options.Count * content.Height - list.Viewport.Height / 2;
        list.VerticalPosition = Math.Clamp(1 - top / (content.Height - list.Viewport.Height), 0, 1);
    }
}
