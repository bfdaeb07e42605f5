/*
 * Lines children up along one axis and places each on its own across the other. SizeOf turns a
 * child's wishes and the switches into definite numbers, Total combines these for the group, and
 * both Measure and Arrange build on them. Along the line Arrange compares the total with the room
 * and then either hands out the surplus or squeezes all children by the same fraction.
 */
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Layout;

/// <summary>
/// Children in a row or a column. They get the size that they prefer, or share the whole group (Expand). With Control switched
/// off each keeps its own size, unless it carries a <see cref="LayoutElement"/>.
/// </summary>
public abstract class LinearGroup(Axis along) : LayoutGroup
{
    float m_spacing;
    bool m_controlWidth = true, m_controlHeight = true, m_expandWidth, m_expandHeight;

    public float Spacing { get => m_spacing; set => Change(ref m_spacing, value); }
    public bool ControlWidth { get => m_controlWidth; set => Change(ref m_controlWidth, value); }
    public bool ControlHeight { get => m_controlHeight; set => Change(ref m_controlHeight, value); }
    public bool ExpandWidth { get => m_expandWidth; set => Change(ref m_expandWidth, value); }
    public bool ExpandHeight { get => m_expandHeight; set => Change(ref m_expandHeight, value); }

    public override LayoutSize Measure(Axis axis)
    {
        var total = Total(axis);
        var padding = Padding.Both(axis);
        // Flexible is a share and not a length, so padding is not added to it.
        return new(total.Min + padding, total.Preferred + padding, total.Flexible);
    }

    protected internal override void Arrange(Axis axis)
    {
        var room = Room(axis);
        if (axis != along)
        {
            foreach (var child in Owner.ChildList)
                if (TakesPart(child))
                {
                    var wish = SizeOf(child, axis);
                    // A flexible child fills the room; another gets its preferred size cut to the
                    // room. Neither goes below its minimum: with a minimum of 20 and a preferred
                    // 80, a room of 50 gives 50 and a room of 10 gives 20.
                    var size = wish.Flexible > 0 ? Math.Max(room, wish.Min) : Math.Max(wish.Min, Math.Min(wish.Preferred, room));
                    child.Rect.PlaceAlong(axis, Start(axis, size), size);
                }
            return;
        }
        var total = Total(axis);
        var extra = room - total.Preferred;
        // A surplus of 60 with shares of 1 and 2 makes 20 per share, so the children gain 20 and
        // 40.
        var perShare = extra > 0 && total.Flexible > 0 ? extra / total.Flexible : 0;
        // The part of the way from preferred to minimum. Totals of 200 and 100 in a room of 150
        // give 0.5, and a child with 100 and 40 gets 70. It stops at 1, so children overflow
        // rather than go below their minimum.
        var squeeze = extra < 0 && total.Preferred > total.Min ? Math.Min(1, -extra / (total.Preferred - total.Min)) : 0;
        // Handed-out shares use up the whole room, which leaves nothing to align; otherwise the
        // block is aligned by its real length.
        var at = Start(axis, perShare > 0 ? room : total.Preferred - squeeze * (total.Preferred - total.Min));
        foreach (var child in Owner.ChildList)
            if (TakesPart(child))
            {
                var wish = SizeOf(child, axis);
                var size = wish.Preferred - squeeze * (wish.Preferred - wish.Min) + perShare * wish.Flexible;
                child.Rect.PlaceAlong(axis, at, size);
                at += size + m_spacing;
            }
    }

    LayoutSize Total(Axis axis)
    {
        var (min, preferred, flexible, count) = (0f, 0f, 0f, 0);
        foreach (var child in Owner.ChildList)
        {
            if (!TakesPart(child))
                continue;
            var wish = SizeOf(child, axis);
            // Along the line sizes add up; across it the largest child decides.
            if (axis == along)
                (min, preferred, flexible) = (min + wish.Min, preferred + wish.Preferred, flexible + wish.Flexible);
            else
                (min, preferred, flexible) =
                    (Math.Max(min, wish.Min), Math.Max(preferred, wish.Preferred), Math.Max(flexible, wish.Flexible));
            count++;
        }
        // Gaps are in both minimum and preferred, so their difference, which the squeeze divides
        // by, holds child sizes only.
        var gaps = axis == along ? m_spacing * Math.Max(0, count - 1) : 0;
        return new(min + gaps, preferred + gaps, flexible);
    }

    /// <summary>What a child gets at least, likes best, and takes of the rest; no value is left open.</summary>
    LayoutSize SizeOf(SceneObject child, Axis axis)
    {
        var horizontal = axis == Axis.Horizontal;
        var expand = horizontal ? m_expandWidth : m_expandHeight;
        // Expand implies control, as a child cannot be stretched while it keeps its own size.
        var control = expand || (horizontal ? m_controlWidth : m_controlHeight);
        if (!control)
        {
            // A child's own word holds in every group.
            var said = child.GetComponent<LayoutElement>() is { Enabled: true } element ? element.Measure(axis) : LayoutSize.Silent;
            control = said != LayoutSize.Silent;
        }
        var present = horizontal ? child.Rect.Width : child.Rect.Height;
        // Minimum equals preferred and there is no share, so the child is neither squeezed nor
        // stretched.
        if (!control)
            return new(present, present, 0);
        var wish = LayoutSize.Of(child, axis);
        var flexible = Math.Max(wish.Flexible, expand ? 1 : 0);
        // Falls back from preferred to minimum, then to 0 for flexible children, then to the
        // present size. Starting at 0 lets two silent children with Expand split a room of 200
        // into 100 each, whatever size they had before.
        var preferred = wish.Preferred >= 0 ? wish.Preferred : wish.Min >= 0 ? wish.Min : flexible > 0 ? 0 : present;
        return new(Math.Max(0, wish.Min), preferred, flexible);
    }
}

public sealed class HorizontalGroup() : LinearGroup(Axis.Horizontal);

public sealed class VerticalGroup() : LinearGroup(Axis.Vertical);
