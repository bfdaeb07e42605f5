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
            return session.Documents.Find<Team>(id) is { } team ? Own(session, team) : Rival(session, id);
        });
        on.Handle<SimpleTeamInfoRequestPacket, SimpleTeamInfoResponsePacket>((request, session) =>
            new() { teamInfo = Info(session, TeamFaces.IdFrom(session, request.teamId)) });
        on.Handle<TeamPlayerInfoRequestPacket, TeamPlayerInfoResponsePacket>(OneCard);
        on.Handle<TeamChangeNameRequestPacket, TeamChangeNameResponsePacket>(ChangeName);
        on.Handle<TeamChangeCommentRequestPacket, TeamChangeCommentResponsePacket>(ChangeComment);
        on.Handle<TeamChangeEmblemRequestPacket, TeamChangeEmblemResponsePacket>(ChangeEmblem);
    }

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
        topTeamPennantList = TeamAnswers.Pennants(session, team, 3),
        allTeamPennantList = TeamAnswers.Pennants(session, team),
    };

    /// <summary>A rival has one lineup, shown for all three decks.</summary>
    static TeamInfoResponsePacket Rival(Session session, int id)
    {
        var lineup = (session.World.Rival(id) ?? throw TeamFaces.Unknown()).LineupIn(LeagueClock.SeasonOf(session, session.Account.TeamId));
        var deck = new Deck { OrderCardId = lineup.OrderCardId, Slots = [.. lineup.Cards.Select(c => c.UniqueId)] };
        var cards = LeagueAnswers.CardsOf(session, id);
        var players = lineup.Cards.Select(c => TeamAnswers.ToAnswer(session.World, c, cards.GetValueOrDefault(c.UniqueId)?.Figures))
            .ToList();
        return new TeamInfoResponsePacket
        {
            teamInfo = Info(session, id),
            teamFormationList = [new TeamFormationResponseEntity
            {
                formationId = lineup.OrderCardId, formationResult = { formationId = lineup.OrderCardId },
            }],
            teamDeckList = [.. Enumerable.Range(0, 3).Select(i => TeamAnswers.ToAnswer(deck, i))],
            fielderTeamPlayerList = players[..Lineup.Starters],
            pitcherTeamPlayerList = players[Lineup.Starters..],
        };
    }

    public static TeamInfoResponseEntity Info(Session session, int id)
    {
        if (session.Documents.Find<Team>(id) is { } team)
            return TeamAnswers.Info(session, team);
        var rival = session.World.Rival(id) ?? throw TeamFaces.Unknown();
        var info = TeamAnswers.Profile<TeamInfoResponseEntity>(TeamFaces.Of(session, id), TeamFaces.LastAccess(session, id));
        info.leagueInfo = LeagueAnswers.Short(session, id);
        info.leagueRank = (int)rival.Rank;
        info.maxLeagueRank = (int)rival.Rank;
        info.maxTrophy = rival.MaxTrophy;
        var games = rival.SeasonsPlayed * 108;
        info.totalWin = games * (45 + id % 11) / 100;
        info.winnerCount = rival.SeasonsPlayed / 9;
        info.teamResult = new TeamResultResponseEntity { games = games, win = info.totalWin, lose = games - info.totalWin };
        info.acquiredPlayerCount = 20 + rival.SeasonsPlayed * 6;
        return info;
    }

    static TeamPlayerInfoResponsePacket OneCard(TeamPlayerInfoRequestPacket request, Session session)
    {
        var id = TeamFaces.IdFrom(session, request.teamId);
        if (session.Documents.Find<Team>(id)?.FindCard(request.uniquePlayerId) is { } own)
            return new() { teamPlayer = TeamAnswers.ToAnswer(session.World, own) };
        // A card from a title table may have left its team since.
        var line = LeagueAnswers.CardsOf(session, id).GetValueOrDefault(request.uniquePlayerId);
        var season = LeagueClock.SeasonOf(session, session.Account.TeamId);
        var card = session.World.Rival(id)?.LineupIn(season).Cards.FirstOrDefault(c => c.UniqueId == request.uniquePlayerId) ?? line?.Card
            ?? throw new Refusal(eKivApiErrorCode.PLAYER_NOT_FOUND, "選手が見つかりません。");
        return new() { teamPlayer = TeamAnswers.ToAnswer(session.World, card, line?.Figures) };
    }

    static TeamChangeNameResponsePacket ChangeName(TeamChangeNameRequestPacket request, Session session)
    {
        var team = session.Team;
        var name = TextRules.TeamName(request.teamName);
        Refusal.Unless(team.NamingRight > 0, eKivApiErrorCode.LACK_OF_NAMING_RIGHT, "チーム名はこれ以上変更できません。");
        team.Name = name;
        team.NamingRight--;
        return new() { teamInfo = TeamAnswers.Info(session, team) };
    }

    static TeamChangeCommentResponsePacket ChangeComment(TeamChangeCommentRequestPacket request, Session session)
    {
        var team = session.Team;
        team.Comment = TextRules.Comment(request.comment);
        return new() { teamInfo = TeamAnswers.Info(session, team) };
    }

    static TeamChangeEmblemResponsePacket ChangeEmblem(TeamChangeEmblemRequestPacket request, Session session)
    {
        var team = session.Team;
        Refusal.Unless(team.Emblems.Contains(request.teamEmblemId), eKivApiErrorCode.TEAM_EMBLEM_NOT_GAIN, "このエンブレムはまだ獲得していません。");
        team.EmblemId = request.teamEmblemId;
        return new() { teamInfo = TeamAnswers.Info(session, team) };
    }
}
