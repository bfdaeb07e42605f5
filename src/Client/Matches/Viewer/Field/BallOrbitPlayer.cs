using System.Numerics;
using Kiv.Content.Pictures;
using SkiaSharp;

namespace Kiv.Client.Matches;

/// <summary>
/// Draws the way of a batted ball as it flies and bounces. It lies on the picture of the match ground and has its measures.
/// </summary>
public sealed class BallOrbitPlayer : Graphic
{
    /// <param name="Time">Seconds after the event began.</param>
    readonly record struct Point(float Time, SKPoint Air, SKPoint Ground, Vector3 At, bool IsLanding);

    readonly record struct Arc(Vector3 Start, Vector3 End, float Height, float Seconds);

    const int PointsPerArc = 24;
    /// <summary>The wall: behind it no shadow falls on grass.</summary>
    const float Fence = 112;
    /// <summary>Metres that anything popped up rises at least: one beside the plate would hardly leave the grass in its time.</summary>
    const float PopUp = 45;
    /// <summary>Nobody learns from the line what became of the ball before he has seen it.</summary>
    const float ColourDelay = 0.15f, ColourTime = 0.1f;
    /// <summary>After the decision nothing of the line changes any more.</summary>
    const float LastChange = 0.5f;

    static readonly SKColor White = SKColors.White, HitColor = new(0xFF, 0xD9, 0x40), OutColor = new(0x7F, 0xC0, 0xFF);
    static readonly SKPaint Paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    readonly List<Point> _points = [];
    SKColor _color;
    float _time, _decided;
    /// <summary>The throw comes back along the same way, and is what counts from then on.</summary>
    float _thrownHome;

    public BallOrbitPlayer() => TakesTaps = false;

    public void PlayHitBall(PlayTimetable times) => Play(times, HitColor);
    public void PlayOutBall(PlayTimetable times) => Play(times, OutColor);
    /// <summary>Nothing came of it.</summary>
    public void PlayFoulBall(PlayTimetable times) => Play(times, White);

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

    /// <summary>From the bat until it comes to rest.</summary>
    public static float SecondsOf(BallOrbitData orbit) => ArcsOf(orbit).Sum(arc => arc.Seconds);

    static IEnumerable<Arc> ArcsOf(BallOrbitData orbit)
    {
        var (start, end, height) = (Vector3.Zero, orbit.LandingPoint * GetFirstLandingPointConf(orbit.BoundTimes), orbit.Height);
        for (var arc = 0; arc < orbit.BoundTimes; arc++)
        {
            yield return new(start, end, height, GetDuration(start, end, height) / 2);
            (start, end, height) = (end, end + (end - start) / 3, height / 3);
        }
    }

    protected override void OnUpdate()
    {
        if (_points.Count == 0 || _time > Math.Max(_points[^1].Time, _decided + LastChange))
            return;
        _time += Game.Current.Clock.Delta;
        Game.Current.RequestRedraw();
    }

    void Play(PlayTimetable times, SKColor color)
    {
        Reset();
        if (times.Orbit is not { } orbit)
            return;
        (_color, _time, _decided) = (color, 0, times.Decided);
        _thrownHome = times.Throws.Where(thrown => thrown.To == BaseRunning.PlaceOf(BaseRunning.Home))
            .Select(thrown => thrown.Leaves).DefaultIfEmpty(float.PositiveInfinity).First();
        var isPopUp = orbit.BoundTimes == 1 && orbit.Height > orbit.LandingPoint.Length();
        var lift = new Vector3(1, isPopUp ? Math.Max(1, 2 * PopUp / orbit.Height) : 1, 1);
        var time = PlayTimetable.Contact;
        foreach (var arc in ArcsOf(orbit))
        {
            for (var i = _points.Count == 0 ? 0 : 1; i <= PointsPerArc; i++)
            {
                var progress = (float)i / PointsPerArc;
                var at = GetPoint(arc.Start, arc.End, arc.Height, progress) * lift;
                _points.Add(new(time + arc.Seconds * progress, Diamond.ToPicture(at), Diamond.ToPicture(at with { Y = 0 }), at,
                    i == PointsPerArc && times.Lands));
            }
            time += arc.Seconds;
        }
    }

    /// <summary>Where a ball comes to rest, from the lower left corner of the picture.</summary>
    public static Vector2 LandingOf(BallOrbitData? orbit)
    {
        var point = Diamond.ToPicture(orbit?.LandingPoint ?? default);
        return new(point.X, MatchGround.Height - point.Y);
    }

    static Vector3 Top(Vector3 start, Vector3 end, float height) => (start + end) / 2 + new Vector3(0, height, 0);

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        var shown = _points.FindLastIndex(point => point.Time <= _time) + 1;
        if (shown < 2)
            return;
        Stroke(SKColors.Black.WithAlpha(61), 5);
        canvas.DrawPoints(SKPointMode.Polygon, [.. _points.Take(shown).Where(point => point.At.Z <= Fence).Select(point => point.Ground)], Paint);
        Rings(canvas, shown);
        // One stroke for each width, or the dark edge would lie over itself.
        var strength = 1 - 0.6f * Math.Clamp((_time - _thrownHome) / ColourTime, 0, 1);
        Stroke(SKColors.Black.WithAlpha(71), WidthAt(_points[shown / 2]) * strength + 2);
        canvas.DrawPoints(SKPointMode.Polygon, [.. _points.Take(shown).Select(point => point.Air)], Paint);
        var told = Math.Clamp((_time - _decided - ColourDelay) / ColourTime, 0, 1);
        for (var i = 1; i < shown; i++)
        {
            Stroke(Mix(White, _color, told * ((float)i / shown - 0.45f) / 0.4f), WidthAt(_points[i]) * strength);
            canvas.DrawLine(_points[i - 1].Air, _points[i].Air, Paint);
        }
        // Whoever has it now holds it, or throws it.
        if (_time < _points[^1].Time)
            DrawBall(canvas, _points[shown - 1]);
    }

    /// <summary>Larger the higher it is: that and the shadow tell a fly from a grounder.</summary>
    static void DrawBall(SKCanvas canvas, Point ball)
    {
        var radius = WidthAt(ball) * 1.7f * (1 + ball.At.Y / 60);
        Paint.Style = SKPaintStyle.Fill;
        Paint.Color = White.WithAlpha(70);
        canvas.DrawCircle(ball.Air, radius * 1.5f, Paint);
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

    static float WidthAt(Point point) => float.Lerp(7, 4, Math.Clamp(point.At.Z / Fence, 0, 1));

    static SKColor Mix(SKColor a, SKColor b, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return new((byte)float.Lerp(a.Red, b.Red, share),
            (byte)float.Lerp(a.Green, b.Green, share), (byte)float.Lerp(a.Blue, b.Blue, share));
    }
}
