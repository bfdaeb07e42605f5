/*
 * Turns hub arguments into what a realtime frame carries and back: the static entry passes the
 * declared type to one shared serializer, whose base class chooses between passing through and
 * packing, and whose subclass does the MessagePack work.
 */
using Kiv.Protocol;
using MessagePack;

namespace Kiv.Client.Club;

/// <summary>Arguments of hub calls: what the link carries by itself stays as it is, all else travels as MessagePack bytes.</summary>
public static class HubArgumentSerializer
{
    static readonly HubMessagePackSerializer Serializer = new();

    public static object? Serialize<T>(T value) => Serializer.Serialize(typeof(T), value);
    public static T? Deserialize<T>(object? value) => typeof(T) == typeof(Unit) ? default : (T?)Serializer.Deserialize(typeof(T), value);
}

public abstract class HubArgumentSerializerBase
{
    public abstract byte[] SerializeCore(object value);
    public abstract object? DeserializeCore(Type type, byte[] bytes);

    /// <summary>
    /// Type.GetTypeCode gives an enum the code of its underlying number, so enums have to be ruled
    /// out separately; they travel as MessagePack.
    /// </summary>
    public static bool IsRealtimeSupportedType(Type type) =>
        type == typeof(int[]) || type == typeof(byte[]) || !type.IsEnum && Type.GetTypeCode(type) is TypeCode.Boolean or TypeCode.Byte
            or TypeCode.Int16 or TypeCode.Int32 or TypeCode.Int64 or TypeCode.Single or TypeCode.Double or TypeCode.String && !type.IsEnum;

    public object? Serialize(Type type, object? value) => value is null || IsRealtimeSupportedType(type) ? value : SerializeCore(value);

    /// <summary>
    /// Bytes are unpacked unless bytes are what is wanted. Anything else passes unchanged, and the
    /// cast in Deserialize&lt;T&gt; throws if its type differs.
    /// </summary>
    public object? Deserialize(Type type, object? value) =>
        value is byte[] bytes && type != typeof(byte[]) ? DeserializeCore(type, bytes) : value;
}

public sealed class HubMessagePackSerializer : HubArgumentSerializerBase
{
    public override byte[] SerializeCore(object value) => MessagePackSerializer.Serialize(value.GetType(), value, WireResolver.Options);
    public override object? DeserializeCore(Type type, byte[] bytes) => MessagePackSerializer.Deserialize(type, bytes, WireResolver.Options);
}
