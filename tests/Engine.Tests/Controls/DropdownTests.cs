using Kiv.Engine.Controls;
using Kiv.Engine.Input;
using Kiv.Engine.Templates;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Engine.Tests.Controls;

public sealed class DropdownTests
{
    readonly Driver _driver = new();
    readonly Dropdown _dropdown;

    public DropdownTests()
    {
        var templates = new TemplateLibrary();
        templates.Add("Page.xml", """
            <Object>
              <Object name="Narrow" width="200" height="60" with="RectMask">
                <Dropdown name="Year" with="TapArea" list="Years" caption="Caption">
                  <Text name="Caption" takesTaps="false"/>
                  <ScrollView name="Years" active="false" content="Rows" top="60" height="200" left="0" right="0" with="TapArea RectMask">
                    <Object name="Rows" left="0" right="0" top="0" height="52" pivot="0 1">
                      <Clickable with="TapArea" top="0" height="52" left="0" right="0"><Text takesTaps="false"/></Clickable>
                    </Object>
                  </ScrollView>
                </Dropdown>
              </Object>
            </Object>
            """);
        _driver.Show(templates.Instantiate("Page"));
        _dropdown = _driver.Find<Dropdown>("Year");
        _dropdown.Options = ["年", .. Enumerable.Range(1900, 127).Select(year => $"{year}")];
    }

    [Fact]
    public void An_option_far_down_can_be_scrolled_to_and_chosen()
    {
        var heard = new List<int>();
        _dropdown.Change.AddListener(heard.Add);
        _driver.Tap("Year");
        _dropdown.OpenList!.VerticalPosition = 1 - 84f / 124;
        _driver.Step();
        _driver.Tap("1985");
        Assert.Equal(("1985", "1985", false), (_dropdown.SelectedText, _dropdown.Caption!.Content, _dropdown.IsOpen));
        Assert.Equal([86], heard);
    }

    [Fact]
    public void An_option_can_be_typed()
    {
        _driver.Tap("Year");
        _driver.Type("198");
        Assert.Equal(("1980", true), (_dropdown.SelectedText, _dropdown.IsOpen));
        _driver.Press(Key.Down);
        Assert.Equal("1981", _dropdown.SelectedText);
        _driver.Type("5");
        Assert.Equal(("1985", false), (_dropdown.SelectedText, _dropdown.IsOpen));
    }

    [Fact]
    public void A_tap_beside_the_list_and_escape_close_it()
    {
        _driver.Tap("Year");
        _driver.TapAt(new(5, 5));
        Assert.False(_dropdown.IsOpen);
        _driver.Tap("Year");
        Assert.True(_dropdown.IsOpen);
        _driver.Press(Key.Escape);
        Assert.False(_dropdown.IsOpen);
        Assert.Equal(0, _dropdown.Value);
    }
}
