/*
 * Describes a team in layers: a public profile, the fuller info built on it, and small records for
 * currencies, emblems, pennants and formations. Profile and info share one run of Wire indexes, 0
 * to 9 for the profile and 10 to 25 for the info. Typed properties convert the raw wire values on
 * each read, whereas TrainingPoint is a copy made after deserialization.
 */
namespace Kiv.Protocol;

/// <summary>What everybody may see of a team.</summary>
public partial class TeamProfileResponseEntity : ResponseEntity
{
    public const int START_MSG_PACK_MEMBER_ID = 0;
    public const int NUM_PROPERTY_ID = 10;
    /// <summary>
    /// First index left to subclasses. An eleventh profile field at index 10 would collide with
    /// leagueRank. The Wire attributes use literals, so changing these constants does not move any
    /// field.
    /// </summary>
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

    public DateTime LastAccessDateTime => ApiTimeUtil.ToDateTime(lastAccessTime);
    public eClubRoleTypeCode ClubRoleTypeCode => (eClubRoleTypeCode)clubRoleType;
}

/// <summary>Everything about a team but its cards.</summary>
public sealed partial class TeamInfoResponseEntity : TeamProfileResponseEntity
{
    /// <summary>
    /// Hides the profile's constant, so the value depends on the type it is read through: 0 on
    /// TeamProfileResponseEntity, 10 here.
    /// </summary>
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

    /// <summary>
    /// A cast does not check: a rank the enum has no member for comes through as a bare number
    /// instead of throwing.
    /// </summary>
    public eLeagueRankCode LeagueRankCode => (eLeagueRankCode)leagueRank;
    public eLeagueRankCode MaxLeagueRankCode => (eLeagueRankCode)maxLeagueRank;
    public eDeckCode DeckCode => (eDeckCode)deck;
    public int TrainingPoint;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // Later writes to TrainingPoint leave trainingPoint as it came, and an object made with
        // new keeps 0.
        TrainingPoint = trainingPoint;
    }
}

/// <summary>The currencies of the own team.</summary>
public sealed partial class TeamAccountResponseEntity : ResponseEntity
{
    [Wire(0)] public int crystalPayAmount;
    [Wire(1)] public int crystalFreeAmount;
    [Wire(2)] public int goldPayAmount;
    [Wire(3)] public int goldFreeAmount;
}

public sealed partial class TeamEmblemResponseEntity : ResponseEntity
{
    [Wire(0)] public int teamEmblemId;
}

public sealed partial class TeamPennantResponseEntity : ResponseEntity
{
    [Wire(0)] public int pennantId;
    [Wire(1)] public string pennantImageURL = "";
    [Wire(2)] public long bestRecordTime;

    public DateTime BestRecordTime => WallClock(bestRecordTime);
}

public sealed partial class TeamFormationResponseEntity : ResponseEntity
{
    [Wire(0)] public int formationId;
    [Wire(1)] public long gainTime;
    [Wire(2)] public FormationResultResponseEntity formationResult = new();

    public DateTime GainDateTime => WallClock(gainTime);
}
