using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>The skills that a card can learn anew.</summary>
public static class SkillPool
{
    /// <summary>What the player is shown: the cards of the first three series never get the limited skills.</summary>
    public static List<SkillResponseEntity> SkillsToLearn(this PlayerResponseEntity master) =>
        master.SkillList.FindAll(skill => !IsEarly(master) || skill.SkillDistributionKindCode != eSkillDistributionKindCode.LIMIT);

    /// <summary>Whether there are enough to replace all that the card has.</summary>
    public static bool CanLearnAnew(this PlayerResponseEntity master, TeamStockPlayerResponseEntity card)
    {
        var skills = master.SkillsToLearn();
        return skills.Count(skill => skill.SkillRarityCode == eSkillRarityCode.RARE) >= card.SkillCount(eSkillRarityCode.RARE)
            && skills.Count(skill =>
                skill is { SkillRarityCode: eSkillRarityCode.NORMAL, SkillDistributionKindCode: not eSkillDistributionKindCode.LIMIT })
                >= card.SkillCount(eSkillRarityCode.NORMAL);
    }

    static bool IsEarly(PlayerResponseEntity master) => master.VariationList.Exists(variation => variation.VariationId is >= 0 and <= 2);
}
