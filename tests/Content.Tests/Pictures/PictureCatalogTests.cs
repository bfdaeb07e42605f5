/*
 * Draws pictures through the catalogue and checks their names, sizes and repeatability, and how
 * cards map to persons. Each test makes its own catalogue from the cards it needs. The same order
 * and emblem are always added, and the names in the size test refer to them.
 */
using System.Globalization;
using Kiv.Content.Icons;
using Kiv.Content.Pictures;
using SkiaSharp;
using Xunit;

namespace Kiv.Content.Tests.Pictures;

public class PictureCatalogTests
{
    static readonly FieldPlace[] Lineup = Enum.GetValues<FieldPlace>();

    /// <summary>
    /// Order 12 and emblem 3 are what Order_00012 and TeamIcon_0003 below ask for.
    /// </summary>
    static PictureCatalog Catalog(params CardPicture[] cards) => new(new()
    {
        Cards = cards,
        Orders = [new(12, OrderStrength.Balance, Lineup, [0, 8])],
        Emblems = new Dictionary<int, Emblem> { [3] = Emblem.Of(3) },
    });

    /// <summary>
    /// A card's bundle is named by its number rounded down to tens, so card 123 lies in 00120.
    /// Numbers 99904 and 99910 are not among the cards given, yet must have pictures.
    /// </summary>
    [Theory]
    [InlineData("00120_player_m", "00123_m", 240, 240)]
    [InlineData("00120_player_l", "00123_l", 480, 672)]
    [InlineData("99900_player_m", "99904_m", 240, 240)]
    [InlineData("99910_player_l", "99910_l", 480, 672)]
    [InlineData("order", "Order_00012", 300, 420)]
    [InlineData("order_details", "Order_Details_00012", 560, 400)]
    [InlineData("teamicon", "TeamIcon_0003", 160, 160)]
    [InlineData("stadium", "Stadium_07", 608, 316)]
    [InlineData("btn_stadium", "Stadium_01", 608, 316)]
    [InlineData("bg_home", "BG_home_league07", 640, 1244)]
    [InlineData("bg_match", "BG_match_watch", 640, 1244)]
    [InlineData("tutorial", "Tutorial_4_2", 570, 676)]
    public void Pictures_lie_where_the_client_looks_for_them(string bundle, string asset, int width, int height)
    {
        var catalog = Catalog(new CardPicture(123, 7, 2, PlayerRole.Pitcher, Rarity.SR));

        using var picture = SKBitmap.Decode(catalog.Encode(new(bundle, asset)));

        Assert.Equal((width, height), (picture.Width, picture.Height));
    }

    [Fact]
    public void Bytes_depend_on_neither_culture_nor_thread()
    {
        var catalog = Catalog(new CardPicture(1, 7, 2, PlayerRole.Hitter, Rarity.LP));
        PictureName name = new("00000_player_l", "00001_l");
        var expected = catalog.Encode(name);

        // German writes a comma as decimal mark, so a number formatted with the current culture on
        // the way to the picture would change the bytes. The query is lazy and runs only when the
        // assertion below goes through it.
        var others = Enumerable.Range(0, 4).AsParallel().WithDegreeOfParallelism(4).Select(_ =>
        {
            CultureInfo.CurrentCulture = new("de-DE");
            return catalog.Encode(name);
        });

        Assert.All(others, bytes => Assert.Equal(expected, bytes));
    }

    [Fact]
    public void All_cards_of_a_person_share_the_face_and_clubmates_do_not()
    {
        // Integer division gives two neighbouring cards the same person: cards 1 and 2 belong to
        // 1, cards 399 and 400 to 200. All are in one club, so 200 different faces are expected.
        CardPicture[] club = [.. Enumerable.Range(1, 400)
            .Select(i => new CardPicture(i, (i + 1) / 2, 4, PlayerRole.Hitter, Rarity.N, Season: i))];

        var cards = Catalog(club).Cards;

        Assert.All(Enumerable.Range(1, 200), i => Assert.Equal(cards[2 * i - 1].Person, cards[2 * i].Person));
        Assert.Equal(200, cards.Values.Select(card => Person.Of(card.Person).FirstSight).Distinct().Count());
    }
}
