/*
 * Extends the common dialog with a caution line: after the base has filled in title, text and
 * buttons, OnStart puts the argument's caution into a format text and hides the whole block when
 * it is empty.
 */
using Kiv.Client.Data;

namespace Kiv.Client.UI;

/// <summary>With a line that warns of what cannot be undone.</summary>
public sealed class UIDialogCommonCaution : UIDialogCommonBase<UIDialogCommonCaution, UIDialogCommonCaution.Argument>
{
    public sealed class Argument : UIDialogCommon.Argument
    {
        public string CautionText = "";
    }

    SceneObject m_Caution = null!;
    Text m_CautionText = null!;

    protected override void OnStart()
    {
        base.OnStart();
        var caution = Said.CautionText;
        m_Caution.SetActive(caution != "");
        m_CautionText.Content = string.Format(KivTextConstants.AttenTion, caution);
    }
}
