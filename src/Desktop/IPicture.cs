using SkiaSharp;

namespace Kiv.Desktop;

/// <summary>A way to bring what the game draws into the window.</summary>
interface IPicture : IDisposable
{
    void Show(int width, int height, Action<SKCanvas> draw);
}
