using System.Text;
using Kiv.Assets;

namespace Kiv.Content.Bundles;

/// <summary>Folders for what can be made again. What an older program made is thrown away.</summary>
static class CacheFolder
{
    /// <summary>Two versions of the program may run side by side, so nothing fresh is touched.</summary>
    static readonly TimeSpan Keep = TimeSpan.FromDays(1);

    /// <summary>Changes with every change of the code that draws, plays and packs.</summary>
    static readonly string ProgramVersion =
        $"{typeof(CacheFolder).Module.ModuleVersionId:n}{typeof(Bundle).Module.ModuleVersionId:n}";

    /// <param name="content">What else the files depend on.</param>
    public static string Prepare(string root, string name, string content = "")
    {
        var version = BundleManifest.HashText(Bundle.HashOf(Encoding.UTF8.GetBytes(ProgramVersion + content)));
        var home = Path.Combine(root, name);
        var current = Path.Combine(home, version);
        Directory.CreateDirectory(current);
        foreach (var old in Directory.GetDirectories(home)
            .Where(folder => folder != current && DateTime.UtcNow - Directory.GetLastWriteTimeUtc(folder) > Keep))
            Discard(old);
        return current;
    }

    static void Discard(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // An older program still reads it; the next start tries again.
        }
    }
}
