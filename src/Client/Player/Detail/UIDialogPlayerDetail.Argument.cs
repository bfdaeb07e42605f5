using Kiv.Protocol;

namespace Kiv.Client.Player;

public sealed partial class UIDialogPlayerDetail : UIDialog<UIDialogPlayerDetail, UIDialogPlayerDetail.UIDialogPlayerDitailArgument>
{
    /// <summary>From where the card is looked at; it decides what stands below its data.</summary>
    public enum eParts
    {
        ForStock, ForShop, ForRegist, ForAlbum, ForBuying, ForSelling, ForTransfer, ForDefault, TradeInClub, ForExpire, TradeDetailInClub,
        ForTournament,
        ForTraining, ForPackAgent, ForAgentPlayerList,
    }

    /// <summary>The card, and the list to page through. The dialog reads it a frame after it was asked for.</summary>
    public sealed class UIDialogPlayerDitailArgument : UIArgument
    {
        /// <summary>-1 is the own team.</summary>
        public int teamId = -1;
        public int playerMasterId;
        public long UniquePlayerId;
        public TeamStockPlayerResponseEntity? registionPlayerData;
        public eBattingOrderCode battingOrderCode = eBattingOrderCode.INVALID;
        public AgentPlayerResponseEntity? agentPlayer;
        public eParts parts;

        public string? transferText;
        public int transferSlotId, transferTeamId, transferPrice;

        /// <summary>For cards that no record describes.</summary>
        public List<int>? skillIdList, combinationIdList;

        public List<TeamStockPlayerResponseEntity>? teamStockPlayerList;
        public List<AgentPlayerResponseEntity>? listupPlayerList;
        public List<PlayerResponseEntity>? legendAgentPlayerList;
        public List<TeamPlayerResponseEntity>? teamPlayerList;
        public List<PlayerResponseEntity>? agentPlayerList;
        public int curPlayerIndex;
        public bool IsFlickable;

        public eLegendAgentCardCategoryCode legendAgentCardCategoryCode = eLegendAgentCardCategoryCode.NORMAL;
        public bool legendAgentCanNotBuy, isShowAllSkill, isForExpire;

        /// <summary>The table of seasons marks those in which the card suits this place.</summary>
        public MatchSlot? matchStockPlayerSlot;
        /// <summary>The card is only looked at, while its release waits for a yes.</summary>
        public bool isConfirming;
        /// <summary>What the list was opened for from which the card comes.</summary>
        public UIDialogStockPlayer.eCallType callType;

        /// <summary>Another season can be chosen, which changes the lineup only for trying out.</summary>
        public bool isSimulationMode;
        public Action<int, long>? actionChangeSeasonCallback;
        public Action? actionDialogCloseCallback;
    }
}
