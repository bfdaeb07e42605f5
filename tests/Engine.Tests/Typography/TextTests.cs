/*
 * Checks how text is broken into lines, parsed for marks and icons, measured and drawn. The
 * constructor shows one text of size 20, so a full-width character is 20 units wide and box widths
 * can be counted in characters. Line breaks are read back from caret positions, and two more
 * theories reuse that check with other settings. Parsing is tested on RichText directly, without a
 * scene. Fitting and effects are judged by the extent of the drawn pixels.
 */
using Kiv.Engine.Drawing;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using SkiaSharp;
using Xunit;

namespace Kiv.Engine.Tests.Typography;

public sealed class TextTests
{
    readonly Driver _driver = new();
    readonly Text _text;

    public TextTests()
    {
        var root = new SceneObject("text");
        _text = root.AddComponent<Text>();
        _text.Size = 20;
        _driver.Show(root);
    }

    /// <summary>
    /// Some characters may not begin a line: in the first case the full stop would be the fifth of
    /// four, so it takes its neighbour down with it. The long vowel mark and small kana behave
    /// alike, and an opening bracket may not end a line. A number with commas stays whole if it
    /// fits a line; a longer one is cut.
    /// </summary>
    [Theory]
    [InlineData(4, "今日晴れ。", "今日晴|れ。")]
    [InlineData(5, "彼はまた「勝つ」", "彼はまた|「勝つ」")]
    [InlineData(3, "サッカー", "サッ|カー")]
    [InlineData(3, "きょうは", "きょ|うは")]
    [InlineData(4, "次のスター", "次の|スター")]
    [InlineData(4, "あああ……い", "ああ|あ……い")]
    [InlineData(5, "得点 1,234,567 点", "得点 |1,234,567 |点")]
    [InlineData(3, "円1234567", "円|1234|567")]
    [InlineData(9, "一\n\n二", "一\n|\n|二")]
    public void Lines_end_where_japanese_allows(int ems, string text, string expected)
    {
        _text.Rect.SetSize(new(ems * 20, 400));
        _text.Wraps = true;
        _text.Content = text;
        var carets = _text.Carets();
        // Characters whose carets share a Y form a line. A newline counts to the line it ends,
        // which is why the blank line in the last case shows as a newline alone.
        var lines = Enumerable.Range(0, text.Length).GroupBy(i => carets[i].Y).Select(line => string.Concat(line.Select(i => text[i])));
        Assert.Equal(expected, string.Join('|', lines));
    }

    /// <summary>Frames may be smaller than their margins for a moment.</summary>
    [Fact]
    public void A_field_without_room_has_a_place_for_the_caret()
    {
        (_text.Wraps, _text.Content) = (true, "");
        // The width is negative and the text empty, and still there is one caret.
        _text.Rect.SetSize(new(-20, 20));
        Assert.Single(_text.Carets());
    }

    [Fact]
    public void A_wide_blank_at_the_end_of_a_full_line_cuts_nothing()
    {
        _text.Rect.SetSize(new(80, 100));
        (_text.Wraps, _text.Content) = (true, "一二三四　五六");
        // Four characters fill the 80 units, so the wide blank would be a fifth. It has to hang
        // past the end and give the same bytes as a plain newline there.
        using var wide = _driver.Picture();
        _text.Content = "一二三四\n五六";
        using var broken = _driver.Picture();
        Assert.Equal(broken.Bytes, wide.Bytes);
    }

    /// <summary>
    /// At 14 characters a line, the 17 after the first newline are split 7 and 10 at a phrase, not
    /// 14 and 3. The last case has 44: filling alone would give 14, 14, 14 and 2, so the third line
    /// gives one up and the last gets 3.
    /// </summary>
    [Theory]
    [InlineData("設定が完了しました。\n登録した内容をお控えくださいませ。", "設定が完了しました。\n|登録した内容を|お控えくださいませ。")]
    [InlineData("聞いた瞬間、打順を組み直しに行きました。", "聞いた瞬間、打順を|組み直しに行きました。")]
    [InlineData("九回裏、打った瞬間に分かるやつでした。ありがとう！", "九回裏、打った瞬間に|分かるやつでした。|ありがとう！")]
    [InlineData("お楽しみいただくための約束ごとです。同意のうえ、ゲームをはじめてください。", "お楽しみいただくための|約束ごとです。同意のうえ、|ゲームをはじめてください。")]
    [InlineData("一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四",
        "一二三四五六七八九十一二三四|五六七八九十一二三四五六七八|九十一二三四五六七八九十一|二三四")]
    public void Short_texts_have_even_lines_and_long_ones_fill_them_but_for_a_last_line_that_looks_forgotten(string text, string expected) =>
        Lines_end_where_japanese_allows(14, text, expected);

    /// <summary>
    /// Editing turns the evening out off: the seven digits split 5 and 2 here, but 4 and 3 in the
    /// first theory at the same width.
    /// </summary>
    [Theory]
    [InlineData(4, "今日はいい日", "今日はい|い日")]
    [InlineData(3, "円1234567", "円|12345|67")]
    public void A_text_that_is_being_written_fills_its_lines(int ems, string text, string expected)
    {
        _text.IsEdited = true;
        Lines_end_where_japanese_allows(ems, text, expected);
    }

    /// <summary>(…) stands for an icon, [x] for x in another look.</summary>
    [Theory]
    [InlineData("<color=#E6B905>:gold: 1,000</color>円", "[(gold)][ ][1][,][0][0][0]円")]
    [InlineData("12:34:56", "12:34:56")]
    [InlineData("a:gold:b:gold:c", "a(gold)b(gold)c")]
    [InlineData(":nothing:gold:", ":nothing:gold:")]
    [InlineData(":: : :", ":: : :")]
    [InlineData("<b>太<size=42>字</size></b>x", "[太][字]x")]
    [InlineData("<size=\"45\">大</size>", "[大]")]
    [InlineData("<color=red>赤<b></color>", "[赤][<][/][c][o][l][o][r][>]")]
    [InlineData("1 < 2 > 0 <i>x</i> <color=#12>", "1 < 2 > 0 <i>x</i> <color=#12>")]
    public void Marks_and_icon_codes_are_taken_out_and_all_else_stays(string text, string expected)
    {
        // The atlas knows one icon. The code between the colons is looked up with the prefix UI_
        // in front, so :gold: is found, while :nothing: and the 34 in a time stay text.
        var icons = new Atlas(new VectorSprite("UI_gold", 10, 10, _ => { }));
        var plain = new TextStyle(20, false, null);
        var units = new List<TextUnit>();
        // A closing mark counts only for the innermost open one: after an unclosed b, the closing
        // color is shown as text and still has the look of what is open.
        RichText.Read(text, plain, true, icons, "UI_", units);
        Assert.Equal(expected, string.Concat(units.Select(Show)));

        // With marks switched off the same text comes back unchanged, icon codes included, and in
        // the plain style throughout.
        RichText.Read(text, plain, false, icons, "UI_", units);
        Assert.Equal(text, string.Concat(units.Select(Show)));

        string Show(TextUnit unit)
        {
            var shown = unit.Icon is { } icon ? $"({icon.Name[3..]})" : char.ConvertFromUtf32(unit.Character);
            return unit.Style == plain ? shown : $"[{shown}]";
        }
    }

    [Theory]
    [InlineData(true, "[長]<b>名")]
    [InlineData(false, "<b>長</b><b>名")]
    public void What_a_user_has_written_stands_as_it_is_inside_another_text(bool rich, string expected)
    {
        var units = new List<TextUnit>();
        // The part cast to Phrase keeps its marks, while the plain string is taken literally, so
        // its b is shown and makes nothing bold. The two control characters in it appear in
        // neither expected result.
        Phrase phrase = $"{(Phrase)"<b>長</b>"}{"<b>\u0002名\u0003"}";
        RichText.Read(phrase.ToString(), new TextStyle(20, false, null), rich, null, "", units);
        Assert.Equal(expected,
            string.Concat(units.Select(unit => unit.Style.Bold ? $"[{(char)unit.Character}]" : $"{(char)unit.Character}")));
    }

    [Fact]
    public void A_name_shrinks_a_little_and_is_cut_after_that_but_never_leaves_its_rectangle()
    {
        _text.Content = "九回裏二死満塁";
        _text.Bold = true;
        // Seven characters of 20 need exactly 140, so this is the unshrunk size that the next one
        // is compared with.
        _text.Rect.SetSize(new(140, 30));
        var natural = Ink();
        _text.Rect.SetSize(new(125, 30));
        var shrunk = Ink();
        Assert.InRange(shrunk.Width, 110, 125);
        Assert.True(shrunk.Height < natural.Height);

        // Fitting 140 into 80 by shrinking alone would take a scale of 0.57, so the text is cut.
        // With Overflow the same rectangle lets the full width through.
        _text.Rect.SetSize(new(80, 30));
        Assert.InRange(Ink().Width, 50, 80);
        _text.Fit = TextFit.Overflow;
        Assert.InRange(Ink().Width, 130, 140);
    }

    [Fact]
    public void The_preferred_height_follows_the_width_and_figures_are_equally_wide()
    {
        _text.Content = "一二三四五六七八九十";
        _text.Wraps = true;
        _text.LineHeight = 1.5f;
        // Ten characters of 20 make 200 on one line. At 100 they need two lines of 20 * 1.5 = 30.
        Assert.Equal((200, 60, 30), (_text.PreferredWidth, _text.HeightAt(100), _text.HeightAt(200)));

        _text.Content = "11111";
        var width = _text.PreferredWidth;
        _text.Content = "80808";
        Assert.Equal(width, _text.PreferredWidth);
    }

    [Fact]
    public void Outlines_and_shadows_are_drawn_below_the_text()
    {
        _text.Content = "口";
        _text.Size = 80;
        _text.Alignment = Engine.Layout.Alignment.MiddleCenter;
        var plain = Ink();
        _text.Effects = [new TextEffect { Color = SKColors.Red, Width = 10 },
            new TextEffect { Kind = TextEffectKind.Shadow, Color = SKColors.Red, Offset = new(0, -20) }];
        var dressed = Ink();
        // An outline of width 10 adds 5 on each side: about 10 to the width and 5 at the top. The
        // shadow's offset of -20 points down, so the bottom moves by 20, further than the outline
        // reaches.
        Assert.InRange(dressed.Width - plain.Width, 8, 12);
        Assert.InRange(dressed.Bottom - plain.Bottom, 18, 22);
        Assert.InRange(plain.Top - dressed.Top, 4, 6);
    }

    /// <summary>The smallest area with everything that is not background.</summary>
    SKRectI Ink()
    {
        using var picture = _driver.Picture();
        // The corner pixel is taken as the background, so the text must not cover it.
        var ground = picture.GetPixel(0, 0);
        // The first pixel found replaces the empty rectangle instead of being joined to it, since
        // a union with the one at 0,0 would stretch the area to the origin.
        var ink = SKRectI.Empty;
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
                if (picture.GetPixel(x, y) != ground)
                    ink = ink.IsEmpty ? SKRectI.Create(x, y, 1, 1) : SKRectI.Union(ink, SKRectI.Create(x, y, 1, 1));
        return ink;
    }
}
