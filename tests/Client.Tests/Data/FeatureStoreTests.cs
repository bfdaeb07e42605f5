/*
 * Checks how the feature stores take in server answers: what they replace, what they keep and what
 * they work out. A test publishes one or more answers through the base class and then reads the
 * static data models. Several feed a second, poorer answer on purpose, as that is where keeping
 * and replacing differ. The order of answers within a test therefore matters.
 */
using Kiv.Client.Api;
using Kiv.Client.Competition;
using Kiv.Client.Core;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Player;
using Kiv.Client.Shop;
using Kiv.Client.TeamEdit;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Data;

public sealed class FeatureStoreTests : Answers
{
    /// <summary>
    /// Ranks follow the order of the arguments, starting at 1.
    /// </summary>
    static RegularInfoResponseEntity League(int season, params (int Win, int Lose)[] teams) => new()
    {
        season = season,
        regularTeamRankTableList = [.. teams.Select(
            (team, i) => new RegularTeamRankTableResponseEntity { raking = i + 1, win = team.Win, lose = team.Lose })],
    };

    static float[] Behind(IEnumerable<RegularTeamRankTableAdditionalData> rows) => [.. rows.Select(row => row.GameBehind)];

    [Fact]
    public void Standings_count_from_the_team_above()
    {
        Answer(new RegularInfoRequestPacket(), new()
        {
            regularInfo = League(3, (10, 5), (9, 5), (9, 7), (10, 7)), lastSeasonRegularInfo = League(2, (1, 0)),
        });
        // The gap is half the sum of the differences in wins and losses to the team directly
        // above, not to the leader. Third place: ((9 - 9) + (7 - 5)) / 2 = 1. It can be negative,
        // as for the fourth team with more wins than the third. The first team has nobody above
        // and gets -1.
        Assert.Equal([-1, 0.5f, 1, -0.5f], Behind(LeagueInfoDataModel.RegularTeamRankTableAdditionalDataList));

        // Another team's league, this season only.
        Answer(new RegularInfoRequestPacket(Other, eSeasonTypeCode.NOW), new() { regularInfo = League(3, (4, 0), (0, 0)) });
        // The answer for another team goes to its own lists: ((4 - 0) + (0 - 0)) / 2 = 2, while
        // the four rows of the own league stay.
        Assert.Equal([-1, 2], Behind(LeagueInfoDataModel.OtherTeamRegularTeamRankTableAdditionalDataList));
        Assert.Equal(4, LeagueInfoDataModel.RegularTeamRankTableAdditionalDataList.Count);
        Assert.Null(LeagueInfoDataModel.OtherTeamLastSeasonRegularInfo.Value);

        var unranked = League(3, (4, 0), (0, 4));
        // Rank 0 means not ranked yet, so the row gets -1 although its record would give a gap of
        // 4.
        unranked.regularTeamRankTableList[1].raking = 0;
        Answer(new RegularInfoRequestPacket(Other), new() { regularInfo = unranked });
        Assert.Equal([-1, -1], Behind(LeagueInfoDataModel.OtherTeamRegularTeamRankTableAdditionalDataList));
    }

    [Fact]
    public void The_report_on_a_season_waits_until_it_has_been_told()
    {
        Answer(new HomeRequestPacket(),
            new() { homeReportSeasonResult = new() { season = 3 }, newSeasonTeamProfileList = [new() { teamId = Own },
                new() { teamId = Other }] });
        // This answer carries no report, and must not wipe the one still waiting.
        Answer(new HomeRequestPacket(), new());
        Assert.Equal((3, 2), (SeasonResultDataModel.seasonResultEntity!.Season, SeasonResultDataModel.newSeasonTeamList.Count));

        // Taking a team off the list marks the report as being told. From then on the next answer
        // may replace it, and one without a report leaves season 0.
        SeasonResultDataModel.newSeasonTeamList.RemoveAt(0);
        Answer(new HomeRequestPacket(), new());
        Assert.Equal(0, SeasonResultDataModel.seasonResultEntity!.Season);
    }

    [Fact]
    public void Tournament_results_are_shown_once_and_forgotten_after_two_weeks()
    {
        // A mark is kept for 14 × 86400 = 1,209,600 seconds after the time given to SetRead.
        const long result = 1_600_000_000, end = result + 14 * 86400;
        TournamentResultReadData.Clear();
        TournamentResultReadData.SetRead(9, result + 1);
        // Marking section 9 again must not extend its time: the file below still has end + 1, not
        // end + 1000.
        TournamentResultReadData.SetRead(9, result + 1000);
        TournamentResultReadData.SetRead(5, result);
        TournamentResultReadData.SetRead(7, result + 2);
        // Apply writes the marks and Load reads them back, so the check that follows covers the
        // stored form.
        TournamentResultReadData.Apply();
        TournamentResultReadData.Load();
        Assert.True(TournamentResultReadData.GetRead(5));

        // The clock stands exactly at the end of section 5, which counts as expired. Sections 7
        // and 9 have two seconds and one second left and stay.
        SetClock(end);
        TournamentResultReadData.ClearCheck();
        Assert.Equal($$"""{"SectionDataList":[{"SectionId":7,"RetentionTime":{{end + 2}}},{"SectionId":9,"RetentionTime":{{end + 1}}}]}""",
            KivUserDataManager.GetUserSaveData().strTournamentResultRead);
    }

    [Fact]
    public void The_viewer_replays_the_match_last_asked_for_and_a_score_answer_replaces_the_results()
    {
        Answer(new MatchDetailRequestPacket(1L, 1),
            new() { homeMatchDetailTeam = new() { teamId = 1 }, awayMatchDetailTeam = new() { teamId = 2 } });
        Answer(new PracticeMatchRequestPacket(2), new() { practiceMatchRoundList = [Round(3), Round(4), Round(5)] });
        // The second practice answer replaces the first, leaving rounds 6 and 7. The match in the
        // viewer is untouched until the practice match is explicitly handed to it.
        Answer(new PracticeMatchRequestPacket(2), new() { practiceMatchRoundList = [Round(6), Round(7)] });
        Assert.Equal([2, 1], MatchDataModel.MatchDetailTeamDictionary.Keys);

        // ROUND_2 picks the second entry, Round(7), whose away team is 7 and home team 70.
        PracticeMatchDataModel.FeedbackMatchDataModel(eRoundCode.ROUND_2);
        Assert.Equal([7, 70], MatchDataModel.MatchDetailPlayerDictionary.Keys);
        Assert.Equal(2, PracticeMatchDataModel.PracticeMatchRoundCollection.Count);

        Answer(new MatchScoreRequestPacket(1L, 1),
            new() { matchResultResponseEntityList = [new() { matchId = 1 }, new() { matchId = 2 }] });
        // Match 1 is missing from this answer and must disappear; merging the two would leave it
        // behind.
        Answer(new MatchScoreRequestPacket(1L, 1), new() { matchResultResponseEntityList = [new() { matchId = 2 }] });
        Assert.Equal([2L], RegularSeriesDataModel.RegularResultDictionary.Keys);

        // The home id is ten times the away id, so the keys tell which round and which side they
        // came from.
        static PracticeMatchRoundResponseEntity Round(int away) =>
            new() { awayMatchDetailTeam = new() { teamId = away }, homeMatchDetailTeam = new() { teamId = away * 10 } };
    }

    [Fact]
    public void The_shop_keeps_scouts_that_have_left()
    {
        // Asked for before any data has arrived, the scout is an empty property. The later answer
        // must fill this same object, or a screen already holding it would never see the scout.
        var special = ShopDataModel.GetOrDefaultAgent(50);
        Assert.Null(special.Value);
        Answer(new ShopInfoRequestPacket(),
            new() { agentPoint = 3, packAgent = new() { agentId = 9 }, specialAgentList = [new() { agentId = 50 }] });
        // Scout 50 is no longer listed but stays readable, while the points move on to 4. The
        // empty answer to the signing must not reset either of them, nor the pack scout.
        Answer(new ShopInfoRequestPacket(), new() { agentPoint = 4, packAgent = new() { agentId = 9 } });
        Answer(new ShopAgentSignRequestPacket(1, 1), new());
        Assert.Equal((50, 4, 9), (special.Value!.AgentId, ShopDataModel.AgentPoint.Value, ShopDataModel.packAgentId));

        Answer(new ShopFormationListUpRequestPacket(),
            new() { shopFormation = new() { newFormationIdList = [7, 3], saleFormationIdList = [5, 1], gold = 20 } });
        // New formations come first, then those on sale, each group in ascending order. The
        // separate list of new ones keeps the order of the answer.
        Assert.Equal([3, 7, 1, 5], ShopDataModel.SaleFormationIdList);
        Assert.Equal([7, 3], ShopDataModel.NewFormationIdList);
    }

    [Fact]
    public void Missions_are_asked_for_once_after_a_burst_of_changes()
    {
        // Records the type of each request sent. The event is static, so the handler is removed in
        // the finally block even when an assertion fails.
        var sent = new List<Type>();
        ApiManager.OnFetch += sent.Add;
        try
        {
            // The stock changes before login, and no request may follow.
            Answer(new StockInfoRequestPacket(), new() { teamStockPlayerList = [Card(1)] });
            Run(5);
            Assert.Empty(sent);

            TeamDataModel.IsLoggedin = true;
            // Ten changes come one frame apart. After five quiet frames just one mission request
            // may have gone out, not one per change.
            for (var i = 1; i <= 10; i++)
            {
                Answer(new StockInfoRequestPacket(), new() { teamStockPlayerList = [Card(i)] });
                Run(1);
            }
            Run(5);
            Assert.Equal([typeof(MissionListRequestPacket)], sent);
        }
        finally
        {
            ApiManager.OnFetch -= sent.Add;
        }

        void Run(int frames)
        {
            for (var i = 0; i < frames; i++)
                m_game.Step(1 / 30.0);
        }
    }

    [Fact]
    public void Looking_at_a_new_mission_leaves_the_badge_alone()
    {
        List<MissionResponseEntity> missions = [new() { teamMissionStatus = (int)eTeamMissionStatusCode.CLEAR }];
        // The same cleared mission is in both lists, so the badge counts 2.
        Answer(new MissionListRequestPacket(), new() { normalMissionList = missions, seasonMissionList = missions });
        // This answer has no season missions and empties that list, yet the badge stays at 2. Only
        // the reward answer below counts anew and gives 1.
        Answer(new MissionCheckRequestPacket(1, 1), new() { normalMissionList = missions });
        Assert.Equal((2, 0), (MissionDataModel.ClearMissionCount.Value, MissionDataModel.SeasonMissionList.Count));
        Answer(new MissionRewardRequestPacket(1, 1), new() { normalMissionList = missions });
        Assert.Equal(1, MissionDataModel.ClearMissionCount.Value);
    }

    [Fact]
    public void A_new_card_is_marked_and_enters_the_album()
    {
        // The saved list holds a piece that is no number and an empty one. Both are skipped, and
        // the ids around them survive.
        Preferences.SetString(KivPrefsConstants.NewStockIDList, "12_x__34");
        var marks = NewStockManager.Instance;
        Assert.Equal([12L, 34L], marks.GetNewIdList());

        Answer(new StockInfoRequestPacket(), new() { teamStockPlayerList = [Card(5)] });
        marks.NewPlayerAdd(5);
        // The mark goes by the card id 5, the album by the player id 105 which Card derives from
        // it.
        Assert.True(marks.HaveCheck(5) && GameRecordDataModelUtility.AlbumHaveCheck(105));
        Assert.Contains(5, marks.GetNewIdList());
        marks.NewPlayerDelete(5);
        Assert.DoesNotContain(5, marks.GetNewIdList());
    }

    [Fact]
    public void The_editor_knows_which_decks_have_changed()
    {
        Answer(new FormationInfoRequestPacket(), new()
        {
            teamDeckList = [new()
            {
                deck = 0, formationId = 1, regular1stUniquePlayerId = 11, closerUniquePlayerId = 20, fielderFarmUniquePlayerIdList = [1, 2]
            }],
        });
        var edit = TeamEditDataModel.Instance;
        edit.Init();
        var deck = edit.GetTempSaveData();
        // The deck is a fixed row of 20 places from the first regular to the closer. Places the
        // answer leaves out still count, so the closer is at index 19.
        Assert.Equal((20, 11L, 20L), (deck.AllIdList.Count, deck.AllIdList[0], deck.AllIdList[19]));

        // Fresh lists with equal contents are no change, so the comparison goes by value and not
        // by reference.
        Assert.False(edit.TeamChangeCheck([.. deck.AllIdList], [1, 2], []));
        // A new formation alone does not put the deck on the changed list; FormationChangeCheck
        // reports it separately.
        edit.FormationChange(2);
        Assert.Empty(edit.GetChangedDeckList());
        Assert.True(edit.FormationChangeCheck());
        Assert.True(edit.TeamChangeCheck([.. deck.AllIdList], [2, 1], []));

        // Starting the simulation anew drops the formation change made above.
        edit.SimulationInit();
        Assert.Empty(edit.GetChangedDeckList());
        Assert.False(edit.FormationChangeCheck());
    }
}
