namespace Kiv.Protocol;

[ApiPath("mission/list")]
public sealed class MissionListRequestPacket : ApiRequest<MissionListRequestPacket, MissionListResponsePacket>;

public sealed class MissionListResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<MissionResponseEntity> normalMissionList = [];
    [Wire(2)] public List<MissionResponseEntity> seasonMissionList = [];
    [Wire(3)] public List<ClubMissionResponseEntity> clubMissionList = [];

    public List<MissionResponseEntity> NormalMissionList => normalMissionList;
    public List<MissionResponseEntity> SeasonMissionList => seasonMissionList;
    public List<ClubMissionResponseEntity> ClubMissionList => clubMissionList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        normalMissionList.DeserializeOrDefault(header);
        seasonMissionList.DeserializeOrDefault(header);
        clubMissionList.DeserializeOrDefault(header);
    }
}

[ApiPath("mission/check")]
public sealed class MissionCheckRequestPacket(int missionId, int season) : ApiRequest<MissionCheckRequestPacket, MissionCheckResponsePacket>
{
    [Wire(0)] public int missionId = missionId;
    [Wire(1)] public int season = season;

    public MissionCheckRequestPacket() : this(0, 0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class MissionCheckResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<MissionResponseEntity> normalMissionList = [];
    [Wire(2)] public List<MissionResponseEntity> seasonMissionList = [];
    [Wire(3)] public List<ClubMissionResponseEntity> clubMissionList = [];

    public List<MissionResponseEntity> NormalMissionList => normalMissionList;
    public List<MissionResponseEntity> SeasonMissionList => seasonMissionList;
    public List<ClubMissionResponseEntity> ClubMissionList => clubMissionList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        normalMissionList.DeserializeOrDefault(header);
        seasonMissionList.DeserializeOrDefault(header);
        clubMissionList.DeserializeOrDefault(header);
    }
}

[ApiPath("mission/achieve")]
public sealed class MissionAchieveRequestPacket(int missionId, int season)
    : ApiRequest<MissionAchieveRequestPacket, MissionAchieveResponsePacket>
{
    [Wire(0)] public int missionId = missionId;
    [Wire(1)] public int season = season;

    public MissionAchieveRequestPacket() : this(0, 0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class MissionAchieveResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<MissionResponseEntity> normalMissionList = [];
    [Wire(2)] public List<MissionResponseEntity> seasonMissionList = [];
    [Wire(3)] public List<ClubMissionResponseEntity> clubMissionList = [];

    public List<MissionResponseEntity> NormalMissionList => normalMissionList;
    public List<MissionResponseEntity> SeasonMissionList => seasonMissionList;
    public List<ClubMissionResponseEntity> ClubMissionList => clubMissionList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        normalMissionList.DeserializeOrDefault(header);
        seasonMissionList.DeserializeOrDefault(header);
        clubMissionList.DeserializeOrDefault(header);
    }
}

[ApiPath("mission/reward")]
public sealed class MissionRewardRequestPacket(int missionId, int season)
    : ApiRequest<MissionRewardRequestPacket, MissionRewardResponsePacket>
{
    [Wire(0)] public int missionId = missionId;
    [Wire(1)] public int season = season;

    public MissionRewardRequestPacket() : this(0, 0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class MissionRewardResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public AcquirePackResponseEntity acquirePack = new();
    [Wire(3)] public List<AcquirePackDetailResponseEntity> acquirePackDetailList = [];
    [Wire(4)] public List<MissionResponseEntity> normalMissionList = [];
    [Wire(5)] public List<MissionResponseEntity> seasonMissionList = [];
    [Wire(6)] public List<ClubMissionResponseEntity> clubMissionList = [];
    [Wire(7)] public int agentPoint;
    [Wire(8)] public int trophy;
    [Wire(9)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(10)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(11)] public List<TeamEmblemResponseEntity> freeTeamEmblemList = [];
    [Wire(12)] public List<TeamEmblemResponseEntity> specialTeamEmblemList = [];

    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public AcquirePackResponseEntity AcquirePack => acquirePack;
    public List<AcquirePackDetailResponseEntity> AcquirePackDetailList => acquirePackDetailList;
    public List<MissionResponseEntity> NormalMissionList => normalMissionList;
    public List<MissionResponseEntity> SeasonMissionList => seasonMissionList;
    public List<ClubMissionResponseEntity> ClubMissionList => clubMissionList;
    public int AgentPoint => agentPoint;
    public int Trophy => trophy;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;
    public List<TeamFormationResponseEntity> TeamFormationList => teamFormationList;
    public List<TeamEmblemResponseEntity> FreeTeamEmblemList => freeTeamEmblemList;
    public List<TeamEmblemResponseEntity> SpecialTeamEmblemList => specialTeamEmblemList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamAccount.DeserializeOrDefault(header);
        acquirePack.DeserializeOrDefault(header);
        acquirePackDetailList.DeserializeOrDefault(header);
        normalMissionList.DeserializeOrDefault(header);
        seasonMissionList.DeserializeOrDefault(header);
        clubMissionList.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
        teamFormationList.DeserializeOrDefault(header);
        freeTeamEmblemList.DeserializeOrDefault(header);
        specialTeamEmblemList.DeserializeOrDefault(header);
    }
}
