namespace Kiv.Client.Player;

public sealed partial class UIDialogPlayerEndShuffleDetail : UIDialog
{
    public enum eParts { ForShuffleEnd }

    /// <summary>The card that comes back from its training.</summary>
    public sealed class UIDialogPlayerEndShuffleDitailArgument : UIArgument
    {
        public int playerMasterId;
        public long UniquePlayerId;
        public eParts parts;
    }
}
