/*
 * Follows each bundle from the request to its removal from memory, in static collections that no
 * lock guards. LoadAssetBundle starts downloads for a bundle and its dependencies,
 * OnCompleteAssetBundleDownloadOperation files each result as a bundle or an error, and waiting
 * loads poll GetLoadedAssetBundle until one of the two appears. Readers hold a bundle through
 * AddDepend and release it through SubDepend; a name without holders goes to Unloadable, which
 * OnUpdate sweeps after the frame's operations. The manifest has to be installed before other
 * bundles are asked for.
 */
using System.Text;
using Kiv.Assets;
using Kiv.Protocol;

namespace Kiv.Client.Assets;

/// <summary>Which bundles are in memory, who needs them, and where they come from.</summary>
public sealed partial class AssetBundleManager
{
    static readonly Dictionary<string, LoadedAssetBundle> LoadedAssetBundles = [];
    /// <summary>
    /// A failure stays here until ClearOperationsAll, and every load that needs the bundle reads it
    /// from here.
    /// </summary>
    static readonly Dictionary<string, string> DownloadingErrors = [];
    /// <summary>
    /// Keeps a second request from starting the same download again.
    /// </summary>
    static readonly HashSet<string> DownloadingBundles = [];
    /// <summary>
    /// Holds the names after variants were chosen, so a release reaches the same bundles that were
    /// held, even if ActiveVariants has changed since.
    /// </summary>
    static readonly Dictionary<string, IReadOnlyList<string>> Dependencies = [];
    /// <summary>For each bundle the loads that read from it and the bundles that need it.</summary>
    static readonly Dictionary<string, HashSet<string>> Depended = [];
    static readonly HashSet<string> Unloadable = [];

    /// <summary>Ends in a slash; the bundles' names follow.</summary>
    public static string BaseDownloadingURL { get; set; } = "";

    /// <summary>Preferred variants of bundles, best first.</summary>
    public static List<string> ActiveVariants { get; } = [];

    /// <param name="absolutePath">A web address, or a folder of this machine.</param>
    public static void SetSourceAssetBundleURL(string absolutePath)
    {
        if (absolutePath.StartsWith('/'))
            absolutePath = "file://" + absolutePath;
        BaseDownloadingURL = $"{absolutePath.TrimEnd('/')}/{Utility.GetPlatformName()}/";
    }

    /// <summary>May give a bundle a base address of its own; none leaves it at the common one.</summary>
    public static event Func<string, string?>? overrideBaseDownloadingURL;

    /// <summary>What was installed beside the program.</summary>
    public static string GetStreamingAssetsPath() => new Uri(AppContext.BaseDirectory).AbsoluteUri;

    /// <param name="relativePath">A folder beside the program.</param>
    public static void SetSourceAssetBundleDirectory(string relativePath) =>
        BaseDownloadingURL = WithSlash(GetStreamingAssetsPath() + relativePath.TrimStart('/'));

    /// <summary>A developer's own server, as the settings name it.</summary>
    public static void SetDevelopmentAssetBundleServer()
    {
        if (KivSettings.Get("ASSET_BUNDLE_SERVER").Trim() is { Length: > 0 } url)
            SetSourceAssetBundleURL(url);
        else
            LogError("Development Server URL could not be found.");
    }

    static string GetAssetBundleBaseDownloadingURL(string name)
    {
        // Handlers are asked in the order of their subscription and the first address wins;
        // without handlers the loop has nothing to walk.
        foreach (var handler in Delegate.EnumerateInvocationList(overrideBaseDownloadingURL))
            if (handler(name) is { } url)
                return WithSlash(url);
        return WithSlash(BaseDownloadingURL);
    }

    static string WithSlash(string url) => url.EndsWith('/') ? url : url + "/";

    /// <summary>
    /// Asks about memory, not the disk, and does not look at dependencies.
    /// </summary>
    public static bool IsAssetBundleDownloaded(string assetBundleName) => LoadedAssetBundles.ContainsKey(assetBundleName);

    // ---- downloads

    public static void LoadAssetBundle(string assetBundleName) => LoadAssetBundle(assetBundleName, false);

    /// <summary>
    /// Only the manifest's own bundle may load without a manifest, since it is what brings one.
    /// </summary>
    public static void LoadAssetBundle(string assetBundleName, bool isLoadingAssetBundleManifest)
    {
        if (!isLoadingAssetBundleManifest && _assetBundleManifest is null)
        {
            LogError($"{assetBundleName} cannot be loaded: the manifest is not initialized.");
            // Without a word from here, the load would wait for ever.
            DownloadingErrors[assetBundleName] = "The manifest is not initialized.";
            return;
        }
        // A bundle that is already here or on its way had its dependencies requested when its own
        // download began, so they are skipped.
        if (LoadAssetBundleInternal(assetBundleName, isLoadingAssetBundleManifest) && !isLoadingAssetBundleManifest)
            LoadDependencies(assetBundleName);
    }

    /// <summary>True when a download has begun.</summary>
    static bool LoadAssetBundleInternal(string name, bool isManifest)
    {
        if (LoadedAssetBundles.ContainsKey(name) || DownloadingBundles.Contains(name))
            return false;
        // A name that the manifest does not know goes out with hash 0.
        var hash = isManifest ? _manifestHash : _assetBundleManifest!.Find(name)?.Hash ?? 0;
        Run(new AssetBundleDownloadOperation(name, GetAssetBundleBaseDownloadingURL(name) + name, hash).Start());
        DownloadingBundles.Add(name);
        return true;
    }

    static void LoadDependencies(string name)
    {
        var dependencies = _assetBundleManifest!.Find(name)?.Dependencies ?? [];
        if (dependencies.Count == 0)
            return;
        Dependencies[name] = dependencies = [.. dependencies.Select(RemapVariantName)];
        // One level only: what a dependency itself needs is not followed, so it has to be in this
        // bundle's own list.
        foreach (var dependency in dependencies)
        {
            // The hold comes before the download, so that a dependency that arrives first already
            // has a user and is not marked for unloading.
            AddDepend(dependency, name);
            LoadAssetBundleInternal(dependency, false);
        }
    }

    public static void OnCompleteAssetBundleDownloadOperation(AssetBundleDownloadOperation download)
    {
        var name = download.assetBundleName;
        if (download.assetBundle is { } bundle)
        {
            LoadedAssetBundles[name] = bundle;
            // Without an id no hold is taken: a bundle that nobody needs yet is marked as
            // unloadable. A load that is waiting for it must call AddDepend before the next sweep
            // to keep it.
            AddDepend(name, null);
        }
        else
            DownloadingErrors[name] = $"Failed downloading bundle {name} from {download.GetSourceURL()}: {download.error}";
        DownloadingBundles.Remove(name);
    }

    /// <summary>The bundle, once it and all that it depends on are there. An error when one of them has failed.</summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string assetBundleName, out string? error)
    {
        // Null has two meanings for the caller: with an error the load has failed, without one it
        // should ask again next frame. A recorded error wins even over a bundle that is in memory.
        if (DownloadingErrors.TryGetValue(assetBundleName, out error) || !LoadedAssetBundles.TryGetValue(assetBundleName, out var bundle))
            return null;
        // The first dependency that is missing ends the search, so a failure further down the list
        // shows only once those before it have arrived.
        foreach (var dependency in Dependencies.GetValueOrDefault(assetBundleName, []))
            if (DownloadingErrors.TryGetValue(dependency, out error) || !LoadedAssetBundles.ContainsKey(dependency))
                return null;
        return bundle;
    }

    // ---- who needs what

    /// <summary>Without an id this only looks whether anybody needs the bundle.</summary>
    public static void AddDepend(string assetBundleName, string? dependedId)
    {
        if (assetBundleName == "")
            return;
        if (!string.IsNullOrEmpty(dependedId))
        {
            if (!Depended.TryGetValue(assetBundleName, out var users))
                Depended.Add(assetBundleName, users = []);
            // Holds are a set, not a count: the same id added twice is released by a single
            // SubDepend.
            users.Add(dependedId);
        }
        UpdateDepend(assetBundleName);
    }

    public static void SubDepend(string assetBundleName, string dependedId)
    {
        if (assetBundleName == "")
            return;
        Depended.GetValueOrDefault(assetBundleName)?.Remove(dependedId);
        UpdateDepend(assetBundleName);
    }

    /// <summary>
    /// Keeps a name either among the held or among the unloadable. Nothing is unloaded here, so a
    /// hold taken before the sweep still rescues the bundle.
    /// </summary>
    static void UpdateDepend(string name)
    {
        if (Depended.GetValueOrDefault(name) is { Count: > 0 })
        {
            Unloadable.Remove(name);
            return;
        }
        Depended.Remove(name);
        Unloadable.Add(name);
    }

    /// <summary>The bundle no longer holds what it depends on.</summary>
    public static void UnloadAssetBundle(string assetBundleName)
    {
        assetBundleName = RemapVariantName(assetBundleName);
        // The entry goes before the holds are released, so a second call finds nothing to do. The
        // bundle itself stays in memory.
        if (Dependencies.Remove(assetBundleName, out var dependencies))
            foreach (var dependency in dependencies)
                SubDepend(dependency, assetBundleName);
    }

    static void UnloadAssetBundleInternal(string name)
    {
        // While a dependency is missing, GetLoadedAssetBundle gives null and the bundle stays, so
        // the load that waits for both can still find it. OnUpdate empties Unloadable all the
        // same; the name returns when UpdateDepend next finds no holder.
        if (GetLoadedAssetBundle(name, out _) is not { } bundle)
            return;
        bundle.OnUnload();
        LoadedAssetBundles.Remove(name);
    }

    /// <summary>
    /// Asks nobody who still holds a bundle, and leaves the records of holds and dependencies as
    /// they are.
    /// </summary>
    public static void UnloadAssetbundlesAll()
    {
        foreach (var bundle in LoadedAssetBundles.Values)
            bundle.OnUnload();
        LoadedAssetBundles.Clear();
    }

    // ---- the disk

    public static void ClearCachedAssetBundle(string assetBundleName)
    {
        if (_assetBundleManifest is null)
            LogError("The manifest is not initialized.");
        else if (_assetBundleManifest.Find(assetBundleName) is { } bundle)
            ClearCachedAssetBundle(assetBundleName, bundle.Hash);
    }

    /// <summary>
    /// UpdateManifest passes the old hash itself, because by then the installed manifest no longer
    /// names that version.
    /// </summary>
    public static void ClearCachedAssetBundle(string assetBundleName, UInt128 hash)
    {
        UnloadAssetBundle(assetBundleName);
        BundleCache.Remove(assetBundleName, hash);
    }

    public static Task ClearCachedAssetBundleAll()
    {
        // The keys are copied because UnloadAssetBundle removes entries during the loop. This part
        // is done when the method returns; only deleting the files is left to the task.
        foreach (var name in Dependencies.Keys.ToArray())
            UnloadAssetBundle(name);
        return Task.Run(BundleCache.Clear);
    }

    // ---- variants

    /// <summary>Bundles named "base.variant" stand in for each other; this picks the one that is preferred.</summary>
    public static string RemapVariantName(string assetBundleName)
    {
        // With ActiveVariants "hd", "sd", a request for "hud.sd" looks at all names that start
        // with "hud." and takes "hud.hd", index 0 before 1. An unlisted variant has index -1,
        // which as uint is 4294967295: it comes last, but is still taken when nothing better
        // exists. Without a match or a manifest the name stays as it was.
        var family = assetBundleName.Split('.')[0] + ".";
        return _assetBundleManifest?.Bundles.Select(bundle => bundle.Name)
            .Where(name => name.StartsWith(family, StringComparison.Ordinal))
            .MinBy(name => (uint)ActiveVariants.IndexOf(name[family.Length..])) ?? assetBundleName;
    }

    /// <summary>What the manager is doing, for a developer's eyes.</summary>
    public static StringBuilder GenerateReportText()
    {
        var report = new StringBuilder(
            $"[AssetBundleManager Report] manifestHash:{BundleManifest.HashText(_manifestHash)}, spaceOccupied:{BundleCache.SpaceOccupied}, "
            + $"RuntimeCached:{RuntimeCache.Count}, LoadedBundles:{LoadedAssetBundles.Count}, InProgress:{m_InProgressOperations.Count}, "
            + $"DownloadingBundles:{DownloadingBundles.Count}\n");
        Section("\n[InProgress]\n", m_InProgressOperations.Select(operation => $"  {operation.GetType().Name}\n"));
        Section("\n[DownloadingBundles]\n", DownloadingBundles.Select(name => $"  {name}\n"));
        Section("\n[Depended] ", Depended.Select(entry => $"\n{entry.Key}: " + string.Concat(entry.Value.Select(id => $"{id}: ,"))));
        Section("\n[DownloadingErrors] ", DownloadingErrors.Select(entry => $"\n{entry.Key}: {entry.Value}"));
        if (_assetBundleManifest is { } manifest)
        {
            // Looks on the disk once for each bundle of the manifest. A lookup gives an empty
            // group for a missing key, so both lists can be read even when all bundles are cached.
            var cached = manifest.Bundles.ToLookup(bundle => BundleCache.IsCached(bundle.Name, bundle.Hash),
                bundle => $"  {bundle.Name} [{BundleManifest.HashText(bundle.Hash)[..4]}]\n");
            report.Append($"\n[Manifest] AllAssetBundles:{manifest.Bundles.Count} cached:{cached[true].Count()}\n");
            report.Append($"\n[Cached]\n{string.Concat(cached[true])}\n[NotCached]\n{string.Concat(cached[false])}");
        }
        return report;

        void Section(string title, IEnumerable<string> lines)
        {
            var text = string.Concat(lines);
            if (text != "")
                report.Append(title).Append(text);
        }
    }
}
