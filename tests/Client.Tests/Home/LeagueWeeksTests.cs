using Kiv.Client.Competition;
using Kiv.Client.UI;
using Xunit;

namespace Kiv.Client.Tests.Home;

/// <summary>The league goes on while the player looks on.</summary>
public sealed class LeagueWeeksTests() : OwnTime(TimeSpan.FromSeconds(Week))
{
    const int Weeks = 36, Week = 20;

    UILeague League => _game.Driver.Find<UILeague>("UILeague");

    (int Season, int Week) Shown => (League.homeRegularEntity.Value!.Season, League.homeRegularEntity.Value.Week);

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
    public void Results_come_when_the_matches_are_over_and_the_season_ends_with_a_report()
    {
        _game.CloseDialogs();
        var (season, week) = Shown;
        WaitFor(() => Shown == (season, week + 1), weeks: 2);

        _game.LetPass(() => _game.Driver.TryFind("UIDialogCommon") is not null, Weeks * Week);
        _game.Driver.Play("OkButton");
        _game.Driver.WaitFor("UIDialogSeasonResult");
        _game.CloseDialogs();
        _game.Driver.WaitFor("UILeague");
        WaitFor(() => Shown == (season + 1, 0), weeks: 2);
    }
}
