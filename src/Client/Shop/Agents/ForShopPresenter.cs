/*
 * Holds three contents of the player detail dialog, each answering IsTargetParts for one part and
 * filled by Initialize. All three hand the card's master data to their PlayerHaveCheck; only
 * ForShopPresenter acts on the card. There a missing agentMaster means the legend scout, and a
 * present one a candidate that a scout has brought. OnSignClickCallback sends the request that
 * fits, and the answer marks the signed card as new.
 */
using Kiv.Client.Player;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>Signs the card that a scout has brought, or that the legend scout can bring.</summary>
public sealed class ForShopPresenter : PlayerDetailContentsPresenter
{
    PlayerHaveCheck m_HaveCheck = null!;
    ButtonFace m_SignButton = null!;
    Text m_SignLabel = null!;

    eLegendAgentCardCategoryCode _category;
    /// <summary>
    /// _isSigning goes up before the request and comes down only in the request's last callback,
    /// not with the answer. After a successful signing it stays up, so another tap cannot sign
    /// again.
    /// </summary>
    bool _canNotBuy, _isSigning;

    public override bool IsTargetParts(UIDialogPlayerDetail.eParts p) => p == UIDialogPlayerDetail.eParts.ForShop;

    public override void Initialize(PlayerDetailContentsCreate.CreateParam param)
    {
        (playerMaster, agentMaster) = (param.master, param.agentPlayer);
        (_category, _canNotBuy) = (param.legendAgentCardCategoryCode, param.legendAgentCanNotBuy);
        m_HaveCheck.ResetData(playerMaster);
        // Scouts were paid when they went out; the legend scout is paid with the signature.
        m_SignLabel.Content = agentMaster == null ? $"{LegendAgentCardCategoryView.PriceOf(_category):#,0}ptで契約" : "この選手と契約";
        // Grey is only a look: the tap still arrives, so that OnSignClickCallback can say why
        // nothing is signed.
        m_SignButton.kind = _canNotBuy ? ButtonFace.Kind.Grey : ButtonFace.Kind.Yellow;
    }

    public void OnSignClickCallback()
    {
        if (_isSigning)
            return;
        // The limit concerns the legend scout alone; for a candidate the flag is not asked.
        if (agentMaster == null && _canNotBuy)
        {
            UIToast.instance.ShowToast("選手の獲得人数が上限に達しています");
            return;
        }
        _isSigning = true;
        PlayGetSound(playerMaster.CardRarityCode);
        if (agentMaster is { } candidate)
        {
            // Read at the tap and kept for the answer, so a step that changes in between does not
            // alter what follows.
            var isLesson = TutorialManager.IsTutorialStep(eTutorialStepCode.STEP1);
            ShopAgentSignRequestPacket.Request(candidate.AgentId, candidate.UniquePlayerId, answer =>
            {
                // The id comes from the answer, which holds the card as it entered the stock.
                NewStockManager.Instance.NewPlayerAdd(answer.SignTeamStockPlayer.UniquePlayerId);
                if (isLesson)
                    TutorialManager.TutorialStepRequest(eTutorialStepCode.STEP2);
            }, _ => _isSigning = false);
        }
        else
            ShopLegendAgentSignRequestPacket.Request(KivUtilityConstants.LegendAgentId, _category, playerMaster.PlayerId,
                answer => NewStockManager.Instance.NewPlayerAdd(answer.SignTeamStockPlayer.UniquePlayerId), _ => _isSigning = false);
    }

    /// <summary>
    /// The comparison relies on the codes rising with the rank: SUPER_RARE and all above it get the
    /// high sound.
    /// </summary>
    static void PlayGetSound(eCardRarityCode rarity) =>
        SoundManager.Instance?.Play(rarity >= eCardRarityCode.SUPER_RARE ? SeType.eSeType.ShopGetHighRare : SeType.eSeType.ShopGetLowRare);
}

/// <summary>A card that came out of a pack.</summary>
public sealed class ForPackAgentPresenter : PlayerDetailContentsPresenter
{
    PlayerHaveCheck m_HaveCheck = null!;

    public override bool IsTargetParts(UIDialogPlayerDetail.eParts p) => p == UIDialogPlayerDetail.eParts.ForPackAgent;
    /// <summary>
    /// Nothing can be signed here, so only the master data of the param is read.
    /// </summary>
    public override void Initialize(PlayerDetailContentsCreate.CreateParam param) => m_HaveCheck.ResetData(param.master);
}

/// <summary>A card that a scout or a pack may bring.</summary>
public sealed class ForAgentPlayerListPresenter : PlayerDetailContentsPresenter
{
    PlayerHaveCheck m_HaveCheck = null!;

    public override bool IsTargetParts(UIDialogPlayerDetail.eParts p) => p == UIDialogPlayerDetail.eParts.ForAgentPlayerList;
    public override void Initialize(PlayerDetailContentsCreate.CreateParam param) => m_HaveCheck.ResetData(param.master);
}
