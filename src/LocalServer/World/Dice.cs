namespace Kiv.LocalServer.World;

/// <summary>Small, fast random numbers that give the same series from the same seed on every machine.</summary>
public struct Dice(ulong seed)
{
    ulong _state = Mix(seed);

    /// <summary>One seed out of several numbers, so that every thing in the world has a series of its own.</summary>
    public static ulong Seed(params ReadOnlySpan<long> parts)
    {
        ulong h = 0x9E3779B97F4A7C15;
        foreach (var part in parts)
            h = Mix(h ^ (ulong)part);
        return h;
    }

    static ulong Mix(ulong z)
    {
        z += 0x9E3779B97F4A7C15;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }

    public ulong Next()
    {
        _state += 0x9E3779B97F4A7C15;
        var z = _state;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }

    /// <summary>0 up to, not including, 1.</summary>
    public double Real() => (Next() >> 11) * (1.0 / (1UL << 53));

    public int Below(int end) => (int)(((Next() >> 32) * (ulong)end) >> 32);

    /// <summary>Both ends are included.</summary>
    public int Between(int first, int last) => first + Below(last - first + 1);

    public bool Chance(double p) => Real() < p;

    /// <summary>Roughly normal with mean 0 and deviation 1, never beyond 3.5.</summary>
    public double Bell() => (Real() + Real() + Real() + Real() - 2) * 1.7320508;

    public T Pick<T>(IReadOnlyList<T> list) => list[Below(list.Count)];

    public void Shuffle<T>(IList<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var j = Below(i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    /// <summary>An index, drawn by weights.</summary>
    public int Weighted(ReadOnlySpan<double> weights)
    {
        double sum = 0;
        foreach (var w in weights)
            sum += w;
        var x = Real() * sum;
        for (var i = 0; i < weights.Length; i++)
            if ((x -= weights[i]) < 0)
                return i;
        return weights.Length - 1;
    }
}
