using System.Text;
using Kiv.Engine.Audio;

namespace Kiv.GameDriver;

/// <summary>Stands in for a loudspeaker: writes what the game sounds like to a WAV file, in game time.</summary>
sealed class Microphone(string path) : IAudioDevice
{
    const int HeaderBytes = 44, Channels = 2, SampleBytes = 2;

    readonly BinaryWriter _file = new(File.Create(path));
    AudioPull _pull = null!;

    public void Start(AudioPull pull)
    {
        _pull = pull;
        WriteHeader();
    }

    public void Record(double seconds)
    {
        var heard = new float[(int)Math.Round(seconds * AudioMixer.SampleRate) * Channels];
        _pull(heard);
        foreach (var sample in heard)
            _file.Write((short)Math.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    public void Dispose()
    {
        WriteHeader();
        _file.Dispose();
    }

    /// <summary>It tells how long the sound is: written anew at the end. Players take an unfinished file for as long as it is.</summary>
    void WriteHeader()
    {
        var bytes = (int)Math.Max(0, _file.BaseStream.Length - HeaderBytes);
        _file.Seek(0, SeekOrigin.Begin);
        _file.Write(Encoding.ASCII.GetBytes("RIFF"));
        _file.Write(bytes + HeaderBytes - 8);
        _file.Write(Encoding.ASCII.GetBytes("WAVEfmt "));
        _file.Write(16);
        _file.Write((short)1);
        _file.Write((short)Channels);
        _file.Write(AudioMixer.SampleRate);
        _file.Write(AudioMixer.SampleRate * Channels * SampleBytes);
        _file.Write((short)(Channels * SampleBytes));
        _file.Write((short)(SampleBytes * 8));
        _file.Write(Encoding.ASCII.GetBytes("data"));
        _file.Write(bytes);
    }
}
