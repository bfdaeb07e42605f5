using Kiv.Client.Api;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

/// <summary>Where the game begins: everything that lives as long as the program, and then the first screen.</summary>
public static class StartScene
{
    static readonly Type[] Lasting =
    [
        typeof(ApiManager), typeof(GameErrorManager), typeof(AssetBundleManager), typeof(TutorialManager), typeof(KivScheduleManager),
        typeof(LocalNotificationManager), typeof(AttributionManualStart), typeof(SnsShareImageDownloader),
    ];

    /// <summary>The answers that the way home consists of.</summary>
    static readonly Type[] FirstAnswers =
    [
        typeof(LoginResponsePacket), typeof(TermsCheckResponsePacket), typeof(ResourceUrlResponsePacket),
        typeof(MasterVersionResponsePacket), typeof(HomeResponsePacket), typeof(TeamInfoResponsePacket),
        typeof(MasterSystemDataResponsePacket), typeof(StockInfoResponsePacket), typeof(RecordAllResponsePacket),
        typeof(MissionListResponsePacket), typeof(RegularInfoResponsePacket), typeof(LeagueRankResponsePacket),
        typeof(TransferInfoResponsePacket), typeof(ShopInfoResponsePacket),
    ];

    /// <summary>Done when it is known where the version file lies.</summary>
    internal static Task ServerIsReady { get; private set; } = Task.CompletedTask;

    /// <param name="serverIsReady">What the title has to wait for, if anything.</param>
    public static void Open(Task? serverIsReady = null)
    {
        ServerIsReady = serverIsReady ?? Task.CompletedTask;
        Game.Current.AtEndOfFrame(() => Task.Run(() => ObjectParser.Prepare(FirstAnswers)));
        KivUtility.TellAddress = url => UIDialogCommon.Tell("ブラウザを開けません", $"次のアドレスをブラウザで開いてください。\n\n{url}");
        var root = UIStage.Open("UIScreenSplash").Owner;
        foreach (var type in Lasting)
            new SceneObject(type.Name, root).AddComponent(type);
    }
}
