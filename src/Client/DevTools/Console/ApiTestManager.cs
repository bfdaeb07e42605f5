using Kiv.Client.Api;
using Kiv.Protocol;

namespace Kiv.Client.DevTools;

/// <summary>Sends the console's requests as a player of its own, who is the same at the next start.</summary>
public sealed class ApiTestManager : ApiManager
{
    /// <summary>Each copy of the game has its own player.</summary>
    static readonly string Suffix = StableHash(Path.GetFullPath(KivSettings.DataFolder)).ToString();

    static readonly string UidKey = "ApiTest_Header_Uid_" + Suffix, PlayerIdKey = "ApiTest_Header_Pid_" + Suffix;

    protected override void OnWake()
    {
        base.OnWake();
        if (instance != this)
            return;
        Initialize(new ApiRequestMeta
        {
            appId = KivApiConstants.ApplicationId,
            appVersion = Device.ApplicationVersion,
            key = KivApiConstants.ApiPacketKey,
            uid = Preferences.GetString(UidKey, NewUid()),
            playerId = Preferences.GetString(PlayerIdKey, "-1"),
        });
        this.WatchEachFrame(manager => manager.requestMeta.uid).Subscribe(uid => Preferences.SetString(UidKey, uid)).AddTo(this);
        this.WatchEachFrame(manager => manager.requestMeta.playerId).Subscribe(id => Preferences.SetString(PlayerIdKey, id)).AddTo(this);
    }

    public static string NewUid() => Guid.NewGuid().ToString();

    static int StableHash(string text) => text.Aggregate(17, (hash, character) => unchecked(hash * 31 + character));
}
