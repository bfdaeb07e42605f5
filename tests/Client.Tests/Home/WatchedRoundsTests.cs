/*
 * Checks which match results count as watched, and so which scores, trophies and wins may be
 * shown. SetRead changes the record in memory, Apply saves it, and LoadAll replaces memory by what
 * was saved, which here stands in for a restart. The regular record also leans on the list of
 * regular series in the data model, so tests fill that list before they mark a round. The state is
 * static and outlives a test, hence the clearing in the constructor.
 */
using Kiv.Client.Account;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.Tests.Data;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Home;

public sealed class WatchedRoundsTests : Answers
{
    const long Series = 77;

    public WatchedRoundsTests()
    {
        MatchResultReadData.Clear(eMatchTypeCode.REGULAR);
        MatchResultReadData.Clear(eMatchTypeCode.PRACTICE);
    }

    /// <summary>
    /// Gives the first three rounds in order: the numbers 0, 1 and 2 are ROUND_1 to ROUND_3.
    /// </summary>
    static bool[] Watched(eMatchTypeCode type) =>
        [.. Enumerable.Range(0, 3).Select(round => MatchResultReadData.GetRead(type, Series, (eRoundCode)round))];

    [Fact]
    public void A_watched_round_opens_those_before_it_and_stays_open_after_a_restart_until_the_season_ends()
    {
        RegularSeriesDataModel.OverWriteRegularSeriesDataEntityList([new() { series = Series, season = 3, week = 5 }]);
        // The later round is marked first, so the second call must not set the record back to
        // ROUND_1.
        MatchResultReadData.SetRead(eMatchTypeCode.REGULAR, Series, eRoundCode.ROUND_2);
        MatchResultReadData.SetRead(eMatchTypeCode.REGULAR, Series, eRoundCode.ROUND_1);
        Assert.Equal([true, true, false], Watched(eMatchTypeCode.REGULAR));
        // The week comes from the series entry above, as SetRead is given no week.
        Assert.Equal((789, 5), (MatchResultReadData.LatestReadGameRegular.Value, MatchResultReadData.LatestReadWeekRegular));

        MatchResultReadData.Apply(eMatchTypeCode.REGULAR);
        // One entry with the furthest round is enough, since RoundCode 1, the second round,
        // implies the first.
        Assert.Equal("{\"SeriesDataList\":[{\"SeriesId\":77,\"RoundCode\":1,\"DateTimeTick\":0}]}",
            KivUserDataManager.GetUserSaveData().strMatchResultReadRegular);
        // Marked but not applied, so loading must drop it: the third round closes again while the
        // first two stay open.
        MatchResultReadData.SetRead(eMatchTypeCode.REGULAR, Series, eRoundCode.ROUND_3);
        MatchResultReadData.LoadAll();
        Assert.Equal([true, true, false], Watched(eMatchTypeCode.REGULAR));

        // The report is for season 3, that of the watched series, and its arrival clears the
        // record.
        Answer(new HomeRequestPacket(), new HomeResponsePacket { homeReportSeasonResult = new() { season = 3 } });
        Assert.Equal([false, false, false], Watched(eMatchTypeCode.REGULAR));
        // -1 stands for no week watched.
        Assert.Equal(-1, MatchResultReadData.LatestReadWeekRegular);
    }

    [Fact]
    public void Own_trophies_are_a_secret_until_the_last_round_of_the_latest_series_was_watched()
    {
        var own = TeamDataModel.TeamId;
        RegularSeriesDataModel.OverWriteRegularSeriesDataEntityList(
            [new() { series = Series, season = 3, week = 5, matchStatus = (int)eMatchStatusCode.BEFORE }]);
        // The match has not been played, so there is nothing to give away and the number shows.
        Assert.Equal("410", SecretNumbers.Trophies(own, 410));

        RegularSeriesDataModel.OverWriteRegularSeriesDataEntityList(
            [new() { series = Series, season = 3, week = 5, matchStatus = (int)eMatchStatusCode.AFTER }]);
        // Two of three rounds are not enough: the total would tell how the last one ended.
        MatchResultReadData.SetRead(eMatchTypeCode.REGULAR, Series, eRoundCode.ROUND_2);
        // Another team's numbers stay visible, even while the own ones are hidden.
        Assert.Equal(("?", "501"), (SecretNumbers.Trophies(own, 410), SecretNumbers.Trophies(own + 1, 501)));
        Assert.Equal(("?", "12"), (SecretNumbers.Wins(own, 12), SecretNumbers.Wins(own + 1, 12)));

        MatchResultReadData.SetRead(eMatchTypeCode.REGULAR, Series, eRoundCode.ROUND_3);
        Assert.Equal("410", SecretNumbers.Trophies(own, 410));
    }

    /// <summary>Wherever it is listed: its opponent's schedule shows it, too, and the club's chat.</summary>
    [Fact]
    public void Only_the_own_series_of_this_season_is_a_secret_and_watching_a_later_week_opens_it()
    {
        // Two weeks of one season, so that watching the later can be tested against the earlier.
        RegularSeriesDataModel.OverWriteRegularSeriesDataEntityList(
            [new() { series = Series, season = 3, week = 5 }, new() { series = Series + 10, season = 3, week = 6 }]);
        bool IsOpen(long series) => MatchResultReadData.IsOpen(eMatchTypeCode.REGULAR, series, eRoundCode.ROUND_1);
        // Series 77 is in the own list and unwatched, so it is closed; 78 is not in the list, so
        // it has nothing to hide.
        Assert.Equal((false, true), (IsOpen(Series), IsOpen(Series + 1)));
        // Marks series 87 of week 6, and 77 of week 5 opens although it was never marked itself.
        MatchResultReadData.SetRead(eMatchTypeCode.REGULAR, Series + 10, eRoundCode.ROUND_1);
        Assert.True(IsOpen(Series));
    }

    [Fact]
    public void A_new_team_has_watched_nothing()
    {
        RegularSeriesDataModel.OverWriteRegularSeriesDataEntityList([new() { series = Series, season = 1, week = 5 }]);
        MatchResultReadData.SetRead(eMatchTypeCode.REGULAR, Series, eRoundCode.ROUND_3);
        MatchResultReadData.SetRead(eMatchTypeCode.PRACTICE, Series, eRoundCode.ROUND_3);
        TournamentResultReadData.SetRead(7, 0);
        MatchResultReadData.Apply(eMatchTypeCode.REGULAR);

        // Loading comes after forgetting on purpose: had only memory been emptied, the regular
        // record applied above would return from the saved data.
        FormerTeam.Forget();
        MatchResultReadData.LoadAll();
        TournamentResultReadData.Load();
        Assert.Equal(-1, MatchResultReadData.LatestReadGameRegular.Value);
        // Seven flags in all, three regular, three practice and one tournament, and none may be
        // true.
        Assert.DoesNotContain(true, Watched(eMatchTypeCode.REGULAR).Concat(Watched(eMatchTypeCode.PRACTICE))
            .Append(TournamentResultReadData.GetRead(7)));
    }

    [Fact]
    public void A_practice_match_that_no_chat_tells_of_stays_watched_while_it_is_being_watched()
    {
        // No list knows this series, yet its rounds must add up just as regular ones do.
        MatchResultReadData.SetRead(eMatchTypeCode.PRACTICE, Series, eRoundCode.ROUND_1);
        MatchResultReadData.SetRead(eMatchTypeCode.PRACTICE, Series, eRoundCode.ROUND_2);
        Assert.Equal([true, true, false], Watched(eMatchTypeCode.PRACTICE));
        // Marking another practice match replaces the record, so the rounds of 77 close again.
        MatchResultReadData.SetRead(eMatchTypeCode.PRACTICE, 78, eRoundCode.ROUND_1);
        Assert.Equal([false, false, false], Watched(eMatchTypeCode.PRACTICE));
    }

    [Fact]
    public void A_broken_record_hides_the_scores_again_and_stops_nothing()
    {
        // Put straight into the saved data, as Apply would write well-formed JSON.
        KivUserDataManager.GetUserSaveData().strMatchResultReadRegular = "{broken";
        // An exception here would fail the test: unreadable JSON must count as nothing watched.
        MatchResultReadData.LoadAll();
        Assert.Equal([false, false, false], Watched(eMatchTypeCode.REGULAR));
    }
}
