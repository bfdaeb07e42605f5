using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Tests.Home;
using Kiv.Client.UI;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Competition;

/// <summary>Tournaments of a few minutes.</summary>
public sealed class TournamentTests() : OwnTime(TimeSpan.FromHours(1), speed: 12)
{
    void CloseDialogs()
    {
        for (; UIManager.currentScreen?.tail is UIDialog; _game.Driver.StepSeconds(1))
            UIManager.BackDialog();
    }

    void Wait(Func<bool> condition, int seconds)
    {
        for (; !condition(); seconds--)
        {
            Assert.True(seconds > 0, "waited in vain");
            // A second in one frame: nothing is to be seen meanwhile.
            _game.Driver.Game.Step(1);
            _game.Driver.WaitForLoading();
            // The page's notice opens when its picture is there, and results wait until it is closed.
            if (UIManager.currentScreen?.tail is UIDialogPlacement)
                UIManager.BackDialog();
        }
    }

    SceneObject? OpenCell => _game.Driver.Game.Scenes.AllObjects().FirstOrDefault(o => o.ActiveInHierarchy && o.GetComponent<TournamentEntryCellView>() != null
        && o.SelfAndDescendants().Any(part => part.GetComponent<Text>()?.Content == "エントリー受付中"));

    [Fact]
    public void One_enters_plays_and_gets_the_prize_and_sees_the_result_once()
    {
        var driver = _game.Driver;
        CloseDialogs();
        driver.Tap("tournament");
        driver.StepSeconds(3);
        CloseDialogs();
        // The next one, if too little time is left for this.
        Wait(() => TournamentDataModel.EcSectionSimpleInfoList.Any(section => TournamentState.At(section, Now + 60) == TournamentState.eType.Open) && OpenCell != null, 320);
        driver.StepSeconds(1);
        // The page's notice waits for its picture.
        CloseDialogs();
        driver.WaitForRest();
        driver.Tap(OpenCell!);
        foreach (var name in (string[])["EntryButton", "OkButton", "OkButton"])
        {
            driver.WaitFor(name);
            driver.WaitForRest();
            driver.Tap(name);
            driver.StepSeconds(1);
            driver.WaitForLoading();
        }
        Assert.Contains(TournamentDataModel.EcSectionSimpleInfoList, section => section.EcTeamStatusCode == eEcTeamStatusCode.ENTRY);
        var mails = TeamDataModel.UnreadMailCount.Value;

        Wait(() => driver.TryFind("UIDialogTournamentResult") is not null, 320);
        driver.StepSeconds(2);
        Assert.Equal($"{TournamentResult.OwnRow!.Raking}", driver.Find<Text>("m_Place").Content);
        driver.TapIn("UIDialogTournamentResult", "CloseButton");
        driver.StepSeconds(5);
        driver.WaitForLoading();
        Assert.Null(driver.TryFind("UIDialogTournamentResult"));
        new HomeRequestPacket().Request();
        Wait(() => TeamDataModel.UnreadMailCount.Value == mails + 1, 10);
    }

    static long Now => ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue);
}
