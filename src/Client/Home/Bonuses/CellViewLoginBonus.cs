/*
 * Draws one row of the login bonus list, either a day of the week or, in the subclass, a numbered
 * day of an event. UIDialogLoginBonus calls SetData as it fills a row. SetData writes the label
 * and the arrow, then hands over to the shared SetRewardItem, which asks the virtual GetViewType
 * how the day should look. Show comes last, once the list is loaded, so that the rows come in one
 * after another.
 */
using Kiv.Client.Data;
using Kiv.Client.Rewards;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>A day of the week and its reward.</summary>
public class CellViewLoginBonus : RecyclingCell
{
    /// <summary>Nobody has missed a day on which there was no team.</summary>
    static readonly RewardResponseEntity BeforeTheTeam = new() { titleName = "球団創設前", rewardKind = (int)eRewardKindCode.INVALID };

    public SceneObject todayTargetArrow = null!;
    public Text dayText = null!;
    public RewardItem rewardItem = null!;
    public UIAnimation uiAnimation = null!;

    public virtual void SetData(ILoginBonusResponseEntity bonus, ILoginBonusRewardResponseEntity day)
    {
        // A bonus or day of another kind leaves the cell untouched, with whatever it showed
        // before.
        if (bonus is not SeasonLoginBonusResponseEntity season || day is not SeasonLoginBonusRewardResponseEntity weekday)
            return;
        todayTargetArrow.SetActive(season.CurDayOfWeekCode == weekday.DayOfWeekCode);
        dayText.Content = ConvertFromDefine.GetWeekName(weekday.DayOfWeekCode);
        SetRewardItem(bonus.TodayRewardEntity, day);
    }

    public virtual RewardItem.eViewType GetViewType(ILoginBonusRewardResponseEntity? today, ILoginBonusRewardResponseEntity day)
    {
        var (now, then) = (today as SeasonLoginBonusRewardResponseEntity, (SeasonLoginBonusRewardResponseEntity)day);
        // Today is tested first, so it stays highlighted even when its reward has been received.
        // An earlier day that was not received is masked. Without a today both comparisons with
        // null are false, which leaves Received or Default.
        return now?.DayOfWeekCode == then.DayOfWeekCode ? RewardItem.eViewType.HighLightTitleBG
            : then.IsRecieved ? RewardItem.eViewType.Received
            : then.DayOfWeekCode < now?.DayOfWeekCode ? RewardItem.eViewType.Mask
            : RewardItem.eViewType.Default;
    }

    /// <summary>
    /// Shows just the first reward of the day. An empty list gives the placeholder, and the third
    /// argument turns false.
    /// </summary>
    public void SetRewardItem(ILoginBonusRewardResponseEntity? today, ILoginBonusRewardResponseEntity day) =>
        rewardItem.SetData(day.RewardList.FirstOrDefault() ?? BeforeTheTeam, GetViewType(today, day), day.RewardList.Count > 0, false);

    /// <summary>Comes in after so many milliseconds.</summary>
    public void Show(double delay)
    {
        // Hidden at once, or the cell would stand there until its turn comes.
        uiAnimation.Hide(true);
        Observable.Timer(TimeSpan.FromMilliseconds(delay)).Subscribe(_ => uiAnimation.Show()).AddTo(this);
    }
}

/// <summary>A day of an event and its reward.</summary>
public sealed class CellViewSpecialLoginBonus : CellViewLoginBonus
{
    public override void SetData(ILoginBonusResponseEntity bonus, ILoginBonusRewardResponseEntity day)
    {
        if (bonus is not EventLoginBonusResponseEntity special || day is not EventLoginBonusRewardResponseEntity { Day: var number })
            return;
        todayTargetArrow.SetActive(special.LoginDayCount == number);
        dayText.Content = $"{number}日目";
        SetRewardItem(bonus.TodayRewardEntity, day);
    }

    public override RewardItem.eViewType GetViewType(ILoginBonusRewardResponseEntity? today, ILoginBonusRewardResponseEntity day)
    {
        var (now, then) = ((today as EventLoginBonusRewardResponseEntity)?.Day, ((EventLoginBonusRewardResponseEntity)day).Day);
        // Days before today count as received without a look at any flag: with today at 3, day 2
        // is Received, day 3 highlighted and day 4 Default. Without a today each day is Default.
        return now == then ? RewardItem.eViewType.HighLightTitleBG
            : then < now ? RewardItem.eViewType.Received
            : RewardItem.eViewType.Default;
    }
}
