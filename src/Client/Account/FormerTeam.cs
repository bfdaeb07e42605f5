using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Account;

/// <summary>What this installation remembers of a team goes when another one takes its place.</summary>
public static class FormerTeam
{
    public static void Forget()
    {
        Store.Reset();
        TutorialManager.SetTutorialReboot(eTutorialId.None);
        NewStockManager.Instance.Clear();
        Preferences.DeleteKey(KivPrefsConstants.NewOrderCardIDList);
        Preferences.Save();
    }
}
