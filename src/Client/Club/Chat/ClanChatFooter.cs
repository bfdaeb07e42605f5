/*
 * Drives the buttons around the chat list: jumps to the end, to the first unread message and to
 * offers outside the view, plus posting and trading. OnStart sets up the subscriptions; from then
 * on the scroll position, the visible range and changes in the messages decide which buttons
 * appear. ShowWays gives each trade button its count and target index, and a click brings that
 * index back through OnClickJump to JumpTo. Appear makes sure that a button's entrance plays only
 * when it becomes visible.
 */
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>Below the chat: what the player can do in it, and ways to where something waits.</summary>
public sealed class ClanChatFooter : Component
{
    const float JumpSeconds = 1, BottomSeconds = 0.5f;
    /// <summary>Where a message is not covered, as a share of the view.</summary>
    const float BelowButtons = 0.1f;

    ScrollerClanChat m_RecyclingScroller = null!;
    ClubChatTradeButton m_TradeButtonUp = null!, m_TradeButtonDown = null!;
    UIAnimation m_AnimToBottom = null!, m_AnimToNewMessage = null!;
    /// <summary>Hold the buttons at the edges, so that they lie on no message.</summary>
    SceneObject m_Above = null!, m_Below = null!;
    CompositeToggleBase m_TradeRemainToggle = null!, m_YellRemainToggle = null!;

    ScrollView Scroll => m_RecyclingScroller.ScrollView;

    /// <summary>
    /// The tolerance absorbs rounding in the scroll position: with a ScrollSize of 500, a position
    /// of 499.95 counts as the end.
    /// </summary>
    bool IsAtBottom => m_RecyclingScroller.ScrollPosition >= m_RecyclingScroller.ScrollSize - 0.1f;

    protected override void OnStart()
    {
        // The answer must hold for two frames before it takes effect, so a brief jump while the
        // list reloads does not make the button flicker.
        this.WatchEachFrame(footer => footer.IsAtBottom).DebounceFrame(2, Game.Current.UpdateFrames).Subscribe(atBottom =>
        {
            m_AnimToBottom.Appear(!atBottom);
            m_Below.SetActive(!atBottom);
            // Ends leftover momentum at the bottom, but never while the player is still dragging.
            if (atBottom && !Scroll.IsDragging)
                Scroll.StopMovement();
        }).AddTo(this);
        var range = this.WatchEachFrame(footer =>
            (footer.m_RecyclingScroller.FirstVisibleIndex, footer.m_RecyclingScroller.LastVisibleIndex));
        // Messages are watched as well as the range, because an offer can be added or removed
        // outside the view while the visible indexes stay the same.
        ClanDataModel.messages.ObserveAnyChanged().Merge(range.AsUnitObservable()).Subscribe(_ => ShowWays()).AddTo(this);
        ClanDataModel.clubMemberStatus.Subscribe(status =>
        {
            m_TradeRemainToggle.countValue = status.TradeRemainCount;
            m_YellRemainToggle.countValue = status.YellRemainCount;
        }).AddTo(this);
    }

    /// <summary>Offers, and the first unread message, that lie outside the view.</summary>
    void ShowWays()
    {
        var (first, last) = (m_RecyclingScroller.FirstVisibleIndex, m_RecyclingScroller.LastVisibleIndex);
        // No cell is visible, so there is nothing to be above or below. Hiding m_Above also hides
        // the buttons it holds.
        if (first < 0)
        {
            m_TradeButtonUp.UpdateIndex(0, 0);
            m_TradeButtonDown.UpdateIndex(0, 0);
            m_Above.SetActive(false);
            return;
        }
        // The nearest offer is the last one above and the first one below, which relies on
        // tradeIndexes being in ascending order. With offers at 2, 5, 9 and 14 and rows 6 to 10 in
        // view, the upper button gets count 2 and index 5, the lower one count 1 and index 14; 9
        // is in view and counts for neither.
        var (above, below) = (ClanDataModel.tradeIndexes.FindAll(i => i < first), ClanDataModel.tradeIndexes.FindAll(i => i > last));
        m_TradeButtonUp.UpdateIndex(above.Count, above.LastOrDefault());
        m_TradeButtonDown.UpdateIndex(below.Count, below.FirstOrDefault());
        // A negative unreadIndex means there is no row to jump to, so hasUnread alone is not
        // enough.
        var hasNewsAbove = ClanDataModel.hasUnread && ClanDataModel.unreadIndex >= 0 && ClanDataModel.unreadIndex < first;
        m_AnimToNewMessage.Appear(hasNewsAbove);
        m_Above.SetActive(hasNewsAbove || above.Count > 0);
    }

    /// <summary>
    /// The index may be negative or come from an earlier state of the list, so one outside the
    /// current rows is ignored.
    /// </summary>
    void JumpTo(int index)
    {
        if (index >= 0 && index < m_RecyclingScroller.NumberOfCells)
            m_RecyclingScroller.JumpTo(index, BelowButtons, ease: Ease.OutCubic, seconds: JumpSeconds);
    }

    public void OnClickJump(ClubChatTradeButton button) => JumpTo(button.indexToJump);
    public void OnClickToNewMessage() => JumpTo(ClanDataModel.unreadIndex);

    public void OnClickToButtom()
    {
        if (m_RecyclingScroller.NumberOfCells > 0)
            m_RecyclingScroller.JumpTo(m_RecyclingScroller.NumberOfCells - 1, ease: Ease.OutSine, seconds: BottomSeconds);
    }

    public void OnClickPostMessage()
    {
        // Declared before the call because OnClickOk captures the variable; it is assigned by the
        // time the player can press the button.
        UIDialogClanChatInput? dialog = null;
        dialog = UIDialogClanChatInput.Open(new()
        {
            Title = "発言", Buttons = UIDialogCommon.eButtons.Single, characterLimit = KivUtilityConstants.ClubChatRequestTextLength,
            FocusedNotCheck = true, OkText = "送信", DoNotClose = true, OnClickOk = () => Send(dialog!),
        });
    }

    /// <summary>
    /// DoNotClose leaves closing to this method. The dialog closes only in the answer's callback,
    /// so the typed text stays there until then. Blank text is refused without a request.
    /// </summary>
    static void Send(UIDialogClanChatInput dialog)
    {
        if (string.IsNullOrWhiteSpace(dialog.text))
            UIToast.instance.ShowToast("メッセージが入力されていません");
        else
            ClubChatSendRequestPacket.Request(dialog.text, _ => dialog.Close()).AddTo(dialog);
    }

    public void OnClickTrade()
    {
        if (ClubTime.TradeIsLocked)
            UIToast.instance.ShowToast(ClubTime.TradeLockText);
        else
            UIDialogStockPlayer.Open(new() { callType = UIDialogStockPlayer.eCallType.TradeInClub });
    }
}

static class FloatingButton
{
    /// <summary>Comes with its movement, and goes at once.</summary>
    public static void Appear(this UIAnimation button, bool visible)
    {
        // ShowWays calls this again whenever the range changes; without this return, Show would
        // restart the movement of a button already in view.
        if (button.Owner.ActiveSelf == visible)
            return;
        button.Owner.SetActive(visible);
        if (visible)
            button.Show();
    }
}

/// <summary>Leads to the nearest offer outside the view, and tells how many there are.</summary>
public sealed class ClubChatTradeButton : Component
{
    UIAnimation m_Anim = null!;
    Text m_TextCount = null!;

    public int indexToJump { get; private set; }

    public void OnClick() => Owner.GetComponentInParent<ClanChatFooter>()?.OnClickJump(this);

    /// <summary>
    /// With a count of 0 the index is only a default and the old text stays, but the button is
    /// hidden, so neither is seen or used.
    /// </summary>
    public void UpdateIndex(int count, int indexToJump)
    {
        this.indexToJump = indexToJump;
        if (count > 0)
            m_TextCount.Content = $"トレード {count}件";
        m_Anim.Appear(count > 0);
    }
}
