using System.Numerics;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>One of the small players on the field, and what he does besides walking.</summary>
public sealed record Figure(eHalfInningCode Team, Way Way)
{
    public ePositionCode Position { get; init; } = ePositionCode.INVALID;
    /// <summary>While he stands. His glove is on the side behind him.</summary>
    public bool FacesLeft { get; init; }
    /// <summary>He waits for the ball with a bat.</summary>
    public bool HasBat { get; init; }
    public float FadesAt { get; init; } = float.PositiveInfinity;
    /// <summary>He jumps with his arms up.</summary>
    public float CheersFrom { get; init; } = float.PositiveInfinity;
    public float CheersUntil { get; init; }
    public float BowsAt { get; init; } = float.PositiveInfinity;
}

/// <summary>
/// All that the players do during an event, in seconds after its begin. It follows from the event and the one before it, so a jump
/// shows the same as somebody sees who watched all along.
/// </summary>
public sealed class FieldScene
{
    /// <summary>Until everybody is on his bench, or has come from there; from one play back to the places for the next.</summary>
    const float BenchTime = 1.9f, ReturnTime = 0.9f, ReadyTime = 0.45f;
    const float FadeAfter = 0.15f;
    /// <summary>The band that tells the end closes.</summary>
    const float EndTold = 1.8f;
    const float PartyTime = 20;
    const int Team = 9;

    readonly MatchReplay _replay;
    readonly int _index;
    readonly eHalfInningCode _fielding, _batting;
    readonly PlayTimetable? _before;
    readonly List<Figure> _figures = [];
    readonly List<Throw> _throws = [];
    readonly List<float> _pitches = [];

    /// <param name="replay">The match.</param>
    /// <param name="index">The event.</param>
    /// <param name="times">Of the event, when it is a play.</param>
    public FieldScene(MatchReplay replay, int index, PlayTimetable? times)
    {
        (_replay, _index) = (replay, index);
        var played = replay.Events[index];
        _batting = played.HalfInningCode;
        _fielding = MatchReplay.OtherThan(_batting);
        _before = index > 0 ? PlayTimetable.Of(replay, index - 1) : null;
        if (times is not null)
            Play(times);
        else
            Rest(played);
        Ends = _figures.Select(figure => Math.Max(figure.Way.EndsAt + 0.5f, Math.Max(figure.CheersUntil, figure.HasBat ? Sway : 0)))
            .Concat(_throws.Select(thrown => thrown.Arrives)).Append(float.IsFinite(SwingAt) ? SwingAt + 1 : 0).Max() + 0.1f;
    }

    /// <summary>Whoever waits for a pitch moves his bat until here.</summary>
    public const float Sway = 2.05f;

    public IReadOnlyList<Figure> Figures => _figures;
    public IReadOnlyList<Throw> Throws => _throws;
    /// <summary>When pitches arrive at the plate.</summary>
    public IReadOnlyList<float> Pitches => _pitches;
    public float SwingAt { get; private set; } = float.PositiveInfinity;
    public bool IsBunt { get; private set; }
    /// <summary>Nothing moves any more.</summary>
    public float Ends { get; }

    bool Follows(eGameEventId id) => _index > 0 && _replay.Events[_index - 1].EventId == id;

    void Play(PlayTimetable times)
    {
        AddFielders(position => (times.Fielders.GetValueOrDefault(position) ?? Way.Standing(Diamond.StandOf(position)))
            .From(LeftAt(position), ReadyTime));
        foreach (var runner in times.Runners)
            _figures.Add(new(_batting, runner.Way)
            {
                HasBat = runner.Run.From == 0, FadesAt = runner.Run.IsOut ? runner.Way.EndsAt + FadeAfter : float.PositiveInfinity,
            });
        if (!times.Runners.Any(runner => runner.Run.From == 0))
            AddBatter(Way.Standing(BoxBefore));
        _throws.AddRange(times.Throws);
        _pitches.Add(PlayTimetable.Contact);
        if (times.IsSwing)
            SwingAt = PlayTimetable.Contact;
        IsBunt = times.IsBunt;
    }

    /// <summary>Between the plays nobody stands still either.</summary>
    void Rest(MatchDetailEventResponseEntity played)
    {
        switch (played.EventId)
        {
            case eGameEventId.Change:
                AddFielders(Leave);
                _figures.AddRange(LeftOnBase().Select((place, i) => new Figure(_batting, Leave(place, _batting, i))));
                break;
            case eGameEventId.ScoreGet when _replay.IsWinningRun(_index):
                Party(0);
                break;
            case eGameEventId.ScoreGet:
                AddFielders(Return);
                AddRunners(played);
                MeetTheScorers(played);
                break;
            case eGameEventId.PlayballEnd:
                End();
                break;
            default:
                Prepare(played);
                break;
        }
    }

    // ---- before a play

    void Prepare(MatchDetailEventResponseEntity played)
    {
        var isNewPitcher = played.EventId == eGameEventId.PinchHitter && MatchReplay.IsPitcher(played.PlayerOrderIndex);
        if (_index == 0 || Follows(eGameEventId.Change))
        {
            AddFielders(position => Way.Standing(Diamond.BenchOf(_fielding, (int)position)).Then(0, BenchTime, Diamond.StandOf(position)));
            return;
        }
        AddFielders(Return);
        AddRunners(played);
        if (played.EventId == eGameEventId.PitcherStart)
        {
            _pitches.AddRange([0.8f, 1.9f]);
            ThrowBack(1);
        }
        else if (isNewPitcher)
        {
            var bench = Diamond.BenchOf(_fielding, 0);
            _figures.RemoveAll(figure => figure.Position == ePositionCode.P);
            _figures.Add(new(_fielding, Way.Standing(Diamond.Mound).Then(0, 1.5f, bench)));
            AddFielder(ePositionCode.P, Way.Standing(bench).Then(0.3f, BenchTime, Diamond.Mound));
            // A switch hitter looks who comes.
            if (_replay.StageBefore(_index)[_batting] is not null)
                AddBatter(Way.Standing(BoxBefore).Then(1, 1.5f, BoxAfter));
        }
        else
            StepUp();
    }

    /// <summary>From where the panels show him waiting. Then the count begins, or he swings once for himself.</summary>
    void StepUp()
    {
        if (Follows(eGameEventId.BatterOut) && !_before!.Runners.Any(runner => runner.Run.From == 0))
            _figures.Add(new(_batting, Leave(BoxBefore, _batting, 0)));
        AddBatter(Way.Standing(new(Diamond.SideOf(_batting) * 9, 2)).Then(0, 0.7f, BoxAfter));
        if (_index < _replay.LastIndex && _replay.Events[_index + 1] is { BallCount: > 0 } or { StrikeCount: > 0 })
        {
            _pitches.Add(1.35f);
            ThrowBack(1.6f);
        }
        else
            SwingAt = 1.3f;
    }

    void ThrowBack(float leaves) => _throws.Add(new(ePositionCode.P, Diamond.Catcher, Diamond.Mound, leaves, leaves + 0.4f));

    // ---- after a play

    void MeetTheScorers(MatchDetailEventResponseEntity played)
    {
        const float leaves = 1.5f;
        var side = Diamond.SideOf(_batting);
        var scorers = Scorers();
        for (var i = 0; i < played.AddScore; i++)
        {
            var place = new Vector2(side * (4.5f + 2.4f * i), 1);
            var from = i < scorers.Count ? scorers[^(i + 1)] : BaseRunning.PlaceOf(BaseRunning.Home);
            Cheer(Way.Standing(from).Then(0, 0.45f + 0.08f * i, place));
        }
        for (var i = 0; i <= played.AddScore; i++)
            Cheer(Way.Standing(new(side * (33 + 3 * i), 12)).Then(0, 0.7f + 0.1f * i, new(side * (5.4f + 2.4f * i), 3.4f)));

        void Cheer(Way way) => _figures.Add(new(_batting, way.Then(leaves, leaves + 1, Diamond.BenchOf(_batting, 0)))
        {
            CheersFrom = way.EndsAt, CheersUntil = leaves,
        });
    }

    /// <summary>A winning run: all meet at the plate, and the end finds them there.</summary>
    void Party(float begins)
    {
        AddFielders(Leave);
        var scorers = Scorers();
        for (var i = 0; i < Team; i++)
        {
            var from = i < scorers.Count ? scorers[i] : new Vector2(Diamond.SideOf(_batting) * 33, 12);
            Celebrate(_batting, Way.Standing(from).Then(begins, begins + 0.7f + i * 0.075f, InRing(new(0, 7), new(5, 5), i)));
        }
    }

    void End()
    {
        var score = _replay.ScoreAfter(_index);
        var (away, home) = (score[0][MatchReplay.Runs], score[1][MatchReplay.Runs]);
        if (Follows(eGameEventId.ScoreGet))
        {
            for (var i = 0; i < Team; i++)
                Celebrate(_batting, Way.Standing(InRing(new(0, 7), new(5, 5), i)));
            return;
        }
        var isDraw = away == home;
        AddFielders(position => isDraw
            ? Way.Standing(LeftAt(position)).Then(EndTold, EndTold + 1.4f, InLine(_fielding, (int)position))
            : Way.Standing(LeftAt(position)).Then(EndTold, EndTold + 1.1f, InRing(Diamond.Mound, new(7, 6), (int)position)));
        var others = LeftOnBase().ToList();
        for (var i = 0; i < (isDraw ? Team : others.Count); i++)
        {
            var way = Way.Standing(i < others.Count ? others[i] : Diamond.BenchOf(_batting, i));
            _figures.Add(new(_batting, isDraw ? way.Then(EndTold, EndTold + 1.4f, InLine(_batting, i))
                : way.Then(EndTold, EndTold + BenchTime, Diamond.BenchOf(_batting, i))));
        }
        for (var i = 0; i < _figures.Count; i++)
            if (isDraw)
                _figures[i] = _figures[i] with { BowsAt = EndTold + 1.9f };
            else if (_figures[i].Team == _fielding)
                _figures[i] = _figures[i] with { CheersFrom = _figures[i].Way.EndsAt, CheersUntil = PartyTime };
    }

    void Celebrate(eHalfInningCode team, Way way) =>
        _figures.Add(new(team, way) { CheersFrom = way.EndsAt, CheersUntil = PartyTime });

    static Vector2 InRing(Vector2 middle, Vector2 radius, int number)
    {
        var (sin, cos) = MathF.SinCos(number * MathF.Tau / Team);
        return middle + new Vector2(cos, sin) * radius;
    }

    static Vector2 InLine(eHalfInningCode team, int number) => new(Diamond.SideOf(team) * 3.5f, 3 + 2.2f * number);

    // ---- who is there

    void AddFielders(Func<ePositionCode, Way> way)
    {
        for (var position = ePositionCode.P; (int)position < Diamond.Positions; position++)
            AddFielder(position, way(position));
    }

    /// <summary>All but the catcher look at the plate, so a right-hander has his glove on the side of first base.</summary>
    void AddFielder(ePositionCode position, Way way) => _figures.Add(new(_fielding, way)
    {
        Position = position,
        FacesLeft = position != ePositionCode.C && !(position == ePositionCode.P && _replay.ThrowsLeft(_replay.StageAfter(_index), _fielding)),
    });

    void AddRunners(MatchDetailEventResponseEntity played)
    {
        for (var number = 1; number < BaseRunning.Home; number++)
            if ((played.RunnerMask & 1 << number - 1) != 0)
                _figures.Add(new(_batting, Way.Standing(BaseRunning.PlaceOf(number))));
    }

    /// <summary>Where the batter of the panels stands, as the event finds them and as it leaves them.</summary>
    Vector2 BoxBefore => Diamond.BoxOf(_replay.BatsLeft(_replay.StageBefore(_index), _batting));
    Vector2 BoxAfter => Diamond.BoxOf(_replay.BatsLeft(_replay.StageAfter(_index), _batting));

    void AddBatter(Way way) => _figures.Add(new(_batting, way) { HasBat = true });

    Way Return(ePositionCode position) => Way.Standing(Diamond.StandOf(position)).From(LeftAt(position), ReturnTime);

    Way Leave(ePositionCode position) => Leave(LeftAt(position), _fielding, (int)position);

    static Way Leave(Vector2 from, eHalfInningCode team, int number) =>
        Way.Standing(from).Then(0, BenchTime, Diamond.BenchOf(team, number));

    /// <summary>Where the play before left the fielder.</summary>
    Vector2 LeftAt(ePositionCode position) => _before?.Fielders.GetValueOrDefault(position)?.End ?? Diamond.StandOf(position);

    List<Vector2> Scorers() =>
        [.. (_before?.Runners ?? []).Where(runner => runner.Run.To == BaseRunning.Home).Select(runner => runner.Way.End)];

    /// <summary>After the last out: the runners, and a batter who did not hit the ball.</summary>
    IEnumerable<Vector2> LeftOnBase()
    {
        if (_before is null)
            yield break;
        foreach (var runner in _before.Runners)
            if (!runner.Run.IsOut)
                yield return runner.Way.End;
        if (!_before.Runners.Any(runner => runner.Run.From == 0))
            yield return BoxBefore;
    }
}
