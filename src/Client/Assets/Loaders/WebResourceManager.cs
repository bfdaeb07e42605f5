/*
 * Downloads addresses and holds each result as a picture or as raw bytes. LoadWebData files one
 * entry per address and starts Load, which waits for the WebDownload, decodes on the thread pool,
 * sets the final state and then calls the waiting callbacks. Results are read with GetTexture or
 * GetObject, depending on the LoadType, and stay until Release.
 */
using System.Collections;
using SkiaSharp;

namespace Kiv.Client.Assets;

/// <summary>Holds downloads by their addresses.</summary>
public sealed class WebResourceManager : SdkSingleton<WebResourceManager>
{
    public enum LoadState { NONE, START, WAIT, END, ERROR }
    public enum LoadType { Texture, Binary }

    sealed class WebObjectData(LoadType type)
    {
        public readonly LoadType Type = type;
        public byte[]? Data;
        public SKImage? Tex;
        public LoadState State = LoadState.START;
        public Action? LoadEndEvent;
        public Routine? Routine;
    }

    readonly Dictionary<string, WebObjectData> _objDataList = [];

    /// <summary>Begins a download, or joins one that has begun.</summary>
    public void LoadWebData(string url, LoadType type, Action? loadEndEvent = null)
    {
        // The first request decides the type. If an address was first loaded as Binary, a later
        // Texture request joins that entry and GetTexture gives null.
        if (_objDataList.TryGetValue(url, out var known))
        {
            // Failed entries stay too, so trying an address again takes a Release first.
            if (known.State is LoadState.END or LoadState.ERROR)
                loadEndEvent?.Invoke();
            else
                known.LoadEndEvent += loadEndEvent;
            return;
        }
        var entry = _objDataList[url] = new(type) { LoadEndEvent = loadEndEvent };
        entry.Routine = StartRoutine(Load(url, entry));
    }

    public LoadState GetLoadWebState(string url) => _objDataList.GetValueOrDefault(url)?.State ?? LoadState.NONE;
    public byte[]? GetObject(string url) => _objDataList.GetValueOrDefault(url)?.Data;
    public SKImage? GetTexture(string url) => _objDataList.GetValueOrDefault(url)?.Tex;

    public void Release(string url)
    {
        // Removes the entry without calling LoadEndEvent; GetLoadWebState then gives NONE.
        if (_objDataList.Remove(url, out var entry))
            entry.Routine?.Stop();
    }

    public void ReleaseAll()
    {
        // Copied first, because Release changes the dictionary during the loop.
        foreach (var url in _objDataList.Keys.ToArray())
            Release(url);
    }

    static IEnumerator Load(string url, WebObjectData entry)
    {
        entry.State = LoadState.WAIT;
        var download = WebDownload.Start(url);
        yield return download;
        // Pictures are decoded away from the routine's thread. For Binary the task just yields
        // null, and the bytes are taken from the download below.
        var decoding = Task.Run(() => entry.Type == LoadType.Texture ? AssetReader.Picture(download.Data) : null);
        yield return decoding;
        // Error must be checked as well as the decoding: an answer such as HTTP 404 can still
        // carry a body in Data.
        if (download.Error != "" || !decoding.IsCompletedSuccessfully)
        {
            Debug.LogError("LoadWebAsync : LoadError : " + url);
            entry.State = LoadState.ERROR;
        }
        else
        {
            (entry.Tex, entry.Data) = (decoding.Result, entry.Type == LoadType.Binary ? download.Data : null);
            entry.State = LoadState.END;
        }
        entry.LoadEndEvent?.Invoke();
    }
}
