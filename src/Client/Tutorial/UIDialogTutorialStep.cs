using System.Collections;
using System.Globalization;

namespace Kiv.Client.Tutorial;

/// <summary>Announces a step of the tutorial, and leaves by itself.</summary>
public sealed class UIDialogTutorialStep : UIDialog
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
        if (argument is not Argument said)
            yield break;
        var number = said.StepNumber.ToString(CultureInfo.InvariantCulture);
        (m_TextTitle.Content, m_TextStepNumber.Content) = (said.Title, number);
        m_Animator.Play("TutorialInfoStep" + number);
    }

    protected override void OnStart() => StartRoutine(Leave());

    IEnumerator Leave()
    {
        yield return null;
        while (m_Animator.NormalizedTime < 1)
            yield return null;
        UIManager.BackDialog(this);
    }
}
