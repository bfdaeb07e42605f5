/*
 * Connects the chat requests to the stored ClubChat of the player's club. Send checks and posts a
 * text and then lets ClubTalk react to it; Share looks up a played match and posts it with the
 * data the client needs to show it. TellPractice is called with the rounds of a practice series
 * rather than by a request, and also counts the series for the club's missions. All of them write
 * through ClubChat.Post, which gives out the message ids.
 */
using Kiv.LocalServer.Features.Clubs.Talk;
using Kiv.LocalServer.Features.Matches;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

/// <summary>Reading and writing the chat, and showing matches there.</summary>
public static class ClubChatFeature
{
    public static void Register(Handlers on)
    {
        // A team without a club gets an empty list and no refusal, so the client may ask at any
        // time.
        on.Handle<ClubChatReadRequestPacket, ClubChatReadResponsePacket>((request, session) =>
            new()
            {
                clubChatMessageList = ClubHouse.Of(session).OfTeam(session.Team.Id) is { } club
                    ? ClubChat.Of(session, club).Read(request.messageId) : [],
            });
        on.Handle<ClubChatSendRequestPacket, ClubChatSendResponsePacket>(Send);
        on.Handle<ClubShareRegularMatchRequestPacket, ClubShareResponsePacket>((request, session) =>
            Share(session, eMatchTypeCode.REGULAR, request.matchId));
        on.Handle<ClubSharePracticeMatchRequestPacket, ClubShareResponsePacket>((request, session) =>
            Share(session, eMatchTypeCode.PRACTICE, request.matchId));
    }

    static ClubChatSendResponsePacket Send(ClubChatSendRequestPacket request, Session session)
    {
        var club = Membership.OwnClub(session);
        // Trimmed before the checks, so a text of blanks counts as empty and outer blanks do not
        // count towards the length.
        var text = (request.message ?? "").Trim();
        Refusal.Unless(text.Length > 0, eKivApiErrorCode.CLUB_CHAT_MESSAGE_EMPTY, "メッセージが入力されていません。");
        Refusal.Unless(text.Length <= KivUtilityConstants.CommentLength, eKivApiErrorCode.INVALID_PARAM,
            $"メッセージは{KivUtilityConstants.CommentLength}文字以内で入力してください。");
        Refusal.Unless(!TextRules.IsBanned(text), eKivApiErrorCode.CLUB_CHAT_MESSAGE_TABOO, "メッセージに使えない言葉が含まれています。");
        var chat = ClubChat.Of(session, club);
        var message = chat.Post(session.Now, eClubMessageTypeCode.MESSAGE, TeamFaces.Of(session, session.Team.Id), text);
        // Comes after the post, so that whatever the talk adds to the chat gets a higher id than
        // the message it answers.
        ClubTalk.Answer(session, club, chat, text);
        return new() { clubChatMessage = ClubChat.ToAnswer(message) };
    }

    static ClubShareResponsePacket Share(Session session, eMatchTypeCode type, long matchId)
    {
        var club = Membership.OwnClub(session);
        // The last digit of the match id is split off as a separate number: 1234 is looked up as
        // 123 and 4.
        var match = MatchFeature.Find(session, type, matchId / 10, (int)(matchId % 10))
            ?? throw new Refusal(eKivApiErrorCode.CLUB_SHARE_MATCH_NOT_FOUND, "試合の記録が見つかりません。");
        var face = TeamFaces.Of(session, session.Team.Id);
        var isRegular = type == eMatchTypeCode.REGULAR;
        ClubChat.Of(session, club).Post(session.Now,
            isRegular ? eClubMessageTypeCode.SHARE_REGULAR_MATCH : eClubMessageTypeCode.SHARE_PRACTICE_MATCH,
            face, $"{face.Name}さんが試合をシェアしました",
            data: Fill(isRegular ? new ClubShareRegularMatchEntity { league = match.League } : new ClubSharePracticeMatchEntity(), match));
        return new();
    }

    /// <summary>
    /// Fills what both kinds of match share, in the object it is given, and returns that same
    /// object; the league is set by the caller, for regular matches only.
    /// </summary>
    static ClubShareMatchEntity Fill(ClubShareMatchEntity data, PlayedMatch match)
    {
        (data.round, data.seriesId) = (match.Round, match.SeriesId);
        (data.homeTeamId, data.homeTeamName, data.homeTeamEmblemId, data.homeTeamClubId, data.homeTeamClubName) =
            (match.Home.Id, match.Home.Name, match.Home.EmblemId, match.Home.ClubId, match.Home.ClubName);
        (data.awayTeamId, data.awayTeamName, data.awayTeamEmblemId, data.awayTeamClubId, data.awayTeamClubName) =
            (match.Away.Id, match.Away.Name, match.Away.EmblemId, match.Away.ClubId, match.Away.ClubName);
        return data;
    }

    /// <summary>The club hears of practice matches between its members.</summary>
    public static void TellPractice(Session session, IReadOnlyList<PlayedMatch> rounds)
    {
        var (home, away) = (rounds[0].Home, rounds[0].Away);
        // An id of 0 or less means no club, so two teams without one do not pass as members of the
        // same club.
        if (home.ClubId <= 0 || home.ClubId != away.ClubId)
            return;
        // The matches are read by index 0 to 2 below, so the series must hold at least three.
        ClubPracticeMatchResultEntity Result(int round) => new() { round = round, matchId = rounds[round].MatchId,
            homeR = rounds[round].Game.HomeRuns, awayR = rounds[round].Game.AwayRuns };
        var chat = ClubChat.Of(session, Membership.OwnClub(session));
        chat.Post(session.Now, eClubMessageTypeCode.PRACTICE_MATCH, home, $"{away.Name}さんと練習試合をしました", data: new ClubPracticeMatchEntity
        {
            seriesId = rounds[0].SeriesId, homeTeamId = home.Id, awayTeamId = away.Id, homeTeamName = home.Name, awayTeamName = away.Name,
            firstRoundResult = Result(0), secondRoundResult = Result(1), thirdRoundResult = Result(2),
        });
        // Counted once for the whole series, not once for each round, and credited to the home
        // team.
        ClubMissions.Count(session, chat, ClubFeat.PracticeMatch, home, session.Now);
        // Only a rival as away team has something to say about it, 20 to 90 seconds later. The
        // series id in the key ties the remark to this series.
        if (session.World.Rival(away.Id) is { } mate)
            // Of the match, and not of its score.
            ClubTalk.Tell(session, Membership.OwnClub(session), chat, new(Topic.Practised, $"practice {rounds[0].SeriesId}", mate,
                ("名前", home.Name)), session.Now + session.Dice.Between(20, 90));
    }
}
