/*
 * Draws thrown balls over the field: pitches, built here from their arrival times alone, and the
 * throws that the scene holds. Play takes a scene and sets the clock to zero, OnUpdate advances
 * it, and Draw compares it with each ball's Leaves and Arrives. Before the first Play nothing is
 * drawn.
 */
using System.Numerics;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Matches;

/// <summary>Pitches, and what fielders throw. They lie over the way of the batted ball, which a throw home follows back.</summary>
public sealed class ThrownBalls : Graphic
{
    public const float PitchFlight = 0.24f;

    /// <summary>Seconds of its way that can be seen behind it.</summary>
    const float Tail = 0.05f;

    static readonly SKPaint
        White = new() { IsAntialias = true, Color = SKColors.White },
        Edge = new() { IsAntialias = true, Color = SKColors.Black.WithAlpha(140) },
        Trace = new() { IsAntialias = true, Color = SKColors.White.WithAlpha(110), Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };

    FieldScene? _scene;
    float _time;

    public ThrownBalls() => TakesTaps = false;

    public void Play(FieldScene scene) => (_scene, _time) = (scene, 0);

    /// <summary>The players ask for each new picture.</summary>
    protected override void OnUpdate() => _time += Game.Current.Clock.Delta;

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        if (_scene is null)
            return;
        // The scene gives only the moment at the plate, so the start is reckoned back: a pitch
        // arriving at 0.5 leaves the mound at 0.26.
        foreach (var arrives in _scene.Pitches)
            DrawBall(canvas, new(ePositionCode.C, Diamond.Mound, default, arrives - PitchFlight, arrives));
        foreach (var thrown in _scene.Throws)
            DrawBall(canvas, thrown);
    }

    void DrawBall(SKCanvas canvas, Throw thrown)
    {
        if (_time < thrown.Leaves || _time > thrown.Arrives)
            return;
        var (at, radius) = PlaceOf(thrown, _time);
        // Just after the release this time lies before Leaves; the clamp in PlaceOf then keeps the
        // tail at the thrower.
        var (tail, _) = PlaceOf(thrown, _time - Tail);
        Trace.StrokeWidth = radius;
        canvas.DrawLine(tail, at, Trace);
        canvas.DrawCircle(at, radius + 1.5f, Edge);
        canvas.DrawCircle(at, radius, White);
    }

    static (SKPoint At, float Radius) PlaceOf(Throw thrown, float time)
    {
        // At double pace a drop of 0.45 seconds is at rest after 0.225, and lies there until
        // Arrives.
        var isDropped = thrown.Catcher == ePositionCode.INVALID;
        // What was dropped soon lies on the grass.
        var progress = Math.Clamp((time - thrown.Leaves) / (thrown.Arrives - thrown.Leaves) * (isDropped ? 2 : 1), 0, 1);
        var place = Vector2.Lerp(thrown.From, thrown.To, progress);
        var (at, unit) = (Diamond.ToPicture(place), FieldPlayers.UnitAt(place));
        // Highest halfway: a throw of 30 metres rises 1.2 units there. A dropped ball does without
        // it.
        var arc = MathF.Sin(progress * MathF.PI) * Vector2.Distance(thrown.From, thrown.To) * 0.04f;
        return (new(at.X, at.Y - unit * (isDropped ? float.Lerp(5, 0.8f, progress) : float.Lerp(9, 5, progress) + arc)), 1.15f * unit);
    }
}
