using R3;

namespace Kiv.Protocol;

/// <summary>The one clock of the game. It follows the server and runs on real time between two answers.</summary>
public static class ApiTimeUtil
{
    const int TickBits = 10;

    public static readonly DateTime UNIX_EPOCH_DATE_TIME = DateTime.UnixEpoch;

    static readonly ReactiveProperty<DateTime> _utcNow = new(DateTime.UtcNow);

    // Server time in 1/1024 seconds since the epoch.
    static long _localTick = ToUnixTime(DateTime.UtcNow) << TickBits;
    static long _lastFrame;

    /// <summary>Whole seconds; publishes once a second.</summary>
    public static ReadOnlyReactiveProperty<DateTime> UtcNow => _utcNow;

    public static void SetServerTime(long unixTime) => Interlocked.Exchange(ref _localTick, unixTime << TickBits);

    /// <summary>Called once a frame with the real seconds since the program started.</summary>
    public static void Update(double realtimeSinceStartup)
    {
        // Whole ticks on both sides of the difference, so that no frame loses a fraction.
        var frame = (long)(realtimeSinceStartup * (1 << TickBits));
        Interlocked.Add(ref _localTick, Math.Max(0, frame - _lastFrame));
        _lastFrame = frame;
        _utcNow.Value = ToDateTime(Interlocked.Read(ref _localTick) >> TickBits);
    }

    public static long ToUnixTime(DateTime dateTime) =>
        (dateTime.ToUniversalTime() - UNIX_EPOCH_DATE_TIME).Ticks / TimeSpan.TicksPerSecond;

    public static long ToUnixTime(DateTime dateTime, TimeZoneCode zone) => ToUnixTime(dateTime) - OffsetSeconds(zone);

    public static DateTime ToDateTime(long unixTime) => UNIX_EPOCH_DATE_TIME.AddSeconds(unixTime);

    /// <summary>The wall clock of that zone, though marked UTC: never convert it to local time again.</summary>
    public static DateTime ToDateTime(long unixTime, TimeZoneCode zone) => ToDateTime(unixTime + OffsetSeconds(zone));

    /// <summary>
    /// The zone in which the game shows every time: the one of the server's last answer.
    /// A computer far from home would otherwise be hours off in every countdown.
    /// </summary>
    public static TimeZoneCode DisplayZone { get; set; } = TimeZoneCode.JST;

    /// <summary>The server's time on the wall clock of <see cref="DisplayZone"/>: compare it with times taken from answers.</summary>
    public static DateTime Now => ToDateTime(ToUnixTime(UtcNow.CurrentValue), DisplayZone);

    /// <summary>No zone is UTC.</summary>
    static long OffsetSeconds(TimeZoneCode zone) =>
        (long)(CodeConvertion.timeZoneInfoMap.GetValueOrDefault(zone)?.BaseUtcOffset.TotalSeconds ?? 0);
}
