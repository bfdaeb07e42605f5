using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>The way of a card from the stock into the team: onto a free place of the farm, or in exchange for another card.</summary>
public static class TeamRegistration
{
    public static void Begin(TeamStockPlayerResponseEntity card)
    {
        var master = MasterDataModelUtility.GetPlayerMasterById(card.PlayerId);
        var isFielder = master.FieldCode != eFieldCode.PITCHER;
        // Nobody plays twice in one team.
        var same = Cards(isFielder).Where(own => own.PlayerId != -1).Select(own => MasterDataModelUtility.GetPlayerMasterById(own.PlayerId))
            .FirstOrDefault(own => own.PlayerKnowledgeId == master.PlayerKnowledgeId);
        if (same == null && HasFreePlace(isFielder))
            UIDialogPlayerRegistration.Open(new() { registionPlayerData = card });
        else
            UIDialogPlayerSelect.Open(new() { registionPlayerData = card, changeTargetPlayerMaster = same });
    }

    public static IReadOnlyList<TeamPlayerResponseEntity> Cards(bool isFielder) =>
        isFielder ? TeamDataModel.FielderTeamPlayerCollection : TeamDataModel.PitcherTeamPlayerCollection;

    public static TeamDeckResponseEntity? Deck(int deck) =>
        TeamDataModel.TeamDeckDictionary.TryGetValue(deck, out var found) ? found.Value : null;

    /// <summary>An empty place that no lineup is missing.</summary>
    static bool HasFreePlace(bool isFielder)
    {
        if (Deck(TeamDataModel.TeamInfo.Value.Deck.Value) is not { } deck)
            return false;
        IEnumerable<long> lineup = isFielder ? [.. deck.startingFielderIdList, .. deck.reserveFielderIdList] : deck.startingPitcherIdList;
        return Cards(isFielder).Any(card => card.UniquePlayerId == -1) && !lineup.Contains(-1);
    }
}
