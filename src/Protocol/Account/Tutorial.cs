/*
 * Reports tutorial progress, saves the team's profile and fetches the tutorial match series. Steps
 * travel as plain numbers in both directions: the request accepts an enum or a number, and
 * TeamTutorialResponseEntity turns the returned number back into the enum. Responses that carry
 * the account or team info are marked with IHasTeamAccount or IHasTeamInfo, so code can handle
 * them through those interfaces.
 */
namespace Kiv.Protocol;

[ApiPost("tutorial/step")]
public sealed partial class TutorialStepRequestPacket(int tutorialStep)
    : ApiRequest<TutorialStepRequestPacket, TutorialStepResponsePacket>
{
    [Wire(0)] public int tutorialStep = tutorialStep;

    /// <summary>
    /// Lets callers pass the enum. It hands the number to the primary constructor, which a second
    /// constructor must call so that the field initializer gets its parameter.
    /// </summary>
    public TutorialStepRequestPacket(eTutorialStepCode tutorialStep) : this((int)tutorialStep)
    {
    }
}

public sealed partial class TutorialStepResponsePacket : ApiResponsePacket, IHasTeamAccount
{
    [Wire(1)] public TeamTutorialResponseEntity teamTutorial = new();
    [Wire(2)] public TeamAccountResponseEntity teamAccount = new();
}

[ApiPost("tutorial/update/team/profile")]
public sealed partial class TutorialUpdateTeamProfileRequestPacket(string teamName, int birthYear, int birthMonth, int birthDay)
    : ApiRequest<TutorialUpdateTeamProfileRequestPacket, TutorialUpdateTeamProfileResponsePacket>
{
    /// <summary>
    /// Name and birth date are copied as given; nothing here checks that year, month and day form a
    /// real date.
    /// </summary>
    [Wire(0)] public string teamName = teamName;
    [Wire(1)] public int birthYear = birthYear;
    [Wire(2)] public int birthMonth = birthMonth;
    [Wire(3)] public int birthDay = birthDay;
}

public sealed partial class TutorialUpdateTeamProfileResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfoResponseEntity = new();
}

[ApiPost("tutorial/match")]
public sealed partial class TutorialMatchRequestPacket : ApiRequest<TutorialMatchRequestPacket, TutorialMatchResponsePacket>;

public sealed partial class TutorialMatchResponsePacket : ApiResponsePacket, IHasTeamInfo, IHasTeamAccount
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public TeamAccountResponseEntity teamAccount = new();
    /// <summary>
    /// One entry for each match of the series, each with its own teams, players and events.
    /// </summary>
    [Wire(3)] public List<TutorialMatchRoundResponseEntity> tutorialMatchRoundList = [];
}

public sealed partial class TeamTutorialResponseEntity : ResponseEntity
{
    [Wire(0)] public int tutorialStep;

    public eTutorialStepCode TutorialStepCode => (eTutorialStepCode)tutorialStep;
}

/// <summary>One complete match of the tutorial series, with its replay.</summary>
public sealed partial class TutorialMatchRoundResponseEntity : MatchResultResponseEntity
{
    /// <summary>
    /// Numbering starts at 11 because this class extends MatchResultResponseEntity. A new field
    /// here should take a free number after 16, not start again at 0.
    /// </summary>
    [Wire(11)] public MatchDetailInfoResponseEntity matchDetailInfo = new();
    [Wire(12)] public MatchDetailTeamResponseEntity homeMatchDetailTeam = new();
    [Wire(13)] public MatchDetailTeamResponseEntity awayMatchDetailTeam = new();
    [Wire(14)] public List<MatchDetailPlayerResponseEntity> homeMatchDetailPlayerList = [];
    [Wire(15)] public List<MatchDetailPlayerResponseEntity> awayMatchDetailPlayerList = [];
    [Wire(16)] public List<MatchDetailEventResponseEntity> matchDetailEventList = [];
}
