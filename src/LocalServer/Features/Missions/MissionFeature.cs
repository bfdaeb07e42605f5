using Kiv.LocalServer.Features.Clubs;
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Missions;

/// <summary>What a team has seen, reported and received; all else is read from its state.</summary>
public sealed class MissionBook : TeamDocument, IDocument
{
    public static string Kind => "missions";

    /// <summary>The season that the marks of season missions belong to.</summary>
    public int Season { get; set; }

    /// <summary>The day that the marks of club missions belong to.</summary>
    public int Day { get; set; }
    public HashSet<int> Seen { get; set; } = [];
    public HashSet<int> Reported { get; set; } = [];
    public HashSet<int> Rewarded { get; set; } = [];

    public static MissionBook Of(Session session, int teamId)
    {
        var book = session.Documents.OfTeam<MissionBook>(teamId);
        var season = LeagueClock.BookOf(session, teamId).Current?.Number ?? 0;
        if (book.Season != season)
            book.Renew(MissionTable.All.Where(m => m.IsSeason).Select(m => m.Id));
        if (book.Day != session.Today)
            book.Renew(ClubMissions.All.Select(m => m.Id));
        (book.Season, book.Day) = (season, session.Today);
        return book;
    }

    void Renew(IEnumerable<int> missionIds)
    {
        foreach (var id in missionIds)
        {
            Seen.Remove(id);
            Rewarded.Remove(id);
        }
    }

    public (eTeamMissionStatusCode Status, int Progress) StateOf(Session session, Team team, Mission mission)
    {
        var progress = mission.IsReported ? Reported.Contains(mission.Id) ? mission.Goal : 0
            : Math.Min(mission.Goal, MissionTable.Progress(session, team, mission));
        return (StatusOf(mission.Id, progress, mission.Goal), progress);
    }

    public eTeamMissionStatusCode StatusOf(int missionId, int progress, int goal) =>
        Rewarded.Contains(missionId) ? eTeamMissionStatusCode.COMPLETED : progress >= goal ? eTeamMissionStatusCode.CLEAR
            : Seen.Contains(missionId) ? eTeamMissionStatusCode.CHECKED : eTeamMissionStatusCode.NEW;

    /// <summary>At a season's end its missions begin anew; the rewards that nobody has fetched come as a present.</summary>
    public static void EndSeason(Session session, Team team, int season)
    {
        var book = Of(session, team.Id);
        var left = MissionTable.All.Where(m => m.IsSeason && book.StateOf(session, team, m).Status == eTeamMissionStatusCode.CLEAR)
            .ToList();
        if (left.Count > 0)
            Mailbox.Of(session, team.Id).Send(session, "リーグ事務局", $"第{season}シーズン ミッション報酬",
                $"受け取り忘れの報酬をお届けします。\n\n{string.Join('\n', left.Select(m => $"・{m.Name}"))}", [.. left.Select(m => m.Reward)]);
        book.Rewarded.UnionWith(left.Select(m => m.Id));
    }

    /// <summary>How many rewards wait.</summary>
    public int Clear(Session session, Team team) =>
        MissionTable.All.Count(m => StateOf(session, team, m).Status == eTeamMissionStatusCode.CLEAR)
        + ClubMissions.List(session).Count(m => m.teamMissionStatus == (int)eTeamMissionStatusCode.CLEAR);
}

public static class MissionFeature
{
    public static void Register(Handlers on)
    {
        on.Handle<MissionListRequestPacket, MissionListResponsePacket>((_, session) => new()
        {
            normalMissionList = Lists(session, false), seasonMissionList = Lists(session, true),
            clubMissionList = ClubMissions.List(session),
        });
        on.Handle<MissionCheckRequestPacket, MissionCheckResponsePacket>((request, session) =>
        {
            if (!Array.Exists(ClubMissions.All, m => m.Id == request.missionId))
                Find(request.missionId);
            MissionBook.Of(session, session.Team.Id).Seen.Add(request.missionId);
            return new()
            {
                normalMissionList = Lists(session, false), seasonMissionList = Lists(session, true),
                clubMissionList = ClubMissions.List(session),
            };
        });
        on.Handle<MissionAchieveRequestPacket, MissionAchieveResponsePacket>((request, session) =>
        {
            var mission = Find(request.missionId);
            Refusal.Unless(mission.IsReported, eKivApiErrorCode.INVALID_PARAM, "このミッションは達成を報告できません。");
            MissionBook.Of(session, session.Team.Id).Reported.Add(mission.Id);
            return new()
            {
                normalMissionList = Lists(session, false), seasonMissionList = Lists(session, true),
                clubMissionList = ClubMissions.List(session),
            };
        });
        on.Handle<MissionRewardRequestPacket, MissionRewardResponsePacket>(Receive);
    }

    static Mission Find(int id) =>
        Array.Find(MissionTable.All, m => m.Id == id) ?? throw new Refusal(eKivApiErrorCode.INVALID_PARAM, "ミッションが見つかりません。");

    static MissionRewardResponsePacket Receive(MissionRewardRequestPacket request, Session session)
    {
        var team = session.Team;
        var book = MissionBook.Of(session, team.Id);
        var club = Array.Find(ClubMissions.All, m => m.Id == request.missionId);
        var reward = club?.Reward ?? Find(request.missionId).Reward;
        var isClear = club == null ? book.StateOf(session, team, Find(request.missionId)).Status == eTeamMissionStatusCode.CLEAR
            : ClubMissions.List(session).Exists(m => m.missionId == club.Id && m.teamMissionStatus == (int)eTeamMissionStatusCode.CLEAR);
        Refusal.Unless(isClear, eKivApiErrorCode.MISSION_UNGRANTABLE_REWARD, "受け取れる報酬がありません。");
        var delivery = new RewardDelivery(session, team);
        delivery.Give([reward]);
        book.Rewarded.Add(request.missionId);
        return new()
        {
            teamAccount = TeamAnswers.Account(team), acquirePack = new() { playerIdList = delivery.PackCards },
            acquirePackDetailList = delivery.OpenedPacks, normalMissionList = Lists(session, false),
            seasonMissionList = Lists(session, true), clubMissionList = ClubMissions.List(session), agentPoint = team.AgentPoint,
            trophy = team.Trophy, teamStockPlayerList = TeamAnswers.Stock(session.World, team),
            teamFormationList = TeamAnswers.OrderCards(team), freeTeamEmblemList = TeamAnswers.FreeEmblems(team),
            specialTeamEmblemList = TeamAnswers.SpecialEmblems(team),
        };
    }

    /// <summary>What lies further ahead comes up when its turn has come.</summary>
    static IEnumerable<(Mission Mission, (eTeamMissionStatusCode Status, int Progress) State)> UpToTheNextStep(
        IEnumerable<(Mission Mission, (eTeamMissionStatusCode Status, int Progress) State)> steps)
    {
        foreach (var step in steps)
        {
            yield return step;
            if (step.State.Status is not (eTeamMissionStatusCode.CLEAR or eTeamMissionStatusCode.COMPLETED))
                yield break;
        }
    }

    /// <summary>Waiting rewards first, finished missions last.</summary>
    static List<MissionResponseEntity> Lists(Session session, bool season)
    {
        var team = session.Team;
        var book = MissionBook.Of(session, team.Id);
        return
        [
            .. MissionTable.All.Where(m => m.IsSeason == season).Select(m => (Mission: m, State: book.StateOf(session, team, m)))
                .GroupBy(m => m.Mission.Target).SelectMany(UpToTheNextStep)
                .OrderBy(m => m.State.Status switch { eTeamMissionStatusCode.CLEAR => 0, eTeamMissionStatusCode.COMPLETED => 2, _ => 1 })
                .Select(m => new MissionResponseEntity
                {
                    missionId = m.Mission.Id, season = season ? Math.Max(book.Season, 1) : 0, teamMissionStatus = (int)m.State.Status,
                    progress = m.State.Progress, target = m.Mission.Goal,
                    name = m.Mission.Name, description = m.Mission.Description, rewardList = [m.Mission.Reward.ToAnswer(session.World)],
                    missionTargetKind = (int)m.Mission.Target,
                    url = m.Mission.Target == eMissionTargetKindCode.SITE_TRANSITION ? session.Services.Address + "web/official" : "",
                }),
        ];
    }
}
