/*
 * Takes over when the login answers that there is no team: it requests the master URL data, shows
 * the registration panels and sends the confirmed form. Success, or the answer that the team is
 * already registered, saves the identity and begins the start process again, whose login then asks
 * for that team. Other failures lead back to the form.
 */
using Kiv.Client.Account;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

/// <summary>Who has no team yet reads the terms, names one, and starts over as its owner.</summary>
public sealed partial class UIScreenTitle
{
    SceneObject m_UiRegisterObject = null!;

    void UserRegistProcess() =>
        new MasterUrlDataRequestPacket().Request(
            _ =>
            {
                m_UiRegisterObject.SetActive(true);
                ShowPanel(m_UserPolicyObject);
            },
            error => ShowError(error.Text, UserRegistProcess)).AddTo(this);

    protected override void Send(string teamName, int year, int month, int day) =>
        RegistRequestPacket.Request(teamName, year, month, day, AttributionManualStart.AdId,
            AttributionManualStart.DeeplinkParamParentTeamId,
            _ =>
            {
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

    void OnRegistered()
    {
        FormerTeam.Forget();
        SaveIdentity();
        ShowPanel(null);
        m_UiRegisterObject.SetActive(false);
        // The earlier run was stopped when the team was found missing, so the steps begin again
        // from the login.
        StartProcess();
    }
}
