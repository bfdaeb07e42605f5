namespace Kiv.Protocol;

[ApiPath("stock/info")]
public sealed class StockInfoRequestPacket : ApiRequest<StockInfoRequestPacket, StockInfoResponsePacket>;

public sealed class StockInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public List<TeamPlayerResponseEntity> FielderTeamPlayerList => fielderTeamPlayerList;
    public List<TeamPlayerResponseEntity> PitcherTeamPlayerList => pitcherTeamPlayerList;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        fielderTeamPlayerList.DeserializeOrDefault(header);
        pitcherTeamPlayerList.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("stock/entry")]
public sealed class StockEntryRequestPacket(long uniquePlayerId) : ApiRequest<StockEntryRequestPacket, StockEntryResponsePacket>
{
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;

    public StockEntryRequestPacket() : this(0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class StockEntryResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public List<TeamPlayerResponseEntity> FielderTeamPlayerList => fielderTeamPlayerList;
    public List<TeamPlayerResponseEntity> PitcherTeamPlayerList => pitcherTeamPlayerList;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        fielderTeamPlayerList.DeserializeOrDefault(header);
        pitcherTeamPlayerList.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("stock/switch")]
public sealed class StockSwitchRequestPacket(long inUniquePlayerId, long outUniquePlayerId)
    : ApiRequest<StockSwitchRequestPacket, StockSwitchResponsePacket>
{
    [Wire(0)] public long inUniquePlayerId = inUniquePlayerId;
    [Wire(1)] public long outUniquePlayerId = outUniquePlayerId;

    public StockSwitchRequestPacket() : this(0, 0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class StockSwitchResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public List<TeamPlayerResponseEntity> FielderTeamPlayerList => fielderTeamPlayerList;
    public List<TeamPlayerResponseEntity> PitcherTeamPlayerList => pitcherTeamPlayerList;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        fielderTeamPlayerList.DeserializeOrDefault(header);
        pitcherTeamPlayerList.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("stock/fire")]
public sealed class StockFireRequestPacket(long uniquePlayerId) : ApiRequest<StockFireRequestPacket, StockFireResponsePacket>
{
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;

    public StockFireRequestPacket() : this(0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class StockFireResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(3)] public TeamInfoResponseEntity teamInfo = new();

    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;
    public TeamInfoResponseEntity TeamInfo => teamInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamAccount.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
        teamInfo.DeserializeOrDefault(header);
    }
}

[ApiPath("stock/lumpfire")]
public sealed class StockLumpFireRequestPacket(List<long> uniquePlayerIdList)
    : ApiRequest<StockLumpFireRequestPacket, StockLumpFireResponsePacket>
{
    [Wire(0)] public List<long> uniquePlayerIdList = uniquePlayerIdList;

    public StockLumpFireRequestPacket() : this([])
    {
    }

    public override bool usePostMethod => true;
}

public sealed class StockLumpFireResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(3)] public TeamInfoResponseEntity teamInfo = new();

    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;
    public TeamInfoResponseEntity TeamInfo => teamInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamAccount.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
        teamInfo.DeserializeOrDefault(header);
    }
}

[ApiPath("stock/protection")]
public sealed class StockProtectionRequestPacket(long uniquePlayerId)
    : ApiRequest<StockProtectionRequestPacket, StockProtectionResponsePacket>
{
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;

    public StockProtectionRequestPacket() : this(0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class StockProtectionResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}
