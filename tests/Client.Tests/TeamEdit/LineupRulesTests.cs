/*
 * Checks rules of the lineup on plain data, without opening the editor: when a pull lifts a card
 * instead of scrolling, how two cards change places across the three lists of a deck, and how
 * order cards are sorted. Only the sorting needs prepared answers, since it reads names from the
 * master data and days from the team data.
 */
using System.Numerics;
using Kiv.Client.Data;
using Kiv.Client.TeamEdit;
using Kiv.Client.Tests.Data;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.TeamEdit;

public sealed class LineupRulesTests : Answers
{
    static readonly Vector2 CardSize = new(90);

    /// <summary>
    /// In the lineup even a small pull down of 9 lifts the card. A row scrolls sideways, so the
    /// pull has to be steep: 28 up lifts at 40 to the right but not at 50. A grid scrolls up and
    /// down, so there the sideways pull lifts.
    /// </summary>
    [Theory]
    [InlineData(CardPlace.Lineup, 3, 3, false)]
    [InlineData(CardPlace.Lineup, 0, -9, true)]
    [InlineData(CardPlace.Row, 200, 20, false)]
    [InlineData(CardPlace.Row, 40, 28, true)]
    [InlineData(CardPlace.Row, 50, 28, false)]
    [InlineData(CardPlace.Row, 0, -60, false)]
    [InlineData(CardPlace.Grid, 28, 10, true)]
    [InlineData(CardPlace.Grid, 28, 60, false)]
    public void A_pull_takes_the_card_along_where_it_does_not_scroll(CardPlace place, float right, float up, bool isLifted) =>
        Assert.Equal(isLifted, DragRules.PullsOut(place, new(right, up), CardSize));

    [Theory]
    [InlineData(1, 3, "3 2 1 | 4 5 | 6")]
    [InlineData(2, 5, "1 5 3 | 4 2 | 6")]
    [InlineData(5, 4, "1 2 3 | 5 4 | 6")]
    public void Two_cards_change_places_wherever_they_stand(long one, long other, string expected)
    {
        var deck = new TeamSaveData { AllIdList = [1, 2, 3], FarmFielderIdList = [4, 5], FarmPitcherIdList = [6] };
        // For 2 and 5 each id takes the other's index in its own list: 1 2 3 | 4 5 becomes 1 5 3 |
        // 4 2.
        deck.Exchange(one, other);
        var lists = new[] { deck.AllIdList, deck.FarmFielderIdList, deck.FarmPitcherIdList };
        Assert.Equal(expected, string.Join(" | ", lists.Select(list => string.Join(' ', list))));
    }

    [Fact]
    public void Order_cards_are_sorted_by_what_follows_their_kind_or_by_the_day_they_came()
    {
        Answer(new MasterDataRequestPacket(), new MasterDataResponsePacket
        {
            formationList =
            [
                new() { formationId = 1, formationName = "【機動力】B" }, new() { formationId = 2, formationName = "【鉄壁型】A" },
                new() { formationId = 3, formationName = "【均衡型】B" },
            ],
        });
        TeamDataModel.OverWriteTeamFormationEntityList(
            [new() { formationId = 1, gainTime = 50 }, new() { formationId = 2, gainTime = 90 }, new() { formationId = 3, gainTime = 70 }]);
        // This order matches none of the expected ones, so a list left unsorted cannot pass.
        int[] ids = [3, 1, 2];
        Assert.Equal([2, 3, 1], UIDialogOrderList.Sorted(ids, UIDialogOrderList.eSortState.OrderName, true));
        Assert.Equal([2, 3, 1], UIDialogOrderList.Sorted(ids, UIDialogOrderList.eSortState.OrderGainDateTime, true));
        Assert.Equal([1, 2, 3], UIDialogOrderList.Sorted(ids, UIDialogOrderList.eSortState.OrderGainDateTime, false));
    }
}
