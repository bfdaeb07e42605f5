/*
 * Confirms and sends the registration of a stock card into the team. The argument decides between
 * two ways: with changeTargetPlayerMaster the card is exchanged for that one, without it the card
 * goes to the farm. OnStart shows the matching panel, OnClickOk sends the matching request, and
 * the replies show a toast and close the dialogs. During tutorial step 2 the dialog cannot be
 * cancelled, and a farm registration leads on to step 3.
 */
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>Shows what a registration changes, and does it.</summary>
public sealed class UIDialogPlayerRegistration : UIDialog<UIDialogPlayerRegistration, UIDialogPlayerRegistration.Argument>
{
    /// <summary>
    /// The values are used as indexes of panelToggle, so their order must match its panels.
    /// </summary>
    public enum ePanelToggle { PlayerChange, FarmChange }

    public sealed class Argument : UIArgument
    {
        public TeamStockPlayerResponseEntity registionPlayerData = new();
        /// <summary>The card that makes room; none for a free place of the farm.</summary>
        public PlayerResponseEntity? changeTargetPlayerMaster;
    }

    const int LeaguePage = 2;

    public CompositeToggle panelToggle = null!;
    public PlayerDetailPresenter m_FarmCard = null!, inPlayerDetailPresenter = null!, outPlayerDetailPresenter = null!;
    public Text farmBeforeCountText = null!, farmAfterCountText = null!, m_FarmName = null!;
    public List<Text> farmMaxCountTextList = [];
    public SceneObject m_CancelButton = null!;

    /// <summary>
    /// OnStart sets this from the stock card. IsFielder, and through it Outgoing, depend on it, so
    /// neither may be read earlier.
    /// </summary>
    PlayerResponseEntity _master = new();

    static bool IsLesson => TutorialManager.IsTutorialStep(eTutorialStepCode.STEP2);
    bool IsFielder => _master.FieldCode != eFieldCode.PITCHER;

    /// <summary>The card that leaves.</summary>
    TeamPlayerResponseEntity? Outgoing =>
        TeamRegistration.Cards(IsFielder).FirstOrDefault(card => card.PlayerId == Said.changeTargetPlayerMaster?.PlayerId);

    protected override void OnStart()
    {
        _master = MasterDataModelUtility.GetPlayerMasterById(Said.registionPlayerData.PlayerId);
        m_CancelButton.SetActive(!IsLesson);
        if (Said.changeTargetPlayerMaster is { } target)
        {
            panelToggle.indexValue = (int)ePanelToggle.PlayerChange;
            inPlayerDetailPresenter.SetPlayerData(_master, Said.registionPlayerData);
            // Outgoing is looked up in the team by the master's PlayerId, and is null if the team
            // has no such card.
            outPlayerDetailPresenter.SetPlayerData(target, Outgoing, eBattingOrderCode.INVALID, true, false, false, false);
            return;
        }
        panelToggle.indexValue = (int)ePanelToggle.FarmChange;
        m_FarmCard.SetPlayerData(_master, Said.registionPlayerData);
        var (deck, design) = (TeamRegistration.Deck(TeamDataModel.TeamInfo.Value.Deck.Value), MasterDataModel.GameDesign.OthersGameDesign);
        // Counts the farm of the team's current deck, on the fielder or pitcher side. A missing
        // deck counts as 0. A list of 7 shows 7 before and 8 after.
        var count = (IsFielder ? deck?.FielderFarmUniquePlayerIdList : deck?.PitcherFarmUniquePlayerIdList)?.Count ?? 0;
        m_FarmName.Content = IsFielder ? "ファーム　野手" : "ファーム　投手";
        (farmBeforeCountText.Content, farmAfterCountText.Content) = ($"{count}", $"{count + 1}");
        farmMaxCountTextList.ForEach(text => text.Content = $"/ {(IsFielder ? design.FielderFarmCount : design.PitcherFarmCount)}");
    }

    public void OnClickOk()
    {
        if (Said.changeTargetPlayerMaster == null)
            OnFarmRegistCallback();
        else
            OnPlayerChangeCallback();
    }

    public override void OnCloseCallback()
    {
        // Hiding the cancel button does not stop other callers of this method, so closing is
        // ignored here too while the lesson runs.
        if (!IsLesson)
            base.OnCloseCallback();
    }

    void OnFarmRegistCallback() => StockEntryRequestPacket.Request(Said.registionPlayerData.UniquePlayerId, _ =>
    {
        UIToast.instance.ShowToast($" {_master.DisplayName1} をファームに登録しました");
        // The step still counts as STEP2 at this point, because STEP3 is requested only in the
        // branch below. That branch closes the current screen's dialog itself instead of going
        // through End.
        if (!IsLesson)
            End();
        else
            TutorialManager.TutorialStepRequest(eTutorialStepCode.STEP3, _ =>
            {
                UIFade.instance.Show(false);
                UIFooter.instance.OnClickPageIcon(LeaguePage);
                new TeamInfoRequestPacket().Request();
                (UIManager.currentScreen?.child as UIDialog)?.Close();
            });
    });

    void OnPlayerChangeCallback()
    {
        // The server is given the unique ids of both cards, the incoming one first. If no card in
        // the team matches, nothing is sent.
        if (Outgoing is { } leaving)
            StockSwitchRequestPacket.Request(Said.registionPlayerData.UniquePlayerId, leaving.UniquePlayerId, _ =>
            {
                End();
                UIToast.instance.ShowToast($" {_master.DisplayName1} を登録しました");
            });
    }

    void End()
    {
        // The reply comes later, when this dialog may be gone already. The dialogs around it have
        // to be closed in either case.
        if (this != null)
            Close();
        ForStockPresenter.CloseAfterChange();
    }
}
