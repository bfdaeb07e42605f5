/*
 * Carries the game's catalogue to the client, along with two small answers: whether a given
 * catalogue version is stale, and the status of the friend invitation. Each request type names its
 * answer type through ApiRequest and its route through ApiGet. An answer is a tree of entities
 * whose raw values sit in numbered Wire fields, and the enum properties only cast those values
 * when read. A caller that holds a version number can ask about it first and load the whole
 * catalogue only when the answer says it is modified.
 */
namespace Kiv.Protocol;

[ApiGet("master/version/{version}")]
public sealed partial class MasterVersionRequestPacket(int version) : ApiRequest<MasterVersionRequestPacket, MasterVersionResponsePacket>
{
    /// <summary>
    /// The route's {version} placeholder carries this field's name, so the two have to be renamed
    /// together. Version 12 asks for master/version/12.
    /// </summary>
    [Wire(0)] public int version = version;
}

/// <summary>Whether the catalogue of the version asked about is out of date.</summary>
public sealed partial class MasterVersionResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int masterDataVersion;
    [Wire(2)] public bool modified;
}

[ApiGet("master/all")]
public sealed partial class MasterDataRequestPacket : ApiRequest<MasterDataRequestPacket, MasterDataResponsePacket>;

/// <summary>The whole catalogue of the game.</summary>
public sealed partial class MasterDataResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int masterDataVersion;
    /// <summary>
    /// Starts as an empty list, so code that loops over it works even when nothing has been
    /// assigned.
    /// </summary>
    [Wire(2)] public List<PlayerResponseEntity> playerList = [];
    [Wire(3)] public List<FormationResponseEntity> formationList = [];
    [Wire(4)] public List<SkillResponseEntity> skillList = [];
    [Wire(5)] public List<CombinationResponseEntity> combinationList = [];
    [Wire(6)] public GameDesignResponseEntity gameDesign = new();
    [Wire(7)] public InformationResponseEntity information = new();
    [Wire(8)] public List<VariationResponseEntity> variationList = [];
}

[ApiGet("master/invite/friend/status")]
public sealed partial class MasterInviteFriendStatusRequestPacket
    : ApiRequest<MasterInviteFriendStatusRequestPacket, MasterInviteFriendStatusResponsePacket>;

public sealed partial class MasterInviteFriendStatusResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int status;

    /// <summary>
    /// Recomputed on each read, so it follows status. A number without an enum member passes
    /// through the cast without an exception.
    /// </summary>
    public eInviteFriendEnableStatusCode InviteFriendEnableStatusCode => (eInviteFriendEnableStatusCode)status;
}

/// <summary>The help texts of each feature.</summary>
public sealed partial class InformationResponseEntity : ResponseEntity
{
    /// <summary>
    /// Each topic has its own field and Wire number instead of a row in a list, so adding a topic
    /// means adding a field here.
    /// </summary>
    [Wire(0)] public InformationItemResponseEntity agentInformationItem = new();
    [Wire(1)] public InformationItemResponseEntity formationInformationItem = new();
    [Wire(2)] public InformationItemResponseEntity teamInformationItem = new();
    [Wire(3)] public InformationItemResponseEntity leagueInformationItem = new();
    [Wire(4)] public InformationItemResponseEntity clubInformationItem = new();
    [Wire(5)] public InformationItemResponseEntity transferInformationItem = new();
    [Wire(6)] public InformationItemResponseEntity eventConventionInformationItem = new();
    [Wire(7)] public InformationItemResponseEntity trainingInformationItem = new();
}

public sealed partial class InformationItemResponseEntity : ResponseEntity
{
    [Wire(0)] public int informationKind;
    [Wire(1)] public string title = "";
    [Wire(2)] public List<InformationElementResponseEntity> informationElementList = [];

    public eInformationKindCode InformationKindCode => (eInformationKindCode)informationKind;
}

public sealed partial class InformationElementResponseEntity : ResponseEntity
{
    [Wire(0)] public string title = "";
    [Wire(1)] public string description = "";
}
