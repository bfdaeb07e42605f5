/*
 * Opens the match result dialog on a played league series and on a practice series, and reads from
 * its labels when a score is hidden or shown. Score, ScoreOf and Number look up the text anew at
 * each use, so the tests wait for the dialog to rest before they compare. The class at the end
 * tests, without a game, how the home team's innings are written.
 */
using System.Numerics;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.Tests.Home;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Matches;

/// <summary>The series that a new team finds played, and one that it asks for.</summary>
public sealed class ResultDialogTests() : OwnTime(TimeSpan.FromMinutes(5))
{
    Driver Driver => _game.Driver;

    /// <summary>
    /// The home team stands first, so expected scores must be put together in that order.
    /// </summary>
    string Score => $"{ScoreOf("Home")} - {ScoreOf("Away")}";

    string ScoreOf(string side) => Driver.Find($"{side}/Score").GetComponentInChildren<Text>()!.Content;

    string Number => Driver.Find("Pager").GetComponentInChildren<Text>()!.Content;

    [Fact]
    public void A_score_is_a_secret_until_it_is_revealed_and_stays_known()
    {
        _game.CloseDialogs();
        // The same component is kept through the whole test, as its result code behind the dialog
        // must change once the score is revealed.
        var third = Driver.Find("Series").GetComponentsInChildren<RoundResult>().Last();
        Assert.Equal(eMatchResultCode.AFTER, third.resultCode);
        Driver.Tap(third.Owner);
        Driver.WaitFor("ScoreRevealButton");
        Driver.WaitForRest();
        Assert.Equal(("? - ?", "第3戦"), (Score, Number));

        Driver.Tap("ScoreRevealButton");
        Driver.WaitForRest();
        // The innings in the store give the expected score. Single also requires that there is
        // exactly one result for the third round.
        var played = RegularSeriesDataModel.RegularResultDictionary.Values.Single(
            result => result.Value.RoundCode == eRoundCode.ROUND_3).Value.MatchScoreBoard;
        Assert.Equal($"{played.HomeScoreList.Sum()} - {played.AwayScoreList.Sum()}", Score);
        Assert.NotEqual(eMatchResultCode.AFTER, third.resultCode);

        // A flick turns back; earlier rounds are known with the last one.
        Driver.Drag("Lineups", new Vector2(200, 0), 6);
        Driver.StepSeconds(0.5);
        Assert.Equal("第2戦", Number);
        Assert.DoesNotContain("?", Score);

        Driver.Tap("ScoreDetailButton");
        Driver.WaitForRest();
        // Turning back within the score sheet must also turn the dialog beneath it, which shows
        // the first round after the sheet is closed.
        Driver.Tap("PreviousButton");
        Driver.StepSeconds(0.5);
        Driver.Tap("CloseButton");
        Driver.WaitForRest();
        Assert.Equal("第1戦", Number);
    }

    /// <summary>
    /// Only the first round is revealed, so going on from its sheet leads to a secret one. The
    /// sheet stays open but shows no players until its own button is tapped.
    /// </summary>
    [Fact]
    public void The_score_sheet_asks_before_it_tells_of_the_next_round()
    {
        _game.CloseDialogs();
        Driver.Tap(Driver.Find("Series").GetComponentsInChildren<RoundResult>().First().Owner);
        Driver.TapThrough("ScoreRevealButton", "ScoreDetailButton", "NextButton");
        Assert.NotNull(Driver.TryFind("UIDialogMatchResultScoreDetail"));
        Assert.Null(Driver.TryFind("AwayPlayers"));
        Driver.TapThrough("RevealButton");
        Assert.NotNull(Driver.TryFind("AwayPlayers"));
    }

    [Fact]
    public void A_practice_match_is_a_series_like_any_other()
    {
        _game.CloseDialogs();
        // Takes whichever team of the first series is not the player's own. The var pattern
        // matches anything and only gives the element a name.
        var opponent = RegularSeriesDataModel.RegularSeriesCollection[0] is var series && series.HomeTeamId == TeamDataModel.TeamId
            ? series.AwayTeamId
            : series.HomeTeamId;
        // The series id is known only from the answer, so the dialog is opened in the callback and
        // awaited below.
        PracticeMatchRequestPacket.Request(eMatchTypeCode.PRACTICE, opponent, answer => UIDialogMatchResult.Open(new()
        {
            MatchType = eMatchTypeCode.PRACTICE, VsTeamId = opponent, SeriesId = answer.PracticeMatchRoundList[0].MatchDetailInfo.SeriesId,
        }));
        Driver.WaitFor("ScoreRevealButton");
        Driver.WaitForRest();
        Assert.Equal("? - ?", Score);
        Driver.Tap("ScoreRevealButton");
        Driver.WaitForRest();
        Assert.DoesNotContain("?", Score);
        Driver.Tap("NextButton");
        Driver.StepSeconds(0.5);
        // Revealing the first round must not give away the second.
        Assert.Equal(("? - ?", "第2戦"), (Score, Number));
    }
}

public sealed class BoxScoreTests
{
    /// <summary>
    /// In the first case the home team leads 3 to 2 even after the visitors' ninth, so its recorded
    /// 0 becomes X. In the second it is behind 2 to 3 and wins with 2 more, written 2X. In the
    /// third 1 more only draws level, and the number stands alone.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 0, 0, 0, 0, 0, 0, 0, 2 }, new[] { 0, 0, 3, 0, 0, 0, 0, 0, 0 }, "0 0 3 0 0 0 0 0 X")]
    [InlineData(new[] { 3, 0, 0, 0, 0, 0, 0, 0, 0 }, new[] { 2, 0, 0, 0, 0, 0, 0, 0, 2 }, "2 0 0 0 0 0 0 0 2X")]
    [InlineData(new[] { 3, 0, 0, 0, 0, 0, 0, 0, 0 }, new[] { 2, 0, 0, 0, 0, 0, 0, 0, 1 }, "2 0 0 0 0 0 0 0 1")]
    public void A_home_team_that_leads_after_eight_and_a_half_innings_does_not_bat(int[] away, int[] home, string line) =>
        Assert.Equal(line, string.Join(' ', UIDialogMatchResultScoreDetail.HomeInnings([.. away], [.. home])));
}
