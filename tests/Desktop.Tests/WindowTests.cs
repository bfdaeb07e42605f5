/*
 * Runs the real desktop program as a process of its own on a virtual display and judges it from
 * outside: by pixels, exit code and error output. GameOn prepares the start, OpenGame owns the
 * process, and WaitFor polls the screen until something shows, as the game draws in its own time.
 * The display is declared before the game in each test, so it is disposed after it.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Kiv.Tests;
using Xunit;

namespace Kiv.Desktop.Tests;

public sealed partial class WindowTests
{
    const int Width = 700, Height = 1300;
    /// <summary>
    /// The number of SIGTERM on Linux.
    /// </summary>
    const int Terminate = 15;
    /// <summary>
    /// Colours as red, green and blue, one byte each, as VirtualDisplay.Read returns them.
    /// </summary>
    const uint Ground = 0x12382D, HeaderGrey = 0x25282B;

    [Theory]
    [InlineData("--showcase")]
    [InlineData("--showcase", "--software")]
    public void The_window_opens_answers_a_click_and_closes_cleanly(params string[] arguments)
    {
        if (!OperatingSystem.IsLinux())
            Assert.Skip("The virtual display is there on Linux only");
        using var display = new VirtualDisplay(Width, Height);
        using var game = new OpenGame(GameOn(display, arguments));
        var (left, top) = WaitFor("the picture", () => CornerOf(display));
        // The counter at the right of the header, and the button's upper edge, which leaves the ground free when it is pressed.
        uint[] Counter() => display.Read(left + 540, top + 20, 90, 40);
        bool IsDown() => IsLike(display.Read(left + 40, top + 94, 1, 1)[0], Ground);
        // Must be read before the click, as the later wait looks for any change from it.
        var before = Counter();
        Assert.False(IsDown());

        display.MoveMouse(left + 130, top + 130);
        display.PressMouse(true);
        // Waits for the pressed look before letting go, so that the press is seen as a state of
        // its own. The value 1 only says that it happened, since null means not yet.
        WaitFor("the button goes down", () => IsDown() ? 1 : (int?)null);
        display.PressMouse(false);
        WaitFor("the counter counts", () => Counter().SequenceEqual(before) ? (int?)null : 1);
        // Exit code 0 shows that the program handled the signal and ended by itself. Killed by it,
        // it would report 128 + 15 = 143.
        Assert.Equal(0, game.Close());
    }

    [Theory]
    [InlineData("2500_82_640_1136")]
    [InlineData("30_-900_640_1136")]
    public void A_window_whose_screen_is_gone_opens_on_another(string lastPlace)
    {
        if (!OperatingSystem.IsLinux())
            Assert.Skip("The virtual display is there on Linux only");
        // Has to be written before the game starts. The saved places lie right of the 700 wide
        // screen and above its upper edge.
        File.WriteAllText(Path.Combine(OwnDataFolder.Path, "preferences.json"), $$"""{"WindowPlace":"{{lastPlace}}"}""");
        using var display = new VirtualDisplay(Width, Height);
        using var game = new OpenGame(GameOn(display, ["--showcase"]));
        var (left, top) = WaitFor("the picture", () => CornerOf(display));
        // Leaves at least 600 columns and 1000 rows of screen right of and below the corner.
        Assert.InRange(left, 0, Width - 600);
        Assert.InRange(top, 0, Height - 1000);
        Assert.Equal(0, game.Close());
    }

    [Theory]
    [InlineData("DISPLAY", ":9999", "screen")]
    [InlineData("FONTCONFIG_FILE", "{here}no-fonts.conf", "fonts-noto-cjk")]
    [InlineData("LD_LIBRARY_PATH", "{here}", "fontconfig")]
    [InlineData("KIV_DATA_FOLDER", "{here}no-fonts.conf/data", "KIV_DATA_FOLDER")]
    public void A_machine_that_cannot_show_the_game_says_so_in_a_line(string variable, string value, string word)
    {
        if (!OperatingSystem.IsLinux())
            Assert.Skip("Other systems bring both along");
        using var display = new VirtualDisplay(Width, Height);
        var start = GameOn(display, ["--showcase"]);
        var folder = Directory.CreateDirectory(Path.Combine(OwnDataFolder.Path, "lacking")).FullName;
        // A font configuration that names no folders, and below it a text file in place of the
        // library, which the loader cannot load. The first file also serves as a path under which
        // no data folder can be made, as a file has no subfolders.
        File.WriteAllText(Path.Combine(folder, "no-fonts.conf"), "<fontconfig/>");
        File.WriteAllText(Path.Combine(folder, "libfontconfig.so.1"), "no library");
        // Comes after GameOn, so the DISPLAY case replaces the good display set there.
        start.Environment[variable] = value.Replace("{here}", folder + "/");
        start.RedirectStandardError = true;
        using var game = new OpenGame(start);
        // Read to its end before the exit code is asked for, since a process whose error pipe is
        // full would not end. The text can be read only once.
        var said = game.Errors.TrimEnd();
        Assert.Equal(1, game.ExitCode);
        Assert.Contains(word, said);
        Assert.DoesNotContain('\n', said);
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Kill(int process, int signal);

    /// <summary>A running game, which no failure of a test leaves behind.</summary>
    sealed class OpenGame(ProcessStartInfo start) : IDisposable
    {
        readonly Process _process = Process.Start(start)!;

        /// <summary>
        /// The read finishes when the stream closes, normally as the process ends. After 60 seconds
        /// it gives up with a TimeoutException instead of hanging the test run.
        /// </summary>
        public string Errors => _process.StandardError.ReadToEndAsync().WaitAsync(TimeSpan.FromSeconds(60)).GetAwaiter().GetResult();

        public int ExitCode => _process.WaitForExit(60_000) ? _process.ExitCode : throw new TimeoutException("The game does not end");

        /// <summary>As the system asks a program to end. Answers how it did.</summary>
        public int Close()
        {
            Assert.Equal(0, Kill(_process.Id, Terminate));
            return ExitCode;
        }

        public void Dispose()
        {
            // A game that is still running, because an assertion failed, is killed, as disposing a
            // Process only lets go of it.
            if (!_process.HasExited)
                _process.Kill();
            _process.Dispose();
        }
    }

    static ProcessStartInfo GameOn(VirtualDisplay display, string[] arguments)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Kiv.Desktop.dll");
        var start = new ProcessStartInfo("dotnet", [program, .. arguments]);
        start.Environment["DISPLAY"] = display.Name;
        // Forces X11, so that the window opens on the virtual display even in a session of another
        // kind. The dummy audio driver needs no sound device.
        start.Environment["SDL_VIDEO_DRIVER"] = "x11";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        return start;
    }

    /// <summary>The upper left corner of the game's header on the black screen.</summary>
    static (int Left, int Top)? CornerOf(VirtualDisplay display)
    {
        // Pixels come row by row, so the first match is the topmost and, in its row, the leftmost.
        // Index 1450 on a width of 700 is column 50 of row 2. Null means that the header is not
        // drawn yet.
        var index = Array.FindIndex(display.Read(0, 0, Width, Height), pixel => IsLike(pixel, HeaderGrey));
        return index < 0 ? null : (index % Width, index / Width);
    }

    static bool IsLike(uint a, uint b)
    {
        // Compares blue, green and red in turn and allows each to be off by 24: 0x25 against 0x3D
        // still passes, against 0x3E it does not.
        for (var shift = 0; shift <= 16; shift += 8)
            if (Math.Abs((int)(a >> shift & 255) - (int)(b >> shift & 255)) > 24)
                return false;
        return true;
    }

    static T WaitFor<T>(string what, Func<T?> find) where T : struct
    {
        // Tries at once, then every 50 milliseconds for up to a minute. A found value is returned
        // as it is, whatever it holds, because only null counts as not found.
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < 60; Thread.Sleep(50))
            if (find() is { } found)
                return found;
        throw new TimeoutException($"Waited in vain: {what}");
    }
}
