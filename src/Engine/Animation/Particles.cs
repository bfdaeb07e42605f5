/*
 * Emits short-lived particles, moves them each update and draws them fading out around the centre
 * of the object. Play and the rate in OnUpdate both go through Emit, which fills _alive; OnUpdate
 * ages and removes its entries, and Draw only reads them. Places and speeds count y upwards, so
 * Draw flips them for the canvas.
 */
using System.Numerics;
using Kiv.Engine.Drawing;
using Kiv.Engine.Loop;
using SkiaSharp;

namespace Kiv.Engine.Animation;

/// <summary>A burst of small flying pictures, drawn at the object's place.</summary>
public sealed class Particles : Graphic
{
    int m_count = 12;
    float m_life = 0.5f, m_speed = 160, m_gravity, m_size = 10, m_spread = 360, m_direction = 90, m_rate;
    SKPath m_shape = SKPath.ParseSvgPathData("M-1,-.15 L1,-.15 L1,.15 L-1,.15 Z");

    readonly List<Particle> _alive = [];
    /// <summary>
    /// The fixed seed gives each instance the same sequence of random numbers.
    /// </summary>
    readonly Random _random = new(7);
    /// <summary>
    /// The fraction of a particle left over between updates: rate 30 over 0.05 seconds adds 1.5, so
    /// one is emitted and 0.5 stays.
    /// </summary>
    float _due;

    public Particles() => TakesTaps = false;

    /// <summary>How many a burst has.</summary>
    public int Count { get => m_count; set => m_count = value; }
    public float Life { get => m_life; set => m_life = value; }
    public float Speed { get => m_speed; set => m_speed = value; }
    public float Gravity { get => m_gravity; set => m_gravity = value; }
    public float Size { get => m_size; set => m_size = value; }
    /// <summary>Degrees, about the direction (90 is up).</summary>
    public float Spread { get => m_spread; set => m_spread = value; }
    public float Direction { get => m_direction; set => m_direction = value; }
    /// <summary>New ones a second while the component is on; 0 waits for bursts.</summary>
    public float Rate { get => m_rate; set => m_rate = value; }
    /// <summary>One unit is half the size; its x axis points along the flight.</summary>
    public SKPath Shape { get => m_shape; set => Set(ref m_shape, value); }

    public void Play() => Emit(m_count);

    public void Emit(int count, Vector2 at = default)
    {
        for (var i = 0; i < count; i++)
        {
            // Each particle gets a random angle within its own slice, which keeps a burst even: 12
            // over 360 degrees have 30 each. A single one may take any angle of the spread.
            var angle = (m_direction + ((i + _random.NextSingle()) / Math.Max(1, count) - 0.5f) * m_spread) * MathF.PI / 180;
            var speed = m_speed * (0.7f + 0.6f * _random.NextSingle());
            _alive.Add(new Particle(at, new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * speed,
                0, m_life * (0.7f + 0.3f * _random.NextSingle())));
        }
        Game.Current.RequestRedraw();
    }

    protected internal override void OnUpdate()
    {
        var seconds = Game.Current.Clock.Delta;
        if (m_rate > 0)
            for (_due += seconds * m_rate; _due >= 1; _due--)
                Emit(1);
        if (_alive.Count == 0)
            return;
        for (var i = 0; i < _alive.Count; i++)
        {
            var p = _alive[i];
            var speed = p.Speed with { Y = p.Speed.Y - m_gravity * seconds };
            _alive[i] = p with { Place = p.Place + speed * seconds, Speed = speed, Age = p.Age + seconds };
        }
        _alive.RemoveAll(static p => p.Age >= p.Life);
        // Also asked for when the last one has just been removed, or its picture would stay on the
        // screen.
        Game.Current.RequestRedraw();
    }

    protected override void OnDisable() => _alive.Clear();

    protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var p in _alive)
        {
            // Goes from 1 to 0 over the life; OnUpdate removes the expired ones, so an updated
            // particle stays above 0.
            var left = 1 - p.Age / p.Life;
            paint.Color = Color.WithAlpha((byte)(Color.Alpha * opacity * left));
            canvas.Save();
            // The y axis of the canvas points down, so the height is subtracted here and the angle
            // below is negated.
            canvas.Translate(size.Width / 2 + p.Place.X, size.Height / 2 - p.Place.Y);
            canvas.RotateRadians(-MathF.Atan2(p.Speed.Y, p.Speed.X));
            canvas.Scale(m_size / 2);
            canvas.DrawPath(m_shape, paint);
            canvas.Restore();
        }
    }

    readonly record struct Particle(Vector2 Place, Vector2 Speed, float Age, float Life);
}
