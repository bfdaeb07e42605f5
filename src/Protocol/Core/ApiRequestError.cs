using System.Net;
using System.Text;

namespace Kiv.Protocol;

/// <summary>One finished HTTP exchange, whatever came of it.</summary>
public sealed class ApiExchange
{
    static readonly Dictionary<string, string> NoHeaders = new(StringComparer.OrdinalIgnoreCase);

    public int statusCode { get; init; }
    public bool isNetworkError { get; init; }

    /// <summary>The transport's own words, empty when nothing went wrong.</summary>
    public string error { get; init; } = "";

    /// <summary>Names compare without case.</summary>
    public IReadOnlyDictionary<string, string> responseHeaders { get; init; } = NoHeaders;

    public byte[]? data { get; init; }
    public string? text => data == null ? null : Encoding.UTF8.GetString(data);
}

/// <summary>The one error of every failed call.</summary>
public sealed class ApiRequestError(ApiExchange webRequest, int statusCode, string text, string? extraText = null)
    : Exception(string.IsNullOrEmpty(extraText) ? text : extraText)
{
    /// <summary>The HTTP status, the server's result code when HTTP succeeded, or -1 for a local failure.</summary>
    public int StatusCode { get; } = statusCode;

    public string Text { get; } = string.IsNullOrEmpty(extraText) ? text : extraText;
    public string RawErrorMessage => webRequest.error;
    public IReadOnlyDictionary<string, string> ResponseHeaders => webRequest.responseHeaders;
    public ApiExchange webRequest { get; } = webRequest;

    public override string ToString()
    {
        var status = Enum.IsDefined((HttpStatusCode)StatusCode) ? ((HttpStatusCode)StatusCode).ToString() : StatusCode.ToString();
        return $"{status} : {RawErrorMessage}, {Text}";
    }
}
