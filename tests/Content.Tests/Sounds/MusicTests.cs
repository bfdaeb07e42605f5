/*
 * Measures the rendered music: loudness and peak, the seam of the loop, the balance of the bands,
 * and whether long melody notes fit their chords. Rendering is shared, as a lazy dictionary plays
 * all tracks in parallel on first use and the tests then only read from it. The chord test needs
 * no sound and works on the score alone.
 */
using Kiv.Assets;
using Kiv.Content.Sounds;
using Kiv.Content.Sounds.Scores;
using Kiv.Content.Sounds.Synthesis;
using Xunit;

namespace Kiv.Content.Tests.Sounds;

public class MusicTests
{
    /// <summary>All pieces, played once for all tests.</summary>
    static readonly Lazy<Dictionary<string, SoundData>> Played = new(() => Music.Tracks.AsParallel()
        .ToDictionary(track => track.ClipName, track => Music.Render(track.ClipName)));

    public static TheoryData<string> Tracks => [.. Music.Tracks.Select(track => track.ClipName)];

    [Theory, MemberData(nameof(Tracks))]
    public void Is_levelled_and_does_not_clip(string track)
    {
        // Goes through the codec first, so the figures are those of the decoded sound, whose peaks
        // can differ from the rendered ones.
        var tape = Tape.Of(SoundCodec.Decode(SoundCodec.Encode(Played.Value[track])));
        Assert.Equal(Music.ScoreOf(track).Loudness, Loudness.Of(tape), 1.0);
        Assert.InRange(tape.Peak, 0.5, 0.95);
    }

    [Theory, MemberData(nameof(Tracks))]
    public void Nobody_hears_the_loop_close(string track)
    {
        var sound = Played.Value[track];
        // Loop points count frames, so this asks for a loop of 60 to 150 seconds.
        Assert.InRange(sound.LoopEnd - sound.LoopStart, 60 * SoundCodec.SampleRate, 150 * SoundCodec.SampleRate);
        double difference = 0, power = 0;
        // Compares 4000 frames of two interleaved channels after the loop's end with those after
        // its start. The recording must therefore run on at least that far past LoopEnd.
        for (var i = 0; i < 2 * 4000; i++)
        {
            double after = sound.Samples[sound.LoopEnd * 2 + i], again = sound.Samples[sound.LoopStart * 2 + i];
            difference += (after - again) * (after - again);
            power += again * again;
        }
        // A millionth of the power is 60 dB below the music itself.
        Assert.True(difference < power / 1e6, $"The seam is off by {10 * Math.Log10(difference / power):0.0} dB");
    }

    [Theory, MemberData(nameof(Tracks))]
    public void Has_bass_middle_and_treble(string track)
    {
        var tape = Tape.Of(Played.Value[track]);
        double low = Band(tape, 40, 200), middle = Band(tape, 400, 2000), high = Band(tape, 4000, 12000);
        // Bass may differ from the middle by 8 dB either way, while treble must lie 6 to 26 dB
        // below it.
        Assert.InRange(low - middle, -8, 8);
        Assert.InRange(middle - high, 6, 26);
    }

    [Theory, MemberData(nameof(Tracks))]
    public void Long_notes_belong_to_their_chord(string track)
    {
        var score = Music.ScoreOf(track);
        foreach (var section in score.Intro.Concat(score.Loop))
            foreach (var (part, line) in section.Lines)
                foreach (var note in line is Melody melody ? melody.Notes : [])
                    foreach (var chord in section.Chords)
                    {
                        // The time in bars that note and chord share, negative if they do not
                        // meet. A note from 0.75 to 1.25 shares 0.25 with a chord that starts at
                        // 1, which passes as a short anticipation. Beyond 0.38 the note must
                        // belong to the chord.
                        var together = Math.Min(note.Start + note.Length, chord.Start + chord.Length) - Math.Max(note.Start, chord.Start);
                        Assert.True(together <= 0.38 || chord.What.Contains(note.What),
                            $"{part} holds {note.What} over {chord.What.Name} in bar {note.Start + 1:0.##} of {section.Name}");
                    }
    }

    /// <summary>Power between two pitches, in dB.</summary>
    static double Band(Tape tape, double from, double to)
    {
        // Each stage needs a filter of its own, because a filter carries state from sample to
        // sample. Using each kind twice makes the band's edges steeper.
        Filter low = new(from), lower = new(from), high = new(to), higher = new(to);
        double sum = 0;
        for (var i = 0; i < tape.Frames; i++)
        {
            double sample = higher.LowPass(high.LowPass(lower.HighPass(low.HighPass(tape.Left[i]))));
            sum += sample * sample;
        }
        return 10 * Math.Log10(sum / tape.Frames);
    }
}
