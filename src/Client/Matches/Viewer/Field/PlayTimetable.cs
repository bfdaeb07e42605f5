using System.Numerics;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>Where a runner is during a play, and when he first touches the base that he runs to.</summary>
public sealed record Runner(Run Run, Way Way, float Arrives);

/// <param name="Catcher">Who waits for it; nobody when it was dropped.</param>
public readonly record struct Throw(ePositionCode Catcher, Vector2 From, Vector2 To, float Leaves, float Arrives);

/// <summary>
/// When everything in a play happens, in seconds after the event began. Ball, players, lettering and sounds all read it here, so that
/// none of them tells what came of a ball before the field has shown it.
/// </summary>
public sealed class PlayTimetable
{
    /// <summary>The pitch is at the plate, and so is the bat.</summary>
    public const float Contact = 0.5f;

    const float RunnersStart = 0.55f, FieldersStart = 0.6f, WithThePitch = 0.2f;
    /// <summary>From base to base. Everybody in a play runs at one pace, so nobody overtakes.</summary>
    const float SinglePace = 0.65f, ExtraBasePace = 0.6f, GroundPace = 0.95f, ErrorPace = 1, WalkPace = 1;
    /// <summary>Behind the ball, for who is put out at a base.</summary>
    const float PutOut = 0.12f;
    const float ThrowSpeed = 110, ShortestThrow = 0.18f, LongestThrow = 0.6f, CoverSpeed = 26;
    /// <summary>Metres that the first baseman rather runs than throws.</summary>
    const float OwnWay = 8;

    readonly Dictionary<ePositionCode, Way> _fielders = [];
    readonly List<Throw> _throws = [];
    readonly List<Runner> _runners = [];
    readonly int _index;
    readonly MatchDetailEventResponseEntity _played;
    readonly List<Run> _runs;
    readonly Vector2 _batter;
    /// <summary>When the ball reached the bases that it was thrown to.</summary>
    readonly Dictionary<int, float> _ballAt = [];
    /// <summary>Who has the ball.</summary>
    ePositionCode _holder = ePositionCode.INVALID;

    PlayTimetable(MatchReplay replay, int index)
    {
        _index = index;
        _played = replay.Events[index];
        _runs = BaseRunning.Of(replay, index);
        _batter = Diamond.BoxOf(replay.BatsLeft(replay.StageBefore(index), _played.HalfInningCode));
        var (hit, outType) = (_played.HitTypeCode, _played.OutTypeCode);
        switch (MatchReplay.ConvertEvent(_played))
        {
            case eGameEventId.Commentary:
                Pitch(outType);
                break;
            case eGameEventId.StolenBases:
                Steal();
                break;
            case eGameEventId.BaseOnBalls or eGameEventId.HitByPitch:
                Decide(0.75f, Contact, 0.75f);
                Run(WalkPace, 0.85f);
                break;
            case eGameEventId.PlayingError:
                Drop(hit);
                break;
            case eGameEventId.Hit:
                Hit(hit);
                break;
            default:
                Out(outType);
                break;
        }
        MakeRoomAtHome(Diamond.SideOf(_played.HalfInningCode));
    }

    /// <summary>None for events in which nobody plays.</summary>
    public static PlayTimetable? Of(MatchReplay replay, int index) => MatchReplay.ConvertEvent(replay.Events[index]) is
        eGameEventId.Commentary or eGameEventId.BatterOut or eGameEventId.Sacrifice or eGameEventId.Hit or eGameEventId.BaseOnBalls
        or eGameEventId.HitByPitch or eGameEventId.PlayingError or eGameEventId.StolenBases ? new(replay, index) : null;

    public bool IsSwing { get; private set; }
    /// <summary>He holds his bat into the way of the ball.</summary>
    public bool IsBunt => _played.OutTypeCode is >= eOutTypeCode.SAC_P and <= eOutTypeCode.SAC_SS;
    /// <summary>None when the ball was not hit.</summary>
    public BallOrbitData? Orbit { get; private set; }
    /// <summary>It touches the grass: nobody catches it, and it stays out of the stands.</summary>
    public bool Lands { get; private set; }

    /// <summary>Who runs to the ball, and when he is there.</summary>
    public ePositionCode Fielder { get; private set; } = ePositionCode.INVALID;
    public float Fielded { get; private set; }

    /// <summary>Only those who leave their places.</summary>
    public IReadOnlyDictionary<ePositionCode, Way> Fielders => _fielders;
    public IReadOnlyList<Throw> Throws => _throws;
    /// <summary>All who were on base, those in front first, and the batter when he runs.</summary>
    public IReadOnlyList<Runner> Runners => _runners;

    /// <summary>The umpire could call it.</summary>
    public float Decided { get; private set; }
    /// <summary>The lettering strikes: then, or later when a run makes the news.</summary>
    public float Stamped { get; private set; }
    /// <summary>One moment for each sound of the event.</summary>
    public float[] Sounds { get; private set; } = [];

    void Decide(float at, params float[] sounds) => (Decided, Stamped, Sounds) = (at, at, sounds);

    // ---- without a batted ball

    /// <summary>A strike of either kind, a foul ball, or a ball.</summary>
    void Pitch(eOutTypeCode kind)
    {
        IsSwing = kind != eOutTypeCode.CALLED_STRIKE && kind != eOutTypeCode.INVALID;
        Decide(kind == eOutTypeCode.SWING_STRIKE ? Contact : 0.7f, 0, Contact);
        Run(0);
        if (BallOrbitMaster.GetOutBallOrbitData(kind) is not { } orbit)
        {
            _throws.Add(new(ePositionCode.P, Diamond.Catcher, Diamond.Mound, 1.5f, 1.9f));
            return;
        }
        // Into the seats, and somebody runs for it in vain.
        const float beyond = 1.35f, share = 0.6f;
        Orbit = orbit with { LandingPoint = orbit.LandingPoint * beyond, Height = orbit.Height * beyond };
        Fielder = kind.Fielder();
        Fielded = Contact + BallOrbitPlayer.SecondsOf(Orbit);
        var stand = Diamond.StandOf(Fielder);
        Move(Fielder, FieldersStart, Fielded, Vector2.Lerp(stand, OnGrass(orbit), share));
    }

    void Steal()
    {
        const float arrives = 1;
        Decide(arrives);
        Stamped = 0.95f;
        var second = BaseRunning.PlaceOf(2);
        Move(ePositionCode.SS, 0.25f, 0.88f, second);
        _throws.Add(new(ePositionCode.SS, Diamond.Catcher, second, 0.6f, arrives));
        foreach (var run in _runs)
            Run(run, 0.15f, run.IsOut ? 0.95f : 0.77f);
    }

    // ---- safe

    void Hit(eHitTypeCode hit)
    {
        if (hit < eHitTypeCode.HIT_LF)
        {
            Field(hit.Fielder(), BallOrbitMaster.GetHitBallOrbitData(hit));
            CoverBases();
            var safe = RunnersStart + GroundPace;
            Decide(safe, Contact, safe - 0.2f, safe);
            ThrowTo(1, Fielded + 0.2f, safe + 0.13f);
            Run(GroundPace);
            return;
        }
        if (hit >= eHitTypeCode.BB)
        {
            Decide(0.75f, Contact, 0.75f);
            Run(WalkPace, 0.85f);
            return;
        }
        Field(hit.Fielder(), BallOrbitMaster.GetHitBallOrbitData(hit));
        if (hit >= eHitTypeCode.HR_LF)
        {
            // He runs to the wall and looks up.
            Lands = false;
            _fielders.Remove(Fielder);
            Move(Fielder, FieldersStart, Fielded, new(OnGrass(Orbit!).X * 0.62f, 107));
            Decide(1.16f, Contact, 1.16f);
            Run(ExtraBasePace, 0.65f);
            return;
        }
        var isSingle = hit <= eHitTypeCode.HIT_RF;
        Decide(isSingle ? 0.95f : 1.3f, Contact, isSingle ? 0.95f : 1.3f);
        ThrowTo(hit >= eHitTypeCode.TRIPLE_LF ? 3 : 2, Fielded + 0.15f);
        Run(isSingle ? SinglePace : ExtraBasePace);
        // The last to come home makes the news, and nobody knows of a triple before the batter is there.
        Stamped = _runners.Where(runner => runner.Run.To == BaseRunning.Home || !isSingle && runner.Run.From == 0)
            .Select(runner => runner.Arrives).Append(Decided).Max();
    }

    /// <summary>In the glove, and out again.</summary>
    void Drop(eHitTypeCode hit)
    {
        Field(hit.Fielder(), BallOrbitMaster.GetHitBallOrbitData(hit));
        var (lies, isInfield) = (OnGrass(Orbit!) + new Vector2(1.4f, -1.2f), Fielder < ePositionCode.LF);
        if (isInfield)
            CoverBases();
        Decide(Fielded + 0.1f, Contact, Fielded);
        _throws.Add(new(ePositionCode.INVALID, OnGrass(Orbit!), lies, Fielded, Fielded + 0.45f));
        Move(Fielder, Fielded + 0.25f, Fielded + 0.45f, lies);
        ThrowTo(isInfield ? 1 : 2, Fielded + 0.55f);
        Run(ErrorPace);
    }

    // ---- out

    void Out(eOutTypeCode kind)
    {
        if (kind <= eOutTypeCode.CALLED_STRIKE)
        {
            IsSwing = kind != eOutTypeCode.CALLED_STRIKE;
            // At a called one the umpire lets us wait.
            var called = IsSwing ? 0.7f : 0.85f;
            Decide(called, Contact, called);
            Run(0);
            return;
        }
        var isHeld = IsHeldAtThird(kind);
        var orbit = BallOrbitMaster.GetOutBallOrbitData(kind)!;
        Field(kind.Fielder(), isHeld ? BallOrbitMaster.Short(orbit) : orbit);
        var isDouble = kind is >= eOutTypeCode.DOBULE_PLAY_P and <= eOutTypeCode.DOBULE_PLAY_SS;
        if (isDouble || kind is <= eOutTypeCode.GROUND_SS or >= eOutTypeCode.SAC_P and <= eOutTypeCode.SAC_SS)
        {
            CoverBases();
            var first = isDouble ? ThrowTo(2, Fielded + 0.1f) : Fielded;
            var last = ThrowTo(1, first + 0.1f);
            Decide(last, Contact, first, last);
            Run(GroundPace);
            return;
        }
        Lands = false;
        Decide(Fielded, Contact, Fielded, Fielded + 0.1f);
        foreach (var run in _runs)
            WaitForTheCatch(run);
        if (isHeld)
            ThrowTo(BaseRunning.Home, Fielded + 0.2f);
        if (kind < eOutTypeCode.SF_LF)
            return;
        // The throw home comes a moment too late.
        Stamped = _runners.Select(runner => runner.Arrives).Max();
        ThrowTo(BaseRunning.Home, Fielded + 0.2f, Stamped + 0.1f);
    }

    /// <summary>Nobody stays on third and watches how a deep one is caught: when he does not go, the ball was short.</summary>
    bool IsHeldAtThird(eOutTypeCode kind) =>
        kind is >= eOutTypeCode.LINER_LF and <= eOutTypeCode.LINER_RF or >= eOutTypeCode.FLY_LF and <= eOutTypeCode.FLY_RF
            && _runs.Contains(new(3, 3, false));

    void WaitForTheCatch(Run run)
    {
        const float away = 0.25f, time = 0.4f;
        var way = Way.Standing(PlaceOf(run.From));
        var (from, next) = (way.End, BaseRunning.PlaceOf(Math.Min(run.From + 1, BaseRunning.Home)));
        if (run.From == 0)
        {
            // The man in front may wait at his base.
            var share = Math.Min(0.9f, (Fielded - RunnersStart) / GroundPace);
            Add(run, way.Then(RunnersStart, Fielded, Vector2.Lerp(from, next, share)));
        }
        else if (run.From != run.To && _played.OutCount < 2)
            Add(run, way.Then(Fielded + 0.05f, Fielded + 0.8f, next));
        else if (run.From != run.To)
            Run(run, StartOf(run), GroundPace);
        else if (run.From == 3 && Fielder >= ePositionCode.LF)
            // He tries, and sees the throw coming.
            Add(run, way.Then(Fielded + 0.05f, Fielded + 0.3f, Vector2.Lerp(from, next, away / 2)).Then(Fielded + 0.5f, Fielded + 0.8f, from));
        else
            Add(run, way.Then(RunnersStart, RunnersStart + time, Vector2.Lerp(from, next, away)).Then(Fielded, Fielded + time, from));
    }

    // ---- fielders

    void Field(ePositionCode fielder, BallOrbitData? orbit)
    {
        (Orbit, Fielder, IsSwing, Lands, _holder) = (OneOfItsKind(orbit!), fielder, true, true, fielder);
        Fielded = Contact + BallOrbitPlayer.SecondsOf(Orbit);
        Move(fielder, FieldersStart, Fielded, OnGrass(Orbit));
    }

    /// <summary>No two balls take quite the same way: a fair one may come down shorter and nearer to the middle, in the same time.</summary>
    BallOrbitData OneOfItsKind(BallOrbitData orbit)
    {
        const float aside = 0.08f, shorter = 0.07f;
        var at = orbit.LandingPoint;
        if (Math.Abs(at.X) > at.Z)
            return orbit;
        // Multiples of these spread evenly, also over a few balls.
        var (turn, share) = (_index * 0.618f % 1, 1 - shorter * (_index * 0.414f % 1));
        at.X -= Math.Sign(at.X) * Math.Min(2 * Math.Abs(at.X), aside * at.Z) * turn;
        return orbit with { LandingPoint = at * share, Height = orbit.Height * share };
    }

    void Move(ePositionCode fielder, float leaves, float arrives, Vector2 to) =>
        _fielders[fielder] = WayOf(fielder).Then(leaves, arrives, to);

    Way WayOf(ePositionCode fielder) => _fielders.GetValueOrDefault(fielder) ?? Way.Standing(Diamond.StandOf(fielder));

    /// <summary>Whether they will be needed shows only later.</summary>
    void CoverBases()
    {
        Cover(1, CoverOf(1), float.PositiveInfinity);
        if ((_played.RunnerMask & 1) != 0 && _played.OutCount < 2)
            Cover(2, CoverOf(2), float.PositiveInfinity);
    }

    ePositionCode CoverOf(int number) => number switch
    {
        1 when Fielder == ePositionCode.FB && Vector2.Distance(OnGrass(Orbit!), BaseRunning.PlaceOf(1)) > OwnWay => ePositionCode.SB,
        1 => ePositionCode.FB,
        2 => Fielder is ePositionCode.TB or ePositionCode.SS or ePositionCode.LF ? ePositionCode.SB : ePositionCode.SS,
        3 => ePositionCode.TB,
        _ => ePositionCode.C,
    };

    void Cover(int number, ePositionCode cover, float latest)
    {
        var (way, to) = (WayOf(cover), BaseRunning.PlaceOf(number));
        if (cover == _holder || way.End == to)
            return;
        var leaves = Math.Max(FieldersStart, way.EndsAt);
        Move(cover, leaves, Math.Min(latest, leaves + Vector2.Distance(way.End, to) / CoverSpeed), to);
    }

    /// <summary>Returns when the ball is there.</summary>
    float ThrowTo(int number, float leaves, float earliest = 0)
    {
        var (catcher, from, to) = (CoverOf(number), WayOf(_holder).End, BaseRunning.PlaceOf(number));
        var arrives = Math.Max(earliest, leaves + Math.Clamp(Vector2.Distance(from, to) / ThrowSpeed, ShortestThrow, LongestThrow));
        if (catcher == _holder)
            Move(catcher, leaves, arrives = Math.Max(earliest, leaves + 0.25f), to);
        else
        {
            Cover(number, catcher, arrives);
            _throws.Add(new(catcher, from, to, leaves, arrives));
        }
        _holder = catcher;
        return _ballAt[number] = arrives;
    }

    // ---- runners

    void Run(float pace, float latest = RunnersStart)
    {
        foreach (var run in _runs)
        {
            var starts = StartOf(run, latest);
            if (run.From == run.To && starts < Contact)
                RunInVain(run, starts);
            else
                Run(run, starts, run.IsOut && _ballAt.TryGetValue(run.To, out var ball) ? (ball + PutOut - starts) / (run.To - run.From) : pace);
        }
    }

    /// <summary>Who goes with the pitch: on a squeeze, and with two out and a full count whoever would have to on a walk.</summary>
    float StartOf(Run run, float latest = RunnersStart)
    {
        var behind = (1 << run.From - 1) - 1;
        return run.From == 3 && _played.IsSqueeze
            || run.From > 0 && _played is { OutCount: 2, BallCount: 3, StrikeCount: 2 } && (_played.RunnerMask & behind) == behind
            ? WithThePitch : latest;
    }

    /// <summary>Half the way, and back if the batter goes on: it was a foul.</summary>
    void RunInVain(Run run, float starts)
    {
        var (from, next) = (PlaceOf(run.From), PlaceOf(run.From + 1));
        var way = Way.Standing(from).Then(starts, starts + GroundPace / 2, Vector2.Lerp(from, next, 0.5f));
        Add(run, _played.EventId == eGameEventId.Commentary ? way.Then(Decided + 0.3f, Decided + 1.1f, from) : way);
    }

    void Run(Run run, float starts, float pace)
    {
        var way = Way.Standing(PlaceOf(run.From));
        for (var number = run.From + 1; number <= run.To; number++)
            way = way.Then(starts, starts + pace * (number - run.From), PlaceOf(number));
        Add(run, way);
    }

    void Add(Run run, Way way) => _runners.Add(new(run, way, way.EndsAt));

    /// <summary>Who has come home steps aside for the next.</summary>
    void MakeRoomAtHome(int side)
    {
        var isHome = _runners.FindAll(runner => runner.Run.To == BaseRunning.Home);
        for (var i = 0; i < isHome.Count; i++)
        {
            var runner = isHome[i];
            var aside = new Vector2(side * (2.4f + 1.5f * (isHome.Count - 1 - i)), 0.8f);
            _runners[_runners.IndexOf(runner)] = runner with { Way = runner.Way.Then(runner.Arrives, runner.Arrives + 0.5f, aside) };
        }
    }

    Vector2 PlaceOf(int number) => number == 0 ? _batter : BaseRunning.PlaceOf(number);
    static Vector2 OnGrass(BallOrbitData orbit) => new(orbit.LandingPoint.X, orbit.LandingPoint.Z);
}
