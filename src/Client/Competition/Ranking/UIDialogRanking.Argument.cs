/*
 * Carries a ranking answer and a callback, both null until the opener sets them.
 */
using Kiv.Protocol;

namespace Kiv.Client.Competition;

public sealed partial class UIDialogRanking : UIDialog
{
    public sealed class UIDialogRankingArgument : UIArgument
    {
        public RankingResponsePacket? RankingData;
        public Action? OnCloseCallback;
    }
}
