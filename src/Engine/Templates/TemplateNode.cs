/*
 * Holds a template as a tree of nodes that remember their file and line, so that an error can
 * point at its source. Parse builds the tree through From, and Copy gives the builder trees of its
 * own, which it may change. A copied piece also remembers the element that used it, and
 * TemplateException adds that chain to its message.
 */
using System.Xml;
using System.Xml.Linq;

namespace Kiv.Engine.Templates;

/// <summary>What is wrong in a template, and where.</summary>
public sealed class TemplateException(TemplateNode at, string message, Exception? inner = null)
    : Exception($"{at.File}({at.Line}): {message}{at.Users}", inner);

/// <summary>An element of a template file, with the place where it stands.</summary>
public sealed class TemplateNode(string name, string file, int line)
{
    public string Name { get; } = name;
    public string File { get; } = file;
    public int Line { get; } = line;
    public Dictionary<string, string> Attributes { get; } = [];
    public List<TemplateNode> Children { get; } = [];
    public string Text { get; private set; } = "";

    /// <summary>Where the piece is used that this element belongs to.</summary>
    TemplateNode? User { get; init; }

    /// <summary>
    /// Follows the uses outwards, for a piece within a piece: ", used in b.xml(12), used in
    /// a.xml(3)".
    /// </summary>
    internal string Users => User is null ? "" : $", used in {User.File}({User.Line}){User.Users}";

    public string? this[string attribute] => Attributes.GetValueOrDefault(attribute);

    public static TemplateNode Parse(string xml, string file)
    {
        try
        {
            // Without SetLineInfo, From would read 0 for each line number.
            return From(XElement.Parse(xml, LoadOptions.SetLineInfo), file);
        }
        catch (XmlException exception)
        {
            throw new TemplateException(new TemplateNode("", file, exception.LineNumber), exception.Message, exception);
        }
    }

    public string Required(string attribute) =>
        this[attribute] ?? throw new TemplateException(this, $"<{Name}> needs the attribute \"{attribute}\"");

    /// <summary>A copy in which the text goes through the function: pieces put their parameters in.</summary>
    public TemplateNode Copy(Func<string, string> fill, TemplateNode? user = null)
    {
        // Without a new user the copy keeps the old one, so copying an expanded piece again does
        // not lose its place of use.
        var copy = new TemplateNode(Name, File, Line) { Text = fill(Text), User = user ?? User };
        foreach (var (key, value) in Attributes)
            copy.Attributes.Add(key, fill(value));
        foreach (var child in Children)
            copy.Children.Add(child.Copy(fill, user));
        return copy;
    }

    static TemplateNode From(XElement element, string file)
    {
        var node = new TemplateNode(element.Name.LocalName, file, ((IXmlLineInfo)element).LineNumber);
        foreach (var attribute in element.Attributes())
            node.Attributes.Add(attribute.Name.LocalName, attribute.Value);
        foreach (var child in element.Elements())
            node.Children.Add(From(child, file));
        // Takes the element's own text, not that of its children, and strips the indentation of
        // each line. Outer line breaks are trimmed before a written \n becomes a real one, so a
        // written one at the end stays.
        var lines = string.Concat(element.Nodes().OfType<XText>().Select(t => t.Value)).Split('\n').Select(l => l.Trim());
        node.Text = string.Join('\n', lines).Trim('\n').Replace("\\n", "\n");
        return node;
    }
}
