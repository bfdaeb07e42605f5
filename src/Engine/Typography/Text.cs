using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Kiv.Engine.Drawing;
using Kiv.Engine.Layout;
using SkiaSharp;

namespace Kiv.Engine.Typography;

/// <summary>Shows a text in the game's font. It is measured once for a content and placed once for a size.</summary>
public class Text : Graphic, ILayoutElement
{
    static readonly SKPaint Paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    static readonly List<TextUnit> Scratch = [];

    string m_text = "";
    float m_size = 22, m_lineHeight = 1.35f, m_iconScale = 1.15f;
    bool m_bold, m_wraps, m_isRich = true, m_isEdited;
    Alignment m_alignment = Alignment.MiddleLeft;
    TextFit m_fit;
    Atlas? m_icons;
    string m_iconPrefix = "";
    Vector2 m_iconOffset;
    bool m_tintsIcons;
    List<TextEffect> m_effects = [];

    TextBlock? _block;
    TextLayout? _layout;
    SKSize _layoutSize;

    /// <summary>The icons of all texts that have no atlas of their own.</summary>
    public static Atlas? DefaultIcons { get; set; }

    [AllowNull]
    public string Content { get => m_text; set => Change(ref m_text, value ?? ""); }
    public float Size { get => m_size; set => Change(ref m_size, value); }
    public bool Bold { get => m_bold; set => Change(ref m_bold, value); }
    /// <summary>The distance of lines, in text sizes.</summary>
    public float LineHeight { get => m_lineHeight; set => Change(ref m_lineHeight, value); }
    public Alignment Alignment { get => m_alignment; set => Change(ref m_alignment, value); }
    /// <summary>Goes on in a new line at the rectangle's edge.</summary>
    public bool Wraps { get => m_wraps; set => Change(ref m_wraps, value); }
    public TextFit Fit { get => m_fit; set => Change(ref m_fit, value); }
    /// <summary>Whether marks and icon codes count. Off for what users have written.</summary>
    public bool IsRich { get => m_isRich; set => Change(ref m_isRich, value); }
    /// <summary>Somebody writes it: its lines stay where they are until they are full.</summary>
    internal bool IsEdited { get => m_isEdited; set => Change(ref m_isEdited, value); }
    public Atlas? Icons { get => m_icons; set => Change(ref m_icons, value); }
    /// <summary>Stands before the name in a code to form the sprite's name.</summary>
    public string IconPrefix { get => m_iconPrefix; set => Change(ref m_iconPrefix, value); }
    /// <summary>Side of an icon, in text sizes.</summary>
    public float IconScale { get => m_iconScale; set => Change(ref m_iconScale, value); }

    /// <summary>Moves the icons from their places, y upwards.</summary>
    public Vector2 IconOffset { get => m_iconOffset; set => Set(ref m_iconOffset, value); }
    /// <summary>Icons with colours of their own take the text's, as those of one colour always do.</summary>
    public bool TintsIcons { get => m_tintsIcons; set => Set(ref m_tintsIcons, value); }

    public List<TextEffect> Effects { get => m_effects; set => Set(ref m_effects, value); }

    /// <summary>The width without any wrapping.</summary>
    public float PreferredWidth => Block.Measure(float.PositiveInfinity).Width;
    /// <summary>The height at the present width.</summary>
    public float PreferredHeight => HeightAt(Rect.Width);
    public float HeightAt(float width) => Block.Measure(m_wraps ? width : float.PositiveInfinity).Height;

    /// <summary>For texts that are edited: plain, and never shrunk or cut.</summary>
    internal List<CaretPlace> Carets() => Block.Carets(new(Rect.Width, Rect.Height), m_alignment, m_wraps);

    public LayoutSize Measure(Axis axis) =>
        LayoutSize.Of(MathF.Ceiling((axis == Axis.Horizontal ? PreferredWidth : PreferredHeight) - 0.01f));

    protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        if (m_text.Length == 0)
            return;
        if (_layout is null || size != _layoutSize)
            (_layout, _layoutSize) = (Block.Place(size, m_alignment, m_wraps, m_fit), size);
        var ownOpacity = opacity * Color.Alpha / 255f;
        foreach (var effect in m_effects)
            Draw(canvas, _layout, effect, effect.KeepsAlpha ? opacity : ownOpacity);
        foreach (var run in _layout.Runs)
        {
            Paint.Color = run.Color is { } color ? color.Fade(ownOpacity) : Color.Fade(opacity);
            canvas.DrawText(run.Blob, 0, 0, Paint);
        }
        foreach (var icon in _layout.Icons)
            icon.Sprite.Draw(canvas, Moved(icon.Area),
                (icon.Sprite.IsSilhouette || m_tintsIcons ? icon.Color ?? Color.WithAlpha(255) : SKColors.White).Fade(ownOpacity));
    }

    SKRect Moved(SKRect area)
    {
        area.Offset(m_iconOffset.X, -m_iconOffset.Y);
        return area;
    }

    static void Draw(SKCanvas canvas, TextLayout layout, TextEffect effect, float opacity)
    {
        Paint.Color = effect.Color.Fade(opacity);
        if (effect.Kind == TextEffectKind.Outline)
        {
            Paint.Style = SKPaintStyle.Stroke;
            Paint.StrokeWidth = effect.Width;
        }
        var (x, y) = (effect.Offset.X, -effect.Offset.Y);
        foreach (var run in layout.Stretched(effect.Scale))
        {
            canvas.DrawText(run.Blob, x, y, Paint);
            if (effect.Kind != TextEffectKind.Corners)
                continue;
            canvas.DrawText(run.Blob, x, -y, Paint);
            canvas.DrawText(run.Blob, -x, y, Paint);
            canvas.DrawText(run.Blob, -x, -y, Paint);
        }
        Paint.Style = SKPaintStyle.Fill;
    }

    TextBlock Block
    {
        get
        {
            if (_block is not null)
                return _block;
            RichText.Read(m_text, new TextStyle(m_size, m_bold, null), m_isRich, m_icons ?? DefaultIcons, m_iconPrefix, Scratch);
            return _block = new TextBlock(Scratch, m_size, m_lineHeight, m_iconScale, m_isEdited);
        }
    }

    void Change<T>(ref T field, T value)
    {
        if (!Set(ref field, value))
            return;
        _block = null;
        _layout = null;
        Rect.MarkLayout();
    }
}
