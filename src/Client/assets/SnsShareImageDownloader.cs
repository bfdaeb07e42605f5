/*
 * Fetches one picture through the asset manager and writes it to a local path as PNG. LoadWebImage
 * starts the operation, OnUpdate polls it each frame, and End records the result and tells the
 * caller. The static callback and the fields describe a single request, so a new call overwrites
 * them.
 */
using SkiaSharp;

namespace Kiv.Client.Assets;

/// <summary>Fetches one picture for sharing and stores it as a file.</summary>
public sealed class SnsShareImageDownloader : SceneSingleton<SnsShareImageDownloader>
{
    public enum LoadState { NONE, START, WAIT, END, ERROR }

    const double TimeOut = 10;

    static Action<LoadState>? onLoadEndEvent;

    SKImage? texture;
    LoadState state;
    string url = "", localImagePath = "";
    AssetBundleLoadAssetOperation? operation;
    double endTime;

    static double Now => Game.Current.Clock.UnscaledTime;

    public LoadState GetLoadState() => state;
    public SKImage? GetTexture() => texture;

    /// <summary>A newer request takes the place of the one that runs. The file of the last one is used again.</summary>
    public void LoadWebImage(string url, string localImagePath, Action<LoadState>? onLoadEndEvent)
    {
        // Needs the same address and path, a finished load and a file that still exists; after an
        // error the picture is fetched anew.
        if (state == LoadState.END && (url, localImagePath) == (this.url, this.localImagePath) && File.Exists(localImagePath))
        {
            onLoadEndEvent?.Invoke(LoadState.END);
            return;
        }
        (this.url, this.localImagePath, SnsShareImageDownloader.onLoadEndEvent) = (url, localImagePath, onLoadEndEvent);
        texture = null;
        // A request made at 5 seconds on the unscaled clock fails in the first update past 15.
        endTime = Now + TimeOut;
        state = LoadState.WAIT;
        operation = AssetBundleManager.LoadAssetAsync<SKImage>(url, null);
    }

    protected override void OnUpdate()
    {
        // Completion is tested before the deadline, so a load that is done by a late frame still
        // counts.
        if (operation is { } running && running.IsDone())
        {
            texture = running.GetAsset<SKImage>();
            End(texture is not null && Store(texture) ? LoadState.END : LoadState.ERROR, "LoadWebAsync : LoadError : ");
        }
        else if (operation is not null && Now > endTime)
            End(LoadState.ERROR, "LoadWebAsync : timeout :");
    }

    void End(LoadState result, string problem)
    {
        if (result == LoadState.ERROR)
            Debug.LogError(problem + url);
        // Cleared before the callback runs, so a callback may call LoadWebImage without its new
        // operation being wiped here.
        operation = null;
        state = result;
        onLoadEndEvent?.Invoke(result);
    }

    bool Store(SKImage picture)
    {
        try
        {
            // Replaces an existing file. A missing folder throws a kind of IOException, which ends
            // the request as ERROR.
            using var file = File.Create(localImagePath);
            picture.Encode(SKEncodedImageFormat.Png, 100).SaveTo(file);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogError(e.Message);
            return false;
        }
    }
}
