namespace Kiv.Protocol;

// What a chat message's data holds for each kind of system event. These are read as they are, without a conversion.
// A yell's payload is ClubYellEntity.

/// <summary>A card offered for trade; the offer ends at <c>limitTime</c> (unix seconds).</summary>
public sealed class ClubTradeEntity
{
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public int price;
    [Wire(3)] public long limitTime;
    [Wire(4)] public List<int> skillIdList = [];
    [Wire(5)] public List<int> combinationIdList = [];
}

/// <summary>The teams whose role changed, or who were expelled.</summary>
public sealed class ClubRoleChangeEntity
{
    [Wire(0)] public List<int> targetTeamIdList = [];
}

public abstract class ClubShareMatchEntity
{
    [Wire(0)] public int round;
    [Wire(1)] public long seriesId;
    [Wire(2)] public int homeTeamId;
    [Wire(3)] public int awayTeamId;
    [Wire(4)] public string homeTeamName = "";
    [Wire(5)] public string awayTeamName = "";
    [Wire(6)] public int homeTeamEmblemId;
    [Wire(7)] public int awayTeamEmblemId;
    [Wire(8)] public int homeTeamClubId;
    [Wire(9)] public int awayTeamClubId;
    [Wire(10)] public string homeTeamClubName = "";
    [Wire(11)] public string awayTeamClubName = "";
}

public sealed class ClubShareRegularMatchEntity : ClubShareMatchEntity
{
    [Wire(12)] public long league;
}

public sealed class ClubSharePracticeMatchEntity : ClubShareMatchEntity;

/// <summary>The result of a practice series between members.</summary>
public sealed class ClubPracticeMatchEntity
{
    [Wire(0)] public long seriesId;
    [Wire(1)] public int homeTeamId;
    [Wire(2)] public int awayTeamId;
    [Wire(3)] public string homeTeamName = "";
    [Wire(4)] public string awayTeamName = "";
    [Wire(5)] public ClubPracticeMatchResultEntity firstRoundResult = new();
    [Wire(6)] public ClubPracticeMatchResultEntity secondRoundResult = new();
    [Wire(7)] public ClubPracticeMatchResultEntity thirdRoundResult = new();
}

public sealed class ClubPracticeMatchResultEntity
{
    [Wire(0)] public int round;
    [Wire(1)] public long matchId;
    [Wire(2)] public int homeR;
    [Wire(3)] public int awayR;
}
