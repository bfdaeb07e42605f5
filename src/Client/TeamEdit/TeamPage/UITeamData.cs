/*
 * Shows the deck in use with its order card and stock count, and opens the screens and dialogs
 * that change them. The deck number in TeamDataModel is the shared state: the buttons only push a
 * new number into it, and the subscription made in OnStart brings it back to SetFormationData,
 * which redraws the page. ObserveDeck also repeats the number when players or decks change, and
 * the player list follows the same stream.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>The home screen's page of the own team: the deck in use, its order card and its players.</summary>
public sealed class UITeamData : Component
{
    public enum eTeamTrainingType { TEAM_EDIT, TRAINING }

    /// <summary>Stands on the second tab, once the game has it.</summary>
    const string TrainingPage = "UITrainingData";
    /// <summary>
    /// Units left free above the team tab when there is no training page.
    /// </summary>
    const float TopWithoutTabs = 80;

    public Text orderNameText = null!;
    public CompositeToggle deckToggle = null!, deckIconToggle = null!;
    public SceneObject? objTrainigEndIcon;
    public SceneObject trainingTabObj = null!, scrollObj = null!;
    public SceneObject m_TeamTab = null!;
    public CompositeToggleGroup m_Tabs = null!;
    public Image m_OrderImage = null!;
    public Text m_StockText = null!;

    /// <summary>
    /// Null until SetFormationData has found a deck; the order detail dialog gets it from here.
    /// </summary>
    FormationResponseEntity? _formationMaster;

    public eTeamTrainingType teamTrainingType { get; private set; }
    public eDeckCode deckCode { get; private set; }

    static ReactiveProperty<int> CurrentDeck => TeamDataModel.TeamInfo.Value.Deck;

    public void DeckInfoSet()
    {
        deckToggle.indexValue = CurrentDeck.Value;
        deckIconToggle.indexValue = CurrentDeck.Value;
    }

    public void SetFormationData(int deckId)
    {
        // Comes before the lookup, so the toggles follow the number even when the deck itself is
        // not in the dictionary.
        DeckInfoSet();
        if (!TeamDataModel.TeamDeckDictionary.TryGetValue(deckId, out var deck))
            return;
        _formationMaster = MasterDataModelUtility.GetFormationMasterById(deck.Value.FormationId);
        orderNameText.Content = OrderCardName.Split(_formationMaster.FormationName).Name;
        LoadAssetFile.LoadOrderCardAsync(_formationMaster.FormationId, m_OrderImage);
    }

    public void SetTrainingEndIcon()
    {
        // Without the icon the method ends here, and the footer's mark is not updated either.
        if (objTrainigEndIcon == null)
            return;
        var isFinished = TeamDataModel.TrainingEndIcon.Value;
        objTrainigEndIcon.SetActive(isFinished);
        UIFooter.instance.UpdateUnreadIcon(FooterIcon.eFooterType.Team, isFinished, -1);
    }

    // ---- buttons

    public void OnTeamEdit()
    {
        UIFooter.instance.HideFooter();
        UIHeader.instance.HideHeader();
        UIManager.ReqScreen<UIScreenTeamEdit>();
    }

    public void OnStock() => UIDialogStockPlayer.Open(new() { callType = UIDialogStockPlayer.eCallType.TeamData });

    public void OnFormationDescripitionCallBack() =>
        UIDialogOrderDetail.Open(new() { operation = OrderIcon.eMode.FromTeam, formationMaster = _formationMaster });

    public void OnFormationEditCallBack() =>
        UIDialogOrderList.Open(new() { mode = OrderIcon.eMode.Edit, list = new(TeamDataModel.TeamFormationDictionary.Keys) });

    /// <summary>
    /// Goes round from REGULAR to CONVENTION to RESERVE2 and back; any other value also leads to
    /// REGULAR. Nothing is drawn here, since the pushed number reaches SetFormationData through
    /// ObserveDeck.
    /// </summary>
    public void OnDeckChangeCallback() => CurrentDeck.OnNext(CurrentDeck.Value switch
    {
        (int)eDeckCode.REGULAR => (int)eDeckCode.CONVENTION,
        (int)eDeckCode.CONVENTION => (int)eDeckCode.RESERVE2,
        _ => (int)eDeckCode.REGULAR,
    });

    public void ShowTraining() => m_Tabs.indexValue = (int)eTeamTrainingType.TRAINING;

    /// <summary>
    /// The index is cast straight to the enum, so the tabs must stand in the order of
    /// eTeamTrainingType. At most one of the two pages is active afterwards.
    /// </summary>
    public void OnClickTeamTrainingTabCallback(int tabIndex)
    {
        teamTrainingType = (eTeamTrainingType)tabIndex;
        m_TeamTab.SetActive(teamTrainingType == eTeamTrainingType.TEAM_EDIT);
        trainingTabObj.SetActive(teamTrainingType == eTeamTrainingType.TRAINING);
    }

    /// <summary>
    /// Here too the tab index is the deck code itself, so the order of the tabs must match the
    /// values of eDeckCode.
    /// </summary>
    public void OnClickConventionRegularTabCallback(int tabIndex)
    {
        deckCode = (eDeckCode)tabIndex;
        CurrentDeck.OnNext(tabIndex);
    }

    public void OnClickDeckCopyButton() => UIDialogDeckCopy.Open(new() { deckCode = (eDeckCode)CurrentDeck.Value });

    public void OnClickDeckReplaceButton() => UIDialogDeckChange.Open(new() { deckCode = (eDeckCode)CurrentDeck.Value });

    /// <summary>The lessons about stock and lineup begin on this page.</summary>
    public void SetTutorial(eTutorialStepCode stepCode)
    {
        // Other steps have nothing to point at on this page and pass without effect.
        if (stepCode == eTutorialStepCode.STEP2)
            TutorialManager.GuideTo(eTutorialId.Text2_2, Owner, "StockButton", OnStock);
        else if (stepCode == eTutorialStepCode.STEP3)
            TutorialManager.GuideTo(eTutorialId.Text3_2, Owner, "TeamEditButton", OnTeamEdit);
    }

    // ---- what it follows

    /// <summary>The deck in use, now and after each change of the team, at most once a frame.</summary>
    internal static Observable<int> ObserveDeck()
    {
        var changes = Observable.Merge(
            TeamDataModel.FielderTeamPlayerCollection.ObserveAnyChanged(),
            TeamDataModel.PitcherTeamPlayerCollection.ObserveAnyChanged(),
            TeamDataModel.TeamDeckDictionary.ObserveAnyChanged());
        // A change of the team is turned into the current number, which is often the same as
        // before. Equal numbers must therefore not be filtered out, or a changed lineup within the
        // same deck would not be redrawn.
        return Observable.Merge(CurrentDeck, changes.Select(_ => CurrentDeck.Value)).ThrottleFirstFrame(1, Game.Current.UpdateFrames);
    }

    protected override void OnEnable()
    {
        // So that it shows even the deck that it already shows.
        deckToggle.indexValue = -1;
        DeckInfoSet();
    }

    protected override void OnStart()
    {
        ObserveDeck().Subscribe(SetFormationData).AddTo(this);
        TeamDataModel.TrainingEndIcon.Subscribe(_ => SetTrainingEndIcon()).AddTo(this);
        // The prepended value makes the count appear at once instead of only after the first
        // change of the stock.
        TeamDataModel.TeamStockPlayerDictionary.ObserveAnyChanged().Prepend(Unit.Default).Subscribe(_ => ShowStockCount()).AddTo(this);
        // The training page is optional. Where its template is missing, the team tab gets a new
        // upper edge instead, 80 units below its anchor.
        if (Game.Current.Templates.Contains(TrainingPage))
            Game.Current.Templates.Instantiate(TrainingPage, trainingTabObj);
        else
            m_TeamTab.Rect.OffsetMax = new(0, -TopWithoutTabs);
    }

    void ShowStockCount()
    {
        // An entry with PlayerId -1 is an empty place: of 30 entries with 4 such, 26 are counted.
        var count = TeamDataModel.TeamStockPlayerDictionary.Values.Count(card => card.Value.PlayerId != -1);
        m_StockText.Content = $"{count}/{MasterDataModel.GameDesign.OthersGameDesign.StockCount}";
    }
}
