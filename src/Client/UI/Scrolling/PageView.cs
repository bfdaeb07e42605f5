namespace Kiv.Client.UI;

/// <summary>
/// The content of a scroll view that shows any number of equal pages with a few page objects. Its owner fills each page when it
/// gets a number.
/// </summary>
public sealed class PageView : Component
{
    public enum Direction { Vertical, Horizontal }
    public enum Anchor { TopOrLeft, BottomOrRight }

    RectTransform m_PageBase = null!;
    int m_MaxPage = 30;
    public Direction direction;
    public Anchor anchor;
    /// <summary>The page's number and its object.</summary>
    public event Action<int, RectTransform>? onChangePage;

    readonly List<RectTransform> m_pageList = [];
    ScrollView m_ScrollRect => field ??= Owner.GetComponentInParent<ScrollView>(true)
        ?? throw new InvalidOperationException($"{Owner} lies in no scroll view");
    int m_currentPageNo;

    public bool isVertical => direction == Direction.Vertical;
    public float sizePerPage => isVertical ? m_PageBase.Height : m_PageBase.Width;

    public int maxPage
    {
        get => m_MaxPage;
        set
        {
            if (value < 0 || value == m_MaxPage)
                return;
            m_MaxPage = value;
            if (m_pageList.Count == 0)
                return;
            UpdateSizeDelta();
            ResetAllItem();
        }
    }

    /// <summary>How far the pages have moved from their start.</summary>
    public float anchoredPosition
    {
        get => (isVertical ? Rect.AnchoredPosition.Y : -Rect.AnchoredPosition.X) * Sign;
        set => Rect.AnchoredPosition = isVertical ? new(0, value * Sign) : new(-value * Sign, 0);
    }

    /// <summary>Brings a page to the start of the view; parts of a page count.</summary>
    public void SetIndex(float fIndex)
    {
        var limit = Math.Max(0, sizePerPage * m_MaxPage - ViewSize);
        anchoredPosition = Math.Clamp(sizePerPage * fIndex, 0, limit);
        m_currentPageNo = (int)Math.Min(fIndex, limit / sizePerPage);
        ResetAllItem();
    }

    public void ResetAllItem()
    {
        for (var i = 0; i < m_pageList.Count; i++)
            UpdateItem(m_currentPageNo + i, m_pageList[i]);
    }

    /// <summary>Takes in a changed direction, anchor or page size.</summary>
    public void Reflesh()
    {
        var end = anchor == Anchor.BottomOrRight;
        (m_ScrollRect.Vertical, m_ScrollRect.Horizontal, m_ScrollRect.Content) = (isVertical, !isVertical, Rect);
        Rect.Pivot = isVertical ? new(0.5f, end ? 0 : 1) : new(end ? 1 : 0, 0.5f);
        Rect.AnchorMin = isVertical ? new(0, Rect.Pivot.Y) : new(Rect.Pivot.X, 0);
        Rect.AnchorMax = isVertical ? new(1, Rect.Pivot.Y) : new(Rect.Pivot.X, 1);
        UpdateSizeDelta();
    }

    protected override void OnStart()
    {
        m_PageBase.Owner.SetActive(false);
        Reflesh();
        // Two besides those that are cut: pages wait on one side until two are needed on the other.
        for (var i = (int)(ViewSize / sizePerPage) + 3; i > 0; i--)
        {
            var page = m_PageBase.Owner.Clone(Owner).Rect;
            page.SetSize(m_PageBase.Rect.Size);
            page.Pivot = page.AnchorMin = page.AnchorMax = Rect.Pivot;
            m_pageList.Add(page);
        }
        ResetAllItem();
    }

    protected override void OnLateUpdate()
    {
        for (; anchoredPosition > (m_currentPageNo + 2) * sizePerPage; m_currentPageNo++)
            Move(from: 0, to: m_pageList.Count - 1, m_currentPageNo + m_pageList.Count);
        while (anchoredPosition < m_currentPageNo * sizePerPage)
            Move(from: m_pageList.Count - 1, to: 0, --m_currentPageNo);
    }

    float Sign => anchor == Anchor.TopOrLeft ? 1 : -1;
    float ViewSize => isVertical ? m_ScrollRect.Viewport.Height : m_ScrollRect.Viewport.Width;

    void UpdateSizeDelta() => Rect.SizeDelta = isVertical ? new(0, sizePerPage * m_MaxPage) : new(sizePerPage * m_MaxPage, 0);

    void Move(int from, int to, int number)
    {
        var page = m_pageList[from];
        m_pageList.RemoveAt(from);
        m_pageList.Insert(to, page);
        UpdateItem(number, page);
    }

    void UpdateItem(int index, RectTransform page)
    {
        page.Owner.Name = index.ToString();
        page.Owner.SetActive(m_ScrollRect.Movement == ScrollMovement.Unrestricted || index >= 0 && index < m_MaxPage);
        var place = sizePerPage * index * Sign;
        page.AnchoredPosition = isVertical ? new(0, -place) : new(place, 0);
        onChangePage?.Invoke(index, page);
    }
}
