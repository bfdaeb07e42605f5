using System.Linq.Expressions;
using System.Reflection;

namespace Kiv.Protocol;

/// <summary>
/// Marks a field that travels. <paramref name="id"/> is its place in the array form;
/// in the object form the field's own name is the key. Gaps between ids are sent as nil.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WireAttribute(int id) : Attribute
{
    public int Id { get; } = id;
}

/// <summary>What the codec's compiled routines need to know of a record's type.</summary>
static class WireMembers
{
    /// <summary>The members of a record in the order of their ids, inherited ones included; an id without a member is null.</summary>
    public static FieldInfo?[] Of(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var fields = new SortedDictionary<int, FieldInfo>();
        for (var owner = type; owner != null; owner = owner.BaseType)
            foreach (var field in owner.GetFields(own))
                if (field.GetCustomAttribute<WireAttribute>() is { } wire && !fields.TryAdd(wire.Id, field))
                    throw new InvalidOperationException(
                        $"{type.Name}: {field.Name} and {fields[wire.Id].Name} have the same id {wire.Id}.");

        var members = new FieldInfo?[fields.Count == 0 ? 0 : fields.Keys.Last() + 1];
        foreach (var (id, field) in fields)
            members[id] = field;
        return members;
    }

    public static class Maker<T>
    {
        public static readonly Func<T> New = Expression.Lambda<Func<T>>(Expression.New(typeof(T))).Compile();
    }

    public static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    public static Type WireTypeOf(Type type) => type.IsEnum ? Enum.GetUnderlyingType(type) : type;
}
