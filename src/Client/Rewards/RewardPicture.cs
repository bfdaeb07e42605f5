/*
 * Draws a reward by its kind. Show first drops a pending load, then sets the sprite that SpriteOf
 * chooses, and finally lets a player's card or a loaded team emblem take over for the two kinds
 * that have a picture of their own.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.Shop;
using Kiv.Protocol;

namespace Kiv.Client.Rewards;

/// <summary>What a reward looks like, the same wherever it is promised or received.</summary>
[Requires(typeof(AtlasImage))]
public sealed class RewardPicture : Component
{
    PlayerIconPresenter m_Card = null!;

    /// <summary>
    /// Looked up on first use and then kept; the Requires attribute is why the result is not
    /// checked for null.
    /// </summary>
    AtlasImage Image => field ??= GetComponent<AtlasImage>()!;

    public void Show(RewardResponseEntity reward)
    {
        // A picture that is used again may still be loading the last reward's.
        LoadAssetFile.Forget(Image);
        Image.spriteName = SpriteOf(reward);
        // Switched both ways, since a picture that showed a card may show gold next.
        m_Card.Owner.SetActive(reward.RewardKindCode == eRewardKindCode.PLAYER);
        if (reward.RewardKindCode == eRewardKindCode.PLAYER)
            m_Card.SetDisplayData(MasterDataModelUtility.GetPlayerMasterById(reward.Id), true, null, false, false, false);
        else if (reward.RewardKindCode == eRewardKindCode.EMBLEM)
            LoadAssetFile.LoadTeamIconAsync(reward.Id, Image);
    }

    /// <summary>
    /// Packs take their look from the players they promise. Players and emblems fall to the last
    /// arm, as Show draws them itself.
    /// </summary>
    static string SpriteOf(RewardResponseEntity reward) => reward.RewardKindCode switch
    {
        eRewardKindCode.CRYSTAL => "UI_icon_crystal_bonus",
        eRewardKindCode.GOLD => "UI_icon_gold_bonus",
        eRewardKindCode.FORMATION => "UI_icon_order_bonus",
        eRewardKindCode.PLAYER_PACK or eRewardKindCode.PACKBOX_PACK => PackLook.SpriteOf(reward.AgentStepPlayerList),
        eRewardKindCode.TRAINING_POINT => "UI_icon_training_02",
        eRewardKindCode.AGENT_POINT => "UI_icon_point",
        eRewardKindCode.TROPHY => "UI_icon_trophy",
        eRewardKindCode.ITEM => "UI_icon_ticket",
        _ => "",
    };
}
