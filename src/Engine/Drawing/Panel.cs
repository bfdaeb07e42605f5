/*
 * Draws a surface in parts from back to front: glow, shadow, fill, touch shade, top line, lip and
 * edge. Their paths, shader and blur are kept in a Shape, which Draw makes anew when it is missing
 * or when size or tint differ, and which Change drops when a property takes a new value.
 * DrawBeside takes its shader from the Shape that Draw left. All panels share one static paint, so
 * whatever a step sets on it besides the colour must be put back, and two panels must not draw at
 * the same time.
 */
using SkiaSharp;

namespace Kiv.Engine.Drawing;

public enum PanelTouch { None, Hovered, Pressed }

/// <summary>
/// A drawn surface: buttons, panels, boards and lines need no picture. Parts whose colour is transparent are left out.
/// </summary>
public sealed class Panel : Graphic
{
    static readonly SKPaint Paint = new() { IsAntialias = true };

    /// <summary>
    /// About 6% of white and 15% of black.
    /// </summary>
    static readonly SKColor HoverLight = SKColors.White.WithAlpha(0x0F), PressShade = SKColors.Black.WithAlpha(0x26);

    Fill m_fill = Fill.White;
    Corners m_corners;
    /// <summary>
    /// These start with an alpha of 0, so a part stays away until it gets a colour, whatever its
    /// width.
    /// </summary>
    SKColor m_edge, m_topLine, m_lip, m_shadow, m_glow;
    float m_edgeWidth = 1, m_topLineWidth = 2, m_lipWidth = 5, m_shadowDrop = 3, m_glowSize = 12;

    /// <summary>
    /// Made from the fields above. Null means that the next Draw has to build it.
    /// </summary>
    Shape? _shape;
    PanelTouch _touch;

    public Fill Fill { get => m_fill; set => Change(ref m_fill, value); }
    public Corners Corners { get => m_corners; set => Change(ref m_corners, value); }
    /// <summary>A line all around, inside the outline.</summary>
    public SKColor Edge { get => m_edge; set => Change(ref m_edge, value); }
    public float EdgeWidth { get => m_edgeWidth; set => Change(ref m_edgeWidth, value); }
    /// <summary>Light (or shade) that follows the upper edge.</summary>
    public SKColor TopLine { get => m_topLine; set => Change(ref m_topLine, value); }
    public float TopLineWidth { get => m_topLineWidth; set => Change(ref m_topLineWidth, value); }
    /// <summary>The thickness that a button shows along its lower edge.</summary>
    public SKColor Lip { get => m_lip; set => Change(ref m_lip, value); }
    public float LipWidth { get => m_lipWidth; set => Change(ref m_lipWidth, value); }
    /// <summary>A hard shadow below.</summary>
    public SKColor Shadow { get => m_shadow; set => Change(ref m_shadow, value); }
    public float ShadowDrop { get => m_shadowDrop; set => Change(ref m_shadowDrop, value); }
    public SKColor Glow { get => m_glow; set => Change(ref m_glow, value); }
    public float GlowSize { get => m_glowSize; set => Change(ref m_glowSize, value); }

    /// <summary>How it answers to the pointer: lighter below it, and pressed down onto its lip, with all that lies on it.</summary>
    public PanelTouch Touch { get => _touch; set => Change(ref _touch, value); }

    /// <summary>
    /// Pressed with the default lip of 5 it sinks by 4, so a line of 1 stays visible. DrawOrder
    /// passes the depth on to all that lies below this object in the tree. Without a lip it stays
    /// in place and is shaded instead.
    /// </summary>
    internal float SinksBy => _touch == PanelTouch.Pressed && m_lip.Alpha > 0 ? Math.Max(0, m_lipWidth - 1) : 0;

    protected internal override bool HasEdges => true;
    /// <summary>
    /// The background can show through at the corners, so the largest one is the margin. One
    /// translucent fill colour, or a translucent tint, is enough for null.
    /// </summary>
    protected internal override float? OpaqueWithin =>
        Color.Alpha == 255 && Array.TrueForAll(m_fill.Colors, color => color.Alpha == 255) ? m_corners.Largest : null;

    protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        if (size.Width <= 0 || size.Height <= 0)
            return;
        // Color is set in the base class and does not pass through Change, so the tint has to be
        // compared here.
        if (_shape is null || _shape.Size != size || _shape.Tint != Color)
        {
            _shape?.Dispose();
            _shape = new Shape(this, size);
        }
        // The fill is tinted with an alpha of 255, so the tint's own alpha comes in here, once and
        // for all parts: alpha 128 at opacity 0.5 gives about 0.25.
        opacity *= Color.Alpha / 255f;
        // Drawn first, so that the fill covers the inner part of the blur.
        if (_shape.Glow is { } glow)
        {
            Paint.MaskFilter = glow;
            Part(_shape.Outline, m_glow);
            Paint.MaskFilter = null;
        }
        if (_shape.Shadow is { } shadow)
            Part(shadow, m_shadow);
        // With a shader the paint's colour only lends its alpha, hence white. A single colour has
        // no shader and is tinted here.
        if (_shape.Shader is { } shader)
        {
            Paint.Shader = shader;
            Part(_shape.Outline, SKColors.White);
            Paint.Shader = null;
        }
        else
            Part(_shape.Outline, m_fill.Colors[0].Tint(Color.WithAlpha(255)));
        // Before the lip and the lines, so that these keep their colours.
        if (_touch == PanelTouch.Hovered)
            Part(_shape.Outline, HoverLight);
        else if (_touch == PanelTouch.Pressed && m_lip.Alpha == 0)
            Part(_shape.Outline, PressShade);
        if (_shape.TopLine is { } topLine)
            Part(topLine, m_topLine);
        if (_shape.Lip is { } lip)
            Part(lip, m_lip);
        // The stroke spreads to both sides of its path, which Shape has therefore drawn in by half
        // the width.
        if (_shape.Edge is { } edge)
        {
            Paint.Style = SKPaintStyle.Stroke;
            Paint.StrokeWidth = m_edgeWidth;
            Part(edge, m_edge);
            Paint.Style = SKPaintStyle.Fill;
        }

        void Part(SKPath path, SKColor color)
        {
            color = color.Fade(opacity);
            if (color.Alpha == 0)
                return;
            Paint.Color = color;
            canvas.DrawPath(path, Paint);
        }
    }

    protected internal override void DrawBeside(SKCanvas canvas, SKSize size, float opacity)
    {
        // A gradient goes on beyond the rectangle by its shader's tile mode: the end colours run
        // on, stripes repeat. With no shader the first colour covers everything.
        if (_shape?.Shader is not { } shader)
        {
            canvas.DrawColor(m_fill.Colors[0].Fade(opacity), SKBlendMode.SrcOver);
            return;
        }
        Paint.Shader = shader;
        Paint.Color = SKColors.White.Fade(opacity);
        canvas.DrawPaint(Paint);
        Paint.Shader = null;
    }

    /// <summary>
    /// Paths and shaders hold native memory, so they are released with the component.
    /// </summary>
    protected override void OnDestroy() => Forget();

    /// <summary>
    /// Setters of whatever Shape is built from must come through here. One that wrote its field
    /// directly would leave the old outlines in use.
    /// </summary>
    void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            Forget();
    }

    void Forget()
    {
        _shape?.Dispose();
        _shape = null;
    }

    /// <summary>The outlines for one size, made once.</summary>
    sealed class Shape : IDisposable
    {
        /// <summary>
        /// Size and Tint are what Draw compares to tell whether this shape still fits.
        /// </summary>
        public readonly SKSize Size;
        public readonly SKColor Tint;
        public readonly SKPath Outline;
        public readonly SKPath? Shadow, TopLine, Lip, Edge;
        public readonly SKShader? Shader;
        public readonly SKMaskFilter? Glow;

        public Shape(Panel panel, SKSize size)
        {
            Size = size;
            Tint = panel.Color;
            var area = SKRect.Create(size);
            Outline = panel.m_corners.Outline(area);
            Shader = panel.m_fill.Shader(size, Tint);
            // A sunken panel covers its shadow and all but a line of its lip.
            var sunk = panel.SinksBy;
            if (panel.m_shadow.Alpha > 0 && sunk == 0)
                Shadow = Moved(panel.m_shadowDrop);
            if (panel.m_topLine.Alpha > 0 && sunk == 0)
                TopLine = Rim(panel.m_topLineWidth);
            // A negative width moves the cover up and leaves a strip along the lower edge: -5 at
            // rest with the default lip, 4 - 5 = -1 when pressed. The top line gets its strip from
            // a positive one.
            if (panel.m_lip.Alpha > 0)
                Lip = Rim(sunk - panel.m_lipWidth);
            if (panel.m_edge.Alpha > 0)
                Edge = panel.m_corners.Outline(area, panel.m_edgeWidth / 2);
            // Skia takes the blur as a sigma, here half the size: 12 gives 6.
            if (panel.m_glow.Alpha > 0)
                Glow = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, panel.m_glowSize / 2);
        }

        SKPath Moved(float down)
        {
            // Transform changes a path in place, so it works on a copy and Outline stays where it
            // is.
            var path = new SKPath(Outline);
            path.Transform(SKMatrix.CreateTranslation(0, down));
            return path;
        }

        /// <summary>What the outline, moved down, leaves uncovered of itself.</summary>
        SKPath Rim(float width)
        {
            using var cover = Moved(width);
            return Outline.Op(cover, SKPathOp.Difference);
        }

        /// <summary>
        /// The owner must let go of its reference as well, as Forget does, or Draw would use
        /// disposed paths.
        /// </summary>
        public void Dispose()
        {
            Outline.Dispose();
            Shadow?.Dispose();
            TopLine?.Dispose();
            Lip?.Dispose();
            Edge?.Dispose();
            Shader?.Dispose();
            Glow?.Dispose();
        }
    }
}
