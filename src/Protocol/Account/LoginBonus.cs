/*
 * Gives the login bonus screens one view of season and event bonuses through two interfaces. Each
 * bonus entity receives raw wire fields, and its OnAfterDeserialize then prepares the reward list
 * and today's reward once and stores them. That method has to run before the properties are read;
 * before it, the lists are empty and today's reward is null. The weekday selects today's reward
 * for a season bonus, the login day count for an event bonus.
 */
using System.Globalization;

namespace Kiv.Protocol;

/// <summary>What the login bonus screens need of either kind of bonus.</summary>
public interface ILoginBonusResponseEntity
{
    eLoginBonusTypeCode LoginBonusTypeCode { get; }
    string TermText { get; }
    string LoginBonusName { get; }
    /// <summary>
    /// Can be null even after deserialization, when no reward matches the current day.
    /// </summary>
    ILoginBonusRewardResponseEntity? TodayRewardEntity { get; }
    List<ILoginBonusRewardResponseEntity> LoginBonusRewardEntityList { get; }
}

/// <summary>The rewards of one day.</summary>
public interface ILoginBonusRewardResponseEntity
{
    List<RewardResponseEntity> RewardList { get; }
}

public sealed class SeasonLoginBonusResponseEntity : ResponseEntity, ILoginBonusResponseEntity
{
    [Wire(0)] public int seasonLoginBonusId;
    [Wire(1)] public string seasonLoginBonusName = "";
    [Wire(2)] public int curDayOfWeekCode;
    [Wire(3)] public List<SeasonLoginBonusRewardResponseEntity> seasonLoginBonusRewardList = [];
    [Wire(4)] public int season;

    public int SeasonLoginBonusId => seasonLoginBonusId;
    public string LoginBonusName => seasonLoginBonusName;
    public DayOfWeekCode CurDayOfWeekCode => (DayOfWeekCode)curDayOfWeekCode;
    public ILoginBonusRewardResponseEntity? TodayRewardEntity { get; private set; }
    /// <summary>
    /// The same list object is returned on each read, so a caller that changes it changes it for
    /// other readers too.
    /// </summary>
    public List<ILoginBonusRewardResponseEntity> LoginBonusRewardEntityList { get; private set; } = [];
    /// <summary>
    /// Needs only the season number, so it is worked out on each read: season 12 gives 12シーズン.
    /// </summary>
    public string TermText => string.Create(CultureInfo.InvariantCulture, $"{season}シーズン");
    public eLoginBonusTypeCode LoginBonusTypeCode => eLoginBonusTypeCode.Season;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        // A null result becomes an empty list, so the two steps below need no null check; today's
        // reward is then null.
        var rewards = seasonLoginBonusRewardList.DeserializeOrDefault(header) ?? [];
        LoginBonusRewardEntityList = [.. rewards];
        // Compares both sides as enum values and takes the first match if a weekday occurs twice.
        TodayRewardEntity = rewards.Find(reward => reward.DayOfWeekCode == CurDayOfWeekCode);
    }
}

public sealed class SeasonLoginBonusRewardResponseEntity : ResponseEntity, ILoginBonusRewardResponseEntity
{
    [Wire(0)] public int dayOfWeekCode;
    [Wire(1)] public bool isReceived;
    [Wire(2)] public List<RewardResponseEntity> rewardList = [];

    public DayOfWeekCode DayOfWeekCode => (DayOfWeekCode)dayOfWeekCode;
    public bool IsRecieved => isReceived;
    public List<RewardResponseEntity> RewardList => rewardList;

    /// <summary>
    /// Passes the header on to the day's rewards. The return value is dropped, and RewardList goes
    /// on returning the field's own list.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header) => rewardList.DeserializeOrDefault(header);
}

public sealed class EventLoginBonusResponseEntity : ResponseEntity, ILoginBonusResponseEntity
{
    [Wire(0)] public int eventLoginBonusId;
    [Wire(1)] public string eventLoginBonusName = "";
    [Wire(2)] public int loginDayCount;
    [Wire(3)] public List<EventLoginBonusRewardResponseEntity> eventLoginBonusRewardList = [];
    [Wire(4)] public int graphicId;
    [Wire(5)] public long limitTime;

    public int EventLoginBonusId => eventLoginBonusId;
    public string LoginBonusName => eventLoginBonusName;
    public int LoginDayCount => loginDayCount;
    public ILoginBonusRewardResponseEntity? TodayRewardEntity { get; private set; }
    public List<ILoginBonusRewardResponseEntity> LoginBonusRewardEntityList { get; private set; } = [];
    public int GraphicId => graphicId;
    /// <summary>
    /// Empty until OnAfterDeserialize has run, because the header is needed to turn limitTime into
    /// a date.
    /// </summary>
    public string TermText { get; private set; } = "";
    public eLoginBonusTypeCode LoginBonusTypeCode => eLoginBonusTypeCode.Event;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        var rewards = eventLoginBonusRewardList.DeserializeOrDefault(header) ?? [];
        LoginBonusRewardEntityList = [.. rewards];
        // With a login day count of 5, the first entry whose Day is 5 is today's; a count beyond
        // the listed days gives null.
        TodayRewardEntity = rewards.Find(reward => reward.Day == LoginDayCount);
        // Slash and colon stay as written under the invariant culture, whatever the device's
        // language.
        TermText = header.ToDateTime(limitTime).ToString("MM/dd HH:mmまで", CultureInfo.InvariantCulture);
    }
}

public sealed class EventLoginBonusRewardResponseEntity : ResponseEntity, ILoginBonusRewardResponseEntity
{
    [Wire(0)] public int day;
    [Wire(1)] public List<RewardResponseEntity> rewardList = [];

    public int Day => day;
    public List<RewardResponseEntity> RewardList => rewardList;

    public override void OnAfterDeserialize(ApiResponseMeta header) => rewardList.DeserializeOrDefault(header);
}
