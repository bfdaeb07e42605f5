using System.Collections;
using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

namespace Kiv.Client.Core;

/// <summary>Marks on the screen, stops for the debugger, and the terminal that the log is written to.</summary>
public static partial class Debug
{
    /// <summary>Over everything else, in canvas units; without a duration for a single frame.</summary>
    [Conditional(ConditionalSymbol)]
    public static void DrawLine(Vector2 start, Vector2 end, SKColor? color = null, float duration = 0) => Draw(start, end, color, duration);

    [Conditional(ConditionalSymbol)]
    public static void DrawRay(Vector2 start, Vector2 way, SKColor? color = null, float duration = 0) =>
        Draw(start, start + way, color, duration);

    // Apart, as this file's own calls of the above would vanish too.
    static void Draw(Vector2 start, Vector2 end, SKColor? color, float duration)
    {
        var owner = new SceneObject(nameof(DrawLine));
        owner.Rect.Stretch();
        Game.Current.Scenes.Lasting.Add(owner);
        owner.AddComponent<Canvas>().SortingOrder = int.MaxValue;
        var line = owner.AddComponent<Line>();
        line.Color = color ?? SKColors.White;
        line.Points = [owner.Rect.FromWorldPoint(start), owner.Rect.FromWorldPoint(end)];
        line.StartRoutine(Vanish(owner, duration));
    }

    /// <summary>Stops here when a debugger looks on.</summary>
    public static void Break()
    {
        if (Debugger.IsAttached)
            Debugger.Break();
    }

    public static void DebugBreak() => Break();

    public static bool isDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif

    /// <summary>Takes a line that is to be written as it is.</summary>
    public static Action<string> logger => Engine.Log.InfoSink;

    public static bool developerConsoleVisible { get => Engine.Log.IsShown; set => Engine.Log.IsShown = value; }

    public static void ClearDeveloperConsole()
    {
        // A file has nothing to clear.
        if (!Console.IsOutputRedirected)
            Console.Clear();
    }

    // The game goes on, whatever was claimed.
    public static void Assert(params object?[] claim) { }
    public static void AssertFormat(params object?[] claim) { }
    public static void LogAssertion(params object?[] claim) { }
    public static void LogAssertionFormat(params object?[] claim) { }

    static IEnumerator Vanish(SceneObject mark, float duration)
    {
        yield return duration > 0 ? new WaitForSeconds(duration) : null;
        mark.Destroy();
    }
}
