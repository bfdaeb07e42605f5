/*
 * Works out a tournament's look, its time text and the moment to ask the server again, from the
 * section and a time in unix seconds that the caller passes in. StageEnd supplies the end of the
 * current stage to both TimeText and NextChange. The server's status may lag behind the clock, so
 * status and time are weighed together.
 */
using System.Globalization;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>Where a tournament stands at a moment, for the team that looks at it.</summary>
public static class TournamentState
{
    /// <summary>
    /// Seconds: a stage that ended at 100 and is still reported at 103 is asked about again at 108.
    /// </summary>
    const int AskAgain = 5;

    /// <summary>The looks of a tournament's cell.</summary>
    public enum eType { Open, Entry, Match, Close, Ready, ReadyEntry, Cancel, Schedule }

    /// <summary>Announced only: nobody can enter yet.</summary>
    public static bool IsSchedule(this EcSectionResponseEntity section) => section.SectionId < 0;

    /// <summary>
    /// With entry ending at 1000, an OPEN section is Entry or Open at 999 and ReadyEntry or Ready
    /// at 1000. A CLOSE section stays on Match until ResultShowTime, so the outcome is not given
    /// away early.
    /// </summary>
    public static eType At(EcSectionResponseEntity section, long now)
    {
        var hasEntered = section.EcTeamStatusCode != eEcTeamStatusCode.INVALID;
        return section.IsSchedule() ? eType.Schedule : section.EcSectionStatusCode switch
        {
            eEcSectionStatusCode.OPEN when now < section.EntryEndTime =>
                section.EcTeamStatusCode == eEcTeamStatusCode.ENTRY ? eType.Entry : eType.Open,
            eEcSectionStatusCode.OPEN => hasEntered ? eType.ReadyEntry : eType.Ready,
            eEcSectionStatusCode.MATCH => now < section.ResultShowTime ? eType.Match : eType.ReadyEntry,
            eEcSectionStatusCode.CLOSE => now < section.ResultShowTime ? eType.Match : eType.Close,
            eEcSectionStatusCode.CANCEL => eType.Cancel,
            _ => Unknown(section.EcSectionStatusCode),
        };
    }

    /// <summary>How long until the next thing happens, or when it was or will be.</summary>
    public static string TimeText(EcSectionResponseEntity section, long now)
    {
        if (section.IsSchedule())
            return $"開催日　{DayText(section.EntryStartDateTime)}　受付{section.EntryStartDateTime:HH\\:mm}〜";
        var isOpen = section.EcSectionStatusCode == eEcSectionStatusCode.OPEN;
        // Shows a date when there is nothing to count down to: the status has no stage end, or the
        // section is closed and its result time has come.
        if (StageEnd(section) is not { } end || section.EcSectionStatusCode == eEcSectionStatusCode.CLOSE && end <= now)
            return $"終了日　{section.ResultShowDateTime.ToString("yyyy/MM/dd", CultureInfo.InvariantCulture)}";
        // Stays at zero while the server still reports a stage that is over. A remainder of 90,061
        // seconds splits into 1 day, 1 hour, 1 minute and 1 second.
        var left = TimeSpan.FromSeconds(Math.Max(0, end - now));
        return (isOpen ? "開催まで " : "結果まで ") + (left.Days > 0
            ? string.Format(KivTextConstants.CountdownRestWithDay, left.Days, left.Hours, left.Minutes, left.Seconds)
            : string.Format(KivTextConstants.CountdownRest, left.Hours, left.Minutes, left.Seconds));
    }

    /// <summary>When the server will have something new to say about it. Its clock may be a little behind: then soon.</summary>
    public static long NextChange(EcSectionResponseEntity section, long now) =>
        StageEnd(section) is not { } end ? long.MaxValue
        : end > now ? end
        : section.EcSectionStatusCode == eEcSectionStatusCode.CLOSE && !section.IsSchedule() ? long.MaxValue
        : now + AskAgain;

    /// <summary>
    /// Null means that no further change is expected, which NextChange turns into long.MaxValue.
    /// </summary>
    static long? StageEnd(EcSectionResponseEntity section) =>
        section.IsSchedule() ? section.EntryStartTime : section.EcSectionStatusCode switch
    {
        eEcSectionStatusCode.OPEN => section.EntryEndTime,
        eEcSectionStatusCode.MATCH or eEcSectionStatusCode.CLOSE => section.ResultShowTime,
        _ => null,
    };

    /// <summary>
    /// The fixed culture keeps the weekday in Japanese whatever the device is set to.
    /// </summary>
    public static string DayText(DateTime day) => day.ToString("MM/dd (ddd)", CultureInfo.GetCultureInfo("ja-JP"));

    /// <summary>
    /// Logs the status and falls back to Open, so an unexpected value does not break the list.
    /// </summary>
    static eType Unknown(eEcSectionStatusCode status)
    {
        Debug.LogError($"大会：不正のステータス : {status}");
        return eType.Open;
    }
}
