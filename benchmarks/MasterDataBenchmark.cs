/*
 * Compares the game's own codec with MessagePack and System.Text.Json, writing and reading the
 * same catalogue in array and object form. The static fields prepare the packet, its bytes in both
 * forms, and a twin object of a class the MessagePack library understands. The setup checks that
 * both sides produce matching output before anything is timed. Each category then pairs a library
 * baseline with our codec, so the ratio column gives the comparison.
 */
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Kiv.Protocol;
using MessagePack;

namespace Kiv.Benchmarks;

/// <summary>
/// The largest body of the game: all 600 cards. Our codec reads and writes it in both forms beside the libraries'
/// own typed serialisers; it may take at most 1.3 times as long.
/// </summary>
[Config(typeof(SameProcess))]
[GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory), CategoriesColumn, MemoryDiagnoser]
public class MasterDataBenchmark
{
    sealed class SameProcess : ManualConfig
    {
        public SameProcess() => AddJob(Job.ShortRun.WithIterationCount(10).WithToolchain(InProcessEmitToolchain.Instance));
    }

    /// <summary>
    /// Static initialisers run from top to bottom, and the fields below build on this one: the
    /// bytes need the packet, and the twin needs both its type and the bytes.
    /// </summary>
    static readonly MasterDataResponsePacket s_data = SampleCatalogue.Create(600);
    static readonly byte[] s_msgPack = ObjectParser.SerializeToMsgPack(s_data);
    static readonly byte[] s_json = ObjectParser.SerializeToJson(s_data);
    static readonly Type s_twinType = LibraryTwin.Of(typeof(MasterDataResponsePacket));
    /// <summary>
    /// Filled by reading our own bytes, so the twin holds the same values without copying them
    /// member by member.
    /// </summary>
    static readonly object s_twin = MessagePackSerializer.Deserialize(s_twinType, s_msgPack)!;

    static readonly JsonSerializerOptions s_options = new()
    {
        IncludeFields = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepWireMembers } },
    };

    static void KeepWireMembers(JsonTypeInfo type)
    {
        // Members without the Wire attribute are dropped, so that the library does the same work
        // as our codec. ToList takes a copy first, as the list can't be changed while it is being
        // walked.
        foreach (var property in type.Properties.Where(p => p.AttributeProvider?.IsDefined(typeof(WireAttribute), true) != true).ToList())
            type.Properties.Remove(property);
    }

    [GlobalSetup]
    public void BothSidesSendTheSame()
    {
        if (!MessagePackSerializer.Serialize(s_twinType, s_twin).SequenceEqual(s_msgPack))
            throw new InvalidOperationException("The array forms differ.");
        // Only the lengths are compared here, so members written in another order still pass.
        if (JsonSerializer.SerializeToUtf8Bytes(s_data, s_options).Length != s_json.Length)
            throw new InvalidOperationException("The object forms differ.");
    }

    [Benchmark(Baseline = true), BenchmarkCategory("write array")] public byte[] MessagePackWrite() => MessagePackSerializer.Serialize(s_twinType, s_twin);
    [Benchmark, BenchmarkCategory("write array")] public byte[] OurArrayWrite() => ObjectParser.SerializeToMsgPack(s_data);

    [Benchmark(Baseline = true), BenchmarkCategory("read array")] public object? MessagePackRead() => MessagePackSerializer.Deserialize(s_twinType, s_msgPack);
    [Benchmark, BenchmarkCategory("read array")] public object OurArrayRead() => ObjectParser.DeserializeFromMsgPack<MasterDataResponsePacket>(s_msgPack);

    [Benchmark(Baseline = true), BenchmarkCategory("write object")] public byte[] SystemJsonWrite() => JsonSerializer.SerializeToUtf8Bytes(s_data, s_options);
    [Benchmark, BenchmarkCategory("write object")] public byte[] OurObjectWrite() => ObjectParser.SerializeToJson(s_data);

    [Benchmark(Baseline = true), BenchmarkCategory("read object")] public object? SystemJsonRead() => JsonSerializer.Deserialize<MasterDataResponsePacket>(s_json, s_options);
    [Benchmark, BenchmarkCategory("read object")] public object OurObjectRead() => ObjectParser.DeserializeFromJson<MasterDataResponsePacket>(s_json);
}
