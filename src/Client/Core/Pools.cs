/*
 * Keeps used objects for another turn instead of making new ones. SceneObjectPool queues returned
 * components and clones its template when it has none to give, so Initialize must come before the
 * first Rent. ObjectPool does the same for plain objects on a stack, and ListPool lends lists
 * through one such pool per element type. FixedSizeQueue stands apart as a queue that drops its
 * oldest items.
 */
namespace Kiv.Client.Core;

/// <summary>Clones of one template, kept while nobody shows them.</summary>
public class SceneObjectPool<T> : IDisposable where T : Component
{
    readonly Queue<T> _waiting = new();

    protected T? mainTemplate;
    protected SceneObject? rentParentTransform;
    protected SceneObject? returnParentTransform;

    public Action<T>? OnBeforeRentCallback { get; set; }
    public Action<T>? OnBeforeReturnCallback { get; set; }

    public void Initialize(T template, SceneObject? rentParent = null, SceneObject? returnParent = null) =>
        (mainTemplate, rentParentTransform, returnParentTransform) = (template, rentParent, returnParent);

    public T Rent()
    {
        // One waiting entry is tried at most: if it turns out to be null, a new clone is made.
        var instance = _waiting.TryDequeue(out var waiting) && waiting != null ? waiting : CreateInstance();
        OnBeforeRent(instance);
        return instance;
    }

    public void Return(T instance)
    {
        OnBeforeReturn(instance);
        _waiting.Enqueue(instance);
    }

    /// <summary>Forgets the template and the callbacks and destroys the kept instances.</summary>
    public void FinalizeSelf()
    {
        (mainTemplate, OnBeforeRentCallback, OnBeforeReturnCallback) = (null, null, null);
        Dispose();
    }

    /// <summary>
    /// Destroys what waits here; rented instances are not tracked and stay with whoever rented
    /// them. The template is kept, so a later Rent still makes clones.
    /// </summary>
    public void Dispose()
    {
        while (_waiting.TryDequeue(out var instance))
            instance.OrNull()?.Owner.Destroy();
        GC.SuppressFinalize(this);
    }

    protected virtual T CreateInstance() =>
        (mainTemplate ?? throw new InvalidOperationException("Initialize the pool before the first rent.")).Clone();

    protected virtual void OnBeforeRent(T instance)
    {
        instance.Owner.SetActive(true);
        if (rentParentTransform != null)
            instance.Owner.SetParent(rentParentTransform);
        // Called last, so the callback meets an instance that is already active and under its new
        // parent.
        OnBeforeRentCallback?.Invoke(instance);
    }

    protected virtual void OnBeforeReturn(T instance)
    {
        instance.Owner.SetActive(false);
        if (returnParentTransform != null)
            instance.Owner.SetParent(returnParentTransform);
        OnBeforeReturnCallback?.Invoke(instance);
    }
}

/// <summary>Plain objects, used again in place of new ones.</summary>
public sealed class ObjectPool<T>(Action<T>? actionOnGet = null, Action<T>? actionOnRelease = null) where T : class, new()
{
    readonly Stack<T> _stack = new();

    /// <summary>
    /// Grows with each new object and never falls: with 3 made and 2 on the stack, countActive is
    /// 1.
    /// </summary>
    public int countAll { get; private set; }
    public int countActive => countAll - countInactive;
    public int countInactive => _stack.Count;

    public T Get()
    {
        if (!_stack.TryPop(out var element))
        {
            element = new T();
            countAll++;
        }
        actionOnGet?.Invoke(element);
        return element;
    }

    public void Release(T? element)
    {
        if (element == null)
            return;
        if (_stack.TryPeek(out var top) && ReferenceEquals(top, element))
            Debug.LogError("Internal error. Trying to destroy object that is already released to pool.");
        actionOnRelease?.Invoke(element);
        _stack.Push(element);
    }

    public void Release(List<T> elements) => Release(elements, _ => true);

    public void Release(List<T> elements, Func<T, bool> predicate)
    {
        // Runs from the end, because RemoveAt moves the later items down and a forward loop would
        // skip one.
        for (var i = elements.Count - 1; i >= 0; i--)
            if (predicate(elements[i]))
            {
                Release(elements[i]);
                elements.RemoveAt(i);
            }
    }
}

/// <summary>Lists for a moment's work.</summary>
public static class ListPool<T>
{
    /// <summary>
    /// Lists are emptied on release, so Get hands out an empty one; whoever released a list must
    /// not use it afterwards.
    /// </summary>
    static readonly ObjectPool<List<T>> s_ListPool = new(actionOnRelease: list => list.Clear());

    public static List<T> Get() => s_ListPool.Get();
    public static void Release(List<T> list) => s_ListPool.Release(list);
}

/// <summary>Never holds more than its size: the oldest item makes room for the next.</summary>
public sealed class FixedSizeQueue<T>(int size) : Queue<T>
{
    public int Size { get; } = size;

    public new void Enqueue(T item)
    {
        // With a size of 3 and three items inside, one leaves before the fourth enters. The test
        // for Count > 0 keeps Dequeue from throwing on an empty queue.
        while (Count > 0 && Count >= Size)
            Dequeue();
        base.Enqueue(item);
    }
}
