/*
 * Draws the game's banners, pennants, notices and share pictures as PNG on demand and keeps the
 * bytes in memory. Find looks in the shared cache, splits the path and hands its last two parts to
 * Draw, which chooses a layout by kind and name. Draw takes its colours from Colours and its
 * players mostly from Stars or ClubStars, whose choice depends only on the world and their
 * arguments. An address that matches no arm yields null, and nothing is cached for it.
 */
using System.Collections.Concurrent;
using System.Globalization;
using Kiv.Content.Icons;
using Kiv.Content.Pictures;
using Kiv.LocalServer.Features.Cups;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Assets;

/// <summary>Banners and the like, drawn when the client first asks for their address.</summary>
public static class WebPictures
{
    /// <summary>
    /// Keyed by seed as well as path, because the same path can show other cards in another world.
    /// Entries are never removed.
    /// </summary>
    static readonly ConcurrentDictionary<(int Seed, string Path), byte[]> Drawn = new();

    /// <summary>
    /// Returns the very array that the cache holds, so callers must not change it.
    /// </summary>
    public static byte[]? Find(GameWorld world, string path)
    {
        if (Drawn.TryGetValue((world.Seed, path), out var png))
            return png;
        var words = path.Split('/');
        // Three parts are required, but the first is not looked at: in x/agent/normal only agent
        // and normal choose the picture.
        if (words.Length != 3 || Draw(world, words[1], words[2]) is not { } picture)
            return null;
        // Two requests that miss at the same time both draw, and the later one overwrites the
        // entry.
        return Drawn[(world.Seed, path)] = picture.ToPng();
    }

    static WebPicture? Draw(GameWorld world, string kind, string name)
    {
        // NumberStyles.None takes bare digits only, without sign or spaces. A word such as normal
        // leaves id at 0, which the arms that count from 1 turn away.
        _ = int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var id);
        // Arms are tried from the top, and a guard runs before its arm uses the id as an index.
        // Agent addresses 101 to 113 stand for clubs 0 to 12, so 105 gives club 4. Pennants 1 to 7
        // become league ranks 0 to 6, and the three numbers after PennantBeforeClubs become first,
        // second and third place. Cups and captions index CupKind.All directly, from 0.
        return (kind, name) switch
        {
            ("agent", "normal") => WebPicture.ShopBanner("ノーマル", "ゴールド", "で補強", Colours(0), Stars(world, eCardRarityCode.RARE, 1)),
            ("agent", "premium") =>
                WebPicture.ShopBanner("プレミアム", "SR以上", "が出やすい", Colours(4), Stars(world, eCardRarityCode.SUPER_RARE, 2)),
            ("agent", "legend") =>
                WebPicture.ShopBanner("レジェンド", "ポイント", "で指名", Colours(7), Stars(world, eCardRarityCode.ULTRA_RARE, 3)),
            ("agent", "tutorial") =>
                WebPicture.ShopBanner("新入団", "最初の一人", "を選ぼう", Colours(2), Stars(world, eCardRarityCode.SUPER_RARE, 4)),
            ("agent", _) when id is > 100 and < 114 =>
                WebPicture.ShopBanner($"{ModelClubs.All[id - 101].Short}スカウト", "この球団", "の選手だけ", Colours(id - 101),
                    ClubStars(world, (eModelTeamCode)(id - 101))),
            ("agent", "ticket") =>
                WebPicture.ShopBanner("チケット", "1枚", "で4人を紹介", Colours(11), Stars(world, eCardRarityCode.SUPER_RARE, 6)),
            ("agent", "ticketpack") =>
                WebPicture.ShopBanner("チケットパック", "1枚", "でカード5枚", Colours(8), Stars(world, eCardRarityCode.RARE, 7)),
            ("agent", "limited") =>
                WebPicture.ShopBanner("限定パック", "SR", "が出やすい", Colours(1), Stars(world, eCardRarityCode.ULTRA_RARE, 8)),
            ("agent", "pack") => WebPicture.ShopBanner("選手パック", "5枚", "まとめて", Colours(6), Stars(world, eCardRarityCode.SUPER_RARE, 5)),
            ("pack", _) when id > 0
                && id <= Packs.All.Length =>
                WebPicture.PackBanner(Packs.Find(id).Name, "開けるまでのお楽しみ", Colours(id + 5), (Rarity?)Packs.Find(id).Promise,
                    Stars(world, eCardRarityCode.SUPER_RARE, id)),
            ("shop", "order") =>
                WebPicture.OrderBanner("オーダーカード", "今日のラインナップ",
                    [.. world.OrderCards.Where((_, i) => i % 7 == 2).Take(3).Select(PictureWorlds.ToPicture)]),
            ("pennant", _) when id is > 0 and <= 7 =>
                WebPicture.Pennant(((eLeagueRankCode)id - 1).GetAlias(), "優勝", Colours(id + 1), (Charge)id),
            ("pennant", _) when id is > CupFeature.PennantBeforeClubs and <= CupFeature.PennantBeforeClubs + 3 =>
                WebPicture.Pennant(
                    "球会大会", new[] { "優勝", "準優勝", "3位" }[id - CupFeature.PennantBeforeClubs - 1], Colours(id + 1), (Charge)id),
            ("cup", _) when id >= 0 && id < CupKind.All.Length && CupKind.All[id] is var cup =>
                WebPicture.TournamentPanel(cup.Tag, cup.Name, cup.Line, Colours(id * 8),
                    Stars(world, id == 0 ? eCardRarityCode.ULTRA_RARE : eCardRarityCode.RARE, id)),
            ("caption", _) when id >= 0 && id < CupKind.All.Length => WebPicture.TournamentCaption(CupKind.All[id].Name, Colours(id * 8)),
            ("share", _) when world.HasCard(id) =>
                WebPicture.Share(PictureWorlds.ToPicture(world.Card(id)), world.Card(id).Person.FullName),
            ("notice", "welcome") => WebPicture.Notice("ようこそ、オーナー！", ["目指すは頂点！", "エージェントで選手を集めて", "自分だけのチームを作ろう"],
                Colours(0), Stars(world, eCardRarityCode.ULTRA_RARE, 11)),
            ("notice", _) when id is > 0 and <= (int)eLeagueRankCode.LEGEND =>
                WebPicture.Notice($"{((eLeagueRankCode)id).GetAlias()}リーグ", ["新しい舞台へようこそ！", "試合と順位の報酬がアップ", "頂点を目指そう"],
                    Colours(id + 1), Stars(world, eCardRarityCode.ULTRA_RARE, 13 + id)),
            ("notice", "trade") => WebPicture.Notice("トレード解放！", ["球会の仲間と選手を交換", "ストックから出品して", "欲しい選手を手に入れよう"],
                Colours(2), Stars(world, eCardRarityCode.SUPER_RARE, 21)),
            ("notice", "market") => WebPicture.Notice("移籍枠が増えました", ["登録できる選手が1人増加", "獲得できる選手も2人増加", "移籍市場で補強しよう"],
                Colours(5), Stars(world, eCardRarityCode.SUPER_RARE, 22)),
            ("notice", "limited") => WebPicture.Notice("限定パック登場！", ["SRが出やすい5枚入り", "期間中3回まで購入できます"],
                Colours(1), Stars(world, eCardRarityCode.ULTRA_RARE, 23)),
            ("notice", "season") => WebPicture.Notice("新シーズン開幕", ["全36節、108試合の戦い", "オーダーを見直して", "開幕ダッシュを決めよう"],
                Colours(4), Stars(world, eCardRarityCode.ULTRA_RARE, 12)),
            ("notice", "cup") =>
                WebPicture.Notice("大会エントリー受付中", ["30分ごとに新しい大会", "参加条件もいろいろ", "上位入賞で豪華報酬"],
                Colours(8), Stars(world, eCardRarityCode.SUPER_RARE, 13)),
            _ => null,
        };
    }

    /// <summary>A club's palette, with its light cloth for the small letters where the accent is dark.</summary>
    static Palette Colours(int club)
    {
        var own = Palette.Club(club);
        // The remainder is needed because callers pass numbers beyond 12: cup 3 asks for 24, which
        // counts as 11 here and gets the second colour as its accent. The with expression makes a
        // copy, so the palette from Palette.Club stays as it was.
        return club % 13 is 1 or 3 or 6 or 9 or 10 or 11 ? own with { Accent = own.Second } : own;
    }

    /// <summary>
    /// The seed varies the faces between banners of one rarity; the same number with the same
    /// rarity shows the same pair again.
    /// </summary>
    static CardPicture[] Stars(GameWorld world, eCardRarityCode rarity, int seed)
    {
        // Dice of its own, seeded from the arguments, give the same cards whenever the picture is
        // drawn and leave the session's dice alone.
        var dice = new Dice(Dice.Seed(seed, (int)rarity));
        return [.. Enumerable.Range(0, 2).Select(_ => PictureWorlds.ToPicture(dice.Pick(world.CardsOf(rarity))))];
    }

    /// <summary>
    /// Sorting comes before DistinctBy, which keeps the first card it meets of each person, so
    /// everybody appears with his rarest. A club with fewer than two people gives a shorter array.
    /// </summary>
    static CardPicture[] ClubStars(GameWorld world, eModelTeamCode club) =>
        [.. world.Cards.Where(c => c.Person.Club == club).OrderByDescending(c => c.Rarity).DistinctBy(c => c.Person).Take(2)
            .Select(PictureWorlds.ToPicture)];
}
