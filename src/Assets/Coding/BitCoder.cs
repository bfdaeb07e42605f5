namespace Kiv.Assets.Coding;

/// <summary>How likely a 0 is at one place of the file, learned from the bits that stood there before.</summary>
struct Odds
{
    short _quick, _slow;

    /// <summary>Out of 65536; neither 0 nor all.</summary>
    public readonly uint OfZero => (uint)(32768 + (_quick + _slow >> 1));

    public void Learn(int bit)
    {
        var aim = bit == 0 ? 32767 : -32767;
        _quick += (short)(aim - _quick >> 4);
        _slow += (short)(aim - _slow >> 7);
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
    readonly Stream _stream = stream;
    ulong _low;
    uint _range = uint.MaxValue;
    byte _held;
    int _heldCount = 1;

    public int Code(ref Odds odds, int bit)
    {
        var border = (_range >> 16) * odds.OfZero;
        if (bit == 0)
            _range = border;
        else
            (_low, _range) = (_low + border, _range - border);
        odds.Learn(bit);
        for (; _range < 1 << 24; _range <<= 8)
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
        if (_low < 0xFF000000 || _low > uint.MaxValue)
        {
            var carry = (byte)(_low >> 32);
            for (; _heldCount > 0; _heldCount--)
            {
                _stream.WriteByte((byte)(_held + carry));
                _held = 0xFF;
            }
            _held = (byte)(_low >> 24);
        }
        _heldCount++;
        _low = (_low & 0x00FFFFFF) << 8;
    }
}

struct BitReader : IBitCoder
{
    readonly byte[] _data;
    int _at;
    uint _range = uint.MaxValue, _value;

    public BitReader(byte[] data)
    {
        _data = data;
        for (var i = 0; i < 5; i++)
            _value = _value << 8 | Next();
    }

    public readonly bool IsAtEnd => _at == _data.Length;

    public int Code(ref Odds odds, int bit)
    {
        var border = (_range >> 16) * odds.OfZero;
        if (_value < border)
            (_range, bit) = (border, 0);
        else
            (_value, _range, bit) = (_value - border, _range - border, 1);
        odds.Learn(bit);
        for (; _range < 1 << 24; _range <<= 8)
            _value = _value << 8 | Next();
        return bit;
    }

    byte Next() => _at < _data.Length ? _data[_at++] : throw new InvalidDataException("This sound is cut");
}
