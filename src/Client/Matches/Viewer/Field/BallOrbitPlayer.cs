using System.Numerics;
using Kiv.Content.Pictures;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Matches;

/// <summary>
/// Draws the way of a batted ball as it flies and bounces. It lies on the picture of the match ground and has its measures.
/// </summary>
public sealed class BallOrbitPlayer : Graphic
{
    /// <param name="Time">Seconds after the ball was hit.</param>
    readonly record struct Point(float Time, SKPoint Air, SKPoint Ground, bool IsLanding);

    const int PointsPerArc = 24;
    /// <summary>Picture units for a metre of height.</summary>
    const float Lift = 1.3f;

    static readonly SKColor White = SKColors.White, HitColor = new(0xFF, 0xD9, 0x40), OutColor = new(0x7F, 0xC0, 0xFF);
    static readonly SKPaint Paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    readonly List<Point> _points = [];
    SKColor _color;
    float _time;

    public BallOrbitPlayer() => TakesTaps = false;

    public bool IsPlaying => _points.Count > 0 && _time < _points[^1].Time;

    /// <summary>Until it comes to rest.</summary>
    public float Seconds => _points.Count > 0 ? _points[^1].Time : 0;
    /// <summary>Where it comes to rest, in metres from home plate as the ground is seen.</summary>
    public Vector2 Landing { get; private set; }

    public void PlayHitBall(eHitTypeCode code) => Play(BallOrbitMaster.GetHitBallOrbitData(code), HitColor);
    public void PlayOutBall(eOutTypeCode code) => Play(BallOrbitMaster.GetOutBallOrbitData(code), OutColor);

    public void Reset()
    {
        _points.Clear();
        Game.Current.RequestRedraw();
    }

    /// <summary>A quadratic curve whose control point lies above the middle.</summary>
    public static Vector3 GetPoint(Vector3 start, Vector3 end, float height, float progress)
    {
        var top = Top(start, end, height);
        var rest = 1 - progress;
        return rest * rest * start + 2 * rest * progress * top + progress * progress * end;
    }

    /// <summary>The steeper, the longer.</summary>
    public static float GetDuration(Vector3 start, Vector3 end, float height)
    {
        var top = Top(start, end, height);
        var lengths = end.Length() * top.Length();
        var cosine = lengths < 1e-15f ? 1 : Vector3.Dot(end, top) / lengths;
        return 0.7f / cosine;
    }

    /// <summary>The first arc's share of the way, when each bounce is a third of the one before.</summary>
    public static float GetFirstLandingPointConf(int boundTimes)
    {
        var sum = 0f;
        for (var i = 0; i < boundTimes; i++)
            sum += MathF.Pow(3, -i);
        return 1 / sum;
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying)
            return;
        _time += Game.Current.Clock.Delta;
        Game.Current.RequestRedraw();
    }

    void Play(BallOrbitData? orbit, SKColor color)
    {
        Reset();
        if (orbit is null)
            return;
        (_color, _time) = (color, 0);
        Landing = new(orbit.LandingPoint.X * Bend(orbit.LandingPoint.Z), orbit.LandingPoint.Z);
        var (start, end, height) = (Vector3.Zero, orbit.LandingPoint * GetFirstLandingPointConf(orbit.BoundTimes), orbit.Height);
        var time = 0f;
        for (var arc = 0; arc < orbit.BoundTimes; arc++)
        {
            var duration = GetDuration(start, end, height) / 2;
            for (var i = arc == 0 ? 0 : 1; i <= PointsPerArc; i++)
            {
                var progress = (float)i / PointsPerArc;
                var at = GetPoint(start, end, height, progress);
                _points.Add(new(time + duration * progress, ToPicture(at), ToPicture(at with { Y = 0 }), i == PointsPerArc));
            }
            time += duration;
            (start, end, height) = (end, end + (end - start) / 3, height / 3);
        }
    }

    /// <summary>Where a ball comes to rest, from the lower left corner of the picture.</summary>
    public static Vector2 LandingOf(eHitTypeCode code)
    {
        if (BallOrbitMaster.GetHitBallOrbitData(code) is not { } orbit)
            return default;
        var point = ToPicture(orbit.LandingPoint);
        return new(point.X, MatchGround.Height - point.Y);
    }

    static Vector3 Top(Vector3 start, Vector3 end, float height) => (start + end) / 2 + new Vector3(0, height, 0);

    /// <summary>The way bends outwards with the distance, so that the wings stay in the picture.</summary>
    static float Bend(float z) => MathF.Sqrt(Math.Max(0, z) / 132);

    static SKPoint ToPicture(Vector3 at)
    {
        var (x, y) = MatchGround.View.At(at.X * Bend(at.Z), at.Z);
        return new((float)x, (float)y - at.Y * Lift);
    }

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        var shown = _points.FindLastIndex(point => point.Time <= _time) + 1;
        if (shown < 2)
            return;
        Stroke(SKColors.Black.WithAlpha(61), 7);
        canvas.DrawPoints(SKPointMode.Polygon, [.. _points.Take(shown).Select(point => point.Ground)], Paint);
        Rings(canvas, shown);
        Stroke(SKColors.Black.WithAlpha(71), 11);
        canvas.DrawPoints(SKPointMode.Polygon, [.. _points.Take(shown).Select(point => point.Air)], Paint);
        for (var i = 1; i < shown; i++)
        {
            Stroke(Mix(White, _color, ((float)i / shown - 0.35f) / 0.65f), Width(_points[i]));
            canvas.DrawLine(_points[i - 1].Air, _points[i].Air, Paint);
        }
        // Whoever has it now holds it, or throws it.
        if (!IsPlaying)
            return;
        var ball = _points[shown - 1];
        var radius = Width(ball) * 1.6f;
        Paint.Style = SKPaintStyle.Fill;
        Paint.Color = _color.WithAlpha(90);
        canvas.DrawCircle(ball.Air, radius * 1.6f, Paint);
        UI.Sprites.Get("UI_ball")
            .Draw(canvas, new(ball.Air.X - radius, ball.Air.Y - radius, ball.Air.X + radius, ball.Air.Y + radius), White);
    }

    void Rings(SKCanvas canvas, int shown)
    {
        Stroke(White.WithAlpha(190), 3);
        var scale = 1f;
        foreach (var landing in _points.Take(shown).Where(point => point.IsLanding))
        {
            canvas.DrawOval(landing.Ground, new(18 * scale, 6 * scale), Paint);
            scale *= 0.76f;
        }
    }

    static void Stroke(SKColor color, float width) => (Paint.Style, Paint.Color, Paint.StrokeWidth) = (SKPaintStyle.Stroke, color, width);

    /// <summary>Thinner with the distance.</summary>
    static float Width(Point at) => Math.Clamp(5 + (at.Ground.Y - MatchGround.Horizon) / 60, 5, 9);

    static SKColor Mix(SKColor a, SKColor b, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return new((byte)float.Lerp(a.Red, b.Red, share),
            (byte)float.Lerp(a.Green, b.Green, share), (byte)float.Lerp(a.Blue, b.Blue, share));
    }
}
