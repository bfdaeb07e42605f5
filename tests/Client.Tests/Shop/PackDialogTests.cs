/*
 * Checks the dialogs that show what a pack or a scout brings, and the list of rates, with the time
 * of the animations under the test's control. The constructor opens a screen and supplies five
 * players, one for each rarity from 0 to 4. The tests then open a dialog directly, let a chosen
 * time pass, tap or close, and read the texts and states that are visible.
 */
using Kiv.Client.Shop;
using Kiv.Client.Tests.Data;
using Kiv.Client.UI;
using Kiv.Engine.Drawing;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Shop;

public sealed class PackDialogTests : Answers
{
    readonly Driver _driver;

    public PackDialogTests()
    {
        _driver = new();
        UIStage.Open("UIScreenGallery");
        _driver.WaitForRest();
        // The id is 100 plus the rarity, so a test picks a rarity by choosing a player.
        Answer(new MasterDataRequestPacket(), new MasterDataResponsePacket
        {
            playerList = [.. Enumerable.Range(0, 5)
                .Select(rank => new PlayerResponseEntity { playerId = 100 + rank, displayName1 = $"選手{rank}", cardRarity = rank })],
        });
    }

    /// <summary>
    /// Counts only cards whose name is active on the screen, which leaves out those that are still
    /// face down.
    /// </summary>
    string[] ShownNames() => [.. _driver.Find("Cards").GetComponentsInChildren<PackCard>()
        .Where(card => card.cardNameText.IsActiveAndEnabled).Select(card => card.cardNameText.Content)];

    /// <summary>
    /// The cases are a pack of three, a single card and an empty pack. Even the empty one must
    /// offer its button and close in the usual way.
    /// </summary>
    [Theory]
    [InlineData(new[] { 101, 103, 100 }, "選手1 選手3 選手0")]
    [InlineData(new[] { 104 }, "選手4")]
    [InlineData(new int[0], "")]
    public void A_pack_turns_over_its_cards_and_then_lets_go(int[] players, string names)
    {
        var closed = 0;
        Assert.True(UIDialogPackEffect.Open(1, [.. players], () => closed++));
        _driver.WaitFor("NextButton", 300);
        _driver.StepSeconds(1);
        // The names are put into the order of the expected text, so the arrangement of the cards
        // does not matter. A name that is not expected gets the index -1, moves to the front and
        // makes the texts differ.
        Assert.Equal(names, string.Join(' ', ShownNames().Order().OrderBy(name => names.IndexOf(name, StringComparison.Ordinal))));
        _driver.Tap("NextButton");
        _driver.WaitForRest();
        _driver.Step(2);
        // The callback must have run exactly once and the dialog must be gone.
        Assert.Equal((1, false), (closed, _driver.TryFind("UIDialogPackEffect") != null));
    }

    /// <summary>
    /// The times fall into different moments of the turning. At each of them the first Close must
    /// show all five cards without calling back, and the second one must call back at once, with no
    /// step between.
    /// </summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(1.5)]
    [InlineData(2.9)]
    [InlineData(4)]
    public void Closing_too_early_only_shows_all_cards_at_once(double after)
    {
        var closed = false;
        UIDialogPackEffect.Open(1, [100, 101, 102, 103, 104], () => closed = true);
        _driver.WaitForRest();
        _driver.StepSeconds(after);
        var dialog = _driver.Find<UIDialogPackEffect>("UIDialogPackEffect");
        dialog.Close();
        _driver.StepSeconds(0.2);
        Assert.False(closed);
        Assert.Equal(5, ShownNames().Length);
        dialog.Close();
        Assert.True(closed);
    }

    /// <summary>
    /// With a time, the animation is cut short by a tap at that moment; with null it runs for four
    /// seconds undisturbed. Both ways must end in the same picture.
    /// </summary>
    [Theory]
    [InlineData(100, 0.3)]
    [InlineData(102, 1.1)]
    [InlineData(104, 1.3)]
    [InlineData(104, 1.7)]
    [InlineData(103, null)]
    public void A_new_card_shows_itself_and_a_tap_takes_it_to_the_end(int player, double? tapAfter)
    {
        UIDialogPlayerAcquisition.Open(new() { PlayerId = player, RarityCode = (eCardRarityCode)(player - 100) });
        if (tapAfter is { } seconds)
        {
            _driver.StepSeconds(seconds);
            // There is no way to close before the end, so the tap must go to the skip area.
            Assert.Null(_driver.TryFind("CloseButton"));
            _driver.Tap("SkipArea");
            _driver.StepSeconds(0.3);
        }
        else
            _driver.StepSeconds(4);
        var card = _driver.Find<PackCard>("UIDialogPlayerAcquisition");
        // The name and the front must be visible and the light at full strength, also when the tap
        // came before the light had begun or finished.
        Assert.Equal((true, true, 1), (card.cardNameText.IsActiveAndEnabled, card.front.IsActiveAndEnabled, _driver.Find("Light").GetComponent<CanvasGroup>()!.Alpha));
        _driver.Tap("CloseButton");
        _driver.WaitForRest();
        Assert.Null(_driver.TryFind("UIDialogPlayerAcquisition"));
    }

    /// <summary>
    /// Step 0 is the first request and step n the nth repeat. A maximum of -1 has no upper end, and
    /// equal limits are written as one number: 5 and 5 give 再依頼5回目, but 5 and 9 give 再依頼5～9回目.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "初回")]
    [InlineData(0, 4, "初回～再依頼4回目")]
    [InlineData(5, -1, "再依頼5回目以降")]
    [InlineData(5, 5, "再依頼5回目")]
    [InlineData(5, 9, "再依頼5～9回目")]
    public void The_rates_tell_for_which_requests_they_hold(int minStep, int maxStep, string expected)
    {
        var step = new AgentStepPlayerResponseEntity { minStep = minStep, maxStep = maxStep };
        // The same step is passed twice, yet its text is expected once, so only the step on show
        // has a label.
        UIDialogAgentPlayerList.Open(new() { agentStepPlayerList = [step, step] });
        _driver.WaitForRest();
        Assert.Equal(expected, string.Concat(_driver.Find("Steps").GetComponentsInChildren<Text>().Select(text => text.Content)));
    }

    [Fact]
    public void Rates_and_players_are_listed_slot_by_slot_without_what_never_comes()
    {
        var steps = new List<AgentStepPlayerResponseEntity>
        {
            new()
            {
                // Only two of the rates are set. The others stay zero and must get no row, and the
                // rarer kind is listed before the normal one.
                maxStep = 2, precaution = "ご注意",
                agentSlotList = [new()
                {
                    slotList = [1, 2], normalRate = 97.5f, ultraRareRate = 2.5f, playerRateList = [new() { playerId = 103, rate = 2.5f }]
                }],
            },
            new() { minStep = 3, maxStep = -1, agentSlotList = [new()
            {
                slotList = [1], lpRareRate = 100, playerRateList = [new() { playerId = 104, rate = 100 }]
            }] },
        };
        UIDialogAgentPlayerList.Open(new() { agentStepPlayerList = steps, agentTypeCode = eAgentTypeCode.OTHERS });
        _driver.WaitForRest();
        // The slot numbers stand only in the first row of their group, so the row of 97.500%
        // begins with an empty text and a space. The second step has no note, and its row is
        // missing there.
        Assert.Equal("出現率について|1,2枚目 2.500%| 97.500%|ご注意|1,2枚目|選手3  (No.103) 2.500%", Rows());
        _driver.Tap("NextStepButton");
        _driver.Step(2);
        Assert.Equal("出現率について|1枚目 100.000%|1枚目|選手4  (No.104) 100.000%", Rows());

        // Joins the texts of a row with spaces and the rows with bars, so that one comparison
        // covers content, order and missing rows.
        string Rows() => string.Join('|', _driver.Find<RecyclingScrollerController>("List").ShownCells
            .Select(row => string.Join(" ", row.Owner.GetComponentsInChildren<Text>().Select(text => text.Content))));
    }
}
