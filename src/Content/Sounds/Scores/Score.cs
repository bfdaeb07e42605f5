namespace Kiv.Content.Sounds.Scores;

/// <param name="Level">How loud the part is by itself, in LUFS: the mix is written down, not found by ear.</param>
/// <param name="Pan">-1 left .. 1 right.</param>
/// <param name="Room">Share that goes to the reverb.</param>
/// <param name="Drive">0 clean .. 1 distorted.</param>
/// <param name="Centre">Pitch around which chords are laid out; for single steps, the octave above it is used.</param>
sealed record Part(string Name, string Instrument, double Level, double Pan, double Room, double Drive, int Centre);

/// <summary>A musical thought of some bars. Lines are filed under their part, or under their drum.</summary>
sealed record Section(string Name, int Bars, double Vigour, IReadOnlyList<Timed<Chord>> Chords, IReadOnlyDictionary<string, Line> Lines);

/// <param name="Start">In bars from the section's beginning.</param>
readonly record struct Timed<T>(double Start, double Length, T What);

abstract record Line;

/// <summary>Notes with their own pitches.</summary>
sealed record Melody(IReadOnlyList<Timed<int>> Notes) : Line;

/// <summary>
/// A rhythm that takes its pitches from the chords. Symbols are x (the chord, or the drum), X (accented), o (soft), or a step of the chord.
/// </summary>
sealed record Pattern(IReadOnlyList<Timed<char>> Strokes) : Line;

/// <summary>A second voice: the nearest chord tone at least a third below or above another part.</summary>
sealed record Shadow(string Of, bool Above) : Line;

/// <param name="Loudness">Of the whole piece, in LUFS.</param>
sealed record Score(double Tempo, double Loudness, double Swing, int SwingUnit,
    IReadOnlyList<Part> Parts, IReadOnlyList<Section> Intro, IReadOnlyList<Section> Loop);
