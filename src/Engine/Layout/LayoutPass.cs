using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Layout;

/// <summary>
/// Brings sizes and places in line with what changed: first all widths, then all heights, since a text's height follows from its
/// width. Only marked rectangles are looked at.
/// </summary>
public sealed class LayoutPass
{
    /// <summary>Enough for size changes that answer to size changes; what never settles goes on in the next frame.</summary>
    const int MostRounds = 4;

    /// <summary>Lays everything out at once, for code that needs the new sizes before the frame ends.</summary>
    public void RunNow() => Run(Game.Current.Scenes);

    /// <summary>Lays out one object with all that is below it, even while it is inactive.</summary>
    public void Rebuild(RectTransform top)
    {
        Mark(top.Owner);
        Settle(top.Owner);
    }

    internal void Run(SceneManager scenes)
    {
        foreach (var scene in scenes.LoadedList)
            foreach (var root in scene.RootList)
                if (root.ActiveInHierarchy)
                    for (var round = 0; round < MostRounds && root.Rect.IsLayoutMarked; round++)
                        Settle(root);
    }

    static void Settle(SceneObject top)
    {
        Fit(top, Axis.Horizontal);
        Arrange(top, Axis.Horizontal);
        Fit(top, Axis.Vertical);
        Arrange(top, Axis.Vertical);
    }

    static void Mark(SceneObject at)
    {
        at.Rect.IsLayoutMarked = true;
        foreach (var child in at.ChildList)
            Mark(child);
    }

    /// <summary>Upwards: who fits its content needs the sizes below.</summary>
    static void Fit(SceneObject at, Axis axis)
    {
        foreach (var child in at.ChildList)
            if (child.ActiveSelf && child.Rect.IsLayoutMarked)
                Fit(child, axis);
        foreach (var component in at.ComponentList)
            if (component is ContentFitter { Enabled: true } fitter)
                fitter.Fit(axis);
    }

    /// <summary>Downwards: groups place their children inside their own size.</summary>
    static void Arrange(SceneObject at, Axis axis)
    {
        if (axis == Axis.Vertical)
            at.Rect.IsLayoutMarked = false;
        foreach (var component in at.ComponentList)
            if (component is LayoutGroup { Enabled: true } group)
                group.Arrange(axis);
        foreach (var child in at.ChildList)
        {
            // Reading the rectangle marks it when its size has changed.
            _ = child.Rect.Rect;
            if (child.ActiveSelf && child.Rect.IsLayoutMarked)
                Arrange(child, axis);
        }
    }
}
