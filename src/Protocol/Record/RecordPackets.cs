/*
 * Asks for the all-time records of one team and holds the answer. The request names the team in
 * its path, either as "me" or by number. On the response, OnAfterDeserialize hands the header on
 * to the nested records and lists, while the request's PostDeserialize fills in TeamId, which is
 * not among the wire fields. The record types below are plain counters with a getter for each, and
 * nothing here adds them up or checks one against another.
 */
using System.Globalization;

namespace Kiv.Protocol;

[ApiPath("record/all/{teamId}")]
public sealed class RecordAllRequestPacket : ApiRequest<RecordAllRequestPacket, RecordAllResponsePacket>
{
    /// <summary>"me" or a team id.</summary>
    public string teamId = "me";

    /// <summary>
    /// Leaves teamId at "me", so this form asks for the caller's own team.
    /// </summary>
    public RecordAllRequestPacket()
    {
    }

    /// <summary>
    /// The invariant culture matches the one PostDeserialize parses with, so 42 becomes "42" and
    /// then 42 again under any user settings.
    /// </summary>
    public RecordAllRequestPacket(int teamId) => this.teamId = teamId.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// For "me" the number comes from the current transport's request data, otherwise from the text
    /// itself. The field is public and the comparison is case-sensitive: "Me" or any other text
    /// that is no int makes Parse throw.
    /// </summary>
    public override void PostDeserialize(RecordAllResponsePacket response) => response.TeamId =
        teamId == "me" ? ApiTransport.Current.requestMeta.teamId : int.Parse(teamId, CultureInfo.InvariantCulture);
}

/// <summary>All-time records of a team.</summary>
public sealed class RecordAllResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// Wire numbers start at 1 in this packet, but at 0 in the records nested in it.
    /// </summary>
    [Wire(1)] public TeamResultResponseEntity teamResult = new();
    [Wire(2)] public TitleResultResponseEntity titleResult = new();
    [Wire(3)] public List<FormationResultResponseEntity> formationResultList = [];
    [Wire(4)] public List<PlayerResultResponseEntity> playerResultList = [];
    [Wire(5)] public int maxTrophy;
    [Wire(6)] public int acquiredPlayerCount;
    [Wire(7)] public EcTeamResultResponseEntity ecTeamResult = new();
    [Wire(8)] public CcTeamResultResponseEntity ccTeamResult = new();

    /// <summary>
    /// The getters hand out the very objects the fields hold, so whoever changes a returned list
    /// changes this packet.
    /// </summary>
    public TeamResultResponseEntity TeamResult => teamResult;
    public TitleResultResponseEntity TitleResult => titleResult;
    public List<FormationResultResponseEntity> FormationResultList => formationResultList;
    public List<PlayerResultResponseEntity> PlayerResultList => playerResultList;
    public int MaxTrophy => maxTrophy;
    public int AcquiredPlayerCount => acquiredPlayerCount;
    public EcTeamResultResponseEntity EcTeamResult => ecTeamResult;
    public CcTeamResultResponseEntity CcTeamResult => ccTeamResult;

    /// <summary>Whose records these are; the request knows.</summary>
    public int TeamId { get; internal set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        // Each field that holds a record or a list of records gets the header in turn; the two int
        // fields need no such step. A new nested field needs its own line here. The calls cannot
        // replace the field itself, as they only receive its value.
        base.OnAfterDeserialize(header);
        teamResult.DeserializeOrDefault(header);
        titleResult.DeserializeOrDefault(header);
        formationResultList.DeserializeOrDefault(header);
        playerResultList.DeserializeOrDefault(header);
        ecTeamResult.DeserializeOrDefault(header);
        ccTeamResult.DeserializeOrDefault(header);
    }
}

/// <summary>How often the team won each title.</summary>
public sealed class TitleResultResponseEntity : ResponseEntity
{
    [Wire(0)] public int fielderAvgCount;
    [Wire(1)] public int fielderRbiCount;
    [Wire(2)] public int fielderHrCount;
    [Wire(3)] public int fielderSbCount;
    [Wire(4)] public int pitcherEraCount;
    [Wire(5)] public int pitcherWCount;
    [Wire(6)] public int pitcherSvCount;
    [Wire(7)] public int pitcherSoCount;
    /// <summary>
    /// Shares its name with a counter in the other records, but its number is 8 here.
    /// </summary>
    [Wire(8)] public int winnerCount;

    public int FielderAvgCount => fielderAvgCount;
    public int FielderRbiCount => fielderRbiCount;
    public int FielderHrCount => fielderHrCount;
    public int FielderSbCount => fielderSbCount;
    public int PitcherEraCount => pitcherEraCount;
    public int PitcherWCount => pitcherWCount;
    public int PitcherSvCount => pitcherSvCount;
    public int PitcherSoCount => pitcherSoCount;
    public int WinnerCount => winnerCount;
}

/// <summary>The record with one order card.</summary>
public sealed class FormationResultResponseEntity : ResponseEntity
{
    [Wire(0)] public int formationId;
    [Wire(1)] public int winnerCount;
    [Wire(2)] public int secondCount;
    [Wire(3)] public int thirdCount;
    [Wire(4)] public int games;
    /// <summary>
    /// Sent as a number of its own; no code here ensures that it equals win, lose and draw
    /// together.
    /// </summary>
    [Wire(5)] public int win;
    [Wire(6)] public int lose;
    [Wire(7)] public int draw;
    [Wire(8)] public int fielderR;
    [Wire(9)] public int pitcherR;

    public int FormationId => formationId;
    public int WinnerCount => winnerCount;
    public int SecondCount => secondCount;
    public int ThirdCount => thirdCount;
    public int Games => games;
    public int Win => win;
    public int Lose => lose;
    public int Draw => draw;
    public int FielderR => fielderR;
    public int PitcherR => pitcherR;
}

/// <summary>The tournament record.</summary>
public sealed class EcTeamResultResponseEntity : ResponseEntity
{
    /// <summary>
    /// Only this first field differs in meaning from the order card record, which has the card's id
    /// at 0; numbers 1 to 7 match.
    /// </summary>
    [Wire(0)] public int entryCount;
    [Wire(1)] public int winnerCount;
    [Wire(2)] public int secondCount;
    [Wire(3)] public int thirdCount;
    [Wire(4)] public int games;
    [Wire(5)] public int win;
    [Wire(6)] public int lose;
    [Wire(7)] public int draw;

    public int EntryCount => entryCount;
    public int WinnerCount => winnerCount;
    public int SecondCount => secondCount;
    public int ThirdCount => thirdCount;
    public int Games => games;
    public int Win => win;
    public int Lose => lose;
    public int Draw => draw;
}

/// <summary>The club competition record.</summary>
public sealed class CcTeamResultResponseEntity : ResponseEntity
{
    /// <summary>
    /// Three entry counters come first, so the shared counters sit two places further on than in
    /// the tournament record: winnerCount is 3 here and 1 there. Fields may be matched between the
    /// two by name, not by number.
    /// </summary>
    [Wire(0)] public int round1EntryCount;
    [Wire(1)] public int round2EntryCount;
    [Wire(2)] public int finalEntryCount;
    [Wire(3)] public int winnerCount;
    [Wire(4)] public int secondCount;
    [Wire(5)] public int thirdCount;
    [Wire(6)] public int games;
    [Wire(7)] public int win;
    [Wire(8)] public int lose;
    [Wire(9)] public int draw;

    public int Round1EntryCount => round1EntryCount;
    public int Round2EntryCount => round2EntryCount;
    public int FinalEntryCount => finalEntryCount;
    public int WinnerCount => winnerCount;
    public int SecondCount => secondCount;
    public int ThirdCount => thirdCount;
    public int Games => games;
    public int Win => win;
    public int Lose => lose;
    public int Draw => draw;
}
