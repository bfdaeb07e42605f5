namespace Kiv.Content.Sounds.Synthesis;

/// <summary>Random numbers that are the same on every machine and in every run.</summary>
struct Noise(int seed)
{
    uint _state = (uint)seed * 2654435761u + 0x9E3779B9u | 1;

    /// <summary>Evenly spread over -1..1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (int)_state * (1f / 2147483648f);
    }

    public float Between(float low, float high) => low + (high - low) * (Next() + 1) / 2;
}
