namespace Kiv.Protocol;

/// <summary>Packs of one kind waiting in the pack box.</summary>
public sealed partial class PackBoxResponseEntity : ResponseEntity
{
    [Wire(0)] public int packId;
    [Wire(1)] public string packName = "";
    [Wire(2)] public int amount;
    [Wire(3)] public string description = "";
    [Wire(4)] public int packingNumber;
    [Wire(5)] public bool newFlag;
    [Wire(6)] public List<AgentStepPlayerResponseEntity> agentStepPlayerList = [];
}

/// <summary>A pack as sold or opened.</summary>
public sealed partial class ShopPlayerPackResponseEntity : ResponseEntity
{
    [Wire(0)] public int packId;
    [Wire(1)] public string packName = "";
    [Wire(2)] public string description = "";
    [Wire(3)] public int packingNumber;
}

/// <summary>An opened pack and the cards it gave.</summary>
public sealed partial class PackOpenResponseEntity : ResponseEntity
{
    [Wire(0)] public ShopPlayerPackResponseEntity openPack = new();
    [Wire(1)] public List<AgentPlayerResponseEntity> getPlayer = [];
}
