using System.Reflection;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Templates;

/// <summary>
/// Finds templates by name and makes objects of them. A template is an XML file that stands beside the class it belongs to
/// and is built into its assembly; "UI/Name" and "Name" are the same template.
/// </summary>
public sealed class TemplateLibrary
{
    readonly Dictionary<string, Func<string>> _files = [];
    readonly Dictionary<string, Type> _types = [];
    readonly Dictionary<string, SceneObject[]> _prototypes = [];
    readonly Dictionary<string, TemplateNode> _parsed = [];

    public TemplateLibrary() => AddAssembly(typeof(TemplateLibrary).Assembly);

    public TemplateValues Values { get; } = new();
    /// <summary>Named sets of attributes, from files that end in ".styles.xml".</summary>
    internal Dictionary<string, TemplateNode> Styles { get; } = [];
    /// <summary>Templates that are used like an element of their own, from files that end in ".pieces.xml".</summary>
    internal Dictionary<string, TemplateNode> Pieces { get; } = [];

    public IEnumerable<string> Names => _files.Keys;

    /// <summary>Takes in the assembly's components and its template files.</summary>
    public void AddAssembly(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (!type.IsAbstract && (type.IsSubclassOf(typeof(Component)) || type.IsDefined(typeof(OwnedDataAttribute))))
                _types.TryAdd(type.Name, type);
        foreach (var resource in assembly.GetManifestResourceNames().Where(n => n.EndsWith(".xml", StringComparison.Ordinal)).Order())
        {
            var file = resource[(resource.LastIndexOf('/') + 1)..];
            Add(file, () => Read(assembly, resource));
        }
    }

    /// <summary>Takes in one template given as text.</summary>
    public void Add(string file, string xml) => Add(file, () => xml);

    void Add(string file, Func<string> xml)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        if (name.EndsWith(".styles", StringComparison.Ordinal) || name.EndsWith(".pieces", StringComparison.Ordinal))
            AddShared(TemplateNode.Parse(xml(), file));
        else if (!_files.TryAdd(name, xml))
            throw new InvalidOperationException($"There are two templates with the name {name}");
    }

    void AddShared(TemplateNode root)
    {
        foreach (var node in root.Children)
            switch (node.Name)
            {
                case "color":
                    Values.NameColor(node.Required("name"), Values.ReadColor(node.Required("value")));
                    break;
                case "style":
                    if (!Styles.TryAdd(node.Required("name"), node))
                        throw new TemplateException(node, $"there are two styles with the name {node["name"]}");
                    break;
                case "piece":
                    if (!Pieces.TryAdd(node.Required("name"), node))
                        throw new TemplateException(node, $"there are two pieces with the name {node["name"]}");
                    if (node.Children.Count != 1)
                        throw new TemplateException(node, "a piece has one element at its top");
                    break;
                default:
                    throw new TemplateException(node, $"<{node.Name}> is neither color, style nor piece");
            }
    }

    public bool Contains(string path) => _files.ContainsKey(NameOf(path));

    /// <summary>A new object made from the template. It wakes when it gets an active parent.</summary>
    public SceneObject Instantiate(string path, SceneObject? parent = null)
    {
        var roots = Prototype(path);
        if (roots.Length != 1)
            throw new InvalidOperationException($"{path} has {roots.Length} objects at its top");
        return roots[0].Clone(parent);
    }

    /// <summary>The template's own object, never active: for cloning and for reading sizes from.</summary>
    public SceneObject PrototypeOf(string path) => Prototype(path)[0];

    /// <summary>For <see cref="SceneManager.Source"/>: reads the file on a background thread, builds on the main one.</summary>
    public Func<IEnumerable<SceneObject>> PrepareScene(string name)
    {
        TemplateNode? node = null;
        if (_files.TryGetValue(name, out var xml))
            node = TemplateNode.Parse(xml(), name + ".xml");
        return () =>
        {
            if (node is not null)
                _parsed.TryAdd(name, node);
            return Prototype(name).Select(root => root.Clone()).ToArray();
        };
    }

    internal Type? FindType(string name) => _types.GetValueOrDefault(name);

    SceneObject[] Prototype(string path)
    {
        var name = NameOf(path);
        if (_prototypes.TryGetValue(name, out var known))
            return known;
        if (!_files.TryGetValue(name, out var xml))
            throw new InvalidOperationException($"There is no template {path}");
        if (!_parsed.Remove(name, out var node))
            node = TemplateNode.Parse(xml(), name + ".xml");
        var roots = node.Name == "scene" ? node.Children : [node];
        return _prototypes[name] = [.. roots.Select(root => new TemplateBuilder(this).Build(root, name))];
    }

    static string NameOf(string path) => path[(path.LastIndexOf('/') + 1)..];

    static string Read(Assembly assembly, string resource)
    {
        using var reader = new StreamReader(assembly.GetManifestResourceStream(resource)!);
        return reader.ReadToEnd();
    }
}
