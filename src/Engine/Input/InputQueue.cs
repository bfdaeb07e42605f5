using System.Numerics;

namespace Kiv.Engine.Input;

public enum Key { None, Escape, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, A, C, V, X }

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, /* Control, or Command on a Mac */ Command = 2 }

enum InputKind { PointerMove, PointerDown, PointerUp, PointerLost, PointerLeave, Wheel, KeyDown, KeyUp, Text, Composition }

readonly record struct InputEntry(
    InputKind Kind, Vector2 At = default, Key Key = Key.None, KeyModifiers Modifiers = KeyModifiers.None, string Text = "", int Caret = 0,
    bool IsRepeat = false);

/// <summary>
/// What the player does, in order, until the next frame takes it. The window and the tests write here, on the main thread.
/// Points are in canvas units, y upwards.
/// </summary>
public sealed class InputQueue
{
    readonly Queue<InputEntry> _entries = new();

    public void PointerMove(Vector2 at) => _entries.Enqueue(new(InputKind.PointerMove, at));
    public void PointerDown(Vector2 at) => _entries.Enqueue(new(InputKind.PointerDown, at));
    public void PointerUp(Vector2 at) => _entries.Enqueue(new(InputKind.PointerUp, at));
    /// <summary>Its release will not be heard: what is pressed or dragged is given up.</summary>
    public void PointerLost() => _entries.Enqueue(new(InputKind.PointerLost));
    /// <summary>The pointer has left the window: nothing is hovered any more.</summary>
    public void PointerLeave() => _entries.Enqueue(new(InputKind.PointerLeave));
    /// <summary>Notches of the wheel: positive ones turn away from the player, or to the right.</summary>
    public void Wheel(Vector2 notches) => _entries.Enqueue(new(InputKind.Wheel, notches));
    /// <param name="isRepeat">The key is still held, and the system says so again and again.</param>
    public void KeyDown(Key key, KeyModifiers modifiers = KeyModifiers.None, bool isRepeat = false) =>
        _entries.Enqueue(new(InputKind.KeyDown, default, key, modifiers, IsRepeat: isRepeat));
    public void KeyUp(Key key) => _entries.Enqueue(new(InputKind.KeyUp, default, key));
    /// <summary>Finished text, from the keyboard or from the input method.</summary>
    public void Text(string text) => _entries.Enqueue(new(InputKind.Text, Text: text));
    /// <summary>The text that the input method is still working on; empty when it has stopped.</summary>
    public void Composition(string text, int caret) => _entries.Enqueue(new(InputKind.Composition, Text: text, Caret: caret));

    internal int Count => _entries.Count;

    /// <summary>Moves in a row count as one.</summary>
    internal InputEntry Take()
    {
        var entry = _entries.Dequeue();
        while (entry.Kind == InputKind.PointerMove && _entries.TryPeek(out var next) && next.Kind == InputKind.PointerMove)
            entry = _entries.Dequeue();
        return entry;
    }
}
