/*
 * Turns the pointer's place into a number between two limits and shows it with a handle and a
 * fill. A press or drag runs through MoveTo into NormalizedValue, which scales a share of 0 to 1
 * up to the limits. Place goes the other way, from number to share.
 */
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Controls;

/// <summary>A value that is dragged between two limits. The parents of handle and fill are the way that they move on.</summary>
public class Slider() : DraggedValue(AxisDirection.LeftToRight)
{
    float m_min, m_max = 1;
    bool m_wholeNumbers;
    RectTransform? m_fill;

    public float Min { get => m_min; set
        {
            m_min = value;
            Value = Value;
            // The same value sits at another share once a limit moves: 5 is halfway from 0 to 10,
            // but a quarter from 0 to 20.
            Place();
        }
    }
    public float Max { get => m_max; set
        {
            m_max = value;
            Value = Value;
            Place();
        }
    }
    public bool WholeNumbers { get => m_wholeNumbers; set
        {
            m_wholeNumbers = value;
            Value = Value;
        }
    }
    public RectTransform? Fill { get => m_fill; set
        {
            m_fill = value;
            Place();
        }
    }

    public float NormalizedValue
    {
        get => m_max > m_min ? (Value - m_min) / (m_max - m_min) : 0;
        set => Value = m_min + Math.Clamp(value, 0, 1) * (m_max - m_min);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (IsPressed)
            MoveTo(e);
    }

    /// <summary>
    /// Rounding comes first, so a fractional limit wins: 2.7 becomes 3, then 2.5 under a maximum of
    /// 2.5. Math.Clamp throws on crossed limits, so a maximum below the minimum counts as the
    /// minimum.
    /// </summary>
    protected override float Limit(float value) =>
        Math.Clamp(m_wholeNumbers ? MathF.Round(value, MidpointRounding.AwayFromZero) : value, m_min, MathF.Max(m_min, m_max));

    protected override void MoveTo(PointerEvent e) => NormalizedValue = Direction.Along((Handle ?? m_fill)?.Parent ?? Rect, e.Position);

    protected override void Place()
    {
        if (Handle is not null)
            Direction.Span(Handle, NormalizedValue, NormalizedValue);
        if (m_fill is not null)
            Direction.Span(m_fill, 0, NormalizedValue);
    }
}
