/*
 * Checks the header objects that travel with requests and answers, built in memory without any
 * network. Request data leaves through ToDictionary, response data enters through FromDictionary,
 * and UpdateSession carries session and token from an answer back to the request side. The last
 * test covers the address check in KivApiConstants, where scheme and host are judged together.
 */
using Xunit;

namespace Kiv.Protocol.Tests;

public class ApiMetaTests
{
    [Theory]
    [InlineData("", "0000000000000000")]
    [InlineData("abc", "abc0abc00000c000")]
    [InlineData("123456789", "2345123467894567")]
    public void Iv_comes_from_the_user_id(string uid, string iv) => Assert.Equal(iv, new ApiRequestMeta { uid = uid }.iv);

    [Fact]
    public void Request_headers_leave_out_what_is_empty()
    {
        var meta = new ApiRequestMeta
        {
            contentTypeCode = ContentTypeCode.INVALID, languageCode = LanguageCode.JA, platformCode = PlatformCode.ANDROID,
            packetProtocolCode = PacketProtocolCode.MSG_PACK, uid = "u", playerId = "-1", debugResponseDelay = 3,
        };
        // Ordinal sorting makes the comparison independent of the dictionary's own order. The
        // INVALID content type and the unset session and token yield no header, while
        // packet-encrypt, unset here too, still goes out as off.
        Assert.Equal(
            "debug-response-delay=3 language-code=ja packet-encrypt=off packet-protocol=msg-pack platform=Android player-id=-1 uid=u",
            string.Join(' ', meta.ToDictionary().Select(header => $"{header.Key}={header.Value}").Order(StringComparer.Ordinal)));
    }

    [Fact]
    public void Missing_response_headers_keep_and_unknown_ones_reset()
    {
        var meta = new ApiResponseMeta
        {
            timeZoneCode = TimeZoneCode.JST, packetProtocolCode = PacketProtocolCode.MSG_PACK, languageCode = LanguageCode.JA
        };
        // The time zone has no header, so JST stays. The protocol header is present but unknown,
        // so MSG_PACK gives way to JSON instead of being kept.
        meta.FromDictionary(
            new Dictionary<string, string> { ["packet-protocol"] = "xml", ["language-code"] = "ja", ["packet-encrypt"] = "on" });
        Assert.Equal(
            (TimeZoneCode.JST, PacketProtocolCode.JSON, LanguageCode.JA, PacketEncryptCode.ON),
            (meta.timeZoneCode, meta.packetProtocolCode, meta.languageCode, meta.packetEncryptCode));
    }

    [Fact]
    public void Session_is_taken_only_when_new_and_token_only_when_given()
    {
        var meta = new ApiRequestMeta { sessionId = "s", token = "t" };
        meta.UpdateSession(Info("{}"));
        Assert.Equal(("s", "t"), (meta.sessionId, meta.token));
        // A new session blanks the old id, so "s" becomes empty, while the token is replaced by
        // the one given.
        meta.UpdateSession(Info("""{"isNewSession":true,"token":"u"}"""));
        Assert.Equal(("", "u"), (meta.sessionId, meta.token));
    }

    static ApiResponseInfoEntity Info(string json) =>
        ObjectParser.DeserializeFromJson<ApiResponseInfoEntity>(json).DeserializeOrDefault(new ApiResponseMeta());

    /// <summary>
    /// Plain http passes for the loopback hosts; the row 127.0.0.1.example shows that a matching
    /// beginning of the host is not enough.
    /// </summary>
    [Theory]
    [InlineData("https://game.example/", true)]
    [InlineData("http://127.0.0.1:5000", true)]
    [InlineData("http://localhost/", true)]
    [InlineData("http://game.example/", false)]
    [InlineData("http://127.0.0.1.example/", false)]
    [InlineData("ftp://127.0.0.1/", false)]
    [InlineData("kiv/api/", false)]
    public void Api_address_must_be_safe(string address, bool isSafe) => Assert.Equal(isSafe, KivApiConstants.IsSafeAddress(address));
}
