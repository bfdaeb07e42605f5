/*
 * Lists the downloadable pictures by bundle and asset name and draws one only when its bytes are
 * requested. The constructor first settles the cards' faces, then stores a size and a drawing
 * action for cards, orders, emblems, ballparks and guide pages. Encode looks up such an entry,
 * runs its action and returns PNG for see-through pictures, JPEG for the rest. The dictionary
 * holds no drawn bytes, so a second request runs the action again.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

/// <summary>Every picture that the client downloads, drawn when it is asked for.</summary>
public sealed class PictureCatalog : IPictureSource
{
    const int LeagueRanks = 7;

    /// <summary>The size drawn in, and the scale at which it is kept.</summary>
    sealed record Picture(int Width, int Height, float Scale, Action<Pen> Draw, bool SeeThrough);

    readonly Dictionary<PictureName, Picture> _pictures = new();
    readonly Backdrops _backdrops = new();

    public PictureCatalog(PictureWorld world)
    {
        // ToDictionary runs the lazy Cast to its end, once, and throws if two cards share a player
        // id.
        Cards = Cast(world.Cards).ToDictionary(card => card.PlayerId);
        AddCards(Cards.Values);
        foreach (var order in world.Orders)
        {
            Add("order", $"Order_{order.FormationId:D5}", 300, 420, order.DrawCard);
            Add("order_details", $"Order_Details_{order.FormationId:D5}", 560, 400, order.DrawBoard);
        }
        foreach (var (id, emblem) in world.Emblems)
            Add("teamicon", $"TeamIcon_{id:D4}", (int)Emblem.Size, (int)Emblem.Size, emblem.Draw, .8f, seeThrough: true);
        AddBallparks();
        foreach (var page in GuidePage.All)
            Add(page.Bundle, page.Name, GuidePage.Width, GuidePage.Height, page.Draw);
    }

    /// <summary>The cards as they are drawn, by player id; banners that show the same people start from these.</summary>
    public IReadOnlyDictionary<int, CardPicture> Cards { get; }

    public IEnumerable<CardPicture> Players => Cards.Values;

    public IReadOnlyCollection<PictureName> Pictures => _pictures.Keys;

    public byte[] Encode(PictureName name)
    {
        if (!_pictures.TryGetValue(name, out var picture))
            throw new KeyNotFoundException($"No picture {name.Asset} in bundle {name.Bundle}");
        return picture.SeeThrough
            ? Canvas.ToPng(picture.Width, picture.Height, picture.Draw, picture.Scale)
            : Canvas.ToJpeg(picture.Width, picture.Height, picture.Draw, picture.Scale, _backdrops);
    }

    /// <summary>Gives a person another face when a clubmate already looks the same at first sight.</summary>
    static IEnumerable<CardPicture> Cast(IEnumerable<CardPicture> cards)
    {
        var faces = new Dictionary<long, long>();
        var taken = new HashSet<(int, (int, Beard, Glasses, CapStyle, Hair, int))>();
        foreach (var card in cards)
        {
            // The first card met settles a person's face and later cards reuse it, so the order of
            // the cards matters.
            if (!faces.TryGetValue(card.Person, out var face))
            {
                face = card.Person;
                // Add tests and reserves in one step: it returns false while a clubmate has this
                // look, and the next number is tried. If person 8 clashes with person 5, 8 becomes
                // 1000011.
                while (!taken.Add((card.Club, Person.Of(face).FirstSight)))
                    face += 1_000_003;
                faces.Add(card.Person, face);
            }
            yield return card with { Person = face };
        }
    }

    void Add(string bundle, string asset, int width, int height, Action<Pen> draw, float scale = 1, bool seeThrough = false) =>
        _pictures.Add(new(bundle, asset), new(width, height, scale, draw, seeThrough));

    void AddCards(IEnumerable<CardPicture> cards)
    {
        foreach (var card in cards.Concat(CardPicture.Anonymous()))
        {
            // Integer division puts ten players in one bundle: player 1237 gives bundle
            // 01230_player_m with asset 01237_m.
            var ten = $"{card.PlayerId / 10 * 10:D5}";
            Add($"{ten}_player_m", $"{card.PlayerId:D5}_m", 400, 400, card.DrawFace, .6f);
            Add($"{ten}_player_l", $"{card.PlayerId:D5}_l", 480, 672, card.DrawBody);
        }
    }

    void AddBallparks()
    {
        for (var i = 1; i <= LeagueRanks; i++)
        {
            // A for loop shares one variable among its passes; without this copy the actions, run
            // later, would see 8 and overrun the seven looks of Ballpark.
            var rank = i;
            Add("bg_home", $"BG_home_league{rank:D2}", 640, 1244, pen => Ballpark.Draw(pen, rank, 640, 1244, 328));
            // Laid out 640 high for the perspective, but only the top 316 are kept.
            Add("stadium", $"Stadium_{rank:D2}", 608, 316, pen => Ballpark.Draw(pen, rank, 608, 640, 216));
            Add("btn_stadium", $"Stadium_{rank:D2}", 608, 316, pen => Ballpark.Draw(pen, rank, 608, 640, 216));
        }
        foreach (var (name, rank) in new[] { ("home", 4), ("away", 5), ("watch", 2) })
            Add("bg_match", $"BG_match_{name}", MatchGround.Width, MatchGround.Height, pen => MatchGround.Draw(pen, rank));
    }
}
