/*
 * Handles joining and leaving a club and the decisions its officers make about members. A request
 * travels from Ask through Receive into the club's chat and ends in Decide, called by Answer when
 * a player decides or by a plan in ClubLife when rivals do. An invitation becomes a plan when the
 * guest is a rival and a mail when he is a player, who replies through AnswerInvitation. Whichever
 * way a team gets in, Membership.Join comes last, after the checks on room and on other
 * memberships. Handlers throw a Refusal when a check fails.
 */
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

/// <summary>Joining and leaving, entry requests and invitations, and the leaders' decisions about members.</summary>
public static class ClubMemberFeature
{
    /// <summary>
    /// MostRequests limits the open requests of one club, MostAsked those of one team, so the 21st
    /// and the 6th are refused.
    /// </summary>
    const int RequestLength = KivUtilityConstants.ClubEntryRequestTextLength, MostRequests = 20, MostAsked = 5;

    /// <summary>The client shows a request as refused after the same time.</summary>
    public const int AnswerSeconds = KivUtilityConstants.ClubEntryRequestLimitTime;

    public static void Register(Handlers on)
    {
        on.Handle<ClubMemberEntryRequestPacket, ClubMemberEntryResponsePacket>(Enter);
        on.Handle<ClubLeaveRequestPacket, ClubLeaveResponsePacket>((_, session) =>
        {
            Membership.OwnClub(session);
            Membership.Leave(session, session.Team.Id);
            return new() { teamInfo = TeamAnswers.Info(session, session.Team) };
        });
        on.Handle<ClubMemberRequestSendRequestPacket, ClubMemberRequestSendResponsePacket>(Ask);
        on.Handle<ClubMemberRequestReplyRequestPacket, ClubMemberRequestReplyResponsePacket>(Answer);
        on.Handle<ClubInviteSendRequestPacket, ClubInviteSendResponsePacket>(Invite);
        on.Handle<ClubInviteReplyRequestPacket, ClubInviteReplyResponsePacket>(AnswerInvitation);
        on.Handle<ClubMemberExpulsionRequestPacket, ClubMemberExpulsionResponsePacket>(Expel);
        on.Handle<ClubMemberRoleChangeRequestPacket, ClubMemberRoleChangeResponsePacket>(ChangeRole);
        on.Handle<ClubMemberLeaderChangeRequestPacket, ClubMemberLeaderChangeResponsePacket>(HandOver);
    }

    static ClubMemberEntryResponsePacket Enter(ClubMemberEntryRequestPacket request, Session session)
    {
        var team = session.Team;
        var club = ClubFeature.Find(session, request.clubId);
        Refusal.Unless(ClubHouse.Of(session).OfTeam(team.Id) == null, eKivApiErrorCode.CLUB_ENTRY_ALREADY_CLUB_MEMBER, "すでに球会に所属しています。");
        Refusal.Unless(club.Entry == eClubEntryConditionCode.ANYONE && ClubDiary.IsOpen(team) && team.Trophy >= club.TrophyLimit,
            eKivApiErrorCode.CLUB_ENTRY_CONDITION_FAILED, "入会条件を満たしていません。");
        // Rivals may join while the club catches up, so the room is checked afterwards.
        ClubLife.Advance(session, club);
        Membership.NeedRoom(club);
        Membership.Join(session, club, team.Id, session.Now);
        return new() { clubInfo = ClubAnswers.Info(session, club), teamInfo = TeamAnswers.Info(session, team) };
    }

    static ClubMemberRequestSendResponsePacket Ask(ClubMemberRequestSendRequestPacket request, Session session)
    {
        var team = session.Team;
        var club = ClubFeature.Find(session, request.clubId);
        var message = (request.message ?? "").Trim();
        Refusal.Unless(ClubHouse.Of(session).OfTeam(team.Id) == null, eKivApiErrorCode.CLUB_ENTRY_REQUEST_ALREADY_CLUB_MEMBER,
            "すでに球会に所属しています。");
        Refusal.Unless(message.Length <= RequestLength, eKivApiErrorCode.CLUB_ENTRY_REQUEST_MESSAGE_OVERFLOW,
            $"メッセージは{RequestLength}文字以内で入力してください。");
        Refusal.Unless(!TextRules.IsBanned(message), eKivApiErrorCode.CLUB_ENTRY_REQUEST_MESSAGE_TABOO, "メッセージに使えない言葉が含まれています。");
        Refusal.Unless(club.Entry == eClubEntryConditionCode.APPLICATION && ClubDiary.IsOpen(team) && team.Trophy >= club.TrophyLimit,
            eKivApiErrorCode.CLUB_ENTRY_REQUEST_CONDITION_FAILED, "入会条件を満たしていません。");
        var chat = ClubChat.Of(session, club);
        // Lapsed requests go first, or an old one of this team or a list full of them would block
        // a new one.
        chat.Requests.RemoveAll(r => r.Time + AnswerSeconds <= session.Now);
        Refusal.Unless(!chat.Requests.Exists(r => r.TeamId == team.Id), eKivApiErrorCode.CLUB_ENTRY_REQUEST_ALREADY_SEND,
            "すでに入会申請を送っています。");
        var asked = ClubDiary.Of(session, team.Id).Asked;
        Refusal.Unless(chat.Requests.Count < MostRequests && asked.Count < MostAsked, eKivApiErrorCode.CLUB_ENTRY_REQUEST_FULL,
            "入会申請が上限に達しています。");
        // The club catches up to now before the request is posted, so its earlier events stand
        // above it in the chat.
        ClubLife.Advance(session, club);
        // Being in Asked lets ClubLife keep this club moving although the player isn't a member;
        // the answer planned below depends on that while he waits.
        asked.Add(club.Id);
        var entry = Receive(chat, TeamFaces.Of(session, team.Id), message, session.Now);
        // Sequence ties the plan to this request, so that nothing happens if the request is gone.
        // If players alone run the club, the plan passes without effect and the request waits for
        // one of them.
        chat.Plans.Add(new(session.Now + session.Dice.Between(40, 180), ClubDeed.AnswerRequest, Sequence: entry.Sequence));
        return new();
    }

    /// <summary>
    /// Serves players from Ask and rivals from ClubLife. The request and its message carry the same
    /// number, by which an answer finds the request.
    /// </summary>
    public static EntryRequest Receive(ClubChat chat, TeamFace applicant, string message, long time)
    {
        var request = new EntryRequest(chat.NewSequence(), applicant.Id, time);
        chat.Requests.Add(request);
        chat.Post(time, eClubMessageTypeCode.ENTRY_REQUEST, applicant, message, request.Sequence);
        return request;
    }

    static ClubMemberRequestReplyResponsePacket Answer(ClubMemberRequestReplyRequestPacket request, Session session)
    {
        var club = Membership.OwnClub(session);
        Membership.Officer(session, club);
        Refusal.Unless(request.reply is (int)eClubReplyCode.APPROVE or (int)eClubReplyCode.DENIAL, eKivApiErrorCode.INVALID_CLUB_REPLY,
            "返答が正しくありません。");
        var chat = ClubChat.Of(session, club);
        // A request whose time is up counts as missing even if it still stands in the list;
        // ClubLife.Advance uses the same limit, reached when Time + AnswerSeconds equals now.
        var entry = chat.Requests.Find(r => r.Sequence == request.sequenceId && r.Time + AnswerSeconds > session.Now)
            ?? throw new Refusal(eKivApiErrorCode.CLUB_ENTRY_REQUEST_NOT_FOUND, "入会申請が見つかりません。");
        var approve = request.reply == (int)eClubReplyCode.APPROVE;
        // Only approval needs these checks. A denial has to work in a full club, or when the
        // applicant has joined another, so that the request can be closed.
        if (approve)
        {
            Refusal.Unless(ClubHouse.Of(session).OfTeam(entry.TeamId) == null,
                eKivApiErrorCode.CLUB_ENTRY_REQUEST_REPLY_ALREADY_CLUB_MEMBER, "このチームは、すでに球会に所属しています。");
            Membership.NeedRoom(club);
        }
        Decide(session, club, entry, approve, session.Now);
        return new() { clubInfoResponseEntity = ClubAnswers.Info(session, club) };
    }

    /// <summary>
    /// Checks neither room nor membership when approving: Answer and the plan in ClubLife have done
    /// so beforehand, and a new caller has to as well.
    /// </summary>
    public static void Decide(Session session, Club club, EntryRequest entry, bool approve, long time)
    {
        var chat = ClubChat.Of(session, club);
        // Removed first, so the request is gone even if the applicant can't be found; in that case
        // nothing is posted.
        chat.Requests.Remove(entry);
        if (TeamFaces.Find(session, entry.TeamId) is not { } applicant)
            return;
        // Only for players is there a list of clubs they asked, and this frees one of their five
        // places.
        if (session.World.Rival(entry.TeamId) == null)
            ClubDiary.Of(session, entry.TeamId).Asked.Remove(club.Id);
        chat.Post(time, approve ? eClubMessageTypeCode.ENTRY_REQUEST_APPROVE : eClubMessageTypeCode.ENTRY_REQUEST_DENIAL, applicant,
            $"{applicant.Name}さんの入会申請が{(approve ? "承認" : "拒否")}されました", entry.Sequence);
        if (approve)
            Membership.Join(session, club, entry.TeamId, time);
    }

    static ClubInviteSendResponsePacket Invite(ClubInviteSendRequestPacket request, Session session)
    {
        var club = Membership.OwnClub(session);
        Membership.Officer(session, club);
        Refusal.Unless(request.teamId != session.Team.Id, eKivApiErrorCode.CLUB_CAN_NOT_INVITE_MYSELF, "自分のチームは招待できません。");
        var guest = TeamFaces.Of(session, request.teamId);
        Refusal.Unless(guest.ClubId <= 0, eKivApiErrorCode.CLUB_INVIT_ALREADY_CLUB_MEMBER, "このチームは、すでに球会に所属しています。");
        // A team with a document is judged by ClubDiary.IsOpen, the same as for founding and
        // entering; a rival has only his trophies to go by.
        var isOpen = session.Documents.Find<Team>(request.teamId) is { } player
            ? ClubDiary.IsOpen(player)
            : guest.Trophy >= GameDesign.ClubTrophies;
        Refusal.Unless(isOpen, eKivApiErrorCode.CLUB_INVIT_TROPHY_CONDITION_FAILED,
            "このチームは、まだ球会に入会できません。");
        Membership.NeedRoom(club);
        var chat = ClubChat.Of(session, club);
        // A rival gets no mail. The plan itself is the open invitation, so a second one is refused
        // until it has come due, and after that he can be asked again.
        if (session.World.Rival(guest.Id) != null)
        {
            Refusal.Unless(!chat.Plans.Exists(p => p.Deed == ClubDeed.AcceptInvitation && p.TeamId == guest.Id),
                eKivApiErrorCode.ALREADY_INVITE, "すでに招待しています。");
            chat.Plans.Add(new(session.Now + session.Dice.Between(60, 600), ClubDeed.AcceptInvitation, guest.Id));
        }
        else
            SendInvitation(session, club, TeamFaces.Of(session, session.Team.Id), guest.Id);
        return new();
    }

    /// <summary>
    /// Used by officers and by ClubLife's daily invitation. Only an open mail from the same club
    /// stands in the way; one that was answered or marked as expired doesn't, because its
    /// Attachment has changed.
    /// </summary>
    public static void SendInvitation(Session session, Club club, TeamFace host, int guestId)
    {
        var box = Mailbox.Of(session, guestId);
        Refusal.Unless(!box.Mails.Exists(m => m.ClubId == club.Id && IsOpenInvitation(m)), eKivApiErrorCode.ALREADY_INVITE,
            "すでに招待しています。");
        // InviteId is counted per chat, so two clubs can send the same number; AnswerInvitation
        // therefore compares ClubId too.
        box.Send(session, new Mail
        {
            Type = eMailTypeCode.CLUB_INVITE, SenderTeamId = host.Id, SenderName = host.Name, SenderEmblemId = host.EmblemId,
            Title = "球会への招待", Message = $"{host.Name}さんから「{club.Name}」への招待が届いています。", Attachment = eAttachmentStatusCode.ATTACH,
            ExpireTime = session.Now + AnswerSeconds, ClubId = club.Id, InviteId = ClubChat.Of(session, club).NewSequence(),
        });
    }

    static bool IsOpenInvitation(Mail mail) =>
        mail.Type == eMailTypeCode.CLUB_INVITE && mail.Attachment == eAttachmentStatusCode.ATTACH;

    static ClubInviteReplyResponsePacket AnswerInvitation(ClubInviteReplyRequestPacket request, Session session)
    {
        var team = session.Team;
        Refusal.Unless(request.reply is (int)eClubReplyCode.APPROVE or (int)eClubReplyCode.DENIAL, eKivApiErrorCode.INVALID_CLUB_REPLY,
            "返答が正しくありません。");
        // Expired invitations are found as well, so that the player is told that the time is up
        // and not that there was none.
        var mail = Mailbox.Of(session, team.Id).Mails.Find(m =>
            m.InviteId == request.sequenceId && m.ClubId == request.clubId
            && (IsOpenInvitation(m) || m.Attachment == eAttachmentStatusCode.CLUB_INVITE_EXPIRED))
            ?? throw new Refusal(eKivApiErrorCode.CLUB_INVITE_NOT_FOUND, "招待が見つかりません。");
        if (!IsOpenInvitation(mail) || ClubHouse.Of(session).Find(mail.ClubId) is not { } club)
        {
            // KeepsChanges lets this mark outlive the refusal. An invitation from a club that has
            // been closed meanwhile ends here too.
            mail.Attachment = eAttachmentStatusCode.CLUB_INVITE_EXPIRED;
            throw new Refusal(eKivApiErrorCode.CLUB_INVITE_NOT_FOUND, "この招待は期限が切れています。") { KeepsChanges = true };
        }
        mail.IsRead = true;
        // Denial is entered first and replaced by approval only when membership and room have been
        // checked.
        mail.Attachment = eAttachmentStatusCode.CLUB_INVITE_DENIAL;
        if (request.reply == (int)eClubReplyCode.APPROVE)
        {
            Refusal.Unless(ClubHouse.Of(session).OfTeam(team.Id) == null, eKivApiErrorCode.CLUB_INVITE_REPLY_ALREADY_CLUB_MEMBER,
                "すでに球会に所属しています。");
            ClubLife.Advance(session, club);
            Membership.NeedRoom(club);
            mail.Attachment = eAttachmentStatusCode.CLUB_INVITE_APPROVE;
            Membership.Join(session, club, team.Id, session.Now);
        }
        return new() { clubInfo = ClubAnswers.Info(session, club), teamInfo = TeamAnswers.Info(session, team) };
    }

    static ClubMemberExpulsionResponsePacket Expel(ClubMemberExpulsionRequestPacket request, Session session)
    {
        var club = Membership.OwnClub(session);
        var officer = Membership.Officer(session, club);
        var member = Membership.Other(session, club, request.teamId, eKivApiErrorCode.CLUB_CAN_NOT_EXPULSION_MYSELF);
        // A higher role code is a lower rank, so one can only remove members strictly below: a
        // sub-leader can't remove another sub-leader.
        Refusal.Unless(member.Role > officer.Role, eKivApiErrorCode.CLUB_PERMISSION_DENIED, "このメンバーは除名できません。");
        Membership.Expel(session, club, member.TeamId);
        if (session.World.Rival(member.TeamId) == null)
            Mailbox.Of(session, member.TeamId).Send(session, new Mail { Type = eMailTypeCode.CLUB_EXPULSION, SenderName = club.Name,
                ClubId = club.Id, Title = "球会からのお知らせ", Message = $"「{club.Name}」から除名されました。" });
        return new();
    }

    static ClubMemberRoleChangeResponsePacket ChangeRole(ClubMemberRoleChangeRequestPacket request, Session session)
    {
        var club = Membership.OwnClub(session);
        Membership.Officer(session, club);
        var member = Membership.Other(session, club, request.teamId, eKivApiErrorCode.CLUB_CAN_NOT_ROLE_CHANGE_MYSELF);
        var rises = request.roleChangeType == (int)eClubRoleChangeTypeCode.PROMOTE;
        Refusal.Unless(rises || request.roleChangeType == (int)eClubRoleChangeTypeCode.DEMOTE, eKivApiErrorCode.INVALID_ROLE_CHANGE_TYPE,
            "役職の変更が正しくありません。");
        // Promotion ends at sub-leader, since handing on the lead is left to HandOver. Demotion
        // takes sub-leaders and experts, so it refuses both the leader and plain members.
        if (rises)
            Refusal.Unless(member.Role > eClubRoleTypeCode.SUB_LEADER, eKivApiErrorCode.CLUB_MEMBER_PROMOTE_FAILED, "これ以上昇格できません。");
        else
            Refusal.Unless(member.Role is eClubRoleTypeCode.SUB_LEADER or eClubRoleTypeCode.EXPERT,
                eKivApiErrorCode.CLUB_MEMBER_DEMOTE_FAILED, "これ以上降格できません。");
        Membership.ChangeRole(session, club, member, rises, session.Now);
        return new();
    }

    /// <summary>
    /// Both roles change in one step, so the club doesn't end up with two leaders or none;
    /// Club.LeaderId relies on finding one. The old leader becomes sub-leader, whatever role the
    /// new one had.
    /// </summary>
    static ClubMemberLeaderChangeResponsePacket HandOver(ClubMemberLeaderChangeRequestPacket request, Session session)
    {
        var club = Membership.OwnClub(session);
        var leader = Membership.Leader(session, club);
        var next = Membership.Other(session, club, request.teamId, eKivApiErrorCode.CLUB_CAN_NOT_LEADER_CHANGE);
        (leader.Role, next.Role) = (eClubRoleTypeCode.SUB_LEADER, eClubRoleTypeCode.LEADER);
        var face = TeamFaces.Of(session, next.TeamId);
        ClubChat.Of(session, club).Post(session.Now, eClubMessageTypeCode.LEADER_CHANGE, face, $"{face.Name}さんがリーダーになりました",
            data: Membership.Concerns(leader.TeamId, next.TeamId));
        return new() { teamInfo = TeamAnswers.Info(session, session.Team) };
    }
}
