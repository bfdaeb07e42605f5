using Kiv.Client.Data;
using Kiv.Client.Rewards;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>What today's login has brought, and what the other days bring.</summary>
public sealed class UIDialogLoginBonus : UIDialogLoginBonusBase
{
    /// <summary>From here on the list scrolls.</summary>
    const int LongList = 8;
    const int FewDays = 4;

    /// <summary>Seconds until today's reward lies on its stage.</summary>
    const double Stamping = 0.65;

    /// <summary>What the secretary says to a new owner, behind the days of the week.</summary>
    const int Welcome = 7;

    /// <summary>Milliseconds between two days as they come in.</summary>
    public double showDelay = 100;
    /// <summary>The secretary has something to say about each day of the week.</summary>
    public CompositeToggle? secretaryCommentToggle;
    public EmojiText todayRewardText = null!;
    public RewardPicture todayRewardSymbol = null!;
    public Text termText = null!;
    public RecyclingScrollerController loginBonusScroller = null!;
    public CellViewLoginBonus cellViewTemplate = null!;
    LayoutElement m_Days = null!;
    AdvancedLayoutGroup m_Gift = null!;
    UIAnimation m_Today = null!;
    Particles m_Sparks = null!;
    /// <summary>Begins the list one day before today.</summary>
    public bool focusTodayCellView;

    ILoginBonusResponseEntity? _loginBonusResponseEntity;

    protected override void Initialize()
    {
        _loginBonusResponseEntity = (argument as Argument)?.LoginBonusEntity;
        if (_loginBonusResponseEntity is not { } bonus)
            return;
        if (bonus.TodayRewardEntity is { RewardList: [var reward, ..] })
            ShowToday(reward);
        termText.Content = bonus.TermText;
        if (bonus is SeasonLoginBonusResponseEntity season)
            secretaryCommentToggle?.indexValue = LoginBonusModel.IsFirstDay ? Welcome : season.CurDayOfWeekCode - DayOfWeekCode.SUNDAY;
        ShowDays(bonus);
    }

    void ShowToday(RewardResponseEntity reward)
    {
        // The colours of the currencies are too dark for the golden rays.
        todayRewardText.Content = ConvertFromDefine.GetRewardContentStr(reward.RewardKindCode, reward.Amount, reward.ContentName, reward.Id)
            .Trim().Replace(ConvertFromDefine.GetRewardColorCodeStr(reward.RewardKindCode), "white");
        if (reward.RewardKindCode is eRewardKindCode.AGENT_POINT or eRewardKindCode.TROPHY or eRewardKindCode.EMBLEM or eRewardKindCode.ITEM)
        {
            todayRewardSymbol.Owner.SetActive(false);
            todayRewardText.Content = $"{reward.TitleName}  {todayRewardText.Content}";
        }
        else
            todayRewardSymbol.Show(reward);
        m_Today.Show();
        Observable.Timer(TimeSpan.FromSeconds(Stamping)).Subscribe(_ => m_Sparks.Play()).AddTo(this);
    }

    void ShowDays(ILoginBonusResponseEntity bonus)
    {
        var days = bonus.LoginBonusRewardEntityList;
        // One line is enough for all the days before there was a team.
        var skipped = Math.Max(0, days.TakeWhile(day => day.RewardList.Count == 0).Count() - 1);
        var rows = days.Count - skipped;
        var isLong = rows >= LongList;
        loginBonusScroller.Padding = loginBonusScroller.Padding with { Bottom = isLong ? cellViewTemplate.Rect.Height : 0 };
        loginBonusScroller.ScrollView.Vertical = isLong;
        if (rows <= FewDays)
        {
            // There is room to show the picture large, above its name.
            m_Gift.ConstraintCount = 1;
            m_Gift.Rect.SetSize(new(330, 200));
            todayRewardSymbol.Rect.SetSize(new(120));
        }
        m_Days.PreferredHeight =
            Math.Min(rows, LongList - 1) * (cellViewTemplate.Rect.Height + loginBonusScroller.Spacing) - loginBonusScroller.Spacing;
        loginBonusScroller.SetRows(cellViewTemplate, () => rows, (cell, index) =>
        {
            cell.SetData(bonus, days[index + skipped]);
            if (index == 0 && skipped > 0 && days[0] is SeasonLoginBonusRewardResponseEntity first)
                cell.dayText.Content = $"{ConvertFromDefine.GetWeekName(first.DayOfWeekCode)[0]}〜{cell.dayText.Content[0]}";
        });
        loginBonusScroller.ReloadData();
        if (focusTodayCellView && bonus.TodayRewardEntity is { } today)
            loginBonusScroller.ScrollPosition = Math.Clamp(
                (days.IndexOf(today) - 1) * (cellViewTemplate.Rect.Height + loginBonusScroller.Spacing), 0, loginBonusScroller.ScrollSize);
        foreach (var (cell, turn) in loginBonusScroller.ShownCells.Select((cell, turn) => ((CellViewLoginBonus)cell, turn)).ToArray())
            cell.Show(showDelay * turn);
    }
}
