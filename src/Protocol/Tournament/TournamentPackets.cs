using System.Globalization;

namespace Kiv.Protocol;

[ApiPath("ec/list")]
public sealed class EcListRequestPacket : ApiRequest<EcListRequestPacket, EcListResponsePacket>;

public sealed class EcListResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<EcSectionSimpleInfoResponseEntity> ecSectionSimpleInfoList = [];
    [Wire(2)] public List<EcSectionInfoResponseEntity> scheduledEcInfoList = [];
    [Wire(3)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(4)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(5)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(6)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(7)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
    [Wire(8)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public List<EcSectionSimpleInfoResponseEntity> EcSectionSimpleInfoList => ecSectionSimpleInfoList;
    public List<EcSectionInfoResponseEntity> ScheduledEcInfoList => scheduledEcInfoList;
    public TeamInfoResponseEntity TeamInfo => teamInfo;
    public List<TeamFormationResponseEntity> TeamFormationList => teamFormationList;
    public List<TeamDeckResponseEntity> TeamDeckList => teamDeckList;
    public List<TeamPlayerResponseEntity> FielderTeamPlayerList => fielderTeamPlayerList;
    public List<TeamPlayerResponseEntity> PitcherTeamPlayerList => pitcherTeamPlayerList;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        ecSectionSimpleInfoList.DeserializeOrDefault(header);
        scheduledEcInfoList.DeserializeOrDefault(header);
        teamInfo.DeserializeOrDefault(header);
        teamFormationList.DeserializeOrDefault(header);
        teamDeckList.DeserializeOrDefault(header);
        fielderTeamPlayerList.DeserializeOrDefault(header);
        pitcherTeamPlayerList.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("ec/section/info/{sectionId}")]
public sealed class EcSectionInfoRequestPacket : ApiRequest<EcSectionInfoRequestPacket, EcSectionInfoResponsePacket>
{
    public string sectionId = "";

    public EcSectionInfoRequestPacket()
    {
    }

    public EcSectionInfoRequestPacket(long sectionId) => this.sectionId = sectionId.ToString(CultureInfo.InvariantCulture);
}

public sealed class EcSectionInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public EcSectionInfoResponseEntity ecSectionInfoResponseEntity = new();

    public EcSectionInfoResponseEntity EcSectionInfoResponseEntity => ecSectionInfoResponseEntity;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        ecSectionInfoResponseEntity.DeserializeOrDefault(header);
    }
}

[ApiPath("ec/league/info")]
public sealed class EcLeagueInfoRequestPacket : ApiRequest<EcLeagueInfoRequestPacket, EcLeagueInfoResponsePacket>
{
    [Wire(0)] public long leagueId;

    public EcLeagueInfoRequestPacket()
    {
    }

    public EcLeagueInfoRequestPacket(long leagueId) => this.leagueId = leagueId;

    public override bool usePostMethod => true;
}

public sealed class EcLeagueInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public bool receivingReward;
    [Wire(2)] public RegularInfoResponseEntity regularInfo = new();
    [Wire(3)] public EcSectionInfoResponseEntity ecSectionInfoResponseEntity = new();
    [Wire(4)] public int ccAdvanceStatus;
    [Wire(5)] public int overallRanking;
    [Wire(6)] public List<RegularTeamRankTableResponseEntity> teamOverallRankTableList = [];

    public bool ReceivingReward => receivingReward;
    public RegularInfoResponseEntity RegularInfo => regularInfo;
    public EcSectionInfoResponseEntity EcSectionInfoResponseEntity => ecSectionInfoResponseEntity;
    public eCcAdvanceStatusCode CcAdvanceStatus => (eCcAdvanceStatusCode)ccAdvanceStatus;
    public int OverallRanking => overallRanking;
    public List<RegularTeamRankTableResponseEntity> TeamOverallRankTableList => teamOverallRankTableList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        regularInfo.DeserializeOrDefault(header);
        ecSectionInfoResponseEntity.DeserializeOrDefault(header);
        teamOverallRankTableList.DeserializeOrDefault(header);
    }
}

[ApiPath("ec/formation/info/{sectionId}")]
public sealed class EcFormationInfoRequestPacket : ApiRequest<EcFormationInfoRequestPacket, EcFormationInfoResponsePacket>
{
    public string sectionId = "";

    public EcFormationInfoRequestPacket()
    {
    }

    public EcFormationInfoRequestPacket(long sectionId) => this.sectionId = sectionId.ToString(CultureInfo.InvariantCulture);
}

public sealed class EcFormationInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(3)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];

    public List<TeamDeckResponseEntity> TeamDeckList => teamDeckList;
    public List<TeamPlayerResponseEntity> FielderTeamPlayerList => fielderTeamPlayerList;
    public List<TeamPlayerResponseEntity> PitcherTeamPlayerList => pitcherTeamPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamDeckList.DeserializeOrDefault(header);
        fielderTeamPlayerList.DeserializeOrDefault(header);
        pitcherTeamPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("ec/entry")]
public sealed class EcEntryRequestPacket : ApiRequest<EcEntryRequestPacket, EcEntryResponsePacket>
{
    [Wire(0)] public long sectionId;
    [Wire(1)] public int deck;

    public EcEntryRequestPacket()
    {
    }

    public EcEntryRequestPacket(long sectionId, eDeckCode deckCode)
        : this(sectionId, (int)deckCode)
    {
    }

    public EcEntryRequestPacket(long sectionId, int deck) => (this.sectionId, this.deck) = (sectionId, deck);

    public override bool usePostMethod => true;
}

/// <summary>The balances after the entry fee.</summary>
public sealed class EcEntryResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();

    public TeamAccountResponseEntity TeamAccount => teamAccount;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamAccount.DeserializeOrDefault(header);
    }
}

[ApiPath("ec/formation/update")]
public sealed class EcFormationUpdateRequestPacket : ApiRequest<EcFormationUpdateRequestPacket, EcFormationUpdateResponsePacket>
{
    [Wire(0)] public long sectionId;
    [Wire(1)] public int deck;

    public EcFormationUpdateRequestPacket()
    {
    }

    public EcFormationUpdateRequestPacket(long sectionId, eDeckCode deckCode)
        : this(sectionId, (int)deckCode)
    {
    }

    public EcFormationUpdateRequestPacket(long sectionId, int deck) => (this.sectionId, this.deck) = (sectionId, deck);

    public override bool usePostMethod => true;
}

public sealed class EcFormationUpdateResponsePacket : ApiResponsePacket
{
    [Wire(2)] public List<TeamDeckResponseEntity> teamDeckList = [];

    public List<TeamDeckResponseEntity> TeamDeckList => teamDeckList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamDeckList.DeserializeOrDefault(header);
    }
}

[ApiPath("ec/team/player/info/{sectionId}/{uniquePlayerId}")]
public sealed class EcTeamPlayerInfoRequestPacket : ApiRequest<EcTeamPlayerInfoRequestPacket, EcTeamPlayerInfoResponsePacket>
{
    public long sectionId;
    public long uniquePlayerId;

    public EcTeamPlayerInfoRequestPacket()
    {
    }

    public EcTeamPlayerInfoRequestPacket(long sectionId, long uniquePlayerId) =>
        (this.sectionId, this.uniquePlayerId) = (sectionId, uniquePlayerId);
}

public sealed class EcTeamPlayerInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamPlayerResponseEntity teamPlayer = new();

    public TeamPlayerResponseEntity TeamPlayer => teamPlayer;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamPlayer.DeserializeOrDefault(header);
    }
}
