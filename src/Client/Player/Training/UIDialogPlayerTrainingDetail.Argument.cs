/*
 * Holds what is handed to the training dialog: the card by its ids, the parts to show and, if
 * given, the list that the card belongs to.
 */
using Kiv.Protocol;

namespace Kiv.Client.Player;

public sealed partial class UIDialogPlayerTrainingDetail : UIDialog
{
    public enum eParts { ForShuffleConfirmation, ForTrainingCancel }

    public sealed class UIDialogPlayerTrainingDitailArgument : UIArgument
    {
        public int playerMasterId;
        public long UniquePlayerId;
        public eParts parts;
        public List<TeamStockPlayerResponseEntity>? teamStockPlayerList;
        /// <summary>The card's place in the list.</summary>
        public int curPlayerIndex;
    }
}
