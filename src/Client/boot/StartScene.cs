using Kiv.Client.Api;
using Kiv.Client.Assets;
using Kiv.Client.Data;

namespace Kiv.Client.Boot;

/// <summary>Where the game begins: everything that lives as long as the program, and then the first screen.</summary>
public static class StartScene
{
    static readonly Type[] Lasting =
    [
        typeof(ApiManager), typeof(GameErrorManager), typeof(AssetBundleManager), typeof(TutorialManager), typeof(KivScheduleManager),
        typeof(LocalNotificationManager), typeof(AttributionManualStart), typeof(SnsShareImageDownloader),
    ];

    public static void Open(string firstScreen = "UIScreenSplash")
    {
        var root = UIStage.Open(firstScreen).Owner;
        foreach (var type in Lasting)
            new SceneObject(type.Name, root).AddComponent(type);
    }
}
