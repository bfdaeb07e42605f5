using System.Numerics;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Input;

/// <summary>
/// What a pointer handler is told. Points are in canvas units, y upwards; multiply by <c>Screen.VirtualPixelsPerUnit</c>
/// for limits that are given in pixels.
/// </summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }
    /// <summary>The way since the last event.</summary>
    public Vector2 Delta { get; set; }
    public Vector2 WheelNotches { get; set; }
    public bool Dragging { get; set; }
    /// <summary>From the press until a drag begins.</summary>
    public bool EligibleForClick { get; set; }
    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? HitObject { get; set; }
    /// <summary>The object that took the press.</summary>
    public SceneObject? PressObject { get; set; }
    /// <summary>The object that gets the drag; a handler may name another one.</summary>
    public SceneObject? DragObject { get; set; }
}
