namespace Kiv.Assets;

/// <summary>
/// Files of which there is never a half: whoever ends the program at any moment finds the old one or the new one.
/// Only this user may read them: some say who the player is, and the server asks for no more than that.
/// </summary>
public static class WholeFile
{
    /// <param name="survivesPowerCut">Waits for the disk. What can be made or fetched again need not.</param>
    public static void Write(string path, ReadOnlyMemory<byte> data, bool survivesPowerCut = true) =>
        Write(path, file => file.Write(data.Span), survivesPowerCut);

    public static void Write(string path, Action<Stream> write, bool survivesPowerCut = true) =>
        Replace(path, write, survivesPowerCut, overwrite: true);

    /// <summary>Whoever comes second leaves the first one's file as it is.</summary>
    public static void Create(string path, ReadOnlyMemory<byte> data)
    {
        try
        {
            Replace(path, file => file.Write(data.Span), survivesPowerCut: true, overwrite: false);
        }
        catch (IOException) when (File.Exists(path))
        {
        }
    }

    static void Replace(string path, Action<Stream> write, bool survivesPowerCut, bool overwrite)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // Each writer has its own: two may write the same file at once.
        var draft = $"{path}.{Guid.NewGuid():n}";
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(draft, options))
            {
                write(file);
                file.Flush(survivesPowerCut);
            }
            File.Move(draft, path, overwrite);
        }
        catch
        {
            // On a full disk, half a file would take the room that is left.
            File.Delete(draft);
            throw;
        }
    }
}
