/*
 * Reads small scores in the text notation and checks the resulting notes, strokes and sections, or
 * the message of the FormatException for a faulty score.
 */
using Kiv.Content.Sounds.Scores;
using Xunit;

namespace Kiv.Content.Tests.Sounds;

public class ScoreReaderTests
{
    const string Head = "tempo 120\npart lead flute -18\npart bass bass -18 centre 28\nplay a : b\n";

    [Fact]
    public void Reads_notes_rhythms_and_repeats()
    {
        var score = ScoreReader.Read(Head + """
            section a 0.5
            chords C | G7 *2      // three bars
            lead   c5 - e . | - g4 - b | - - - -
            bass   = 1--- | 5.8.
            section b like a 0.75
            bass   silent
            """);

        var a = Assert.Single(score.Intro);
        Assert.Equal((3, 0.5), (a.Bars, a.Vigour));
        Assert.Equal(["C", "G7", "G7"], a.Chords.Select(chord => chord.What.Name));
        // Four signs make a bar, so each is 0.25. A dash prolongs the note before it, even over
        // bar lines: the b at 1.75 lasts 0.25 and the whole third bar, 1.25 in all. After a rest a
        // dash adds nothing.
        Assert.Equal([new(0, 0.5, 72), new(0.5, 0.25, 76), new(1.25, 0.5, 67), new(1.75, 1.25, 71)], ((Melody)a.Lines["lead"]).Notes);
        // The two written bars start over to fill three, hence the stroke at 2.
        Assert.Equal([new(0, 1, '1'), new(1, 0.25, '5'), new(1.5, 0.25, '8'), new(2, 1, '1')], ((Pattern)a.Lines["bass"]).Strokes);
        var b = Assert.Single(score.Loop);
        Assert.Equal(["lead"], b.Lines.Keys);
        Assert.Equal(0.75, b.Vigour);
    }

    [Theory]
    [InlineData("section a\nchords C | H", "\"H\" is no chord")]
    [InlineData("section a\nchords C | G\nlead c5", "lead in a: 1 bars where the chords have 2")]
    [InlineData("section a\nchords C\nlead c5 x", "\"x\" is no note")]
    [InlineData("section a\nchords C\ntriangle = x", "Line 7 of the score: \"triangle\" is no part and no drum")]
    public void Says_what_is_wrong(string text, string message) =>
        Assert.Contains(message, Assert.Throws<FormatException>(() => ScoreReader.Read(Head + text)).Message);
}
