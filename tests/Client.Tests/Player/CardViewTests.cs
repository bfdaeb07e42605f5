/*
 * Puts card icons and ability gauges under a bare object of the running game and checks what they
 * show while the data behind them changes. The constructor supplies two players with opposite
 * peculiarities, and the tests fill the views through SetPlayerData or UpdateStatus. Changes
 * arrive as answers of the server or as steps of the game. The last test needs no view and follows
 * a claimed reward into the marks for new cards and the album.
 */
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.Rewards;
using Kiv.Client.Tests.Data;
using Kiv.Client.UI;
using Kiv.Engine.Scenes;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Player;

public sealed class CardViewTests : Answers
{
    readonly SceneObject _root = new("Root");

    public CardViewTests()
    {
        // Player 101 has a name but no valid licence, and player 102 may not be traded. The tests
        // tell the two apart by these marks.
        Answer(new MasterDataRequestPacket(), new MasterDataResponsePacket
        {
            playerList =
            [
                new() { playerId = 101, displayName1 = "百目鬼 航", displayName3 = "百目鬼", license = (int)eLicenseCode.INVALID },
                new() { playerId = 102, displayName3 = "土方谷", isDisableTrading = true },
            ],
        });
        UIStage.Open();
        // Wraps the gauges in a template of their own, so that they can be made by the name Gauges
        // without a whole dialog around them.
        m_game.Templates.Add("Gauges.xml", "<Object><AbilityGauges/></Object>");
        m_game.Scenes.Create("Cards").Add(_root);
    }

    PlayerSummaryPresenter NewCard() => m_game.Templates.Instantiate("PlayerIcon", _root).GetComponent<PlayerSummaryPresenter>()!;

    static PlayerResponseEntity Master(int id) => MasterDataModel.PlayerDictionary[id];

    [Fact]
    public void The_lock_follows_the_server_and_does_not_stay_on_the_next_card()
    {
        var view = NewCard();
        var card = Card(1);
        card.OnAfterDeserialize(s_japan);
        view.SetPlayerData(Master(101), card, true);
        Assert.False(view.protectionMIconImage!.Owner.ActiveSelf);

        // This is a second record with the same unique id. The view is not filled again, so its
        // lock can appear only if it watches the stock for that id.
        var locked = Card(1);
        locked.isProtection = true;
        Answer(new StockProtectionRequestPacket(1), new StockProtectionResponsePacket { teamStockPlayerList = [locked] });
        Assert.True(view.protectionMIconImage.Owner.ActiveSelf);

        // The same view now shows another player, without a card. The lock must go and the mark
        // against trading must come.
        view.SetPlayerData(Master(102), true, null, false, false);
        Assert.Equal((false, true), (view.protectionMIconImage.Owner.ActiveSelf, view.notTradeImage!.Owner.ActiveSelf));
        // The former card is reported as locked once more. The lock stays off only if the view has
        // stopped watching that card.
        Answer(new StockProtectionRequestPacket(1), new StockProtectionResponsePacket { teamStockPlayerList = [locked] });
        Assert.False(view.protectionMIconImage.Owner.ActiveSelf);
    }

    [Fact]
    public void Others_players_without_a_licence_stay_anonymous()
    {
        var view = NewCard();
        // The second argument says whether the player is one's own. For somebody else's, the
        // number replaces the name; for one's own, the short name is shown.
        view.SetPlayerData(Master(101), false, null, false, false);
        Assert.Equal("No.101", view.nameText!.Content);
        view.SetPlayerData(Master(101), true, null, false, false);
        Assert.Equal("百目鬼", view.nameText.Content);
    }

    [Fact]
    public void A_gauge_counts_to_its_value_and_a_second_change_takes_over()
    {
        var gauges = m_game.Templates.Instantiate("Gauges", _root).GetComponentInChildren<PlayerGaugeListPresenter>()!;
        var meet = gauges.presenterList[gauges.GetStatusIndex(ePlayerStatus.Meet, true)];
        gauges.Initialize(new PlayerFielderStatusResponseEntity { meet = 40 });
        gauges.UpdateStatus(new PlayerFielderStatusResponseEntity { meet = 95 });
        // Six steps of 1/30 make 0.2 seconds. On the way from 40 to 95 the number must then lie
        // somewhere between, neither still at the start nor already at the end.
        for (var i = 0; i < 6; i++)
            m_game.Step(1 / 30.0);
        Assert.InRange(meet.statusNum, 50, 80);
        // The new goal arrives while the first count is still running. Half a second later exactly
        // 59 must be shown, so the old count may not go on writing towards 95.
        gauges.UpdateStatus(new PlayerFielderStatusResponseEntity { meet = 59 });
        for (var i = 0; i < 15; i++)
            m_game.Step(1 / 30.0);
        Assert.Equal("59", meet.statusNumText.Content);
    }

    [Fact]
    public void Only_cards_that_were_not_there_before_are_new()
    {
        var known = Card(1);
        known.OnAfterDeserialize(s_japan);
        // Only card 1 is in the stock before the reward is claimed. Card 2 is missing there, and
        // that is what makes it new.
        TeamDataModel.OverWriteTeamStockPlayerDataList([known]);
        var received = Card(2);
        received.OnAfterDeserialize(s_japan);

        // The reward is gold, so card 2 is not marked although it was not there before. The next
        // call brings a player as the reward and marks it, while card 1 stays unmarked.
        ClaimedRewards.ResultCheck([new(eRewardKindCode.GOLD, 100, 0, "")], [known, received], []);
        Assert.False(NewStockManager.Instance.HaveCheck(2));
        ClaimedRewards.ResultCheck([new(eRewardKindCode.PLAYER, 0, 102, "")], [known, received], []);
        Assert.Equal((false, true), (NewStockManager.Instance.HaveCheck(1), NewStockManager.Instance.HaveCheck(2)));
        Assert.True(GameRecordDataModelUtility.AlbumHaveCheck(received.PlayerId));
        // The marks are kept in one shared instance, so the test takes its own away again.
        NewStockManager.Instance.NewPlayerDelete(2);
    }
}
