namespace Kiv.Assets.Coding;

/// <summary>
/// The order of things in a frame, for writing and reading alike: whether it is split, the step of each band, then the pitches.
/// </summary>
sealed class FrameCoder<TCoder>(TCoder coder, int channels) where TCoder : struct, IBitCoder
{
    const int Plain = 14, Levels = 14;

    public TCoder Coder = coder;

    readonly int[] _steps = new int[Bands.Count];
    /// <summary>How large the pitches of the last frame were, with room for a neighbour on both sides.</summary>
    readonly int[][] _before = [.. Enumerable.Range(0, channels).Select(_ => new int[LappedTransform.Frame + 2])];
    readonly Odds[] _splitOdds = new Odds[2], _stepOdds = new Odds[3 * (Plain + 2)];
    readonly Odds[][] _sizeOdds = [.. Enumerable.Range(0, channels).Select(_ => new Odds[Levels * (Plain + 1)])];
    readonly Odds[] _lengthOdds = new Odds[32];
    readonly Odds[] _reachOdds = new Odds[Plain + 1];
    readonly int[] _reaches = new int[channels];
    Odds _even;
    int _lastSplit;

    /// <summary>Goes on from here by itself, whatever happens to this one.</summary>
    public FrameCoder<TCoder> Copy()
    {
        var copy = new FrameCoder<TCoder>(Coder, channels) { _even = _even, _lastSplit = _lastSplit };
        _steps.CopyTo(copy._steps, 0);
        _splitOdds.CopyTo(copy._splitOdds, 0);
        _stepOdds.CopyTo(copy._stepOdds, 0);
        _lengthOdds.CopyTo(copy._lengthOdds, 0);
        _reachOdds.CopyTo(copy._reachOdds, 0);
        _reaches.CopyTo(copy._reaches, 0);
        for (var channel = 0; channel < channels; channel++)
        {
            _before[channel].CopyTo(copy._before[channel], 0);
            _sizeOdds[channel].CopyTo(copy._sizeOdds[channel], 0);
        }
        return copy;
    }

    public bool Split(bool split) => (_lastSplit = Coder.Code(ref _splitOdds[_lastSplit], split ? 1 : 0)) == 1;

    /// <summary>Steps seldom change from frame to frame.</summary>
    public void Steps(Span<int> wanted)
    {
        var change = 0;
        for (var band = 0; band < wanted.Length; band++)
        {
            var odds = _stepOdds.AsSpan(Math.Min(Math.Abs(change), 2) * (Plain + 2));
            change = Signed(odds, wanted[band] - _steps[band]);
            wanted[band] = _steps[band] += change;
            if (_steps[band] is < 0 or >= Bands.StepCount)
                throw new InvalidDataException("This sound is damaged");
        }
    }

    /// <summary>Where silence begins: seldom far from where it did in the last frame.</summary>
    int Reach(int channel, ReadOnlySpan<int> pitches)
    {
        var sounding = pitches.LastIndexOfAnyExcept(0) + 1;
        var band = Bands.Edges.AsSpan().IndexOfAnyInRange(sounding, int.MaxValue);
        _reaches[channel] += Signed(_reachOdds, band - _reaches[channel]);
        return (uint)_reaches[channel] < Bands.Edges.Length
            ? Bands.Edges[_reaches[channel]]
            : throw new InvalidDataException("This sound is damaged");
    }

    /// <summary>The neighbours, in this frame and in the last, tell how large a pitch will be.</summary>
    public void Pitches(int channel, Span<int> pitches)
    {
        var last = _before[channel];
        var reach = Reach(channel, pitches);
        pitches[reach..].Clear();
        last.AsSpan(reach + 1).Clear();
        pitches = pitches[..reach];
        var odds = _sizeOdds[channel].AsSpan();
        int one = 0, two = 0, lastOwn = last[0];
        for (var i = 0; i < pitches.Length; i++)
        {
            var around = 2 * one + two + lastOwn + 2 * last[i + 1] + last[i + 2];
            lastOwn = last[i + 1];
            pitches[i] = Signed(odds.Slice(LevelOf[Math.Min(around, LevelOf.Length - 1)] * (Plain + 1), Plain + 1), pitches[i]);
            (two, one) = (one, Math.Abs(pitches[i]));
            last[i + 1] = one;
        }
    }

    static readonly byte[] LevelOf = [.. Enumerable.Range(0, 64)
        .Select(around => (byte)Math.Min(Levels - 1, (int)(2.2 * Math.Log2(1 + around))))];

    int Signed(Span<Odds> odds, int value)
    {
        var wanted = Math.Abs(value);
        var size = 0;
        while (size < Plain && Coder.Code(ref odds[size], wanted > size ? 1 : 0) == 1)
            size++;
        if (size == 0)
            return 0;
        if (size == Plain)
            size += Rest(wanted - Plain);
        _even = default;
        return Coder.Code(ref _even, value < 0 ? 1 : 0) == 1 ? -size : size;
    }

    /// <summary>Few values are that large: the number of their digits, then the digits.</summary>
    int Rest(int value)
    {
        var length = 0;
        while (length < 24 && Coder.Code(ref _lengthOdds[length], value + 1 >> length + 1 > 0 ? 1 : 0) == 1)
            length++;
        var read = 1;
        for (var digit = length - 1; digit >= 0; digit--)
        {
            _even = default;
            read = read << 1 | Coder.Code(ref _even, value + 1 >> digit & 1);
        }
        return read - 1;
    }
}
