/*
 * Keeps each downloaded bundle as a file named "name@hash" in one folder, with no index beside it,
 * so the folder's content is the only record. Write stores a version and then deletes the others
 * of that name; Open hashes the file again before handing it out and removes one that does not
 * agree.
 */
using Kiv.Assets;
using Kiv.Protocol;

namespace Kiv.Client.Assets;

/// <summary>Downloaded bundles on the disk. A file's name tells which version it is, and its content must agree.</summary>
public static class BundleCache
{
    public static string Folder { get; set; } = Path.Combine(KivSettings.DataFolder, "bundles");

    public static long SpaceOccupied => Files("*").Sum(file => new FileInfo(file).Length);

    /// <summary>
    /// Looks only for the name: a damaged file counts as cached until Open has removed it.
    /// </summary>
    public static bool IsCached(string name, UInt128 hash) => File.Exists(PathOf(name, hash));

    /// <summary>None when it is not there, or no longer whole.</summary>
    public static Bundle? Open(string name, UInt128 hash)
    {
        try
        {
            var path = PathOf(name, hash);
            // A missing file makes OpenRead throw an IOException, which ends below as null.
            if (IsWhole(path, hash))
                return Bundle.Open(path);
            Remove(name, hash);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
        }
        return null;
    }

    static bool IsWhole(string path, UInt128 hash)
    {
        using var file = File.OpenRead(path);
        return Bundle.HashOf(file) == hash;
    }

    /// <summary>Takes the place of other versions. A full disk costs only the next download.</summary>
    public static void Write(string name, UInt128 hash, byte[] file)
    {
        try
        {
            var path = PathOf(name, hash);
            WholeFile.Write(path, file, survivesPowerCut: false);
            // The old versions go only after the new one is written, so a failed write leaves
            // them. The "@" in the pattern keeps "order" from matching "order_details@...".
            foreach (var old in Files(name + "@*"))
                if (old != path)
                    Delete(old);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogError("A download cannot be kept:", e.Message);
        }
    }

    public static void Remove(string name, UInt128 hash) => Delete(PathOf(name, hash));

    public static void Clear()
    {
        foreach (var file in Files("*"))
            Delete(file);
    }

    static string PathOf(string name, UInt128 hash) => Path.Combine(Folder, $"{name}@{BundleManifest.HashText(hash)}");

    /// <summary>
    /// The array is complete before any deletion starts, and a folder that does not exist yet
    /// counts as empty.
    /// </summary>
    static string[] Files(string pattern) => Directory.Exists(Folder) ? Directory.GetFiles(Folder, pattern) : [];

    /// <summary>
    /// Failures end here, so one locked file does not keep Clear from deleting the rest.
    /// </summary>
    static void Delete(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogError("A downloaded file cannot be deleted:", e.Message);
        }
    }
}
