/*
 * Builds classes at run time that mirror the packet types, so that the MessagePack library can be
 * measured on the same data. Of walks the public fields, calls itself for their types, and keeps
 * each finished class for the next request.
 */
using System.Reflection;
using System.Reflection.Emit;
using Kiv.Protocol;
using MessagePack;

namespace Kiv.Benchmarks;

/// <summary>Makes the class that one would write for the MessagePack library: the same members, marked with its own attributes.</summary>
static class LibraryTwin
{
    static readonly ModuleBuilder Module = AssemblyBuilder
        .DefineDynamicAssembly(new AssemblyName("Twins"), AssemblyBuilderAccess.Run).DefineDynamicModule("Twins");

    static readonly Dictionary<Type, Type> Twins = [];

    public static Type Of(Type type)
    {
        // A generic type becomes a list of the twin of its first argument, so
        // List<SkillResponseEntity> turns into a list of that entity's twin.
        if (type.IsGenericType)
            return typeof(List<>).MakeGenericType(Of(type.GetGenericArguments()[0]));
        if (type.IsValueType || type == typeof(string))
            return type;
        if (Twins.TryGetValue(type, out var known))
            return known;

        var twin = Module.DefineType(type.Name, TypeAttributes.Public | TypeAttributes.Sealed);
        // False asks for number keys instead of names; with the wire ids as keys, the library
        // writes arrays.
        twin.SetCustomAttribute(new CustomAttributeBuilder(typeof(MessagePackObjectAttribute).GetConstructor([typeof(bool)])!, [false]));
        foreach (var field in type.GetFields())
            if (field.GetCustomAttribute<WireAttribute>() is { } wire)
                twin.DefineField(field.Name, Of(field.FieldType), FieldAttributes.Public)
                    .SetCustomAttribute(new CustomAttributeBuilder(typeof(KeyAttribute).GetConstructor([typeof(int)])!, [wire.Id]));
        return Twins[type] = twin.CreateType();
    }
}
