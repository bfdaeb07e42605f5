using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Matches;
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
        MatchResultReadData.Clear(eMatchTypeCode.REGULAR);
        MatchResultReadData.Clear(eMatchTypeCode.PRACTICE);
        TournamentResultReadData.Clear();
        Preferences.DeleteKey(KivPrefsConstants.NewOrderCardIDList);
        Preferences.Save();
    }
}
