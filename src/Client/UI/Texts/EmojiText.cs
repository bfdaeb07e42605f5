using System.Numerics;
using System.Text.RegularExpressions;

namespace Kiv.Client.UI;

/// <summary>A text with icons in it, written as :UI_icon_gold:. Every text can show them; this one lets a template choose how.</summary>
public partial class EmojiText : Text
{
    const string Placeholder = "\u2001";

    [GeneratedRegex(@":(\w+?):")]
    static partial Regex reg { get; }

    /// <summary>Reads with a blank in the place of each icon.</summary>
    public string text
    {
        get => (emojiAtlas ?? DefaultIcons) is { } icons
            ? reg.Replace(Content, code => icons.GetSprite(emojiPrefix + code.Groups[1].Value) is null ? code.Value : Placeholder)
            : Content;
        set => Content = value;
    }

    public Atlas? emojiAtlas { get => Icons; set => Icons = value; }
    /// <summary>Stands before a code's name to form the sprite's name.</summary>
    public string emojiPrefix { get => IconPrefix; set => IconPrefix = value; }
    /// <summary>Side of an icon, in text sizes.</summary>
    public float emojiScale { get => IconScale; set => IconScale = value; }
    public Vector2 emojiOffset { get => IconOffset; set => IconOffset = value; }
    /// <summary>Coloured icons, too, take the text's colour.</summary>
    public bool emojiUseGraphicColor { get => TintsIcons; set => TintsIcons = value; }
}
