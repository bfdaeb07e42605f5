/*
 * Lets MessagePackSerializer handle types with Wire fields through MsgPackForm and leaves other
 * types to the StandardResolver. The choice is made once for each type, when Formatters is
 * initialized.
 */
using MessagePack;
using MessagePack.Formatters;
using MessagePack.Resolvers;

namespace Kiv.Protocol;

/// <summary>Records within other MessagePack data, in the array form of the packets.</summary>
public sealed class WireResolver : IFormatterResolver
{
    public static readonly MessagePackSerializerOptions Options = MessagePackSerializerOptions.Standard.WithResolver(new WireResolver());

    public IMessagePackFormatter<T>? GetFormatter<T>() => Formatters<T>.Instance;

    static class Formatters<T>
    {
        /// <summary>
        /// An empty member array means that no field carries the attribute, inherited ones
        /// included.
        /// </summary>
        public static readonly IMessagePackFormatter<T>? Instance =
            WireMembers.Of(typeof(T)).Length > 0 ? new RecordFormatter<T>() : StandardResolver.Instance.GetFormatter<T>();
    }

    sealed class RecordFormatter<T> : IMessagePackFormatter<T>
    {
        public void Serialize(ref MessagePackWriter writer, T value, MessagePackSerializerOptions options) =>
            MsgPackForm.Write(ref writer, value);

        /// <summary>
        /// The depth that the reader already has counts towards ObjectParser.MaxDepth.
        /// </summary>
        public T Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) => MsgPackForm.Read<T>(ref reader);
    }
}
