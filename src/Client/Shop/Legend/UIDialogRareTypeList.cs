/*
 * Lists the players of one rank in rows of four, sorted by name or position and narrowed by the
 * shop filter. Changes of order and applied filters both lead to ShowPlayers, which builds
 * _players anew and reloads the scroller. The scroller's callbacks read _players whenever they
 * need a count or a row, so the list must be replaced before the reload. A tap on a card hands the
 * list as it stands to the player's detail.
 */
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>Everybody of one rank whom the legend scout can bring, to choose from.</summary>
public sealed class UIDialogRareTypeList : UIDialog<UIDialogRareTypeList, UIDialogRareTypeList.Argument>
{
    public enum eSortState { CardName, Positions }

    public sealed class Argument : UIArgument
    {
        public eLegendAgentCardCategoryCode LegendAgentCardCategoryCode;
        public bool legendAgentCanNotBuy;
        public int UsePoint;
    }

    public RecyclingScrollerController rarityPlayerScroll = null!;
    public RarityPlayerRow rowTemplate = null!;
    public CompositeToggle sortBtnToggle = null!;
    public Text agentPointText = null!, usePointText = null!, rareText = null!;
    public SceneObject noPlayerPanel = null!;

    readonly ReactiveProperty<eSortState> _sortState = new();
    List<PlayerResponseEntity> _players = [];

    protected override void OnStart()
    {
        // Rounded up, so that the last players get a row of their own: 9 players make (9 + 3) / 4
        // = 3 rows, and none make 0.
        rarityPlayerScroll.SetRows(rowTemplate, () => (_players.Count + RarityPlayerRow.Length - 1) / RarityPlayerRow.Length,
            (row, index) => row.Show([.. _players.Skip(index * RarityPlayerRow.Length).Take(RarityPlayerRow.Length)], OpenDetail));
        usePointText.Content = $"{Said.UsePoint:#,0}pt";
        rareText.Content = $"{ConvertFromDefine.GetLegendAgentCardCategoryName(Said.LegendAgentCardCategoryCode)}選手一覧";
        ShopDataModel.AgentPoint.Subscribe(points => agentPointText.Content = $"{points:#,0}pt").AddTo(this);
        // Set before the subscription below, which runs at once with the current value and so
        // fills the list the first time in the saved order.
        _sortState.Value = (eSortState)Preferences.GetInt(KivPrefsConstants.RarityPlayerListSorting);
        _sortState.Subscribe(state =>
        {
            sortBtnToggle.indexValue = (int)state;
            ShowPlayers();
        }).AddTo(this);
    }

    public void OnClickSort()
    {
        // The subscription in OnStart redraws button and list on this change; here the choice only
        // has to be saved.
        _sortState.Value = _sortState.Value == eSortState.CardName ? eSortState.Positions : eSortState.CardName;
        Preferences.SetInt(KivPrefsConstants.RarityPlayerListSorting, (int)_sortState.Value);
        Preferences.Save();
    }

    public void OnClickFilter() =>
        UIDialogPlayerFilter.Open(new() { filterTarget = UIDialogPlayerFilter.eFilterTarget.Shop, onApplyCallback = _ => ShowPlayers() });

    void ShowPlayers()
    {
        var isByPosition = _sortState.Value == eSortState.Positions;
        var offered = ShopDataModel.LegendAgentListDic.GetValueOrDefault(Said.LegendAgentCardCategoryCode, []);
        // Ids without master data are left out. When sorting by name the first key is the same for
        // everybody, so the reading of the name decides; by position it only orders players of the
        // same field. The ids at the end keep namesakes in a fixed order.
        _players = [.. offered.Where(MasterDataModel.PlayerDictionary.ContainsKey).Select(id => MasterDataModel.PlayerDictionary[id])
            .Where(player => PlayerFilterDataModel.ShopFilterSetting.CanPassFilter(
                player.PlayerId, player.SkillList.ConvertAll(skill => skill.SkillId)))
            .OrderBy(player => isByPosition ? player.FieldCode : default)
            .ThenBy(player => player.FamilyNameRuby + player.FirstNameRuby, StringComparer.Ordinal)
            .ThenBy(player => player.PlayerKnowledgeId).ThenBy(player => player.PlayerId)];
        noPlayerPanel.SetActive(_players.Count == 0);
        // Passing the current position keeps the player's place in the list instead of jumping to
        // the top.
        rarityPlayerScroll.ReloadData(rarityPlayerScroll.NormalizedPosition);
    }

    /// <summary>
    /// The whole list goes along with the index, so that flicking follows the order seen here.
    /// ShowPlayers makes a new list each time, so a later sort does not disturb an open detail.
    /// </summary>
    void OpenDetail(PlayerResponseEntity player) => UIDialogPlayerDetail.Open(new()
    {
        legendAgentPlayerList = _players, curPlayerIndex = _players.IndexOf(player),
        parts = UIDialogPlayerDetail.eParts.ForShop, IsFlickable = true,
        playerMasterId = player.PlayerId, legendAgentCardCategoryCode = Said.LegendAgentCardCategoryCode,
        legendAgentCanNotBuy = Said.legendAgentCanNotBuy,
    });
}

/// <summary>Four cards, which pop up one after the other.</summary>
public sealed class RarityPlayerRow : RecyclingCell
{
    /// <summary>
    /// The list is cut into rows by this number, while Show walks over icons; with fewer icons than
    /// this, the surplus players of a row would not appear.
    /// </summary>
    public const int Length = 4;
    const float BetweenIcons = 0.05f;

    public List<RarityPlayerIconPresenter> icons = [];

    /// <summary>
    /// Holds the timers of the current filling. Assigning new ones disposes the old, so a recycled
    /// row is not animated by what it showed before.
    /// </summary>
    readonly SerialDisposable _showing = new();

    public void Show(List<PlayerResponseEntity> players, Action<PlayerResponseEntity> onTap)
    {
        var showing = new CompositeDisposable();
        _showing.Disposable = showing;
        for (var i = 0; i < icons.Count; i++)
        {
            var icon = icons[i];
            // A short last row hides its surplus icons: with 9 players the third row shows one.
            icon.Owner.SetActive(i < players.Count);
            if (i >= players.Count)
                continue;
            var player = players[i];
            icon.SetPlayerData(player);
            var button = icon.GetComponent<Clickable>()!;
            // The cell is used again for other players; without this a tap would also open those
            // it showed earlier.
            button.Click.RemoveAllListeners();
            button.Click.AddListener(() => onTap(player));
            icon.iconAnimation.Hide(true);
            showing.Add(Observable.Timer(TimeSpan.FromSeconds(BetweenIcons * i)).Subscribe(_ => icon.ShowAnimation()));
        }
    }

    /// <summary>
    /// Stops timers still waiting, which would otherwise animate icons of a destroyed row.
    /// </summary>
    protected override void OnDestroy() => _showing.Dispose();
}
