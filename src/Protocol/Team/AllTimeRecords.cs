/*
 * Fetches the all-time records of a team, broken down by totals, titles, order cards, player cards
 * and competitions. TeamId has no Wire index, so RecordAllRequestPacket writes it in
 * PostDeserialize, from the id it was built with. The entities below are plain counters read by
 * Wire index; nothing here adds them up or checks them against each other.
 */
namespace Kiv.Protocol;

[ApiGet("record/all/{teamId}")]
public sealed partial class RecordAllRequestPacket(int? teamId = null) : TeamRequest<RecordAllRequestPacket, RecordAllResponsePacket>(teamId)
{
    /// <summary>
    /// Until this runs, TeamId is 0. For the own team the request holds "me", which AskedTeamId
    /// turns into a number only now, when the answer is there.
    /// </summary>
    public override void PostDeserialize(RecordAllResponsePacket response) => response.TeamId = AskedTeamId;
}

/// <summary>All-time records of a team.</summary>
public sealed partial class RecordAllResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamResultResponseEntity teamResult = new();
    [Wire(2)] public TitleResultResponseEntity titleResult = new();
    [Wire(3)] public List<FormationResultResponseEntity> formationResultList = [];
    [Wire(4)] public List<PlayerResultResponseEntity> playerResultList = [];
    [Wire(5)] public int maxTrophy;
    [Wire(6)] public int acquiredPlayerCount;
    [Wire(7)] public EcTeamResultResponseEntity ecTeamResult = new();
    [Wire(8)] public CcTeamResultResponseEntity ccTeamResult = new();

    /// <summary>Whose records these are; the request knows.</summary>
    public int TeamId { get; internal set; }
}

/// <summary>How often the team won each title.</summary>
public sealed partial class TitleResultResponseEntity : ResponseEntity
{
    [Wire(0)] public int fielderAvgCount;
    [Wire(1)] public int fielderRbiCount;
    [Wire(2)] public int fielderHrCount;
    [Wire(3)] public int fielderSbCount;
    [Wire(4)] public int pitcherEraCount;
    [Wire(5)] public int pitcherWCount;
    [Wire(6)] public int pitcherSvCount;
    [Wire(7)] public int pitcherSoCount;
    [Wire(8)] public int winnerCount;
}

/// <summary>The record with one order card.</summary>
public sealed partial class FormationResultResponseEntity : ResponseEntity
{
    /// <summary>
    /// Tells which order card the row belongs to; the counters below are for that card alone.
    /// </summary>
    [Wire(0)] public int formationId;
    [Wire(1)] public int winnerCount;
    [Wire(2)] public int secondCount;
    [Wire(3)] public int thirdCount;
    [Wire(4)] public int games;
    [Wire(5)] public int win;
    [Wire(6)] public int lose;
    [Wire(7)] public int draw;
    [Wire(8)] public int fielderR;
    [Wire(9)] public int pitcherR;
}

/// <summary>The tournament record.</summary>
public sealed partial class EcTeamResultResponseEntity : ResponseEntity
{
    [Wire(0)] public int entryCount;
    [Wire(1)] public int winnerCount;
    [Wire(2)] public int secondCount;
    [Wire(3)] public int thirdCount;
    [Wire(4)] public int games;
    [Wire(5)] public int win;
    [Wire(6)] public int lose;
    [Wire(7)] public int draw;
}

/// <summary>The club competition record.</summary>
public sealed partial class CcTeamResultResponseEntity : ResponseEntity
{
    /// <summary>
    /// The three entry counts push the rest down: winnerCount has index 3 here but 1 in
    /// EcTeamResultResponseEntity, so the two layouts are not interchangeable.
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
}
