/*
 * Keeps the running components and calls their start, update and late-update hooks. Add files a
 * component under the phases its class overrides, which DutiesOf finds by reflection once per
 * class and caches for all lists. A phase passes over components whose HasStarted is still false,
 * so Start has to run before it if newcomers are to take part.
 */
using System.Reflection;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Loop;

/// <summary>The running components. Only those whose class has something to do in a phase are called in it.</summary>
sealed class ComponentList
{
    static readonly Dictionary<Type, (bool Update, bool LateUpdate)> Duties = [];

    readonly HashSet<Component> _all = [];
    readonly List<Component> _starting = [];
    readonly PhaseList _updates = new(c => c.OnUpdate());
    readonly PhaseList _lateUpdates = new(c => c.OnLateUpdate());

    public void Add(Component component)
    {
        _all.Add(component);
        if (!component.HasStarted)
            _starting.Add(component);
        var duties = DutiesOf(component.GetType());
        if (duties.Update)
            _updates.Add(component);
        if (duties.LateUpdate)
            _lateUpdates.Add(component);
    }

    public void Remove(Component component)
    {
        _all.Remove(component);
        // A component removed before its turn never gets OnStart.
        _starting.Remove(component);
        var duties = DutiesOf(component.GetType());
        if (duties.Update)
            _updates.Remove(component);
        if (duties.LateUpdate)
            _lateUpdates.Remove(component);
    }

    public Component[] Snapshot() => [.. _all];

    public void Start()
    {
        // Looks at the count anew each time, so a component added by another's OnStart is started
        // in this same call. Each is taken out and marked before its hook runs, so a hook that
        // fails is not tried again.
        while (_starting.Count > 0)
        {
            var component = _starting[0];
            _starting.RemoveAt(0);
            component.HasStarted = true;
            Component.Guard(component.OnStart);
        }
    }

    public void Update() => _updates.Run();
    public void LateUpdate() => _lateUpdates.Run();

    static (bool Update, bool LateUpdate) DutiesOf(Type type)
    {
        if (!Duties.TryGetValue(type, out var duties))
            Duties.Add(type, duties = (Overrides(nameof(Component.OnUpdate)), Overrides(nameof(Component.OnLateUpdate))));
        return duties;

        // The lookup finds the most derived parameterless method of that name. If Component itself
        // declares it, no class below has its own version and the call can be spared.
        bool Overrides(string method) =>
            type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public,
                Type.EmptyTypes)!.DeclaringType != typeof(Component);
    }

    /// <summary>Components may come and go while the phase runs: newcomers wait for the next frame.</summary>
    sealed class PhaseList(Action<Component> call)
    {
        readonly List<Component?> _items = [];
        bool _hasGaps;

        public void Add(Component component) => _items.Add(component);

        public void Remove(Component component)
        {
            var index = _items.IndexOf(component);
            if (index < 0)
                return;
            // Blanks the slot instead of closing it, because Run may be walking the list by index.
            // With A, B, C, if B removed A for real, C would slip to index 1 and be missed, and
            // index 2 would be gone.
            _items[index] = null;
            _hasGaps = true;
        }

        public void Run()
        {
            if (_hasGaps)
                _items.RemoveAll(item => item is null);
            _hasGaps = false;
            // Remove only blanks slots, so this bound holds while components come and go.
            var count = _items.Count;
            for (var i = 0; i < count; i++)
                if (_items[i] is { HasStarted: true } component)
                    try
                    {
                        call(component);
                    }
                    catch (Exception exception)
                    {
                        Log.Error(exception);
                    }
        }
    }
}
