/*
 * Keeps the daily missions that the members of a club fulfil together. The club's chat holds one
 * counter per feat and day, shared by the whole club: Count raises it and announces a goal in the
 * chat. List and EndDay read the same counters, but whether the player has cleared or fetched a
 * mission is decided by his own MissionBook. List answers for today, while EndDay settles a past
 * day by mail.
 */
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Features.Missions;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

public enum ClubFeat
{
    /// <summary>
    /// The value is the index into a day's counters, so Yell is 0, PracticeMatch 1 and Trade 2.
    /// Another order would read counts under the wrong feat.
    /// </summary>
    Yell, PracticeMatch, Trade,
}

public sealed record ClubMission(int Id, ClubFeat Feat, int Goal, string Name, string Description, Reward Reward);

/// <summary>What the members of a club do together on one day. Each of them receives the reward once.</summary>
public static class ClubMissions
{
    public static readonly ClubMission[] All =
    [
        new(301, ClubFeat.Yell, 8, "みんなでエール", "今日、球会のメンバー全員で8回エールを送ろう。", Reward.Gold(2_000)),
        new(302, ClubFeat.PracticeMatch, 3, "仲間と練習試合", "今日、球会のメンバー同士で練習試合を3回しよう。", Reward.Training(30)),
        new(303, ClubFeat.Trade, 3, "トレード日和", "今日、球会でトレードを3回成立させよう。", Reward.Crystal(10)),
    ];

    public static void Count(Session session, ClubChat chat, ClubFeat feat, TeamFace who, long time)
    {
        // The new count is compared with ==, so only the feat that reaches the goal is announced:
        // the eighth yell posts the message, the ninth finds 9 and stays silent. The day comes
        // from the given time, so a feat carried out later still counts for its own day.
        var done = ++chat.FeatsOf(JapaneseTime.DayOf(time))[(int)feat];
        if (Array.Find(All, m => m.Feat == feat && m.Goal == done) is { } mission)
            chat.Post(time, eClubMessageTypeCode.CLUB_MISSION_ACHIEVE, who, $"球会ミッション「{mission.Name}」を達成しました！");
    }

    /// <summary>The rewards of a past day that the player has not fetched come as a present.</summary>
    public static void EndDay(Session session, MissionBook book)
    {
        if (ClubHouse.Of(session).OfTeam(book.TeamId) is not { } club)
            return;
        // The others may have gone on until midnight.
        ClubLife.Advance(session, club);
        // Read for the day of the book, which must therefore still stand on the day that ends.
        var feats = ClubChat.Of(session, club).FeatsOf(book.Day);
        ClubMission[] left = [.. All.Where(m => book.StatusOf(m.Id, feats[(int)m.Feat], m.Goal) == eTeamMissionStatusCode.CLEAR)];
        if (left.Length > 0)
            Mailbox.Of(session, book.TeamId).Send(session, club.Name, "球会ミッション報酬",
                $"受け取り忘れの報酬をお届けします。\n\n{string.Join('\n', left.Select(m => $"・{m.Name}"))}", [.. left.Select(m => m.Reward)]);
    }

    /// <summary>Whoever leaves his club has no missions any more.</summary>
    public static List<ClubMissionResponseEntity> List(Session session)
    {
        var book = MissionBook.Of(session, session.Team.Id);
        if (ClubHouse.Of(session).OfTeam(book.TeamId) is not { } club)
            return [];
        var feats = ClubChat.Of(session, club).FeatsOf(session.Today);
        return [.. All.Select(m =>
        {
            // Feats go on counting beyond the goal, but the client sees at most the goal: 11 yells
            // are shown as 8 of 8.
            var progress = Math.Min(m.Goal, feats[(int)m.Feat]);
            return new ClubMissionResponseEntity
            {
                missionId = m.Id, season = Math.Max(book.Season, 1), teamMissionStatus = (int)book.StatusOf(m.Id, progress, m.Goal),
                progress = progress, target = m.Goal, name = m.Name, description = m.Description,
                rewardList = [m.Reward.ToAnswer(session.World)], startTime = JapaneseTime.StartOf(session.Today),
                endTime = JapaneseTime.StartOf(session.Today + 1), missionTargetKind = (int)eMissionTargetKindCode.INVALID,
            };
        })];
    }
}
