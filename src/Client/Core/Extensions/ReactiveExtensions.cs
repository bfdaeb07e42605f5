namespace Kiv.Client.Core;

public static class ReactiveCollectionExtensionsEx
{
    public static int FindIndex<T>(this ReactiveCollection<T> collection, Func<T, bool> match)
    {
        for (var i = 0; i < collection.Count; i++)
            if (match(collection[i]))
                return i;
        return -1;
    }

    /// <summary>Makes the collection equal to the source and keeps its subscribers.</summary>
    public static ReactiveCollection<T> Set<T>(this ReactiveCollection<T> collection, IReadOnlyList<T> source)
    {
        var before = collection.Count;
        for (var i = 0; i < Math.Min(before, source.Count); i++)
            collection[i] = source[i];
        for (var i = before; i < source.Count; i++)
            collection.Add(source[i]);
        for (var i = before - 1; i >= source.Count; i--)
            collection.RemoveAt(i);
        return collection;
    }

    /// <summary>Once for each burst of changes, at the end of the frame after it.</summary>
    public static Observable<Unit> ObserveAnyChanged<T>(this ReactiveCollection<T> collection) =>
        Observable.Merge(
            collection.ObserveAdd().AsUnitObservable(),
            collection.ObserveCountChanged().AsUnitObservable(),
            collection.ObserveRemove().AsUnitObservable(),
            collection.ObserveReplace().AsUnitObservable(),
            collection.ObserveReset()).DebounceFrame(1, Game.Current.LateFrames);
}

public static class ReactiveDictionaryExtensionsEx
{
    public static void Set<TKey, TItem>(this ReactiveDictionary<TKey, TItem> dict, IEnumerable<TItem> source, Func<TItem, TKey> selector)
        where TKey : notnull
    {
        var active = new HashSet<TKey>();
        foreach (var item in source)
        {
            var key = selector(item);
            active.Add(key);
            dict[key] = item;
        }
        dict.RemoveOthers(active);
    }

    /// <summary>
    /// A property once made for a key stays the same object as long as the key does, so that whoever watches it keeps seeing its values.
    /// It is stored again each time: the lineups wait for the dictionary's own event.
    /// </summary>
    public static void Set<TKey, TItem>(
        this ReactiveDictionary<TKey, ReactiveProperty<TItem>> dict, IEnumerable<TItem> source, Func<TItem, TKey> selector)
        where TKey : notnull
    {
        var active = new HashSet<TKey>();
        foreach (var item in source)
        {
            var key = selector(item);
            active.Add(key);
            if (!dict.TryGetValue(key, out var property))
                dict.Add(key, property = new ReactiveProperty<TItem>(item));
            property.Value = item;
            dict[key] = property;
        }
        dict.RemoveOthers(active);
    }

    /// <summary>Once for each burst of changes, in the update phase of the frame after it.</summary>
    public static Observable<Unit> ObserveAnyChanged<TKey, TValue>(this ReactiveDictionary<TKey, TValue> dict) where TKey : notnull =>
        dict.ObserveEachChange().DebounceFrame(1, Game.Current.UpdateFrames);

    /// <summary>
    /// At once, and for one change perhaps more than once. The data stores watch each other with it: they outlive a game's frames.
    /// </summary>
    public static Observable<Unit> ObserveEachChange<TKey, TValue>(this ReactiveDictionary<TKey, TValue> dict) where TKey : notnull =>
        Observable.Merge(
            dict.ObserveAdd().AsUnitObservable(),
            dict.ObserveCountChanged().AsUnitObservable(),
            dict.ObserveRemove().AsUnitObservable(),
            dict.ObserveReplace().AsUnitObservable(),
            dict.ObserveReset());

    static void RemoveOthers<TKey, TValue>(this ReactiveDictionary<TKey, TValue> dict, HashSet<TKey> active) where TKey : notnull
    {
        foreach (var key in dict.Keys.Where(key => !active.Contains(key)).ToList())
            dict.Remove(key);
    }
}
