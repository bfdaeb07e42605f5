using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>A card that the editor works with.</summary>
public sealed record LineupCard(TeamPlayerResponseEntity Player, PlayerResponseEntity Master, bool IsStock)
{
    /// <summary>In another season it is another card, and every place shows it anew.</summary>
    public int Season { get; } = Player.Season;
    public bool IsPitcher => Master.FieldCode == eFieldCode.PITCHER;

    /// <summary>The team's cards by their own ids; while one tries out, copies of them and of the stock's.</summary>
    public static Dictionary<long, LineupCard> All(bool isSimulation)
    {
        var cards = new Dictionary<long, LineupCard>();
        Add(isSimulation ? TeamDataModel.SimulationPitcherTeamPlayerCollection : TeamDataModel.PitcherTeamPlayerCollection, false);
        Add(isSimulation ? TeamDataModel.SimulationFielderTeamPlayerCollection : TeamDataModel.FielderTeamPlayerCollection, false);
        if (isSimulation)
            Add(TeamDataModel.SimulationTeamStockPlayerCollection, true);
        return cards;

        void Add(IEnumerable<TeamPlayerResponseEntity> players, bool isStock)
        {
            foreach (var player in players)
                if (player.PlayerId != -1)
                    cards[player.UniquePlayerId] = new(player, MasterDataModelUtility.GetPlayerMasterById(player.PlayerId), isStock);
        }
    }
}

/// <summary>A player in his place.</summary>
/// <param name="Position">Bench and pitchers have none.</param>
public sealed record LineupMember(
    eBattingOrderCode Code, ePositionCode Position, TeamPlayerResponseEntity Player, PlayerResponseEntity Master)
{
    public int Season => Player.Season - 1;
}

/// <summary>The twenty places of a deck under its order card. From it come the conformity rate and the combinations.</summary>
public sealed class Lineup
{
    public Lineup(FormationResponseEntity formation, IReadOnlyList<long> ids, IReadOnlyDictionary<long, LineupCard> cards)
    {
        Formation = formation;
        for (var code = eBattingOrderCode.REGULAR_1ST; (int)code < ids.Count; code++)
            if (cards.TryGetValue(ids[(int)code], out var card))
                Members.Add(new(code, PositionOf(code), card.Player, card.Master));
    }

    public FormationResponseEntity Formation { get; }
    public List<LineupMember> Members { get; } = [];

    /// <summary>None while nobody is there.</summary>
    public int? Rate
    {
        get
        {
            var scores = new List<int>(Members.Count);
            foreach (var member in Members)
                if (ConformityRate.SlotScore(Formation, member.Master, member.Season, member.Code) is { } score)
                    scores.Add(score);
            return scores.Count > 0 ? ConformityRate.Of(scores) : null;
        }
    }

    ePositionCode PositionOf(eBattingOrderCode code) =>
        Formation.FormationPositionMap.GetValueOrDefault(code)?.PositionCode ?? ePositionCode.INVALID;
}
