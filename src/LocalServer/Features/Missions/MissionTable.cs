/*
 * Defines the missions with their goals, texts and rewards, and measures how far a team has come
 * in each. The table is built once from blocks of steps, where a block shares one target and its
 * numbers run on from the first. Progress reads the team's career or, for season missions, the
 * standings of the current season; it stores nothing. MissionBook calls it, caps the result at the
 * goal and adds what has been seen, reported and rewarded. The kind of a mission follows from
 * where its target lies in the enum, so the order of the enum's values matters here.
 */
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Missions;

/// <summary>
/// The book's marks hold nothing but the Id, so a changed number would lose a team's marks or hand
/// them to another mission. Goal is the progress at which the reward can be fetched, and the Ids of
/// club missions have to differ from these as well, because both kinds share the marks.
/// </summary>
public sealed record Mission(int Id, eMissionTargetKindCode Target, int Goal, string Name, string Description, Reward Reward)
{
    /// <summary>Season missions begin anew with every season.</summary>
    public bool IsSeason => Target >= eMissionTargetKindCode.SEASON_LOGIN;

    /// <summary>One more would tell how a match has ended that the player still wants to watch, or how the season has.</summary>
    public bool IsForMatches => Target is eMissionTargetKindCode.TOTAL_WINS or eMissionTargetKindCode.BEST_TROPHY_COUNT
        or eMissionTargetKindCode.TOTAL_NO_HIT_NO_RUN or eMissionTargetKindCode.TOTAL_PERFECT_GAME
        or >= eMissionTargetKindCode.SEASON_TEAM_HR and <= eMissionTargetKindCode.SEASON_VICTORY;

    /// <summary>Done outside the game; the client says so.</summary>
    public bool IsReported => Target is >= eMissionTargetKindCode.POST_REVIEW_APP_STORE and <= eMissionTargetKindCode.SITE_TRANSITION;
}

/// <summary>
/// Targets that belong to a title are reached by adding the title's value to the first target of
/// their run, both when the table is built and when progress is read. LeagueTable.Title,
/// TitleNames, the career's Titles and the two runs of title targets must therefore keep the same
/// order.
/// </summary>
public static class MissionTable
{
    /// <summary>
    /// Indexed by the value of LeagueTable.Title. A new title without a name here would make the
    /// building of the table fail.
    /// </summary>
    static readonly string[] TitleNames = ["首位打者", "打点王", "本塁打王", "盗塁王", "最優秀防御率", "最多勝", "最多セーブ", "最多奪三振"];

    /// <summary>
    /// Goals of one target must rise from top to bottom, across separate blocks too, because the
    /// list shown to the player ends at the first unfinished step. Numbers must be unique, and some
    /// blocks have no room to grow: the one from 453 has two steps and 455 is taken. The later
    /// title missions use two numbers per title from 471 on, so title 0 has 471 and 472, title 1
    /// has 473 and 474. A third step there would need wider spacing.
    /// </summary>
    public static readonly Mission[] All =
    [
        .. Steps(101, eMissionTargetKindCode.TOTAL_LOGIN, "通算{0}日ログイン", "通算{0}日、ゲームにログインしよう。", (1, Reward.Crystal(20)), (3, Reward.Gold(3_000)),
            (7, Reward.Crystal(50)), (14, Reward.OpenPack(Packs.Premium)), (30, Reward.Crystal(150))),
        .. Steps(111, eMissionTargetKindCode.FORMATION_COLLECTION, "オーダーカード{0}種類", "オーダーカードを{0}種類集めよう。", (5, Reward.Gold(5_000)),
            (12, Reward.Crystal(50)), (24, Reward.Crystal(100)), (36, Reward.Emblem(101))),
        .. Steps(121, eMissionTargetKindCode.PLAYER_COLLECTION, "選手カード{0}種類", "選手カードを{0}種類集めよう。", (25, Reward.Crystal(20)),
            (40, Reward.Gold(5_000)), (80, Reward.Crystal(60)), (150, Reward.OpenPack(Packs.SuperRare)),
            (300, Reward.OpenPack(Packs.UltraRare))),
        .. Steps(131, eMissionTargetKindCode.TOTAL_WINS, "通算{0}勝", "リーグ戦で通算{0}勝をあげよう。", (3, Reward.Crystal(20)), (10, Reward.Gold(5_000)),
            (30, Reward.Crystal(40)), (100, Reward.OpenPack(Packs.Premium)), (300, Reward.Crystal(150))),
        .. Steps(141, eMissionTargetKindCode.TOTAL_VICTORIES, "リーグ優勝{0}回", "リーグ戦で{0}回優勝しよう。", (1, Reward.OpenPack(Packs.SuperRare)),
            (5, Reward.Emblem(102))),
        .. Steps(146, eMissionTargetKindCode.TOTAL_LEGEND_VICTORIES, "レジェンド制覇", "レジェンドリーグで{0}回優勝しよう。",
            (1, Reward.OpenPack(Packs.UltraRare))),
        .. Steps(151, eMissionTargetKindCode.BEST_TROPHY_COUNT, "トロフィー{0}個", "トロフィーを{0}個まで増やそう。", (400, Reward.Gold(3_000)),
            (600, Reward.Crystal(30)), (1_300, Reward.Crystal(50)), (2_300, Reward.Crystal(80)), (5_300, Reward.Emblem(103))),
        .. Steps(161, eMissionTargetKindCode.TOTAL_AVG_LEADER, "首位打者", "首位打者を{0}回獲得しよう。", (1, Reward.Crystal(20))),
        .. Steps(162, eMissionTargetKindCode.TOTAL_RBI_LEADER, "打点王", "打点王を{0}回獲得しよう。", (1, Reward.Crystal(20))),
        .. Steps(163, eMissionTargetKindCode.TOTAL_HR_LEADER, "本塁打王", "本塁打王を{0}回獲得しよう。", (1, Reward.Crystal(20))),
        .. Steps(164, eMissionTargetKindCode.TOTAL_SB_LEADER, "盗塁王", "盗塁王を{0}回獲得しよう。", (1, Reward.Crystal(20))),
        .. Steps(165, eMissionTargetKindCode.TOTAL_ERA_LEADER, "最優秀防御率", "最優秀防御率を{0}回獲得しよう。", (1, Reward.Crystal(20))),
        .. Steps(166, eMissionTargetKindCode.TOTAL_MOST_WINS, "最多勝", "最多勝を{0}回獲得しよう。", (1, Reward.Crystal(20))),
        .. Steps(167, eMissionTargetKindCode.TOTAL_SV_LEADER, "最多セーブ", "最多セーブを{0}回獲得しよう。", (1, Reward.Crystal(20))),
        .. Steps(168, eMissionTargetKindCode.TOTAL_SO_LEADER, "最多奪三振", "最多奪三振を{0}回獲得しよう。", (1, Reward.Crystal(20))),
        .. Steps(451, eMissionTargetKindCode.TOTAL_BATTER_TRIPLE_CROWN, "三冠王", "1人の野手で、首位打者・本塁打王・打点王を{0}回独占しよう。", (1, Reward.ScoutTicket(5))),
        .. Steps(452, eMissionTargetKindCode.TOTAL_PITCHER_TRIPLE_CROWN, "投手三冠", "1人の投手で、最優秀防御率・最多勝・最多奪三振を{0}回独占しよう。", (1, Reward.ScoutTicket(5))),
        .. Steps(453, eMissionTargetKindCode.TOTAL_NO_HIT_NO_RUN, "ノーヒットノーラン", "リーグ戦でノーヒットノーランを{0}回達成しよう。", (1, Reward.ScoutTicket(3)),
            (5, Reward.ScoutTicket(5))),
        .. Steps(455, eMissionTargetKindCode.TOTAL_PERFECT_GAME, "完全試合", "リーグ戦で完全試合を{0}回達成しよう。", (1, Reward.OpenPack(Packs.UltraRare))),
        // For those who stay. Each kind goes on where it ended above.
        .. Steps(401, eMissionTargetKindCode.TOTAL_LOGIN, "通算{0}日ログイン", "通算{0}日、ゲームにログインしよう。", (60, Reward.Crystal(200)),
            (100, Reward.OpenPack(Packs.UltraRare)), (365, Reward.OpenPack(Packs.UltraRare, 3))),
        .. Steps(411, eMissionTargetKindCode.PLAYER_COLLECTION, "選手カード{0}種類", "選手カードを{0}種類集めよう。", (400, Reward.Crystal(200)),
            (500, Reward.OpenPack(Packs.UltraRare)), (550, Reward.Crystal(400)), (590, Reward.OpenPack(Packs.UltraRare, 5))),
        .. Steps(421, eMissionTargetKindCode.TOTAL_WINS, "通算{0}勝", "リーグ戦で通算{0}勝をあげよう。", (600, Reward.OpenPack(Packs.Premium, 2)),
            (1_000, Reward.Crystal(300)), (2_000, Reward.OpenPack(Packs.UltraRare)), (3_000, Reward.Crystal(400)),
            (5_000, Reward.OpenPack(Packs.UltraRare, 2)), (10_000, Reward.OpenPack(Packs.UltraRare, 5))),
        .. Steps(431, eMissionTargetKindCode.TOTAL_VICTORIES, "リーグ優勝{0}回", "リーグ戦で{0}回優勝しよう。", (10, Reward.Crystal(200)),
            (20, Reward.OpenPack(Packs.UltraRare)), (30, Reward.Crystal(300)), (50, Reward.OpenPack(Packs.UltraRare, 2)),
            (100, Reward.OpenPack(Packs.UltraRare, 5))),
        .. Steps(461, eMissionTargetKindCode.TOTAL_LEGEND_VICTORIES, "レジェンド制覇{0}回", "レジェンドリーグで{0}回優勝しよう。", (3, Reward.Crystal(200)),
            (10, Reward.OpenPack(Packs.UltraRare)), (30, Reward.OpenPack(Packs.UltraRare, 3))),
        .. Enum.GetValues<LeagueTable.Title>().SelectMany(title => Steps(471 + 2 * (int)title, eMissionTargetKindCode.TOTAL_AVG_LEADER + (int)title,
            TitleNames[(int)title] + "{0}回", TitleNames[(int)title] + "を{0}回獲得しよう。", (10, Reward.Crystal(60)), (50, Reward.ScoutTicket(5)))),
        .. Steps(441, eMissionTargetKindCode.BEST_TROPHY_COUNT, "トロフィー{0}個", "トロフィーを{0}個まで増やそう。", (7_500, Reward.Crystal(200)),
            (10_000, Reward.OpenPack(Packs.UltraRare)), (11_000, Reward.Crystal(300)),
            (GameDesign.MostTrophies, Reward.OpenPack(Packs.UltraRare, 3))),
        .. Steps(171, eMissionTargetKindCode.BEST_LEAGUE_RANK, "リーグ昇格", "上位のリーグへ昇格しよう。", (1, Reward.Crystal(40)), (2, Reward.Crystal(60)),
            (3, Reward.Crystal(90)), (4, Reward.Crystal(120)), (5, Reward.Crystal(150)), (6, Reward.OpenPack(Packs.UltraRare))),
        .. Steps(181, eMissionTargetKindCode.CLUB_ENTRY, "球会デビュー", "球会に参加しよう。", (1, Reward.Crystal(30))),
        .. Steps(182, eMissionTargetKindCode.TRANSFER_ENTRY, "移籍市場デビュー", "移籍市場に選手を登録しよう。", (1, Reward.Crystal(30))),
        .. Steps(183, eMissionTargetKindCode.SITE_TRANSITION, "公式サイトを見る", "公式サイトを訪れよう。", (1, Reward.Gold(1_000))),
        .. Steps(201, eMissionTargetKindCode.SEASON_LOGIN, "今季{0}日ログイン", "今シーズン中に{0}日ログインしよう。", (1, Reward.Gold(1_000))),
        .. Steps(202, eMissionTargetKindCode.SEASON_TEAM_HR, "チーム{0}本塁打", "今シーズン、チームで本塁打を{0}本打とう。", (40, Reward.Gold(2_000)),
            (90, Reward.Crystal(20))),
        .. Steps(204, eMissionTargetKindCode.SEASON_TEAM_SB, "チーム{0}盗塁", "今シーズン、チームで盗塁を{0}個決めよう。", (20, Reward.Gold(2_000)),
            (60, Reward.Crystal(20))),
        .. Steps(206, eMissionTargetKindCode.SEASON_TEAM_SO, "チーム{0}奪三振", "今シーズン、チームで三振を{0}個奪おう。", (300, Reward.Gold(2_000)),
            (800, Reward.Crystal(20))),
        .. Steps(208, eMissionTargetKindCode.SEASON_TEAM_SCORE, "チーム{0}得点", "今シーズン、チームで{0}点を取ろう。", (200, Reward.Gold(2_000)),
            (450, Reward.Crystal(20))),
        .. Enum.GetValues<LeagueTable.Title>().SelectMany(title => Steps(211 + (int)title, eMissionTargetKindCode.SEASON_AVG_LEADER + (int)title,
            $"今季の{TitleNames[(int)title]}", $"チームの選手で、今シーズンの{TitleNames[(int)title]}を獲得しよう。", (1, Reward.Gold(1_000)))),
        .. Steps(210, eMissionTargetKindCode.SEASON_VICTORY, "首位でゴール", "今シーズンを首位で終えよう。", (1, Reward.Crystal(50))),
    ];

    /// <summary>
    /// Turns one block into missions numbered in the order of its steps: the block that starts at
    /// 131 with goals 3, 10, 30, 100 and 300 yields 131 to 135. A step put in the middle would
    /// shift the numbers after it, and with them the marks that teams already have; this is why
    /// further steps sit in blocks of their own.
    /// </summary>
    static IEnumerable<Mission> Steps(int firstId, eMissionTargetKindCode target, string name, string description,
        params (int Goal, Reward Reward)[] steps) =>
        steps.Select((s, i) =>
        {
            // Trophies are written without separators everywhere.
            var goal = s.Goal.ToString(target == eMissionTargetKindCode.BEST_TROPHY_COUNT ? "0" : "#,0");
            // The mission keeps the bare goal for comparing; only the texts get the formatted one.
            // A goal of 1000 wins reads 1,000 where the culture groups with commas, while 1300
            // trophies reads 1300. A text without a placeholder passes through unchanged.
            return new Mission(firstId + i, target, s.Goal, string.Format(name, goal), string.Format(description, goal), s.Reward);
        });

    /// <summary>
    /// Returns the plain count, which may exceed the goal: 12 wins give 12 for the step of 3 as
    /// well as for the step of 30. StateOf does the capping, and prefers the count kept in Told
    /// while the latest series is still unwatched. KeepSecret fills Told from here before a series
    /// is played, so this must have no side effects on the team.
    /// </summary>
    public static int Progress(Session session, Team team, Mission mission)
    {
        var career = team.Career;
        // Season targets have no case in the switch below and would come out as 0.
        if (mission.IsSeason)
            return SeasonProgress(session, team, mission.Target);
        // The title cases use the distance from the first title target as index into the career's
        // Titles. Pennants carry the rank plus one as their Id, hence the added 1 for the legend
        // league. Missions that the client reports fall through to 0 here, which does no harm
        // because StateOf answers for them from Reported without calling this method.
        return mission.Target switch
        {
            eMissionTargetKindCode.TOTAL_LOGIN => team.LoginDays,
            eMissionTargetKindCode.FORMATION_COLLECTION => team.OrderCards.Count,
            eMissionTargetKindCode.PLAYER_COLLECTION => career.Cards.Count,
            eMissionTargetKindCode.TOTAL_WINS => career.Win,
            eMissionTargetKindCode.TOTAL_VICTORIES => career.Championships,
            eMissionTargetKindCode.TOTAL_LEGEND_VICTORIES => team.Pennants.Count(p => p.Id == 1 + (int)eLeagueRankCode.LEGEND),
            eMissionTargetKindCode.BEST_TROPHY_COUNT => team.MaxTrophy,
            >= eMissionTargetKindCode.TOTAL_AVG_LEADER and <= eMissionTargetKindCode.TOTAL_SO_LEADER =>
                career.Titles[mission.Target - eMissionTargetKindCode.TOTAL_AVG_LEADER],
            eMissionTargetKindCode.TOTAL_BATTER_TRIPLE_CROWN => career.BatterCrowns,
            eMissionTargetKindCode.TOTAL_PITCHER_TRIPLE_CROWN => career.PitcherCrowns,
            eMissionTargetKindCode.TOTAL_NO_HIT_NO_RUN => career.NoHitters,
            eMissionTargetKindCode.TOTAL_PERFECT_GAME => career.PerfectGames,
            eMissionTargetKindCode.BEST_LEAGUE_RANK => (int)team.MaxRank,
            eMissionTargetKindCode.CLUB_ENTRY => career.ClubEntries,
            eMissionTargetKindCode.TRANSFER_ENTRY => career.MarketEntries,
            _ => 0,
        };
    }

    /// <summary>
    /// Counts for the current season only, so season missions start again from zero with a new
    /// season without any counter being reset. The book merely has to drop its marks.
    /// </summary>
    static int SeasonProgress(Session session, Team team, eMissionTargetKindCode target)
    {
        // A team without a current season has no standings to read, so its season missions all
        // stand at 0.
        if (LeagueClock.BookOf(session, team.Id).Current is not { } season)
            return 0;
        var table = session.Services.Leagues.Table(season);
        // The team's own line in the standings; its totals cover the whole team, not single
        // players.
        var line = table.Teams[table.IndexOf(team.Id)];
        // Totals grow during the season and can finish a mission at any time. Titles and first
        // place can still change hands, so they give 0 until the season is over and then 1, which
        // meets their goal of 1. A team leading in mid-season thus still shows 0. For a title it
        // is enough that one of its holders belongs to the team.
        return target switch
        {
            eMissionTargetKindCode.SEASON_LOGIN => season.Logins,
            eMissionTargetKindCode.SEASON_TEAM_HR => line.Total[Stat.Hr],
            eMissionTargetKindCode.SEASON_TEAM_SB => line.Total[Stat.Sb],
            eMissionTargetKindCode.SEASON_TEAM_SO => line.Total[Stat.PSo],
            eMissionTargetKindCode.SEASON_TEAM_SCORE => line.RunsFor,
            >= eMissionTargetKindCode.SEASON_AVG_LEADER and <= eMissionTargetKindCode.SEASON_SO_LEADER => season.IsOver
                && table.HoldersOf((LeagueTable.Title)(target - eMissionTargetKindCode.SEASON_AVG_LEADER)).Any(l => l.TeamId == team.Id) ? 1 : 0,
            eMissionTargetKindCode.SEASON_VICTORY => season.IsOver && line.Place == 1 ? 1 : 0,
            _ => 0,
        };
    }
}
