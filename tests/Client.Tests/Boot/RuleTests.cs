/*
 * Checks rules of the start that need neither a server nor a running game: comparing versions,
 * reading the version file, adding up download sizes, reading invitation links and turning a web
 * page into blocks. Each test passes fixed input straight to one static method and compares the
 * result. Only the link test touches shared state, because its values are kept in static
 * properties.
 */
using System.Text;
using Kiv.Client.Boot;
using Kiv.Client.Web;
using Xunit;

namespace Kiv.Client.Tests.Boot;

public sealed class RuleTests
{
    /// <summary>
    /// Parts compare as numbers, not as text: 1.2.9 is older than 1.2.10, and 1.10.0 is newer than
    /// 1.9.5. A version equal to the review version is in review even when the least version, here
    /// 3.0.0, is higher.
    /// </summary>
    [Theory]
    [InlineData("1.0.0", "99.0.0", "1.0.0", eAppVerState.None)]
    [InlineData("1.2.9", "99.0.0", "1.2.10", eAppVerState.NeedUpdate)]
    [InlineData("2.0.0", "2.0.0", "3.0.0", eAppVerState.Review)]
    [InlineData("1.10.0", "99.0.0", "1.9.5", eAppVerState.None)]
    public void A_version_plays_is_reviewed_or_must_be_updated(string own, string review, string least, eAppVerState expected) =>
        Assert.Equal(expected, AppVersion.CheckAppVersion(own, review, least));

    /// <summary>
    /// Refused are an empty file, a JSON null, missing fields, a plain http address for this host,
    /// and a version of a single number. Assert.Throws wants exactly FormatException, so an error
    /// of another type from the JSON reader would fail the test.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("""{"prodUrl":"https://game.example/"}""")]
    [InlineData("""{"prodUrl":"http://game.example/","expoUrl":"https://game.example/","reviewVersion":"9.0.0","minVersion":"1.0.0"}""")]
    [InlineData("""{"prodUrl":"https://game.example/","expoUrl":"https://game.example/","reviewVersion":"9","minVersion":"1.0.0"}""")]
    public void A_version_file_that_cannot_serve_is_refused(string json) =>
        Assert.Throws<FormatException>(() => AppVersion.Parse(Encoding.UTF8.GetBytes(json)));

    /// <summary>
    /// Sizes are summed and divided by 1024: 1024 + 512.5 = 1536.5 gives about 1.5005, told as 1.5,
    /// while 3 + 1 gives 0.0. Blank lines are passed over. The answer is null when "b" is missing,
    /// "a" is listed twice, or a line has no size or one that is not a number.
    /// </summary>
    [Theory]
    [InlineData("a/1024\nb/512.5\n\nc/9\n", 1.5)]
    [InlineData("a/3\nb/1\n", 0.0)]
    [InlineData("a/1024\n", null)]
    [InlineData("a/1024\nb/1\na/1\n", null)]
    [InlineData("a/1024\nb\n", null)]
    [InlineData("a/1024\nb/viel\n", null)]
    public void The_size_of_a_download_is_told_only_when_all_of_it_is_known(string list, double? megabytes) =>
        Assert.Equal(megabytes, DownloadSize.InMegabytes(list, ["a", "b"]));

    [Fact]
    public void A_link_tells_who_has_invited()
    {
        // Holds only as long as nothing else in this process has read a link before.
        Assert.Equal(-1, AttributionManualStart.DeeplinkParamParentTeamId);
        // A pair is split at its first "=", so the code is "a=b". Unknown names and a part without
        // "=" are ignored.
        AttributionManualStart.CheckUrlScheme("code=a=b&parentteamid=12&other=3&broken");
        Assert.Equal(("a=b", 12, ""), (AttributionManualStart.DeeplinkParamCode,
            AttributionManualStart.DeeplinkParamParentTeamId, AttributionManualStart.DeeplinkParamId));
        // A team id that is not a number sets the value back to -1 instead of leaving the 12 from
        // the link before.
        AttributionManualStart.CheckUrlScheme("code=&parentteamid=x");
        Assert.Equal(("", -1), (AttributionManualStart.DeeplinkParamCode, AttributionManualStart.DeeplinkParamParentTeamId));
    }

    [Fact]
    public void A_page_becomes_blocks()
    {
        var page = HtmlPage.Parse("""
            <!DOCTYPE html><html><head><title>題名</title><script>alert("<p>no</p>")</script>
            <meta http-equiv="refresh" content="0; url=kiv://webview_control?command=0"></head>
            <body><h2>見出し</h2>
            <p>一行目
            二行目 &lt;b&gt; <b>太字</b></p>
            <ol><li>一</li><li>二</li></ol><ul><li>点</li></ul>
            <table><tr><th>頭</th><td>値</td></tr></table>
            <img src="a.png" alt="絵"><!-- <p>no</p> --><hr>
            <p><a href="next?x=1&amp;y=2">次へ</a></p></body></html>
            """);

        // The target of the refresh is what follows "url=" in the meta tag.
        Assert.Equal(("題名", "kiv://webview_control?command=0"), (Plain(page.Title), page.Refresh));
        // Neither the script's nor the comment's "<p>no</p>" becomes a block. The line break
        // inside the first paragraph vanishes without a space, entities are decoded in text and in
        // link targets, and numbered items carry their number while the others get a dot.
        Assert.Equal(
            ["Heading 見出し", "Paragraph 一行目二行目 <b> <b>太字</b>", "Item 1.一", "Item 2.二", "Item ・点", "Row 頭|値", "Picture 絵>a.png", "Rule ",
                "Link <color=#E6B905>次へ</color>>next?x=1&y=2"],
            page.Blocks.Select(block => $"{block.Kind} {(block.Cells is null ? "" : string.Join('|', block.Cells.Select(cell => Plain(cell.Text))))}{Plain(block.Text)}"
                + (block.Target == "" ? "" : $">{block.Target}")));

        // Parsed text can contain these two control characters; they are taken out so that the
        // expected strings stay readable.
        static string Plain(string text) => text.Replace("\u0002", "").Replace("\u0003", "");
    }
}
