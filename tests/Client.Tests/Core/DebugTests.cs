/*
 * Checks what the debug helpers write and draw: error lines, dumps of nested collections and marks
 * on the screen. The symbol holds for this file alone, and C# demands that it stand before any
 * other code.
 */
#define DEBUG_LOG
using Kiv.GameDriver;
using SkiaSharp;
using Xunit;

namespace Kiv.Client.Tests.Core;

public class DebugTests
{
    /// <summary>
    /// The first item is followed by a space and the rest are joined by commas. A collection shows
    /// its type, not its contents, and 12000 characters are cut to 10000.
    /// </summary>
    public static TheoryData<object?[], string> Lines => new()
    {
        { [null], "<color=red>null</color>" },
        { ["a", 1, "b"], "a 1, b" },
        { [new List<int>()], "List[Int32]" },
        { ["the FileSystem.x"], "the FileSystem.x" },
        { [new string('x', 12000)], new string('x', 10000) },
    };

    [Theory, MemberData(nameof(Lines))]
    public void Errors_are_short_and_readable(object?[] items, string line)
    {
        using var lines = Errors.Collect();
        Kiv.Client.Core.Debug.LogError(items);
        Assert.Equal([line], lines);
    }

    [Fact]
    public void Dumps_collections_four_levels_deep()
    {
        object nested = 7;
        // Five dictionaries surround the 7. Four are opened and the fifth shows only its type, so
        // the 7 never appears.
        for (var i = 0; i < 5; i++)
            nested = new Dictionary<string, object> { ["k"] = nested };
        Assert.Equal(
            """{ "k": { "k": { "k": { "k": Dictionary[String,Object] } } } }""",
            Kiv.Client.Core.Debug.Dump(nested));
        Assert.Equal("""[ "a", <color=red>null</color> ]""", Kiv.Client.Core.Debug.Dump(new[] { "a", null }));
    }

    [Fact]
    public void A_mark_shows_where_it_was_drawn_and_goes()
    {
        var driver = new Driver();
        // The ray runs from x 100 to 300 for half a second: 200 lies on it, 320 beyond its end.
        Kiv.Client.Core.Debug.DrawRay(new(100, 1000), new(200, 0), SKColors.Red, 0.5f);
        driver.Step();
        Assert.Equal([true, false], IsRed(200, 320));
        driver.StepSeconds(1);
        Assert.Equal([false, false], IsRed(200, 320));

        bool[] IsRed(params int[] places)
        {
            using var picture = driver.Picture();
            return [.. places.Select(x => picture.GetPixel(x, 136) == SKColors.Red)];
        }
    }
}
