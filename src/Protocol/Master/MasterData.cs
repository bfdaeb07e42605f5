namespace Kiv.Protocol;

[ApiPath("master/version/{version}")]
public sealed class MasterVersionRequestPacket(int version) : ApiRequest<MasterVersionRequestPacket, MasterVersionResponsePacket>
{
    [Wire(0)] public int version = version;

    public MasterVersionRequestPacket() : this(0)
    {
    }
}

/// <summary>Whether the catalogue of the version asked about is out of date.</summary>
public sealed class MasterVersionResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int masterDataVersion;
    [Wire(2)] public bool modified;

    public int MasterDataVersion => masterDataVersion;
    public bool Modified => modified;
}

[ApiPath("master/all")]
public sealed class MasterDataRequestPacket : ApiRequest<MasterDataRequestPacket, MasterDataResponsePacket>;

/// <summary>The whole catalogue of the game.</summary>
public sealed class MasterDataResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int masterDataVersion;
    [Wire(2)] public List<PlayerResponseEntity> playerList = [];
    [Wire(3)] public List<FormationResponseEntity> formationList = [];
    [Wire(4)] public List<SkillResponseEntity> skillList = [];
    [Wire(5)] public List<CombinationResponseEntity> combinationList = [];
    [Wire(6)] public GameDesignResponseEntity gameDesign = new();
    [Wire(7)] public InformationResponseEntity information = new();
    [Wire(8)] public List<VariationResponseEntity> variationList = [];

    public int MasterDataVersion => masterDataVersion;
    public List<PlayerResponseEntity> PlayerList => playerList;
    public List<FormationResponseEntity> FormationList => formationList;
    public List<SkillResponseEntity> SkillList => skillList;
    public List<CombinationResponseEntity> CombinationList => combinationList;
    public GameDesignResponseEntity GameDesign => gameDesign;
    public InformationResponseEntity Information => information;
    public List<VariationResponseEntity> VariationList => variationList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        playerList.DeserializeOrDefault(header);
        formationList.DeserializeOrDefault(header);
        skillList.DeserializeOrDefault(header);
        combinationList.DeserializeOrDefault(header);
        gameDesign.DeserializeOrDefault(header);
        information.DeserializeOrDefault(header);
        variationList.DeserializeOrDefault(header);
    }
}

[ApiPath("master/invite/friend/status")]
public sealed class MasterInviteFriendStatusRequestPacket
    : ApiRequest<MasterInviteFriendStatusRequestPacket, MasterInviteFriendStatusResponsePacket>;

public sealed class MasterInviteFriendStatusResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int status;

    public eInviteFriendEnableStatusCode InviteFriendEnableStatusCode => (eInviteFriendEnableStatusCode)status;
}

/// <summary>The help texts of each feature.</summary>
public sealed class InformationResponseEntity : ResponseEntity
{
    [Wire(0)] public InformationItemResponseEntity agentInformationItem = new();
    [Wire(1)] public InformationItemResponseEntity formationInformationItem = new();
    [Wire(2)] public InformationItemResponseEntity teamInformationItem = new();
    [Wire(3)] public InformationItemResponseEntity leagueInformationItem = new();
    [Wire(4)] public InformationItemResponseEntity clubInformationItem = new();
    [Wire(5)] public InformationItemResponseEntity transferInformationItem = new();
    [Wire(6)] public InformationItemResponseEntity eventConventionInformationItem = new();
    [Wire(7)] public InformationItemResponseEntity trainingInformationItem = new();

    public InformationItemResponseEntity AgentInformationItem => agentInformationItem;
    public InformationItemResponseEntity FormationInformationItem => formationInformationItem;
    public InformationItemResponseEntity TeamInformationItem => teamInformationItem;
    public InformationItemResponseEntity LeagueInformationItem => leagueInformationItem;
    public InformationItemResponseEntity ClubInformationItem => clubInformationItem;
    public InformationItemResponseEntity TransferInformationItem => transferInformationItem;
    public InformationItemResponseEntity EventConventionInformationItem => eventConventionInformationItem;
    public InformationItemResponseEntity TrainingInformationItem => trainingInformationItem;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        agentInformationItem.DeserializeOrDefault(header);
        formationInformationItem.DeserializeOrDefault(header);
        teamInformationItem.DeserializeOrDefault(header);
        leagueInformationItem.DeserializeOrDefault(header);
        clubInformationItem.DeserializeOrDefault(header);
        transferInformationItem.DeserializeOrDefault(header);
        eventConventionInformationItem.DeserializeOrDefault(header);
        trainingInformationItem.DeserializeOrDefault(header);
    }
}

public sealed class InformationItemResponseEntity : ResponseEntity
{
    [Wire(0)] public int informationKind;
    [Wire(1)] public string title = "";
    [Wire(2)] public List<InformationElementResponseEntity> informationElementList = [];

    public eInformationKindCode InformationKindCode => (eInformationKindCode)informationKind;
    public string Title => title;
    public List<InformationElementResponseEntity> InformationElementList => informationElementList;

    public override void OnAfterDeserialize(ApiResponseMeta header) => informationElementList.DeserializeOrDefault(header);
}

public sealed class InformationElementResponseEntity : ResponseEntity
{
    [Wire(0)] public string title = "";
    [Wire(1)] public string description = "";

    public string Title => title;
    public string Description => description;
}
