/*
 * Plays league weeks of twenty seconds against a local server and checks what the client shows
 * when the clock is put back and when a season ends. The base class has the team at home before a
 * test body runs. From there time passes by stepping the driver, so WaitFor measures its patience
 * in league weeks, not in real time.
 */
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Options;
using Kiv.Client.Shop;
using Kiv.Client.UI;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Home;

/// <summary>The league goes on while the player looks on.</summary>
public sealed class LeagueWeeksTests() : OwnTime(TimeSpan.FromSeconds(Week))
{
    const int Weeks = 36, Week = 20;

    UILeague League => _game.Driver.Find<UILeague>("UILeague");

    (int Season, int Week) Shown => (League.homeRegularEntity.Value!.Season, League.homeRegularEntity.Value.Week);

    /// <summary>
    /// The condition is asked before the limit, so two weeks allow 40 steps of a second and one
    /// last look after the fortieth.
    /// </summary>
    void WaitFor(Func<bool> condition, int weeks)
    {
        for (var seconds = 0; !condition(); seconds++)
        {
            Assert.True(seconds < weeks * Week, $"{weeks} weeks were too short");
            _game.Driver.StepSeconds(1);
            _game.Driver.WaitForLoading();
        }
    }

    [Fact]
    public void The_next_match_is_as_near_as_before_when_the_clock_was_put_back()
    {
        _game.CloseDialogs();
        MoveClock(TimeSpan.FromHours(-2));
        // The game learns of it with its next request.
        _game.TurnTo("transfer");
        WaitFor(() => RegularSeriesDataModel.NextSeries!.RegularMatchSimpleResultList[0].PlayBallDateTime
            < ApiTimeUtil.Now.AddSeconds(2 * Week), weeks: 1);
        // A deadline still kept from before the move would now lie two hours or more ahead and
        // break the upper bound.
        Assert.InRange(TransferDataModel.RefreshListDateTime.Value - ApiTimeUtil.UtcNow.CurrentValue,
            TimeSpan.Zero, TimeSpan.FromMinutes(62));
    }

    [Fact]
    public void Results_come_when_the_matches_are_over_and_the_season_ends_with_a_report()
    {
        _game.CloseDialogs();
        var (season, week) = Shown;
        WaitFor(() => Shown == (season, week + 1), weeks: 2);

        _game.LetPass(() => RegularSeriesDataModel.NextSeries is null, Weeks * Week);
        // Whatever the player is doing, he finishes it first.
        UIManager.ReqDialog<UIDialogOption>();
        var seconds = 0;
        // The condition counts its own calls and holds from the 61st on, which leaves the open
        // dialog three weeks in which something could push it aside.
        _game.LetPass(() => ++seconds > 3 * Week, 4 * Week);
        Assert.IsType<UIDialogOption>(UIManager.currentScreen!.tail);
        UIManager.BackDialog();
        _game.Driver.WaitFor("UIDialogCommon");
        _game.Driver.WaitForRest();
        _game.Driver.Play("OkButton");
        _game.Driver.WaitFor("UIDialogSeasonResult");
        _game.CloseDialogs();
        _game.Driver.WaitFor("UILeague");
        // The season is compared without the week, as the new one may already have moved on.
        WaitFor(() => Shown.Season == season + 1, weeks: 2);
    }
}
