/*
 * Works out the club competitions from the season's calendar and the results of the members; no
 * table of points is stored here. A Round names one competition, PointsIn turns it into a function
 * from team id to points, and Ranking sums those by club. Show, StandingOf and the payment all
 * build on these two steps, so they agree on the places. Pay remembers the last round dealt with
 * in the ClubDiary, which keeps a result from being paid twice.
 */
using Kiv.LocalServer.Features.Cups;
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

/// <summary>
/// Six times a season the clubs compete: what each member achieves in six weeks counts, as <see cref="ClubContest"/> says.
/// League matches are those that were played. Of tournaments only the player's own are; how rivals have done elsewhere comes from a seed.
/// </summary>
public static class ClubCompetition
{
    const int Weeks = ClubContest.Weeks, PerSeason = ClubContest.PerSeason;

    /// <summary>Nobody enters every tournament.</summary>
    const double CupEntryChance = .3;

    /// <summary>
    /// The bands follow each other without gaps from place 1, and a Last of -1 leaves the end open,
    /// so every place finds a band. The last one also serves as the prize for taking part.
    /// </summary>
    static readonly (int First, int Last, Reward[] Rewards)[] Bands =
    [
        (1, 1, [Reward.Crystal(30), Reward.Gold(3_000)]), (2, 3, [Reward.Crystal(20), Reward.Gold(2_000)]),
        (4, 10, [Reward.Crystal(10), Reward.Gold(1_500)]), (11, -1, [Reward.Gold(1_000)]),
    ];

    readonly record struct Round(Season Season, int Number)
    {
        /// <summary>
        /// Season 3, number 2 gives 32. Show splits it again by 10, and Pay compares ids to find
        /// newer rounds, so numbers must stay a single digit and ids must rise with time.
        /// </summary>
        public int Id => Season.Number * 10 + Number;
        public int FirstWeek => Number * Weeks;

        /// <summary>Among all that there have been.</summary>
        public int Index => (Season.Number - 1) * PerSeason + Number;
        public ClubContest Contest => ClubContest.Of(Season.Number, FirstWeek);

        /// <summary>
        /// The end of the last week that counts, which is not the endTime in Describe: that is the
        /// start of the week after it.
        /// </summary>
        public long End(Session session) => LeagueClock.EndOf(session.Options, Season, FirstWeek + Weeks - 1);

        /// <summary>Tournaments end more seldom than matches: with those shortly before, there is a ranking from the begin on.</summary>
        public long Start(Session session) => Contest.IsOfCups ? End(session) - 2 * Weeks * (long)session.Options.WeekLength.TotalSeconds
            : LeagueClock.TimeOf(session.Options, Season, FirstWeek);
    }

    /// <summary>The competition of these days, for the home screen.</summary>
    public static List<ClubCompetitionInfoResponseEntity> Scheduled(Session session) =>
        LeagueClock.BookOf(session, session.Team.Id).Current is { } season ? [Describe(session, At(session, season))] : [];

    /// <summary>
    /// Takes the latest round whose first week has begun. Before the first one begins,
    /// LastOrDefault gives 0, so the answer is still a valid round.
    /// </summary>
    static Round At(Session session, Season season) =>
        new(season,
            Enumerable.Range(0, PerSeason).LastOrDefault(n => LeagueClock.TimeOf(session.Options, season, n * Weeks) <= session.Now));

    static ClubCompetitionInfoResponseEntity Describe(Session session, Round round)
    {
        return new()
        {
            clubCompetitionScheduleId = round.Id,
            clubCompetitionName = $"第{round.Index + 1}回 球会対抗戦",
            aggregationStartTime = round.Start(session), aggregationEndTime = round.End(session),
            endTime = LeagueClock.TimeOf(session.Options, round.Season, round.FirstWeek + Weeks),
        };
    }

    public static ClubCompetitionInfoResponsePacket Show(ClubCompetitionInfoRequestPacket request, Session session)
    {
        var team = session.Team;
        var book = LeagueClock.BookOf(session, team.Id);
        // Text that is no number becomes -1 and is refused below like any unknown id.
        var id = int.TryParse(request.clubCompetitionScheduleId, out var number) ? number : -1;
        // Only the current season and the last one can be shown. Id 32 asks for season 3, round 2;
        // the check below refuses a last digit beyond the rounds of a season.
        var season = book.Current?.Number == id / 10 ? book.Current : book.Last?.Number == id / 10 ? book.Last : null;
        if (season == null || id % 10 >= PerSeason || id < 0)
            throw new Refusal(eKivApiErrorCode.CLUB_NOT_FOUND, "球会対抗戦が見つかりません。");
        var round = new Round(season, id % 10);
        var contest = round.Contest;
        var points = PointsIn(session, round);
        var table = Ranking(session, points);
        var own = ClubHouse.Of(session).OfTeam(team.Id);
        // Points stay raw here, so members who take no part keep their -1 and come last, while the
        // club's total counts them as 0.
        var members = own?.Members.Select(m => (m.TeamId, Point: points(m.TeamId))).OrderByDescending(m => m.Point)
            .ThenBy(m => m.TeamId).ToArray() ?? [];
        return new()
        {
            clubCompetitionInfo = Describe(session, round), clubCompetitionRecordList = table,
            clubCompetitionRecord = table.Find(r => r.clubId == own?.Id) ?? new() { clubId = -1, ranking = -1, point = -1 },
            teamClubCompetitionList = [.. members.Select(m =>
            {
                // The place is one more than the number of members with more points: 30, 20, 20,
                // 10 give 1, 2, 2, 4.
                var face = TeamFaces.Of(session, m.TeamId);
                return new TeamClubCompetitionResponseEntity { teamId = face.Id, teamName = face.Name, teamEmblemId = face.EmblemId,
                    ranking = 1 + members.Count(o => o.Point > m.Point), point = m.Point };
            })],
            rewardList = [.. Bands.Select(b => new ClubCompetitionRankingRewardResponseEntity { startRanking = b.First, endRanking = b.Last,
                rewardList = [.. b.Rewards.Select(r => r.ToAnswer(session.World))] })],
            leagueRankBonusList = [.. Enum.GetValues<eLeagueRankCode>().Where(rank => rank >= 0 && contest.BonusOf(rank) > 0)
                .Select(rank => new LeagueRankBonusResponseEntity { leagueRank = (int)rank, bonusPoint = contest.BonusOf(rank) })],
            matchDescription = contest.IsOfCups ? "期間中に結果が発表された大会の全試合" : "期間中のリーグ戦の全試合",
            ruleDescription = "メンバー全員のポイントの合計で順位が決まります。\n報酬は、終了時に所属している球会の順位に応じてプレゼントに届きます。",
            matchType = (int)(contest.IsOfCups ? eClubCompetitionMatchTypeCode.EVENT_CONVENTION : eClubCompetitionMatchTypeCode.REGULAR),
            itemType = (int)contest.Item, point = contest.Point, drawPoint = contest.DrawPoint,
        };
    }

    /// <summary>Where a club stands at this moment, and what it is behind the next one.</summary>
    public sealed record Standing(int Id, string Item, bool IsNew, int Place, string Above, int Gap);

    /// <summary>
    /// Gives null without a current season and also once the round's last week is over, when the
    /// places no longer move.
    /// </summary>
    public static Standing? StandingOf(Session session, Club club)
    {
        if (LeagueClock.BookOf(session, session.Team.Id).Current is not { } season || At(session, season) is var round
            && session.Now >= round.End(session))
            return null;
        var table = Ranking(session, PointsIn(session, round));
        // The club must be one of those in ClubHouse, as Ranking lists only these.
        var own = table.Find(row => row.clubId == club.Id)!;
        // The table falls by points, so the last row with more points is the nearest one ahead.
        // With 50, 40, 40, 30 the club with 30 is measured against a 40, a gap of 10; clubs level
        // with it are passed over.
        var above = table.FindLast(row => row.point > own.point);
        return new(round.Id, round.Contest.ItemName, own.point == 0 || season.PlayedWeeks <= round.FirstWeek + 1, own.ranking,
            above?.clubName ?? "", (above?.point ?? 0) - own.point);
    }

    /// <summary>
    /// A member's -1 counts as 0, so that one who takes no part costs the club nothing. The club id
    /// settles the order of equal clubs but not their place.
    /// </summary>
    static List<ClubCompetitionRecordResponseEntity> Ranking(Session session, Func<int, int> points)
    {
        var clubs = ClubHouse.Of(session).Clubs.Select(c => new ClubCompetitionRecordResponseEntity
        {
            clubId = c.Id, clubName = c.Name, memberCount = c.Members.Count,
            point = c.Members.Sum(m => Math.Max(0, points(m.TeamId))),
        }).OrderByDescending(c => c.point).ThenBy(c => c.clubId).ToList();
        // Clubs with equal points get the place of the first among them. The places are written
        // into the rows, which is why the query is turned into a list first.
        foreach (var club in clubs)
            club.ranking = 1 + clubs.FindIndex(c => c.point == club.point);
        return clubs;
    }

    /// <summary>The points of a team by its id; -1 when it takes no part.</summary>
    static Func<int, int> PointsIn(Session session, Round round)
    {
        if (!round.Contest.IsOfCups)
            return teamId => LeaguePoints(session, round.Index, teamId);
        // The cups are picked once and shared by all calls of the returned function. Only results
        // after the start and up to the end count, and none that are still to come; Distinct keeps
        // a cup found in several cycles from counting twice.
        var over = Enumerable.Range(-PerSeason, PerSeason + 1).SelectMany(cycle => Cup.At(session, cycle)).Distinct()
            .Where(cup => !cup.IsCancelled(session) && cup.ResultTime(session) > round.Start(session)
                && cup.ResultTime(session) <= Math.Min(session.Now, round.End(session)))
            .ToArray();
        // No cup yet means 0 for everybody. Otherwise the -1 of cups not entered are dropped: -1,
        // 12, 8 make 20, but -1, -1 stay -1, as the team entered none.
        return teamId => over.Length == 0 ? 0
            : over.Select(cup => CupPoints(session, round.Contest, cup, teamId)).Where(p => p >= 0).DefaultIfEmpty(-1).Sum();
    }

    /// <summary>Rivals are where the player who asks is; another player may not have come to this competition yet.</summary>
    static int LeaguePoints(Session session, int index, int teamId)
    {
        var book = RivalBook.Look(session, session.World.Rival(teamId) == null ? teamId : session.Team.Id);
        var record = book.Of(session.World, teamId);
        // The book holds points for its own competition and the one before. With Contest at 14,
        // index 14 gives Points, 13 gives LastPoints, 15 has just 0 so far, and anything else
        // gives -1.
        return (index - book.Contest) switch { 0 => record.Points, -1 => record.LastPoints, 1 => 0, _ => -1 };
    }

    static int CupPoints(Session session, ClubContest contest, Cup cup, int teamId)
    {
        var isRival = session.World.Rival(teamId) != null;
        var player = isRival ? session.Team.Id : teamId;
        // A rival is looked for in the table of the player who asks, a player in their own, and
        // only if that player's book has the cup.
        var table = CupBook.Of(session, player).Find(cup) != null ? CupLeagues.Find(session, cup.LeagueId(player)) : null;
        if (table?.IndexOf(teamId) is >= 0 and var index && table.Teams[index] is var line)
            return contest.PointsOf(eLeagueRankCode.BEGINNER, line.Win, line.Draw, line.Total);
        // Seeded by world, cup and team, so a rival's made-up result is the same at every call and
        // the ranking does not jump. Changing the seed or the order of the draws changes results
        // already shown.
        var dice = new Dice(Dice.Seed(session.World.Seed, 31, cup.Id, teamId));
        return isRival && !cup.Kind.IsForClubs && dice.Chance(CupEntryChance) ? contest.Guess(CupLeagues.Weeks * Schedule.Rounds, ref dice) : -1;
    }

    /// <summary>Pays for all that have ended since the last payment, the oldest first.</summary>
    public static void Pay(Session session, Team team, ClubDiary diary)
    {
        var book = LeagueClock.BookOf(session, team.Id);
        // Last season comes before the current one, so the ids rise and the diary can keep just
        // the highest.
        foreach (var round in Ended(book.Last).Concat(Ended(book.Current)).Where(round => round.Id > diary.Competition))
        {
            // Noted even when the team has no club, so joining one later does not bring payment
            // for this round.
            diary.Competition = round.Id;
            if (ClubHouse.Of(session).OfTeam(team.Id) is { } club)
                Pay(session, team, club, round);
        }
    }

    /// <summary>
    /// Whole division leaves out the round still being played: with six weeks to a round, 13 played
    /// weeks give rounds 0 and 1.
    /// </summary>
    static IEnumerable<Round> Ended(Season? season) =>
        season == null ? [] : Enumerable.Range(0, season.PlayedWeeks / Weeks).Select(number => new Round(season, number));

    static void Pay(Session session, Team team, Club club, Round round)
    {
        // Uses the club's members as they are at the time of payment, not as they were during the
        // round.
        var own = Ranking(session, PointsIn(session, round)).Find(r => r.clubId == club.Id)!;
        // Where nobody has scored, all would be first.
        var hasPlace = own.point > 0 || own.ranking > 1;
        // First place with 0 points means that every club has 0, and then the last band is paid. A
        // club with 0 points behind a scoring one keeps its place and gets the band for it.
        var band = hasPlace ? Bands.First(b => own.ranking >= b.First && (b.Last < 0 || own.ranking <= b.Last)) : Bands[^1];
        var name = Describe(session, round).clubCompetitionName;
        Mailbox.Of(session, team.Id).Send(session, "球会事務局", $"{name} 結果発表",
            hasPlace ? $"「{club.Name}」は{own.ranking}位でした。おつかれさまでした！\n順位に応じた報酬をお受け取りください。"
                : "今回はどの球会もポイントがなく、順位はつきませんでした。\n参加賞をお受け取りください。", band.Rewards);
    }
}
