/*
 * Wraps a dictionary and reports additions, replacements, removals and clearing through separate
 * R3 subjects. The index setter chooses between two paths: an unknown key goes to Add, a known one
 * is overwritten and reported with its old value. The entries are changed before the report and
 * the report is made before the call returns, so direct subscribers see the new state. Where the
 * number of entries may have changed, a count follows.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using R3;

namespace Kiv.Engine.Reactive;

public readonly record struct EntryAdded<TKey, TValue>(TKey Key, TValue Value);
public readonly record struct EntryRemoved<TKey, TValue>(TKey Key, TValue Value);
public readonly record struct EntryReplaced<TKey, TValue>(TKey Key, TValue OldValue, TValue NewValue);

/// <summary>A map that tells of each change. Storing the same value again counts as a replacement.</summary>
public sealed class ReactiveDictionary<TKey, TValue> : IReadOnlyDictionary<TKey, TValue> where TKey : notnull
{
    readonly Dictionary<TKey, TValue> _entries = [];
    readonly Subject<EntryAdded<TKey, TValue>> _added = new();
    readonly Subject<EntryRemoved<TKey, TValue>> _removed = new();
    readonly Subject<EntryReplaced<TKey, TValue>> _replaced = new();
    readonly Subject<Unit> _reset = new();
    readonly Subject<int> _count = new();

    public int Count => _entries.Count;
    public IEnumerable<TKey> Keys => _entries.Keys;
    public IEnumerable<TValue> Values => _entries.Values;

    public TValue this[TKey key]
    {
        get => _entries[key];
        set
        {
            // One lookup tells whether the key is known and fetches the old value. Setting "a" to
            // 1 and then to 2 reports an addition and count 1, then a replacement of 1 by 2
            // without a count.
            if (!_entries.TryGetValue(key, out var old))
            {
                Add(key, value);
                return;
            }
            _entries[key] = value;
            _replaced.OnNext(new(key, old, value));
        }
    }

    public Observable<EntryAdded<TKey, TValue>> ObserveAdd() => _added;
    public Observable<EntryRemoved<TKey, TValue>> ObserveRemove() => _removed;
    public Observable<EntryReplaced<TKey, TValue>> ObserveReplace() => _replaced;
    public Observable<Unit> ObserveReset() => _reset;
    /// <summary>
    /// The current count is taken when this is called, not when someone subscribes.
    /// </summary>
    public Observable<int> ObserveCountChanged(bool notifyCurrentCount = false) =>
        notifyCurrentCount ? _count.Prepend(_entries.Count) : _count;

    public void Add(TKey key, TValue value)
    {
        // Throws on a key that is already there, before anything is reported; only the setter
        // replaces.
        _entries.Add(key, value);
        _added.OnNext(new(key, value));
        _count.OnNext(_entries.Count);
    }

    public bool Remove(TKey key)
    {
        // Takes the entry out and keeps its value for the report. An unknown key reports nothing.
        if (!_entries.Remove(key, out var old))
            return false;
        _removed.OnNext(new(key, old));
        _count.OnNext(_entries.Count);
        return true;
    }

    public void Clear()
    {
        // Must be taken before clearing: a reset is told in any case, a count of 0 only if there
        // were entries.
        var had = _entries.Count;
        _entries.Clear();
        _reset.OnNext(Unit.Default);
        if (had > 0)
            _count.OnNext(0);
    }

    public bool ContainsKey(TKey key) => _entries.ContainsKey(key);
    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => _entries.TryGetValue(key, out value);
    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => _entries.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
