/*
 * Pins the HTTP method and relative address that request constructors lead to, and the values a
 * club search stores. Each row of Addresses pairs a constructed request with a string such as "GET
 * ec/list", and one theory compares that string with usePostMethod and ApiPath.Of. Nothing is
 * sent. Because constructor overloads and enum arguments select different paths, several requests
 * appear in more than one row.
 */
using Xunit;

namespace Kiv.Protocol.Tests;

/// <summary>Where the requests of matches, leagues, shop, market and club go.</summary>
public class FeatureRequestTests
{
    /// <summary>
    /// The type of the first number picks the overload: 7L leads to regular/7/345, while the int 12
    /// leads to practice/12/345. Dropping the L would therefore test another address. An EC match
    /// with -1 as its third argument leaves that number out of the address, but an EC score request
    /// without an id writes -1 into it. Match types with no path of their own, TUTORIAL and INVALID
    /// here, end at the bare prefix with its trailing slash, as does the section request built
    /// without an id.
    /// </summary>
    public static TheoryData<IApiRequest, string> Addresses => new()
    {
        { new MatchDetailRequestPacket(7L, 345), "GET match/detail/regular/7/345" },
        { new MatchDetailRequestPacket(12, 345), "GET match/detail/practice/12/345" },
        { new MatchDetailRequestPacket(eMatchTypeCode.EC, 9, -1, 345), "GET match/detail/ec/9/345" },
        { new MatchDetailRequestPacket(eMatchTypeCode.TUTORIAL, 9, 1, 345), "GET match/detail/" },
        { new MatchScoreRequestPacket(7L, 900), "GET match/score/regular/7/900" },
        { new MatchScoreRequestPacket(12, 900), "GET match/score/practice/12/900" },
        { new MatchScoreRequestPacket(eMatchTypeCode.EC, 900), "GET match/score/ec/-1/900" },
        { new MatchScoreRequestPacket(eMatchTypeCode.INVALID, 900), "GET match/score/" },
        { new RegularInfoRequestPacket(), "GET regular/info/me" },
        { new RegularInfoRequestPacket(1234), "GET regular/info/1234" },
        { new RegularInfoRequestPacket(eSeasonTypeCode.NOW), "GET regular/info/me/0" },
        { new RegularInfoRequestPacket(1234, eSeasonTypeCode.LAST), "GET regular/info/1234/1" },
        { new RegularSeriesRequestPacket(3, 4), "GET regular/series/3/4" },
        { new PracticeMatchRequestPacket(77), "POST practice/match" },
        { new EcListRequestPacket(), "GET ec/list" },
        { new EcSectionInfoRequestPacket(42), "GET ec/section/info/42" },
        { new EcSectionInfoRequestPacket(), "GET ec/section/info/" },
        { new EcFormationInfoRequestPacket(42), "GET ec/formation/info/42" },
        { new EcTeamPlayerInfoRequestPacket(42, 9876543210), "GET ec/team/player/info/42/9876543210" },
        { new EcEntryRequestPacket(42, eDeckCode.CONVENTION), "POST ec/entry" },
        { new EcFormationUpdateRequestPacket(42, 1), "POST ec/formation/update" },
        { new EcLeagueInfoRequestPacket(5), "POST ec/league/info" },
        { new LeagueRankRequestPacket(), "GET league_rank" },
        { new RankingRequestPacket(), "GET ranking" },
        { new RecordAllRequestPacket(), "GET record/all/me" },
        { new RecordAllRequestPacket(51), "GET record/all/51" },
        { new ShopInfoRequestPacket(), "GET shop/info" },
        { new ShopAgentListUpRequestPacket(1), "POST shop/agent/listup" },
        { new ShopAgentSignRequestPacket(1, 2), "POST shop/agent/sign" },
        { new ShopLegendAgentListUpRequestPacket(-1), "GET shop/agent/legend/listup/-1" },
        { new ShopLegendAgentSignRequestPacket(2, eLegendAgentCardCategoryCode.RARE, 3), "POST shop/agent/legend/sign" },
        { new ShopPackAgentBuyRequestPacket(1, 2), "POST shop/agent/pack/buy" },
        { new PackBoxOpenRequestPacket(1, 1), "POST packbox/open" },
        { new ShopFormationListUpRequestPacket(), "GET shop/formation/listup" },
        { new ShopFormationBuyRequestPacket(1), "POST shop/formation/buy" },
        { new ShopGoldBuyRequestPacket(1), "POST shop/gold/buy" },
        { new SnsShareRequestPacket(1, 0, 2), "POST snsShare" },
        { new TransferInfoRequestPacket(), "POST transfer/info" },
        { new TransferEntryRequestPacket(1, 2, 3), "POST transfer/entry" },
        { new TransferSignRequestPacket(1, 2, 3), "POST transfer/sign" },
        { new TransferWithdrawRequestPacket(1, 2), "POST transfer/withdraw" },
        { new TransferClearRequestPacket(1), "POST transfer/clear" },
        { new ClubInfoRequestPacket(0), "GET club/info/0" },
        { new ClubCreateRequestPacket(0, "", "", 0, 0), "POST club/create" },
        { new ClubConfigurationChangeRequestPacket("", 0, 0), "POST club/configuration/change" },
        { new ClubSearchRequestPacket(0, "", 0, 0, [], 0, 0, 0, 0), "POST club/search" },
        { new ClubLeaveRequestPacket(), "POST club/member/leave" },
        { new ClubMemberEntryRequestPacket(1), "POST club/member/entry" },
        { new ClubMemberExpulsionRequestPacket(1), "POST club/member/expulsion" },
        { new ClubMemberLeaderChangeRequestPacket(1), "POST club/member/leader/change" },
        { new ClubMemberRoleChangeRequestPacket(1, eClubRoleChangeTypeCode.DEMOTE), "POST club/member/role/change" },
        { new ClubMemberRequestSendRequestPacket(1, ""), "POST club/member/request/send" },
        { new ClubMemberRequestReplyRequestPacket(1, eClubReplyCode.DENIAL), "POST club/member/request/reply" },
        { new ClubInviteSendRequestPacket(1), "POST club/invite/send" },
        { new ClubInviteReplyRequestPacket(1, 2, eClubReplyCode.APPROVE), "POST club/invite/reply" },
        { new ClubChatReadRequestPacket(), "GET club/chat/read/-1" },
        { new ClubChatSendRequestPacket(""), "POST club/chat/send" },
        { new ClubTradeStartRequestPacket(1, 2), "POST club/trade/start" },
        { new ClubTradeCancelRequestPacket(1), "POST club/trade/cancel" },
        { new ClubTradeCompleteRequestPacket(1), "POST club/trade/complete" },
        { new ClubYellRequestPacket(1, 0), "POST club/yell" },
        { new ClubShareRegularMatchRequestPacket(1, 2), "POST club/share/regular" },
        { new ClubSharePracticeMatchRequestPacket(1, 2), "POST club/share/practice" },
        { new ClubCompetitionInfoRequestPacket(8), "GET club/competition/info/8" },
        { new DebugMailSendRequestPacket(), "POST debug/mail/send" },
        { new DebugSkipTutorialRequestPacket(eTutorialStepCode.STEP1), "POST debug/skip/tutorial" },
        { new EchoRequestPacket(), "POST debug/echo" },
    };

    /// <summary>
    /// Discovery does not enumerate the rows, because request objects are not values that xUnit can
    /// serialize into separate test cases; the rows are built when the theory runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Addresses), DisableDiscoveryEnumeration = true)]
    public void A_request_has_its_method_and_address(IApiRequest request, string expected)
    {
        // The method comes from the request object and not from its address, so a changed
        // usePostMethod fails here even when the path stays the same.
        var method = request.usePostMethod ? "POST" : "GET";
        // Joining both parts into one string lets a failure show the whole expected and actual
        // line. The address is relative, without a host or a leading slash.
        Assert.Equal(expected, $"{method} {ApiPath.Of(request)}");
    }

    /// <summary>
    /// The constructor takes enum values, but the body carries plain integers, so the conversion
    /// happens while the request is being built.
    /// </summary>
    [Fact]
    public void A_search_sends_its_entry_conditions_as_numbers()
    {
        // The limits 1, 30, 2, 3, 4 and 5 differ from one another, so two swapped assignments in
        // this long positional constructor would show up.
        var request = new ClubSearchRequestPacket(
            eClubSerachTypeCode.DETAIL, "星", 1, 30, [eClubEntryConditionCode.ANYONE, eClubEntryConditionCode.STOP], 2, 3, 4, 5);

        // The order of the conditions is kept: ANYONE becomes 2 and STOP becomes 0. Sorting the
        // list would give 0, 2 and fail.
        Assert.Equal([2, 0], request.entryConditionList!);
        // DETAIL is stored as 1. The remaining numbers follow the constructor's order: members
        // first, then the trophy range, then the trophy limits.
        Assert.Equal(
            (1, "星", 1, 30, 2, 3, 4, 5),
            (request.searchType, request.searchWord, request.minMember, request.maxMember,
                request.minTrophy, request.maxTrophy, request.minTrophyLimit, request.maxTrophyLimit));
    }
}
