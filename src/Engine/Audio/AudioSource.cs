namespace Kiv.Engine.Audio;

/// <summary>A player: one clip that can be paused and moved, and any number of one-shots above it. All follow its volume.</summary>
public sealed class AudioSource(AudioMixer mixer)
{
    AudioClip? _clip;
    Voice? _main;
    int _restingPosition;
    bool _paused;
    volatile float _volume = 1;

    public float Volume
    {
        get => _volume;
        set => _volume = Math.Clamp(value, 0, 1);
    }

    /// <summary>Another clip stops the current one and waits for <see cref="Play"/>.</summary>
    public AudioClip? Clip
    {
        get => _clip;
        set
        {
            lock (mixer.Gate)
            {
                EndMain();
                _clip = value;
                _restingPosition = 0;
                _paused = false;
            }
        }
    }

    /// <summary>Whether the clip or a one-shot is to be heard; a paused clip is not.</summary>
    public bool IsPlaying
    {
        get
        {
            lock (mixer.Gate)
                return mixer.IsHeard(this);
        }
    }

    /// <summary>Playback position of the clip in seconds.</summary>
    public double Position
    {
        get
        {
            lock (mixer.Gate)
                return (double)(_main?.Position ?? _restingPosition) / AudioMixer.SampleRate;
        }
        set
        {
            lock (mixer.Gate)
            {
                var sounding = IsMainHeard;
                EndMain();
                _restingPosition = (int)Math.Clamp(Math.Round(value * AudioMixer.SampleRate), 0, _clip?.Frames ?? 0);
                if (sounding)
                    StartMain();
            }
        }
    }

    /// <summary>Plays the clip from its beginning, or from the position set while it was silent.</summary>
    public void Play()
    {
        lock (mixer.Gate)
        {
            if (_main != null)
                _restingPosition = 0;
            EndMain();
            StartMain();
        }
    }

    /// <param name="speed">Also moves the pitch.</param>
    public void PlayOneShot(AudioClip shot, double speed = 1)
    {
        lock (mixer.Gate)
            mixer.Add(new Voice(this, shot, 0, fadeIn: false, speed));
    }

    /// <summary>Ends the clip and every one-shot. They count as silent at once, however long they take to fade.</summary>
    public void Stop(double fadeSeconds = 0)
    {
        lock (mixer.Gate)
        {
            mixer.Release(this, fadeSeconds);
            _main = null;
            _restingPosition = 0;
            _paused = false;
        }
    }

    /// <summary>Holds the clip where it is; one-shots play to their end.</summary>
    public void Pause(double fadeSeconds = 0)
    {
        lock (mixer.Gate)
        {
            if (!IsMainHeard)
                return;
            _restingPosition = _main!.Position;
            EndMain(fadeSeconds);
            _paused = true;
        }
    }

    /// <summary>Goes on after <see cref="Pause"/>, and only then.</summary>
    public void Resume()
    {
        lock (mixer.Gate)
            if (_paused)
                StartMain();
    }

    bool IsMainHeard => _main is { Ended: false };

    void StartMain()
    {
        _paused = false;
        if (_clip == null)
            return;
        _main = new Voice(this, _clip, _restingPosition, fadeIn: _restingPosition > 0);
        mixer.Add(_main);
    }

    void EndMain(double fadeSeconds = 0)
    {
        _main?.Release(fadeSeconds);
        _main = null;
    }
}
