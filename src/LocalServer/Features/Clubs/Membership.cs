/*
 * Guards and changes for the membership of a club. The guards return the club or member asked for,
 * or end the request with a Refusal. The changes, Join, ChangeRole, Leave and Expel, alter the
 * club and post a message to its chat, but check neither rights nor room, so callers must ask the
 * guards first. Leave and Expel share Remove, which also clears up trades and an empty club's
 * chat.
 */
using Kiv.LocalServer.Features.Clubs.Talk;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

/// <summary>Coming, going and rising in a club, for players and rivals alike. The chat tells of it.</summary>
public static class Membership
{
    public static Club OwnClub(Session session) =>
        ClubHouse.Of(session).OfTeam(session.Account.TeamId) ?? throw new Refusal(eKivApiErrorCode.CLUB_NOT_BELONG, "球会に所属していません。");

    public static ClubMember? MemberOf(Club club, int teamId) => club.Members.Find(m => m.TeamId == teamId);

    /// <summary>The player as one of those who run his club.</summary>
    public static ClubMember Officer(Session session, Club club)
    {
        // The club must be the player's own, as OwnClub returns it; in another one there would be
        // no member to read a role from.
        var member = MemberOf(club, session.Account.TeamId)!;
        // A lower role value stands higher, so this lets the leader and the sub leaders pass.
        Refusal.Unless(member.Role <= eClubRoleTypeCode.SUB_LEADER, eKivApiErrorCode.CLUB_PERMISSION_DENIED, "この操作はリーダーとサブリーダーだけが行えます。");
        return member;
    }

    public static ClubMember Leader(Session session, Club club)
    {
        var member = MemberOf(club, session.Account.TeamId)!;
        Refusal.Unless(member.Role == eClubRoleTypeCode.LEADER, eKivApiErrorCode.CLUB_PERMISSION_DENIED, "この操作はリーダーだけが行えます。");
        return member;
    }

    public static ClubMember Other(Session session, Club club, int teamId, eKivApiErrorCode ifMyself)
    {
        // Asked first, because the player's own team would be found among the members below. The
        // caller chooses the code that fits his operation.
        Refusal.Unless(teamId != session.Account.TeamId, ifMyself, "自分のチームは選べません。");
        return MemberOf(club, teamId) ?? throw new Refusal(eKivApiErrorCode.CLUB_NOT_SAME, "同じ球会のメンバーではありません。");
    }

    public static bool HasRoom(Club club) => club.Members.Count < KivUtilityConstants.ClubMemberMax;

    public static void NeedRoom(Club club) => Refusal.Unless(HasRoom(club), eKivApiErrorCode.CLUB_MEMBER_FULL, "球会のメンバーがいっぱいです。");

    /// <summary>
    /// The caller makes sure that there is room and that the team is in no other club, as the
    /// member is added unconditionally.
    /// </summary>
    public static void Join(Session session, Club club, int teamId, long time)
    {
        var chat = ClubChat.Of(session, club);
        var member = new ClubMember { TeamId = teamId };
        club.Members.Add(member);
        var face = TeamFaces.Of(session, teamId);
        chat.Post(time, eClubMessageTypeCode.MEMBER_ENTRY, face, $"{face.Name}さんが入会しました");
        // Teams without a document, such as rivals, are done here: season, career and welcome
        // concern teams that have one.
        if (session.Documents.Find<Team>(teamId) is not { } team)
            return;
        member.Season = LeagueClock.SeasonOf(session, teamId);
        team.Career.ClubEntries++;
        ClubTalk.Welcome(session, club, chat, team.Name);
    }

    /// <summary>One step up or down.</summary>
    public static void ChangeRole(Session session, Club club, ClubMember member, bool rises, long time)
    {
        // Rising means a smaller value. Nothing stops at the ends of the scale, so the caller must
        // know that there is a step left. The message below names the role after the change.
        member.Role += rises ? -1 : 1;
        var face = TeamFaces.Of(session, member.TeamId);
        ClubChat.Of(session, club).Post(time, rises ? eClubMessageTypeCode.MEMBER_PROMOTE : eClubMessageTypeCode.MEMBER_DEMOTE, face,
            $"{face.Name}さんが{GameDesign.RoleName(member.Role)}になりました", data: Concerns(member.TeamId));
    }

    public static void Leave(Session session, int teamId)
    {
        // A team without a club is no error, so this may be called without asking first.
        if (ClubHouse.Of(session).OfTeam(teamId) is not { } club)
            return;
        var face = TeamFaces.Of(session, teamId);
        Remove(session, club, teamId, chat => chat.Post(session.Now, eClubMessageTypeCode.MEMBER_LEAVE, face, $"{face.Name}さんが退会しました"));
    }

    public static void Expel(Session session, Club club, int teamId)
    {
        var face = TeamFaces.Of(session, teamId);
        Remove(session, club, teamId,
            chat => chat.Post(session.Now, eClubMessageTypeCode.MEMBER_EXPULSION, face, $"{face.Name}さんが除名されました", data: Concerns(teamId)));
    }

    /// <summary>Nobody leaves his offers behind, and a club without members takes its chat along.</summary>
    static void Remove(Session session, Club club, int teamId, Action<ClubChat> tell)
    {
        var chat = ClubChat.Of(session, club);
        // Cancel takes the trade out of chat.Trades, and a list must not change while it is walked
        // through, hence the copy.
        foreach (var trade in chat.Trades.Where(t => t.TeamId == teamId).ToArray())
            ClubTrades.Cancel(session, chat, trade, session.Now);
        // Has to come before the count below, which decides whether anybody is left. The farewell
        // is passed in as an action for that reason: it is posted after the cancelled trades, and
        // only if there is still somebody to read it.
        ClubHouse.Of(session).Leave(teamId);
        if (club.Members.Count > 0)
            tell(chat);
        else
            session.Documents.Remove(chat);
    }

    public static ClubRoleChangeEntity Concerns(params List<int> teamIds) => new() { targetTeamIdList = teamIds };
}
