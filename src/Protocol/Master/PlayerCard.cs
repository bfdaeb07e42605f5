/*
 * Describes one player card: names, traits, how well it suits slots, positions and pitching roles,
 * and its abilities season by season. The raw ints and lists arrive in Wire fields; single codes
 * are cast on read, while OnAfterDeserialize builds the maps and the ball type list once. The
 * small row types supply the keys for those maps through their enum properties or their season
 * number. Skills and variations are separate entities that the full catalogue also lists on their
 * own. Read the maps, BallTypeCodeList and a skill's rarity code only after OnAfterDeserialize has
 * run on the object that holds them.
 */
namespace Kiv.Protocol;

/// <summary>One player card of the master data. Several cards may show the same real person, see playerKnowledgeId.</summary>
public sealed partial class PlayerResponseEntity : ResponseEntity
{
    /// <summary>
    /// Identifies the card itself. To ask whether two cards show the same person, compare
    /// playerKnowledgeId instead.
    /// </summary>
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
    /// <summary>
    /// Raw time value; OpenDateTime turns it into a DateTime through WallClock, so display code
    /// should not format this number itself.
    /// </summary>
    [Wire(33)] public long openTime;
    [Wire(34)] public List<VariationResponseEntity> variationList = [];

    public ePlayerVersionCode PlayerVersionCode => (ePlayerVersionCode)playerVersion;
    public eLicenseCode LicenseCode => (eLicenseCode)license;
    public eModelTeamCode ModelTeamCode => (eModelTeamCode)modelTeam;
    public eCardRarityCode CardRarityCode => (eCardRarityCode)cardRarity;
    /// <summary>
    /// The this. qualifier matters: in recent C# versions a bare field inside a property accessor
    /// is a keyword for the property's own backing field, not this member.
    /// </summary>
    public eFieldCode FieldCode => (eFieldCode)this.field;
    public eHandedTypeCode PitchHandedTypeCode => (eHandedTypeCode)pitchHandedType;
    public eHandedTypeCode HitHandedTypeCode => (eHandedTypeCode)hitHandedType;
    public ePitchingFormCode PitchingFormCode => (ePitchingFormCode)pitchingForm;
    public eBattingFormCode BattingFormCode => (eBattingFormCode)battingForm;
    /// <summary>
    /// This map and the four after it start empty and are replaced as a whole in
    /// OnAfterDeserialize. Code that kept a reference to the old map would go on seeing the empty
    /// one.
    /// </summary>
    public Dictionary<eBattingOrderCode, BattingOrderMatchResponseEntity> BattingOrderMatchMap { get; private set; } = [];
    public Dictionary<ePositionCode, PositionMatchResponseEntity> PositionMatchMap { get; private set; } = [];
    public Dictionary<eMemberTypeCode, PitchMatchResponseEntity> PitchMatchMap { get; private set; } = [];
    /// <summary>
    /// Keyed by the plain season number, not by an enum and not by a position in the list. The key
    /// 3 means the row whose season is 3, wherever it stands.
    /// </summary>
    public Dictionary<int, PlayerFielderStatusResponseEntity> PlayerFielderStatusMap { get; private set; } = [];
    public Dictionary<int, PlayerPitcherStatusResponseEntity> PlayerPitcherStatusMap { get; private set; } = [];
    public List<eBallTypeCode> BallTypeCodeList { get; private set; } = [];
    /// <summary>
    /// Converted again on each read, so it follows openTime and needs no step in
    /// OnAfterDeserialize.
    /// </summary>
    public DateTime OpenDateTime => WallClock(openTime);

    /// <summary>
    /// Derives the lookups from the raw lists after the base class has done its own work with the
    /// header. A new list that needs a map has to be added here too, or its map stays empty.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        BattingOrderMatchMap = battingOrderMatchList.ToMap(row => row.BattingOrderCode);
        PositionMatchMap = positionMatchList.ToMap(row => row.PositionCode);
        PitchMatchMap = pitchMatchList.ToMap(row => row.MemberTypeCode);
        // Fielder and pitcher abilities go to separate maps with the same kind of key, so a season
        // found in one is not necessarily present in the other.
        PlayerFielderStatusMap = playerFielderStatusList.ToMap(row => row.Season);
        PlayerPitcherStatusMap = playerPitcherStatusList.ToMap(row => row.Season);
        // Converts the raw ints to eBallTypeCode values once, so that readers of BallTypeCodeList
        // need no casts of their own.
        BallTypeCodeList = ballTypeList.ToCodes<eBallTypeCode>();
    }
}

/// <summary>How well a card suits a slot of the batting order.</summary>
public sealed partial class BattingOrderMatchResponseEntity : ResponseEntity
{
    [Wire(0)] public int battingOrder;
    /// <summary>
    /// A grade that ParameterMatchCode casts to an enum. The same enum grades slots, positions and
    /// pitching roles, so the three kinds of match can be shown alike.
    /// </summary>
    [Wire(1)] public int parameterMatch;

    public eBattingOrderCode BattingOrderCode => (eBattingOrderCode)battingOrder;
    public eParameterMatchCode ParameterMatchCode => (eParameterMatchCode)parameterMatch;
}

/// <summary>How well a card suits a fielding position.</summary>
public sealed partial class PositionMatchResponseEntity : ResponseEntity
{
    [Wire(0)] public int position;
    [Wire(1)] public int parameterMatch;

    public ePositionCode PositionCode => (ePositionCode)position;
    public eParameterMatchCode ParameterMatchCode => (eParameterMatchCode)parameterMatch;
}

/// <summary>How well a card suits a pitching role.</summary>
public sealed partial class PitchMatchResponseEntity : ResponseEntity
{
    /// <summary>
    /// The pitching role is given as a member type, and its cast value is the key of PitchMatchMap.
    /// </summary>
    [Wire(0)] public int memberType;
    [Wire(1)] public int parameterMatch;

    public eMemberTypeCode MemberTypeCode => (eMemberTypeCode)memberType;
    public eParameterMatchCode ParameterMatchCode => (eParameterMatchCode)parameterMatch;
}

/// <summary>A fielder's abilities in one season of the card.</summary>
public sealed partial class PlayerFielderStatusResponseEntity : ResponseEntity
{
    /// <summary>
    /// Serves as the key in PlayerFielderStatusMap, so it has to tell the rows of one card apart.
    /// </summary>
    [Wire(0)] public int season;
    [Wire(1)] public int meet;
    [Wire(2)] public int power;
    [Wire(3)] public int run;
    [Wire(4)] public int arm;
    [Wire(5)] public int fielding;
}

/// <summary>A pitcher's abilities in one season of the card.</summary>
public sealed partial class PlayerPitcherStatusResponseEntity : ResponseEntity
{
    [Wire(0)] public int season;
    [Wire(1)] public int arm;
    [Wire(2)] public int breakingBall;
    [Wire(3)] public int control;
    [Wire(4)] public int stamina;
    [Wire(5)] public int fielding;
}

public sealed partial class SkillResponseEntity : ResponseEntity
{
    [Wire(0)] public int skillId;
    [Wire(1)] public int skillDistributionKind;
    [Wire(2)] public int skillRarity;
    [Wire(3)] public string skillName = "";
    [Wire(4)] public string description = "";

    public eSkillDistributionKindCode SkillDistributionKindCode => (eSkillDistributionKindCode)skillDistributionKind;
    /// <summary>
    /// A stored field, unlike the property above, which casts on each read. It holds the enum's
    /// zero value until OnAfterDeserialize runs, and a later change to skillRarity does not reach
    /// it.
    /// </summary>
    public eSkillRarityCode SkillRarityCode;

    /// <summary>
    /// Has to run on each skill object, including those nested in a card's skillList, before
    /// SkillRarityCode can be relied on.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        SkillRarityCode = (eSkillRarityCode)skillRarity;
    }
}

public sealed partial class VariationResponseEntity : ResponseEntity
{
    [Wire(0)] public int variationId;
    [Wire(1)] public string variationName = "";
}
