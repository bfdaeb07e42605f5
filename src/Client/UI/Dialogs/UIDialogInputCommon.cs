/*
 * Adds a text entry with a character counter to the common dialog. CoInit applies the limit and
 * the initial text from the argument, while OnStart subscribes to changes and to the end of
 * editing; both lead to InputStrCheck, which cuts the text and rewrites the counter. Callers read
 * the result from the text property.
 */
using System.Collections;

namespace Kiv.Client.UI;

/// <summary>Asks for one line of text and counts its characters.</summary>
public sealed class UIDialogInputCommon : UIDialogInputCommonBase<UIDialogInputCommon>
{
    public sealed class Argument : UIDialogCommon.Argument
    {
        /// <summary>-1 sets no limit.</summary>
        public int characterLimit = -1;
        /// <summary>What the entry begins with.</summary>
        public string placeholder = "";
        /// <summary>Counts while the player still writes.</summary>
        public bool FocusedNotCheck;
    }
}

/// <summary>For dialogs with another look of the entry.</summary>
public abstract class UIDialogInputCommonBase<TSelf> : UIDialogCommonBase<TSelf, UIDialogInputCommon.Argument>
    where TSelf : UIDialogInputCommonBase<TSelf>, new()
{
    protected InputField m_Input = null!;
    Text m_Counter = null!;

    public string text { get => m_Input.Text; set => m_Input.Text = value; }

    int inputMaxLength => Said.characterLimit;

    protected override void OnStart()
    {
        base.OnStart();
        // Editing is watched as well as the text, because without FocusedNotCheck changes are
        // passed over during writing and the check has to run once writing ends.
        m_Input.Changes.AsUnitObservable()
            .Merge(m_Input.WatchEachFrame(input => input.IsEditing).AsUnitObservable())
            .Where(_ => inputMaxLength != -1 && (Said.FocusedNotCheck || !m_Input.IsEditing))
            .Subscribe(_ => InputStrCheck())
            .AddTo(this);
        m_Input.RefuseEmoji();
        m_Input.BeginEdit();
    }

    protected override IEnumerator CoInit()
    {
        yield return base.CoInit();
        m_Input.CharacterLimit = Math.Max(0, inputMaxLength);
        m_Input.Text = Said.placeholder;
        m_Counter.Owner.SetActive(inputMaxLength != -1);
        // Without a limit the check must not run: a length of -1 would make the cut throw.
        if (inputMaxLength != -1)
            InputStrCheck();
    }

    void InputStrCheck()
    {
        // With a limit of 10, a text of 12 characters keeps its first 10 and the counter reads
        // 10/10.
        if (text.Length > inputMaxLength)
            text = text[..inputMaxLength];
        m_Counter.Content = $"<color={(text == "" ? "#ffffffff" : "#e6b905ff")}>{text.Length}</color>/{inputMaxLength}";
    }
}
