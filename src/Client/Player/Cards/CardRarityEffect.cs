using Kiv.Content.Icons;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Player;

/// <summary>The rim of a card, and the light that plays over the two highest ranks.</summary>
public sealed class CardRarityEffect : Component
{
    public RawImage? effectRenderTextureUr, effectRenderTextureLp;
    public SceneObject? effectLpObj;
    public AtlasImage? rimImage;
    /// <summary>The rims' common name, before the number of the rank.</summary>
    public string rimName = "UI_card_rim";

    /// <summary>What shines around a card.</summary>
    public static SKColor LightOf(eCardRarityCode rarity) => ((Rarity)rarity).Light().Value.WithAlpha(180);

    public void Initialize(eCardRarityCode rarity)
    {
        effectRenderTextureUr?.Enabled = rarity == eCardRarityCode.ULTRA_RARE;
        effectRenderTextureLp?.Enabled = rarity == eCardRarityCode.LP;
        effectLpObj?.SetActive(rarity == eCardRarityCode.LP);
        rimImage?.spriteName = rarity == eCardRarityCode.INVALID ? "" : $"{rimName}{(int)rarity + 1:D2}";
    }
}

/// <summary>Light that moves over a card, in slanted beams.</summary>
public abstract class CardLight : RawImage
{
    const float Slant = 0.5f;
    static readonly SKPaint Paint = new() { IsAntialias = true };

    /// <summary>The beam's lower left corner and its breadth, in widths of the card.</summary>
    protected static void DrawBeam(SKCanvas canvas, SKSize size, float x, float breadth, SKColor colour)
    {
        var (left, width, lean) = (x * size.Width, breadth * size.Width, size.Height * Slant);
        using var outline = new SKPathBuilder();
        outline.AddPoly([new(left + lean, 0), new(left + lean + width, 0), new(left + width, size.Height), new(left, size.Height)]);
        using var beam = outline.Detach();
        Paint.Color = colour;
        canvas.DrawPath(beam, Paint);
    }
}

/// <summary>A glint that crosses the card every few seconds.</summary>
public sealed class CardGlint : CardLight
{
    const float Every = 3, Lasts = 0.7f;
    static readonly SKColor Colour = new(0xFF, 0xF6, 0xC4);

    static float Phase => (float)(Game.Current.Clock.UnscaledTime % Every) / Lasts;

    protected override void OnUpdate()
    {
        if (Phase <= 1.2f)
            Game.Current.RequestRedraw();
    }

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        if (Phase > 1)
            return;
        // Brighter towards its middle.
        for (var i = 0; i < 3; i++)
            DrawBeam(canvas, size, -1.1f + Phase * 2.2f + i * 0.05f, 0.3f - i * 0.1f, Colour.WithAlpha((byte)(50 * opacity)));
    }
}

/// <summary>Three coloured beams that drift to and fro.</summary>
public sealed class CardBeams : CardLight
{
    protected override void OnUpdate() => Game.Current.RequestRedraw();

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        var time = (float)Game.Current.Clock.UnscaledTime;
        for (var i = 0; i < RarityLook.Prism.Length; i++)
            DrawBeam(canvas, size, -0.2f + 0.3f * i + 0.12f * MathF.Sin(time * (0.7f + 0.2f * i) + i * 2), 0.08f + 0.03f * i,
                RarityLook.Prism[i].Value.WithAlpha((byte)(50 * opacity)));
    }
}
