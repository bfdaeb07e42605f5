namespace Kiv.Protocol;

/// <summary>Packs of one kind waiting in the pack box.</summary>
public sealed class PackBoxResponseEntity : ResponseEntity
{
    [Wire(0)] public int packId;
    [Wire(1)] public string packName = "";
    [Wire(2)] public int amount;
    [Wire(3)] public string description = "";
    [Wire(4)] public int packingNumber;
    [Wire(5)] public bool newFlag;
    [Wire(6)] public List<AgentStepPlayerResponseEntity> agentStepPlayerList = [];

    public int PackId => packId;
    public string PackName => packName;
    public int Amount => amount;
    public string Description => description;
    public int PackingNumber => packingNumber;
    public bool NewFlag => newFlag;
    public List<AgentStepPlayerResponseEntity> AgentStepPlayerList => agentStepPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header) => agentStepPlayerList.DeserializeOrDefault(header);
}

/// <summary>A pack as sold or opened.</summary>
public sealed class ShopPlayerPackResponseEntity : ResponseEntity
{
    [Wire(0)] public int packId;
    [Wire(1)] public string packName = "";
    [Wire(2)] public string description = "";
    [Wire(3)] public int packingNumber;

    public int PackId => packId;
    public string PackName => packName;
    public string Description => description;
    public int PackingNumber => packingNumber;
}

/// <summary>An opened pack and the cards it gave.</summary>
public sealed class PackOpenResponseEntity : ResponseEntity
{
    [Wire(0)] public ShopPlayerPackResponseEntity openPack = new();
    [Wire(1)] public List<AgentPlayerResponseEntity> getPlayer = [];

    public ShopPlayerPackResponseEntity OpenPack => openPack;
    public List<AgentPlayerResponseEntity> GetPlayer => getPlayer;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        openPack.DeserializeOrDefault(header);
        getPlayer.DeserializeOrDefault(header);
    }
}
