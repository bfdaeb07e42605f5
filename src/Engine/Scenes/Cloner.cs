/*
 * Copies a tree of scene objects together with the component fields that SerialisedFields selects.
 * Clone works in two passes: Copy builds the objects and components and notes each original with
 * its copy in one map, then CopyFields fills the components. The order matters, because a field
 * may point anywhere in the tree and can be redirected only once its target has a copy. CopyPlan
 * divides the fields of a class into plain ones, assigned by a compiled delegate, and deep ones,
 * which pass through CopyValue.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Kiv.Engine.Scenes;

/// <summary>A plain record that belongs to the component that holds it, and is copied with it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OwnedDataAttribute : Attribute;

/// <summary>The fields of a component that templates may set and clones copy: public ones, and those that begin with "m_".</summary>
public static class SerialisedFields
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> Known = new();

    public static FieldInfo[] Of(Type type) => Known.GetOrAdd(type, static type =>
    {
        var fields = new List<FieldInfo>();
        // Climbs class by class because reflection does not hand out the private fields of base
        // classes. It stops at EngineObject, whose own fields are therefore not copied, and
        // readonly fields are left out too.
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
        // Compares by reference, so that two records with equal contents still get a copy each.
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var clone = Copy(template, copies);
        // Walks a snapshot, since CopyFields adds owned records to the map on the way.
        foreach (var (from, to) in copies.ToArray())
            if (from is Component)
                CopyFields(from, to, copies);
        if (parent is not null)
            clone.SetParent(parent, false);
        return clone;
    }

    public static T Clone<T>(this T template, SceneObject? parent = null) where T : Component
    {
        // The position is what links original and copy, so the copy's components must keep the
        // original's order. The whole owner is cloned with its children, not this component alone.
        var index = template.Owner.Components.ToList().IndexOf(template);
        return (T)template.Owner.Clone(parent).Components[index];
    }

    static SceneObject Copy(SceneObject from, Dictionary<object, object> copies)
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

    static void CopyFields(object from, object to, Dictionary<object, object> copies)
    {
        var plan = CopyPlan.Of(from.GetType());
        plan.CopyPlain(from, to);
        foreach (var field in plan.Deep)
            field.SetValue(to, CopyValue(field.GetValue(from), copies));
    }

    static object? CopyValue(object? value, Dictionary<object, object> copies)
    {
        switch (value)
        {
            case null or string:
                return value;
            case EngineObject:
                // A target inside the tree has an entry in the map; one outside has none and stays
                // as it is.
                return copies.GetValueOrDefault(value, value);
            case RectTransform rect:
                // Rects are not in the map themselves, so the way to the copy leads through their
                // owner.
                return copies.TryGetValue(rect.Owner, out var owner) ? ((SceneObject)owner).Rect : rect;
            // A delegate would go on calling the targets of the original, so the copy begins
            // without.
            case Delegate:
                return null;
            case Array array:
                var newArray = (Array)array.Clone();
                for (var i = 0; i < newArray.Length; i++)
                    newArray.SetValue(CopyValue(array.GetValue(i), copies), i);
                return newArray;
            // Takes exactly List<T>. Other collections, such as a Dictionary, fall through and are
            // shared by original and copy.
            case IList list when value.GetType().IsGenericType && value.GetType().GetGenericTypeDefinition() == typeof(List<>):
                var newList = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in list)
                    newList.Add(CopyValue(item, copies));
                return newList;
        }
        if (!CopyPlan.IsOwnedData(value.GetType()))
            return value;
        if (copies.TryGetValue(value, out var known))
            return known;
        var copy = Activator.CreateInstance(value.GetType(), true)!;
        // Noted before its fields are filled, so that two records pointing at each other do not
        // recurse for ever, and two fields holding the same record share one copy.
        copies.Add(value, copy);
        CopyFields(value, copy, copies);
        return copy;
    }
}

/// <summary>How one class is copied: most fields by plain assignment, compiled once; the rest value by value.</summary>
sealed class CopyPlan
{
    static readonly ConcurrentDictionary<Type, CopyPlan> Known = new();
    static readonly ConcurrentDictionary<Type, bool> OwnedData = new();

    CopyPlan(Type type)
    {
        var fields = SerialisedFields.Of(type);
        // Decided by the declared type, not by what a field holds at the moment, so one plan
        // serves all instances of the class.
        Deep = [.. fields.Where(f => !IsPlain(f.FieldType))];
        var from = Expression.Parameter(typeof(object));
        var to = Expression.Parameter(typeof(object));
        var assignments = fields.Where(f => IsPlain(f.FieldType)).Select(f => (Expression)Expression.Assign(
            Expression.Field(Expression.Convert(to, f.DeclaringType!), f),
            Expression.Field(Expression.Convert(from, f.DeclaringType!), f)));
        // The closing empty expression gives the block something to hold when a class has no plain
        // fields.
        CopyPlain = Expression.Lambda<Action<object, object>>(Expression.Block([.. assignments, Expression.Empty()]), from, to).Compile();
    }

    public FieldInfo[] Deep { get; }
    public Action<object, object> CopyPlain { get; }

    public static CopyPlan Of(Type type) => Known.GetOrAdd(type, static type => new CopyPlan(type));
    public static bool IsOwnedData(Type type) => OwnedData.GetOrAdd(type, static type => type.IsDefined(typeof(OwnedDataAttribute), true));

    /// <summary>
    /// Plain means that assignment is enough: int, string, a non-generic struct, or a sealed class
    /// that is shared. An unsealed class is not plain, since the field may hold an owned subclass.
    /// Generic structs, arrays and lists take the deep way as well.
    /// </summary>
    static bool IsPlain(Type type) => type.IsPrimitive || type.IsEnum || type == typeof(string)
        || type.IsValueType && !type.IsGenericType
        || type.IsSealed && !type.IsArray && !IsOwnedData(type) && !typeof(EngineObject).IsAssignableFrom(type)
            && type != typeof(RectTransform) && !typeof(Delegate).IsAssignableFrom(type);
}
