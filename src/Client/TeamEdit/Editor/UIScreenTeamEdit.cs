/*
 * Shows the working deck in the slots, the farm row and grid, the batting order and the rate and
 * combination boards. OnStart wires these up, loads the model and builds the screen; after that,
 * subscriptions and buttons keep it current. FormationReset is the full rebuild for another deck,
 * order card or roster, and RefreshCards the lighter pass that puts each slot in line with Deck.
 * Both rely on _cards and _formationMaster, which FormationReset fills, so a new roster or order
 * card needs the full rebuild. cardSetPanelState decides which side's slots and farm the shared
 * code works on.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>
/// The lineup editor. The working copy of the deck is the truth (see <see cref="TeamEditDataModel"/>); everything here shows it,
/// and each move changes it first.
/// </summary>
[Requires(typeof(CardDrag))]
public sealed partial class UIScreenTeamEdit : UIScreen
{
    public sealed class Argument : UIArgument
    {
        /// <summary>Only this deck is to be set up; afterwards the former one is in use again.</summary>
        public bool DeckNotChange;
        /// <summary>
        /// The deck SceneClose puts back in use when DeckNotChange is set; not read otherwise.
        /// </summary>
        public int OriginDeckId;
    }

    public enum eCardSetPanelState { Fielder, Pitcher }

    /// <summary>The nine of the field by their positions, then the bench.</summary>
    public List<Slot> playerFielderSlotList = [];
    public List<Slot> playerPitcherSlotList = [];
    public CompositeToggleGroup settingPanelChangeToggle = null!;
    public CompositeToggle deckToggle = null!;
    public Text formationNameText = null!, combinationCount = null!;
    public SceneObject deckChangeBtn = null!;

    UIAnimation m_FielderSide = null!, m_PitcherSide = null!, m_Cards = null!, m_CombinationBadge = null!;
    RectTransform m_Fitting = null!;
    ConformityBoard m_Rate = null!;
    FarmRow m_Farm = null!;
    FarmGrid m_Grid = null!;
    BattingOrderPanel m_BattingOrder = null!;

    CardDrag _drag = null!;
    FlyingCards _flying = null!;
    FormationResponseEntity _formationMaster = new();
    /// <summary>Every card that can be shown, by its unique id.</summary>
    Dictionary<long, LineupCard> _cards = [];
    /// <summary>In how many combinations each player takes part.</summary>
    Dictionary<long, int> _combinationCounts = [];
    /// <summary>
    /// False until the first build is done; until then the deck and order card subscriptions and
    /// side changes are ignored.
    /// </summary>
    bool _initClear;

    public eCardSetPanelState cardSetPanelState { get; private set; }

    static TeamEditDataModel Model => TeamEditDataModel.Instance;
    static TeamSaveData Deck => Model.GetTempSaveData();

    bool IsPitcherSide => cardSetPanelState == eCardSetPanelState.Pitcher;
    List<Slot> LineupSlots => IsPitcherSide ? playerPitcherSlotList : playerFielderSlotList;
    List<long> Farm => IsPitcherSide ? Deck.FarmPitcherIdList : Deck.FarmFielderIdList;

    // ---- opening

    protected override void OnStart()
    {
        UIInteractionManager.HideIntraction();
        (_drag, _flying) = (GetComponent<CardDrag>()!, GetComponent<FlyingCards>()!);
        m_Farm.Bind = m_Grid.Bind = ShowCard;
        m_Farm.Scrolled = SelectImagePosCheck;
        deckChangeBtn.SetActive(argument is not Argument { DeckNotChange: true });
        m_Grid.OnClickFarmExpansionClose();
        Model.Init();
        EventSet();
        // Built after the subscriptions are made; _initClear is still false, so values they
        // deliver at once cause no second build.
        FormationReset(true);
        SettingPanelChange(true);
        _initClear = true;
        if (Model.IsOutdated)
            Renew();
        StartRoutine(GuideToAutoLineup());
    }

    void EventSet()
    {
        Model.CurrentDeck.Where(_ => _initClear && !_sceneCloseOn).Subscribe(_ => FormationReset(true)).AddTo(this);
        // FormationId is polled each frame, and Skip(1) drops the value found at the start.
        this.WatchEachFrame(_ => Deck.FormationId).Skip(1).Where(_ => _initClear && !_sceneCloseOn)
            .Subscribe(_ => OnOrderCardChanged()).AddTo(this);
        // What happens in the stock changes the roster. Trying out has a roster of its own.
        TeamDataModel.TeamInfo.Value.Deck.Skip(1).Where(_ => !_sceneCloseOn && !_dataRequestOn && !simulationModeFlg)
            .Subscribe(_ => Model.StockPlayerInOn()).AddTo(this);
    }

    // ---- showing the deck

    /// <summary>Another deck, order card or roster.</summary>
    /// <param name="settingOnly">The rate is a new one, not a changed one.</param>
    void FormationReset(bool settingOnly)
    {
        _drag.PlayerChangeCancel();
        _flying.FinishAll();
        playerDetailObjPosChange(false);
        _formationMaster = Model.GetFormationData();
        formationNameText.Content = OrderCardName.Split(_formationMaster.FormationName).Name;
        deckToggle.indexValue = Model.CurrentDeck.Value;
        _cards = LineupCard.All(simulationModeFlg);
        // Must precede RefreshCards, which finds a slot's card by the batting order code given
        // here.
        PlaceBatters();
        KeyPositionSet();
        RefreshCards();
        ReloadFarm();
        ConformityRateReset(settingOnly);
        CombinationCountSet();
    }

    /// <summary>Each position gets the place in the batting order that the order card gives it.</summary>
    void PlaceBatters()
    {
        // Slots are found by position: when the order card bats the catcher eighth, the catcher's
        // slot takes the code for eighth and then shows the card at that index. A position without
        // a slot is passed over.
        foreach (var (order, place) in _formationMaster.FormationPositionMap.Where(entry => ConvertFromDefine.IsStaringFielder(entry.Key)))
            playerFielderSlotList.Find(slot => slot.PositionCode == place.PositionCode)?.BattingOrderCodeSet(order);
    }

    void KeyPositionSet()
    {
        foreach (var slot in playerFielderSlotList.Concat(playerPitcherSlotList))
            slot.ShowKeyPosition(_formationMaster.KeyPositionMap.ContainsKey(slot.BattingOrderCode));
    }

    /// <summary>Brings every place in line with the deck.</summary>
    internal void RefreshCards()
    {
        // The first FormationReset gets here through playerDetailObjPosChange before _cards is
        // filled, and there is nothing to show yet.
        if (!_initClear && _cards.Count == 0)
            return;
        foreach (var slot in playerFielderSlotList.Concat(playerPitcherSlotList))
        {
            // The code is the index into AllIdList; past its end ElementAtOrDefault gives 0 and
            // does not throw.
            ShowCard(slot, Deck.AllIdList.ElementAtOrDefault((int)slot.BattingOrderCode));
            slot.PositionSetOnColorReset(CardOf(slot.UniquePlayerId), _formationMaster);
        }
        m_Farm.Refresh(Farm);
        if (m_Grid.IsOpen)
            m_Grid.Refresh();
        m_BattingOrder.BattingDataSet(playerFielderSlotList, _cards);
    }

    void ReloadFarm()
    {
        var design = MasterDataModel.GameDesign.OthersGameDesign;
        // A trial farm also holds the stock, so its count stands alone; otherwise it reads like 12
        // / 20, with the limit of this side.
        var count = simulationModeFlg ? $"<color=#E6B905>{Farm.Count}</color>"
            : $"<color=#E6B905>{Farm.Count}</color> / {(IsPitcherSide ? design.PitcherFarmCount : design.FielderFarmCount)}";
        // The fitting list exists only within a trial, so it is asked for first, or the trial's
        // text would hide it.
        m_Farm.Show(Farm, count, IsFittingList ? "適合する選手がいません"
            : simulationModeFlg ? "試せる選手がいません" : "ファームに選手がいません。ストックから登録できます");
    }

    void ShowCard(Slot slot, long id)
    {
        // Binding is for a changed card. The count and marks below can change while the card
        // stays, so they are set on each call.
        if (slot.HaveObj.Card != CardOf(id))
            Bind(slot.HaveObj, id);
        slot.ShowAs(_drag.CardInHand == id, _flying.IsFlying(id));
        slot.HaveObj.CombinationCountSet(_combinationCounts.GetValueOrDefault(id));
        // Without id >= 0, all empty places would light up when nothing is chosen, as both are -1.
        slot.SelectImageActive(id >= 0 && id == _selectedId);
    }

    internal void Bind(CardMoveHelper card, long id)
    {
        card.DataReset(CardOf(id), simulationModeFlg);
        card.CombinationCountSet(_combinationCounts.GetValueOrDefault(id));
    }

    LineupCard? CardOf(long id) => _cards.GetValueOrDefault(id);

    // ---- what the lineup is worth

    Lineup LineupOf(List<long> ids) => new(_formationMaster, ids, _cards);

    void ConformityRateReset(bool settingOnly)
    {
        // Without a rate the board keeps what it shows.
        if (LineupOf(Deck.AllIdList).Rate is { } rate)
            m_Rate.ConformityRateReset(rate, settingOnly);
    }

    void CombinationCountSet()
    {
        var active = CombinationManager.GetCombinationData(LineupOf(Deck.AllIdList));
        // A player in three active combinations is counted 3; one in none is missing here and read
        // as 0.
        _combinationCounts = active.SelectMany(combination => combination.TeamPlayerList!)
            .CountBy(player => player.UniquePlayerId).ToDictionary();
        var count = $"{active.Count}";
        m_CombinationBadge.Owner.SetActive(active.Count > 0);
        // Compared before the text is replaced, so the badge plays when the number changes and not
        // on each recount.
        if (combinationCount.Content != count)
            m_CombinationBadge.Show();
        combinationCount.Content = count;
        RefreshCards();
    }

    // ---- the two sides

    public void OnChangeSettingPanel(int index)
    {
        if (!_initClear)
            return;
        _drag.PlayerChangeCancel();
        _flying.FinishAll();
        // Set before SettingPanelChange, which picks the side, its farm and its buttons by this
        // state.
        cardSetPanelState = index == 0 ? eCardSetPanelState.Fielder : eCardSetPanelState.Pitcher;
        SettingPanelChange(false);
    }

    void SettingPanelChange(bool isAtOnce)
    {
        playerDetailObjPosChange(false);
        m_BattingOrder.Show(false);
        var (comes, goes) = IsPitcherSide ? (m_PitcherSide, m_FielderSide) : (m_FielderSide, m_PitcherSide);
        goes.Owner.SetActive(false);
        comes.Owner.SetActive(true);
        comes.Show(isAtOnce);
        m_Fitting.AnchoredPosition = m_Fitting.AnchoredPosition with { Y = IsPitcherSide ? 272 : 368 };
        ReloadFarm();
        ShowFittingButtons();
    }

    public void OnBattingPanelShowCallback()
    {
        _drag.PlayerChangeCancel();
        m_BattingOrder.Show(!m_BattingOrder.IsShown);
    }

    public void OnCombinationBtnClickCallback()
    {
        _drag.PlayerChangeCancel();
        UIDialogCombination.Open(new() { lineup = LineupOf(Deck.AllIdList) });
    }
}
