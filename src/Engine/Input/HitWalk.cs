/*
 * Collects the graphics that take taps at a point, topmost first, by walking scenes, objects and
 * components from last to first.
 */
using System.Numerics;
using Kiv.Engine.Drawing;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Input;

/// <summary>What is drawn later lies above.</summary>
internal static class HitWalk
{
    /// <summary>
    /// Only appends: entries already in the list stay ahead of the new ones.
    /// </summary>
    public static void Collect(SceneManager scenes, Vector2 point, List<Graphic> hits)
    {
        for (var i = scenes.Loaded.Count - 1; i >= 0; i--)
            Collect(scenes.Loaded[i].Roots, point, hits);
    }

    private static void Collect(IReadOnlyList<SceneObject> objects, Vector2 point, List<Graphic> hits)
    {
        for (var i = objects.Count - 1; i >= 0; i--)
        {
            var at = objects[i];
            // This passes over the whole subtree, children included.
            if (!at.ActiveInHierarchy)
                continue;
            // Children come before their parent's own graphics because they lie above them.
            Collect(at.Children, point, hits);
            for (var c = at.Components.Count - 1; c >= 0; c--)
                if (at.Components[c] is Graphic { TakesTaps: true, IsActiveAndEnabled: true } graphic && graphic.IsHit(at.Rect.FromWorldPoint(point)))
                    hits.Add(graphic);
        }
    }
}
