/*
 * Turns one template element into a tree of scene objects, in two passes. Build first lets Make
 * walk the elements from the top down: it expands pieces and styles on a copy, places the object,
 * attaches components and sets plain values by reflection. What refers to other objects (links,
 * events, field bindings) is queued in _links and runs in that order once the tree is complete.
 * The checks come last, because they judge what the links have bound.
 */
using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using Kiv.Engine.Controls;
using Kiv.Engine.Drawing;
using Kiv.Engine.Layout;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Templates;

/// <summary>
/// Builds the objects of one template. An element whose name begins with a capital is an object that carries the component
/// of that name (&lt;Object&gt; carries none); small letters name a field of that component which holds nested data.
/// </summary>
sealed partial class TemplateBuilder(TemplateLibrary library)
{
    /// <summary>
    /// SetAttributes must pass these over, since other steps read them. A component member that
    /// shares such a name can still be reached in the dotted form, Type.member, because the whole
    /// key is compared.
    /// </summary>
    static readonly HashSet<string> ObjectAttributes = ["name", "tag", "active", "field", "style", "with"];

    // Links and events may point at what stands further down, so they are set when everything is there.
    readonly List<Action> _links = [];
    /// <summary>
    /// Holds the element that first asked for the component, so that the checks can say where the
    /// trouble is.
    /// </summary>
    readonly Dictionary<Component, TemplateNode> _components = [];
    readonly NullabilityInfoContext _nullability = new();
    SceneObject _root = null!, _current = null!;

    /// <summary>
    /// Good for one call: _links and _components are not emptied, so a second call would run the
    /// first tree's links again. _root is set only when Make has returned, so nothing but a queued
    /// link may read it.
    /// </summary>
    public SceneObject Build(TemplateNode root, string name)
    {
        _root = Make(root, null, name);
        // A link must not queue another one, since a List that grows during its foreach throws.
        foreach (var link in _links)
            link();
        foreach (var (component, node) in _components)
        {
            CheckBound(component, node);
            CheckSurface(component, node);
        }
        return _root;
    }

    SceneObject Make(TemplateNode node, SceneObject? parent, string? defaultName)
    {
        // ExpandPieces goes first because it returns a copy; ApplyStyles then writes into that
        // copy and not into the library's nodes. Styles added at the use of a piece are also known
        // only after expansion.
        node = ApplyStyles(ExpandPieces(node));
        Type? type = null;
        if (node.Name != "Object")
            type = library.FindType(node.Name) is { } found && found.IsSubclassOf(typeof(Component))
                ? found
                : throw new TemplateException(node, $"there is no component or piece <{node.Name}>");
        // The root takes the template's name unless it has its own. A child without a name takes
        // the first word of its field, so field="okButton" also makes an object that links can
        // find as okButton.
        var made = new SceneObject(node["name"] ?? defaultName ?? FirstWord(node["field"]) ?? node.Name, parent,
            node["active"] != "false") { Tag = node["tag"] ?? "" };
        // Must come before TellSize, which reads the resulting SizeDelta.
        Guard(node, () => TemplatePlace.Apply(node, made.Rect));
        // The parent's main and with components are attached before its children are made, so its
        // LinearGroup is found here. One given as an and.LinearGroup element counts only for the
        // elements after it.
        if (parent?.GetComponent<LinearGroup>() is not null)
            TellSize(node, made);
        var main = type is null ? null : Attach(made, type, node);
        foreach (var extra in Words(node["with"]))
            Attach(made, ComponentType(node, extra), node);

        _current = made;
        SetAttributes(node, made, main);
        BindFields(node, made, main);
        if (node.Text != "")
            SetMember(node, main ?? throw new TemplateException(node, "an <Object> has no text"), "text", node.Text);
        foreach (var child in node.Children)
        {
            // Making the previous child left _current at that child or below it; without this
            // reset, an event in an and. or nested element would get the wrong owner.
            _current = made;
            if (child.Name.StartsWith("and.", StringComparison.Ordinal))
            {
                // Cutting off the four characters of "and." leaves the type name. The component
                // joins this same object, and passing it as main sends the element's plain
                // attributes to it.
                var component = Attach(made, ComponentType(child, child.Name[4..]), child);
                SetAttributes(child, made, component);
                BindFields(child, made, component);
                SetData(child, component);
            }
            else if (char.IsLower(child.Name[0]))
                SetNested(child, main ?? throw new TemplateException(child, "an <Object> has no fields"));
            else
                Make(child, made, null);
        }
        return made;
    }

    /// <summary>In a row or column, a width or height that the template gives is the one that the object has.</summary>
    static void TellSize(TemplateNode node, SceneObject made)
    {
        if (node["width"] is null && node["height"] is null)
            return;
        // Attached directly and not through Attach, so it stays out of _components. SetAttributes
        // runs later, so a LayoutElement.minWidth attribute finds this component and overrides the
        // value set here.
        var element = (LayoutElement)made.AttachComponent(typeof(LayoutElement));
        if (node["width"] is not null)
            (element.MinWidth, element.PreferredWidth, element.FlexibleWidth) = (made.Rect.SizeDelta.X, made.Rect.SizeDelta.X, 0);
        if (node["height"] is not null)
            (element.MinHeight, element.PreferredHeight, element.FlexibleHeight) = (made.Rect.SizeDelta.Y, made.Rect.SizeDelta.Y, 0);
    }

    /// <summary>Runs when all objects are there, for the one that is being made now.</summary>
    void Link(Action<SceneObject> link)
    {
        // The local is needed because _current will have moved on by the time the link runs.
        var owner = _current;
        _links.Add(() => link(owner));
    }

    // ---- styles and pieces

    TemplateNode ApplyStyles(TemplateNode node)
    {
        // Goes from the last style to the first, and TryAdd keeps what is there: the element's own
        // attributes win, then later styles over earlier ones. With style="a b" and a width in
        // both, b's width is taken.
        foreach (var name in Words(node["style"]).Reverse())
        {
            if (!library.Styles.TryGetValue(name, out var style))
                throw new TemplateException(node, $"there is no style {name}");
            // A style may build on others. Their attributes are merged into the library's own
            // node; a repeat changes nothing, because the keys are then present.
            style = ApplyStyles(style);
            foreach (var (key, value) in style.Attributes)
                if (key is not ("name" or "style"))
                    node.Attributes.TryAdd(key, value);
        }
        return node;
    }

    /// <summary>
    /// Puts the piece's elements in the place of its use. Attributes that the piece names are its parameters; all others, and
    /// the children, go to its top element, or the children to where it says &lt;slot/&gt;.
    /// </summary>
    TemplateNode ExpandPieces(TemplateNode use)
    {
        if (!library.Pieces.TryGetValue(use.Name, out var piece))
            return use.Copy(text => text);
        // The piece's attributes give both the parameter names and their defaults: with
        // width="100" on the piece, {width} becomes 100 unless the use says otherwise.
        var parameters = piece.Attributes.Where(a => a.Key is not "name").ToDictionary();
        foreach (var key in parameters.Keys)
            if (use[key] is { } given)
                parameters[key] = given;
        if (parameters.ContainsKey("text") && use.Text != "")
            parameters["text"] = use.Text;
        // The caller's children are put in after this copy, so braces in them are not taken for
        // this piece's parameters. Passing use lets an error name the place of use as well.
        var top = piece.Children[0].Copy(text => Parameter().Replace(text, match =>
            parameters.TryGetValue(match.Groups[1].Value, out var value)
                ? value
                : throw new TemplateException(piece, $"the piece has no parameter {match.Groups[1].Value}")), use);
        // The use overrides the top element, but style and with add up: "card" in the piece and
        // "wide" at the use become "card wide", and wide wins where both set a value.
        foreach (var (key, value) in use.Attributes)
            if (!parameters.ContainsKey(key))
                top.Attributes[key] = key is "style" or "with" && top[key] is { } own ? $"{own} {value}" : value;
        // Lets a piece pass on an optional width="{width}" whose default is empty; kept, it would
        // fail as a number. Only the top element is cleaned in this way.
        foreach (var empty in top.Attributes.Where(a => a.Value == "" && a.Key != "text").Select(a => a.Key).ToArray())
            top.Attributes.Remove(empty);
        if (!FillSlot(top, use.Children))
            top.Children.AddRange(use.Children);
        // The top element may itself name a piece, so this repeats until it does not. The last
        // round copies the tree, which also parts it from the caller's children inserted above.
        return ExpandPieces(top);
    }

    static bool FillSlot(TemplateNode node, List<TemplateNode> content)
    {
        // A slot among the direct children is taken before a deeper one. One slot at most is
        // filled, as Any stops at the first success; false tells the caller to append the content
        // instead.
        var index = node.Children.FindIndex(child => child.Name == "slot");
        if (index < 0)
            return node.Children.Any(child => FillSlot(child, content));
        node.Children.RemoveAt(index);
        node.Children.InsertRange(index, content);
        return true;
    }

    // ---- components and their fields

    Component Attach(SceneObject made, Type type, TemplateNode node)
    {
        if (made.GetComponent(type) is Component there)
            return there;
        var component = made.AttachComponent(type);
        _components.Add(component, node);
        return component;
    }

    /// <summary>
    /// FindType also knows data classes marked OwnedData, so the subclass test keeps them from
    /// being attached.
    /// </summary>
    Type ComponentType(TemplateNode node, string name) =>
        library.FindType(name) is { } type && type.IsSubclassOf(typeof(Component))
            ? type
            : throw new TemplateException(node, $"there is no component {name}");

    void SetAttributes(TemplateNode node, SceneObject made, Component? main)
    {
        foreach (var (key, value) in node.Attributes)
        {
            if (ObjectAttributes.Contains(key) || TemplatePlace.Attributes.Contains(key))
                continue;
            // One dot names the component, which is attached if the object lacks it. A key with
            // more dots is not split, and is refused as an unknown member.
            if (key.Split('.') is [var typeName, var member])
                SetMember(node, Attach(made, ComponentType(node, typeName), node), member, value);
            else
                SetMember(node, main ?? throw new TemplateException(node, $"an <Object> has no {key}"), key, value);
        }
    }

    /// <summary>A property where there is one, since it tells the component of the change; else the field.</summary>
    static MemberInfo? MemberOf(Type type, string name)
    {
        // Goes from the derived class to its bases, one level at a time, so a property that hides
        // an inherited one is found first. Fields are tried only when no class in the chain has a
        // match, also with m_ in front: calls finds m_calls.
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
            if (at.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
                .FirstOrDefault(p => p.CanWrite && p.SetMethod!.IsPublic
                    && p.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } property)
                return property;
        return SerialisedFields.Of(type).FirstOrDefault(f => f.Name.Equals(name, StringComparison.OrdinalIgnoreCase)
            || f.Name.Equals("m_" + name, StringComparison.OrdinalIgnoreCase));
    }

    void SetMember(TemplateNode node, object target, string name, string text)
    {
        var member = MemberOf(target.GetType(), name)
            ?? throw new TemplateException(node, $"{target.GetType().Name} has no field {name}");
        var type = TypeOf(member);
        // Link supplies the object under construction, which also serves when target is a nested
        // record with no owner of its own.
        if (typeof(TemplateEvent).IsAssignableFrom(type))
            Link(owner => BindEvent(node, owner, (TemplateEvent)Get(member, target)!, text));
        else if (typeof(EngineObject).IsAssignableFrom(type) || type == typeof(RectTransform))
            _links.Add(() => Set(member, target, Resolve(node, type, text)));
        else
            Guard(node, () => Set(member, target, library.Values.Read(text, type)));
    }

    /// <summary>An element in small letters: a record of its own, or a list whose items are the elements below it.</summary>
    void SetNested(TemplateNode node, object target)
    {
        var member = MemberOf(target.GetType(), node.Name)
            ?? throw new TemplateException(node, $"{target.GetType().Name} has no field {node.Name}");
        var type = TypeOf(member);
        if (!type.IsGenericType || type.GetGenericTypeDefinition() != typeof(List<>))
        {
            Set(member, target, MakeData(node, type));
            return;
        }
        // Items are added to what the list already holds. The final Set is needed for a new list,
        // and it runs the setter if the member is a property.
        var list = (IList)(Get(member, target) ?? Activator.CreateInstance(type)!);
        foreach (var child in node.Children)
            list.Add(MakeData(ExpandPieces(child), type.GetGenericArguments()[0]));
        Set(member, target, list);
    }

    object MakeData(TemplateNode node, Type type)
    {
        // Such an element is a plain value: an item with the text 5 in a list of int becomes 5.
        if (node.Attributes.Count == 0 && node.Children.Count == 0)
            return Guard(node, () => library.Values.Read(node.Text, type));
        // The element's name may pick a subclass of the declared type; otherwise the declared type
        // stays.
        if (library.FindType(node.Name) is { } named && named.IsAssignableTo(type))
            type = named;
        if (type.IsAbstract || !type.IsDefined(typeof(OwnedDataAttribute), true))
            throw new TemplateException(node, $"<{node.Name}> does not name a {type.Name}");
        var data = Activator.CreateInstance(type, true)!;
        // No name is reserved here: unlike SetAttributes, this sends name or width to a member of
        // the record.
        foreach (var (key, value) in node.Attributes)
            SetMember(node, data, key, value);
        SetData(node, data);
        return data;
    }

    void SetData(TemplateNode node, object target)
    {
        foreach (var child in node.Children)
            SetNested(child, target);
    }

    // ---- links

    /// <summary>Gives the object, or the component on it that fits, to the fields of the nearest class above that has them.</summary>
    void BindFields(TemplateNode node, SceneObject made, Component? main)
    {
        // Waits for the whole tree, because a parent's and. element may stand after this child.
        // The search starts at the object itself but skips main, so a component is not bound to
        // its own field. The first component with the field decides: a value that does not fit
        // throws, and the search goes no further up. The name must match exactly, without the m_
        // form.
        foreach (var name in Words(node["field"]))
            _links.Add(() =>
            {
                for (var at = made; at is not null; at = at.Parent)
                    foreach (var component in at.Components)
                    {
                        if (ReferenceEquals(component, main)
                            || SerialisedFields.Of(component.GetType()).FirstOrDefault(f => f.Name == name) is not { } field)
                            continue;
                        var isList = typeof(IList).IsAssignableFrom(field.FieldType);
                        var type = !isList ? field.FieldType
                            : field.FieldType.IsArray ? field.FieldType.GetElementType()! : field.FieldType.GetGenericArguments()[0];
                        var value = Fit(made, main, type)
                            ?? throw new TemplateException(node, $"{component.GetType().Name}.{name} needs a {type.Name}");
                        // Links run in document order, so elements that share a field name fill
                        // its array or list in that order.
                        field.SetValue(component, isList ? Append((IList?)field.GetValue(component), field.FieldType, value) : value);
                        return;
                    }
                throw new TemplateException(node, $"no class above <{node.Name}> has a field {name}");
            });
    }

    /// <summary>
    /// main is tried before GetComponent, so an and. element binds its own component even if
    /// another on the object fits. Callers turn null into an error.
    /// </summary>
    static object? Fit(SceneObject made, Component? main, Type type) =>
        type == typeof(SceneObject) ? made
        : type == typeof(RectTransform) ? made.Rect
        : type.IsInstanceOfType(main) ? main
        : made.GetComponent(type);

    static IList Append(IList? list, Type type, object value)
    {
        if (!type.IsArray)
        {
            list ??= (IList)Activator.CreateInstance(type)!;
            list.Add(value);
            return list;
        }
        // An array cannot grow, so a new one takes its place: two entries become length 3 with the
        // value at index 2, and null becomes length 1.
        var longer = Array.CreateInstance(type.GetElementType()!, (list?.Count ?? 0) + 1);
        list?.CopyTo(longer, 0);
        longer.SetValue(value, longer.Length - 1);
        return longer;
    }

    /// <summary>The object of this name in this template.</summary>
    object Resolve(TemplateNode node, Type type, string text)
    {
        // Searches this builder's tree only, so objects under another top element of a scene are
        // not found. Among equal names the first one met is taken.
        var found = _root.SelfAndDescendants().FirstOrDefault(o => o.Name == text)
            ?? throw new TemplateException(node, $"there is no object {text}");
        return Fit(found, null, type) ?? throw new TemplateException(node, $"{text} has no {type.Name}");
    }

    /// <summary>A link that its class declares as never null must have been bound.</summary>
    void CheckBound(Component component, TemplateNode node)
    {
        // Relies on nullable annotations: a field declared with ? may stay null, and a class
        // compiled without annotations passes too.
        foreach (var field in SerialisedFields.Of(component.GetType()))
            if ((typeof(EngineObject).IsAssignableFrom(field.FieldType) || field.FieldType == typeof(RectTransform))
                && field.GetValue(component) is null && _nullability.Create(field).ReadState == NullabilityState.NotNull)
                throw new TemplateException(node, $"nothing is bound to {component.GetType().Name}.{field.Name}");
    }

    /// <summary>What shows nothing gets no tap.</summary>
    static void CheckSurface(Component component, TemplateNode node)
    {
        // Only calls bound by the template make IsBound true, not listeners added by code, so the
        // links must have run. A graphic on a descendant is enough.
        if (component is Clickable { Click.IsBound: true } control
            && !control.Owner.SelfAndDescendants().SelectMany(part => part.Components).OfType<Graphic>().Any(part => part.TakesTaps))
            throw new TemplateException(node,
                $"{control.Owner.Name} has a click and nothing that can be tapped; with=\"TapArea\" gives it a surface");
    }

    // ---- small things

    static string[] Words(string? text) => text?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
    static string? FirstWord(string? text) => Words(text).FirstOrDefault();
    static Type TypeOf(MemberInfo member) => member is PropertyInfo p ? p.PropertyType : ((FieldInfo)member).FieldType;
    static object? Get(MemberInfo member, object target) =>
        member is PropertyInfo p ? p.GetValue(target) : ((FieldInfo)member).GetValue(target);

    static void Set(MemberInfo member, object target, object? value)
    {
        if (member is PropertyInfo property)
            property.SetValue(target, value);
        else
            ((FieldInfo)member).SetValue(target, value);
    }

    static void Guard(TemplateNode node, Action action) => Guard(node, () =>
    {
        action();
        return true;
    });

    /// <summary>
    /// Adds the element's place to an error from a reader or setter. Reflection wraps what a setter
    /// throws, so the inner message is preferred. A TemplateException already has its place and
    /// passes unchanged.
    /// </summary>
    static T Guard<T>(TemplateNode node, Func<T> action)
    {
        try
        {
            return action();
        }
        catch (Exception exception) when (exception is not TemplateException)
        {
            throw new TemplateException(node, (exception.InnerException ?? exception).Message, exception);
        }
    }

    /// <summary>
    /// \w matches digits too, so {0} in a piece is also read as a parameter.
    /// </summary>
    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Parameter();
}
