namespace Kiv.Engine.Audio;

/// <summary>Decoded sound at the mixer's rate: 16-bit samples, channels interleaved.</summary>
public sealed class AudioClip
{
    readonly short[] _samples;

    /// <param name="loopEnd">First frame that is not played before the jump back to <paramref name="loopStart"/>; 0 plays once.</param>
    public AudioClip(short[] samples, int channels, int loopStart = 0, int loopEnd = 0)
    {
        if (channels is not (1 or 2) || samples.Length % channels != 0)
            throw new ArgumentException($"{samples.Length} samples do not make {channels} channels");
        Frames = samples.Length / channels;
        if (loopStart < 0 || loopEnd > Frames || (loopEnd != 0 && loopEnd <= loopStart))
            throw new ArgumentException($"A loop from {loopStart} to {loopEnd} does not fit into {Frames} frames");
        _samples = samples;
        Channels = channels;
        LoopStart = loopStart;
        LoopEnd = loopEnd;
    }

    public int Channels { get; }
    public int Frames { get; }
    public int LoopStart { get; }
    public int LoopEnd { get; }
    public bool Loops => LoopEnd > 0;
    public double Seconds => (double)Frames / AudioMixer.SampleRate;

    internal short[] Samples => _samples;
}
