using Kiv.Engine.Input;
using Kiv.Engine.Scenes;
using Kiv.Engine.Templates;
using R3;

namespace Kiv.Engine.Controls;

/// <summary>A value that is dragged between two limits. The parents of handle and fill are the way that they move on.</summary>
public class Slider : Selectable, IDrag
{
    readonly Subject<float> _changes = new();
    float m_min, m_max = 1, m_value;
    bool m_wholeNumbers;
    AxisDirection m_direction;
    RectTransform? m_handle, m_fill;
    TemplateEvent<float> m_change = new();

    public float Min { get => m_min; set { m_min = value; Value = m_value; Place(); } }
    public float Max { get => m_max; set { m_max = value; Value = m_value; Place(); } }
    public bool WholeNumbers { get => m_wholeNumbers; set { m_wholeNumbers = value; Value = m_value; } }
    public AxisDirection Direction { get => m_direction; set { m_direction = value; Place(); } }
    public RectTransform? Handle { get => m_handle; set { m_handle = value; Place(); } }
    public RectTransform? Fill { get => m_fill; set { m_fill = value; Place(); } }

    public TemplateEvent<float> Change => m_change;
    public Observable<float> Changes => _changes;

    public virtual float Value
    {
        get => m_value;
        set
        {
            if (!SetWithoutNotice(value))
                return;
            m_change.Invoke(m_value);
            _changes.OnNext(m_value);
        }
    }

    public float NormalizedValue
    {
        get => m_max > m_min ? (m_value - m_min) / (m_max - m_min) : 0;
        set => Value = m_min + Math.Clamp(value, 0, 1) * (m_max - m_min);
    }

    /// <summary>True when the value is a new one.</summary>
    public bool SetWithoutNotice(float value)
    {
        value = Math.Clamp(m_wholeNumbers ? MathF.Round(value, MidpointRounding.AwayFromZero) : value, m_min, MathF.Max(m_min, m_max));
        if (value == m_value)
            return false;
        m_value = value;
        Place();
        return true;
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (IsPressed)
            MoveTo(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (IsPressed)
            MoveTo(e);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Place();
    }

    void MoveTo(PointerEvent e) =>
        NormalizedValue = m_direction.Along((m_handle ?? m_fill)?.Parent ?? Rect, e.Position);

    void Place()
    {
        if (m_handle is not null)
            m_direction.Span(m_handle, NormalizedValue, NormalizedValue);
        if (m_fill is not null)
            m_direction.Span(m_fill, 0, NormalizedValue);
    }
}
