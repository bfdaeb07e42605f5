using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.UI.Common;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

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

    TutorialMaster? tutorialMaster;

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
        new TutorialStepRequestPacket((int)tutorialStepCode).Request(onSuccess, error =>
        {
            onError?.Invoke(error);
            UIManager.ReqDialog<UIDialogCommon>("UI/UIDialogCommon", new UIDialogCommon.Argument
            {
                Title = "エラー", Description = "タイトルに戻ります。", Buttons = UIDialogCommon.eButtons.Single,
                OnClickOk = () => UIManager.ReqScreen("UIScreenTitle"),
            });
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
}
