using System.Diagnostics;
using System.Text;
using Kiv.Client.Api;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Shop;
using Kiv.Client.TeamEdit;
using Kiv.Engine.Loop;
using Kiv.LocalServer;
using Kiv.Protocol;
using R3;
using Xunit;

namespace Kiv.Client.Tests.Data;

/// <summary>The game and its server, over real HTTP: after each thing the player does, the stores know what the server knows.</summary>
public sealed class RoadTests : IDisposable
{
    sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 4, 6, 3, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }

    readonly string _folder = Directory.CreateTempSubdirectory("kiv-road-").FullName;
    readonly Clock _clock = new();
    readonly LocalServerOptions _options;
    readonly LocalGameServer _server;
    readonly Game _game = new();

    public RoadTests()
    {
        _options = new LocalServerOptions
        {
            DataFile = Path.Combine(_folder, "server.db"), Time = _clock, RandomSeed = 7, PrepareBundles = false, SkipTutorial = true
        };
        _server = LocalGameServer.Start(_options);
        KivApiConstants.ApiServerDomain = _server.Address;
        ApiManager.Initialize(new ApiRequestMeta { uid = "road-0001", playerId = "-1", contentTypeCode = ContentTypeCode.JSON_UTF8 });
    }

    public void Dispose()
    {
        _server.Dispose();
        Directory.Delete(_folder, true);
    }

    TResponse Send<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        TResponse? answer = null;
        ApiRequestError? error = null;
        request.Request(response => answer = response, failure => error = failure);
        var watch = Stopwatch.StartNew();
        while ((answer == null && error == null) || ApiManager.isBusy.Value)
        {
            Assert.True(watch.Elapsed.TotalSeconds < 20, $"{typeof(TRequest).Name} has no end.");
            _game.Step(1 / 30.0);
            Thread.Sleep(1);
        }
        Assert.True(error == null, $"{typeof(TRequest).Name}: {error}");
        return answer!;
    }

    /// <summary>Everything that the screens read of the own team and its league.</summary>
    static string Stores()
    {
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
            foreach (var record in records)
                Line(name, Encoding.UTF8.GetString(ObjectParser.SerializeToJson(record)));
        }
    }

    /// <summary>All that the start asks for.</summary>
    void AskForEverything()
    {
        Send(new TeamInfoRequestPacket());
        Send(new StockInfoRequestPacket());
        Send(new HomeRequestPacket());
        Send(new RegularInfoRequestPacket());
        Send(new MissionListRequestPacket());
        Send(new ShopInfoRequestPacket());
        Send(new TransferInfoRequestPacket());
        Send(new RecordAllRequestPacket());
        Send(new LeagueRankRequestPacket());
    }

    void TheStoresKnowWhatTheServerKnows(string after)
    {
        var known = Stores().Split('\n');
        AskForEverything();
        var asked = Stores().Split('\n');
        var missed = asked.Except(known).Concat(known.Except(asked)).ToList();
        Assert.True(missed.Count == 0, $"After {after} the stores had missed:\n{string.Join('\n', missed)}");
    }

    [Fact]
    public void From_the_first_login_through_a_week_of_the_league()
    {
        Send(new RegistRequestPacket("道の九人", 1990, 4, 1, "", -1));
        TeamDataModel.OverWriteTeamId(Send(new LoginRequestPacket()).TeamId);
        Send(new MasterSystemDataRequestPacket());
        Send(new MasterDataRequestPacket());
        AskForEverything();
        Assert.Equal(("道の九人", 3), (TeamDataModel.TeamInfo.Value.TeamName.Value, TeamDataModel.TeamDeckDictionary.Count));
        Assert.All(TeamDataModel.FielderTeamPlayerCollection.Where(card => card.PlayerId > 0), card =>
            Assert.True(MasterDataModel.PlayerDictionary.ContainsKey(card.PlayerId)));
        TheStoresKnowWhatTheServerKnows("the start");

        var gifts = Send(new MailAcquireRequestPacket(-1));
        TeamDataModel.OverWriteTeamStockPlayerDataList(gifts.TeamStockPlayerList);
        TeamDataModel.OverWriteTeamFormationEntityList(gifts.TeamFormationList);
        Send(new MissionListRequestPacket());
        TheStoresKnowWhatTheServerKnows("the welcome gifts");

        var gold = ShopDataModel.ShopGoldList[0];
        var before = TeamDataModel.TeamAccount.Value.GoldAmount.Value;
        Send(new ShopGoldBuyRequestPacket(gold.GoldShopId));
        Assert.True(TeamDataModel.TeamAccount.Value.GoldAmount.Value > before);
        Send(new MissionListRequestPacket());
        TheStoresKnowWhatTheServerKnows("a purchase");

        var edit = TeamEditDataModel.Instance;
        edit.Init();
        var deck = edit.GetTempSaveData();
        List<long> slots = [deck.AllIdList[1], deck.AllIdList[0], .. deck.AllIdList[2..]];
        var isSaved = false;
        edit.FormationUpdateRequest(slots, deck.FarmFielderIdList, deck.FarmPitcherIdList, () => isSaved = true);
        while (!isSaved)
            _game.Step(1 / 30.0);
        Assert.Equal(slots[0], TeamDataModel.TeamDeckDictionary[0].Value.Regular1stUniquePlayerId);
        Assert.Empty(edit.GetChangedDeckList());
        TheStoresKnowWhatTheServerKnows("a saved lineup");

        var played = RegularSeriesDataModel.RegularSeriesCollection.Count(series => series.MatchStatusCode == eMatchStatusCode.AFTER);
        _clock.Now += _options.WeekLength;
        AskForEverything();
        var week = RegularSeriesDataModel.RegularSeriesCollection.Last(series => series.MatchStatusCode == eMatchStatusCode.AFTER);
        Assert.Equal(played + 1,
            RegularSeriesDataModel.RegularSeriesCollection.Count(series => series.MatchStatusCode == eMatchStatusCode.AFTER));
        Send(new MatchScoreRequestPacket(eMatchTypeCode.REGULAR, LeagueInfoDataModel.RegularInfo.Value!.League, -1, week.Series));
        Assert.Equal(3, RegularSeriesDataModel.RegularResultDictionary.Count);
        Send(new MatchDetailRequestPacket(LeagueInfoDataModel.RegularInfo.Value!.League,
            RegularSeriesDataModel.RegularResultDictionary.Keys.First()));
        Assert.Contains(TeamDataModel.TeamId, MatchDataModel.MatchDetailTeamDictionary.Keys);
        TheStoresKnowWhatTheServerKnows("a week");
    }
}
