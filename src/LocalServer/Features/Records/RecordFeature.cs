/*
 * Answers the request for a team's all-time record. The handler turns the requested id into a team
 * id and looks for a stored Team under it. If there is one, Own builds the whole answer from its
 * career; otherwise TeamFeature.Info supplies a few totals. Nothing here changes a team.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Records;

/// <summary>All-time records; the albums know from here which cards were ever owned.</summary>
public static class RecordFeature
{
    public static void Register(Handlers on) => on.Handle<RecordAllRequestPacket, RecordAllResponsePacket>((request, session) =>
    {
        var id = TeamFaces.IdFrom(session, request.teamId);
        if (session.Documents.Find<Team>(id) is { } team)
            return Own(team);
        // Without a stored team there is no career to read, so the lists and both cup results keep
        // the packet's defaults.
        var info = TeamFeature.Info(session, id);
        return new()
        {
            teamResult = info.teamResult, titleResult = new() { winnerCount = info.winnerCount }, maxTrophy = info.maxTrophy,
            acquiredPlayerCount = info.acquiredPlayerCount,
        };
    });

    static RecordAllResponsePacket Own(Team team)
    {
        var career = team.Career;
        // The position in Titles decides the meaning: 0 to 3 are the fielders' titles, 4 to 7 the
        // pitchers'. The array needs at least eight entries in this order.
        var (t, cups, clubCups) = (career.Titles, career.Cups, career.ClubCups);
        // Games are added up from the results: 5 wins, 3 losses and 1 draw give 9. One cup reads a
        // single entry count, the other one for each of three rounds.
        return new RecordAllResponsePacket
        {
            teamResult = career.ToTeamResult(),
            titleResult = new()
            {
                fielderAvgCount = t[0], fielderRbiCount = t[1], fielderHrCount = t[2], fielderSbCount = t[3], pitcherEraCount = t[4],
                pitcherWCount = t[5], pitcherSvCount = t[6], pitcherSoCount = t[7],
                winnerCount = career.Championships,
            },
            formationResultList = [.. team.OrderCards.Select(o => o.ToResult())],
            playerResultList = [.. career.Cards.Select(c => c.Value.ToPlayerResult(c.Key))],
            maxTrophy = team.MaxTrophy, acquiredPlayerCount = career.Cards.Count,
            ecTeamResult = new()
            {
                entryCount = cups.Entries[0], winnerCount = cups.Places[0], secondCount = cups.Places[1], thirdCount = cups.Places[2],
                games = cups.Win + cups.Lose + cups.Draw, win = cups.Win, lose = cups.Lose, draw = cups.Draw,
            },
            ccTeamResult = new()
            {
                round1EntryCount = clubCups.Entries[0], round2EntryCount = clubCups.Entries[1], finalEntryCount = clubCups.Entries[2],
                winnerCount = clubCups.Places[0], secondCount = clubCups.Places[1], thirdCount = clubCups.Places[2],
                games = clubCups.Win + clubCups.Lose + clubCups.Draw, win = clubCups.Win, lose = clubCups.Lose, draw = clubCups.Draw,
            },
        };
    }
}
