/*
 * Checks the text that ObjectDumpLog makes of an object, first for plain members and collections,
 * then for a graph that has no end.
 */
using Kiv.Client.DevTools;
using Xunit;

namespace Kiv.Client.Tests.DevTools;

public class ObjectDumpLogTests
{
    sealed class Card
    {
        public int id = 5;
        public string name = "abc";
        public List<int> list = [1, 2];
        public Dictionary<string, bool> map = new() { ["x"] = true };
    }

    /// <summary>
    /// Four traps for a dump that follows members: a static instance of its own type, a getter that
    /// makes a new node each time, a list that leads back, and a getter that throws.
    /// </summary>
    sealed class Node
    {
        public static Node Last { get; } = new();
        public Node Next => new();
        public Node? none = null;
        public List<Node> above = [];
        public int Broken => throw new InvalidOperationException();
    }

    [Fact]
    public void Shows_members_lists_and_dictionaries() => Assert.Equal("""
        {
            "id" : 5,
            "name" : "abc",
            "list" : [
                1,
                2
            ],
            "map" : {
                "x" : True
            }
        }

        """.ReplaceLineEndings("\n"), ObjectDumpLog.DebugLog(new Card()));

    [Fact]
    public void Comes_to_an_end_where_the_objects_do_not()
    {
        var node = new Node();
        // The node now contains itself, so following the list would never finish.
        node.above.Add(node);
        var text = ObjectDumpLog.DebugLog(node);
        // A null member still opens a brace, and one whose getter throws is left out with its
        // name.
        Assert.Contains("\"none\" : {\n", text);
        Assert.DoesNotContain("Broken", text);
    }
}
