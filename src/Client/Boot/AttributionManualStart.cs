using System.Globalization;
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

/// <summary>Keeps what the link said through which the game was opened: who has invited this player, and with which invitation.</summary>
public sealed class AttributionManualStart : Component
{
    public const string UrlSchemeQueryId = "id", UrlSchemeQueryCode = "code", UrlSchemeQueryParentTeamId = "parentteamid";

    static readonly Dictionary<string, string> DeepLinkParams = new()
    {
        [UrlSchemeQueryId] = "", [UrlSchemeQueryCode] = "", [UrlSchemeQueryParentTeamId] = "",
    };

    /// <summary>Computers have no advertising id.</summary>
    public static string AdId => "";
    public static string DeeplinkParamId => DeepLinkParams[UrlSchemeQueryId];
    public static string DeeplinkParamCode => DeepLinkParams[UrlSchemeQueryCode];
    public static int DeeplinkParamParentTeamId =>
        int.TryParse(DeepLinkParams[UrlSchemeQueryParentTeamId], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var id)
            ? id
            : -1;

    /// <summary>The address with which the system started the program; set before the game begins.</summary>
    public static string LaunchAddress { get; set; } = "";

    protected override void OnStart()
    {
        if (LaunchAddress.Split('?', 2) is [_, var query])
            CheckUrlScheme(query);
    }

    /// <summary>A link was opened while the game runs.</summary>
    public static void OnOpenSchemeUrl(string url)
    {
        CheckUrlScheme(url);
        RequestInviteFriendUpdate(DeeplinkParamParentTeamId);
    }

    public static void CheckUrlScheme(string scheme)
    {
        foreach (var piece in scheme.Split('&'))
            if (piece.Split('=', 2) is [var key, var value] && DeepLinkParams.ContainsKey(key))
                DeepLinkParams[key] = Uri.UnescapeDataString(value);
    }

    public static void RequestInviteFriendUpdate(int parentTeamId)
    {
        if (parentTeamId != -1 && TeamDataModel.IsLoggedin && !TutorialManager.IsTutorial()
            && LoginRequestPacket.response.Value is not { TeamInviteStatus: eTeamInviteStatusCode.ALL_COMPLETE })
            InviteFriendUpdateRequestPacket.Request(parentTeamId);
    }
}

/// <summary>Moments in a player's life that a service for statistics would hear of. Here they only stand in the log.</summary>
public static class AttributionAppUtility
{
    public const string EvCbParamTeamIdKey = "TeamId";

    public static void TutorialStartEvent(string id) => Send("TutorialStart", id);
    public static void TutorialCompleteEvent(string id) => Send("TutorialComplete", id);
    public static void ClubEntryEvent(string id) => Send("ClubEntry", id);

    static void Send(string name, string teamId) => Debug.Log("Event", name, EvCbParamTeamIdKey, teamId);
}
