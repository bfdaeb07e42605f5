/*
 * Shows a long recycled list of rewards, a described reward, a page control and a three-minute
 * countdown. OnStart sets them all up; the list then calls back for each row it needs, and the
 * slide helper asks GetUIAnimation for the animation of a cell.
 */
using Kiv.Client.Rewards;
using Kiv.Protocol;

namespace Kiv.Client.Gallery;

/// <summary>The second page of the gallery: lists, rewards, countdowns and small helpers.</summary>
public sealed class UIScreenWidgets : UIScreen, IRecyclingScrollerAnimationHelper
{
    static readonly RewardResponseEntity[] Rewards =
    [
        new(eRewardKindCode.GOLD, 30000, 0, "") { titleName = "達成報酬" },
        new() { titleName = "優勝報酬", rewardKind = (int)eRewardKindCode.CRYSTAL, amount = 50 },
        new() { titleName = "練習報酬", rewardKind = (int)eRewardKindCode.TRAINING_POINT, amount = 500 },
        new() { titleName = "ログイン報酬", rewardKind = (int)eRewardKindCode.PLAYER_PACK,
            contentName = "SR以上確定パック", agentStepPlayerList = [new()] },
        new() { titleName = "代理人ポイント", rewardKind = (int)eRewardKindCode.AGENT_POINT, amount = 12 },
    ];

    RecyclingScrollerController m_List = null!;
    RewardItem m_Row = null!;
    Countdown m_Countdown = null!;
    Text m_Time = null!;
    UIPageControl m_PageControl = null!;
    RewardItemDescription m_Described = null!;

    protected override void OnStart()
    {
        var slide = new RecyclingScrollerUIAnimationHelper(Owner, this);
        // The list asks for 1000 rows but five rewards serve them all by remainder: row 7 takes
        // Rewards[2], view type 1 and false for the even test. The pattern repeats after 30 rows.
        m_List.SetRows(m_Row, () => 1000, (row, index) =>
        {
            slide.OnGetCellViewCallback(row);
            row.SetData(Rewards[index % Rewards.Length], (RewardItem.eViewType)(index % 6), index % 2 == 0, true);
        });
        m_List.ReloadData();
        // Comes after ReloadData, as it needs the cells which that has made.
        slide.SlideAnimation(m_List.GetCellViewList(false), 100);

        m_PageControl.SetPage();

        var emblem = new RewardResponseEntity
        {
            titleName = "限定報酬", contentName = "灯台のエンブレム", rewardKind = (int)eRewardKindCode.EMBLEM, description = "九回裏の逆転勝利で手に入る。",
        };
        m_Described.SetData(emblem, RewardItem.eViewType.Default, false, false);
        m_Described.SetDescription(emblem);

        // Read once, so the end stays fixed while each new time gives a smaller rest.
        var end = ApiTimeUtil.UtcNow.CurrentValue.AddMinutes(3);
        // Set before the stream is attached, so that no value can arrive without a handler.
        m_Countdown.onUpdate = left => m_Time.Content = $":UI_icon_time: {left:hh\\:mm\\:ss}";
        m_Countdown.SetObservable(ApiTimeUtil.UtcNow.Select(now => end - now));
    }

    /// <summary>
    /// Looks through inactive children too, and gives null for a cell without an animation.
    /// </summary>
    public UIAnimation? GetUIAnimation(RecyclingCell cellView) => cellView.Owner.GetComponentInChildren<UIAnimation>(true);

    /// <summary>
    /// First throws if nothing below this screen is named OpenBalloon, so the template must keep
    /// that name.
    /// </summary>
    void OnClickBalloon() =>
        UIBalloon.Attach("UI/SampleBalloon", Owner.SelfAndDescendants().First(at => at.Name == "OpenBalloon"),
            UIBalloon.ePosition.Top, default);

    void OnClickEntry() => UIManager.ReqDialog<UIDialogEntrySample>();
}
