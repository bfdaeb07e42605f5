/*
 * Runs the same checks over the packet types that WireValues finds, so a new packet is covered
 * without a new test. The type lists feed theories, and Generic closes a private generic method
 * over the type at run time. Packets are filled with sample values, sent through both body forms,
 * converted as answers, and, for requests, turned into an address and read back. The class shares
 * a test collection with the clock tests because converting an answer can touch static state.
 */
using System.Globalization;
using System.Reflection;
using R3;
using Xunit;

namespace Kiv.Protocol.Tests;

[Collection("server clock")]
public class EveryPacketTests
{
    public static TheoryData<Type> Packets => [.. WireValues.PacketTypes];
    public static TheoryData<Type> Responses => [.. WireValues.PacketTypes.Where(type => typeof(IResponsePacket).IsAssignableFrom(type))];
    public static TheoryData<Type> Requests => [.. WireValues.PacketTypes.Where(type => typeof(IApiRequest).IsAssignableFrom(type))];

    [Theory, MemberData(nameof(Packets))]
    public void Comes_back_as_it_was_sent(Type type) => Generic(nameof(RoundTrip), type);

    /// <summary>
    /// Objects are compared through their text from WireValues, since packets need not define
    /// equality. The same text must come back from the MessagePack and the JSON form.
    /// </summary>
    static void RoundTrip<T>() where T : notnull
    {
        var sent = new WireValues().Filled(typeof(T));
        var text = WireValues.Text(sent);
        Assert.Equal(text, WireValues.Text(ObjectParser.DeserializeFromMsgPack<T>(ObjectParser.SerializeToMsgPack(sent))));
        Assert.Equal(text, WireValues.Text(ObjectParser.DeserializeFromJson<T>(ObjectParser.SerializeToJson(sent))));
    }

    /// <summary>Some answers look up who asked.</summary>
    sealed class NoRoad : IApiTransport
    {
        /// <summary>
        /// The conversions may read the asking player from here; sending through this transport
        /// throws, so a conversion that tried to make a request would fail the test.
        /// </summary>
        public ApiRequestMeta requestMeta { get; } = new() { playerId = "-1" };

        public IDisposable Request<TRequest, TResponse>(
            ApiRequest<TRequest, TResponse> request, Action<TResponse>? onSuccess, Action<ApiRequestError>? onError)
            where TRequest : ApiRequest<TRequest, TResponse>
            where TResponse : ApiResponsePacket, new() => throw new NotSupportedException();

        public Observable<TResponse> RequestAsObservable<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request)
            where TRequest : ApiRequest<TRequest, TResponse>
            where TResponse : ApiResponsePacket, new() => throw new NotSupportedException();
    }

    /// <summary>
    /// xUnit creates an instance for each test case, so the static source is set before any
    /// conversion runs.
    /// </summary>
    public EveryPacketTests() => ApiTransport.Source = () => new NoRoad();

    [Theory, MemberData(nameof(Responses))]
    public void Converts_full_and_empty_bodies(Type type) => Generic(nameof(Convert), type);

    static void Convert<T>() where T : notnull, IResponsePacket
    {
        var header = new ApiResponseMeta { timeZoneCode = TimeZoneCode.JST };
        ((IResponsePacket)new WireValues().Filled(typeof(T))).OnAfterDeserialize(header);
        // An empty body leaves members at their constructor values, and the conversion has to cope
        // with that. The byte 0x90 on the next line is the MessagePack form of an empty array.
        ObjectParser.DeserializeFromJson<T>("{}").OnAfterDeserialize(header);
        ObjectParser.DeserializeFromMsgPack<T>([0x90]).OnAfterDeserialize(header);
    }

    /// <summary>What the client writes into the address, the server reads back out of it.</summary>
    [Theory, MemberData(nameof(Requests))]
    public void Addresses_are_read_back(Type type)
    {
        var paths = ApiPath.PathsOf(type);

        // An address without a value, beside others with some, is where a nonsensical request ends: nothing to read back.
        foreach (var path in paths.Where(path => paths.Count == 1 || path.Template.Contains('{')))
        {
            var sent = (IApiRequest)new WireValues().Filled(type);
            // Fields named in the template get 123, a value that both numeric and enum fields can
            // hold.
            foreach (var field in type.GetFields().Where(field => path.Template.Contains($"{{{field.Name}}}")))
                field.SetValue(sent, Value(field.FieldType, 123));
            // A chooser is a field whose value selects among several paths. It gets the number of
            // the path under test, or 123 for a path without a condition, so that ApiPath.Of picks
            // this path and not a sibling.
            foreach (var chooser in ApiPath.PathsOf(type).Where(other => other.When != null).Select(other => type.GetField(other.When!)!))
                chooser.SetValue(sent, Value(chooser.FieldType, (int)(path.When == null ? 123 : path.Is)));
            var address = ApiPath.Of(sent);

            var received = (IApiRequest)ObjectParser.Create(type);
            Assert.True(ApiPath.TryRead(path, address, received), address);
            // Reading may leave fields outside the address unset, so the check is that the
            // received request builds the same address again, not that the two objects are equal.
            if (path.Template.Contains('{'))
                Assert.Equal(address, ApiPath.Of(received));
        }
    }

    static object Value(Type type, int number) =>
        type.IsEnum ? Enum.ToObject(type, number) : System.Convert.ChangeType(number, type, CultureInfo.InvariantCulture);

    /// <summary>
    /// DoNotWrapExceptions lets a failed assertion reach xUnit as itself rather than inside a
    /// TargetInvocationException.
    /// </summary>
    static void Generic(string name, Type type) =>
        typeof(EveryPacketTests).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(type).Invoke(null, BindingFlags.DoNotWrapExceptions, null, null, null);
}
