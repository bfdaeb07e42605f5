/*
 * Describes an order card as the server sends it: texts, four ratings and five lists of rows, each
 * row tied to one lineup slot. After deserialization the card turns the five lists into maps keyed
 * by the slot's enum value, so that callers can look up a slot directly instead of searching. The
 * row types keep the slot as a raw int and cast it in BattingOrderCode, which is the key selector
 * for the maps. The maps are usable only once OnAfterDeserialize has run.
 */
namespace Kiv.Protocol;

/// <summary>An order card: what it asks of each slot of the lineup, and its four team ratings.</summary>
public sealed partial class FormationResponseEntity : ResponseEntity
{
    [Wire(0)] public int formationId;
    [Wire(1)] public string formationName = "";
    [Wire(2)] public string catchCopy = "";
    [Wire(3)] public string description = "";
    [Wire(4)] public int batting;
    [Wire(5)] public int pitching;
    [Wire(6)] public int fielding;
    [Wire(7)] public int running;
    /// <summary>
    /// The five lists keep the rows in the order received, while the maps below index the same rows
    /// by slot.
    /// </summary>
    [Wire(8)] public List<FormationPositionResponseEntity> formationPositionList = [];
    [Wire(9)] public List<FormationFielderStatusResponseEntity> formationFielderStatusList = [];
    [Wire(10)] public List<FormationPitcherStatusResponseEntity> formationPitcherStatusList = [];
    [Wire(11)] public List<ModelPlayerResponseEntity> modelPlayerList = [];
    [Wire(12)] public List<KeyPositionResponseEntity> keyPositionList = [];

    /// <summary>
    /// Empty until OnAfterDeserialize replaces it, so an earlier lookup by indexer throws
    /// KeyNotFoundException. The private setter keeps other classes from swapping the map, though
    /// they can still change its contents.
    /// </summary>
    public Dictionary<eBattingOrderCode, FormationPositionResponseEntity> FormationPositionMap { get; private set; } = [];
    public Dictionary<eBattingOrderCode, FormationFielderStatusResponseEntity> FormationFielderStatusMap { get; private set; } = [];
    public Dictionary<eBattingOrderCode, FormationPitcherStatusResponseEntity> FormationPitcherStatusMap { get; private set; } = [];
    public Dictionary<eBattingOrderCode, ModelPlayerResponseEntity> ModelPlayerMap { get; private set; } = [];
    public Dictionary<eBattingOrderCode, KeyPositionResponseEntity> KeyPositionMap { get; private set; } = [];

    /// <summary>
    /// Builds the maps from the lists as they stand at this moment. Rows added to a list afterwards
    /// do not show up in its map until this runs again.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // The key is the cast slot number: a row with battingOrder 4 is found under
        // (eBattingOrderCode)4.
        FormationPositionMap = formationPositionList.ToMap(row => row.BattingOrderCode);
        FormationFielderStatusMap = formationFielderStatusList.ToMap(row => row.BattingOrderCode);
        FormationPitcherStatusMap = formationPitcherStatusList.ToMap(row => row.BattingOrderCode);
        ModelPlayerMap = modelPlayerList.ToMap(row => row.BattingOrderCode);
        // A slot with no row in keyPositionList gets no entry from it, so test for the key before
        // indexing.
        KeyPositionMap = keyPositionList.ToMap(row => row.BattingOrderCode);
    }
}

public sealed partial class FormationPositionResponseEntity : ResponseEntity
{
    [Wire(0)] public int battingOrder;
    [Wire(1)] public int position;

    public eBattingOrderCode BattingOrderCode => (eBattingOrderCode)battingOrder;
    public ePositionCode PositionCode => (ePositionCode)position;
}

/// <summary>The abilities that a slot asks of its fielder.</summary>
public sealed partial class FormationFielderStatusResponseEntity : ResponseEntity
{
    [Wire(0)] public int battingOrder;
    /// <summary>
    /// These flags say only whether an ability is wanted. The player card's fields of the same
    /// names are int levels, so the two cannot be compared directly.
    /// </summary>
    [Wire(1)] public bool meet;
    [Wire(2)] public bool power;
    [Wire(3)] public bool run;
    [Wire(4)] public bool arm;
    [Wire(5)] public bool fielding;
    [Wire(6)] public int handedMatch;

    public eBattingOrderCode BattingOrderCode => (eBattingOrderCode)battingOrder;
    public eHandedMatchCode HandedMatchCode => (eHandedMatchCode)handedMatch;
}

/// <summary>The abilities that a slot asks of its pitcher.</summary>
public sealed partial class FormationPitcherStatusResponseEntity : ResponseEntity
{
    [Wire(0)] public int battingOrder;
    [Wire(1)] public bool arm;
    [Wire(2)] public bool breakingBall;
    [Wire(3)] public bool control;
    [Wire(4)] public bool stamina;
    [Wire(5)] public bool fielding;
    [Wire(6)] public int handedMatch;

    public eBattingOrderCode BattingOrderCode => (eBattingOrderCode)battingOrder;
    public eHandedMatchCode HandedMatchCode => (eHandedMatchCode)handedMatch;
}

/// <summary>The real person who models a slot.</summary>
public sealed partial class ModelPlayerResponseEntity : ResponseEntity
{
    [Wire(0)] public int battingOrder;
    /// <summary>
    /// Refers to a person, not to a card: several player cards can share one playerKnowledgeId, so
    /// a search by it may give more than one card.
    /// </summary>
    [Wire(1)] public int playerKnowledgeId;

    public eBattingOrderCode BattingOrderCode => (eBattingOrderCode)battingOrder;
}

/// <summary>A slot that matters most for the card, and why.</summary>
public sealed partial class KeyPositionResponseEntity : ResponseEntity
{
    [Wire(0)] public int battingOrder;
    [Wire(1)] public string description = "";

    public eBattingOrderCode BattingOrderCode => (eBattingOrderCode)battingOrder;
}
