using Kiv.Client.Assets;
using Kiv.Client.Boot;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Tutorial;

/// <summary>
/// Whether the tutorial runs, and where it stands. The server owns the step; the client remembers only which step it last asked
/// for, so that a request lost in a crash is sent again.
/// </summary>
public sealed class TutorialManager : SceneSingleton<TutorialManager>
{
    /// <summary>The last entry of the step before the one that is asked for.</summary>
    static readonly Dictionary<eTutorialStepCode, eTutorialId> ResumeMarkers = new()
    {
        [eTutorialStepCode.STEP1] = eTutorialId.None,
        [eTutorialStepCode.STEP2] = eTutorialId.Text1_3,
        [eTutorialStepCode.STEP3] = eTutorialId.Text2_4,
        [eTutorialStepCode.STEP4] = eTutorialId.Text3_5,
        [eTutorialStepCode.STEP5] = eTutorialId.Image4_2,
        [eTutorialStepCode.STEP6] = eTutorialId.Image5_1,
        [eTutorialStepCode.COMPLETE] = eTutorialId.Image6_1,
    };

    public TutorialMaster? tutorialMaster { get; set; }

    /// <summary>The last entry that was shown since the start.</summary>
    public ReactiveProperty<eTutorialId> NowTutorialId { get; } = new(eTutorialId.None);
    public eTutorialId RebootTutorialId { get; private set; }

    public static bool IsTutorial() => !IsTutorialStep(eTutorialStepCode.COMPLETE);
    public static bool IsTutorialStep(eTutorialStepCode stepCode) => TutorialDataModel.TeamTutorial.Value.TutorialStepCode == stepCode;
    public static bool IsTutorialId(eTutorialId tutorialId) => Instance?.NowTutorialId.Value == tutorialId;

    /// <summary>At the end of each start. The result is done when the texts are there.</summary>
    public AssetBundleLoadAssetOperation Initialize()
    {
        // A start within the same run may belong to another team.
        NowTutorialId.Value = eTutorialId.None;
        RebootTutorialId = (eTutorialId)TeamDataModel.apiUserData.tutorialReboot;
        return LoadAssetFile.LoadTutorialMasterAsync(master => tutorialMaster = master);
    }

    public static void SetTutorialReboot(eTutorialId tutorialId)
    {
        TeamDataModel.apiUserData.tutorialReboot = (int)tutorialId;
        TeamDataModel.apiUserData.Save();
        Instance?.RebootTutorialId = tutorialId;
    }

    /// <summary>Moves the tutorial on. When that fails, the game starts over from the title.</summary>
    public static void TutorialStepRequest(
        eTutorialStepCode tutorialStepCode, Action<TutorialStepResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null)
    {
        if (ResumeMarkers.TryGetValue(tutorialStepCode, out var marker))
            SetTutorialReboot(marker);
        TutorialStepRequestPacket.Request(tutorialStepCode, onSuccess, error =>
        {
            onError?.Invoke(error);
            UIDialogCommon.Tell(KivTextConstants.DefaultErrorTitle,
                KivTextConstants.ErrorTitleBack, () => UIManager.ReqScreen<UIScreenTitle>());
        });
    }

    /// <summary>The entry, when it may be shown: the script only moves forward.</summary>
    public TutorialMaster.TutorialMasterData? GetTutorialMaster(eTutorialId tutorialId, TutorialMaster.eType type) =>
        NowTutorialId.Value < tutorialId
        && tutorialMaster?.GetData(tutorialId) is { } entry
        && entry.Step is not (eTutorialStepCode.INVALID or eTutorialStepCode.INTRO or eTutorialStepCode.COMPLETE)
        && entry.Type == type
            ? entry
            : null;

    // ---- showing an entry; what may not be shown does nothing

    public void TutorialStepProcessing(eTutorialId tutorialId, Action? onEnd = null)
    {
        if (GetTutorialMaster(tutorialId, TutorialMaster.eType.Step) is not { } entry)
            return;
        var dialog = Show<UIDialogTutorialStep>(entry,
            new UIDialogTutorialStep.Argument { Title = entry.Title, StepNumber = (int)entry.Step });
        if (onEnd is not null)
            dialog?.onHidden += _ => onEnd();
    }

    public void TutorialImageProcessing(eTutorialId tutorialId, Action? onEnd = null)
    {
        if (GetTutorialMaster(tutorialId, TutorialMaster.eType.Image) is { } entry)
            Show<UIDialogTutorial>(entry, new UIDialogTutorial.Argument { TutorialMasterData = entry, OnClickOk = onEnd });
    }

    public void TutorialTextProcessing(eTutorialId tutorialId, bool isMask, params UIDialogTutorialText.Argument.Mask[] maskList)
    {
        if (GetTutorialMaster(tutorialId, TutorialMaster.eType.Text) is { } entry)
            Show<UIDialogTutorialText>(entry, new UIDialogTutorialText.Argument
            {
                Title = entry.Title, Step = entry.Step, StepTitle = tutorialMaster?.GetDateStep(entry.Step)?.Title ?? "",
                BGPosition = entry.BGPosition, IsMask = isMask, MaskList = maskList,
                HandPosition = entry.HandPosition, Anchor = entry.Anchor,
            });
    }

    /// <summary>
    /// A text with a bright place over the button of this name, when the screen has it, and over another part to look at.
    /// </summary>
    public static void GuideTo(eTutorialId tutorialId, SceneObject screen, string button, Action onTap, string? sight = null)
    {
        if (Place(button) is not { } target)
            return;
        List<UIDialogTutorialText.Argument.Mask> places = [new() { MaskTransform = target, OnMaskButton = onTap }];
        if (sight is not null && Place(sight) is { } seen)
            places.Add(new() { MaskTransform = seen, IsHand = false });
        Instance?.TutorialTextProcessing(tutorialId, true, [.. places]);

        RectTransform? Place(string name) => screen.SelfAndDescendants().FirstOrDefault(below => below.Name == name)?.Rect;
    }

    public static void TutorialMaskProcessing(params UIDialogTutorialMask.Argument.Mask[] maskList) =>
        UIDialogTutorialMask.Open(new() { MaskList = maskList });

    /// <summary>An entry counts as shown only when its dialog has come up: it would be lost otherwise.</summary>
    T? Show<T>(TutorialMaster.TutorialMasterData entry, UIArgument argument) where T : UIDialog, new()
    {
        var dialog = UIManager.ReqDialog<T>(argument);
        if (dialog is not null)
            NowTutorialId.Value = entry.TutorialId;
        return dialog;
    }
}
