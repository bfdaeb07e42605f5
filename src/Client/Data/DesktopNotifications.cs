using System.ComponentModel;
using System.Diagnostics;

namespace Kiv.Client.Data;

/// <summary>Notes that appear on the desktop after a while, as long as the program runs.</summary>
public static class DesktopNotifications
{
    static readonly List<Timer> Waiting = [];

    /// <summary>What puts a title and a text on the desktop; the program may put another way in its place.</summary>
    public static Action<string, string> Show { get; set; } = ShowBySystem;

    public static void Schedule(string title, string message, TimeSpan delay)
    {
        lock (Waiting)
            Waiting.Add(new Timer(_ => Show(title, message), null, delay, Timeout.InfiniteTimeSpan));
    }

    public static void CancelAll()
    {
        lock (Waiting)
        {
            Waiting.ForEach(timer => timer.Dispose());
            Waiting.Clear();
        }
    }

    static void ShowBySystem(string title, string message)
    {
        string[]? command =
            OperatingSystem.IsLinux() ? ["notify-send", "--", title, message]
            : OperatingSystem.IsMacOS() ?
                ["osascript", "-e", "on run argv", "-e", "display notification (item 2 of argv) with title (item 1 of argv)", "-e", "end run", title, message]
            : null;
        try
        {
            if (command != null)
            {
                using var process = Process.Start(new ProcessStartInfo(command[0], command[1..]));
                return;
            }
        }
        catch (Win32Exception)
        {
            // This desktop has no such command.
        }
        Engine.Log.Info($"{title}: {message}");
    }
}
