using Kiv.Engine.Controls;
using Kiv.Engine.Drawing;
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Engine.Tests.Controls;

public sealed class InputFieldTests
{
    readonly Driver _driver = new();
    readonly InputField _field;
    readonly Text _text, _placeholder;

    public InputFieldTests()
    {
        var field = new SceneObject("field");
        field.Rect.SizeDelta = new(300, 56);
        field.AddComponent<TapArea>();
        var elsewhere = new SceneObject("elsewhere");
        elsewhere.Rect.AnchoredPosition = new(0, 200);
        elsewhere.AddComponent<TapArea>();
        _text = new SceneObject("text", field).AddComponent<Text>();
        _text.Rect.Stretch(10, 0, 10, 0);
        _placeholder = new SceneObject("placeholder", field).AddComponent<Text>();
        _placeholder.TakesTaps = false;
        _field = field.AddComponent<InputField>();
        _field.TextView = _text;
        _field.Placeholder = _placeholder;
        _driver.Show(field, elsewhere);
    }

    [Fact]
    public void Typing_respects_validators_and_limit_and_ends_elsewhere()
    {
        var ends = new List<string>();
        _field.EndEdit.AddListener(ends.Add);
        _field.AddValidator((_, _, typed) => char.IsSurrogate(typed) ? '\0' : typed);
        _field.AddValidator((_, _, typed) => char.ToUpperInvariant(typed));
        _field.CharacterLimit = 5;
        _driver.Type("lost");
        Assert.True(_placeholder.Enabled);
        _driver.Tap("field");
        _driver.Type("ab⚾😀九回裏の");
        Assert.Equal("AB⚾九回", _field.Text);
        Assert.False(_placeholder.Enabled);
        _driver.Tap("elsewhere");
        Assert.False(_field.IsEditing);
        Assert.Equal(["AB⚾九回"], ends);
    }

    [Fact]
    public void A_text_from_elsewhere_can_be_edited_whatever_is_in_it()
    {
        _field.Text = "九回\u0002裏\r";
        _driver.Tap("field");
        _driver.Press(Key.End);
        _driver.Type("！");
        Assert.Equal("九回裏！", _field.Text);
    }

    [Fact]
    public void What_is_typed_after_the_first_tap_replaces_the_text_and_a_second_tap_places_the_cursor()
    {
        _field.Text = "100";
        _driver.Tap("field");
        _driver.Type("300");
        Assert.Equal("300", _field.Text);
        _driver.Tap("field");
        _driver.Type("0");
        Assert.Equal("3000", _field.Text);
    }

    [Fact]
    public void The_first_tap_takes_all_even_when_the_field_had_the_keyboard_before()
    {
        _field.Text = "3000";
        _field.BeginEdit();
        _driver.Tap("field");
        _driver.Type("20");
        _driver.Tap("field");
        _driver.Type("0");
        Assert.Equal("200", _field.Text);
    }

    [Fact]
    public void Refused_characters_leave_the_selected_text()
    {
        _field.Text = "3000";
        _field.AddValidator((_, _, typed) => char.IsDigit(typed) ? typed : '\0');
        _driver.Tap("field");
        _driver.Type("-a");
        Assert.Equal(("3000", "3000"), (_field.Text, _field.SelectedText));
        _driver.Type("-20");
        Assert.Equal("20", _field.Text);
    }

    [Fact]
    public void Keys_move_select_copy_and_delete()
    {
        _driver.Tap("field");
        _driver.Type("九回裏二死");
        _driver.Press(Key.Left);
        _driver.Press(Key.Left, KeyModifiers.Shift);
        _driver.Press(Key.Left, KeyModifiers.Shift);
        Assert.Equal("裏二", _field.SelectedText);
        _driver.Press(Key.X, KeyModifiers.Command);
        _driver.Press(Key.Home);
        _driver.Press(Key.V, KeyModifiers.Command);
        _driver.Press(Key.Delete);
        Assert.Equal("裏二回死", _field.Text);
        _driver.Press(Key.Escape);
        Assert.Equal(("", false), (_field.Text, _field.IsEditing));
    }

    [Fact]
    public void A_composition_shows_in_the_text_but_counts_only_when_it_is_done()
    {
        var input = _driver.Game.Events.Input;
        _driver.Tap("field");
        _driver.Type("東京");
        _driver.Press(Key.Left);
        input.Composition("やきゅう", 4);
        _driver.Step();
        Assert.Equal(("東京", "東やきゅう京"), (_field.Text, _text.Content));
        _driver.Press(Key.Backspace);
        input.Composition("", 0);
        input.Text("野球");
        _driver.Step();
        Assert.Equal(("東野球京", "東野球京"), (_field.Text, _text.Content));

        input.Composition("まち", 2);
        _driver.Step();
        _driver.Tap("elsewhere");
        Assert.Equal(("東野球まち京", "東野球まち京"), (_field.Text, _text.Content));
    }

    [Fact]
    public void The_limit_cuts_no_character_in_half()
    {
        _field.CharacterLimit = 4;
        _driver.Tap("field");
        _driver.Type("九回裏𠮷");
        Assert.Equal("九回裏", _field.Text);
        _driver.Type("一");
        Assert.Equal("九回裏一", _field.Text);
        _field.Text = "𠮷𠮷𠮷";
        Assert.Equal("𠮷𠮷", _field.Text);
        _field.Text = "九𠮷𠮷";
        Assert.Equal("九𠮷", _field.Text);
    }

    [Fact]
    public void The_mouse_sets_the_caret_and_a_long_text_keeps_it_in_view()
    {
        _driver.Tap("field");
        _driver.Type(new string('長', 40));
        Assert.True(_text.Rect.AnchoredPosition.X < -500);
        _driver.Press(Key.Home);
        Assert.Equal(0, _text.Rect.AnchoredPosition.X);
        // Two characters of 22 and a bit behind the text's left edge.
        _driver.DragFrom(new(320 - 140 + 46, 568), new(44, 0));
        Assert.Equal("長長", _field.SelectedText);
    }

    /// <summary>Far more than what lies beside the screen and is not drawn for that.</summary>
    [Fact]
    public void The_end_of_a_very_long_text_shows_while_it_is_written_and_its_beginning_afterwards()
    {
        _driver.Tap("field");
        _driver.Type(new string(' ', 200) + new string('長', 100));
        Assert.True(IsWritten());
        _driver.Tap("elsewhere");
        Assert.False(IsWritten());

        bool IsWritten()
        {
            using var picture = _driver.Picture();
            return Enumerable.Range(200, 200).Any(x => picture.GetPixel(x, 568) != picture.GetPixel(0, 0));
        }
    }
}
