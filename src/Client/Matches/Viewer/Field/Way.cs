using System.Numerics;

namespace Kiv.Client.Matches;

/// <summary>Somebody is at this place at this moment: metres from home plate, x towards first base and y to centre field.</summary>
public readonly record struct Stop(float Time, Vector2 Place);

/// <summary>Where somebody is at every moment of an event.</summary>
public sealed class Way
{
    readonly Stop[] _stops;

    Way(Stop[] stops) => _stops = stops;

    public static Way Standing(Vector2 place) => new([new(0, place)]);

    public Vector2 Start => _stops[0].Place;
    public Vector2 End => _stops[^1].Place;
    public float EndsAt => _stops[^1].Time;

    /// <summary>Rests where he is until he leaves.</summary>
    public Way Then(float leaves, float arrives, Vector2 to) =>
        new([.. _stops, new(Math.Max(leaves, EndsAt), End), new(Math.Max(arrives, EndsAt), to)]);

    /// <summary>The same way for somebody who must first come from elsewhere.</summary>
    public Way From(Vector2 place, float arrives) => place == Start ? this
        : new([new(0, place), new(arrives, At(arrives)), .. _stops.Where(stop => stop.Time > arrives)]);

    public Vector2 At(float time)
    {
        var next = Array.FindIndex(_stops, stop => stop.Time > time);
        if (next <= 0)
            return next < 0 ? End : Start;
        var (from, to) = (_stops[next - 1], _stops[next]);
        // A mixture of two equal places may be beside them.
        return from.Place == to.Place ? to.Place : Vector2.Lerp(from.Place, to.Place, (time - from.Time) / (to.Time - from.Time));
    }

    public bool IsMoving(float time) => At(time) != At(time + 0.02f);
}
