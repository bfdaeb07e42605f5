using Kiv.Assets.Coding;

namespace Kiv.Assets;

/// <summary>
/// Reads a stored sound in blocks while it plays: an hour of music takes no more memory than its file. Blocks in a row cost least;
/// to jump, it goes on from the nearest bookmark that it has left on its way.
/// </summary>
public sealed class SoundReader
{
    public const int BlockFrames = LappedTransform.Frame;

    const int Longest = 10 * 60 * SoundCodec.SampleRate;
    const int BlocksPerBookmark = 128;

    /// <param name="Held">The block itself, but for its end, which waits for the next one.</param>
    sealed record Bookmark(int Block, FrameCoder<BitReader> Coder, float[][] Held, bool IsSplit);

    readonly int _blocks;
    readonly List<Bookmark> _bookmarks = [];
    readonly float[][] _signals;
    /// <summary>How the sound reaches its loop's start and goes on from there.</summary>
    readonly short[] _lead = [];
    readonly int _fade;
    FrameCoder<BitReader> _coder;
    int _next;
    bool _isSplit;

    /// <exception cref="InvalidDataException">The data is no sound, or is cut or damaged as far as it was read.</exception>
    public SoundReader(ReadOnlySpan<byte> data)
    {
        if (data.Length < SoundCodec.HeaderSize || !data.StartsWith(SoundCodec.Magic))
            throw new InvalidDataException("This is no sound");
        (Channels, Length) = (data[4], BitConverter.ToInt32(data[5..]));
        (LoopStart, LoopEnd) = (BitConverter.ToInt32(data[9..]), BitConverter.ToInt32(data[13..]));
        if (Channels is not (1 or 2) || Length is < 0 or > Longest || LoopStart < 0
            || LoopEnd > Length || (LoopEnd != 0 && LoopEnd <= LoopStart))
            throw new InvalidDataException("This sound is damaged");

        _blocks = SoundCodec.FramesFor(Length);
        _signals = [.. Enumerable.Range(0, Channels).Select(_ => new float[2 * BlockFrames])];
        _coder = new(new(data[SoundCodec.HeaderSize..].ToArray()), Channels);
        if (_blocks == 0)
            return;
        Unpack(0);
        LeaveBookmark();
        if (LoopEnd == 0)
            return;
        _fade = Math.Min(LoopStart, SoundCodec.SampleRate / 50);
        _lead = ReadLead();
    }

    public int Channels { get; }
    /// <summary>In frames.</summary>
    public int Length { get; }
    public int LoopStart { get; }
    public int LoopEnd { get; }

    internal bool IsAtEnd => _coder.Coder.IsAtEnd;

    /// <summary>The block of this number, channels interleaved; behind the sound's end there is silence.</summary>
    public void Read(int block, Span<short> samples)
    {
        if ((uint)block >= _blocks)
        {
            samples.Clear();
            return;
        }
        if (_bookmarks.FindLast(mark => mark.Block <= block) is { } mark && (block < _next || mark.Block > _next))
            GoTo(mark);
        while (_next < block)
            Finish([]);
        Finish(samples);
        CloseLoop(block * BlockFrames, samples);
    }

    /// <summary>Joins the held block with the next one, which is then held.</summary>
    void Finish(Span<short> samples)
    {
        var wasSplit = _isSplit;
        if (_next + 1 < _blocks)
        {
            Unpack(BlockFrames);
            foreach (var signal in _signals)
                LappedTransform.Join(signal, wasSplit || _isSplit);
        }
        for (var i = 0; i < samples.Length / Channels; i++)
        {
            if (Channels == 1)
                samples[i] = ToSample(_signals[0][i]);
            else
                (samples[2 * i], samples[2 * i + 1]) = (ToSample((_signals[0][i] + _signals[1][i]) * SoundCodec.Half),
                    ToSample((_signals[0][i] - _signals[1][i]) * SoundCodec.Half));
        }
        foreach (var signal in _signals)
            signal.AsSpan(BlockFrames).CopyTo(signal);
        _next++;
        if (_next % BlocksPerBookmark == 0 && _next < _blocks && _bookmarks[^1].Block < _next)
            LeaveBookmark();
    }

    void Unpack(int place)
    {
        Span<int> steps = stackalloc int[Bands.Count], pitches = stackalloc int[BlockFrames];
        _isSplit = _coder.Split(false);
        _coder.Steps(steps);
        for (var channel = 0; channel < Channels; channel++)
        {
            var signal = _signals[channel].AsSpan(place, BlockFrames);
            _coder.Pitches(channel, pitches);
            for (var band = 0; band < Bands.Count; band++)
                for (var i = Bands.Edges[band]; i < Bands.Edges[band + 1]; i++)
                    signal[i] = pitches[i] * Bands.StepOf(steps[band]);
            LappedTransform.TurnBack(signal, _isSplit);
        }
    }

    void LeaveBookmark() => _bookmarks.Add(new(_next, _coder.Copy(), [.. _signals.Select(signal => signal[..BlockFrames])], _isSplit));

    void GoTo(Bookmark mark)
    {
        (_next, _coder, _isSplit) = (mark.Block, mark.Coder.Copy(), mark.IsSplit);
        for (var channel = 0; channel < Channels; channel++)
            mark.Held[channel].CopyTo(_signals[channel], 0);
    }

    short[] ReadLead()
    {
        var (first, last) = ((LoopStart - _fade) / BlockFrames, (LoopStart + Length - LoopEnd) / BlockFrames);
        var size = BlockFrames * Channels;
        var read = new short[(last - first + 1) * size];
        for (var block = first; block <= last; block++)
            Read(block, read.AsSpan((block - first) * size, size));
        var start = (LoopStart - _fade - first * BlockFrames) * Channels;
        return read[start..(start + (_fade + Length - LoopEnd) * Channels)];
    }

    /// <summary>
    /// What cannot be heard differs at the loop's two ends, which could be heard as a click: leads over from one to the other.
    /// </summary>
    void CloseLoop(int start, Span<short> samples)
    {
        var offset = (start - LoopEnd + _fade) * Channels;
        for (var i = Math.Max(0, -offset); i < samples.Length && offset + i < _lead.Length; i++)
            samples[i] += (short)((_lead[offset + i] - samples[i]) * Math.Min(1, (offset + i) / (float)Math.Max(1, _fade * Channels)));
    }

    static short ToSample(float value) => (short)Math.Clamp(MathF.Round(value), short.MinValue, short.MaxValue);
}
