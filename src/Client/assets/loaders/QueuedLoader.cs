/*
 * Queues load requests by name and shares each result through a cache. Request answers from the
 * cache or joins a command; OnUpdate starts the newest queued one, at most one per update;
 * CoCommand runs the subclass's CoLoad and then FinishCommand, which calls those who wait. CoLoad
 * must fill objectCache before it ends, or the name counts as failed.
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
    /// <summary>
    /// Holds a command from its request until it finishes, queued or running, so a second request
    /// for the name only adds a callback.
    /// </summary>
    readonly Dictionary<string, Command> commands = [];
    readonly List<Command> commnadQueue = [], executingList = [];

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
        if (!commands.TryGetValue(name, out var command))
            commnadQueue.Add(commands[name] = command = new(name));
        if (onLoad is not null)
            command.OnLoad.Add(onLoad);
    }

    protected override void OnUpdate()
    {
        // With a limit of 2 and A, B, C requested in turn, C starts first, B in the next update,
        // and A waits for a free place.
        if (executingList.Count >= MostAtOnce || commnadQueue.Count == 0)
            return;
        var command = commnadQueue[^1];
        commnadQueue.RemoveAt(commnadQueue.Count - 1);
        executingList.Add(command);
        command.Operation = StartRoutine(CoCommand(command.Name));
    }

    IEnumerator CoCommand(string name)
    {
        yield return CoLoad(name);
        FinishCommand(name);
    }

    protected void FinishCommand(string name)
    {
        if (!objectCache.ContainsKey(name))
        {
            // The stored null answers later requests at once, without another load.
            objectCache[name] = null;
            Debug.LogError("failed to load.", name);
        }
        // A second finish for the same name stops here, so callbacks run once.
        if (!commands.Remove(name, out var command))
            return;
        commnadQueue.Remove(command);
        executingList.Remove(command);
        foreach (var callback in command.OnLoad)
            callback(objectCache[name]);
        command.Operation?.Stop();
    }
}
