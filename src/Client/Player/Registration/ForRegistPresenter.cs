/*
 * Part of the player detail dialog for a team card: it keeps the stock card that Initialize
 * receives, and the decide button opens the registration dialog with the shown card as the one to
 * leave.
 */
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>The team's card that may have to make room for one from the stock.</summary>
public sealed class ForRegistPresenter : BaseSeasonData
{
    TeamStockPlayerResponseEntity? _registionPlayerData;

    protected override UIDialogPlayerDetail.eParts Target => UIDialogPlayerDetail.eParts.ForRegist;

    public override void Initialize(PlayerDetailContentsCreate.CreateParam param)
    {
        base.Initialize(param);
        _registionPlayerData = param.registionPlayerData;
    }

    public void OnDecideClickCallback()
    {
        // Without a stock card the button does nothing.
        if (_registionPlayerData != null)
            UIDialogPlayerRegistration.Open(new() { registionPlayerData = _registionPlayerData, changeTargetPlayerMaster = playerMaster });
    }
}
