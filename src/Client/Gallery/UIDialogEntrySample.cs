/*
 * Shows the inherited name dialog with a sample name and a limit of 12; OK closes it only if
 * CanConfirm agrees, and Refuse passes on a warning.
 */
namespace Kiv.Client.Gallery;

/// <summary>How a dialog changes a name.</summary>
public sealed class UIDialogEntrySample : BaseStringChangeDialog
{
    protected override void OnStart()
    {
        strMaxLength = 12;
        strValueChangeInputField.Text = originStrValue = "汐見ランタンズ";
        SetEvent();
    }

    /// <summary>As the server would.</summary>
    public void Refuse(eWarningState why)
    {
        ServerWarningSet((int)why);
        WarningSet(why);
    }

    void OnClickOk()
    {
        if (CanConfirm())
            Close();
    }
}
