/*
 * Turns HTML into a flat list of blocks in one forward pass. Parse cuts the source at each match
 * of Tags: the text between goes through AddText into _text, and the tag goes to Take, which adds
 * marks to _text or closes the block being built. EndBlock then moves _text and the links gathered
 * with it into _blocks, while table cells wait in _cells for the end of their row. All of this
 * state lives in the fields, so Parse makes a new page for each call.
 */
using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Kiv.Client.Web;

public enum HtmlKind { Heading, Subheading, Paragraph, Item, Row, Picture, Rule, Link }

/// <summary>One piece of a page from top to bottom.</summary>
/// <param name="Text">With the marks of the game's own texts.</param>
/// <param name="Target">Where a tap leads, or where the picture lies.</param>
/// <param name="Cells">Of a table's row.</param>
public sealed record HtmlBlock(HtmlKind Kind, string Text, string Target = "", IReadOnlyList<HtmlCell>? Cells = null);

public sealed record HtmlCell(string Text, bool IsHead);

/// <summary>
/// Reads what the game's own pages are made of: headings, paragraphs, lists, tables, pictures and links. All else is passed over;
/// nothing in a page can run.
/// </summary>
public sealed partial class HtmlPage
{
    const string LinkColor = "#E6B905";

    readonly List<HtmlBlock> _blocks = [];
    readonly List<HtmlCell> _cells = [];
    /// <summary>
    /// One entry for each open list, the innermost on top: the number of the next item, or 0 for a
    /// list with bullets.
    /// </summary>
    readonly Stack<int> _lists = new();
    readonly List<(string Target, string Text)> _links = [];
    readonly StringBuilder _text = new();
    HtmlKind _kind = HtmlKind.Paragraph;
    string _marker = "";
    /// <summary>
    /// Where the open link's colour mark starts in _text; -1 while no link is open.
    /// </summary>
    int _linkStart = -1;

    public string Title { get; private set; } = "";
    /// <summary>Where the page itself leads as soon as it is there; empty when it stays.</summary>
    public string Refresh { get; private set; } = "";
    public IReadOnlyList<HtmlBlock> Blocks => _blocks;

    public static HtmlPage Parse(string html)
    {
        var page = new HtmlPage();
        var at = 0;
        foreach (Match tag in Tags().Matches(html))
        {
            page.AddText(html[at..tag.Index]);
            at = tag.Index + tag.Length;
            // Comments, doctypes and whole script or style elements match without a name, so they
            // are skipped together with their content.
            if (tag.Groups["name"].Success)
                page.Take(tag.Groups["name"].Value.ToLowerInvariant(), tag.Groups["end"].Length > 0, tag.Groups["rest"].Value);
        }
        page.AddText(html[at..]);
        page.EndBlock();
        return page;
    }

    void Take(string name, bool isEnd, string attributes)
    {
        switch (name)
        {
            // The opening tag drops what was collected before it, and the closing one empties
            // _text so that the title does not show up as a paragraph.
            case "title":
                if (isEnd)
                    Title = _text.ToString();
                _text.Clear();
                break;
            case "meta" when Attribute(attributes, "http-equiv").Equals("refresh", StringComparison.OrdinalIgnoreCase):
                // A content of "0; url='news.html'" splits into "0;" and "'news.html'", which
                // gives news.html; without "url=" there is one part and Refresh is empty.
                Refresh = Attribute(attributes, "content").Split("url=", 2, StringSplitOptions.TrimEntries) is [_, var url]
                    ? url.Trim('\'', '"')
                    : "";
                break;
            case "b" or "strong":
                _text.Append(isEnd ? "</b>" : "<b>");
                break;
            case "br":
                _text.Append('\n');
                break;
            case "a":
                TakeLink(isEnd, Attribute(attributes, "href"));
                break;
            case "img":
                EndBlock();
                _blocks.Add(new(HtmlKind.Picture, Attribute(attributes, "alt"), Attribute(attributes, "src")));
                break;
            case "hr":
                EndBlock();
                _blocks.Add(new(HtmlKind.Rule, ""));
                break;
            case "ul" or "ol":
                EndBlock();
                if (!isEnd)
                    _lists.Push(name == "ol" ? 1 : 0);
                else
                    _lists.TryPop(out _);
                break;
            case "td" or "th":
                // The opening tag clears the blanks between cells, so a cell holds just its own
                // text.
                if (isEnd)
                    _cells.Add(new(TakeText(), name == "th"));
                else
                    _text.Clear();
                break;
            case "tr":
                // The cells are copied, because the list is cleared for the next row right after.
                if (isEnd && _cells.Count > 0)
                    _blocks.Add(new(HtmlKind.Row, "", "", [.. _cells]));
                _cells.Clear();
                _text.Clear();
                break;
            case "h1" or "h2" or "h3" or "h4" or "p" or "li" or "div" or "section" or "article" or "body" or "table":
                // Opening and closing tags both end the current block, so loose text beside a
                // nested one is kept: a div with "a", a p with "b", then "c" gives three
                // paragraphs.
                EndBlock();
                if (!isEnd)
                    BeginBlock(name);
                break;
        }
    }

    void BeginBlock(string name)
    {
        _kind = name switch
        {
            "h1" or "h2" => HtmlKind.Heading,
            "h3" or "h4" => HtmlKind.Subheading,
            "li" => HtmlKind.Item,
            _ => HtmlKind.Paragraph,
        };
        if (name != "li")
            return;
        // In an ol the entry starts at 1: the first item takes "1." and pushes 2, the next takes
        // "2.". A 0 stays 0 and gives the bullet, as does an item outside a list.
        var number = _lists.TryPop(out var next) ? next : 0;
        _marker = number > 0 ? $"{number}." : "・";
        _lists.Push(number > 0 ? number + 1 : 0);
    }

    void TakeLink(bool isEnd, string target)
    {
        if (!isEnd)
        {
            _linkStart = _text.Length;
            _links.Add((target, ""));
            _text.Append($"<color={LinkColor}>");
        }
        else if (_linkStart >= 0)
        {
            _text.Append("</color>");
            // The text is kept with its colour marks, so that EndBlock can compare it with the
            // text of the whole block.
            _links[^1] = (_links[^1].Target, _text.ToString()[_linkStart..]);
            _linkStart = -1;
        }
    }

    /// <summary>
    /// Closes the block being built and resets its links; one without text adds nothing. A block
    /// that is wholly one link becomes a Link whatever its kind was, so such a list item has no
    /// marker.
    /// </summary>
    void EndBlock()
    {
        // Anchors without an href drop out here. The array is needed because the query would
        // otherwise run after _links is cleared.
        var links = _links.Where(link => link.Target != "").ToArray();
        _links.Clear();
        _linkStart = -1;
        var text = TakeText();
        if (text == "")
            return;
        // A block with one link leads there wherever it is touched; of several links each gets a line of its own.
        if (links.Length == 1 && links[0].Text == text)
            _blocks.Add(new(HtmlKind.Link, text, links[0].Target));
        else
        {
            // An item's marker travels as its single cell.
            _blocks.Add(new(_kind, text, links.Length == 1 ? links[0].Target : "", _kind == HtmlKind.Item ? [new(_marker, false)] : null));
            if (links.Length > 1)
                _blocks.AddRange(links.Select(link => new HtmlBlock(HtmlKind.Link, link.Text, link.Target)));
        }
        _kind = HtmlKind.Paragraph;
    }

    string TakeText()
    {
        var text = _text.ToString().Trim();
        _text.Clear();
        return text;
    }

    /// <summary>Line breaks of the file mean nothing between Japanese characters, and a blank elsewhere.</summary>
    void AddText(string source)
    {
        // A run of blanks becomes one space, but one with a line break vanishes if either side is
        // wide or is the end of this piece: "a", break, "b" gives "a b", while a break right
        // beside a tag leaves nothing.
        var text = Blanks().Replace(source, blank =>
            blank.Value.Contains('\n') && (IsWide(source, blank.Index - 1) || IsWide(source, blank.Index + blank.Length)) ? "" : " ");
        // Blanks alone are dropped at the start of a block but kept later, where they may part two
        // words in separate bold tags.
        if (text.Trim() == "" && (_text.Length == 0 || text == ""))
            return;
        // What stands in a page can be no mark of ours.
        _text.Append(WebUtility.HtmlDecode(text).AsWritten());

        static bool IsWide(string text, int at) => at < 0 || at >= text.Length || text[at] > '\u2E00';
    }

    /// <summary>
    /// At most one of the three groups, for double quotes, single quotes or none, has a value, so
    /// joining them yields it; a missing attribute gives "". The name must follow a blank or the
    /// start, so src does not match data-src.
    /// </summary>
    static string Attribute(string attributes, string name) =>
        WebUtility.HtmlDecode(Regex.Match(attributes, $"""(?:^|\s){name}\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s>]+))""",
            RegexOptions.IgnoreCase) is { Success: true } found
            ? found.Groups[1].Value + found.Groups[2].Value + found.Groups[3].Value
            : "");

    /// <summary>
    /// Comments and scripts come before the general tag, so that tags inside them are swallowed
    /// too. Quoted values are matched as a unit, which lets them contain a closing angle bracket.
    /// </summary>
    [GeneratedRegex("""<!--.*?-->|<!doctype[^>]*>|<(script|style)\b.*?</\1\s*>|<(?<end>/?)(?<name>[a-z][a-z0-9]*)(?<rest>(?:"[^"]*"|'[^']*'|[^>"'])*)>""",
        RegexOptions.IgnoreCase | RegexOptions.Singleline)]
    private static partial Regex Tags();

    [GeneratedRegex(@"[ \t\r\n]+")]
    private static partial Regex Blanks();
}
