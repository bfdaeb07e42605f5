/*
 * Plays one long session on a single shared game by tapping controls by name, and checks that each
 * step leaves what a later one uses. The one fact calls the private steps in a fixed order:
 * PutIntoTheTeam looks for the card that Sign obtained, and Trade works on the club screen after
 * JoinAClub has joined. Errors are collected from before the first tap until the tournament's
 * result has appeared, and only then must the list be empty.
 */
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.Player;
using Kiv.Engine.Controls;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Home;

/// <summary>A new owner's first evening, by taps alone: what he does is what the next thing needs.</summary>
public sealed class WholeWayTests() : OwnTime(TimeSpan.FromMinutes(5), speed: 12)
{
    Driver Driver => _game.Driver;

    void Tap(params string[] names) => Driver.TapThrough(names);

    [Fact]
    public void A_first_evening_from_the_scout_to_a_trade()
    {
        using var errors = Errors.Collect();
        Sign();
        PutIntoTheTeam();
        WatchTheLastMatch();
        _game.EnterTournament();
        JoinAClub();
        Trade();
        _game.LetPass(() => Driver.TryFind("UIDialogTournamentResult") is not null, 1800);
        Assert.Empty(errors);
    }

    void Sign()
    {
        _game.TurnTo("shop");
        Tap("NormalAgent", "RequestButton");
        // The button can be pressed again once the cards lie open, so this is the sign that
        // CardButton may be tapped.
        Driver.WaitUntil(() => Driver.Find<Selectable>("RequestButton").IsInteractable(), "the cards lie open");
        Tap("CardButton", "SignButton", "Rest/CloseButton");
    }

    void PutIntoTheTeam()
    {
        // The id comes from the stored answer to the signing request, so Sign has to run first;
        // without an answer this line throws.
        var signed = ShopAgentSignRequestPacket.response.Value!.SignTeamStockPlayer.UniquePlayerId;
        _game.TurnTo("team");
        Tap("StockButton", "Cell/Ground#1", "Registration");
        // Who plays for the team already is replaced.
        if (Driver.TryFind("UIDialogPlayerSelect") is { } choice)
        {
            // A row with an active shade is passed over. If all rows are shaded, First throws and
            // the test ends here.
            Driver.Tap(choice.GetComponentsInChildren<SelectablePlayer>().First(row => !row.m_Shade.ActiveSelf).Owner);
            Tap("DecideButton");
        }
        Tap("OkButton");
        _game.CloseDialogs();
        Tap("TeamEditButton", "AutoTeamMake", "OkButton", "TeamDataSave");
        Driver.WaitFor("UIScreenHome");
        // Fielders and pitchers are kept in two collections, and the signed card may be either.
        Assert.Contains(TeamDataModel.FielderTeamPlayerCollection.Concat(TeamDataModel.PitcherTeamPlayerCollection),
            card => card.UniquePlayerId == signed);
    }

    void WatchTheLastMatch()
    {
        _game.TurnTo("league");
        Tap("Round/RoundButton#3", "ButtonCommentary", "UIDialogOpenMatchPerformance/Tap", "PlayAutoButton");
        var viewer = Driver.Find<InGameController>("Game");
        // Watching ends at the last event's index. An auto mode of Invalid before that means that
        // play has stopped, and without the assertion the loop would then run on for ever.
        for (; viewer.eventDataIndex < viewer.Replay!.Events.Count - 1; Driver.Game.Step(0.1))
            Assert.NotEqual(InGameController.eAutoMode.Invalid, viewer.autoModeType);
        Tap("BackButton");
        Driver.WaitFor("UIScreenHome");
    }

    void JoinAClub()
    {
        _game.TurnTo("club");
        Tap("SearchTab", "ClubRow/Panel#1", "JoinButton");
        Driver.WaitFor("PostButton");
    }

    /// <summary>What the league has sent as a welcome is offered to the club.</summary>
    void Trade()
    {
        _game.TurnTo("league");
        Tap("PresentButton", "ReceiveAllButton");
        _game.CloseDialogs();
        _game.Reach(eLeagueRankCode.BRONZE);
        _game.TurnTo("club");
        Tap("TradeButton", "Cell/Ground#1", "SellButton");
        Assert.Contains(TeamDataModel.TeamStockPlayerDictionary.Values, card => card.Value.StockStatusCode == eStockStatusCode.ON_TRADE);
    }
}
