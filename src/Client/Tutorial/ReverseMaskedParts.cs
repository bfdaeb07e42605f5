using System.Numerics;

namespace Kiv.Client.Tutorial;

/// <summary>The bright place in a darkened screen: lies over what the player shall look at, and answers one tap.</summary>
[Requires(typeof(MaskHole))]
public sealed class ReverseMaskedParts : Component
{
    Action? _onButton;

    public void Set(Vector2 localPosition, Vector2 sizeDelta, Action? onButton)
    {
        _onButton = onButton;
        Rect.Scale = Vector3.One;
        Rect.LocalPosition = localPosition;
        Rect.SizeDelta = sizeDelta;
    }

    public void Set(RectTransform targetRectTransform, Vector2 AddsizeDelta, Action? onButton)
    {
        _onButton = onButton;
        Rect.Scale = Vector3.One;
        var corners = targetRectTransform.WorldCorners();
        Rect.WorldPosition = (corners[0] + corners[2]) / 2;
        Rect.SizeDelta = Vector2.Abs(Rect.FromWorldPoint(corners[2]) - Rect.FromWorldPoint(corners[0])) + AddsizeDelta;
    }

    /// <summary>The action may set the next place.</summary>
    public void OnButton()
    {
        var action = _onButton;
        _onButton = null;
        action?.Invoke();
    }
}
