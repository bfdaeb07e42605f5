/*
 * Describes the home request and its answer with every view and conversion written out by hand.
 * Decoding fills the wire fields; then OnAfterDeserialize passes the answer's header down to the
 * nested records and lists, and computes the one time that the packet itself holds. The other
 * views read their wire field directly. A new member therefore needs its field with a free id, its
 * view and, if it is a record or a list of records, a line in OnAfterDeserialize.
 */
namespace Kiv.Protocol;

/// <summary>
/// Has no wire fields of its own and does not override usePostMethod, so the base class decides the
/// method.
/// </summary>
[ApiPath("home")]
public sealed class HomeRequestPacket : ApiRequest<HomeRequestPacket, HomeResponsePacket>;

/// <summary>What the home screen and several stores need after the start.</summary>
public sealed class HomeResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// Starts as an empty record, as the other records and lists here do, so a packet created by
    /// hand has no null members. Ids run from 1 to 14 and must stay unique and in place, since they
    /// are positions in the array form.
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
    /// Hands out the same object as the wire field, not a copy: whoever changes the record or one
    /// of the lists through a view changes the packet for all its readers.
    /// </summary>
    public TeamInfoResponseEntity TeamInfo => teamInfo;
    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public List<RegularSeriesInfoResponseEntity> RegularSeriesInfoList => regularSeriesInfoList;
    public TeamTutorialResponseEntity TeamTutorial => teamTutorial;
    public int UnreadMailCount => unreadMailCount;
    public int ClearMissionCount => clearMissionCount;
    public long NoticeUpdateTime => noticeUpdateTime;
    public ClubMemberStatusResponseEntity ClubMemberStatus => clubMemberStatus;
    public HomeReportSeasonResultResponseEntity HomeReportSeasonResult => homeReportSeasonResult;
    public List<TeamProfileResponseEntity> NewSeasonTeamProfileList => newSeasonTeamProfileList;
    /// <summary>
    /// Stored rather than computed, because the zone comes from the header, which is at hand only
    /// during OnAfterDeserialize. Until then it is the default DateTime, the first day of year 1.
    /// </summary>
    public DateTime NextWeekMatchDateTime { get; private set; }
    public List<ClubCompetitionInfoResponseEntity> ClubCompetitionInfoList => clubCompetitionInfoList;
    public List<PlacementResponseEntity> PlacementList => placementList;
    public List<PackBoxResponseEntity> PackBoxResponseEntityList => packBoxResponseEntityList;

    /// <summary>
    /// Nested records are reached only through the calls below. One that is left out keeps its
    /// decoded wire members, but whatever it derives from the header is never set.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // Works on the object in place and returns the same reference, so the result can be
        // dropped. A null record is passed over.
        teamInfo.DeserializeOrDefault(header);
        teamAccount.DeserializeOrDefault(header);
        // The list overload converts row by row and skips null rows; an empty list needs nothing.
        regularSeriesInfoList.DeserializeOrDefault(header);
        teamTutorial.DeserializeOrDefault(header);
        clubMemberStatus.DeserializeOrDefault(header);
        homeReportSeasonResult.DeserializeOrDefault(header);
        newSeasonTeamProfileList.DeserializeOrDefault(header);
        // The only value converted here directly, since a plain long has no OnAfterDeserialize of
        // its own.
        NextWeekMatchDateTime = header.ToDateTime(nextWeekMatchTime);
        clubCompetitionInfoList.DeserializeOrDefault(header);
        placementList.DeserializeOrDefault(header);
        packBoxResponseEntityList.DeserializeOrDefault(header);
    }
}

/// <summary>The season that has just ended. Season 0 means that there is no report.</summary>
public sealed class HomeReportSeasonResultResponseEntity : ResponseEntity
{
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
    /// <summary>
    /// Travels as a plain number; LeagueRankCode is the typed view of it.
    /// </summary>
    [Wire(12)] public int leagueRank;

    public int Season => season;
    public long League => league;
    public string LeagueName => leagueName;
    public RegularTeamRankTableResponseEntity RegularTeamRankTable => regularTeamRankTable;
    public RegularFielderTitleRankTableResponseEntity AvgRegularFielderTitleRankTable => avgRegularFielderTitleRankTable;
    public RegularFielderTitleRankTableResponseEntity HrRegularFielderTitleRankTable => hrRegularFielderTitleRankTable;
    public RegularFielderTitleRankTableResponseEntity RbiRegularFielderTitleRankTable => rbiRegularFielderTitleRankTable;
    public RegularFielderTitleRankTableResponseEntity SbRegularFielderTitleRankTable => sbRegularFielderTitleRankTable;
    public RegularPitcherTitleRankTableResponseEntity EraRegularPitcherTitleRankTable => eraRegularPitcherTitleRankTable;
    public RegularPitcherTitleRankTableResponseEntity WRegularPitcherTitleRankTable => wRegularPitcherTitleRankTable;
    public RegularPitcherTitleRankTableResponseEntity SvRegularPitcherTitleRankTable => svRegularPitcherTitleRankTable;
    public RegularPitcherTitleRankTableResponseEntity SoRegularPitcherTitleRankTable => soRegularPitcherTitleRankTable;
    /// <summary>
    /// Casts at each read without a range check, so code that switches over the enum needs a branch
    /// for numbers it does not know.
    /// </summary>
    public eLeagueRankCode LeagueRankCode => (eLeagueRankCode)leagueRank;

    /// <summary>
    /// Passes the header to the nine rank tables. The season, league, name and rank need no header,
    /// so their views work straight after decoding.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        regularTeamRankTable.DeserializeOrDefault(header);
        avgRegularFielderTitleRankTable.DeserializeOrDefault(header);
        hrRegularFielderTitleRankTable.DeserializeOrDefault(header);
        rbiRegularFielderTitleRankTable.DeserializeOrDefault(header);
        sbRegularFielderTitleRankTable.DeserializeOrDefault(header);
        eraRegularPitcherTitleRankTable.DeserializeOrDefault(header);
        wRegularPitcherTitleRankTable.DeserializeOrDefault(header);
        svRegularPitcherTitleRankTable.DeserializeOrDefault(header);
        soRegularPitcherTitleRankTable.DeserializeOrDefault(header);
    }
}
