using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Cups;

/// <summary>What a tournament leaves behind in the careers of those who have played in it.</summary>
public static class CupRecords
{
    public static CupRecord Of(Team team, Cup cup) => cup.Kind.IsForClubs ? team.Career.ClubCups : team.Career.Cups;

    /// <summary>Of one that the team has played in, once.</summary>
    public static void Count(Session session, Cup cup, LeagueTable table)
    {
        var book = RivalBook.Of(session, session.Team.Id);
        foreach (var line in table.Teams)
            if (line.TeamId == session.Team.Id)
                Count(session, cup, line, Of(session.Team, cup), session.Team.Pennants);
            else if (session.World.Rival(line.TeamId) != null && book.Of(session.World, line.TeamId) is var rival)
                Count(session, cup, line, cup.Kind.IsForClubs ? rival.ClubCups ??= new() : rival.Cups ??= new(), rival.Pennants ??= []);
        if (IsFinal(cup))
            book.LastFinal = Math.Max(book.LastFinal, cup.Id);
    }

    /// <summary>Everybody may see how the clubs' final has ended, and then its winners have their pennants.</summary>
    public static void CountFinal(Session session, Cup cup, LeagueTable table)
    {
        if (IsFinal(cup) && RivalBook.Look(session, session.Team.Id).LastFinal < cup.Id)
            Count(session, cup, table);
    }

    static bool IsFinal(Cup cup) => cup.Kind.Stage == eEventConventionTypeCode.CC_FINAL;

    static void Count(Session session, Cup cup, LeagueTable.TeamLine line, CupRecord record, List<Pennant> pennants)
    {
        if (cup.Kind.Groups == 1 && line.Place <= record.Places.Length)
        {
            record.Places[line.Place - 1]++;
            if (cup.Kind.IsForClubs)
                pennants.Insert(0, new Pennant(CupFeature.PennantBeforeClubs + line.Place, session.Now));
        }
        (record.Win, record.Lose, record.Draw) = (record.Win + line.Win, record.Lose + line.Lose, record.Draw + line.Draw);
    }
}
