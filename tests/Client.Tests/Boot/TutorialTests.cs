/*
 * Drives the tutorial dialogs and the guide dialog through a game driver and checks what a player
 * would see. The constructor opens the gallery screen, adds a TutorialManager to a lasting scene
 * object and hands it a short script. The tutorial tests start entries of that script by id, let
 * Settle wait until the dialog stands, and then tap or let time pass. The guide test works on the
 * user's save data instead, where the confirmed guides are kept as flags.
 */
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Client.UI;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Boot;

public sealed class TutorialTests
{
    readonly Driver _driver = new();
    readonly TutorialManager _tutorial;

    public TutorialTests()
    {
        UIStage.Open("UIScreenGallery");
        // The tests look for objects such as OpenToast while this screen is open, so it has to be
        // up and idle before the manager joins.
        _driver.WaitUntil(() => UIManager.isReady && !UIManager.isBusy, "the gallery shows");
        _tutorial = new SceneObject("Tutorial").AddComponent<TutorialManager>();
        _driver.Game.Scenes.Lasting.Add(_tutorial.Owner);
        _driver.Step();
        // One entry for each kind of dialog, all of the same step. Step6 is left out, so that a
        // test can ask for an entry that is not in the script.
        _tutorial.tutorialMaster = new(
        [
            new(eTutorialId.Step1, eTutorialStepCode.STEP1, "選手と契約しよう", TutorialMaster.eType.Step, [], []),
            new(eTutorialId.Image1_1, eTutorialStepCode.STEP1, "最初の一人", TutorialMaster.eType.Image,
                ["まずはスカウトに会い、\nチームの核となる選手と契約しましょう。"], ["Tutorial_1_1"]),
            new(eTutorialId.Text1_1, eTutorialStepCode.STEP1, "「ショップ」を開いてください。",
                TutorialMaster.eType.Text, [], [], default, new(-60, 190), new(0.5f, 0)),
        ]);
    }

    [Fact]
    public void An_entry_is_read_from_a_line_of_a_table()
    {
        // A quoted column may hold a list: its commas part the items and @ becomes a line break,
        // so "一,二@三" gives two texts, the second of two lines. The empty column after it gives an
        // empty image list, not null.
        var entry = TutorialMasterParse.Parse("""3,1,ようこそ@球場へ,1,"一,二@三",,"0,-40","1.5,2","0.5,0",""");
        Assert.Equal((eTutorialId.Text1_1, eTutorialStepCode.STEP1, "ようこそ\n球場へ", TutorialMaster.eType.Text),
            (entry.TutorialId, entry.Step, entry.Title, entry.Type));
        Assert.Equal(["一", "二\n三"], entry.TextList);
        Assert.Empty(entry.ImageList);
        Assert.Equal((new(0, -40), new(1.5f, 2), new(0.5f, 0)), (entry.BGPosition!.Value, entry.HandPosition!.Value, entry.Anchor));
    }

    /// <summary>
    /// Both have to hold at once. Call it after a dialog was started and before it is tapped or
    /// looked into.
    /// </summary>
    void Settle() => _driver.WaitUntil(() => !UIManager.isBusy && !UIBarrier.instance.isBlocking, "the dialog stands");

    [Fact]
    public void Entries_are_shown_once_in_the_order_of_the_script()
    {
        List<string> ends = [];
        _tutorial.TutorialStepProcessing(eTutorialId.Step1, () => ends.Add("step"));
        Settle();
        _driver.StepSeconds(1);
        Assert.True(TutorialManager.IsTutorialId(eTutorialId.Step1));
        // No tap is sent: the callback alone tells that the banner has gone.
        _driver.WaitUntil(() => ends.Count == 1, "the banner leaves by itself");
        Assert.Null(_driver.TryFind("UIDialogTutorialStep"));

        // Seen already, of another kind, or not written.
        _tutorial.TutorialStepProcessing(eTutorialId.Step1, () => ends.Add("again"));
        // Image1_1 is an image entry, so asking for it as a text shows nothing. It does not count
        // as seen either, since the image call further down still shows it.
        _tutorial.TutorialTextProcessing(eTutorialId.Image1_1, true);
        _tutorial.TutorialStepProcessing(eTutorialId.Step6, () => ends.Add("none"));
        _driver.StepSeconds(3);
        // Refused calls neither run their callback nor change the current id.
        Assert.Equal((1, eTutorialId.Step1), (ends.Count, _tutorial.NowTutorialId.Value));

        _tutorial.TutorialImageProcessing(eTutorialId.Image1_1, () => ends.Add("pages"));
        Settle();
        _driver.StepSeconds(1);
        // The entry has a single page, so one tap both confirms it and ends the dialog.
        _driver.TapIn("UIDialogTutorial", "OkButton");
        Assert.Equal(["step", "pages"], ends);
    }

    [Fact]
    public void Only_the_bright_place_takes_a_tap_and_the_hand_points_at_it()
    {
        var taps = 0;
        var target = _driver.Find("OpenToast").Rect;
        // Two bright places, but the second turns its hand off, which is why just one active hand
        // is expected below.
        _tutorial.TutorialTextProcessing(eTutorialId.Text1_1, true,
            new UIDialogTutorialText.Argument.Mask { MaskTransform = target, AddMaskSize = new(10, 10), OnMaskButton = () => taps++ },
            new UIDialogTutorialText.Argument.Mask { MaskTransform = _driver.Find("OpenDialog").Rect, IsHand = false });
        Settle();
        _driver.StepSeconds(1);
        Assert.Throws<DriverException>(() => _driver.Tap("Off"));
        Assert.Single(_driver.Find("Hands").Children, hand => hand.ActiveSelf);

        _driver.TapAt(target.ToWorldPoint(target.Rect.Center));
        _driver.StepSeconds(1);
        Assert.Equal(1, taps);
        Assert.Null(_driver.TryFind("UIDialogTutorialText"));
    }

    [Fact]
    public void A_guide_comes_until_its_last_page_was_confirmed()
    {
        var save = KivUserDataManager.GetUserSaveData();
        // With these two flags set, 1 and 3 open nothing, while 4 still finds its guide
        // unconfirmed.
        save.intGuid = (int)(UIDialogGuide.eType.Clan | UIDialogGuide.eType.Tournament);
        UIDialogGuide.CreateDialogIfNeed(1);
        UIDialogGuide.CreateDialogIfNeed(3);
        _driver.StepSeconds(1);
        Assert.Null(_driver.TryFind("UIDialogGuide"));

        UIDialogGuide.CreateDialogIfNeed(4);
        Settle();
        Assert.Equal("移籍とは", _driver.Find<Kiv.Engine.Typography.Text>("TitleBar").Content);
        // The flag is written only once the last page is confirmed, so the save is read again
        // before each tap. Five taps are the limit: a guide that never finishes fails the
        // assertion below instead of looping forever.
        for (var page = 0; page < 5 && KivUserDataManager.GetUserSaveData().intGuid != (int)UIDialogGuide.eType.All; page++)
        {
            _driver.Tap("OkButton");
            _driver.StepSeconds(1);
        }
        Assert.Equal((int)UIDialogGuide.eType.All, KivUserDataManager.GetUserSaveData().intGuid);
    }
}
