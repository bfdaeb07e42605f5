/*
 * Keeps the current round of a series and moves it by one for an arrow tap or a flick. The owner
 * calls Setup first; from then on Turn checks the step, Slide runs the page animation, and its
 * callback updates the number before telling the owner. While _isTurning is set, further turns are
 * dropped.
 */
using System.Collections;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>
/// Turns over the rounds of a series, by its two arrows or by a flick over the dialog. What shows the round slides along.
/// </summary>
public sealed class RoundPages : Component
{
    Text m_Number = null!;
    KivButtonEx m_PreviousButton = null!, m_NextButton = null!;
    UIAnimation m_Page = null!;

    eRoundCode _round;
    Action<eRoundCode> _show = _ => { };
    bool _isTurning;

    public SceneObject nextButton => m_NextButton.Owner;

    /// <param name="isAlone">There are no other rounds to see.</param>
    public void Setup(eRoundCode first, bool isAlone, Action<eRoundCode> show)
    {
        _show = show;
        m_PreviousButton.Owner.SetActive(!isAlone);
        m_NextButton.Owner.SetActive(!isAlone);
        ShowNumber(first);
    }

    /// <summary>
    /// Does not call _show, so an owner that already knows the round can set it here without being
    /// called back.
    /// </summary>
    public void ShowNumber(eRoundCode round)
    {
        _round = round;
        m_Number.Content = $"第{(int)round + 1}戦";
        m_PreviousButton.Interactable = round > eRoundCode.ROUND_1;
        m_NextButton.Interactable = round < eRoundCode.ROUND_3;
    }

    public void Previous() => Turn(-1);
    public void Next() => Turn(1);

    public void OnFlick(FlickTrigger.eDirection direction)
    {
        // Setup hides both arrows for a lone round, and the hidden next arrow switches flicks off
        // too.
        if (m_NextButton.Owner.ActiveSelf && direction is FlickTrigger.eDirection.Left or FlickTrigger.eDirection.Right)
            Turn(direction == FlickTrigger.eDirection.Left ? 1 : -1);
    }

    void Turn(int way)
    {
        var round = _round + way;
        if (!_isTurning && round is >= eRoundCode.ROUND_1 and <= eRoundCode.ROUND_3)
            StartRoutine(Slide(round, way));
    }

    IEnumerator Slide(eRoundCode round, int way)
    {
        _isTurning = true;
        yield return StartRoutine(PageTurn.Run([m_Page], way, () =>
        {
            ShowNumber(round);
            _show(round);
        }));
        _isTurning = false;
    }
}
