/*
 * Shows the missions in three tabs, with a badge on each tab for those in state CLEAR. The dialog
 * gives each page one of the live collections of MissionDataModel and, on each change, reloads
 * that page and its badge. A page fills its sliding list with MissionCellView rows, and a row
 * passes its mission on to MissionProgress and MissionPeriod for the bar and the period. A tap on
 * a row reports a new mission as seen and opens UIDialogMissionDetail.
 */
using Kiv.Client.Rewards;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>All missions in three tabs. It follows the store, so what was done elsewhere shows at once.</summary>
public sealed class UIDialogMission : UIDialog<UIDialogMission, UIDialogMission.Argument>
{
    public sealed class Argument : UIArgument
    {
        /// <summary>
        /// Its number is used directly as the tab index, so the values of eMissionType must follow
        /// the order of the tabs.
        /// </summary>
        public eMissionType tabType;
    }

    CompositeToggleGroup m_Tabs = null!;
    MissionPage m_Normal = null!, m_Season = null!, m_Club = null!;
    /// <summary>In the order of the tabs: how many rewards wait there.</summary>
    List<SceneObject> m_Badges = [];
    /// <summary>
    /// Indexed by eMissionType like the badges, so both lists need an entry for each type that is
    /// set up.
    /// </summary>
    List<Text> m_BadgeTexts = [];

    protected override void OnStart()
    {
        Setup(m_Normal, eMissionType.Normal, MissionDataModel.NormalMissionList);
        Setup(m_Season, eMissionType.Season, MissionDataModel.SeasonMissionList);
        Setup(m_Club, eMissionType.Club, MissionDataModel.ClubMissionList);
        // Comes after the pages are set up, so the chosen tab already has its rows when it is
        // selected.
        m_Tabs.indexValue = (int)Said.tabType;
    }

    /// <summary>
    /// Draws the page and its badge once by hand, then follows the collection. AddTo(this) ends the
    /// subscription with the dialog; the collections are static and would otherwise keep calling
    /// into a dialog that is gone.
    /// </summary>
    void Setup<T>(MissionPage page, eMissionType type, ReactiveCollection<T> missions) where T : MissionEntity
    {
        page.Setup(type, missions);
        ShowBadge();
        missions.ObserveAnyChanged().Subscribe(_ =>
        {
            page.Reload();
            ShowBadge();
        }).AddTo(this);

        void ShowBadge()
        {
            var waiting = missions.Count(mission => mission.TeamMissionStatusCode == eTeamMissionStatusCode.CLEAR);
            m_Badges[(int)type].SetActive(waiting > 0);
            // 99 is written as it is, 100 and more become "99+". At zero the badge is hidden, so
            // its "0" is not seen.
            m_BadgeTexts[(int)type].Content = waiting < 100 ? $"{waiting}" : "99+";
        }
    }
}

/// <summary>The missions of one kind.</summary>
public sealed class MissionPage : Component
{
    SlidingList m_List = null!;
    MissionCellView m_Row = null!;
    SceneObject m_NoMission = null!;

    /// <summary>
    /// This is the store's own collection, not a copy, which is why Reload finds the new missions
    /// without being given them.
    /// </summary>
    IReadOnlyList<MissionEntity> _missions = [];

    public void Setup(eMissionType type, IReadOnlyList<MissionEntity> missions)
    {
        _missions = missions;
        // Count and rows are read through these functions whenever the list asks, so they follow
        // the collection as it grows or shrinks.
        m_List.SetRows(m_Row, () => _missions.Count, (row, index) =>
        {
            row.Owner.Name = $"Cell {index}";
            row.SetData(_missions[index], type);
        });
        m_NoMission.SetActive(_missions.Count == 0);
        m_List.Fill();
    }

    /// <summary>The list stays where it is.</summary>
    public void Reload()
    {
        m_NoMission.SetActive(_missions.Count == 0);
        // An active list reloads at its present position. An inactive one gets the position as a
        // function, to be read when it is filled.
        if (m_List.IsActiveAndEnabled)
            m_List.ReloadData(m_List.NormalizedPosition);
        else
            m_List.Fill(() => m_List.NormalizedPosition);
    }
}

/// <summary>One mission of the list. A tap shows it whole; from then on it is no longer new.</summary>
public sealed class MissionCellView : RecyclingCell
{
    Text m_Name = null!;
    MissionProgress m_Progress = null!;
    RewardItem m_Reward = null!;
    SceneObject m_PlusImage = null!, m_NewImage = null!, m_ClearLook = null!;
    MissionPeriod m_Period = null!;

    /// <summary>
    /// Belongs to this row and is overwritten by each SetData. The tap handler reads it, so it acts
    /// on the mission the row shows now.
    /// </summary>
    readonly MissionCommonEntity _mission = new();

    /// <summary>
    /// Rows are reused for other missions, so each view has to be set here in both directions. One
    /// that is only switched on would stay on for the next mission.
    /// </summary>
    public void SetData(MissionEntity mission, eMissionType type)
    {
        _mission.Set(mission, type);
        m_Name.Content = _mission.Name;
        m_Progress.SetData(_mission);
        m_ClearLook.SetActive(MissionProgress.IsClear(_mission));
        // Only the first reward has room here; with 3 rewards the row shows the first and the plus
        // sign. An empty list passes null on.
        m_Reward.SetData(mission.RewardList.FirstOrDefault(), RewardItem.eViewType.Default, true, false);
        m_PlusImage.SetActive(mission.RewardList.Count > 1);
        // Missions of the club do not show the sign, whatever their state.
        m_NewImage.SetActive(type != eMissionType.Club && mission.TeamMissionStatusCode == eTeamMissionStatusCode.NEW);
        // Only a club mission fills this entity; the null of the other kinds hides the period.
        m_Period.SetData(_mission.ClubMissionResponseEntity);
    }

    public void OnMissionDetailButtonCallback()
    {
        if (_mission.TeamMissionStatusCode == eTeamMissionStatusCode.NEW)
        {
            // Hidden at once, without waiting for the answer. The answer then reaches
            // MissionDataModel as a NewCheck and reloads the page.
            m_NewImage.SetActive(false);
            MissionCheckRequestPacket.Request(_mission.MissionId, _mission.Season);
        }
        // Both entities are handed over, and the detail dialog picks one by the mission type.
        UIDialogMissionDetail.Open(new()
        {
            missionType = _mission.MissionType, missionData = _mission.MissionResponseEntity,
            clubMissionData = _mission.ClubMissionResponseEntity,
        });
    }
}

/// <summary>How far a mission is: its figures and a bar.</summary>
public sealed class MissionProgress : Component
{
    /// <summary>
    /// The values are cast to the index of m_Look, so their order must match its states.
    /// </summary>
    enum eLook { LessThanHalf, MoreThanhalf, Complete, Received }

    Text m_Text = null!;
    RectTransform m_Bar = null!;
    CompositeToggle m_Look = null!;

    /// <summary>Its reward waits. A mission without a target has nothing to wait for.</summary>
    public static bool IsClear(MissionCommonEntity mission) =>
        mission.TeamMissionStatusCode == eTeamMissionStatusCode.CLEAR
        || mission is { Target: 0, TeamMissionStatusCode: not eTeamMissionStatusCode.COMPLETED };

    /// <summary>
    /// A clear mission shows its target as its progress, whatever figure came with it. Otherwise 3
    /// of 10 gives a share of 0.3 and LessThanHalf, and 5 of 10 gives exactly 0.5 and MoreThanhalf.
    /// </summary>
    public void SetData(MissionCommonEntity mission)
    {
        var isClear = IsClear(mission);
        var progress = isClear ? mission.Target : mission.Progress;
        // A target of 0 gives a full bar and avoids the division. The clamp keeps 12 of 10 from
        // drawing the bar beyond its frame, though the text still says 12.
        var share = isClear || mission.Target == 0 ? 1 : Math.Clamp(progress / (float)mission.Target, 0, 1);
        // Trophies are written without separators everywhere.
        var format = mission.MissionTargetKindCode == eMissionTargetKindCode.BEST_TROPHY_COUNT ? "0" : "#,0";
        m_Text.Content = $"<color=#E6B905>{progress.ToString(format)}</color>/{mission.Target.ToString(format)}";
        // Only the right end of the bar moves; the height is kept.
        m_Bar.AnchorMax = m_Bar.AnchorMax with { X = share };
        // A full bar is not enough for Complete: 10 of 10 without the state CLEAR still shows
        // MoreThanhalf.
        m_Look.indexValue = (int)(isClear ? eLook.Complete
            : mission.TeamMissionStatusCode == eTeamMissionStatusCode.COMPLETED ? eLook.Received
            : share < 0.5f ? eLook.LessThanHalf
            : eLook.MoreThanhalf);
    }
}

/// <summary>Missions of the club have a beginning and an end.</summary>
public sealed class MissionPeriod : Component
{
    /// <summary>
    /// Cast to the index of m_Look, so the order must match its states.
    /// </summary>
    enum eLook { BeforeOpen, DuringPeriod, Over }

    CompositeToggle m_Look = null!;

    public void SetData(ClubMissionResponseEntity? mission)
    {
        Owner.SetActive(mission is not null);
        // Both ends belong to the period: the exact start and the exact end give DuringPeriod. The
        // clock is read only here, so a row that stays open changes its look with the next
        // SetData.
        if (mission is not null)
            m_Look.indexValue = (int)(ApiTimeUtil.UtcNow.CurrentValue is var now && now < mission.StartDateTime ? eLook.BeforeOpen
                : now <= mission.EndDateTime ? eLook.DuringPeriod
                : eLook.Over);
    }
}
