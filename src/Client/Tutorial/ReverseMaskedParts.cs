using System.Numerics;

namespace Kiv.Client.Tutorial;

/// <summary>The bright place in a darkened screen: lies over what the player shall look at, and answers one tap.</summary>
[Requires(typeof(MaskHole))]
public sealed class ReverseMaskedParts : Component
{
    SceneObject m_Ring = null!;
    Action? _onButton;
    RectTransform? _target;
    Vector2 _addedSize;

    /// <summary>Around what can be tapped, not around what is only to be seen.</summary>
    public void ShowRing(bool isShown) => m_Ring.SetActive(isShown);

    public void Set(Vector2 localPosition, Vector2 sizeDelta, Action? onButton)
    {
        _onButton = onButton;
        Rect.Scale = Vector3.One;
        Rect.LocalPosition = localPosition;
        Rect.SizeDelta = sizeDelta;
    }

    public void Set(RectTransform targetRectTransform, Vector2 AddsizeDelta, Action? onButton)
    {
        (_onButton, _target, _addedSize) = (onButton, targetRectTransform, AddsizeDelta);
        Rect.Scale = Vector3.One;
        Follow();
    }

    /// <summary>Back over its element, which moves when the window changes. False if it had stayed there.</summary>
    public bool Follow()
    {
        if (_target is not { Owner.IsDestroyed: false })
            return false;
        var corners = _target.WorldCorners();
        var before = (Rect.WorldPosition, Rect.SizeDelta);
        Rect.WorldPosition = (corners[0] + corners[2]) / 2;
        Rect.SizeDelta = Vector2.Abs(Rect.FromWorldPoint(corners[2]) - Rect.FromWorldPoint(corners[0])) + _addedSize;
        return Vector2.Distance(before.WorldPosition, Rect.WorldPosition) + Vector2.Distance(before.SizeDelta, Rect.SizeDelta) > 0.5f;
    }

    /// <summary>The action may set the next place.</summary>
    public void OnButton()
    {
        var action = _onButton;
        _onButton = null;
        action?.Invoke();
    }
}
