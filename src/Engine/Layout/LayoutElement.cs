/*
 * Two components that influence an object's size from opposite sides. LayoutElement only answers
 * when LayoutSize.Of collects wishes, while ContentFitter takes the collected wish and writes it
 * to its own rectangle. Both mark the rectangle when a setting changes, because LayoutPass looks
 * only at marked ones.
 */
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Layout;

/// <summary>Says what size its object wants, whatever its other components say. Negative values say nothing.</summary>
public sealed class LayoutElement : Component, ILayoutElement
{
    /// <summary>
    /// All start at -1 and so say nothing, leaving each value to the object's other components.
    /// </summary>
    float m_minWidth = -1, m_minHeight = -1, m_preferredWidth = -1, m_preferredHeight = -1, m_flexibleWidth = -1, m_flexibleHeight = -1;
    /// <summary>
    /// Outranks the default 0 of ILayoutElement, so a preferred width of 20 set here wins over 200
    /// from a group on the same object.
    /// </summary>
    int m_layoutPriority = 1;
    bool m_ignoresLayout;

    public float MinWidth { get => m_minWidth; set => Change(ref m_minWidth, value); }
    public float MinHeight { get => m_minHeight; set => Change(ref m_minHeight, value); }
    public float PreferredWidth { get => m_preferredWidth; set => Change(ref m_preferredWidth, value); }
    public float PreferredHeight { get => m_preferredHeight; set => Change(ref m_preferredHeight, value); }
    /// <summary>The share of what is left over in a group.</summary>
    public float FlexibleWidth { get => m_flexibleWidth; set => Change(ref m_flexibleWidth, value); }
    public float FlexibleHeight { get => m_flexibleHeight; set => Change(ref m_flexibleHeight, value); }
    public int LayoutPriority { get => m_layoutPriority; set => Change(ref m_layoutPriority, value); }
    /// <summary>Groups leave the object where it is.</summary>
    public bool IgnoresLayout { get => m_ignoresLayout; set => Change(ref m_ignoresLayout, value); }

    public LayoutSize Measure(Axis axis) => axis == Axis.Horizontal
        ? new(m_minWidth, m_preferredWidth, m_flexibleWidth)
        : new(m_minHeight, m_preferredHeight, m_flexibleHeight);

    /// <summary>
    /// The wishes count only while the component is enabled, so switching it either way changes the
    /// result.
    /// </summary>
    protected override void OnEnable() => Rect.MarkLayout();
    protected override void OnDisable() => Rect.MarkLayout();

    void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            Rect.MarkLayout();
    }
}

/// <summary>Gives its object the size that its content wants.</summary>
public sealed class ContentFitter : Component
{
    /// <summary>
    /// Only the height follows the content unless FitsWidth is set too.
    /// </summary>
    bool m_fitsWidth, m_fitsHeight = true;

    public bool FitsWidth { get => m_fitsWidth; set => Change(ref m_fitsWidth, value); }
    public bool FitsHeight { get => m_fitsHeight; set => Change(ref m_fitsHeight, value); }

    /// <summary>
    /// LayoutPass calls this once per axis after the marked children have been fitted, so the wish
    /// is built on their new sizes. If no component says anything, Wanted returns the present size
    /// and nothing changes.
    /// </summary>
    internal void Fit(Axis axis)
    {
        if (axis == Axis.Horizontal && m_fitsWidth)
            Rect.Width = LayoutSize.Wanted(Owner, axis);
        else if (axis == Axis.Vertical && m_fitsHeight)
            Rect.Height = LayoutSize.Wanted(Owner, axis);
    }

    protected override void OnEnable() => Rect.MarkLayout();

    void Change(ref bool field, bool value)
    {
        if (Set(ref field, value))
            Rect.MarkLayout();
    }
}
