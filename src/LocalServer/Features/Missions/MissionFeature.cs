using System.Text.Json.Serialization;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Missions;

/// <summary>What a team has seen, reported and received; all else is read from its state.</summary>
public sealed class MissionBook : IDocument
{
    public static string Kind => "missions";
    [JsonIgnore] public string Key => TeamId.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public int TeamId { get; set; }

    /// <summary>The season that the marks of season missions belong to.</summary>
    public int Season { get; set; }
    public HashSet<int> Seen { get; set; } = [];
    public HashSet<int> Reported { get; set; } = [];
    public HashSet<int> Rewarded { get; set; } = [];

    public static MissionBook Of(Session session, int teamId)
    {
        var book = session.Documents.Get(teamId, () => new MissionBook { TeamId = teamId });
        var season = LeagueClock.BookOf(session, teamId).Current?.Number ?? 0;
        if (book.Season == season) return book;
        book.Season = season;
        foreach (var mission in MissionTable.All.Where(m => m.IsSeason))
        {
            book.Seen.Remove(mission.Id);
            book.Rewarded.Remove(mission.Id);
        }
        return book;
    }

    public (eTeamMissionStatusCode Status, int Progress) StateOf(Session session, Team team, Mission mission)
    {
        var progress = mission.IsReported ? Reported.Contains(mission.Id) ? mission.Goal : 0 : Math.Min(mission.Goal, MissionTable.Progress(session, team, mission));
        var status = Rewarded.Contains(mission.Id) ? eTeamMissionStatusCode.COMPLETED : progress >= mission.Goal ? eTeamMissionStatusCode.CLEAR
            : Seen.Contains(mission.Id) ? eTeamMissionStatusCode.CHECKED : eTeamMissionStatusCode.NEW;
        return (status, progress);
    }

    /// <summary>How many rewards wait.</summary>
    public int Clear(Session session, Team team) => MissionTable.All.Count(m => StateOf(session, team, m).Status == eTeamMissionStatusCode.CLEAR);
}

public static class MissionFeature
{
    public static void Register(Handlers on)
    {
        on.Handle<MissionListRequestPacket, MissionListResponsePacket>((_, session) => new() { normalMissionList = Lists(session, false), seasonMissionList = Lists(session, true) });
        on.Handle<MissionCheckRequestPacket, MissionCheckResponsePacket>((request, session) =>
        {
            MissionBook.Of(session, session.Team.Id).Seen.Add(Find(request.missionId).Id);
            return new() { normalMissionList = Lists(session, false), seasonMissionList = Lists(session, true) };
        });
        on.Handle<MissionAchieveRequestPacket, MissionAchieveResponsePacket>((request, session) =>
        {
            var mission = Find(request.missionId);
            Refusal.Unless(mission.IsReported, eKivApiErrorCode.INVALID_PARAM, "このミッションは達成を報告できません。");
            MissionBook.Of(session, session.Team.Id).Reported.Add(mission.Id);
            return new() { normalMissionList = Lists(session, false), seasonMissionList = Lists(session, true) };
        });
        on.Handle<MissionRewardRequestPacket, MissionRewardResponsePacket>(Receive);
    }

    static Mission Find(int id) => Array.Find(MissionTable.All, m => m.Id == id) ?? throw new Refusal(eKivApiErrorCode.INVALID_PARAM, "ミッションが見つかりません。");

    static MissionRewardResponsePacket Receive(MissionRewardRequestPacket request, Session session)
    {
        var team = session.Team;
        var mission = Find(request.missionId);
        var book = MissionBook.Of(session, team.Id);
        Refusal.Unless(book.StateOf(session, team, mission).Status == eTeamMissionStatusCode.CLEAR, eKivApiErrorCode.MISSION_UNGRANTABLE_REWARD, "受け取れる報酬がありません。");
        var delivery = new RewardDelivery(session, team);
        delivery.Give([mission.Reward]);
        book.Rewarded.Add(mission.Id);
        return new()
        {
            teamAccount = TeamAnswers.Account(team), acquirePack = new() { playerIdList = delivery.PackCards }, acquirePackDetailList = delivery.OpenedPacks,
            normalMissionList = Lists(session, false), seasonMissionList = Lists(session, true), agentPoint = team.AgentPoint, trophy = team.Trophy,
            teamStockPlayerList = TeamAnswers.Stock(session.World, team), teamFormationList = TeamAnswers.OrderCards(team),
            freeTeamEmblemList = TeamAnswers.FreeEmblems(team), specialTeamEmblemList = TeamAnswers.SpecialEmblems(team),
        };
    }

    /// <summary>Waiting rewards first, finished missions last.</summary>
    static List<MissionResponseEntity> Lists(Session session, bool season)
    {
        var team = session.Team;
        var book = MissionBook.Of(session, team.Id);
        return
        [
            .. MissionTable.All.Where(m => m.IsSeason == season).Select(m => (Mission: m, State: book.StateOf(session, team, m)))
                .OrderBy(m => m.State.Status switch { eTeamMissionStatusCode.CLEAR => 0, eTeamMissionStatusCode.COMPLETED => 2, _ => 1 })
                .Select(m => new MissionResponseEntity
                {
                    missionId = m.Mission.Id, season = season ? Math.Max(book.Season, 1) : 0, teamMissionStatus = (int)m.State.Status, progress = m.State.Progress, target = m.Mission.Goal,
                    name = m.Mission.Name, description = m.Mission.Description, rewardList = [m.Mission.Reward.ToAnswer(session.World)], missionTargetKind = (int)m.Mission.Target,
                    url = m.Mission.Target == eMissionTargetKindCode.SITE_TRANSITION ? session.Services.Address + "web/official" : "",
                }),
        ];
    }
}
