/*
 * Passes calls on to a PlayerSummaryPresenter, which it finds among its children or makes from a
 * template on first use. Most methods reach it through Summary and so may create it, while the two
 * that read playerSummary directly do nothing as long as there is none. customObject has to be set
 * before that first use, because it is applied only when the card is made.
 */
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Player;

/// <summary>A small card, as large as its own rectangle. It makes its picture when it first has something to show.</summary>
public sealed class PlayerIconPresenter : Component
{
    public PlayerSummaryPresenter? playerSummary;
    public PlayerSummaryPresenter.CustomObject customObject = new();

    PlayerSummaryPresenter Summary => playerSummary = playerSummary.OrNull() ?? Create();

    /// <summary>The season of a team's card shows only where cards are sorted out.</summary>
    public void SetDisplayData(
        PlayerResponseEntity master, bool isMyTeam, TeamPlayerResponseEntity? data, bool isFarmExpansion, bool isStockPlayer,
        bool isSimulation)
    {
        Summary.SetStockPlayerIconActive(isStockPlayer);
        // Without either flag the team data is dropped, which makes the summary hide its season
        // panel and fall back to season 1.
        if (isFarmExpansion || isSimulation)
            Summary.SetPlayerData(master, isMyTeam, data, isFarmExpansion, isSimulation);
        else
            Summary.SetPlayerData(master, isMyTeam, null, false, false);
    }

    public void SetCondition(eCondCode cond) => Summary.SetCondition(cond);

    public void ResetPlayerData() => Summary.ResetPlayerData();

    public void PlayerFaceColorSet(SKColor color) => Summary.playerFace?.Color = color;

    public void PlayerFaceSetEnabled(bool enabled) => Summary.playerFace?.Enabled = enabled;

    public void PlayerIconShowSet(bool isShow)
    {
        // Reading Summary creates the card even if it is only to be hidden. A card without a face
        // image is left as it is.
        if (Summary.playerFace != null)
            Summary.Owner.SetActive(isShow);
    }

    public void SetPlayerIconSeasonPanel(TeamPlayerResponseEntity data) => playerSummary?.SetSeasonPanel(data);

    public void SetStockPlayerIconActive(bool active) => playerSummary?.SetStockPlayerIconActive(active);

    PlayerSummaryPresenter Create()
    {
        // A card that already stands among the children keeps its own look; customObject is not
        // applied to it.
        if (this.GetComponentOnlyInChildren<PlayerSummaryPresenter>() is { } there)
            return there;
        var made = Game.Current.Templates.Instantiate("UI/PlayerIcon", Owner).GetComponent<PlayerSummaryPresenter>()!;
        made.CustomObjectSet(customObject);
        return made;
    }
}
