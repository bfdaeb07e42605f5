namespace Kiv.Protocol;

[ApiPath("club/share/regular")]
public sealed class ClubShareRegularMatchRequestPacket : ApiRequest<ClubShareRegularMatchRequestPacket, ClubShareResponsePacket>
{
    [Wire(0)] public long matchId;
    [Wire(1)] public long leagueId;

    public ClubShareRegularMatchRequestPacket()
    {
    }

    public ClubShareRegularMatchRequestPacket(long matchId, long leagueId) =>
        (this.matchId, this.leagueId) = (matchId, leagueId);

    public override bool usePostMethod => true;

    public static void Request(
        long matchId, long leagueId, Action<ClubShareResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ClubShareRegularMatchRequestPacket(matchId, leagueId).Request(onSuccess, onError);
}

[ApiPath("club/share/practice")]
public sealed class ClubSharePracticeMatchRequestPacket : ApiRequest<ClubSharePracticeMatchRequestPacket, ClubShareResponsePacket>
{
    [Wire(0)] public long matchId;
    [Wire(1)] public int teamId;

    public ClubSharePracticeMatchRequestPacket()
    {
    }

    public ClubSharePracticeMatchRequestPacket(long matchId, int teamId) =>
        (this.matchId, this.teamId) = (matchId, teamId);

    public override bool usePostMethod => true;

    public static void Request(
        long matchId, int teamId, Action<ClubShareResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ClubSharePracticeMatchRequestPacket(matchId, teamId).Request(onSuccess, onError);
}

public sealed class ClubShareResponsePacket : ApiResponsePacket;
