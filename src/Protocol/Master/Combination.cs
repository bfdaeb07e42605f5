namespace Kiv.Protocol;

/// <summary>A bonus that works when all triggers of any one of its sets hold.</summary>
public sealed class CombinationResponseEntity : ResponseEntity
{
    [Wire(0)] public int combinationId;
    [Wire(1)] public int combinationRarity;
    [Wire(2)] public string combinationName = "";
    [Wire(3)] public string description = "";
    [Wire(4)] public List<CombinationTriggerSetResponseEntity> combinationTriggerSetList = [];

    public int CombinationId => combinationId;
    public eCombinationRarityCode CombinationRarityCode => (eCombinationRarityCode)combinationRarity;
    public string CombinationName => combinationName;
    public string Description => description;
    public List<CombinationTriggerSetResponseEntity> CombinationTriggerSetList => combinationTriggerSetList;

    public override void OnAfterDeserialize(ApiResponseMeta header) => combinationTriggerSetList.DeserializeOrDefault(header);
}

public sealed class CombinationTriggerSetResponseEntity : ResponseEntity
{
    [Wire(0)] public List<CombinationTriggerResponseEntity> combinationTriggerList = [];

    public List<CombinationTriggerResponseEntity> CombinationTriggerList => combinationTriggerList;

    public override void OnAfterDeserialize(ApiResponseMeta header) => combinationTriggerList.DeserializeOrDefault(header);
}

/// <summary>How many cards of a lineup must count, and which count. A negative number or an empty list asks for nothing.</summary>
public sealed class CombinationTriggerResponseEntity : ResponseEntity
{
    [Wire(0)] public int minPlayer;
    [Wire(1)] public int maxPlayer;
    [Wire(2)] public List<int> battingOrderList = [];
    [Wire(3)] public List<int> positionList = [];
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

    public int MinPlayer => minPlayer;
    public int MaxPlayer => maxPlayer;
    public List<eBattingOrderCode> BattingOrderCodeList { get; private set; } = [];
    public List<ePositionCode> PositionCodeList { get; private set; } = [];
    public CombinationTriggerStatusResponseEntity TriggerStatus1 => triggerStatus1;
    public CombinationTriggerStatusResponseEntity TriggerStatus2 => triggerStatus2;
    public CombinationTriggerStatusResponseEntity TriggerStatus3 => triggerStatus3;
    public CombinationTriggerStatusResponseEntity TriggerStatus4 => triggerStatus4;
    public CombinationTriggerStatusResponseEntity TriggerStatus5 => triggerStatus5;
    public List<int> PlayerIdList => playerIdList;
    public List<int> PlayerKnowledgeIdList => playerKnowledgeIdList;
    public List<int> SkillIdList => skillIdList;
    public bool IsBattingOrderMatch => isBattingOrderMatch;
    public bool IsPositionMatch => isPositionMatch;
    public bool IsPitcherMatch => isPitcherMatch;
    public List<int> FormationIdList => formationIdList;
    public eModelTeamCode FormationModelTeamCode => (eModelTeamCode)formationModelTeam;
    public List<eModelTeamCode> PlayerModelTeamCodeList { get; private set; } = [];
    public ePlayerVersionCode PlayerVersionCode => (ePlayerVersionCode)playerVersion;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        BattingOrderCodeList = battingOrderList.ToCodes<eBattingOrderCode>();
        PositionCodeList = positionList.ToCodes<ePositionCode>();
        triggerStatus1.DeserializeOrDefault(header);
        triggerStatus2.DeserializeOrDefault(header);
        triggerStatus3.DeserializeOrDefault(header);
        triggerStatus4.DeserializeOrDefault(header);
        triggerStatus5.DeserializeOrDefault(header);
        PlayerModelTeamCodeList = playerModelTeamList.ToCodes<eModelTeamCode>();
    }
}

/// <summary>Inclusive bounds of one ability; a negative one is no bound.</summary>
public sealed class CombinationTriggerStatusResponseEntity : ResponseEntity
{
    [Wire(0)] public int minStatus;
    [Wire(1)] public int maxStatus;

    public int MinStatus => minStatus;
    public int MaxStatus => maxStatus;
}
