/*
 * Starts a practice series against another team and receives every round in one answer. The
 * request posts vsTeamId; the response holds a list of rounds, each with match info, both teams,
 * their players and the events. OnAfterDeserialize passes the header from the response down to
 * these nested records, and the properties simply return the Wire fields.
 */
namespace Kiv.Protocol;

/// <summary>Plays a whole series at once.</summary>
[ApiPath("practice/match")]
public sealed class PracticeMatchRequestPacket : ApiRequest<PracticeMatchRequestPacket, PracticeMatchResponsePacket>
{
    [Wire(0)] public int vsTeamId;

    /// <summary>
    /// Leaves vsTeamId at 0, so set the field before sending.
    /// </summary>
    public PracticeMatchRequestPacket()
    {
    }

    public PracticeMatchRequestPacket(int vsTeamId) => this.vsTeamId = vsTeamId;

    /// <summary>
    /// Makes this request a POST.
    /// </summary>
    public override bool usePostMethod => true;
}

public sealed class PracticeMatchResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<PracticeMatchRoundResponseEntity> practiceMatchRoundList = [];

    /// <summary>
    /// Reads the field on each access, so there is no second copy to keep in step.
    /// </summary>
    public List<PracticeMatchRoundResponseEntity> PracticeMatchRoundList => practiceMatchRoundList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        // The base class handles the header before the rounds are processed.
        base.OnAfterDeserialize(header);
        practiceMatchRoundList.DeserializeOrDefault(header);
    }
}

/// <summary>The full match record of one round, ready to be replayed.</summary>
public sealed class PracticeMatchRoundResponseEntity : ResponseEntity
{
    [Wire(0)] public MatchDetailInfoResponseEntity matchDetailInfo = new();
    /// <summary>
    /// Home comes before away here, the reverse of MatchResultResponseEntity; mixing up the indexes
    /// would swap the sides without a type error.
    /// </summary>
    [Wire(1)] public MatchDetailTeamResponseEntity homeMatchDetailTeam = new();
    [Wire(2)] public MatchDetailTeamResponseEntity awayMatchDetailTeam = new();
    [Wire(3)] public List<MatchDetailPlayerResponseEntity> homeMatchDetailPlayerList = [];
    [Wire(4)] public List<MatchDetailPlayerResponseEntity> awayMatchDetailPlayerList = [];
    [Wire(5)] public List<MatchDetailEventResponseEntity> matchDetailEventList = [];

    public MatchDetailInfoResponseEntity MatchDetailInfo => matchDetailInfo;
    public MatchDetailTeamResponseEntity HomeMatchDetailTeam => homeMatchDetailTeam;
    public MatchDetailTeamResponseEntity AwayMatchDetailTeam => awayMatchDetailTeam;
    public List<MatchDetailPlayerResponseEntity> HomeMatchDetailPlayerList => homeMatchDetailPlayerList;
    public List<MatchDetailPlayerResponseEntity> AwayMatchDetailPlayerList => awayMatchDetailPlayerList;
    public List<MatchDetailEventResponseEntity> MatchDetailEventList => matchDetailEventList;

    /// <summary>
    /// Hands the header to each nested record and list; a new nested field needs its own line here.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        matchDetailInfo.DeserializeOrDefault(header);
        homeMatchDetailTeam.DeserializeOrDefault(header);
        awayMatchDetailTeam.DeserializeOrDefault(header);
        homeMatchDetailPlayerList.DeserializeOrDefault(header);
        awayMatchDetailPlayerList.DeserializeOrDefault(header);
        matchDetailEventList.DeserializeOrDefault(header);
    }
}
