using System.Numerics;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using SkiaSharp;

namespace Kiv.Engine.Typography;

public enum TextEffectKind
{
    /// <summary>A line of even width around the characters; its offset moves it.</summary>
    Outline,
    /// <summary>One copy below the text.</summary>
    Shadow,
    /// <summary>Four copies, one towards each corner.</summary>
    Corners,
}

/// <summary>An outline or a shadow. A text draws its effects in their order and itself on top.</summary>
[OwnedData]
public sealed class TextEffect
{
    TextEffectKind m_kind;
    SKColor m_color = SKColors.Black;
    float m_width = 6;
    Vector2 m_offset, m_scale = Vector2.One;
    bool m_keepsAlpha;

    public TextEffectKind Kind { get => m_kind; set => Set(ref m_kind, value); }
    public SKColor Color { get => m_color; set => Set(ref m_color, value); }
    /// <summary>Of an outline: half of it shows outside the characters.</summary>
    public float Width { get => m_width; set => Set(ref m_width, value); }
    /// <summary>Where the copy lies, y upwards.</summary>
    public Vector2 Offset { get => m_offset; set => Set(ref m_offset, value); }
    /// <summary>Stretches each character of the copy about its own centre.</summary>
    public Vector2 Scale { get => m_scale; set => Set(ref m_scale, value); }
    /// <summary>Does not fade with the text's own colour.</summary>
    public bool KeepsAlpha { get => m_keepsAlpha; set => Set(ref m_keepsAlpha, value); }

    static void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Game.Current.RequestRedraw();
    }
}
