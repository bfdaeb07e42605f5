/*
 * Hands the password to the opener's callback and closes, or shows the caution and stays open
 * while the password is too short.
 */
namespace Kiv.Client.Account;

/// <summary>Asks for a new transfer password.</summary>
public sealed class UIDialogInputPasswordMigration : UIDialog<UIDialogInputPasswordMigration, UIDialogInputPasswordMigration.Argument>
{
    public sealed class Argument : UIArgument
    {
        public Action<string>? onClickOk;
    }

    CountedField m_Password = null!;
    SceneObject m_CautionTextObject = null!;

    protected override void OnStart() => m_CautionTextObject.SetActive(false);

    public void OnClickOk()
    {
        // isTooShort first cuts the field to what is allowed, so the length judged is that of the
        // text handed on.
        m_CautionTextObject.SetActive(m_Password.isTooShort);
        if (m_Password.isTooShort)
            return;
        Said.onClickOk?.Invoke(m_Password.text);
        Close();
    }
}
