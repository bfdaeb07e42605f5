using System.Net;
using Kiv.Protocol;

namespace Kiv.Client.Api;

/// <summary>Sends one HTTP request on the thread pool. Whatever goes wrong comes back as an exchange.</summary>
static class ApiClient
{
    static readonly HttpClient Http = new(new SocketsHttpHandler
    {
        // Identity and session must not follow a redirect to another address, nor visit a proxy on the way to this machine.
        AllowAutoRedirect = false,
        UseCookies = false,
        Proxy = new ProxyBeyondThisMachine(),
        AutomaticDecompression = DecompressionMethods.All,
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(30),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = ObjectParser.MaxBodyLength,
    };

    /// <param name="body">None for GET.</param>
    public static Task<ApiExchange> Send(
        string url, byte[]? body, IReadOnlyDictionary<string, string> headers, TimeSpan timeout, CancellationToken cancellation) =>
        Task.Run(async () =>
        {
            using var ending = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
            ending.CancelAfter(timeout);
            try
            {
                using var request = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, url);
                // Also a request without a body says which form it speaks.
                request.Content = new ByteArrayContent(body ?? []);
                foreach (var (name, value) in headers)
                    if (name != ApiConstants.HEADER_KEY_CONTENT_TYPE)
                        request.Headers.TryAddWithoutValidation(name, value);
                    else
                        request.Content.Headers.TryAddWithoutValidation(name, value);

                using var answer = await Http.SendAsync(request, ending.Token);
                var isOk = answer.StatusCode == HttpStatusCode.OK;
                return new ApiExchange
                {
                    statusCode = (int)answer.StatusCode,
                    error = isOk ? "" : $"HTTP {(int)answer.StatusCode} {answer.ReasonPhrase}",
                    responseHeaders = answer.Headers.Concat(answer.Content.Headers)
                        .ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase),
                    data = await answer.Content.ReadAsByteArrayAsync(ending.Token),
                };
            }
            catch (OperationCanceledException)
            {
                return new ApiExchange { statusCode = -1, isNetworkError = true, error = "The server does not answer in time." };
            }
            catch (Exception e)
            {
                return new ApiExchange { isNetworkError = true, error = e.Message };
            }
        }, CancellationToken.None);
}
