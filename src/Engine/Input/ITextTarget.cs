using Kiv.Engine.Scenes;

namespace Kiv.Engine.Input;

/// <summary>Whoever has the keyboard.</summary>
public interface ITextTarget
{
    /// <summary>The object whose taps keep the focus here.</summary>
    SceneObject Owner { get; }
    /// <summary>Where the input method may show its candidates, in canvas units.</summary>
    Box CaretBox { get; }
    void OnFocus();
    void OnFocusLost();
    /// <summary>True when the key was of use.</summary>
    bool OnKey(Key key, KeyModifiers modifiers);
    void OnText(string text);
    void OnComposition(string text, int caret);
}
