/*
 * Checks the sound effects for length, loudness, clicks, repeatability and unique names, and the
 * instruments for pitch. Effects are rendered in parallel first and judged afterwards, so that one
 * failure does not hide the others. Instruments play a note on an empty tape, whose strength at
 * nearby frequencies then shows the tuning.
 */
using Kiv.Content.Sounds;
using Kiv.Content.Sounds.Synthesis;
using Xunit;

namespace Kiv.Content.Tests.Sounds;

public class SoundEffectsTests
{
    [Fact]
    public void Every_effect_is_levelled_and_ends_without_a_click() =>
        Assert.All(SoundEffects.All.AsParallel()
            .Select(effect => (effect.ClipName, Tape: Tape.Of(SoundEffects.Render(effect.ClipName)))).ToList(), effect =>
        {
            var (name, tape) = effect;
            // More than 2000 samples and less than eight seconds.
            Assert.True(tape.Frames is > 2000 and < 8 * Tape.Rate, $"{name} lasts {tape.Frames} samples");
            Assert.True(Loudness.PeakOf(tape) is > -28.5 and < -16, $"{name} has {Loudness.PeakOf(tape):0.0} LUFS");
            Assert.True(tape.Peak < 0.95, $"{name} clips");
            // A sound that begins or breaks off far from zero is heard as a click. The end is held
            // to a tenth of what the start may have.
            Assert.True(Math.Abs(tape.Left[0]) < 0.02 && Math.Abs(tape.Left[^1]) < 0.002,
                $"{name} starts at {tape.Left[0]} and ends at {tape.Left[^1]}");
        });

    /// <summary>Else every start of the server would make the clients download everything again.</summary>
    [Theory]
    [InlineData("cheer_star")]
    [InlineData("pitching_c")]
    [InlineData("rank_up")]
    public void An_effect_is_the_same_to_the_last_bit_each_time(string name) =>
        Assert.Equal(SoundEffects.Render(name).Samples, SoundEffects.Render(name).Samples);

    [Fact]
    public void Every_type_and_every_clip_stands_once()
    {
        Assert.Equal(SoundEffects.All.Count, SoundEffects.All.Select(effect => effect.Type).Distinct().Count());
        Assert.Equal(SoundEffects.All.Count, SoundEffects.All.Select(effect => effect.ClipName).Distinct().Count());
    }

    public static TheoryData<string> AllInstruments => [.. Instruments.All.Keys];

    [Theory, MemberData(nameof(AllInstruments))]
    public void Instruments_are_in_tune(string name)
    {
        foreach (var pitch in new[] { 50, 64, 79 })
        {
            var tape = Tape.OfSeconds(1);
            var note = new Note(0, tape.Frames, pitch, 0.9f, 1);
            Instruments.All[name].Play(note, tape);
            // Half a semitone down, exact, and half a semitone up.
            double[] cents = [-50, 0, 50];
            // An octave has 1200 cents, so 50 cents turn 440 Hz into about 452.9 Hz. MaxBy keeps
            // the first of equal values, so a silent tape gives -50 and fails as well.
            var strongest = cents.MaxBy(off => tape.Strength(note.Hertz * Math.Pow(2, off / 1200)));
            Assert.True(strongest == 0, $"{name} is {strongest} cents off at {pitch}");
        }
    }
}
