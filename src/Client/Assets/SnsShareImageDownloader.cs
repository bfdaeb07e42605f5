/*
 * Loads one picture at a time and writes it to a local PNG file. LoadWebImage records the request
 * and starts the operation; OnUpdate polls it until it is done or the time is up, and End sets the
 * final state and calls the callback. END means that the picture was both loaded and stored.
 */
using Kiv.Assets;
using SkiaSharp;

namespace Kiv.Client.Assets;

/// <summary>Fetches one picture for sharing and stores it as a file.</summary>
public sealed class SnsShareImageDownloader : SceneSingleton<SnsShareImageDownloader>
{
    public enum LoadState { NONE, START, WAIT, END, ERROR }

    /// <summary>
    /// In seconds of unscaled game time: a request made at 100 fails at the first update after 110.
    /// </summary>
    const double TimeOut = 10;

    static Action<LoadState>? _onLoadEndEvent;

    SKImage? _texture;
    LoadState _state;
    string _url = "", _localImagePath = "";
    AssetBundleLoadAssetOperation? _operation;
    double _endTime;

    static double Now => Game.Current.Clock.UnscaledTime;

    public LoadState GetLoadState() => _state;
    public SKImage? GetTexture() => _texture;

    /// <summary>A newer request takes the place of the one that runs. The file of the last one is used again.</summary>
    public void LoadWebImage(string url, string localImagePath, Action<LoadState>? onLoadEndEvent)
    {
        // Reuse needs the same address and path, a last result of END, and the file still on disk;
        // otherwise it loads again.
        if (_state == LoadState.END && (url, localImagePath) == (_url, _localImagePath) && File.Exists(localImagePath))
        {
            onLoadEndEvent?.Invoke(LoadState.END);
            return;
        }
        (_url, _localImagePath, SnsShareImageDownloader._onLoadEndEvent) = (url, localImagePath, onLoadEndEvent);
        _texture = null;
        _endTime = Now + TimeOut;
        _state = LoadState.WAIT;
        // Replacing the operation and the callback means that an earlier unfinished request is no
        // longer polled and its callback is not called.
        _operation = AssetBundleManager.LoadAssetAsync<SKImage>(url, null);
    }

    protected override void OnUpdate()
    {
        // Tested before the time limit, so a picture that is ready in a late frame still counts.
        if (_operation is { } running && running.IsDone())
        {
            _texture = running.GetAsset<SKImage>();
            End(_texture is not null && Store(_texture) ? LoadState.END : LoadState.ERROR, "LoadWebAsync : LoadError : ");
        }
        else if (_operation is not null && Now > _endTime)
            End(LoadState.ERROR, "LoadWebAsync : timeout :");
    }

    void End(LoadState result, string problem)
    {
        if (result == LoadState.ERROR)
            Debug.LogError(problem + _url);
        // Cleared before the callback, which may call LoadWebImage; clearing it afterwards would
        // drop that new request.
        _operation = null;
        _state = result;
        _onLoadEndEvent?.Invoke(result);
    }

    bool Store(SKImage picture)
    {
        try
        {
            using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
            WholeFile.Write(_localImagePath, png.ToArray(), survivesPowerCut: false);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A failed write turns the whole request into ERROR, though GetTexture still returns
            // the picture.
            Debug.LogError(e.Message);
            return false;
        }
    }
}
