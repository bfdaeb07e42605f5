namespace Kiv.Content.Sounds.Synthesis;

/// <summary>Random numbers that are the same on every machine and in every run.</summary>
struct Noise(int seed)
{
    uint state = (uint)seed * 2654435761u + 0x9E3779B9u | 1;

    /// <summary>Evenly spread over -1..1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / 2147483648f);
    }

    public float Between(float low, float high) => low + (high - low) * (Next() + 1) / 2;
}
