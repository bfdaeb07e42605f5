namespace Kiv.Client.Player;

/// <summary>Cards are drawn for one size. This fits the drawing into whatever room the card is given.</summary>
public sealed class CardScale : Component
{
    /// <summary>Below this width the plate with the rank would be a blot.</summary>
    const float SmallestWithPlate = 60;

    RectTransform m_Drawing = null!;
    public SceneObject? plate;

    protected override void OnWake() => OnRectChanged();

    protected override void OnRectChanged()
    {
        var scale = Math.Min(Rect.Width / m_Drawing.Width, Rect.Height / m_Drawing.Height);
        m_Drawing.SetLocalScale(scale, scale);
        plate?.SetActive(Rect.Width >= SmallestWithPlate);
    }
}
