/*
 * Turns an object graph into indented text by reflection. DebugLog opens the root through
 * WriteMembers, which lists the readable members and hands each to WriteValue; that picks a form
 * from the declared type and comes back to WriteMembers for nested objects. WriteBlock does the
 * brackets, commas and indents for all of them. One StringBuilder and one path list travel down
 * the whole recursion, the path holding just the objects now open.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Kiv.Client.DevTools;

/// <summary>Writes an object and all that it holds as an indented text, to study data with.</summary>
public static class ObjectDumpLog
{
    /// <summary>
    /// Some objects lead to all others, and a property may make a new one at each look: from here on nothing more is opened.
    /// </summary>
    const int MostCharacters = 1_000_000;

    /// <summary>
    /// Null gives an empty pair of braces, as WriteMembers then has nothing to list.
    /// </summary>
    public static string DebugLog(object? data)
    {
        var text = new StringBuilder();
        WriteMembers(text, data, 0, []);
        return text.Append('\n').ToString();
    }

    /// <summary>
    /// The declared type chooses the form, so a null list still shows as an empty [ ]. Maps and
    /// lists must be tested before IsClass, as List&lt;int&gt; is a class too and would be opened
    /// member by member. What falls through, such as strings, DateTime, object and reflection
    /// types, is written in quotes.
    /// </summary>
    static void WriteValue(StringBuilder text, Type type, object? value, int depth, List<object> path)
    {
        if (Find(type, typeof(IDictionary<,>)) is { } map)
            WriteBlock(text, '{', '}', Entries(value as IDictionary), depth, entry =>
            {
                text.Append($"\"{Plain(entry.Key)}\" : ");
                WriteValue(text, map.GenericTypeArguments[1], entry.Value, depth + 1, path);
            });
        else if (Find(type, typeof(IList<>)) is { } list)
            WriteBlock(text, '[', ']', value as IEnumerable ?? Array.Empty<object>(), depth,
                item => WriteValue(text, list.GenericTypeArguments[0], item, depth + 1, path));
        else if (type.IsClass && type != typeof(string) && type != typeof(object) && !type.IsAssignableTo(typeof(MemberInfo)))
            WriteMembers(text, value, depth, path);
        else if (type.IsEnum
            || type == typeof(int) || type == typeof(long) || type == typeof(float) || type == typeof(double) || type == typeof(bool))
            text.Append(Plain(value));
        else
            text.Append($"\"{Plain(value)}\"");
    }

    /// <summary>
    /// An object that is null, already open above, or met past the character limit becomes empty
    /// braces. The limit is looked at only here, so the text can end longer than it.
    /// </summary>
    static void WriteMembers(StringBuilder text, object? data, int depth, List<object> path)
    {
        // What is being written already would go on for ever.
        var isOpen = data != null && text.Length < MostCharacters && !path.Exists(above => ReferenceEquals(above, data));
        if (isOpen)
            path.Add(data!);
        // Each member is read twice: once to drop those that fail, once for the value, so getters
        // run twice.
        WriteBlock(text, '{', '}',
            isOpen ? Cache.GetMembersInfo(data!.GetType()).Where(member => TryRead(member, data, out _)) : [], depth, member =>
        {
            text.Append($"\"{member.Name}\" : ");
            TryRead(member, data!, out var value);
            WriteValue(text, member is PropertyInfo property ? property.PropertyType : ((FieldInfo)member).FieldType,
                value, depth + 1, path);
        });
        // Popping lets the same object be written again under a sibling; only a loop back to an
        // ancestor is cut.
        if (isOpen)
            path.RemoveAt(path.Count - 1);
    }

    static void WriteBlock<T>(StringBuilder text, char open, char close, IEnumerable<T> items, int depth, Action<T> write)
    {
        text.Append(open);
        // The first item follows a plain line break and later ones a comma, so none trails.
        var separator = "\n";
        foreach (var item in items)
        {
            text.Append(separator).Append(' ', (depth + 1) * 4);
            write(item);
            separator = ",\n";
        }
        text.Append('\n').Append(' ', depth * 4).Append(close);
    }

    /// <summary>
    /// Cast makes the sequence generic, which leads the call to the overload above and not back
    /// here.
    /// </summary>
    static void WriteBlock(StringBuilder text, char open, char close, IEnumerable items, int depth, Action<object?> write) =>
        WriteBlock(text, open, close, items.Cast<object?>(), depth, write);

    /// <summary>A property that cannot be read now is left out.</summary>
    static bool TryRead(MemberInfo member, object data, out object? value)
    {
        try
        {
            value = member is PropertyInfo property ? property.GetValue(data) : ((FieldInfo)member).GetValue(data);
            return true;
        }
        catch (Exception e) when (e is TargetInvocationException or NotSupportedException or InvalidOperationException)
        {
            value = null;
            return false;
        }
    }

    static IEnumerable<DictionaryEntry> Entries(IDictionary? map)
    {
        if (map != null)
            foreach (DictionaryEntry entry in map)
                yield return entry;
    }

    /// <summary>Enumerations by their numbers.</summary>
    static string Plain(object? value) =>
        value is Enum number ? number.ToString("D") : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>
    /// GetInterfaces leaves out the type itself, so it is put in front for members declared as
    /// IList&lt;int&gt;.
    /// </summary>
    static Type? Find(Type type, Type generic) =>
        type.GetInterfaces().Prepend(type).FirstOrDefault(at => at.IsGenericType && at.GetGenericTypeDefinition() == generic);
}
