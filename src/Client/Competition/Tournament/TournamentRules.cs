/*
 * Puts a tournament's entry conditions into words and tests the own team against the same
 * conditions. The Get methods build the texts for league, formation, players and fee, and the
 * Check methods answer yes or no from the deck stored under CONVENTION and the team's cards.
 * Limits use open ends: a negative league rank or rarity, or a card count of zero or less, sets no
 * bound. Texts and checks read these ends separately, so a change to one side needs the same
 * change on the other.
 */
using System.Globalization;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>
/// What a tournament asks of those who enter, in words, and whether the own tournament team answers to it. The server has the last word.
/// </summary>
public static class TournamentRules
{
    const string None = "条件なし";

    // ---- in words

    public static string GetConditionLeagueText(eLeagueRankCode min, eLeagueRankCode max) => (min, max) switch
    {
        ( < 0, < 0) => None,
        ( < 0, _) => $"{Name(max)}以下",
        (_, < 0) => $"{Name(min)}以上",
        _ when min == max => Name(min),
        _ => $"{Name(min)}以上〜{Name(max)}以下",
    };

    /// <summary>
    /// Names the formation only when there is exactly one. Several are merely announced as a
    /// restriction.
    /// </summary>
    public static string GetConditionOrderText(EcSectionInfoResponseEntity section) => section.ConditionFormationIdList switch
    {
        null or [] => None,
        [var one] => MasterDataModelUtility.GetFormationMasterById(one).FormationName,
        _ => "オーダー指定あり",
    };

    /// <summary>
    /// A description supplied with the section takes precedence over the general wording for its
    /// rule type.
    /// </summary>
    public static string GetConditionPlayerText(EcSectionInfoResponseEntity section) =>
        section.ConditionPlayerRuleDescription != "" ? section.ConditionPlayerRuleDescription
        : section.ConditionPlayerRuleType switch
        {
            eConventionPlayerRuleTypeCode.CARD_RARITY => "レアリティ指定あり",
            eConventionPlayerRuleTypeCode.PLAYER or eConventionPlayerRuleTypeCode.PLAYER_KNOWLEDGE => "選手 指定あり",
            _ => None,
        };

    public static string GetPriceText(EcSectionInfoResponseEntity section) => section.ConventionEntryFeeTypeCode switch
    {
        eConventionEntryFeeTypeCode.GOLD => string.Format(CultureInfo.InvariantCulture, KivTextConstants.ColoredGold, section.EntryFeeNum),
        eConventionEntryFeeTypeCode.CRYSTAL =>
            string.Format(CultureInfo.InvariantCulture, KivTextConstants.ColoredCrystal, section.EntryFeeNum),
        _ => "なし",
    };

    /// <summary>
    /// Says the fee is paid only if there is a fee and the team's status is neither INVALID nor
    /// CANCEL. Otherwise it is the plain heading for the fee.
    /// </summary>
    public static string GetPriceTitleText(EcSectionInfoResponseEntity section) =>
        section.ConventionEntryFeeTypeCode != eConventionEntryFeeTypeCode.FREE
        && section.EcTeamStatusCode is not (eEcTeamStatusCode.INVALID or eEcTeamStatusCode.CANCEL) ? "支払い済" : "参加費";

    public static string GetPlayerConditionMessage(EcSectionInfoResponseEntity section)
    {
        var (min, max) = (section.ConditionMinCard, section.ConditionMaxCard);
        // Must agree with GetPlayerConditionCheck. Minimum 3 and maximum 0 reads as three or more,
        // 0 and 3 as three or fewer, 3 and 3 as exactly three, and 0 and 0 as at least one.
        var count = (min, max) switch
        {
            ( <= 0, <= 0) => "1人以上",
            (_, <= 0) => $"{min}人以上",
            ( <= 0, _) => $"{max}人以下",
            _ when min == max => $"{min}人",
            _ => $"{min}〜{max}人",
        };
        return section.ConditionPlayerRuleType switch
        {
            eConventionPlayerRuleTypeCode.PLAYER or eConventionPlayerRuleTypeCode.PLAYER_KNOWLEDGE =>
                $"下記選手の中からチームに{count}が条件です\n\n{PlayerList(section)}",
            eConventionPlayerRuleTypeCode.CARD_RARITY => $"{RarityText(section)}の選手は{count}が条件です",
            _ => "",
        };
    }

    // ---- the own team

    /// <summary>An end that is not named is open.</summary>
    public static bool CheckConditionLeagueRank(EcSectionInfoResponseEntity section, eLeagueRankCode own) =>
        own >= section.ConditionMinLeagueRankCode && (section.ConditionMaxLeagueRankCode < 0 || own <= section.ConditionMaxLeagueRankCode);

    /// <summary>
    /// Without named formations even a team that has no tournament deck passes. With them, a
    /// missing deck fails.
    /// </summary>
    public static bool CheckConditionOrder(EcSectionInfoResponseEntity section) =>
        section.ConditionFormationIdList is null or [] || Deck is { } deck && section.ConditionFormationIdList.Contains(deck.FormationId);

    public static bool CheckConditionPlayer(EcSectionInfoResponseEntity section)
    {
        // Settled before the deck is looked up, so a tournament without a player rule accepts a
        // team that has no deck.
        if (section.ConditionPlayerRuleType is eConventionPlayerRuleTypeCode.NONE or eConventionPlayerRuleTypeCode.INVALID)
            return true;
        if (Deck is not { } deck)
            return false;
        // Holds the ids of the team's own cards, not catalogue ids. Fielders in reserve count as
        // playing too.
        HashSet<long> playing = [.. deck.startingFielderIdList, .. deck.startingPitcherIdList, .. deck.reserveFielderIdList];
        var (lowest, highest) = Rarities(section);
        // Goes from the team's cards in the deck to their catalogue entries and counts those that
        // fit. Two cards with the same catalogue entry count as two.
        var fitting = TeamDataModel.FielderTeamPlayerCollection.Concat(TeamDataModel.PitcherTeamPlayerCollection)
            .Where(card => playing.Contains(card.UniquePlayerId)).Select(card => MasterDataModelUtility.GetPlayerMasterById(card.PlayerId))
            .Count(card => section.ConditionPlayerRuleType switch
            {
                eConventionPlayerRuleTypeCode.PLAYER_KNOWLEDGE => section.ConditionPlayerKnowledgeIdList.Contains(card.PlayerKnowledgeId),
                eConventionPlayerRuleTypeCode.PLAYER => section.ConditionPlayerIdList.Contains(card.PlayerId),
                eConventionPlayerRuleTypeCode.CARD_RARITY => card.CardRarityCode >= lowest && card.CardRarityCode <= highest,
                _ => false,
            });
        // The first test turns away rule types coded above PLAYER_KNOWLEDGE. The count alone would
        // not: an unknown type fits no card, and a count of 0 passes a minimum of 0 with a maximum
        // of 3.
        return section.ConditionPlayerRuleType <= eConventionPlayerRuleTypeCode.PLAYER_KNOWLEDGE
            && GetPlayerConditionCheck(fitting, section.ConditionMinCard, section.ConditionMaxCard);
    }

    /// <summary>Without any number one card is enough.</summary>
    public static bool GetPlayerConditionCheck(int count, int min, int max) =>
        min <= 0 && max <= 0 ? count >= 1 : count >= min && (max <= 0 || count <= max);

    /// <summary>
    /// Looked up afresh at each use, so the checks follow changes to the deck. It comes from the
    /// team's data and not from the deck list in TournamentDataModel.
    /// </summary>
    static TeamDeckResponseEntity? Deck =>
        TeamDataModel.TeamDeckDictionary.TryGetValue((int)eDeckCode.CONVENTION, out var deck) ? deck.Value : null;

    static string Name(eLeagueRankCode rank) => ConvertFromDefine.GetLeagueRankName(rank);

    /// <summary>
    /// Replaces an open end by NORMAL or LP, so that the text and the check work with the same
    /// closed range.
    /// </summary>
    static (eCardRarityCode Lowest, eCardRarityCode Highest) Rarities(EcSectionInfoResponseEntity section) => (
        section.ConditionMinCardRarity < 0 ? eCardRarityCode.NORMAL : section.ConditionMinCardRarity,
        section.ConditionMaxCardRarity < 0 ? eCardRarityCode.LP : section.ConditionMaxCardRarity);

    /// <summary>
    /// Writes rarities as image names between colons, one when both ends are equal and otherwise a
    /// range.
    /// </summary>
    static string RarityText(EcSectionInfoResponseEntity section)
    {
        var (lowest, highest) = Rarities(section);
        var from = $":{ConvertFromDefine.GetRarityCodeImage(lowest)}:";
        return lowest == highest ? from : $"{from}〜:{ConvertFromDefine.GetRarityCodeImage(highest)}:";
    }

    /// <summary>
    /// Searches the whole catalogue, not the team's cards. One knowledge id can bring in several
    /// cards, and sorting by PlayerId gives the lines a fixed order.
    /// </summary>
    static string PlayerList(EcSectionInfoResponseEntity section) => string.Concat(MasterDataModel.PlayerDictionary.Values
        .Where(card => section.ConditionPlayerRuleType == eConventionPlayerRuleTypeCode.PLAYER
            ? section.ConditionPlayerIdList.Contains(card.PlayerId)
            : section.ConditionPlayerKnowledgeIdList.Contains(card.PlayerKnowledgeId))
        .OrderBy(card => card.PlayerId)
        .Select(card => $"  :{ConvertFromDefine.GetRarityCodeImage(card.CardRarityCode)}: {card.DisplayName1} （No.{card.PlayerId}）\n"));
}
