/*
 * Turns records, lists and simple values into JSON and back with delegates that are compiled from
 * expression trees, a writer and a reader for each type. Write and Read go to the static fields of
 * Routines, whose initializer compiles the pair when a type is first used; nested records and
 * lists come back through the same two methods. Reading a record goes through Record, which
 * matches property names to members and hands the value to a compiled switch. A reading routine
 * starts on the first token of its value and must stop on the last one, since the loops around it
 * then call Read themselves.
 */
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;

namespace Kiv.Protocol;

/// <summary>
/// The object form: every record is an object with its members under their names. Compiled like <see cref="MsgPackForm"/>.
/// </summary>
static class JsonForm
{
    public delegate void Writer<T>(Utf8JsonWriter writer, T value);
    public delegate T Reader<T>(ref Utf8JsonReader reader);
    delegate void MemberReader<T>(ref Utf8JsonReader reader, T record, int member);

    /// <summary>
    /// Holds method names: the reader, the writer of a bare value, and the writer that takes the
    /// property name too. A type that is neither a key here, nor an enum over one, nor a List is
    /// treated as a record and must be a class, because Record has that constraint.
    /// </summary>
    static readonly Dictionary<Type, (string Reader, string Writer, string NamedWriter)> Leaves = new()
    {
        [typeof(bool)] = (nameof(Utf8JsonReader.GetBoolean), nameof(Utf8JsonWriter.WriteBooleanValue), nameof(Utf8JsonWriter.WriteBoolean)),
        [typeof(byte)] = (nameof(Utf8JsonReader.GetByte), nameof(Utf8JsonWriter.WriteNumberValue), nameof(Utf8JsonWriter.WriteNumber)),
        [typeof(int)] = (nameof(Utf8JsonReader.GetInt32), nameof(Utf8JsonWriter.WriteNumberValue), nameof(Utf8JsonWriter.WriteNumber)),
        [typeof(long)] = (nameof(Utf8JsonReader.GetInt64), nameof(Utf8JsonWriter.WriteNumberValue), nameof(Utf8JsonWriter.WriteNumber)),
        [typeof(float)] = (nameof(Utf8JsonReader.GetSingle), nameof(Utf8JsonWriter.WriteNumberValue), nameof(Utf8JsonWriter.WriteNumber)),
        [typeof(double)] = (nameof(Utf8JsonReader.GetDouble), nameof(Utf8JsonWriter.WriteNumberValue), nameof(Utf8JsonWriter.WriteNumber)),
        [typeof(string)] = (nameof(Utf8JsonReader.GetString), nameof(Utf8JsonWriter.WriteStringValue), nameof(Utf8JsonWriter.WriteString)),
    };

    public static void Write<T>(Utf8JsonWriter writer, T value) => Routines<T>.Write(writer, value);

    /// <summary>Reads the value whose first token the reader stands on.</summary>
    public static T Read<T>(ref Utf8JsonReader reader) => Routines<T>.Read(ref reader);

    /// <summary>Overwrites the members that the object names; the reader stands on its first token.</summary>
    public static void Fill<T>(ref Utf8JsonReader reader, T record) where T : class => Record<T>.Fill(ref reader, record);

    /// <summary>Compiles what values of this type, and all that can stand in them, are written and read with.</summary>
    public static void Prepare(Type type, HashSet<Type> prepared)
    {
        // The set ends the recursion: a record that holds a list of its own type meets itself here
        // and returns.
        if (!prepared.Add(type))
            return;
        RuntimeHelpers.RunClassConstructor(typeof(Routines<>).MakeGenericType(type).TypeHandle);
        if (WireMembers.IsList(type))
            Prepare(type.GetGenericArguments()[0], prepared);
        else if (!Leaves.ContainsKey(WireMembers.WireTypeOf(type)))
        {
            // Routines only binds a delegate to Record's Read, which does not run Record's
            // initializer; without this line the member switch would be compiled at the first
            // read.
            RuntimeHelpers.RunClassConstructor(typeof(Record<>).MakeGenericType(type).TypeHandle);
            foreach (var member in WireMembers.Of(type).OfType<FieldInfo>())
                Prepare(member.FieldType, prepared);
        }
    }

    /// <summary>
    /// One initializer fills both fields, so the first write of a type compiles its reader as well.
    /// If compiling throws, the runtime remembers it and later uses get a
    /// TypeInitializationException again.
    /// </summary>
    static class Routines<T>
    {
        public static readonly Writer<T> Write = CompileWriter<T>();
        public static readonly Reader<T> Read = CompileReader<T>();
    }

    static class Record<T> where T : class
    {
        /// <summary>
        /// OfType drops the nulls that stand for unused ids, so an index here is a position and not
        /// an id: ids 0, 1 and 3 become 0, 1 and 2. Names and the cases of ReadMember share this
        /// index. Static fields are initialized from top to bottom, so Members must stay first.
        /// </summary>
        static readonly FieldInfo[] Members = [.. WireMembers.Of(typeof(T)).OfType<FieldInfo>()];
        static readonly byte[][] Names = [.. Members.Select(member => Encoding.UTF8.GetBytes(member.Name))];
        static readonly MemberReader<T> ReadMember = CompileMemberReader<T>(Members);

        public static T? Read(ref Utf8JsonReader reader)
        {
            if (reader.TokenType == JsonTokenType.Null)
                return null;
            if (reader.TokenType != JsonTokenType.StartObject)
                throw new FormatException($"{typeof(T).Name} must be an object, not {reader.TokenType}.");

            var record = WireMembers.Maker<T>.New();
            Fill(ref reader, record);
            return record;
        }

        /// <summary>
        /// Members are assigned as they come, so a name that occurs twice is assigned twice. A
        /// nested record or list is read anew and replaces the old one as a whole; nothing inside
        /// it is merged.
        /// </summary>
        public static void Fill(ref Utf8JsonReader reader, T record)
        {
            var expected = 0;
            while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
            {
                var member = Find(ref reader, expected);
                reader.Read();
                // Skip passes over a whole object or array and does nothing on a plain value, so
                // the next Read reaches the following name or the end.
                if (member < 0)
                    reader.Skip();
                else
                {
                    ReadMember(ref reader, record, member);
                    expected = member + 1;
                }
            }
        }

        // Members nearly always arrive in the order of their ids.
        static int Find(ref Utf8JsonReader reader, int expected)
        {
            // With four members and expected at 2, the order of comparison is 2, 3, 0, 1. An
            // unknown name is compared with all four and leaves expected as it was.
            for (var i = expected; i < Names.Length; i++)
                if (reader.ValueTextEquals(Names[i]))
                    return i;
            for (var i = 0; i < expected; i++)
                if (reader.ValueTextEquals(Names[i]))
                    return i;
            return -1;
        }
    }

    static Writer<T> CompileWriter<T>()
    {
        if (WireMembers.IsList(typeof(T)))
            return Generic(nameof(WriteList), typeof(T).GetGenericArguments()[0]).CreateDelegate<Writer<T>>();

        var writer = Expression.Parameter(typeof(Utf8JsonWriter), "writer");
        var value = Expression.Parameter(typeof(T), "value");
        Expression body;
        if (Leaves.TryGetValue(WireMembers.WireTypeOf(typeof(T)), out var leaf))
        {
            var type = WireMembers.WireTypeOf(typeof(T));
            // Convert turns an enum into its number, so PacketEncryptCode.ON is written as 1.
            body = Expression.Call(writer, typeof(Utf8JsonWriter).GetMethod(leaf.Writer, [type])!, Expression.Convert(value, type));
        }
        else
            body = WriteRecord(writer, value);
        return Expression.Lambda<Writer<T>>(body, writer, value).Compile();
    }

    static Expression WriteRecord(Expression writer, Expression value)
    {
        var steps = WireMembers.Of(value.Type).OfType<FieldInfo>()
            .Select(member => WriteMember(writer, Expression.Field(value, member), member.Name))
            .Prepend(Expression.Call(writer, nameof(Utf8JsonWriter.WriteStartObject), null))
            .Append(Expression.Call(writer, nameof(Utf8JsonWriter.WriteEndObject), null));
        // A null record becomes the JSON word null, which Record.Read turns back into null. The
        // steps follow the order of ids, the order in which Find guesses first.
        return Expression.IfThenElse(
            Expression.ReferenceEqual(value, Expression.Constant(null)),
            Expression.Call(writer, nameof(Utf8JsonWriter.WriteNullValue), null),
            Expression.Block(steps));
    }

    static Expression WriteMember(Expression writer, Expression value, string memberName)
    {
        var name = Expression.Constant(JsonEncodedText.Encode(memberName));
        var type = WireMembers.WireTypeOf(value.Type);
        // Strings go to WriteText, which may split them. Records and lists are written through a
        // call to Write instead of their delegate: a type that contains itself is still being
        // compiled at this point, and its delegate does not exist yet.
        return type != typeof(string) && Leaves.TryGetValue(type, out var leaf)
            ? Expression.Call(writer, typeof(Utf8JsonWriter).GetMethod(leaf.NamedWriter, [typeof(JsonEncodedText), type])!,
                name, Expression.Convert(value, type))
            : Expression.Block(
                Expression.Call(writer,
                    typeof(Utf8JsonWriter).GetMethod(nameof(Utf8JsonWriter.WritePropertyName), [typeof(JsonEncodedText)])!, name),
                type == typeof(string)
                    ? Expression.Call(typeof(JsonForm), nameof(WriteText), null, writer, value)
                    : Expression.Call(Generic(nameof(Write), type), writer, value));
    }

    /// <summary>A text of millions of characters, the writer would want to hold three times over.</summary>
    static void WriteText(Utf8JsonWriter writer, string? text)
    {
        // A text of 20000 characters goes out as 8192, 8192 and 3616, and the final flag on the
        // last piece closes the string. At exactly 16384 the second piece is the final one, as
        // 8192 + 8192 reaches the length.
        const int Piece = 8192;
        if (text is null || text.Length <= Piece)
        {
            writer.WriteStringValue(text);
            return;
        }
        for (var at = 0; at < text.Length; at += Piece)
        {
            writer.WriteStringValueSegment(text.AsSpan(at, Math.Min(Piece, text.Length - at)), isFinalSegment: at + Piece >= text.Length);
            // Hands the piece on to the stream or buffer, so that the pieces do not pile up in the
            // writer itself.
            writer.Flush();
        }
    }

    static void WriteList<T>(Utf8JsonWriter writer, List<T>? list)
    {
        if (list == null)
        {
            writer.WriteNullValue();
            return;
        }
        writer.WriteStartArray();
        var write = Routines<T>.Write;
        foreach (var item in list)
            write(writer, item);
        writer.WriteEndArray();
    }

    static Reader<T> CompileReader<T>()
    {
        if (WireMembers.IsList(typeof(T)))
            return Generic(nameof(ReadList), typeof(T).GetGenericArguments()[0]).CreateDelegate<Reader<T>>();
        if (!Leaves.ContainsKey(WireMembers.WireTypeOf(typeof(T))))
            return typeof(Record<>).MakeGenericType(typeof(T)).GetMethod("Read")!.CreateDelegate<Reader<T>>();

        var reader = Expression.Parameter(typeof(Utf8JsonReader).MakeByRefType(), "reader");
        return Expression.Lambda<Reader<T>>(ReadValue(reader, typeof(T)), reader).Compile();
    }

    // A null number keeps the value that the constructor gave, like an absent one.
    static MemberReader<T> CompileMemberReader<T>(FieldInfo[] members)
    {
        var reader = Expression.Parameter(typeof(Utf8JsonReader).MakeByRefType(), "reader");
        var record = Expression.Parameter(typeof(T), "record");
        var index = Expression.Parameter(typeof(int), "member");
        // GetInt32 and its like throw on a null token, hence this check for value types. Strings,
        // lists and records accept null, and the member then becomes null.
        var notNull = Expression.NotEqual(Expression.Property(reader, nameof(Utf8JsonReader.TokenType)),
            Expression.Constant(JsonTokenType.Null));
        var cases = members.Select((member, i) =>
        {
            Expression set = Expression.Assign(Expression.Field(record, member), ReadValue(reader, member.FieldType));
            // The block is typed void because an assignment has the type of its field, while the
            // cases of a switch must agree in type.
            return Expression.SwitchCase(
                Expression.Block(typeof(void), member.FieldType.IsValueType ? Expression.IfThen(notNull, set) : set),
                Expression.Constant(i));
        }).ToArray();
        // Without members Find gives -1 for any name, so the empty routine is not called.
        Expression body = cases.Length == 0 ? Expression.Empty() : Expression.Switch(index, cases);
        return Expression.Lambda<MemberReader<T>>(body, reader, record, index).Compile();
    }

    /// <summary>
    /// The number is converted back to an enum without a check, so one that has no name in the enum
    /// passes.
    /// </summary>
    static Expression ReadValue(Expression reader, Type type) =>
        Leaves.TryGetValue(WireMembers.WireTypeOf(type), out var leaf)
            ? Expression.Convert(Expression.Call(reader, leaf.Reader, null), type)
            : Expression.Call(Generic(nameof(Read), type), reader);

    static List<T>? ReadList<T>(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.Null)
            return null;
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new FormatException($"A list must be an array, not {reader.TokenType}.");
        var list = new List<T>();
        var read = Routines<T>.Read;
        // Elements get no null check: a null in a list of numbers throws, while in a list of
        // strings or records it is added as null.
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            list.Add(read(ref reader));
        return list;
    }

    /// <summary>
    /// Searches by name alone, so Write, Read, WriteList and ReadList must not be overloaded:
    /// GetMethod throws when two methods match.
    /// </summary>
    static MethodInfo Generic(string name, Type type) =>
        typeof(JsonForm).GetMethod(name, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!.MakeGenericMethod(type);
}
