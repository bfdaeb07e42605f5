/*
 * Opens unseen results and cancellations on the home screen by itself. Reload calls
 * CheckCloseTournament, which collects them from Finished and starts one routine; ShowResults then
 * fetches a section, opens its dialog and waits until that is hidden before it takes the next.
 * Afterwards it asks for fresh data if something was shown.
 */
using System.Collections;
using Kiv.Client.Home;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>Results and cancellations that the player has not seen, one after the other, when nothing else is open.</summary>
public sealed partial class UITournament
{
    /// <summary>
    /// Keeps a second routine from starting while one runs, as Reload may come at any time.
    /// OnEnable clears it, too.
    /// </summary>
    bool _isShowingResults;

    static bool IsHomeFree => UIManager.currentScreen is UIScreenHome { child: null } && !UIManager.isBusy && !TutorialManager.IsTutorial();

    void CheckCloseTournament()
    {
        // Finished runs from newest to oldest, so it is reversed to show the oldest first. ToList
        // fixes the selection, because _all may be replaced while the routine waits.
        var unseen = Finished.Reverse().Where(section => section.EcTeamStatusCode == eEcTeamStatusCode.UNCONFIRMED
            || section.EcTeamStatusCode == eEcTeamStatusCode.CANCEL && !TournamentResultReadData.GetRead(section.SectionId)).ToList();
        if (unseen.Count > 0 && !_isShowingResults)
            StartRoutine(ShowResults(unseen));
    }

    /// <summary>One that cannot be fetched is left for the next time.</summary>
    IEnumerator ShowResults(List<EcSectionSimpleInfoResponseEntity> sections)
    {
        _isShowingResults = true;
        var (hasShown, hasPlacedInFinal) = (false, false);
        foreach (var section in sections)
        {
            // Checked before every section, since the player may have gone elsewhere in the
            // meantime.
            while (!IsHomeFree)
                yield return null;
            // Declared inside the loop, so a late callback of one section cannot release the wait
            // of the next.
            var isWaiting = true;
            if (section.EcTeamStatusCode == eEcTeamStatusCode.CANCEL)
                EcSectionInfoRequestPacket.Request(section.SectionId, _ => Open(UIDialogTournamentEntryDetail.Open()),
                    _ => isWaiting = false);
            else
                EcLeagueInfoRequestPacket.Request(section.LeagueId, _ => Open(UIManager.ReqDialog<UIDialogTournamentResult>()),
                    _ => isWaiting = false);
            while (isWaiting)
                yield return null;
            // Read before the next request can replace the league info that OwnRow looks into.
            hasPlacedInFinal |= section.EventConventionTypeCode == eEventConventionTypeCode.CC_FINAL
                && TournamentResult.OwnRow is { Raking: <= 3 };

            void Open(UIDialog? dialog)
            {
                if (dialog is null)
                    isWaiting = false;
                else
                    dialog.onHidden += _ => isWaiting = false;
                hasShown |= dialog is not null;
            }
        }
        // A place in the clubs' final has brought a pennant.
        if (hasPlacedInFinal)
            new TeamInfoRequestPacket { isQuiet = true }.Request();
        // Cleared before the list is requested, because the Reload that follows must be free to
        // start again. If nothing was shown the routine ends here; otherwise a section that keeps
        // failing could cause request and reload in a circle.
        _isShowingResults = false;
        if (!hasShown)
            yield break;
        new EcListRequestPacket { isQuiet = true }.Request();
        // The prizes have come by mail.
        new HomeRequestPacket { isQuiet = true }.Request();
    }
}
