/*
 * Pins the method, address and JSON body of account, team, mail and mission requests against
 * literal text, without sending anything. Each row of Requests holds a built request with its
 * three expected strings, and one theory compares them. A separate test saves a deck and reads its
 * MessagePack bytes as a different type, which shows that the request and the deck record agree on
 * their places. Changing a member's name, order or type here changes what a server receives.
 */
using System.Text;
using Xunit;

namespace Kiv.Protocol.Tests;

/// <summary>What account, team, mail and mission requests send, as a server of another make would read it.</summary>
public class TeamRequestTests
{
    /// <summary>
    /// The short names keep the table rows readable and are also used by the theory, so the table
    /// and the check can't drift apart in spelling.
    /// </summary>
    const string Get = "GET", Post = "POST";

    /// <summary>
    /// The body is compared as text, so member names, their order and the number format all count.
    /// Enum values travel as numbers: PASSWORD is 2, GOOGLE is 0. A member that was not given is
    /// still written, as with idToken, which appears as null. Values placed in the address are
    /// present in the object as well, so GET rows can have a body text that is not empty. The team
    /// id is a string because it may be "me": no argument gives "me", and -5 gives "-5". Ids of
    /// 9000000000 make sure that unique player ids are not cut to an int.
    /// </summary>
    public static TheoryData<IApiRequest, string, string, string> Requests => new()
    {
        { new LoginRequestPacket("ad", "id", "code",
            5), Post, "login", """{"advertisingId":"ad","deepLinkId":"id","deepLinkCode":"code","parentTeamId":5}""" },
        {
            new RegistRequestPacket("team", 1990, 2, 3, "ad", -1), Post, "regist",
            """{"teamName":"team","birthYear":1990,"birthMonth":2,"birthDay":3,"advertisingId":"ad","parentTeamId":-1}"""
        },
        { new TermsCheckRequestPacket(), Get, "terms/check", "{}" },
        { new TermsAgreeRequestPacket(), Get, "terms/agree", "{}" },
        { new ResourceUrlRequestPacket(), Get, "system/resource/url", "{}" },
        {
            new TeamDataMigrationRequestPacket(eSnsAccountTypeCode.PASSWORD, "pass", "7", "pc"), Post, "team/data/migration",
            """{"accountType":2,"userId":"pass","account":"7","model":"pc","idToken":null}"""
        },
        {
            new TeamConfigureDataMigrationRequestPacket(eSnsAccountTypeCode.GOOGLE, "u", "a", "pc", "", "t"),
            Post, "team/configure/data/migration",
            """{"accountType":0,"userId":"u","account":"a","model":"pc","data":"","idToken":"t"}"""
        },
        { new AccountDeleteRequestPacket(), Post, "delete", "{}" },
        { new MasterVersionRequestPacket(0), Get, "master/version/0", """{"version":0}""" },
        { new MasterDataRequestPacket(), Get, "master/all", "{}" },
        { new MasterUrlDataRequestPacket(), Get, "master/url", "{}" },
        { new MasterSystemDataRequestPacket(), Get, "master/system", "{}" },
        { new MasterInviteFriendStatusRequestPacket(), Get, "master/invite/friend/status", "{}" },
        { new InviteFriendInfoRequestPacket(), Get, "invite/friend/info", "{}" },
        { new InviteFriendUpdateRequestPacket(), Post, "invite/friend/update", """{"parentTeamId":-1}""" },
        { new TutorialStepRequestPacket(99), Post, "tutorial/step", """{"tutorialStep":99}""" },
        {
            new TutorialUpdateTeamProfileRequestPacket("team", 1990, 2, 3), Post, "tutorial/update/team/profile",
            """{"teamName":"team","birthYear":1990,"birthMonth":2,"birthDay":3}"""
        },
        { new TutorialMatchRequestPacket(), Post, "tutorial/match", "{}" },
        { new PlacementRequestPacket(3), Post, "placement/showed", """{"placementType":3}""" },
        { new FormationAutoDesignRequestPacket(eDeckCode.RESERVE2,
            3005), Get, "formation/autodesign/2/3005", """{"deck":2,"formationId":3005}""" },
        { new FormationCopyRequestPacket(eDeckCode.REGULAR,
            eDeckCode.RESERVE2), Post, "formation/copy", """{"deckBase":0,"deckTarget":2}""" },
        { new FormationReplacementRequestPacket(eDeckCode.CONVENTION,
            0), Post, "formation/replacement", """{"deckBase":1,"deckTarget":0}""" },
        {
            new TeamChangeFormationRequestPacket(eDeckCode.CONVENTION, 11, 12, 13), Post, "team/change/formation",
            """{"deck":1,"deck1FormationId":11,"deck2FormationId":12,"deck3FormationId":13}"""
        },
        { new FormationInfoRequestPacket(), Get, "formation/info", "{}" },
        { new StockInfoRequestPacket(), Get, "stock/info", "{}" },
        { new StockEntryRequestPacket(9000000000), Post, "stock/entry", """{"uniquePlayerId":9000000000}""" },
        { new StockSwitchRequestPacket(1, 2), Post, "stock/switch", """{"inUniquePlayerId":1,"outUniquePlayerId":2}""" },
        { new StockFireRequestPacket(1), Post, "stock/fire", """{"uniquePlayerId":1}""" },
        { new StockLumpFireRequestPacket([]), Post, "stock/lumpfire", """{"uniquePlayerIdList":[]}""" },
        { new StockProtectionRequestPacket(1), Post, "stock/protection", """{"uniquePlayerId":1}""" },
        { new TrainingShuffleCreateRequestPacket(1), Post, "training/shuffle/create", """{"uniquePlayerId":1}""" },
        { new TrainingShuffleCompleteRequestPacket(1), Post, "training/shuffle/complete", """{"uniquePlayerId":1}""" },
        { new TrainingShuffleCancelRequestPacket(1), Post, "training/shuffle/cancel", """{"uniquePlayerId":1}""" },
        { new MailListRequestPacket(), Get, "mail/list", "{}" },
        { new MailCheckRequestPacket(1), Post, "mail/check", """{"mailSerialId":1}""" },
        { new MailAcquireRequestPacket(-1), Post, "mail/acquire", """{"mailSerialId":-1}""" },
        { new MailDeleteRequestPacket(-1), Post, "mail/delete", """{"mailSerialId":-1}""" },
        { new MissionListRequestPacket(), Get, "mission/list", "{}" },
        { new MissionCheckRequestPacket(4, 5), Post, "mission/check", """{"missionId":4,"season":5}""" },
        { new MissionAchieveRequestPacket(4, 5), Post, "mission/achieve", """{"missionId":4,"season":5}""" },
        { new MissionRewardRequestPacket(4, 5), Post, "mission/reward", """{"missionId":4,"season":5}""" },
        { new HomeRequestPacket(), Get, "home", "{}" },
        { new TeamChangeNameRequestPacket("n"), Post, "team/change/name", """{"teamName":"n"}""" },
        { new TeamChangeCommentRequestPacket("c"), Post, "team/change/comment", """{"comment":"c"}""" },
        { new TeamChangeEmblemRequestPacket(8), Post, "team/change/emblem", """{"teamEmblemId":8}""" },
        { new TeamComebackRequestPacket(eComebackOptionCode.CHANGE_PLAYER), Post, "team/comeback", """{"comebackOption":1}""" },
        { new TeamInfoRequestPacket(), Get, "team/info/me", """{"teamId":"me"}""" },
        { new TeamInfoRequestPacket(-5), Get, "team/info/-5", """{"teamId":"-5"}""" },
        { new SimpleTeamInfoRequestPacket(123), Get, "team/info/simple/123", """{"teamId":"123"}""" },
        { new TeamPlayerInfoRequestPacket(7,
            9000000000), Get, "team/player/info/7/9000000000", """{"teamId":"7","uniquePlayerId":9000000000}""" },
    };

    /// <summary>
    /// The rows hold live request objects, which xUnit can't serialize during discovery, so
    /// enumeration is put off until the theory runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Requests), DisableDiscoveryEnumeration = true)]
    public void Travels_as(IApiRequest request, string method, string address, string body)
    {
        // Comparing a tuple reports method and address together, so a request that has the right
        // path but the wrong method still shows both.
        Assert.Equal((method, address), (request.usePostMethod ? Post : Get, ApiPath.Of(request)));
        // The whole object is serialized for GET requests too, which checks their member names and
        // types even though the address carries the values.
        Assert.Equal(body, Encoding.UTF8.GetString(ObjectParser.SerializeToJson(request)));
    }

    /// <summary>
    /// MessagePack arrays carry places and no names. Bytes written by the request can be read as a
    /// deck record as long as each value has the same Wire id in both types; moving an id in one
    /// type alone breaks this test.
    /// </summary>
    [Fact]
    public void A_saved_deck_sends_every_slot_at_its_batting_order_code_plus_two()
    {
        // The twenty ids from 100 to 119 are consecutive and distinct, so a slot that lands in the
        // wrong place is visible in the result. The two lists at the end are the fielder and
        // pitcher farms.
        var request = new FormationUpdateRequestPacket(
            eDeckCode.CONVENTION, 3005, 100, 101, 102, 103, 104, 105, 106, 107, 108, 109,
            110, 111, 112, 113, 114, 115, 116, 117, 118, 119, [1], [2]);

        // A deck record has the same places, so the server may read one from the other.
        var deck = ObjectParser.DeserializeFromMsgPack<TeamDeckResponseEntity>(ObjectParser.SerializeToMsgPack(request));
        // The typed lists are read after this conversion, which the test runs itself because it
        // calls the parser directly. The header can be empty, as no time is compared.
        deck.OnAfterDeserialize(new ApiResponseMeta());

        // Deck code and formation id are checked apart from the players, since they are not part
        // of the numbered slots.
        Assert.Equal((eDeckCode.CONVENTION, 3005), (deck.DeckCode, deck.FormationId));
        // The three lists are joined in the order of the constructor's arguments: nine starting
        // fielders take 100 to 108, four reserves 109 to 112, and seven pitchers 113 to 119. The
        // cast is needed because the deck's lists hold long values, while Range produces ints.
        Assert.Equal(
            Enumerable.Range(100, 20).Select(id => (long)id),
            [.. deck.startingFielderIdList, .. deck.reserveFielderIdList, .. deck.startingPitcherIdList]);
        // Different single ids, 1 for fielders and 2 for pitchers, would reveal the two farm lists
        // being swapped.
        Assert.Equal([1, 2], [.. deck.FielderFarmUniquePlayerIdList, .. deck.PitcherFarmUniquePlayerIdList]);
    }
}
