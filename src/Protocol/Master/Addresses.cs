/*
 * Fetches the addresses that the game works with: the asset server, the web pages and the realtime
 * servers. Three GET requests without fields each have their own answer type. The pages come from
 * master/url alone, or from master/system together with the realtime servers.
 */
namespace Kiv.Protocol;

[ApiGet("system/resource/url")]
public sealed partial class ResourceUrlRequestPacket : ApiRequest<ResourceUrlRequestPacket, ResourceUrlResponsePacket>;

/// <summary>Where the asset server is; the last segment of the address is the hash of the asset manifest.</summary>
public sealed partial class ResourceUrlResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// For an address that ends in /3f9a the manifest hash is 3f9a. Before the answer is filled in
    /// the string is empty and has no segment to take.
    /// </summary>
    [Wire(1)] public string resourceUrl = "";
}

[ApiGet("master/url")]
public sealed partial class MasterUrlDataRequestPacket : ApiRequest<MasterUrlDataRequestPacket, MasterUrlDataResponsePacket>;

public sealed partial class MasterUrlDataResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// The same entity at the same number as in the master/system answer, so code that reads pages
    /// can work with either.
    /// </summary>
    [Wire(1)] public UrlResponseEntity url = new();
}

[ApiGet("master/system")]
public sealed partial class MasterSystemDataRequestPacket : ApiRequest<MasterSystemDataRequestPacket, MasterSystemDataResponsePacket>;

public sealed partial class MasterSystemDataResponsePacket : ApiResponsePacket
{
    [Wire(1)] public UrlResponseEntity url = new();
    /// <summary>
    /// Nothing here fixes the order of the servers, so pick one by RealtimeServerCode and not by
    /// index.
    /// </summary>
    [Wire(2)] public List<RealtimeServerInfoResponseEntity> realtimeServerInfoList = [];
}

/// <summary>The web pages that the game opens.</summary>
public sealed partial class UrlResponseEntity : ResponseEntity
{
    [Wire(0)] public string noticeUrl = "";
    [Wire(1)] public string tosUrl = "";
    [Wire(2)] public string psaUrl = "";
    [Wire(3)] public string sctUrl = "";
    [Wire(4)] public string privacyPolicyUrl = "";
    [Wire(5)] public string creditUrl = "";
    [Wire(6)] public string copyRightUrl = "";
    [Wire(7)] public string supportUrl = "";
    [Wire(8)] public string helpUrl = "";
    [Wire(9)] public string reviewUrl = "";
    [Wire(10)] public string officialSiteUrl = "";
    [Wire(11)] public string officialTwitterUrl = "";
    [Wire(12)] public string officialLineUrl = "";
    [Wire(13)] public string officialFacebookUrl = "";
    /// <summary>
    /// The schemes run Twitter, Facebook, Line, but the addresses at 11 to 13 run Twitter, Line,
    /// Facebook. Adding 3 to an address number therefore finds the right scheme only for Twitter;
    /// Line goes from 12 to 16.
    /// </summary>
    [Wire(14)] public string officialTwitterUrlScheme = "";
    [Wire(15)] public string officialFacebookUrlScheme = "";
    [Wire(16)] public string officialLineUrlScheme = "";
    [Wire(17)] public string howToUrl = "";
    [Wire(18)] public string ecScheduleUrl = "";
}

/// <summary>A realtime server and its role.</summary>
public sealed partial class RealtimeServerInfoResponseEntity : ResponseEntity
{
    [Wire(0)] public int realtimeServer;
    [Wire(1)] public string hostName = "";
    [Wire(2)] public int port;
    [Wire(3)] public string applicationName = "";
    [Wire(4)] public string peerName = "";
    [Wire(5)] public string channelSuffix = "";

    public eRealtimeServerCode RealtimeServerCode => (eRealtimeServerCode)realtimeServer;
}
