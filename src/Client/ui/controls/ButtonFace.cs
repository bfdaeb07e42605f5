/*
 * Draws a button's face in layers and keeps its label and children in step with it. OnUpdate
 * compares the state of the Selectable on the same object with the one last shown, and only on a
 * change calls ShowState and asks for a redraw. ShowState colours the label and shifts the
 * children, while Draw paints the face from the same fields. Both take their colours from Looks
 * through Shown, which turns to Grey while the button is off.
 */
using SkiaSharp;

namespace Kiv.Client.UI;

/// <summary>
/// The raised face of a button. It lowers itself with its content while the button is pressed, turns grey when the button is off,
/// and gives its label the colour, and the size for its height.
/// </summary>
public sealed class ButtonFace : Graphic
{
    public enum Kind { Yellow, Red, White, Grey, Tool, Season }

    readonly record struct Look(SKColor Top, SKColor Bottom, SKColor Lip, SKColor Shine, SKColor Text);

    /// <summary>
    /// Indexed by the number of a Kind, so the rows must keep the order of that enum.
    /// </summary>
    static readonly Look[] Looks =
    [
        Of(0xFFDC4D, 0xE6B905, 0x9C7400, 0xFFF0A8, 0x2D2D2D),
        Of(0xF2604A, 0xD8392B, 0x8A1D14, 0xFF9C88, 0xFFFFFF),
        Of(0xFFFFFF, 0xD9DADB, 0x96999B, 0xFFFFFF, 0x2D2D2D),
        Of(0x5A5C5E, 0x5A5C5E, 0x3F4143, 0x5A5C5E, 0xB9BBBC),
        Of(0x4B4E51, 0x37393B, 0x1F2122, 0x75787A, 0xFFFFFF),
        Of(0x4DB6EC, 0x1291D2, 0x084F78, 0x9BDCFF, 0xFFFFFF),
    ];

    const float Travel = 4, PressedLip = 1, Shadow = 2;
    static readonly SKPaint Paint = new() { IsAntialias = true };

    Kind m_Kind = Kind.White;
    Text? m_Label;
    float m_LabelSize;
    Selectable? _button;
    bool _pressed, _hovered, _off;
    System.Numerics.Vector3 _rest;
    SKShader? _shader;
    (float Height, Kind Kind) _shaderFor;

    public Kind kind
    {
        get => m_Kind;
        set
        {
            if (Set(ref m_Kind, value))
                ShowState();
        }
    }

    /// <summary>0 leaves it to the button's height.</summary>
    public float labelSize { get => m_LabelSize; set => m_LabelSize = value; }

    Kind Shown => _off ? Kind.Grey : m_Kind;

    protected override void OnWake()
    {
        _button = GetComponent<Selectable>();
        // The scale to which the bounce after a press returns.
        _rest = Rect.Scale;
        m_Label = Owner.Find("Label")?.GetComponent<Text>();
        OnRectChanged();
        ShowState();
    }

    protected override void OnRectChanged()
    {
        if (m_Label == null)
            return;
        // The label steps down with the height: 64 gives 26, 63 gives 22, 49 gives 19. A changed
        // labelSize is read here, not in its setter.
        m_Label.Size = m_LabelSize > 0 ? m_LabelSize : Rect.Height switch { >= 84 => 34, >= 64 => 26, >= 50 => 22, _ => 19 };
    }

    protected override void OnUpdate()
    {
        if (_button is null)
            return;
        // A press counts only while the pointer is over the button, so dragging off raises the
        // face again.
        var (pressed, hovered, off) = (_button.IsPressed && _button.IsHovered, _button.IsHovered, !_button.IsInteractable());
        if ((pressed, hovered, off) == (_pressed, _hovered, _off))
            return;
        // Coming up again, the face jumps to 103% and springs back; a button that was switched off
        // meanwhile does not.
        if (_pressed && !pressed && !off)
        {
            Rect.Scale = _rest * 1.03f;
            Game.Current.Tweens.Scale(Rect, _rest, 0.12f).SetEase(Ease.OutBack);
        }
        (_pressed, _hovered, _off) = (pressed, hovered, off);
        ShowState();
        Game.Current.RequestRedraw();
    }

    protected override void OnDestroy() => _shader?.Dispose();

    void ShowState()
    {
        m_Label?.Color = Looks[(int)Shown].Text;
        // Negative here but positive in Draw, where y runs downwards: content and face both sink
        // by 4.
        foreach (var child in Owner.Children)
            child.Rect.Shift = new(0, _pressed ? -Travel : 0);
    }

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        var look = Looks[(int)Shown];
        var small = size.Height < 50;
        var radius = small ? 8 : 10;
        var top = _pressed ? Travel : 0;
        var lip = _pressed ? PressedLip : small ? 4 : 5;
        // The gradient depends on height and kind alone, so it is kept until one of them changes.
        if (_shader is null || _shaderFor != (size.Height, Shown))
        {
            _shader?.Dispose();
            _shader = SKShader.CreateLinearGradient(new(0, 0), new(0, size.Height), [look.Top, look.Bottom], SKShaderTileMode.Clamp);
            _shaderFor = (size.Height, Shown);
        }
        // At height 60 and unpressed, the shadow spans 2 to 62, the lip 0 to 60, the shine 0 to 55
        // and the gradient 2 to 55. Pressed, the shadow is gone, the lip spans 4 to 60 and the
        // shine 4 to 59.
        if (!_pressed)
            Fill(SKColors.Black.WithAlpha(140), Shadow, size.Height + Shadow, radius);
        Fill(look.Lip, top, size.Height, radius);
        Fill(look.Shine, top, size.Height - lip, radius);
        Paint.Shader = _shader;
        Fill(SKColors.White, top + 2, size.Height - lip, radius - 1);
        // The paint is shared by all faces, so a gradient left in it would colour the next fill
        // too.
        Paint.Shader = null;
        if (_hovered && !_pressed && !_off)
            Fill(SKColors.White.WithAlpha(30), top, size.Height - lip, radius);

        void Fill(SKColor color, float from, float to, float corner)
        {
            Paint.Color = color.Fade(opacity);
            canvas.DrawRoundRect(new SKRect(0, from, size.Width, to), corner, corner, Paint);
        }
    }

    static Look Of(uint top, uint bottom, uint lip, uint shine, uint text) =>
        new(Solid(top), Solid(bottom), Solid(lip), Solid(shine), Solid(text));

    /// <summary>
    /// Adds full opacity: 0xFFDC4D becomes 0xFFFFDC4D.
    /// </summary>
    static SKColor Solid(uint rgb) => new(rgb | 0xFF000000);
}
