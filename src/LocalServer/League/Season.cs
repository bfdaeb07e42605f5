using System.Text.Json.Serialization;
using Kiv.LocalServer.Storage;
using Kiv.Protocol;

namespace Kiv.LocalServer.League;

/// <summary>
/// One league in one season. Its matches are found by its id: those with the player's team as <see cref="PlayedSeries"/>,
/// while those of rivals only are played again from their seeds when somebody looks.
/// </summary>
public sealed class Season
{
    /// <summary>The player's team, or 0 in a league of rivals only.</summary>
    public int TeamId { get; set; }
    public int Number { get; set; }
    public eLeagueRankCode Rank { get; set; }
    public int Group { get; set; }

    /// <summary>First pitch of the first week, in unix seconds.</summary>
    public long Start { get; set; }

    /// <summary>Days on which the player was here, and the last of them.</summary>
    public int Logins { get; set; }
    public int LoginDay { get; set; }

    public int PlayedWeeks { get; set; }

    /// <summary>Trophies that the team has lost with the season's end.</summary>
    public int Faded { get; set; }

    /// <summary>The ten teams, from the first look at them on.</summary>
    public int[]? Members { get; set; }

    /// <summary>The day's gift may have come in the season before.</summary>
    public void CountLogin(int today)
    {
        if (LoginDay != today)
            (LoginDay, Logins) = (today, Logins + 1);
    }

    [JsonIgnore] public bool IsOver => PlayedWeeks == Schedule.Weeks;
    [JsonIgnore] public long Id => TeamId > 0 ? TeamId * 1000L + Number : Number * 1000L + (int)Rank * 10 + Group;
}

/// <summary>The league life of one team: the running season and the one before.</summary>
public sealed class LeagueBook : TeamDocument, IDocument
{
    public static string Kind => "league";
    public Season? Current { get; set; }
    public Season? Last { get; set; }

    /// <summary>The last season has ended and nobody has told the player yet.</summary>
    public bool IsReportDue { get; set; }

    /// <summary>The session that has received the report. Until its player is seen at home, the next one receives it again.</summary>
    public string ReportSession { get; set; } = "";
}
