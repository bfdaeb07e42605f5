/*
 * Checks that concurrent callers of KivSettings.Secret agree on one stored value, and that a value
 * from the environment is checked for length. It works in a temporary folder named by a
 * process-wide variable.
 */
using Xunit;

namespace Kiv.Protocol.Tests;

public class KivSettingsTests
{
    [Fact]
    public void Everybody_reads_the_same_secret()
    {
        var folder = Directory.CreateTempSubdirectory("kiv").FullName;
        var usual = Environment.GetEnvironmentVariable("KIV_DATA_FOLDER");
        Environment.SetEnvironmentVariable("KIV_DATA_FOLDER", folder);
        try
        {
            var keys = new string[16];
            // Sixteen racing calls must return one key and leave one file behind.
            Parallel.For(0, keys.Length, i => keys[i] = KivSettings.Secret("TEST_KEY", 16));
            Assert.Matches("^[A-Za-z0-9]{16}$", Assert.Single(keys.Distinct()));
            Assert.Single(Directory.GetFiles(folder));

            // Five characters where 16 are asked for must throw, although a good key is already
            // stored.
            Environment.SetEnvironmentVariable("KIV_TEST_KEY", "short");
            Assert.Throws<InvalidDataException>(() => KivSettings.Secret("TEST_KEY", 16));
        }
        finally
        {
            // Environment variables outlive the test, so they are put back even after a failure.
            Environment.SetEnvironmentVariable("KIV_TEST_KEY", null);
            Environment.SetEnvironmentVariable("KIV_DATA_FOLDER", usual);
            Directory.Delete(folder, true);
        }
    }
}
