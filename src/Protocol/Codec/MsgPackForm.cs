/*
 * Writes and reads records as MessagePack arrays, in which a member is known by its position and
 * no names are sent. Write and Read use the delegates in Routines, which are compiled from
 * expression trees at the first use of a type and call the same two methods for nested records and
 * lists. When read, records and lists pass through Enter and Leave, which count the depth in the
 * reader, so the two calls must stay paired. Arrays shorter or longer than the type's own member
 * list are accepted.
 */
using System.Linq.Expressions;
using System.Reflection;
using MessagePack;

namespace Kiv.Protocol;

/// <summary>
/// The array form: every record is an array with its members at their ids.
/// Each type's routines are compiled once, from its <see cref="WireAttribute"/>s.
/// </summary>
static class MsgPackForm
{
    public delegate void Writer<T>(ref MessagePackWriter writer, T value);
    public delegate T Reader<T>(ref MessagePackReader reader);

    static readonly Dictionary<Type, string> Readers = new()
    {
        [typeof(bool)] = nameof(MessagePackReader.ReadBoolean),
        [typeof(byte)] = nameof(MessagePackReader.ReadByte),
        [typeof(int)] = nameof(MessagePackReader.ReadInt32),
        [typeof(long)] = nameof(MessagePackReader.ReadInt64),
        [typeof(float)] = nameof(MessagePackReader.ReadSingle),
        [typeof(double)] = nameof(MessagePackReader.ReadDouble),
        [typeof(string)] = nameof(MessagePackReader.ReadString),
    };

    public static void Write<T>(ref MessagePackWriter writer, T value) => Routines<T>.Write(ref writer, value);

    public static T Read<T>(ref MessagePackReader reader) => Routines<T>.Read(ref reader);

    static class Routines<T>
    {
        public static readonly Writer<T> Write = CompileWriter<T>();
        public static readonly Reader<T> Read = CompileReader<T>();
    }

    static Writer<T> CompileWriter<T>()
    {
        if (WireMembers.IsList(typeof(T)))
            return Generic(nameof(WriteList), typeof(T).GetGenericArguments()[0]).CreateDelegate<Writer<T>>();

        var writer = Expression.Parameter(typeof(MessagePackWriter).MakeByRefType(), "writer");
        var value = Expression.Parameter(typeof(T), "value");
        return Expression.Lambda<Writer<T>>(IsLeaf(typeof(T)) ? WriteValue(writer, value) : WriteRecord(writer, value), writer, value)
            .Compile();
    }

    static Expression WriteRecord(Expression writer, Expression value)
    {
        // The array is as long as the highest id plus one: ids 0, 1 and 3 give a header of 4 and a
        // nil in the third place. Header and steps must agree, or a reader would take the values
        // that follow for members.
        var members = WireMembers.Of(value.Type);
        var nil = Expression.Call(writer, nameof(MessagePackWriter.WriteNil), null);
        var steps = members.Select(member => member == null ? nil : WriteValue(writer, Expression.Field(value, member)))
            .Prepend(Expression.Call(writer, nameof(MessagePackWriter.WriteArrayHeader), null, Expression.Constant(members.Length)));
        return Expression.IfThenElse(Expression.ReferenceEqual(value, Expression.Constant(null)), nil, Expression.Block(steps));
    }

    static Expression WriteValue(Expression writer, Expression value)
    {
        var type = WireMembers.WireTypeOf(value.Type);
        // A nested type is reached through Write and not through its delegate, which does not
        // exist yet while a type that contains itself is being compiled.
        return IsLeaf(type)
            ? Expression.Call(writer, typeof(MessagePackWriter).GetMethod(nameof(MessagePackWriter.Write), [type])!,
                Expression.Convert(value, type))
            : Expression.Call(Generic(nameof(Write), type), writer, value);
    }

    static void WriteList<T>(ref MessagePackWriter writer, List<T>? list)
    {
        if (list == null)
        {
            writer.WriteNil();
            return;
        }
        writer.WriteArrayHeader(list.Count);
        var write = Routines<T>.Write;
        foreach (var item in list)
            write(ref writer, item);
    }

    static Reader<T> CompileReader<T>()
    {
        if (WireMembers.IsList(typeof(T)))
            return Generic(nameof(ReadList), typeof(T).GetGenericArguments()[0]).CreateDelegate<Reader<T>>();

        var reader = Expression.Parameter(typeof(MessagePackReader).MakeByRefType(), "reader");
        return Expression.Lambda<Reader<T>>(IsLeaf(typeof(T)) ? ReadValue(reader, typeof(T)) : ReadRecord(reader, typeof(T)), reader)
            .Compile();
    }

    // A member that the array is too short for, and a nil number, keep the value that the constructor gave.
    static Expression ReadRecord(Expression reader, Type type)
    {
        var members = WireMembers.Of(type);
        var record = Expression.Variable(type, "record");
        var count = Expression.Variable(typeof(int), "count");
        var end = Expression.Label("end");
        // TryReadNil consumes the nil that it finds, so a place in the array may be asked only
        // once. The expression is used both for the record as a whole and for its members of value
        // types.
        var tryReadNil = Expression.Call(reader, nameof(MessagePackReader.TryReadNil), null);

        var steps = new List<Expression>
        {
            Expression.Assign(count, Expression.Call(typeof(MsgPackForm), nameof(Enter), null, reader)),
            Expression.Assign(record, Expression.New(type)),
        };
        for (var id = 0; id < members.Length; id++)
        {
            // With five members and a count of 3, the jump is taken at id 3, and the members at 3
            // and 4 stay as constructed. With a count of 7 all five are read, and Leave skips the
            // other two.
            steps.Add(Expression.IfThen(Expression.Equal(count, Expression.Constant(id)), Expression.Goto(end)));
            if (members[id] is not { } member)
            {
                // An unused id still takes up a place, whatever the sender put there.
                steps.Add(Expression.Call(reader, nameof(MessagePackReader.Skip), null));
                continue;
            }
            var set = Expression.Assign(Expression.Field(record, member), ReadValue(reader, member.FieldType));
            // Strings, lists and records read the nil themselves, and the member is overwritten
            // with null.
            steps.Add(member.FieldType.IsValueType ? Expression.IfThen(Expression.Not(tryReadNil), set) : set);
        }
        steps.Add(Expression.Label(end));
        // The difference is negative for a short array; Leave then skips nothing but still lowers
        // the depth.
        steps.Add(Expression.Call(typeof(MsgPackForm), nameof(Leave), null, reader,
            Expression.Subtract(count, Expression.Constant(members.Length))));
        steps.Add(record);

        return Expression.Condition(tryReadNil, Expression.Default(type), Expression.Block([record, count], steps));
    }

    static Expression ReadValue(Expression reader, Type type)
    {
        var wireType = WireMembers.WireTypeOf(type);
        return IsLeaf(wireType)
            ? Expression.Convert(Expression.Call(reader, Readers[wireType], null), type)
            : Expression.Call(Generic(nameof(Read), type), reader);
    }

    /// <summary>
    /// A header that claims a million elements reserves room for 1024, and the list grows as
    /// elements are really read.
    /// </summary>
    static List<T>? ReadList<T>(ref MessagePackReader reader)
    {
        if (reader.TryReadNil())
            return null;
        var count = Enter(ref reader);
        // The room is not taken on the sender's word alone.
        var list = new List<T>(Math.Min(count, 1024));
        var read = Routines<T>.Read;
        for (var i = 0; i < count; i++)
            list.Add(read(ref reader));
        Leave(ref reader, 0);
        return list;
    }

    /// <summary>
    /// The depth is raised before it is compared: level 64 passes, and level 65 throws before its
    /// header is read. Lists count as levels just like records.
    /// </summary>
    static int Enter(ref MessagePackReader reader) =>
        ++reader.Depth <= ObjectParser.MaxDepth ? reader.ReadArrayHeader() : throw new FormatException("The body is nested too deeply.");

    static void Leave(ref MessagePackReader reader, int unknownMembers)
    {
        for (; unknownMembers > 0; unknownMembers--)
            reader.Skip();
        reader.Depth--;
    }

    static bool IsLeaf(Type type) => Readers.ContainsKey(WireMembers.WireTypeOf(type));

    /// <summary>
    /// Searches by name alone, so the methods asked for here must not be overloaded.
    /// </summary>
    static MethodInfo Generic(string name, Type type) =>
        typeof(MsgPackForm).GetMethod(name, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!.MakeGenericMethod(type);
}
