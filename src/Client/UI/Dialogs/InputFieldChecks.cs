using SkiaSharp;

namespace Kiv.Client.UI;

/// <summary>What all fields for names and comments have in common.</summary>
public static class InputFieldChecks
{
    static readonly SKColor Amber = new(230, 185, 5), Red = new(255, 0, 0);

    /// <summary>Emoji and other characters beyond the basic plane are not for names and comments.</summary>
    public static void RefuseEmoji(this InputField field) => field.AddValidator((_, _, typed) =>
    {
        if (!char.IsSurrogate(typed))
            return typed;
        // Once for both halves of the character.
        if (char.IsHighSurrogate(typed))
            UIToast.instance.ShowToast("絵文字などの特殊な文字は使えません");
        return '\0';
    });

    /// <summary>The text now, when the player has finished writing, and whenever code has set it; not while it is being written.</summary>
    public static Observable<string> WrittenTexts(this InputField field) =>
        field.Changes.AsUnitObservable().Merge(field.WatchEachFrame(f => f.IsEditing).AsUnitObservable())
            .Where(_ => !field.IsEditing).Select(_ => field.Text);

    public static void ShowLength(this Text counter, int length, int maxLength)
    {
        counter.Content = length.ToString();
        counter.Color = length == 0 ? SKColors.White : length > maxLength ? Red : Amber;
    }
}

/// <summary>Keeps the text of any field within its length, and counts it.</summary>
public sealed class KivInputFieldUtility(InputField inputField, int strMaxLength, Text strMaxLengthText, Text strNowLengthText)
{
    public ReactiveProperty<int> StrNowLength { get; } = new(0);

    public void Initialize()
    {
        StrNowLength.Subscribe(length => strNowLengthText.ShowLength(length, strMaxLength)).AddTo(inputField);
        strMaxLengthText.Content = strMaxLength.ToString();
        inputField.RefuseEmoji();
        inputField.Changes.Subscribe(text => StrNowLength.Value = text.Length).AddTo(inputField);
        inputField.WrittenTexts().Subscribe(InputStrCheck).AddTo(inputField);
    }

    public void InputStrCheck(string str)
    {
        if (str.Length > strMaxLength)
            SetInputFieldText(str = str[..strMaxLength]);
        StrNowLength.Value = str.Length;
    }

    public void SetInputFieldText(string str) => inputField.Text = str;
    public string GetInputFieldText() => inputField.Text;
}
