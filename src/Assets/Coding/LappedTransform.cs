using System.Numerics;

namespace Kiv.Assets.Coding;

/// <summary>
/// Turns a signal into frames of pitches and back. Neighbours first share their edges softly, so that no border can be heard;
/// all steps are rotations, which keep loudness and undo themselves.
/// </summary>
static class LappedTransform
{
    public const int Frame = 1024;

    /// <summary>A frame with a blow in it is split, or its noise would be heard before the blow.</summary>
    public const int Parts = 8;

    static readonly float[] LongEdge = Edge(Frame), ShortEdge = Edge(Frame / Parts);
    static readonly Cosines Long = new(Frame), Short = new(Frame / Parts);

    /// <param name="signal">Whole frames; holds their pitches afterwards.</param>
    /// <param name="split">Which frames are split; their parts lie interleaved, so that neighbours are alike in both kinds.</param>
    public static void Forward(Span<float> signal, ReadOnlySpan<bool> split)
    {
        for (var frame = 0; frame < split.Length; frame++)
        {
            if (frame > 0)
                Share(signal, frame * Frame, split[frame - 1] || split[frame] ? ShortEdge : LongEdge, 1);
            if (split[frame])
                for (var part = 1; part < Parts; part++)
                    Share(signal, frame * Frame + part * Frame / Parts, ShortEdge, 1);
        }
        Span<float> parts = stackalloc float[Frame];
        for (var frame = 0; frame < split.Length; frame++)
        {
            var pitches = signal.Slice(frame * Frame, Frame);
            if (!split[frame])
            {
                Long.Turn(pitches);
                continue;
            }
            pitches.CopyTo(parts);
            for (var part = 0; part < Parts; part++)
            {
                var own = parts.Slice(part * Frame / Parts, Frame / Parts);
                Short.Turn(own);
                for (var i = 0; i < own.Length; i++)
                    pitches[i * Parts + part] = own[i];
            }
        }
    }

    /// <summary>One frame's pitches as a signal again, but for its edges, which wait for its neighbours.</summary>
    public static void TurnBack(Span<float> frame, bool split)
    {
        if (!split)
        {
            Long.Turn(frame);
            return;
        }
        Span<float> parts = stackalloc float[Frame];
        for (var part = 0; part < Parts; part++)
        {
            var own = parts.Slice(part * Frame / Parts, Frame / Parts);
            for (var i = 0; i < own.Length; i++)
                own[i] = frame[i * Parts + part];
            Short.Turn(own);
        }
        parts.CopyTo(frame);
        for (var part = 1; part < Parts; part++)
            Share(frame, part * Frame / Parts, ShortEdge, -1);
    }

    /// <summary>Two frames that lie side by side take back what they have shared.</summary>
    public static void Join(Span<float> frames, bool split) => Share(frames, Frame, split ? ShortEdge : LongEdge, -1);

    /// <summary>Mixes each sample before the border with its mirror image behind it.</summary>
    static void Share(Span<float> signal, int border, float[] edge, int direction)
    {
        for (var i = 0; i < edge.Length / 2; i++)
        {
            ref float before = ref signal[border - 1 - i], behind = ref signal[border + i];
            float own = edge[edge.Length / 2 + i], other = edge[edge.Length / 2 - 1 - i] * direction;
            (before, behind) = (own * before - other * behind, own * behind + other * before);
        }
    }

    /// <summary>Rises from 0 to 1; the squares of two mirrored points add up to 1.</summary>
    static float[] Edge(int length) =>
        [.. Enumerable.Range(0, length).Select(i => (float)Math.Sin(Math.PI / 2 * Math.Pow(Math.Sin(Math.PI / 2 * (i + .5) / length), 2)))];

    /// <summary>
    /// The discrete cosine transform of type IV, by way of a Fourier transform of half the length. Turning twice changes nothing.
    /// </summary>
    sealed class Cosines
    {
        readonly Complex[] _twist, _roots;
        readonly int[] _order;

        public Cosines(int length)
        {
            var half = length / 2;
            _twist = [.. Enumerable.Range(0, half)
                .Select(i => Complex.FromPolarCoordinates(1 / Math.Sqrt(Math.Sqrt(half)), -Math.PI * (4 * i + 1) / (4 * length)))];
            _roots = [.. Enumerable.Range(0, half / 2).Select(i => Complex.FromPolarCoordinates(1, -2 * Math.PI * i / half))];
            var bits = BitOperations.Log2((uint)half);
            _order = [.. Enumerable.Range(0, half).Select(i => Enumerable.Range(0, bits).Sum(bit => (i >> bit & 1) << bits - 1 - bit))];
        }

        public void Turn(Span<float> values)
        {
            var half = _order.Length;
            Span<Complex> work = stackalloc Complex[half];
            for (var i = 0; i < half; i++)
                work[_order[i]] = new Complex(values[2 * i], values[^(2 * i + 1)]) * _twist[i];
            for (int span = 1, stride = half / 2; span < half; span *= 2, stride /= 2)
                for (var start = 0; start < half; start += 2 * span)
                    for (var i = 0; i < span; i++)
                    {
                        ref Complex a = ref work[start + i], b = ref work[start + span + i];
                        var turned = b * _roots[i * stride];
                        (a, b) = (a + turned, a - turned);
                    }
            for (var i = 0; i < half; i++)
            {
                var value = work[i] * _twist[i];
                values[2 * i] = (float)value.Real;
                values[^(2 * i + 1)] = (float)-value.Imaginary;
            }
        }
    }
}
