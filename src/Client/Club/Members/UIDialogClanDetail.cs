/*
 * Shows a club, its member list and the one button that fits the player's relation to it. OnStart
 * draws the club from the argument at once, then follows the club's packet property, where later
 * answers redraw the summary and fill the list. ButtonFor picks the button, and the callbacks send
 * the matching request. The scroller owns the rows and the popup menu; a tapped row reaches the
 * menu through the scroller that was set on it.
 */
using Kiv.Client.Boot;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Club;

/// <summary>One club with its members, and what the player can do with it: join, ask, leave, change.</summary>
public sealed class UIDialogClanDetail : UIDialog<UIDialogClanDetail, UIDialogClanDetail.Argument>
{
    public sealed class Argument : UIArgument
    {
        public ClubInfoResponseEntity? entity;
        /// <summary>The club as the store knows it; asked for when it is not given.</summary>
        public ReactiveProperty<ClubInfoResponsePacket>? packet;
    }

    /// <summary>
    /// Setup writes the number of the value into the toggle, and the invalid-button callback casts
    /// it back, so the order must match the toggle's states.
    /// </summary>
    public enum eButtons { InvalidEntry, EntryRequest, Entry, Leave, TrophyLimit, None }

    ClanSummaryPresenter m_ClanSummaryPresenter = null!;
    ScrollerClanDetail m_ScrollerClanDetail = null!;
    CompositeToggleBase m_ToggleButton = null!;
    SceneObject m_Setting = null!, m_Introducing = null!;

    static TeamInfoDataEntity OwnTeam => TeamDataModel.TeamInfo.Value;

    /// <summary>
    /// Read anew from the argument on each use, so the callbacks see the entity that the latest
    /// answer has put there.
    /// </summary>
    ClubInfoResponseEntity? Club => Said.entity;

    protected override void OnStart()
    {
        SameDialogCheck();
        if (Club is not { } club)
            return;
        // A property handed in by the caller is kept; only without one is the club asked for
        // again.
        Said.packet ??= ClanDataModel.GetClub(club.ClubId, reload: true);
        Setup(club);
        m_Introducing.SetActive(false);
        // A reactive property gives its present value at once on subscribing. That one is skipped,
        // as the given club has just been drawn, so the member list waits for the next answer.
        Said.packet.Skip(1).Subscribe(answer =>
        {
            Said.entity = answer.ClubInfo;
            Setup(answer.ClubInfo);
            m_ScrollerClanDetail.SetScrollData(answer.ClubMemberList);
        }).AddTo(this);
        // Only the own club can offer the invitation. The button was hidden above and stays so
        // until the answer allows it.
        if (club.ClubId == OwnTeam.ClubId.Value)
            new MasterInviteFriendStatusRequestPacket().Request(answer => m_Introducing.SetActive(
                answer.InviteFriendEnableStatusCode
                is eInviteFriendEnableStatusCode.NO_REWARD or eInviteFriendEnableStatusCode.ENABLE)).AddTo(this);
    }

    void Setup(ClubInfoResponseEntity club)
    {
        m_ClanSummaryPresenter.Setup(club);
        m_ToggleButton.indexValue = (int)ButtonFor(club);
        // The settings are for the leader of this very club; a leader looking at another club does
        // not get them.
        m_Setting.SetActive(club.ClubId == OwnTeam.ClubId.Value && OwnTeam.ClubRoleTypeCode.Value == eClubRoleTypeCode.LEADER);
    }

    /// <summary>
    /// The order matters: a member of club 5 gets Leave on club 5 and None on club 7, whatever
    /// their conditions. Without a club, 900 trophies against a limit of 1000 give TrophyLimit even
    /// where anyone may enter; only with 1000 or more does the entry condition decide.
    /// </summary>
    public static eButtons ButtonFor(ClubInfoResponseEntity club) =>
        club.ClubId == OwnTeam.ClubId.Value ? eButtons.Leave
        : OwnTeam.ClubId.Value > 0 ? eButtons.None
        : OwnTeam.Trophy.Value < club.TrophyLimit ? eButtons.TrophyLimit
        : club.ClubEntryConditionCode switch
        {
            eClubEntryConditionCode.APPLICATION => eButtons.EntryRequest,
            eClubEntryConditionCode.ANYONE => eButtons.Entry,
            _ => eButtons.InvalidEntry,
        };

    public void OnEntryClubCallback()
    {
        // Goes by the club's present condition, not by the button shown. Entering closes the
        // dialog once answered, while an application leaves it open, since a leader still has to
        // accept it.
        if (Club is { ClubEntryConditionCode: eClubEntryConditionCode.ANYONE } open)
            ClubMemberEntryRequestPacket.Request(open.ClubId, _ =>
            {
                AttributionAppUtility.ClubEntryEvent($"{TeamDataModel.TeamId}");
                Close();
            }).AddTo(this);
        else if (Club is { ClubEntryConditionCode: eClubEntryConditionCode.APPLICATION } asked)
            AskToEnter(asked);
    }

    static void AskToEnter(ClubInfoResponseEntity club)
    {
        // Declared before Open so that the lambda can capture it. The text is read when OK is
        // clicked, by which time Open has returned and the variable is set.
        UIDialogInputCommon? dialog = null;
        dialog = UIDialogInputCommon.Open(new()
        {
            Title = "入会申請", characterLimit = 30, placeholder = "よろしくお願いします",
            Description = $"{club.ClubName}に入会申請を出しますか？\n\n"
                + $"<color=#DC2E26>※リーダー及びサブリーダーが承認した時点で入会となります\n※申請から24時間経過で自動的に拒否となります</color>",
            OnClickOk = () => ClubMemberRequestSendRequestPacket.Request(club.ClubId, dialog!.text, _ =>
            {
                AttributionAppUtility.ClubEntryEvent($"{TeamDataModel.TeamId}");
                UIToast.instance.ShowToast("入会申請を送りました");
            }),
        });
    }

    public void OnLeaveClubCallback() => UIDialogCommonCaution.Open(new()
    {
        Title = "球会を退会", Description = "球会を退会しますか？", CautionText = "退会すると進行中の球会ミッションが消失します", OkText = "退会する",
        OnClickOk = () => new ClubLeaveRequestPacket().Request(_ =>
        {
            // Set only after the server has answered. UIClan and ClanSearchView subscribe to this
            // property, so the page turns to its state without a club, as ids above 0 alone count
            // as membership.
            OwnTeam.ClubId.Value = -1;
            Close();
        }).AddTo(this),
    });

    public void OnClanSettingCallback() =>
        UIDialogClanSetting.Open(new() { mode = UIDialogClanSetting.eMode.Change, entity = Said.packet?.Value.ClubInfo ?? Club });

    public void OnClickIntroducingButtonCallback() => UIManager.ReqDialog<UIDialogIntroducingFriends>();

    public void OnClickInvalidButtonCallback() => UIToast.instance.ShowToast((eButtons)m_ToggleButton.indexValue switch
    {
        eButtons.TrophyLimit => "トロフィー数が足りません",
        eButtons.InvalidEntry => "入会条件を満たしていません",
        _ => "",
    });

    public void Reload()
    {
        if (Club is { } club)
            ClubInfoRequestPacket.Request(club.ClubId);
    }
}

/// <summary>The members, below a heading that scrolls with them.</summary>
public sealed class ScrollerClanDetail : Component
{
    /// <summary>
    /// Seconds between the change from trophies to ranking and back.
    /// </summary>
    const float ChangeTimeInterval = 3;

    SlidingList m_List = null!;
    CellViewClanMember m_CellViewClanMember = null!;
    UIPopupMenuChat m_UiPopupMenuChat = null!;
    Text m_Figure = null!;

    /// <summary>
    /// Replaced as a whole by SetScrollData. The row callbacks read the field and not a captured
    /// list, so they work on the new one.
    /// </summary>
    List<ClubMemberResponseEntity> _teamDataList = [];
    bool _isDisplayRanking;

    public UIPopupMenuChat PopupMenu => m_UiPopupMenuChat;

    protected override void OnStart()
    {
        // Rows are reused, so each binding sets the member, the owner and the present figure anew.
        // Without the last, a row scrolled in between two ticks would show the wrong figure. Index
        // 0 is shown as number 1.
        m_List.SetRows(m_CellViewClanMember, () => _teamDataList.Count, (row, index) =>
        {
            row.SetData(_teamDataList[index], index + 1);
            row.scrollerClanDetail = this;
            row.DisplayTrophyOrRanking(_isDisplayRanking);
        });
        // The menu is placed beside its row only when opened, and would stay behind when the row
        // scrolls away.
        m_List.ScrollView.Changes.Subscribe(_ => ClosePopup()).AddTo(this);
        Observable.Interval(TimeSpan.FromSeconds(ChangeTimeInterval)).Subscribe(_ =>
        {
            _isDisplayRanking = !_isDisplayRanking;
            m_Figure.Content = _isDisplayRanking ? "球会内順位" : "トロフィー";
            // Only the visible rows are switched here; the others get the flag when they are
            // bound.
            foreach (var row in m_List.ShownCells)
                ((CellViewClanMember)row).DisplayTrophyOrRanking(_isDisplayRanking);
        }).AddTo(this);
    }

    public void SetScrollData(List<ClubMemberResponseEntity>? members)
    {
        _teamDataList = members ?? [];
        // A missing list counts as empty. The scroll position is passed as a function, so it is
        // read when Fill calls it.
        m_List.Fill(() => m_List.NormalizedPosition);
    }

    public void ClosePopup() => m_UiPopupMenuChat.Close(true);
}

/// <summary>
/// One member's row. It may have shown another member before, so SetData has to write both cases of
/// every colour and toggle.
/// </summary>
public sealed class CellViewClanMember : RecyclingCell
{
    static readonly SKColor Dark = new(0xFF1D1D1D);

    CompositeToggleBase m_ToggleMyself = null!, m_ToggleRole = null!, m_ToggleFigure = null!;
    Text m_TextIndex = null!;
    TeamSummaryPresenter m_TeamSummaryPresenter = null!;
    List<Text> m_Figures = [];
    AtlasImage m_Trophy = null!;

    ClubMemberResponseEntity? _entity;

    public ScrollerClanDetail? scrollerClanDetail { get; set; }

    public void SetData(ClubMemberResponseEntity member, int number)
    {
        _entity = member;
        var isOwn = member.TeamId == TeamDataModel.TeamId;
        m_ToggleMyself.booleanValue = isOwn;
        m_Figures.ForEach(figure => figure.Color = isOwn ? Dark : SKColors.White);
        m_Trophy.Color = isOwn ? Dark : SKColors.White;
        m_TextIndex.Content = $"{number}";
        m_ToggleRole.indexValue = (int)member.ClubRoleTypeCode;
        m_TeamSummaryPresenter.SetEntity(member);
    }

    public void DisplayTrophyOrRanking(bool isRanking) => m_ToggleFigure.booleanValue = isRanking;

    public void OnClick()
    {
        // An empty row, a team id of 0 or less, and the own team only close the menu. For others
        // the menu opens, or closes if it already belongs to this row.
        if (_entity is not { TeamId: > 0 } member || member.TeamId == TeamDataModel.TeamId)
            scrollerClanDetail?.ClosePopup();
        else
            scrollerClanDetail?.PopupMenu.Open(member, Rect, true);
    }
}
