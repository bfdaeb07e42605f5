/*
 * Turns two lists of colour points into the effects of the text on the same object: enabling
 * writes them, disabling empties them. The lists are read only at enabling, so edits need GUIReset
 * to show.
 */
using System.Numerics;
using SkiaSharp;

namespace Kiv.Client.UI;

/// <summary>Any number of outlines and drop shadows for the text beside it.</summary>
[Requires(typeof(Text))]
public sealed class KivTextEffect : Component
{
    [OwnedData]
    public sealed class ColorPoint
    {
        public SKColor color = SKColors.Black.WithAlpha(128);
        /// <summary>y upwards.</summary>
        public Vector2 distance = new(1, -1);
        /// <summary>Stretches each character of the copy.</summary>
        public Vector2 size = Vector2.One;
        public bool useGraphicAlpha = true;
    }

    public List<ColorPoint> outLineColorPoint = [], shadowColorPoint = [];

    /// <summary>Takes in changed lists.</summary>
    public void GUIReset()
    {
        // Leaves the component enabled, even if it was disabled before.
        Enabled = false;
        Enabled = true;
    }

    /// <summary>
    /// Outlines come before shadows in the one list, which replaces whatever effects the text had.
    /// </summary>
    protected override void OnEnable() => GetComponent<Text>()!.Effects =
    [
        .. outLineColorPoint.Select(point => Effect(point, TextEffectKind.Corners)),
        .. shadowColorPoint.Select(point => Effect(point, TextEffectKind.Shadow)),
    ];

    protected override void OnDisable() => GetComponent<Text>()?.Effects = [];

    static TextEffect Effect(ColorPoint point, TextEffectKind kind) => new()
    {
        Kind = kind, Color = point.color, Offset = point.distance, Scale = point.size, KeepsAlpha = !point.useGraphicAlpha,
    };
}
