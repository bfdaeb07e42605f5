/*
 * Describes bonus rules as nested data: a combination holds alternative trigger sets, a set holds
 * triggers that must all hold, and a trigger holds the conditions on cards. No lineup is tested
 * here; that is left to the code that reads these entities. Lists of codes are converted once in
 * OnAfterDeserialize, while single codes are cast on each read.
 */
namespace Kiv.Protocol;

/// <summary>A bonus that works when all triggers of any one of its sets hold.</summary>
public sealed partial class CombinationResponseEntity : ResponseEntity
{
    [Wire(0)] public int combinationId;
    [Wire(1)] public int combinationRarity;
    [Wire(2)] public string combinationName = "";
    [Wire(3)] public string description = "";
    /// <summary>
    /// With the sets {A, B} and {C}, the bonus works when A and B both hold, or when C holds.
    /// </summary>
    [Wire(4)] public List<CombinationTriggerSetResponseEntity> combinationTriggerSetList = [];

    public eCombinationRarityCode CombinationRarityCode => (eCombinationRarityCode)combinationRarity;
}

public sealed partial class CombinationTriggerSetResponseEntity : ResponseEntity
{
    [Wire(0)] public List<CombinationTriggerResponseEntity> combinationTriggerList = [];
}

/// <summary>How many cards of a lineup must count, and which count. A negative number or an empty list asks for nothing.</summary>
public sealed partial class CombinationTriggerResponseEntity : ResponseEntity
{
    /// <summary>
    /// A minimum of 3 with a maximum of -1 asks for three or more matching cards.
    /// </summary>
    [Wire(0)] public int minPlayer;
    [Wire(1)] public int maxPlayer;
    [Wire(2)] public List<int> battingOrderList = [];
    [Wire(3)] public List<int> positionList = [];
    /// <summary>
    /// A new status has both bounds at 0, which is a real bound and not an absent one. A trigger
    /// built by hand needs -1 in both to leave an ability open.
    /// </summary>
    [Wire(4)] public CombinationTriggerStatusResponseEntity triggerStatus1 = new();
    [Wire(5)] public CombinationTriggerStatusResponseEntity triggerStatus2 = new();
    [Wire(6)] public CombinationTriggerStatusResponseEntity triggerStatus3 = new();
    [Wire(7)] public CombinationTriggerStatusResponseEntity triggerStatus4 = new();
    [Wire(8)] public CombinationTriggerStatusResponseEntity triggerStatus5 = new();
    [Wire(9)] public List<int> playerIdList = [];
    [Wire(10)] public List<int> playerKnowledgeIdList = [];
    [Wire(11)] public List<int> skillIdList = [];
    [Wire(12)] public bool isBattingOrderMatch;
    [Wire(13)] public bool isPositionMatch;
    [Wire(14)] public bool isPitcherMatch;
    [Wire(15)] public List<int> formationIdList = [];
    [Wire(16)] public int formationModelTeam;
    [Wire(17)] public List<int> playerModelTeamList = [];
    [Wire(18)] public int playerVersion;

    public List<eBattingOrderCode> BattingOrderCodeList { get; private set; } = [];
    public List<ePositionCode> PositionCodeList { get; private set; } = [];
    public eModelTeamCode FormationModelTeamCode => (eModelTeamCode)formationModelTeam;
    public List<eModelTeamCode> PlayerModelTeamCodeList { get; private set; } = [];
    public ePlayerVersionCode PlayerVersionCode => (ePlayerVersionCode)playerVersion;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // The converted lists are snapshots of the raw ones. Before this step they are empty,
        // which a reader would take for "no condition".
        BattingOrderCodeList = battingOrderList.ToCodes<eBattingOrderCode>();
        PositionCodeList = positionList.ToCodes<ePositionCode>();
        PlayerModelTeamCodeList = playerModelTeamList.ToCodes<eModelTeamCode>();
    }
}

/// <summary>Inclusive bounds of one ability; a negative one is no bound.</summary>
public sealed partial class CombinationTriggerStatusResponseEntity : ResponseEntity
{
    /// <summary>
    /// Bounds of 60 and 80 accept both 60 and 80, while 60 and -1 accept 60 and everything above.
    /// </summary>
    [Wire(0)] public int minStatus;
    [Wire(1)] public int maxStatus;
}
