/*
 * Sends the working deck to the server and leads away from it: back to the previous screen, on to
 * the next deck, or into the order card dialogs. Whatever must follow a save is handed along as
 * clearEvent, which TeamDataChangeRequest runs after success or when nothing has changed.
 * _dataRequestOn spans a request and _sceneCloseOn the way out; subscriptions in EventSet look at
 * them, so that values published here do not rebuild a screen that is busy or closing.
 */
using System.Collections;
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>Saving, leaving, and the doors that lead to another deck or order card.</summary>
public sealed partial class UIScreenTeamEdit
{
    const float DeckChangeTime = 0.2f;

    bool _dataRequestOn, _sceneCloseOn;

    static bool HasChanged => Model.GetChangedDeckList().Count > 0 || Model.FormationChangeCheck() || Model.IsSaveUnknown;

    /// <summary>What follows may rebuild the deck, so it waits for the player's word on unsaved changes.</summary>
    void TeamDataChangeRequestCheck(Action clearEvent)
    {
        if (HasChanged)
            UIDialogCommon.Ask(KivTextConstants.CheckTitle, "編成を保存します。\nよろしいですか？", () => TeamDataChangeRequest(clearEvent));
        else
            clearEvent();
    }

    /// <summary>When it fails, the changes stay, and nothing follows.</summary>
    void TeamDataChangeRequest(Action clearEvent)
    {
        // Cards that were only tried out are none of the team's.
        if (_dataRequestOn || simulationModeFlg)
            return;
        // The save button comes here without the check, so an unchanged deck goes straight on with
        // no request.
        if (!HasChanged)
        {
            clearEvent();
            return;
        }
        _dataRequestOn = true;
        // Two requests in a row: the update, then the team info. clearEvent runs when both
        // succeed, and a failure of either just ends the wait. An update error at or above ERROR
        // also calls Renew.
        Model.FormationUpdateRequest(Deck, () => Model.TeamInfoRequest(() => End(true), () => End(false)), error =>
        {
            End(false);
            if (this != null && error.StatusCode >= (int)eKivApiErrorCode.ERROR)
                Renew();
        });

        void End(bool isSaved)
        {
            // An answer can arrive after the screen is gone.
            if (this == null)
                return;
            _dataRequestOn = false;
            if (isSaved)
                clearEvent();
        }
    }

    /// <summary>The server knows another team than this one.</summary>
    void Renew()
    {
        _dataRequestOn = true;
        Model.Renew(() =>
        {
            if (this == null)
                return;
            _dataRequestOn = false;
            FormationReset(false);
        });
    }

    public void OnTeamDataSaveCallback()
    {
        if (!_autoTeamMakePlayOn)
            TeamDataChangeRequest(SceneClose);
    }

    public void OnTeamMakeCancelCallback()
    {
        if (_autoTeamMakePlayOn)
            return;
        _drag.PlayerChangeCancel();
        // An open batting order panel takes the first press; the question about unsaved changes
        // comes with the next.
        if (m_BattingOrder.IsShown)
            m_BattingOrder.Close();
        else if (HasChanged)
            UIDialogCommonCaution.Open(new()
            {
                Title = KivTextConstants.CheckTitle, Description = "編成を中断します。\nよろしいですか？",
                CautionText = "保存していない変更は失われます", OnClickOk = SceneClose,
            });
        else
            SceneClose();
    }

    void SceneClose()
    {
        if (_sceneCloseOn)
            return;
        // Set before Deck.OnNext, because the subscriber in EventSet would otherwise answer that
        // value with StockPlayerInOn.
        _sceneCloseOn = true;
        TeamDataModel.TeamInfo.Value.Deck.OnNext(
            argument is Argument { DeckNotChange: true } said ? said.OriginDeckId : Model.CurrentDeck.Value);
        if (TutorialManager.IsTutorialStep(eTutorialStepCode.STEP3))
            TutorialManager.TutorialStepRequest(eTutorialStepCode.STEP4, _ => UIManager.BackScreen());
        else
            UIManager.BackScreen();
    }

    public void OnDeckChangeCallback() => TeamDataChangeRequestCheck(() => StartRoutine(DeckChange()));

    IEnumerator DeckChange()
    {
        UIBarrier.instance.AddCondition("teamEdit", this);
        _drag.PlayerChangeCancel();
        playerDetailObjPosChange(false);
        m_Cards.Hide();
        yield return new WaitForSeconds(DeckChangeTime);
        // Goes round from REGULAR to CONVENTION to RESERVE2 and back to REGULAR, which also takes
        // in any other value.
        var next = Model.CurrentDeck.Value switch
        {
            (int)eDeckCode.REGULAR => (int)eDeckCode.CONVENTION,
            (int)eDeckCode.CONVENTION => (int)eDeckCode.RESERVE2,
            _ => (int)eDeckCode.REGULAR,
        };
        TeamDataModel.TeamInfo.Value.Deck.OnNext(next);
        // Its subscriber runs FormationReset for the new deck while m_Cards is still hidden.
        Model.CurrentDeck.OnNext(next);
        m_Cards.Show();
        UIBarrier.instance.RemoveCondition("teamEdit");
    }

    public void OnOrderDetailCallback()
    {
        _drag.PlayerChangeCancel();
        UIDialogOrderDetail.Open(new() { formationMaster = _formationMaster });
    }

    public void OnOrderChangeCallback()
    {
        _drag.PlayerChangeCancel();
        UIDialogOrderList.Open(new() { mode = OrderIcon.eMode.TeamEditor, list = new(TeamDataModel.TeamFormationDictionary.Keys) });
    }

    /// <summary>
    /// Runs from the per-frame watch on Deck.FormationId, so a switch to a deck with another order
    /// card comes here too.
    /// </summary>
    void OnOrderCardChanged()
    {
        // Who fits was asked of the former card, on either side.
        foreach (var isPitcher in new[] { false, true })
            if (isPitcher ? _pitchersFit : _fieldersFit)
                ShowOnFarm(isPitcher, _ => true, false);
        FormationReset(false);
    }
}
