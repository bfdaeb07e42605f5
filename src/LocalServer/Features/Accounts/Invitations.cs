/*
 * Records who invited whom and mails the inviter his rewards. Accept does the work: registration
 * calls it with the id that the new player sent, and the update request calls it for a team that
 * is already registered. It writes to two books, the friend's InvitedBy and the inviter's Friends,
 * and the new count decides the gifts. The info screen is answered from the same reward tables, so
 * its texts follow what is paid.
 */
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Accounts;

/// <summary>Who has brought a team into the game, and how many it has brought itself.</summary>
public sealed class InvitationBook : TeamDocument, IDocument
{
    public static string Kind => "invitations";

    /// <summary>
    /// Id of the inviting team. 0 means none, and once it is set Accept refuses any other.
    /// </summary>
    public int InvitedBy { get; set; }
    /// <summary>
    /// Goes on counting past Limit, though the rewards stop there.
    /// </summary>
    public int Friends { get; set; }
}

/// <summary>Whoever brings friends into the game has a reward for each of them, and a larger one now and then.</summary>
public static class Invitations
{
    const int Limit = 10;

    static readonly Reward ForEach = Reward.Crystal(50);

    /// <summary>
    /// Matched by exact count, so each step is paid once as the count rises by one. A step beyond
    /// Limit would never be paid.
    /// </summary>
    static readonly (int Friends, Reward Reward)[] Milestones =
        [(1, Reward.Gold(30_000)), (3, Reward.BoxedPack(Packs.SuperRare)),
            (5, Reward.Crystal(300)), (10, Reward.BoxedPack(Packs.UltraRare))];

    public static void Register(Handlers on)
    {
        on.HandleOpen<MasterInviteFriendStatusRequestPacket, MasterInviteFriendStatusResponsePacket>((_, _) => new()
        {
            status = (int)eInviteFriendEnableStatusCode.ENABLE,
        });
        on.Handle<InviteFriendInfoRequestPacket, InviteFriendInfoResponsePacket>((_, session) => new()
        {
            status = (int)eInviteFriendEnableStatusCode.ENABLE, url = $"{session.Services.Address}web/invite?id={session.Team.Id}",
            parentInviteFriendRewardKind = (int)KindOf(ForEach), parentRewardTitle = "1人ごと", parentRewardBody = TextOf(ForEach),
            inviteFriendParentRewardList = [.. Milestones.Select(step => new InviteFriendParentRewardResponseEntity
            {
                inviteFriendCount = step.Friends, inviteFriendRewardKind = (int)KindOf(step.Reward),
                rewardTitle = $"{step.Friends}人達成", rewardBody = TextOf(step.Reward),
            })],
            inviteFriendCount = session.Documents.OfTeam<InvitationBook>(session.Team.Id).Friends, inviteFriendParentRewardLimit = Limit,
            description = $"招待コードを使って友達がゲームを始めると、プレゼントに報酬が届きます。報酬の対象は{Limit}人までです。",
        });
        on.Handle<InviteFriendUpdateRequestPacket, InviteFriendUpdateResponsePacket>((request, session) =>
        {
            // A team that names itself or already has an inviter gets the same error as one that
            // names an unknown team.
            Refusal.Unless(Accept(session, session.Team, request.parentTeamId), eKivApiErrorCode.PARENT_TEAM_NOT_FOUND, "紹介元のチームが見つかりません。");
            return new();
        });
    }

    /// <summary>A team is invited once, and not by itself.</summary>
    public static bool Accept(Session session, Team friend, int parentTeamId)
    {
        var own = session.Documents.OfTeam<InvitationBook>(friend.Id);
        if (parentTeamId == friend.Id || own.InvitedBy != 0 || session.Documents.Find<Team>(parentTeamId) is null)
            return false;
        own.InvitedBy = parentTeamId;
        // Raised before it is read, so the count includes this friend.
        var friends = ++session.Documents.OfTeam<InvitationBook>(parentTeamId).Friends;
        // The third friend brings 50 crystals and the super rare pack in one mail; the eleventh is
        // counted but brings no mail.
        if (friends <= Limit)
            Mailbox.Of(session, parentTeamId).Send(session, "九回裏 事務局", "友達紹介のお礼", $"{friend.Name}のオーナーがゲームを始めました。ご紹介ありがとうございます。",
                [ForEach, .. Milestones.Where(step => step.Friends == friends).Select(step => step.Reward)]);
        return true;
    }

    public static eTeamInviteStatusCode StatusOf(Session session, int teamId) =>
        session.Documents.OfTeam<InvitationBook>(teamId).InvitedBy != 0
            ? eTeamInviteStatusCode.ALL_COMPLETE
            : eTeamInviteStatusCode.INCOMPLETE;

    /// <summary>
    /// Whatever is neither crystal, gold nor the ultra rare pack is shown as a super rare pack, so
    /// a new sort of milestone needs its own arm.
    /// </summary>
    static eInviteFriendRewardKindCode KindOf(Reward reward) => reward switch
    {
        { Kind: eRewardKindCode.CRYSTAL } => eInviteFriendRewardKindCode.CRYSTAL,
        { Kind: eRewardKindCode.GOLD } => eInviteFriendRewardKindCode.GOLD,
        { Id: Packs.UltraRare } => eInviteFriendRewardKindCode.PLAYER_PACK_ULTRA_RARE,
        _ => eInviteFriendRewardKindCode.PLAYER_PACK_SUPER_RARE,
    };

    /// <summary>
    /// Rewards other than crystal and gold are looked up in Packs by their Id, so only packs may
    /// join them in the tables above.
    /// </summary>
    static string TextOf(Reward reward) => reward.Kind is eRewardKindCode.CRYSTAL or eRewardKindCode.GOLD
        ? $"{reward.Amount:#,0}"
        : $"{Packs.Find(reward.Id).Name}（{reward.Amount}個）";
}
