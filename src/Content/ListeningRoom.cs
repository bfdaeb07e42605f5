using System.Buffers.Binary;
using Kiv.Assets;
using Kiv.Content.Sounds;
using Kiv.Content.Sounds.Synthesis;

namespace Kiv.Content;

/// <summary>Writes sounds as WAV files, with their figures: <c>--sounds out title cheer_a</c>, or all when none is named.</summary>
static class ListeningRoom
{
    public static int Run(string folder, string[] names)
    {
        Directory.CreateDirectory(folder);
        var all = Music.Tracks.Select(track => (track.ClipName, Render: (Func<string, SoundData>)Music.Render))
            .Concat(SoundEffects.All.Select(effect => (effect.ClipName, Render: (Func<string, SoundData>)SoundEffects.Render)));
        Parallel.ForEach(all.Where(clip => names.Length == 0 || names.Contains(clip.ClipName)), clip =>
        {
            var sound = clip.Render(clip.ClipName);
            File.WriteAllBytes(Path.Combine(folder, clip.ClipName + ".wav"), ToWav(sound));
            var tape = Tape.Of(sound);
            Console.WriteLine(FormattableString.Invariant(
                $"{clip.ClipName,-24} {(double)tape.Frames / Tape.Rate,6:0.00} s {Loudness.Of(tape),6:0.0} LUFS, peak {tape.Peak,5:0.00}"));
        });
        return 0;
    }

    static byte[] ToWav(SoundData sound)
    {
        var wav = new byte[44 + sound.Samples.Length * 2];
        "RIFF"u8.CopyTo(wav);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(4), wav.Length - 8);
        "WAVEfmt "u8.CopyTo(wav.AsSpan(8));
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(20), 1);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(22), (short)sound.Channels);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(24), SoundCodec.SampleRate);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(28), SoundCodec.SampleRate * 2 * sound.Channels);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(32), (short)(2 * sound.Channels));
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(34), 16);
        "data"u8.CopyTo(wav.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(40), wav.Length - 44);
        for (var i = 0; i < sound.Samples.Length; i++)
            BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(44 + i * 2), sound.Samples[i]);
        return wav;
    }
}
