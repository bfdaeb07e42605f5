namespace Kiv.Protocol;

/// <summary>What everybody may see of a team.</summary>
public class TeamProfileResponseEntity : ResponseEntity
{
    public const int START_MSG_PACK_MEMBER_ID = 0;
    public const int NUM_PROPERTY_ID = 10;
    public const int START_SUBCLASS_MSG_PACK_MEMBER_ID = 10;

    [Wire(0)] public int teamId;
    [Wire(1)] public string teamName = "";
    [Wire(2)] public string comment = "";
    [Wire(3)] public int teamEmblemId;
    [Wire(4)] public int trophy;
    [Wire(5)] public long lastAccessTime;
    [Wire(6)] public int clubId;
    [Wire(7)] public string clubName = "";
    [Wire(8)] public int clubRoleType;
    [Wire(9)] public string clubRoleTypeName = "";

    public int TeamId => teamId;
    public string TeamName => teamName;
    public string Comment => comment;
    public int TeamEmblemId => teamEmblemId;
    public int Trophy => trophy;
    public DateTime LastAccessDateTime => ApiTimeUtil.ToDateTime(lastAccessTime);
    public int ClubId => clubId;
    public string ClubName => clubName;
    public eClubRoleTypeCode ClubRoleTypeCode => (eClubRoleTypeCode)clubRoleType;
    public string ClubRoleTypeName => clubRoleTypeName;
}

/// <summary>Everything about a team but its cards.</summary>
public sealed class TeamInfoResponseEntity : TeamProfileResponseEntity
{
    public new const int START_MSG_PACK_MEMBER_ID = 10;

    [Wire(10)] public int leagueRank;
    [Wire(11)] public int maxLeagueRank;
    [Wire(12)] public int deck;
    [Wire(13)] public int teamNamingRight; // not 0 while the team may still change its name
    [Wire(14)] public TeamResultResponseEntity teamResult = new();
    [Wire(15)] public LeagueInfoResponseEntity leagueInfo = new();
    [Wire(16)] public int totalWin;
    [Wire(17)] public int winnerCount;
    [Wire(18)] public int maxTrophy;
    [Wire(19)] public int acquiredPlayerCount;
    [Wire(20)] public int pennantCount;
    [Wire(21)] public int ecTotalWin;
    [Wire(22)] public int ecWinnerCount;
    [Wire(23)] public int ccTotalWin;
    [Wire(24)] public int ccWinnerCount;
    [Wire(25)] public int trainingPoint;

    public eLeagueRankCode LeagueRankCode => (eLeagueRankCode)leagueRank;
    public eLeagueRankCode MaxLeagueRankCode => (eLeagueRankCode)maxLeagueRank;
    public eDeckCode DeckCode => (eDeckCode)deck;
    public int Deck => deck;
    public int TeamNamingRight => teamNamingRight;
    public TeamResultResponseEntity TeamResult => teamResult;
    public LeagueInfoResponseEntity LeagueInfo => leagueInfo;
    public int TotalWin => totalWin;
    public int WinnerCount => winnerCount;
    public int MaxTrophy => maxTrophy;
    public int AcquiredPlayerCount => acquiredPlayerCount;
    public int PennantCount => pennantCount;
    public int EcTotalWin => ecTotalWin;
    public int EcWinnerCount => ecWinnerCount;
    public int CcTotalWin => ccTotalWin;
    public int CcWinnerCount => ccWinnerCount;
    public int TrainingPoint;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamResult.DeserializeOrDefault(header);
        leagueInfo.DeserializeOrDefault(header);
        TrainingPoint = trainingPoint;
    }
}

/// <summary>The currencies of the own team.</summary>
public sealed class TeamAccountResponseEntity : ResponseEntity
{
    [Wire(0)] public int crystalPayAmount;
    [Wire(1)] public int crystalFreeAmount;
    [Wire(2)] public int goldPayAmount;
    [Wire(3)] public int goldFreeAmount;

    public int CrystalPayAmount => crystalPayAmount;
    public int CrystalFreeAmount => crystalFreeAmount;
    public int GoldPayAmount => goldPayAmount;
    public int GoldFreeAmount => goldFreeAmount;
}

public sealed class TeamEmblemResponseEntity : ResponseEntity
{
    [Wire(0)] public int teamEmblemId;

    public int TeamEmblemId => teamEmblemId;
}

public sealed class TeamPennantResponseEntity : ResponseEntity
{
    [Wire(0)] public int pennantId;
    [Wire(1)] public string pennantImageURL = "";
    [Wire(2)] public long bestRecordTime;

    public int PennantId => pennantId;
    public string PennantImageURL => pennantImageURL;
    public DateTime BestRecordTime { get; private set; }

    public override void OnAfterDeserialize(ApiResponseMeta header) => BestRecordTime = header.ToDateTime(bestRecordTime);
}

public sealed class TeamFormationResponseEntity : ResponseEntity
{
    [Wire(0)] public int formationId;
    [Wire(1)] public long gainTime;
    [Wire(2)] public FormationResultResponseEntity formationResult = new();

    public int FormationId => formationId;
    public DateTime GainDateTime { get; private set; }
    public FormationResultResponseEntity FormationResult => formationResult;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        GainDateTime = header.ToDateTime(gainTime);
        formationResult.DeserializeOrDefault(header);
    }
}
