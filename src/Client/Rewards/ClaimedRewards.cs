using System.Collections;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.Shop;
using Kiv.Client.TeamEdit;
using Kiv.Protocol;

namespace Kiv.Client.Rewards;

/// <summary>What mails and missions have in common when their rewards arrive: the cards enter the team, and packs are opened.</summary>
public static class ClaimedRewards
{
    /// <summary>Money, emblems and the like reach the stores by themselves.</summary>
    public static void ResultCheck(
        IReadOnlyCollection<RewardResponseEntity> rewards,
        List<TeamStockPlayerResponseEntity> stock, List<TeamFormationResponseEntity> orderCards)
    {
        if (Has(eRewardKindCode.PLAYER_PACK) || Has(eRewardKindCode.PLAYER))
            StockPlayerAdd(stock);
        if (Has(eRewardKindCode.FORMATION))
            OrderCardAdd(orderCards);
        if (Has(eRewardKindCode.ITEM))
            new ShopInfoRequestPacket().Request();

        bool Has(eRewardKindCode kind) => rewards.Any(reward => reward.RewardKindCode == kind);
    }

    public static void StockPlayerAdd(List<TeamStockPlayerResponseEntity> teamStockPlayerList)
    {
        var before = TeamDataModel.TeamStockPlayerDictionary.Keys.ToHashSet();
        TeamDataModel.OverWriteTeamStockPlayerDataList(teamStockPlayerList);
        foreach (var id in TeamDataModel.TeamStockPlayerDictionary.Keys.Where(id => !before.Contains(id)).ToList())
            NewStockManager.Instance.NewPlayerAdd(id);
    }

    public static void OrderCardAdd(List<TeamFormationResponseEntity> orderCardList)
    {
        var before = TeamDataModel.TeamFormationDictionary.Keys.ToHashSet();
        TeamDataModel.OverWriteTeamFormationEntityList(orderCardList);
        foreach (var id in TeamDataModel.TeamFormationDictionary.Keys.Where(id => !before.Contains(id)).ToList())
            UIDialogOrderList.NewOrderCardAdd(id);
    }

    /// <summary>The players of a pack as rewards of their own.</summary>
    public static List<RewardResponseEntity> PlayerRewards(IEnumerable<int> playerIds) =>
        [.. playerIds.Select(id => new RewardResponseEntity(eRewardKindCode.PLAYER, 0, id, ""))];

    /// <summary>Opens one pack after the other, then lists all their players. It ends when the list is closed.</summary>
    /// <param name="rewards">Among which the packs were.</param>
    public static IEnumerator PackEffectPlay(
        List<AcquirePackDetailResponseEntity> packs, List<int> playerIds, List<RewardResponseEntity> rewards, RewardListPopup popup,
        bool isMailBox)
    {
        foreach (var pack in packs)
        {
            var isClosed = false;
            var promised = rewards.Find(reward => reward.RewardKindCode == eRewardKindCode.PLAYER_PACK && reward.Id == pack.Id);
            var bag = PackLook.SpriteOf(promised?.AgentStepPlayerList ?? []);
            if (!UIDialogPackEffect.Open(pack.Id, pack.PlayerIdList, () => isClosed = true, bag))
                continue;
            while (!isClosed)
                yield return null;
        }
        popup.Open(PlayerRewards(playerIds), isMailBox);
        while (popup.isOpen)
            yield return null;
    }
}
