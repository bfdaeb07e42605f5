using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Kiv.Protocol;

/// <summary>
/// How a request is sent and its address after "kiv/api/"; {names} stand for fields of the request:
/// <c>[ApiGet("team/info/{teamId}")]</c>. The client writes the address from it, the server reads it back.
/// A request with several addresses names the field and value that choose each one:
/// <c>[ApiGet("match/score/practice/{teamId}/{seriesId}", When = nameof(matchTypeCode), Is = 2)]</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public abstract class ApiPathAttribute(string template, bool isPost) : Attribute
{
    public string Template { get; } = template;
    public bool IsPost { get; } = isPost;
    public string? When { get; set; }
    public long Is { get; set; }
}

/// <summary>A request without a body: everything it says stands in the address.</summary>
public sealed class ApiGetAttribute(string template) : ApiPathAttribute(template, false);

/// <summary>A request whose wire members are the body.</summary>
public sealed class ApiPostAttribute(string template) : ApiPathAttribute(template, true);

/// <summary>Writes and reads the addresses that <see cref="ApiPathAttribute"/> declares.</summary>
public static class ApiPath
{
    const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly ConcurrentDictionary<Type, ApiPathAttribute[]> Paths = new();

    /// <summary>The addresses of a request class, those with a condition first.</summary>
    public static IReadOnlyList<ApiPathAttribute> PathsOf(Type requestType) => Paths.GetOrAdd(requestType, type =>
        type.GetCustomAttributes<ApiPathAttribute>(false).OrderBy(path => path.When == null).ToArray() is { Length: > 0 } paths
            ? paths
            : throw new InvalidOperationException($"{type.Name} has neither [ApiGet] nor [ApiPost]."));

    /// <summary>The fields that stand in the address or choose it.</summary>
    public static IEnumerable<FieldInfo> FieldsOf(IApiRequest request) => PathsOf(request.GetType())
        .SelectMany(path => path.Template.Split('/').Where(IsPlaceholder).Select(segment => segment[1..^1]).Prepend(path.When))
        .OfType<string>().Distinct().Select(name => FieldOf(request, name));

    /// <summary>The address of this request after "kiv/api/".</summary>
    public static string Of(IApiRequest request)
    {
        var path = PathsOf(request.GetType())
            .First(path => path.When == null || ToLong(FieldOf(request, path.When).GetValue(request)) == path.Is);
        var text = new StringBuilder();
        foreach (var segment in path.Template.Split('/'))
        {
            if (text.Length > 0)
                text.Append('/');
            text.Append(IsPlaceholder(segment)
                ? Uri.EscapeDataString(
                    Convert.ToString(ValueText(FieldOf(request, segment[1..^1]).GetValue(request)), CultureInfo.InvariantCulture) ?? "")
                : segment);
        }
        return text.ToString();
    }

    /// <summary>Fills the request's fields from an address it may have; false when the address is another one's.</summary>
    public static bool TryRead(ApiPathAttribute path, string address, IApiRequest request)
    {
        var template = path.Template.Split('/');
        var segments = address.Split('/');
        if (template.Length != segments.Length)
            return false;
        for (var i = 0; i < template.Length; i++)
        {
            if (!IsPlaceholder(template[i]))
            {
                if (template[i] != segments[i])
                    return false;
            }
            else if (!TrySet(request, template[i][1..^1], Uri.UnescapeDataString(segments[i])))
                return false;
        }
        return path.When == null || TrySet(request, path.When, path.Is.ToString(CultureInfo.InvariantCulture));
    }

    static bool TrySet(IApiRequest request, string name, string text)
    {
        var field = FieldOf(request, name);
        var type = field.FieldType.IsEnum ? Enum.GetUnderlyingType(field.FieldType) : field.FieldType;
        object? value = text;
        if (type == typeof(int))
            value = int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;
        else if (type == typeof(long))
            value = long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;
        if (value == null)
            return false;
        field.SetValue(request, field.FieldType.IsEnum ? Enum.ToObject(field.FieldType, value) : value);
        return true;
    }

    static bool IsPlaceholder(string segment) => segment.StartsWith('{');

    static object? ValueText(object? value) => value is Enum ? ToLong(value) : value;

    static long ToLong(object? value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);

    static FieldInfo FieldOf(IApiRequest request, string name) =>
        request.GetType().GetField(name, Fields) ?? throw new InvalidOperationException($"{request.GetType().Name} has no field {name}.");
}
