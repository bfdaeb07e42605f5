using Kiv.LocalServer.Matches;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.League;

/// <summary>What counts in a competition of the clubs: one item, in league matches or in tournaments.</summary>
/// <param name="Point">For each win, or for each one of the item.</param>
public sealed record ClubContest(eClubCompetitionItemTypeCode Item, int Point, bool IsOfCups)
{
    public const int Weeks = 6, PerSeason = Schedule.Weeks / Weeks;

    /// <summary>With what a team achieves in an average match.</summary>
    static readonly (eClubCompetitionItemTypeCode Item, string Name, Stat Stat, int Point, double PerMatch)[] Items =
    [
        (eClubCompetitionItemTypeCode.WIN, "勝ち点", Stat.Count, 100, .47), (eClubCompetitionItemTypeCode.FIELDER_HR, "本塁打", Stat.Hr, 50, .92),
        (eClubCompetitionItemTypeCode.FIELDER_RBI, "打点", Stat.Rbi, 10, 4.1), (eClubCompetitionItemTypeCode.FIELDER_H, "安打", Stat.H, 10, 8.4),
        (eClubCompetitionItemTypeCode.FIELDER_SB, "盗塁", Stat.Sb, 50, .65), (eClubCompetitionItemTypeCode.PITCHER_SO, "奪三振", Stat.PSo, 10, 7.3),
    ];

    /// <summary>A step that meets each item in league and tournaments before one comes back.</summary>
    const int Step = 5;

    public static ClubContest Of(int season, int week)
    {
        var turn = ((season - 1) * PerSeason + week / Weeks) * Step % (2 * Items.Length);
        var (item, _, _, point, _) = Items[turn % Items.Length];
        return new(item, point, turn >= Items.Length);
    }

    public static bool IsFirstWeek(int week) => week % Weeks == 0;

    public string ItemName => Items[(int)Item].Name;

    public int DrawPoint => Item == eClubCompetitionItemTypeCode.WIN ? Point * 2 / 5 : 0;

    /// <summary>In the higher leagues everything is harder. Tournaments bring together teams of all leagues.</summary>
    public int BonusOf(eLeagueRankCode rank) => IsOfCups ? 0 : Point * (int)rank / 10;

    public int PointsOf(eLeagueRankCode rank, int win, int draw, Figures figures) =>
        (Point + BonusOf(rank)) * (Item == eClubCompetitionItemTypeCode.WIN ? win : figures[Items[(int)Item].Stat]) + DrawPoint * draw;

    /// <summary>What might come of so many matches that nobody has played.</summary>
    public int Guess(int matches, ref Dice dice) =>
        (int)Math.Max(0, matches * Items[(int)Item].PerMatch * (1 + dice.Bell() * .25)) * Point;
}
