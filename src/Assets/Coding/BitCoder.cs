namespace Kiv.Assets.Coding;

/// <summary>How likely a 0 is at one place of the file, learned from the bits that stood there before.</summary>
struct Odds
{
    short quick, slow;

    /// <summary>Out of 65536; neither 0 nor all.</summary>
    public readonly uint OfZero => (uint)(32768 + (quick + slow >> 1));

    public void Learn(int bit)
    {
        var aim = bit == 0 ? 32767 : -32767;
        quick += (short)(aim - quick >> 4);
        slow += (short)(aim - slow >> 7);
    }
}

/// <summary>
/// Writing and reading go the same way through a file, so whoever describes its order does it once for both.
/// The coders are structs, since only then the calls, millions for a piece of music, cost nothing.
/// </summary>
interface IBitCoder
{
    /// <summary>Writes the bit, or ignores it and reads one; returns what stands in the file.</summary>
    int Code(ref Odds odds, int bit);
}

/// <summary>Writes likely bits in less than a bit: all bits together are one long fraction, narrowed down step by step.</summary>
struct BitWriter(Stream stream) : IBitCoder
{
    readonly Stream stream = stream;
    ulong low;
    uint range = uint.MaxValue;
    byte held;
    int heldCount = 1;

    public int Code(ref Odds odds, int bit)
    {
        var border = (range >> 16) * odds.OfZero;
        if (bit == 0)
            range = border;
        else
            (low, range) = (low + border, range - border);
        odds.Learn(bit);
        for (; range < 1 << 24; range <<= 8)
            Shift();
        return bit;
    }

    public void Finish()
    {
        for (var i = 0; i < 5; i++)
            Shift();
    }

    /// <summary>A byte goes out only when no later carry can change it.</summary>
    void Shift()
    {
        if (low < 0xFF000000 || low > uint.MaxValue)
        {
            var carry = (byte)(low >> 32);
            for (; heldCount > 0; heldCount--)
            {
                stream.WriteByte((byte)(held + carry));
                held = 0xFF;
            }
            held = (byte)(low >> 24);
        }
        heldCount++;
        low = (low & 0x00FFFFFF) << 8;
    }
}

struct BitReader : IBitCoder
{
    readonly byte[] data;
    int at;
    uint range = uint.MaxValue, value;

    public BitReader(byte[] data)
    {
        this.data = data;
        for (var i = 0; i < 5; i++)
            value = value << 8 | Next();
    }

    public readonly bool IsAtEnd => at == data.Length;

    public int Code(ref Odds odds, int bit)
    {
        var border = (range >> 16) * odds.OfZero;
        if (value < border)
            (range, bit) = (border, 0);
        else
            (value, range, bit) = (value - border, range - border, 1);
        odds.Learn(bit);
        for (; range < 1 << 24; range <<= 8)
            value = value << 8 | Next();
        return bit;
    }

    byte Next() => at < data.Length ? data[at++] : throw new InvalidDataException("This sound is cut");
}
