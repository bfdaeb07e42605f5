namespace Kiv.Engine.Audio;

/// <summary>Fills the buffer with the samples of the block of this number. Called on whatever thread mixes, one call at a time.</summary>
public delegate void BlockReader(int block, Span<short> samples);

/// <summary>
/// Sound at the mixer's rate: 16-bit samples, channels interleaved. It is held whole, or read block by block while it plays.
/// </summary>
public sealed class AudioClip
{
    readonly short[] _samples = [];
    readonly BlockReader? _read;

    /// <param name="loopEnd">First frame that is not played before the jump back to <paramref name="loopStart"/>; 0 plays once.</param>
    public AudioClip(short[] samples, int channels, int loopStart = 0, int loopEnd = 0)
        : this(channels, channels == 0 ? 0 : samples.Length / channels, loopStart, loopEnd)
    {
        if (samples.Length % channels != 0)
            throw new ArgumentException($"{samples.Length} samples do not make {channels} channels");
        (_samples, BlockFrames) = (samples, Math.Max(1, Frames));
    }

    public AudioClip(BlockReader read, int blockFrames, int channels, int frames, int loopStart = 0, int loopEnd = 0)
        : this(channels, frames, loopStart, loopEnd) => (_read, BlockFrames) = (read, blockFrames);

    AudioClip(int channels, int frames, int loopStart, int loopEnd)
    {
        if (channels is not (1 or 2))
            throw new ArgumentException($"Nobody hears {channels} channels");
        if (loopStart < 0 || loopEnd > frames || (loopEnd != 0 && loopEnd <= loopStart))
            throw new ArgumentException($"A loop from {loopStart} to {loopEnd} does not fit into {frames} frames");
        (Channels, Frames, LoopStart, LoopEnd) = (channels, frames, loopStart, loopEnd);
    }

    public int Channels { get; }
    public int Frames { get; }
    public int LoopStart { get; }
    public int LoopEnd { get; }
    public bool Loops => LoopEnd > 0;

    internal int BlockFrames { get; }

    /// <param name="buffer">Belongs to the caller, who brings it along again for the next block.</param>
    internal short[] Block(int number, short[]? buffer)
    {
        if (_read is null)
            return _samples;
        buffer ??= new short[BlockFrames * Channels];
        _read(number, buffer);
        return buffer;
    }
}
