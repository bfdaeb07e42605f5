/*
 * Fills one skill line and opens its balloon between press and release. SetSkillData comes first
 * and hides the whole line when there is no skill. The pointer events run through the enter and
 * exit callbacks, which switch the balloon and then tell the listener.
 */
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>One line of a card's skills. While it is pressed, a balloon explains the skill.</summary>
public sealed class SkillDetailPresenter : Component, IPointerDown, IPointerUp
{
    /// <summary>The part of the animation after which the next line may come.</summary>
    const float Played = 0.3f;

    public Text skillNameText = null!;
    public CompositeToggle rarityToggle = null!;
    public UIAnimation? playerSkillAnim, overray;
    public SceneObject balloonObj = null!;
    public Text balloonSkillNameText = null!, balloonSkillDescriptionText = null!;
    public CompositeToggle? balloonPositionToggle;
    public Animator? getSkillDetailAnim;

    public SkillResponseEntity? skillMaster { get; private set; }
    public Action? pointerEnterEvent { get; set; }
    public Action? pointerExitEvent { get; set; }

    public void SetSkillData(SkillResponseEntity? masterData, int createIndex)
    {
        skillMaster = masterData;
        if (masterData != null)
        {
            skillNameText.Content = balloonSkillNameText.Content = masterData.SkillName;
            balloonSkillDescriptionText.Content = masterData.Description;
            rarityToggle.booleanValue = isRareSkill();
            // The index wraps at the number of variants: with 3 of them, index 4 gives 1. Math.Max
            // avoids a division by zero when the length is 0.
            balloonPositionToggle?.indexValue = createIndex % Math.Max(1, balloonPositionToggle.length);
        }
        // A line that is filled again while pressed would otherwise keep its balloon open.
        balloonObj.SetActive(false);
        Owner.SetActive(masterData != null);
    }

    public bool isRareSkill() => skillMaster?.SkillRarityCode == eSkillRarityCode.RARE;

    public void PointerEnterCallback()
    {
        balloonObj.SetActive(true);
        pointerEnterEvent?.Invoke();
    }

    public void PointerExitCallback()
    {
        balloonObj.SetActive(false);
        pointerExitEvent?.Invoke();
    }

    public void OnPointerDown(PointerEvent e) => PointerEnterCallback();

    public void OnPointerUp(PointerEvent e) => PointerExitCallback();

    public void RestartOverray() => overray?.Show();

    public Animator? GetAnimator() => getSkillDetailAnim;

    /// <summary>
    /// Without an animator the comparison with null is false, so the line counts as already played.
    /// </summary>
    public bool isPlayAnimation() => getSkillDetailAnim?.NormalizedTime < Played;

    public void StartPlayerIconAnim() => playerSkillAnim?.Show();

    public void HidePlayerIconAnim() => playerSkillAnim?.Hide();
}
