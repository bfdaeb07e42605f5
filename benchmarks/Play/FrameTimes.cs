using System.Diagnostics;
using Kiv.GameDriver;
using SkiaSharp;

namespace Kiv.Benchmarks;

/// <summary>
/// How long frames take that are drawn into memory, as on a machine without a graphics card. A mean would hide the one that stutters.
/// </summary>
sealed class FrameTimes(Driver driver) : IDisposable
{
    const double FrameTime = 33.3;

    readonly SKSurface _surface =
        SKSurface.Create(new SKImageInfo((int)driver.Game.Screen.PixelSize.X, (int)driver.Game.Screen.PixelSize.Y));
    readonly List<double> _times = [];

    /// <summary>One frame of the game. Only those that change the picture count.</summary>
    public void Step()
    {
        var watch = Stopwatch.StartNew();
        driver.Step();
        if (!driver.Game.NeedsRedraw)
            return;
        driver.Game.Draw(_surface.Canvas);
        _times.Add(watch.Elapsed.TotalMilliseconds);
    }

    public void Forget() => _times.Clear();

    public void Tell()
    {
        _times.Sort();
        Console.WriteLine($"{_times.Count} frames: median {At(0.5):F1} ms, 90 % below {At(0.9):F1}, 99 % below {At(0.99):F1}, longest {_times[^1]:F1}; "
            + $"{100.0 * _times.Count(time => time < FrameTime) / _times.Count:F1} % within {FrameTime} ms");

        double At(double share) => _times[(int)((_times.Count - 1) * share)];
    }

    public void Dispose() => _surface.Dispose();
}
