namespace Kiv.Client.UI;

/// <summary>Shows one of its pages. <c>&lt;Tabs change="Pages:Show"/&gt;</c> turns them.</summary>
public sealed class TabPages : Component
{
    List<SceneObject> m_Pages = [];

    public void Show(int page)
    {
        for (var i = 0; i < m_Pages.Count; i++)
            m_Pages[i].SetActive(i == page);
    }
}
