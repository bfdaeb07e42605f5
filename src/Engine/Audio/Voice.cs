namespace Kiv.Engine.Audio;

/// <summary>One uninterrupted stretch of a clip. It never jumps but at its loop: a seek ends one voice and starts another.</summary>
sealed class Voice(AudioSource source, AudioClip clip, int position, bool fadeIn, double speed = 1)
{
    /// <summary>Volume moves by at most this much a sample (5 ms from 0 to 1), so that no change of it clicks.</summary>
    const float GainStep = 1f / 240;

    float _gain = fadeIn ? 0 : source.Volume;
    float _step = GainStep;
    double _place = position;
    short[]? _samples;
    int _block = -1, _age;

    public AudioSource Source => source;
    public int Position => (int)_place;

    public bool Released { get; private set; }

    public bool Ended { get; private set; }

    /// <summary>Fades out and is gone; the sooner, the younger it is.</summary>
    public void Release(double seconds = 0)
    {
        if (Released)
            return;
        Released = true;
        _step = MathF.Min(GainStep, _gain / MathF.Max(1, Math.Min(_age, (float)(seconds * AudioMixer.SampleRate))));
    }

    public void MixInto(Span<float> stereo)
    {
        _age += stereo.Length / 2;
        var target = Released ? 0 : source.Volume;
        var end = clip.Loops ? clip.LoopEnd : clip.Frames;
        var right = clip.Channels - 1;
        for (var i = 0; i < stereo.Length; i += 2)
        {
            if (_place >= end)
            {
                if (!clip.Loops)
                    break;
                _place += clip.LoopStart - end;
            }
            if (_gain != target)
                _gain += Math.Clamp(target - _gain, -_step, _step);
            else if (Released)
            {
                Ended = true;
                return;
            }
            var whole = (int)_place;
            if (whole / clip.BlockFrames != _block)
                _samples = clip.Block(_block = whole / clip.BlockFrames, _samples);
            var at = (whole - _block * clip.BlockFrames) * clip.Channels;
            var next = Math.Min(at + clip.Channels, _samples!.Length - clip.Channels);
            var part = (float)(_place - whole);
            stereo[i] += (_samples[at] + (_samples[next] - _samples[at]) * part) * _gain / 32768;
            stereo[i + 1] += (_samples[at + right] + (_samples[next + right] - _samples[at + right]) * part) * _gain / 32768;
            _place += speed;
        }
        Ended = !clip.Loops && _place >= end;
    }
}
