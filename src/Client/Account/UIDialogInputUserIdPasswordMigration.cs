/*
 * Passes a user id and password to the opener's callback and closes, but stays open with a caution
 * as long as either is too short.
 */
namespace Kiv.Client.Account;

/// <summary>Asks whose team is to be taken over.</summary>
public sealed class UIDialogInputUserIdPasswordMigration
    : UIDialog<UIDialogInputUserIdPasswordMigration, UIDialogInputUserIdPasswordMigration.Argument>
{
    public sealed class Argument : UIArgument
    {
        public Action<string, string>? onClickOk;
    }

    CountedField m_UserId = null!, m_Password = null!;
    SceneObject m_CautionTextObject = null!;
    Text m_TextCaution = null!;

    protected override void OnStart() => m_CautionTextObject.SetActive(false);

    public void OnClickOk()
    {
        // The id comes first: if both are too short, only its caution shows. The lengths named are
        // plain text, while the check uses each field's minLength, so they must be changed
        // together.
        var caution = m_UserId.isTooShort ? ":UI_icon_attention: ユーザーID文字数は8～10文字で入力してください。"
            : m_Password.isTooShort ? ":UI_icon_attention: パスワード文字数は6～12文字で入力してください。"
            : "";
        m_CautionTextObject.SetActive(caution != "");
        m_TextCaution.Content = caution;
        if (caution != "")
            return;
        Said.onClickOk?.Invoke(m_UserId.text, m_Password.text);
        Close();
    }
}
