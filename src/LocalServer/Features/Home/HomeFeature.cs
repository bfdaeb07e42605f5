/*
 * Answers the home screen, gathering team, league, mail, missions, club and shop into one
 * response, and takes the client's word that a notice has been shown. Home only lists the notices
 * that are due; they stay due until the placement request marks them. When a season report is due,
 * Home adds it and notes the session in the league book, so later calls in that session leave it
 * out.
 */
using Kiv.LocalServer.Features.Clubs;
using Kiv.LocalServer.Features.Leagues;
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Features.Missions;
using Kiv.LocalServer.Features.Shop;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Home;

public static class HomeFeature
{
    /// <summary>When the notices were last changed.</summary>
    const long NoticeTime = 1_775_000_000;

    public static void Register(Handlers on)
    {
        on.Handle<HomeRequestPacket, HomeResponsePacket>(Home);
        on.Handle<PlacementRequestPacket, PlacementResponsePacket>((request, session) =>
        {
            Notices.MarkShown(session, session.Team, (PlacementTypeCode)request.placementType);
            return new();
        });
    }

    static HomeResponsePacket Home(HomeRequestPacket request, Session session)
    {
        LeagueFeature.TellNews(session);
        var team = session.Team;
        var book = LeagueClock.BookOf(session, team.Id);
        var season = book.Current;
        var mails = Mailbox.Of(session, team.Id);
        // Runs before the unread mails are counted below, so the count fits what the mailbox then
        // holds.
        mails.MakeRoom(session.Now);
        // A team may have no current season yet. It then gets an empty series list and the time of
        // the first match instead of the next one.
        var response = new HomeResponsePacket
        {
            teamInfo = TeamAnswers.Info(session, team),
            teamAccount = TeamAnswers.Account(team),
            regularSeriesInfoList = season == null ? [] : LeagueAnswers.SeriesList(session, season, team.Id),
            teamTutorial = new() { tutorialStep = (int)team.TutorialStep },
            unreadMailCount = mails.Unread(session.Now),
            clearMissionCount = MissionBook.Of(session, team.Id).Clear(session, team),
            noticeUpdateTime = NoticeTime,
            nextWeekMatchTime = season == null ? LeagueClock.FirstMatch(session) : NextMatch(session, season),
            clubMemberStatus = ClubDiary.Of(session, team.Id).ToAnswer(team),
            clubCompetitionInfoList = ClubCompetition.Scheduled(session),
            placementList = Notices.Of(session, team),
            packBoxResponseEntityList = PackBox.Of(session, team.Id).ToAnswer(session.World),
        };
        // Once a session: each report makes the client forget which matches it has watched.
        if (!book.IsReportDue || book.ReportSession == session.Account.SessionId)
            return response;

        // From here on a report is due, which takes both a last season to report on and a current
        // one whose members are introduced. Neither is tested for null.
        book.ReportSession = session.Account.SessionId;
        response.homeReportSeasonResult = SeasonReport.Write(session, book.Last!, team.Id);
        response.newSeasonTeamProfileList = [.. session.Services.Leagues.Members(season!)
            .Select(id => TeamAnswers.Profile<TeamProfileResponseEntity>(TeamFaces.Of(session, id), session.Now))];
        return response;
    }

    /// <summary>
    /// Looks at three weeks from the first unplayed one, as that week's time may already have
    /// passed: with 4 weeks played, weeks 4, 5 and 6. First throws if none of them lies ahead.
    /// </summary>
    static long NextMatch(Session session, Season season) =>
        Enumerable.Range(season.PlayedWeeks, 3).Select(week => LeagueClock.TimeOf(session.Options, season, week))
            .First(time => time > session.Now);
}
