/*
 * Turns requests into editable JSON and back. Write joins the body with the address fields that
 * ApiPath names, in a single object; Read creates a new request, fills the body from the text and
 * then sets the same address fields. Both sides must ask ApiPath.FieldsOf, or a value would be
 * shown and not sent.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kiv.Protocol;

namespace Kiv.Client.DevTools;

/// <summary>Every request of the protocol as a text to edit: what stands in its body, and in its address.</summary>
public static class RequestForm
{
    static readonly JsonSerializerOptions Indented = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// Found once by reflection, so a new request class appears by itself. The dropdown relies on
    /// the order staying fixed.
    /// </summary>
    public static IReadOnlyList<Type> Requests { get; } =
    [
        .. typeof(IApiRequest).Assembly.GetTypes()
            .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IApiRequest)))
            .OrderBy(type => type.Name, StringComparer.Ordinal),
    ];

    /// <summary>What the request says when nothing is filled in.</summary>
    public static string Write(Type requestType) => Write((IApiRequest)ObjectParser.Create(requestType));

    public static string Write(IApiRequest request)
    {
        var form = JsonNode.Parse(ObjectParser.SerializeToJson(request))!.AsObject();
        foreach (var field in ApiPath.FieldsOf(request))
            form[field.Name] = JsonSerializer.SerializeToNode(field.GetValue(request), field.FieldType);
        return Indent(form);
    }

    /// <exception cref="FormatException">The text cannot be read.</exception>
    public static IApiRequest Read(Type requestType, string text)
    {
        var request = (IApiRequest)ObjectParser.Create(requestType);
        try
        {
            request.Fill(text);
            var form = JsonNode.Parse(text)!;
            // A field that is missing from the text, or null in it, keeps the value the new
            // request was created with.
            foreach (var field in ApiPath.FieldsOf(request))
                if (form[field.Name] is { } value)
                    field.SetValue(request, value.Deserialize(field.FieldType));
            return request;
        }
        catch (Exception e) when (e is PacketFormatException or JsonException)
        {
            // Gives callers one exception to catch for both kinds of unreadable text.
            throw new FormatException(e.Message, e);
        }
    }

    public static string Indent(JsonNode? json) => json?.ToJsonString(Indented) ?? "null";
}
