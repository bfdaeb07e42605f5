using System.Globalization;
using System.Text;

namespace Kiv.Content.Pictures;

/// <summary>
/// Who plays whom: what is needed to draw any player in action. It travels as a list, since nobody could draw all of them in every
/// pose beforehand.
/// </summary>
public sealed class Cast
{
    readonly Dictionary<int, CardPicture> _cards;

    Cast(IEnumerable<CardPicture> cards) => _cards = cards.ToDictionary(card => card.PlayerId);

    public CardPicture? Find(int playerId) => _cards.GetValueOrDefault(playerId);

    internal static byte[] Write(IEnumerable<CardPicture> cards) => Encoding.UTF8.GetBytes(string.Join('\n', cards.Select(card => string.Join(' ',
        card.PlayerId, card.Person, card.Club, (int)card.Role, (int)card.Rarity, card.Season, card.Variation))));

    public static Cast Parse(ReadOnlySpan<byte> list) => new(Encoding.UTF8.GetString(list).Split('\n', StringSplitOptions.RemoveEmptyEntries)
        .Select(line => Array.ConvertAll(line.Split(' '), number => long.Parse(number, CultureInfo.InvariantCulture)))
        .Select(n => new CardPicture((int)n[0], n[1], (int)n[2], (PlayerRole)n[3], (Icons.Rarity)n[4], (int)n[5], (int)n[6]))
        .Concat(CardPicture.Anonymous()));
}
