/*
 * Loads single assets from bundles, from the program's own resources or from the web, all through
 * the same polled steps. Update obtains a task from Begin and returns false once the work is over;
 * OnComplete then puts the asset into the runtime cache, if there is one, and gives it to the
 * callbacks, or null after a failure. Subclasses change the source by overriding Begin, while the
 * base class keeps the task and the error. Operations that share a cache dictionary find each
 * other's assets by id.
 */
using Kiv.Assets;

namespace Kiv.Client.Assets;

public abstract class AssetBundleLoadAssetOperation : AssetBundleLoadOperation
{
    /// <summary>None while it loads, when it failed, and when it is something else.</summary>
    public abstract T? GetAsset<T>() where T : class;
}

/// <summary>An asset from a bundle. It waits until the bundle and all that this one depends on are there.</summary>
public class AssetBundleLoadAssetOperationFull : AssetBundleLoadAssetOperation
{
    protected readonly string m_AssetBundleName, m_AssetName;
    protected readonly Type m_Type;
    protected string? m_DownloadingError;

    readonly Dictionary<string, object>? _runtimeCache;
    Task<object?>? _request;

    public AssetBundleLoadAssetOperationFull(string bundleName, string assetName, Type type, Dictionary<string, object>? runtimeCache)
        : this(GetId(bundleName, assetName, type), bundleName, assetName, type, runtimeCache) { }

    protected AssetBundleLoadAssetOperationFull(string id, string bundleName, string assetName, Type type,
        Dictionary<string, object>? runtimeCache) =>
        (this.id, m_AssetBundleName, m_AssetName, m_Type, _runtimeCache) = (id, bundleName, assetName, type, runtimeCache);

    public string id { get; }
    public List<Action<object?>> onComplete { get; } = [];

    protected bool IsCached => _runtimeCache?.ContainsKey(id) ?? false;

    /// <summary>
    /// The type belongs to the key because one asset may be read as different types: "ui", "logo"
    /// and string give "ui.logo.String".
    /// </summary>
    public static string GetId(string bundleName, string assetName, Type type) => $"{bundleName}.{assetName}.{type.Name}";

    public override bool Update()
    {
        // Another operation with the same id may have finished in the meantime. Its asset is used,
        // and nothing is loaded here.
        if (IsCached)
            return false;
        // Begin gives null while the bundle is not there yet, and the next Update calls it again.
        // Once there is a task, it is kept.
        _request ??= Begin();
        if (_request is { IsFaulted: true } failed)
            m_DownloadingError = failed.Exception!.GetBaseException().Message;
        else if (_request is { IsCompletedSuccessfully: true, Result: null })
            m_DownloadingError ??= Missing();
        if (m_DownloadingError is not null)
            Debug.LogError(m_DownloadingError);
        return !IsDone();
    }

    public override bool IsDone() => IsCached || m_DownloadingError is not null || _request is { IsCompleted: true };

    public override void OnComplete()
    {
        AssetBundleManager.SubDepend(m_AssetBundleName, id);
        var asset = GetAsset<object>();
        // A failure is not cached, so a later operation with this id tries anew.
        if (asset is not null)
            _runtimeCache?[id] = asset;
        CallEach(onComplete, asset);
    }

    /// <summary>
    /// The callbacks are not called, and a running task is not stopped here. The error makes IsDone
    /// true and lets GetAsset ignore whatever the task still brings.
    /// </summary>
    public override void OnCancel()
    {
        // Whoever waits for it must not wait for ever.
        m_DownloadingError = Canceled;
        AssetBundleManager.SubDepend(m_AssetBundleName, id);
    }

    /// <summary>
    /// The cache goes before this operation's own task, and counts even after an error. Result is
    /// read only when the task has succeeded, so the call does not block.
    /// </summary>
    public override T? GetAsset<T>() where T : class =>
        _runtimeCache is not null && _runtimeCache.TryGetValue(id, out var cached) ? cached as T
        : m_DownloadingError is null && _request is { IsCompletedSuccessfully: true } ? _request.Result as T
        : null;

    /// <summary>Starts to load, as soon as that is possible.</summary>
    protected virtual Task<object?>? Begin()
    {
        // The out argument writes straight into the operation's error. Null without an error means
        // "ask again"; null with one ends the operation.
        var bundle = AssetBundleManager.GetLoadedAssetBundle(m_AssetBundleName, out m_DownloadingError);
        if (bundle is null)
            return null;
        if (bundle.m_AssetBundle.Find(m_AssetName) is not { } asset)
        {
            m_DownloadingError = Missing();
            return null;
        }
        // Registered before the pool thread starts to read; OnComplete or OnCancel takes it back
        // with the same name and id, so these must stay equal.
        AssetBundleManager.AddDepend(m_AssetBundleName, id);
        return Task.Run(object? () => AssetReader.Read(asset, m_Type));
    }

    protected virtual string Missing() => $"There is no asset with name {m_AssetName}({m_Type.Name}) in {m_AssetBundleName}";
}

/// <summary>The list of all bundles. It becomes the manager's as soon as it is there.</summary>
public sealed class AssetBundleLoadManifestOperation(string bundleName)
    : AssetBundleLoadAssetOperationFull(bundleName, BundleManifest.AssetName, typeof(BundleManifest), null)
{
    public string? error => m_DownloadingError;

    public override void OnComplete()
    {
        // This comes before the base call, so that callbacks already find the new manifest in the
        // manager. If it is not accepted, the error set here makes them receive null; an earlier,
        // more exact error is kept.
        if (!AssetBundleManager.UpdateManifest(GetAsset<BundleManifest>()))
            m_DownloadingError ??= "Failed to update manifest. manifest is not found.";
        base.OnComplete();
    }
}

/// <summary>A resource that lies inside the program.</summary>
public sealed class LoadAssetOperation(string assetName, Type type, Dictionary<string, object> runtimeCache)
    : AssetBundleLoadAssetOperationFull(GetId(assetName, type), "", assetName, type, runtimeCache)
{
    public static string GetId(string assetName, Type type) => $"{assetName}.{type.Name}";

    /// <summary>
    /// No bundle to wait for: there is a task from the first Update on.
    /// </summary>
    protected override Task<object?> Begin() => BuiltInResources.LoadAsync(m_AssetName, m_Type);
    protected override string Missing() => $"There is no built-in resource with name {m_AssetName}({m_Type.Name})";
}

/// <summary>A picture from the web.</summary>
public sealed class LoadAssetWebRequestOperation(string url, Type type, Dictionary<string, object> runtimeCache)
    : AssetBundleLoadAssetOperationFull(LoadAssetOperation.GetId(url, type), "", url, type, runtimeCache)
{
    WebDownload? _webRequest;

    public override void OnCancel()
    {
        _webRequest?.Cancel();
        base.OnCancel();
    }

    /// <summary>
    /// The download is kept in the field so that OnCancel can stop it. Before the first Update
    /// there is none.
    /// </summary>
    protected override Task<object?> Begin() => Load(_webRequest = WebDownload.Start(m_AssetName));

    /// <summary>
    /// The requested type only shapes the id here; the data is read as a picture in any case.
    /// </summary>
    async Task<object?> Load(WebDownload request)
    {
        await request.Completion.ConfigureAwait(false);
        // Any status but 200 is a failure, even if the transfer itself went well: a 404 becomes
        // "HTTP 404". The exception below faults the task, and Update takes its message as the
        // error.
        var problem = request.Error != "" ? request.Error : request.StatusCode != 200 ? $"HTTP {request.StatusCode}" : null;
        if (problem is null)
            try
            {
                return AssetReader.Picture(request.Data);
            }
            catch (InvalidDataException e)
            {
                problem = e.Message;
            }
        throw new IOException($"An error has occurred during loading asset from {m_AssetName}: {problem}");
    }
}
