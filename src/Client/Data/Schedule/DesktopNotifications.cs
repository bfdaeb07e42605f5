using System.ComponentModel;
using System.Diagnostics;
using Kiv.Assets;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Data;

/// <summary>Notes that appear on the desktop after a while, as long as the program runs.</summary>
public static class DesktopNotifications
{
    const string WindowsToast = """
        $of = [Windows.UI.Notifications.ToastNotificationManager, Windows.UI.Notifications, ContentType = WindowsRuntime]
        $xml = $of::GetTemplateContent([Windows.UI.Notifications.ToastTemplateType]::ToastImageAndText02)
        $texts = $xml.GetElementsByTagName('text')
        [void]$texts.Item(0).AppendChild($xml.CreateTextNode($env:KIV_TITLE))
        [void]$texts.Item(1).AppendChild($xml.CreateTextNode($env:KIV_TEXT))
        $xml.GetElementsByTagName('image').Item(0).SetAttribute('src', $env:KIV_ICON)
        $app = '{1AC14E77-02E7-4E5D-B744-2EB1AE5198B7}\WindowsPowerShell\v1.0\powershell.exe'
        $of::CreateToastNotifier($app).Show([Windows.UI.Notifications.ToastNotification]::new($xml))
        """;

    static readonly List<Timer> Waiting = [];
    static string _icon = "";

    /// <summary>Who the notes are from, where the system says it.</summary>
    public static string Sender { get; set; } = "";

    /// <summary>What puts a title and a text on the desktop; the program may put another way in its place.</summary>
    public static Action<string, string> Show { get; set; } = ShowBySystem;

    public static void Schedule(string title, string message, TimeSpan delay)
    {
        if (_icon == "")
            DrawIcon();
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
        var start =
            OperatingSystem.IsLinux() ? new ProcessStartInfo("notify-send",
                ["--app-name", Sender, "--icon", _icon, "--", title, message])
            : OperatingSystem.IsMacOS() ? new ProcessStartInfo("osascript",
                ["-e", "on run argv", "-e", "display notification (item 2 of argv) with title (item 1 of argv)",
                    "-e", "end run", title, message])
            : new ProcessStartInfo("powershell", ["-NoProfile", "-NonInteractive", "-Command", WindowsToast]) { CreateNoWindow = true };
        // There the texts are no part of the command.
        (start.Environment["KIV_TITLE"], start.Environment["KIV_TEXT"], start.Environment["KIV_ICON"]) = (title, message, _icon);
        try
        {
            using var process = Process.Start(start);
        }
        catch (Win32Exception)
        {
            // This desktop has no such command.
            Engine.Log.Info($"{title}: {message}");
        }
    }

    /// <summary>The system wants a file; a note without one is still a note.</summary>
    static void DrawIcon()
    {
        const int size = 128;
        _icon = Path.Combine(KivSettings.DataFolder, "notification.png");
        using var picture = new SKBitmap(size, size);
        using (var canvas = new SKCanvas(picture))
            Sprites.Get("UI_ball").Draw(canvas, new(0, 0, size, size), SKColors.White);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        try
        {
            WholeFile.Write(_icon, png.ToArray(), survivesPowerCut: false);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogError("The icon of the notes is not kept:", e.Message);
        }
    }
}
