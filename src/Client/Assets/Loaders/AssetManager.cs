/*
 * Loads assets by name, at once through Load or in turn through LoadAsync; both share the cache
 * and the waiting callbacks of QueuedLoader. LoadNow looks in a bundle first and then in the
 * built-in resources. For queued requests CoLoad runs it on the thread pool and caches the result
 * from the routine.
 */
using System.Collections;
using Kiv.Assets;

namespace Kiv.Client.Assets;

/// <summary>Assets by name: from a bundle file of the same name in the temporary folder, else from the program itself.</summary>
public sealed class AssetManager : QueuedLoader<AssetManager>
{
    readonly Dictionary<string, Bundle> _assetBundleCache = [];

    protected override int MostAtOnce => 2;

    static string PathOf(string name) => Path.Combine(Path.GetTempPath(), Path.GetFileName(name));

    public bool CanUseAssetBundle(string name) => File.Exists(PathOf(name));

    public Bundle? LoadAssetBundle(string name) =>
        _assetBundleCache.GetValueOrDefault(name) ?? (CanUseAssetBundle(name) ? Bundle.Open(PathOf(name)) : null);

    public void KeepAssetBundle(string name)
    {
        if (LoadAssetBundle(name) is { } bundle)
            _assetBundleCache[name] = bundle;
    }

    public object? Load(string name, Action<object?>? onLoad = null)
    {
        if (!objectCache.ContainsKey(name) && LoadNow(name) is { } loaded)
            objectCache[name] = loaded;
        // Load can overtake a queued or running request for the same name. This serves that
        // request's callbacks, ends it, and enters null if nothing was found, so that the lookups
        // below have a key.
        FinishCommand(name);
        onLoad?.Invoke(objectCache[name]);
        return objectCache[name];
    }

    public void LoadAsync(string name, Action<object?>? onLoad = null) => Request(name, onLoad);

    protected override IEnumerator CoLoad(string name)
    {
        var loading = Task.Run(() => LoadNow(name));
        // Load may fill the cache in the meantime, so the loop watches both the task and the
        // cache.
        while (!loading.IsCompleted && !objectCache.ContainsKey(name))
            yield return null;
        if (loading is { IsCompletedSuccessfully: true, Result: { } loaded })
            objectCache[name] = loaded;
    }

    object? LoadNow(string name) =>
        LoadAssetBundle(name)?.Find(name) is { } asset ? AssetReader.Read(asset, typeof(object))
        : BuiltInResources.LoadAsync(name, typeof(object)).GetAwaiter().GetResult();
}
