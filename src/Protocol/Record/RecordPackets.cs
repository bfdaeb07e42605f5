using System.Globalization;

namespace Kiv.Protocol;

[ApiPath("record/all/{teamId}")]
public sealed class RecordAllRequestPacket : ApiRequest<RecordAllRequestPacket, RecordAllResponsePacket>
{
    /// <summary>"me" or a team id.</summary>
    public string teamId = "me";

    public RecordAllRequestPacket()
    {
    }

    public RecordAllRequestPacket(int teamId) => this.teamId = teamId.ToString(CultureInfo.InvariantCulture);

    public override void PostDeserialize(RecordAllResponsePacket response) => response.TeamId =
        int.Parse(teamId == "me" ? ApiTransport.Current.requestMeta.playerId : teamId, CultureInfo.InvariantCulture);

    public static void Request(int teamId, Action<RecordAllResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new RecordAllRequestPacket(teamId).Request(onSuccess, onError);
}

/// <summary>All-time records of a team.</summary>
public sealed class RecordAllResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamResultResponseEntity teamResult = new();
    [Wire(2)] public TitleResultResponseEntity titleResult = new();
    [Wire(3)] public List<FormationResultResponseEntity> formationResultList = [];
    [Wire(4)] public List<PlayerResultResponseEntity> playerResultList = [];
    [Wire(5)] public int maxTrophy;
    [Wire(6)] public int acquiredPlayerCount;
    [Wire(7)] public EcTeamResultResponseEntity ecTeamResult = new();
    [Wire(8)] public CcTeamResultResponseEntity ccTeamResult = new();

    public TeamResultResponseEntity TeamResult { get; private set; } = null!;
    public TitleResultResponseEntity TitleResult { get; private set; } = null!;
    public List<FormationResultResponseEntity> FormationResultList { get; private set; } = [];
    public List<PlayerResultResponseEntity> PlayerResultList { get; private set; } = [];
    public int MaxTrophy { get; private set; }
    public int AcquiredPlayerCount { get; private set; }
    public EcTeamResultResponseEntity EcTeamResult { get; private set; } = null!;
    public CcTeamResultResponseEntity CcTeamResult { get; private set; } = null!;

    /// <summary>Whose records these are; the request knows.</summary>
    public int TeamId { get; internal set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        TeamResult = teamResult.DeserializeOrDefault(header);
        TitleResult = titleResult.DeserializeOrDefault(header);
        FormationResultList = formationResultList.DeserializeOrDefault(header);
        PlayerResultList = playerResultList.DeserializeOrDefault(header);
        MaxTrophy = maxTrophy;
        AcquiredPlayerCount = acquiredPlayerCount;
        EcTeamResult = ecTeamResult.DeserializeOrDefault(header);
        CcTeamResult = ccTeamResult.DeserializeOrDefault(header);
    }
}

/// <summary>How often the team won each title.</summary>
public sealed class TitleResultResponseEntity : IResponsePacket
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

    public int FielderAvgCount { get; private set; }
    public int FielderRbiCount { get; private set; }
    public int FielderHrCount { get; private set; }
    public int FielderSbCount { get; private set; }
    public int PitcherEraCount { get; private set; }
    public int PitcherWCount { get; private set; }
    public int PitcherSvCount { get; private set; }
    public int PitcherSoCount { get; private set; }
    public int WinnerCount { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        FielderAvgCount = fielderAvgCount;
        FielderRbiCount = fielderRbiCount;
        FielderHrCount = fielderHrCount;
        FielderSbCount = fielderSbCount;
        PitcherEraCount = pitcherEraCount;
        PitcherWCount = pitcherWCount;
        PitcherSvCount = pitcherSvCount;
        PitcherSoCount = pitcherSoCount;
        WinnerCount = winnerCount;
    }
}

/// <summary>The record with one order card.</summary>
public sealed class FormationResultResponseEntity : IResponsePacket
{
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

    public int FormationId { get; private set; }
    public int WinnerCount { get; private set; }
    public int SecondCount { get; private set; }
    public int ThirdCount { get; private set; }
    public int Games { get; private set; }
    public int Win { get; private set; }
    public int Lose { get; private set; }
    public int Draw { get; private set; }
    public int FielderR { get; private set; }
    public int PitcherR { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        FormationId = formationId;
        WinnerCount = winnerCount;
        SecondCount = secondCount;
        ThirdCount = thirdCount;
        Games = games;
        Win = win;
        Lose = lose;
        Draw = draw;
        FielderR = fielderR;
        PitcherR = pitcherR;
    }
}

/// <summary>The tournament record.</summary>
public sealed class EcTeamResultResponseEntity : IResponsePacket
{
    [Wire(0)] public int entryCount;
    [Wire(1)] public int winnerCount;
    [Wire(2)] public int secondCount;
    [Wire(3)] public int thirdCount;
    [Wire(4)] public int games;
    [Wire(5)] public int win;
    [Wire(6)] public int lose;
    [Wire(7)] public int draw;

    public int EntryCount { get; private set; }
    public int WinnerCount { get; private set; }
    public int SecondCount { get; private set; }
    public int ThirdCount { get; private set; }
    public int Games { get; private set; }
    public int Win { get; private set; }
    public int Lose { get; private set; }
    public int Draw { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        EntryCount = entryCount;
        WinnerCount = winnerCount;
        SecondCount = secondCount;
        ThirdCount = thirdCount;
        Games = games;
        Win = win;
        Lose = lose;
        Draw = draw;
    }
}

/// <summary>The club competition record.</summary>
public sealed class CcTeamResultResponseEntity : IResponsePacket
{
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

    public int Round1EntryCount { get; private set; }
    public int Round2EntryCount { get; private set; }
    public int FinalEntryCount { get; private set; }
    public int WinnerCount { get; private set; }
    public int SecondCount { get; private set; }
    public int ThirdCount { get; private set; }
    public int Games { get; private set; }
    public int Win { get; private set; }
    public int Lose { get; private set; }
    public int Draw { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        Round1EntryCount = round1EntryCount;
        Round2EntryCount = round2EntryCount;
        FinalEntryCount = finalEntryCount;
        WinnerCount = winnerCount;
        SecondCount = secondCount;
        ThirdCount = thirdCount;
        Games = games;
        Win = win;
        Lose = lose;
        Draw = draw;
    }
}
