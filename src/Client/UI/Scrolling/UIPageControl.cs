using Kiv.Client.Data;
namespace Kiv.Client.UI;

/// <summary>Dots, arrows and a next button for pages that are turned with a <see cref="ScrollSnap"/>.</summary>
public sealed class UIPageControl : Component
{
    /// <summary>One dot; the first of the group.</summary>
    CompositeToggle m_ImageObject = null!;
    CompositeToggleGroup m_Group = null!;
    ScrollSnap m_ScrollSnap = null!;
    SceneObject m_ArrowLeft = null!, m_ArrowRight = null!;
    Text? m_NextBtnText = null;

    IDisposable? _watch;

    int pageCount => m_ScrollSnap.scrollRect.Content?.Owner.Children.Count ?? 0;

    /// <summary>When the pages are there.</summary>
    public void SetPage()
    {
        _watch?.Dispose();
        var n = pageCount;
        m_Group.Owner.SetActive(n > 1);
        m_ArrowLeft.SetActive(false);
        m_ArrowRight.SetActive(false);
        if (n < 2)
            return;
        while (m_Group.groupedToggles.Count < n)
            m_Group.Add(m_ImageObject.Clone(m_ImageObject.Owner.Parent));
        for (var i = 0; i < m_Group.groupedToggles.Count; i++)
            m_Group.groupedToggles[i].Owner.SetActive(i < n);
        // So that new dots get their look, too.
        m_Group.maskValue = 0;
        _watch = m_ScrollSnap.WatchEachFrame(snap => (snap.snapIndex, snap.canPrevSnap, snap.canNextSnap)).Subscribe(at =>
        {
            m_Group.indexValue = at.snapIndex;
            m_NextBtnText?.Content = at.snapIndex + 1 == n ? KivTextConstants.Ok : KivTextConstants.Next;
            m_ArrowLeft.SetActive(at.canPrevSnap);
            m_ArrowRight.SetActive(at.canNextSnap);
        }).AddTo(this);
    }

    public void SnapNext()
    {
        if (!m_ScrollSnap.Dragging)
            m_ScrollSnap.SnapNext();
    }

    public void SnapPrev()
    {
        if (!m_ScrollSnap.Dragging)
            m_ScrollSnap.SnapPrev();
    }
}
