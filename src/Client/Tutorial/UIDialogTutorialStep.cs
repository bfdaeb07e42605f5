/*
 * CoInit fills in title and number and starts the animation of that step, while OnStart runs
 * Leave, which closes the dialog once the animation has played through.
 */
using System.Collections;
using System.Globalization;

namespace Kiv.Client.Tutorial;

/// <summary>Announces a step of the tutorial, and leaves by itself.</summary>
public sealed class UIDialogTutorialStep : UIDialog<UIDialogTutorialStep, UIDialogTutorialStep.Argument>
{
    public sealed class Argument : UIArgument
    {
        public string Title = "";
        public int StepNumber;
    }

    Text m_TextTitle = null!, m_TextStepNumber = null!;
    Animator m_Animator = null!;

    protected override IEnumerator CoInit()
    {
        var number = Said.StepNumber.ToString(CultureInfo.InvariantCulture);
        (m_TextTitle.Content, m_TextStepNumber.Content) = (Said.Title, number);
        // The number is part of the name: step 2 plays TutorialInfoStep2.
        m_Animator.Play("TutorialInfoStep" + number);
        SoundManager.Instance?.Play(SeType.eSeType.TutorialStepStart);
        yield break;
    }

    protected override void OnStart() => StartRoutine(Leave());

    IEnumerator Leave()
    {
        // Gives Play a frame to take effect before the progress is read.
        yield return null;
        while (m_Animator.NormalizedTime < 1)
            yield return null;
        // Names itself, as another dialog may have come up meanwhile.
        UIManager.BackDialog(this);
    }
}
