/*
 * Fetches the server's account of one match and holds it for replay. A request carries a match
 * type and the ids its route needs; the type selects the regular, practice or EC route, and the
 * static helpers build the request and send it with the two callbacks. The answer joins the
 * match's identity, both teams, both lineups and a list of events. Events refer to players by side
 * and lineup slot, so a reader resolves them against the home or away player list. Codes are cast
 * from the raw Wire fields on read, and only the sound id array is prepared in OnAfterDeserialize.
 */
namespace Kiv.Protocol;

[ApiGet("match/detail/regular/{leagueId}/{matchId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.REGULAR)]
[ApiGet("match/detail/practice/{teamId}/{matchId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.PRACTICE)]
[ApiGet("match/detail/ec/{leagueId}/{matchId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.EC)]
[ApiGet("match/detail/")]
public sealed partial class MatchDetailRequestPacket(eMatchTypeCode matchTypeCode, long leagueId, int teamId, long matchId)
    : ApiRequest<MatchDetailRequestPacket, MatchDetailResponsePacket>
{
    /// <summary>
    /// Decides which conditional route above applies. With EC, leagueId 7 and matchId 42 the path
    /// is match/detail/ec/7/42. The route templates and the When conditions use these field names,
    /// so rename them together.
    /// </summary>
    public eMatchTypeCode matchTypeCode = matchTypeCode;
    /// <summary>
    /// Used by the regular and EC routes only; the practice constructor fills it with -1.
    /// </summary>
    public long leagueId = leagueId;
    /// <summary>
    /// Used by the practice route only; the regular and EC helpers fill it with -1.
    /// </summary>
    public int teamId = teamId;
    public long matchId = matchId;

    /// <summary>
    /// Only the type of the first argument separates this overload from the practice one. A long
    /// means a league, an int means a team: new MatchDetailRequestPacket(5, 42L) asks for a
    /// practice match of team 5, while 5L asks for a regular match of league 5.
    /// </summary>
    public MatchDetailRequestPacket(long leagueId, long matchId) : this(eMatchTypeCode.REGULAR, leagueId, -1, matchId)
    {
    }

    public MatchDetailRequestPacket(int teamId, long matchId) : this(eMatchTypeCode.PRACTICE, -1, teamId, matchId)
    {
    }

    /// <summary>
    /// Because leagueId is declared long here, the call below binds to the regular overload even
    /// when the caller passed an int.
    /// </summary>
    public static void RequestRegular(
        long leagueId, long matchId, Action<MatchDetailResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchDetailRequestPacket(leagueId, matchId).Request(onSuccess, onError);

    public static void RequestPractice(
        int teamId, long matchId, Action<MatchDetailResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchDetailRequestPacket(teamId, matchId).Request(onSuccess, onError);

    /// <summary>
    /// Names the type through the full constructor, since the short one taking two longs would
    /// produce a REGULAR request.
    /// </summary>
    public static void RequestEc(
        long leagueId, long matchId, Action<MatchDetailResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchDetailRequestPacket(eMatchTypeCode.EC, leagueId, -1, matchId).Request(onSuccess, onError);
}

/// <summary>The server's play-by-play account of one match; the client only replays it.</summary>
public sealed partial class MatchDetailResponsePacket : ApiResponsePacket
{
    [Wire(1)] public MatchDetailInfoResponseEntity matchDetailInfo = new();
    [Wire(2)] public MatchDetailTeamResponseEntity homeMatchDetailTeam = new();
    [Wire(3)] public MatchDetailTeamResponseEntity awayMatchDetailTeam = new();
    /// <summary>
    /// The lineups are kept apart by side because a slot number occurs on both teams. To find an
    /// event's player, choose the list by the event's teamId first, then match battingOrder.
    /// </summary>
    [Wire(4)] public List<MatchDetailPlayerResponseEntity> homeMatchDetailPlayerList = [];
    [Wire(5)] public List<MatchDetailPlayerResponseEntity> awayMatchDetailPlayerList = [];
    [Wire(6)] public List<MatchDetailEventResponseEntity> matchDetailEventList = [];
}

/// <summary>Which match this is.</summary>
public sealed partial class MatchDetailInfoResponseEntity : ResponseEntity
{
    [Wire(0)] public int matchType;
    [Wire(1)] public long seriesId;
    [Wire(2)] public long matchId;
    [Wire(3)] public int season;
    [Wire(4)] public int week;
    [Wire(5)] public long league;
    [Wire(6)] public int round;
    [Wire(7)] public long matchStartTime;

    public eMatchTypeCode MatchTypeCode => (eMatchTypeCode)matchType;
    public eRoundCode RoundCode => (eRoundCode)round;
    /// <summary>
    /// Goes through WallClock on each read rather than exposing the raw matchStartTime.
    /// </summary>
    public DateTime MatchStartDateTime => WallClock(matchStartTime);
}

/// <summary>One side of the match.</summary>
public sealed partial class MatchDetailTeamResponseEntity : ResponseEntity
{
    [Wire(0)] public int teamId;
    [Wire(1)] public int formationId;
    [Wire(2)] public string teamName = "";
    [Wire(3)] public int teamEmblemId;
    [Wire(4)] public int leagueRank;

    public eLeagueRankCode LeagueRankCode => (eLeagueRankCode)leagueRank;
}

/// <summary>A player in his lineup slot, with his season figures before the match.</summary>
public sealed partial class MatchDetailPlayerResponseEntity : ResponseEntity
{
    /// <summary>
    /// Separate from playerId, which names the card, so two entries with the same card can still be
    /// told apart.
    /// </summary>
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public int season;
    [Wire(3)] public int battingOrder; // lineup slot; events name players by it
    [Wire(4)] public int cond;
    [Wire(5)] public int startFielderHr;
    [Wire(6)] public int startFielderSb;
    [Wire(7)] public int startPitcherW;
    [Wire(8)] public int startPitcherL;
    [Wire(9)] public int startPitcherSv;
    [Wire(10)] public int startFielderAb;
    [Wire(11)] public int startFielderH;
    [Wire(12)] public int startFielderRbi;
    /// <summary>
    /// Divide by 3 for whole innings and keep the remainder as thirds: 20 outs are 6 innings and 2
    /// outs. An earned run average therefore needs startPitcherEr * 27 / startPitcherIp, and a
    /// pitcher with 0 outs has to be handled apart.
    /// </summary>
    [Wire(13)] public int startPitcherIp; // outs, not innings
    [Wire(14)] public int startPitcherEr;
    [Wire(15)] public int startPitcherSo;
    [Wire(16)] public List<int> skillIdList = [];

    public eBattingOrderCode BattingOrderCode => (eBattingOrderCode)battingOrder;
    public eCondCode CondCode => (eCondCode)cond;
}

/// <summary>One event of the play-by-play. Players are named by side (<c>teamId</c>) and lineup slot; -1 is nobody.</summary>
public sealed partial class MatchDetailEventResponseEntity : ResponseEntity
{
    [Wire(0)] public int eventId;
    [Wire(1)] public string commentMessage = "";
    [Wire(2)] public string extraMessage = "";
    [Wire(3)] public int teamId;
    [Wire(4)] public int battingOrder; // the slot now at bat
    [Wire(5)] public int playerOrderIndex; // the acting player; 13 and up in a PinchHitter event is a pitching change
    [Wire(6)] public int ballCount;
    [Wire(7)] public int strikeCount;
    [Wire(8)] public int outCount;
    [Wire(9)] public int inning;
    [Wire(10)] public int inningOffenseTeam;
    [Wire(11)] public int hitType;
    [Wire(12)] public int outType;
    /// <summary>
    /// Test single bits rather than comparing the whole number: 5 is 1 + 4, runners on first and
    /// third, and 7 is bases loaded.
    /// </summary>
    [Wire(13)] public int runnerMask; // bit 0 first base, bit 1 second, bit 2 third
    [Wire(14)] public int effectLevel;
    [Wire(15)] public int addScore;
    [Wire(16)] public int pinchHitterIndex; // the substitute
    [Wire(17)] public int pinchHitterPosition;
    [Wire(18)] public List<int> seIdList = [];
    [Wire(19)] public bool isSqueeze;
    [Wire(20)] public bool isSbSuccess;

    public eGameEventId EventId => (eGameEventId)eventId;
    /// <summary>
    /// The enum casts of slots also accept -1, which stands for nobody, so check for it before
    /// looking a player up.
    /// </summary>
    public eBattingOrderCode BattingOrder => (eBattingOrderCode)battingOrder;
    public eBattingOrderCode PlayerOrderIndex => (eBattingOrderCode)playerOrderIndex;
    public eInningCode InningCode => (eInningCode)inning;
    public eHalfInningCode HalfInningCode => (eHalfInningCode)inningOffenseTeam;
    public eHitTypeCode HitTypeCode => (eHitTypeCode)hitType;
    public eOutTypeCode OutTypeCode => (eOutTypeCode)outType;
    public eBattingOrderCode PinchHitterIndex => (eBattingOrderCode)pinchHitterIndex;
    public ePositionCode PinchHitterPosition => (ePositionCode)pinchHitterPosition;
    /// <summary>
    /// Filled once from seIdList and empty before that; the other properties of this class are
    /// computed from their raw fields on each read.
    /// </summary>
    public int[] SeIdArray { get; private set; } = [];

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // ToArray makes a copy, so later changes to seIdList leave the array as it was.
        SeIdArray = seIdList.ToArray();
    }
}
