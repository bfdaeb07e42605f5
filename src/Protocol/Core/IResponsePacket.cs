using System.Diagnostics.CodeAnalysis;

namespace Kiv.Protocol;

/// <summary>Everything a server's answer is made of. Wire members stay as decoded; this fills the typed views.</summary>
public interface IResponsePacket
{
    void OnAfterDeserialize(ApiResponseMeta header);
}

public static class IResponsePacketExtentions
{
    [return: NotNullIfNotNull(nameof(record))]
    public static T? DeserializeOrDefault<T>(this T? record, ApiResponseMeta header) where T : class, IResponsePacket
    {
        record?.OnAfterDeserialize(header);
        return record;
    }

    [return: NotNullIfNotNull(nameof(list))]
    public static List<T>? DeserializeOrDefault<T>(this List<T>? list, ApiResponseMeta header) where T : class, IResponsePacket
    {
        if (list != null)
            foreach (var record in list)
                record?.OnAfterDeserialize(header);
        return list;
    }
}
