using System.Globalization;
using System.Text.Json.Serialization;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.World;

namespace Kiv.LocalServer.Features.Clubs.Talk;

/// <summary>What has been talked about within a day, in whatever club: nobody wants to read it again.</summary>
public sealed class SaidLately : IDocument
{
    const int Day = 86400, Tries = 8;

    public static string Kind => "talk";
    [JsonIgnore] public string Key => "all";

    public Dictionary<string, long> Times { get; set; } = [];

    public static SaidLately Of(Session session) => session.Documents.Find<SaidLately>("all") ?? session.Documents.Add(new SaidLately());

    /// <summary>A short number in place of the words.</summary>
    static string Mark(string what) =>
        ((uint)Dice.Seed([.. what.Select(letter => (long)letter)])).ToString(CultureInfo.InvariantCulture);

    long TimeOf(string what) => Times.GetValueOrDefault(Mark(what), long.MinValue);

    public bool IsNew(string what, long now) => TimeOf(what) <= now - Day;

    public void Add(string what, long now)
    {
        foreach (var (old, _) in Times.Where(said => said.Value <= now - Day).ToArray())
            Times.Remove(old);
        Times[Mark(what)] = now;
    }

    /// <summary>
    /// One that nobody has heard today, or nothing. Where few are left it is quiet most of the time, or the next day would go by in the
    /// same order.
    /// </summary>
    public string[]? Pick(string[][] exchanges, ref Dice dice, long now)
    {
        for (var tries = 0; tries < Tries; tries++)
            if (dice.Pick(exchanges) is var picked && IsNew(picked[0], now))
            {
                Add(picked[0], now);
                return picked;
            }
        return null;
    }

    /// <summary>Where silence would be rude: the one that was heard longest ago.</summary>
    public string[] PickAnswer(string[][] exchanges, ref Dice dice, long now)
    {
        var all = exchanges.ToArray();
        dice.Shuffle(all);
        var picked = all.MinBy(exchange => TimeOf(exchange[0]))!;
        Add(picked[0], now);
        return picked;
    }
}
