/*
 * Checks the typed properties that team, card, mail and login bonus records offer on top of their
 * wire members. Records are built directly or read from JSON, then converted under a Japanese
 * header by Converted, which returns the result of DeserializeOrDefault. Other tests cover reward
 * rows built by the client and the texts attached to enum codes.
 */
using Xunit;

namespace Kiv.Protocol.Tests;

/// <summary>Typed views that do more than rename a wire member.</summary>
public class TeamRecordTests
{
    static readonly ApiResponseMeta Japan = new() { timeZoneCode = TimeZoneCode.JST };

    static T Converted<T>(T record) where T : class, IResponsePacket => record.DeserializeOrDefault(Japan);

    static T FromJson<T>(string json) where T : class, IResponsePacket, new() => Converted(ObjectParser.DeserializeFromJson<T>(json));

    [Fact]
    public void Times_are_the_wall_clock_of_the_answer_but_for_what_is_told_in_utc()
    {
        // Unset times are zero on the wire, which is 09:00 in Japan; the last two records below
        // stay at midnight because they are read as UTC.
        var nineInTheMorning = DateTime.UnixEpoch.AddHours(9);

        Assert.Equal(nineInTheMorning, Converted(new TeamFormationResponseEntity()).GainDateTime);
        Assert.Equal(nineInTheMorning, Converted(new TeamStockPlayerResponseEntity()).TrainingEndDateTime);
        Assert.Equal(nineInTheMorning, Converted(new MailResponseEntity()).SendTime);
        Assert.Equal(DateTime.UnixEpoch, Converted(new TeamInfoResponseEntity()).LastAccessDateTime);
        Assert.Equal(DateTime.UnixEpoch, Converted(new ClubMissionResponseEntity()).StartDateTime);
    }

    [Fact]
    public void A_deck_may_be_converted_twice()
    {
        var deck = Converted(Converted(new TeamDeckResponseEntity()));

        // A second conversion must rebuild the lists rather than append to them, or the counts
        // would double. An empty record still yields 9, 7 and 4 places.
        Assert.Equal((9, 7, 4), (deck.startingFielderIdList.Count, deck.startingPitcherIdList.Count, deck.reserveFielderIdList.Count));
    }

    [Fact]
    public void A_card_knows_its_own_season_while_it_is_shown_in_another()
    {
        // Season 0 on the wire means the card's first season and reads as 1.
        var card = Converted(new TeamPlayerResponseEntity { season = 0 });
        Assert.Equal((1, false), (card.Season, card.IsSeasonEdit));

        card.SetSeason(3);
        // SetSeason changes the season shown, while the card's own stays 1; the edit flag compares
        // the two, so going back to 1 clears it.
        Assert.Equal((3, 1, true), (card.Season, card.GetOriginSeason(), card.IsSeasonEdit));

        card.SetSeason(1);
        Assert.False(card.IsSeasonEdit);

        // This reads the wire member straight after the constructor, with no conversion in
        // between.
        Assert.Equal(1, new TeamPlayerResponseEntity(5, 6, [], [], 2, 0, new(), new()).season);
    }

    [Fact]
    public void Of_two_rows_for_one_slot_the_later_one_counts()
    {
        // Both rows use batting order 3. The map has to overwrite the first, since adding the same
        // key twice to a dictionary would throw.
        var card = Converted(new PlayerResponseEntity
        {
            battingOrderMatchList = [new() { battingOrder = 3, parameterMatch = 0 }, new() { battingOrder = 3, parameterMatch = 2 }],
            ballTypeList = [1, 77],
        });

        Assert.Equal(eParameterMatchCode.EXPERT, Assert.Single(card.BattingOrderMatchMap).Value.ParameterMatchCode);
        // 77 has no name in the enum but is kept as a cast value, neither dropped nor refused.
        Assert.Equal([eBallTypeCode.CURVE, (eBallTypeCode)77], card.BallTypeCodeList);
    }

    /// <summary>
    /// A null pack, a null list inside the pack and a missing pack all give an empty list, so
    /// readers need no null check.
    /// </summary>
    [Theory]
    [InlineData("""{"acquirePack":null}""", new int[0])]
    [InlineData("""{"acquirePack":{"playerIdList":null}}""", new int[0])]
    [InlineData("{}", new int[0])]
    [InlineData("""{"acquirePack":{"playerIdList":[3,4]}}""", new[] { 3, 4 })]
    public void A_mail_always_has_a_list_of_pack_cards(string json, int[] cards) =>
        Assert.Equal(cards, FromJson<MailResponseEntity>(json).PackPlayerIdList);

    [Fact]
    public void A_login_bonus_finds_the_reward_of_the_day()
    {
        // Two rows carry day 2, and the first of them, at index 1, is the reward of the day.
        var season = FromJson<SeasonLoginBonusResponseEntity>(
            """{"season":12,"curDayOfWeekCode":2,"seasonLoginBonusRewardList":[{"dayOfWeekCode":1},{"dayOfWeekCode":2},{"dayOfWeekCode":2}]}""");
        Assert.Equal("12シーズン", season.TermText);
        Assert.Same(season.LoginBonusRewardEntityList[1], season.TodayRewardEntity);

        // 86340 seconds is 23:59 on January 1 in UTC, and nine more hours give 08:59 on January 2.
        // The ninth login has no row, so the day's reward is null.
        var ended = FromJson<EventLoginBonusResponseEntity>(
            """{"loginDayCount":9,"limitTime":86340,"eventLoginBonusRewardList":[{"day":1}]}""");
        Assert.Equal("01/02 08:59まで", ended.TermText);
        Assert.Null(ended.TodayRewardEntity);

        // Explicit nulls in the body must become empty lists, at the top level and inside the
        // season bonus.
        var none = FromJson<LoginResponsePacket>(
            """{"eventLoginBonusResponseEntityList":null,"seasonLoginBonusResponseEntity":{"seasonLoginBonusRewardList":null}}""");
        Assert.Empty(none.EventLoginBonusResponseEntityList);
        Assert.Empty(none.SeasonLoginBonusResponseEntity.LoginBonusRewardEntityList);
    }

    [Theory]
    [InlineData(eRewardKindCode.PLAYER, "選手カード", 0, 1234)]
    [InlineData(eRewardKindCode.GOLD, "ゴールド", 500, 0)]
    [InlineData(eRewardKindCode.TROPHY, "", 0, 0)]
    public void A_reward_row_of_the_client_names_what_it_gives(eRewardKindCode kind, string title, int amount, int id)
    {
        // The same 500 and 1234 go into each row, and the kind decides which is kept: a player
        // card keeps the id, gold the amount, and a trophy neither.
        var reward = new RewardResponseEntity(kind, 500, 1234, "d");

        Assert.Equal((kind, title, amount, id, "d"),
            (reward.RewardKindCode, reward.TitleName, reward.Amount, reward.Id, reward.Description));
    }

    [Fact]
    public void Codes_have_their_texts()
    {
        Assert.Equal("リーダー", eClubRoleTypeCode.LEADER.GetAlias());
        // INVALID comes back as its own name, whereas below an empty text and a missing one stay
        // distinct as "" and null.
        Assert.Equal("INVALID", eClubRoleTypeCode.INVALID.GetAlias());
        Assert.Equal("", eSeasonDetailFielderEnum.FielderIbb.GetStringValue());
        Assert.Null(eSeasonDetailFielderEnum.None.GetStringValue());
        Assert.Equal((27233, 25966), ((int)LanguageCode.JA, (int)LanguageCode.EN));
    }
}
