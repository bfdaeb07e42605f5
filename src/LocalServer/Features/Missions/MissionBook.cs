using System.Text.Json.Serialization;
using Kiv.LocalServer.Features.Clubs;
using Kiv.LocalServer.Features.Mails;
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

    /// <summary>How far the matches before the latest series had brought their missions; nothing once that has been watched.</summary>
    public Dictionary<int, int> Told { get; set; } = [];

    /// <summary>The player may still want to watch the latest series.</summary>
    [JsonIgnore] public bool HasSecrets => Told.Count > 0;

    /// <summary>A series is about to be played: until the player has seen it, or the next one, its missions stay where they are.</summary>
    public static void KeepSecret(Session session, Team team)
    {
        var book = Of(session, team.Id);
        book.Told = MissionTable.All.Where(m => m.IsForMatches).ToDictionary(m => m.Id, m => MissionTable.Progress(session, team, m));
    }

    public static MissionBook Of(Session session, int teamId)
    {
        var book = session.Documents.OfTeam<MissionBook>(teamId);
        var season = LeagueClock.BookOf(session, teamId).Current?.Number ?? 0;
        if (book.Season != season)
            book.Renew(MissionTable.All.Where(m => m.IsSeason).Select(m => m.Id));
        book.Season = season;
        if (book.Day != session.Today)
        {
            if (book.Day > 0)
                ClubMissions.EndDay(session, book);
            book.Renew(ClubMissions.All.Select(m => m.Id));
            book.Day = session.Today;
        }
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
            : Math.Min(mission.Goal, Told.TryGetValue(mission.Id, out var told) ? told : MissionTable.Progress(session, team, mission));
        return (StatusOf(mission.Id, progress, mission.Goal), progress);
    }

    public eTeamMissionStatusCode StatusOf(int missionId, int progress, int goal) =>
        Rewarded.Contains(missionId) ? eTeamMissionStatusCode.COMPLETED : progress >= goal ? eTeamMissionStatusCode.CLEAR
            : Seen.Contains(missionId) ? eTeamMissionStatusCode.CHECKED : eTeamMissionStatusCode.NEW;

    /// <summary>At a season's end its missions begin anew; the rewards that nobody has fetched come as a present.</summary>
    public static void EndSeason(Session session, Team team, int season)
    {
        var book = Of(session, team.Id);
        book.Told.Clear();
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
