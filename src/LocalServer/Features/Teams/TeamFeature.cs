/*
 * Answers requests to look at a team or a single card, and changes name, comment and emblem of the
 * player's own team. Lookups first try the stored Team document and turn to RivalAnswers or the
 * league's data when there is none. Changes work on session.Team and answer with a freshly built
 * TeamInfo. Register also hands TeamAnswers.Renew to the handlers, so that repeated answers can be
 * brought up to date.
 */
using Kiv.LocalServer.Features.Leagues;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Teams;

/// <summary>Looking at teams, and changing the face of one's own.</summary>
public static class TeamFeature
{
    public static void Register(Handlers on)
    {
        on.Renew(TeamAnswers.Renew);
        on.Handle<TeamInfoRequestPacket, TeamInfoResponsePacket>((request, session) =>
        {
            var id = TeamFaces.IdFrom(session, request.teamId);
            // An id that belongs to neither a stored team nor a rival is refused inside
            // RivalAnswers.Full.
            return session.Documents.Find<Team>(id) is { } team ? Own(session, team) : RivalAnswers.Full(session, id);
        });
        on.Handle<SimpleTeamInfoRequestPacket, SimpleTeamInfoResponsePacket>((request, session) =>
            new() { teamInfo = Info(session, TeamFaces.IdFrom(session, request.teamId)) });
        on.Handle<TeamPlayerInfoRequestPacket, TeamPlayerInfoResponsePacket>(OneCard);
        on.Handle<TeamChangeNameRequestPacket, TeamChangeNameResponsePacket>(ChangeName);
        on.Handle<TeamChangeCommentRequestPacket, TeamChangeCommentResponsePacket>(ChangeComment);
        on.Handle<TeamChangeEmblemRequestPacket, TeamChangeEmblemResponsePacket>(ChangeEmblem);
    }

    /// <summary>
    /// Stock is shown only to the team's owner. Others get a truly empty list, without the empty
    /// place that TeamAnswers.Stock adds at the end.
    /// </summary>
    static TeamInfoResponsePacket Own(Session session, Team team) => new()
    {
        teamInfo = TeamAnswers.Info(session, team),
        teamFormationList = TeamAnswers.OrderCards(team),
        teamDeckList = TeamAnswers.Decks(team),
        fielderTeamPlayerList = TeamAnswers.Fielders(session.World, team),
        pitcherTeamPlayerList = TeamAnswers.Pitchers(session.World, team),
        teamStockPlayerList = team.Id == session.Account.TeamId ? TeamAnswers.Stock(session.World, team) : [],
        freeTeamEmblemList = TeamAnswers.FreeEmblems(team),
        specialTeamEmblemList = TeamAnswers.SpecialEmblems(team),
        topTeamPennantList = TeamAnswers.Pennants(session, team.Pennants, TeamAnswers.TopPennants),
        allTeamPennantList = TeamAnswers.Pennants(session, team.Pennants),
    };

    /// <summary>
    /// Chooses between stored team and rival in the same way as the full request, but builds the
    /// profile alone.
    /// </summary>
    public static TeamInfoResponseEntity Info(Session session, int id) =>
        session.Documents.Find<Team>(id) is { } team ? TeamAnswers.Info(session, team) : RivalAnswers.Info(session, id);

    /// <summary>
    /// Searches in three steps: the stored team's cards, the rival's lineup for the coming week,
    /// and last the card kept in the league's tables. Only when all three fail is the player
    /// reported as not found.
    /// </summary>
    static TeamPlayerInfoResponsePacket OneCard(TeamPlayerInfoRequestPacket request, Session session)
    {
        var id = TeamFaces.IdFrom(session, request.teamId);
        if (session.Documents.Find<Team>(id)?.FindCard(request.uniquePlayerId) is { } own)
            return new() { teamPlayer = TeamAnswers.ToAnswer(session.World, own) };
        // A card from a title table may have left its team since.
        var line = LeagueAnswers.CardsOf(session, id).GetValueOrDefault(request.uniquePlayerId);
        var (season, week) = LeagueClock.NextOf(session, session.Account.TeamId);
        var card = session.World.Rival(id)?.LineupIn(season, week).Cards.FirstOrDefault(c => c.UniqueId == request.uniquePlayerId) ?? line?.Card
            ?? throw new Refusal(eKivApiErrorCode.PLAYER_NOT_FOUND, "選手が見つかりません。");
        // A lineup card that has no line in the tables passes null here and appears with fresh
        // figures.
        return new() { teamPlayer = TeamAnswers.ToAnswer(session.World, card, line?.Figures) };
    }

    static TeamChangeNameResponsePacket ChangeName(TeamChangeNameRequestPacket request, Session session)
    {
        var team = session.Team;
        var name = TextRules.TeamName(request.teamName);
        // Checked before anything is written, so a refusal keeps both name and count. With one
        // right left the change succeeds and leaves 0; the next attempt is refused.
        Refusal.Unless(team.NamingRight > 0, eKivApiErrorCode.LACK_OF_NAMING_RIGHT, "チーム名はこれ以上変更できません。");
        team.Name = name;
        team.NamingRight--;
        return new() { teamInfo = TeamAnswers.Info(session, team) };
    }

    static TeamChangeCommentResponsePacket ChangeComment(TeamChangeCommentRequestPacket request, Session session)
    {
        var team = session.Team;
        // What TextRules returns is stored, not the text of the request. Unlike the name, a
        // comment uses up no right.
        team.Comment = TextRules.Comment(request.comment);
        return new() { teamInfo = TeamAnswers.Info(session, team) };
    }

    static TeamChangeEmblemResponsePacket ChangeEmblem(TeamChangeEmblemRequestPacket request, Session session)
    {
        var team = session.Team;
        // Only an emblem in the team's own collection can be worn, whether free or special; both
        // kinds are kept in team.Emblems.
        Refusal.Unless(team.Emblems.Contains(request.teamEmblemId), eKivApiErrorCode.TEAM_EMBLEM_NOT_GAIN, "このエンブレムはまだ獲得していません。");
        team.EmblemId = request.teamEmblemId;
        return new() { teamInfo = TeamAnswers.Info(session, team) };
    }
}
