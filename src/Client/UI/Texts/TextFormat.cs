namespace Kiv.Client.UI;

/// <summary>Writes a number into the text beside it, in a form that the template gives.</summary>
[Requires(typeof(Text))]
public sealed class TextFormat : Component
{
    string m_Format = "{0}";

    Text text => field ??= GetComponent<Text>()!;

    public string format { get => m_Format; set => m_Format = value; }

    public void SetArgument(int value) => SetArguments(value);
    public void SetArgument(long value) => SetArguments(value);
    public void SetArgument(float value) => SetArguments(value);

    public void SetArguments(params object[] args)
    {
        try
        {
            text.Content = string.Format(m_Format == "" ? "{0}" : m_Format, args);
        }
        catch (FormatException exception)
        {
            Debug.LogException(exception);
        }
    }
}
