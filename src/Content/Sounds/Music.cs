using Kiv.Assets;
using Kiv.Content.Sounds.Scores;
using Kiv.Content.Sounds.Synthesis;

namespace Kiv.Content.Sounds;

/// <param name="Type">The number by which the game asks for it.</param>
/// <param name="IsInApp">Lies inside the program, since it must play before anything is downloaded.</param>
public sealed record MusicTrack(int Type, string ClipName, bool IsInApp);

/// <summary>The five pieces of music.</summary>
public static class Music
{
    public static readonly IReadOnlyList<MusicTrack> Tracks =
    [
        new(0, "title", true),
        new(1, "menu", false),
        new(2, "lowgame", false),
        new(3, "highgame", false),
        new(4, "tournament", false),
    ];

    static readonly Lock Stage = new();

    internal static Score ScoreOf(string clipName)
    {
        using var stream = typeof(Music).Assembly.GetManifestResourceStream(clipName + ".score")
            ?? throw new ArgumentException($"There is no music \"{clipName}\"");
        using var reader = new StreamReader(stream);
        return ScoreReader.Read(reader.ReadToEnd());
    }

    /// <summary>Where a piece repeats, in samples of <see cref="SoundCodec.SampleRate"/>; known without playing it.</summary>
    public static (int Start, int End) LoopOf(string clipName)
    {
        var performer = new Performer(ScoreOf(clipName));
        return (performer.LoopStart, performer.LoopEnd);
    }

    /// <summary>As it is stored. One piece is played at a time, whoever asks: each takes two hundred megabytes meanwhile.</summary>
    public static byte[] Encode(string clipName)
    {
        SoundData sound;
        lock (Stage)
        {
            sound = Render(clipName);
            // The next one may be longer, and would not fit where this has been.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        }
        return SoundCodec.Encode(sound);
    }

    public static SoundData Render(string clipName)
    {
        var performer = new Performer(ScoreOf(clipName));
        return new SoundData(Mastering.ToSamples(performer.Record(), stereo: true), 2, performer.LoopStart, performer.LoopEnd);
    }
}
