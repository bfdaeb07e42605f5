using System.Diagnostics.CodeAnalysis;

namespace Kiv.Protocol;

/// <summary>Everything a server's answer is made of. Wire members stay as decoded; this makes their typed views ready.</summary>
public interface IResponsePacket
{
    void OnAfterDeserialize(ApiResponseMeta header);
}

/// <summary>
/// Base of all records. One line declares a member: of <c>[Wire(1)] public int teamId;</c> the build makes the view <c>TeamId</c>,
/// and converts the records inside of this one. What a record writes by hand is a view that says more than its wire member.
/// </summary>
public abstract class ResponseEntity : IResponsePacket
{
    TimeZoneCode _zone;

    public virtual void OnAfterDeserialize(ApiResponseMeta header)
    {
        _zone = header.timeZoneCode;
        ConvertMembers(header);
    }

    protected virtual void ConvertMembers(ApiResponseMeta header)
    {
    }

    /// <summary>The wall clock of the answer's time zone.</summary>
    protected DateTime WallClock(long unixTime) => ApiTimeUtil.ToDateTime(unixTime, _zone);
}

public static class IResponsePacketExtentions
{
    // What did not come with an answer has no header: its times are UTC.
    [return: NotNullIfNotNull(nameof(record))]
    public static T? DeserializeOrDefault<T>(this T? record, ApiResponseMeta? header = null) where T : class, IResponsePacket
    {
        record?.OnAfterDeserialize(header ?? new());
        return record;
    }

    [return: NotNullIfNotNull(nameof(list))]
    public static List<T>? DeserializeOrDefault<T>(this List<T>? list, ApiResponseMeta? header = null) where T : class, IResponsePacket
    {
        if (list != null)
            foreach (var record in list)
                record?.DeserializeOrDefault(header);
        return list;
    }

    internal static List<TCode> ToCodes<TCode>(this List<int> numbers) where TCode : struct, Enum =>
        numbers.ConvertAll(number => (TCode)Enum.ToObject(typeof(TCode), number));

    /// <summary>The rows by key; of two rows with one key the later one stays.</summary>
    internal static Dictionary<TKey, TRow> ToMap<TKey, TRow>(this List<TRow> rows, Func<TRow, TKey> key) where TKey : notnull
    {
        var map = new Dictionary<TKey, TRow>(rows.Count);
        foreach (var row in rows)
            map[key(row)] = row;
        return map;
    }
}
