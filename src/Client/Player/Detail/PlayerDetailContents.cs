using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>
/// The lower part of a card's detail: what can be done with the card, or what it has done. A block is a class with a template of the
/// same name; the dialogs list them by that name, and leave out those that the game does not have.
/// </summary>
public abstract class PlayerDetailContentsPresenter : Component
{
    protected PlayerResponseEntity playerMaster = new();
    protected TeamPlayerResponseEntity? playerData;
    protected TeamStockPlayerResponseEntity? stockPlayerData;
    protected AgentPlayerResponseEntity? agentMaster;
    protected UIDialogPlayerDetail.eParts parts;

    /// <summary>Shows a card; again for the next one, when the player leafs on and the block stays.</summary>
    public abstract void Initialize(PlayerDetailContentsCreate.CreateParam param);

    public abstract bool IsTargetParts(UIDialogPlayerDetail.eParts p);

    protected void OnCancelCallback(bool isAll)
    {
        var screen = UIManager.currentScreen;
        ((isAll ? screen?.child : screen?.tail) as UIDialog)?.Close();
    }

    protected bool SellingOrTradingCheck() => stockPlayerData?.StockStatusCode.IsBusy() ?? false;
}

/// <summary>Finds the block for a card and keeps it as long as it serves.</summary>
public sealed class PlayerDetailContentsCreate : Component
{
    public readonly record struct CreateParam(UIDialogPlayerDetail.eParts parts, PlayerResponseEntity master)
    {
        public TeamStockPlayerResponseEntity? stockPlayerData { get; init; }
        public AgentPlayerResponseEntity? agentPlayer { get; init; }
        public TeamPlayerResponseEntity? playerData { get; init; }
        public PlayerResultResponseEntity? albumPlayerData { get; init; }
        /// <summary>The card that looks for a place in the team.</summary>
        public TeamStockPlayerResponseEntity? registionPlayerData { get; init; }
        public int transferSlotId { get; init; }
        public long uniquePlayerId { get; init; }
        public int transferPrice { get; init; }
        public int transferTeamId { get; init; }
        public string? transferText { get; init; }
        public eLegendAgentCardCategoryCode legendAgentCardCategoryCode { get; init; }
        public bool legendAgentCanNotBuy { get; init; }
        public bool isForExpire { get; init; }
        public bool isMyTeam { get; init; }
        /// <summary>The card is only looked at, while its release waits for a yes.</summary>
        public bool isConfirming { get; init; }
        public UIDialogStockPlayer.eCallType callType { get; init; }
    }

    /// <summary>The names of the blocks that may stand here.</summary>
    public List<string> contentsPresenterList = [];

    UIDialogPlayerDetail.eParts _currentParts;

    public PlayerDetailContentsPresenter? contents { get; private set; }

    public void CreateContents(CreateParam param)
    {
        // Cards that are protected or on offer show their state instead of what the dialog was opened for.
        if (param.stockPlayerData is { } card
            && (card.IsProtection || card.StockStatusCode is eStockStatusCode.ON_SALE or eStockStatusCode.ON_TRADE))
            param = param with { parts = UIDialogPlayerDetail.eParts.ForStock };
        if (contents != null && _currentParts != param.parts)
        {
            contents.Owner.Destroy();
            contents = null;
        }
        _currentParts = param.parts;
        // Nobody trades with himself.
        if (param.parts == UIDialogPlayerDetail.eParts.TradeDetailInClub
            && TeamDataModel.TeamStockPlayerDictionary.ContainsKey(param.uniquePlayerId))
            return;
        contents ??= Make(param.parts);
        contents?.Initialize(param);
    }

    PlayerDetailContentsPresenter? Make(UIDialogPlayerDetail.eParts parts)
    {
        var templates = Game.Current.Templates;
        var name = contentsPresenterList.Find(name => templates.Contains(name)
            && templates.PrototypeOf(name).GetComponent<PlayerDetailContentsPresenter>()!.IsTargetParts(parts));
        return name == null ? null : templates.Instantiate(name, Owner).GetComponent<PlayerDetailContentsPresenter>();
    }
}

public static class StockStatus
{
    /// <summary>On sale, offered to the club, or in training.</summary>
    public static bool IsBusy(this eStockStatusCode status) =>
        status is >= eStockStatusCode.ON_SALE and <= eStockStatusCode.ON_TRAINING_WAKEUP;

    public static bool IsTraining(this eStockStatusCode status) =>
        status is >= eStockStatusCode.ON_TRAINING_SHUFFLE and <= eStockStatusCode.ON_TRAINING_WAKEUP;

    /// <summary>What keeps the card busy.</summary>
    public static string BusyWith(this eStockStatusCode status) => status switch
    {
        eStockStatusCode.ON_SALE => "移籍",
        eStockStatusCode.ON_TRADE => "トレード",
        _ when status.IsTraining() => "トレーニング",
        _ => "",
    };
}
