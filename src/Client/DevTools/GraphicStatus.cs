using System.Globalization;

namespace Kiv.Client.DevTools;

/// <summary>Writes into a text what a tap on the middle of its element would hit.</summary>
public sealed class GraphicStatus : Component
{
    Text m_Text = null!;

    protected override void OnUpdate()
    {
        var point = Rect.ToWorldPoint(Rect.Rect.Center);
        var hits = ListPool<Graphic>.Get();
        Game.Current.Events.HitTest(point, hits);
        var status = hits.Count > 0
            ? $"{hits.Select(hit => hit.Name).Dump()} == {hits[0].Owner.IsOrIsBelow(Owner)}"
            : string.Create(CultureInfo.InvariantCulture, $"NoRayCastResult : {point}, {Game.Current.Screen.Scale}");
        ListPool<Graphic>.Release(hits);
        m_Text.Content = status;
    }
}

public static class TextExtentions
{
    public static string GetPath(this SceneObject at) => at.ToString();

    /// <summary>Where a graphic stands in the drawing order: its root canvas, its canvas, its place among the siblings.</summary>
    public static string GraphicDepth(this Graphic graphic) =>
        $"renderOrder:{graphic.Canvas?.Root.SortingOrder}.{graphic.Canvas?.SortingOrder}.{graphic.Owner.SiblingIndex} {graphic.Owner.GetPath()}";
}
