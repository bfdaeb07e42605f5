namespace Kiv.Engine.Loop;

/// <summary>
/// Pictures take their memory where the collector does not see it, so it would let those lie that nobody shows any more. It is sent
/// out, beside the game, whenever the program has grown.
/// </summary>
sealed class Housekeeper
{
    const double SecondsBetweenLooks = 10;
    const long Growth = 40_000_000;

    double _nextLook;
    long _least = long.MaxValue;

    public void Look(double now)
    {
        if (now < _nextLook)
            return;
        _nextLook = now + SecondsBetweenLooks;
        var size = Environment.WorkingSet;
        _least = Math.Min(_least, size);
        if (size < _least + Growth)
            return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        // What is left then is what counts from now on.
        _least = long.MaxValue;
    }
}
