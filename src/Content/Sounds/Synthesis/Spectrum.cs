/*
 * Measures how the energy of a tape is distributed over frequency. The constructor does the heavy
 * work, two passes of overlapping transforms, one for the middle and one for the side; the
 * properties and Band then only add up the stored bins. Powers are not scaled by length or size,
 * so only ratios between them mean anything.
 */
using System.Numerics;

namespace Kiv.Content.Sounds.Synthesis;

/// <summary>The power of a sound by frequency, summed over its whole length.</summary>
sealed class Spectrum
{
    const int Size = 8192;

    /// <summary>What both ears hear alike, and what sets them apart.</summary>
    readonly double[] _middle, _side;

    public Spectrum(Tape tape)
    {
        _middle = PowerOf(tape, (left, right) => (left + right) / 2);
        _side = PowerOf(tape, (left, right) => (left - right) / 2);
    }

    /// <summary>The share of a band in everything, in dB.</summary>
    public double Band(double from, double to) =>
        Decibels(Sum(_middle, from, to) + Sum(_side, from, to), Sum(_middle, 0, 24000) + Sum(_side, 0, 24000));

    /// <summary>The side against the middle above 250 Hz, in dB: how wide it sounds.</summary>
    public double Width => Decibels(Sum(_side, 250, 24000), Sum(_middle, 250, 24000));

    /// <summary>The centre of gravity, in Hz.</summary>
    public double Centre => _middle.Select((power, i) => power * i).Sum() / _middle.Sum() * Tape.Rate / Size;

    /// <summary>
    /// The tiny addend keeps the logarithm finite; silence against silence gives 0 dB.
    /// </summary>
    static double Decibels(double part, double whole) => 10 * Math.Log10((part + 1e-20) / (whole + 1e-20));

    /// <summary>
    /// Bins are Size to the sampling rate: at 48 kHz, 250 Hz falls into bin 42. The last bin is
    /// excluded, so adjoining bands share none. A start above the end or the top bin makes the
    /// range throw.
    /// </summary>
    static double Sum(double[] powers, double from, double to)
    {
        var (first, last) = ((int)(from * Size / Tape.Rate), Math.Min(powers.Length, (int)(to * Size / Tape.Rate)));
        return powers[first..last].Sum();
    }

    static double[] PowerOf(Tape tape, Func<float, float, float> mix)
    {
        var powers = new double[Size / 2];
        var window = new Complex[Size];
        // Blocks overlap by half and the squared sine windows add up to 1, so each sample weighs
        // the same; starting half a block early covers the first ones twice too.
        for (var start = -Size / 2; start < tape.Frames; start += Size / 2)
        {
            for (var i = 0; i < Size; i++)
                window[i] = start + i >= 0 && start + i < tape.Frames
                    ? mix(tape.Left[start + i], tape.Right[start + i]) * Math.Sin(Math.PI * (i + 0.5) / Size) : 0;
            Transform(window);
            for (var i = 0; i < powers.Length; i++)
                powers[i] += window[i].Real * window[i].Real + window[i].Imaginary * window[i].Imaginary;
        }
        return powers;
    }

    /// <summary>The fast Fourier transform, in place.</summary>
    static void Transform(Complex[] values)
    {
        // Puts values in bit-reversed order, as the loops below need; the length must be a power
        // of two. Of 8 values, 1 and 4 change places.
        for (int i = 1, j = 0; i < values.Length; i++)
        {
            var bit = values.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            // Swaps a pair once; a second swap would undo it.
            if (i < j)
                (values[i], values[j]) = (values[j], values[i]);
        }
        for (var length = 2; length <= values.Length; length <<= 1)
        {
            var turn = Complex.FromPolarCoordinates(1, -2 * Math.PI / length);
            for (var start = 0; start < values.Length; start += length)
            {
                var factor = Complex.One;
                for (var i = start; i < start + length / 2; i++, factor *= turn)
                {
                    var other = values[i + length / 2] * factor;
                    (values[i], values[i + length / 2]) = (values[i] + other, values[i] - other);
                }
            }
        }
    }
}
