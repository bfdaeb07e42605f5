/*
 * Keeps one recipe for each sound effect and turns it into samples on demand. The table pairs a
 * number and clip name with a target level and a function that builds the sound from tones,
 * noises, voices, crowds or a jingle. All lists the effects without recording any of them. Render
 * finds a row by clip name, runs its function and hands the tape to Finish, which sets the
 * loudness, trims it and chooses mono or stereo. No finished sound is kept here, so each call of
 * Render runs the recipe again.
 */
using Kiv.Assets;
using Kiv.Content.Sounds.Effects;
using Kiv.Content.Sounds.Scores;
using Kiv.Content.Sounds.Synthesis;
using static Kiv.Content.Sounds.Effects.Foley;

namespace Kiv.Content.Sounds;

/// <param name="Type">The number by which the game and the server's match events ask for it.</param>
/// <param name="IsInApp">Lies inside the program: heard before anything is downloaded.</param>
public sealed record SoundEffect(int Type, string ClipName, bool IsInApp);

/// <summary>Every sound effect with its recipe.</summary>
public static class SoundEffects
{
    /// <summary>How loud effects are beside one another, in LUFS at their loudest moment.</summary>
    enum Level
    {
        /// <summary>
        /// The numbers are the targets themselves: Render casts them for Finish, so changing one
        /// moves every recipe that uses it. Touch lies 10 dB below Tune, about a third of its
        /// amplitude.
        /// </summary>
        Touch = -27,
        Card = -23,
        Play = -19,
        Call = -18,
        Crowd = -20,
        Tune = -17,
    }

    /// <summary>
    /// No two steps are a semitone apart, nor are 9 and the next octave's 0, so notes taken from it
    /// in any order blend.
    /// </summary>
    static readonly int[] Pentatonic = [0, 2, 4, 7, 9];

    /// <summary>Steps above c that belong to the menu's key of F.</summary>
    static readonly int[] OverTheMenu = [0, 5, 7, 9];

    /// <summary>Seconds for which small tunes ring.</summary>
    const double Short = 0.8;

    /// <summary>
    /// The score is read when the first jingle is recorded, not when the list of effects is asked
    /// for. Lazy also keeps an exception, so a score that cannot be read fails again in the same
    /// way at each later jingle.
    /// </summary>
    static readonly Lazy<Score> Jingles = new(() => Music.ScoreOf("jingles"));

    /// <summary>
    /// Each row holds a function, so building the table records nothing. Clip names must differ:
    /// Render takes the first row that fits, and a second one would never be rendered. Finish
    /// scales the whole tape to the row's Level, so to make an effect louder change that; numbers
    /// inside the recipe mainly shift the balance of its layers. Rows with OverTheMenu start from
    /// 84 or 72, both a c, because its steps are counted from c.
    /// </summary>
    static readonly (int Type, string Clip, Level Level, Func<Tape> Record)[] Recipes =
    [
        (100, "positive", Level.Touch, () => Mix((0, 0.9, Tone("marimba", 79, 0.05, 0.3)), (0.045, 1, Tone("marimba", 86, 0.1, 0.4)))),
        (101, "negative", Level.Touch, () => Mix((0, 1, Tone("marimba", 74, 0.05, 0.3)), (0.055, 0.9, Tone("marimba", 67, 0.1, 0.4)))),
        (106, "recieved_gold", Level.Card, () => InRoom(Mix((0, 0.8, Tone("glock", 96, 0.05, 0.4)), (0.06, 1, Tone("glock", 101, 0.3, 0.6)),
            (0.015, 0.5, Tick(5200)), (0.09, 0.4, Tick(6100)), (0.15, 0.25, Tick(5600))), 0.5, 0.15)),
        (107, "recieved_crystal", Level.Card, () => Shimmer(0.35, 84, OverTheMenu, 20)),
        (201, "non_match_player_change", Level.Card, () => Mix((0, 1, Card()), (0.07, 0.7, Tone("marimba", 60, 0.05, 0.2)))),
        (202, "match_player_change", Level.Card, () =>
            Mix((0, 0.8, Card()), (0.06, 0.8, Tone("vibes", 79, 0.1, 0.4)), (0.12, 1, Tone("vibes", 84, 0.2, 0.6)))),

        (300, "play_ball", Level.Call, () => Call("p u r e: b o:3 r u:", 190, 265, 180)),
        (301, "hitting_a", Level.Play, () => Bat(0.05)),
        (302, "hitting_b", Level.Play, () => Bat(0.35)),
        (303, "hitting_c", Level.Play, () => Bat(0.65)),
        (304, "hitting_d", Level.Play, () => Within(1, Mix((0, 1, Bat(1)), (0.2, 0.9, Crowd.Wonder(1, 30))))),
        (305, "pitching_a", Level.Play, () => Foley.Pitch(0.5, 0.2)),
        (306, "pitching_b", Level.Play, () => Foley.Pitch(0.47, 0.6)),
        (307, "pitching_c", Level.Play, () => Foley.Pitch(0.44, 1)),
        (308, "sliding_a", Level.Play, () => Slide(0.55, 0.4)),
        (309, "sliding_b", Level.Play, () => Mix((0, 1, Slide(0.8, 1)), (0.5, 0.5, Glove(0.2)))),
        (310, "catching_a", Level.Play, () => Glove(0.3)),
        (311, "catching_b", Level.Play, () => InRoom(Glove(0.9), 0.9, 0.25)),
        (312, "hit_by_pitch", Level.Play, () =>
            Within(1.1, Mix((0, 1, Drums.Hit("conga")), (0, 0.8, Glove(0.1)), (0.2, 0.7, Crowd.Wonder(1.1, 24))))),
        (313, "tag_play_a", Level.Play, () => Mix((0, 0.8, Slide(0.3, 0.6)), (0.2, 1, Glove(0.25)))),
        (315, "playing_error", Level.Play, () =>
            Within(1.1, Mix((0, 0.7, Glove(0.2)), (0.13, 0.6, Tick(420)), (0.3, 0.4, Tick(380)), (0.2, 0.8, Crowd.Sigh(1.1, 26))))),
        (316, "out_call_a", Level.Call, () => Within(0.7, Call("a u t o:", 200, 250, 170))),
        (317, "out_call_b", Level.Call, () => Within(1.05, Call("a:3 u t o:3", 190, 290, 170))),
        (318, "batter_out", Level.Call, () => Within(1.2, Call("b a q t a: a u t o:", 180, 250, 165))),
        (320, "safe_call_a", Level.Call, () => Within(0.8, Call("s e:3 f u", 210, 255, 190))),
        (321, "safe_call_b", Level.Call, () => Within(1.05, Call("s e:5 f u", 200, 290, 190))),
        (322, "change_call", Level.Call, () =>
            Within(1.5, Mix((0, 1, Call("ch e: n: j i:", 185, 240, 170)), (0.7, 0.3, Jingle("organ", Short))))),
        (324, "pinch_hitter", Level.Call, () =>
            Within(1.4, Mix((0, 0.8, Tone("bells", 72, 0.3, 0.8)), (0.24, 0.8, Tone("bells", 76, 0.3, 0.8)),
                (0.48, 0.9, Tone("bells", 79, 0.6, 1))))),
        (325, "cheer_a", Level.Crowd, () => Within(1.1, Crowd.Cheer(1.3, 24))),
        (326, "cheer_b", Level.Crowd, () => Within(1.4, Crowd.Cheer(1.7, 44))),
        (327, "cheer_c", Level.Crowd, () =>
            Within(1.9, Mix((0, 1, Crowd.Cheer(2.2, 70, swell: 0.3)), (0.3, 0.7, Crowd.Applause(1.8, 90))))),
        (328, "cheer_star", Level.Crowd, () =>
            Within(2, Mix((0, 1, Crowd.Cheer(2.5, 80)), (0.15, 0.3, Shimmer(1, 79, Pentatonic)), (0.3, 0.7, Crowd.Applause(2, 110))))),
        (329, "match_win", Level.Tune, () => Mix((0, 1, Jingle("win")), (1.5, 0.5, Crowd.Cheer(3, 70)))),
        (330, "match_lose", Level.Tune, () => Jingle("lose")),
        (331, "match_draw", Level.Tune, () => Jingle("draw")),
        (332, "game_set", Level.Call, () => Call("g e: m u s e q t o:4", 185, 250, 165)),

        (501, "normal_list_up", Level.Card, () =>
            Mix([.. Enumerable.Range(0, 4).Select(i => (i * 0.08, 0.8, Card(0.08, 2400 + 200 * i)))])),
        (502, "special_list_up", Level.Card, () => Mix([.. Enumerable.Range(0, 4).Select(i => (i * 0.08, 0.9, Card(0.08, 2400 + 200 * i))),
            (0.2, 0.6, Shimmer(0.6, 77, Pentatonic))])),
        (507, "open_card", Level.Card, () => Mix((0, 1, Card(0.13, 1700)), (0.09, 0.6, Tone("vibes", 84, 0.1, 0.5)))),

        (600, "cheer_legend", Level.Crowd, () =>
            Mix((0, 1, Crowd.Cheer(4.5, 110)), (0.2, 0.8, Crowd.Applause(4, 140)), (0.4, 0.35, Shimmer(1.6, 76, Pentatonic)))),
        (601, "cheer_normal", Level.Crowd, () => Mix((0, 0.8, Crowd.Cheer(2.4, 34)), (0.1, 0.8, Crowd.Applause(2.2, 70)))),
        (602, "cheer", Level.Crowd, () => Mix((0, 1, Crowd.Cheer(3, 56)), (0.2, 0.7, Crowd.Applause(2.6, 90)))),
        (604, "get_title_display", Level.Tune, () => Jingle("title")),
        (608, "victory_result_jingle", Level.Tune, () => Jingle("victory")),
        (609, "result_jingle", Level.Tune, () => Jingle("result")),
        (612, "change_season", Level.Tune, () => Jingle("season")),
        (614, "rank_up", Level.Tune, () => Jingle("rankup")),
        (615, "rank_up_voice", Level.Call, () => Call("r a n k u a q p u:", 175, 250, 190)),
        (617, "rank_stay_voice", Level.Call, () => Call("z a n r y u:3", 170, 185, 140)),
        (619, "rank_down_voice", Level.Call, () => Call("r a n k u d a u: n", 180, 165, 115)),
        (620, "rank_move_up", Level.Tune, () => Jingle("moveup")),
        (623, "opening_date1", Level.Card, () => Mix((0, 1, Whoosh(0.35, 350, 1500, 1.1, 0.8)), (0.27, 0.35, Drums.Hit("brush")))),
        (624, "opening_date2", Level.Play, () =>
            Mix((0, 1, Drums.Hit("taiko")), (0, 0.25, Drums.Hit("crash")), (0.05, 0.9, Crowd.Cheer(2.2, 60, swell: 0.4)))),
        (625, "season_display", Level.Tune, () => Jingle("seasondisplay", Short)),
        (626, "ribbon_display", Level.Card, () => Mix((0, 0.4, Whoosh(0.5, 900, 3200)), (0.1, 1, Jingle("ribbon", Short)))),

        (702, "pack_display", Level.Card, () =>
            Mix((0, 0.8, Whoosh(0.35, 300, 1500, 1, 0.8)), (0.3, 0.8, Drums.Hit("bassdrum")), (0.3, 0.5, Card(0.12, 1500)))),
        (703, "pack_shining", Level.Card, () =>
            Mix((0, 1, Shimmer(1.3, 72, OverTheMenu, 26)), (0, 0.35, Whoosh(1.6, 700, 6000, 1.5, 0.85)))),
        (704, "distribute_card", Level.Card, () => Card(0.1, 2200)),
        (705, "move_card", Level.Card, () => Whoosh(0.16, 1300, 2800, 1, 0.4)),
        (706, "normal_card_open", Level.Card, () =>
            Mix((0, 1, Card(0.14, 1600)), (0.1, 0.7, Tone("vibes", 81, 0.1, 0.5)), (0.17, 0.7, Tone("vibes", 84, 0.2, 0.7)))),
        (707, "ur_card_open", Level.Tune, () => Mix((0, 0.7, Whoosh(0.5, 400, 4000, 1, 0.95)), (0.45, 1, Jingle("urcard")),
            (0.5, 0.5, Shimmer(0.9, 77, Pentatonic, 26)))),
        (708, "rank_move_down", Level.Tune, () => Jingle("movedown")),
        (709, "tutorial_step_start", Level.Tune, () => Jingle("stepstart", Short)),
        (710, "tutorial_step_end", Level.Tune, () => Jingle("stepend")),
        (711, "shop_get_low_rare", Level.Tune, () => Jingle("lowrare")),
        (712, "shop_get_high_rare", Level.Tune, () => Mix((0, 1, Jingle("highrare")), (1.6, 0.4, Crowd.Cheer(2.6, 60)))),
        (717, "login_bonus", Level.Tune, () => Jingle("bonus")),
        (718, "ranking_1st", Level.Tune, () => Mix((0, 1, Jingle("first")), (3, 0.45, Crowd.Cheer(2.8, 70)))),
        (719, "ranking_check", Level.Tune, () => Jingle("checked", Short)),
        (724, "team_power_up", Level.Card, () => Mix((0, 1, Jingle("powerup", Short)), (0, 0.3, Whoosh(0.9, 300, 3000, 1.2, 0.85)))),
    ];

    /// <summary>Buttons sound on the title screen already.</summary>
    static bool LiesInApp(int type) => type < 200;

    /// <summary>
    /// Must stand below Recipes: static fields are set in the order of the text, and above it the
    /// table would still be null. Number 101 lies in the app, 201 does not.
    /// </summary>
    public static readonly IReadOnlyList<SoundEffect> All =
        [.. Recipes.Select(recipe => new SoundEffect(recipe.Type, recipe.Clip, LiesInApp(recipe.Type)))];

    /// <summary>
    /// An unknown clip name makes First throw an InvalidOperationException; names are compared
    /// exactly, so they must be passed as spelt in the table.
    /// </summary>
    public static SoundData Render(string clipName)
    {
        var recipe = Recipes.First(recipe => recipe.Clip == clipName);
        return Finish(recipe.Record(), (int)recipe.Level);
    }

    /// <summary>
    /// Each jingle is a section of one shared score. Only the loop is searched, so a section that
    /// the play line names just before the colon is not found, and First throws.
    /// </summary>
    static Tape Jingle(string name, double ring = 1.6)
    {
        var section = Jingles.Value.Loop.First(section => section.Name == name);
        // Copies the score with this one section as its loop, so the shared score keeps all
        // sections for the next call. Tempo, parts and intro go along unchanged.
        return new Performer(Jingles.Value with { Loop = [section] }).RecordOnce(ring);
    }

    /// <summary>An umpire or announcer, heard across the ground.</summary>
    static Tape Call(string sounds, double start, double middle, double end) =>
        InRoom(Voice.Say(sounds, (start, middle, end)), 1.1, 0.3);

    /// <summary>
    /// The gain is the smaller of two factors. Say the target is -23 and the tape measures -29: 6
    /// dB more is a factor of about 2. With a peak of 0.5 the cap is 0.8 / 0.5 = 1.6, so 1.6 is
    /// used and the sound stays about 2 dB under its target.
    /// </summary>
    static SoundData Finish(Tape tape, double loudness)
    {
        // Done before measuring, since rumble would count towards the loudness and the peak and so
        // make the gain smaller.
        Mastering.RemoveRumble(tape, 40);
        // A very short sound would have to be enormous to count as loud.
        tape.Scale(Math.Min(Tape.Decibels(loudness - Loudness.PeakOf(tape)), 0.8f / tape.Peak));
        Mastering.Limit(tape);
        // Trim hands back a tape, so the result must be kept; the lines below look at the trimmed
        // one.
        tape = Mastering.Trim(tape);
        // One frame with sides more than 0.003 apart makes the sound stereo; 0.400 beside 0.398
        // does not. Max throws on an empty sequence, so something must be left after trimming.
        var stereo = tape.Left.Zip(tape.Right, (left, right) => Math.Abs(left - right)).Max() > 0.003;
        return new SoundData(Mastering.ToSamples(tape, stereo), stereo ? 2 : 1);
    }
}
