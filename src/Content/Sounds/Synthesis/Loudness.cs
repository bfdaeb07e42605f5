namespace Kiv.Content.Sounds.Synthesis;

/// <summary>How loud people find a sound: treble counts more, bass less, and pauses do not count (ITU-R BS.1770).</summary>
static class Loudness
{
    const int Hop = Tape.Rate / 10;

    /// <summary>In LUFS. A sound shorter than 0.4 s is measured as one block.</summary>
    /// <param name="every">Listen only to each so many-th tenth of a second: much faster, and near enough for a long piece.</param>
    public static double Of(Tape tape, int every = 1)
    {
        var energies = Energies(tape, every);
        var blocks = new List<double>();
        for (var i = 0; i + 4 <= energies.Count; i++)
            blocks.Add((energies[i] + energies[i + 1] + energies[i + 2] + energies[i + 3]) / 4);
        if (blocks.Count == 0)
            blocks.Add(energies.Sum() * Hop / Math.Max(1, tape.Frames));
        var heard = blocks.Where(energy => ToLufs(energy) > -70).DefaultIfEmpty(0).ToList();
        var gate = ToLufs(heard.Average()) - 10;
        return ToLufs(heard.Where(energy => ToLufs(energy) > gate).DefaultIfEmpty(0).Average());
    }

    /// <summary>The loudest moment of 0.4 s (or the whole, when shorter): what counts for an effect that dies away.</summary>
    public static double PeakOf(Tape tape)
    {
        var energies = Energies(tape, 1);
        var span = Math.Min(4, energies.Count);
        return ToLufs(Enumerable.Range(0, energies.Count - span + 1).Max(i => energies.GetRange(i, span).Sum()) / 4);
    }

    static List<double> Energies(Tape tape, int every)
    {
        var energies = new List<double>();
        Weighting leftEar = new(), rightEar = new();
        for (var start = 0; start < tape.Frames; start += Hop * every)
        {
            double sum = 0;
            for (var i = start; i < Math.Min(start + Hop, tape.Frames); i++)
            {
                double l = leftEar.Step(tape.Left[i]), r = rightEar.Step(tape.Right[i]);
                sum += l * l + r * r;
            }
            energies.Add(sum / Hop);
        }
        return energies;
    }

    static double ToLufs(double energy) => -0.691 + 10 * Math.Log10(energy + 1e-12);

    /// <summary>The two filters of the standard, with its coefficients for 48 kHz.</summary>
    struct Weighting
    {
        double _x1, _x2, _y1, _y2, _z1, _z2;

        public double Step(double x)
        {
            var y = 1.53512485958697 * x - 2.69169618940638 * _x1 + 1.19839281085285 * _x2 + 1.69065929318241 * _y1
                - 0.73248077421585 * _y2;
            var z = y - 2 * _y1 + _y2 + 1.99004745483398 * _z1 - 0.99007225036621 * _z2;
            (_x2, _x1, _y2, _y1, _z2, _z1) = (_x1, x, _y1, y, _z1, z);
            return z;
        }
    }
}
