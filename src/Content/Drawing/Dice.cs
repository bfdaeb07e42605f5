namespace Kiv.Content.Drawing;

/// <summary>Repeatable chance: the same seed gives the same throws on every machine.</summary>
public sealed class Dice(long seed)
{
    uint _state = unchecked((uint)seed * 2654435761u + 0x9E3779B9u);

    /// <summary>From 0 up to, but without, 1.</summary>
    public double Roll()
    {
        unchecked
        {
            _state += 0x6D2B79F5u;
            var t = _state;
            t = (t ^ t >> 15) * (t | 1);
            t ^= t + (t ^ t >> 7) * (t | 61);
            return (t ^ t >> 14) / 4294967296.0;
        }
    }

    public int Below(int limit) => (int)(Roll() * limit);

    public T Pick<T>(params ReadOnlySpan<T> choices) => choices[Below(choices.Length)];
}
