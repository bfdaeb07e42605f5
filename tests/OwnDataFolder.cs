using System.Runtime.CompilerServices;

namespace Kiv.Tests;

/// <summary>Tests never touch what the player keeps, nor do the programs that they start.</summary>
static class OwnDataFolder
{
    public static readonly string Path = Directory.CreateTempSubdirectory("kiv-tests-").FullName;

#pragma warning disable CA2255 // The first test that runs may already need the folder.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Use()
    {
        Environment.SetEnvironmentVariable("KIV_DATA_FOLDER", Path);
        // The music that the program makes for itself is large.
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(Path, true);
    }
}
