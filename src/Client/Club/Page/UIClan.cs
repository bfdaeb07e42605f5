/*
 * Runs the club page from the player's club id. When the id changes, ShowClub swaps the chat and
 * founding areas, and a second subscription fetches that club and feeds the summary and the member
 * count. Messages and member count together decide on the note for someone alone. The founding
 * button follows gold and waiting time, and both are checked again on the click. The chat
 * connection is switched on only while the page is enabled.
 */
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>The club page: the own club with its chat, and the search for others.</summary>
public sealed class UIClan : Component
{
    public enum eMainTab { Chat, Search }

    /// <summary>So many reach up to the note of who is alone.</summary>
    const int ManyMessages = 5;

    ClanSummaryPresenter m_ClanSummaryPresenter = null!;
    CompositeToggleBase m_ToggleMaintab = null!, m_Pages = null!, m_ToggleMyClan = null!;
    CompositeToggle m_ToggleEnableEstablish = null!;
    TextFormat m_TextEstablishGold = null!;
    Text m_TextNotAvailable = null!, m_TextMainTabTitle = null!;
    SceneObject m_Locked = null!, m_Barrier = null!, m_Chat = null!, m_NoClub = null!, m_Alone = null!;

    /// <summary>
    /// Taken from the last club answer, and 0 before the first one.
    /// </summary>
    int _members;

    static int OwnClubId => TeamDataModel.TeamInfo.Value.ClubId.Value;
    static int Gold => TeamDataModel.TeamAccount.Value.GoldAmount.Value;
    static ClubGameDesignResponseEntity Design => MasterDataModel.GameDesign.ClubGameDesign;

    protected override void OnStart()
    {
        // ShowClub changes the tab only for a player with a club, so the search has to be chosen
        // here for one without.
        if (OwnClubId <= 0)
            SwitchTab((int)eMainTab.Search);
        ClanDataModel.clubMemberStatus.Subscribe(status => m_Locked.SetActive(!status.IsReleaseClub)).AddTo(this);
        TeamDataModel.TeamInfo.Value.ClubId.Subscribe(ShowClub).AddTo(this);
        // Switch drops the previous club's property when the id changes, so its late answers can't
        // overwrite the new club. CombineLatest sends the same club again after a match was read,
        // and the summary is then redrawn.
        TeamDataModel.TeamInfo.Value.ClubId
            .Select(Observable<ClubInfoResponsePacket> (id) => ClanDataModel.GetClub(id, reload: true)).Switch()
            // A match that was watched uncovers the trophies.
            .CombineLatest(MatchResultReadData.LatestReadGameRegular, (club, _) => club)
            .Subscribe(club =>
            {
                m_ClanSummaryPresenter.Setup(club.ClubInfo);
                _members = club.ClubInfo.Member;
                ShowLoneliness();
            }).AddTo(this);
        ClanDataModel.messages.ObserveAnyChanged().Subscribe(_ => ShowLoneliness()).AddTo(this);
        m_TextEstablishGold.SetArgument(Design.FoundationCostGold);
        // Gold equal to the cost is enough, and the wait must have come down to 0. The countdown
        // and gold may change often, so the toggle is written only when the result differs.
        TeamDataModel.TeamAccount.Value.GoldAmount
            .CombineLatest(ClanDataModel.createCountdown, (gold, wait) => gold >= Design.FoundationCostGold && wait.TotalSeconds <= 0)
            .DistinctUntilChanged().Subscribe(can => m_ToggleEnableEstablish.booleanValue = can).AddTo(this);
        m_TextNotAvailable.Content = $"球会機能を解放するには\nトロフィーを{Design.Requirement}個以上\n必要です";
        // Covers the page until the guide for clubs has been seen; ClearBarrier takes it away
        // earlier.
        m_Barrier.SetActive(!UIDialogGuide.IsSeen(UIDialogGuide.eType.Clan));
    }

    protected override void OnEnable() => ClanDataModel.enableChatConnection.Value = true;
    protected override void OnDisable() => ClanDataModel.enableChatConnection.Value = false;

    /// <summary>The player has come here, and the guide with him.</summary>
    public void ClearBarrier() => m_Barrier.SetActive(false);

    /// <summary>
    /// Runs at once on subscribing and then on each change of the id. Ids of 0 or less, such as the
    /// -1 set on leaving, mean no club; the tab then stays as it was.
    /// </summary>
    void ShowClub(int id)
    {
        var hasClub = id > 0;
        m_ToggleMyClan.booleanValue = hasClub;
        m_Chat.SetActive(hasClub);
        m_NoClub.SetActive(!hasClub);
        m_TextMainTabTitle.Content = hasClub ? "球会" : "設立";
        if (hasClub)
            SwitchTab((int)eMainTab.Chat);
    }

    /// <summary>Who has just founded a club has nobody to talk to.</summary>
    void ShowLoneliness() => m_Alone.SetActive(OwnClubId > 0 && _members == 1 && ClanDataModel.messages.Count < ManyMessages);

    public void SwitchTab(int index)
    {
        // The tab button and the page are separate toggles and must get the same index.
        m_ToggleMaintab.indexValue = index;
        m_Pages.indexValue = index;
    }

    public void OnClanDetailCallback() => UIDialogClanDetail.Open(new() { entity = ClanDataModel.GetClub(OwnClubId).Value.ClubInfo });

    public void OnClanEstablishCallback()
    {
        // Where both gold and time are lacking, only the gold is mentioned.
        if (Gold < Design.FoundationCostGold)
            UIToast.instance.ShowToast("設立に必要なゴールドが不足しています");
        else if (ClanDataModel.createCountdown.CurrentValue.TotalSeconds > 0)
            UIToast.instance.ShowToast("前回の設立から8時間以内は新たに設立が行えません");
        else
            UIDialogClanSetting.Open(new() { mode = UIDialogClanSetting.eMode.Create });
    }
}
