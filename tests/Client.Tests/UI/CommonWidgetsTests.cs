/*
 * Tests the shared widgets in a running game: dialogs, the barrier that blocks taps, the toast,
 * text entry and toggle groups. The constructor opens the gallery screen and waits for rest, and
 * the tests then drive pointer and keys through the driver. Those about requests put a loopback
 * server in place and hold its answers back, so that the state in between can be looked at. Times
 * are counted in steps of the game, so the number of steps is part of what is tested.
 */
using Kiv.Client.Api;
using Kiv.Client.Tests.Api;
using Kiv.Client.UI;
using Kiv.Engine.Controls;
using Kiv.Engine.Input;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.Engine.Templates;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.UI;

public sealed class CommonWidgetsTests
{
    readonly Driver _driver = new();

    public CommonWidgetsTests()
    {
        UIStage.Open("UIScreenGallery");
        _driver.WaitForRest();
    }

    /// <summary>Counts the taps on both buttons.</summary>
    (Func<int> Ok, Func<int> Close) Ask(Action<UIDialogCommon.Argument>? change = null)
    {
        var (ok, close) = (0, 0);
        var argument = new UIDialogCommon.Argument { Title = "確認", OnClickOk = () => ok++, OnClickClose = () => close++ };
        change?.Invoke(argument);
        Assert.NotNull(UIManager.ReqDialog<UIDialogCommon>(argument));
        _driver.WaitForRest();
        return (() => ok, () => close);
    }

    /// <summary>
    /// Uses a library of its own, because xunit asks for the rows before the constructor has opened
    /// a stage.
    /// </summary>
    public static TheoryData<string> Templates()
    {
        var library = new TemplateLibrary();
        library.AddAssembly(typeof(UIStage).Assembly);
        return [.. library.Names];
    }

    [Theory]
    [MemberData(nameof(Templates))]
    public void Every_template_can_be_built(string name) => Assert.NotNull(Game.Current.Templates.PrototypeOf(name));

    [Fact]
    public void A_request_blocks_taps_and_one_that_takes_long_says_so()
    {
        // Stays unfinished until the end of the test, so requests hang for as long as the test
        // wants.
        var answer = new TaskCompletionSource<byte[]>();
        using var server = new LoopbackServer { Answer = (_, _) => answer.Task };
        KivApiConstants.ApiServerDomain = server.Address;
        var poll = new ClubChatReadRequestPacket().Request();
        _driver.Step(2);
        Assert.False(UIBarrier.instance.isBlocking);
        // The poll has to be given up first, otherwise the next request would meet a client that
        // is still busy.
        poll.Dispose();
        _driver.WaitUntil(() => !ApiManager.isBusy.Value, "the poll is given up");

        var request = new MasterDataRequestPacket().Request();
        // Taps are blocked at once, but the loading sign waits: it is still missing after 25 steps
        // and there after 35, so quick answers do not make it flicker.
        _driver.Step(25);
        Assert.Equal((true, false), (UIBarrier.instance.isBlocking, UIBarrierKiv.showLoading.Value));
        _driver.Step(10);
        Assert.True(UIBarrierKiv.showLoading.Value);
        request.Dispose();
        _driver.WaitForRest();
        _driver.Step(2);
        Assert.False(UIBarrierKiv.showLoading.Value);
        // Lets the handlers that still wait for the task finish before the server is disposed.
        answer.SetResult([]);
    }

    [Fact]
    public void What_the_game_asks_by_itself_takes_no_tap_and_moves_nothing_beneath_the_finger()
    {
        // Starts at 0, so an answer is held until Release, and each release lets one through.
        var answers = new SemaphoreSlim(0);
        using var server = new LoopbackServer();
        server.AnswerWith(new ClubChatReadResponsePacket(), "");
        // The old handler is kept in a local; calling server.Answer inside the new one would call
        // itself without end.
        var answer = server.Answer;
        server.Answer = async (call, response) =>
        {
            await answers.WaitAsync();
            return await answer(call, response);
        };
        KivApiConstants.ApiServerDomain = server.Address;
        var (ok, _) = Ask();
        var heard = new List<string>();

        // Success and failure are noted alike, since the test is about when the answer is taken
        // and not about what it says.
        new HomeRequestPacket { isQuiet = true }.Request(_ => heard.Add("news"), _ => heard.Add("news"));
        var at = Driver.CentreOf(_driver.Find("OkButton"));
        _driver.Game.Events.Input.PointerDown(at);
        _driver.Step();
        answers.Release();
        _driver.WaitUntil(() => server.Calls.Count > 0, "the question arrives");
        // The pauses give the server's answer real time to arrive, so an empty list means that it
        // was held back by the finger and not merely late.
        for (var i = 0; i < 20; i++, Thread.Sleep(2))
            _driver.Step();
        Assert.Empty(heard);
        _driver.Game.Events.Input.PointerUp(at);
        _driver.Step();
        Assert.Equal(1, ok());
        _driver.WaitUntil(() => heard.Count > 0, "the news are taken");

        // What the player asks for has to wait for such a question, and he with it.
        new HomeRequestPacket { isQuiet = true }.Request();
        new MailListRequestPacket().Request(_ => heard.Add("mails"), _ => heard.Add("mails"));
        answers.Release();
        _driver.WaitUntil(() => server.Calls.Count == 3, "the second question arrives");
        _driver.Step(5);
        // Taps stay blocked until the last release has let the remaining answer out.
        Assert.True(UIBarrier.instance.isBlocking);
        answers.Release();
        _driver.WaitForRest();
        Assert.Equal(["news", "mails"], heard);
    }

    [Fact]
    public void A_question_is_answered_once()
    {
        var (ok, close) = Ask();
        var button = _driver.Find<ButtonEx>("OkButton");
        // Both submits come before the next step, so the dialog has no frame in which to go away
        // and must itself ignore the second.
        button.ExecuteSubmit();
        button.ExecuteSubmit();
        _driver.Step(20);
        Assert.Equal((1, 0), (ok(), close()));
        Assert.Null(_driver.TryFind("UIDialogCommon"));
    }

    [Fact]
    public void The_mask_closes_a_question_but_no_notice_Escape_closes_both()
    {
        var (ok, close) = Ask(said => said.Buttons = UIDialogCommon.eButtons.Single);
        _driver.TapAt(new(320, 40));
        _driver.Step(20);
        Assert.Equal(0, close());
        Assert.Null(_driver.TryFind("CloseButton"));
        // With a single button there is no close to call, so Escape counts as OK; a tap on the
        // mask did nothing.
        _driver.Press(Key.Escape);
        Assert.Equal(1, ok());
        _driver.WaitForRest();
        _driver.Step(10);

        (_, close) = Ask();
        _driver.TapAt(new(320, 40));
        _driver.WaitForRest();
        Assert.Equal(1, close());
    }

    [Fact]
    public void Escape_closes_one_dialog_and_reaches_nothing_under_a_barrier()
    {
        var (_, lower) = Ask();
        var (_, upper) = Ask();
        // The barrier is over both dialogs, so this Escape has to be lost and not kept for later.
        UIBarrier.instance.ShowForce();
        _driver.Press(Key.Escape);
        Assert.Equal((0, 0), (lower(), upper()));
        UIBarrier.instance.HideForce();
        _driver.Step(10);
        // The release alone is enough to close the upper dialog. It is used up by that, as the
        // last check shows, so nothing beneath reacts to the same key.
        Game.Current.Events.Input.KeyUp(Key.Escape);
        _driver.Step();
        Assert.Equal((0, 1), (lower(), upper()));
        Assert.False(Game.Current.Events.IsEscapeReleased);
    }

    [Fact]
    public void Two_quick_taps_on_two_buttons_count_as_one()
    {
        var clicks = 0;
        foreach (var name in new[] { "Pressed", "Off" })
        {
            var button = _driver.Find<ButtonEx>(name);
            // Made tappable first, otherwise a second tap could go uncounted just because its
            // button is disabled.
            button.Interactable = true;
            button.Click.AddListener(() => clicks++);
        }
        _driver.Tap("Pressed");
        var second = _driver.Find("Off").Rect;
        // Follows the first tap with only a step between down and up, and is dropped although it
        // hits another button. The later tap counts again and brings the total to 2.
        Game.Current.Events.Input.PointerDown(second.ToWorldPoint(second.Rect.Center));
        _driver.Step();
        Game.Current.Events.Input.PointerUp(second.ToWorldPoint(second.Rect.Center));
        _driver.Step();
        Assert.Equal(1, clicks);
        _driver.Tap("Off");
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void Entry_counts_cuts_and_refuses_emoji()
    {
        UIDialogInputCommon.Open(new() { characterLimit = 5, placeholder = "球会", FocusedNotCheck = true });
        _driver.WaitForRest();
        // The given text of two characters already counts. The emoji is then refused, and of the
        // six characters typed only three fit, as 2 + 3 = 5.
        Assert.Equal("<color=#e6b905ff>2</color>/5", _driver.Find<Text>("Counter").Content);
        _driver.Type("🎉");
        _driver.Type("一二三四五六");
        Assert.Equal("球会一二三", _driver.Find<InputField>("TextField").Text);
        _driver.Find<InputField>("TextField").Text = "";
        _driver.Step();
        Assert.Equal("<color=#ffffffff>0</color>/5", _driver.Find<Text>("Counter").Content);
    }

    /// <summary>
    /// A line is 1.6 times as high as its font size, so 650 needs a size of 406.250. The invariant
    /// format keeps the decimal point, whatever the culture.
    /// </summary>
    [Theory]
    [InlineData(649, false)]
    [InlineData(650, true)]
    public void Long_texts_scroll(int height, bool scrolls)
    {
        // The description is one line of this height.
        var argument = new UIDialogCommonScroll.Argument { Description = FormattableString.Invariant($"<size={height / 1.6:F3}>一</size>") };
        UIManager.ReqDialog<UIDialogCommonScroll>(argument);
        _driver.WaitForRest();
        Assert.Equal(scrolls, _driver.TryFind("Scroll") is not null);
    }

    [Fact]
    public void A_toast_appears_and_goes()
    {
        UIToast.instance.ShowToast("一");
        _driver.StepSeconds(1);
        UIToast.instance.ShowToast("二");
        // The first toast is 2.5 seconds old here and the second 1.5, yet it is fully shown: a new
        // text starts the time again. After 2.1 seconds of its own it is gone.
        _driver.StepSeconds(1.5);
        var shown = _driver.Find("UIToast").GetComponentInChildren<Kiv.Engine.Drawing.CanvasGroup>()!;
        Assert.Equal(1, shown.Alpha);
        _driver.StepSeconds(0.6);
        Assert.Equal(0, shown.Alpha);
        Assert.False(UIBarrier.instance.isBlocking);
    }

    /// <summary>
    /// The mask has one bit for each member. With Index one member is on, and switching off member
    /// 1 passes it to member 2, mask 4. With Count the members up to a point are on: member 1 on
    /// gives 3, off gives 1. With Mask the bits are free, so 2 and member 2 give 6.
    /// </summary>
    [Theory]
    [InlineData(CompositeToggleBase.ValueType.Index, 1, true, 2)]
    [InlineData(CompositeToggleBase.ValueType.Index, 1, false, 4)]
    [InlineData(CompositeToggleBase.ValueType.Count, 1, true, 3)]
    [InlineData(CompositeToggleBase.ValueType.Count, 1, false, 1)]
    [InlineData(CompositeToggleBase.ValueType.Mask, 2, true, 6)]
    public void A_member_of_a_group_moves_the_others(CompositeToggleBase.ValueType type, int member, bool on, int mask)
    {
        var row = new SceneObject("Row");
        var group = row.AddComponent<CompositeToggleGroup>();
        group.valueType = type;
        for (var i = 0; i < 3; i++)
            group.Add(new SceneObject($"{i}", row).AddComponent<CompositeToggle>());
        foreach (var toggle in group.groupedToggles)
            toggle.parameters = [new(), new()];
        // The start has to differ from what is set next, or nothing would change: member 1 starts
        // off when it is to go on, and on when it is to go off.
        group.maskValue = on && member == 1 ? 1 : 2;
        group.groupedToggles[member].booleanValue = on;
        Assert.Equal(mask, group.maskValue);
        // The shift comes before the and, so mask 6 reads as off, on, on; the toggles have to
        // agree with the mask.
        Assert.Equal(Enumerable.Range(0, 3).Select(i => (mask >> i & 1) == 1), group.groupedToggles.Select(toggle => toggle.booleanValue));
    }
}
