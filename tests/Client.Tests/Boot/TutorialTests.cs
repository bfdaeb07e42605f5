using Kiv.Client.Boot;
using Kiv.Client.Data;
using Kiv.Client.UI;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Boot;

public sealed class TutorialTests
{
    readonly Driver m_driver = new();
    readonly TutorialManager m_tutorial;

    public TutorialTests()
    {
        UIStage.Open("UIScreenGallery");
        m_driver.WaitUntil(() => UIManager.isReady && !UIManager.isBusy, "the gallery shows");
        m_tutorial = new SceneObject("Tutorial").AddComponent<TutorialManager>();
        m_driver.Game.Scenes.Lasting.Add(m_tutorial.Owner);
        m_driver.Step();
        m_tutorial.tutorialMaster = new(
        [
            new(eTutorialId.Step1, eTutorialStepCode.STEP1, "選手と契約しよう", TutorialMaster.eType.Step, [], []),
            new(eTutorialId.Image1_1, eTutorialStepCode.STEP1, "最初の一人", TutorialMaster.eType.Image, ["まずはスカウトに会い、\nチームの核となる選手と契約しましょう。"], ["Tutorial_1_1"]),
            new(eTutorialId.Text1_1, eTutorialStepCode.STEP1, "「ショップ」を開いてください。", TutorialMaster.eType.Text, [], [], default, new(-60, 190), new(0.5f, 0)),
        ]);
    }

    void Settle() => m_driver.WaitUntil(() => !UIManager.isBusy && !UIBarrier.instance.isBlocking, "the dialog stands");

    [Fact]
    public void Entries_are_shown_once_in_the_order_of_the_script()
    {
        List<string> ends = [];
        m_tutorial.TutorialStepProcessing(eTutorialId.Step1, () => ends.Add("step"));
        Settle();
        m_driver.StepSeconds(1);
        Assert.True(TutorialManager.IsTutorialId(eTutorialId.Step1));
        m_driver.WaitUntil(() => ends.Count == 1, "the banner leaves by itself");
        Assert.Null(m_driver.TryFind("UIDialogTutorialStep"));

        // Seen already, of another kind, or not written.
        m_tutorial.TutorialStepProcessing(eTutorialId.Step1, () => ends.Add("again"));
        m_tutorial.TutorialTextProcessing(eTutorialId.Image1_1, true);
        m_tutorial.TutorialStepProcessing(eTutorialId.Step6, () => ends.Add("none"));
        m_driver.StepSeconds(3);
        Assert.Equal((1, eTutorialId.Step1), (ends.Count, m_tutorial.NowTutorialId.Value));

        m_tutorial.TutorialImageProcessing(eTutorialId.Image1_1, () => ends.Add("pages"));
        Settle();
        m_driver.StepSeconds(1);
        m_driver.Tap("UIDialogTutorial/Frame/Window/OkButton");
        Assert.Equal(["step", "pages"], ends);
    }

    [Fact]
    public void Only_the_bright_place_takes_a_tap_and_the_hand_points_at_it()
    {
        var taps = 0;
        var target = m_driver.Find("OpenToast").Rect;
        m_tutorial.TutorialTextProcessing(eTutorialId.Text1_1, true,
            new UIDialogTutorialText.Argument.Mask { MaskTransform = target, AddMaskSize = new(10, 10), OnMaskButton = () => taps++ },
            new UIDialogTutorialText.Argument.Mask { MaskTransform = m_driver.Find("OpenDialog").Rect, IsHand = false });
        Settle();
        m_driver.StepSeconds(1);
        Assert.Throws<DriverException>(() => m_driver.Tap("Off"));
        Assert.Single(m_driver.Find("Hands").Children, hand => hand.ActiveSelf);

        m_driver.TapAt(target.ToWorldPoint(target.Rect.Center));
        m_driver.StepSeconds(1);
        Assert.Equal(1, taps);
        Assert.Null(m_driver.TryFind("UIDialogTutorialText"));
    }

    [Fact]
    public void A_guide_comes_until_its_last_page_was_confirmed()
    {
        var save = KivUserDataManager.GetUserSaveData();
        save.intGuid = (int)(UIDialogGuide.eType.Clan | UIDialogGuide.eType.Tournament);
        UIDialogGuide.CreateDialogIfNeed(1);
        UIDialogGuide.CreateDialogIfNeed(3);
        m_driver.StepSeconds(1);
        Assert.Null(m_driver.TryFind("UIDialogGuide"));

        UIDialogGuide.CreateDialogIfNeed(4);
        Settle();
        Assert.Equal("移籍とは", m_driver.Find<Kiv.Engine.Typography.Text>("TitleBar").Content);
        for (var page = 0; page < 5 && KivUserDataManager.GetUserSaveData().intGuid != (int)UIDialogGuide.eType.All; page++)
        {
            m_driver.Tap("OkButton");
            m_driver.StepSeconds(1);
        }
        Assert.Equal((int)UIDialogGuide.eType.All, KivUserDataManager.GetUserSaveData().intGuid);
    }
}
