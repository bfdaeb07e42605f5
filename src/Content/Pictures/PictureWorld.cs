namespace Kiv.Content.Pictures;

/// <summary>Everything that the downloaded pictures have to show. The server fills it from its world.</summary>
public sealed record PictureWorld
{
    /// <summary>Every player card of the game; the anonymous cards are added by themselves.</summary>
    public IReadOnlyList<CardPicture> Cards { get; init; } = [];

    public IReadOnlyList<OrderPicture> Orders { get; init; } = [];

    /// <summary>Team emblems by their id; <see cref="Emblem.Of"/> makes one from a number.</summary>
    public IReadOnlyDictionary<int, Emblem> Emblems { get; init; } = new Dictionary<int, Emblem>();
}
