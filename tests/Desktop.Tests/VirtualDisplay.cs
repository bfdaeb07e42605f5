using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Kiv.Desktop.Tests;

/// <summary>A screen in memory, with a mouse that sends real input events and pixels that can be read.</summary>
sealed partial class VirtualDisplay : IDisposable
{
    const int ZPixmap = 2;

    readonly Process _server;
    readonly nint _display;

    public VirtualDisplay(int width, int height)
    {
        _server = Process.Start(
            new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", $"{width}x{height}x24", "-nolisten", "tcp"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        Name = ":" + _server.StandardOutput.ReadLine();
        _display = XOpenDisplay(Name);
        if (_display == 0)
            throw new InvalidOperationException($"The virtual display {Name} does not answer");
    }

    public string Name { get; }

    public void MoveMouse(int x, int y)
    {
        XTestFakeMotionEvent(_display, -1, x, y, 0);
        XFlush(_display);
    }

    public void PressMouse(bool down)
    {
        XTestFakeButtonEvent(_display, 1, down ? 1 : 0, 0);
        XFlush(_display);
    }

    /// <summary>Red, green and blue of each pixel, row by row.</summary>
    public uint[] Read(int x, int y, int width, int height)
    {
        var image = XGetImage(_display, XDefaultRootWindow(_display), x, y, (uint)width, (uint)height, nuint.MaxValue, ZPixmap);
        var pixels = new uint[width * height];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = (uint)XGetPixel(image, i % width, i / width) & 0xFFFFFF;
        XDestroyImage(image);
        return pixels;
    }

    public void Dispose()
    {
        XCloseDisplay(_display);
        _server.Kill();
        _server.Dispose();
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string name);
    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);
    [LibraryImport("libX11.so.6")]
    private static partial nuint XDefaultRootWindow(nint display);
    [LibraryImport("libX11.so.6")]
    private static partial nint XGetImage(nint display, nuint from, int x, int y, uint width, uint height, nuint planes, int format);
    [LibraryImport("libX11.so.6")]
    private static partial nuint XGetPixel(nint image, int x, int y);
    [LibraryImport("libX11.so.6")]
    private static partial int XDestroyImage(nint image);
    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);
    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int down, nuint delay);
}
