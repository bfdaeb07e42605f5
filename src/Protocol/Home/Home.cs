/*
 * Describes the home request, its large answer and the call that reports a placement. After
 * decoding, OnAfterDeserialize runs through the answer with its header, so that each record knows
 * the time zone for its views. Views written by hand here are those that turn a number into a time
 * or an enum, or that the client may change. Since the answer carries the IHas interfaces,
 * subscribers of ResponseStreams.Of can pick it out by one of them when it is published.
 */
namespace Kiv.Protocol;

[ApiGet("home")]
public sealed partial class HomeRequestPacket : ApiRequest<HomeRequestPacket, HomeResponsePacket>;

/// <summary>What the home screen and several stores need after the start.</summary>
public sealed partial class HomeResponsePacket : ApiResponsePacket, IHasTeamInfo, IHasTeamAccount, IHasPackBox
{
    /// <summary>
    /// The ids are places in the array form, so moving one shifts the meaning of the data; in the
    /// object form the field name counts, so renaming breaks that.
    /// </summary>
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(3)] public List<RegularSeriesInfoResponseEntity> regularSeriesInfoList = [];
    [Wire(4)] public TeamTutorialResponseEntity teamTutorial = new();
    [Wire(5)] public int unreadMailCount;
    [Wire(6)] public int clearMissionCount;
    [Wire(7)] public long noticeUpdateTime; // unix seconds, in the view too
    [Wire(8)] public ClubMemberStatusResponseEntity clubMemberStatus = new();
    [Wire(9)] public HomeReportSeasonResultResponseEntity homeReportSeasonResult = new();
    [Wire(10)] public List<TeamProfileResponseEntity> newSeasonTeamProfileList = [];
    [Wire(11)] public long nextWeekMatchTime;
    [Wire(12)] public List<ClubCompetitionInfoResponseEntity> clubCompetitionInfoList = [];
    [Wire(13)] public List<PlacementResponseEntity> placementList = [];
    [Wire(14)] public List<PackBoxResponseEntity> packBoxResponseEntityList = [];

    /// <summary>
    /// Computed at every read from the zone that OnAfterDeserialize stored, so read it only after
    /// that. With JST, unix time 0 gives 09:00 on 1 January 1970.
    /// </summary>
    public DateTime NextWeekMatchDateTime => WallClock(nextWeekMatchTime);
}

/// <summary>The season that has just ended. Season 0 means that there is no report.</summary>
public sealed partial class HomeReportSeasonResultResponseEntity : ResponseEntity
{
    /// <summary>
    /// Test this for 0 rather than the tables for null: they start as empty objects even without a
    /// report.
    /// </summary>
    [Wire(0)] public int season;
    [Wire(1)] public long league;
    [Wire(2)] public string leagueName = "";
    [Wire(3)] public RegularTeamRankTableResponseEntity regularTeamRankTable = new();
    [Wire(4)] public RegularFielderTitleRankTableResponseEntity avgRegularFielderTitleRankTable = new();
    [Wire(5)] public RegularFielderTitleRankTableResponseEntity hrRegularFielderTitleRankTable = new();
    [Wire(6)] public RegularFielderTitleRankTableResponseEntity rbiRegularFielderTitleRankTable = new();
    [Wire(7)] public RegularFielderTitleRankTableResponseEntity sbRegularFielderTitleRankTable = new();
    [Wire(8)] public RegularPitcherTitleRankTableResponseEntity eraRegularPitcherTitleRankTable = new();
    [Wire(9)] public RegularPitcherTitleRankTableResponseEntity wRegularPitcherTitleRankTable = new();
    [Wire(10)] public RegularPitcherTitleRankTableResponseEntity svRegularPitcherTitleRankTable = new();
    [Wire(11)] public RegularPitcherTitleRankTableResponseEntity soRegularPitcherTitleRankTable = new();
    [Wire(12)] public int leagueRank;

    /// <summary>
    /// The cast checks nothing: a number without a member in the enum passes through as an unnamed
    /// value.
    /// </summary>
    public eLeagueRankCode LeagueRankCode => (eLeagueRankCode)leagueRank;
}

[ApiPost("placement/showed")]
public sealed partial class PlacementRequestPacket(int placementType) : ApiRequest<PlacementRequestPacket, PlacementResponsePacket>
{
    /// <summary>
    /// On the right stands the constructor's parameter, not the field itself.
    /// </summary>
    [Wire(0)] public int placementType = placementType;
}

public sealed class PlacementResponsePacket : ApiResponsePacket;

/// <summary>A notice with a picture that is shown once on its page.</summary>
public sealed partial class PlacementResponseEntity : ResponseEntity
{
    [Wire(0)] public int placementType;
    [Wire(1)] public bool isShowed;
    [Wire(2)] public string placementUrl = "";

    public PlacementTypeCode PlacementType => (PlacementTypeCode)placementType;

    /// <summary>The client marks a notice the moment it shows it.</summary>
    public bool IsShowed { get; set; }

    /// <summary>
    /// Copies the wire flag into the view the client may change, so isShowed keeps what the server
    /// said. Running this again on the same record would discard the client's mark.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        IsShowed = isShowed;
    }
}
