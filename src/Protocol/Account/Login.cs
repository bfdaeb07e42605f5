/*
 * Holds the login request and shapes its answer for the login bonus screens. Once the response has
 * been read, OnAfterDeserialize turns the raw status numbers into enum fields and the event
 * bonuses into a list of the shared interface type; until then these hold defaults. Season and
 * event bonuses differ in how they find today's reward, one by weekday and the other by day count,
 * and ILoginBonusResponseEntity hides this from the screens. Both entities work out their
 * properties from the wire fields on each read.
 */
using System.Globalization;

namespace Kiv.Protocol;

/// <summary>Deep link and inviting team come from the link that opened the program.</summary>
[ApiPost("login")]
public sealed partial class LoginRequestPacket(
    string advertisingId, string deepLinkId, string deepLinkCode, int parentTeamId = -1)
    : ApiRequest<LoginRequestPacket, LoginResponsePacket>
{
    /// <summary>
    /// The name on the right is the constructor parameter, which hides the field inside an
    /// initializer. The value is copied once, and the field can still be changed afterwards.
    /// </summary>
    [Wire(0)] public string advertisingId = advertisingId;
    [Wire(1)] public string deepLinkId = deepLinkId;
    [Wire(2)] public string deepLinkCode = deepLinkCode;
    [Wire(3)] public int parentTeamId = parentTeamId;
}

public sealed partial class LoginResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int teamId;
    [Wire(2)] public List<TeamDataMigrationResponseEntity> teamDataMigrationList = [];
    [Wire(3)] public SeasonLoginBonusResponseEntity seasonLoginBonusResponseEntity = new();
    [Wire(4)] public List<EventLoginBonusResponseEntity> eventLoginBonusResponseEntityList = [];
    [Wire(5)] public int teamInviteStatus;
    [Wire(6)] public int restStatus; // 7 is reserved

    /// <summary>
    /// Hands out the wire object itself, not a copy. If nothing replaced the initial object, its
    /// reward list is empty and its TodayRewardEntity is null.
    /// </summary>
    public ILoginBonusResponseEntity SeasonLoginBonusResponseEntity => seasonLoginBonusResponseEntity;
    public List<ILoginBonusResponseEntity> EventLoginBonusResponseEntityList { get; private set; } = [];
    /// <summary>
    /// Set in OnAfterDeserialize only, so a later change to teamInviteStatus does not show here.
    /// </summary>
    public eTeamInviteStatusCode TeamInviteStatus;
    public eRestStatusCode RestStatus;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // A List of a class cannot be cast to a List of its interface, so the elements are copied
        // into a new list. A null wire list gives an empty one.
        EventLoginBonusResponseEntityList = [.. eventLoginBonusResponseEntityList ?? []];
        TeamInviteStatus = (eTeamInviteStatusCode)teamInviteStatus;
        RestStatus = (eRestStatusCode)restStatus;
    }
}

/// <summary>What the login bonus screens need of either kind of bonus.</summary>
public interface ILoginBonusResponseEntity
{
    eLoginBonusTypeCode LoginBonusTypeCode { get; }
    string TermText { get; }
    string LoginBonusName { get; }
    /// <summary>
    /// Null when no reward matches the current day, so callers must check it.
    /// </summary>
    ILoginBonusRewardResponseEntity? TodayRewardEntity { get; }
    List<ILoginBonusRewardResponseEntity> LoginBonusRewardEntityList { get; }
}

/// <summary>The rewards of one day.</summary>
public interface ILoginBonusRewardResponseEntity
{
    List<RewardResponseEntity> RewardList { get; }
}

public sealed partial class SeasonLoginBonusResponseEntity : ResponseEntity, ILoginBonusResponseEntity
{
    [Wire(0)] public int seasonLoginBonusId;
    [Wire(1)] public string seasonLoginBonusName = "";
    [Wire(2)] public int curDayOfWeekCode;
    [Wire(3)] public List<SeasonLoginBonusRewardResponseEntity> seasonLoginBonusRewardList = [];
    [Wire(4)] public int season;

    public string LoginBonusName => seasonLoginBonusName;
    public DayOfWeekCode CurDayOfWeekCode => (DayOfWeekCode)curDayOfWeekCode;
    /// <summary>
    /// Find returns the first match, or null if the list is null or has no entry for the current
    /// weekday.
    /// </summary>
    public ILoginBonusRewardResponseEntity? TodayRewardEntity =>
        seasonLoginBonusRewardList?.Find(reward => reward.DayOfWeekCode == CurDayOfWeekCode);
    /// <summary>
    /// Builds a new list on each read; adding to it leaves the wire list alone, but the elements
    /// are shared.
    /// </summary>
    public List<ILoginBonusRewardResponseEntity> LoginBonusRewardEntityList => [.. seasonLoginBonusRewardList ?? []];
    public string TermText => string.Create(CultureInfo.InvariantCulture, $"{season}シーズン");
    public eLoginBonusTypeCode LoginBonusTypeCode => eLoginBonusTypeCode.Season;
}

public sealed partial class SeasonLoginBonusRewardResponseEntity : ResponseEntity, ILoginBonusRewardResponseEntity
{
    [Wire(0)] public int dayOfWeekCode;
    [Wire(1)] public bool isReceived;
    [Wire(2)] public List<RewardResponseEntity> rewardList = [];

    public DayOfWeekCode DayOfWeekCode => (DayOfWeekCode)dayOfWeekCode;
    public bool IsRecieved => isReceived;
}

public sealed partial class EventLoginBonusResponseEntity : ResponseEntity, ILoginBonusResponseEntity
{
    [Wire(0)] public int eventLoginBonusId;
    [Wire(1)] public string eventLoginBonusName = "";
    [Wire(2)] public int loginDayCount;
    [Wire(3)] public List<EventLoginBonusRewardResponseEntity> eventLoginBonusRewardList = [];
    [Wire(4)] public int graphicId;
    [Wire(5)] public long limitTime;

    public string LoginBonusName => eventLoginBonusName;
    /// <summary>
    /// With loginDayCount 3 this gives the first reward whose Day is 3, or null if there is none.
    /// </summary>
    public ILoginBonusRewardResponseEntity? TodayRewardEntity =>
        eventLoginBonusRewardList?.Find(reward => reward.Day == loginDayCount);
    public List<ILoginBonusRewardResponseEntity> LoginBonusRewardEntityList => [.. eventLoginBonusRewardList ?? []];
    /// <summary>
    /// The invariant culture keeps the slash and colon as written, and the Japanese ending is
    /// copied as literal text: 5 March, 14:00 gives 03/05 14:00まで. The year is not shown.
    /// </summary>
    public string TermText => WallClock(limitTime).ToString("MM/dd HH:mmまで", CultureInfo.InvariantCulture);
    public eLoginBonusTypeCode LoginBonusTypeCode => eLoginBonusTypeCode.Event;
}

public sealed partial class EventLoginBonusRewardResponseEntity : ResponseEntity, ILoginBonusRewardResponseEntity
{
    [Wire(0)] public int day;
    [Wire(1)] public List<RewardResponseEntity> rewardList = [];
}
