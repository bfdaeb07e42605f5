namespace Kiv.Client.TeamEdit;

/// <summary>Stands on a picture that grows with the window: what lies on it keeps its place on the picture.</summary>
public sealed class StretchedPlaces : Component
{
    /// <summary>The height for which the template places the children.</summary>
    public float drawnHeight = 486;

    protected override void OnWake()
    {
        foreach (var child in Owner.Children.Select(child => child.Rect))
        {
            // They are measured from the upper edge.
            var middle = child.AnchoredPosition.Y + child.SizeDelta.Y * (0.5f - child.Pivot.Y);
            child.AnchorMin = child.AnchorMax = new(child.AnchorMin.X, 1 + middle / drawnHeight);
            child.AnchoredPosition = new(child.AnchoredPosition.X, 0);
        }
    }
}
