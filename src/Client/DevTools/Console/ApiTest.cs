using Kiv.Client.Api;
using Kiv.Protocol;

namespace Kiv.Client.DevTools;

/// <summary>Calls as a phone would, and registers a team without a name.</summary>
public sealed class ApiTest : Component
{
    static RegistRequestPacket Registration => new(null!, 1980, 1, 1, "");

    protected override void OnWake() => ApiManager.instance.requestMeta.platformCode = PlatformCode.IPHONE;

    public void Test01() => Registration.Request(null, Debug.LogException);
    public void Test02() => ApiManager.Request(Registration, null, Debug.LogException);
    public void Test03() => Registration.RequestAsObservable().Subscribe(_ => { }, Debug.LogException, _ => { });
}
