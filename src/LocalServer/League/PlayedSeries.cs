using System.Globalization;
using System.Text.Json.Serialization;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.World;

namespace Kiv.LocalServer.League;

/// <summary>
/// Three matches of a league or tournament in which a player's team takes part. They are played once and then kept,
/// so that a later version of the game tells the same results.
/// </summary>
public sealed class PlayedSeries : IDocument
{
    public static string Kind => "series";
    [JsonIgnore] public string Key => Id.ToString(CultureInfo.InvariantCulture);

    public long Id { get; set; }
    public byte[] Pack { get; set; } = [];

    Game[]? _games;

    public static Game[] Play(MatchKey key, Side home, Side away) => [.. Enumerable.Range(0, Schedule.Rounds)
        .Select(round => Simulator.Play(home, away, round, Dice.Seed(key.League, key.Week, key.Pair, round)))];

    /// <summary>The games of a series, played now if this is the first time that somebody asks.</summary>
    public static Game[] Get(Documents documents, GameWorld world, MatchKey key, Func<Game[]> play)
    {
        var series = documents.Get(key.SeriesId, () =>
        {
            var games = play();
            return new PlayedSeries { Id = key.SeriesId, Pack = GamePack.Pack(games), _games = games };
        });
        return series._games ??= GamePack.Unpack(world, series.Pack);
    }

    /// <summary>Drops a league that nobody can look at any more.</summary>
    public static void Forget(Documents documents, long league)
    {
        for (var week = 0; week < Schedule.Weeks; week++)
            for (var pair = 0; pair < Schedule.Pairs; pair++)
                if (documents.Find<PlayedSeries>(new MatchKey(league, week, pair, 0).SeriesId) is { } series)
                    documents.Remove(series);
    }
}
