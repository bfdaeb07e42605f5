namespace Kiv.Client.Player;

public sealed partial class UIDialogStockPlayer : UIDialog
{
    /// <summary>What the cards are looked through for.</summary>
    public enum eCallType { TeamData, Transfers, TradeInClub, MatchStockPlayer, Training }

    public sealed class UIDialogStockPlayerArgument : UIArgument
    {
        public eCallType callType;
        /// <summary>The place on the market that is being filled.</summary>
        public int transferSlotId;
    }
}
