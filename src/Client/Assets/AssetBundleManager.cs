using Kiv.Assets;

namespace Kiv.Client.Assets;

/// <summary>
/// Brings downloadable pictures, sounds and texts into the game. What was loaded once stays; bundles leave the memory as soon as
/// nothing reads from them. The state lives as long as the program; the component only moves it on once a frame.
/// </summary>
public sealed partial class AssetBundleManager : PersistentSingleton<AssetBundleManager>
{
    static readonly Dictionary<string, object> RuntimeCache = [];
    static BundleManifest? _assetBundleManifest;
    static UInt128 _manifestHash;

    /// <summary>Everything that is under way, in the order in which it began.</summary>
    public static List<AssetBundleLoadOperation> m_InProgressOperations { get; } = [];

    /// <summary>The installed list of bundles; none before the first one is loaded.</summary>
    public static BundleManifest? AssetBundleManifestObject { get => _assetBundleManifest; set => _assetBundleManifest = value; }

    // ---- loading assets

    public static AssetBundleLoadAssetOperation LoadAssetAsync<T>(string assetBundleName, string assetName, Action<T?>? onLoad)
        where T : class =>
        LoadAssetAsync(assetBundleName, assetName, typeof(T), Typed(onLoad));

    /// <summary>An asset from a bundle. One that is already here reaches its callback before this returns.</summary>
    public static AssetBundleLoadAssetOperation LoadAssetAsync(string assetBundleName, string assetName, Type type, Action<object?>? onLoad)
    {
        assetBundleName = RemapVariantName(assetBundleName);
        var id = AssetBundleLoadAssetOperationFull.GetId(assetBundleName, assetName, type);
        // Read again beside the game, not while it is drawn.
        if (RuntimeCache.GetValueOrDefault(id) is BitmapSprite { IsLetGo: true })
            RuntimeCache.Remove(id);
        var cached = RuntimeCache.GetValueOrDefault(id);
        if (cached is null)
            LoadAssetBundle(assetBundleName);
        var operation = Join(id) ?? Run(new AssetBundleLoadAssetOperationFull(assetBundleName, assetName, type, RuntimeCache));
        if (onLoad is not null && cached is null)
            operation.onComplete.Add(onLoad);
        else
            onLoad?.Invoke(cached);
        return operation;
    }

    public static AssetBundleLoadAssetOperationFull LoadAssetAsync<T>(string assetName, Action<T?>? onLoad) where T : class =>
        LoadAssetAsync(assetName, typeof(T), Typed(onLoad));

    /// <summary>A picture from the web when the name is an address, else a resource of the program.</summary>
    public static AssetBundleLoadAssetOperationFull LoadAssetAsync(string assetName, Type type, Action<object?>? onLoad)
    {
        var operation = Join(LoadAssetOperation.GetId(assetName, type)) ?? Run<AssetBundleLoadAssetOperationFull>(assetName.Contains("://")
            ? new LoadAssetWebRequestOperation(assetName, type, RuntimeCache)
            : new LoadAssetOperation(assetName, type, RuntimeCache));
        if (onLoad is not null)
            operation.onComplete.Add(onLoad);
        return operation;
    }

    /// <summary>A scene from a bundle, beside those that are there or in their place.</summary>
    public static AssetBundleLoadOperation LoadLevelAsync(string assetBundleName, string levelName, bool isAdditive)
    {
        assetBundleName = RemapVariantName(assetBundleName);
        LoadAssetBundle(assetBundleName);
        return Run(new AssetBundleLoadLevelOperation(assetBundleName, levelName, isAdditive));
    }

    static Action<object?>? Typed<T>(Action<T?>? onLoad) where T : class => onLoad is null ? null : asset => onLoad(asset as T);

    /// <summary>Equal requests share one operation.</summary>
    static AssetBundleLoadAssetOperationFull? Join(string id)
    {
        foreach (var operation in m_InProgressOperations)
            if (operation is AssetBundleLoadAssetOperationFull asset && asset.id == id)
                return asset;
        return null;
    }

    static T Run<T>(T operation) where T : AssetBundleLoadOperation
    {
        m_InProgressOperations.Add(operation);
        return operation;
    }

    // ---- the list of bundles

    /// <summary>Replaces the list by the version with this hash; 0 stays with the last one. Everything loaded is forgotten.</summary>
    public static AssetBundleLoadManifestOperation UpdateManifest(UInt128 hash, Action<AssetBundleLoadManifestOperation>? onComplete) =>
        UpdateManifest(Utility.GetPlatformName(), hash, onComplete);

    public static AssetBundleLoadManifestOperation UpdateManifest(
        string manifestAssetBundleName, UInt128 hash, Action<AssetBundleLoadManifestOperation>? onComplete)
    {
        ClearRuntimeCacheAll();
        ClearOperationsAll();
        UnloadAssetbundlesAll();
        if (hash != 0)
            _manifestHash = hash;
        LoadAssetBundle(manifestAssetBundleName, true);
        var operation = new AssetBundleLoadManifestOperation(manifestAssetBundleName);
        if (onComplete is not null)
            operation.onComplete.Add(_ => onComplete(operation));
        return Run(operation);
    }

    /// <summary>Installs a loaded list. Versions that the new one no longer names leave the disk.</summary>
    public static bool UpdateManifest(BundleManifest? manifest)
    {
        var previous = _assetBundleManifest;
        _assetBundleManifest = manifest;
        if (manifest is null)
        {
            LogError("Failed to update manifest.");
            return false;
        }
        foreach (var bundle in previous?.Bundles ?? [])
            if (manifest.Find(bundle.Name)?.Hash != bundle.Hash)
                ClearCachedAssetBundle(bundle.Name, bundle.Hash);
        return true;
    }

    /// <summary>Downloads every bundle that is not on the disk.</summary>
    public static AssetBundlePreDownloadOperation? PreloadAssetBundle(Action<AssetBundlePreDownloadOperation>? onComplete)
    {
        if (_assetBundleManifest is null)
        {
            LogError("The manifest is not initialized.");
            return null;
        }
        foreach (var bundle in NotCached())
            LoadAssetBundle(bundle.Name);
        var operation = new AssetBundlePreDownloadOperation([.. m_InProgressOperations.OfType<AssetBundleDownloadOperation>()]);
        if (onComplete is not null)
            operation.onComplete.Add(onComplete);
        return Run(operation);
    }

    public static IEnumerable<BundleEntry> NotCached() =>
        _assetBundleManifest?.Bundles.Where(bundle => !BundleCache.IsCached(bundle.Name, bundle.Hash)) ?? [];

    // ---- once a frame

    protected override void OnWake()
    {
        base.OnWake();
        AssetBundleDownloadOperation.onComplete = OnCompleteAssetBundleDownloadOperation;
    }

    protected override void OnUpdate()
    {
        // Callbacks may begin something new; it takes part at once.
        for (var index = 0; index < m_InProgressOperations.Count;)
        {
            var operation = m_InProgressOperations[index];
            if (operation.Update())
            {
                index++;
                continue;
            }
            // The list may have been emptied meanwhile, by a callback that starts over.
            m_InProgressOperations.Remove(operation);
            operation.OnComplete();
        }
        foreach (var name in Unloadable)
            UnloadAssetBundleInternal(name);
        if (Unloadable.Count > 0)
            ForgetLetGo();
        Unloadable.Clear();
    }

    // ---- forgetting

    /// <summary>Pictures that nobody has seen for long: even as they were read, all cards together take a lot of room.</summary>
    static void ForgetLetGo()
    {
        foreach (var (id, asset) in RuntimeCache)
            if (asset is BitmapSprite { IsLetGo: true })
                RuntimeCache.Remove(id);
    }

    public static void ClearRuntimeCacheAll() => RuntimeCache.Clear();

    public static void ClearOperationsAll()
    {
        DownloadingErrors.Clear();
        foreach (var operation in m_InProgressOperations)
            operation.OnCancel();
        m_InProgressOperations.Clear();
        DownloadingBundles.Clear();
    }

    /// <summary>Nothing that was downloaded remains, neither in memory nor, when the task is done, on the disk.</summary>
    public static Task ClearAll()
    {
        ClearRuntimeCacheAll();
        ClearOperationsAll();
        UnloadAssetbundlesAll();
        return ClearCachedAssetBundleAll();
    }

    static void LogError(string message) => Debug.LogError("[AssetBundleManager] " + message);
}

public static class Utility
{
    public const string AssetBundlesOutputPath = "AssetBundles";

    /// <summary>The server keeps one set of files for all computers, under the name of the first platform of the game.</summary>
    public static string GetPlatformName() => "Android";
}
