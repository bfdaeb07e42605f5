using System.Reflection;
using System.Runtime.CompilerServices;

namespace Kiv.Client.Core;

/// <summary>What reflection has found out once.</summary>
public static class Cache
{
    const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, MemberInfo[]> MembersInfoCaches = [];

    /// <summary>The properties and fields that somebody wrote, those of the class itself before those of its bases.</summary>
    public static IReadOnlyList<MemberInfo> GetMembersInfo(Type type)
    {
        if (MembersInfoCaches.TryGetValue(type, out var known))
            return known;
        var owners = new List<Type>();
        for (var owner = type; owner != null && owner != typeof(object); owner = owner.BaseType)
            owners.Add(owner);
        return MembersInfoCaches[type] =
        [
            .. owners.SelectMany(owner => owner.GetProperties(Own))
                .Where(property => property.CanRead && property.GetIndexParameters().Length == 0),
            .. owners.SelectMany(owner => owner.GetFields(Own)).Where(field => !field.IsDefined(typeof(CompilerGeneratedAttribute))),
        ];
    }
}
