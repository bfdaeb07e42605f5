using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Tests.Home;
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
        var mails = TeamDataModel.UnreadMailCount.Value;

        _game.LetPass(() => driver.TryFind("UIDialogTournamentResult") is not null, 320);
        driver.StepSeconds(2);
        Assert.Equal($"{TournamentResult.OwnRow!.Raking}", driver.Find<Text>("m_Place").Content);
        driver.TapIn("UIDialogTournamentResult", "CloseButton");
        driver.StepSeconds(5);
        driver.WaitForLoading();
        Assert.Null(driver.TryFind("UIDialogTournamentResult"));
        new HomeRequestPacket().Request();
        _game.LetPass(() => TeamDataModel.UnreadMailCount.Value == mails + 1, 10);
    }
}
