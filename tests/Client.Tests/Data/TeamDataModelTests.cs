/*
 * Checks how server answers flow into the static team stores and what their watchers hear. A test
 * hands an answer to Answer and then reads TeamDataModel, where values sit in reactive properties
 * that outlast the single answer. Much depends on identity: an update has to fill the objects
 * already there, or screens that subscribed to them would go deaf. SetClock sets the time from
 * which training countdowns are reckoned.
 */
using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Protocol;
using R3;
using Xunit;

namespace Kiv.Client.Tests.Data;

public sealed class TeamDataModelTests : Answers
{
    /// <summary>
    /// Own and Other are the ids 7 and 812. The stock holds cards 1 and 2, and the lineup begins
    /// with card 11.
    /// </summary>
    static TeamInfoResponsePacket Info(int teamId) => new()
    {
        teamInfo = new() { teamId = teamId, teamName = $"Team {teamId}", trophy = 10 },
        teamFormationList = [new() { formationId = 1 }],
        teamDeckList = [new() { deck = 0, formationId = 1, regular1stUniquePlayerId = 11 }],
        fielderTeamPlayerList = [new() { uniquePlayerId = 11 }],
        teamStockPlayerList = [Card(1), Card(2)],
    };

    [Fact]
    public void Each_team_fills_its_own_store()
    {
        Answer(new TeamInfoRequestPacket(), Info(Own));
        Answer(new TeamInfoRequestPacket(Other), Info(Other));

        Assert.Equal("Team 7", TeamDataModel.TeamInfo.Value.TeamName.Value);
        Assert.Equal("Team 812", OtherTeamDataModel.TeamInfo.Value.TeamName.Value);
        Assert.Equal(Other, OtherTeamDataModel.TeamId);
        Assert.Equal([1L, 2L], TeamDataModel.TeamStockPlayerDictionary.Keys);
    }

    [Fact]
    public void Only_the_stock_itself_can_say_that_it_is_empty()
    {
        Answer(new TeamInfoRequestPacket(), Info(Own));
        // Kept to show below that a card which stays in the stock also keeps its property.
        var watched = TeamDataModel.TeamStockPlayerDictionary[2];

        var info = Info(Own);
        // A team answer with an empty or a null list leaves the store as it was.
        info.teamStockPlayerList = [];
        info.teamFormationList = null!;
        Answer(new TeamInfoRequestPacket(), info);
        Assert.Equal(2, TeamDataModel.TeamStockPlayerDictionary.Count);
        Assert.Single(TeamDataModel.TeamFormationDictionary);

        // This answer is the whole stock: card 1 goes, 3 comes, and 2 is updated in place.
        Answer(new StockSwitchRequestPacket(0, 0), new() { teamStockPlayerList = [Card(2), Card(3)] });
        Assert.Equal([2L, 3L], TeamDataModel.TeamStockPlayerDictionary.Keys.Order());
        Assert.Same(watched, TeamDataModel.TeamStockPlayerDictionary[2]);

        // From the stock request, an answer without cards does mean an empty stock.
        Answer(new StockInfoRequestPacket(), new());
        Assert.Empty(TeamDataModel.TeamStockPlayerDictionary);
    }

    [Fact]
    public void A_watcher_hears_of_what_changed_and_nothing_else()
    {
        Answer(new TeamInfoRequestPacket(), Info(Own));
        var heard = new List<string>();
        // A property sends its present value on subscribing; Skip(1) drops that, so the list holds
        // changes alone.
        using var name = TeamDataModel.TeamInfo.Value.TeamName.Skip(1).Subscribe(heard.Add);
        using var trophy = TeamDataModel.TeamInfo.Value.Trophy.Skip(1).Subscribe(value => heard.Add($"{value} trophies"));
        // Deck is set on the client. The answers below must not put it back.
        TeamDataModel.TeamInfo.Value.Deck.Value = 1;

        Answer(new TeamInfoRequestPacket(), Info(Own));
        Assert.Empty(heard);

        // A mail's trophies count after the profile that it brings along.
        var changed = Info(Own).teamInfo;
        changed.teamName = "New";
        changed.trophy = 11;
        Answer(new MailAcquireRequestPacket(1), new() { teamInfo = changed, trophy = 15 });
        // Sorting by text != "New" puts the name first and, being stable, leaves the rest as
        // heard: 11 must come before 15.
        Assert.Equal(["New", "11 trophies", "15 trophies"], heard.OrderBy(text => text != "New"));
        Assert.Equal(1, TeamDataModel.TeamInfo.Value.Deck.Value);
    }

    [Fact]
    public void A_deck_that_was_never_set_up_is_a_copy_of_the_first()
    {
        var info = Info(Own);
        // The formation id -1 marks a deck that was never set up. It keeps its own number 2 and
        // takes formation and players from deck 0.
        info.teamDeckList.Add(new() { deck = 2, formationId = -1 });
        Answer(new TeamInfoRequestPacket(), info);

        var first = TeamDataModel.TeamDeckDictionary[0].Value;
        var copy = TeamDataModel.TeamDeckDictionary[2].Value;
        Assert.Equal((eDeckCode.RESERVE2, 1, 11L), (copy.DeckCode, copy.FormationId, copy.Regular1stUniquePlayerId));
        // Writes into the copy to prove that the two decks don't share one list.
        copy.startingFielderIdList[0] = 99;
        Assert.Equal((9, 11L), (first.startingFielderIdList.Count, first.startingFielderIdList[0]));
    }

    [Theory]
    [InlineData("UTC")]
    [InlineData("Asia/Tokyo")]
    [InlineData("America/Los_Angeles")]
    public void Trainings_end_at_the_same_moment_everywhere(string zone)
    {
        var before = Environment.GetEnvironmentVariable("TZ");
        // .NET reads TZ for the local zone on Unix and keeps the result, so the cache must be
        // cleared after each change.
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
        try
        {
            const long now = 1_600_000_000;
            SetClock(now);
            var icon = new List<bool>();
            using var watching = TeamDataModel.TrainingEndIcon.Skip(1).Subscribe(icon.Add);

            Answer(new StockInfoRequestPacket(),
                new() { teamStockPlayerList = [Card(1, 0, now + 3600), Card(2, 1, now + 60), Card(3, 1, now)] });
            Assert.False(TeamDataModel.TrainingEndIcon.Value);
            Assert.Equal(2, TeamDataModel.uiLeagueTrainingCountDownPlayerData.UniquePlayerId);

            SetClock(now + 10);
            // Ten seconds on, the countdowns stand at 3600 - 10 and 60 - 10. The league's
            // countdown goes with card 2, the shorter one.
            Assert.Equal([3590, 50], TeamDataModel.trainingCountdownList.Select(left => left.CurrentValue.TotalSeconds));
            Assert.Equal(50, TeamDataModel.uiLeagueTrainingCountdown.CurrentValue.TotalSeconds);

            SetClock(now + 61);
            // Cleared after the clock has moved, so that what follows comes from the two answers
            // alone.
            icon.Clear();
            Answer(new StockInfoRequestPacket(), new() { teamStockPlayerList = [Card(1, 0, now + 3600), Card(2, 1, now + 60)] });
            Answer(new StockInfoRequestPacket(), new() { teamStockPlayerList = [Card(1, 0, now + 3600), Card(2, 1, now + 60)] });
            // Card 2 has been done for a second. The first answer lights the icon; the second,
            // though the same, puts it out and lights it again, so watchers are told anew.
            Assert.Equal([true, false, true], icon);

            Answer(new StockInfoRequestPacket(), new());
            Assert.All(TeamDataModel.TrainingTeamPlayerList, slot => Assert.Equal(eStockStatusCode.STAY, slot.Value.StockStatusCode));
        }
        finally
        {
            // The zone belongs to the whole process, so it is put back even after a failed check.
            Environment.SetEnvironmentVariable("TZ", before);
            TimeZoneInfo.ClearCachedData();
        }
    }

    [Fact]
    public void Another_account_finds_nothing_of_the_last_one()
    {
        Answer(new TeamInfoRequestPacket(), Info(Own));
        Answer(new HomeRequestPacket(),
            new() { placementList = [new()], teamAccount = new() { goldFreeAmount = 5 }, nextWeekMatchTime = 5 });
        // Read once before the change of account, so that a value kept from this reading would be
        // caught below.
        _ = RegularSeriesDataModel.NextWeekMatchTime;
        // Holds the property, not its text. It must be emptied in place and later receive the next
        // team's name, as a screen still subscribed to it would expect.
        var name = TeamDataModel.TeamInfo.Value.TeamName;

        ApiManager.Initialize(new ApiRequestMeta { uid = "another", playerId = "0" });

        Assert.Equal((0, "", 0), (TeamDataModel.TeamId, name.Value, TeamDataModel.TeamAccount.Value.GoldAmount.Value));
        Assert.Equal((0, 0, 0),
            (TeamDataModel.TeamStockPlayerDictionary.Count, TeamDataModel.TeamDeckDictionary.Count, TeamDataModel.PlacementList.Count));
        Assert.Equal(default, RegularSeriesDataModel.NextWeekMatchTime);
        Answer(new SimpleTeamInfoRequestPacket(), new() { teamInfo = new() { teamName = "Next" } });
        Assert.Equal("Next", name.Value);
    }
}
