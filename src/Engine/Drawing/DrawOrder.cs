using System.Numerics;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Drawing;

/// <summary>
/// A graphic in its place: how much of it shows, what cuts it, whether taps find it, and how far a pressed button has let it sink.
/// </summary>
readonly record struct DrawItem(Graphic Graphic, float Opacity, ClipChain? Clip, bool TakesTaps, float Sunk);

/// <summary>A clip with those above it, across all canvases.</summary>
sealed record ClipChain(Clip Clip, ClipChain? Above)
{
    public int Depth { get; } = (Above?.Depth ?? 0) + 1;
}

/// <summary>
/// All that is seen, from the back to the front. The picture is drawn in this order, and taps look for their target against
/// it. It is only made anew after something changed.
/// </summary>
public sealed class DrawOrder(SceneManager scenes)
{
    readonly List<Layer> _layers = [];
    readonly List<DrawItem> _items = [];
    int _used;
    bool _isValid;

    internal void Invalidate() => _isValid = false;

    internal List<DrawItem> Items
    {
        get
        {
            if (!_isValid)
                Collect();
            return _items;
        }
    }

    /// <summary>Adds all graphics that take taps at this point (canvas units), the uppermost first.</summary>
    public void FindAt(Vector2 point, List<Graphic> found)
    {
        var items = Items;
        for (var i = items.Count - 1; i >= 0; i--)
        {
            var item = items[i];
            if (item.TakesTaps && item.Graphic.TakesTaps
                && item.Graphic.IsHit(item.Graphic.Rect.FromWorldPoint(point)) && Shows(item.Clip, point))
                found.Add(item.Graphic);
        }
    }

    static bool Shows(ClipChain? clip, Vector2 point)
    {
        for (; clip is not null; clip = clip.Above)
            if (!clip.Clip.Contains(point))
                return false;
        return true;
    }

    void Collect()
    {
        _isValid = true;
        _items.Clear();
        _used = 0;
        foreach (var scene in scenes.LoadedList)
            foreach (var root in scene.RootList)
                Walk(root, new Surroundings(NewLayer(0), null, 1, true, true, 0));
        // Layers are few and mostly in order already; equal orders keep the order of the tree.
        for (var i = 1; i < _used; i++)
            for (var at = i; at > 0 && _layers[at - 1].Order > _layers[at].Order; at--)
                (_layers[at - 1], _layers[at]) = (_layers[at], _layers[at - 1]);
        for (var i = 0; i < _used; i++)
            _items.AddRange(_layers[i].Items);
    }

    void Walk(SceneObject at, Surroundings around)
    {
        if (!at.ActiveInHierarchy)
            return;
        Clip? clip = null;
        var graphics = false;
        foreach (var component in at.ComponentList)
        {
            if (!component.IsRunning)
                continue;
            switch (component)
            {
                case Graphic graphic:
                    graphics = true;
                    if (graphic is Panel { SinksBy: > 0 and var depth })
                        around = around with { Sunk = around.Sunk + depth };
                    break;
                case Clip found:
                    clip = found;
                    break;
                case Canvas canvas:
                    around = around with { CanvasTakesTaps = canvas.TakesTaps };
                    if (canvas.OverrideSorting || canvas.IsRoot)
                        around = around with { Layer = NewLayer(canvas.SortingOrder) };
                    break;
                case CanvasGroup group:
                    around = around with
                    {
                        Opacity = group.IgnoreParentGroups ? group.Alpha : around.Opacity * group.Alpha,
                        GroupTakesTaps = group.BlocksTaps && (around.GroupTakesTaps || group.IgnoreParentGroups),
                    };
                    break;
            }
        }
        if (graphics)
            foreach (var component in at.ComponentList)
                if (component is Graphic { IsRunning: true } graphic)
                    around.Layer.Items.Add(
                        new(graphic, around.Opacity, around.Clip, around.CanvasTakesTaps && around.GroupTakesTaps, around.Sunk));
        if (clip is not null)
            around = around with { Clip = new(clip, around.Clip) };
        foreach (var child in at.ChildList)
            Walk(child, around);
    }

    Layer NewLayer(int order)
    {
        if (_used == _layers.Count)
            _layers.Add(new Layer());
        var layer = _layers[_used++];
        layer.Order = order;
        layer.Items.Clear();
        return layer;
    }

    readonly record struct Surroundings(Layer Layer, ClipChain? Clip, float Opacity, bool CanvasTakesTaps, bool GroupTakesTaps, float Sunk);

    sealed class Layer
    {
        public int Order;
        public readonly List<DrawItem> Items = [];
    }
}
