/*
 * Turns each mask of the argument into a clone of the template hole through AddHole, whose tap
 * closes the dialog before the mask's action runs.
 */
using System.Collections;

namespace Kiv.Client.Tutorial;

/// <summary>Bright places without a text.</summary>
public sealed class UIDialogTutorialMask : UIDialog<UIDialogTutorialMask, UIDialogTutorialMask.Argument>
{
    public sealed class Argument : UIArgument
    {
        public Mask[] MaskList = [];

        public sealed class Mask : UIDialogTutorialText.Argument.Mask;
    }

    ReverseMaskedParts m_ReverseMaskedParts = null!;

    protected override IEnumerator CoInit()
    {
        // With null for the sound, AddHole's tap plays none.
        foreach (var mask in Said.MaskList)
            m_ReverseMaskedParts.AddHole(mask, null);
        yield break;
    }
}
