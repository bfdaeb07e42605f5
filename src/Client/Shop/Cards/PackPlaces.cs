using System.Numerics;

namespace Kiv.Client.Shop;

/// <summary>Where the cards of an opened pack lie: five as on a die, the last one large in the middle.</summary>
public static class PackPlaces
{
    readonly record struct Place(float X, float Y, float Width);

    const float CardHeight = 1.4f;

    static readonly Place[][] All =
    [
        [],
        [new(0, 0, 400)],
        [new(-156, 0, 280), new(156, 0, 280)],
        [new(-150, 200, 240), new(150, 200, 240), new(0, -190, 260)],
        [new(-150, 206, 250), new(150, 206, 250), new(-150, -206, 250), new(150, -206, 250)],
        [new(-200, 275, 196), new(200, 275, 196), new(-200, -275, 196), new(200, -275, 196), new(0, 0, 244)],
    ];

    public static void LayOut(IReadOnlyList<RectTransform> cards, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var place = All[count][i];
            cards[i].SetSize(new(place.Width, place.Width * CardHeight));
            cards[i].AnchoredPosition = new Vector2(place.X, place.Y);
        }
    }
}
