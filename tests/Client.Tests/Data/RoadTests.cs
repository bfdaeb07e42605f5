/*
 * Plays a new account against a local server and checks after each stage that the client's stores
 * needed no refresh to be right. Stores writes the state as text, and
 * TheStoresKnowWhatTheServerKnows compares that text from before and after a full refresh. The one
 * test is a chain: gifts, purchase, lineup and match week build on one account, so its stages
 * can't be reordered. Time comes from Clock, which stands still until the test moves it.
 */
using System.Text;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Shop;
using Kiv.Client.TeamEdit;
using Kiv.GameDriver;
using Kiv.LocalServer;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Data;

/// <summary>The game and its server, over real HTTP: after each thing the player does, the stores know what the server knows.</summary>
public sealed class RoadTests : IDisposable
{
    /// <summary>
    /// Handed to the server through the options, so a week passes by one assignment instead of by
    /// waiting.
    /// </summary>
    sealed class Clock : TimeProvider
    {
        /// <summary>
        /// Noon on a Monday in Japan. The fixed start keeps the run independent of the day on which
        /// it is made.
        /// </summary>
        public DateTimeOffset Now { get; set; } = new(2026, 4, 6, 3, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }

    readonly Clock _clock = new();
    readonly Driver _driver = new();
    readonly LocalServerOptions _options;
    readonly LocalAccount _account;

    public RoadTests()
    {
        _options = new() { Time = _clock, PrepareBundles = false };
        // The account has to be logged in when this returns, because the test reads the team's
        // name and decks at once.
        _account = new(_driver, "道の九人", _options);
    }

    public void Dispose() => _account.Dispose();

    /// <summary>Everything that the screens read of the own team and its league.</summary>
    static string Stores()
    {
        // Dictionaries are written in key order, so the text depends on their contents and not on
        // the order in which entries were added. State that isn't written here is not compared, so
        // a new store needs a line of its own.
        var text = new StringBuilder();
        var team = TeamDataModel.TeamInfo.Value;
        Line("team", $"{team.TeamName} {team.Trophy} {team.LeagueRankCode} {team.TotalWin} {team.MaxTrophy} {team.AcquiredPlayerCount} {team.TrainingPoint} {team.ClubId}");
        Line("money", $"{TeamDataModel.TeamAccount.Value.CrystalAmount} {TeamDataModel.TeamAccount.Value.GoldAmount} {ShopDataModel.AgentPoint}");
        Records("result", [team.TeamResult.Value, team.LeagueInfo.Value]);
        Records("order cards", TeamDataModel.TeamFormationDictionary.OrderBy(entry => entry.Key).Select(entry => entry.Value.Value));
        Records("decks", TeamDataModel.TeamDeckDictionary.OrderBy(entry => entry.Key).Select(entry => entry.Value.Value));
        Records("fielders", TeamDataModel.FielderTeamPlayerCollection);
        Records("pitchers", TeamDataModel.PitcherTeamPlayerCollection);
        Records("stock", TeamDataModel.TeamStockPlayerDictionary.OrderBy(entry => entry.Key).Select(entry => entry.Value.Value));
        Records("packs", TeamDataModel.PackCollection);
        Records("series", RegularSeriesDataModel.RegularSeriesCollection);
        Records("standings", LeagueInfoDataModel.RegularTeamRankTableAdditionalDataList.Select(row => row.teamData));
        Records("missions", MissionDataModel.NormalMissionList);
        return text.ToString();

        void Line(string name, string value) => text.Append(name).Append(": ").AppendLine(value);
        void Records(string name, IEnumerable<object> records)
        {
            // One line for one record lets the failure message name the very card or match that
            // differs. JSON escapes line breaks inside strings, so a record can't spill into a
            // second line.
            foreach (var record in records)
                Line(name, Encoding.UTF8.GetString(ObjectParser.SerializeToJson(record)));
        }
    }

    void TheStoresKnowWhatTheServerKnows(string after)
    {
        // Has to be read before the refresh, which overwrites the stores with the server's state.
        var known = Stores().Split('\n');
        _account.AskForEverything();
        var asked = Stores().Split('\n');
        // Looks in both directions, so a changed record shows up twice, once as the server has it
        // and once as the client had it. Except works on sets: a line that has merely moved or is
        // repeated doesn't count as a difference.
        var missed = asked.Except(known).Concat(known.Except(asked)).ToList();
        Assert.True(missed.Count == 0, $"After {after} the stores had missed:\n{string.Join('\n', missed)}");
    }

    [Fact]
    public void From_the_first_login_through_a_week_of_the_league()
    {
        Assert.Equal(("道の九人", 3), (TeamDataModel.TeamInfo.Value.TeamName.Value, TeamDataModel.TeamDeckDictionary.Count));
        // Cards without a positive player id are passed over; the others must be known to the
        // master data.
        Assert.All(TeamDataModel.FielderTeamPlayerCollection.Where(card => card.PlayerId > 0), card =>
            Assert.True(MasterDataModel.PlayerDictionary.ContainsKey(card.PlayerId)));
        TheStoresKnowWhatTheServerKnows("the start");

        var gifts = _account.Send(new MailAcquireRequestPacket(-1));
        // The test itself carries the cards of the answer into the stores; without these two calls
        // the comparison would have to find them in some other way.
        TeamDataModel.OverWriteTeamStockPlayerDataList(gifts.TeamStockPlayerList);
        TeamDataModel.OverWriteTeamFormationEntityList(gifts.TeamFormationList);
        // The missions are part of the compared text, and gifts or purchases can move them on, so
        // they are asked for before the comparison.
        _account.Send(new MissionListRequestPacket());
        TheStoresKnowWhatTheServerKnows("the welcome gifts");

        var gold = ShopDataModel.ShopGoldList[0];
        var before = TeamDataModel.TeamAccount.Value.GoldAmount.Value;
        _account.Send(new ShopGoldBuyRequestPacket(gold.GoldShopId));
        Assert.True(TeamDataModel.TeamAccount.Value.GoldAmount.Value > before);
        _account.Send(new MissionListRequestPacket());
        TheStoresKnowWhatTheServerKnows("a purchase");

        var edit = TeamEditDataModel.Instance;
        edit.Init();
        var deck = edit.GetTempSaveData();
        // Swaps the first two players of the lineup and leaves the rest: a, b, c becomes b, a, c.
        List<long> slots = [deck.AllIdList[1], deck.AllIdList[0], .. deck.AllIdList[2..]];
        var isSaved = false;
        edit.FormationUpdateRequest(slots, deck.FarmFielderIdList, deck.FarmPitcherIdList, () => isSaved = true);
        // The answer arrives while the driver steps, so frames are run until the callback has set
        // the flag.
        while (!isSaved)
            _driver.Step();
        Assert.Equal(slots[0], TeamDataModel.TeamDeckDictionary[0].Value.Regular1stUniquePlayerId);
        // Once saved, the edited decks must equal the stored ones, or the editor would still
        // report a change.
        Assert.Empty(edit.GetChangedDeckList());
        TheStoresKnowWhatTheServerKnows("a saved lineup");

        // Counted before the clock moves, because the check below is that one week adds exactly
        // one played match.
        var played = RegularSeriesDataModel.RegularSeriesCollection.Count(series => series.MatchStatusCode == eMatchStatusCode.AFTER);
        _clock.Now += _options.WeekLength;
        _account.AskForEverything();
        var week = RegularSeriesDataModel.RegularSeriesCollection.Last(series => series.MatchStatusCode == eMatchStatusCode.AFTER);
        Assert.Equal(played + 1,
            RegularSeriesDataModel.RegularSeriesCollection.Count(series => series.MatchStatusCode == eMatchStatusCode.AFTER));
        // The scores come first: the detail request below takes its key from
        // RegularResultDictionary, which must hold three results by then.
        _account.Send(new MatchScoreRequestPacket(eMatchTypeCode.REGULAR, LeagueInfoDataModel.RegularInfo.Value!.League, -1, week.Series));
        Assert.Equal(3, RegularSeriesDataModel.RegularResultDictionary.Count);
        _account.Send(new MatchDetailRequestPacket(LeagueInfoDataModel.RegularInfo.Value!.League,
            RegularSeriesDataModel.RegularResultDictionary.Keys.First()));
        Assert.Contains(TeamDataModel.TeamId, MatchDataModel.MatchDetailTeamDictionary.Keys);
        TheStoresKnowWhatTheServerKnows("a week");
    }
}
