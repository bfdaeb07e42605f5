namespace Kiv.Content.Bundles;

/// <summary>
/// Sounds are made on tapes of many megabytes, with which the collector does not hurry: a gigabyte of them would lie about.
/// </summary>
static class Leftovers
{
    const long Most = 25 << 20;

    static readonly Lock Gate = new();
    static long _kept;

    /// <summary>To be called when something large is done with. Does nothing while little has come together.</summary>
    public static void Clear()
    {
        if (GC.GetTotalMemory(false) < _kept + Most || !Gate.TryEnter())
            return;
        GC.Collect();
        _kept = GC.GetTotalMemory(false);
        Gate.Exit();
    }
}
