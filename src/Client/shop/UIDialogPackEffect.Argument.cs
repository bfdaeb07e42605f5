namespace Kiv.Client.Shop;

public sealed partial class UIDialogPackEffect : UIDialog
{
    public sealed class Argument : UIArgument
    {
        public int packId;
        /// <summary>In the order in which they are dealt.</summary>
        public List<int> playerIdList = [];
        public Action? OnClose;
    }

    /// <summary>False when nothing opens; nobody will close it then.</summary>
    public static bool Open(int packId, List<int> playerIdList, Action onClose) =>
        Game.Current.Templates.Contains(nameof(UIDialogPackEffect))
        && UIManager.ReqDialog<UIDialogPackEffect>(
            "UI/UIDialogPackEffect", new Argument { packId = packId, playerIdList = playerIdList, OnClose = onClose }) != null;
}
