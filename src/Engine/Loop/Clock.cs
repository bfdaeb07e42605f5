namespace Kiv.Engine.Loop;

/// <summary>Game time. The scale speeds up or slows down everything but the unscaled values.</summary>
public sealed class Clock
{
    public float Scale { get; set; } = 1;
    /// <summary>How often the window should call a step; the game's logic counts on it.</summary>
    public int TargetFrameRate { get; set; } = 30;
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public double Time { get; private set; }
    public double UnscaledTime { get; private set; }
    /// <summary>Real seconds since the start, with those in which the window was minimised or the machine slept.</summary>
    public double RealTime { get; private set; }
    public int FrameCount { get; private set; }
    /// <summary>Someone waits for no picture but for an answer: the next step comes as soon as it can.</summary>
    public bool IsHurried { get; private set; }

    /// <summary>Holds for the next frame only.</summary>
    public void Hurry() => IsHurried = true;

    internal void Advance(double seconds, double realSeconds)
    {
        UnscaledDelta = (float)seconds;
        Delta = UnscaledDelta * Scale;
        UnscaledTime += seconds;
        Time += seconds * Scale;
        RealTime += realSeconds;
        FrameCount++;
        IsHurried = false;
    }
}
