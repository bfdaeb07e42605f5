using Kiv.GameDriver;
using Xunit;

namespace Kiv.Client.Tests.Core;

public class DebugTests
{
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
        for (var i = 0; i < 5; i++)
            nested = new Dictionary<string, object> { ["k"] = nested };
        Assert.Equal(
            """{ "k": { "k": { "k": { "k": Dictionary[String,Object] } } } }""",
            Kiv.Client.Core.Debug.Dump(nested));
        Assert.Equal("""[ "a", <color=red>null</color> ]""", Kiv.Client.Core.Debug.Dump(new[] { "a", null }));
    }
}
