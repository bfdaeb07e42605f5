using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

public static class ClubAnswers
{
    public static int Trophies(Session session, Club club) => club.Members.Sum(m => session.World.Rival(m.TeamId)?.Trophy ?? session.Documents.Find<LocalServer.Teams.Team>(m.TeamId)?.Trophy ?? 0);

    public static ClubInfoResponseEntity Info(Session session, Club club)
    {
        var trophies = Trophies(session, club);
        return new()
        {
            clubId = club.Id, clubType = (int)club.Type, clubName = club.Name, clubComment = club.Comment, member = club.Members.Count, trophy = trophies,
            entryCondition = (int)club.Entry, trophyLimit = club.TrophyLimit, score = trophies,
        };
    }
}
