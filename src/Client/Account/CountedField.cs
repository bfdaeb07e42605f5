using System.Globalization;

namespace Kiv.Client.Account;

/// <summary>An input for an id or a password, with its length beside it. It is checked when its editing ends.</summary>
public sealed class CountedField : Component
{
    InputField m_Input = null!;
    Text m_NowLengthText = null!, m_MaxLengthText = null!;
    /// <summary>Letters and digits of the Latin alphabet only; the text is cut at the first other character.</summary>
    public bool onlyLettersAndDigits;
    public int minLength, maxLength;

    /// <summary>The text as it may be sent.</summary>
    public string text
    {
        get
        {
            Check();
            return m_Input.Text;
        }
    }

    public bool isTooShort => text.Length < minLength;

    protected override void OnStart()
    {
        m_MaxLengthText.Content = maxLength.ToString(CultureInfo.InvariantCulture);
        m_Input.RefuseEmoji();
        m_Input.Changes.Subscribe(text => m_NowLengthText.ShowLength(text.Length, maxLength)).AddTo(this);
        m_Input.WrittenTexts().Subscribe(_ => Check()).AddTo(this);
    }

    void Check()
    {
        var written = m_Input.Text;
        var good = onlyLettersAndDigits ? written.TakeWhile(char.IsAsciiLetterOrDigit).Count() : written.Length;
        var length = Math.Min(good, maxLength);
        m_Input.Text = written[..length];
        m_NowLengthText.ShowLength(length, maxLength);
    }
}
