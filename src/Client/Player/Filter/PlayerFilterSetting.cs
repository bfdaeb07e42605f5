/*
 * Decides whether a card is shown in a list or suits a place in the lineup. PlayerFilterDataModel
 * holds one PlayerFilterSetting for each kind of list; UIDialogPlayerFilter writes it, and
 * CanPassFilter checks a card against it. The groups of wishes are joined by "and", while within
 * most groups one matching code is enough. MatchSlot works apart from these settings: it first
 * tests the card's suitability for the slot and then its ability score against the current
 * formation.
 */
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.TeamEdit;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>Which cards a list shows. An empty list of codes asks for nothing.</summary>
public sealed class PlayerFilterSetting
{
    /// <summary>
    /// Applying the dialog replaces these lists with new ones instead of refilling them, so read
    /// them from the setting each time and don't hold on to one.
    /// </summary>
    public List<ePositionCode> PositionMatchCodeList = [];
    public List<eMemberTypeCode> PitchMatchCodeList = [];
    public List<eBattingOrderCode> BattingOrderCodeList = [];
    public List<eHandedTypeCode> HandedTypeCodeList = [];
    public List<eModelTeamCode> ModelTeamCodeList = [];
    public List<int> CombinationIdList = [];
    public List<int> VariationIdList = [];
    public List<eAlbumRegisteredCode> AlbumRegisteredCodeList = [];
    public string SkillString = "", SkillDetailString = "";

    // How the filter dialog was left.
    public bool IsVariationAreaOpen = true, IsCombinationAreaOpen = true;

    /// <summary>
    /// The two fold states are left out on purpose: an opened or closed area in the dialog hides no
    /// card.
    /// </summary>
    public bool IsFilter() =>
        PositionMatchCodeList.Count + PitchMatchCodeList.Count + BattingOrderCodeList.Count + HandedTypeCodeList.Count
            + ModelTeamCodeList.Count + CombinationIdList.Count + VariationIdList.Count + AlbumRegisteredCodeList.Count > 0
        || SkillString != "" || SkillDetailString != "";

    /// <param name="skillIdList">The skills of the owned card, or of the catalogue where nobody owns it.</param>
    public bool CanPassFilter(int playerId, List<int>? skillIdList)
    {
        // Without a wish every card passes, and the master isn't even looked up.
        if (!IsFilter())
            return true;
        var master = MasterDataModelUtility.GetPlayerMasterById(playerId);
        return PassesPlaces(master) && PassesPerson(master) && PassesCombinations(master, skillIdList)
            && (VariationIdList.Count == 0 || master.VariationList.Exists(variation => VariationIdList.Contains(variation.VariationId)))
            && PassesAlbum(playerId) && PassesTexts(skillIdList);
    }

    /// <summary>Positions and pitching roles are one wish: with both, each card answers to its own kind.</summary>
    bool PassesPlaces(PlayerResponseEntity master)
    {
        // Decides which of the two lists the card answers to. A role or position missing from the
        // card's map gives null, which IsExpert refuses.
        var isPitcher = master.FieldCode == eFieldCode.PITCHER;
        // The counts are added so that a wish for one kind also shuts out the other. With one
        // pitching role chosen and no position, a fielder is tested against the empty position
        // list, where Exists is false, and so fails.
        if (PositionMatchCodeList.Count + PitchMatchCodeList.Count > 0
            && !(isPitcher
                ? PitchMatchCodeList.Exists(role => IsExpert(master.PitchMatchMap.GetValueOrDefault(role)?.ParameterMatchCode))
                : PositionMatchCodeList.Exists(position =>
                    IsExpert(master.PositionMatchMap.GetValueOrDefault(position)?.ParameterMatchCode))))
            return false;
        // Who looks for pitchers, too, does not ask for places in the batting order.
        return PitchMatchCodeList.Count > 0 || BattingOrderCodeList.Count == 0
            || !isPitcher && BattingOrderCodeList.Exists(order =>
                IsExpert(master.BattingOrderMatchMap.GetValueOrDefault(order)?.ParameterMatchCode));
    }

    /// <summary>
    /// Pitchers are compared by their throwing hand, all others by their batting hand.
    /// </summary>
    bool PassesPerson(PlayerResponseEntity master) =>
        (HandedTypeCodeList.Count == 0
            || HandedTypeCodeList.Contains(master.FieldCode == eFieldCode.PITCHER ? master.PitchHandedTypeCode : master.HitHandedTypeCode))
        && (ModelTeamCodeList.Count == 0 || ModelTeamCodeList.Contains(master.ModelTeamCode));

    bool PassesCombinations(PlayerResponseEntity master, List<int>? skillIdList)
    {
        if (CombinationIdList.Count == 0)
            return true;
        // Keeps the order of the card's own list. With 3 and 7 chosen and a card that has 7 and 9,
        // only 7 is left; a card with none of the chosen ones is refused below.
        var wanted = master.AllCombinationIdList.FindAll(CombinationIdList.Contains);
        // The first set that asks for skills or persons decides for all.
        var deciding = wanted
            .SelectMany(id => MasterDataModelUtility.GetCombinationMasterById(id).CombinationTriggerSetList)
            .Select(set => set.CombinationTriggerList.FindAll(trigger =>
                trigger.SkillIdList.Count + trigger.PlayerKnowledgeIdList.Count > 0))
            .FirstOrDefault(triggers => triggers.Count > 0);
        // If no set asks for anything, having the combination is enough. Otherwise one trigger of
        // the deciding set must be met in both halves, where an empty half counts as met. A null
        // skill list fails a trigger that asks for skills.
        return wanted.Count > 0 && (deciding == null || deciding.Exists(trigger =>
            (trigger.SkillIdList.Count == 0 || skillIdList != null && trigger.SkillIdList.Exists(skillIdList.Contains))
            && (trigger.PlayerKnowledgeIdList.Count == 0 || trigger.PlayerKnowledgeIdList.Contains(master.PlayerKnowledgeId))));
    }

    /// <summary>
    /// Only a single choice filters. With no code or with both chosen, registered and unregistered
    /// cards pass alike.
    /// </summary>
    bool PassesAlbum(int playerId) =>
        AlbumRegisteredCodeList.Count != 1
        || GameRecordDataModelUtility.AlbumHaveCheck(playerId) == (AlbumRegisteredCodeList[0] == eAlbumRegisteredCode.REGISTERED);

    /// <summary>With both texts only the name counts.</summary>
    bool PassesTexts(List<int>? skillIdList)
    {
        // A null skill list passes whatever the texts are; an empty one fails as soon as a text is
        // set, because Any finds nothing in it.
        if (skillIdList == null || SkillString == "" && SkillDetailString == "")
            return true;
        // One matching skill is enough. The comparison is ordinal, so upper and lower case differ.
        return skillIdList.Select(MasterDataModelUtility.GetSkillMasterById).Any(skill => SkillString != ""
            ? skill.SkillName.Contains(SkillString, StringComparison.Ordinal)
            : skill.Description.Contains(SkillDetailString, StringComparison.Ordinal));
    }

    static bool IsExpert(eParameterMatchCode? match) => match == eParameterMatchCode.EXPERT;
}

/// <summary>What is set for each kind of list, as long as the game runs.</summary>
public static class PlayerFilterDataModel
{
    /// <summary>
    /// Four separate settings, so that a filter applied in the shop leaves the stock list as it
    /// was. UIDialogPlayerFilter.GetCurrentFilter picks among them.
    /// </summary>
    static readonly PerGame<PlayerFilterSetting> _stock = new(() => new()),
        _shop = new(() => new()), _album = new(() => new()), _training = new(() => new());

    public static PlayerFilterSetting StockFilterSetting => _stock.Value;
    public static PlayerFilterSetting ShopFilterSetting => _shop.Value;
    public static PlayerFilterSetting AlbumFilterSetting => _album.Value;
    public static PlayerFilterSetting TrainingFilterSetting => _training.Value;
}

/// <summary>A place of the lineup that looks for somebody who suits it in every respect.</summary>
/// <param name="PositionCode">Only counts for batters.</param>
public sealed record MatchSlot(eBattingOrderCode BattingOrderCode, ePositionCode PositionCode)
{
    /// <param name="seasonNumber">From 0; -1 for any season.</param>
    public bool CanPassMatchSlot(int playerId, int seasonNumber)
    {
        var master = MasterDataModelUtility.GetPlayerMasterById(playerId);
        // Tested before the score, because it needs only the master and spares the formation
        // lookup and up to a whole round of seasons.
        if (!IsFit(master))
            return false;
        var formation = TeamEditDataModel.Instance.GetFormationData();
        // A given season is tested alone. With -1 the seasons from 0 to PlayerMaxSeasonCount - 1
        // are tried until one is perfect.
        return seasonNumber >= 0
            ? IsPerfect(seasonNumber)
            : Enumerable.Range(0, KivUtilityConstants.PlayerMaxSeasonCount).Any(IsPerfect);

        // The map is asked first, so a season without values for this card counts as not perfect
        // and never reaches the score calculation.
        bool IsPerfect(int season) =>
            (master.FieldCode == eFieldCode.PITCHER
                ? master.PlayerPitcherStatusMap.ContainsKey(season)
                : master.PlayerFielderStatusMap.ContainsKey(season))
            && ConformityRate.GetNeedAbilityScore(formation, master, season, BattingOrderCode) == KivUtilityConstants.NeedAbilityMaxScore;
    }

    bool IsFit(PlayerResponseEntity master)
    {
        // The ranges rely on the order of the enum's members. A pitcher fits only slots from
        // STARTER_1 to CLOSER, a fielder only those from REGULAR_1ST to REGULAR_9TH.
        if (master.FieldCode == eFieldCode.PITCHER)
            return BattingOrderCode is >= eBattingOrderCode.STARTER_1 and <= eBattingOrderCode.CLOSER
                && master.PitchMatchMap.GetValueOrDefault(ConformityRate.RoleOf(BattingOrderCode))
                    ?.ParameterMatchCode == eParameterMatchCode.EXPERT;
        // A batter has to be an expert both in the position and in the place in the order; one
        // alone isn't enough.
        return BattingOrderCode is >= eBattingOrderCode.REGULAR_1ST and <= eBattingOrderCode.REGULAR_9TH
            && master.PositionMatchMap.GetValueOrDefault(PositionCode)?.ParameterMatchCode == eParameterMatchCode.EXPERT
            && master.BattingOrderMatchMap.GetValueOrDefault(BattingOrderCode)?.ParameterMatchCode == eParameterMatchCode.EXPERT;
    }
}
