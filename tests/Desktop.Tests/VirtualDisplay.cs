/*
 * Starts an Xvfb server through a small shell script and talks to it over Xlib and the XTest
 * extension. The constructor waits for the server's number, then opens a connection that mouse
 * input and pixel reads share. Other programs join the same screen by Name. Dispose closes the
 * connection and then the script's input, which is what makes the script stop the server.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Kiv.Desktop.Tests;

/// <summary>A screen in memory, with a mouse that sends real input events and pixels that can be read.</summary>
sealed partial class VirtualDisplay : IDisposable
{
    /// <summary>
    /// Xlib's format in which a pixel is a whole value and not split into bit planes.
    /// </summary>
    const int ZPixmap = 2;

    /// <summary>The display ends with this process, however that ends, and a game that is still open on it ends with the display.</summary>
    const string Script = """
        Xvfb -displayfd 1 -screen 0 "$1" -nolisten tcp &
        cat > /dev/null
        kill $!
        wait
        """;

    readonly Process _server;
    readonly nint _display;
    readonly int _width, _height;

    public VirtualDisplay(int width, int height)
    {
        (_width, _height) = (width, height);
        // After the script, "sh" becomes $0 and the size becomes $1, for instance 700x1300x24,
        // where 24 is the colour depth. Standard input is redirected because the script's cat
        // waits on it.
        _server = Process.Start(new ProcessStartInfo("sh", ["-c", Script, "sh", $"{width}x{height}x24"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        // Lines arrive on other threads, hence the concurrent queue. Reading them all along also
        // keeps a full pipe from stalling the server.
        var complaints = new ConcurrentQueue<string?>();
        _server.ErrorDataReceived += (_, line) => complaints.Enqueue(line.Data);
        _server.BeginErrorReadLine();
        // With -displayfd 1 the server writes its number to standard output once it is ready, so
        // this line both waits for it and learns the name: 99 becomes ":99".
        Name = ":" + _server.StandardOutput.ReadLine();
        _display = XOpenDisplay(Name);
        if (_display == 0)
            throw new InvalidOperationException($"The virtual display {Name} does not answer. {string.Join('\n', complaints)}");
    }

    public string Name { get; }

    public void MoveMouse(int x, int y)
    {
        // Screen -1 means the one the pointer is on, and the last 0 means no delay.
        XTestFakeMotionEvent(_display, -1, x, y, 0);
        // Xlib buffers requests. Without the flush the event could wait in this process while the
        // test waits for its effect.
        XFlush(_display);
    }

    public void PressMouse(bool down)
    {
        // Button 1 is the left one, pressed wherever the pointer is, so MoveMouse has to come
        // first.
        XTestFakeButtonEvent(_display, 1, down ? 1 : 0, 0);
        XFlush(_display);
    }

    /// <summary>Red, green and blue of each pixel, row by row.</summary>
    public uint[] Read(int x, int y, int width, int height)
    {
        // The X library would end the whole process.
        if (x < 0 || y < 0 || x + width > _width || y + height > _height)
            throw new ArgumentOutOfRangeException(nameof(x), $"{x}, {y}, {width} x {height} is not on the screen");
        var image = XGetImage(_display, XDefaultRootWindow(_display), x, y, (uint)width, (uint)height, nuint.MaxValue, ZPixmap);
        var pixels = new uint[width * height];
        // Index i runs along the rows: with a width of 90, 95 is column 5 of row 1. The mask keeps
        // the 24 colour bits and drops whatever lies above them.
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = (uint)XGetPixel(image, i % width, i / width) & 0xFFFFFF;
        // The image is memory of the X library, which the garbage collector does not free.
        XDestroyImage(image);
        return pixels;
    }

    public void Dispose()
    {
        XCloseDisplay(_display);
        // Ends the cat in the script, which then kills the server and waits for it. Waiting for
        // the shell before this would never return.
        _server.StandardInput.Close();
        _server.WaitForExit();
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
    /// <summary>
    /// Xlib's unsigned long is as wide as a pointer on 64-bit Linux, hence nuint for windows,
    /// planes and pixels.
    /// </summary>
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
