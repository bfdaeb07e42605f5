namespace Kiv.Protocol;

/// <summary>
/// Base of the records inside an answer. A view that only renames or casts its wire member reads it directly;
/// <see cref="OnAfterDeserialize"/> fills the ones that need the answer's header, and converts nested records.
/// </summary>
public abstract class ResponseEntity : IResponsePacket
{
    public virtual void OnAfterDeserialize(ApiResponseMeta header)
    {
    }
}

/// <summary>The conversions that typed views share.</summary>
static class WireConversions
{
    /// <summary>The wall clock of the answer's time zone.</summary>
    public static DateTime ToDateTime(this ApiResponseMeta header, long unixTime) => ApiTimeUtil.ToDateTime(unixTime, header.timeZoneCode);

    public static List<TCode> ToCodes<TCode>(this List<int> numbers) where TCode : struct, Enum =>
        numbers.ConvertAll(number => (TCode)Enum.ToObject(typeof(TCode), number));

    /// <summary>Converts the rows and keeps them by key; of two rows with one key the later one stays.</summary>
    public static Dictionary<TKey, TRow> ToMap<TKey, TRow>(this List<TRow> rows, ApiResponseMeta header, Func<TRow, TKey> key)
        where TKey : notnull
        where TRow : class, IResponsePacket
    {
        var map = new Dictionary<TKey, TRow>(rows.Count);
        foreach (var row in rows)
        {
            row.OnAfterDeserialize(header);
            map[key(row)] = row;
        }
        return map;
    }
}
