/*
 * Sets three toggles by looking for the card's PlayerId in the team's fielders and pitchers, in
 * the stock and in the album. It looks once per call and follows nothing, so ResetData has to be
 * called again when the holdings change.
 */
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>Tells where the player already has this card: in the team, in reserve, in the album.</summary>
public sealed class PlayerHaveCheck : Component
{
    public CompositeToggle teamHaveToggle = null!, stockHaveToggle = null!, albumHaveToggle = null!;
    public Text? stockHaveText;

    public void ResetData(PlayerResponseEntity master)
    {
        var id = master.PlayerId;
        teamHaveToggle.booleanValue =
            TeamDataModel.FielderTeamPlayerCollection.Concat(TeamDataModel.PitcherTeamPlayerCollection).Any(card => card.PlayerId == id);
        var inStock = TeamDataModel.TeamStockPlayerDictionary.Values.Count(card => card.Value.PlayerId == id);
        stockHaveToggle.booleanValue = inStock > 0;
        // The text is written for a count above zero only; at zero the toggle alone tells.
        if (inStock > 0)
            stockHaveText?.Content = $"<color=#ffffff>×{inStock}</color>";
        albumHaveToggle.booleanValue = GameRecordDataModelUtility.AlbumHaveCheck(id);
    }
}
