/*
 * Checks how UIManager opens, chains, closes and brings back screens and dialogs, and how the
 * barrier and the header behave meanwhile. The constructor registers small templates for the
 * screen and dialog types declared after the tests, then waits for ScreenA to come up. A test
 * makes a request, steps some frames and looks at the chain of screen and dialogs, since showing
 * and hiding are spread over frames. Much of the state is reached through static members such as
 * UIManager.currentScreen and Game.Current.
 */
using System.Collections;
using Kiv.Client.Data;
using Kiv.Client.UI;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Client.Tests.UI;

public sealed class ScreensAndDialogsTests
{
    readonly Driver _driver = new();

    public ScreensAndDialogsTests()
    {
        UIStage.Open("ScreenA");
        var templates = Game.Current.Templates;
        // Lets the templates name the screen and dialog types of this test assembly as their
        // elements.
        templates.AddAssembly(typeof(ScreensAndDialogsTests).Assembly);
        // ScreenA is marked suspendable, so it can rest in the history when another screen
        // replaces it; ScreenB is not. The 0.2 second fades give showing and hiding a length, so
        // that tests can act in the middle of them.
        templates.Add("ScreenA.xml", "<ScreenA isSuspendable='true'><Object name='Panel' with='UIAnimation' UIAnimation.show='alpha from -1 0.2'/></ScreenA>");
        templates.Add("ScreenB.xml", "<ScreenB/>");
        foreach (var name in new[] { "DialogA", "DialogB" })
            templates.Add(name + ".xml", $"<{name} with='UIAnimation' UIAnimation.show='alpha from -1 0.2' UIAnimation.hide='alpha to -1 0.2'/>");
        // The templates must be registered before this wait, during which ScreenA comes up.
        _driver.WaitForRest();
    }

    /// <summary>
    /// Follows the child links from the current screen upwards, so the result runs from bottom to
    /// top, as in "ScreenA DialogA DialogB". With no current screen it is empty.
    /// </summary>
    static string Chain()
    {
        var names = new List<string>();
        for (UIBase? at = UIManager.currentScreen; at is not null; at = at.child)
            names.Add(at.Name);
        return string.Join(" ", names);
    }

    [Fact]
    public void Dialogs_chain_and_close_with_those_above_them()
    {
        var left = new List<string>();
        var first = UIManager.ReqDialog<DialogA>()!;
        var second = UIManager.ReqDialog<DialogB>()!;
        first.onHidden += ui => left.Add(ui.Name);
        second.onHidden += ui => left.Add(ui.Name);
        Assert.True(UIBarrier.instance.isBlocking);
        _driver.WaitForRest();
        Assert.Equal("ScreenA DialogA DialogB", Chain());
        Assert.True(second.canvas.SortingOrder > first.canvas.SortingOrder);

        // Closing the lower dialog takes the upper one along. The chain is shortened at once,
        // while the objects live on until their hide animation ends, so three frames later the
        // first is not yet destroyed.
        UIManager.BackDialog(first);
        Assert.Equal("ScreenA", Chain());
        _driver.Step(3);
        Assert.False(first.IsDestroyed);
        _driver.WaitForRest();
        _driver.Step(2);
        Assert.True(first.IsDestroyed && second.IsDestroyed);
        // The names are sorted, because which of the two is hidden first is left open.
        Assert.Equal(["DialogA", "DialogB"], left.Order());
        // With no dialog left, going back must leave the screen alone.
        UIManager.BackDialog();
        Assert.Equal("ScreenA", Chain());
    }

    /// <summary>
    /// Closes in the same frame as the request (0) or one frame later (1), both before the dialog
    /// has finished loading and fading in. The pending show must not revive it.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_dialog_that_is_closed_before_it_has_come_up_does_not_come_up(int frames)
    {
        var dialog = UIManager.ReqDialog<DialogA>()!;
        _driver.Step(frames);
        dialog.Close();
        _driver.WaitForRest();
        _driver.Step(2);
        Assert.True(dialog.IsDestroyed);
    }

    [Fact]
    public void A_dialog_that_opens_another_and_closes_itself_leaves_nothing_that_takes_taps()
    {
        var first = UIManager.ReqDialog<DialogA>()!;
        _driver.WaitForRest();
        var second = UIManager.ReqDialog<DialogB>()!;
        // The second dialog hangs on the first as its child, so closing the first while the second
        // is still coming up has to remove both.
        first.Close();
        _driver.WaitForRest();
        _driver.Step(10);
        Assert.True(first.IsDestroyed && second.IsDestroyed);
        Assert.Equal("ScreenA", Chain());
    }

    [Fact]
    public void Of_two_dialogs_of_one_kind_asked_for_at_once_the_later_stays()
    {
        var older = UIManager.ReqDialog<DialogA>()!;
        var newer = UIManager.ReqDialog<DialogA>()!;
        // The newer dialog sits above the older in the chain, and closing a dialog normally closes
        // those above it. Here the older must go alone, and the newer must move down onto the
        // screen.
        newer.SameDialogCheck();
        _driver.WaitForRest();
        _driver.Step(10);
        Assert.True(older.IsDestroyed);
        Assert.True(newer.isShow && newer.Owner.ActiveInHierarchy);
        Assert.Equal("ScreenA DialogA", Chain());
    }

    [Fact]
    public void The_header_comes_and_goes_as_often_as_it_likes()
    {
        // Repeated rounds make sure that hiding leaves the header in a state from which it can be
        // shown again.
        for (var i = 0; i < 3; i++)
        {
            UIInteractionManager.ReqHeader(UIInteractionManager.eType.Home);
            _driver.WaitForRest();
            Assert.True(UIHeader.instance.Owner.ActiveInHierarchy);
            UIInteractionManager.HideHeader();
            _driver.WaitForRest();
            _driver.Step(20);
            Assert.False(UIHeader.instance.isTransiting || UIHeader.instance.Owner.ActiveInHierarchy);
        }
    }

    [Fact]
    public void Money_that_comes_while_the_header_is_away_makes_no_fuss()
    {
        UIInteractionManager.ReqHeader(UIInteractionManager.eType.Home);
        _driver.WaitForRest();
        TeamDataModel.OverWriteTeamAccountEntity(new() { goldFreeAmount = 1000 });
        UIInteractionManager.HideHeader();
        TeamDataModel.OverWriteTeamAccountEntity(new() { goldFreeAmount = 3456 });
        // Seen, it would be counted up to, with a sound.
        Assert.Contains(UIHeader.instance.Owner.GetComponentsInChildren<Text>(true), text => text.Content == "3,456");
    }

    [Theory]
    [InlineData("update")]
    [InlineData("late update")]
    [InlineData("routine")]
    public void A_dialog_opened_in_any_phase_stays(string phase)
    {
        var opener = new SceneObject("Opener");
        // The opener lives in a scene of its own, apart from the screen under test, and opens its
        // dialog from the phase named. Twelve frames later the dialog must be active and fully
        // opaque.
        Game.Current.Scenes.Create("Other").Add(opener);
        var component = opener.AddComponent<Opener>();
        component.Phase = phase;
        _driver.Step(12);
        Assert.True(component.Dialog!.isShow && component.Dialog.Owner.ActiveInHierarchy);
        Assert.Equal(1, component.Dialog.GetComponent<Kiv.Engine.Drawing.CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void A_dialog_over_a_hidden_screen_waits_for_it()
    {
        var screen = UIManager.currentScreen!;
        screen.Hide();
        var dialog = UIManager.ReqDialog<DialogA>("UI/DialogA")!;
        _driver.WaitForRest();
        _driver.Step(3);
        // While its screen is hidden the dialog is kept but not shown. Showing the screen is
        // enough to bring it up, with no second request.
        Assert.False(dialog.IsDestroyed || dialog.isShow);
        screen.Show();
        _driver.WaitForRest();
        Assert.True(dialog.isShow && dialog.Owner.ActiveInHierarchy);
        Assert.Equal("ScreenA DialogA", Chain());
    }

    [Fact]
    public void A_screen_rests_in_the_history_with_its_dialogs_and_comes_back()
    {
        var screen = (ScreenA)UIManager.currentScreen!;
        var dialog = UIManager.ReqDialog<DialogA>()!;
        _driver.WaitForRest();

        UIManager.ReqScreen("ScreenB");
        // While a screen loads, a dialog request is turned down with null, so callers must be
        // ready for that.
        Assert.Null(UIManager.ReqDialog<DialogB>());
        _driver.WaitForRest();
        Assert.IsType<ScreenB>(UIManager.currentScreen);
        Assert.False(screen.Owner.ActiveInHierarchy);
        Assert.False(screen.IsDestroyed);

        // The same screen object returns with its dialog still open, is told once that it resumes,
        // and leaves the history empty.
        UIManager.BackScreen();
        _driver.WaitForRest();
        Assert.Same(screen, UIManager.currentScreen);
        Assert.Equal(1, screen.Resumed);
        Assert.True(dialog.Owner.ActiveInHierarchy);
        Assert.Equal("ScreenA DialogA", Chain());
        Assert.Empty(UIManager.screenHistory);

        // Asked for anew, the resting one goes, and nothing of it stays.
        UIManager.ReqScreen("ScreenB");
        _driver.WaitForRest();
        UIManager.ReqScreen("ScreenA");
        _driver.WaitForRest();
        Assert.NotSame(screen, UIManager.currentScreen);
        Assert.True(screen.IsDestroyed && dialog.IsDestroyed);
        // Only the lasting scene and the new screen's scene remain, so neither ScreenB nor the
        // resting ScreenA has left a scene behind.
        Assert.Equal(["Lasting", "ScreenA"], Game.Current.Scenes.Loaded.Select(s => s.Name));
    }

    [Fact]
    public void Going_back_while_a_screen_loads_loses_no_way()
    {
        var screen = UIManager.currentScreen;
        UIManager.ReqScreen("ScreenB");
        _driver.WaitForRest();
        UIManager.ReqScreen("ScreenB");
        // This request arrives while the second ScreenB is still loading. Whatever becomes of it,
        // it must not use up the history entry of ScreenA: the next going back still has to reach
        // the very same screen.
        UIManager.BackScreen();
        _driver.WaitForRest();
        Assert.IsType<ScreenB>(UIManager.currentScreen);
        UIManager.BackScreen();
        _driver.WaitForRest();
        Assert.Same(screen, UIManager.currentScreen);
        Assert.Empty(UIManager.screenHistory);
    }

    [Fact]
    public void A_screen_asked_for_while_the_last_one_fades_in_keeps_others_out()
    {
        UIManager.ReqScreen("ScreenB");
        _driver.WaitUntil(() => UIManager.currentScreen is ScreenB, "the first request");
        _driver.WaitUntil(() => !UIManager.isLoadingScene, "the screen has come");
        UIManager.ReqScreen("ScreenA");
        // The condition does work of its own: each time it runs before ScreenA has come, it asks
        // for a dialog. If one is let in, the wait ends early and the type check below fails.
        _driver.WaitUntil(() => UIManager.currentScreen is ScreenA || UIManager.ReqDialog<DialogB>() is not null, "the second request");
        Assert.IsType<ScreenA>(UIManager.currentScreen);
        _driver.WaitForRest();
        Assert.Equal(["Lasting", "ScreenA"], Game.Current.Scenes.Loaded.Select(scene => scene.Name));
    }

    [Fact]
    public void A_restart_asked_for_while_a_screen_loads_follows_it()
    {
        // All three requests are made before a frame passes. ScreenB has to come up first and
        // ScreenA after it without being asked for again, so the order of the waits is the actual
        // check.
        UIManager.ReqScreen("ScreenB");
        UIManager.ReqScreen("ScreenB");
        UIManager.ReqScreen("ScreenA");
        _driver.WaitUntil(() => UIManager.currentScreen is ScreenB, "the first request");
        _driver.WaitForRest();
        _driver.WaitUntil(() => UIManager.currentScreen is ScreenA, "the restart");
        _driver.WaitForRest();
    }

    [Fact]
    public void A_barrier_condition_goes_with_its_owner_and_survives_a_predicate_that_throws()
    {
        var owner = new SceneObject("Owner");
        Game.Current.Scenes.Create("Other").Add(owner);
        var barrier = UIBarrier.instance;
        barrier.AddCondition("step", owner.AddComponent<Opener>());
        barrier.AddCondition("broken", () => throw new InvalidOperationException("broken"));
        _driver.Step(2);
        owner.DestroyNow();
        // The barrier works out its state once a frame, so it still takes taps straight after the
        // owner is gone. The later steps show that a throwing predicate counts as a reason to
        // block, and that the owner's condition has vanished by itself: removing "broken" alone
        // frees the barrier in the next frame.
        Assert.True(barrier.canvas.TakesTaps);
        _driver.Step();
        barrier.RemoveCondition("broken");
        Assert.True(barrier.canvas.TakesTaps);
        _driver.Step();
        Assert.False(barrier.canvas.TakesTaps);
    }
}

public sealed class ScreenA : UIScreen
{
    public int Resumed { get; private set; }
    /// <summary>
    /// Counts the returns from the history. The test expects 1 after one return, so the first
    /// showing must not come through here.
    /// </summary>
    public override void OnResume()
    {
        base.OnResume();
        Resumed++;
    }
}

public sealed class ScreenB : UIScreen;
public sealed class DialogA : UIDialog;
public sealed class DialogB : UIDialog;

/// <summary>
/// Opens one DialogA from the phase named in Phase. With Phase left empty it does nothing and can
/// serve as a plain owner component.
/// </summary>
public sealed class Opener : Component
{
    public string Phase { get; set; } = "";
    public DialogA? Dialog { get; private set; }

    protected override void OnUpdate()
    {
        if (Phase == "update")
            Open();
        else if (Phase == "routine")
            StartRoutine(Later());
    }

    protected override void OnLateUpdate()
    {
        if (Phase == "late update")
            Open();
    }

    IEnumerator Later()
    {
        // Cleared before the wait, otherwise OnUpdate would start a further routine in the next
        // frame. The request is then made from within the resumed routine.
        Phase = "";
        yield return null;
        Open();
    }

    void Open()
    {
        // Emptying Phase first makes this a single request, as the update methods run each frame.
        Phase = "";
        Dialog = UIManager.ReqDialog<DialogA>();
    }
}
