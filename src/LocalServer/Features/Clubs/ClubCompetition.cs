using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

/// <summary>
/// Six times a season the clubs compete: each member's league results of six weeks count.
/// Nothing of it is stored. The player's points come from his league, those of rivals from a seed.
/// </summary>
public static class ClubCompetition
{
    const int Weeks = 6, PerSeason = Schedule.Weeks / Weeks;
    const int WinPoint = 3, DrawPoint = 1;

    static readonly (int First, int Last, Reward[] Rewards)[] Bands =
    [
        (1, 1, [Reward.Crystal(30), Reward.Gold(3_000)]), (2, 3, [Reward.Crystal(20), Reward.Gold(2_000)]),
        (4, 10, [Reward.Crystal(10), Reward.Gold(1_500)]), (11, -1, [Reward.Gold(1_000)]),
    ];

    readonly record struct Round(Season Season, int Number)
    {
        public int Id => Season.Number * 10 + Number;
        public IEnumerable<int> PlayedWeeks => Enumerable.Range(Number * Weeks, Math.Clamp(Season.PlayedWeeks - Number * Weeks, 0, Weeks));
    }

    /// <summary>The competition of these days, for the home screen.</summary>
    public static List<ClubCompetitionInfoResponseEntity> Scheduled(Session session) =>
        LeagueClock.BookOf(session, session.Team.Id).Current is { } season ? [Describe(session, At(session, season))] : [];

    static Round At(Session session, Season season) =>
        new(season,
            Enumerable.Range(0, PerSeason).LastOrDefault(n => LeagueClock.TimeOf(session.Options, season, n * Weeks) <= session.Now));

    static ClubCompetitionInfoResponseEntity Describe(Session session, Round round)
    {
        var first = round.Number * Weeks;
        return new()
        {
            clubCompetitionScheduleId = round.Id,
            clubCompetitionName = $"第{(round.Season.Number - 1) * PerSeason + round.Number + 1}回 球会対抗戦",
            aggregationStartTime = LeagueClock.TimeOf(session.Options, round.Season, first),
            aggregationEndTime = LeagueClock.EndOf(session.Options, round.Season, first + Weeks - 1),
            endTime = LeagueClock.TimeOf(session.Options, round.Season, first + Weeks),
        };
    }

    public static ClubCompetitionInfoResponsePacket Show(ClubCompetitionInfoRequestPacket request, Session session)
    {
        var team = session.Team;
        var book = LeagueClock.BookOf(session, team.Id);
        var id = int.TryParse(request.clubCompetitionScheduleId, out var number) ? number : -1;
        var season = book.Current?.Number == id / 10 ? book.Current : book.Last?.Number == id / 10 ? book.Last : null;
        if (season == null || id % 10 >= PerSeason || id < 0)
            throw new Refusal(eKivApiErrorCode.CLUB_NOT_FOUND, "球会対抗戦が見つかりません。");
        var round = new Round(season, id % 10);
        var table = Ranking(session, round);
        var own = ClubHouse.Of(session).OfTeam(team.Id);
        var members = own?.Members.Select(m => (m.TeamId, Point: Points(session, round, m.TeamId))).OrderByDescending(m => m.Point)
            .ThenBy(m => m.TeamId).ToArray() ?? [];
        return new()
        {
            clubCompetitionInfo = Describe(session, round), clubCompetitionRecordList = table,
            clubCompetitionRecord = table.Find(r => r.clubId == own?.Id) ?? new() { clubId = -1, ranking = -1, point = -1 },
            teamClubCompetitionList = [.. members.Select(m =>
            {
                var face = TeamFaces.Of(session, m.TeamId);
                return new TeamClubCompetitionResponseEntity { teamId = face.Id, teamName = face.Name, teamEmblemId = face.EmblemId,
                    ranking = 1 + members.Count(o => o.Point > m.Point), point = m.Point };
            })],
            rewardList = [.. Bands.Select(b => new ClubCompetitionRankingRewardResponseEntity { startRanking = b.First, endRanking = b.Last,
                rewardList = [.. b.Rewards.Select(r => r.ToAnswer(session.World))] })],
            matchDescription = "期間中のリーグ戦の全試合", ruleDescription = "メンバー全員のポイントの合計で順位が決まります。\n報酬は、終了時に所属している球会の順位に応じてプレゼントに届きます。",
            matchType = (int)eClubCompetitionMatchTypeCode.REGULAR, itemType = (int)eClubCompetitionItemTypeCode.WIN, point = WinPoint,
            drawPoint = DrawPoint,
        };
    }

    static List<ClubCompetitionRecordResponseEntity> Ranking(Session session, Round round)
    {
        var clubs = ClubHouse.Of(session).Clubs.Select(c => new ClubCompetitionRecordResponseEntity
        {
            clubId = c.Id, clubName = c.Name, memberCount = c.Members.Count,
            point = c.Members.Sum(m => Math.Max(0, Points(session, round, m.TeamId))),
        }).OrderByDescending(c => c.point).ThenBy(c => c.clubId).ToList();
        foreach (var club in clubs)
            club.ranking = 1 + clubs.FindIndex(c => c.point == club.point);
        return clubs;
    }

    /// <summary>-1 for a player who has not come to this season yet, or has left it behind.</summary>
    static int Points(Session session, Round round, int teamId)
    {
        if (session.World.Rival(teamId) != null)
            return round.PlayedWeeks.Sum(week =>
            {
                var dice = new Dice(Dice.Seed(session.World.Seed, 31, round.Season.Number, week, teamId));
                return Enumerable.Range(0, Schedule.Rounds)
                    .Sum(_ => dice.Weighted([47, 6, 47]) switch { 0 => WinPoint, 1 => DrawPoint, _ => 0 });
            });
        var book = LeagueClock.BookOf(session, teamId);
        var season = book.Current?.Number == round.Season.Number ? book.Current
            : book.Last?.Number == round.Season.Number ? book.Last : null;
        return season == null ? -1
            : PlayerPoints(session.Services.Leagues.Table(season), teamId, new Round(season, round.Number).PlayedWeeks);
    }

    static int PlayerPoints(LeagueTable table, int teamId, IEnumerable<int> weeks)
    {
        var index = table.IndexOf(teamId);
        return weeks.Sum(week =>
        {
            var pair = Schedule.PairOf(week, index);
            var sign = Schedule.Pair(week, pair).Home == index ? 1 : -1;
            return Enumerable.Range(0, Schedule.Rounds).Select(r => table.Result(week, pair, r))
                .Sum(r => ((r.Home - r.Away) * sign) switch { > 0 => WinPoint, 0 => DrawPoint, _ => 0 });
        });
    }

    /// <summary>Pays once for the competition that ended last.</summary>
    public static void Pay(Session session, Team team, ClubDiary diary)
    {
        var book = LeagueClock.BookOf(session, team.Id);
        var finished = book.Current is { PlayedWeeks: >= Weeks } now ? new Round(now, now.PlayedWeeks / Weeks - 1)
            : book.Last is { } last ? new Round(last, PerSeason - 1) : (Round?)null;
        if (finished is not { } round || round.Id <= diary.Competition)
            return;
        diary.Competition = round.Id;
        if (ClubHouse.Of(session).OfTeam(team.Id) is not { } club)
            return;
        var place = Ranking(session, round).Find(r => r.clubId == club.Id)!.ranking;
        var band = Bands.First(b => place >= b.First && (b.Last < 0 || place <= b.Last));
        var name = Describe(session, round).clubCompetitionName;
        Mailbox.Of(session, team.Id).Send(session, "球会事務局", $"{name} 結果発表",
            $"「{club.Name}」は{place}位でした。おつかれさまでした！\n順位に応じた報酬をお受け取りください。", band.Rewards);
    }
}
