using System.Reflection;

namespace Kiv.Protocol;

/// <summary>The text under which an enumeration member is shown.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Enum)]
public sealed class AliasAttribute(string alias) : Attribute
{
    public string alias { get; set; } = alias;
}

/// <summary>The text under which a row of the season details is shown.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StringValue(string value) : Attribute
{
    public string Value { get; } = value;
}

public static class AliasAttributeExtention
{
    /// <summary>The alias of a member, or its name when it has none.</summary>
    public static string GetAlias(this Enum value) => value.Attribute<AliasAttribute>()?.alias ?? value.ToString();

    internal static T? Attribute<T>(this Enum value) where T : Attribute =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<T>();
}

public static class StringEnum
{
    /// <summary>The text of a member, or null when it has none.</summary>
    public static string? GetStringValue(this Enum value) => value.Attribute<StringValue>()?.Value;
}
