using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs.Talk;

/// <summary>Who of the club says what, and when. The lines become plans of the chat.</summary>
public static class ClubTalk
{
    const double NewsChance = .45;

    /// <summary>Something new if there is any, else something of every day. Tells when the last word of it is said.</summary>
    public static long Begin(Session session, Club club, ClubChat chat, long time)
    {
        if (session.Dice.Chance(NewsChance))
            foreach (var news in ClubNews.Of(session, club, time))
                if (SaidLately.Of(session).IsNew(news.Id, time) && Tell(session, club, chat, news, time) is { } end)
                    return end;
        var (hour, week) = (JapaneseTime.HourOf(time), LeagueClock.BookOf(session, session.Team.Id).Current?.PlayedWeeks ?? 0);
        string[][] exchanges = [.. Everyday.Exchanges, .. Moments.All.Where(m => m.Fits(hour, week)).SelectMany(m => m.Exchanges)];
        var lines = SaidLately.Of(session).Pick(exchanges, ref session.Dice, time);
        return lines == null ? time : Say(session, club, chat, lines, time);
    }

    /// <summary>Nothing when all that there is to say about it has been said today.</summary>
    public static long? Tell(Session session, Club club, ClubChat chat, News news, long time)
    {
        var said = SaidLately.Of(session);
        if (said.Pick(NewsTalk.Exchanges[news.Topic], ref session.Dice, time) is not { } lines)
            return null;
        said.Add(news.Id, time);
        return Say(session, club, chat, lines, time, news.Who, news.Facts);
    }

    public static void Welcome(Session session, Club club, ClubChat chat, string name) =>
        Reply(session, club, chat, Replies.Welcomes, name, session.Now + session.Dice.Between(5, 20));

    public static void Congratulate(Session session, Club club, ClubChat chat, string name, long time) =>
        Reply(session, club, chat, Replies.Promotions, name, time + session.Dice.Between(5, 40));

    /// <summary>Somebody may react to what a player writes.</summary>
    public static void Answer(Session session, Club club, ClubChat chat, string text)
    {
        var topic = Array.Find(Replies.Answers, answer => Array.Exists(answer.Words, text.Contains));
        if (topic.Lines != null || session.Dice.Chance(.4))
            Reply(session, club, chat, topic.Lines ?? Replies.Nods, session.Team.Name, session.Now + session.Dice.Between(6, 30));
    }

    static void Reply(Session session, Club club, ClubChat chat, string[][] exchanges, string name, long time) =>
        Say(session, club, chat, SaidLately.Of(session).PickAnswer(exchanges, ref session.Dice, time), time, null,
            ("名前", name));

    /// <summary>The first line is said now, the others soon after.</summary>
    static long Say(Session session, Club club, ClubChat chat, string[] lines, long time, RivalTeam? first = null,
        params (string Name, string Text)[] facts)
    {
        ref var dice = ref session.Dice;
        var others = ClubLife.Rivals(session, club).Where(mate => mate != first).ToArray();
        dice.Shuffle(others);
        RivalTeam[] speakers = first == null ? others : [first, .. others];
        foreach (var line in lines)
        {
            // Where too few are there, the rest of it stays unsaid.
            var voice = Script.Voices.IndexOf(line[0]);
            if (voice >= speakers.Length)
                break;
            var text = line[1..].Replace("{投手}", Star(speakers[voice], true)).Replace("{打者}", Star(speakers[voice], false));
            foreach (var (name, fact) in facts)
                text = text.Replace($"{{{name}}}", fact);
            chat.Plans.Add(new(time, ClubDeed.Say, speakers[voice].Id, Text: text));
            time += dice.Between(12, 80);
        }
        return time;

        string Star(RivalTeam mate, bool pitcher) => mate.Lineup.Cards.Select(c => (Card: session.World.Card(c.CardId), c.Season))
            .Where(c => c.Card.IsPitcher == pitcher).MaxBy(c => c.Card.Overall(c.Season)).Card.Person.Family;
    }
}
