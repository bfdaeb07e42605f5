namespace Kiv.Engine.Audio;

/// <summary>
/// Fills the buffer with stereo frames (left, right, left ...) at <see cref="AudioMixer.SampleRate"/>, each within -1..1.
/// </summary>
public delegate void AudioPull(Span<float> stereo);

/// <summary>A loudspeaker. It pulls its samples from any thread, as fast as it plays them, until it is disposed.</summary>
public interface IAudioDevice : IDisposable
{
    void Start(AudioPull pull);
}
