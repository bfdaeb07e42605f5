/*
 * Shows the listed animations in list order from a routine that can pause between one and the
 * next, while hiding starts on all of them in one call.
 */
using System.Collections;

namespace Kiv.Client.UI;

/// <summary>Lets several elements appear one after the other.</summary>
public sealed class UIAnimationChainActor : Component
{
    [OwnedData]
    public sealed class AnimationSetting
    {
        /// <summary>The next one waits until this one stands.</summary>
        public bool WaitForCompletion;
        /// <summary>
        /// Seconds, counted from the end of this one's movements if WaitForCompletion is set,
        /// otherwise from their start. At zero or less the next one follows without a pause.
        /// </summary>
        public float IntervalToNext;
        public UIAnimation Animation = null!;
    }

    public List<AnimationSetting> animationSettingList = [];

    public void Show() => StartRoutine(Chain());

    public void HideAll() => HideAll(false);

    public void HideAll(bool skipAnimation)
    {
        foreach (var setting in animationSettingList)
            setting.Animation.Hide(skipAnimation);
    }

    IEnumerator Chain()
    {
        foreach (var setting in animationSettingList)
        {
            setting.Animation.Show();
            if (setting.WaitForCompletion)
                yield return new WaitWhile(() => setting.Animation.isTransiting);
            if (setting.IntervalToNext > 0)
                yield return new WaitForSeconds(setting.IntervalToNext);
        }
    }
}
