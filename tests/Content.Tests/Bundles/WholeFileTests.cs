/*
 * Checks that WholeFile.Write replaces a file in one step: the old content stays readable while
 * the new is being written, and a failed write changes nothing.
 */
using System.Text;
using Kiv.Assets;
using Kiv.Tests;
using Xunit;

namespace Kiv.Content.Tests.Bundles;

public class WholeFileTests
{
    readonly string _path = Path.Combine(OwnDataFolder.Path, "whole", $"{Guid.NewGuid():n}");

    /// <summary>
    /// Matches whatever begins with this test's unique name, so a leftover temporary file with a
    /// suffix would be listed too.
    /// </summary>
    string[] Files => Directory.GetFiles(Path.GetDirectoryName(_path)!, Path.GetFileName(_path) + "*");

    [Fact]
    public void A_reader_finds_the_old_file_until_the_new_one_is_whole()
    {
        WholeFile.Write(_path, "old"u8.ToArray());
        WholeFile.Write(_path, file =>
        {
            file.Write("ne"u8);
            // Pushes the first half out of the buffer, so that the read below would see it if it
            // went to the final path.
            file.Flush();
            Assert.Equal("old", File.ReadAllText(_path));
            file.Write("w"u8);
        });
        Assert.Equal("new", File.ReadAllText(_path));
    }

    [Fact]
    public void What_cannot_be_written_to_its_end_leaves_no_trace()
    {
        WholeFile.Write(_path, "old"u8.ToArray());
        Assert.Throws<IOException>(() => WholeFile.Write(_path, file =>
        {
            file.Write(Encoding.UTF8.GetBytes("half"));
            throw new IOException("No space left");
        }));
        Assert.Equal([_path], Files);
        Assert.Equal("old", File.ReadAllText(_path));
    }
}
