using Kiv.Protocol;

namespace Kiv.LocalServer.Serving;

/// <summary>Days and weekdays as the players see them.</summary>
public static class JapaneseTime
{
    const long Offset = 9 * 3600, Day = 86400;

    public static int DayOf(long now) => (int)((now + Offset) / Day);
    public static int HourOf(long now) => (int)((now + Offset) % Day / 3600);
    public static long StartOf(int day) => day * Day - Offset;

    /// <summary>Weeks begin on Monday.</summary>
    public static int WeekOf(int day) => (day + 3) / 7;
    public static int MondayOf(int week) => week * 7 - 3;

    /// <summary>1 January 1970 was a Thursday.</summary>
    public static DayOfWeekCode WeekdayOf(int day) => (DayOfWeekCode)((day + 4) % 7 + 1);
}
