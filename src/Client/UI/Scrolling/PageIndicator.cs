/*
 * Keeps a set of toggles in step with the number of pages and the present page. The setters only
 * store a value and raise m_IsChanged; the next OnUpdate makes missing toggles and sets them all,
 * so several changes in one frame cost one pass.
 */
namespace Kiv.Client.UI;

/// <summary>One toggle for each page; the present one is on.</summary>
public sealed class PageIndicator : Component
{
    RectTransform? m_Content = null;
    CompositeToggle m_IndicatorOrigin = null!;
    int m_Index, m_Max = 10;
    /// <summary>As many as the content has children.</summary>
    public bool m_SyncByContent;

    readonly List<CompositeToggle> m_List = [];
    bool m_IsChanged = true;

    public int index
    {
        set
        {
            // Clamped against the max of this moment, so a larger max has to be set before the
            // index.
            m_Index = Math.Clamp(value, 0, m_Max);
            m_IsChanged = true;
        }
    }

    public int max
    {
        set
        {
            m_Max = Math.Max(value, 0);
            m_IsChanged = true;
        }
    }

    /// <summary>For the snap event of a <see cref="ScrollSnap"/>.</summary>
    public void SnapObject(RectTransform? rt)
    {
        if (rt?.Parent is not null)
            index = rt.Owner.SiblingIndex;
    }

    protected override void OnStart() => m_IndicatorOrigin.Owner.SetActive(false);

    protected override void OnUpdate()
    {
        if (m_SyncByContent && m_Content is not null && m_Content.Owner.Children.Count != m_Max)
            max = m_Content.Owner.Children.Count;
        if (!m_IsChanged)
            return;
        m_IsChanged = false;
        // Toggles are added but not removed: those beyond m_Max are switched off below and serve
        // again when the number grows.
        while (m_List.Count < m_Max)
            m_List.Add(m_IndicatorOrigin.Clone(Owner));
        for (var i = 0; i < m_List.Count; i++)
        {
            m_List[i].Owner.SetActive(i < m_Max);
            m_List[i].booleanValue = i == m_Index;
        }
    }
}
