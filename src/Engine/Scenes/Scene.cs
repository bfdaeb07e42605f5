using Kiv.Engine.Loop;

namespace Kiv.Engine.Scenes;

/// <summary>A named set of root objects that comes and goes as one.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> RootList = [];

    public string Name { get; } = name;
    public IReadOnlyList<SceneObject> Roots => RootList;
    public bool IsLoaded { get; internal set; }
    internal bool IsActive { get; set; }

    /// <summary>Places an object without a parent, or one from another scene, at the top of this scene.</summary>
    public void Add(SceneObject root) => root.JoinScene(this);
}

/// <summary>A scene on its way. At 0.9 it waits until activation is allowed.</summary>
public sealed class SceneLoad
{
    readonly Task<Func<IEnumerable<SceneObject>>> _preparation;

    internal SceneLoad(Scene scene, Task<Func<IEnumerable<SceneObject>>> preparation)
    {
        Scene = scene;
        _preparation = preparation;
    }

    public Scene Scene { get; }
    public bool AllowActivation { get; set; } = true;
    public bool IsDone { get; private set; }
    public Exception? Error { get; private set; }
    public float Progress => IsDone ? 1 : _preparation.IsCompleted ? 0.9f : 0.1f;

    internal void Advance()
    {
        if (!_preparation.IsCompleted || !AllowActivation)
            return;
        try
        {
            var roots = _preparation.GetAwaiter().GetResult()();
            Scene.IsActive = true;
            foreach (var root in roots)
                Scene.Add(root);
            Scene.IsLoaded = true;
        }
        catch (Exception exception)
        {
            Error = exception;
            Log.Error(exception);
        }
        IsDone = true;
    }
}

/// <summary>The loaded scenes, and the look-ups that go through all of them.</summary>
public sealed class SceneManager
{
    readonly List<Scene> _scenes = [];
    readonly List<SceneLoad> _loads = [];

    internal SceneManager()
    {
        Lasting = new Scene("Lasting") { IsLoaded = true, IsActive = true };
        _scenes.Add(Lasting);
    }

    /// <summary>For objects that survive every change of scenes.</summary>
    public Scene Lasting { get; }
    public IReadOnlyList<Scene> Loaded => _scenes;
    internal List<Scene> LoadedList => _scenes;

    /// <summary>Prepares a scene on the thread pool; the function that it returns builds the objects on the main thread.</summary>
    public Func<string, Func<IEnumerable<SceneObject>>> Source { get; set; } =
        name => throw new InvalidOperationException($"There is no source for the scene {name}");

    /// <summary>Loads a scene beside those that are there. "UI/Name" and "Name" are the same scene.</summary>
    public SceneLoad Load(string name)
    {
        name = name[(name.LastIndexOf('/') + 1)..];
        var source = Source;
        var load = new SceneLoad(new Scene(name), Game.Current.Background(() => source(name)));
        _loads.Add(load);
        return load;
    }

    /// <summary>An empty active scene, for objects made in code.</summary>
    public Scene Create(string name)
    {
        var scene = new Scene(name) { IsLoaded = true, IsActive = true };
        _scenes.Add(scene);
        return scene;
    }

    public void Unload(Scene scene)
    {
        foreach (var root in scene.RootList.ToArray())
            root.DestroyNow();
        scene.IsLoaded = scene.IsActive = false;
        _scenes.Remove(scene);
    }

    /// <summary>The lasting one, too.</summary>
    internal void UnloadAll()
    {
        _loads.Clear();
        while (_scenes.Count > 0)
            Unload(_scenes[^1]);
    }

    public SceneObject? Find(string name) => AllObjects().FirstOrDefault(o => o.ActiveInHierarchy && o.Name == name);

    public T? FindComponent<T>(bool includeInactive = false) where T : class
    {
        foreach (var scene in _scenes)
            foreach (var root in scene.RootList)
                if (root.GetComponentInChildren<T>(includeInactive) is { } found)
                    return found;
        return null;
    }

    public IEnumerable<SceneObject> AllObjects() =>
        _scenes.ToArray().SelectMany(s => s.RootList.ToArray()).SelectMany(r => r.SelfAndDescendants());

    internal void Advance()
    {
        for (var i = 0; i < _loads.Count; i++)
        {
            var load = _loads[i];
            // The scene counts as loaded while its objects wake, so that they find each other.
            _scenes.Add(load.Scene);
            load.Advance();
            if (!load.Scene.IsLoaded)
                _scenes.Remove(load.Scene);
            if (load.IsDone)
                _loads.RemoveAt(i--);
        }
    }
}
