namespace Kiv.Engine.Audio;

/// <summary>One uninterrupted stretch of a clip. It never jumps but at its loop: a seek ends one voice and starts another.</summary>
sealed class Voice(AudioSource source, AudioClip clip, int position, bool fadeIn)
{
    /// <summary>Volume moves by at most this much a sample (5 ms from 0 to 1), so that no change of it clicks.</summary>
    const float GainStep = 1f / 240;

    float _gain = fadeIn ? 0 : source.Volume;

    public AudioSource Source => source;
    public int Position { get; private set; } = position;

    /// <summary>Fades out and is gone.</summary>
    public bool Released { get; set; }

    public bool Ended { get; private set; }

    public void MixInto(Span<float> stereo)
    {
        var target = Released ? 0 : source.Volume;
        var end = clip.Loops ? clip.LoopEnd : clip.Frames;
        var samples = clip.Samples;
        var right = clip.Channels - 1;
        for (var i = 0; i < stereo.Length; i += 2)
        {
            if (Position >= end)
            {
                if (!clip.Loops)
                    break;
                Position = clip.LoopStart;
            }
            if (_gain != target)
                _gain += Math.Clamp(target - _gain, -GainStep, GainStep);
            else if (Released)
            {
                Ended = true;
                return;
            }
            var at = Position++ * clip.Channels;
            stereo[i] += samples[at] * _gain / 32768;
            stereo[i + 1] += samples[at + right] * _gain / 32768;
        }
        Ended = !clip.Loops && Position >= end;
    }
}
