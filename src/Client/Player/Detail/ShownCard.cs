/*
 * Works out which card the detail dialog shows, with its master data, its team, stock or album
 * record, its skills and its combinations. Move picks the source by arg.parts, steps through the
 * matching list with Next and ends in Show, which sets Master. Move(0) has to come first, as
 * Master is empty until then. The index is kept here, but ids, parts and prices of the chosen card
 * go back into the argument, where the dialog reads them.
 */
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Shop;
using Kiv.Protocol;
using eParts = Kiv.Client.Player.UIDialogPlayerDetail.eParts;

namespace Kiv.Client.Player;

/// <summary>
/// The card that the detail dialog shows, out of the list that was handed to it. Leafing on goes round in a circle, and writes into
/// what the dialog was opened with.
/// </summary>
public sealed class ShownCard(UIDialogPlayerDetail.UIDialogPlayerDitailArgument arg)
{
    int _index = arg.curPlayerIndex;

    public PlayerResponseEntity Master { get; private set; } = new();
    public TeamPlayerResponseEntity? TeamCard { get; private set; }
    public TeamStockPlayerResponseEntity? StockCard { get; private set; }
    public PlayerResultResponseEntity? AlbumRecord { get; private set; }

    public bool IsMyTeam => arg.teamId == -1 || arg.teamId == TeamDataModel.TeamId;
    public bool IsFielder => Master.FieldCode != eFieldCode.PITCHER;
    /// <summary>Cards that the album only knows from hearsay have no picture there.</summary>
    public bool IsKnown =>
        arg.parts != eParts.ForAlbum || GameRecordDataModel.PlayerResultList.Any(result => result.PlayerId == Master.PlayerId);
    public int AnonymousPicture => KivDataUtility.AnonymousPictureOf(Master);

    /// <summary>
    /// The first source that exists wins: stock card, team card, a list from the opener, the
    /// master. A record with an empty list still wins, as only null falls through, while an empty
    /// list from the opener is passed over.
    /// </summary>
    public List<int> Skills =>
        StockCard?.SkillIdList ?? TeamCard?.SkillIdList
        ?? (arg.skillIdList is { Count: > 0 } said ? said : Master.SkillList.ConvertAll(skill => skill.SkillId));
    public List<int> Combinations =>
        StockCard?.CombinationIdList ?? TeamCard?.CombinationIdList
            ?? (arg.combinationIdList is { Count: > 0 } said ? said : Master.CombinationIdList);

    /// <summary>False when there is nothing to show.</summary>
    public bool Move(int offset)
    {
        switch (arg.parts)
        {
            case eParts.ForShop or eParts.ForPackAgent:
                // Without a list, arg.agentPlayer stays as the opener set it; only if that is null
                // too does the legend list count.
                if (Next(arg.listupPlayerList, offset) is { } offered)
                    arg.agentPlayer = offered;
                if (arg.agentPlayer is { } agent)
                {
                    // A stock record is built from the agent's ids, so that Skills, Combinations
                    // and the summary can read it like a card in stock.
                    StockCard = MadeUp(agent.UniquePlayerId, agent.PlayerId, agent.SkillIdList, agent.CombinationIdList);
                    Show(agent.PlayerId);
                }
                else
                    Show(Next(arg.legendAgentPlayerList, offset));
                break;
            case eParts.ForAgentPlayerList:
                Show(Next(arg.agentPlayerList, offset));
                break;
            case eParts.ForAlbum:
                // The album leafs through what it shows; others only look a card up.
                AlbumRecord = arg.IsFlickable
                    ? Next(GameRecordDataModel.PlayerResultList_Filter, offset)
                    : GameRecordDataModel.PlayerResultList.FirstOrDefault(result => result.PlayerId == arg.playerMasterId);
                Show(AlbumRecord?.PlayerId);
                break;
            case eParts.ForRegist or eParts.ForTournament or eParts.ForDefault:
                TeamCard = Next(arg.teamPlayerList, offset);
                Show(TeamCard?.PlayerId);
                // With a single card there is no leafing, so the order code from the opener stays.
                if (arg.parts == eParts.ForDefault && TeamCard != null && arg.teamPlayerList!.Count > 1)
                    arg.battingOrderCode = PlaceInLineup(TeamCard.UniquePlayerId);
                break;
            case eParts.ForExpire:
                // The stock record may be missing; Master still comes from the opener's id.
                StockCard = Owned(arg.UniquePlayerId);
                Show(arg.playerMasterId);
                break;
            case eParts.ForBuying or eParts.ForTransfer or eParts.TradeDetailInClub:
                // TakeFromMarket rewrites the argument, so it must run before the lines below read
                // it. For the own team and for a trade detail the offset has no effect and the
                // named card stays.
                if (arg.parts != eParts.TradeDetailInClub && !IsMyTeam)
                    TakeFromMarket(offset);
                StockCard = MadeUp(arg.UniquePlayerId, arg.playerMasterId, arg.skillIdList ?? [], arg.combinationIdList ?? []);
                Show(arg.playerMasterId);
                break;
            // Serves ForStock, ForSelling, TradeInClub and ForTraining. Without a list StockCard
            // stays null, and Show falls back to the opener's id.
            default:
                // The list may be older than the last tap on the lock.
                if (Next(arg.teamStockPlayerList, offset) is { } card)
                {
                    StockCard = Owned(card.UniquePlayerId) ?? card;
                    arg.UniquePlayerId = card.UniquePlayerId;
                }
                Show(StockCard?.PlayerId);
                break;
        }
        return Master.PlayerId > 0;
    }

    /// <summary>The order of the deck in use.</summary>
    static eBattingOrderCode PlaceInLineup(long uniquePlayerId)
    {
        if (!TeamDataModel.TeamDeckDictionary.TryGetValue(TeamDataModel.TeamInfo.Value.Deck.Value, out var deck))
            return eBattingOrderCode.INVALID;
        // The index in the starting list decides the order code. Fielders are searched first, then
        // pitchers; a card in neither list gets INVALID.
        if (deck.Value.startingFielderIdList.IndexOf(uniquePlayerId) is >= 0 and var fielder)
            return ConvertToDefine.GetFielderBattingOrderCode(fielder);
        return deck.Value.startingPitcherIdList.IndexOf(uniquePlayerId) is >= 0 and var pitcher
            ? ConvertToDefine.GetPitcherBattingOrderCode(pitcher)
            : eBattingOrderCode.INVALID;
    }

    void TakeFromMarket(int offset)
    {
        var market = TransferDataModel.MarketTransferTeamPlayerList
            .Where(card => card.TeamTransferPlayerStatusCode is not (
                eTeamTransferPlayerStatusCode.LOCK or eTeamTransferPlayerStatusCode.EMPTY)).ToList();
        // The step starts from where the shown card stands in the market now. If it is no longer
        // there, the last index serves and Next wraps it into range.
        if (market.FindIndex(card => card.UniquePlayerId == arg.UniquePlayerId) is >= 0 and var at)
            _index = at;
        if (Next(market, offset) is not { } card)
            return;
        // Only a REGIST card becomes ForBuying, with its slot and team; another becomes
        // ForTransfer, with zeros and a text for its status. Move handles both parts in the same
        // case, so leafing goes on from either.
        var isOpen = card.TeamTransferPlayerStatusCode == eTeamTransferPlayerStatusCode.REGIST;
        arg.parts = isOpen ? eParts.ForBuying : eParts.ForTransfer;
        (arg.transferSlotId, arg.transferTeamId) = isOpen ? (card.SlotId, card.TeamId) : (0, 0);
        arg.transferText = isOpen ? "" : ConvertFromDefine.GetTranserText(card.TeamTransferPlayerStatusCode, false);
        arg.transferPrice = card.Price + card.Fee;
        (arg.UniquePlayerId, arg.playerMasterId, arg.skillIdList, arg.combinationIdList) =
            (card.UniquePlayerId, card.PlayerId, card.SkillIdList, card.CombinationIdList);
    }

    T? Next<T>(IReadOnlyList<T>? list, int offset) where T : class
    {
        if (list is not { Count: > 0 })
            return null;
        // The remainder keeps the sign in C#, so the count is added and the remainder taken again:
        // from index 0 of 5 cards, offset -1 gives -1, then 4, the last card. From index 4, offset
        // 1 gives 0.
        _index = ((_index + offset) % list.Count + list.Count) % list.Count;
        return list[_index];
    }

    /// <summary>Without a list there is still the card that the opener named.</summary>
    void Show(int? playerId) =>
        Show((playerId ?? arg.playerMasterId) is > 0 and var id ? MasterDataModelUtility.GetPlayerMasterById(id) : null);

    /// <summary>
    /// A null master falls back to the opener's id, and without such an id to an empty entity,
    /// which Move reports as nothing to show.
    /// </summary>
    void Show(PlayerResponseEntity? master) =>
        Master = master ?? (arg.playerMasterId > 0 ? MasterDataModelUtility.GetPlayerMasterById(arg.playerMasterId) : new());

    static TeamStockPlayerResponseEntity? Owned(long uniquePlayerId) =>
        TeamDataModel.TeamStockPlayerDictionary.TryGetValue(uniquePlayerId, out var card) ? card.Value : null;

    static TeamStockPlayerResponseEntity MadeUp(long uniquePlayerId, int playerId, List<int> skills, List<int> combinations)
    {
        var card = new TeamStockPlayerResponseEntity();
        card.SetAgentData(uniquePlayerId, playerId, skills, combinations);
        return card;
    }
}
