/*
 * Shows one order card with its ratings, key positions and match record, and lets the player flick
 * through the ids it was given. OnStart sets up what depends on the mode and draws the card. A
 * flick replaces _formationMaster and draws again through the same ShowCard, so whatever differs
 * between cards has to be read from that field and not from the argument. The button buys the
 * card, puts it into the team being edited, asks the server to change the deck in use, or just
 * closes the dialog.
 */
using System.Collections;
using Kiv.Client.Assets;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.Shop;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>All about one order card. Where it was opened from decides what its button does.</summary>
public sealed class UIDialogOrderDetail : UIDialog<UIDialogOrderDetail, UIDialogOrderDetail.UIDialogOrderDetailArgument>
{
    public sealed class UIDialogOrderDetailArgument : UIArgument
    {
        public FormationResponseEntity? formationMaster;
        /// <summary>To page through.</summary>
        public List<int>? formationIdList;
        public OrderIcon.eMode operation;
        public bool isFlickable;
    }

    const string Changed = "オーダーを変更しました。";
    const string PriceText = "消費 <color=#DABE66>:UI_arrow_01:</color> <color=#E6B905>:UI_icon_gold: {0:#,0}</color>";

    public Text title = null!, orderName = null!, catchCopy = null!, orderDiscription = null!;
    public Image orderCardImage = null!, orderCardDetailsImage = null!;
    public OrderGaugePresenter battingGause = null!, pitchingGause = null!, runGause = null!, fieldingGause = null!;
    public List<UIKeyPosition> uikeyPositionList = [];
    public Text matchCount = null!, winCount = null!, loseCount = null!, drawCount = null!;
    public Text winPercentage = null!, scoreAverage = null!, lossAverage = null!;
    public SceneObject scorePanel = null!, notScorePanel = null!, arrowPanel = null!;
    public ButtonFace confirm = null!;
    public Text priceText = null!, buttonText = null!;

    Text m_KindText = null!;
    /// <summary>What changes from page to page.</summary>
    UIAnimation m_Page = null!;

    /// <summary>
    /// Starts as the card from the argument and is replaced with each page turned, while
    /// Said.formationMaster stays the card that was opened first.
    /// </summary>
    FormationResponseEntity _formationMaster = new();
    /// <summary>
    /// Set once the button has been pressed, and cleared when a request fails. OnFlickCallBack
    /// turns no page while it is set.
    /// </summary>
    bool _isConfirm;

    OrderIcon.eMode Operation => Said.operation;

    /// <summary>Where the team stands with the shown card, if it has ever played by it.</summary>
    FormationResultResponseEntity? Record =>
        GameRecordDataModel.FormationResultList.FirstOrDefault(result => result.FormationId == _formationMaster.FormationId);

    protected override void OnStart()
    {
        _formationMaster = Said.formationMaster ?? new();
        arrowPanel.SetActive(Said.isFlickable);
        confirm.Owner.SetActive(Operation != OrderIcon.eMode.Album);
        // True for Edit, for Shop and also for TeamEditor, which contains all bits of Edit. A mode
        // such as plain FromMaster gets the white button that only closes.
        var changes = Operation.HasFlag(OrderIcon.eMode.Edit) || Operation == OrderIcon.eMode.Shop;
        confirm.kind = changes ? ButtonFace.Kind.Yellow : ButtonFace.Kind.White;
        buttonText.Content = Operation == OrderIcon.eMode.Shop ? "獲得" : changes ? ":UI_icon_check: このカードに変更" : "閉じる";
        priceText.Owner.SetActive(Operation == OrderIcon.eMode.Shop);
        // The gauges take their first values without counting; ChangeOrderData passes
        // UpdateStatusValue instead, so they run from the previous card's values to the next.
        ShowCard((gauge, value) => gauge.Initialize(value));
        // Each series adds to what a card has won.
        GameRecordDataModel.FormationResultList.ObserveAnyChanged().Subscribe(_ => ShowRecord()).AddTo(this);
        // Sent after the subscription, so a change that the answer makes to the results redraws
        // the record. Until then ShowCard has drawn what was already known.
        new RecordAllRequestPacket().Request();
    }

    // ---- the card

    void ShowCard(Action<OrderGaugePresenter, int> showValue)
    {
        title.Content = Operation == OrderIcon.eMode.Album ? $"オーダーカード No.{_formationMaster.FormationId}" : "オーダーカード詳細";
        OrderCardName.Show(_formationMaster.FormationName, m_KindText, orderName);
        catchCopy.Content = _formationMaster.CatchCopy;
        orderDiscription.Content = _formationMaster.Description;
        LoadAssetFile.LoadOrderCardAsync(_formationMaster.FormationId, orderCardImage);
        LoadAssetFile.LoadOrderCardDetailsAsync(_formationMaster.FormationId, orderCardDetailsImage);
        showValue(battingGause, _formationMaster.Batting);
        showValue(pitchingGause, _formationMaster.Pitching);
        showValue(runGause, _formationMaster.Running);
        showValue(fieldingGause, _formationMaster.Fielding);

        var keys = _formationMaster.KeyPositionList;
        // Widgets beyond the card's key positions are hidden, as the previous page may have used
        // them: with three widgets and two positions, the third goes off. Positions beyond the
        // last widget are not shown.
        for (var i = 0; i < uikeyPositionList.Count; i++)
        {
            uikeyPositionList[i].Owner.SetActive(i < keys.Count);
            if (i < keys.Count)
                uikeyPositionList[i].SetData(keys[i], _formationMaster.FormationPositionMap);
        }
        ShowRecord();
    }

    void ShowRecord()
    {
        priceText.Content = string.Format(PriceText, ShopDataModel.FormationPrice);
        // A record without games counts as none. This also keeps the averages below from dividing
        // by zero.
        var record = Record is { Games: > 0 } played ? played : null;
        scorePanel.SetActive(record is not null);
        notScorePanel.SetActive(record is null);
        if (record is null)
            return;
        matchCount.Content = $"{record.Games}";
        winCount.Content = SecretNumbers.Own($"{record.Win}");
        loseCount.Content = SecretNumbers.Own($"{record.Lose}");
        drawCount.Content = SecretNumbers.Own($"{record.Draw}");
        winPercentage.Content = SecretNumbers.Own(GameCalculate.GetWinAverage(GameCalculate.GetWinAverage(record.Win, record.Lose)));
        // The cast keeps the fraction: 7 runs in 2 games show as 3.50, where whole-number division
        // would give 3.
        scoreAverage.Content = SecretNumbers.Own($"{(float)record.FielderR / record.Games:f2}");
        lossAverage.Content = SecretNumbers.Own($"{(float)record.PitcherR / record.Games:f2}");
    }

    public void OnBigImageDialogOpenCallBack() => UIDialogOrderBigImage.Open(new() { formationId = _formationMaster.FormationId });

    // ---- paging

    public void OnFlickCallBack(FlickTrigger.eDirection direction)
    {
        // A missing or empty id list turns no page, which is what lets ChangeOrderData use the
        // list without a null check and divide by its count. The two directions form one pattern,
        // so the earlier conditions hold for both.
        if (Said is { isFlickable: true, formationIdList.Count: > 0 } && !_isConfirm
            && direction is FlickTrigger.eDirection.Left or FlickTrigger.eDirection.Right)
            StartRoutine(TurnPage(direction == FlickTrigger.eDirection.Left ? 1 : -1));
    }

    IEnumerator TurnPage(int offset)
    {
        var isTurning = true;
        // The condition becomes true when the page has turned, or when the dialog is destroyed
        // midway and the routine can no longer reset isTurning.
        UIBarrier.instance.AddCondition("UIDialogOrderDetail.Page", () => this == null || !isTurning);
        yield return StartRoutine(PageTurn.Run([m_Page], offset, () => ChangeOrderData(offset)));
        isTurning = false;
    }

    void ChangeOrderData(int offset)
    {
        var ids = Said.formationIdList!;
        // Adding the count before the remainder wraps both ends: in a list of five, going back
        // from index 0 gives (0 - 1 + 5) % 5 = 4, and going on from 4 gives 0.
        var index = (ids.IndexOf(_formationMaster.FormationId) + offset + ids.Count) % ids.Count;
        _formationMaster = MasterDataModelUtility.GetFormationMasterById(ids[index]);
        ShowCard((gauge, value) => gauge.UpdateStatusValue(value));
    }

    // ---- the button

    public void OnConfirmCallBack()
    {
        // TeamEditor has to be tested before the Edit flag, because it holds all bits of Edit and
        // would otherwise go to ChangeDeck and send a request. In the team editor the card only
        // goes into the edited data.
        if (Operation == OrderIcon.eMode.Shop)
            Buy();
        else if (Operation == OrderIcon.eMode.TeamEditor)
        {
            UIToast.instance.ShowToast(Changed);
            TeamEditDataModel.Instance.FormationChange(_formationMaster.FormationId);
            CloseWithList();
        }
        else if (Operation.HasFlag(OrderIcon.eMode.Edit))
            ChangeDeck();
        else
            Close();
        _isConfirm = true;
    }

    void Buy()
    {
        // Held in a local so that the toast and the new mark name the card that was requested,
        // whatever _formationMaster holds when the answer comes.
        var bought = _formationMaster;
        ShopFormationBuyRequestPacket.Request(bought.FormationId, _ =>
        {
            UIToast.instance.ShowToast($"{bought.FormationName}を獲得しました");
            // Marks the card as new for lists opened in an Edit mode; the mark goes when the card
            // is tapped there.
            UIDialogOrderList.NewOrderCardAdd(bought.FormationId);
            Close();
        }, _ => _isConfirm = false);
    }

    /// <summary>The deck in use gets this card, the others keep theirs.</summary>
    void ChangeDeck()
    {
        var deck = TeamDataModel.TeamInfo.Value.Deck.Value;
        // A separate dictionary of ids, so the shared team data stays untouched if the request
        // fails.
        var cards = TeamDataModel.TeamDeckDictionary.ToDictionary(entry => entry.Key, entry => entry.Value.Value.FormationId);
        cards[deck] = _formationMaster.FormationId;
        // The request carries the cards of all three decks. With 12, 15 and 18 in decks 0 to 2,
        // choosing 40 for deck 1 sends 12, 40, 18. The indexers throw if a deck has no entry.
        TeamChangeFormationRequestPacket.Request((eDeckCode)deck, cards[0], cards[1], cards[2], _ =>
        {
            UIToast.instance.ShowToast(Changed);
            // Publishes the deck from a fresh answer to whoever observes it. The dialog closes
            // without waiting for this, and a failure is only logged.
            new TeamInfoRequestPacket().Request(
                answer => TeamDataModel.TeamInfo.Value.Deck.OnNext(answer.TeamInfo.Deck), error => Debug.LogError(error));
            CloseWithList();
        }, _ => _isConfirm = false);
    }

    /// <summary>The list that this card was chosen from has done its work.</summary>
    void CloseWithList() => (parent as UIDialogOrderList ?? (UIDialog)this).Close();
}

/// <summary>The card's board, as large as the window allows.</summary>
public sealed class UIDialogOrderBigImage : UIDialog<UIDialogOrderBigImage, UIDialogOrderBigImage.Argument>
{
    public sealed class Argument : UIArgument
    {
        public int formationId;
    }

    public Image orderCardImage = null!;

    protected override void OnStart() => LoadAssetFile.LoadOrderCardDetailsAsync(Said.formationId, orderCardImage);
}
