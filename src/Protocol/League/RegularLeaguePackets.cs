using System.Globalization;

namespace Kiv.Protocol;

[ApiPath("regular/info/{teamId}", When = nameof(seasonTypeCode), Is = (long)eSeasonTypeCode.INVALID)]
[ApiPath("regular/info/{teamId}/{seasonTypeCode}")]
public sealed class RegularInfoRequestPacket : ApiRequest<RegularInfoRequestPacket, RegularInfoResponsePacket>
{
    /// <summary>"me" or a team id.</summary>
    public string teamId = "me";
    public eSeasonTypeCode seasonTypeCode = eSeasonTypeCode.INVALID;

    public RegularInfoRequestPacket()
    {
    }

    public RegularInfoRequestPacket(int teamId) => this.teamId = teamId.ToString(CultureInfo.InvariantCulture);

    public RegularInfoRequestPacket(eSeasonTypeCode seasonTypeCode) => this.seasonTypeCode = seasonTypeCode;

    public RegularInfoRequestPacket(int teamId, eSeasonTypeCode seasonTypeCode)
        : this(teamId) => this.seasonTypeCode = seasonTypeCode;

    public override void PostDeserialize(RegularInfoResponsePacket response)
    {
        response.TeamId = teamId == "me" ? ApiTransport.Current.requestMeta.teamId : int.Parse(teamId, CultureInfo.InvariantCulture);
        response.SeasonTypeCode = seasonTypeCode;
    }
}

/// <summary>A team's league, this season and last. Only what was asked for is filled.</summary>
public sealed class RegularInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public RegularInfoResponseEntity regularInfo = new();
    [Wire(2)] public RegularInfoResponseEntity lastSeasonRegularInfo = new();

    /// <summary>The team that was asked for, and the season; INVALID stands for both.</summary>
    public int TeamId { get; set; }
    public eSeasonTypeCode SeasonTypeCode { get; set; } = eSeasonTypeCode.INVALID;

    public RegularInfoResponseEntity RegularInfo => regularInfo;
    public RegularInfoResponseEntity LastSeasonRegularInfo => lastSeasonRegularInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        regularInfo.DeserializeOrDefault(header);
        lastSeasonRegularInfo.DeserializeOrDefault(header);
    }
}

[ApiPath("regular/series/{leagueId}/{seriesId}")]
public sealed class RegularSeriesRequestPacket : ApiRequest<RegularSeriesRequestPacket, RegularSeriesResponsePacket>
{
    public long leagueId;
    public long seriesId;

    public RegularSeriesRequestPacket()
    {
    }

    public RegularSeriesRequestPacket(long leagueId, long seriesId) =>
        (this.leagueId, this.seriesId) = (leagueId, seriesId);
}

public sealed class RegularSeriesResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int week;
    [Wire(2)] public RegularSeriesInfoResponseEntity regularSeriesInfo = new();

    public int Week => week;
    public RegularSeriesInfoResponseEntity RegularSeriesInfo => regularSeriesInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        regularSeriesInfo.DeserializeOrDefault(header);
    }
}
