using Kiv.Engine.Input;

namespace Kiv.Engine.Controls;

/// <summary>
/// A handle as long as the visible share of something, at the place of that share. It moves on its parent; its value is 0 to 1.
/// </summary>
public class Scrollbar() : DraggedValue(AxisDirection.BottomToTop)
{
    float m_size = 0.2f;
    float _grip;

    /// <summary>The handle's share of the bar.</summary>
    public float Size
    {
        get => m_size;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (m_size == value)
                return;
            m_size = value;
            Place();
        }
    }

    /// <summary>A press beside the handle brings its middle there.</summary>
    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!IsPressed)
            return;
        _grip = PointOf(e) - Start;
        if (_grip >= 0 && _grip <= m_size)
            return;
        _grip = m_size / 2;
        MoveTo(e);
    }

    protected override float Limit(float value) => Math.Clamp(value, 0, 1);

    protected override void MoveTo(PointerEvent e)
    {
        if (m_size < 1)
            Value = (PointOf(e) - _grip) / (1 - m_size);
    }

    protected override void Place()
    {
        if (Handle is not null)
            Direction.Span(Handle, Start, Start + m_size);
    }

    float Start => Value * (1 - m_size);
    float PointOf(PointerEvent e) => Direction.Along(Handle?.Parent ?? Rect, e.Position);
}
