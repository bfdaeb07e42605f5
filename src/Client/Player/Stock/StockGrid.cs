/*
 * Shows the stock as a scrolling grid that reuses its rows. Rebuild filters and sorts the cards
 * into Cards, updates texts and buttons and reloads the scroller, which calls FillRow for the rows
 * it needs. OnStart restores the saved order and subscribes, so that a change in the stock
 * rebuilds the grid and a change in the new marks just redraws it. The owner adapts it through
 * onTap, Passes, Look and IsLocked. After a new order the cards appear one after another.
 */
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Protocol;
using eMark = Kiv.Client.Player.StockPlayerPresenter.eStockIconToggle;

namespace Kiv.Client.Player;

/// <summary>Four cards side by side.</summary>
public sealed class StockRow : RecyclingCell
{
    public List<StockPlayerPresenter> m_Cells = [];
}

/// <summary>The cards in reserve, sorted and filtered, with the buttons for both. It follows the stock by itself.</summary>
public sealed class StockGrid : Component
{
    /// <summary>
    /// In milliseconds, for each column.
    /// </summary>
    const double ShowDelay = 50;

    /// <summary>
    /// Indexed by eSortState, so the order must be the same as there.
    /// </summary>
    static readonly string[] SortNames = ["レアリティ順", "ポジション順", "名前順", "入手順", "特性の数順"];

    /// <summary>The preference that keeps the order.</summary>
    public string m_SortingKey = "";
    public UIDialogPlayerFilter.eFilterTarget m_Filter;
    public RecyclingScrollerController stockPlayerScroll = null!;
    public StockRow m_Row = null!;
    public Text nowText = null!, maxText = null!, m_SortText = null!;
    public SceneObject notHaveStockPanel = null!;
    public Text m_EmptyText = null!;
    public ButtonFace m_SortButton = null!, m_FilterButton = null!, m_WayOutButton = null!;
    public Text m_WayOutText = null!;

    /// <summary>
    /// Holds the timers of the current appearance, so that a rebuild or the end of the grid can
    /// stop them.
    /// </summary>
    readonly CompositeDisposable _appearing = [];
    bool _isAppearing;

    /// <summary>In the order in which they are seen.</summary>
    public List<TeamStockPlayerResponseEntity> Cards { get; private set; } = [];
    public StockCards.eSortState sortState { get; private set; }

    public Action<TeamStockPlayerResponseEntity>? onTap { get; set; }
    /// <summary>Asks for more than the player's own filter does.</summary>
    public Func<TeamStockPlayerResponseEntity, bool>? Passes { get; set; }
    /// <summary>Mark and shade of a card that may be new.</summary>
    public Func<TeamStockPlayerResponseEntity, bool, (eMark Mark, bool IsShaded)> Look { get; set; } =
        (card, isNew) => (StockPlayerPresenter.MarkOf(card, isNew, true), card.StockStatusCode.IsBusy());
    /// <summary>Both buttons rest while it is set.</summary>
    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            ShowButtons();
        }
    }

    /// <summary>
    /// True when the stock has cards and the player's filter is on. The button out of an empty list
    /// takes its text and its action from this same test, so the two agree.
    /// </summary>
    bool IsFilterToBlame => StockCards.All.Any() && Filter.IsFilter();
    PlayerFilterSetting Filter => UIDialogPlayerFilter.GetCurrentFilter(m_Filter);

    public void OnClickSort()
    {
        if (IsLocked)
            return;
        // Goes round: from Skill, the last, back to 0, otherwise one further.
        sortState = sortState == StockCards.eSortState.Skill ? 0 : sortState + 1;
        Preferences.SetInt(m_SortingKey, (int)sortState);
        Rebuild(true);
    }

    public void OnClickFilter()
    {
        if (!IsLocked)
            UIDialogPlayerFilter.Open(new() { filterTarget = m_Filter, onApplyCallback = _ => Rebuild(true) });
    }

    /// <summary>Out of an empty list.</summary>
    public void OnClickWayOut()
    {
        if (IsFilterToBlame)
        {
            OnClickFilter();
            return;
        }
        (UIManager.currentScreen?.child as UIDialog)?.Close();
        UIFooter.instance.PageMove(UIFooter.ePageMoveType.Agent);
    }

    /// <summary>Draws the cards anew where they are.</summary>
    public void Refresh() => stockPlayerScroll.ReloadData(stockPlayerScroll.NormalizedPosition);

    protected override void OnStart()
    {
        // A saved number outside the enum would break the lookup in SortNames. The clamp turns 9
        // into 4 and -1 into 0.
        sortState = (StockCards.eSortState)Math.Clamp(Preferences.GetInt(m_SortingKey), 0, (int)StockCards.eSortState.Skill);
        // The division rounds up: with four cells, 9 cards give 12 / 4 = 3 rows, 8 cards give 11 /
        // 4 = 2, and no cards give 0.
        stockPlayerScroll.SetRows(m_Row, () => (Cards.Count + m_Row.m_Cells.Count - 1) / m_Row.m_Cells.Count, FillRow);
        Rebuild(true);
        TeamDataModel.TeamStockPlayerDictionary.ObserveAnyChanged().Subscribe(_ => Rebuild(false)).AddTo(this);
        // New marks change neither order nor filter, so redrawing is enough.
        NewStockManager.Instance.NewIdList.ObserveAnyChanged().Subscribe(_ => Refresh()).AddTo(this);
    }

    protected override void OnDestroy() => _appearing.Dispose();

    /// <summary>A filter that leaves cards out shows that it does.</summary>
    void ShowButtons()
    {
        m_SortButton.kind = IsLocked ? ButtonFace.Kind.Grey : ButtonFace.Kind.White;
        m_FilterButton.kind = IsLocked ? ButtonFace.Kind.Grey : Filter.IsFilter() ? ButtonFace.Kind.Season : ButtonFace.Kind.White;
    }

    /// <summary>
    /// isNewOrder is true when the player has changed order or filter, and at the start: the list
    /// goes back to position 0 and the cards appear in turn. After a change in the stock it is
    /// false, and the place in the list is kept.
    /// </summary>
    void Rebuild(bool isNewOrder)
    {
        var all = StockCards.All.ToList();
        var filter = Filter;
        Cards = StockCards.Sort(all.Where(card => filter.CanPassFilter(card.PlayerId, card.SkillIdList) && (Passes?.Invoke(card) ?? true)),
            sortState);
        m_SortText.Content = SortNames[(int)sortState];
        // The whole stock is counted, including cards that the filter leaves out, because it is
        // compared with the room in the stock.
        nowText.Content = $"{all.Count}";
        maxText.Content = $"/ {MasterDataModel.GameDesign.OthersGameDesign.StockCount}";
        notHaveStockPanel.SetActive(Cards.Count == 0);
        m_EmptyText.Content = all.Count == 0 ? "ストックに選手がいません。エージェントに頼んで、仲間を迎えましょう！"
            : filter.IsFilter() ? "条件に合う選手がいません。絞り込みを変えてみてください。"
            : "条件に合う選手がいません。エージェントに探してもらいましょう。";
        m_WayOutText.Content = IsFilterToBlame ? "絞り込みを変える" : "エージェントに頼む";
        // Who edits a lineup would lose it on the way to the shop.
        m_WayOutButton.Owner.SetActive(IsFilterToBlame || UIManager.currentScreen is HomePager);
        ShowButtons();
        // Timers of the last appearance must not act on cells that are about to be filled with
        // other cards. Clear disposes them and leaves the collection usable.
        _appearing.Clear();
        // Must be set before the reload, because FillRow reads it.
        _isAppearing = isNewOrder;
        stockPlayerScroll.ReloadData(isNewOrder ? 0 : stockPlayerScroll.NormalizedPosition);
        // Those that are scrolled to later are there at once.
        _appearing.Add(Observable.TimerFrame(2, Game.Current.UpdateFrames).Subscribe(_ => _isAppearing = false));
    }

    void FillRow(StockRow row, int index)
    {
        var isLesson = TutorialManager.IsTutorialStep(eTutorialStepCode.STEP2);
        for (var i = 0; i < row.m_Cells.Count; i++)
        {
            // In a row of four cells, cell 1 of row 2 shows the card at 2 * 4 + 1 = 9.
            var (cell, at) = (row.m_Cells[i], index * row.m_Cells.Count + i);
            // It keeps its place in the row.
            cell.playerIconAnim.Owner.SetActive(at < Cards.Count);
            if (at >= Cards.Count)
                continue;
            var card = Cards[at];
            var (mark, isShaded) = Look(card, !isLesson && NewStockManager.Instance.HaveCheck(card.UniquePlayerId));
            cell.SetStockPlayerData(card, mark, isShaded);
            // onTap is read at the time of the tap, so the owner may set it after the rows are
            // filled.
            cell.onClick = () => onTap?.Invoke(card);
            if (!_isAppearing)
                continue;
            // The icon is hidden first and shown by a timer: 0, 50, 100 and 150 ms for four
            // columns. The delay depends on the column alone, so rows filled together appear
            // together.
            cell.playerIconAnim.Hide(true);
            _appearing.Add(Observable.Timer(TimeSpan.FromMilliseconds(ShowDelay * i)).Subscribe(_ => cell.playerIconAnim.Show()));
        }
    }
}
