using Kiv.Client.Home;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

/// <summary>
/// Registers the owner of a team that is there already, as the first step of the lessons. The game itself registers on the title.
/// </summary>
public sealed class UIScreenRegister : RegistrationScreen
{
    public void OnClickTitle() => UIManager.ReqScreen<UIScreenTitle>();

    protected override void Send(string teamName, int year, int month, int day) =>
        TutorialUpdateTeamProfileRequestPacket.Request(teamName, year, month, day,
            _ => TutorialManager.TutorialStepRequest(eTutorialStepCode.STEP1, _ => UIManager.ReqScreen<UIScreenHome>()),
            _ => ShowPanel(m_UserRegistration.Owner)).AddTo(this);
}
