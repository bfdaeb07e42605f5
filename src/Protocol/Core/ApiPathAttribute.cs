namespace Kiv.Protocol;

/// <summary>
/// The address of a request after "kiv/api/"; {names} stand for fields of the request:
/// <c>[ApiPath("team/info/{teamId}")]</c>. The client writes the address from it, the server reads it back.
/// A request with several addresses names the field and value that choose each one:
/// <c>[ApiPath("match/score/practice/{teamId}/{seriesId}", When = nameof(matchTypeCode), Is = 2)]</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class ApiPathAttribute(string template) : Attribute
{
    public string Template { get; } = template;
    public string? When { get; set; }
    public long Is { get; set; }
}
