/*
 * Keeps one root object per layer, looked up on demand and remembered in the dictionary, and
 * numbers the canvases of the UIs listed in a root through UIManager.Reorder.
 */
namespace Kiv.Client.UI;

/// <summary>An object for the UIs of one layer, for scenes that keep them apart. <see cref="UIManager"/> needs none.</summary>
public sealed class UILayerRoot : Component
{
    public UILayer layer = UILayer.Auto;
    public List<UIBase> uiList = [];

    public void RebuildSortingOrder(int layerInterval, int siblingInterval)
    {
        // Auto is -1 and would give a negative base order.
        if (layer == UILayer.Auto)
            return;
        uiList.RemoveAll(ui => ui == null);
        // A positive sortingOrder wins as it stands. Otherwise, with intervals 1000 and 10, the
        // third sibling on Dialog (3) gets 3 * 1000 + 10 * 2 = 3020.
        foreach (var ui in uiList)
            UIManager.Reorder(ui, ui.argument is { sortingOrder: > 0 } said ? said.sortingOrder
                : layerInterval * (int)layer + siblingInterval * ui.Owner.SiblingIndex);
    }
}

public sealed class UILayerRoots : SerializableDictionary<UILayer, UILayerRoot>
{
    public IEnumerable<UILayerRoot> roots => Values;

    public void Rebuild(Canvas? defaultCanvas)
    {
        foreach (var layer in Enum.GetValues<UILayer>())
            if (layer != UILayer.Auto)
                GetLayerRoot(layer, defaultCanvas);
    }

    /// <summary>The one that a scene has, or a new one over the whole canvas.</summary>
    public UILayerRoot? GetLayerRoot(UILayer layer, Canvas? defaultCanvas)
    {
        // Without a canvas nothing is searched or made, so the result can be null.
        if (this.GetOrDefault(layer).OrNull() is { } known || defaultCanvas == null)
            return this.GetOrDefault(layer);
        var root = Game.Current.Scenes.AllObjects().Select(found => found.GetComponent<UILayerRoot>())
            .FirstOrDefault(found => found?.layer == layer);
        if (root is null)
        {
            var owner = new SceneObject($"[{layer}]");
            owner.Rect.FitByParent(defaultCanvas.Owner);
            root = owner.AddComponent<UILayerRoot>();
            root.layer = layer;
        }
        // Stored, so that later calls skip the walk over all objects.
        return this[layer] = root;
    }
}
