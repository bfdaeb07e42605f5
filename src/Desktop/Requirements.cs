using System.Runtime.InteropServices;
using Kiv.Client.Core;
using Kiv.Protocol;

namespace Kiv.Desktop;

/// <summary>What the game cannot do without: asked for at the start, what is missing is a sentence on the terminal.</summary>
static class Requirements
{
    /// <summary>The first thing that is missing, as a sentence.</summary>
    // Without fontconfig, drawing cannot even be loaded.
    public static string? Lacking() => LackingLibrary("libfontconfig.so.1") ?? LackingFolder();

    public static string? LackingLibrary(params string[] names) =>
        OperatingSystem.IsLinux() && Array.Find(names, name => !NativeLibrary.TryLoad(name, out _)) is { } missing
            ? $"The game needs the library {missing}, which is not installed."
            : null;

    static string? LackingFolder()
    {
        try
        {
            var probe = Path.Combine(Directory.CreateDirectory(KivSettings.DataFolder).FullName, $".{Guid.NewGuid():n}");
            using var file = new FileStream(probe, FileMode.CreateNew, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
            // Without them the player would be a stranger to his own team.
            if (File.Exists(Preferences.DefaultPath))
                File.OpenRead(Preferences.DefaultPath).Dispose();
            return null;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return $"The game cannot use its data: {problem.Message} The setting KIV_DATA_FOLDER names another folder for them.";
        }
    }
}
