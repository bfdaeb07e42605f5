/*
 * Drives the stock list, a card's detail dialog and the ways out of it (release, registration,
 * training) in a running game whose server answers are made up by the tests. The constructor opens
 * a screen, then hands in the master data and fifteen free cards. A test opens a dialog, often
 * replaces the stock with Stock while that dialog is up, and then reads the dialog or the topmost
 * screen object. Card n belongs to player 100 + n, called 選手n, so a name on the screen tells which
 * card is shown.
 */
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.Tests.Data;
using Kiv.Client.UI;
using Kiv.Engine.Input;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;
using eParts = Kiv.Client.Player.UIDialogPlayerDetail.eParts;

namespace Kiv.Client.Tests.Player;

/// <summary>The stock and a card's detail, while the server goes on telling what has changed.</summary>
public sealed class CardDialogTests : Answers
{
    readonly Driver _driver;

    public CardDialogTests()
    {
        _driver = new();
        UIStage.Open("UIScreenGallery");
        _driver.WaitForRest();
        // Player 120 gets the playerKnowledgeId of player 101, which makes the two the same
        // person; The_way_into_the_team depends on it. The ruby has two digits so that 02 sorts
        // before 10 as text.
        Answer(new MasterDataRequestPacket(), new MasterDataResponsePacket
        {
            playerList =
            [
                .. Enumerable.Range(1, 20).Select(id => new PlayerResponseEntity
                {
                    playerId = 100 + id, displayName1 = $"選手{id}", displayName3 = $"選手{id}", playerKnowledgeId = id == 20 ? 1 : id,
                    field = (int)eFieldCode.INFIELDER,
                    familyNameRuby = $"{id:D2}", playerFielderStatusList = [new() { meet = id }],
                }),
            ],
            formationList = [new() { formationId = 1,
                formationPositionList = [new() { battingOrder = 0, position = (int)ePositionCode.SS }] }],
            gameDesign = new() { othersGameDesign = new() { fielderFarmCount = 6 } },
        });
        // Fifteen cards are more than the twelve that can be chosen for one release, so the limit
        // can be reached.
        Stock([.. Enumerable.Range(1, 15).Select(id => Card(id))]);
    }

    /// <summary>
    /// The answer to a protection request carries the whole stock. A card left out of it counts as
    /// gone, as card 3 does in the first test.
    /// </summary>
    static void Stock(params TeamStockPlayerResponseEntity[] cards) =>
        Answer(new StockProtectionRequestPacket(0), new StockProtectionResponsePacket { teamStockPlayerList = [.. cards] });

    static TeamStockPlayerResponseEntity Locked(long id)
    {
        var card = Card(id);
        card.isProtection = true;
        return card;
    }

    /// <summary>
    /// Fails unless the block now shown is exactly of type T, so a bare call is already an
    /// assertion.
    /// </summary>
    T Block<T>() where T : PlayerDetailContentsPresenter => Assert.IsType<T>(_driver.Find<PlayerDetailContentsCreate>("Contents").contents);

    string Name => _driver.Find("UIDialogPlayerDetail").GetComponentsInChildren<PlayerSummaryPresenter>().First().fullNameText!.Content;

    /// <summary>
    /// The list is copied when the dialog opens. A later call of Stock adds nothing to this copy
    /// and removes nothing from it.
    /// </summary>
    void OpenFirst(eParts parts = eParts.ForStock) => Open(new()
    {
        playerMasterId = 101, UniquePlayerId = 1, teamStockPlayerList = [.. StockCards.All], IsFlickable = true, parts = parts,
    });

    void Open(UIDialogPlayerDetail.UIDialogPlayerDitailArgument argument)
    {
        UIDialogPlayerDetail.Open(argument);
        _driver.WaitForRest();
    }

    /// <summary>
    /// Waits until the screen is at rest, so that Name and Block read the card that was leafed to
    /// and not the one before it.
    /// </summary>
    void Leaf(Key key)
    {
        _driver.Press(key);
        _driver.WaitForRest();
    }

    [Fact]
    public void Cards_chosen_for_release_stay_chosen_through_a_refresh_unless_they_are_no_longer_free()
    {
        UIDialogStockPlayer.Open();
        _driver.WaitForRest();
        _driver.Tap("LumpFireButton");
        // Taps fourteen cards through the grid's callback, which needs no visible cell. The count
        // stops at 12, so cards 13 and 14 are not taken.
        for (var i = 1; i <= 14; i++)
            _driver.Find<StockGrid>("StockGrid").onTap!(StockCards.Find(i)!);
        Assert.Equal("12", Count());

        // Of the chosen cards 1 to 12, the first is now protected, the second is in training and
        // the third is missing. Cards 4 to 12 are left, which makes nine.
        Stock([Locked(1), Card(2, trainingSlot: 0), .. Enumerable.Range(4, 12).Select(id => Card(id))]);
        _driver.Step(3);
        Assert.Equal("9", Count());
        _driver.Tap("m_Row/Cell#1"); // protected
        Assert.Equal("9", Count());
        _driver.Tap("LumpFireDecisionButton");
        _driver.WaitForRest();
        // The release dialog must be given the same nine cards, 4 to 12. They are sorted because
        // their order is not what is tested.
        Assert.Equal(Enumerable.Range(4, 9).Select(id => (long)id),
            ((UIDialogLumpFire.Argument)_driver.Find<UIDialogLumpFire>("UIDialogLumpFire").argument!)
            .stockPlayerDataList.Select(card => card.UniquePlayerId).Order());

        string Count() => _driver.Find<Text>("m_SelectedCount").Content;
    }

    [Fact]
    public void Leafing_goes_round_and_brings_the_card_as_it_is_now()
    {
        OpenFirst();
        // Left from the first card goes round to the last, number 15. Right then comes back to
        // card 1.
        Leaf(Key.Left);
        Assert.Equal("選手15", Name);
        // Card 1 becomes protected while card 15 is shown, so the dialog meets the new state only
        // on leafing back.
        Stock([Locked(1), .. Enumerable.Range(2, 14).Select(id => Card(id))]);
        Leaf(Key.Right);
        Assert.Equal("選手1", Name);
        // Neither release nor registration may open anything for a protected card, so the detail
        // dialog has to stay on top.
        Block<ForStockPresenter>().OnFreeContractPopupOpenCallback();
        Block<ForStockPresenter>().OnRegistrationClickCallback();
        Assert.Equal("UIDialogPlayerDetail", UIManager.currentScreen!.tail.Name);
    }

    [Fact]
    public void A_card_that_went_into_training_while_it_was_shown_cannot_be_released()
    {
        OpenFirst();
        // The dialog was opened with a free card 1. Its release button must go by the stock as it
        // is at the tap, where the card occupies a training slot.
        Stock([Card(1, trainingSlot: 1), Card(2)]);
        Block<ForStockPresenter>().OnFreeContractPopupOpenCallback();
        Assert.Equal("UIDialogPlayerDetail", UIManager.currentScreen!.tail.Name);
    }

    [Fact]
    public void Protected_cards_show_their_state_instead_of_what_the_dialog_was_opened_for()
    {
        Stock(Card(1), Locked(2));
        OpenFirst(eParts.ForTraining);
        Block<ForTrainingPresenter>();
        // Card 2 is protected and gets the stock block although training was asked for. The next
        // leaf goes round to card 1 and must bring the training block back, so the choice is made
        // anew per card and the request is not lost.
        Leaf(Key.Right);
        Block<ForStockPresenter>();
        Leaf(Key.Right);
        Block<ForTrainingPresenter>();
    }

    [Fact]
    public void A_single_card_needs_no_list_and_nothing_at_all_closes_the_dialog()
    {
        // Without a stock list, the player's master id alone has to supply the name.
        Open(new() { playerMasterId = 103, parts = eParts.ForAlbum });
        Assert.Equal("選手3", Name);
        _driver.Tap("UIDialogPlayerDetail/Frame/Window/TitleBar/CloseButton");
        _driver.WaitForRest();
        // With neither a card nor a player there is nothing to show, and the dialog must be gone
        // within a second without a tap.
        Open(new() { parts = eParts.ForRegist });
        _driver.StepSeconds(1);
        Assert.Null(_driver.TryFind("UIDialogPlayerDetail"));
    }

    /// <summary>
    /// Card 5 is a stranger to the team: a free place leads to registration, a full team to
    /// choosing whom to replace. Card 1 is the same person as the team's player 120, so it leads to
    /// the choice even though a place is free.
    /// </summary>
    [Theory]
    [InlineData(5, true, nameof(UIDialogPlayerRegistration))]
    [InlineData(5, false, nameof(UIDialogPlayerSelect))]
    [InlineData(1, true, nameof(UIDialogPlayerSelect))] // the same person as the team's only card
    public void The_way_into_the_team(long card, bool hasFreePlace, string expected)
    {
        // The entry with -1 is the free place. The range keeps both entries or cuts the list down
        // to the one real player.
        List<TeamPlayerResponseEntity> team = [new() { uniquePlayerId = 90, playerId = 120 }, new() { uniquePlayerId = -1, playerId = -1 }];
        TeamDataModel.OverWriteTeamFielderDataList(team[..(hasFreePlace ? 2 : 1)]);
        var deck = new TeamDeckResponseEntity { deck = 0, formationId = 1, regular1stUniquePlayerId = 90 };
        // The deck is built by hand and does not come through an answer, so the step that follows
        // deserialising is called here before the model gets it.
        deck.OnAfterDeserialize(s_japan);
        TeamDataModel.OverWriteTeamDeckEntityList([deck]);
        TeamRegistration.Begin(StockCards.Find(card)!);
        _driver.WaitForRest();
        Assert.Equal(expected, UIManager.currentScreen!.tail.Name);
    }

    [Fact]
    public void A_training_ends_by_the_servers_clock_whatever_the_players_list_shows()
    {
        const long Now = 1_800_000_000;
        SetClock(Now);
        // No card has a skill of this name, so the filtered list is empty. Card 2 must still be
        // found when its training is opened.
        PlayerFilterDataModel.TrainingFilterSetting.SkillString = "これはない";
        Stock(Card(1), Card(2, trainingSlot: 0, trainingEnd: Now + 60));
        TrainingVisit.Begin(1);
        // Card 1 is not in training, so nothing may open for it.
        Assert.Null(_driver.TryFind("UIDialogPlayerTrainingDetail"));
        TrainingVisit.Begin(2);
        _driver.WaitForRest();
        var dialog = _driver.Find<UIDialogPlayerTrainingDetail>("UIDialogPlayerTrainingDetail");
        Assert.Equal("選手2", dialog.Owner.GetComponentInChildren<PlayerSummaryPresenter>()!.fullNameText!.Content);
        // The end is a minute away, and time may pass while the dialog opens. Both 00:01:00 and
        // 00:00:59 contain this text.
        Assert.Contains("00:0", _driver.Find<TrainingCountdown>("m_Countdown").textTime.Content);
        // One second past the end, a single step must be enough to turn the countdown into its
        // closing text.
        SetClock(Now + 61);
        _driver.Step();
        Assert.Equal("<color=#0035e1>完了</color>", _driver.Find<TrainingCountdown>("m_Countdown").textTime.Content);
    }
}
