/*
 * Holds the scene tree and turns changes to it into wake, enable, disable and destroy hooks of the
 * components. An object is listed either in its parent's _children or, as a root, in a scene's
 * RootList; Detach takes it out of whichever it is in. SetActive, SetParent and JoinScene all end
 * in RefreshActive, which works out ActiveInHierarchy anew and passes a change on to the
 * components, then to the children. Components are attached first and woken by a separate Refresh,
 * which leaves room to set fields in between. DestroyNow takes a subtree down from the leaves up.
 */
using System.Reflection;
using Kiv.Engine.Loop;

namespace Kiv.Engine.Scenes;

/// <summary>A node of the scene tree: a name, a rectangle, children in drawing order, and components.</summary>
public sealed class SceneObject : EngineObject
{
    readonly List<SceneObject> _children = [];
    readonly List<Component> _components = [];
    bool _activeSelf;
    /// <summary>
    /// Set only on a root; below a parent it is null, and Scene climbs to the root to find it.
    /// </summary>
    Scene? _scene;

    /// <summary>An object without a parent belongs to no scene, and so is not active, until it gets one.</summary>
    public SceneObject(string name, SceneObject? parent = null, bool active = true)
    {
        Name = name;
        Rect = new RectTransform(this);
        // Has to precede SetParent, whose RefreshActive reads it: with false, the object joins an
        // active parent without waking anything.
        _activeSelf = active;
        if (parent is not null)
            SetParent(parent, false);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public RectTransform Rect { get; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => _children;
    public IReadOnlyList<Component> Components => _components;
    internal List<SceneObject> ChildList => _children;
    internal List<Component> ComponentList => _components;
    public Scene? Scene => Parent is null ? _scene : Parent.Scene;

    /// <summary>The object's own switch; see <see cref="ActiveInHierarchy"/> for what counts.</summary>
    public bool ActiveSelf => _activeSelf;
    /// <summary>
    /// Cached by RefreshActive, so whatever changes the switch, the parent or the scene must call
    /// that afterwards.
    /// </summary>
    public bool ActiveInHierarchy { get; private set; }

    public void SetActive(bool active)
    {
        if (_activeSelf == active || IsDestroyed)
            return;
        _activeSelf = active;
        RefreshActive();
    }

    /// <summary>
    /// With null, a child leaves the tree and turns inactive until Scene.Add gives it a scene,
    /// while a root stays where it is, since its parent is null already.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (IsDestroyed || ReferenceEquals(Parent, parent))
            return;
        // A loop of parents would make every walk up or down the tree endless.
        for (var above = parent; above is not null; above = above.Parent)
            if (ReferenceEquals(above, this))
                throw new InvalidOperationException($"{Name} cannot be placed below itself");
        // Read before Detach, because it is computed through the old parents; it is written back
        // once the new parent is set.
        var place = keepWorldPlace ? Rect.WorldPlace : default;
        Detach();
        Parent = parent;
        _scene = null;
        parent?._children.Add(this);
        Rect.Invalidate();
        if (keepWorldPlace)
            Rect.WorldPlace = place;
        parent?.Rect.MarkLayout();
        // Comes before the notification, so that components woken by the move have run OnWake when
        // OnParentChanged reaches them.
        RefreshActive();
        NotifyParentChanged();
        Game.Current.RequestRedraw();
    }

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
                return;
            siblings.Remove(this);
            // The index counts without this object, which has just been removed. Among four
            // siblings, 10 is clamped to 3, the end of the remaining three; int.MaxValue works the
            // same way.
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.Rect.MarkLayout();
            Game.Current.RequestRedraw();
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;
    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public T AddComponent<T>() where T : Component, new() => (T)AddComponent(typeof(T));

    /// <summary>
    /// On an active object OnWake, and OnEnable if the component is enabled, run before this
    /// returns; on an inactive one they wait for its activation.
    /// </summary>
    public Component AddComponent(Type type)
    {
        var component = AttachComponent(type);
        component.Refresh();
        return component;
    }

    /// <summary>Adds without waking: templates and clones set the fields first.</summary>
    internal Component AttachComponent(Type type)
    {
        // Required components end up earlier in the list and are therefore refreshed earlier. One
        // of a derived type satisfies the requirement too.
        foreach (var required in type.GetCustomAttributes<RequiresAttribute>(true).SelectMany(r => r.Types))
            if (GetComponent(required) is null)
                AttachComponent(required);
        return AttachCopy(type);
    }

    /// <summary>
    /// Creates just this type, without regard to RequiresAttribute. The constructor may be
    /// non-public, and it cannot use Owner, which is set after it.
    /// </summary>
    internal Component AttachCopy(Type type)
    {
        var component = (Component)Activator.CreateInstance(type, true)!;
        component.Owner = this;
        _components.Add(component);
        return component;
    }

    public object? GetComponent(Type type)
    {
        foreach (var component in _components)
            if (!component.IsDestroyed && type.IsInstanceOfType(component))
                return component;
        return null;
    }

    public T? GetComponent<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found && !component.IsDestroyed)
                return found;
        return null;
    }

    /// <summary>
    /// The operator ?? sees only real nulls, which suffices here because GetComponent passes over
    /// destroyed components.
    /// </summary>
    public T GetOrAddComponent<T>() where T : Component, new() => GetComponent<T>() ?? AddComponent<T>();

    /// <summary>
    /// The search begins at this object itself.
    /// </summary>
    public T? GetComponentInParent<T>(bool includeInactive = false) where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if ((includeInactive || at.ActiveInHierarchy) && at.GetComponent<T>() is { } found)
                return found;
        return null;
    }

    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class =>
        GetComponentsInChildren<T>(includeInactive).FirstOrDefault();

    /// <summary>This object's own components first, then depth first.</summary>
    public IEnumerable<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        foreach (var at in SelfAndDescendants())
            if (includeInactive || at.ActiveInHierarchy)
                foreach (var component in at._components)
                    if (component is T found && !component.IsDestroyed)
                        yield return found;
    }

    /// <summary>
    /// Runs lazily over the live child lists: a loop that adds or removes children on the way must
    /// copy the result first, or the enumeration throws.
    /// </summary>
    public IEnumerable<SceneObject> SelfAndDescendants()
    {
        yield return this;
        foreach (var child in _children)
            foreach (var below in child.SelfAndDescendants())
                yield return below;
    }

    public bool IsOrIsBelow(SceneObject other)
    {
        for (var at = this; at is not null; at = at.Parent)
            if (ReferenceEquals(at, other))
                return true;
        return false;
    }

    /// <summary>A direct child by name, or one further down by a path "Body/Title".</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? at = this;
        foreach (var name in path.Split('/'))
            if ((at = at!._children.Find(child => child.Name == name)) is null)
                return null;
        return at;
    }

    /// <summary>Gone for every comparison at the end of the frame; its hooks run then.</summary>
    public void Destroy() => Game.Current.DestroyLater(this);

    public void DestroyNow()
    {
        if (IsDestroyed)
            return;
        // Copied, because each child removes itself from _children in its Detach.
        foreach (var child in _children.ToArray())
            child.DestroyNow();
        // The hooks run while Parent and the scene are still in place, so they can still look
        // around the tree above.
        foreach (var component in _components.ToArray())
            component.Destroyed();
        Detach();
        Parent = null;
        // Set directly, without RefreshActive: the components have already had their OnDisable
        // from Destroyed.
        ActiveInHierarchy = false;
        IsDestroyed = true;
        Game.Current.RequestRedraw();
    }

    internal void DestroyComponent(Component component)
    {
        if (component.IsDestroyed)
            return;
        component.Destroyed();
        _components.Remove(component);
        Game.Current.RequestRedraw();
    }

    /// <summary>
    /// Adding a root to its own scene again moves it to the end of the list.
    /// </summary>
    internal void JoinScene(Scene scene)
    {
        Detach();
        Parent = null;
        _scene = scene;
        scene.RootList.Add(this);
        Rect.Invalidate();
        RefreshActive();
    }

    internal void RefreshActive()
    {
        // The scene decides only for a root; without parent and scene the result is false.
        var active = _activeSelf && !IsDestroyed && (Parent?.ActiveInHierarchy ?? _scene is { IsActive: true });
        // Children depend on their own switch and this value alone, so nothing below can have
        // changed either.
        if (active == ActiveInHierarchy)
            return;
        ActiveInHierarchy = active;
        // Nobody has kept the layout below an inactive object up to date.
        Rect.IsLayoutMarked = active;
        Parent?.Rect.MarkLayout();
        Game.Current.RequestRedraw();
        // The lists may grow while hooks run; what is added refreshes itself.
        for (var i = 0; i < _components.Count && ActiveInHierarchy == active; i++)
            _components[i].Refresh();
        if (!active)
            Game.Current.Routines.StopAllOf(this);
        // If a hook switches this object back, the nested call has already dealt with the
        // children, and this outdated pass stops.
        for (var i = 0; i < _children.Count && ActiveInHierarchy == active; i++)
            _children[i].RefreshActive();
    }

    List<SceneObject>? Siblings => Parent?._children ?? _scene?.RootList;

    /// <summary>
    /// Needs the old Parent to find the list and leaves it set; the caller must replace it straight
    /// afterwards.
    /// </summary>
    void Detach()
    {
        Siblings?.Remove(this);
        Parent?.Rect.MarkLayout();
        _scene = null;
    }

    /// <summary>
    /// Tells the whole subtree, active or not, since the line of parents has changed for all of it.
    /// The copies let hooks alter the lists.
    /// </summary>
    void NotifyParentChanged()
    {
        foreach (var component in _components.ToArray())
            component.OnParentChanged();
        foreach (var child in _children.ToArray())
            child.NotifyParentChanged();
    }

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";
}
