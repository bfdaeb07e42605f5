/*
 * Adds small helpers to lists, dictionaries, enumerations and sequences of text. Lists gain adding
 * without duplicates and use as a stack whose top is the last element; dictionaries gain lookups
 * that accept a missing dictionary, inversion and removal by condition. They keep no state and
 * work directly on the collection passed in, except Flip, which builds a new one.
 */
using System.Diagnostics.CodeAnalysis;

namespace Kiv.Client.Core;

public static class ListExtentions
{
    public static void AddUnique<T>(this IList<T> list, T item)
    {
        if (!list.Contains(item))
            list.Add(item);
    }

    /// <summary>
    /// Items are added one by one, so repeats within them are dropped too: [1] with 2, 2, 1 becomes
    /// [1, 2].
    /// </summary>
    public static void AddRangeUnique<T>(this IList<T> list, IEnumerable<T> items)
    {
        foreach (var item in items)
            list.AddUnique(item);
    }

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this ICollection<T>? list) => list == null || list.Count == 0;

    public static void Push<T>(this IList<T> list, T item) => list.Add(item);

    /// <summary>
    /// The list must not be empty, or the index fails; PopOrDefault is for that case.
    /// </summary>
    public static T Pop<T>(this IList<T> list)
    {
        var item = list[^1];
        list.RemoveAt(list.Count - 1);
        return item;
    }

    public static T? PopOrDefault<T>(this IList<T> list) => list.Count == 0 ? default : list.Pop();
}

public static class DictionaryExtentions
{
    /// <summary>
    /// The key is checked first because a Dictionary throws when asked for null.
    /// </summary>
    public static TValue? GetOrDefault<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? dict, TKey? key) =>
        dict != null && key != null && dict.TryGetValue(key, out var value) ? value : default;

    public static TValue GetOrDefault<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? dict, TKey? key, TValue defaultValue) =>
        dict != null && key != null && dict.TryGetValue(key, out var value) ? value : defaultValue;

    /// <summary>For callers that subscribe at once: where there is nothing, they get a property that never changes.</summary>
    public static TValue GetOrReactiveDefault<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? dict, TKey key) where TValue : new() =>
        dict != null && dict.TryGetValue(key, out var value) ? value : new TValue();

    /// <summary>
    /// Values must be unique, as ToDictionary throws on a repeated key.
    /// </summary>
    [return: NotNullIfNotNull(nameof(dict))]
    public static Dictionary<TValue, TKey>? Flip<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? dict) where TValue : notnull =>
        dict?.ToDictionary(entry => entry.Value, entry => entry.Key);

    public static void RemoveAll<TKey, TValue>(this IDictionary<TKey, TValue> dict, Func<TKey, TValue, bool> match)
    {
        // The matches are gathered before the first removal, so the dictionary does not change
        // while it is enumerated.
        foreach (var (key, _) in dict.Where(entry => match(entry.Key, entry.Value)).ToList())
            dict.Remove(key);
    }
}

public static class EnumExtensions
{
    /// <summary>As the enumerations' own, with the game's words for a flag of another one.</summary>
    public static bool HasFlag(Enum value, Enum flag) => value.GetType() == flag.GetType()
        ? value.HasFlag(flag)
        : throw new ArgumentException("flag の型が、現在のインスタンスの型と異なっています。");
}

public static class CollectionExtentions
{
    public static string Dump(this IEnumerable<string> texts) => string.Join(", ", texts);
}
