/*
 * Asks for a team's league or for one series and defines the two answers. The season decides the
 * path on the way out, and PostDeserialize copies the requested team and season into the league
 * answer on the way back, since neither is a wire field there.
 */
namespace Kiv.Protocol;

/// <summary>
/// INVALID takes this short path, so it is not written into the address as if it were a season;
/// another code takes the longer path below.
/// </summary>
[ApiGet("regular/info/{teamId}", When = nameof(seasonTypeCode), Is = (long)eSeasonTypeCode.INVALID)]
[ApiGet("regular/info/{teamId}/{seasonTypeCode}")]
public sealed class RegularInfoRequestPacket(int? teamId = null, eSeasonTypeCode seasonTypeCode = eSeasonTypeCode.INVALID)
    : TeamRequest<RegularInfoRequestPacket, RegularInfoResponsePacket>(teamId)
{
    public eSeasonTypeCode seasonTypeCode = seasonTypeCode;

    public RegularInfoRequestPacket(eSeasonTypeCode seasonTypeCode) : this(null, seasonTypeCode)
    {
    }

    public override void PostDeserialize(RegularInfoResponsePacket response) =>
        (response.TeamId, response.SeasonTypeCode) = (AskedTeamId, seasonTypeCode);
}

/// <summary>A team's league, this season and last. Only what was asked for is filled.</summary>
public sealed partial class RegularInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public RegularInfoResponseEntity regularInfo = new();
    [Wire(2)] public RegularInfoResponseEntity lastSeasonRegularInfo = new();

    /// <summary>The team that was asked for, and the season; INVALID stands for both.</summary>
    public int TeamId { get; set; }
    /// <summary>
    /// Stays INVALID until PostDeserialize runs, so an answer built by hand reads as one that
    /// covers both seasons.
    /// </summary>
    public eSeasonTypeCode SeasonTypeCode { get; set; } = eSeasonTypeCode.INVALID;
}

[ApiGet("regular/series/{leagueId}/{seriesId}")]
public sealed class RegularSeriesRequestPacket(long leagueId, long seriesId)
    : ApiRequest<RegularSeriesRequestPacket, RegularSeriesResponsePacket>
{
    public long leagueId = leagueId;
    public long seriesId = seriesId;
}

public sealed partial class RegularSeriesResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int week;
    [Wire(2)] public RegularSeriesInfoResponseEntity regularSeriesInfo = new();
}
