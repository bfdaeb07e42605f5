namespace Kiv.Assets.Coding;

/// <summary>Stretches of a frame that the ear hears as one: narrow for low pitches, wide for high ones.</summary>
static class Bands
{
    public static readonly int[] Edges =
        [0, 4, 8, 12, 16, 20, 24, 32, 40, 48, 56, 72, 88, 104, 128, 152, 184,
            216, 256, 304, 360, 424, 504, 600, 704, 824, LappedTransform.Frame];

    public static int Count => Edges.Length - 1;

    /// <summary>Steps are told apart by 1.5 dB.</summary>
    public static float StepOf(int index) => Steps[index];

    public const int StepCount = 72;
    static readonly float[] Steps = [.. Enumerable.Range(0, StepCount).Select(i => (float)Math.Pow(2, 1 + i / 4.0))];
}
