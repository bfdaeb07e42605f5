using Kiv.Engine.Scenes;

namespace Kiv.Engine.Layout;

public enum Axis { Horizontal, Vertical }

/// <summary>What an element asks for along one axis. A negative value says nothing; flexible ones share what is left over.</summary>
public readonly record struct LayoutSize(float Min, float Preferred, float Flexible)
{
    public static readonly LayoutSize Silent = new(-1, -1, -1);
    public static LayoutSize Of(float preferred) => new(-1, preferred, -1);

    /// <summary>All that the components of an object say together; for each value the highest priority counts.</summary>
    public static LayoutSize Of(SceneObject at, Axis axis)
    {
        var (result, min, preferred, flexible) = (Silent, int.MinValue, int.MinValue, int.MinValue);
        foreach (var component in at.ComponentList)
        {
            if (component is not ILayoutElement element || !component.Enabled || component.IsDestroyed)
                continue;
            var size = element.Measure(axis);
            var priority = element.LayoutPriority;
            result = new(Better(size.Min, result.Min, ref min), Better(size.Preferred, result.Preferred, ref preferred),
                Better(size.Flexible, result.Flexible, ref flexible));

            float Better(float said, float known, ref int knownPriority)
            {
                if (said < 0 || priority < knownPriority)
                    return known;
                known = priority == knownPriority ? Math.Max(said, known) : said;
                knownPriority = priority;
                return known;
            }
        }
        return result.Preferred >= 0 && result.Preferred < result.Min ? result with { Preferred = result.Min } : result;
    }

    /// <summary>The size that the object would like to have; its present one when it says nothing.</summary>
    public static float PreferredWidth(SceneObject at) => Wanted(at, Axis.Horizontal);
    public static float PreferredHeight(SceneObject at) => Wanted(at, Axis.Vertical);

    internal static float Wanted(SceneObject at, Axis axis)
    {
        var size = Of(at, axis);
        var wanted = Math.Max(size.Preferred, size.Min);
        return wanted >= 0 ? wanted : axis == Axis.Horizontal ? at.Rect.Width : at.Rect.Height;
    }
}

/// <summary>A component that has an opinion about its object's size.</summary>
public interface ILayoutElement
{
    int LayoutPriority => 0;
    LayoutSize Measure(Axis axis);
}
