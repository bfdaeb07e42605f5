/*
 * Decides what the player may do to another team and sends those commands. CommandBtnSet weighs
 * the own role and club against those in otherTeamData, keeps the result in _permissions and
 * switches the buttons by it. The handlers send requests for teamId, so OnStart must have set it.
 * Changes of role and expulsions end in Refresh, which loads profile and club anew.
 */
using Kiv.Client.Club;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>What the own role in the club allows to do with the team shown.</summary>
public sealed partial class UIDialogTeamProfile
{
    [Flags]
    public enum eClubPermissions
    {
        None = 0, Invite = 1, Practice = 2, Yell = 4, Explusion = 8, Promote = 16, Demote = 32, Transfer = 64,
        /// <summary>
        /// Leader holds all seven bits; SubLeader is the same without Transfer, 127 - 64 = 63.
        /// </summary>
        Leader = 127, SubLeader = 63, WeakPermission = Practice | Yell,
    }

    /// <summary>In the order of the permissions' bits.</summary>
    SceneObject[] m_Commands = [];
    ButtonFace m_CommandButton = null!;
    Popup m_CommandPopup = null!;
    CountdownYell m_Yell = null!;

    eClubPermissions _permissions;

    /// <summary>
    /// Starts from what the own role allows and takes away what doesn't fit the other's. A leader
    /// facing a member of the same club starts with 127, loses Invite (1), Demote (32) and Transfer
    /// (64), and keeps 30: Practice, Yell, Explusion and Promote.
    /// </summary>
    public static eClubPermissions PermissionsOf(eClubRoleTypeCode own, eClubRoleTypeCode other, bool isSameClub)
    {
        var permissions = own switch
        {
            eClubRoleTypeCode.INVALID => eClubPermissions.None,
            eClubRoleTypeCode.LEADER => eClubPermissions.Leader,
            eClubRoleTypeCode.SUB_LEADER when other != eClubRoleTypeCode.LEADER => eClubPermissions.SubLeader,
            _ => eClubPermissions.WeakPermission,
        };
        // Between clubs only Invite can remain, and only towards a team without a club. An
        // ordinary member gets None, as 6 & 1 is 0.
        if (!isSameClub)
            return other == eClubRoleTypeCode.INVALID ? permissions & eClubPermissions.Invite : eClubPermissions.None;
        return permissions & ~eClubPermissions.Invite & ~(other switch
        {
            eClubRoleTypeCode.SUB_LEADER => eClubPermissions.Promote | eClubPermissions.Explusion,
            eClubRoleTypeCode.MEMBER => eClubPermissions.Transfer | eClubPermissions.Demote,
            _ => eClubPermissions.Transfer | eClubPermissions.Explusion,
        });
    }

    void CommandBtnSet()
    {
        if (otherTeamData?.TeamInfo is not { } team)
            return;
        _permissions = PermissionsOf(Me.ClubRoleTypeCode.Value, team.ClubRoleTypeCode, Me.ClubId.Value == team.ClubId);
        // Index n stands for bit 1 << n, so index 3 must hold the command for Explusion (8).
        // Reordering the array alone would show the wrong commands.
        foreach (var (bit, command) in m_Commands.Index())
            command.SetActive(_permissions.HasFlag((eClubPermissions)(1 << bit)));
        m_Yell.Setup(teamId);
        m_CommandButton.ShowAs(_permissions == eClubPermissions.None ? ButtonFace.Kind.Grey : ButtonFace.Kind.White);
        if (_permissions == eClubPermissions.None)
            m_CommandPopup.Close();
    }

    public void OnCommandBtnPanelOpenCallback()
    {
        // Worked out again at the tap, as the own role may have changed since the profile was
        // loaded.
        CommandBtnSet();
        if (_permissions == eClubPermissions.None)
            UIToast.instance.ShowToast("球会コマンドは使用できません");
        else
            m_CommandPopup.Open();
    }

    public void OnInviteClanCallback() =>
        ClubInviteSendRequestPacket.Request(teamId, _ =>
        {
            m_CommandPopup.OrNull()?.Close();
            TellOfTeam("さんを招待しました");
        });

    public void OnPractiseMatchCallback() => PracticeMatchRequestPacket.Request(eMatchTypeCode.PRACTICE, teamId, _ =>
    {
        if (PracticeMatchDataModel.PracticeMatchRoundCollection is [var first, ..])
            UIDialogMatchResult.Open(new()
            {
                MatchType = eMatchTypeCode.PRACTICE, roundCode = eRoundCode.ROUND_1,
                VsTeamId = teamId, SeriesId = first.MatchDetailInfo.SeriesId,
            });
    });

    public void OnPromoteCallback() => ChangeRole(eClubRoleChangeTypeCode.PROMOTE, -1);
    public void OnDemoteCallback() => ChangeRole(eClubRoleChangeTypeCode.DEMOTE, 1);

    void ChangeRole(eClubRoleChangeTypeCode change, int steps)
    {
        // A promotion lowers the role code by one, a demotion raises it. The role announced is
        // reckoned from the one held before the request, not read from the answer.
        if (otherTeamData?.TeamInfo.ClubRoleTypeCode is { } role)
            ClubMemberRoleChangeRequestPacket.Request(teamId, change, _ => TellOfRole(role + steps));
    }

    public void OnLeaderTransferCallback() =>
        ClubMemberLeaderChangeRequestPacket.Request(teamId, _ => TellOfRole(eClubRoleTypeCode.LEADER));

    public void OnExpulsionCallback() => UIDialogCommon.Ask("除名", $"{otherTeamData?.TeamInfo.TeamName}さんを除名しますか？", () =>
        ClubMemberExpulsionRequestPacket.Request(teamId, _ =>
        {
            TellOfTeam("さんを除名しました");
            Refresh();
        }), "除名");

    void TellOfRole(eClubRoleTypeCode role)
    {
        TellOfTeam($"さんが{role.GetAlias()}になりました");
        Refresh();
    }

    void TellOfTeam(string news) => UIToast.instance.ShowToast($"{otherTeamData?.TeamInfo.TeamName}{news}");

    void Refresh()
    {
        // The answer can arrive after the dialog is gone; then only the club is asked for.
        if (this != null)
            RequestReload();
        ClubInfoRequestPacket.Request(Me.ClubId.Value);
    }
}
