using Kiv.Engine.Scenes;

namespace Kiv.Engine.Drawing;

/// <summary>
/// A layer of the picture. The uppermost canvas of a tree, and every one that overrides, is placed by its sorting order;
/// the others are drawn inside the canvas above them.
/// </summary>
public sealed class Canvas : Component
{
    bool m_overrideSorting;
    int m_sortingOrder;
    bool m_takesTaps = true;

    public bool OverrideSorting { get => m_overrideSorting; set => Set(ref m_overrideSorting, value); }

    /// <summary>Reads as the order that holds: the one of the canvas above, unless this one overrides it.</summary>
    public int SortingOrder
    {
        get => SortsItself ? m_sortingOrder : Above!.SortingOrder;
        set => Set(ref m_sortingOrder, value);
    }

    /// <summary>Whether taps find the graphics of this canvas; nested canvases decide for themselves.</summary>
    public bool TakesTaps { get => m_takesTaps; set => Set(ref m_takesTaps, value); }

    /// <summary>The nearest enabled canvas above, if any.</summary>
    public Canvas? Above
    {
        get
        {
            for (var at = Owner.Parent; at is not null; at = at.Parent)
                if (at.GetComponent<Canvas>() is { Enabled: true } canvas)
                    return canvas;
            return null;
        }
    }

    public bool IsRoot => Above is null;
    public Canvas Root => Above?.Root ?? this;

    bool SortsItself => m_overrideSorting || IsRoot;
}
