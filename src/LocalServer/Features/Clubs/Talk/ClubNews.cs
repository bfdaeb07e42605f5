using Kiv.LocalServer.Features.Missions;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs.Talk;

/// <summary>Something that has happened in the world.</summary>
/// <param name="Id">The same words for the same thing: it is told once.</param>
/// <param name="Who">The mate who speaks of it first; anybody, if there is none.</param>
public sealed record News(Topic Topic, string Id, RivalTeam? Who, params (string Name, string Text)[] Facts);

/// <summary>
/// Looks for what mates would talk about. All of it is true: whoever looks at their matches and teams finds it there.
/// Of the player's matches nobody says a word, as he may not have watched them.
/// </summary>
public static class ClubNews
{
    /// <summary>So many mates are asked how they have played.</summary>
    const int Asked = 4;

    /// <summary>Who tells of a lead has had one of so many runs after six innings.</summary>
    const int Lead = 3, LateInning = 6;

    /// <summary>The standing is that of this moment, and nothing to talk about an hour ago.</summary>
    const int Present = 600;

    public static IEnumerable<News> Of(Session session, Club club, long time)
    {
        // Titles are news when the player has read the season's report.
        if (LeagueClock.BookOf(session, session.Team.Id) is not { Current: { } season, IsReportDue: var isReportDue })
            return [];
        RivalTeam[] asked = [.. ClubLife.Rivals(session, club)];
        session.Dice.Shuffle(asked);
        IEnumerable<News>[] sources =
        [
            asked.Take(Asked).Select(mate => Series(session, season, mate, time)).OfType<News>(),
            asked.SelectMany(mate => Stars(session, season, mate)), isReportDue ? [] : Titles(session, season, asked, time), Standing(session, club, time),
        ];
        return Player(session, club, season).Concat(session.Dice.Pick(sources));
    }

    // ---- matches

    /// <summary>The most remarkable thing of a mate's last three matches.</summary>
    static News? Series(Session session, Season viewer, RivalTeam mate, long time)
    {
        var week = viewer.PlayedWeeks - 1;
        while (week >= 0 && LeagueClock.EndOf(session.Options, viewer, week) > time)
            week--;
        if (week < 0 || session.Services.Leagues.OfRival(mate.Id, viewer) is not { } season)
            return null;
        var games = session.Services.Leagues.SeriesOf(season, week, mate.Id);
        var isHome = games[0].Home.Lineup.TeamId == mate.Id;
        if (session.World.Rival((isHome ? games[0].Away : games[0].Home).Lineup.TeamId) is not { } opponent)
            return null;
        var told = games.SelectMany(game => Remarkable(session.World, game, isHome))
            .Concat(Array.TrueForAll(games, game => Runs(game, isHome) > Runs(game, !isHome)) ? [(Topic.Sweep, "")] : [])
            .Concat(Array.TrueForAll(games, game => Runs(game, isHome) < Runs(game, !isHome)) ? [(Topic.Swept, "")] : [])
            .OrderBy(thing => thing.Topic).ToArray();
        return told.Length == 0 ? null
            : new(told[0].Topic, $"series {season.Id} {week} {mate.Id}", mate, ("選手", told[0].Player), ("相手", opponent.Name));
    }

    static int Runs(Game game, bool home) => home ? game.HomeRuns : game.AwayRuns;

    static IEnumerable<(Topic Topic, string Player)> Remarkable(GameWorld world, Game game, bool isHome)
    {
        var (side, sheet, other) = isHome ? (game.Home, game.HomeSheet, game.AwaySheet) : (game.Away, game.AwaySheet, game.HomeSheet);
        var (won, lost) = (sheet.Runs > other.Runs, sheet.Runs < other.Runs);
        var lead = sheet.Innings.Take(LateInning).Sum() - other.Innings.Take(LateInning).Sum();
        // When the home side is ahead, its last half inning is played only to the run that wins.
        var last = game.Plays.FindLast(play => play.Kind is PlayKind.Hit or PlayKind.Out);
        var isWalkOff = game.Plays[^1].Bottom && game.HomeRuns > game.AwayRuns;
        var hit = (eHitTypeCode)last.HitType;
        if (isWalkOff && won && last.Kind == PlayKind.Hit && hit is >= eHitTypeCode.HIT_P and <= eHitTypeCode.HR_RF)
            yield return (hit >= eHitTypeCode.HR_LF ? Topic.WalkOffHomer : Topic.WalkOff, NameOf(last.Player));
        if (isWalkOff && lost)
            yield return (Topic.WalkedOff, "");
        if (won && lead <= -Lead)
            yield return (Topic.Comeback, "");
        if (lost && lead >= Lead)
            yield return (Topic.LostLead, "");
        if (Array.FindIndex(sheet.Players, figures => figures?[Stat.Hr] >= 2) is >= 0 and var slugger)
            yield return (Topic.TwoHomers, NameOf(slugger));
        if (Array.FindIndex(sheet.Players, figures => figures?[Stat.PShutout] > 0) is >= 0 and var pitcher && won)
            yield return (other.Total()[Stat.H] == 0 ? Topic.NoHitter : Topic.Shutout, NameOf(pitcher));
        if (lost && sheet.Runs == 0)
            yield return (Topic.Runless, "");
        if (won && (sheet.Runs, other.Runs) == (1, 0))
            yield return (Topic.OneRun, "");
        if (Math.Min(sheet.Runs, other.Runs) >= 7)
            yield return (Topic.Slugfest, "");

        string NameOf(int slot) => world.Card(side.Lineup.Cards[slot].CardId).Person.Family;
    }

    // ---- teams

    /// <summary>As one writes it in a hurry.</summary>
    static string NameOf(Card card) => card.Person.Family + card.Person.First;

    /// <summary>A card in its first season has just come.</summary>
    static IEnumerable<News> Stars(Session session, Season season, RivalTeam mate) => mate.LineupIn(season.Number, season.PlayedWeeks).Cards
        .Where(card => card.Season == 0).Select(card => session.World.Card(card.CardId)).Where(card => card.Rarity == eCardRarityCode.ULTRA_RARE)
        .Select(card => new News(Topic.NewStar, $"star {mate.Id} {card.Id}", mate, ("選手", NameOf(card))));

    static IEnumerable<News> Titles(Session session, Season season, RivalTeam[] mates, long time)
    {
        var records = RivalBook.Look(session, season.TeamId).Records;
        foreach (var mate in mates)
            if (records.GetValueOrDefault(mate.Id)?.Pennants?.Find(p => p.Id == 1 + (int)mate.Rank) is { } pennant
                && pennant.Time >= season.Start && pennant.Time <= time)
                yield return new(Topic.Champion, $"title {mate.Id} {season.Number}", mate, ("リーグ", mate.Rank.GetAlias()));
    }

    // ---- the club

    static IEnumerable<News> Standing(Session session, Club club, long time)
    {
        if (session.Now - time > Present || ClubCompetition.StandingOf(session, club) is not { } now)
            yield break;
        var topic = now.IsNew ? Topic.ClubBegins : now.Place == 1 ? Topic.ClubLeads : now.Place <= 8 ? Topic.ClubChases : Topic.ClubTrails;
        // The distance to another club would tell how many points the player has brought.
        if (topic == Topic.ClubChases && MissionBook.Of(session, session.Team.Id).HasSecrets)
            yield break;
        yield return new(topic, $"contest {club.Id} {now.Id} {topic}", null, ("種目", now.Item), ("順位", $"{now.Place}"),
            ("上", now.Above), ("差", $"{now.Gap:#,0}"));
    }

    // ---- the player

    static IEnumerable<News> Player(Session session, Club club, Season season)
    {
        var team = session.Team;
        if (Membership.MemberOf(club, team.Id) == null)
            yield break;
        foreach (var id in team.Decks[(int)eDeckCode.REGULAR].Slots)
            if (team.Roster.Find(card => card.Id == id) is { } card && card.StockTime > session.Now - 86400
                && session.World.Card(card.CardId) is { Rarity: eCardRarityCode.ULTRA_RARE } master)
                yield return About(Topic.OwnStar, $"{id}", ("選手", NameOf(master)));
        var book = LeagueClock.BookOf(session, team.Id);
        if (book.IsReportDue || book.Last is not { } last)
            yield break;
        if (team.Pennants.Exists(p => p.Id == 1 + (int)last.Rank && p.Time >= season.Start))
            yield return About(Topic.OwnTitle, $"{last.Number}", ("リーグ", last.Rank.GetAlias()));
        if (season.Rank > last.Rank)
            yield return About(Topic.OwnPromotion, $"{season.Number}", ("リーグ", season.Rank.GetAlias()));

        News About(Topic topic, string id, (string, string) fact) => new(topic, $"{topic} {team.Id} {id}", null, ("名前", team.Name), fact);
    }
}
