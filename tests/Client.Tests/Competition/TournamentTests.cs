/*
 * Plays one tournament through the screens, from entry to prize. The test enters, lets game time
 * pass until the section is over, and leaves a match screen to find the result dialog waiting. It
 * then checks that the dialog does not come back and that one mail has arrived.
 */
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Tests.Home;
using Kiv.Client.UI;
using Kiv.Engine.Typography;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Competition;

/// <summary>Tournaments of a few minutes.</summary>
public sealed class TournamentTests() : OwnTime(TimeSpan.FromHours(1), speed: 12)
{
    [Fact]
    public void One_enters_plays_and_gets_the_prize_and_sees_the_result_once()
    {
        var driver = _game.Driver;
        _game.EnterTournament();
        Assert.Contains(TournamentDataModel.EcSectionSimpleInfoList, section => section.EcTeamStatusCode == eEcTeamStatusCode.ENTRY);
        // Taken before the tournament ends, as the last step compares against it.
        var mails = TeamDataModel.UnreadMailCount.Value;

        // It ends while the player is busy and on his way to another screen: the result waits until he is back.
        UIManager.ReqDialog("UI/UIDialogOption");
        _game.LetPass(() => TournamentDataModel.EcSectionSimpleInfoList.Any(
            section => section.EcTeamStatusCode == eEcTeamStatusCode.UNCONFIRMED), 320);
        _game.WatchMatch();
        driver.TapThrough("UIDialogOpenMatchPerformance/Tap", "BackButton", "OkButton");
        _game.LetPass(() => driver.TryFind("UIDialogOption") is not null, 20);
        driver.StepSeconds(1);
        driver.TapIn("UIDialogOption", "CloseButton");
        _game.LetPass(() => driver.TryFind("UIDialogTournamentResult") is not null, 20);
        driver.StepSeconds(2);
        // Read while the dialog is open, so that its text can be compared with the same row.
        var own = TournamentResult.OwnRow!;
        Assert.Equal($"{own.Win}勝 {own.Lose}敗 {own.Draw}分", driver.Find<Text>("m_Balance").Content);
        driver.TapIn("UIDialogTournamentResult", "CloseButton");
        driver.StepSeconds(5);
        driver.WaitForLoading();
        Assert.Null(driver.TryFind("UIDialogTournamentResult"));
        // Home is asked again before the count is checked; the prize must add exactly one mail.
        new HomeRequestPacket().Request();
        _game.LetPass(() => TeamDataModel.UnreadMailCount.Value == mails + 1, 10);
    }
}
