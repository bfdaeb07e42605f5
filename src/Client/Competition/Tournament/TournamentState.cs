using System.Globalization;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>Where a tournament stands at a moment, for the team that looks at it.</summary>
public static class TournamentState
{
    /// <summary>The looks of a tournament's cell.</summary>
    public enum eType { Open, Entry, Match, Close, Ready, ReadyEntry, Cancel, Schedule }

    /// <summary>Announced only: nobody can enter yet.</summary>
    public static bool IsSchedule(this EcSectionResponseEntity section) => section.SectionId < 0;

    public static eType At(EcSectionResponseEntity section, long now)
    {
        var hasEntered = section.EcTeamStatusCode != eEcTeamStatusCode.INVALID;
        return section.IsSchedule() ? eType.Schedule : section.EcSectionStatusCode switch
        {
            eEcSectionStatusCode.OPEN when now < section.EntryEndTime => section.EcTeamStatusCode == eEcTeamStatusCode.ENTRY ? eType.Entry : eType.Open,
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
            return $"開催日　{DayText(section.EntryStartDateTime)} {section.EntryStartDateTime:HH\\:mm}";
        var isOpen = section.EcSectionStatusCode == eEcSectionStatusCode.OPEN;
        var next = NextChange(section, now);
        if (next == long.MaxValue && (!isOpen && section.EcSectionStatusCode != eEcSectionStatusCode.MATCH))
            return $"終了日　{section.ResultShowDateTime.ToString("yyyy/MM/dd", CultureInfo.InvariantCulture)}";
        var left = TimeSpan.FromSeconds(next == long.MaxValue ? 0 : next - now);
        return (isOpen ? "開催まで " : "結果まで ") + (left.Days > 0
            ? string.Format(KivTextConstants.CountdownRestWithDay, left.Days, left.Hours, left.Minutes, left.Seconds)
            : string.Format(KivTextConstants.CountdownRest, left.Hours, left.Minutes, left.Seconds));
    }

    /// <summary>When the server will have something new to say about it.</summary>
    public static long NextChange(EcSectionResponseEntity section, long now)
    {
        var next = section.IsSchedule() ? section.EntryStartTime : section.EcSectionStatusCode switch
        {
            eEcSectionStatusCode.OPEN => section.EntryEndTime,
            eEcSectionStatusCode.MATCH or eEcSectionStatusCode.CLOSE => section.ResultShowTime,
            _ => 0,
        };
        return next > now ? next : long.MaxValue;
    }

    public static string DayText(DateTime day) => day.ToString("MM/dd (ddd)", CultureInfo.GetCultureInfo("ja-JP"));

    static eType Unknown(eEcSectionStatusCode status)
    {
        Debug.LogError($"大会：不正のステータス : {status}");
        return eType.Open;
    }
}
