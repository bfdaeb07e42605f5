namespace Kiv.Engine.Audio;

/// <summary>A player: one clip that can be paused and moved, and any number of one-shots above it. All follow its volume.</summary>
public sealed class AudioSource(AudioMixer mixer)
{
    AudioClip? clip;
    Voice? main;
    int restingPosition;
    bool paused;
    volatile float volume = 1;

    public float Volume
    {
        get => volume;
        set => volume = Math.Clamp(value, 0, 1);
    }

    /// <summary>Another clip stops the current one and waits for <see cref="Play"/>.</summary>
    public AudioClip? Clip
    {
        get => clip;
        set
        {
            lock (mixer.Gate)
            {
                EndMain();
                clip = value;
                restingPosition = 0;
                paused = false;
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
                return (double)(main?.Position ?? restingPosition) / AudioMixer.SampleRate;
        }
        set
        {
            lock (mixer.Gate)
            {
                var sounding = IsMainHeard;
                EndMain();
                restingPosition = (int)Math.Clamp(Math.Round(value * AudioMixer.SampleRate), 0, clip?.Frames ?? 0);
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
            if (main != null)
                restingPosition = 0;
            EndMain();
            StartMain();
        }
    }

    public void PlayOneShot(AudioClip shot)
    {
        lock (mixer.Gate)
            mixer.Add(new Voice(this, shot, 0, fadeIn: false));
    }

    /// <summary>Ends the clip and every one-shot.</summary>
    public void Stop()
    {
        lock (mixer.Gate)
        {
            mixer.Release(this);
            main = null;
            restingPosition = 0;
            paused = false;
        }
    }

    /// <summary>Holds the clip where it is; one-shots play to their end.</summary>
    public void Pause()
    {
        lock (mixer.Gate)
        {
            if (!IsMainHeard)
                return;
            restingPosition = main!.Position;
            EndMain();
            paused = true;
        }
    }

    /// <summary>Goes on after <see cref="Pause"/>, and only then.</summary>
    public void Resume()
    {
        lock (mixer.Gate)
            if (paused)
                StartMain();
    }

    bool IsMainHeard => main is { Ended: false };

    void StartMain()
    {
        paused = false;
        if (clip == null)
            return;
        main = new Voice(this, clip, restingPosition, fadeIn: restingPosition > 0);
        mixer.Add(main);
    }

    void EndMain()
    {
        if (main != null)
            main.Released = true;
        main = null;
    }
}
