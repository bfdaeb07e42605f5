namespace Kiv.Protocol;

/// <summary>Packs of one kind waiting in the pack box.</summary>
public sealed class PackBoxResponseEntity : IResponsePacket
{
    [Wire(0)] public int packId;
    [Wire(1)] public string packName = "";
    [Wire(2)] public int amount;
    [Wire(3)] public string description = "";
    [Wire(4)] public int packingNumber;
    [Wire(5)] public bool newFlag;
    [Wire(6)] public List<AgentStepPlayerResponseEntity> agentStepPlayerList = [];

    public int PackId { get; private set; }
    public string PackName { get; private set; } = "";
    public int Amount { get; private set; }
    public string Description { get; private set; } = "";
    public int PackingNumber { get; private set; }
    public bool NewFlag { get; private set; }
    public List<AgentStepPlayerResponseEntity> AgentStepPlayerList { get; private set; } = [];

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        PackId = packId;
        PackName = packName;
        Amount = amount;
        Description = description;
        PackingNumber = packingNumber;
        NewFlag = newFlag;
        AgentStepPlayerList = agentStepPlayerList.DeserializeOrDefault(header);
    }
}

/// <summary>A pack as sold or opened.</summary>
public sealed class ShopPlayerPackResponseEntity : IResponsePacket
{
    [Wire(0)] public int packId;
    [Wire(1)] public string packName = "";
    [Wire(2)] public string description = "";
    [Wire(3)] public int packingNumber;

    public int PackId { get; private set; }
    public string PackName { get; private set; } = "";
    public string Description { get; private set; } = "";
    public int PackingNumber { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        PackId = packId;
        PackName = packName;
        Description = description;
        PackingNumber = packingNumber;
    }
}

/// <summary>An opened pack and the cards it gave.</summary>
public sealed class PackOpenResponseEntity : IResponsePacket
{
    [Wire(0)] public ShopPlayerPackResponseEntity openPack = new();
    [Wire(1)] public List<AgentPlayerResponseEntity> getPlayer = [];

    public ShopPlayerPackResponseEntity OpenPack { get; private set; } = null!;
    public List<AgentPlayerResponseEntity> GetPlayer { get; private set; } = [];

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        OpenPack = openPack.DeserializeOrDefault(header);
        GetPlayer = getPlayer.DeserializeOrDefault(header);
    }
}
