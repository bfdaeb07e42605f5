/*
 * Plays keyed tracks on its owner and the objects below it, with one current state per layer. Each
 * Step takes a layer along the same path: Follow may change its state, time advances, Show writes
 * the tracks, Fire calls the moments just passed, and Follow looks once more. Play jumps to a
 * state from outside, while the Set methods only change parameters that Follow reads later. Before
 * a channel is first written, its value is kept in _rest, from which Rebind restores it.
 */
using System.Globalization;
using System.Numerics;
using Kiv.Engine.Drawing;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using SkiaSharp;

namespace Kiv.Engine.Animation;

/// <summary>
/// A state machine of keyed tracks. The game waits on it, so nothing here can hang: a state that does not exist counts as
/// over at once, with an error in the log.
/// </summary>
public sealed class Animator : Component
{
    List<AnimationState> m_states = [];
    List<AnimationTransition> m_transitions = [];
    List<AnimationParameter> m_parameters = [];
    float m_speed = 1;

    readonly List<Playing> _layers = [];
    /// <summary>
    /// Values from before the first write, one per object and channel, shared by the tracks that
    /// move it. Colour tracks blend from here, so repeated blends do not pile up.
    /// </summary>
    readonly Dictionary<(SceneObject, Channel), Rest> _rest = [];
    /// <summary>
    /// Null is cached too, so a missing object is searched for and logged once per track, not on
    /// every step.
    /// </summary>
    readonly Dictionary<AnimationTrack, SceneObject?> _targets = [];

    public List<AnimationState> States { get => m_states; set => m_states = value; }
    public List<AnimationTransition> Transitions { get => m_transitions; set => m_transitions = value; }
    public List<AnimationParameter> Parameters { get => m_parameters; set => m_parameters = value; }
    public float Speed { get => m_speed; set => m_speed = value; }

    /// <summary>The state of the first layer.</summary>
    public string CurrentState => _layers.Count > 0 ? _layers[0].Name : "";
    /// <summary>Runs past 1 when the state is over or loops.</summary>
    public float NormalizedTime => _layers.Count > 0 ? _layers[0].NormalizedTime : 1;

    public void Play(string state, int layer = 0, float normalizedTime = 0)
    {
        // Starts the other layers as well. Begin does nothing once a layer exists, so a Play
        // before the first OnEnable would otherwise leave them without their first states.
        Begin();
        var found = m_states.Find(s => s.name == state && s.layer == layer);
        if (found is null)
            Log.Error($"{Owner} has no animation state {state}");
        // Gaps are filled with empty layers, whose null State makes Step go no further than
        // Follow.
        while (_layers.Count <= layer)
            _layers.Add(new Playing());
        // A missing state is entered by name all the same. Its NormalizedTime is 1, so a
        // transition from that name can still lead on.
        _layers[layer].Enter(state, found, normalizedTime);
        if (found is not null)
            Show(found, normalizedTime * found.length);
    }

    public void SetTrigger(string name) => SetValue(name, 1);
    public void ResetTrigger(string name) => SetValue(name, 0);
    public void SetBool(string name, bool value) => SetValue(name, value ? 1 : 0);
    public void SetInteger(string name, int value) => SetValue(name, value);

    /// <summary>Back to the first states, with every moved value at rest.</summary>
    public void Rebind()
    {
        // With the resting colour at both ends, the blend returns it whatever the share. Clearing
        // _rest afterwards makes the next Show read the values afresh.
        foreach (var ((target, channel), value) in _rest)
            if (!target.IsDestroyed)
                Write(target, channel, value.Value, value.Color, value.Color);
        _rest.Clear();
        _layers.Clear();
        Begin();
    }

    protected override void OnEnable()
    {
        Game.Current.Animators.Add(this);
        Begin();
    }

    protected override void OnDisable() => Game.Current.Animators.Remove(this);

    /// <summary>Zero seconds makes what was asked for current at once.</summary>
    public void Step(float seconds)
    {
        // Counted by index, because a moment may call Play, which can add layers during the loop.
        for (var i = 0; i < _layers.Count; i++)
        {
            var playing = _layers[i];
            Follow(i, playing);
            if (playing.State is not { } state)
                continue;
            var before = playing.Time;
            playing.Time += seconds * m_speed * state.speed;
            // Without progress there is nothing new to show or call, but a state just entered must
            // pass here once even at zero seconds.
            if (before == playing.Time && playing.HasShown)
                continue;
            playing.HasShown = true;
            // The step that crosses the end is still shown, and a time past the last key gives
            // that key's value. After that a state that does not loop writes nothing more, though
            // its time runs on for NormalizedTime.
            if (before < state.length || state.loop)
                Show(state, state.loop && state.length > 0 ? playing.Time % state.length : playing.Time);
            Fire(playing, state);
            // A state that ended just now, or a trigger set by one of its moments, can lead on
            // within the same step.
            Follow(i, playing);
        }
    }

    void Begin()
    {
        // Enabling again keeps the running states and their times; only an empty list starts over.
        if (_layers.Count > 0)
            return;
        // Layers must be numbered from 0 without a gap, since the first number without a state
        // ends the loop. The first state listed for a layer is the one it starts in.
        for (var layer = 0; m_states.Find(s => s.layer == layer) is { } first; layer++)
        {
            _layers.Add(new Playing());
            _layers[layer].Enter(first.name, first, 0);
        }
    }

    /// <summary>Calls what lies between the last step's end and this one's, a moment at the state's very end included.</summary>
    static void Fire(Playing playing, AnimationState state)
    {
        var from = playing.Told;
        // Set before the calls: a moment may call Play, and the value that Enter then sets for the
        // new state must stay.
        playing.Told = playing.Time;
        foreach (var moment in state.moments)
        {
            var at = moment.at;
            // Moves the moment to its first repeat after the last step. With length 2, a moment at
            // 0.5 and a last step ending at 2.4, floor(1.9 / 2) + 1 is 1, which gives 2.5. A step
            // longer than several rounds still calls it once.
            if (state.loop && state.length > 0)
                at += MathF.Max(0, MathF.Floor((from - at) / state.length) + 1) * state.length;
            // The last check drops the remaining moments once a call has led to another state.
            if (at > from && at <= playing.Time && ReferenceEquals(playing.State, state))
                moment.call.Invoke();
        }
    }

    // ---- transitions

    void Follow(int layer, Playing playing)
    {
        // List order is priority: the first transition that fits is taken and ends the search.
        foreach (var transition in m_transitions)
        {
            var target = m_states.Find(s => s.name == transition.to);
            // A transition from any state without a condition is passed over while its target
            // plays, or it would restart that state at every look. A negative exit means no
            // waiting.
            if (target is null || target.layer != layer || transition.from != "" && transition.from != playing.Name
                || transition.from == "" && transition.to == playing.Name && transition.when == ""
                || transition.exit >= 0 && playing.NormalizedTime < transition.exit || !Holds(transition.when))
                continue;
            // Triggers are spent only by a transition that is taken. Only a bare name matches
            // here, so "!name" leaves its trigger as it is.
            foreach (var name in transition.when.Split(',', StringSplitOptions.TrimEntries))
                if (m_parameters.Find(p => p.name == name) is { kind: ParameterKind.Trigger } trigger)
                    trigger.value = 0;
            playing.Enter(target.name, target, 0);
            Show(target, 0);
            return;
        }
    }

    bool Holds(string conditions)
    {
        if (conditions == "")
            return true;
        foreach (var condition in conditions.Split(',', StringSplitOptions.TrimEntries))
        {
            // "count>2" is cut at index 5 into the name, the mark and the number 2. A piece
            // without a mark holds when its value is not 0, or is 0 after "!".
            var mark = condition.IndexOfAny(['=', '<', '>']);
            var holds = mark > 0
                ? Compare(Value(condition[..mark].Trim()), condition[mark],
                    float.Parse(condition.AsSpan(mark + 1), CultureInfo.InvariantCulture))
                : condition[0] == '!' ? Value(condition[1..]) == 0 : Value(condition) != 0;
            if (!holds)
                return false;
        }
        return true;
    }

    static bool Compare(float a, char mark, float b) => mark switch { '=' => a == b, '<' => a < b, _ => a > b };

    /// <summary>
    /// An unknown name counts as 0 without an error, so "!name" holds for it.
    /// </summary>
    float Value(string name) => m_parameters.Find(p => p.name == name)?.value ?? 0;

    void SetValue(string name, float value)
    {
        if (m_parameters.Find(p => p.name == name) is { } parameter)
            parameter.value = value;
        else
            Log.Error($"{Owner} has no animation parameter {name}");
    }

    // ---- tracks

    void Show(AnimationState state, float time)
    {
        foreach (var track in state.tracks)
        {
            if (!_targets.TryGetValue(track, out var target) || target is { IsDestroyed: true })
            {
                // The path is tried first, then the first object of that name, the owner included.
                target = track.target == ""
                    ? Owner
                    : Owner.Find(track.target) ?? Owner.SelfAndDescendants().FirstOrDefault(o => o.Name == track.target);
                if (target is null)
                    Log.Error($"{Owner} has no {track.target} for the state {state.name}");
                _targets[track] = target;
            }
            if (target is null)
                continue;
            // Has to come before the Write below, which would otherwise overwrite the value to be
            // kept.
            if (!_rest.TryGetValue((target, track.channel), out var rest))
                _rest.Add((target, track.channel), rest = Read(target, track.channel));
            Write(target, track.channel, track.keys.At(time, track.ease), rest.Color, track.color);
        }
    }

    static Rest Read(SceneObject target, Channel channel) =>
        new(ReadValue(target, channel), target.GetComponent<Graphic>()?.Color ?? SKColors.White);

    static float ReadValue(SceneObject target, Channel channel) => channel switch
    {
        Channel.Alpha => target.GetComponent<CanvasGroup>()?.Alpha ?? 1,
        Channel.X => target.Rect.Shift.X,
        Channel.Y => target.Rect.Shift.Y,
        Channel.Scale or Channel.ScaleX => target.Rect.Scale.X,
        Channel.ScaleY => target.Rect.Scale.Y,
        Channel.TurnX => target.Rect.Rotation.X,
        Channel.TurnY => target.Rect.Rotation.Y,
        Channel.Turn => target.Rect.Rotation.Z,
        Channel.Width => target.Rect.Width,
        Channel.Height => target.Rect.Height,
        Channel.Active => target.ActiveSelf ? 1 : 0,
        _ => 0,
    };

    static void Write(SceneObject target, Channel channel, float value, SKColor from, SKColor to)
    {
        var rect = target.Rect;
        switch (channel)
        {
            case Channel.Alpha:
                // ReadValue takes a missing group as alpha 1, so restoring the rest value looks
                // the same with the group added here.
                target.GetOrAddComponent<CanvasGroup>().Alpha = value;
                break;
            case Channel.X:
                rect.Shift = rect.Shift with { X = value };
                break;
            case Channel.Y:
                rect.Shift = rect.Shift with { Y = value };
                break;
            case Channel.Scale:
                rect.Scale = new Vector3(value, value, 1);
                break;
            case Channel.ScaleX:
                rect.Scale = rect.Scale with { X = value };
                break;
            case Channel.ScaleY:
                rect.Scale = rect.Scale with { Y = value };
                break;
            case Channel.TurnX:
                rect.Rotation = rect.Rotation with { X = value };
                break;
            case Channel.TurnY:
                rect.Rotation = rect.Rotation with { Y = value };
                break;
            case Channel.Turn:
                rect.Rotation = rect.Rotation with { Z = value };
                break;
            case Channel.Width:
                rect.Width = value;
                break;
            case Channel.Height:
                rect.Height = value;
                break;
            case Channel.Active:
                target.SetActive(value >= 0.5f);
                break;
            // Without a Graphic no case applies, and the track does nothing.
            case Channel.Color when target.GetComponent<Graphic>() is { } graphic:
                graphic.Color = Mix(from, to, value);
                break;
        }
    }

    static SKColor Mix(SKColor a, SKColor b, float share) => new(
        Part(a.Red, b.Red, share), Part(a.Green, b.Green, share), Part(a.Blue, b.Blue, share), Part(a.Alpha, b.Alpha, share));

    /// <summary>
    /// Curves may run past 1, so the result is clamped: from 200 to 250 with share 1.2 gives 260,
    /// kept at 255.
    /// </summary>
    static byte Part(byte a, byte b, float share) => (byte)Math.Clamp(a + (b - a) * share, 0, 255);

    readonly record struct Rest(float Value, SKColor Color);

    sealed class Playing
    {
        public string Name = "";
        public AnimationState? State;
        public float Time;
        /// <summary>Moments up to this time have been called.</summary>
        public float Told;
        /// <summary>
        /// False after Enter, so that the next Step shows the state even if its time does not move.
        /// </summary>
        public bool HasShown;

        /// <summary>
        /// Length 2 at time 3 gives 1.5. A state without length is over from the start, which also
        /// avoids dividing by zero.
        /// </summary>
        public float NormalizedTime => State is null ? 1 : State.length <= 0 ? 1 + Time : Time / State.length;

        public void Enter(string name, AnimationState? state, float normalizedTime)
        {
            (Name, State, Time, HasShown) = (name, state, normalizedTime * (state?.length ?? 0), false);
            // A moment at the very start belongs to the step that begins there.
            Told = MathF.BitDecrement(Time);
        }
    }
}
