using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>
/// Something that is due at a time of day, or every so often. The time is the game's own, the same on every computer.
/// What fell due while nobody was logged in, or while the window was away, is done once afterwards.
/// </summary>
public abstract class KivScheduleTaskBase
{
    public eKivScheduleRepeatType repeatType;

    /// <summary>The time of day of the first run; with <see cref="eKivScheduleRepeatType.AsInterval"/> the time between two.</summary>
    public int hour;
    public int minutes;

    protected DateTime scheduleDate;

    TimeSpan Time => new(hour, minutes, 0);

    TimeSpan Interval => repeatType == eKivScheduleRepeatType.AsInterval ? Time : repeatType.RepaetInterval();

    public abstract void ExecTask();

    public virtual DateTime GetScheduleTime(bool resetScheduleDate)
    {
        var now = ApiTimeUtil.Now;
        // Never the moment that has just been: the clock may still show it.
        var next = !resetScheduleDate ? scheduleDate + Interval
            : repeatType == eKivScheduleRepeatType.AsInterval ? now + Time
            : now.Date + Time;
        if (repeatType != eKivScheduleRepeatType.None)
            while (next < now)
                next += Interval;
        return next;
    }

    public void Start(bool resetScheduleDate)
    {
        if (repeatType == eKivScheduleRepeatType.AsInterval && Interval <= TimeSpan.Zero)
        {
            Debug.LogError($"{GetType().Name} has no interval.");
            return;
        }
        var manager = KivScheduleManager.instance;
        var isTimed = false;
        ApiTimeUtil.UtcNow.Where(_ => TeamDataModel.IsLoggedin && !manager.IsStopping)
            .Where(_ =>
            {
                if (!isTimed)
                    (scheduleDate, isTimed) = (GetScheduleTime(resetScheduleDate), true);
                return ApiTimeUtil.Now >= scheduleDate;
            })
            .Take(1)
            .Subscribe(_ =>
            {
                ExecTask();
                if (repeatType != eKivScheduleRepeatType.None)
                    Start(false);
            })
            .AddTo(manager);
    }
}

/// <summary>Asks the server again; the answer fills the stores.</summary>
public sealed class ReloadDataScheduleTask : KivScheduleTaskBase
{
    public enum eReloadTarget { Home, TeamInfo }

    public eReloadTarget reloadTarget;

    public override void ExecTask()
    {
        if (reloadTarget == eReloadTarget.Home)
            new HomeRequestPacket { isQuiet = true }.Request();
        else if (reloadTarget == eReloadTarget.TeamInfo)
            new TeamInfoRequestPacket { isQuiet = true }.Request();
    }
}

/// <summary>Sets a preference back.</summary>
public sealed class ResetPrefScheduleTask : KivScheduleTaskBase
{
    public enum ePrefValueType { Int, Float, String }

    public ePrefValueType prefValueType;
    public string prefKey = "";
    public int intPrefValue;
    public float floatPrefValue;
    public string stringPrefValue = "";

    public override void ExecTask()
    {
        switch (prefValueType)
        {
            case ePrefValueType.Int: Preferences.SetInt(prefKey, intPrefValue); break;
            case ePrefValueType.Float: Preferences.SetFloat(prefKey, floatPrefValue); break;
            case ePrefValueType.String: Preferences.SetString(prefKey, stringPrefValue); break;
        }
        Preferences.Save();
    }
}

public static class eKivScheduleRepeatTypeEx
{
    public static TimeSpan RepaetInterval(this eKivScheduleRepeatType repeatType) => repeatType switch
    {
        eKivScheduleRepeatType.EveryHour => TimeSpan.FromHours(1),
        eKivScheduleRepeatType.EveryDay => TimeSpan.FromDays(1),
        _ => TimeSpan.Zero,
    };
}
