namespace Kiv.Client.UI;

/// <summary>Fits what was drawn for one size into whatever room it is given.</summary>
public class ScaledDrawing : Component
{
    RectTransform m_Drawing = null!;

    protected override void OnWake() => OnRectChanged();

    protected override void OnRectChanged()
    {
        var scale = Math.Min(Rect.Width / m_Drawing.Width, Rect.Height / m_Drawing.Height);
        m_Drawing.SetLocalScale(scale, scale);
    }
}
