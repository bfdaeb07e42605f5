/*
 * Narrows the viewer's buttons during the tutorial match. SetTutorial runs at the end of
 * Initialize, locks the other buttons and points at the next button; EventUpdate then hands each
 * shown event to TutorialEvent, which opens the way back after one inning. While IsGuided holds,
 * SettingButtons leaves the locked buttons alone.
 */
using System.Collections;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>The first match of a new owner: one inning by hand, then back.</summary>
public sealed partial class InGameController
{
    /// <summary>The tutorial says which button can be used.</summary>
    static bool IsGuided => TutorialManager.IsTutorial()
        && TutorialManager.Instance?.NowTutorialId.Value is >= eTutorialId.Text4_1 and <= eTutorialId.Text4_4;

    void SetTutorial()
    {
        if (TutorialManager.IsTutorial() && TutorialManager.IsTutorialId(eTutorialId.Text4_1))
            StartRoutine(IESetTutorial());
    }

    IEnumerator IESetTutorial()
    {
        yield return new WaitUntil(() => UIManager.currentScreen is { isInitialized: true, isTransiting: false });
        foreach (var button in new[] { backButton, rewindButton, prevButton, fastButton, autoButton })
            button.Interactable = false;
        Point(eTutorialId.Text4_2, nextButton, OnClickPlayNextButton);
    }

    void TutorialEvent(MatchDetailEventResponseEntity played)
    {
        // Goes on at the change that closes the bottom of the first inning, and just while the
        // tutorial stands at Text4_2 or Text4_3.
        if (!TutorialManager.IsTutorial()
            || TutorialManager.Instance?.NowTutorialId.Value is not (eTutorialId.Text4_2 or eTutorialId.Text4_3)
            || played is not { EventId: eGameEventId.Change, InningCode: eInningCode.FIRST, HalfInningCode: eHalfInningCode.BOTTOM })
            return;
        // SettingButtons does not touch this button, so the lock from IESetTutorial has to be
        // lifted here.
        backButton.Interactable = true;
        Point(eTutorialId.Text4_4, backButton, OnClickBackButton);
    }

    static void Point(eTutorialId text, KivButtonEx button, Action onTap) => TutorialManager.Instance?.TutorialTextProcessing(
        text, true, new UIDialogTutorialText.Argument.Mask { MaskTransform = button.Rect, OnMaskButton = onTap });
}
