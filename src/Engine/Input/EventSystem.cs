using System.Numerics;
using Kiv.Engine.Drawing;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Input;

/// <summary>Turns what the player did since the last frame into events for the objects under the pointer.</summary>
public sealed class EventSystem
{
    /// <summary>Way in canvas units that makes a press a drag.</summary>
    public const float DragThreshold = 8;

    readonly PointerEvent _pointer = new();
    readonly List<Graphic> _hits = [];
    readonly List<SceneObject> _hovered = [];
    readonly List<SceneObject> _chain = [];
    bool _escapeReleased, _escapeWasOfUse, _inside;
    Key _pressedKey;

    public InputQueue Input { get; } = new();
    public IClipboard Clipboard { get; set; } = new MemoryClipboard();

    /// <summary>State of the one pointer: its last event, with what it presses and drags.</summary>
    public PointerEvent Pointer => _pointer;
    public bool IsPointerHeld { get; private set; }
    /// <summary>The pointer went up in this frame.</summary>
    public bool IsPointerReleased { get; private set; }

    /// <summary>The Escape (or back) key was released in this frame, and nobody has answered it yet.</summary>
    public bool IsEscapeReleased => _escapeReleased;

    /// <summary>
    /// The key went down in this frame, and nobody wrote with it. A key that is held counts once: it must not confirm one question
    /// after another.
    /// </summary>
    public bool IsPressed(Key key) => key == _pressedKey;

    /// <summary>True for the one caller that answers this frame's Escape.</summary>
    public bool TakeEscape()
    {
        var mine = _escapeReleased;
        _escapeReleased = false;
        return mine;
    }

    public ITextTarget? TextTarget { get; private set; }

    public void Focus(ITextTarget? target)
    {
        if (ReferenceEquals(target, TextTarget))
            return;
        var old = TextTarget;
        TextTarget = target;
        if (old is not null)
            Component.Guard(old.OnFocusLost);
        if (target is not null && ReferenceEquals(target, TextTarget))
            Component.Guard(target.OnFocus);
    }

    /// <summary>
    /// All graphics that take taps at this point, topmost first. What lies outside the canvas is not seen, and so not tapped.
    /// </summary>
    public void HitTest(Vector2 point, List<Graphic> hits)
    {
        if (Game.Current.Screen.CanvasBox.Contains(point))
            Game.Current.DrawOrder.FindAt(point, hits);
    }

    public SceneObject? TopmostAt(Vector2 point)
    {
        _hits.Clear();
        HitTest(point, _hits);
        var top = _hits.Count > 0 ? _hits[0].Owner : null;
        _hits.Clear();
        return top;
    }

    internal void Process()
    {
        IsPointerReleased = _escapeReleased = false;
        _pressedKey = Key.None;
        var waiting = Input.Count;
        // The picture may have moved under a pointer that rests.
        if (waiting == 0 && _inside && Game.Current.NeedsRedraw)
            Hover(TopmostAt(_pointer.Position));
        // What handlers themselves add waits for the next frame; moves taken together may leave fewer entries than counted.
        for (; waiting > 0 && Input.Count > 0; waiting--)
            Handle(Input.Take());
    }

    void Handle(InputEntry entry)
    {
        switch (entry.Kind)
        {
            case InputKind.PointerMove:
                Move(entry.At);
                break;
            case InputKind.PointerDown:
                Move(entry.At);
                Press();
                break;
            case InputKind.PointerUp:
                Move(entry.At);
                Release();
                break;
            case InputKind.PointerLost:
                GiveUp();
                break;
            case InputKind.PointerLeave:
                _inside = false;
                Hover(null);
                break;
            case InputKind.Wheel:
                _pointer.WheelNotches = entry.At;
                (_pointer.HitObject ?? FindBesidePointer()).SendUp<IScroll>(_pointer);
                break;
            case InputKind.KeyDown:
                var ofUse = TextTarget?.OnKey(entry.Key, entry.Modifiers) ?? false;
                if (entry.IsRepeat)
                    break;
                _pressedKey = ofUse ? Key.None : entry.Key;
                if (entry.Key == Key.Escape)
                    _escapeWasOfUse = ofUse;
                break;
            case InputKind.KeyUp when entry.Key == Key.Escape:
                _escapeReleased = !_escapeWasOfUse;
                _escapeWasOfUse = false;
                break;
            case InputKind.Text:
                TextTarget?.OnText(entry.Text);
                break;
            case InputKind.Composition:
                TextTarget?.OnComposition(entry.Text, entry.Caret);
                break;
        }
    }

    /// <summary>In a wide window the pointer often rests beside the canvas: its wheel still turns what lies in the middle.</summary>
    SceneObject? FindBesidePointer()
    {
        var canvas = Game.Current.Screen.CanvasBox;
        return canvas.Contains(_pointer.Position)
            ? null
            : TopmostAt(canvas.Center with { Y = Math.Clamp(_pointer.Position.Y, 1, canvas.Height - 1) });
    }

    void Move(Vector2 to)
    {
        _pointer.Delta = _inside || IsPointerHeld ? to - _pointer.Position : Vector2.Zero;
        _pointer.Position = to;
        _inside = true;
        Hover(TopmostAt(to));
        if (IsPointerHeld && _pointer.DragObject.OrNull() is not null && _pointer.Delta != Vector2.Zero)
            Drag();
    }

    void Press()
    {
        GiveUp();
        IsPointerHeld = true;
        var hit = _pointer.HitObject;
        if (TextTarget is { } target && !(hit?.IsOrIsBelow(target.Owner) ?? false))
            Focus(null);
        _pointer.PressPosition = _pointer.Position;
        _pointer.Delta = Vector2.Zero;
        _pointer.EligibleForClick = true;
        _pointer.Dragging = false;
        _pointer.DragObject = hit.FindHandler<IDrag>();
        _pointer.PressObject = hit.SendUp<IPointerDown>(_pointer) ?? hit.FindHandler<IPointerClick>();
        _pointer.DragObject?.Send<IPotentialDrag>(_pointer);
    }

    void Drag()
    {
        if (!_pointer.Dragging)
        {
            if (Vector2.Distance(_pointer.Position, _pointer.PressPosition) < DragThreshold)
                return;
            _pointer.Dragging = true;
            _pointer.EligibleForClick = false;
            _pointer.DragObject!.Send<IBeginDrag>(_pointer);
            if (_pointer.PressObject != _pointer.DragObject)
            {
                _pointer.PressObject.OrNull()?.Send<IPointerUp>(_pointer);
                _pointer.PressObject = null;
            }
        }
        _pointer.DragObject.OrNull()?.Send<IDrag>(_pointer);
    }

    /// <summary>The release was lost, with the window's focus for instance: that press is no click, and its drag no drop.</summary>
    void GiveUp()
    {
        if (!IsPointerHeld)
            return;
        _pointer.EligibleForClick = false;
        Release();
        IsPointerReleased = false;
    }

    void Release()
    {
        if (!IsPointerHeld)
            return;
        IsPointerReleased = true;
        IsPointerHeld = false;
        if (_pointer.PressObject.OrNull() is { } pressed)
        {
            pressed.Send<IPointerUp>(_pointer);
            if (_pointer.EligibleForClick && _pointer.HitObject.FindHandler<IPointerClick>() == pressed)
                pressed.Send<IPointerClick>(_pointer);
        }
        if (_pointer.Dragging)
            _pointer.DragObject.OrNull()?.Send<IEndDrag>(_pointer);
        _pointer.Dragging = _pointer.EligibleForClick = false;
        _pointer.PressObject = _pointer.DragObject = null;
    }

    /// <summary>Tells the objects that the pointer has left, innermost first, then those that it has entered.</summary>
    void Hover(SceneObject? hit)
    {
        _pointer.HitObject = hit;
        _chain.Clear();
        for (var at = hit; at is not null; at = at.Parent)
            _chain.Add(at);
        for (var i = 0; i < _hovered.Count; i++)
        {
            var left = _hovered[i];
            if (_chain.Contains(left))
                continue;
            _hovered.RemoveAt(i--);
            if (!left.IsDestroyed)
                left.Send<IPointerExit>(_pointer);
        }
        for (var i = 0; i < _chain.Count; i++)
            if (!_hovered.Contains(_chain[i]))
            {
                _hovered.Insert(Math.Min(i, _hovered.Count), _chain[i]);
                _chain[i].Send<IPointerEnter>(_pointer);
            }
    }
}
