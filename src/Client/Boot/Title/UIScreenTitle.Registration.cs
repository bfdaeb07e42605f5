using Kiv.Client.Account;
using Kiv.Client.Web;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

/// <summary>Who has no team yet reads the terms, names one, and starts over as its owner.</summary>
public sealed partial class UIScreenTitle
{
    SceneObject m_UiRegisterObject = null!, m_UserPolicyObject = null!;
    UserRegistration m_UserRegistration = null!;
    UserConfirmation m_UserConfirmation = null!;

    void UserRegistProcess() =>
        new MasterUrlDataRequestPacket().Request(
            _ =>
            {
                m_UiRegisterObject.SetActive(true);
                ShowPanel(m_UserPolicyObject);
            },
            error => ShowError(error.Text, UserRegistProcess)).AddTo(this);

    void ShowPanel(SceneObject? shown)
    {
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
        if (!int.TryParse(form.year, out var year) || !int.TryParse(form.month, out var month) || !int.TryParse(form.day, out var day))
            return;
        new RegistRequestPacket(form.teamName, year, month, day, AttributionManualStart.AdId, AttributionManualStart.DeeplinkParamParentTeamId).Request(
            _ =>
            {
                FormerTeam.Forget();
                OnRegistered();
                AttributionAppUtility.TutorialStartEvent(apiUserData.playerId);
            },
            error =>
            {
                // An answer that got lost: the team is there.
                if (error.StatusCode == (int)eKivApiErrorCode.TEAM_ALREADY_REGIST)
                    OnRegistered();
                else
                    ShowPanel(m_UserRegistration.Owner);
            }).AddTo(this);
    }

    void OnRegistered()
    {
        SaveIdentity();
        ShowPanel(null);
        m_UiRegisterObject.SetActive(false);
        StartProcess();
    }
}
