/*
 * The common base of the groups: it holds padding and alignment and works out the free room and
 * the starting point. LayoutSize.Of asks Measure what the group needs, and LayoutPass calls
 * Arrange, horizontally before vertically, to place the children.
 */
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Layout;

/// <summary>Places the active children of its object.</summary>
public abstract class LayoutGroup : Component, ILayoutElement
{
    Padding m_padding;
    Alignment m_alignment;

    public Padding Padding { get => m_padding; set => Change(ref m_padding, value); }
    public Alignment Alignment { get => m_alignment; set => Change(ref m_alignment, value); }

    public abstract LayoutSize Measure(Axis axis);
    protected internal abstract void Arrange(Axis axis);

    protected override void OnEnable() => Rect.MarkLayout();

    /// <summary>
    /// Derived setters go through here as well, so that a changed value marks the rectangle and an
    /// equal one need not.
    /// </summary>
    protected void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            Rect.MarkLayout();
    }

    /// <summary>The own size without the padding.</summary>
    protected float Room(Axis axis) => (axis == Axis.Horizontal ? Rect.Width : Rect.Height) - m_padding.Both(axis);

    /// <summary>Where content of this length begins.</summary>
    protected float Start(Axis axis, float length) =>
        m_padding.Before(axis) + (Room(axis) - length) * (axis == Axis.Horizontal ? m_alignment.Across() : m_alignment.Down());

    /// <summary>
    /// A disabled LayoutElement cannot take its object out of the group.
    /// </summary>
    private protected static bool TakesPart(SceneObject child) =>
        child.ActiveSelf && child.GetComponent<LayoutElement>() is not { Enabled: true, IgnoresLayout: true };
}
