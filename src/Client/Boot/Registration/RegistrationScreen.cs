using Kiv.Client.Web;

namespace Kiv.Client.Boot;

/// <summary>Terms to agree to, a form, and a last look at it. What then happens to the answers is up to the screen.</summary>
public abstract class RegistrationScreen : UIScreen
{
    protected SceneObject m_UserPolicyObject = null!;
    protected UserRegistration m_UserRegistration = null!;
    protected UserConfirmation m_UserConfirmation = null!;

    double _shownAt;

    protected abstract void Send(string teamName, int year, int month, int day);

    /// <summary>Of two quick taps the second was not meant for the button that now lies in the same place.</summary>
    bool IsSecondTap => Game.Current.Clock.UnscaledTime < _shownAt + 0.4;

    protected void ShowPanel(SceneObject? shown)
    {
        _shownAt = Game.Current.Clock.UnscaledTime;
        foreach (var panel in new[] { m_UserPolicyObject, m_UserRegistration.Owner, m_UserConfirmation.Owner })
            panel.SetActive(panel == shown);
    }

    public void OnClickUserPolicy() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.Tos);
    public void OnClickAgree() => ShowPanel(m_UserRegistration.Owner);
    public void OnClickBackToPolicy() => ShowPanel(m_UserPolicyObject);
    public void OnClickCancel() => ShowPanel(m_UserRegistration.Owner);
    public void OnClickDataMigration() => UIManager.ReqDialog("UIDialogRegisterDataMigration");

    public void OnClickConfirmation()
    {
        if (IsSecondTap)
            return;
        if (m_UserRegistration.FindMistake() is { } mistake)
        {
            UIToast.instance.ShowToast(mistake);
            return;
        }
        m_UserConfirmation.SetText(m_UserRegistration.teamName, m_UserRegistration.year, m_UserRegistration.month, m_UserRegistration.day);
        ShowPanel(m_UserConfirmation.Owner);
    }

    public void OnClickOK()
    {
        var form = m_UserRegistration;
        if (!IsSecondTap
            && int.TryParse(form.year, out var year) && int.TryParse(form.month, out var month) && int.TryParse(form.day, out var day))
            Send(form.teamName, year, month, day);
    }
}
