/*
 * Downloads one address into memory on the thread pool. Start creates the object and launches Run,
 * which sends the request, lets Read collect the body and turns the expected failures into text in
 * Error. Routines can yield the object, since it is an IWait, and background code awaits
 * Completion. Either way, check Error before using Data, because the expected failures do not
 * throw.
 */
using System.Net;
using Kiv.Client.Api;

namespace Kiv.Client.Assets;

/// <summary>
/// Fetches one address that is no game request: files, pictures, pages. It runs on the thread pool and is looked at once a frame.
/// </summary>
public sealed class WebDownload : IWait
{
    /// <summary>
    /// 268,435,456 bytes; Read holds both the announced length and the bytes actually received
    /// against it.
    /// </summary>
    const int MostBytes = 256 * 1024 * 1024;

    /// <summary>The local server draws its pictures at the first start before it answers.</summary>
    static readonly TimeSpan AnswerTime = TimeSpan.FromSeconds(90), SilenceTime = TimeSpan.FromSeconds(20);

    static readonly HttpClient Http = new(new SocketsHttpHandler
    {
        UseCookies = false,
        Proxy = new ProxyBeyondThisMachine(),
        AutomaticDecompression = DecompressionMethods.All,
        MaxConnectionsPerServer = 8,
    })
    {
        // The client's own limit would cover the whole request; Run and Read set theirs through a
        // cancellation token instead.
        Timeout = Timeout.InfiniteTimeSpan,
    };

    readonly CancellationTokenSource _cancellation = new();
    Task _running = Task.CompletedTask;

    WebDownload(string url) => Url = url;

    /// <summary>Where the answer came from, after redirections.</summary>
    public string Url { get; private set; }
    /// <summary>0 when there was no answer.</summary>
    public int StatusCode { get; private set; }
    /// <summary>Empty when all went well.</summary>
    public string Error { get; private set; } = "";
    /// <summary>
    /// Stays 0 during the download when the server announces no length, then becomes 1 at the end.
    /// </summary>
    public float Progress { get; private set; }
    public byte[] Data { get; private set; } = [];
    public bool IsDone => _running.IsCompleted;
    bool IWait.KeepWaiting => !IsDone;

    public static WebDownload Start(string url, IReadOnlyDictionary<string, string>? headers = null)
    {
        var download = new WebDownload(url);
        // Until this assignment _running is a completed task, so the object is handed out only
        // afterwards; otherwise IsDone would be true too early.
        download._running = Task.Run(() => download.Run(headers));
        return download;
    }

    /// <summary>For code that already runs in the background.</summary>
    internal Task Completion => _running;

    /// <summary>
    /// Only signals: IsDone turns true once Run has ended, with the cancellation noted in Error.
    /// </summary>
    public void Cancel() => _cancellation.Cancel();

    async Task Run(IReadOnlyDictionary<string, string>? headers)
    {
        try
        {
            // Linked, so that both Cancel and the timer stop the request through one token.
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(_cancellation.Token);
            patience.CancelAfter(AnswerTime);
            using var request = new HttpRequestMessage(HttpMethod.Get, Url);
            foreach (var (name, value) in headers ?? new Dictionary<string, string>())
                request.Headers.TryAddWithoutValidation(name, value);
            // Returns once the headers are in. Otherwise the whole body would have to arrive
            // within AnswerTime, and Read could neither refuse its length early nor report
            // progress.
            using var answer = await Http.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, patience.Token);
            StatusCode = (int)answer.StatusCode;
            Url = answer.RequestMessage?.RequestUri?.AbsoluteUri ?? Url;
            // The body is still read after an error status, so Data may hold the server's error
            // page while Error is set.
            if (!answer.IsSuccessStatusCode)
                Error = $"HTTP {StatusCode} {answer.ReasonPhrase}";
            Data = await Read(answer.Content, patience);
            Progress = 1;
        }
        catch (OperationCanceledException)
        {
            // Both causes arrive as the same exception; only Cancel sets _cancellation itself, so
            // anything else was the timer.
            Error = _cancellation.IsCancellationRequested ? "operation has been canceled" : "The server does not answer in time.";
        }
        catch (Exception e) when (e is HttpRequestException or IOException or UriFormatException or InvalidOperationException
            or NotSupportedException)
        {
            Error = e.Message;
        }
    }

    async Task<byte[]> Read(HttpContent content, CancellationTokenSource patience)
    {
        var length = content.Headers.ContentLength ?? 0;
        if (length > MostBytes)
            throw new IOException($"{length} bytes are too many");
        await using var source = await content.ReadAsStreamAsync(patience.Token);
        using var data = new MemoryStream((int)length);
        var part = new byte[64 * 1024];
        while (true)
        {
            // Restarts the timer before each read. A slow download may take many minutes as long
            // as no single read waits more than 20 seconds.
            patience.CancelAfter(SilenceTime);
            var count = await source.ReadAsync(part, patience.Token);
            // When the body fills the announced length exactly, the buffer is handed out without a
            // copy. Otherwise it has unused room at its end, which ToArray cuts off.
            if (count == 0)
                return data.Length == data.Capacity ? data.GetBuffer() : data.ToArray();
            data.Write(part, 0, count);
            // Needed besides the check above, since the length may be missing, which counts as 0
            // there.
            if (data.Length > MostBytes)
                throw new IOException("The answer does not end");
            if (length > 0)
                Progress = Math.Min(1, (float)data.Length / length);
        }
    }
}
