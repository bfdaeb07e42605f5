namespace Kiv.Protocol;

/// <summary>One player card of the master data. Several cards may show the same real person, see playerKnowledgeId.</summary>
public sealed class PlayerResponseEntity : ResponseEntity
{
    [Wire(0)] public int playerId;
    [Wire(1)] public string familyName = "";
    [Wire(2)] public string firstName = "";
    [Wire(3)] public string familyNameRuby = "";
    [Wire(4)] public string firstNameRuby = "";
    [Wire(5)] public string displayName1 = "";
    [Wire(6)] public string displayName2 = "";
    [Wire(7)] public string displayName3 = "";
    [Wire(8)] public string displayRuby1 = "";
    [Wire(9)] public int playerKnowledgeId;
    [Wire(10)] public int playerVersion;
    [Wire(11)] public int license;
    [Wire(12)] public int modelTeam;
    [Wire(13)] public int cardRarity;
    [Wire(14)] public int field;
    [Wire(15)] public int pitchHandedType;
    [Wire(16)] public int hitHandedType;
    [Wire(17)] public int pitchingForm;
    [Wire(18)] public int battingForm;
    [Wire(19)] public List<BattingOrderMatchResponseEntity> battingOrderMatchList = [];
    [Wire(20)] public List<PositionMatchResponseEntity> positionMatchList = [];
    [Wire(21)] public List<PitchMatchResponseEntity> pitchMatchList = [];
    [Wire(22)] public List<PlayerFielderStatusResponseEntity> playerFielderStatusList = [];
    [Wire(23)] public List<PlayerPitcherStatusResponseEntity> playerPitcherStatusList = [];
    [Wire(24)] public List<int> ballTypeList = [];
    [Wire(25)] public int maxSpeed;
    [Wire(26)] public List<SkillResponseEntity> skillList = [];
    [Wire(27)] public int price; // gold paid out when the card is released
    [Wire(28)] public string catchCopy = "";
    [Wire(29)] public string description = "";
    [Wire(30)] public bool isDisableTrading;
    [Wire(31)] public List<int> combinationIdList = [];
    [Wire(32)] public List<int> allCombinationIdList = [];
    [Wire(33)] public long openTime;
    [Wire(34)] public List<VariationResponseEntity> variationList = [];

    public int PlayerId => playerId;
    public string FamilyName => familyName;
    public string FirstName => firstName;
    public string FamilyNameRuby => familyNameRuby;
    public string FirstNameRuby => firstNameRuby;
    public string DisplayName1 => displayName1;
    public string DisplayName2 => displayName2;
    public string DisplayName3 => displayName3;
    public string DisplayRuby1 => displayRuby1;
    public int PlayerKnowledgeId => playerKnowledgeId;
    public ePlayerVersionCode PlayerVersionCode => (ePlayerVersionCode)playerVersion;
    public eLicenseCode LicenseCode => (eLicenseCode)license;
    public eModelTeamCode ModelTeamCode => (eModelTeamCode)modelTeam;
    public eCardRarityCode CardRarityCode => (eCardRarityCode)cardRarity;
    public eFieldCode FieldCode => (eFieldCode)this.field;
    public eHandedTypeCode PitchHandedTypeCode => (eHandedTypeCode)pitchHandedType;
    public eHandedTypeCode HitHandedTypeCode => (eHandedTypeCode)hitHandedType;
    public ePitchingFormCode PitchingFormCode => (ePitchingFormCode)pitchingForm;
    public eBattingFormCode BattingFormCode => (eBattingFormCode)battingForm;
    public Dictionary<eBattingOrderCode, BattingOrderMatchResponseEntity> BattingOrderMatchMap { get; private set; } = [];
    public Dictionary<ePositionCode, PositionMatchResponseEntity> PositionMatchMap { get; private set; } = [];
    public Dictionary<eMemberTypeCode, PitchMatchResponseEntity> PitchMatchMap { get; private set; } = [];
    public Dictionary<int, PlayerFielderStatusResponseEntity> PlayerFielderStatusMap { get; private set; } = [];
    public Dictionary<int, PlayerPitcherStatusResponseEntity> PlayerPitcherStatusMap { get; private set; } = [];
    public List<eBallTypeCode> BallTypeCodeList { get; private set; } = [];
    public int MaxSpeed => maxSpeed;
    public List<SkillResponseEntity> SkillList => skillList;
    public int Price => price;
    public string CatchCopy => catchCopy;
    public string Description => description;
    public bool IsDisableTrading => isDisableTrading;
    public List<int> CombinationIdList => combinationIdList;
    public List<int> AllCombinationIdList => allCombinationIdList;
    public DateTime OpenDateTime { get; private set; }
    public List<VariationResponseEntity> VariationList => variationList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        BattingOrderMatchMap = battingOrderMatchList.ToMap(header, row => row.BattingOrderCode);
        PositionMatchMap = positionMatchList.ToMap(header, row => row.PositionCode);
        PitchMatchMap = pitchMatchList.ToMap(header, row => row.MemberTypeCode);
        PlayerFielderStatusMap = playerFielderStatusList.ToMap(header, row => row.Season);
        PlayerPitcherStatusMap = playerPitcherStatusList.ToMap(header, row => row.Season);
        BallTypeCodeList = ballTypeList.ToCodes<eBallTypeCode>();
        skillList.DeserializeOrDefault(header);
        OpenDateTime = header.ToDateTime(openTime);
        variationList.DeserializeOrDefault(header);
    }
}

/// <summary>How well a card suits a slot of the batting order.</summary>
public sealed class BattingOrderMatchResponseEntity : ResponseEntity
{
    [Wire(0)] public int battingOrder;
    [Wire(1)] public int parameterMatch;

    public eBattingOrderCode BattingOrderCode => (eBattingOrderCode)battingOrder;
    public eParameterMatchCode ParameterMatchCode => (eParameterMatchCode)parameterMatch;
}

/// <summary>How well a card suits a fielding position.</summary>
public sealed class PositionMatchResponseEntity : ResponseEntity
{
    [Wire(0)] public int position;
    [Wire(1)] public int parameterMatch;

    public ePositionCode PositionCode => (ePositionCode)position;
    public eParameterMatchCode ParameterMatchCode => (eParameterMatchCode)parameterMatch;
}

/// <summary>How well a card suits a pitching role.</summary>
public sealed class PitchMatchResponseEntity : ResponseEntity
{
    [Wire(0)] public int memberType;
    [Wire(1)] public int parameterMatch;

    public eMemberTypeCode MemberTypeCode => (eMemberTypeCode)memberType;
    public eParameterMatchCode ParameterMatchCode => (eParameterMatchCode)parameterMatch;
}

/// <summary>A fielder's abilities in one season of the card.</summary>
public sealed class PlayerFielderStatusResponseEntity : ResponseEntity
{
    [Wire(0)] public int season;
    [Wire(1)] public int meet;
    [Wire(2)] public int power;
    [Wire(3)] public int run;
    [Wire(4)] public int arm;
    [Wire(5)] public int fielding;

    public int Season => season;
    public int Meet => meet;
    public int Power => power;
    public int Run => run;
    public int Arm => arm;
    public int Fielding => fielding;
}

/// <summary>A pitcher's abilities in one season of the card.</summary>
public sealed class PlayerPitcherStatusResponseEntity : ResponseEntity
{
    [Wire(0)] public int season;
    [Wire(1)] public int arm;
    [Wire(2)] public int breakingBall;
    [Wire(3)] public int control;
    [Wire(4)] public int stamina;
    [Wire(5)] public int fielding;

    public int Season => season;
    public int Arm => arm;
    public int BreakingBall => breakingBall;
    public int Control => control;
    public int Stamina => stamina;
    public int Fielding => fielding;
}

public sealed class SkillResponseEntity : ResponseEntity
{
    [Wire(0)] public int skillId;
    [Wire(1)] public int skillDistributionKind;
    [Wire(2)] public int skillRarity;
    [Wire(3)] public string skillName = "";
    [Wire(4)] public string description = "";

    public int SkillId => skillId;
    public eSkillDistributionKindCode SkillDistributionKindCode => (eSkillDistributionKindCode)skillDistributionKind;
    public eSkillRarityCode SkillRarityCode;
    public string SkillName => skillName;
    public string Description => description;

    public override void OnAfterDeserialize(ApiResponseMeta header) => SkillRarityCode = (eSkillRarityCode)skillRarity;
}

public sealed class VariationResponseEntity : ResponseEntity
{
    [Wire(0)] public int variationId;
    [Wire(1)] public string variationName = "";

    public int VariationId => variationId;
    public string VariationName => variationName;
}
