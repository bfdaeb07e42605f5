/*
 * Fetches the finished matches of a series and holds them as read from the wire. A RequestRegular,
 * RequestPractice or RequestEc call builds a MatchScoreRequestPacket, whose match type selects the
 * ApiGet route and so decides which of the ids matter. The answer reaches onSuccess as a
 * MatchScoreResponsePacket: a list of match results, each with a score board and an away and a
 * home box score, which in turn hold batting and pitching lines. Codes are stored as the plain
 * integers that arrive, and the computed properties cast them to enums on each read.
 */
namespace Kiv.Protocol;

[ApiGet("match/score/regular/{leagueId}/{seriesId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.REGULAR)]
[ApiGet("match/score/practice/{teamId}/{seriesId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.PRACTICE)]
[ApiGet("match/score/ec/{leagueId}/{seriesId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.EC)]
[ApiGet("match/score/")]
public sealed partial class MatchScoreRequestPacket(eMatchTypeCode matchTypeCode, long leagueId, int teamId, long seriesId)
    : ApiRequest<MatchScoreRequestPacket, MatchScoreResponsePacket>
{
    /// <summary>
    /// The initializer on the right reads the constructor parameter, not the field of the same
    /// name. The routes compare this value with Is, and it has no Wire index of its own.
    /// </summary>
    public eMatchTypeCode matchTypeCode = matchTypeCode;
    /// <summary>
    /// Named by the {leagueId} placeholder, so renaming the field means changing the route strings
    /// too. It is -1 when the request is not tied to a league.
    /// </summary>
    public long leagueId = leagueId;
    public int teamId = teamId;
    public long seriesId = seriesId;

    /// <summary>
    /// Suits a match type whose route has no league or team placeholder, since both ids become -1
    /// here.
    /// </summary>
    public MatchScoreRequestPacket(eMatchTypeCode matchTypeCode, long seriesId) : this(matchTypeCode, -1, -1, seriesId)
    {
    }

    /// <summary>
    /// The static type of the first argument picks the kind of match: a long means a regular
    /// league, an int means a practice team. With 5L the request is REGULAR for league 5; with a
    /// plain 5 it is PRACTICE for team 5.
    /// </summary>
    public MatchScoreRequestPacket(long leagueId, long seriesId) : this(eMatchTypeCode.REGULAR, leagueId, -1, seriesId)
    {
    }

    public MatchScoreRequestPacket(int teamId, long seriesId) : this(eMatchTypeCode.PRACTICE, -1, teamId, seriesId)
    {
    }

    /// <summary>
    /// Relies on leagueId being a long to reach the REGULAR constructor. It returns nothing, so the
    /// callbacks are a caller's only way to learn the outcome.
    /// </summary>
    public static void RequestRegular(
        long leagueId, long seriesId, Action<MatchScoreResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchScoreRequestPacket(leagueId, seriesId).Request(onSuccess, onError);

    /// <summary>
    /// Here the int teamId selects the PRACTICE constructor; widening it to long would silently
    /// turn this into a regular league request.
    /// </summary>
    public static void RequestPractice(
        int teamId, long seriesId, Action<MatchScoreResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchScoreRequestPacket(teamId, seriesId).Request(onSuccess, onError);

    /// <summary>
    /// Names the type outright, because the constructor taking two longs fixes it as REGULAR.
    /// </summary>
    public static void RequestEc(
        long leagueId, long seriesId, Action<MatchScoreResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchScoreRequestPacket(eMatchTypeCode.EC, leagueId, -1, seriesId).Request(onSuccess, onError);
}

/// <summary>The results of every round of a series.</summary>
public sealed partial class MatchScoreResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<MatchResultResponseEntity> matchResultResponseEntityList = [];
}

/// <summary>The result of one match. A credited pitcher of -1 is nobody.</summary>
public partial class MatchResultResponseEntity : ResponseEntity
{
    [Wire(0)] public int matchType;
    [Wire(1)] public long matchId;
    [Wire(2)] public int round;
    /// <summary>
    /// Read it from the home side even when showing the away team: a win here is a loss for
    /// awayMatchTeamResult.
    /// </summary>
    [Wire(3)] public int matchResult; // from the home side's point of view
    [Wire(4)] public MatchScoreBoardResponseEntity matchScoreBoard = new();
    [Wire(5)] public long winUniquePlayerId;
    [Wire(6)] public long saveUniquePlayerId;
    [Wire(7)] public long loseUniquePlayerId;
    /// <summary>
    /// A list, unlike the other three credits, because several pitchers can earn a hold in one
    /// match.
    /// </summary>
    [Wire(8)] public List<long> holdUniquePlayerIdList = [];
    [Wire(9)] public MatchTeamResultResponseEntity awayMatchTeamResult = new();
    [Wire(10)] public MatchTeamResultResponseEntity homeMatchTeamResult = new();

    /// <summary>
    /// The cast does no range check: a number the enum does not define comes through as an unnamed
    /// value and throws nothing.
    /// </summary>
    public eMatchTypeCode MatchTypeCode => (eMatchTypeCode)matchType;
    public eRoundCode RoundCode => (eRoundCode)round;
    public eMatchResultCode MatchResultCode => (eMatchResultCode)matchResult;

    /// <summary>A result made from a match that did not come as one (the tutorial's).</summary>
    public static MatchResultResponseEntity OverWrite(
        eMatchTypeCode matchTypeCode, long matchId, eRoundCode roundCode, eMatchResultCode matchResultCode,
        MatchScoreBoardResponseEntity matchScoreBoard,
        long winUniquePlayerId, long saveUniquePlayerId, List<long> holdUniquePlayerIdList, long loseUniquePlayerId,
        MatchTeamResultResponseEntity awayMatchTeamResult, MatchTeamResultResponseEntity homeMatchTeamResult) => new()
    {
        matchType = (int)matchTypeCode,
        matchId = matchId,
        round = (int)roundCode,
        matchResult = (int)matchResultCode,
        matchScoreBoard = matchScoreBoard,
        winUniquePlayerId = winUniquePlayerId,
        saveUniquePlayerId = saveUniquePlayerId,
        loseUniquePlayerId = loseUniquePlayerId,
        holdUniquePlayerIdList = holdUniquePlayerIdList,
        awayMatchTeamResult = awayMatchTeamResult,
        homeMatchTeamResult = homeMatchTeamResult,
    };
}

/// <summary>Runs by inning, the first inning at index 0.</summary>
public sealed partial class MatchScoreBoardResponseEntity : ResponseEntity
{
    /// <summary>
    /// Index is inning minus one, so awayScoreList[2] holds the runs of the third inning.
    /// </summary>
    [Wire(0)] public List<int> awayScoreList = [];
    [Wire(1)] public List<int> homeScoreList = [];
}

/// <summary>One side's box score.</summary>
public sealed partial class MatchTeamResultResponseEntity : ResponseEntity
{
    [Wire(0)] public int teamId;
    [Wire(1)] public string teamName = "";
    [Wire(2)] public int clubId;
    [Wire(3)] public string clubName = "";
    [Wire(4)] public int trophy;
    [Wire(5)] public int gainTrophy;
    [Wire(6)] public int formationId;
    [Wire(7)] public int teamEmblemId;
    /// <summary>
    /// Compare it with uniquePlayerId of a pitching line to find the starter; the line itself has
    /// no flag for it.
    /// </summary>
    [Wire(8)] public long starterUniquePlayerId; // all other pitchers are relievers
    [Wire(9)] public List<MatchFielderPlayerResultResponseEntity> matchFielderPlayerResultList = [];
    [Wire(10)] public List<MatchPitcherPlayerResultResponseEntity> matchPitcherPlayerResultList = [];
}

/// <summary>One batting line.</summary>
public sealed partial class MatchFielderPlayerResultResponseEntity : ResponseEntity
{
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public int battingOrder;
    [Wire(3)] public int cond;
    [Wire(4)] public bool play;
    [Wire(5)] public float avg;
    [Wire(6)] public int ab;
    [Wire(7)] public int r;
    [Wire(8)] public int h;
    [Wire(9)] public int rbi;
    [Wire(10)] public int bb;
    [Wire(11)] public int hbp;
    [Wire(12)] public int sh;
    [Wire(13)] public int e;
    /// <summary>
    /// The length is the number of home runs, as no separate count is sent: [0, 4] is two, in the
    /// first and fifth innings.
    /// </summary>
    [Wire(14)] public List<int> hrList = []; // the inning of each home run, from 0
    [Wire(15)] public List<int> sbList = []; // the inning of each stolen base, from 0

    public eBattingOrderCode BattingOrderCode => (eBattingOrderCode)battingOrder;
}

/// <summary>One pitching line: the match's figures, with the season's average, wins, losses and saves.</summary>
public sealed partial class MatchPitcherPlayerResultResponseEntity : ResponseEntity
{
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public int battingOrder;
    [Wire(3)] public int cond;
    [Wire(4)] public bool play;
    [Wire(5)] public float era;
    /// <summary>
    /// Divide by 3 for display: 20 is 6 innings and 2 outs.
    /// </summary>
    [Wire(6)] public int ip; // outs, not innings
    [Wire(7)] public int h;
    /// <summary>
    /// One figure here, where a batting line keeps bb and hbp apart.
    /// </summary>
    [Wire(8)] public int bbhbp;
    [Wire(9)] public int so;
    [Wire(10)] public int r;
    [Wire(11)] public int er;
    /// <summary>
    /// A season figure, so it cannot tell who won this match; winUniquePlayerId of the match result
    /// does.
    /// </summary>
    [Wire(12)] public int w;
    [Wire(13)] public int l;
    [Wire(14)] public int sv;
    [Wire(15)] public int hld;

    public eBattingOrderCode BattingOrderCode => (eBattingOrderCode)battingOrder;
}
