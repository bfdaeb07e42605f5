namespace Kiv.Protocol;

/// <summary>Plays a whole series at once.</summary>
[ApiPost("practice/match")]
public sealed partial class PracticeMatchRequestPacket(int vsTeamId) : ApiRequest<PracticeMatchRequestPacket, PracticeMatchResponsePacket>
{
    [Wire(0)] public int vsTeamId = vsTeamId;

    /// <summary>Every match that is asked for is a practice match: its kind does not travel.</summary>
    public static IDisposable Request(
        eMatchTypeCode matchTypeCode, int vsTeamId,
        Action<PracticeMatchResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new PracticeMatchRequestPacket(vsTeamId).Request(onSuccess, onError);
}

public sealed partial class PracticeMatchResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<PracticeMatchRoundResponseEntity> practiceMatchRoundList = [];
}

/// <summary>The full match record of one round, ready to be replayed.</summary>
public sealed partial class PracticeMatchRoundResponseEntity : ResponseEntity
{
    [Wire(0)] public MatchDetailInfoResponseEntity matchDetailInfo = new();
    [Wire(1)] public MatchDetailTeamResponseEntity homeMatchDetailTeam = new();
    [Wire(2)] public MatchDetailTeamResponseEntity awayMatchDetailTeam = new();
    [Wire(3)] public List<MatchDetailPlayerResponseEntity> homeMatchDetailPlayerList = [];
    [Wire(4)] public List<MatchDetailPlayerResponseEntity> awayMatchDetailPlayerList = [];
    [Wire(5)] public List<MatchDetailEventResponseEntity> matchDetailEventList = [];
}
