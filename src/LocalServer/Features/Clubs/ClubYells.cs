/*
 * Handles the yells that members of a club send each other. A request is checked either as a new
 * yell or as a reply, and the check that passes also books it in the player's diary. Cheer then
 * does the work for both kinds: it lifts the form of some cards on both sides, posts the messages
 * and counts towards the club mission. It takes plain team ids and a time, so it does not depend
 * on a request and can serve either direction.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

/// <summary>Members cheer each other, and some of their players get into better form.</summary>
public static class ClubYells
{
    /// <summary>
    /// At most Cheered cards of a team gain one step per yell, and a card whose Condition has
    /// reached BestForm is passed over.
    /// </summary>
    const int Cheered = 3, BestForm = 4;

    public static void Register(Handlers on) => on.Handle<ClubYellRequestPacket, ClubYellResponsePacket>((request, session) =>
    {
        var team = session.Team;
        var club = Membership.OwnClub(session);
        var chat = ClubChat.Of(session, club);
        var diary = ClubDiary.Of(session, team.Id);
        Refusal.Unless(request.teamId != team.Id, eKivApiErrorCode.CLUB_CAN_NOT_YELL_MYSELF, "自分のチームにはエールを送れません。");
        Refusal.Unless(Membership.MemberOf(club, request.teamId) != null, eKivApiErrorCode.INVALID_CLUB_YELL_TARGET, "同じ球会のメンバーではありません。");
        var isReply = request.clubYellType == (int)eClubYellTypeCode.REPLY;
        // Both checks write to the diary when they pass, so they come after the general refusals
        // and right before the yell itself.
        if (isReply)
            CheckReply(chat, diary, team.Id, request.teamId);
        else
            CheckYell(session, diary, request.teamId);

        var (sequence, yell) = Cheer(session, chat, team.Id, request.teamId, isReply, session.Now);
        // A rival may yell back 30 to 240 seconds later. A reply plans nothing, which keeps an
        // exchange from feeding itself.
        if (!isReply && session.World.Rival(request.teamId) != null && session.Dice.Chance(.8))
            chat.Plans.Add(new(session.Now + session.Dice.Between(30, 240), ClubDeed.ReturnYell, request.teamId, team.Id));
        // Built after Cheer, so that the player lists and the diary already show what this yell
        // has changed.
        return new()
        {
            sequenceId = sequence, clubYell = yell, clubMemberStatus = diary.ToAnswer(team),
            fielderTeamPlayerList = TeamAnswers.Fielders(session.World, team),
            pitcherTeamPlayerList = TeamAnswers.Pitchers(session.World, team),
        };
    });

    static void CheckYell(Session session, ClubDiary diary, int teamId)
    {
        // All refusals come before the two writes, so a refused yell uses up neither the target
        // nor the pause.
        Refusal.Unless(!diary.Yelled.Contains(teamId), eKivApiErrorCode.CLUB_YELL_COUNT_LIMIT, "同じチームに1日2回以上エール交換できません。");
        Refusal.Unless(diary.Yelled.Count < GameDesign.YellsPerDay, eKivApiErrorCode.CLUB_YELL_COUNT_LIMIT, "1日に可能なエール交換回数が上限に達しています。");
        Refusal.Unless(diary.NextYell <= session.Now, eKivApiErrorCode.CLUB_YELL_INTERVAL, "前回のエール交換から一定時間はエール交換できません。");
        diary.Yelled.Add(teamId);
        diary.NextYell = session.After(GameDesign.YellPause);
    }

    /// <summary>The newest yell of that team counts. Older ones of anybody lapse with the answer, as the client shows it.</summary>
    static void CheckReply(ClubChat chat, ClubDiary diary, int teamId, int otherId)
    {
        // With yells from A at 100 and from B at 200, a reply to B sets AnsweredUntil to 200, and
        // the one from A is no longer found.
        var yell = chat.Messages.FindLast(m => m.Type == eClubMessageTypeCode.REPLYABLE_YELL && m.TeamId == otherId && m.Target == teamId
            && m.Time > diary.AnsweredUntil);
        Refusal.Unless(diary.Replies < GameDesign.RepliesPerDay, eKivApiErrorCode.REPLY_CLUB_YELL_COUNT_LIMIT,
            "1日に可能なエールのお返し回数が上限に達しています。");
        // Without a yell the throw comes before the assignment, so neither the mark nor the count
        // of replies moves.
        diary.AnsweredUntil = (yell ?? throw new Refusal(eKivApiErrorCode.REPLYABLE_CLUB_YELL_NOT_EXIST, "お返しできるエールがありません。")).Time;
        diary.Replies++;
    }

    /// <summary>Each of the two gets a message of his own: their texts speak to the one who reads.</summary>
    public static (long Sequence, ClubYellEntity Yell) Cheer(Session session, ClubChat chat, int fromId, int toId, bool isReply, long time)
    {
        var (from, to) = (TeamFaces.Of(session, fromId), TeamFaces.Of(session, toId));
        // Lift changes the cards, so it runs once per team here and both messages share the
        // result. Calling it for each message would raise the form twice.
        var yell = new ClubYellEntity { yellTeamId = from.Id, yelledTeamId = to.Id, yellTeamName = from.Name, yelledTeamName = to.Name,
            yellPlayerList = Lift(session, from.Id), yelledPlayerList = Lift(session, to.Id) };
        var sequence = chat.NewSequence();
        // Rivals read no messages, so a yell between player and rival posts one, and between two
        // rivals none. The sequence is drawn regardless, because the caller gets it back.
        if (session.World.Rival(from.Id) == null)
            chat.Post(time, isReply ? eClubMessageTypeCode.REPLY_YELL : eClubMessageTypeCode.YELL, from, $"{to.Name}さんにエールを送りました", sequence,
                from.Id, yell);
        // CheckReply looks only for REPLYABLE_YELL, so a reply, which arrives as REPLY_YELL,
        // cannot be answered in turn.
        if (session.World.Rival(to.Id) == null)
            chat.Post(time, isReply ? eClubMessageTypeCode.REPLY_YELL : eClubMessageTypeCode.REPLYABLE_YELL, from,
                $"{from.Name}さんからエールが届きました", chat.NewSequence(), to.Id, yell);
        ClubMissions.Count(session, chat, ClubFeat.Yell, from, time);
        return (sequence, yell);
    }

    /// <summary>Rivals always play in the same form, so that their matches can be played again.</summary>
    static List<ClubYellPlayerResponseEntity> Lift(Session session, int teamId)
    {
        if (session.Documents.Find<Team>(teamId) is not { } team)
            return [];
        var cards = team.Roster.Where(c => c.Condition < BestForm).ToArray();
        session.Dice.Shuffle(cards);
        // Taking a card into the answer also raises its Condition. The list is therefore built at
        // once, as a lazy query would raise it again with each reading. A card at 3 is reported
        // with 4 and left out next time; with two cards below 4, just those two are lifted.
        return [.. cards.Take(Cheered)
            .Select(c => new ClubYellPlayerResponseEntity { uniquePlayerId = c.Id, playerId = c.CardId, cond = ++c.Condition })];
    }
}
