namespace Kiv.Client.UI;

/// <summary>Shows a picture by its name in an atlas; without one, from the program's own pictures.</summary>
public sealed class AtlasImage : Image
{
    /// <summary>For lists of names, in which one place is to stay empty.</summary>
    const string None = "none";

    string m_SpriteName = "";
    Atlas? m_Atlas;

    /// <summary>A name that the atlas does not have shows nothing; the log tells it.</summary>
    public string spriteName
    {
        get => Sprite?.Name ?? m_SpriteName;
        set
        {
            m_SpriteName = value;
            Sprite = (m_Atlas ?? Sprites.BuiltIn).GetSprite(value);
            if (Sprite is null && value is not ("" or None))
                Debug.LogError($"There is no picture {value}", this);
        }
    }

    public Atlas? atlas
    {
        get => m_Atlas;
        set
        {
            m_Atlas = value;
            spriteName = m_SpriteName;
        }
    }
}
