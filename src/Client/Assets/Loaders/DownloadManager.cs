/*
 * Fetches pictures by names relative to serverUrl, using the queue and cache of QueuedLoader.
 * CoLoad takes the bytes from storageDir if the file is there, else from the server, and decodes
 * them on the thread pool. It reports failure by leaving without a cache entry, for which the base
 * class then enters null.
 */
using System.Collections;
using Kiv.Assets;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Assets;

/// <summary>Pictures from a developer's own server, one at a time, and kept on the disk where that is wished for.</summary>
public sealed class DownloadManager : QueuedLoader<DownloadManager>
{
    readonly HashSet<string> _toStore = [];

    public string serverUrl { get; set; } = KivSettings.Get("DEVELOPMENT_FILES");
    public string storageDir { get; set; } = Path.Combine(KivSettings.DataFolder, "WWW");

    protected override int MostAtOnce => 1;

    public void LoadTextureAsync(string url, bool saveToStorage, Action<SKImage?>? onLoad = null)
    {
        if (saveToStorage)
            _toStore.Add(url);
        Request(url, onLoad is null ? null : picture => onLoad(picture as SKImage));
    }

    /// <summary>
    /// Forgets failures too, so a name that failed can be requested again.
    /// </summary>
    public void Clear() => objectCache.Clear();

    protected override IEnumerator CoLoad(string name)
    {
        var stored = Path.GetFullPath(Path.Combine(storageDir, name));
        // The closing separator matters: with storage in /data/WWW, the name ../WWW2/a.png gives
        // /data/WWW2/a.png, which would pass a bare prefix test. Names outside the folder are
        // neither read from disk nor stored.
        var isInside = stored.StartsWith(Path.GetFullPath(storageDir) + Path.DirectorySeparatorChar, StringComparison.Ordinal);
        var loading = isInside && File.Exists(stored) ? File.ReadAllBytesAsync(stored) : Download($"{serverUrl}/{name}");
        yield return loading;
        if (!loading.IsCompletedSuccessfully)
            yield break;
        var decoding = Task.Run(() => AssetReader.Picture(loading.Result));
        yield return decoding;
        if (!decoding.IsCompletedSuccessfully)
            yield break;
        objectCache[name] = decoding.Result;
        if (_toStore.Contains(name) && isInside && !File.Exists(stored))
            WholeFile.Write(stored, loading.Result, survivesPowerCut: false);
    }

    static async Task<byte[]> Download(string url)
    {
        var download = WebDownload.Start(url);
        await download.Completion.ConfigureAwait(false);
        // WebDownload reports trouble in Error; throwing makes the task fail, which is what CoLoad
        // tests for.
        return download.Error == "" ? download.Data : throw new IOException(download.Error);
    }
}
