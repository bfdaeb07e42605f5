using System.Numerics;
using Kiv.Content.Pictures;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Matches;

/// <summary>
/// The players on the field, as small figures: nine who wait for the ball, the batter, and the runners. It lies on the picture of the
/// match ground and has its measures.
/// </summary>
public sealed class FieldPlayers : Graphic
{
    /// <summary>What a side wears.</summary>
    sealed record Uniform(SKColor Cap, SKColor Shirt, SKColor Trousers);

    enum Part { Fielder, Pitcher, Batter, Runner, Winner }

    /// <summary>A player and the way that he takes, in metres from home plate.</summary>
    sealed class Figure(Part part, Uniform uniform, Vector2 at)
    {
        public readonly Part Part = part;
        public readonly Uniform Uniform = uniform;
        public Vector2[] Way = [at];
        public float Starts, Seconds;
        public bool IsOut;

        public bool IsRunning(float time) => Way.Length > 1 && time > Starts && time < Starts + Seconds;

        public Vector2 PlaceAt(float time)
        {
            var steps = Seconds <= 0 ? 0 : Math.Clamp((time - Starts) / Seconds, 0, 1) * (Way.Length - 1);
            var step = Math.Min((int)steps, Way.Length - 2);
            return step < 0 ? Way[0] : Vector2.Lerp(Way[step], Way[step + 1], steps - step);
        }
    }

    /// <summary>A ball from hand to hand, or to the plate.</summary>
    readonly record struct Throw(Vector2 From, Vector2 To, float Arrives);

    /// <summary>From the pitcher's first movement to the plate.</summary>
    public const float PitchTime = 0.5f;
    const float FlightTime = 0.24f, BaseTime = 0.85f, HomeRunBaseTime = 0.5f, OutTime = 1.5f, LeaveTime = 0.25f;
    const float ChangeTime = 1.5f, StepUpTime = 0.9f, PartyTime = 20;
    const float Fence = 112;
    const int Winners = 9;

    static readonly Uniform
        Home = new(new(0xFF17408C), new(0xFFF4F4F2), new(0xFFD9DADB)),
        Away = new(new(0xFF07405C), new(0xFF2FA3D0), new(0xFFC3C8CC));
    static readonly SKColor Skin = new(0xFFE0AC82), Glove = new(0xFF8A4B20), Bat = new(0xFFE8C48A);

    static readonly Vector2 Mound = new(0, 18.4f), Plate = new(-1.5f, 0.3f);
    /// <summary>From first base to right field.</summary>
    static readonly Vector2[] Places = [new(17, 26), new(9.5f, 41), new(-17, 26), new(-9.5f, 41), new(-27, 79), new(0, 88), new(27, 79)];

    static readonly SKPaint Paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round };

    readonly List<Figure> _figures = [];
    readonly List<Throw> _throws = [];
    float _time, _pitch, _end;
    bool _isSwinging;

    public FieldPlayers() => TakesTaps = false;

    /// <summary>Everybody where the event finds him.</summary>
    public void Stand(eHalfInningCode half, int runnerMask, bool hasBatter)
    {
        var (fielding, batting) = half == eHalfInningCode.TOP ? (Home, Away) : (Away, Home);
        (_time, _end, _pitch) = (0, 0, float.PositiveInfinity);
        _figures.Clear();
        _throws.Clear();
        _figures.Add(new(Part.Pitcher, fielding, Mound));
        _figures.AddRange(Places.Select(at => new Figure(Part.Fielder, fielding, at)));
        for (var number = 1; number < BaseRunning.Home; number++)
            if ((runnerMask & 1 << number - 1) != 0)
                _figures.Add(new(Part.Runner, batting, BaseRunning.PlaceOf(number)));
        if (hasBatter)
            _figures.Add(new(Part.Batter, batting, Plate));
        Game.Current.RequestRedraw();
    }

    /// <summary>The fielders come from their bench.</summary>
    public void TakeTheField()
    {
        foreach (var figure in _figures)
            Walk(figure, BenchOf(figure), figure.Way[0], ChangeTime);
    }

    /// <summary>The next batter comes from where the panels show him waiting.</summary>
    public void StepUp()
    {
        if (_figures.Find(figure => figure.Part == Part.Batter) is { } batter)
            Walk(batter, new(batter.Uniform == Home ? 9 : -9, 3), Plate, StepUpTime);
    }

    /// <summary>Everybody goes to his bench.</summary>
    public void LeaveTheField()
    {
        foreach (var figure in _figures)
            Walk(figure, figure.Way[0], BenchOf(figure), ChangeTime);
    }

    /// <summary>The winners jump around the mound, the others go.</summary>
    public void Celebrate(eHalfInningCode winner)
    {
        var uniform = winner == eHalfInningCode.TOP ? Away : Home;
        LeaveTheField();
        _figures.RemoveAll(figure => figure.Uniform == uniform);
        for (var i = 0; i < Winners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Winners);
            var figure = new Figure(Part.Winner, uniform, default);
            Walk(figure, BenchOf(figure) + new Vector2(0, i), Mound + new Vector2(cos * 7, sin * 6), ChangeTime + i * 0.08f);
            _figures.Add(figure);
        }
        Last(_time + PartyTime);
    }

    /// <summary>Beyond the picture, where the side has its panel.</summary>
    static Vector2 BenchOf(Figure figure) => new(figure.Uniform == Home ? 50 : -50, 24);

    void Walk(Figure figure, Vector2 from, Vector2 to, float seconds)
    {
        figure.Way = [from, to];
        (figure.Starts, figure.Seconds) = (_time, seconds);
        Last(_time + seconds);
    }

    /// <summary>The ball comes to the plate after this time.</summary>
    public void Pitch(float seconds = PitchTime, bool isSwinging = false)
    {
        (_pitch, _isSwinging) = (_time + seconds, isSwinging);
        Add(new(Mound, default, _pitch));
    }

    /// <summary>The nearest runs to where the ball comes down, and throws it on to these bases.</summary>
    public void Chase(Vector2 landing, float seconds, params ReadOnlySpan<int> bases)
    {
        var fielders = _figures.Where(figure => figure.Part is Part.Fielder or Part.Pitcher).ToList();
        if (fielders.Count == 0)
            return;
        var nearest = fielders.MinBy(figure => Vector2.Distance(figure.Way[0], landing))!;
        // Home runs are followed to the fence.
        landing *= Math.Min(1, Fence / Math.Max(1, landing.Y));
        var arrives = _time + Math.Max(0.4f, seconds);
        Move(nearest, landing, arrives);
        var from = landing;
        foreach (var number in bases)
        {
            var to = BaseRunning.PlaceOf(number);
            fielders.Remove(nearest);
            nearest = fielders.MinBy(figure => Vector2.Distance(figure.Way[0], to))!;
            Move(nearest, to, arrives);
            Add(new(from, to, arrives += FlightTime));
            from = to;
        }
    }

    void Move(Figure figure, Vector2 to, float arrives)
    {
        figure.Way = [figure.Way[0], to];
        (figure.Starts, figure.Seconds) = (_time + 0.1f, arrives - _time - 0.1f);
        Last(arrives);
    }

    void Add(Throw thrown)
    {
        _throws.Add(thrown);
        Last(thrown.Arrives);
    }

    public void Go(IEnumerable<Run> runs)
    {
        foreach (var run in runs)
        {
            var from = run.From == 0 ? Plate : BaseRunning.PlaceOf(run.From);
            var runner = _figures.Find(figure => figure.Part is Part.Batter or Part.Runner && figure.Way[0] == from);
            if (run.From == run.To || runner is null)
                continue;
            runner.Way = [from, .. Enumerable.Range(run.From + 1, run.To - run.From).Select(BaseRunning.PlaceOf)];
            var isTrot = run is { From: 0, To: BaseRunning.Home };
            (runner.Starts, runner.IsOut) = (_time, run.IsOut);
            runner.Seconds = (run.To - run.From) * (run.IsOut ? OutTime : isTrot ? HomeRunBaseTime : BaseTime);
            Last(runner.Starts + runner.Seconds + LeaveTime);
        }
    }

    void Last(float until) => _end = Math.Max(_end, until);

    protected override void OnUpdate()
    {
        if (_time > _end)
            return;
        _time += Game.Current.Clock.Delta;
        Game.Current.RequestRedraw();
    }

    // ---- drawing

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        foreach (var figure in _figures.OrderByDescending(figure => figure.PlaceAt(_time).Y))
        {
            var leaves = figure.IsOut || figure.Way.Length > 1 && figure.Way[^1] == BaseRunning.PlaceOf(BaseRunning.Home);
            var visible = leaves ? 1 - Math.Clamp((_time - figure.Starts - figure.Seconds) / LeaveTime, 0, 1) : 1;
            if (visible > 0)
                Draw(canvas, figure, visible * opacity);
        }
        foreach (var thrown in _throws)
            DrawBall(canvas, thrown);
    }

    void Draw(SKCanvas canvas, Figure figure, float opacity)
    {
        var place = figure.PlaceAt(_time);
        var (at, unit) = (ToPicture(place), UnitAt(place));
        var isRunning = figure.IsRunning(_time);
        var isLeftwards = isRunning && ToPicture(figure.PlaceAt(_time + 0.05f)).X < at.X;
        // The arm and the knee go up before the ball leaves the hand.
        var windUp = figure.Part == Part.Pitcher ? Math.Clamp(1 - Math.Abs(_time - (_pitch - FlightTime)) / 0.24f, 0, 1) : 0;
        var isJumping = figure.Part == Part.Winner && !isRunning && _time < _end;
        var jump = isJumping ? Math.Abs(MathF.Sin((_time - figure.Seconds) * 7)) : 0;
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.Scale(isLeftwards ? -unit : unit, unit);
        var uniform = figure.Uniform;
        Fill(SKColors.Black, 0.28f * opacity);
        canvas.DrawOval(0, 0, 3.2f - jump, 0.9f, Paint);
        canvas.Translate(0, -2.4f * jump);
        var stride = isRunning ? MathF.Sin(_time * 22) : 0;
        var (step, lift) = isRunning ? (2.2f * stride, Math.Max(0, -stride) * 0.9f) : (1.4f, windUp * 2.4f);
        Line(uniform.Trousers, opacity, 1.6f, canvas, -0.8f, -4, -step, -0.5f - Math.Max(0, stride) * 0.9f);
        Line(uniform.Trousers, opacity, 1.6f, canvas, 0.8f, -4, step, -0.5f - lift);
        Line(uniform.Shirt, opacity, 3.4f, canvas, 0, -4.8f, isRunning ? 0.5f : 0, -6.4f);
        Line(uniform.Cap, opacity, 0.5f, canvas, -1.4f, -3.9f, 1.4f, -3.9f);
        if (figure.Part == Part.Batter && !isRunning && figure.Way[^1] == Plate)
            DrawBat(canvas, opacity);
        var hand = isJumping ? -9.6f : isRunning ? -5 + stride : -4.4f;
        var throwing = isJumping ? -9.6f : float.Lerp(isRunning ? -5 - stride : -4.4f, -10, windUp);
        Line(uniform.Trousers, opacity, 1.1f, canvas, -1.5f, -6.6f, -2.6f, hand);
        Line(uniform.Trousers, opacity, 1.1f, canvas, 1.5f, -6.6f, 2.6f, throwing);
        if (figure.Part is Part.Fielder or Part.Pitcher)
        {
            Fill(Glove, opacity);
            canvas.DrawCircle(-2.7f, hand + 0.3f, 1, Paint);
        }
        Fill(Skin, opacity);
        canvas.DrawCircle(0.2f, -8.8f, 1.5f, Paint);
        Fill(uniform.Cap, opacity);
        canvas.DrawArc(new(-1.5f, -10.6f, 1.9f, -7.2f), 180, 180, true, Paint);
        Line(uniform.Cap, opacity, 0.6f, canvas, 0.4f, -8.9f, 2.4f, -8.8f);
        canvas.Restore();
    }

    /// <summary>Over the shoulder, and through the ball when it comes.</summary>
    void DrawBat(SKCanvas canvas, float opacity)
    {
        var swing = _isSwinging ? Math.Clamp((_time - _pitch + 0.06f) / 0.14f, 0, 1) : 0;
        var (sin, cos) = MathF.SinCos(float.Lerp(-2.1f, 0.5f, swing));
        Line(Bat, opacity, 0.8f, canvas, 1.8f, -6, 1.8f + cos * 5, -6 + sin * 5);
    }

    void DrawBall(SKCanvas canvas, Throw thrown)
    {
        var progress = 1 - (thrown.Arrives - _time) / FlightTime;
        if (progress is <= 0 or > 1)
            return;
        var place = Vector2.Lerp(thrown.From, thrown.To, progress);
        var (at, unit) = (ToPicture(place), UnitAt(place));
        Fill(SKColors.White, 1);
        canvas.DrawCircle(at.X, at.Y - unit * float.Lerp(9, 5, progress), unit * 0.8f, Paint);
    }

    static SKPoint ToPicture(Vector2 place) => MatchGround.View.At(place.X, place.Y) is var (x, y) ? new((float)x, (float)y) : default;

    /// <summary>A tenth of a player's height. Those far away are drawn larger than they would be seen.</summary>
    static float UnitAt(Vector2 place) => 2.9f + 56 / (place.Y + 21);

    static void Fill(SKColor color, float opacity) =>
        (Paint.Style, Paint.Color) = (SKPaintStyle.Fill, color.WithAlpha((byte)(255 * opacity)));

    static void Line(SKColor color, float opacity, float width, SKCanvas canvas, float x1, float y1, float x2, float y2)
    {
        (Paint.Style, Paint.Color, Paint.StrokeWidth) = (SKPaintStyle.Stroke, color.WithAlpha((byte)(255 * opacity)), width);
        canvas.DrawLine(x1, y1, x2, y2, Paint);
    }
}
