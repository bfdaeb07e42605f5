/*
 * Holds a number for controls with a handle and leaves its limits, its reading of the pointer and
 * its looks to subclasses. A drag reaches MoveTo while the control is pressed. Setting Value goes
 * through SetWithoutNotice, which limits, stores and places, and then tells the template event
 * before the observable.
 */
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;
using Kiv.Engine.Templates;
using R3;

namespace Kiv.Engine.Controls;

/// <summary>A number that a handle shows and that is changed by dragging.</summary>
public abstract class DraggedValue(AxisDirection direction) : Selectable, IDrag
{
    readonly Subject<float> _changes = new();
    float m_value;
    AxisDirection m_direction = direction;
    RectTransform? m_handle;
    TemplateEvent<float> m_change = new();

    public AxisDirection Direction { get => m_direction; set
        {
            m_direction = value;
            Place();
        }
    }
    public RectTransform? Handle { get => m_handle; set
        {
            m_handle = value;
            Place();
        }
    }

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

    /// <summary>True when the value is a new one.</summary>
    public bool SetWithoutNotice(float value)
    {
        // Limited before comparing, so a value pushed further past its limit comes out equal and
        // raises no second notice.
        value = Limit(value);
        if (value == m_value)
            return false;
        // Stored before Place, which has to show the new value.
        m_value = value;
        Place();
        return true;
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

    protected abstract float Limit(float value);
    protected abstract void MoveTo(PointerEvent e);
    /// <summary>Brings what can be seen in line with the value.</summary>
    protected abstract void Place();
}
