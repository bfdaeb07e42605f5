namespace Kiv.Client.TeamEdit;

/// <summary>Before all that was only tried out is lost.</summary>
public sealed class UIDialogSimulationModeCaution : UIDialog<UIDialogSimulationModeCaution, UIDialogSimulationModeCaution.Argument>
{
    public sealed class Argument : UIArgument
    {
        public Action? closeCallBack;
    }

    public void OnClickSimulationModeEnd()
    {
        OnCloseCallback();
        Said.closeCallBack?.Invoke();
    }
}
