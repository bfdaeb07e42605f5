/*
 * Builds the state of a league by replaying its games week by week. AddWeek fetches the series of
 * the next week through seriesOf, appends the results, adds the figures to the lines of teams and
 * cards, and then ranks the teams. Weeks can only be added, in order, which is why Leagues builds
 * a new table when the one it holds is ahead of the season. A team's index in teamIds is its
 * number in the Schedule. FiguresBefore leaves the running sums alone and adds up from the games
 * again, since it may look back at any match.
 */
using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.League;

/// <summary>Everything that follows from the matches of a league so far: results, standings, the figures of every card.</summary>
/// <param name="seriesOf">The three games of a pair in a week.</param>
/// <param name="decisive">What the places are given by, if not by matches won.</param>
public sealed class LeagueTable(int[] teamIds, Func<int, int, Game[]> seriesOf, Stat? decisive = null)
{
    public sealed class TeamLine(int teamId)
    {
        public int TeamId => teamId;
        public int Win, Lose, Draw;
        public Figures Total { get; } = new();

        /// <summary>The place after the last week and the one before.</summary>
        public int Place, PreviousPlace;

        public double WinRate => WinRate(Win, Lose);
        /// <summary>
        /// Runs for and against come from the summed figures of the cards, not from the list of
        /// results.
        /// </summary>
        public int RunsFor => Total[Stat.R];
        public int RunsAgainst => Total[Stat.PR];
    }

    /// <summary>
    /// Draws are left out: 6 wins, 3 losses and 2 draws give 6 / 9 = .667. A team without a
    /// decision has 0, which avoids dividing by zero.
    /// </summary>
    public static double WinRate(int win, int lose) => win + lose == 0 ? 0 : (double)win / (win + lose);

    public sealed record CardLine(int TeamId, LineupCard Card, Figures Figures);

    readonly TeamLine[] _teams = [.. teamIds.Select(id => new TeamLine(id))];
    readonly Dictionary<long, CardLine> _cards = [];
    readonly List<(int Home, int Away)> _results = [];

    /// <summary>
    /// Also the zero-based number of the week that AddWeek takes next.
    /// </summary>
    public int Weeks { get; private set; }
    public IReadOnlyList<TeamLine> Teams => _teams;
    public IEnumerable<TeamLine> Standings => _teams.OrderBy(t => t.Place);
    public IReadOnlyDictionary<long, CardLine> Cards => _cards;

    public int TeamAt(int index) => teamIds[index];
    public int IndexOf(int teamId) => Array.IndexOf(teamIds, teamId);

    /// <summary>
    /// The list is flat, in the order AddWeek fills it: week, pair, round. With five pairs and
    /// three rounds, week 2, pair 1, round 0 is at (2 * 5 + 1) * 3 + 0 = 33. This holds only while
    /// each series has exactly Schedule.Rounds games, and the week must have been added.
    /// </summary>
    public (int Home, int Away) Result(int week, int pair, int round) => _results[(week * Schedule.Pairs + pair) * Schedule.Rounds + round];

    /// <summary>A team's three results in a week.</summary>
    public IEnumerable<(int Runs, int OpponentRuns)> ResultsOf(int teamId, int week)
    {
        var index = IndexOf(teamId);
        var pair = Schedule.PairOf(week, index);
        var isHome = Schedule.Pair(week, pair).Home == index;
        return Enumerable.Range(0, Schedule.Rounds).Select(round => Result(week, pair, round))
            .Select(r => isHome ? r : (r.Away, r.Home));
    }

    public Game Game(int week, int pair, int round) => seriesOf(week, pair)[round];

    public void AddWeek()
    {
        for (var pair = 0; pair < Schedule.Pairs; pair++)
            foreach (var game in seriesOf(Weeks, pair))
            {
                var (home, away) = Schedule.Pair(Weeks, pair);
                _results.Add((game.HomeRuns, game.AwayRuns));
                Count(_teams[home], game.Home, game.HomeSheet, game.Result);
                // The result is told from the home team's side, so the visitors get it mirrored. A
                // draw stays as it is.
                Count(_teams[away], game.Away, game.AwaySheet, game.Result switch
                {
                    eMatchResultCode.WIN => eMatchResultCode.LOSE, eMatchResultCode.LOSE => eMatchResultCode.WIN, _ => game.Result,
                });
            }
        // Raised only after the loop, which uses Weeks as the number of the week being added.
        Weeks++;
        Rank();
    }

    void Count(TeamLine team, Side side, TeamSheet sheet, eMatchResultCode result)
    {
        if (result == eMatchResultCode.WIN)
            team.Win++;
        else if (result == eMatchResultCode.LOSE)
            team.Lose++;
        else
            team.Draw++;
        for (var slot = 0; slot < Lineup.Size; slot++)
        {
            // The same slot number leads to the figures in the sheet and to the card in the
            // lineup. A slot without figures adds nothing, not even a card line.
            if (sheet.Players[slot] is not { } figures)
                continue;
            team.Total.Add(figures);
            var card = side.Lineup.Cards[slot];
            // The line keeps the card as it was at its first appearance; later matches only add
            // figures.
            if (!_cards.TryGetValue(card.UniqueId, out var line))
                _cards[card.UniqueId] = line = new CardLine(team.TeamId, card, new Figures());
            line.Figures.Add(figures);
        }
    }

    void Rank()
    {
        var place = 0;
        // The right side is read first, so the old place is saved before it is overwritten; after
        // the first week PreviousPlace is 0. Ties end at the team id, so no two teams share a
        // place.
        foreach (var team in InOrder(_teams, decisive))
            (team.PreviousPlace, team.Place) = (team.Place, ++place);
    }

    /// <summary>The best first.</summary>
    public static TeamLine[] InOrder(IEnumerable<TeamLine> teams, Stat? decisive = null) =>
        [.. teams.OrderByDescending(t => decisive is { } stat ? t.Total[stat] : 0).ThenByDescending(t => t.WinRate).ThenByDescending(t => t.Win)
            .ThenByDescending(t => t.RunsFor - t.RunsAgainst).ThenBy(t => t.TeamId)];

    /// <summary>The figures of the cards of both teams in all their matches before the given one.</summary>
    public Dictionary<long, Figures> FiguresBefore(int week, int pair, int round)
    {
        var sums = new Dictionary<long, Figures>();
        var (home, away) = Schedule.Pair(week, pair);
        // Both teams add to one dictionary, keyed by the unique id of the card. Cards that have
        // not played yet are missing from it.
        AddFigures(sums, home, week, round);
        AddFigures(sums, away, week, round);
        return sums;
    }

    void AddFigures(Dictionary<long, Figures> sums, int teamIndex, int week, int round)
    {
        for (var w = 0; w <= week; w++)
        {
            var pair = Schedule.PairOf(w, teamIndex);
            var isHome = Schedule.Pair(w, pair).Home == teamIndex;
            // Earlier weeks count in full, the given week only up to the round before. For week 2,
            // round 1 that is all of weeks 0 and 1 and the first game of week 2.
            foreach (var game in seriesOf(w, pair).Take(w < week ? Schedule.Rounds : round))
            {
                var (side, sheet) = isHome ? (game.Home, game.HomeSheet) : (game.Away, game.AwaySheet);
                for (var slot = 0; slot < Lineup.Size; slot++)
                {
                    if (sheet.Players[slot] is not { } figures)
                        continue;
                    var id = side.Lineup.Cards[slot].UniqueId;
                    if (!sums.TryGetValue(id, out var sum))
                        sums[id] = sum = new Figures();
                    sum.Add(figures);
                }
            }
        }
    }

    /// <summary>The eight individual titles in the order of the game's records.</summary>
    public enum Title { Average, RunsBattedIn, HomeRuns, Steals, EarnedRunAverage, Wins, Saves, StrikeOuts }

    /// <summary>Several with equal figures.</summary>
    public IEnumerable<CardLine> HoldersOf(Title title) => Leaders(title).TakeWhile(l => l.Place == 1).Select(l => l.Line);

    /// <summary>The ranking of a title, best first. Equal figures share a place.</summary>
    public IEnumerable<(int Place, CardLine Line)> Leaders(Title title)
    {
        // Averages count only for those who played enough: three appearances, or one inning, for each match of the team.
        var games = Weeks * Schedule.Rounds;
        // After 10 matches a batter needs 28 appearances and a pitcher 30 outs. The other titles
        // ask for a value above zero, so nobody leads with nothing.
        var enough = title switch
        {
            Title.Average => _cards.Values.Where(c => c.Figures[Stat.Tpa] >= games * 2.8),
            Title.EarnedRunAverage => _cards.Values.Where(c => c.Figures[Stat.POuts] >= games * 3),
            _ => _cards.Values.Where(c => Value(c.Figures) > 0),
        };
        // NaN differs from every number, so the first line always opens place 1.
        var (place, count, last) = (0, 0, double.NaN);
        foreach (var line in enough.OrderByDescending(c => Value(c.Figures)).ThenBy(c => c.Card.UniqueId))
        {
            count++;
            // The place jumps to the running count when the value changes: 12, 10, 10, 8 get
            // places 1, 2, 2, 4.
            if (Value(line.Figures) != last)
                (place, last) = (count, Value(line.Figures));
            yield return (place, line);
        }

        // The earned run average is negated because the lowest is best while the sort is
        // descending.
        double Value(Figures f) => title switch
        {
            Title.Average => f.Average, Title.RunsBattedIn => f[Stat.Rbi], Title.HomeRuns => f[Stat.Hr], Title.Steals => f[Stat.Sb],
            Title.EarnedRunAverage => -f.EarnedRunAverage, Title.Wins => f[Stat.PWin], Title.Saves => f[Stat.PSave], _ => f[Stat.PSo],
        };
    }
}
