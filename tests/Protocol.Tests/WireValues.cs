using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Kiv.Protocol.Tests;

/// <summary>
/// Fills the wire members of any packet with values that occur nowhere else in it, and writes them out as text to compare.
/// </summary>
sealed class WireValues
{
    int _next = 1;

    public static IEnumerable<Type> PacketTypes => typeof(ApiRequestMeta).Assembly.GetTypes()
        .Where(type => type is { IsClass: true, IsAbstract: false, IsGenericTypeDefinition: false }
                       && (typeof(IResponsePacket).IsAssignableFrom(type) || typeof(IApiRequest).IsAssignableFrom(type)));

    public static IEnumerable<FieldInfo> MembersOf(Type type)
    {
        for (var owner = type; owner != null; owner = owner.BaseType)
            foreach (var field in owner.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (field.IsDefined(typeof(WireAttribute)))
                    yield return field;
    }

    public object Filled(Type type, int depth = 0)
    {
        var packet = ObjectParser.Create(type);
        foreach (var member in MembersOf(type))
            member.SetValue(packet, Value(member.FieldType, depth));
        return packet;
    }

    object? Value(Type type, int depth)
    {
        if (type == typeof(int))
            return _next++;
        if (type == typeof(long))
            return 1_700_000_000L + _next++;
        if (type == typeof(float))
            return _next++ + 0.25f;
        if (type == typeof(double))
            return _next++ + 0.1;
        if (type == typeof(byte))
            return (byte)_next++;
        if (type == typeof(bool))
            return _next++ % 2 == 1;
        if (type == typeof(string))
            return (_next++).ToString();
        if (type.IsEnum)
            return Enum.ToObject(type, _next++);
        if (type.IsGenericType)
        {
            var list = (IList)Activator.CreateInstance(type)!;
            for (var i = 0; i < 2 && depth < 5; i++)
                list.Add(Value(type.GetGenericArguments()[0], depth + 1));
            return list;
        }
        return depth < 5 ? Filled(type, depth + 1) : null;
    }

    public static string Text(object? value)
    {
        var text = new StringBuilder();
        Append(value);
        return text.ToString();

        void Append(object? item)
        {
            RuntimeHelpers.EnsureSufficientExecutionStack();
            if (item is null or string || item.GetType().IsValueType)
                text.Append(item is string s ? $"\"{s}\"" : item ?? "null").Append(' ');
            else if (item is IList list)
            {
                text.Append("[ ");
                foreach (var element in list)
                    Append(element);
                text.Append("] ");
            }
            else
                foreach (var member in MembersOf(item.GetType()))
                {
                    text.Append(member.Name).Append('=');
                    Append(member.GetValue(item));
                }
        }
    }
}
