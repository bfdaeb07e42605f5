/*
 * Provides the rows of the rates list and the buttons that leaf through its pages.
 * UIDialogAgentPlayerList describes each row as UIAgentPlayerCellViewData, picks the cell that
 * fits its type and calls Setup on it. The player cell keeps what Setup gave it, because a later
 * tap opens the card's detail from it. The step button holds no page: it passes taps on through
 * PreEvent and NextEvent, and the dialog calls its Setup for each page shown.
 */
using System.Globalization;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>One row of the rates; which of the members count depends on its type.</summary>
public sealed record UIAgentPlayerCellViewData(UIDialogAgentPlayerList.eAgentPlayerCellViewType CellViewType)
{
    /// <summary>
    /// Filled for player rows only, whose Setup relies on it.
    /// </summary>
    public AgentPlayerRateResponseEntity? Entity { get; init; }
    public string SlotText { get; init; } = "";
    public eCardRarityCode Rarity { get; init; }
    public float Rate { get; init; }
    public string Precaution { get; init; } = "";
    /// <summary>
    /// Index into the players given to Setup, not the number of the row.
    /// </summary>
    public int curPlayerIndex { get; init; }

    /// <summary>
    /// The rate is already in percent: 1.5 becomes "1.500%". The invariant culture keeps the
    /// decimal point in every language.
    /// </summary>
    public string RateText => Rate.ToString("F3", CultureInfo.InvariantCulture) + "%";
}

public abstract class UIAgentPlayerCellViewBase : RecyclingCell
{
    /// <summary>
    /// Cells are reused, so Setup has to write everything that its kind of row shows.
    /// </summary>
    public abstract void Setup(UIAgentPlayerCellViewData data, List<PlayerResponseEntity> players);
}

public sealed class UIAgentPlayerHeaderCellView : UIAgentPlayerCellViewBase
{
    public Text headerText = null!;

    /// <summary>
    /// The page's first header has no slot text and gets the general title.
    /// </summary>
    public override void Setup(UIAgentPlayerCellViewData data, List<PlayerResponseEntity> players) =>
        headerText.Content = data.SlotText == "" ? "出現率について" : data.SlotText;
}

public sealed class UIAgentPlayerRareRateCellView : UIAgentPlayerCellViewBase
{
    public Text slotText = null!, rateText = null!;
    public AtlasImage rarityImage = null!;

    public override void Setup(UIAgentPlayerCellViewData data, List<PlayerResponseEntity> players)
    {
        // Empty for all but the first rate of a slot, so the slot is named once.
        slotText.Content = data.SlotText;
        rarityImage.spriteName = ConvertFromDefine.GetRarityCodeImage(data.Rarity);
        rateText.Content = data.RateText;
    }
}

public sealed class UIAgentPlayerPrecautionCellView : UIAgentPlayerCellViewBase
{
    const float Margin = 16;

    public Text precautionText = null!;

    public override void Setup(UIAgentPlayerCellViewData data, List<PlayerResponseEntity> players) =>
        precautionText.Content = data.Precaution;

    /// <summary>How high the row has to be for the whole text.</summary>
    public float HeightFor(string text, float width)
    {
        // Measuring overwrites the content, so this is meant for the template; Setup writes the
        // text of a shown cell anew. A width of 600 leaves 568 for the text, and a text 80.2 high
        // gives 81 + 32 = 113.
        precautionText.Content = text;
        return MathF.Ceiling(precautionText.HeightAt(width - 2 * Margin)) + 2 * Margin;
    }
}

public sealed class UIAgentPlayerCellView : UIAgentPlayerCellViewBase
{
    public AtlasImage rarityImage = null!;
    public Text nameText = null!, rateText = null!;

    int _playerId, _curPlayerIndex;
    List<PlayerResponseEntity> _playerResponseEntityList = [];

    public override void Setup(UIAgentPlayerCellViewData data, List<PlayerResponseEntity> players)
    {
        (_playerId, _curPlayerIndex, _playerResponseEntityList) = (data.Entity!.PlayerId, data.curPlayerIndex, players);
        nameText.Content = $"{KivDataUtility.GetLicenceCheckPlayerDisplayName1(_playerId, true)}  (No.{_playerId})";
        // Player rows carry no rank in data.Rarity, so it is taken from the player at the index.
        rarityImage.spriteName = ConvertFromDefine.GetRarityCodeImage(players[_curPlayerIndex].CardRarityCode);
        rateText.Content = data.RateText;
    }

    /// <summary>
    /// Passes the whole page's players, so that one can flick from the tapped card to its
    /// neighbours.
    /// </summary>
    public void OnClickPlayerDetail() => UIDialogPlayerDetail.Open(new()
    {
        agentPlayerList = _playerResponseEntityList, curPlayerIndex = _curPlayerIndex,
        parts = UIDialogPlayerDetail.eParts.ForAgentPlayerList,
        IsFlickable = true, playerMasterId = _playerId,
    });
}

/// <summary>Leafs between the ranges of requests, and tells which one is shown.</summary>
public sealed class UIAgentPlayerStepButton : Component
{
    public CompositeToggle prevStepButton = null!, nextStepButton = null!;
    public Text currentStepText = null!, currentStepTextL = null!, currentStepTextR = null!;

    public Action? PreEvent { get; set; }
    public Action? NextEvent { get; set; }

    /// <summary>-1 as the last step has no end.</summary>
    public void Setup(int minStep, int maxStep)
    {
        // For example, 0 to 0 reads "初回", 0 to 3 "初回～再依頼 3 回目", 2 to 2 "再依頼 2 回目", 4 to 6 "再依頼 4～6
        // 回目", and 7 to -1 "再依頼 7 回目以降".
        prevStepButton.booleanValue = minStep > 0;
        nextStepButton.booleanValue = maxStep != -1;
        (currentStepTextL.Content, currentStepText.Content, currentStepTextR.Content) = (minStep, maxStep) switch
        {
            (0, 0) => ("初回", "", ""),
            (0, _) => ("初回～再依頼", $"{maxStep}", "回目"),
            (_, -1) => ("再依頼", $"{minStep}", "回目以降"),
            _ when minStep == maxStep => ("再依頼", $"{minStep}", "回目"),
            _ => ("再依頼", $"{minStep}～{maxStep}", "回目"),
        };
    }

    /// <summary>
    /// The range is not checked here; the dialog ignores a page that does not exist.
    /// </summary>
    public void OnPrevStepButtonCallback() => PreEvent?.Invoke();
    public void OnNextStepButtonCallback() => NextEvent?.Invoke();
}
