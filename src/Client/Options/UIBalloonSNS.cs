using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Options;

/// <summary>Three doors to the game's official accounts.</summary>
public sealed class UIBalloonSNS : Component
{
    public void OnClickOfficialTwitterCallback() => OfficialPages.Open(url => url.OfficialTwitterUrl);
    public void OnClickOfficialLINEAtCallback() => OfficialPages.Open(url => url.OfficialLineUrl);
    public void OnClickOfficialFacebookCallback() => OfficialPages.Open(url => url.OfficialFacebookUrl);
}

/// <summary>Official pages open in the system's browser: there are no apps for their link schemes on a computer.</summary>
static class OfficialPages
{
    public static void Open(Func<UrlResponseEntity, string> address)
    {
        if (address(MasterDataModel.Url) is { Length: > 0 } known)
            KivUtility.OpenUrl(known);
        else
            new MasterUrlDataRequestPacket().Request(_ =>
            {
                if (address(MasterDataModel.Url) is { Length: > 0 } fresh)
                    KivUtility.OpenUrl(fresh);
                else
                    Debug.LogError("リクエストに成功したがURLデータがありません.");
            });
    }
}
