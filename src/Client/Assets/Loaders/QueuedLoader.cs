/*
 * Queues load requests by name and caches their results for derived loaders. Request answers from
 * the cache or files a Command, OnUpdate starts at most one command per call, and CoCommand runs
 * the derived CoLoad and then FinishCommand. A command is in either the queue or the executing
 * list, and in _commands until it is finished.
 */
using System.Collections;

namespace Kiv.Client.Assets;

/// <summary>Loads by name, the latest wish first and only a few at a time. What failed once stays none.</summary>
public abstract class QueuedLoader<T> : PersistentSingleton<T> where T : QueuedLoader<T>, new()
{
    protected sealed class Command(string name)
    {
        public readonly string Name = name;
        public readonly List<Action<object?>> OnLoad = [];
        public Routine? Operation;
    }

    protected readonly Dictionary<string, object?> objectCache = [];
    readonly Dictionary<string, Command> _commands = [];
    readonly List<Command> _commnadQueue = [], _executingList = [];

    protected abstract int MostAtOnce { get; }

    /// <summary>Puts the loaded object into the cache.</summary>
    protected abstract IEnumerator CoLoad(string name);

    protected void Request(string name, Action<object?>? onLoad)
    {
        if (objectCache.TryGetValue(name, out var cached))
        {
            onLoad?.Invoke(cached);
            return;
        }
        // A repeated request only adds its callback; the command keeps its place in the queue.
        if (!_commands.TryGetValue(name, out var command))
            _commnadQueue.Add(_commands[name] = command = new(name));
        if (onLoad is not null)
            command.OnLoad.Add(onLoad);
    }

    protected override void OnUpdate()
    {
        if (_executingList.Count >= MostAtOnce || _commnadQueue.Count == 0)
            return;
        // Taken from the end: after requests for A, B and C with MostAtOnce 2, C starts first, B
        // at the next update, and A once a place is free.
        var command = _commnadQueue[^1];
        _commnadQueue.RemoveAt(_commnadQueue.Count - 1);
        _executingList.Add(command);
        command.Operation = StartRoutine(CoCommand(command.Name));
    }

    IEnumerator CoCommand(string name)
    {
        yield return CoLoad(name);
        FinishCommand(name);
    }

    protected void FinishCommand(string name)
    {
        // The null entry marks the failure, so later requests are answered with null at once and
        // not loaded again.
        if (!objectCache.ContainsKey(name))
        {
            objectCache[name] = null;
            Debug.LogError("failed to load.", name);
        }
        // Removed before the callbacks run, so they can request the same name and be answered from
        // the cache.
        if (!_commands.Remove(name, out var command))
            return;
        _commnadQueue.Remove(command);
        _executingList.Remove(command);
        foreach (var callback in command.OnLoad)
            callback(objectCache[name]);
        command.Operation?.Stop();
    }
}
