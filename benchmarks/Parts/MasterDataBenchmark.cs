/*
 * Sets our codec against the MessagePack library and System.Text.Json, with one packet in array
 * and object form. Everything the benchmarks use is made once in static fields, outside the
 * measured time. BothSidesSendTheSame runs before them and throws if the outputs don't match, as a
 * comparison of unequal work would be worthless. The categories put each library call and its
 * counterpart side by side, with the library as the baseline.
 */
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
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
    /// <summary>
    /// The order of these fields matters, as static initialisers run in the order written: moved
    /// below MsgPack, Data would still be null when it is serialised.
    /// </summary>
    static readonly MasterDataResponsePacket Data = SampleCatalogue.Create(600);
    static readonly byte[] MsgPack = ObjectParser.SerializeToMsgPack(Data);
    static readonly byte[] Json = ObjectParser.SerializeToJson(Data);
    static readonly Type TwinType = LibraryTwin.Of(typeof(MasterDataResponsePacket));
    /// <summary>
    /// The library can't work on the packet class itself, so it gets an object of the twin class,
    /// read from our array bytes.
    /// </summary>
    static readonly object Twin = MessagePackSerializer.Deserialize(TwinType, MsgPack)!;

    /// <summary>
    /// Without IncludeFields the packets' public fields would be left out, and without the relaxed
    /// encoder the Japanese names would be written as longer escapes. Either would break the length
    /// check in the setup.
    /// </summary>
    static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepWireMembers } },
    };

    static void KeepWireMembers(JsonTypeInfo type)
    {
        // Takes out the members that have no Wire attribute, since our codec doesn't send them.
        // The copy by ToList allows removal during the loop.
        foreach (var property in type.Properties.Where(p => p.AttributeProvider?.IsDefined(typeof(WireAttribute), true) != true).ToList())
            type.Properties.Remove(property);
    }

    [GlobalSetup]
    public void BothSidesSendTheSame()
    {
        // Byte for byte in the array form; the object form below is compared by its length alone.
        if (!MessagePackSerializer.Serialize(TwinType, Twin).SequenceEqual(MsgPack))
            throw new InvalidOperationException("The array forms differ.");
        if (JsonSerializer.SerializeToUtf8Bytes(Data, Options).Length != Json.Length)
            throw new InvalidOperationException("The object forms differ.");
    }

    [Benchmark(Baseline = true), BenchmarkCategory("write array")]
    public byte[] MessagePackWrite() => MessagePackSerializer.Serialize(TwinType, Twin);
    [Benchmark, BenchmarkCategory("write array")] public byte[] OurArrayWrite() => ObjectParser.SerializeToMsgPack(Data);

    [Benchmark(Baseline = true), BenchmarkCategory("read array")]
    public object? MessagePackRead() => MessagePackSerializer.Deserialize(TwinType, MsgPack);
    [Benchmark, BenchmarkCategory("read array")]
    public object OurArrayRead() => ObjectParser.DeserializeFromMsgPack<MasterDataResponsePacket>(MsgPack);

    [Benchmark(Baseline = true), BenchmarkCategory("write object")]
    public byte[] SystemJsonWrite() => JsonSerializer.SerializeToUtf8Bytes(Data, Options);
    [Benchmark, BenchmarkCategory("write object")] public byte[] OurObjectWrite() => ObjectParser.SerializeToJson(Data);

    [Benchmark(Baseline = true), BenchmarkCategory("read object")]
    public object? SystemJsonRead() => JsonSerializer.Deserialize<MasterDataResponsePacket>(Json, Options);
    [Benchmark, BenchmarkCategory("read object")]
    public object OurObjectRead() => ObjectParser.DeserializeFromJson<MasterDataResponsePacket>(Json);
}
