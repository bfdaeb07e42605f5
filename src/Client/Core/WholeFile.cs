namespace Kiv.Client.Core;

/// <summary>
/// Files of which there is never a half: whoever ends the program at any moment finds the old one or the new one.
/// Only this user may read them: some say who the player is, and the server asks for no more than that.
/// </summary>
static class WholeFile
{
    /// <param name="survivesPowerCut">Waits for the disk. What can be fetched again need not.</param>
    public static void Write(string path, ReadOnlyMemory<byte> data, bool survivesPowerCut = true) =>
        Write(path, file => file.Write(data.Span), survivesPowerCut);

    public static void Write(string path, Action<Stream> write, bool survivesPowerCut = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var draft = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(draft, options))
        {
            write(file);
            file.Flush(survivesPowerCut);
        }
        File.Move(draft, path, overwrite: true);
    }
}
