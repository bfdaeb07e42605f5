/*
 * Keeps the state of the transfer market in shared reactive values, which the page and the dialogs
 * read or subscribe to. The static constructor ties them to the response streams, so whoever sends
 * a request need not copy its answer here. IsChangeUI is apart from that: it carries no data and
 * is raised by hand.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>The transfer market: the own slots, those of others, and how many signings the season still allows.</summary>
public static class TransferDataModel
{
    /// <summary>
    /// CLOSE until an answer says otherwise, so the page starts with its notice that the market is
    /// not available.
    /// </summary>
    public static ReactiveProperty<eTeamTransferStatusCode> TeamTransferStatusCode { get; } = Store.Value(eTeamTransferStatusCode.CLOSE);
    public static ReactiveProperty<int> SignLimit { get; } = Store.Value(0);
    public static ReactiveProperty<int> Count { get; } = Store.Value(0);
    public static ReactiveProperty<DateTime> RefreshListDateTime { get; } = Store.Value(default(DateTime));
    public static ReactiveCollection<TransferTeamPlayerResponseEntity> TransferTeamPlayerList { get; } =
        Store.List<TransferTeamPlayerResponseEntity>();
    public static ReactiveCollection<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList { get; } =
        Store.List<TransferTeamPlayerResponseEntity>();

    /// <summary>The card that the last signing brought.</summary>
    public static ReactiveProperty<TeamStockPlayerResponseEntity?> TeamStockPlayer { get; } =
        Store.Value<TeamStockPlayerResponseEntity?>(null);

    /// <summary>Raised by whoever changed something here: the page draws its slots anew.</summary>
    public static Subject<Unit> IsChangeUI { get; } = new();

    /// <summary>
    /// Runs once, before the first use of any member, so no caller has to set anything up.
    /// </summary>
    static TransferDataModel()
    {
        Store.Fill(TeamTransferStatusCode, TransferInfoRequestPacket.response.Select(answer => answer.TeamTransferStatusCode));
        Store.Fill(SignLimit, TransferInfoRequestPacket.response.Select(answer => answer.SignLimit));
        Store.Fill(RefreshListDateTime, TransferInfoRequestPacket.response.Select(answer => answer.RefreshListDateTime));
        // Two answers feed the count. After a signing the remaining number is right without
        // another info request: with a limit of 5, an answer that says 3 leaves 2.
        Store.Fill(Count,
            TransferInfoRequestPacket.response.Select(answer => answer.Count),
            TransferSignRequestPacket.response.Select(answer => answer.Count));
        // Both lists follow the interface and not one packet, so any answer that implements it
        // replaces them.
        Store.Fill(TransferTeamPlayerList, ResponseStreams.Of<IHasTransferLists>().Select(answer => answer.TransferTeamPlayerList));
        Store.Fill(MarketTransferTeamPlayerList,
            ResponseStreams.Of<IHasTransferLists>().Select(answer => answer.MarketTransferTeamPlayerList));
        Store.Fill(card => TeamStockPlayer.Value = card, TransferSignRequestPacket.response.Select(answer => answer.TeamStockPlayer));
    }
}
