/*
 * Requests the results of a series and turns the answer into records with read-only properties. A
 * static Request method builds the packet with its match type, and that type selects the route.
 * Each response record exists in two layers: lower-case Wire fields that receive the raw data, and
 * capitalised properties that callers read. OnAfterDeserialize carries values from the first layer
 * to the second, starting at the response packet and passing the same header down through match,
 * team and player lines. Until it has run, the properties hold only their initial values.
 * MatchResultResponseEntity.OverWrite is the other way to fill a result, and it sets the
 * properties directly.
 */
namespace Kiv.Protocol;

/// <summary>
/// The placeholders are field names of this packet. For EC with leagueId 12 and seriesId 34 the
/// path is match/score/ec/12/34. The last path carries no condition and is left for the other match
/// types.
/// </summary>
[ApiPath("match/score/regular/{leagueId}/{seriesId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.REGULAR)]
[ApiPath("match/score/practice/{teamId}/{seriesId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.PRACTICE)]
[ApiPath("match/score/ec/{leagueId}/{seriesId}", When = nameof(matchTypeCode), Is = (long)eMatchTypeCode.EC)]
[ApiPath("match/score/")]
public sealed class MatchScoreRequestPacket : ApiRequest<MatchScoreRequestPacket, MatchScoreResponsePacket>
{
    /// <summary>
    /// Chooses among the conditional paths through nameof, so renaming it here carries over to the
    /// conditions, while the names inside the path strings have to be changed by hand.
    /// </summary>
    public eMatchTypeCode matchTypeCode;
    /// <summary>
    /// Set to -1 by the constructors that have no league to give; teamId follows the same rule for
    /// a team.
    /// </summary>
    public long leagueId;
    public int teamId;
    public long seriesId;

    /// <summary>
    /// Has to be written out, because declaring other constructors removes the implicit one. It
    /// leaves the ids at 0 rather than the -1 that the shorter constructors use for an absent id.
    /// </summary>
    public MatchScoreRequestPacket()
    {
    }

    /// <summary>
    /// The other constructors with parameters end here. The parameters hide the fields of the same
    /// name, so this. is needed on the left side.
    /// </summary>
    public MatchScoreRequestPacket(eMatchTypeCode matchTypeCode, long leagueId, int teamId, long seriesId) =>
        (this.matchTypeCode, this.leagueId, this.teamId, this.seriesId) = (matchTypeCode, leagueId, teamId, seriesId);

    /// <summary>
    /// For a match type whose path names neither a league nor a team; both ids are set to -1.
    /// </summary>
    public MatchScoreRequestPacket(eMatchTypeCode matchTypeCode, long seriesId)
        : this(matchTypeCode, -1, -1, seriesId)
    {
    }

    /// <summary>
    /// Overloads differ only in the type of the first id. A long gives REGULAR with teamId -1,
    /// while an int goes to the PRACTICE constructor below.
    /// </summary>
    public MatchScoreRequestPacket(long leagueId, long seriesId)
        : this(eMatchTypeCode.REGULAR, leagueId, -1, seriesId)
    {
    }

    /// <summary>
    /// Passing an int variable or a literal such as 5 lands here, even if the number was meant as a
    /// league id; write 5L for a league.
    /// </summary>
    public MatchScoreRequestPacket(int teamId, long seriesId)
        : this(eMatchTypeCode.PRACTICE, -1, teamId, seriesId)
    {
    }

    /// <summary>
    /// Spells out the match type instead of leaning on the long or int overload, so the kind of
    /// request does not depend on the parameter's type. The result arrives through the callbacks
    /// alone, since nothing is returned.
    /// </summary>
    public static void RequestRegular(
        long leagueId, long seriesId, Action<MatchScoreResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchScoreRequestPacket(eMatchTypeCode.REGULAR, leagueId, -1, seriesId).Request(onSuccess, onError);

    /// <summary>
    /// leagueId is sent as -1 here because the practice path has only a team and a series in it.
    /// </summary>
    public static void RequestPractice(
        int teamId, long seriesId, Action<MatchScoreResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchScoreRequestPacket(eMatchTypeCode.PRACTICE, -1, teamId, seriesId).Request(onSuccess, onError);

    /// <summary>
    /// Needs the full constructor: the short one that takes a league id would make the request
    /// REGULAR.
    /// </summary>
    public static void RequestEc(
        long leagueId, long seriesId, Action<MatchScoreResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MatchScoreRequestPacket(eMatchTypeCode.EC, leagueId, -1, seriesId).Request(onSuccess, onError);
}

/// <summary>The results of every round of a series.</summary>
public sealed class MatchScoreResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// Raw list as read from the wire. Callers should use the property below, which is assigned
    /// once the records have been processed.
    /// </summary>
    [Wire(1)] public List<MatchResultResponseEntity> matchResultResponseEntityList = [];

    /// <summary>
    /// Empty, not null, before OnAfterDeserialize, so looping over it early finds no matches.
    /// </summary>
    public List<MatchResultResponseEntity> MatchResultResponseEntityList { get; private set; } = [];

    /// <summary>
    /// Entry point of the copying for the whole tree of records; the header received here is the
    /// one handed to the nested ones.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // Keeps the list returned by DeserializeOrDefault rather than the field, so the property
        // is the one to read afterwards.
        MatchResultResponseEntityList = matchResultResponseEntityList.DeserializeOrDefault(header);
    }
}

/// <summary>The result of one match. A credited pitcher of -1 is nobody.</summary>
public sealed class MatchResultResponseEntity : IResponsePacket
{
    [Wire(0)] public int matchType;
    [Wire(1)] public long matchId;
    [Wire(2)] public int round;
    /// <summary>
    /// For display of the away team the meaning has to be turned round, as there is no second field
    /// for its side.
    /// </summary>
    [Wire(3)] public int matchResult; // from the home side's point of view
    [Wire(4)] public MatchScoreBoardResponseEntity matchScoreBoard = new();
    [Wire(5)] public long winUniquePlayerId;
    [Wire(6)] public long saveUniquePlayerId;
    [Wire(7)] public long loseUniquePlayerId;
    [Wire(8)] public List<long> holdUniquePlayerIdList = [];
    [Wire(9)] public MatchTeamResultResponseEntity awayMatchTeamResult = new();
    [Wire(10)] public MatchTeamResultResponseEntity homeMatchTeamResult = new();

    /// <summary>
    /// The private setters leave two ways to give these properties a value: OnAfterDeserialize for
    /// a received match and OverWrite for one built locally.
    /// </summary>
    public eMatchTypeCode MatchTypeCode { get; private set; }
    public long MatchId { get; private set; }
    public eRoundCode RoundCode { get; private set; }
    public eMatchResultCode MatchResultCode { get; private set; }
    /// <summary>
    /// null! only quiets the compiler: the value really is null until OnAfterDeserialize or
    /// OverWrite sets it, as with the two team results below.
    /// </summary>
    public MatchScoreBoardResponseEntity MatchScoreBoard { get; private set; } = null!;
    public long WinUniquePlayerId { get; private set; }
    public long SaveUniquePlayerId { get; private set; }
    public long LoseUniquePlayerId { get; private set; }
    public List<long> HoldUniquePlayerIdList { get; private set; } = [];
    public MatchTeamResultResponseEntity AwayMatchTeamResult { get; private set; } = null!;
    public MatchTeamResultResponseEntity HomeMatchTeamResult { get; private set; } = null!;

    /// <summary>A result made from a match that did not come as one (the tutorial's).</summary>
    public static MatchResultResponseEntity OverWrite(
        eMatchTypeCode matchTypeCode, long matchId, eRoundCode roundCode, eMatchResultCode matchResultCode,
        MatchScoreBoardResponseEntity matchScoreBoard,
        long winUniquePlayerId, long saveUniquePlayerId, List<long> holdUniquePlayerIdList, long loseUniquePlayerId,
        MatchTeamResultResponseEntity awayMatchTeamResult, MatchTeamResultResponseEntity homeMatchTeamResult) => new()
    {
        MatchTypeCode = matchTypeCode,
        MatchId = matchId,
        RoundCode = roundCode,
        MatchResultCode = matchResultCode,
        MatchScoreBoard = matchScoreBoard,
        WinUniquePlayerId = winUniquePlayerId,
        SaveUniquePlayerId = saveUniquePlayerId,
        HoldUniquePlayerIdList = holdUniquePlayerIdList,
        LoseUniquePlayerId = loseUniquePlayerId,
        AwayMatchTeamResult = awayMatchTeamResult,
        HomeMatchTeamResult = homeMatchTeamResult,
    };

    /// <summary>
    /// Replaces each property from its Wire field. It must not be run on a result made by
    /// OverWrite, which leaves those fields at their defaults: MatchId, for one, would fall back to
    /// 0.
    /// </summary>
    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        // Unchecked cast: a number without a matching enum member is kept as it is and does not
        // fail here.
        MatchTypeCode = (eMatchTypeCode)matchType;
        MatchId = matchId;
        RoundCode = (eRoundCode)round;
        MatchResultCode = (eMatchResultCode)matchResult;
        // Nested records go through DeserializeOrDefault with the header, because their own
        // properties are also filled in OnAfterDeserialize. Assigning the raw field alone would
        // leave AwayScoreList and HomeScoreList empty.
        MatchScoreBoard = matchScoreBoard.DeserializeOrDefault(header);
        WinUniquePlayerId = winUniquePlayerId;
        SaveUniquePlayerId = saveUniquePlayerId;
        LoseUniquePlayerId = loseUniquePlayerId;
        // A list of plain ids needs no further processing, so the property and the field share one
        // list; a change through either shows in both.
        HoldUniquePlayerIdList = holdUniquePlayerIdList;
        AwayMatchTeamResult = awayMatchTeamResult.DeserializeOrDefault(header);
        HomeMatchTeamResult = homeMatchTeamResult.DeserializeOrDefault(header);
    }
}

/// <summary>Runs by inning, the first inning at index 0.</summary>
public sealed class MatchScoreBoardResponseEntity : IResponsePacket
{
    /// <summary>
    /// One entry per inning, with the inning number minus one as index: awayScoreList[8] is the
    /// ninth. A team's total is the sum of its list.
    /// </summary>
    [Wire(0)] public List<int> awayScoreList = [];
    [Wire(1)] public List<int> homeScoreList = [];

    public List<int> AwayScoreList { get; private set; } = [];
    public List<int> HomeScoreList { get; private set; } = [];

    /// <summary>
    /// The header goes unused, as there are no nested records to hand it to.
    /// </summary>
    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        // Shares the list and does not copy it, so editing AwayScoreList also edits the Wire
        // field.
        AwayScoreList = awayScoreList;
        HomeScoreList = homeScoreList;
    }
}

/// <summary>One side's box score.</summary>
public sealed class MatchTeamResultResponseEntity : IResponsePacket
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
    /// Match it against UniquePlayerId in the pitching lines; those lines carry no mark of their
    /// own for the starter.
    /// </summary>
    [Wire(8)] public long starterUniquePlayerId; // all other pitchers are relievers
    [Wire(9)] public List<MatchFielderPlayerResultResponseEntity> matchFielderPlayerResultList = [];
    [Wire(10)] public List<MatchPitcherPlayerResultResponseEntity> matchPitcherPlayerResultList = [];

    public int TeamId { get; private set; }
    public string TeamName { get; private set; } = "";
    public int ClubId { get; private set; }
    public string ClubName { get; private set; } = "";
    public int Trophy { get; private set; }
    public int GainTrophy { get; private set; }
    public int FormationId { get; private set; }
    public int TeamEmblemId { get; private set; }
    public long StarterUniquePlayerId { get; private set; }
    /// <summary>
    /// Starts empty and is replaced in OnAfterDeserialize, so do not keep a reference taken before
    /// that.
    /// </summary>
    public List<MatchFielderPlayerResultResponseEntity> MatchFielderPlayerResultList { get; private set; } = [];
    public List<MatchPitcherPlayerResultResponseEntity> MatchPitcherPlayerResultList { get; private set; } = [];

    /// <summary>
    /// Copies the simple values, then processes the two player lists, whose lines have properties
    /// of their own to fill.
    /// </summary>
    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        TeamId = teamId;
        TeamName = teamName;
        ClubId = clubId;
        ClubName = clubName;
        Trophy = trophy;
        GainTrophy = gainTrophy;
        FormationId = formationId;
        TeamEmblemId = teamEmblemId;
        StarterUniquePlayerId = starterUniquePlayerId;
        // Passing the header on is what lets each batting line take part in the same step; a plain
        // assignment would expose lines whose properties are still 0.
        MatchFielderPlayerResultList = matchFielderPlayerResultList.DeserializeOrDefault(header);
        MatchPitcherPlayerResultList = matchPitcherPlayerResultList.DeserializeOrDefault(header);
    }
}

/// <summary>One batting line.</summary>
public sealed class MatchFielderPlayerResultResponseEntity : IResponsePacket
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
    /// Two home runs in one inning give the same number twice, so the length is the count: [2, 2]
    /// is two in the third inning.
    /// </summary>
    [Wire(14)] public List<int> hrList = []; // the inning of each home run, from 0
    [Wire(15)] public List<int> sbList = []; // the inning of each stolen base, from 0

    public long UniquePlayerId { get; private set; }
    public int PlayerId { get; private set; }
    /// <summary>
    /// The one property here that differs in name and type from its field, battingOrder.
    /// </summary>
    public eBattingOrderCode BattingOrderCode { get; private set; }
    public int Cond { get; private set; }
    public bool Play { get; private set; }
    public float Avg { get; private set; }
    public int Ab { get; private set; }
    public int R { get; private set; }
    public int H { get; private set; }
    public int Rbi { get; private set; }
    public int Bb { get; private set; }
    public int Hbp { get; private set; }
    public int Sh { get; private set; }
    public int E { get; private set; }
    public List<int> HrList { get; private set; } = [];
    public List<int> SbList { get; private set; } = [];

    /// <summary>
    /// A new Wire field needs three edits: the field, its property and a line here. Without the
    /// last, the property keeps its initial value and nothing reports it.
    /// </summary>
    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        UniquePlayerId = uniquePlayerId;
        PlayerId = playerId;
        BattingOrderCode = (eBattingOrderCode)battingOrder;
        Cond = cond;
        Play = play;
        Avg = avg;
        Ab = ab;
        R = r;
        H = h;
        Rbi = rbi;
        Bb = bb;
        Hbp = hbp;
        Sh = sh;
        E = e;
        // Both lists are passed on by reference, still counting innings from 0; add 1 before
        // showing them.
        HrList = hrList;
        SbList = sbList;
    }
}

/// <summary>One pitching line: the match's figures, with the season's average, wins, losses and saves.</summary>
public sealed class MatchPitcherPlayerResultResponseEntity : IResponsePacket
{
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public int battingOrder;
    [Wire(3)] public int cond;
    [Wire(4)] public bool play;
    [Wire(5)] public float era;
    /// <summary>
    /// Innings pitched are ip / 3 with ip % 3 outs over: 17 is 5 innings and 2 outs. Counting outs
    /// keeps the value whole, so lines can be added up without rounding.
    /// </summary>
    [Wire(6)] public int ip; // outs, not innings
    [Wire(7)] public int h;
    /// <summary>
    /// Arrives as a single sum, so it cannot be split into the bb and hbp that a batting line has.
    /// </summary>
    [Wire(8)] public int bbhbp;
    [Wire(9)] public int so;
    [Wire(10)] public int r;
    [Wire(11)] public int er;
    /// <summary>
    /// This and the next two are season figures. The credits for the match itself are the player
    /// ids in MatchResultResponseEntity.
    /// </summary>
    [Wire(12)] public int w;
    [Wire(13)] public int l;
    [Wire(14)] public int sv;
    [Wire(15)] public int hld;

    public long UniquePlayerId { get; private set; }
    public int PlayerId { get; private set; }
    public eBattingOrderCode BattingOrderCode { get; private set; }
    public int Cond { get; private set; }
    public bool Play { get; private set; }
    public float Era { get; private set; }
    /// <summary>
    /// Still in outs after the copy; the conversion to innings is left to the reader of the
    /// property.
    /// </summary>
    public int Ip { get; private set; }
    public int H { get; private set; }
    public int Bbhbp { get; private set; }
    public int So { get; private set; }
    public int R { get; private set; }
    public int Er { get; private set; }
    public int W { get; private set; }
    public int L { get; private set; }
    public int Sv { get; private set; }
    public int Hld { get; private set; }

    /// <summary>
    /// Flat copy with no nested records, so the order of the lines does not matter and the header
    /// is not read.
    /// </summary>
    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        UniquePlayerId = uniquePlayerId;
        PlayerId = playerId;
        // Only the type changes here; the number stays the same even if the enum has no name for
        // it.
        BattingOrderCode = (eBattingOrderCode)battingOrder;
        Cond = cond;
        Play = play;
        Era = era;
        Ip = ip;
        H = h;
        Bbhbp = bbhbp;
        So = so;
        R = r;
        Er = er;
        W = w;
        L = l;
        Sv = sv;
        Hld = hld;
    }
}
