/*
 * Requests one match's play-by-play and turns the answer into typed values. The static helpers
 * build a request for a regular, practice or EC match, and its type selects the route. The answer
 * and its entities have two layers: raw Wire fields filled from the payload, and read-only
 * properties that OnAfterDeserialize fills from them. The answer's own OnAfterDeserialize starts
 * this step and passes the header down to its parts, where the match info needs it for the time
 * zone. Until that step has run, the properties hold only their initial values, so consumers
 * should read them afterwards.
 */
namespace Kiv.Protocol;

/// <summary>
/// The first three routes apply when matchTypeCode equals their Is value, and each names the id it
/// needs. A practice match 42 of team 5 gives match/detail/practice/5/42. The last route has no
/// condition and no placeholders.
/// </summary>
[ApiPath("match/detail/regular/{leagueId}/{matchId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.REGULAR)]
[ApiPath("match/detail/practice/{teamId}/{matchId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.PRACTICE)]
[ApiPath("match/detail/ec/{leagueId}/{matchId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.EC)]
[ApiPath("match/detail/")]
public sealed class MatchDetailRequestPacket : ApiRequest<MatchDetailRequestPacket, MatchDetailResponsePacket>
{
    /// <summary>
    /// The route attributes refer to these four fields by name, in When or in a placeholder, so
    /// renaming one means changing the templates too.
    /// </summary>
    public eMatchTypeCode matchTypeCode;
    public long leagueId;
    public int teamId;
    public long matchId;

    /// <summary>
    /// Leaves the type and the ids at zero, not at the -1 that the other constructors use for an id
    /// that does not apply. Set the fields before sending a request made this way.
    /// </summary>
    public MatchDetailRequestPacket()
    {
    }

    /// <summary>
    /// The parameters hide the fields of the same names, so this. is required on the left. Here the
    /// caller chooses the type and is responsible for supplying the id that its route uses.
    /// </summary>
    public MatchDetailRequestPacket(eMatchTypeCode matchTypeCode, long leagueId, int teamId, long matchId) =>
        (this.matchTypeCode, this.leagueId, this.teamId, this.matchId) = (matchTypeCode, leagueId, teamId, matchId);

    /// <summary>
    /// Chosen when the first argument is a long. The team id becomes -1 because the regular route
    /// has no {teamId}.
    /// </summary>
    public MatchDetailRequestPacket(long leagueId, long matchId)
        : this(eMatchTypeCode.REGULAR, leagueId, -1, matchId)
    {
    }

    /// <summary>
    /// Chosen when the first argument is an int, so an int variable holding a league id would end
    /// up here and be sent as a team id. Cast it to long, or use RequestRegular, to mean a league.
    /// </summary>
    public MatchDetailRequestPacket(int teamId, long matchId)
        : this(eMatchTypeCode.PRACTICE, -1, teamId, matchId)
    {
    }

    /// <summary>
    /// States the type explicitly, so the result does not depend on which short constructor the
    /// argument types would select. Both callbacks are optional and are handed to Request
    /// unchanged.
    /// </summary>
    public static void RequestRegular(
        long leagueId, long matchId, Action<MatchDetailResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchDetailRequestPacket(eMatchTypeCode.REGULAR, leagueId, -1, matchId).Request(onSuccess, onError);

    /// <summary>
    /// Puts -1 in the league slot of the full constructor; the order of the arguments is type,
    /// league, team, match.
    /// </summary>
    public static void RequestPractice(
        int teamId, long matchId, Action<MatchDetailResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchDetailRequestPacket(eMatchTypeCode.PRACTICE, -1, teamId, matchId).Request(onSuccess, onError);

    /// <summary>
    /// EC matches have no short constructor, so this helper is the ready-made way to build such a
    /// request. Like a regular match, an EC match is addressed by its league.
    /// </summary>
    public static void RequestEc(
        long leagueId, long matchId, Action<MatchDetailResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchDetailRequestPacket(eMatchTypeCode.EC, leagueId, -1, matchId).Request(onSuccess, onError);
}

/// <summary>The server's play-by-play account of one match; the client only replays it.</summary>
public sealed class MatchDetailResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// Raw layer of the answer. These objects exist from the start, but their own typed properties
    /// are filled only by their OnAfterDeserialize.
    /// </summary>
    [Wire(1)] public MatchDetailInfoResponseEntity matchDetailInfo = new();
    [Wire(2)] public MatchDetailTeamResponseEntity homeMatchDetailTeam = new();
    [Wire(3)] public MatchDetailTeamResponseEntity awayMatchDetailTeam = new();
    [Wire(4)] public List<MatchDetailPlayerResponseEntity> homeMatchDetailPlayerList = [];
    [Wire(5)] public List<MatchDetailPlayerResponseEntity> awayMatchDetailPlayerList = [];
    [Wire(6)] public List<MatchDetailEventResponseEntity> matchDetailEventList = [];

    /// <summary>
    /// null! only silences the compiler: the value really is null until OnAfterDeserialize runs,
    /// and using it earlier throws NullReferenceException. The list properties further down begin
    /// empty instead.
    /// </summary>
    public MatchDetailInfoResponseEntity MatchDetailInfo { get; private set; } = null!;
    public MatchDetailTeamResponseEntity HomeMatchDetailTeam { get; private set; } = null!;
    public MatchDetailTeamResponseEntity AwayMatchDetailTeam { get; private set; } = null!;
    public List<MatchDetailPlayerResponseEntity> HomeMatchDetailPlayerList { get; private set; } = [];
    public List<MatchDetailPlayerResponseEntity> AwayMatchDetailPlayerList { get; private set; } = [];
    public List<MatchDetailEventResponseEntity> MatchDetailEventList { get; private set; } = [];

    /// <summary>
    /// Entry point for the second layer. The base class runs first, then each raw part is converted
    /// and published under its property; a part added to the answer needs a line here, or its
    /// property keeps its initial value.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // The header travels with the part because the info entity reads timeZoneCode from it when
        // it converts the start time.
        MatchDetailInfo = matchDetailInfo.DeserializeOrDefault(header);
        HomeMatchDetailTeam = homeMatchDetailTeam.DeserializeOrDefault(header);
        AwayMatchDetailTeam = awayMatchDetailTeam.DeserializeOrDefault(header);
        // Home and away stay in separate lists, since the same slot number occurs on both sides
        // and would be ambiguous in a joint list.
        HomeMatchDetailPlayerList = homeMatchDetailPlayerList.DeserializeOrDefault(header);
        AwayMatchDetailPlayerList = awayMatchDetailPlayerList.DeserializeOrDefault(header);
        MatchDetailEventList = matchDetailEventList.DeserializeOrDefault(header);
    }
}

/// <summary>Which match this is.</summary>
public sealed class MatchDetailInfoResponseEntity : IResponsePacket
{
    /// <summary>
    /// Kept as the plain number received. MatchTypeCode is the typed form, and it is the same enum
    /// that selects the route in the request.
    /// </summary>
    [Wire(0)] public int matchType;
    [Wire(1)] public long seriesId;
    [Wire(2)] public long matchId;
    [Wire(3)] public int season;
    [Wire(4)] public int week;
    [Wire(5)] public long league;
    [Wire(6)] public int round;
    [Wire(7)] public long matchStartTime;

    /// <summary>
    /// Computed once and stored, so changing a raw field later has no effect on the properties
    /// unless OnAfterDeserialize runs again.
    /// </summary>
    public eMatchTypeCode MatchTypeCode { get; private set; }
    public long SeriesId { get; private set; }
    public long MatchId { get; private set; }
    public int Season { get; private set; }
    public int Week { get; private set; }
    public long League { get; private set; }
    public eRoundCode RoundCode { get; private set; }
    public DateTime MatchStartDateTime { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        // The cast does not check the number, so an unknown match type comes through as an enum
        // value without a name. Code that switches on it needs a default branch.
        MatchTypeCode = (eMatchTypeCode)matchType;
        SeriesId = seriesId;
        MatchId = matchId;
        Season = season;
        Week = week;
        League = league;
        RoundCode = (eRoundCode)round;
        // The raw number alone does not give the displayed time: the zone comes from the answer's
        // header, so this conversion cannot be done in a plain property that has no access to the
        // header.
        MatchStartDateTime = ApiTimeUtil.ToDateTime(matchStartTime, header.timeZoneCode);
    }
}

/// <summary>One side of the match.</summary>
public sealed class MatchDetailTeamResponseEntity : IResponsePacket
{
    [Wire(0)] public int teamId;
    /// <summary>
    /// Id of the order card the team plays with, matching formationId in the catalogue.
    /// </summary>
    [Wire(1)] public int formationId;
    [Wire(2)] public string teamName = "";
    [Wire(3)] public int teamEmblemId;
    [Wire(4)] public int leagueRank;

    public int TeamId { get; private set; }
    public int FormationId { get; private set; }
    public string TeamName { get; private set; } = "";
    public int TeamEmblemId { get; private set; }
    public eLeagueRankCode LeagueRankCode { get; private set; }

    /// <summary>
    /// The header is not used here; the parameter is part of the IResponsePacket contract. Each
    /// field added to the team needs its own assignment below.
    /// </summary>
    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        TeamId = teamId;
        FormationId = formationId;
        TeamName = teamName;
        TeamEmblemId = teamEmblemId;
        // The one value of the team that changes type; the others are carried over as they are.
        LeagueRankCode = (eLeagueRankCode)leagueRank;
    }
}

/// <summary>A player in his lineup slot, with his season figures before the match.</summary>
public sealed class MatchDetailPlayerResponseEntity : IResponsePacket
{
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public int season;
    [Wire(3)] public int battingOrder; // lineup slot; events name players by it
    [Wire(4)] public int cond;
    /// <summary>
    /// The start figures are totals before this match. A running total during the replay has to add
    /// what the events have brought so far.
    /// </summary>
    [Wire(5)] public int startFielderHr;
    [Wire(6)] public int startFielderSb;
    [Wire(7)] public int startPitcherW;
    [Wire(8)] public int startPitcherL;
    [Wire(9)] public int startPitcherSv;
    [Wire(10)] public int startFielderAb;
    [Wire(11)] public int startFielderH;
    [Wire(12)] public int startFielderRbi;
    /// <summary>
    /// Three outs make an inning: 17 is 5 innings and 2 outs. Printing the number as innings would
    /// show three times too many.
    /// </summary>
    [Wire(13)] public int startPitcherIp; // outs, not innings
    [Wire(14)] public int startPitcherEr;
    [Wire(15)] public int startPitcherSo;
    [Wire(16)] public List<int> skillIdList = [];

    public long UniquePlayerId { get; private set; }
    public int PlayerId { get; private set; }
    public int Season { get; private set; }
    /// <summary>
    /// Typed lineup slot, comparable directly with the BattingOrder, PlayerOrderIndex and
    /// PinchHitterIndex of an event.
    /// </summary>
    public eBattingOrderCode BattingOrderCode { get; private set; }
    public eCondCode CondCode { get; private set; }
    public int StartFielderHr { get; private set; }
    public int StartFielderSb { get; private set; }
    public int StartPitcherW { get; private set; }
    public int StartPitcherL { get; private set; }
    public int StartPitcherSv { get; private set; }
    public int StartFielderAb { get; private set; }
    public int StartFielderH { get; private set; }
    public int StartFielderRbi { get; private set; }
    /// <summary>
    /// Still counted in outs; the conversion to innings is left to the reader of the property.
    /// </summary>
    public int StartPitcherIp { get; private set; }
    public int StartPitcherEr { get; private set; }
    public int StartPitcherSo { get; private set; }
    public List<int> SkillIdList { get; private set; } = [];

    /// <summary>
    /// Copies field by field, so a forgotten line would leave a property at zero without any error.
    /// Keep the assignments in step with the Wire fields.
    /// </summary>
    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        UniquePlayerId = uniquePlayerId;
        PlayerId = playerId;
        Season = season;
        BattingOrderCode = (eBattingOrderCode)battingOrder;
        CondCode = (eCondCode)cond;
        StartFielderHr = startFielderHr;
        StartFielderSb = startFielderSb;
        StartPitcherW = startPitcherW;
        StartPitcherL = startPitcherL;
        StartPitcherSv = startPitcherSv;
        StartFielderAb = startFielderAb;
        StartFielderH = startFielderH;
        StartFielderRbi = startFielderRbi;
        StartPitcherIp = startPitcherIp;
        StartPitcherEr = startPitcherEr;
        StartPitcherSo = startPitcherSo;
        // Both names refer to the same list object, so a change through one is visible through the
        // other. The event's sound ids, by contrast, are copied to an array.
        SkillIdList = skillIdList;
    }
}

/// <summary>One event of the play-by-play. Players are named by side (<c>teamId</c>) and lineup slot; -1 is nobody.</summary>
public sealed class MatchDetailEventResponseEntity : IResponsePacket
{
    [Wire(0)] public int eventId;
    [Wire(1)] public string commentMessage = "";
    [Wire(2)] public string extraMessage = "";
    /// <summary>
    /// Stays an empty string when nothing is assigned, as does commentMessage, so text code need
    /// not test a fresh object for null.
    /// </summary>
    [Wire(3)] public int teamId;
    [Wire(4)] public int battingOrder; // the slot now at bat
    /// <summary>
    /// Can differ from battingOrder, for example when a runner or the pitcher acts while someone
    /// else is at bat. Use this one to find who did it.
    /// </summary>
    [Wire(5)] public int playerOrderIndex; // the acting player; 13 and up in a PinchHitter event is a pitching change
    [Wire(6)] public int ballCount;
    [Wire(7)] public int strikeCount;
    [Wire(8)] public int outCount;
    [Wire(9)] public int inning;
    [Wire(10)] public int inningOffenseTeam;
    [Wire(11)] public int hitType;
    [Wire(12)] public int outType;
    /// <summary>
    /// The bits add up: 3 is 1 + 2, runners on first and second, and 0 means empty bases. Test for
    /// third base with (runnerMask &amp; 4) != 0.
    /// </summary>
    [Wire(13)] public int runnerMask; // bit 0 first base, bit 1 second, bit 2 third
    [Wire(14)] public int effectLevel;
    [Wire(15)] public int addScore;
    [Wire(16)] public int pinchHitterIndex; // the substitute
    [Wire(17)] public int pinchHitterPosition;
    [Wire(18)] public List<int> seIdList = [];
    [Wire(19)] public bool isSqueeze;
    [Wire(20)] public bool isSbSuccess;

    public eGameEventId EventId { get; private set; }
    public string CommentMessage { get; private set; } = "";
    public string ExtraMessage { get; private set; } = "";
    public int TeamId { get; private set; }
    /// <summary>
    /// Shares its enum with PlayerOrderIndex and PinchHitterIndex, so the compiler will not notice
    /// if one is used in place of another.
    /// </summary>
    public eBattingOrderCode BattingOrder { get; private set; }
    public eBattingOrderCode PlayerOrderIndex { get; private set; }
    public int BallCount { get; private set; }
    public int StrikeCount { get; private set; }
    public int OutCount { get; private set; }
    public eInningCode InningCode { get; private set; }
    public eHalfInningCode HalfInningCode { get; private set; }
    public eHitTypeCode HitTypeCode { get; private set; }
    public eOutTypeCode OutTypeCode { get; private set; }
    public int RunnerMask { get; private set; }
    public int EffectLevel { get; private set; }
    public int AddScore { get; private set; }
    public eBattingOrderCode PinchHitterIndex { get; private set; }
    public ePositionCode PinchHitterPosition { get; private set; }
    /// <summary>
    /// Starts as an empty array, so a loop over it does nothing before OnAfterDeserialize has run.
    /// </summary>
    public int[] SeIdArray { get; private set; } = [];
    public bool IsSqueeze { get; private set; }
    public bool IsSbSuccess { get; private set; }

    /// <summary>
    /// Fills the typed view of the event from its own raw fields alone. It does not look up players
    /// or teams, so events can be converted in any order.
    /// </summary>
    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        EventId = (eGameEventId)eventId;
        CommentMessage = commentMessage;
        ExtraMessage = extraMessage;
        TeamId = teamId;
        // A slot of -1 survives the cast as (eBattingOrderCode)(-1), so nobody remains
        // distinguishable. Test for it before searching a lineup.
        BattingOrder = (eBattingOrderCode)battingOrder;
        PlayerOrderIndex = (eBattingOrderCode)playerOrderIndex;
        BallCount = ballCount;
        StrikeCount = strikeCount;
        OutCount = outCount;
        InningCode = (eInningCode)inning;
        HalfInningCode = (eHalfInningCode)inningOffenseTeam;
        HitTypeCode = (eHitTypeCode)hitType;
        OutTypeCode = (eOutTypeCode)outType;
        // Remains an int because it combines several bases in one number.
        RunnerMask = runnerMask;
        EffectLevel = effectLevel;
        AddScore = addScore;
        // Names the incoming player by lineup slot, not by playerId. It has to be resolved in the
        // player list of the side given by teamId.
        PinchHitterIndex = (eBattingOrderCode)pinchHitterIndex;
        PinchHitterPosition = (ePositionCode)pinchHitterPosition;
        // Takes a snapshot, so later edits to seIdList do not change the array. The list must not
        // be null here, or the call throws.
        SeIdArray = seIdList.ToArray();
        IsSqueeze = isSqueeze;
        IsSbSuccess = isSbSuccess;
    }
}
