using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Kiv.Engine.Scenes;

/// <summary>A plain record that belongs to the component that holds it, and is copied with it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OwnedDataAttribute : Attribute;

/// <summary>The fields of a component that templates may set and clones copy: public ones, and those that begin with "m_".</summary>
public static class SerialisedFields
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Known = new();

    public static FieldInfo[] Of(Type type) => Known.GetOrAdd(type, static type =>
    {
        var fields = new List<FieldInfo>();
        for (var at = type; at is not null && at != typeof(EngineObject) && at != typeof(object); at = at.BaseType)
            fields.AddRange(at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(f => !f.IsInitOnly && (f.IsPublic || f.Name.StartsWith("m_", StringComparison.Ordinal))));
        return [.. fields];
    });
}

/// <summary>Copies an object tree. Links inside the tree lead to the copy, links out of it stay.</summary>
public static class Cloner
{
    public static SceneObject Clone(this SceneObject template, SceneObject? parent = null)
    {
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var clone = Copy(template, copies);
        foreach (var (from, to) in copies.ToArray())
            if (from is Component)
                CopyFields(from, to, copies);
        if (parent is not null)
            clone.SetParent(parent, false);
        return clone;
    }

    public static T Clone<T>(this T template, SceneObject? parent = null) where T : Component
    {
        var index = template.Owner.Components.ToList().IndexOf(template);
        return (T)template.Owner.Clone(parent).Components[index];
    }

    private static SceneObject Copy(SceneObject from, Dictionary<object, object> copies)
    {
        var to = new SceneObject(from.Name, null, from.ActiveSelf) { Tag = from.Tag };
        to.Rect.CopyFrom(from.Rect);
        copies.Add(from, to);
        foreach (var component in from.Components)
            copies.Add(component, to.AttachCopy(component.GetType()));
        foreach (var child in from.Children)
            Copy(child, copies).SetParent(to, false);
        return to;
    }

    private static void CopyFields(object from, object to, Dictionary<object, object> copies)
    {
        foreach (var field in SerialisedFields.Of(from.GetType()))
            field.SetValue(to, CopyValue(field.GetValue(from), copies));
    }

    private static object? CopyValue(object? value, Dictionary<object, object> copies)
    {
        switch (value)
        {
            case null or string:
                return value;
            case EngineObject:
                return copies.GetValueOrDefault(value, value);
            case Delegate:
                return null;
            case Array array:
                var newArray = (Array)array.Clone();
                for (var i = 0; i < newArray.Length; i++)
                    newArray.SetValue(CopyValue(array.GetValue(i), copies), i);
                return newArray;
            case IList list when value.GetType().IsGenericType && value.GetType().GetGenericTypeDefinition() == typeof(List<>):
                var newList = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in list)
                    newList.Add(CopyValue(item, copies));
                return newList;
        }
        if (!value.GetType().IsDefined(typeof(OwnedDataAttribute), true))
            return value;
        if (copies.TryGetValue(value, out var known))
            return known;
        var copy = Activator.CreateInstance(value.GetType(), true)!;
        copies.Add(value, copy);
        CopyFields(value, copy, copies);
        return copy;
    }
}
