/*
 * Fetches a proposed lineup from the server and moves the working deck's cards to it, without
 * saving. A confirmed dialog leads through AutoTeamMakeReady to the AutoTeamMake routine, which
 * waits for the answer, lets Rearrange change the deck and fly the cards, and then refreshes rate
 * and combinations. _autoTeamMakePlayOn marks the whole run and holds off touches, saving and
 * leaving. In tutorial step 3 the same path ends in a chain of GuideTo calls that leads to the
 * pitchers' side and the save button.
 */
using System.Collections;
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>The server's proposal for the deck, and the tutorial's way through it.</summary>
public sealed partial class UIScreenTeamEdit
{
    /// <summary>What the proposal has made better is to be seen.</summary>
    const string Conformity = "RateBoard";
    const string Title = "自動編成";
    const float TickTime = 0.5f, ReadTime = 1, StartDelay = 0.25f, MoveTime = 0.3f, RestTime = 0.25f;
    const int LastTick = 10;

    public SceneObject autoTeamMakePopup = null!;
    public CompositeToggle autoTeamMakeTextToggle = null!;

    bool _autoTeamMakePlayOn;

    static bool IsGuided => TutorialManager.IsTutorialStep(eTutorialStepCode.STEP3);

    public void OnAutoTeamMakeCallback()
    {
        if (IsGuided)
            UIDialogCommon.Open(new()
            {
                Title = Title, Description = "自動編成します。", Buttons = UIDialogCommon.eButtons.Single, MaskRaycastTarget = false,
                OnClickOk = AutoTeamMakeReady,
            });
        else
            UIDialogCommon.Ask(Title, "自動編成します。\nよろしいですか？", AutoTeamMakeReady);
    }

    void AutoTeamMakeReady()
    {
        if (!_autoTeamMakePlayOn)
            StartRoutine(AutoTeamMake());
    }

    IEnumerator AutoTeamMake()
    {
        _autoTeamMakePlayOn = true;
        UIBarrier.instance.AddCondition("teamEdit", this);
        _drag.PlayerChangeCancel();
        playerDetailObjPosChange(false);
        autoTeamMakePopup.SetActive(true);

        TeamDeckResponseEntity? proposal = null;
        var request = FormationAutoDesignRequestPacket.Request((eDeckCode)Model.CurrentDeck.Value, _formationMaster.FormationId,
            answer => proposal = answer.TeamDeck);
        // Polls every half second and moves the text toggle on by one each time, wrapping at its
        // length. Tick 10 breaks before its wait, so without an answer the loop gives up after ten
        // waits, 5 seconds.
        for (var tick = 0; ; tick++)
        {
            autoTeamMakeTextToggle.indexValue = tick % autoTeamMakeTextToggle.length;
            if (proposal is not null || tick == LastTick)
                break;
            yield return new WaitForSeconds(TickTime);
        }
        // Nobody waits any longer, and other requests must not.
        request.Dispose();
        var design = proposal;
        if (design is not null)
            yield return new WaitForSeconds(ReadTime);
        autoTeamMakePopup.SetActive(false);
        if (design is not null)
        {
            yield return new WaitForSeconds(StartDelay);
            Rearrange(design);
            yield return new WaitForSeconds(MoveTime + RestTime);
            ConformityRateReset(false);
            CombinationCountSet();
        }
        // Reached with and without a proposal, so barrier and flag are lifted on either way out.
        UIBarrier.instance.RemoveCondition("teamEdit");
        _autoTeamMakePlayOn = false;
        if (design is not null)
            ChackTutorialStep3();
        else
            UIDialogCommon.Tell("自動編成失敗", "自動編成が失敗しました。", () => GuideTo(eTutorialId.Text3_4, "TeamDataSave", OnTeamDataSaveCallback));
    }

    /// <summary>Whoever makes room gets the place of the one who comes.</summary>
    static void TakeOver(TeamDeckResponseEntity design)
    {
        // Same order as AllIdList: starters, bench, then pitchers, so index i means the same slot
        // in both.
        List<long> wanted = [.. design.startingFielderIdList, .. design.reserveFielderIdList, .. design.startingPitcherIdList];
        var deck = Deck;
        var here = deck.AllIdList.Concat(deck.FarmFielderIdList).Concat(deck.FarmPitcherIdList).ToHashSet();
        // When all are in this deck already, exchanges do: with 7, 8 in the slots and 8, 7 wanted,
        // the first exchange gives 8, 7 and the second swaps 7 with itself. Otherwise the lists
        // are built anew, and the farms get the roster without those wanted.
        if (wanted.TrueForAll(here.Contains))
            for (var i = 0; i < wanted.Count; i++)
                deck.Exchange(deck.AllIdList[i], wanted[i]);
        else
            Model.TeamDataSave(wanted, Rest(TeamDataModel.FielderTeamPlayerCollection), Rest(TeamDataModel.PitcherTeamPlayerCollection));

        List<long> Rest(IEnumerable<TeamPlayerResponseEntity> roster) =>
            [.. roster.Select(player => player.UniquePlayerId).Where(id => id != -1 && !wanted.Contains(id))];
    }

    /// <summary>Everybody whom one can see walks to his new place.</summary>
    void Rearrange(TeamDeckResponseEntity design)
    {
        _flying.FinishAll();
        // Places must be noted before TakeOver, while the slots still show the former cards. Empty
        // places share the id -1, which as a repeated key would make ToDictionary throw.
        var before = Targets().Where(slot => slot.UniquePlayerId >= 0)
            .ToDictionary(slot => slot.UniquePlayerId, slot => slot.Place);
        TakeOver(design);
        RefreshCards();
        foreach (var slot in Targets().ToArray())
            if (before.TryGetValue(slot.UniquePlayerId, out var from) && slot.Place is var to && from != to)
                _flying.Travel(slot.UniquePlayerId, from, to, MoveTime);
        // Once more, because ShowCard asks _flying which cards are under way, and that has just
        // changed.
        RefreshCards();
    }

    // ---- the tutorial

    IEnumerator GuideToAutoLineup()
    {
        while (!isInitialized || isTransiting)
            yield return null;
        GuideTo(eTutorialId.Text3_3, "AutoTeamMake", OnAutoTeamMakeCallback);
    }

    void ChackTutorialStep3() => GuideTo(eTutorialId.Text3_4, "Btn_Pitcher", () =>
    {
        settingPanelChangeToggle.indexValue = (int)eCardSetPanelState.Pitcher;
        UIBarrier.instance.AddCondition("tutorial", this);
        StartRoutine(GuideToSave());
    }, Conformity);

    /// <summary>
    /// The barrier set by the tap stays until the pitchers' side has come in, so the save button is
    /// pointed out on a screen at rest.
    /// </summary>
    IEnumerator GuideToSave()
    {
        yield return new WaitWhile(() => m_PitcherSide.isTransiting);
        UIBarrier.instance.RemoveCondition("tutorial");
        GuideTo(eTutorialId.Text3_5, "TeamDataSave", OnTeamDataSaveCallback, Conformity);
    }

    /// <summary>Nothing happens outside the tutorial's lesson on lineups.</summary>
    void GuideTo(eTutorialId text, string button, Action onTap, string? sight = null)
    {
        if (IsGuided)
            TutorialManager.GuideTo(text, Owner, button, onTap, sight);
    }
}
