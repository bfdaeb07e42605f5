namespace Kiv.Content.Sounds.Synthesis;

/// <summary>One period of a tone, given by its harmonics, kept once for each octave so that none of them folds back.</summary>
sealed class Wave
{
    const int Size = 1 << 32 - FractionBits;
    const int FractionBits = 21;
    const int Octaves = 10;
    const double LowestHertz = 25;

    readonly float[][] _tables = new float[Octaves][];

    Wave(Func<int, double> harmonic)
    {
        var sine = new double[Size];
        for (var i = 0; i < Size; i++)
            sine[i] = Math.Sin(2 * Math.PI * i / Size);
        for (var octave = 0; octave < Octaves; octave++)
        {
            var highest = LowestHertz * Math.Pow(2, octave + 1);
            var table = new float[Size + 1];
            var count = Math.Min(Size / 4, (int)(Tape.Rate * 0.45 / highest));
            for (var n = 1; n <= Math.Max(1, count); n++)
            {
                var level = harmonic(n);
                if (level == 0)
                    continue;
                for (var i = 0; i <= Size; i++)
                    table[i] += (float)(level * sine[n * i % Size]);
            }
            _tables[octave] = table;
        }
        // The same loudness for every wave makes instruments comparable.
        var power = Math.Sqrt(_tables[2].Average(sample => (double)sample * sample));
        foreach (var table in _tables)
            for (var i = 0; i <= Size; i++)
                table[i] *= (float)(0.4 / power);
    }

    public static readonly Wave Sine = new(n => n == 1 ? 1 : 0);
    public static readonly Wave Saw = new(n => 1.0 / n);
    public static readonly Wave Pulse = new(n => Math.Sin(Math.PI * n * 0.2) / n);
    public static readonly Wave Triangle = new(n => n % 2 == 1 ? (n % 4 == 1 ? 1.0 : -1.0) / (n * n) : 0);
    public static readonly Wave Organ = new(n => n switch { 1 => 1, 2 => 0.9, 3 => 0.55, 4 => 0.45, 6 => 0.2, 8 => 0.3, _ => 0 });
    public static readonly Wave Brass = new(n => Math.Exp(-Math.Pow((n - 2.5) / 5, 2)) + 0.5 / n);
    public static readonly Wave Flute = new(n => n switch { 1 => 1, 2 => 0.4, 3 => 0.3, 4 => 0.05, 5 => 0.012, _ => 0.01 / n });
    public static readonly Wave Reed = new(n => (n % 2 == 1 ? 1.0 : 0.35) / Math.Pow(n, 1.15));

    public float[] For(double hertz) => _tables[Math.Clamp((int)Math.Floor(Math.Log2(hertz / LowestHertz)), 0, Octaves - 1)];

    /// <summary>
    /// How far a tone of this pitch turns in one sample. A phase is a share of all that a uint holds, so it runs round by itself.
    /// </summary>
    public static uint Step(double hertz) => (uint)(hertz / Tape.Rate * Turn);

    public const double Turn = 4294967296;

    public static float Read(float[] table, uint phase)
    {
        var i = (int)(phase >> FractionBits);
        return table[i] + (table[i + 1] - table[i]) * ((phase & (1 << FractionBits) - 1) * (1f / (1 << FractionBits)));
    }
}
