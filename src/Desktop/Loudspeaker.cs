using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Kiv.Engine.Audio;
using SDL;
using static SDL.SDL3;

namespace Kiv.Desktop;

/// <summary>The system's default sound output. It asks for samples on a thread of its own.</summary>
sealed unsafe class Loudspeaker : IAudioDevice
{
    const int Channels = 2;

    readonly SDL_AudioStream* _stream;
    readonly GCHandle _self;
    readonly float[] _buffer = new float[4096];
    AudioPull? _pull;

    Loudspeaker()
    {
        _self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = AudioMixer.SampleRate };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, GCHandle.ToIntPtr(_self));
    }

    /// <summary>Whether the system's sound service answers. It tells of each output that is plugged in.</summary>
    public static bool HasService => SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0;

    public static bool HasOutput
    {
        get
        {
            int count;
            SDL_free(SDL_GetAudioPlaybackDevices(&count));
            return count > 0;
        }
    }

    /// <summary>Null on a machine without sound.</summary>
    public static Loudspeaker? TryOpen()
    {
        if (!HasService && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        var loudspeaker = new Loudspeaker();
        if (loudspeaker._stream is not null)
            return loudspeaker;
        loudspeaker._self.Free();
        return null;
    }

    /// <summary>The next one to open finds the service anew, after it was restarted for instance.</summary>
    public static void LeaveService()
    {
        // While it is away, another way to the sound card would keep it from coming back.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, SDL_GetCurrentAudioDriver());
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    public void Start(AudioPull pull)
    {
        _pull = pull;
        Pause(false);
    }

    public void Pause(bool paused)
    {
        if (paused)
            SDL_PauseAudioStreamDevice(_stream);
        else
            SDL_ResumeAudioStreamDevice(_stream);
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);
        _self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint self, SDL_AudioStream* stream, int wantedBytes, int total)
    {
        var loudspeaker = (Loudspeaker)GCHandle.FromIntPtr(self).Target!;
        for (var wanted = wantedBytes / sizeof(float); wanted > 0;)
        {
            var samples = loudspeaker._buffer.AsSpan(0, Math.Min((wanted + 1) / Channels * Channels, loudspeaker._buffer.Length));
            loudspeaker._pull?.Invoke(samples);
            fixed (float* data = samples)
                SDL_PutAudioStreamData(stream, (nint)data, samples.Length * sizeof(float));
            wanted -= samples.Length;
        }
    }
}
