/*
 * Plays the lineup editor against a local server and compares three views of a team: the deck
 * being edited, the client's team data and what the server sends back. The constructor gives the
 * team more cards and opens the editor, so each test starts inside it. Tests then drag cards or
 * exchange them in the deck directly, save, and ask the server again. Decks are compared as text
 * through Everything, while NobodyIsLostOrTwice checks that the roster and the edited deck hold
 * the same cards. Since the model and the team data are static, the order of requests and waits
 * matters.
 */
using System.Globalization;
using System.Numerics;
using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.TeamEdit;
using Kiv.Client.Tests.Home;
using Kiv.Client.UI;
using Kiv.GameDriver;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.TeamEdit;

/// <summary>The editor with a real server, played by pointer. KIV_LINEUP_MOVES makes the long test longer.</summary>
public sealed class LineupEditorTests : OwnTime
{
    /// <summary>
    /// Read once when the class is first used; without the variable 150 moves are played, and a
    /// text that is no number fails the whole class.
    /// </summary>
    static readonly int Moves = int.Parse(Environment.GetEnvironmentVariable("KIV_LINEUP_MOVES") ?? "150", CultureInfo.InvariantCulture);

    static TeamEditDataModel Model => TeamEditDataModel.Instance;
    /// <summary>
    /// Asked for anew at each use, so a test sees the deck that is being edited now, also after a
    /// change of deck or a reload.
    /// </summary>
    static TeamSaveData Deck => Model.GetTempSaveData();

    Driver Driver => _game.Driver;

    /// <summary>
    /// Order matters: the mails bring the cards, the stock request makes them known to the client,
    /// the registrations move two of them to the team, and the team request brings the new roster
    /// before the editor opens.
    /// </summary>
    public LineupEditorTests() : base(TimeSpan.FromDays(1))
    {
        // The welcome gift: some of the cards go to the farm, the others stay in the stock.
        var mails = Ask(new MailListRequestPacket()).MailList;
        foreach (var mail in mails.Where(mail => mail.RewardList.Count > 0))
            Ask(new MailAcquireRequestPacket(mail.MailSerialId));
        Ask(new StockInfoRequestPacket());
        // The ids are copied with ToList first, because a registration may change the dictionary
        // while the loop still walks through it.
        foreach (var id in TeamDataModel.TeamStockPlayerDictionary.Keys.Where(id => id > 0).Take(2).ToList())
            Ask(new StockEntryRequestPacket(id));
        Ask(new TeamInfoRequestPacket());
        Assert.NotEqual(20, Roster().Length);
        Enter();
    }

    /// <summary>
    /// Turns a request with callbacks into a plain call by running the game until one of them has
    /// fired. A failed request gives an empty new response and no exception, so a caller that
    /// depends on the content has to check it.
    /// </summary>
    TResponse Ask<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        TResponse? answer = null;
        var hasFailed = false;
        request.Request(response => answer = response, _ => hasFailed = true);
        Driver.WaitUntil(() => answer != null || hasFailed, typeof(TRequest).Name);
        return answer ?? new();
    }

    /// <summary>
    /// Dialogs are closed from the top down, with a rest after each so that the tail is up to date
    /// when it is read again. The save button is the sign that the editor has been built.
    /// </summary>
    UIScreenTeamEdit Enter()
    {
        while (UIManager.currentScreen?.tail is UIDialog dialog)
        {
            dialog.Close();
            Driver.WaitForRest();
        }
        UIManager.ReqScreen(nameof(UIScreenTeamEdit));
        Driver.WaitFor("TeamDataSave");
        Driver.WaitForRest();
        return Screen;
    }

    /// <summary>
    /// Valid only while the editor is the current screen; with another screen open the cast throws.
    /// </summary>
    static UIScreenTeamEdit Screen => (UIScreenTeamEdit)UIManager.currentScreen!;

    static Slot Place(eBattingOrderCode code) =>
        Screen.playerFielderSlotList.Concat(Screen.playerPitcherSlotList).First(slot => slot.BattingOrderCode == code);

    /// <summary>
    /// Empty places are left out, as there is nothing in them to drag. The list is a snapshot:
    /// after a move or a change of side it has to be taken again.
    /// </summary>
    Slot[] PlacesInView() => [.. Driver.Find("Cards").GetComponentsInChildren<Slot>().Where(slot => slot.UniquePlayerId > 0)];

    /// <summary>
    /// Presses, moves in equal parts and lets go, with a step after each so that the game sees them
    /// one by one. With 4 frames the pointer passes a quarter, a half, three quarters and the end.
    /// A drag from a place to itself serves as a tap that chooses the card.
    /// </summary>
    void Drag(Slot from, Slot to, int frames = 4, bool losesFocus = false)
    {
        // Both points are read before the press, so cards that shift during the drag do not move
        // the target.
        var (start, end) = (from.Place, to.Place);
        var input = Driver.Game.Events.Input;
        input.PointerDown(start);
        Driver.Step();
        // Cards of the farm are pulled out of their row first.
        if (from.IsFarm)
            input.PointerMove(start += new Vector2(0, 40));
        Driver.Step();
        for (var i = 1; i <= frames; i++)
        {
            input.PointerMove(Vector2.Lerp(start, end, (float)i / frames));
            Driver.Step();
        }
        Driver.Step(3);
        // The focus goes while the card is still held; the release that follows must then no
        // longer drop it.
        if (losesFocus)
            input.PointerLost();
        Driver.Step();
        input.PointerUp(end);
        Driver.Step();
    }

    void WaitForTurn() => Driver.WaitUntil(() => !UIBarrier.instance.isBlocking, "the game takes taps", 9000);

    static string Everything(TeamSaveData deck) =>
        Everything(deck.AllIdList, deck.FarmFielderIdList, deck.FarmPitcherIdList, deck.FormationId);

    /// <summary>
    /// Joins the server's separate lists in the order in which AllIdList holds them: starting
    /// fielders, reserves, starting pitchers. With another order equal decks would give different
    /// texts.
    /// </summary>
    static string Everything(TeamDeckResponseEntity deck) => Everything(
        [.. deck.startingFielderIdList, .. deck.reserveFielderIdList, .. deck.startingPitcherIdList],
        deck.FielderFarmUniquePlayerIdList, deck.PitcherFarmUniquePlayerIdList, deck.FormationId);

    static string Everything(List<long> lineup, List<long> fielders, List<long> pitchers, int orderCard) =>
        $"{string.Join(' ', lineup)} | {string.Join(' ', fielders)} | {string.Join(' ', pitchers)} by {orderCard}";

    /// <summary>
    /// Sorted, so that comparisons ignore where a card stands. Duplicates are kept on purpose,
    /// since they are what the check below looks for.
    /// </summary>
    static long[] Roster() =>
    [
        .. TeamDataModel.FielderTeamPlayerCollection.Concat(TeamDataModel.PitcherTeamPlayerCollection)
            .Select(card => card.UniquePlayerId).Where(id => id > 0).Order(),
    ];

    /// <summary>
    /// Comparing sorted sequences finds both faults at once: for a roster of 1 2 3, a deck of 1 1 3
    /// fails for the lost 2 and the doubled 1. An id of 0 or less in the deck fails too, as Roster
    /// drops those.
    /// </summary>
    static void NobodyIsLostOrTwice(string after) =>
        Assert.True(
            Roster().SequenceEqual(Deck.AllIdList.Concat(Deck.FarmFielderIdList).Concat(Deck.FarmPitcherIdList).Order()),
            $"{after}: {Everything(Deck)}");

    [Fact]
    public void Random_moves_lose_nobody_and_the_server_agrees_after_each_save()
    {
        // The fixed seed repeats the same choices in each run, so a failure that names its move
        // can be looked up again.
        var dice = new Random(4);
        for (var move = 0; move < Moves; move++)
        {
            var places = PlacesInView();
            // Both places may be the same one, which makes the move a tap. The drag takes 1 to 4
            // frames, as the upper bound is exclusive.
            Drag(places[dice.Next(places.Length)], places[dice.Next(places.Length)], dice.Next(1, 5));
            // The next hand does not wait until the cards have landed.
            Driver.Step(dice.Next(20));
            // A tap right after another one counts as a mistake.
            Driver.Step(7);
            WaitForTurn();
            // About one move in twelve changes between fielders and pitchers, so that moves are
            // also made after the other side has been shown.
            if (dice.Next(12) == 0)
                Driver.Tap(dice.Next(2) == 0 ? "Btn_Fielder" : "Btn_Pitcher");
            NobodyIsLostOrTwice($"move {move}");
            // Only a roll of 0 goes on to save, about one move in fifteen; several moves thus pile
            // up before the server sees them.
            if (dice.Next(15) > 0)
                continue;

            WaitForTurn();
            // Taken before the first tap, because changing the deck is what saves here and
            // afterwards Deck is already the next one.
            var (deck, expected) = (Model.CurrentDeck.Value, Everything(Deck));
            // A request that the game sends by itself may take a tap away.
            while (Model.CurrentDeck.Value == deck)
            {
                Driver.Tap(Driver.TryFind("UIDialogCommon") is null
                    ? "DeckButton"
                    : "UIDialogCommon/Frame/Window/Content/Buttons/OkButton");
                Driver.WaitForRest();
            }
            Ask(new TeamInfoRequestPacket());
            // First the deck that was left, as the server now has it, then the one just opened,
            // which must show the server's state and nothing carried over.
            Assert.Equal(expected, Everything(TeamDataModel.TeamDeckDictionary[deck].Value));
            Assert.Equal(Everything(TeamDataModel.TeamDeckDictionary[Model.CurrentDeck.Value].Value), Everything(Deck));
        }
        // However the counts have overtaken each other, the last one stands.
        Driver.StepSeconds(3);
        var board = Driver.Find<ConformityBoard>("RateBoard");
        Assert.Equal($"{board.appropriateRateValue}", board.appropriateRateText.Content);
    }

    [Fact]
    public void Nothing_tried_out_is_ever_saved()
    {
        var saved = Everything(Deck);
        Driver.Tap("SimulationButton");
        Driver.StepSeconds(0.5);
        var stock = TeamDataModel.TeamStockPlayerDictionary.Keys.Where(id => id > 0).ToHashSet();
        // While trying out, the farm also shows cards of the stock. One of those is taken because
        // it does not belong to the team and so must never reach a saved deck.
        var inFarm = PlacesInView().First(slot => slot.IsFarm && stock.Contains(slot.UniquePlayerId));
        var id = inFarm.UniquePlayerId;
        Drag(inFarm, Place(eBattingOrderCode.REGULAR_1ST));
        Driver.StepSeconds(1);
        Assert.Contains(id, Deck.AllIdList);

        Assert.Null(Driver.TryFind("TeamDataSave"));
        // The save button is gone in this mode, so the handlers are called directly: neither
        // saving nor changing the deck may let the tried lineup through.
        Screen.OnTeamDataSaveCallback();
        Screen.OnDeckChangeCallback();
        Driver.WaitForRest();
        Driver.Tap("UIDialogCommon/Frame/Window/Content/Buttons/OkButton");
        Driver.StepSeconds(1);
        Driver.Tap("SimulationButton");
        Driver.WaitForRest();
        Driver.Tap("OkButton");
        Driver.WaitForRest();
        Assert.Equal(saved, Everything(Deck));
        Ask(new TeamInfoRequestPacket());
        // The editor has returned to the old deck by now; this asks the server as well, in case
        // something had been sent in between.
        Assert.Equal(saved, Everything(TeamDataModel.TeamDeckDictionary[0].Value));
    }

    [Fact]
    public void Another_order_card_ends_the_list_of_those_who_fit_on_the_side_that_is_not_shown()
    {
        Driver.Tap("SimulationButton");
        Driver.StepSeconds(0.5);
        var everybody = Deck.FarmFielderIdList.Order().ToArray();
        // A drag onto its own place chooses the leadoff batter, for whom the fit button then
        // narrows the farm.
        Drag(Place(eBattingOrderCode.REGULAR_1ST), Place(eBattingOrderCode.REGULAR_1ST));
        Driver.Tap("FitButton");
        Driver.StepSeconds(0.5);
        // If the filter removed nobody, the last comparison would hold even without being reset.
        Assert.NotEqual(everybody.Length, Deck.FarmFielderIdList.Count);
        Driver.Tap("CloseGrid");
        Driver.Tap("Btn_Pitcher");
        Driver.StepSeconds(0.5);
        // The fielders are out of sight here, so their list has to be restored without the side
        // being opened again.
        Model.FormationChange(MasterDataModel.FormationDictionary.Keys.First(id => id != Deck.FormationId));
        Driver.Step(2);
        Assert.Equal(everybody, Deck.FarmFielderIdList.Order());
    }

    [Fact]
    public void A_chosen_card_of_the_farm_stays_chosen_while_it_can_be_seen()
    {
        // Twelve more fielders make the row long enough to be turned twice: after the first turn
        // the fourth card is still in view, after the second it is not.
        _game.Give([.. MasterDataModel.PlayerDictionary.Values.Where(player => player.FieldCode != eFieldCode.PITCHER).Take(12)
            .Select(player => new Reward(eRewardKindCode.PLAYER, 1, player.PlayerId))]);
        WaitForTurn();
        Driver.Tap("SimulationButton");
        Driver.StepSeconds(0.5);
        var farm = PlacesInView().Where(slot => slot.IsFarm).ToArray();
        Drag(farm[3], farm[3]);
        Assert.NotNull(Driver.TryFind("ChosenCard"));
        Driver.Tap("FarmRight");
        Driver.StepSeconds(0.5);
        Assert.NotNull(Driver.TryFind("ChosenCard"));
        Driver.Tap("FarmRight");
        Driver.StepSeconds(0.5);
        Assert.Null(Driver.TryFind("ChosenCard"));
    }

    [Fact]
    public void Who_is_registered_from_inside_the_editor_can_be_moved_and_saved()
    {
        var before = Roster();
        var newcomer = Newcomer();
        _game.Give(new Reward(eRewardKindCode.PLAYER, 1, newcomer.PlayerId));
        Driver.WaitUntil(() => StockCards.All.Any(card => card.PlayerId == newcomer.PlayerId), "the card is there");
        var card = StockCards.All.First(card => card.PlayerId == newcomer.PlayerId);

        Driver.TapThrough("StockButton", "StockGrid");
        UIManager.FirstOpen<UIDialogStockPlayer>()!.PlayerDetailDataOpen(card);
        Driver.TapThrough("Registration", "UIDialogPlayerRegistration/Frame/Window/Content/Buttons/OkButton");
        Driver.CloseDialogs();
        Assert.Equal(before.Append(card.UniquePlayerId).Order(), Roster());
        NobodyIsLostOrTwice("registration");

        var lead = Place(eBattingOrderCode.REGULAR_1ST);
        // The exchange is made in the deck itself, not by pointer; what counts is that a save
        // accepts the new card without the editor being opened again.
        Deck.Exchange(lead.UniquePlayerId, card.UniquePlayerId);
        Driver.Tap("TeamDataSave");
        Driver.WaitUntil(() => UIManager.currentScreen is not UIScreenTeamEdit, "home", 3000);
        Assert.Equal(card.UniquePlayerId, TeamDataModel.TeamDeckDictionary[0].Value.startingFielderIdList[0]);
    }

    [Fact]
    public void A_lineup_can_be_saved_though_the_answer_after_a_registration_got_lost()
    {
        _game.Give(new Reward(eRewardKindCode.PLAYER, 1, Newcomer().PlayerId));
        Ask(new StockInfoRequestPacket());
        var first = StockCards.All.First(card => card.PlayerId == Newcomer().PlayerId).UniquePlayerId;
        // No team request follows, which plays the lost answer: the server has the card in the
        // team while the client does not know it yet.
        Ask(new StockEntryRequestPacket(first));
        UIManager.BackScreen();
        Driver.WaitForRest();
        Enter();
        Driver.WaitUntil(() => Deck.Everybody.Contains(first), "the editor asks for the team");
        NobodyIsLostOrTwice("opening");

        // Newcomer finds somebody else now, because the first one has come in with the team. Until
        // a registration is known to the client, repeated calls give the same player.
        _game.Give(new Reward(eRewardKindCode.PLAYER, 1, Newcomer().PlayerId));
        Ask(new StockInfoRequestPacket());
        var second = StockCards.All.First(card => card.PlayerId == Newcomer().PlayerId).UniquePlayerId;
        Ask(new StockEntryRequestPacket(second));
        var reserve = Deck.AllIdList[10];
        Deck.Exchange(Deck.AllIdList[0], reserve);
        Driver.Tap("TeamDataSave");
        Driver.WaitUntil(() => Deck.Everybody.Contains(second), "the refused save asks for the team");
        // The reload adds the second card but must keep the unsaved exchange, or the next save
        // would send the old lineup.
        Assert.Equal(reserve, Deck.AllIdList[0]);
        Driver.WaitForRest();
        Driver.StepSeconds(1);
        Driver.Tap("TeamDataSave");
        Driver.WaitUntil(() => UIManager.currentScreen is not UIScreenTeamEdit, "home", 3000);
        Assert.Equal(reserve, TeamDataModel.TeamDeckDictionary[0].Value.startingFielderIdList[0]);
    }

    /// <summary>The server may have it, though the player takes it back.</summary>
    [Fact]
    public void A_lineup_whose_save_went_unanswered_is_asked_for_the_next_time()
    {
        var reserve = Deck.AllIdList[10];
        Deck.Exchange(Deck.AllIdList[0], reserve);
        ApiManager.instance.dummyError = true;
        Driver.Tap("TeamDataSave");
        Driver.WaitForLoading();
        ApiManager.instance.dummyError = false;
        // Undoes the exchange on this side only. Finding the reserve in front after reopening
        // therefore proves that the deck came from the server and not from the client's memory.
        Deck.Exchange(Deck.AllIdList[0], Deck.AllIdList[10]);
        Driver.StepSeconds(1);
        Driver.TapThrough("BackButton", "OkButton");
        Driver.WaitForRest();
        Enter();
        Driver.WaitUntil(() => Deck.AllIdList[0] == reserve, "the editor asks for the team");
        Assert.Empty(Model.GetChangedDeckList());
    }

    /// <summary>Somebody who doesn't play for the team yet.</summary>
    static PlayerResponseEntity Newcomer()
    {
        var known = TeamDataModel.FielderTeamPlayerCollection.Concat(TeamDataModel.PitcherTeamPlayerCollection)
            .Where(own => own.PlayerId != -1)
            .Select(own => MasterDataModelUtility.GetPlayerMasterById(own.PlayerId).PlayerKnowledgeId).ToHashSet();
        return MasterDataModel.PlayerDictionary.Values
            .First(player => player.FieldCode == eFieldCode.INFIELDER && !known.Contains(player.PlayerKnowledgeId));
    }

    [Fact]
    public void A_card_in_the_hand_returns_to_its_place_when_the_window_loses_the_focus()
    {
        var before = Everything(Deck);
        Drag(Place(eBattingOrderCode.REGULAR_1ST), Place(eBattingOrderCode.RESERVE_2), losesFocus: true);
        Driver.StepSeconds(1);
        // -1 means that no card is held; without this check a card could stay in the hand although
        // the deck is unchanged.
        Assert.Equal((before, -1L), (Everything(Deck), Screen.GetComponent<CardDrag>()!.CardInHand));
    }

    [Fact]
    public void Two_cards_change_places_and_a_save_that_fails_keeps_that_for_the_next_one()
    {
        // The slots stay where they are and only their ids change, so the ids are noted before the
        // drag. RESERVE_2 is index 10 of AllIdList, as the check below shows.
        var (lead, reserve) = (Place(eBattingOrderCode.REGULAR_1ST), Place(eBattingOrderCode.RESERVE_2));
        var (one, other) = (lead.UniquePlayerId, reserve.UniquePlayerId);
        Drag(lead, reserve);
        Driver.StepSeconds(1);
        Assert.Equal((other, one), (lead.UniquePlayerId, reserve.UniquePlayerId));
        Assert.Equal((other, one), (Deck.AllIdList[0], Deck.AllIdList[10]));
        var wanted = Everything(Deck);
        _game.Play(["offline", "TeamDataSave"]);
        Driver.WaitUntil(() => !UIBarrier.instance.isBlocking, "the failure is told", 9000);
        // A failed save must neither undo the exchange nor leave the editor.
        Assert.Equal((wanted, true), (Everything(Deck), UIManager.currentScreen is UIScreenTeamEdit));

        _game.Play(["online"]);
        // The notice of the failure would cover the save button, so dialogs are closed before the
        // second try.
        while (UIManager.currentScreen?.tail is UIDialog dialog)
        {
            dialog.Close();
            Driver.WaitForRest();
        }
        Driver.Tap("TeamDataSave");
        Driver.WaitUntil(() => UIManager.currentScreen is not UIScreenTeamEdit, "home", 3000);
        Assert.Equal(wanted, Everything(TeamDataModel.TeamDeckDictionary[0].Value));
    }
}
