/*
 * Keeps a state as a bit mask and passes it on. The index, count and boolean properties are views
 * that end in the maskValue setter, which updates the look, then syncToggles, then child toggles,
 * and calls the listeners last. OnWake puts the start value aside and OnStart sends it through
 * that setter. Link keeps each toggle in the _children of the nearest toggle above, unless it
 * ignores parents.
 */
using System.Numerics;

namespace Kiv.Client.UI;

/// <summary>
/// A switch of several states that drives how objects look. Its state is a bit mask; toggles below it and those in syncToggles
/// follow it.
/// </summary>
public abstract class CompositeToggleBase : Component
{
    /// <summary>
    /// The mask 7 reads as 3 for Count, 7 for Mask and 0, its lowest bit, for Index and Boolean.
    /// </summary>
    public enum ValueType { Boolean, Index, Count, Mask }

    public ValueType valueType;
    public bool m_ResetValueOnAwake;
    public List<CompositeToggleBase> syncToggles = [];
    public TemplateEvent<int> onValueChanged = new();

    int m_Value = 1;
    bool m_IgnoreParentToggle;

    readonly List<CompositeToggleBase> _children = [];
    int _initialValue = -1;
    bool _linked;

    protected CompositeToggleBase? parentToggle { get; private set; }

    public abstract int length { get; }
    protected virtual bool isEnableCallback => true;
    protected virtual bool StartsByItself => true;
    protected virtual bool ResetsValue => m_ResetValueOnAwake;
    public bool isNotifyLocked { get; private set; }
    public bool resetValueOnAwake { get => m_ResetValueOnAwake; set => m_ResetValueOnAwake = value; }

    public bool ignoreParentToggle
    {
        get => m_IgnoreParentToggle;
        set
        {
            if (m_IgnoreParentToggle == value)
                return;
            m_IgnoreParentToggle = value;
            Link();
        }
    }

    public bool booleanValue { get => m_Value > 1; set => maskValue = value ? 2 : 1; }
    public int indexValue { get => GetCountTailingZero(m_Value); set => maskValue = 1 << value; }
    public int countValue { get => BitOperations.TrailingZeroCount(~m_Value); set => maskValue = (1 << value) - 1; }

    public int value => valueType switch
    {
        ValueType.Count => countValue,
        ValueType.Mask => m_Value,
        _ => indexValue,
    };

    public int maskValue
    {
        get => m_Value;
        set
        {
            // Setting a state before OnStart cancels the waiting start value, even if the state is
            // the same.
            _initialValue = -1;
            // Sets that come back during a change are ignored, so two toggles may sync each other;
            // a listener cannot change this toggle either.
            if (isNotifyLocked)
                return;
            value = Math.Max(0, value);
            if (value == m_Value)
                return;
            m_Value = value;
            isNotifyLocked = true;
            try
            {
                OnObjectUpdate();
                foreach (var toggle in syncToggles)
                    if (toggle != null)
                        toggle.maskValue = value;
                LinkBelow();
                // A copy, since a child's new look may link or unlink toggles meanwhile.
                foreach (var child in _children.ToArray())
                    if (child != null && !child.m_IgnoreParentToggle)
                        child.maskValue = value;
                if (isEnableCallback)
                    onValueChanged.Invoke(this.value);
            }
            finally
            {
                isNotifyLocked = false;
            }
        }
    }

    /// <summary>The place of the lowest set bit, -1 without any.</summary>
    public static int GetCountTailingZero(long x) => x == 0 ? -1 : BitOperations.TrailingZeroCount(x);

    /// <summary>On to the next state.</summary>
    public void Toggle()
    {
        if (length <= 0)
            return;
        // With a length of 3, Count runs 0, 1, 2, 3, 0 and the index runs 0, 1, 2, 0. A Mask has
        // no next state and stays.
        if (valueType == ValueType.Count)
            countValue = (countValue + 1) % (length + 1);
        else if (valueType != ValueType.Mask)
            indexValue = (indexValue + 1) % length;
    }

    /// <summary>For the buttons of a template.</summary>
    public void SwitchOn() => booleanValue = true;

    /// <summary>Shows the present state.</summary>
    protected virtual void OnObjectUpdate() { }

    protected override void OnWake()
    {
        _initialValue = m_Value;
        // The setter turns negative masks into 0, so -1 differs from whatever it can store, and
        // the start value counts as a change. Without the reset, OnStart finds the same mask and
        // shows nothing.
        if (ResetsValue)
            m_Value = -1;
        Link();
        LinkBelow();
    }

    protected override void OnStart()
    {
        if (_initialValue >= 0 && StartsByItself)
            maskValue = _initialValue;
    }

    protected override void OnParentChanged()
    {
        // Before the first Link there is nothing to move; OnWake or a toggle above will link.
        if (_linked)
            Link();
    }

    protected override void OnDestroy() => parentToggle?._children.Remove(this);

    void Link()
    {
        _linked = true;
        var above = m_IgnoreParentToggle ? null : Owner.Parent?.GetComponentInParent<CompositeToggleBase>(true);
        if (above == parentToggle)
            return;
        parentToggle?._children.Remove(this);
        parentToggle = above;
        if (parentToggle is not null && !parentToggle._children.Contains(this))
            parentToggle._children.Add(this);
    }

    /// <summary>Inactive toggles have not woken, yet they follow as well.</summary>
    void LinkBelow()
    {
        foreach (var below in this.GetComponentsOnlyInChildren<CompositeToggleBase>(true))
            if (!below._linked)
                below.Link();
    }
}
