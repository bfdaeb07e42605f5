/*
 * Registers the requests with which a client learns the catalogue's version, downloads it, and
 * finds the web pages, chat servers and assets. The catalogue is one shared object in the
 * session's services, and Announce updates it before these handlers read it.
 */
using Kiv.LocalServer.Serving;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Master;

/// <summary>The catalogue, and the addresses of everything outside the game's requests.</summary>
public static class MasterFeature
{
    public static void Register(Handlers on)
    {
        // Runs ahead of the version check, so the first request in a new week already sees the new
        // version.
        on.BeforeEach(session => MasterData.Announce(session.Services.Master, session.World, session.Today));
        // Versions come from a hash and have no order, so any difference counts as modified, even
        // a smaller number.
        on.HandleOpen<MasterVersionRequestPacket, MasterVersionResponsePacket>((request, session) =>
            new()
            {
                masterDataVersion = session.Services.Master.masterDataVersion,
                modified = request.version != session.Services.Master.masterDataVersion,
            });
        on.HandleOpen<MasterDataRequestPacket, MasterDataResponsePacket>((_, session) => session.Services.Master);
        on.HandleOpen<MasterUrlDataRequestPacket, MasterUrlDataResponsePacket>((_, session) => new() { url = Addresses(session) });
        // Without a chat service the client gets an empty list of servers, not null.
        on.HandleOpen<MasterSystemDataRequestPacket, MasterSystemDataResponsePacket>((_, session) =>
            new() { url = Addresses(session), realtimeServerInfoList = session.Services.Chat?.Describe(session.AccountOrNull) ?? [] });
        // The manifest's hash is part of the address, so a changed manifest is fetched from a new
        // one.
        on.HandleOpen<ResourceUrlRequestPacket, ResourceUrlResponsePacket>((_, session) =>
            new()
            {
                resourceUrl = $"{session.Services.Address}asset/{session.Services.Downloads.Take().ManifestHash}",
            }, after: services => services.Downloads.Made);
    }

    static UrlResponseEntity Addresses(Session session)
    {
        // Joined without a separator, so Address has to end with a slash.
        string Page(string name) => $"{session.Services.Address}web/{name}";
        // The social network links and their schemes all lead to the same page as the official
        // site.
        return new()
        {
            noticeUrl = Page("notice"), tosUrl = Page("terms"), psaUrl = Page("payment"), sctUrl = Page("commerce"),
            privacyPolicyUrl = Page("privacy"), creditUrl = Page("credit"), copyRightUrl = Page("copyright"),
            supportUrl = Page("support"), helpUrl = Page("help"), reviewUrl = Page("review"), officialSiteUrl = Page("official"),
            officialTwitterUrl = Page("official"), officialLineUrl = Page("official"), officialFacebookUrl = Page("official"),
            officialTwitterUrlScheme = Page("official"), officialFacebookUrlScheme = Page("official"),
            officialLineUrlScheme = Page("official"), howToUrl = Page("howto"), ecScheduleUrl = Page("schedule"),
        };
    }
}
