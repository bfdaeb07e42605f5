/*
 * Answers the requests to list missions, mark one as seen, report one as achieved and fetch a
 * reward. The marks go into the team's MissionBook, while progress is worked out anew for each
 * answer, so every handler changes the book first and builds the lists afterwards. League and
 * season missions come from MissionTable, club missions from ClubMissions, and both share the
 * book's sets of numbers.
 */
using Kiv.LocalServer.Features.Clubs;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Missions;

/// <summary>The missions as the player sees them, and their rewards.</summary>
public static class MissionFeature
{
    public static void Register(Handlers on)
    {
        on.Handle<MissionListRequestPacket, MissionListResponsePacket>((_, session) => AllLists<MissionListResponsePacket>(session));
        on.Handle<MissionCheckRequestPacket, MissionCheckResponsePacket>((request, session) =>
        {
            // Find is called only for its refusal: a number that neither table knows must not get
            // into the book.
            if (!Array.Exists(ClubMissions.All, m => m.Id == request.missionId))
                Find(request.missionId);
            MissionBook.Of(session, session.Team.Id).Seen.Add(request.missionId);
            return AllLists<MissionCheckResponsePacket>(session);
        });
        on.Handle<MissionAchieveRequestPacket, MissionAchieveResponsePacket>((request, session) =>
        {
            var mission = Find(request.missionId);
            // Other missions are measured from the team's state, so the client's word counts only
            // for those done outside the game.
            Refusal.Unless(mission.IsReported, eKivApiErrorCode.INVALID_PARAM, "このミッションは達成を報告できません。");
            MissionBook.Of(session, session.Team.Id).Reported.Add(mission.Id);
            return AllLists<MissionAchieveResponsePacket>(session);
        });
        on.Handle<MissionRewardRequestPacket, MissionRewardResponsePacket>(Receive);
    }

    static TResponse AllLists<TResponse>(Session session) where TResponse : MissionListsResponsePacket, new() => new()
    {
        normalMissionList = List(session, false), seasonMissionList = List(session, true), clubMissionList = ClubMissions.List(session),
    };

    static Mission Find(int id) =>
        Array.Find(MissionTable.All, m => m.Id == id) ?? throw new Refusal(eKivApiErrorCode.INVALID_PARAM, "ミッションが見つかりません。");

    /// <summary>
    /// Gives out the reward of a finished mission once. The mark in Rewarded turns its status to
    /// COMPLETED, so a second request for it is refused.
    /// </summary>
    static MissionRewardResponsePacket Receive(MissionRewardRequestPacket request, Session session)
    {
        var team = session.Team;
        var book = MissionBook.Of(session, team.Id);
        // Club missions are looked up first; a number found in neither table ends in the refusal
        // of Find.
        var club = Array.Find(ClubMissions.All, m => m.Id == request.missionId);
        var reward = club?.Reward ?? Find(request.missionId).Reward;
        var isClear = club == null ? book.StateOf(session, team, Find(request.missionId)).Status == eTeamMissionStatusCode.CLEAR
            : ClubMissions.List(session).Exists(m => m.missionId == club.Id && m.teamMissionStatus == (int)eTeamMissionStatusCode.CLEAR);
        // Must come before the delivery, since nothing here takes a given reward back.
        Refusal.Unless(isClear, eKivApiErrorCode.MISSION_UNGRANTABLE_REWARD, "受け取れる報酬がありません。");
        var delivery = new RewardDelivery(session, team);
        delivery.Give([reward]);
        book.Rewarded.Add(request.missionId);
        // Built after the delivery and the mark, so that the lists show the mission as completed
        // and the account, cards and emblems include the reward.
        return new()
        {
            teamAccount = TeamAnswers.Account(team), acquirePack = new() { playerIdList = delivery.PackCards },
            acquirePackDetailList = delivery.OpenedPacks, normalMissionList = List(session, false),
            seasonMissionList = List(session, true), clubMissionList = ClubMissions.List(session), agentPoint = team.AgentPoint,
            trophy = team.Trophy, teamStockPlayerList = TeamAnswers.Stock(session.World, team),
            teamFormationList = TeamAnswers.OrderCards(team), freeTeamEmblemList = TeamAnswers.FreeEmblems(team),
            specialTeamEmblemList = TeamAnswers.SpecialEmblems(team),
        };
    }

    /// <summary>What lies further ahead comes up when its turn has come.</summary>
    static IEnumerable<(Mission Mission, (eTeamMissionStatusCode Status, int Progress) State)> UpToTheNextStep(
        IEnumerable<(Mission Mission, (eTeamMissionStatusCode Status, int Progress) State)> steps)
    {
        // With 12 wins and goals of 3, 10, 30 and 100, the first three steps come out and 100
        // stays hidden. This needs the steps in rising order of goals.
        foreach (var step in steps)
        {
            yield return step;
            // The first unfinished step has already been returned, so the player sees what to aim
            // for next.
            if (step.State.Status is not (eTeamMissionStatusCode.CLEAR or eTeamMissionStatusCode.COMPLETED))
                yield break;
        }
    }

    /// <summary>Waiting rewards first, finished missions last.</summary>
    static List<MissionResponseEntity> List(Session session, bool season)
    {
        var team = session.Team;
        var book = MissionBook.Of(session, team.Id);
        // Grouping by target joins the steps of a kind even where the table lists them in separate
        // blocks. GroupBy and OrderBy both keep the order of equal items, so the table's order
        // holds within each status. Without a current season the book says 0, and season missions
        // are then sent as season 1.
        return
        [
            .. MissionTable.All.Where(m => m.IsSeason == season).Select(m => (Mission: m, State: book.StateOf(session, team, m)))
                .GroupBy(m => m.Mission.Target).SelectMany(UpToTheNextStep)
                .OrderBy(m => m.State.Status switch { eTeamMissionStatusCode.CLEAR => 0, eTeamMissionStatusCode.COMPLETED => 2, _ => 1 })
                .Select(m => new MissionResponseEntity
                {
                    missionId = m.Mission.Id, season = season ? Math.Max(book.Season, 1) : 0, teamMissionStatus = (int)m.State.Status,
                    progress = m.State.Progress, target = m.Mission.Goal, name = m.Mission.Name, description = m.Mission.Description,
                    rewardList = [m.Mission.Reward.ToAnswer(session.World)], missionTargetKind = (int)m.Mission.Target,
                    url = m.Mission.Target == eMissionTargetKindCode.SITE_TRANSITION ? session.Services.Address + "web/official" : "",
                }),
        ];
    }
}
