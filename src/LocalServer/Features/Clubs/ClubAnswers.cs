/*
 * Turns a club into the answers the client reads: a summary with its total trophies, and a list of
 * its members. Info and Members both take trophies from the same helper, which hides whether a
 * member is a rival or a player's team.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

public static class ClubAnswers
{
    /// <summary>
    /// A rival's trophies come from its career, a player's from the stored team; an id that has
    /// neither counts as 0.
    /// </summary>
    static int Trophies(Session session, int teamId) => session.World.Rival(teamId) is { } rival ? RivalCareers.Trophy(session, rival)
        : session.Documents.Find<Team>(teamId)?.Trophy ?? 0;

    public static ClubInfoResponseEntity Info(Session session, Club club)
    {
        var trophies = club.Members.Sum(m => Trophies(session, m.TeamId));
        return new()
        {
            clubId = club.Id, clubType = (int)club.Type, clubName = club.Name, clubComment = club.Comment, member = club.Members.Count,
            trophy = trophies, entryCondition = (int)club.Entry, trophyLimit = club.TrophyLimit, score = trophies,
        };
    }

    /// <summary>The leader first, then by rank and trophies. Their ranking is the one within the club.</summary>
    public static List<ClubMemberResponseEntity> Members(Session session, Club club)
    {
        var byTrophies = club.Members.Select(m => Trophies(session, m.TeamId)).OrderDescending().ToList();
        return [.. club.Members.OrderBy(m => m.Role).ThenByDescending(m => Trophies(session, m.TeamId)).Select(m =>
        {
            var face = TeamFaces.Of(session, m.TeamId);
            var member = TeamAnswers.Profile<ClubMemberResponseEntity>(face, TeamFaces.LastAccess(session, m.TeamId));
            member.leagueRank = (int)face.Rank;
            // Equal trophies share the better place: 500, 400, 400, 300 give 1, 2, 2, 4. The
            // lookup relies on face.Trophy being the number Trophies returned, as a value not in
            // the list would give 0.
            member.ranking = 1 + byTrophies.IndexOf(face.Trophy);
            member.rankingSwing = (int)eRankingSwingCode.NONE;
            return member;
        })];
    }
}
