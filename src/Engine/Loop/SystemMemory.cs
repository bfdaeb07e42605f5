using System.Runtime.InteropServices;

namespace Kiv.Engine.Loop;

/// <summary>How the program borrows the memory that the collector does not see: most of it is pictures.</summary>
public static class SystemMemory
{
    static readonly TimeSpan BetweenTrims = TimeSpan.FromMinutes(1);
    static Timer? _trimming;

    // The names and numbers of the C library.
    const int TrimThreshold = -1, MmapThreshold = -3, ArenaMax = -8;

    /// <summary>
    /// Linux would keep the room of old pictures for later ones, in as many places as there are threads. Now every picture has its own
    /// and gives it back. To be called before anything large is made.
    /// </summary>
    public static void GiveBackSoon()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            SetOption(ArenaMax, 2);
            SetOption(MmapThreshold, 128 << 10);
            SetOption(TrimThreshold, 256 << 10);
            // What is free between things in use goes back only on demand.
            _trimming ??= new Timer(_ => Trim(0), null, BetweenTrims, BetweenTrims);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, which has no such habits.
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int SetOption(int option, int value);

    [DllImport("libc", EntryPoint = "malloc_trim")]
    static extern int Trim(nint kept);
}
