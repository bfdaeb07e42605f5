using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>The team of another owner, played by the server.</summary>
public sealed record RivalTeam(int Id, string Name, string Comment, int EmblemId, eLeagueRankCode Rank, int Trophy, int ClubId,
    eClubRoleTypeCode ClubRole, Lineup Lineup)
{
    /// <summary>Nobody else in his leagues looks like the player's team.</summary>
    public int EmblemBeside(int playersEmblem) => EmblemId == playersEmblem ? GameDesign.SpecialEmblems[(int)Rank] : EmblemId;

    public int MaxTrophy => Trophy + Id * 37 % 400;
    public int SeasonsPlayed => 2 + 6 * (int)Rank + Id * 7 % 6;

    /// <summary>Of a hundred matches in the years before anybody counted.</summary>
    public int WinsInHundred => 45 + Id % 11;

    /// <summary>In so many seasons it has won one.</summary>
    public const int SeasonsForTitle = 9;

    /// <summary>Matches won in the tournaments beside one season, and in those of the clubs.</summary>
    public int CupWinsInSeason => Id * 11 % 27;
    public int ClubCupWinsInSeason => ClubId > 0 ? Id * 5 % 14 : 0;
    public const int CupWinsForTitle = 150;

    /// <summary>Cards grow older from season to season, and form changes each week.</summary>
    public Lineup LineupIn(int season, int week) => Lineup with
    {
        Cards = [.. Lineup.Cards.Select((c, slot) =>
        {
            // Not everybody stays to his last season, and of the pitchers fewer; then a new copy takes his place.
            var seasons = Card.Seasons - (Id + slot) % (slot < Lineup.Starters ? 3 : 5);
            var dice = new Dice(Dice.Seed(c.UniqueId, season, week));
            return c with { Season = (c.Season + season - 1) % seasons, Condition = RivalLineups.DrawForm(ref dice) };
        })],
    };
}

/// <summary>A club of owners, with a leader and members among the rivals.</summary>
public sealed record RivalClub(int Id, string Name, string Comment, eClubEntryConditionCode Entry, int TrophyLimit, int[] MemberIds);

public static class RivalTeams
{
    public const int PerRank = 50;
    const int FirstId = 20_000_001;

    /// <summary>How rich the cards of a rank are, from normal to legendary.</summary>
    static readonly double[][] Rarities =
    [
        [.7, .27, .03, 0, 0], [.14, .52, .31, .03, 0], [.04, .36, .51, .09, 0], [.02, .26, .53, .18, .01], [.02, .17, .5, .29, .02],
        [0, .08, .37, .51, .04], [0, .01, .19, .64, .16],
    ];

    public static RivalTeam[] Create(GameWorld world)
    {
        var dice = new Dice(Dice.Seed(world.Seed, 6));
        var names = Names.TeamHead.SelectMany(_ => Names.TeamTail, (head, tail) => head + tail).Where(n => n.Length <= 12).ToList();
        dice.Shuffle(names);
        var teams = new List<RivalTeam>();
        for (var rank = 0; rank < 7; rank++)
        {
            // Whoever may meet in a league is told apart by his emblem; one is left over.
            var emblems = GameDesign.RivalEmblems.ToList();
            emblems.Remove(GameDesign.SpecialEmblems[rank]);
            for (var i = 0; i < PerRank; i++)
            {
                var id = FirstId + teams.Count;
                var next = rank < 6 ? GameDesign.PromotionTrophies[rank + 1] : GameDesign.MostTrophies;
                var least = Math.Max(100, GameDesign.PromotionTrophies[rank]);
                var trophy = least + dice.Below(next - least);
                // A quarter of the owners play without a club; the others are spread over all clubs.
                var club = dice.Chance(.75) ? 1 + dice.Below(Names.ClubNames.Length) : 0;
                var lineup = RivalLineups.DrawEqual(world, id, Rarities[rank]);
                var comment = dice.Pick(Names.OwnerComments);
                // Who speaks of his kind of baseball also plays it.
                if (comment == Names.OwnStyle)
                    comment = OrderCards.OwnerSays(lineup.OrderCardId);
                var emblem = dice.Pick(emblems);
                emblems.Remove(emblem);
                teams.Add(new RivalTeam(id, names[teams.Count], comment, emblem, (eLeagueRankCode)rank, trophy, club,
                    eClubRoleTypeCode.MEMBER, lineup));
            }
        }
        return GiveRoles(teams);
    }

    /// <summary>The owner with most trophies leads his club; the next ones help him.</summary>
    static RivalTeam[] GiveRoles(List<RivalTeam> teams)
    {
        var roles = teams.Where(t => t.ClubId > 0).GroupBy(t => t.ClubId)
            .SelectMany(g => g.OrderByDescending(t => t.Trophy).Select((t, i) => (t.Id, Role: i switch
        {
            0 => eClubRoleTypeCode.LEADER, < 3 => eClubRoleTypeCode.SUB_LEADER, < 6 => eClubRoleTypeCode.EXPERT,
            _ => eClubRoleTypeCode.MEMBER,
        }))).ToDictionary(x => x.Id, x => x.Role);
        return [.. teams.Select(t => t with { ClubRole = roles.GetValueOrDefault(t.Id, eClubRoleTypeCode.INVALID) })];
    }

    public static RivalClub[] CreateClubs(GameWorld world)
    {
        var dice = new Dice(Dice.Seed(world.Seed, 8));
        return [.. Names.ClubNames.Select((name, i) => new RivalClub(i + 1, name, dice.Pick(ClubComments),
            dice.Chance(.7) ? eClubEntryConditionCode.ANYONE : eClubEntryConditionCode.APPLICATION,
            dice.Chance(.6) ? 0 : dice.Between(1, 8) * 500,
            [.. world.Rivals.Where(r => r.ClubId == i + 1).OrderBy(r => r.ClubRole).ThenByDescending(r => r.Trophy).Select(r => r.Id)]))
                .ToArray()];
    }

    static readonly string[] ClubComments =
        ["初心者歓迎！楽しくやりましょう。", "毎日エール交換しています。", "無言参加もOKです。", "トレード活発。お気軽にどうぞ。", "練習試合で腕試ししませんか？", "社会人中心、まったり活動中。", "上位リーグを目指す方、大歓迎！"];
}
