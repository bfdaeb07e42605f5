using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>How well a lineup suits its order card, from 0 to 100.</summary>
public static class ConformityRate
{
    /// <summary>What a slot counts whose player suits it in every respect, besides its abilities.</summary>
    const int ExpertPitcher = 80, ExpertFielder = 40;

    /// <summary>The part of a slot's score that comes from the abilities that the order card asks for: 0 to 20.</summary>
    /// <param name="season">From 0.</param>
    public static int GetNeedAbilityScore(
        FormationResponseEntity formation, PlayerResponseEntity player, int season, eBattingOrderCode slot)
    {
        var score = new AbilityScoreCalculation();
        if (player.FieldCode == eFieldCode.PITCHER)
        {
            var (need, has) = (formation.FormationPitcherStatusMap[slot], player.PlayerPitcherStatusMap[season]);
            score.AbilityCheck(need.Arm, has.Arm);
            score.AbilityCheck(need.BreakingBall, has.BreakingBall);
            score.AbilityCheck(need.Control, has.Control);
            score.AbilityCheck(need.Stamina, has.Stamina);
            score.AbilityCheck(need.Fielding, has.Fielding);
            score.HandCheck(need.HandedMatchCode, player.PitchHandedTypeCode);
        }
        else
        {
            var (need, has) = (formation.FormationFielderStatusMap[slot], player.PlayerFielderStatusMap[season]);
            score.AbilityCheck(need.Meet, has.Meet);
            score.AbilityCheck(need.Power, has.Power);
            score.AbilityCheck(need.Run, has.Run);
            score.AbilityCheck(need.Arm, has.Arm);
            score.AbilityCheck(need.Fielding, has.Fielding);
            score.HandCheck(need.HandedMatchCode, player.HitHandedTypeCode);
        }
        return score.ScoreCalculation();
    }

    /// <summary>The score of a batter or pitcher in his slot; players in reserve have none.</summary>
    public static int? SlotScore(FormationResponseEntity formation, PlayerResponseEntity player, int season, eBattingOrderCode slot)
    {
        int fit;
        if (slot >= eBattingOrderCode.STARTER_1)
            fit = Points(player.PitchMatchMap.GetValueOrDefault(RoleOf(slot))?.ParameterMatchCode, ExpertPitcher);
        else if (slot is >= eBattingOrderCode.REGULAR_1ST and <= eBattingOrderCode.REGULAR_9TH)
            fit = Points(player.PositionMatchMap.GetValueOrDefault(formation.FormationPositionMap[slot].PositionCode)?.ParameterMatchCode,
                ExpertFielder)
                + Points(player.BattingOrderMatchMap.GetValueOrDefault(slot)?.ParameterMatchCode, ExpertFielder);
        else
            return null;
        return fit + GetNeedAbilityScore(formation, player, season, slot);
    }

    /// <summary>What a slot's label says of a player: how well he suits the position and the place in the order, or the role.</summary>
    public static eParameterMatchCode Fit(PlayerResponseEntity player, eBattingOrderCode slot, ePositionCode position)
    {
        if (slot >= eBattingOrderCode.STARTER_1)
            return player.PitchMatchMap.GetValueOrDefault(RoleOf(slot))?.ParameterMatchCode ?? eParameterMatchCode.BEGINNER;
        var place = player.PositionMatchMap.GetValueOrDefault(position)?.ParameterMatchCode ?? eParameterMatchCode.INVALID;
        var order = player.BattingOrderMatchMap.GetValueOrDefault(slot)?.ParameterMatchCode ?? eParameterMatchCode.INVALID;
        return (eParameterMatchCode)(((int)place + (int)order) / 2);
    }

    /// <summary>The average; 100 only when nothing is left to wish for.</summary>
    public static int Of(IReadOnlyCollection<int> slotScores)
    {
        var average = slotScores.Average();
        var rate = (int)Math.Round(average, MidpointRounding.AwayFromZero);
        return rate == 100 ? (int)average : rate;
    }

    static int Points(eParameterMatchCode? match, int expert) => match switch
    {
        eParameterMatchCode.EXPERT => expert,
        eParameterMatchCode.AVERAGE => expert / 2,
        _ => 0,
    };

    public static eMemberTypeCode RoleOf(eBattingOrderCode slot) => slot switch
    {
        <= eBattingOrderCode.STARTER_3 => eMemberTypeCode.STARTER,
        <= eBattingOrderCode.SET_UPPER_3 => eMemberTypeCode.SET_UPPER,
        eBattingOrderCode.CLOSER => eMemberTypeCode.CLOSER,
        _ => eMemberTypeCode.INVALID,
    };
}

/// <summary>Counts how many of a slot's wishes a player fulfils.</summary>
public sealed class AbilityScoreCalculation
{
    public const int SatisfyValue = 70;

    public int needAbilityCount { get; private set; }
    public int satisfyAbilityCount { get; private set; }

    public void AbilityCheck(bool needCheckValue, int abilityValue)
    {
        if (needCheckValue)
            Count(abilityValue >= SatisfyValue);
    }

    /// <summary>Who bats or throws with both hands suits every wish.</summary>
    public void HandCheck(eHandedMatchCode handedMatchCode, eHandedTypeCode myHandedCode)
    {
        if (handedMatchCode != eHandedMatchCode.NONE)
            Count((handedMatchCode, myHandedCode) is (_, eHandedTypeCode.BOTH) or (eHandedMatchCode.LEFT, eHandedTypeCode.LEFT)
                or (eHandedMatchCode.RIGHT, eHandedTypeCode.RIGHT));
    }

    public int ScoreCalculation() => needAbilityCount == 0
        ? KivUtilityConstants.NeedAbilityMaxScore
        : (int)Math.Round((double)satisfyAbilityCount / needAbilityCount * KivUtilityConstants.NeedAbilityMaxScore,
            MidpointRounding.AwayFromZero);

    void Count(bool isSatisfied)
    {
        needAbilityCount++;
        if (isSatisfied)
            satisfyAbilityCount++;
    }
}
