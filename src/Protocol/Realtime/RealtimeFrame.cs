/*
 * Turns one message of the realtime link into bytes and back. Write puts out a header of three
 * bytes and then the parameters, each value behind a ValueType tag that tells the other end how to
 * read it. TryRead walks the same layout with Reader, which notes bad input in IsBroken instead of
 * throwing, so that one test at the end settles the whole frame. A new value type needs its place
 * in the enum, in the writing switch and in Reader.Value.
 */
using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Kiv.Protocol;

public enum RealtimeFrameKind : byte { Request = 1, Response, Event }

/// <summary>
/// One message of the realtime link: kind, code, number of parameters, then each with its key, its type and its value, little-endian.
/// Types survive the way: a short stays a short. What does not read to the last byte is no frame.
/// </summary>
public sealed record RealtimeFrame(RealtimeFrameKind Kind, byte Code, IReadOnlyDictionary<byte, object?> Parameters)
{
    /// <summary>
    /// The position is the tag on the wire, from Null as 0 to Ints as 10, so a new type belongs at
    /// the end; one put in between would shift the tags after it.
    /// </summary>
    enum ValueType : byte { Null, Bool, Byte, Short, Int, Long, Float, Double, Text, Bytes, Ints }

    /// <summary>
    /// Strict both ways: text with a lone surrogate throws in Write, and bytes that are no UTF-8
    /// throw in Reader.Text, which catches it.
    /// </summary>
    static readonly UTF8Encoding Utf8 = new(false, true);

    /// <summary>The value, if there is one of exactly this type.</summary>
    public bool TryGet<T>(byte key, [MaybeNullWhen(false)] out T value)
    {
        // A key whose value is null gives false too, since null is no T.
        if (Parameters.TryGetValue(key, out var found) && found is T fits)
        {
            value = fits;
            return true;
        }
        value = default;
        return false;
    }

    // ---- writing

    public byte[] Write()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write((byte)Kind);
        writer.Write(Code);
        // Byte keys allow 256 parameters, but the count ends at 255; one more throws
        // OverflowException instead of wrapping to 0.
        writer.Write(checked((byte)Parameters.Count));
        foreach (var (key, value) in Parameters)
        {
            writer.Write(key);
            Write(writer, value);
        }
        writer.Flush();
        return stream.ToArray();
    }

    static void Write(BinaryWriter writer, object? value)
    {
        void Type(ValueType type) => writer.Write((byte)type);
        switch (value)
        {
            case null: Type(ValueType.Null); break;
            case bool v: Type(ValueType.Bool); writer.Write(v); break;
            case byte v: Type(ValueType.Byte); writer.Write(v); break;
            case short v: Type(ValueType.Short); writer.Write(v); break;
            case int v: Type(ValueType.Int); writer.Write(v); break;
            case long v: Type(ValueType.Long); writer.Write(v); break;
            case float v: Type(ValueType.Float); writer.Write(v); break;
            case double v: Type(ValueType.Double); writer.Write(v); break;
            case string v: Type(ValueType.Text); WriteBytes(writer, Utf8.GetBytes(v)); break;
            case byte[] v: Type(ValueType.Bytes); WriteBytes(writer, v); break;
            case int[] v:
                Type(ValueType.Ints);
                writer.Write(v.Length);
                Array.ForEach(v, writer.Write);
                break;
            default: throw new ArgumentException($"The link carries no {value.GetType().Name}");
        }
    }

    static void WriteBytes(BinaryWriter writer, byte[] bytes)
    {
        // The length is a plain int of four bytes and counts bytes, not characters: the text "ab"
        // becomes tag 8, then 2, 0, 0, 0, then its two bytes.
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }

    // ---- reading

    public static bool TryRead(ReadOnlySpan<byte> data, [NotNullWhen(true)] out RealtimeFrame? frame)
    {
        frame = null;
        var reader = new Reader(data);
        // The tuple is evaluated from left to right, which keeps the three bytes in the order
        // Write gave them.
        var (kind, code, count) = ((RealtimeFrameKind)reader.Byte(), reader.Byte(), reader.Byte());
        var parameters = new Dictionary<byte, object?>();
        // A broken reader ends the loop early, whatever count promised; a repeated key refuses the
        // frame at once.
        for (var i = 0; i < count && !reader.IsBroken; i++)
            if (!parameters.TryAdd(reader.Byte(), reader.Value()))
                return false;
        // After an overrun Take leaves nothing, so IsAtEnd alone would pass a frame that was cut
        // short.
        if (reader.IsBroken || !reader.IsAtEnd || !Enum.IsDefined(kind))
            return false;
        frame = new(kind, code, parameters);
        return true;
    }

    /// <summary>Beyond the end it reads zeros, and remembers that it was there.</summary>
    ref struct Reader(ReadOnlySpan<byte> data)
    {
        ReadOnlySpan<byte> _left = data;

        public bool IsBroken { get; private set; }
        public readonly bool IsAtEnd => _left.IsEmpty;

        public byte Byte() => Take(1)[0];

        public object? Value()
        {
            switch ((ValueType)Byte())
            {
                case ValueType.Null: return null;
                case ValueType.Bool:
                    var flag = Byte();
                    // Write gives only 0 or 1 for a bool, so 2 to 255 break the frame.
                    IsBroken |= flag > 1;
                    return flag == 1;
                case ValueType.Byte: return Byte();
                case ValueType.Short: return BinaryPrimitives.ReadInt16LittleEndian(Take(2));
                case ValueType.Int: return Int();
                case ValueType.Long: return BinaryPrimitives.ReadInt64LittleEndian(Take(8));
                case ValueType.Float: return BinaryPrimitives.ReadSingleLittleEndian(Take(4));
                case ValueType.Double: return BinaryPrimitives.ReadDoubleLittleEndian(Take(8));
                case ValueType.Text: return Text(Part(1));
                case ValueType.Bytes: return Part(1).ToArray();
                case ValueType.Ints:
                    var bytes = Part(4);
                    var numbers = new int[bytes.Length / 4];
                    for (var i = 0; i < numbers.Length; i++)
                        numbers[i] = BinaryPrimitives.ReadInt32LittleEndian(bytes[(i * 4)..]);
                    return numbers;
                default:
                    IsBroken = true;
                    return null;
            }
        }

        int Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

        /// <summary>As many items as the number in front of them says, if there are that many.</summary>
        ReadOnlySpan<byte> Part(int itemSize)
        {
            var count = Int();
            // Dividing what is left avoids an overflow: a count of 1073741824 times 4 would wrap
            // to 0. With 10 bytes left and items of 4, at most 2 are accepted.
            if (count >= 0 && count <= _left.Length / itemSize)
                return count == 0 ? [] : Take(count * itemSize);
            IsBroken = true;
            return [];
        }

        string Text(ReadOnlySpan<byte> bytes)
        {
            try
            {
                return Utf8.GetString(bytes);
            }
            catch (DecoderFallbackException)
            {
                IsBroken = true;
                return "";
            }
        }

        ReadOnlySpan<byte> Take(int length)
        {
            // Eight zeros are enough for the widest fixed read, a long or a double; Part checks
            // its length beforehand and so does not come here with more.
            if (length > _left.Length)
            {
                IsBroken = true;
                _left = [];
                return new byte[8];
            }
            var taken = _left[..length];
            _left = _left[length..];
            return taken;
        }
    }
}
