namespace Kiv.Client.UI;

/// <summary>Shows the text that belongs to a tag. The game speaks one language so far: the tag itself stands in.</summary>
public sealed class LocalizableText : Text
{
    string m_Tag = "";

    /// <summary>An empty tag leaves the text as it is.</summary>
    public string tag2
    {
        get => m_Tag;
        set
        {
            if (string.IsNullOrEmpty(value))
                m_Tag = "";
            else if (value != m_Tag)
                Localize(value);
        }
    }

    public static string GetLocalizedText(string tag, params object[] args) => tag + "...";

    public void Localize(string tag, params object[] args)
    {
        m_Tag = tag;
        Content = GetLocalizedText(tag, args);
    }
}
