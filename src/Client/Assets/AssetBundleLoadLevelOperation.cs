/*
 * Loads a scene whose template lies in a bundle. Update asks AssetBundleManager once a frame until
 * the bundle or an error is there; Begin then holds the bundle, registers the template and starts
 * the scene load, whose end also ends the operation. OnComplete or OnCancel lets the bundle go
 * again.
 */
using System.Text;

namespace Kiv.Client.Assets;

/// <summary>A scene from a bundle: there it is the text of its template.</summary>
public sealed class AssetBundleLoadLevelOperation(string assetbundleName, string levelName, bool isAdditive) : AssetBundleLoadOperation
{
    readonly string m_AssetBundleName = assetbundleName, m_LevelName = levelName;
    readonly bool m_IsAdditive = isAdditive;
    SceneLoad? m_Request;
    string? m_DownloadingError;

    public string? error => m_DownloadingError ?? m_Request?.Error?.Message;

    public override bool Update()
    {
        if (m_Request is null && m_DownloadingError is null
            && AssetBundleManager.GetLoadedAssetBundle(m_AssetBundleName, out m_DownloadingError) is { } bundle)
            Begin(bundle);
        return !IsDone();
    }

    public override bool IsDone() => m_DownloadingError is not null || m_Request is { IsDone: true };

    public override void OnComplete()
    {
        // When the load failed before Begin took its hold, there is nothing to remove, and
        // SubDepend merely checks whether the bundle can go.
        AssetBundleManager.SubDepend(m_AssetBundleName, m_LevelName);
        // A scene that failed to load leaves the present ones standing.
        if (m_IsAdditive || m_Request is not { Scene.IsLoaded: true } loaded)
            return;
        var scenes = Game.Current.Scenes;
        foreach (var scene in scenes.Loaded.Where(scene => scene != scenes.Lasting && scene != loaded.Scene).ToArray())
            scenes.Unload(scene);
    }

    public override void OnCancel()
    {
        // The error makes IsDone true, so a routine that waits for this operation goes on.
        m_DownloadingError = Canceled;
        AssetBundleManager.SubDepend(m_AssetBundleName, m_LevelName);
    }

    void Begin(LoadedAssetBundle bundle)
    {
        if (bundle.m_AssetBundle.Find(m_LevelName) is not { } template)
        {
            m_DownloadingError = $"There is no level {m_LevelName} in {m_AssetBundleName}";
            Debug.LogError(m_DownloadingError);
            return;
        }
        AssetBundleManager.AddDepend(m_AssetBundleName, m_LevelName);
        var game = Game.Current;
        if (!game.Templates.Contains(m_LevelName))
            game.Templates.Add($"{m_LevelName}.xml", Encoding.UTF8.GetString(template.Data.Span));
        m_Request = game.Scenes.Load(m_LevelName);
    }
}
