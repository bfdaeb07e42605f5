/*
 * Loads asset bundles in the background and hands them over by polling. Start puts Load on the
 * thread pool; Update has to be called until it returns false, and then OnComplete, which passes
 * the bundle or the error to the static onComplete. The second class sums up a list of such
 * downloads without driving them: each one still has to be updated and completed on its own.
 */
using Kiv.Assets;

namespace Kiv.Client.Assets;

/// <summary>Brings one bundle into memory: from the cache, or from the server and then into the cache.</summary>
public sealed class AssetBundleDownloadOperation(string assetBundleName, string url, UInt128 hash) : AssetBundleLoadOperation
{
    /// <summary>
    /// Counts every try, the first included. A failed or damaged download is fetched again at once,
    /// without a pause.
    /// </summary>
    const int Attempts = 3;

    readonly CancellationTokenSource _cancellation = new();
    /// <summary>
    /// Load replaces this on a pool thread with each attempt, while Update and OnCancel read it
    /// from outside.
    /// </summary>
    volatile WebDownload? _download;
    Task<Bundle>? _loading;

    /// <summary>The manager takes the bundle here.</summary>
    public static Action<AssetBundleDownloadOperation> onComplete { get; set; } = _ => { };

    public string assetBundleName { get; } = assetBundleName;
    public LoadedAssetBundle? assetBundle { get; private set; }
    public string? error { get; private set; }
    public float progress { get; private set; }
    public bool done { get; private set; }

    public string GetSourceURL() => url;

    public AssetBundleDownloadOperation Start()
    {
        _loading = Task.Run(Load);
        return this;
    }

    public override bool Update()
    {
        // A new attempt starts again from the beginning. The maximum keeps the value from falling:
        // after 0.8, a second attempt at 0.1 still shows 0.8.
        progress = Math.Max(progress, _download?.Progress ?? 0);
        done = _loading is null or { IsCompleted: true };
        return !done;
    }

    public override bool IsDone() => done;

    public override void OnComplete()
    {
        if (_loading is { IsCompletedSuccessfully: true })
            assetBundle = new LoadedAssetBundle(_loading.Result);
        else
        {
            // Neither a cancelled task nor an operation that was never started has an exception,
            // so both report Canceled.
            error = _loading?.Exception?.GetBaseException().Message ?? Canceled;
            Debug.LogError(assetBundleName, error);
        }
        progress = 1;
        onComplete(this);
        // Whoever waits for many downloads still holds this one, and would hold all their files.
        (assetBundle, _loading, _download) = (null, null, null);
    }

    public override void OnCancel()
    {
        _cancellation.Cancel();
        _download?.Cancel();
        progress = 1;
        done = true;
        error = Canceled;
    }

    async Task<Bundle> Load()
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.IsFile)
            return Parse(await File.ReadAllBytesAsync(address.LocalPath, _cancellation.Token));
        // With a hash of 0 the cache is neither read nor written, and the download is not checked.
        if (hash != 0 && BundleCache.Open(assetBundleName, hash) is { } cached)
            return cached;

        for (var attempt = 1; ; attempt++)
        {
            _cancellation.Token.ThrowIfCancellationRequested();
            var download = _download = WebDownload.Start(url);
            await download.Completion;
            var failure = download.Error;
            if (failure == "" && hash != 0 && Bundle.HashOf(download.Data) != hash)
                failure = "The download is damaged.";
            if (failure == "")
            {
                // Parsing comes before writing, so that a file that cannot be parsed does not
                // enter the cache. Its exception leaves the loop without another attempt.
                var bundle = Parse(download.Data);
                if (hash != 0)
                    BundleCache.Write(assetBundleName, hash, download.Data);
                return bundle;
            }
            // What the server refuses now it refuses again.
            if (attempt == Attempts || download.StatusCode is >= 400 and < 500)
                throw new IOException(failure);
        }
    }

    Bundle Parse(byte[] file)
    {
        try
        {
            return Bundle.Parse(file);
        }
        catch (InvalidDataException e)
        {
            throw new InvalidDataException($"{assetBundleName} is not a valid asset bundle.", e);
        }
    }
}

/// <summary>Several downloads seen as one.</summary>
public sealed class AssetBundlePreDownloadOperation(List<AssetBundleDownloadOperation> operations) : AssetBundleLoadOperation
{
    public List<Action<AssetBundlePreDownloadOperation>> onComplete { get; } = [];
    public float progress { get; private set; }
    public bool isDone { get; private set; }
    /// <summary>Of the first download that failed.</summary>
    public string? error { get; private set; }

    public override bool Update()
    {
        isDone = operations.TrueForAll(operation => operation.IsDone());
        // A finished download counts as 1, so one finished and one at 0.5 give 0.75. An empty list
        // would give 0/0 and counts as complete.
        progress = operations.Count == 0 ? 1 : operations.Sum(operation => operation.IsDone() ? 1 : operation.progress) / operations.Count;
        return !isDone;
    }

    public override bool IsDone() => isDone;

    public override void OnComplete()
    {
        // First in the order of the list, not in time. A download that fails gets its error in its
        // own OnComplete, which must have run before this.
        error = operations.Find(operation => !string.IsNullOrEmpty(operation.error))?.error;
        CallEach(onComplete, this);
    }

    /// <summary>
    /// Ends only the waiting: the downloads run on, and the callbacks are not called.
    /// </summary>
    public override void OnCancel()
    {
        isDone = true;
        error = Canceled;
    }
}
