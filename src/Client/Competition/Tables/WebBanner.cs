using Kiv.Client.Assets;

namespace Kiv.Client.Competition;

/// <summary>A picture that the server names by its address, and what stands there until it has arrived.</summary>
public sealed class WebBanner : Component
{
    RawImage m_Picture = null!;
    SceneObject m_Empty = null!;

    string _url = "";

    public void Show(string url)
    {
        if (url == _url)
            return;
        _url = url;
        m_Picture.Texture = null;
        m_Empty.SetActive(true);
        if (url != "")
            LoadAssetFile.LoadTextureAsync(url, picture =>
            {
                if (this == null || picture is null || url != _url)
                    return;
                m_Picture.Texture = picture;
                m_Empty.SetActive(false);
            });
    }
}
