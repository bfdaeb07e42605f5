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
