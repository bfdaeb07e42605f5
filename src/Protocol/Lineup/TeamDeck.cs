/*
 * Holds one lineup as it comes from the server and regroups its slots for use. The numbered fields
 * are filled first, then OnAfterDeserialize copies them into three id lists and a typed deck code.
 * Those properties are snapshots: before the hook they are empty or default, and a later change to
 * a field does not reach them.
 */
namespace Kiv.Protocol;

/// <summary>One of the three lineups. A slot's id is its batting-order code plus 2.</summary>
public sealed partial class TeamDeckResponseEntity : ResponseEntity
{
    /// <summary>
    /// DeckSet changes only DeckCode, so on a copied deck this number can still be that of the
    /// source.
    /// </summary>
    [Wire(0)] public int deck;
    [Wire(1)] public int formationId; // -1: never set up
    /// <summary>
    /// Numbers 0 to 23 match those of FormationUpdateRequestPacket slot for slot, so change the two
    /// together.
    /// </summary>
    [Wire(2)] public long regular1stUniquePlayerId;
    [Wire(3)] public long regular2ndUniquePlayerId;
    [Wire(4)] public long regular3rdUniquePlayerId;
    [Wire(5)] public long regular4thUniquePlayerId;
    [Wire(6)] public long regular5thUniquePlayerId;
    [Wire(7)] public long regular6thUniquePlayerId;
    [Wire(8)] public long regular7thUniquePlayerId;
    [Wire(9)] public long regular8thUniquePlayerId;
    [Wire(10)] public long regular9thUniquePlayerId;
    [Wire(11)] public long reserve1UniquePlayerId;
    [Wire(12)] public long reserve2UniquePlayerId;
    [Wire(13)] public long reserve3UniquePlayerId;
    [Wire(14)] public long reserve4UniquePlayerId;
    [Wire(15)] public long starter1UniquePlayerId;
    [Wire(16)] public long starter2UniquePlayerId;
    [Wire(17)] public long starter3UniquePlayerId;
    [Wire(18)] public long setUpper1UniquePlayerId;
    [Wire(19)] public long setUpper2UniquePlayerId;
    [Wire(20)] public long setUpper3UniquePlayerId;
    [Wire(21)] public long closerUniquePlayerId;
    [Wire(22)] public List<long> fielderFarmUniquePlayerIdList = [];
    [Wire(23)] public List<long> pitcherFarmUniquePlayerIdList = [];

    public eDeckCode DeckCode { get; private set; }

    /// <summary>Batters 1 to 9.</summary>
    public List<long> startingFielderIdList { get; private set; } = [];

    /// <summary>Starters, set-up pitchers, then the closer.</summary>
    public List<long> startingPitcherIdList { get; private set; } = [];

    /// <summary>
    /// Reserves 1 to 4 in slot order, four entries once the hook has run.
    /// </summary>
    public List<long> reserveFielderIdList { get; private set; } = [];

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        DeckCode = (eDeckCode)deck;
        // No id is filtered out, so there are nine entries whatever the slots hold, and the index
        // is the batting place minus 1: the seventh batter is at index 6.
        startingFielderIdList =
        [
            regular1stUniquePlayerId, regular2ndUniquePlayerId, regular3rdUniquePlayerId,
            regular4thUniquePlayerId, regular5thUniquePlayerId, regular6thUniquePlayerId,
            regular7thUniquePlayerId, regular8thUniquePlayerId, regular9thUniquePlayerId,
        ];
        // Seven entries by fixed position: 0 to 2 are starters, 3 to 5 set-up pitchers and 6 the
        // closer.
        startingPitcherIdList =
        [
            starter1UniquePlayerId, starter2UniquePlayerId, starter3UniquePlayerId,
            setUpper1UniquePlayerId, setUpper2UniquePlayerId, setUpper3UniquePlayerId,
            closerUniquePlayerId,
        ];
        reserveFielderIdList = [reserve1UniquePlayerId, reserve2UniquePlayerId, reserve3UniquePlayerId, reserve4UniquePlayerId];
    }

    /// <summary>Turns a copy of one deck into another one.</summary>
    public void DeckSet(eDeckCode deck) => DeckCode = deck;
}
