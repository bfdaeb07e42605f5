/*
 * Wraps a list and publishes its changes through one R3 subject for each kind. The list is changed
 * first and the news goes out before the call returns, so a direct subscriber already reads the
 * new contents. Add goes through Insert and Remove through RemoveAt, which leaves those two, the
 * index setter and Clear as the places that change and announce. The count stream comes after the
 * specific one and is silent on replacement.
 */
using System.Collections;
using R3;

namespace Kiv.Engine.Reactive;

public readonly record struct ItemAdded<T>(int Index, T Value);
public readonly record struct ItemRemoved<T>(int Index, T Value);
public readonly record struct ItemReplaced<T>(int Index, T OldValue, T NewValue);

/// <summary>A list that tells of each change. Replacing an item tells of it even when the new one is the same.</summary>
public sealed class ReactiveCollection<T> : IList<T>, IReadOnlyList<T>
{
    readonly List<T> _items;
    readonly Subject<ItemAdded<T>> _added = new();
    readonly Subject<ItemRemoved<T>> _removed = new();
    readonly Subject<ItemReplaced<T>> _replaced = new();
    readonly Subject<Unit> _reset = new();
    readonly Subject<int> _count = new();

    public ReactiveCollection() => _items = [];
    /// <summary>
    /// Copies the items, so later changes to the source do not show here, and nothing is announced
    /// for them.
    /// </summary>
    public ReactiveCollection(IEnumerable<T> items) => _items = [.. items];

    public int Count => _items.Count;
    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => _items[index];
        set
        {
            var old = _items[index];
            _items[index] = value;
            _replaced.OnNext(new(index, old, value));
        }
    }

    public Observable<ItemAdded<T>> ObserveAdd() => _added;
    public Observable<ItemRemoved<T>> ObserveRemove() => _removed;
    public Observable<ItemReplaced<T>> ObserveReplace() => _replaced;
    public Observable<Unit> ObserveReset() => _reset;
    /// <summary>
    /// The prepended count is the one at this call, not at subscription: asked for at three items
    /// and subscribed to at five, it begins with 3.
    /// </summary>
    public Observable<int> ObserveCountChanged(bool notifyCurrentCount = false) =>
        notifyCurrentCount ? _count.Prepend(_items.Count) : _count;

    public void Add(T item) => Insert(_items.Count, item);

    public void Insert(int index, T item)
    {
        _items.Insert(index, item);
        _added.OnNext(new(index, item));
        // Read afresh, since a subscriber to the add may have changed the list. If it inserts one
        // more into a list that was empty, the count 2 is announced twice.
        _count.OnNext(_items.Count);
    }

    public void RemoveAt(int index)
    {
        // Fetched first because the announcement carries it; a bad index throws here, before
        // anything has changed.
        var old = _items[index];
        _items.RemoveAt(index);
        _removed.OnNext(new(index, old));
        _count.OnNext(_items.Count);
    }

    public bool Remove(T item)
    {
        var index = _items.IndexOf(item);
        if (index >= 0)
            RemoveAt(index);
        return index >= 0;
    }

    public void Clear()
    {
        var had = _items.Count;
        _items.Clear();
        // Sent even when the list was empty, unlike the count. The dropped items are not announced
        // one by one as removed.
        _reset.OnNext(Unit.Default);
        if (had > 0)
            _count.OnNext(0);
    }

    public int IndexOf(T item) => _items.IndexOf(item);
    public bool Contains(T item) => _items.Contains(item);
    public void CopyTo(T[] array, int arrayIndex) => _items.CopyTo(array, arrayIndex);
    public IEnumerator<T> GetEnumerator() => _items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
