using Kiv.Engine.Input;
using Kiv.Engine.Scenes;
using Kiv.Engine.Templates;
using R3;

namespace Kiv.Engine.Controls;

/// <summary>A handle as long as the visible share of something, at the place of that share. It moves on its parent.</summary>
public class Scrollbar : Selectable, IDrag
{
    readonly Subject<float> _changes = new();
    float m_value, m_size = 0.2f;
    AxisDirection m_direction = AxisDirection.BottomToTop;
    RectTransform? m_handle;
    TemplateEvent<float> m_change = new();
    float _grip;

    public AxisDirection Direction { get => m_direction; set { m_direction = value; Place(); } }
    public RectTransform? Handle { get => m_handle; set { m_handle = value; Place(); } }

    public TemplateEvent<float> Change => m_change;
    public Observable<float> Changes => _changes;

    /// <summary>0 to 1.</summary>
    public float Value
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

    public bool SetWithoutNotice(float value)
    {
        value = Math.Clamp(value, 0, 1);
        if (value == m_value)
            return false;
        m_value = value;
        Place();
        return true;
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

    float Start => m_value * (1 - m_size);
    float PointOf(PointerEvent e) => m_direction.Along(m_handle?.Parent ?? Rect, e.Position);

    void MoveTo(PointerEvent e)
    {
        if (m_size < 1)
            Value = (PointOf(e) - _grip) / (1 - m_size);
    }

    void Place()
    {
        if (m_handle is not null)
            m_direction.Span(m_handle, Start, Start + m_size);
    }
}
