/*
 * Shows one mission and lets the player act on it. SetData fills the view and picks the button
 * through ButtonOf, both at the start and after a challenge has been reported. The challenge
 * button first reports to the server, then opens a web address and shows the mission as the answer
 * describes it. The reward button claims the reward, passes it to ClaimedRewards and closes the
 * dialog, after the pack effect if players came with it.
 */
using System.Collections;
using System.Globalization;
using Kiv.Client.Data;
using Kiv.Client.Rewards;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>One mission: what it asks for, what it gives, and the button for what can be done about it now.</summary>
public sealed class UIDialogMissionDetail : UIDialog<UIDialogMissionDetail, UIDialogMissionDetail.Argument>
{
    public sealed class Argument : UIArgument
    {
        /// <summary>
        /// Decides which of the two entities below is read: Club takes clubMissionData, any other
        /// value takes missionData.
        /// </summary>
        public eMissionType missionType = eMissionType.Default;
        public MissionResponseEntity? missionData;
        public ClubMissionResponseEntity? clubMissionData;
    }

    /// <summary>
    /// Cast to the index of m_Buttons, so the order must match its states.
    /// </summary>
    public enum eButtonType { Ok, Challenge, RewardGet }

    /// <summary>
    /// Limits only what is shown. With 3 rewards two are drawn, but claiming works with the whole
    /// list.
    /// </summary>
    const int RewardMaxNum = 2;

    Text m_Title = null!, m_Description = null!, m_Period = null!;
    MissionProgress m_Progress = null!;
    RewardItem m_Reward = null!;
    /// <summary>One state for each kind of button.</summary>
    CompositeToggle m_Buttons = null!;
    KivButtonEx m_ChallengeButton = null!, m_RewardGetButton = null!;
    RewardListPopup m_PackPlayersPopup = null!;

    readonly MissionCommonEntity _mission = new();
    /// <summary>
    /// Created by the first SetData and used again when a challenge brings the mission anew.
    /// </summary>
    Copies<RewardItem>? _rewards;

    /// <summary>These are done outside the game.</summary>
    static bool IsPostMission(eMissionTargetKindCode kind) =>
        kind is >= eMissionTargetKindCode.POST_REVIEW_APP_STORE and <= eMissionTargetKindCode.SITE_TRANSITION;

    /// <summary>
    /// The order of the tests matters. A post mission in state CLEAR gives RewardGet, because
    /// IsClear is asked before the kind; while it is still open it gives Challenge. An ordinary
    /// mission in progress has nothing to press but Ok.
    /// </summary>
    public static eButtonType ButtonOf(MissionCommonEntity mission) =>
        mission.TeamMissionStatusCode == eTeamMissionStatusCode.COMPLETED ? eButtonType.Ok
        : MissionProgress.IsClear(mission) ? eButtonType.RewardGet
        : IsPostMission(mission.MissionTargetKindCode) ? eButtonType.Challenge
        : eButtonType.Ok;

    protected override void OnStart() =>
        SetData(Said.missionType == eMissionType.Club ? Said.clubMissionData : Said.missionData, Said.missionType);

    /// <summary>
    /// Without a mission it logs and returns before touching anything, so the views and _mission
    /// stay as they were.
    /// </summary>
    void SetData(MissionEntity? mission, eMissionType type)
    {
        if (mission is null)
        {
            Debug.LogError($"不正なミッションタイプ {type}");
            return;
        }
        _mission.Set(mission, type);
        m_Title.Content = mission.Name;
        m_Description.Content = mission.Description;
        m_Progress.SetData(_mission);
        m_Period.Owner.SetActive(mission is ClubMissionResponseEntity);
        if (mission is ClubMissionResponseEntity club)
            m_Period.Content = $"期間  {TimeText(club.startTime)} ~ {TimeText(club.endTime)}";
        (_rewards ??= new(m_Reward)).Show([.. mission.RewardList.Take(RewardMaxNum)],
            (row, reward) => row.SetData(reward, RewardItem.eViewType.Default, true, false));
        m_Buttons.indexValue = (int)ButtonOf(_mission);
    }

    /// <summary>
    /// The quoted slash and colon and the invariant culture keep the form the same on each device,
    /// such as 3/7 9:05. The time is given in the display zone, not in that of the device.
    /// </summary>
    static string TimeText(long unixTime) =>
        ApiTimeUtil.ToDateTime(unixTime, ApiTimeUtil.DisplayZone).ToString("M'/'d H':'mm", CultureInfo.InvariantCulture);

    // ---- missions outside the game

    public void OnChallengeButtonCallback()
    {
        // Stops a second request while the first is under way. Only a failure enables the button
        // again here.
        m_ChallengeButton.Interactable = false;
        // AddTo(this) ties the request to the dialog, unlike the reward request below, which must
        // be handled even after closing.
        MissionAchieveRequestPacket.Request(_mission.MissionId, _mission.Season, answer =>
        {
            // Happens only once the server has accepted the report, so a failed request opens
            // nothing.
            KivUtility.OpenUrl(TargetOf(_mission));
            // Id and season together identify a mission, so both are compared across the three
            // lists. If the answer no longer has it, there is nothing left to show and the dialog
            // closes.
            if (answer.NormalMissionList.Concat<MissionEntity>(answer.SeasonMissionList).Concat(answer.ClubMissionList)
                    .FirstOrDefault(mission => (mission.MissionId, mission.Season) == (_mission.MissionId, _mission.Season)) is { } mission)
                SetData(mission, _mission.MissionType);
            else
                Close();
        }, _ => m_ChallengeButton.Interactable = true).AddTo(this);
    }

    /// <summary>
    /// A kind without a fixed address of its own uses the one that came with the mission.
    /// </summary>
    static string TargetOf(MissionCommonEntity mission) => mission.MissionTargetKindCode switch
    {
        eMissionTargetKindCode.POST_REVIEW_APP_STORE => KivUtilityConstants.AppStoreUrl,
        eMissionTargetKindCode.POST_REVIEW_GOOGLE_PLAY => KivUtilityConstants.GoogleStoreUrl,
        eMissionTargetKindCode.POST_SNS_TWITTER => MasterDataModel.Url.OfficialTwitterUrl,
        eMissionTargetKindCode.POST_SNS_LINE => MasterDataModel.Url.OfficialLineUrl,
        eMissionTargetKindCode.POST_SNS_FACEBOOK => MasterDataModel.Url.OfficialFacebookUrl,
        _ => mission.Url,
    };

    // ---- the reward

    public void OnRewardGetButtonCallback()
    {
        m_RewardGetButton.Interactable = false;
        // Not tied to the dialog: the rewards must reach ClaimedRewards first, and only then may a
        // closed dialog end the handling. The error path asks OrNull for the same reason.
        MissionRewardRequestPacket.Request(_mission.MissionId, _mission.Season, answer =>
        {
            // The cards are the team's, whether or not anybody still looks.
            ClaimedRewards.ResultCheck(_mission.RewardList ?? [], answer.TeamStockPlayerList, answer.TeamFormationList);
            if (this == null)
                return;
            // With players in the pack the effect replaces the toast, and the dialog closes only
            // after it.
            if (answer.AcquirePack.PlayerIdList.Count > 0)
                StartRoutine(OpenPacks(answer));
            else
            {
                UIToast.instance.ShowToast($"「{_mission.Name}」の報酬を受け取りました");
                Close();
            }
        }, _ => this.OrNull()?.m_RewardGetButton.Interactable = true);
    }

    /// <summary>
    /// Waits for the effect before closing, because the routine and the popup it is given both
    /// belong to this dialog.
    /// </summary>
    IEnumerator OpenPacks(MissionRewardResponsePacket answer)
    {
        yield return ClaimedRewards.PackEffectPlay(answer.AcquirePackDetailList, answer.AcquirePack.PlayerIdList,
            _mission.RewardList ?? [], m_PackPlayersPopup, isMailBox: false);
        Close();
    }
}
