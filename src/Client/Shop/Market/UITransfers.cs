/*
 * Draws the market page from TransferDataModel: the season's remaining signings, the countdown to
 * the next list, and the two rows of slots. OnStart subscribes to the model and draws once; after
 * that each change leads to Show, which rebuilds everything from the current values. Refreshes
 * only send the info request, and the drawing follows from the model and IsChangeUI.
 */
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>The market's page: what the team offers, and what others do.</summary>
public sealed class UITransfers : Component
{
    public Text restAgreementCount = null!, notAvailableText = null!;
    public List<UITransfersItem> firePlayerList = [], marketPalyerList = [];
    public SceneObject notAvailable = null!, barrier = null!;
    public TransferCountDown countdown = null!;

    /// <summary>Many offers end at the same moment.</summary>
    internal static readonly Burst RefreshSoon = new(Refresh);

    /// <summary>
    /// Sends its own request and does not go through RefreshSoon, because this one confirms itself
    /// with a toast.
    /// </summary>
    public void OnClickUpdateButtonCallback() => new TransferInfoRequestPacket().Request(_ =>
    {
        TransferDataModel.IsChangeUI.OnNext(Unit.Default);
        UIToast.instance.ShowToast("最新の情報に更新しました");
    });

    protected override void OnStart()
    {
        // One answer can change the lists, the status and the count together. The debounce gathers
        // these signals, so that the page is drawn once for all of them.
        TransferDataModel.TransferTeamPlayerList.ObserveAnyChanged()
            .Merge(TransferDataModel.MarketTransferTeamPlayerList.ObserveAnyChanged())
            .Merge(TransferDataModel.IsChangeUI).Merge(TransferDataModel.TeamTransferStatusCode.AsUnitObservable())
            .Merge(TransferDataModel.Count.AsUnitObservable())
            .DebounceFrame(1, Game.Current.LateFrames).Subscribe(_ => Show()).AddTo(this);
        // Draws at once, as the debounced subscription would act a frame later at the earliest.
        Show();
        barrier.SetActive(!UIDialogGuide.IsSeen(UIDialogGuide.eType.Transfer));
    }

    /// <summary>The player has come here, and the guide with him: no tap was quicker.</summary>
    public void ClearBarrier() => barrier.SetActive(false);

    static void Refresh() => new TransferInfoRequestPacket().Request(_ => TransferDataModel.IsChangeUI.OnNext(Unit.Default));

    void Show()
    {
        notAvailable.SetActive(TransferDataModel.TeamTransferStatusCode.Value != eTeamTransferStatusCode.OPEN);
        notAvailableText.Content = $"移籍機能を解放するには\nトロフィーを{KivUtilityConstants.TutorialEndTrophyNum}個以上\n必要です";
        var left = TransferDataModel.SignLimit.Value - TransferDataModel.Count.Value;
        restAgreementCount.Content = $"今シーズンあと<color=#00ffff><size=28>{left}</size></color>人獲得できます";
        // A time that is already past shows zero and calls nothing back. Otherwise each Show with
        // an old time would trigger a refresh, and that refresh another Show.
        countdown.Initialize(TransferDataModel.RefreshListDateTime.Value, RefreshSoon.Trigger);
        ShowSlots(firePlayerList, TransferDataModel.TransferTeamPlayerList, UITransfersItem.eTransferType.Buying);
        ShowSlots(marketPalyerList, TransferDataModel.MarketTransferTeamPlayerList, UITransfersItem.eTransferType.Selling);
    }

    /// <summary>Places of which the server says nothing stay away.</summary>
    static void ShowSlots(
        List<UITransfersItem> views, IReadOnlyList<TransferTeamPlayerResponseEntity> slots, UITransfersItem.eTransferType type)
    {
        // With 4 views and 3 slots the last view is hidden. Slots beyond the number of views are
        // not drawn.
        for (var i = 0; i < views.Count; i++)
        {
            views[i].Owner.SetActive(i < slots.Count);
            if (i < slots.Count)
                views[i].Show(i, slots[i], type);
        }
    }
}
