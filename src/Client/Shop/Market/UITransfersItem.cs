/*
 * Draws one slot of the market page and answers taps on it. Show stores the slot, its index and
 * its type first, because the price, the texts, the countdown's end and the taps all read them
 * later. It compares the card and status with those of the previous drawing to decide which
 * animations to play. A tap goes by status and type: own cards may need requests before their
 * detail opens, while market cards open it directly.
 */
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;
using SkiaSharp;
using eParts = Kiv.Client.Player.UIDialogPlayerDetail.eParts;
using eStatus = Kiv.Protocol.eTeamTransferPlayerStatusCode;

namespace Kiv.Client.Shop;

/// <summary>One place on the market, the team's own or another's.</summary>
public sealed class UITransfersItem : Component
{
    /// <summary>Seen from the card: others buy from the own places, and sell on the market.</summary>
    public enum eTransferType { Buying, Selling }

    static readonly SKColor Gone = new(128, 128, 128), OwnDeal = new(216, 40, 28), OthersDeal = new(36, 99, 216);

    public PlayerIconPresenter playerIcon = null!;
    public SceneObject keyMask = null!, unsetButton = null!, resetTimeBg = null!, cardObj = null!;
    public Text priceText = null!, unlockText = null!;
    public TransferCountDown countdown = null!;
    public AtlasImage contractIcon = null!;
    public UIAnimation stamp = null!;
    /// <summary>The card is sold, and its money waits to be fetched.</summary>
    SceneObject m_MoneyBadge = null!;
    public UIAnimation playerIconAnim = null!;
    UIAnimation m_KeyAnim = null!;
    Particles m_KeyBurst = null!;

    int _index;
    TransferTeamPlayerResponseEntity _slot = new();
    eTransferType _type;
    /// <summary>What changes moves; what is drawn first is there.</summary>
    (long Card, eStatus Status)? _shown;

    /// <summary>The team gets what it asks for its own cards, and pays the market's fee for others'.</summary>
    int Price => _slot.Price + (_type == eTransferType.Selling ? _slot.Fee : 0);
    /// <summary>
    /// The flag lets the same status read differently on an own place and on the market.
    /// </summary>
    string StateText => ConvertFromDefine.GetTranserText(_slot.TeamTransferPlayerStatusCode, _type == eTransferType.Buying);

    public void Show(int index, TransferTeamPlayerResponseEntity slot, eTransferType type)
    {
        (_index, _slot, _type) = (index, slot, type);
        var status = slot.TeamTransferPlayerStatusCode;
        var hasCard = slot.UniquePlayerId > 0;
        // Taken before _shown is overwritten, since the comparisons below need the previous
        // drawing. It is null the first time.
        var before = _shown;
        // Stored ahead of the return for empty places, so that a card put into one later is seen
        // as a change.
        _shown = (slot.UniquePlayerId, status);
        // A place that has just been unlocked keeps its mask until the key animation takes it
        // away. A redraw during that animation must not switch the mask off early, hence the look
        // at isTransiting; a locked place gets its mask in any case.
        if (status != eStatus.LOCK && before?.Status == eStatus.LOCK)
            KeyImageAnimationStart();
        else if (status == eStatus.LOCK || !m_KeyAnim.isTransiting)
            keyMask.SetActive(status == eStatus.LOCK);
        unlockText.Content = $"{UnlockRank()}で解放";
        unsetButton.SetActive(status == eStatus.EMPTY);
        cardObj.SetActive(hasCard);
        // Without a card there is no price, face, time or stamp to draw, and the hidden cardObj
        // covers what was there before.
        if (!hasCard)
            return;
        // A price of 1,000 with a fee of 100 reads 1,100 on the market, but 1,000 on an own place.
        priceText.Content = string.Format(KivTextConstants.Gold, Price);
        playerIcon.SetDisplayData(MasterDataModelUtility.GetPlayerMasterById(slot.PlayerId),
            slot.TeamId == TeamDataModel.TeamId, null, false, false, false);
        playerIcon.PlayerFaceColorSet(status == eStatus.REGIST ? SKColors.White : Gone);
        ShowTime(status);
        // Only another card in the same place moves; a mere change of status does not, nor does
        // the first drawing.
        if (before is not null && before.Value.Card != slot.UniquePlayerId)
            playerIconAnim.Show();
        // Card and status are compared together: the same card going from SIGN to CLOSE counts as
        // new, a redraw with equal values does not.
        ShowStamp(status, before != _shown);
        m_MoneyBadge.SetActive(status == eStatus.SIGN);
    }

    /// <summary>The team's league has risen, and the place with it.</summary>
    void KeyImageAnimationStart()
    {
        m_KeyBurst.Play();
        m_KeyAnim.Hide(false, () => keyMask.SetActive(false));
    }

    // ---- taps

    public void OnClick()
    {
        // Comes before the type, so a locked place on either side names its rank and opens
        // nothing.
        if (_slot.TeamTransferPlayerStatusCode == eStatus.LOCK)
            UIToast.instance.ShowToast($"リーグランク{UnlockRank()}になると\n解放されます");
        else if (_type == eTransferType.Selling)
            OnMarketPlayerCallback();
        else if (_slot.TeamTransferPlayerStatusCode == eStatus.EMPTY)
            UIDialogStockPlayer.Open(new() { callType = UIDialogStockPlayer.eCallType.Transfers, transferSlotId = _slot.SlotId });
        else
            OnFirePlayerCallback();
    }

    /// <summary>An own card: what it has brought is collected first, and its place is freed when that is possible.</summary>
    void OnFirePlayerCallback()
    {
        var detail = Detail(_slot.TeamTransferPlayerStatusCode == eStatus.EXPIRE ? eParts.ForExpire : eParts.ForTransfer);
        // A redraw can replace _slot while a request is under way. The callbacks therefore work
        // with the slot that was tapped, and the detail is built before anything is sent.
        var slot = _slot;
        // The place can be freed from the very moment of its recovery time, not only after it.
        var canBeCleared = ApiTimeUtil.ToDateTime(slot.recoveryTime) <= ApiTimeUtil.UtcNow.CurrentValue;
        switch (slot.TeamTransferPlayerStatusCode)
        {
            case eStatus.SIGN:
                // The detail opens from the success callback, so the money is in before the place
                // is cleared and the card shown.
                TransferWithdrawRequestPacket.Request(slot.SlotId, slot.UniquePlayerId, _ =>
                {
                    UIToast.instance.ShowToast($"契約金{slot.Price:#,0}ゴールドを受け取りました");
                    Open(canBeCleared);
                });
                break;
            case eStatus.CLOSE:
                Open(canBeCleared);
                break;
            case eStatus.EXPIRE:
                detail.isForExpire = true;
                // An expired offer is cleared whatever its recovery time says, and the flag lets
                // the detail treat it as one to be offered again.
                Open(true);
                break;
            default:
                // Anything else, such as a card still on offer, is only looked at and stays in its
                // place.
                Open(false);
                break;
        }

        void Open(bool clears)
        {
            if (clears)
                TransferClearRequestPacket.Request(slot.SlotId, _ => UIDialogPlayerDetail.Open(detail));
            else
                UIDialogPlayerDetail.Open(detail);
        }
    }

    void OnMarketPlayerCallback()
    {
        // Only a card still on offer can be bought; a sold one opens the part that merely tells
        // its state.
        var isOpen = _slot.TeamTransferPlayerStatusCode == eStatus.REGIST;
        var detail = Detail(isOpen ? eParts.ForBuying : eParts.ForTransfer);
        detail.IsFlickable = true;
        // Looked up by card and not taken from _index, since the list may have changed since this
        // place was drawn.
        detail.curPlayerIndex =
            TransferDataModel.MarketTransferTeamPlayerList.FindIndex(slot => slot.UniquePlayerId == _slot.UniquePlayerId);
        detail.teamId = detail.transferTeamId = _slot.TeamId;
        UIDialogPlayerDetail.Open(detail);
    }

    /// <summary>
    /// Price already holds the fee for market cards, so the buying part shows and confirms the full
    /// sum without adding anything.
    /// </summary>
    UIDialogPlayerDetail.UIDialogPlayerDitailArgument Detail(eParts parts) => new()
    {
        parts = parts, transferText = StateText, transferSlotId = _slot.SlotId, transferPrice = Price,
        UniquePlayerId = _slot.UniquePlayerId, playerMasterId = _slot.PlayerId, skillIdList = _slot.SkillIdList,
        combinationIdList = _slot.CombinationIdList,
    };

    // ---- states

    void ShowTime(eStatus status)
    {
        resetTimeBg.SetActive(status is eStatus.REGIST or eStatus.SIGN or eStatus.CLOSE or eStatus.EXPIRE);
        // A card on offer counts down to the end of the offer, the other states to the time when
        // the place can be freed.
        var end = ApiTimeUtil.ToDateTime(status == eStatus.REGIST ? _slot.expireTime : _slot.recoveryTime);
        // EXPIRE is over at once, and so are the other states once their time has passed. A REGIST
        // slot whose time is past goes to Initialize all the same: that shows zero without a
        // callback, and so no redraw starts another refresh.
        if (status == eStatus.EXPIRE || status != eStatus.REGIST && end <= ApiTimeUtil.UtcNow.CurrentValue)
            OnCountDownEnd();
        else
            countdown.Initialize(end, OnCountDownEnd);
    }

    void OnCountDownEnd()
    {
        countdown.Clear();
        countdown.timeText.Content = "終了";
        // Only the end of an offer asks for new data, because the slot's status is then out of
        // date. For the other states the text is enough.
        if (_slot.TeamTransferPlayerStatusCode == eStatus.REGIST)
            UITransfers.RefreshSoon.Trigger();
    }

    /// <summary>Red on what the team has done, blue where others were faster.</summary>
    void ShowStamp(eStatus status, bool isNew)
    {
        var isStamped = status is eStatus.SIGN or eStatus.CLOSE or eStatus.BOUGHT or eStatus.SOLD_OUT;
        stamp.Owner.SetActive(isStamped);
        contractIcon.Color = status == eStatus.SOLD_OUT ? OthersDeal : OwnDeal;
        if (isStamped && isNew)
            stamp.Show();
    }

    /// <summary>
    /// Indices count from zero within each row: the third own place and the ninth and tenth on the
    /// market name silver, the fourth and the last two listed name platinum. Other places name no
    /// rank.
    /// </summary>
    string UnlockRank() => (_type, _index) switch
    {
        (eTransferType.Buying, 2) or (eTransferType.Selling, 8 or 9) => ConvertFromDefine.GetLeagueRankName(eLeagueRankCode.SILVER),
        (eTransferType.Buying, 3) or (eTransferType.Selling, 10 or 11) => ConvertFromDefine.GetLeagueRankName(eLeagueRankCode.PLATINUM),
        _ => "",
    };
}
