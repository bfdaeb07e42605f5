/*
 * Turns rewards into icon names, colours and a finished line of rich text. GetRewardContentStr
 * joins the pieces: it asks for the colour and the icon by reward kind, looks up the player or
 * formation in the master data when the kind needs it, and writes the icon as a name between
 * colons. RarityNumber, shared with the rest of the class, supplies the number in the icons of
 * player cards.
 */
using System.Globalization;
using Kiv.Protocol;

namespace Kiv.Client.Data;

public static partial class ConvertFromDefine
{
    /// <summary>Names of icons inside a text, which are shorter than those of the sprites.</summary>
    public static string GetRewardImageName(eRewardKindCode code, eCardRarityCode cardRarityCode) => code switch
    {
        eRewardKindCode.CRYSTAL => "crystal",
        eRewardKindCode.GOLD => "gold",
        eRewardKindCode.PLAYER => RarityNumber(cardRarityCode) is { } number ? "rank" + number : "",
        eRewardKindCode.TROPHY => "trophy",
        eRewardKindCode.TRAINING_POINT => "training_02",
        _ => "",
    };

    /// <summary>
    /// These are full sprite names, not the short ones for use inside a text. Both single player
    /// rewards share one picture, while the two packs have their own.
    /// </summary>
    public static string GetRewardImageName(eInviteFriendRewardKindCode kind) => kind switch
    {
        eInviteFriendRewardKindCode.CRYSTAL => "UI_icon_crystal_bonus",
        eInviteFriendRewardKindCode.GOLD => "UI_icon_gold_bonus",
        eInviteFriendRewardKindCode.PLAYER_PACK_SUPER_RARE => "UI_icon_pack_03",
        eInviteFriendRewardKindCode.PLAYER_PACK_ULTRA_RARE => "UI_icon_pack_04",
        eInviteFriendRewardKindCode.PLAYER_SUPER_RARE or eInviteFriendRewardKindCode.PLAYER_ULTRA_RARE => "UI_icon_pack_bonus",
        _ => "",
    };

    /// <summary>
    /// Kinds without a colour of their own are white.
    /// </summary>
    public static string GetRewardColorCodeStr(eRewardKindCode code) => code switch
    {
        eRewardKindCode.CRYSTAL => "#00B104FF",
        eRewardKindCode.GOLD => "#E6B905FF",
        eRewardKindCode.TRAINING_POINT => "#1291d2FF",
        _ => "#FFFFFFFF",
    };

    /// <summary>One reward as a line of rich text with its icon.</summary>
    public static string GetRewardContentStr(eRewardKindCode code, int rewardAmount, string contentName, int id)
    {
        if (code == eRewardKindCode.INVALID)
            return "";
        var color = GetRewardColorCodeStr(code);
        // The invariant culture keeps the comma on any system: 12000 becomes "12,000".
        var amount = rewardAmount.ToString("N0", CultureInfo.InvariantCulture);
        // Looked up for PLAYER alone, the one kind whose icon depends on rarity; the PLAYER line
        // below relies on this card.
        var card = code == eRewardKindCode.PLAYER ? MasterDataModelUtility.GetPlayerMasterById(id) : null;
        var icon = GetRewardImageName(code, card?.CardRarityCode ?? eCardRarityCode.INVALID);
        // GOLD with 1500 gives "<color=#E6B905FF> :gold: 1,500</color>" and a line break; only the
        // first two arms end with one. An ITEM shows its count from 2 upwards, as in "×3". It has
        // no icon, so its line starts with "::", which is cut out at the end.
        var line = code switch
        {
            eRewardKindCode.CRYSTAL or eRewardKindCode.GOLD or eRewardKindCode.TROPHY or eRewardKindCode.TRAINING_POINT =>
                $"<color={color}> :{icon}: {amount}</color>\n",
            eRewardKindCode.PLAYER => $"<color={color}>:{icon}: {card!.DisplayName1}</color>\n",
            eRewardKindCode.FORMATION =>
                $"<color={color}>:{icon}: {MasterDataModelUtility.GetFormationMasterById(id).FormationName}</color>",
            eRewardKindCode.PLAYER_PACK or eRewardKindCode.EMBLEM or eRewardKindCode.PACKBOX_PACK =>
                $"<color={color}>:{icon}: {contentName}</color>",
            eRewardKindCode.AGENT_POINT => $"<color={color}>:{icon}: {amount}pt</color>",
            eRewardKindCode.ITEM => $"<color={color}>:{icon}: {contentName}{(rewardAmount < 2 ? "" : $"×{rewardAmount}")}</color>",
            _ => $"<color={color}>:{icon}: {amount}</color>",
        };
        // What has no icon leaves an empty token behind.
        return line.Replace("::", "");
    }
}
