/*
 * Pins down how well a card fits its place in the lineup and how the fits of a lineup become one
 * rate. The tests share one order card that has wishes for the leadoff batter and the closer.
 * Players are built by hand as response records and pass through Read, like the order card itself,
 * before ConformityRate scores them against it.
 */
using Kiv.Client.TeamEdit;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.TeamEdit;

public sealed class ConformityRateTests
{
    const eBattingOrderCode Lead = eBattingOrderCode.REGULAR_1ST, Last = eBattingOrderCode.CLOSER;

    /// <summary>A centre fielder who leads off, strong enough (70) in bat and legs.</summary>
    static readonly FormationResponseEntity Order = Read(new FormationResponseEntity
    {
        formationPositionList = [new() { battingOrder = (int)Lead, position = (int)ePositionCode.CF }],
        formationFielderStatusList = [new()
        {
            battingOrder = (int)Lead, meet = true, run = true, handedMatch = (int)eHandedMatchCode.LEFT
        }],
        formationPitcherStatusList = [new() { battingOrder = (int)Last, arm = true }],
    });

    /// <summary>
    /// Records made by hand skip the decoder, so the hook that follows decoding is called here; it
    /// changes the record in place and the same instance comes back.
    /// </summary>
    static T Read<T>(T record) where T : ResponseEntity
    {
        record.OnAfterDeserialize(new ApiResponseMeta { timeZoneCode = TimeZoneCode.JST });
        return record;
    }

    /// <summary>
    /// The first two rows differ only in run, 70 against 69, and the score falls from 80 to 73: a
    /// wish is met from 70 on, and missing this one costs 7.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 70, 70, eHandedTypeCode.BOTH, 80)]
    [InlineData(2, 1, 70, 69, eHandedTypeCode.BOTH, 73)]
    [InlineData(2, 2, 69, 69, eHandedTypeCode.LEFT, 87)]
    [InlineData(1, 0, 69, 69, eHandedTypeCode.RIGHT, 20)]
    public void A_batter_counts_by_position_place_and_wishes(int position, int place, int meet, int run, eHandedTypeCode hand, int score) =>
        Assert.Equal(score, ConformityRate.SlotScore(Order, Read(new PlayerResponseEntity
        {
            field = (int)eFieldCode.OUTFIELDER, hitHandedType = (int)hand, pitchHandedType = (int)eHandedTypeCode.RIGHT,
            positionMatchList = [new() { position = (int)ePositionCode.CF, parameterMatch = position }],
            battingOrderMatchList = [new() { battingOrder = (int)Lead, parameterMatch = place }],
            playerFielderStatusList = [new() { season = 3, meet = meet, run = run }],
        }), 3, Lead));

    [Fact]
    public void A_pitcher_counts_by_his_role()
    {
        var pitcher = Read(new PlayerResponseEntity
        {
            field = (int)eFieldCode.PITCHER,
            pitchMatchList = [new() { memberType = (int)eMemberTypeCode.CLOSER, parameterMatch = (int)eParameterMatchCode.AVERAGE }],
            playerPitcherStatusList = [new() { season = 0, arm = 92 }],
        });
        Assert.Equal(60, ConformityRate.SlotScore(Order, pitcher, 0, Last));
        // The order card has no entry for this place, and the result is null, not a score of 0.
        Assert.Null(ConformityRate.SlotScore(Order, pitcher, 0, eBattingOrderCode.RESERVE_2));
    }

    /// <summary>
    /// The mean is rounded to the nearest whole, so 98.5 gives 99 and 98.33 gives 98. Only 99.5
    /// breaks this: it stays at 99, because one place is short of 100.
    /// </summary>
    [Theory]
    [InlineData(new[] { 100, 100 }, 100)]
    [InlineData(new[] { 100, 99 }, 99)]
    [InlineData(new[] { 99, 98 }, 99)]
    [InlineData(new[] { 99, 98, 98 }, 98)]
    public void Only_a_perfect_lineup_reaches_100(int[] scores, int rate) => Assert.Equal(rate, ConformityRate.Of(scores));
}
