using Kiv.Client.Player;

namespace Kiv.Client.Club;

/// <summary>Below a card that is offered in the club: whether the player already has it.</summary>
public sealed class ForTradeDetailInClubPresenter : PlayerDetailContentsPresenter
{
    PlayerHaveCheck m_HaveCheck = null!;

    public override bool IsTargetParts(UIDialogPlayerDetail.eParts p) => p == UIDialogPlayerDetail.eParts.TradeDetailInClub;

    public override void Initialize(PlayerDetailContentsCreate.CreateParam param)
    {
        playerMaster = param.master;
        m_HaveCheck.ResetData(playerMaster);
    }
}
