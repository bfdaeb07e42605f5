/*
 * Adds ability numbers and an icon to the summary of the base class. Each SetPlayerData here has
 * an inherited overload fill the summary, then fills the icon, then writes the abilities of one
 * season. ShowAbilities relies on playerMaster being set by then, so it comes last.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>The card with its abilities in numbers.</summary>
public sealed class PlayerDetailPresenter : PlayerSummaryPresenter
{
    public PlayerIconPresenter? playerIcon;
    public Text? meetText, fieldingText, powerText, runText, armText;
    public Text? speedText, breakingBallText, controlText, staminaText, pitcherFieldingText;
    /// <summary>The abilities' names, where a template serves both kinds of players.</summary>
    public List<CompositeToggle> m_AbilityNames = [];

    public override void SetPlayerData(
        PlayerResponseEntity master, TeamPlayerResponseEntity? data, eBattingOrderCode orderCode, bool isMyTeam, bool isFarmExpansion,
        bool isStockPlayer, bool isSimulation)
    {
        // The inherited part gets false for the last three flags; their real values go to the icon
        // alone.
        base.SetPlayerData(master, data, orderCode, isMyTeam, false, false, false);
        playerIcon?.SetDisplayData(master, isMyTeam, data, isFarmExpansion, isStockPlayer, isSimulation);
        if (data != null)
            playerIcon?.SetCondition((eCondCode)data.Cond);
        // Seasons count from 1 on the card but from 0 in the status maps: season 3 reads key 2,
        // and without team data key 0 is read.
        ShowAbilities((data?.Season ?? 1) - 1);
    }

    public void SetPlayerData(PlayerResponseEntity master, TeamStockPlayerResponseEntity stockData)
    {
        SetPlayerData(master, stockData, true);
        playerIcon?.SetDisplayData(master, true, null, false, false, false);
        ShowAbilities(0);
    }

    public void SetPlayerData(PlayerResponseEntity master)
    {
        SetPlayerData(master, true, null, false, false);
        playerIcon?.SetDisplayData(master, true, null, false, false, false);
        ShowAbilities(0);
    }

    public void SetDisplayData() => SetDisplayMasterData(true);

    /// <summary>In the lineup a card shows what it plays there, else what it is.</summary>
    public void FieldImageSet(eBattingOrderCode orderCode)
    {
        if (fieldImage == null || playerMaster == null)
            return;
        fieldImage.spriteName = Sprite() ?? "";

        string? Sprite()
        {
            // INVALID stands for a card outside the lineup, which shows its own field.
            if (orderCode == eBattingOrderCode.INVALID)
                return ConvertFromDefine.GetFieldSpriteName(playerMaster.FieldCode);
            if (playerMaster.FieldCode == eFieldCode.PITCHER)
                return ConvertFromDefine.GetPitcherSpriteName(orderCode);
            // Only a starting fielder has a position in the formation; other places fall back to
            // the card's own field.
            return ConvertFromDefine.IsStaringFielder(orderCode)
                ? ConvertFromDefine.GetFielderSpriteName(CurrentOrderCard().FormationPositionMap[orderCode].PositionCode)
                : ConvertFromDefine.GetFieldSpriteName(playerMaster.FieldCode);
        }

        // Goes from the team's deck number to the deck and on to its formation. The lookups are
        // unchecked, so the deck must exist, and the formation must hold the order code.
        static FormationResponseEntity CurrentOrderCard() =>
            MasterDataModelUtility.GetFormationMasterById(TeamDataModel.TeamDeckDictionary[TeamDataModel.TeamInfo.Value.Deck.Value]
                .Value.FormationId);
    }

    /// <summary>
    /// Takes the season counted from 0. If the map has no entry for it, the texts keep their former
    /// content. A pitcher's speed text shows his Arm value.
    /// </summary>
    void ShowAbilities(int season)
    {
        m_AbilityNames.ForEach(name => name.booleanValue = playerMaster!.FieldCode == eFieldCode.PITCHER);
        if (playerMaster!.FieldCode != eFieldCode.PITCHER)
        {
            if (playerMaster.PlayerFielderStatusMap.GetValueOrDefault(season) is { } fielder)
                Show((meetText, fielder.Meet), (fieldingText, fielder.Fielding), (powerText, fielder.Power), (runText, fielder.Run),
                    (armText, fielder.Arm));
        }
        else if (playerMaster.PlayerPitcherStatusMap.GetValueOrDefault(season) is { } pitcher)
            Show((speedText, pitcher.Arm), (breakingBallText, pitcher.BreakingBall), (controlText, pitcher.Control),
                (staminaText, pitcher.Stamina), (pitcherFieldingText, pitcher.Fielding));

        // A template may lack some of these texts; a missing one is skipped.
        static void Show(params ReadOnlySpan<(Text? View, int Value)> abilities)
        {
            foreach (var (view, value) in abilities)
                view?.Content = $"{value}";
        }
    }
}
