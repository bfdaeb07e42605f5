/*
 * Loads assets from bundle files or the built-in resources, directly with LoadAsset or in a
 * routine with LoadAssetAsync. Both go through Find and keep what it returns in _assetCacheList.
 * Bundles are kept in _abCacheList only when isOpen is set, and are released separately from the
 * assets read from them.
 */
using System.Collections;
using System.Collections.Concurrent;
using Kiv.Assets;
using Kiv.Protocol;

namespace Kiv.Client.Assets;

/// <summary>Assets from bundle files in the data folder; where there is no such file, from the program itself.</summary>
public sealed class LoadAssetManager : SceneSingleton<LoadAssetManager>
{
    const string AssetBundleExtension = ".kvb";

    /// <summary>
    /// Keyed by multiName, or by objectName where that is empty; path, bundle and type are not part
    /// of the key. Failures are not entered, so the next call searches again.
    /// </summary>
    readonly Dictionary<string, object> _assetCacheList = [];
    /// <summary>
    /// Concurrent because LoadAssetAsync runs Find on the thread pool. Find does not touch
    /// _assetCacheList.
    /// </summary>
    readonly ConcurrentDictionary<string, Bundle> _abCacheList = [];

    /// <param name="multiName">The asset's name, where it differs from the object's.</param>
    /// <param name="isOpen">Keeps the bundle for further assets.</param>
    public T? LoadAsset<T>(string path, string assetBundleName, string objectName, string multiName = "", bool isOpen = false)
        where T : class
    {
        var key = multiName != "" ? multiName : objectName;
        if (!_assetCacheList.TryGetValue(key, out var asset)
            && Find(path, assetBundleName, objectName, key, typeof(T), isOpen) is { } found)
            _assetCacheList[key] = asset = found;
        if (asset is null)
            Debug.LogError($"<color=red>NOT found {key}</color>");
        // An asset cached under this key that is not a T gives null here, without the error above.
        return asset as T;
    }

    public void LoadAssetAsync<T>(string path, string assetBundleName, string objectName, string multiName = "",
        Action<T?>? callBack = null, bool isOpen = false)
        where T : class =>
            StartRoutine(Load(path, assetBundleName, objectName, multiName != "" ? multiName : objectName, callBack, isOpen));

    public void ReleaseAssetCacheByName(string name) => _assetCacheList.Remove(name);
    public void ReleaseAssetCacheAll() => _assetCacheList.Clear();

    /// <param name="isClose">What was loaded from the bundle goes too.</param>
    public void ReleaseAssetBundleCacheByName(string name, bool isClose)
    {
        // A bundle that was not kept has no entry, so even isClose then leaves its assets cached.
        if (!_abCacheList.TryRemove(name, out var bundle) || !isClose)
            return;
        foreach (var asset in _assetCacheList.Keys.Where(key => bundle.Find(key) is not null).ToArray())
            _assetCacheList.Remove(asset);
    }

    public void ReleaseAssetBundleCacheAll(bool isClose)
    {
        // Keys of a ConcurrentDictionary is a snapshot, so entries can be removed inside the loop.
        foreach (var name in _abCacheList.Keys)
            ReleaseAssetBundleCacheByName(name, isClose);
    }

    public void ReleaseAll()
    {
        ReleaseAssetCacheAll();
        ReleaseAssetBundleCacheAll(true);
    }

    IEnumerator Load<T>(string path, string bundleName, string objectName, string key, Action<T?>? callBack, bool isOpen) where T : class
    {
        if (!_assetCacheList.ContainsKey(key))
        {
            var loading = Task.Run(() => Find(path, bundleName, objectName, key, typeof(T), isOpen));
            yield return loading;
            if (loading is { IsCompletedSuccessfully: true, Result: { } found })
                _assetCacheList[key] = found;
            else
                Debug.LogError($"<color=red>NOT found {key}</color>");
        }
        // Runs after a failure as well, with null.
        callBack?.Invoke(_assetCacheList.GetValueOrDefault(key) as T);
    }

    /// <summary>
    /// Searches the bundle for key, but the built-in resources for objectName. With ui, icons,
    /// Sheet and Sheet_3 it looks for Sheet_3 in ui/icons.kvb under the data folder, then for
    /// ui/Sheet. The second search also follows when the bundle exists but lacks the asset.
    /// </summary>
    object? Find(string path, string bundleName, string objectName, string key, Type type, bool isOpen)
    {
        var file = Path.Combine(KivSettings.DataFolder, path, bundleName + AssetBundleExtension);
        if (!_abCacheList.TryGetValue(bundleName, out var bundle) && File.Exists(file))
        {
            bundle = Bundle.Open(file);
            if (isOpen)
                _abCacheList[bundleName] = bundle;
        }
        return bundle?.Find(key) is { } asset
            ? AssetReader.Read(asset, type)
            : BuiltInResources.LoadAsync($"{path}/{objectName}", type).GetAwaiter().GetResult();
    }
}
