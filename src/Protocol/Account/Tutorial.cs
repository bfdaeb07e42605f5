namespace Kiv.Protocol;

[ApiPath("tutorial/step")]
public sealed class TutorialStepRequestPacket(int tutorialStep) : ApiRequest<TutorialStepRequestPacket, TutorialStepResponsePacket>
{
    [Wire(0)] public int tutorialStep = tutorialStep;

    public TutorialStepRequestPacket() : this(0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class TutorialStepResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamTutorialResponseEntity teamTutorial = new();
    [Wire(2)] public TeamAccountResponseEntity teamAccount = new();

    public TeamTutorialResponseEntity TeamTutorial => teamTutorial;
    public TeamAccountResponseEntity TeamAccount => teamAccount;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamTutorial.DeserializeOrDefault(header);
        teamAccount.DeserializeOrDefault(header);
    }
}

[ApiPath("tutorial/update/team/profile")]
public sealed class TutorialUpdateTeamProfileRequestPacket(string teamName, int birthYear, int birthMonth, int birthDay)
    : ApiRequest<TutorialUpdateTeamProfileRequestPacket, TutorialUpdateTeamProfileResponsePacket>
{
    [Wire(0)] public string teamName = teamName;
    [Wire(1)] public int birthYear = birthYear;
    [Wire(2)] public int birthMonth = birthMonth;
    [Wire(3)] public int birthDay = birthDay;

    public TutorialUpdateTeamProfileRequestPacket() : this("", 0, 0, 0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class TutorialUpdateTeamProfileResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfoResponseEntity = new();

    public TeamInfoResponseEntity TeamInfoResponseEntity => teamInfoResponseEntity;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfoResponseEntity.DeserializeOrDefault(header);
    }
}

[ApiPath("tutorial/match")]
public sealed class TutorialMatchRequestPacket : ApiRequest<TutorialMatchRequestPacket, TutorialMatchResponsePacket>
{
    public override bool usePostMethod => true;
}

public sealed class TutorialMatchResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(3)] public List<TutorialMatchRoundResponseEntity> tutorialMatchRoundList = [];

    public TeamInfoResponseEntity TeamInfo => teamInfo;
    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public List<TutorialMatchRoundResponseEntity> TutorialMatchRoundList => tutorialMatchRoundList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
        teamAccount.DeserializeOrDefault(header);
        tutorialMatchRoundList.DeserializeOrDefault(header);
    }
}

public sealed class TeamTutorialResponseEntity : ResponseEntity
{
    [Wire(0)] public int tutorialStep;

    public eTutorialStepCode TutorialStepCode => (eTutorialStepCode)tutorialStep;
}

/// <summary>One complete match of the tutorial series, with its replay.</summary>
public sealed class TutorialMatchRoundResponseEntity : ResponseEntity
{
    [Wire(0)] public int matchType;
    [Wire(1)] public long matchId;
    [Wire(2)] public int round;
    [Wire(3)] public int matchResult;
    [Wire(4)] public MatchScoreBoardResponseEntity matchScoreBoard = new();
    [Wire(5)] public long winUniquePlayerId;
    [Wire(6)] public long saveUniquePlayerId;
    [Wire(7)] public long loseUniquePlayerId;
    [Wire(8)] public List<long> holdUniquePlayerIdList = [];
    [Wire(9)] public MatchTeamResultResponseEntity awayMatchTeamResult = new();
    [Wire(10)] public MatchTeamResultResponseEntity homeMatchTeamResult = new();
    [Wire(11)] public MatchDetailInfoResponseEntity matchDetailInfo = new();
    [Wire(12)] public MatchDetailTeamResponseEntity homeMatchDetailTeam = new();
    [Wire(13)] public MatchDetailTeamResponseEntity awayMatchDetailTeam = new();
    [Wire(14)] public List<MatchDetailPlayerResponseEntity> homeMatchDetailPlayerList = [];
    [Wire(15)] public List<MatchDetailPlayerResponseEntity> awayMatchDetailPlayerList = [];
    [Wire(16)] public List<MatchDetailEventResponseEntity> matchDetailEventList = [];

    public eMatchTypeCode MatchTypeCode => (eMatchTypeCode)matchType;
    public long MatchId => matchId;
    public eRoundCode RoundCode => (eRoundCode)round;
    public eMatchResultCode MatchResultCode => (eMatchResultCode)matchResult;
    public MatchScoreBoardResponseEntity MatchScoreBoard => matchScoreBoard;
    public long WinUniquePlayerId => winUniquePlayerId;
    public long SaveUniquePlayerId => saveUniquePlayerId;
    public long LoseUniquePlayerId => loseUniquePlayerId;
    public List<long> HoldUniquePlayerIdList => holdUniquePlayerIdList;
    public MatchTeamResultResponseEntity AwayMatchTeamResult => awayMatchTeamResult;
    public MatchTeamResultResponseEntity HomeMatchTeamResult => homeMatchTeamResult;
    public MatchDetailInfoResponseEntity MatchDetailInfo => matchDetailInfo;
    public MatchDetailTeamResponseEntity HomeMatchDetailTeam => homeMatchDetailTeam;
    public MatchDetailTeamResponseEntity AwayMatchDetailTeam => awayMatchDetailTeam;
    public List<MatchDetailPlayerResponseEntity> HomeMatchDetailPlayerList => homeMatchDetailPlayerList;
    public List<MatchDetailPlayerResponseEntity> AwayMatchDetailPlayerList => awayMatchDetailPlayerList;
    public List<MatchDetailEventResponseEntity> MatchDetailEventList => matchDetailEventList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        matchScoreBoard.DeserializeOrDefault(header);
        awayMatchTeamResult.DeserializeOrDefault(header);
        homeMatchTeamResult.DeserializeOrDefault(header);
        matchDetailInfo.DeserializeOrDefault(header);
        homeMatchDetailTeam.DeserializeOrDefault(header);
        awayMatchDetailTeam.DeserializeOrDefault(header);
        homeMatchDetailPlayerList.DeserializeOrDefault(header);
        awayMatchDetailPlayerList.DeserializeOrDefault(header);
        matchDetailEventList.DeserializeOrDefault(header);
    }
}
