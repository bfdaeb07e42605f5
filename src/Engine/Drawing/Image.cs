using System.Numerics;
using Kiv.Engine.Layout;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>Shows a sprite; one with borders is stretched between them.</summary>
public class Image : Graphic, ILayoutElement
{
    Sprite? m_sprite;
    float m_fillAmount = 1;
    bool m_keepsAspect, m_covers;

    public Sprite? Sprite
    {
        get => m_sprite;
        set
        {
            if (Set(ref m_sprite, value))
                Rect.MarkLayout();
        }
    }

    /// <summary>The part that shows, from the left, 0 to 1: gauges.</summary>
    public float FillAmount { get => m_fillAmount; set => Set(ref m_fillAmount, Math.Clamp(value, 0, 1)); }
    /// <summary>Fits the sprite into the rectangle instead of stretching it.</summary>
    public bool KeepsAspect { get => m_keepsAspect; set => Set(ref m_keepsAspect, value); }

    /// <summary>Fills the rectangle without stretching the sprite; what stands out is for a mask to cut.</summary>
    public bool Covers { get => m_covers; set => Set(ref m_covers, value); }

    public void SetNativeSize()
    {
        if (m_sprite is not null)
            Rect.SetSize(new Vector2(m_sprite.Width, m_sprite.Height));
    }

    public LayoutSize Measure(Axis axis) =>
        m_sprite is null ? LayoutSize.Silent : LayoutSize.Of(axis == Axis.Horizontal ? m_sprite.Width : m_sprite.Height);

    protected internal override bool HasEdges => true;

    protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        var tint = Color.Fade(opacity);
        if (m_sprite is null || m_fillAmount <= 0 || tint.Alpha == 0 || size.Width <= 0 || size.Height <= 0)
            return;
        var area = SKRect.Create(size);
        if (m_keepsAspect)
            area = area.AspectFit(new SKSize(m_sprite.Width, m_sprite.Height));
        if (m_covers)
            area = area.AspectFill(new SKSize(m_sprite.Width, m_sprite.Height));
        if (m_fillAmount >= 1)
        {
            m_sprite.Draw(canvas, area, tint);
            return;
        }
        canvas.Save();
        canvas.ClipRect(area with { Right = area.Left + area.Width * m_fillAmount }, SKClipOperation.Intersect, true);
        m_sprite.Draw(canvas, area, tint);
        canvas.Restore();
    }
}

/// <summary>Shows a picture that came from elsewhere, filling the rectangle.</summary>
public class RawImage : Graphic
{
    SKImage? m_texture;
    /// <summary>Keeps the picture in the size in which it shows.</summary>
    BitmapSprite? _sprite;

    public SKImage? Texture { get => m_texture; set => Set(ref m_texture, value); }

    protected internal override bool HasEdges => true;

    protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        if (m_texture is null)
            return;
        if (_sprite?.Image != m_texture)
            _sprite = new BitmapSprite("", m_texture);
        _sprite.Draw(canvas, SKRect.Create(size), Color.Fade(opacity));
    }
}
