namespace Kiv.Client.Shop;

/// <summary>Opens a pack that was received, and turns over its cards.</summary>
public sealed class UIDialogPackEffect : UIDialog<UIDialogPackEffect, UIDialogPackEffect.Argument>
{
    public sealed class Argument : UIArgument
    {
        public int packId;
        /// <summary>The picture of the closed pack.</summary>
        public string bag = PackLook.Sealed;
        /// <summary>In the order in which they are dealt.</summary>
        public List<int> playerIdList = [];
        public Action? OnClose;
    }

    public PackEffect packEffect = null!;

    /// <summary>False when nothing opens; nobody will close it then.</summary>
    public static bool Open(int packId, List<int> playerIdList, Action onClose, string bag = PackLook.Sealed) =>
        Open(new() { packId = packId, bag = bag, playerIdList = playerIdList, OnClose = onClose }) != null;

    protected override void OnStart() => packEffect.Initialize(Said.bag, Said.playerIdList);

    public void SkipPackEffect() => packEffect.EffectSkip();

    public override void OnCloseCallback() => Close();

    /// <summary>While cards are still dealt, this only hurries them.</summary>
    public override void Close()
    {
        if (packEffect.isBusyAnimation)
        {
            SkipPackEffect();
            return;
        }
        if (Said.OnClose is { } callback)
        {
            Said.OnClose = null;
            callback();
        }
        base.Close();
    }
}
