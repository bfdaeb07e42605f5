/*
 * Converts packets to byte bodies and back, in JSON or MessagePack and with or without AES, as the
 * codes in ApiResponseMeta say. Serialize builds the body, enciphers it and puts enciphered JSON
 * into Base64; Deserialize goes the same way backwards after checking the length. Packets whose
 * type is known only at run time reach the generic codecs through a cached PacketType. The buffer,
 * the JSON writer and the cipher are kept for each thread and reused, so results are copied out of
 * the buffer.
 */
using System.Buffers;
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using MessagePack;

namespace Kiv.Protocol;

/// <summary>A body that is not what it should be: cut, too long, too deep or of another type.</summary>
public sealed class PacketFormatException(string message, Exception? inner = null) : Exception(message, inner);

/// <summary>Packets to bodies and back, in both forms, plain or enciphered. Client and server use the same.</summary>
public static class ObjectParser
{
    public const int MaxDepth = 64;
    /// <summary>
    /// This is 33554432 bytes, and a body of exactly that length passes. For enciphered JSON the
    /// limit meets the Base64 text first, which needs 4 bytes for 3, so it allows about 24 MiB of
    /// ciphertext.
    /// </summary>
    public const int MaxBodyLength = 32 << 20;

    static readonly ConcurrentDictionary<Type, IPacketType> Types = new();
    /// <summary>
    /// The encoder leaves text such as Japanese unescaped. SkipValidation turns off the writer's
    /// checks of structure, so JsonForm itself must open and close objects and arrays in the right
    /// order.
    /// </summary>
    static readonly JsonWriterOptions JsonOptions = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, SkipValidation = true };

    /// <summary>
    /// An initializer on a ThreadStatic field would run for one thread only, so these three are
    /// filled at first use.
    /// </summary>
    [ThreadStatic] static Aes? s_cipher;
    [ThreadStatic] static ArrayBufferWriter<byte>? s_buffer;
    [ThreadStatic] static Utf8JsonWriter? s_jsonWriter;

    /// <summary>AES-128 in CBC mode, one object for each thread. Key and IV are set before every use.</summary>
    public static Aes cipher => s_cipher ??= CreateCipher();

    /// <summary>A packet of which nothing is said yet: what an empty body gives.</summary>
    public static object Create(Type packetType) => TypeOf(packetType).Create();

    /// <summary>The body of a packet in the form that the meta names.</summary>
    public static byte[] Serialize(object packet, ApiResponseMeta form, string key, string iv)
    {
        // Only MSG_PACK and ON are tested for; any other code, INVALID included, means JSON or a
        // plain body.
        var isMsgPack = form.packetProtocolCode == PacketProtocolCode.MSG_PACK;
        var body = isMsgPack ? SerializeToMsgPack(packet) : SerializeToJson(packet);
        if (form.packetEncryptCode != PacketEncryptCode.ON)
            return body;
        body = Encrypt(body, key, iv);
        return isMsgPack ? body : Encoding.ASCII.GetBytes(Convert.ToBase64String(body));
    }

    public static T Deserialize<T>(byte[] body, ApiResponseMeta form, string key, string iv)
    {
        CheckLength(body);
        var isMsgPack = form.packetProtocolCode == PacketProtocolCode.MSG_PACK;
        if (form.packetEncryptCode == PacketEncryptCode.ON)
            body = Guard<T, byte[]>(() => Decrypt(isMsgPack ? body : Convert.FromBase64String(Encoding.UTF8.GetString(body)), key, iv));
        return isMsgPack ? DeserializeFromMsgPack<T>(body) : DeserializeFromJson<T>(body);
    }

    /// <summary>
    /// Goes by the runtime type, so a derived packet is written with its own members even when held
    /// as its base. WriteJson goes by T instead.
    /// </summary>
    public static byte[] SerializeToJson(object packet) => TypeOf(packet.GetType()).ToJson(packet);
    public static string SerializeToJsonText(object packet) => Encoding.UTF8.GetString(SerializeToJson(packet));

    /// <summary>Piece by piece: what is large is never in memory as a whole.</summary>
    public static void WriteJson<T>(Stream stream, T packet)
    {
        using var writer = new Utf8JsonWriter(stream, JsonOptions);
        JsonForm.Write(writer, packet);
    }

    public static byte[] SerializeToMsgPack(object packet) => TypeOf(packet.GetType()).ToMsgPack(packet);

    /// <summary>Takes the work that the first use of these packets costs; for a moment when nobody waits.</summary>
    public static void Prepare(IEnumerable<Type> packetTypes)
    {
        // One set serves all packets, so a type that several share is visited once. Only the
        // object form is compiled here.
        var prepared = new HashSet<Type>();
        foreach (var type in packetTypes)
            JsonForm.Prepare(type, prepared);
    }

    public static T DeserializeFromJson<T>(string text) => DeserializeFromJson<T>(Encoding.UTF8.GetBytes(text));

    public static T DeserializeFromJson<T>(byte[] body)
    {
        CheckLength(body);
        return Guard<T, T>(() =>
        {
            // A deciphered body ends in zeros where the padding was.
            var reader = new Utf8JsonReader(body.AsSpan().TrimEnd((byte)0), new JsonReaderOptions { MaxDepth = MaxDepth });
            // Moves to the first token, where JsonForm.Read must start. An empty body throws here;
            // the word null gives a null result, which Guard turns down.
            reader.Read();
            return JsonForm.Read<T>(ref reader);
        });
    }

    public static void OverwriteFromJson<T>(T record, string text)
        where T : class => OverwriteFromJson(record, Encoding.UTF8.GetBytes(text));

    /// <summary>Overwrites the members that the text names and leaves the others.</summary>
    public static void OverwriteFromJson<T>(T record, ReadOnlyMemory<byte> text) where T : class => Guard<T, T>(() =>
    {
        var reader = new Utf8JsonReader(text.Span, new JsonReaderOptions { MaxDepth = MaxDepth });
        // Fill does not look at the first token, so it is checked here. Members are assigned while
        // reading: if the text fails halfway, the earlier ones stay changed.
        if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject)
            throw new FormatException("An object is expected.");
        JsonForm.Fill(ref reader, record);
        return record;
    });

    public static T DeserializeFromMsgPack<T>(byte[] body)
    {
        CheckLength(body);
        return Guard<T, T>(() =>
        {
            // One value is read and nothing after it, so the zeros that Decrypt leaves at the end
            // do not matter.
            var reader = new MessagePackReader(body);
            return MsgPackForm.Read<T>(ref reader);
        });
    }

    public static byte[] Encrypt(byte[] plain, string key, string iv)
    {
        cipher.Key = Encoding.UTF8.GetBytes(key);
        // The IV goes in with the call, not through the cipher's property, and must encode to 16
        // bytes, the AES block size.
        return cipher.EncryptCbc(plain, Encoding.UTF8.GetBytes(iv), PaddingMode.ISO10126);
    }

    /// <summary>As long as the ciphertext: what the padding held stays zero.</summary>
    public static byte[] Decrypt(byte[] ciphertext, string key, string iv)
    {
        var plain = new byte[ciphertext.Length];
        cipher.Key = Encoding.UTF8.GetBytes(key);
        var length = cipher.DecryptCbc(ciphertext, Encoding.UTF8.GetBytes(iv), plain, PaddingMode.ISO10126);
        // The padding takes 1 to 16 bytes: 20 bytes of plain text make 32 of ciphertext, and the
        // last 12 are cleared here.
        plain.AsSpan(length).Clear();
        return plain;
    }

    static Aes CreateCipher()
    {
        var aes = Aes.Create();
        aes.KeySize = 128;
        aes.Mode = CipherMode.CBC;
        aes.Padding = PaddingMode.ISO10126;
        return aes;
    }

    static void CheckLength(byte[] body)
    {
        if (body.Length > MaxBodyLength)
            throw new PacketFormatException($"The body is too long: {body.Length} bytes.");
    }

    static TResult Guard<TPacket, TResult>(Func<TResult> read)
    {
        try
        {
            // This throw is caught just below, so a null result also ends as a
            // PacketFormatException.
            return read() ?? throw new FormatException("The body is empty.");
        }
        catch (Exception e) when (e is MessagePackSerializationException or EndOfStreamException or JsonException or FormatException
                                      or InvalidOperationException or OverflowException or CryptographicException)
        {
            // Other exceptions pass unchanged. A record type with a repeated id, for one, shows as
            // a TypeInitializationException and is not blamed on the body.
            throw new PacketFormatException($"This is no {typeof(TPacket).Name}: {e.Message}", e);
        }
    }

    static IPacketType TypeOf(Type packetType) => Types.GetOrAdd(
        packetType, type => (IPacketType)Activator.CreateInstance(typeof(PacketType<>).MakeGenericType(type))!);

    static ArrayBufferWriter<byte> EmptyBuffer()
    {
        s_buffer ??= new ArrayBufferWriter<byte>(4096);
        s_buffer.ResetWrittenCount();
        return s_buffer;
    }

    interface IPacketType
    {
        object Create();
        byte[] ToJson(object packet);
        byte[] ToMsgPack(object packet);
    }

    sealed class PacketType<T> : IPacketType where T : notnull
    {
        public object Create() => WireMembers.Maker<T>.New();

        public byte[] ToJson(object packet)
        {
            var buffer = EmptyBuffer();
            s_jsonWriter ??= new Utf8JsonWriter(buffer, JsonOptions);
            // Also clears the state that a write which failed halfway has left behind.
            s_jsonWriter.Reset(buffer);
            JsonForm.Write(s_jsonWriter, (T)packet);
            s_jsonWriter.Flush();
            return buffer.WrittenSpan.ToArray();
        }

        public byte[] ToMsgPack(object packet)
        {
            var buffer = EmptyBuffer();
            var writer = new MessagePackWriter(buffer);
            MsgPackForm.Write(ref writer, (T)packet);
            writer.Flush();
            return buffer.WrittenSpan.ToArray();
        }
    }
}
