/*
 * Measures the program's sounds and prints the figures to the console. Run gathers music and
 * effects into one sequence, renders the chosen clips in parallel, turns each into a Tape for
 * FiguresOf and, given a folder, also stores it through ToWav. CompareInstruments is a separate
 * report: it plays one note on each instrument and compares harmonics, then times how long the
 * drums ring with the same SecondsToFall that Run's figures use. Both return 0 when they reach
 * their end.
 */
using System.Buffers.Binary;
using Kiv.Assets;
using Kiv.Content.Sounds;
using Kiv.Content.Sounds.Synthesis;

namespace Kiv.Content;

/// <summary>
/// Tells the figures of sounds, of all or of those that are named: <c>--figures title cheer_a</c>.
/// <c>--sounds out title</c> also writes them as WAV files, <c>--instruments</c> tells of what tones are made.
/// </summary>
static class ListeningRoom
{
    /// <summary>
    /// Each band begins where the one before ends. The heading shows the upper limits, and the rows
    /// follow the same order.
    /// </summary>
    static readonly (double From, double To)[] Bands =
        [(20, 60), (60, 200), (200, 400), (400, 1000), (1000, 2000), (2000, 5000), (5000, 10000)];

    /// <summary>
    /// A null folder writes no files, and no names means every clip. A name that matches nothing is
    /// passed over without a message.
    /// </summary>
    public static int Run(string? folder, string[] names)
    {
        if (folder != null)
            Directory.CreateDirectory(folder);
        Console.WriteLine($"{"",-24}     s  LUFS  peak  -20 dB  centre  width | {string.Join(' ', Bands.Select(band => $"{band.To,5:0}"))} Hz");
        // The casts give both method groups one delegate type, so that the two sequences can be
        // joined.
        var all = Music.Tracks.Select(track => (track.ClipName, Render: (Func<string, SoundData>)Music.Render))
            .Concat(SoundEffects.All.Select(effect => (effect.ClipName, Render: (Func<string, SoundData>)SoundEffects.Render)));
        // Clips are rendered on several threads at once, so the lambda must not touch shared
        // state. AsOrdered keeps the lines in the order of the lists, however long each clip
        // takes.
        foreach (var line in all.Where(clip => names.Length == 0 || names.Contains(clip.ClipName)).AsParallel().AsOrdered().Select(clip =>
        {
            var sound = clip.Render(clip.ClipName);
            if (folder != null)
                File.WriteAllBytes(Path.Combine(folder, clip.ClipName + ".wav"), ToWav(sound));
            return $"{clip.ClipName,-24} {FiguresOf(Tape.Of(sound))}";
        }))
            Console.WriteLine(line);
        return 0;
    }

    static string FiguresOf(Tape tape)
    {
        // Built once, as the centre, the width and all the bands are read from it.
        var spectrum = new Spectrum(tape);
        return FormattableString.Invariant(
            $"{(double)tape.Frames / Tape.Rate,5:0.00} {Loudness.Of(tape),5:0.0} {tape.Peak,5:0.00} {SecondsToFall(tape),7:0.000} {spectrum.Centre,7:0} {spectrum.Width,6:0.0} | ")
            + string.Join(' ', Bands.Select(band => FormattableString.Invariant($"{spectrum.Band(band.From, band.To),5:0.0}")));
    }

    /// <summary>From the loudest moment until it stays 20 dB below it.</summary>
    static double SecondsToFall(Tape tape)
    {
        // A two-hundredth of a second, 5 ms, in frames.
        const int step = Tape.Rate / 200;
        var levels = tape.Left.Zip(tape.Right, (left, right) => left * left + right * right)
            .Chunk(step).Select(chunk => chunk.Average()).ToArray();
        // The first of several equally loud steps counts. An empty tape throws here, at Max.
        var loudest = Array.IndexOf(levels, levels.Max());
        // Levels are powers, so 20 dB is a factor of 100. Searching from the end ignores earlier
        // dips: with the peak in step 4 and the last louder step 23, the result is (23 + 1 - 4) *
        // 5 ms = 0.1 s. A silent tape gives 0.
        return (Array.FindLastIndex(levels, level => level > levels[loudest] / 100) + 1 - loudest) * (double)step / Tape.Rate;
    }

    /// <summary>
    /// Harmonics 2, 3, 5 and 7 against the first, in dB, 0.3 s after the beginning; of one player, who holds the pitch.
    /// For drums, how long they ring.
    /// </summary>
    public static int CompareInstruments()
    {
        foreach (var (name, instrument) in Instruments.All)
        {
            var pitch = name.Contains("bass") || name == "tuba" ? 36 : 69;
            var note = new Note(0, Tape.Rate, pitch, 0.9f, 1);
            // A fresh tape for each instrument keeps notes from mixing. Oscillators play as a
            // changed copy, which leaves the listed instrument as it is.
            var tape = Tape.OfSeconds(1);
            (instrument is Oscillators many ? many with { Unison = 1, VibratoCents = 0 } : instrument).Play(note, tape);
            // The base of the ratio: a harmonic with a hundredth of this strength prints as -20.
            var first = tape.Strength(note.Hertz, 0.3, 0.6);
            Console.WriteLine($"{name,-10}" + string.Concat(new[] { 2, 3, 5, 7 }.Select(harmonic => FormattableString.Invariant(
                $" {10 * Math.Log10(tape.Strength(note.Hertz * harmonic, 0.3, 0.6) / first),5:0}"))));
        }
        foreach (var (name, hit) in Drums.All)
            Console.WriteLine(FormattableString.Invariant($"{name,-10} {SecondsToFall(hit),6:0.000} s until 20 dB lower"));
        return 0;
    }

    static byte[] ToWav(SoundData sound)
    {
        // The header takes 44 bytes, each sample two. Samples counts all channels together and is
        // written in its own order: 1000 samples make 2044 bytes, with 2036 as the size at 4 and
        // 2000 at 40.
        var wav = new byte[44 + sound.Samples.Length * 2];
        "RIFF"u8.CopyTo(wav);
        // The RIFF size leaves out the first 8 bytes, the tag and the size itself.
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(4), wav.Length - 8);
        "WAVEfmt "u8.CopyTo(wav.AsSpan(8));
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(16), 16);
        // Format 1 is plain PCM.
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(20), 1);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(22), (short)sound.Channels);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(24), SoundCodec.SampleRate);
        // Bytes per second; it must agree with the rate, the channels and the 16 bits given beside
        // it.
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
