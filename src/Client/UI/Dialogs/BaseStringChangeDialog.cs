using Kiv.Client.Data;
using SkiaSharp;

namespace Kiv.Client.UI;

/// <summary>
/// Base of the dialogs that enter or change one text. They set strMaxLength and originStrValue, call SetEvent, and give the
/// server's refusals to ServerWarningSet and WarningSet.
/// </summary>
public abstract class BaseStringChangeDialog : UIDialog
{
    static readonly SKColor Hint = new(0xFFA3A6A8), Warning = new(0xFFF2604A);

    /// <summary>The higher ones are the server's result codes.</summary>
    public enum eWarningState
    {
        NotWarning, NotInput, NotChangeStrValue, HavedBanWordName = 1402,
        LengthOver = 1403, HavedBanWordComment = 1412, ChangeCountOver = 1415,
    }

    protected Text? m_WarningText;
    /// <summary>The confirm button: on when the text can be sent. Off, it still takes taps and says why.</summary>
    protected CompositeToggle? m_StrValueCheckBtn;
    public InputField strValueChangeInputField = null!;
    protected Text? m_StrMaxLengthText;
    protected Text? m_StrNowLengthText;
    public bool isNameChange;

    protected int strMaxLength;
    protected string? originStrValue;
    protected eWarningState warningState { get; private set; }
    eWarningState? _shownState;
    bool _hasWritten;

    public ReactiveProperty<int> StrNowLength { get; } = new(0);

    /// <summary>Once, when the dialog sets itself up.</summary>
    protected void SetEvent()
    {
        m_StrMaxLengthText?.Content = strMaxLength.ToString();
        StrNowLength.Subscribe(length => m_StrNowLengthText?.ShowLength(length, strMaxLength)).AddTo(strValueChangeInputField);
        strValueChangeInputField.RefuseEmoji();
        strValueChangeInputField.Changes.Subscribe(Count).AddTo(strValueChangeInputField);
        strValueChangeInputField.WrittenTexts().Subscribe(InputStrCheck).AddTo(strValueChangeInputField);
    }

    /// <summary>While it is being written.</summary>
    void Count(string text)
    {
        StrNowLength.Value = text.Length;
        _hasWritten |= text != (originStrValue ?? "");
        var isNew = text != "" && text != originStrValue;
        ShowConfirm(isNew);
        if (!isNew || _shownState is not (eWarningState.NotInput or eWarningState.NotChangeStrValue))
            return;
        _shownState = null;
        m_WarningText?.Content = "";
    }

    protected void InputStrCheck(string str)
    {
        var state = eWarningState.NotWarning;
        if (str == "")
            state = eWarningState.NotInput;
        else if (str == originStrValue)
            state = eWarningState.NotChangeStrValue;
        else if (str.Length > strMaxLength)
            strValueChangeInputField.Text = str = str[..strMaxLength];
        StrNowLength.Value = str.Length;
        warningState = state;
        // A refusal by the server stands in the line, too: the next good text clears it.
        if (state != _shownState)
            WarningSet(state);
    }

    /// <summary>
    /// For the confirm button: looks at the text once more, since a quick tap comes before the frame's own check. Says what is wrong.
    /// </summary>
    protected bool CanConfirm()
    {
        InputStrCheck(strValueChangeInputField.Text);
        if (warningState == eWarningState.NotWarning)
            return true;
        UIToast.instance.ShowToast(WarningSet(warningState));
        return false;
    }

    /// <summary>Shows the warning, and answers its text for a toast.</summary>
    protected string WarningSet(eWarningState state)
    {
        _shownState = state;
        var text = ConvertFromDefine.GetWarningStr(state).Replace("{0}", isNameChange ? "チーム名" : "コメント");
        if (m_WarningText is not null)
        {
            m_WarningText.Content = text;
            // Who has not written anything yet has made no mistake.
            m_WarningText.Color = state <= eWarningState.NotChangeStrValue && !_hasWritten ? Hint : Warning;
        }
        // A text with a banned word may be mended and sent again at once.
        ShowConfirm(state is eWarningState.NotWarning or eWarningState.HavedBanWordName or eWarningState.HavedBanWordComment);
        return text;
    }

    protected virtual void ShowConfirm(bool canSend) => m_StrValueCheckBtn?.booleanValue = canSend;

    protected static void ServerWarningSet(int code) => UIToast.instance.ShowToast((eWarningState)code switch
    {
        eWarningState.HavedBanWordName or eWarningState.HavedBanWordComment => "禁止ワードが含まれています",
        eWarningState.LengthOver => "全半角12文字以内で入力してください",
        eWarningState.ChangeCountOver => "チーム名はこれ以上変更できません",
        _ => "エラーが発生しました。",
    });
}
