/*
 * Draws the figures of a FieldScene as strokes, circles and arcs, each posed afresh from the time
 * since the scene began. Play sets the scene and turns that clock back to zero; OnUpdate moves it
 * on and asks for redraws until the scene ends. Draw then goes through the figures, reads each
 * one's place from its way at that time and hands it to the second Draw for legs, body, arms and
 * head. No pose is kept from frame to frame, only scene and clock.
 */
using System.Numerics;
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

    const float SwingTime = 0.14f, FadeTime = 0.25f, BowTime = 0.7f;

    static readonly Uniform
        Home = new(new(0xFF17408C), new(0xFFF4F4F2), new(0xFFD9DADB)),
        Away = new(new(0xFF07405C), new(0xFF2FA3D0), new(0xFFC3C8CC));
    static readonly SKColor Skin = new(0xFFE0AC82), Glove = new(0xFF8A4B20), Bat = new(0xFFE8C48A);

    /// <summary>
    /// Shared by all drawing here, so Fill or Line must set style and colour before each shape that
    /// uses it.
    /// </summary>
    static readonly SKPaint Paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round };

    FieldScene? _scene;
    float _time;

    public FieldPlayers() => TakesTaps = false;

    public void Play(FieldScene scene)
    {
        (_scene, _time) = (scene, 0);
        Game.Current.RequestRedraw();
    }

    protected override void OnUpdate()
    {
        // The clock stops once past the end, but the scene stays, so later redraws show the last
        // pose.
        if (_scene is null || _time > _scene.Ends)
            return;
        _time += Game.Current.Clock.Delta;
        Game.Current.RequestRedraw();
    }

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        if (_scene is null)
            return;
        // A larger Y is farther from the plate: those are drawn first, and nearer figures cover
        // them.
        foreach (var figure in _scene.Figures.OrderByDescending(figure => figure.Way.At(_time).Y))
        {
            // An infinite FadesAt clamps to 0 and leaves the figure fully visible; with FadesAt 2
            // it is half gone at 2.125.
            var visible = 1 - Math.Clamp((_time - figure.FadesAt) / FadeTime, 0, 1);
            if (visible > 0)
                Draw(canvas, figure, visible * opacity);
        }
    }

    void Draw(SKCanvas canvas, Figure figure, float opacity)
    {
        var place = figure.Way.At(_time);
        // The unit shrinks with distance: about 5.6 at the plate, 4.3 on the mound.
        var (at, unit) = (Diamond.ToPicture(place), UnitAt(place));
        var isRunning = figure.Way.IsMoving(_time);
        var isAtBat = figure.HasBat && !isRunning && Diamond.IsBox(place);
        // A runner faces where he will be in the picture 0.05 seconds later, a batter the plate
        // between the boxes.
        var isLeftwards = isRunning ? Diamond.ToPicture(figure.Way.At(_time + 0.05f)).X < at.X : isAtBat ? place.X > 0 : figure.FacesLeft;
        var windUp = figure.Position == ePositionCode.P ? WindUp() : 0;
        var isCheering = _time >= figure.CheersFrom && _time < figure.CheersUntil;
        // Each jumps in his own time.
        var jump = isCheering ? Math.Abs(MathF.Sin((_time + figure.CheersFrom + place.X) * 7)) : 0;
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        // From here the feet are at the origin, up is negative and the figure faces right; a
        // negative width mirrors it.
        canvas.Scale(isLeftwards ? -unit : unit, unit * HeightOf(figure, place));
        var uniform = figure.Team == eHalfInningCode.BOTTOM ? Home : Away;
        Fill(SKColors.Black, 0.28f * opacity);
        // Drawn before the jump moves the origin, so the shadow stays on the grass and only
        // narrows.
        canvas.DrawOval(0, 0, 3.2f - jump, 0.9f, Paint);
        canvas.Translate(0, -2.4f * jump);
        var stride = isRunning ? MathF.Sin(_time * 22) : 0;
        // The sign of the stride decides which foot is lifted; standing, only the pitcher's second
        // leg rises.
        var (step, lift) = isRunning ? (2.2f * stride, Math.Max(0, -stride) * 0.9f) : (1.4f, windUp * 2.4f);
        Line(uniform.Trousers, opacity, 1.6f, canvas, -0.8f, -4, -step, -0.5f - Math.Max(0, stride) * 0.9f);
        Line(uniform.Trousers, opacity, 1.6f, canvas, 0.8f, -4, step, -0.5f - lift);
        Line(uniform.Shirt, opacity, 3.4f, canvas, 0, -4.8f, isRunning ? 0.5f : 0, -6.4f);
        Line(uniform.Cap, opacity, 0.5f, canvas, -1.4f, -3.9f, 1.4f, -3.9f);
        if (isAtBat)
            DrawBat(canvas, opacity);
        var hand = isCheering ? -9.6f : isRunning ? -5 + stride : -4.4f;
        // Running arms swing against each other; the wind-up takes this one to -10, above the
        // head.
        var throwing = isCheering ? -9.6f : float.Lerp(isRunning ? -5 - stride : -4.4f, -10, windUp);
        Line(uniform.Trousers, opacity, 1.1f, canvas, -1.5f, -6.6f, -2.6f, hand);
        Line(uniform.Trousers, opacity, 1.1f, canvas, 1.5f, -6.6f, 2.6f, throwing);
        if (figure.Position != ePositionCode.INVALID)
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

    /// <summary>The arm and the knee go up before the ball leaves the hand.</summary>
    float WindUp() =>
        _scene!.Pitches.Select(arrives => Math.Clamp(1 - Math.Abs(_time - (arrives - ThrownBalls.PitchFlight)) / ThrownBalls.PitchFlight, 0, 1)).DefaultIfEmpty().Max();

    /// <summary>The catcher squats, and who bows is lower for a moment.</summary>
    float HeightOf(Figure figure, Vector2 place) =>
        figure.Position == ePositionCode.C && place == Diamond.Catcher ? 0.72f
            : _time > figure.BowsAt && _time < figure.BowsAt + BowTime ? 0.8f : 1;

    /// <summary>Over the shoulder and never quite still, through the ball when it comes, and back.</summary>
    void DrawBat(SKCanvas canvas, float opacity)
    {
        const float shoulder = -1.5f;
        var (through, early) = _scene!.IsBunt ? (0, 0.3f) : (0.5f, 0.06f);
        var since = _time - _scene.SwingAt + early;
        // Without a swing SwingAt is infinite and this is 0. With SwingAt 1.3 and no bunt, the bat
        // starts at 1.24, is through at 1.38 and goes back from 1.94 to 2.24.
        var swing = Math.Clamp(since / SwingTime, 0, 1) - Math.Clamp((since - 0.7f) / 0.3f, 0, 1);
        // The sway dies out before FieldScene.Sway and during a swing, so the bat does not jump
        // when either comes.
        var sway = 0.22f * MathF.Sin(_time * 1.4f * MathF.Tau) * Math.Clamp((FieldScene.Sway - _time) / 0.2f, 0, 1) * (1 - swing);
        var (sin, cos) = MathF.SinCos(float.Lerp(shoulder + sway, through, swing));
        Line(Bat, opacity, 0.9f, canvas, 2.3f, -6, 2.3f + cos * 5.5f, -6 + sin * 5.5f);
    }

    /// <summary>A tenth of a player's height. Those far away are drawn larger than they would be seen.</summary>
    internal static float UnitAt(Vector2 place) => 2.9f + 56 / (place.Y + 21);

    /// <summary>
    /// Opacity replaces the colour's own alpha and must lie between 0 and 1, or the byte cast gives
    /// a wrong value.
    /// </summary>
    static void Fill(SKColor color, float opacity) =>
        (Paint.Style, Paint.Color) = (SKPaintStyle.Fill, color.WithAlpha((byte)(255 * opacity)));

    static void Line(SKColor color, float opacity, float width, SKCanvas canvas, float x1, float y1, float x2, float y2)
    {
        (Paint.Style, Paint.Color, Paint.StrokeWidth) = (SKPaintStyle.Stroke, color.WithAlpha((byte)(255 * opacity)), width);
        canvas.DrawLine(x1, y1, x2, y2, Paint);
    }
}
