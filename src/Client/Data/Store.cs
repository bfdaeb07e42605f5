using System.Runtime.CompilerServices;
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>
/// What the data stores are made of. A member made here is emptied by <see cref="Reset"/> on its own, in place:
/// whoever watches it goes on watching.
/// </summary>
public static class Store
{
    static readonly List<Action> Resets = [];

    /// <summary>Forgets everything about the account: another one begins.</summary>
    public static void Reset()
    {
        Open();
        ResponseStreams.ClearAll();
        Resets.ForEach(reset => reset());
    }

    /// <summary>From now on every store listens, used or not. A static class called "...DataModel" is one.</summary>
    public static void Open()
    {
        foreach (var type in typeof(Store).Assembly.GetTypes())
            if (type is { IsAbstract: true, IsSealed: true } && type.Name.EndsWith("DataModel", StringComparison.Ordinal))
                RuntimeHelpers.RunClassConstructor(type.TypeHandle);
    }

    /// <summary>For plain members.</summary>
    public static void OnReset(Action reset) => Resets.Add(reset);

    public static ReactiveProperty<T> Value<T>(T initial)
    {
        var property = new ReactiveProperty<T>(initial);
        OnReset(() => property.Value = initial);
        return property;
    }

    public static ReactiveCollection<T> List<T>()
    {
        var collection = new ReactiveCollection<T>();
        OnReset(collection.Clear);
        return collection;
    }

    /// <summary>Each record sits in a property of its own, so that a view can watch just this one.</summary>
    public static ReactiveDictionary<TKey, ReactiveProperty<T>> Map<TKey, T>() where TKey : notnull
    {
        var dictionary = new ReactiveDictionary<TKey, ReactiveProperty<T>>();
        OnReset(dictionary.Clear);
        return dictionary;
    }

    public static ReactivePacket<TModel, TRecord> Packet<TModel, TRecord>()
        where TModel : IReactiveResponsePacket<TRecord>, new()
        where TRecord : new()
    {
        var packet = new ReactivePacket<TModel, TRecord>();
        OnReset(() => packet.OverWrite(new TRecord()));
        return packet;
    }

    /// <summary>The time until a moment on the game's wall clock, once a second. Negative when it has passed.</summary>
    public static ReadOnlyReactiveProperty<TimeSpan> Countdown(Func<DateTime> end) =>
        ApiTimeUtil.UtcNow.Select(_ => end() - ApiTimeUtil.Now).ToReadOnlyReactiveProperty();

    /// <summary>
    /// Hands over what each of the sources brings, for as long as the program runs. What an answer does not carry changes nothing;
    /// an answer that a store cannot take fails its request.
    /// </summary>
    public static void Fill<T>(Action<T> write, params Observable<T>[] sources) =>
        Observable.Merge(sources).Where(value => value is not null).Subscribe(write, Refuse, _ => { });

    static void Refuse(Exception exception)
    {
        Debug.LogException(exception);
        ResponseStreams.Fail(exception);
    }

    public static void Fill<T>(ReactiveProperty<T> property, params Observable<T>[] sources) =>
        Fill(value => property.Value = value, sources);

    /// <summary>Lists arrive complete: what a list no longer names is gone.</summary>
    public static void Fill<T>(ReactiveCollection<T> collection, params Observable<List<T>>[] sources) =>
        Fill(list => collection.Set(list), sources);
}
