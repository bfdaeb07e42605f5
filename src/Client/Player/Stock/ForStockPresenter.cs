/*
 * Runs the buttons and state display of a stock card inside the player detail dialog. Initialize
 * takes over a card, and ShowState draws it then and again after any change to the stock.
 * Registration and release first pass IsFree, which reads the latest record and explains a refusal
 * in a toast. Protection and trade withdrawal make their own checks and send their requests from
 * here. CloseAfterChange is shared with the registration and release dialogs, which call it once
 * the server has carried out a change.
 */
using Kiv.Client.Data;
using Kiv.Protocol;
using eCallType = Kiv.Client.Player.UIDialogStockPlayer.eCallType;

namespace Kiv.Client.Player;

/// <summary>A card in reserve: into the team with it, release it, protect it, take it back from a trade.</summary>
public sealed class ForStockPresenter : PlayerDetailContentsPresenter
{
    public enum eToggleIndex { STOCK, ON_TRADE, ON_SALE, ON_CONFIRMATION, ON_PROTECTION }

    /// <summary>A second thought comes sooner than the server likes.</summary>
    const double ProtectionRest = 2.4;

    public CompositeToggle stockStatusToggle = null!, protectionToggle = null!;
    public ButtonFace freeContractButton = null!, registrationButton = null!;

    /// <summary>
    /// Holds the timer of the rest after a protection change. Assigning a new timer, or null,
    /// disposes the one before.
    /// </summary>
    readonly SerialDisposable _rest = new();
    long _uniquePlayerId;
    eCallType _callType;
    /// <summary>
    /// _isProtectionApiCall is set from the tap on protection until the rest after a successful
    /// reply is over. Meanwhile registration, release and another protection change are turned away
    /// without a toast.
    /// </summary>
    bool _isConfirming, _isProtectionApiCall;

    public override bool IsTargetParts(UIDialogPlayerDetail.eParts p) => p == UIDialogPlayerDetail.eParts.ForStock;

    public override void Initialize(PlayerDetailContentsCreate.CreateParam param)
    {
        (playerMaster, stockPlayerData) = (param.master, param.stockPlayerData);
        (_uniquePlayerId, _callType, _isConfirming) = (param.stockPlayerData?.UniquePlayerId ?? -1, param.callType, param.isConfirming);
        // The next card has not been tapped yet.
        _rest.Disposable = null;
        _isProtectionApiCall = false;
        ShowState();
    }

    /// <summary>The card may have changed since it was shown: its latest record decides.</summary>
    bool IsFree(string refusal)
    {
        // A card that can no longer be found in the stock keeps its last known record.
        stockPlayerData = StockCards.Find(_uniquePlayerId) ?? stockPlayerData;
        if (stockPlayerData == null || _isProtectionApiCall)
            return false;
        if (!stockPlayerData.IsProtection && !SellingOrTradingCheck())
            return true;
        // The refusal text has a place for the reason: a protected card puts 保護 there, and other
        // cards the word for their stock status. Protection is named first if both apply.
        UIToast.instance.ShowToast(
            string.Format(refusal, stockPlayerData.IsProtection ? "保護" : stockPlayerData.StockStatusCode.BusyWith()));
        return false;
    }

    public void OnRegistrationClickCallback()
    {
        if (IsFree("{0}中のため、登録できません"))
            TeamRegistration.Begin(stockPlayerData!);
    }

    public void OnFreeContractPopupOpenCallback()
    {
        if (IsFree("{0}中のため、引退できません"))
            UIDialogFreeContract.Open(new() { stockPlayerData = stockPlayerData! });
    }

    public void OnProtectionClickCallback()
    {
        // Protection can be changed only for a card that is found in the stock with status STAY.
        if (_isProtectionApiCall || StockCards.Find(_uniquePlayerId) is not { StockStatusCode: eStockStatusCode.STAY })
            return;
        _isProtectionApiCall = true;
        // The presenter can be given another card before the reply comes. The id asked for is
        // kept, so that a late reply neither shows a toast nor starts a rest for the wrong card.
        var asked = _uniquePlayerId;
        StockProtectionRequestPacket.Request(asked, _ =>
        {
            if (this == null || asked != _uniquePlayerId || StockCards.Find(asked) is not { } card)
                return;
            UIToast.instance.ShowToast(card.IsProtection ? "保護しました。" : "保護を解除しました。");
            // The flag falls 2.4 seconds after a successful reply, but at once after an error, so
            // that the player can try again.
            _rest.Disposable = Observable.Timer(TimeSpan.FromSeconds(ProtectionRest)).Subscribe(_ => _isProtectionApiCall = false);
        }, _ =>
        {
            UIToast.instance.ShowToast("保護通信中にエラーが発生しました。");
            _isProtectionApiCall = false;
        });
    }

    public void OnTradeCancleCallback()
    {
        // A missing card and a TradeSequenceId of -1 are both treated as having no trade.
        if (stockPlayerData is not { TradeSequenceId: not -1 and var sequence })
        {
            UIToast.instance.ShowToast("トレード情報がありません");
            return;
        }
        UIDialogCommon.Open(new()
        {
            Title = "確認", Description = "トレードから取り下げますか？",
            OnClickOk = () => ClubTradeCancelRequestPacket.Request(sequence, _ =>
            {
                UIToast.instance.ShowToast("トレードを取り下げました");
                CloseAfterChange();
            }),
        });
    }

    /// <summary>The card is no longer what the dialogs above the stock show.</summary>
    internal static void CloseAfterChange()
    {
        // If the stock dialog has left a callback, that alone does the work. Otherwise the team is
        // requested anew and the detail dialog's callback is called, if there is one.
        if (UIDialogStockPlayer.registClearOn is { } returnToStock)
            returnToStock();
        else
        {
            new TeamInfoRequestPacket().Request();
            UIDialogPlayerDetail.registClearOn?.Invoke();
        }
    }

    protected override void OnStart() =>
        TeamDataModel.TeamStockPlayerDictionary.ObserveAnyChanged().Subscribe(_ => ShowState()).AddTo(this);

    protected override void OnDestroy() => _rest.Dispose();

    void ShowState()
    {
        stockPlayerData = StockCards.Find(_uniquePlayerId) ?? stockPlayerData;
        if (stockPlayerData is not { } card)
            return;
        // The order of the arms decides. Confirmation wins over everything, then sale and trade
        // win over protection, so a protected card on sale shows ON_SALE. Protection appears only
        // for the three call types named; with another one, a protected card shows STOCK.
        stockStatusToggle.indexValue = (int)(card.StockStatusCode switch
        {
            _ when _isConfirming => eToggleIndex.ON_CONFIRMATION,
            eStockStatusCode.ON_SALE => eToggleIndex.ON_SALE,
            eStockStatusCode.ON_TRADE => eToggleIndex.ON_TRADE,
            _ when card.IsProtection && _callType is eCallType.Transfers or eCallType.TradeInClub or eCallType.Training =>
                eToggleIndex.ON_PROTECTION,
            _ => eToggleIndex.STOCK,
        });
        protectionToggle.booleanValue = card.IsProtection;
        // This is the same condition that IsFree refuses. Grey buttons can still be tapped, and
        // the toast then tells why nothing happens.
        var isOff = card.IsProtection || SellingOrTradingCheck();
        freeContractButton.kind = isOff ? ButtonFace.Kind.Grey : ButtonFace.Kind.Red;
        registrationButton.kind = isOff ? ButtonFace.Kind.Grey : ButtonFace.Kind.Yellow;
    }
}
