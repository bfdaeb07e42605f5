/*
 * Answers the league requests: a team's season, a single series, the reward ladder and the
 * rankings. Register hooks up the handlers and a step before each request that moves the league
 * clock on, so they read a season book that is already up to date. TellNews guards the season and
 * series answers by throwing a refusal when the day has changed or a season report is waiting.
 * EndReport withdraws that report once it has been shown. Ladder is built from the game's design
 * tables alone, while Ranking compares the session's team with the rivals and lists the clubs.
 */
using Kiv.LocalServer.Features.Clubs;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Leagues;

/// <summary>The league pages, the ladder of ranks and the rankings.</summary>
public static class LeagueFeature
{
    const int RankingRows = 100;

    public static void Register(Handlers on)
    {
        on.BeforeEach(session =>
        {
            // The clock moves first, so that the login is counted in the season that is current
            // afterwards. Without a current season nothing is counted.
            LeagueClock.Advance(session, session.Team);
            LeagueClock.BookOf(session, session.Team.Id).Current?.CountLogin(session.Today);
        });
        on.Handle<RegularInfoRequestPacket, RegularInfoResponsePacket>((request, session) =>
        {
            TellNews(session);
            var teamId = TeamFaces.IdFrom(session, request.teamId);
            TeamFaces.Of(session, teamId);
            // Only a request for a season type other than NOW looks up the previous season;
            // otherwise last stays null and Full is handed null for it.
            var last = (int)request.seasonTypeCode != (int)eSeasonTypeCode.NOW ? LeagueAnswers.SeasonOf(session, teamId, last: true) : null;
            return new()
            {
                regularInfo = LeagueAnswers.Full(session, LeagueAnswers.SeasonOf(session, teamId), teamId),
                lastSeasonRegularInfo = LeagueAnswers.Full(session, last, teamId),
            };
        });
        on.Handle<RegularSeriesRequestPacket, RegularSeriesResponsePacket>(OneSeries);
        on.Handle<LeagueRankRequestPacket, LeagueRankResponsePacket>((_, session) => Ladder(session.World));
        on.Handle<RankingRequestPacket, RankingResponsePacket>(Ranking);
    }

    /// <summary>
    /// Home and league pages show the new day and the new season, so the login bonus and the report have to come first.
    /// Everything else may be finished: nobody loses a lineup because it is midnight.
    /// </summary>
    public static void TellNews(Session session)
    {
        // The day is checked before the report, so when both are due the player is told of the new
        // day and the report has to wait for a later call.
        if (session.Account.SessionDay != session.Today)
            throw new Refusal(eKivApiErrorCode.CROSS_DATE_TIME,
                "日付が変わりました。\n今日のログインボーナスが届いています。\n\nタイトルに戻って、お知らせします。") { KeepsChanges = true };
        // A report stops the player only if the ended season is not older than the one noted for
        // the session. With season 4 ended, a session noted with season 4 is refused, while one
        // noted with 5 passes although the report is still due.
        var book = LeagueClock.BookOf(session, session.Team.Id);
        // The client tells of a season's end while it starts, and only then forgets which matches of the old one it has watched.
        if (book.IsReportDue && book.Last!.Number >= session.Account.SessionSeason)
            throw new Refusal(eKivApiErrorCode.REBOOT_REQUEST,
                $"第{book.Last.Number}シーズンが終了しました。\nシーズン報告が届いています。\n\nタイトルに戻って、お知らせします。") { KeepsChanges = true };
    }

    /// <summary>The home screen opens behind the report: whoever gets there has seen it.</summary>
    public static void EndReport(Session session)
    {
        var book = LeagueClock.BookOf(session, session.Team.Id);
        // The report is closed only by the session it is tied to. Any other session leaves it due,
        // so it is not lost unseen.
        if (book.ReportSession == session.Account.SessionId)
            book.IsReportDue = false;
    }

    static RegularSeriesResponsePacket OneSeries(RegularSeriesRequestPacket request, Session session)
    {
        TellNews(session);
        var key = MatchKey.OfSeries(request.seriesId);
        // The key comes from a client's number, so it is tested before its league is looked up. An
        // impossible key and a league that Find does not know both end as null and give the same
        // refusal below.
        var season = key.IsPossible
            ? session.Services.Leagues.Find(key.League, LeagueClock.BookOf(session, session.Account.TeamId)) : null;
        if (season == null)
            throw new Refusal(eKivApiErrorCode.MATCH_SCORE_SERIES_NOT_FOUND, "試合が見つかりません。");
        return new()
        {
            week = key.Week, regularSeriesInfo = LeagueAnswers.Series(session, season, session.Services.Leagues.Table(season), key.Week,
                key.Pair),
        };
    }

    static LeagueRankResponsePacket Ladder(GameWorld world)
    {
        // The rank's numeric value is the index into the trophy and match gold tables, so those
        // tables must keep the order of the enum and have an entry for each rank asked for below.
        LeagueRankResponseEntity Rank(eLeagueRankCode rank)
        {
            List<RewardResponseEntity> Place(int place)
            {
                var (gold, crystal) = SeasonRewards.For(rank, place);
                // Crystal is listed only when the place earns some, so a place without it shows
                // one reward instead of a second one of zero.
                return crystal > 0 ? [Reward.Gold(gold).ToAnswer(world), Reward.Crystal(crystal).ToAnswer(world)]
                    : [Reward.Gold(gold).ToAnswer(world)];
            }
            return new()
            {
                promoteRequirement = GameDesign.PromotionTrophies[(int)rank],
                gameReward = Reward.Gold(GameDesign.MatchGold[(int)rank]).ToAnswer(world),
                rankingReward = new()
                {
                    reward1stList = Place(1), reward2ndList = Place(2), reward3rdList = Place(3), reward4thList = Place(4),
                    reward5thList = Place(5), reward6thList = Place(6), reward7thList = Place(7), reward8thList = Place(8),
                    reward9thList = Place(9), reward10thList = Place(10),
                },
            };
        }
        return new()
        {
            beginnerLeagueRank = Rank(eLeagueRankCode.BEGINNER), bronzeLeagueRank = Rank(eLeagueRankCode.BRONZE),
            silverLeagueRank = Rank(eLeagueRankCode.SILVER), goldLeagueRank = Rank(eLeagueRankCode.GOLD),
            platinumLeagueRank = Rank(eLeagueRankCode.PLATINUM), diamondLeagueRank = Rank(eLeagueRankCode.DIAMOND),
            legendLeagueRank = Rank(eLeagueRankCode.LEGEND),
        };
    }

    /// <summary>
    /// Places are numbered over all teams before the list is cut, so the own team keeps its true
    /// place: as 140th it follows the hundred best as row 101 with ranking 140. Equal trophies do
    /// not share a place; the lower id goes first.
    /// </summary>
    static RankingResponsePacket Ranking(RankingRequestPacket request, Session session)
    {
        // The own team stands below the best, however far that is.
        var teams = session.World.Rivals.Select(r => (r.Id, Trophy: RivalCareers.Trophy(session, r))).Append((session.Team.Id, session.Team.Trophy))
            .OrderByDescending(t => t.Trophy).ThenBy(t => t.Id).Select((t, i) => (t.Id, Place: i + 1))
            .Where(t => t.Place <= RankingRows || t.Id == session.Team.Id);
        // The score is part of the club's answer, so the answers are built before sorting. Unlike
        // the teams, the clubs are not cut to a number of rows.
        var clubs = ClubHouse.Of(session).Clubs.Select(c => ClubAnswers.Info(session, c)).OrderByDescending(c => c.score)
            .ThenBy(c => c.clubId);
        return new()
        {
            teamRankingList = [.. teams.Select(t => new TeamRankingResponseEntity
            {
                ranking = t.Place, teamProfile = TeamAnswers.Profile<TeamProfileResponseEntity>(TeamFaces.Of(session, t.Id), session.Now),
            })],
            clubRankingList = [.. clubs.Select((c, i) => new ClubRankingResponseEntity { ranking = i + 1, score = c.score, clubInfo = c })],
        };
    }
}
