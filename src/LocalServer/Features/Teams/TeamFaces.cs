using Kiv.LocalServer.Features.Clubs;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Teams;

/// <summary>What stands beside a team's name everywhere, for the player's team and for rivals alike.</summary>
public sealed record TeamFace(int Id, string Name, string Comment, int EmblemId, int Trophy, eLeagueRankCode Rank, int ClubId,
    string ClubName, eClubRoleTypeCode Role);

public static class TeamFaces
{
    /// <summary>Reads "me" or a number as the game's addresses carry it.</summary>
    public static int IdFrom(Session session, string text) =>
        text == "me" ? session.Account.TeamId : int.TryParse(text, out var id) ? id : throw Unknown();

    public static Refusal Unknown() => new(eKivApiErrorCode.ERROR, "チームが見つかりません。");

    public static TeamFace Of(Session session, int teamId) => Find(session, teamId) ?? throw Unknown();

    public static TeamFace? Find(Session session, int teamId)
    {
        var club = ClubHouse.Of(session).OfTeam(teamId);
        var role = club?.Members.Find(m => m.TeamId == teamId)?.Role ?? eClubRoleTypeCode.INVALID;
        if (session.World.Rival(teamId) is { } rival)
            return new(rival.Id, rival.Name, rival.Comment, rival.EmblemBeside(ViewersEmblem(session)), RivalCareers.Trophy(session, rival),
                rival.Rank, club?.Id ?? -1, club?.Name ?? "", role);
        if (session.Documents.Find<Team>(teamId) is not { } team)
            return null;
        var rank = LeagueClock.BookOf(session, teamId).Current?.Rank ?? LeagueClock.RankFor(team.Trophy);
        return new(team.Id, team.Name, team.Comment, team.EmblemId, team.Trophy, rank, club?.Id ?? -1, club?.Name ?? "", role);
    }

    static int ViewersEmblem(Session session) =>
        session.AccountOrNull is { } viewer && session.Documents.Look<Team>(viewer.TeamId) is { } team ? team.EmblemId : 0;

    /// <summary>Other owners were last here some time within the last two days, and whenever they did something in their club.</summary>
    public static long LastAccess(Session session, int teamId) => session.Documents.Find<Team>(teamId)?.LastAccess
        ?? Math.Max(session.Now - new Dice(Dice.Seed(teamId, session.Today)).Below(2 * 86400), ClubChat.LastDeed(session, teamId));
}
