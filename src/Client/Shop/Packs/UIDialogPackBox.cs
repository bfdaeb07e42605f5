/*
 * Lists the packs the team has not opened yet and opens them one at a time. The dialog binds the
 * rows of a recycling scroller to TeamDataModel.PackCollection by index and reloads them whenever
 * that collection changes. A row sends the open request, works out which players are new, adds the
 * answer to the stock and hands the cards to UIDialogFivePackEffect. PackDetailButton shows and
 * hides the balloon of the row it sits in, and PackLook turns the rates of a pack into a rank and
 * a sprite name.
 */
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Rewards;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>The packs that wait to be opened.</summary>
public sealed class UIDialogPackBox : UIDialog
{
    const double BetweenRows = 0.1;
    /// <summary>More leave no room for the hint.</summary>
    const int FewPacks = 2;

    public RecyclingScrollerController packListScroll = null!;
    public PackBoxPresenter cellViewTemplate = null!;
    public SceneObject notDataPanel = null!;
    SceneObject m_Hint = null!;

    protected override void OnStart()
    {
        // Rows look up their pack by index when they are bound, so a change in the collection
        // reaches them only through the reload in ShowPacks.
        packListScroll.SetRows(cellViewTemplate, () => TeamDataModel.PackCollection.Count,
            (row, index) => row.SetData(TeamDataModel.PackCollection[index]));
        ShowPacks();
        // This has to follow ShowPacks, whose reload fills the cells. Each row starts 0.1 seconds
        // after the one before: the first at 0, the third at 0.2.
        foreach (var (row, turn) in packListScroll.ShownCells.Select((cell, turn) => ((PackBoxPresenter)cell, turn)).ToArray())
            row.SlideIn(BetweenRows * turn);
        TeamDataModel.PackCollection.ObserveAnyChanged().Subscribe(_ => ShowPacks()).AddTo(this);
    }

    void ShowPacks()
    {
        notDataPanel.SetActive(TeamDataModel.PackCollection.Count == 0);
        m_Hint.SetActive(TeamDataModel.PackCollection.Count <= FewPacks);
        // Handing back the present position keeps the list where the player has scrolled it.
        packListScroll.ReloadData(packListScroll.NormalizedPosition);
    }
}

/// <summary>One kind of pack, with how many of it there are.</summary>
public sealed class PackBoxPresenter : RecyclingCell
{
    /// <summary>One pack at a time, whichever row it comes from.</summary>
    static readonly PerGame<bool> IsOpening = new();

    public Text titleText = null!, packAmountText = null!, baloonDescriptionText = null!;
    public SceneObject baloonObj = null!, newImage = null!;
    public AtlasImage packImage = null!;
    public UIAnimation animPanel = null!;

    PackBoxResponseEntity _pack = new();

    public void SetData(PackBoxResponseEntity pack)
    {
        _pack = pack;
        titleText.Content = pack.PackName;
        packImage.spriteName = PackLook.SpriteOf(pack.AgentStepPlayerList);
        packAmountText.Content = $"{pack.Amount}";
        baloonDescriptionText.Content = pack.Description;
        newImage.SetActive(pack.NewFlag);
        // The row is used again for other packs, so a balloon opened for the last one must not
        // stay.
        baloonObj.SetActive(false);
    }

    public void SlideIn(double delay)
    {
        animPanel.Hide(true);
        Observable.Timer(TimeSpan.FromSeconds(delay)).Subscribe(_ => animPanel.Show()).AddTo(this);
    }

    public void OnClickPackDetailBtnEnter() => baloonObj.SetActive(true);
    public void OnClickPackDetailBtnExit() => baloonObj.SetActive(false);

    public void OnClickGetPlayerList() =>
        UIDialogAgentPlayerList.Open(new() { agentTypeCode = eAgentTypeCode.PACK_AGENT, agentStepPlayerList = _pack.AgentStepPlayerList });

    public void OnClickPackOpen()
    {
        if (IsOpening.Value)
            return;
        // Checked before the request, so a full stock costs no pack.
        if (isCheckStockPlayerCountOver())
        {
            UIToast.instance.ShowToast("ストック枠に空きがありません。");
            return;
        }
        IsOpening.Value = true;
        // The row may show another pack by the time the answer comes, so the callback keeps the
        // one that was tapped.
        var pack = _pack;
        PackBoxOpenRequestPacket.Request(pack.PackId, 1, answer =>
        {
            // Cleared here and in the failure callback; if either left it set, no row could open a
            // pack any more.
            IsOpening.Value = false;
            var opened = answer.OpenPackList.FirstOrDefault()?.GetPlayer ?? [];
            // In a moment the album knows them all.
            HashSet<int> firstSeen = [.. opened.Select(player => player.PlayerId)
                .Where(id => !GameRecordDataModelUtility.AlbumHaveCheck(id))];
            // The set above is filled at once, not lazily, so adding the players here cannot
            // change who counts as first seen.
            ClaimedRewards.StockPlayerAdd(answer.TeamStockPlayerList);
            if (opened.Count > 0)
                UIDialogFivePackEffect.Open(new() { agentPlayerResponseEntityList = opened, firstSeen = firstSeen, pack = pack });
        }, _ => IsOpening.Value = false);
    }

    /// <summary>
    /// Entries with player id -1 are not counted. With 100 places and 5 cards in the pack, 95
    /// players still pass and 96 are too many.
    /// </summary>
    bool isCheckStockPlayerCountOver() =>
        TeamDataModel.TeamStockPlayerDictionary.Values.Count(card => card.Value.PlayerId != -1)
            > MasterDataModel.GameDesign.OthersGameDesign.StockCount - _pack.PackingNumber;
}

/// <summary>Explains the pack while it is pressed, and long enough to read it after a short tap.</summary>
public sealed class PackDetailButton : Component, IPointerDown, IPointerUp
{
    static readonly TimeSpan ReadingTime = TimeSpan.FromSeconds(2);

    /// <summary>
    /// Holds the running timer; putting anything else in disposes it.
    /// </summary>
    readonly SerialDisposable _hiding = new();

    PackBoxPresenter Row => field ??= Owner.GetComponentInParent<PackBoxPresenter>(true)!;

    public void OnPointerDown(PointerEvent e)
    {
        // Stops the timer of an earlier tap, which would otherwise close the balloon under the
        // finger.
        _hiding.Disposable = Disposable.Empty;
        Row.OnClickPackDetailBtnEnter();
    }

    public void OnPointerUp(PointerEvent e) =>
        _hiding.Disposable = Observable.Timer(ReadingTime).Subscribe(_ => Row.OnClickPackDetailBtnExit());

    protected override void OnDestroy() => _hiding.Dispose();
}

/// <summary>The paper of a pack tells the least that is in it.</summary>
public static class PackLook
{
    /// <summary>Of a pack that promises nothing.</summary>
    public const string Sealed = "UI_pack";

    /// <summary>
    /// Ranks count from 0 and sprites from 1: rank 2 gives "UI_pack03".
    /// </summary>
    public static string SpriteOf(List<AgentStepPlayerResponseEntity> steps) =>
        PromiseOf(steps) is { } least ? $"{Sealed}{(int)least + 1:D2}" : Sealed;

    /// <summary>The lowest rank that the pack holds, where that says something.</summary>
    public static eCardRarityCode? PromiseOf(List<AgentStepPlayerResponseEntity> steps)
    {
        // Only the first slot of the first step is judged. A missing list, or one without steps or
        // slots, promises nothing.
        if (steps is not [{ AgentSlotList: [var slot, ..] }, ..])
            return null;
        // The order must match the values of eCardRarityCode, as the index is cast to it. Rates 0,
        // 0, 0.9, 0.1, 0 give index 2. Index 0 is the lowest rank and says nothing, and -1 means
        // that no rate is above 0; both give null.
        float[] rates = [slot.NormalRate, slot.RareRate, slot.SuperRareRate, slot.UltraRareRate, slot.LpRareRate];
        return Array.FindIndex(rates, rate => rate > 0) is > 0 and var least ? (eCardRarityCode)least : null;
    }
}
