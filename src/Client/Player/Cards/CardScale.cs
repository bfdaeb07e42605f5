namespace Kiv.Client.Player;

/// <summary>Cards are drawn for one size.</summary>
public sealed class CardScale : ScaledDrawing
{
    /// <summary>Below this width the plate with the rank would be a blot.</summary>
    const float SmallestWithPlate = 60;

    public SceneObject? plate;

    protected override void OnRectChanged()
    {
        base.OnRectChanged();
        plate?.SetActive(Rect.Width >= SmallestWithPlate);
    }
}
