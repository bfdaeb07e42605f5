/*
 * Walks the whole master catalogue and keeps each combination for which at least one trigger set
 * is met by a lineup, along with the players who met it. A set is judged trigger by trigger:
 * AddMembers collects the players that Accepts lets through, and CheckCombinationTriggerSet
 * compares their number with the trigger's limits. The static methods work only on the lineup they
 * are given; the instance overload first builds one from the deck open in TeamEditDataModel, which
 * must be filled by then.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>Finds the combinations that a lineup brings about.</summary>
public sealed class CombinationManager
{
    /// <summary>A card's last season never counts.</summary>
    const int Seasons = 9;

    public static CombinationManager Instance { get; } = new();

    /// <summary>Of the deck that is being edited.</summary>
    public List<CombinationEntity> GetCombinationData(bool isSimulation)
    {
        var editor = TeamEditDataModel.Instance;
        return GetCombinationData(
            new Lineup(editor.GetFormationData(), editor.GetTempSaveData().AllIdList, LineupCard.All(isSimulation)));
    }

    /// <summary>In the catalogue's order, each with the players who take part.</summary>
    public static List<CombinationEntity> GetCombinationData(Lineup lineup)
    {
        var active = new List<CombinationEntity>();
        foreach (var combination in MasterDataModel.CombinationDictionary.Values)
        {
            var members = new List<TeamPlayerResponseEntity>();
            // Sets are alternatives: one that is met is enough, and the players of all met sets
            // are pooled. Distinct is needed because a player may serve several triggers or sets.
            foreach (var set in combination.CombinationTriggerSetList)
                members.AddRange(CheckCombinationTriggerSet(set, lineup));
            if (members.Count > 0)
                active.Add(new(combination, [.. members.Distinct()]));
        }
        return active;
    }

    /// <summary>Nobody unless every trigger is met.</summary>
    public static List<TeamPlayerResponseEntity> CheckCombinationTriggerSet(CombinationTriggerSetResponseEntity set, Lineup lineup)
    {
        var members = new List<TeamPlayerResponseEntity>();
        foreach (var trigger in set.CombinationTriggerList)
        {
            // The list grows over all triggers, so only the growth belongs to this one: from 3 to
            // 5 members means 2 found.
            var before = members.Count;
            AddMembers(trigger, lineup, members);
            var found = members.Count - before;
            // At least one player is needed even if MinPlayer is 0, and a negative MaxPlayer sets
            // no upper limit. With limits 2 and 3, finding 4 players fails the whole set.
            if (found == 0 || found < trigger.MinPlayer || trigger.MaxPlayer >= 0 && found > trigger.MaxPlayer)
                return [];
        }
        return members;
    }

    static void AddMembers(CombinationTriggerResponseEntity trigger, Lineup lineup, List<TeamPlayerResponseEntity> members)
    {
        if (!Names(trigger.FormationIdList, lineup.Formation.FormationId))
            return;
        foreach (var member in lineup.Members)
            if (Accepts(trigger, member))
                members.Add(member.Player);
    }

    static bool Accepts(CombinationTriggerResponseEntity trigger, LineupMember member)
    {
        var (code, position, player, master) = member;
        // The season counts from 0 here, so cards in seasons 1 to 9 pass and one in season 10 does
        // not.
        return member.Season is >= 0 and < Seasons
            && Names(trigger.BattingOrderCodeList, IsReserve(code) ? eBattingOrderCode.RESERVE_1 : code)
            && Names(trigger.PositionCodeList, position)
            && Names(trigger.PlayerIdList, master.PlayerId)
            && Names(trigger.PlayerKnowledgeIdList, master.PlayerKnowledgeId)
            && Names(trigger.PlayerModelTeamCodeList, master.ModelTeamCode)
            && (trigger.PlayerVersionCode == ePlayerVersionCode.INVALID || trigger.PlayerVersionCode == master.PlayerVersionCode)
            && (trigger.SkillIdList is null or { Count: 0 }
                || trigger.SkillIdList.Exists(skill => player.SkillIdList?.Contains(skill) ?? false))
            && IsAble(trigger, master, member.Season)
            && SuitsPlace(trigger, member);
    }

    /// <summary>Whether the player is an expert in what the trigger asks for.</summary>
    static bool SuitsPlace(CombinationTriggerResponseEntity trigger, LineupMember member)
    {
        var (code, position, _, master) = member;
        var isPitcher = master.FieldCode == eFieldCode.PITCHER;
        // A pitcher fails as soon as order or position is asked for, a fielder when a pitching
        // role is. Bench players pass the order check, and those without a position pass the
        // position check; a missing map entry is no expert.
        return !(isPitcher ? trigger.IsBattingOrderMatch || trigger.IsPositionMatch : trigger.IsPitcherMatch)
            && (!trigger.IsBattingOrderMatch || IsReserve(code)
                || IsExpert(master.BattingOrderMatchMap.GetValueOrDefault(code)?.ParameterMatchCode))
            && (!trigger.IsPositionMatch || position == ePositionCode.INVALID
                || IsExpert(master.PositionMatchMap.GetValueOrDefault(position)?.ParameterMatchCode))
            && (!trigger.IsPitcherMatch
                || IsExpert(master.PitchMatchMap.GetValueOrDefault(ConformityRate.RoleOf(code))?.ParameterMatchCode));
    }

    static bool IsAble(CombinationTriggerResponseEntity trigger, PlayerResponseEntity master, int season)
    {
        // The five bounds mean other abilities for each kind of card: the first is Meet for a
        // fielder but Arm for a pitcher. A card without values for the season is refused, even if
        // no bound is set.
        if (master.PlayerFielderStatusMap.TryGetValue(season, out var fielder) && master.FieldCode != eFieldCode.PITCHER)
            return AreWithin(trigger, fielder.Meet, fielder.Power, fielder.Run, fielder.Arm, fielder.Fielding);
        return master.PlayerPitcherStatusMap.TryGetValue(season, out var pitcher)
            && AreWithin(trigger, pitcher.Arm, pitcher.BreakingBall, pitcher.Control, pitcher.Stamina, pitcher.Fielding);
    }

    static bool AreWithin(CombinationTriggerResponseEntity trigger, int first, int second, int third, int fourth, int fifth) =>
        IsWithin(trigger.TriggerStatus1, first) && IsWithin(trigger.TriggerStatus2, second) && IsWithin(trigger.TriggerStatus3, third)
        && IsWithin(trigger.TriggerStatus4, fourth) && IsWithin(trigger.TriggerStatus5, fifth);

    /// <summary>
    /// Both bounds are inclusive and a negative one is open: 60 and -1 accept 60 and everything
    /// above.
    /// </summary>
    static bool IsWithin(CombinationTriggerStatusResponseEntity bounds, int value) =>
        (bounds.MinStatus < 0 || value >= bounds.MinStatus) && (bounds.MaxStatus < 0 || value <= bounds.MaxStatus);

    /// <summary>
    /// A null or empty list is no restriction.
    /// </summary>
    static bool Names<T>(List<T>? wanted, T value) => wanted is null or { Count: 0 } || wanted.Contains(value);

    static bool IsReserve(eBattingOrderCode code) => code is >= eBattingOrderCode.RESERVE_1 and <= eBattingOrderCode.RESERVE_4;

    static bool IsExpert(eParameterMatchCode? match) => match == eParameterMatchCode.EXPERT;
}
