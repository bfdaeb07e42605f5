using BenchmarkDotNet.Attributes;
using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Benchmarks;

/// <summary>How long the game stands still while its memory takes in the two largest answers.</summary>
[Config(typeof(SameProcess)), MemoryDiagnoser]
public class StoreBenchmark
{
    readonly MasterDataResponsePacket _catalogue = SampleCatalogue.Create(600);
    /// <summary>Two, as an answer that brings nothing new would cost little.</summary>
    readonly TeamInfoResponsePacket[] _teams = [Team(1), Team(2)];
    int _answers;

    static TeamInfoResponsePacket Team(int season) => new()
    {
        TeamId = 7,
        teamFormationList = [.. Enumerable.Range(0, 60).Select(id => new TeamFormationResponseEntity { formationId = id })],
        teamDeckList = [.. Enumerable.Range(0, 3)
            .Select(deck => new TeamDeckResponseEntity { deck = deck, formationId = deck == 2 ? -1 : 1 })],
        fielderTeamPlayerList = [.. Enumerable.Range(0, 25)
            .Select(id => new TeamPlayerResponseEntity { uniquePlayerId = id, season = season })],
        pitcherTeamPlayerList = [.. Enumerable.Range(25, 20)
            .Select(id => new TeamPlayerResponseEntity { uniquePlayerId = id, season = season })],
        teamStockPlayerList = [.. Enumerable.Range(100, 200).Select(id => new TeamStockPlayerResponseEntity { uniquePlayerId = id })],
    };

    [GlobalSetup]
    public void Setup()
    {
        Environment.SetEnvironmentVariable("KIV_DATA_FOLDER", Directory.CreateTempSubdirectory("kiv-benchmark-").FullName);
        ApiManager.Initialize(new ApiRequestMeta { uid = "benchmark", playerId = "7" });
        Array.ForEach(_teams, team => team.OnAfterDeserialize(new ApiResponseMeta()));
        _catalogue.OnAfterDeserialize(new ApiResponseMeta());
    }

    [GlobalCleanup]
    public void Cleanup()
    {
        KivUserDataManager.Finish();
        Directory.Delete(KivSettings.DataFolder, true);
    }

    [Benchmark] public void TeamInfo() => TeamInfoRequestPacket.response.Publish(_teams[_answers++ % 2]);

    /// <summary>With its copy for the save file; the file itself is written in the background.</summary>
    [Benchmark] public void Catalogue() => MasterDataRequestPacket.response.Publish(_catalogue);
}
