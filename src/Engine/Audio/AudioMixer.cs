namespace Kiv.Engine.Audio;

/// <summary>
/// Sums what all sources play. A device pulls the result; without one the game is silent and
/// <see cref="Advance"/> lets the music move on in game time.
/// </summary>
public sealed class AudioMixer : IDisposable
{
    public const int SampleRate = 48000;

    /// <summary>Above this level the sum bends towards 1 instead of clipping.</summary>
    const float Knee = 0.8f;

    readonly List<Voice> _voices = [];
    readonly float[] _unheard = new float[2048];
    IAudioDevice? _device;
    double _owedFrames;

    /// <summary>Guards all voices: the device's thread mixes while the main thread plays and stops.</summary>
    internal Lock Gate { get; } = new();

    public bool HasDevice => _device != null;

    public void Connect(IAudioDevice newDevice)
    {
        _device?.Dispose();
        _device = newDevice;
        newDevice.Start(Mix);
    }

    /// <summary>Ends the device, for instance when it was unplugged; the game plays on in silence.</summary>
    public void Disconnect()
    {
        _device?.Dispose();
        _device = null;
        _owedFrames = 0;
    }

    public void Dispose() => Disconnect();

    /// <summary>Call once a frame. With a device the device sets the pace and nothing happens here.</summary>
    public void Advance(double seconds)
    {
        if (HasDevice)
            return;
        _owedFrames += seconds * SampleRate;
        // The small surplus keeps thirty frames of 1/30 s from ending one sample short.
        var frames = (long)(_owedFrames + 1e-6);
        _owedFrames -= frames;
        for (; frames > 0; frames -= _unheard.Length / 2)
            Mix(_unheard.AsSpan(0, (int)Math.Min(frames * 2, _unheard.Length)));
    }

    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (Gate)
        {
            for (var i = _voices.Count - 1; i >= 0; i--)
            {
                if (!Mix(_voices[i], stereo))
                    _voices.RemoveAt(i);
            }
        }
        foreach (ref var sample in stereo)
            if (Math.Abs(sample) > Knee)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((Math.Abs(sample) - Knee) / (1 - Knee)), sample);
    }

    /// <summary>Whether it goes on. A sound that turns out to be damaged ends; nothing may escape on the device's thread.</summary>
    static bool Mix(Voice voice, Span<float> stereo)
    {
        try
        {
            voice.MixInto(stereo);
        }
        catch (Exception e)
        {
            Log.Error(e);
            return false;
        }
        return !voice.Ended;
    }

    internal void Add(Voice voice) => _voices.Add(voice);

    internal bool IsHeard(AudioSource source)
    {
        foreach (var voice in _voices)
            if (voice.Source == source && !voice.Released)
                return true;
        return false;
    }

    internal void Release(AudioSource source, double fadeSeconds)
    {
        foreach (var voice in _voices)
            if (voice.Source == source)
                voice.Release(fadeSeconds);
    }
}
