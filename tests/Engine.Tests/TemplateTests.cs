/*
 * Checks that XML templates become objects with components, and that mistakes in them are reported
 * with file and line. The constructor registers this assembly, which lets element names such as
 * Label and Menu stand for the component classes at the end. Templates and shared pieces are added
 * as text, and Instantiate then builds an object tree and binds its fields and events. One test
 * reads the built objects and compares two instances; the other feeds in faulty templates.
 */
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.Engine.Templates;
using Xunit;

namespace Kiv.Engine.Tests;

public sealed class TemplateTests
{
    readonly TemplateLibrary _library = new();

    public TemplateTests() => _library.AddAssembly(typeof(TemplateTests).Assembly);

    [Fact]
    public void Builds_objects_binds_fields_and_events_and_clones_them_apart()
    {
        // Row is a piece with parameters: text and id have defaults, a use replaces them in the
        // braces, and child elements go where the slot stands.
        _library.Add("look.styles.xml", """
            <shared>
              <style name="wide" width="600" height="40"/>
              <piece name="Row" text="" id="0"><Label style="wide" field="Labels" text="{text}" click="OnPick({id})"><slot/></Label></piece>
            </shared>
            """);
        _library.Add("Menu.xml", """
            <Menu states=", open, sold out">
              <Label name="Title" field="m_Title" top="10" left="20" right="20" height="30">Hello</Label>
              <Row text="one" id="1"/>
              <Row id="2" height="50">two<Object name="Inside"/></Row>
              <entries><entry name="a" cost="3"/><entry name="b" cost="4"/></entries>
            </Menu>
            """);
        var scene = new Game().Scenes.Create("test");
        var host = new SceneObject("host");
        scene.Add(host);
        // A folder in front of the name makes no difference: both calls find Menu.xml.
        var menu = _library.Instantiate("UI/Menu", host).GetComponent<Menu>()!;
        var other = _library.Instantiate("Menu", host).GetComponent<Menu>()!;

        Assert.Equal("Hello", menu.Title.Text);
        Assert.Equal(["one", "two"], menu.Labels.Select(l => l.Text));
        // The height given where Row is used wins over the 40 of its style.
        Assert.Equal(50, menu.Labels[1].Rect.Height);
        Assert.Equal(60, menu.Title.Rect.Width);
        Assert.NotNull(menu.Labels[1].Owner.Find("Inside"));
        Assert.Equal([3, 4], menu.entries.Select(e => e.cost));
        // The attribute is split at commas and trimmed, and the empty first item is kept.
        Assert.Equal(["", "open", "sold out"], menu.states);
        // The second row's id was put into its click, so this calls OnPick(2) on the menu above
        // that label and leaves the other instance at 0.
        menu.Labels[1].Click.Invoke();
        Assert.Equal((2, 0), (menu.Picked, other.Picked));
        menu.entries[0].cost = 9;
        Assert.Equal(3, other.entries[0].cost);
    }

    [Theory]
    [InlineData("<Menu>\n<Lable/></Menu>", "Bad.xml(2): there is no component or piece <Lable>")]
    [InlineData("<Menu><Label field='m_Title'/>\n<Label colour='red'/></Menu>", "Bad.xml(2): Label has no field colour")]
    [InlineData("<Menu><Label field='m_Title' size='big'/></Menu>", "Bad.xml(1): The input string 'big' was not in a correct format.")]
    [InlineData("<Menu><Label field='m_Titel'/></Menu>", "Bad.xml(1): no class above <Label> has a field m_Titel")]
    [InlineData("<Menu><Label field='m_Title' click='OnPik(1)'/></Menu>", "Bad.xml(1): no class at or above <Label> has a method OnPik")]
    [InlineData("<Menu><Label field='m_Title' click='OnPick'/></Menu>", "Bad.xml(1): OnPick needs arguments that the event does not bring")]
    [InlineData("<Menu><Label field='m_Title'/>\n<Clickable click='OnPick(1)'/></Menu>",
        "Bad.xml(2): Clickable has a click and nothing that can be tapped")]
    [InlineData("<Menu/>", "Bad.xml(1): nothing is bound to Menu.m_Title")]
    [InlineData("<Menu>", "Bad.xml(1): ")]
    [InlineData("<Menu>\n<Outer/></Menu>", "row.pieces.xml(2): Label has no field colour, used in row.pieces.xml(3), used in Bad.xml(2)")]
    public void Names_file_and_line_of_what_is_wrong(string xml, string message)
    {
        _library.Add("row.pieces.xml", """
            <shared>
              <piece name="Inner"><Label colour="red"/></piece>
              <piece name="Outer"><Object><Inner/></Object></piece>
            </shared>
            """);
        _library.Add("Bad.xml", xml);
        // Adding the faulty text is outside the assertion, so the error has to come from
        // Instantiate. Only the start is compared, as the text after the colon can be the XML
        // parser's own.
        var error = Assert.Throws<TemplateException>(() => _library.Instantiate("Bad"));
        Assert.StartsWith(message, error.Message);
    }
}

public sealed class Label : Component
{
    string m_text = "";
    /// <summary>
    /// Being a number, it makes size='big' fail to parse.
    /// </summary>
    public int Size = 20;
    public TemplateEvent Click = new();
    public string Text { get => m_text; set => m_text = value; }
}

public sealed class Menu : Component
{
    /// <summary>
    /// Set by the template through its name, although private. A menu that leaves it unbound is an
    /// error.
    /// </summary>
    Label m_Title = null!;
    public List<Label> Labels = [];
    public List<MenuEntry> entries = [];
    public string[] states = [];
    public Label Title => m_Title;
    public int Picked { get; private set; }
    void OnPick(int id) => Picked = id;
}

/// <summary>
/// Gives each menu instance entries of its own: a cost changed in one does not show in the other.
/// </summary>
[OwnedData]
public sealed class MenuEntry
{
    public string name = "";
    public int cost;
}
