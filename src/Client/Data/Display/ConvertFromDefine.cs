/*
 * Maps codes to display texts and sprite names, mostly by one switch per code. A code without an
 * entry gives an empty text or null, and where it counts as an error it passes through Wrong,
 * which logs it first. Numbered sprites and some names depend on the numeric order of the enums,
 * through range checks and the code's number plus one. Hit and out names are read by code number
 * from two tables that Plays fills when the class is first used.
 */
using System.Globalization;
using Kiv.Client.Competition;
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>Codes of the protocol as the screens show them: texts, names of sprites, colours.</summary>
public static partial class ConvertFromDefine
{
    /// <summary>
    /// The nine fielders in scoring order, from pitcher to right field. The first six are battery
    /// and infield, the last three the outfield; Plays cuts its ranges by these places.
    /// </summary>
    const string Fielders = "投捕一二三遊左中右";

    /// <summary>
    /// The place in this list is the number of the eHitTypeCode, so order and length must follow
    /// that enum. Places 0 to 8 are "失", 9 to 17 "安", then three each for "二", "三" and "本"; 18 is
    /// "左二" and 27 "四球".
    /// </summary>
    static readonly string[] Hits =
    [
        .. Plays("失"), .. Plays("安"), .. Plays("二", from: 6), .. Plays("三", from: 6), .. Plays("本", from: 6), "四球", "死球", "敬遠",
    ];

    /// <summary>
    /// Read by the number of the eOutTypeCode in the same way: 0 and 1 are the strikeouts, 2 is
    /// "投ゴ", 8 "投直" and 50 "左犠飛". An entry put in the middle would shift all names after it.
    /// </summary>
    static readonly string[] Outs =
    [
        "空振三振", "見逃三振", .. Plays("ゴ", to: 6), .. Plays("直"), .. Plays("飛"), .. Plays("邪"), .. Plays("併"), .. Plays("犠", to: 6),
        .. Plays("犠飛", from: 6),
    ];

    public enum eUIBtnBG { Yellow, Red, White, Gray }

    /// <summary>Followed by "_on" or "_off".</summary>
    public static string GetFooterTypeImageName(FooterIcon.eFooterType footerType) =>
        $"UI_icon_menu_{footerType.ToString().ToLowerInvariant()}";

    /// <summary>"{0}" stands for what the text is.</summary>
    public static string GetWarningStr(BaseStringChangeDialog.eWarningState warningState) => warningState switch
    {
        BaseStringChangeDialog.eWarningState.NotInput => "{0}が入力されていません",
        BaseStringChangeDialog.eWarningState.NotChangeStrValue => "{0}が変更されていません",
        BaseStringChangeDialog.eWarningState.HavedBanWordName
            or BaseStringChangeDialog.eWarningState.HavedBanWordComment => "禁止ワードが含まれています",
        BaseStringChangeDialog.eWarningState.LengthOver => "文字数が超過しています",
        BaseStringChangeDialog.eWarningState.ChangeCountOver => "変更回数を超過しました",
        _ => "",
    };

    // ---- players

    public static string? GetConditionSpriteName(eCondCode cond) => cond switch
    {
        eCondCode.WORST => "UI_icon_condition_05",
        eCondCode.BAD => "UI_icon_condition_04",
        eCondCode.NORMAL => "UI_icon_condition_03",
        eCondCode.GOOD => "UI_icon_condition_02",
        eCondCode.BEST => "UI_icon_condition_01",
        _ => null,
    };

    /// <summary>
    /// INVALID is logged as an error, while a position that is merely not listed gives null in
    /// silence. The sprite and arm lookups below keep the same difference.
    /// </summary>
    public static string? GetFielderSpriteName(ePositionCode position) => position switch
    {
        ePositionCode.C => "UI_icon_position_catcher",
        ePositionCode.FB => "UI_icon_position_first",
        ePositionCode.SB => "UI_icon_position_second",
        ePositionCode.TB => "UI_icon_position_third",
        ePositionCode.SS => "UI_icon_position_short",
        ePositionCode.LF => "UI_icon_position_left",
        ePositionCode.CF => "UI_icon_position_center",
        ePositionCode.RF => "UI_icon_position_right",
        ePositionCode.DH => "UI_icon_position_dh",
        ePositionCode.INVALID => Wrong(),
        _ => null,
    };

    public static string GetPinchHitterSpriteName() => "UI_icon_position_pinchhitter";

    /// <summary>
    /// Relies on the nine regular places standing side by side in the enum; a code put between them
    /// would count as a starter too.
    /// </summary>
    public static bool IsStaringFielder(eBattingOrderCode battinfOrder) =>
        battinfOrder is >= eBattingOrderCode.REGULAR_1ST and <= eBattingOrderCode.REGULAR_9TH;

    /// <summary>
    /// The sprite shows the role, not the place within it: all three starters look alike. The
    /// batting places of fielders give null without a log.
    /// </summary>
    public static string? GetPitcherSpriteName(eBattingOrderCode position) => position switch
    {
        eBattingOrderCode.STARTER_1 or eBattingOrderCode.STARTER_2 or eBattingOrderCode.STARTER_3 => "UI_icon_position_starter",
        eBattingOrderCode.SET_UPPER_1 or eBattingOrderCode.SET_UPPER_2 or eBattingOrderCode.SET_UPPER_3 => "UI_icon_position_setupper",
        eBattingOrderCode.CLOSER => "UI_icon_position_closer",
        eBattingOrderCode.INVALID => Wrong(),
        _ => null,
    };

    /// <summary>
    /// For the broad groups of the field, not single positions; only DH shares its sprite with
    /// GetFielderSpriteName.
    /// </summary>
    public static string? GetFieldSpriteName(eFieldCode fieldType) => fieldType switch
    {
        eFieldCode.PITCHER => "UI_icon_position_01",
        eFieldCode.CATCHER => "UI_icon_position_02",
        eFieldCode.INFIELDER => "UI_icon_position_03",
        eFieldCode.OUTFIELDER => "UI_icon_position_04",
        eFieldCode.DH => "UI_icon_position_dh",
        eFieldCode.INVALID => Wrong(),
        _ => null,
    };

    public static string? GetDominantArmName(eHandedTypeCode handType) => handType switch
    {
        eHandedTypeCode.RIGHT => "右",
        eHandedTypeCode.LEFT => "左",
        eHandedTypeCode.BOTH => "両",
        eHandedTypeCode.INVALID => Wrong(),
        _ => null,
    };

    /// <summary>
    /// RIGHT gives "右打". Without a known hand the result is null, not a lone "打".
    /// </summary>
    public static string? GetBattingDominantArmName(eHandedTypeCode handType) =>
        GetDominantArmName(handType) is { } hand ? hand + "打" : null;

    /// <summary>
    /// The same for throwing: LEFT gives "左投".
    /// </summary>
    public static string? GetPitchingDominantArmName(eHandedTypeCode handType) =>
        GetDominantArmName(handType) is { } hand ? hand + "投" : null;

    /// <summary>
    /// Fielding and PitcherFielding share one text, so a status cannot be found again from its
    /// name.
    /// </summary>
    public static string GetPlayerStatusName(ePlayerStatus status) => status switch
    {
        ePlayerStatus.Meet => "ミート",
        ePlayerStatus.Fielding => "守備",
        ePlayerStatus.Power => "パワー",
        ePlayerStatus.Run => "走力",
        ePlayerStatus.Arm => "肩力",
        ePlayerStatus.Speed => "投球",
        ePlayerStatus.BreakingBall => "変化球",
        ePlayerStatus.Control => "制球",
        ePlayerStatus.Stamina => "スタミナ",
        ePlayerStatus.PitcherFielding => "守備",
        _ => "",
    };

    /// <summary>
    /// An unknown rarity gives an empty text and no log, which GetLegendAgentCardCategoryName
    /// relies on when it casts its own codes to this enum.
    /// </summary>
    public static string GetRarityCodeName(eCardRarityCode code) => code switch
    {
        eCardRarityCode.NORMAL => "N",
        eCardRarityCode.RARE => "R",
        eCardRarityCode.SUPER_RARE => "SR",
        eCardRarityCode.ULTRA_RARE => "UR",
        eCardRarityCode.LP => "LP",
        _ => "",
    };

    /// <summary>
    /// Empty outside NORMAL to LP, where RarityNumber gives null.
    /// </summary>
    public static string GetRarityCodeImage(eCardRarityCode code) => RarityNumber(code) is { } number ? "UI_icon_rank" + number : "";

    /// <summary>Those with a bonus in skills are called like the others of their rank.</summary>
    public static string GetLegendAgentCardCategoryName(eLegendAgentCardCategoryCode code) => code switch
    {
        eLegendAgentCardCategoryCode.SKILL_BONUS_SUPER_RARE => "SR",
        eLegendAgentCardCategoryCode.SKILL_BONUS_ULTRA_RARE => "UR",
        _ => GetRarityCodeName((eCardRarityCode)(int)code),
    };

    /// <summary>
    /// Sprites count one higher than the codes: code number 4 gives
    /// "UI_icon_ModelTeamCode_team_05". The range check keeps names of sprites for other codes from
    /// being made up.
    /// </summary>
    public static string GetModelTeamCodeImage(eModelTeamCode code) =>
        code is >= eModelTeamCode.TEAM_01 and <= eModelTeamCode.TEAM_13 ? $"UI_icon_ModelTeamCode_team_{(int)code + 1:D2}" : "";

    /// <summary>Of a card whose player is known; the others' backs are all alike.</summary>
    public static string GetCardBackImage(eModelTeamCode code) =>
        code is >= eModelTeamCode.TEAM_01 and <= eModelTeamCode.TEAM_13 ? $"UI_card_back_team_{(int)code + 1:D2}" : "UI_card_back";

    /// <summary>
    /// The alias is asked for only inside the range of teams; other codes have an empty name.
    /// </summary>
    public static string GetModelTeamName(eModelTeamCode code) =>
        code is >= eModelTeamCode.TEAM_01 and <= eModelTeamCode.TEAM_13 ? code.GetAlias() : "";

    // ---- matches

    public static string? GetHomeResultImageName(eMatchResultCode result) => result switch
    {
        eMatchResultCode.WIN => "UI_text_results_win",
        eMatchResultCode.LOSE => "UI_text_results_lose",
        eMatchResultCode.DRAW => "UI_text_results_draw",
        _ => Wrong(),
    };

    /// <summary>
    /// Takes the result of the home side and shows it from the other: a home WIN gives the picture
    /// for a loss. A result already turned by GetAwayResultCode would be turned back here.
    /// </summary>
    public static string? GetAwayResultImageName(eMatchResultCode result) => result switch
    {
        eMatchResultCode.WIN => "UI_text_results_lose",
        eMatchResultCode.LOSE => "UI_text_results_win",
        eMatchResultCode.DRAW => "UI_text_results_draw",
        _ => Wrong(),
    };

    /// <summary>
    /// Swaps WIN and LOSE and leaves DRAW as it is; anything else is logged and comes back as
    /// INVALID.
    /// </summary>
    public static eMatchResultCode GetAwayResultCode(eMatchResultCode homeResult)
    {
        switch (homeResult)
        {
            case eMatchResultCode.WIN: return eMatchResultCode.LOSE;
            case eMatchResultCode.LOSE: return eMatchResultCode.WIN;
            case eMatchResultCode.DRAW: return eMatchResultCode.DRAW;
            default:
                // Called for its log alone, since the null it returns is no result code.
                Wrong();
                return eMatchResultCode.INVALID;
        }
    }

    /// <summary>
    /// A number below zero or past the end of the table gives an empty text instead of an
    /// exception.
    /// </summary>
    public static string GetHitTypeCodeName(eHitTypeCode code) => Hits.ElementAtOrDefault((int)code) ?? "";

    /// <summary>
    /// Guarded like the hits: the last name, "右犠飛", stands at 52, and 53 gives an empty text.
    /// </summary>
    public static string GetOutTypeCodeName(eOutTypeCode code) => Outs.ElementAtOrDefault((int)code) ?? "";

    // ---- leagues and clubs

    public static string GetRankingWord(PersonalRanking.eRankingType type) => type switch
    {
        PersonalRanking.eRankingType.BattingAverage => "打率",
        PersonalRanking.eRankingType.HomeRun => "本塁打",
        PersonalRanking.eRankingType.RunsScored => "打点",
        PersonalRanking.eRankingType.StolenBases => "盗塁",
        PersonalRanking.eRankingType.EarnedRunAverage => "防御率",
        PersonalRanking.eRankingType.Wins => "勝利",
        PersonalRanking.eRankingType.Saves => "セーブ",
        PersonalRanking.eRankingType.StrikeOuts => "奪三振",
        _ => Wrong() ?? "",
    };

    /// <summary>
    /// Wrong returns null after logging, so "??" turns an unknown rank into an empty text for
    /// callers that expect no null.
    /// </summary>
    public static string GetLeagueRankName(eLeagueRankCode leagueRankCode) =>
        leagueRankCode is >= eLeagueRankCode.BEGINNER and <= eLeagueRankCode.LEGEND
            ? leagueRankCode.GetAlias()
            : Wrong($"不明なeLeagueRankCode {leagueRankCode}") ?? "";

    /// <summary>
    /// The code's number plus one in two digits: 0 gives "UI_icon_rank_league01". There is no range
    /// check or log here.
    /// </summary>
    public static string GetLeagueRankImageName(eLeagueRankCode code) => $"UI_icon_rank_league{(int)code + 1:D2}";

    /// <summary>
    /// TOTAL shares the parts of WIN, and items without parts of their own fall back to Default
    /// without a log.
    /// </summary>
    public static eLeagueScorePartsCode GetLeagueScorePartsCode(eConventionItemTypeCode code) => code switch
    {
        eConventionItemTypeCode.WIN => eLeagueScorePartsCode.WinAverage,
        eConventionItemTypeCode.FIELDER_HR => eLeagueScorePartsCode.HomeRun,
        eConventionItemTypeCode.FIELDER_RBI => eLeagueScorePartsCode.Rbi,
        eConventionItemTypeCode.FIELDER_H => eLeagueScorePartsCode.Hit,
        eConventionItemTypeCode.FIELDER_SB => eLeagueScorePartsCode.StolenBases,
        eConventionItemTypeCode.PITCHER_SO => eLeagueScorePartsCode.StrikeOuts,
        eConventionItemTypeCode.TOTAL => eLeagueScorePartsCode.WinAverage,
        _ => eLeagueScorePartsCode.Default,
    };

    public static string GetClanPositionWord(eClubRoleTypeCode position) => position switch
    {
        eClubRoleTypeCode.LEADER => "L",
        eClubRoleTypeCode.SUB_LEADER => "S",
        eClubRoleTypeCode.EXPERT => "E",
        eClubRoleTypeCode.MEMBER => "M",
        _ => "",
    };

    /// <summary>
    /// The id decides, not the name: another team that bears the player's team name is still shown
    /// by name.
    /// </summary>
    public static string GetName(string teamName, long teamId) =>
        teamId == TeamDataModel.TeamId ? KivTextConstants.ClubMemberNameMe : string.Format(KivTextConstants.ClubMemberName, teamName);

    // ---- the rest

    public static string GetUIBtnBGImageName(eUIBtnBG btnBGState) => btnBGState switch
    {
        eUIBtnBG.Yellow => "UI_btn_01",
        eUIBtnBG.Red => "UI_btn_02",
        eUIBtnBG.White => "UI_btn_03",
        eUIBtnBG.Gray => "UI_btn_04",
        _ => "",
    };

    /// <summary>
    /// The distance from SUNDAY picks the letter, so the days must follow each other in the enum
    /// from Sunday to Saturday: two days after SUNDAY is "火曜日".
    /// </summary>
    public static string GetWeekName(DayOfWeekCode dayOfWeekCode) =>
        dayOfWeekCode is >= DayOfWeekCode.SUNDAY and <= DayOfWeekCode.SATURDAY
            ? "日月火水木金土"[dayOfWeekCode - DayOfWeekCode.SUNDAY] + "曜日"
            : "";

    /// <summary>
    /// The side matters for BOUGHT alone: the seller reads that the transfer is done, the buyer
    /// that the contract is. SIGN and CLOSE read the same.
    /// </summary>
    public static string GetTranserText(eTeamTransferPlayerStatusCode transferStatus, bool isSelling) => transferStatus switch
    {
        eTeamTransferPlayerStatusCode.REGIST => "移籍先を募集中です",
        eTeamTransferPlayerStatusCode.SIGN or eTeamTransferPlayerStatusCode.CLOSE => "契約金を受け取りました",
        eTeamTransferPlayerStatusCode.EXPIRE => "引き続き登録しますか？",
        eTeamTransferPlayerStatusCode.BOUGHT => isSelling ? "移籍が完了しています" : "入団契約が完了しています",
        eTeamTransferPlayerStatusCode.SOLD_OUT => "他のチームと契約済です",
        _ => "",
    };

    /// <summary>
    /// Code number 3 becomes "04". Null outside the range lets each caller choose what to show
    /// instead; the reward icons use it too.
    /// </summary>
    static string? RarityNumber(eCardRarityCode code) =>
        code is >= eCardRarityCode.NORMAL and <= eCardRarityCode.LP ? ((int)code + 1).ToString("D2", CultureInfo.InvariantCulture) : null;

    /// <summary>
    /// The end is not included: "to: 6" stops at "遊", and "from: 6" gives "左", "中" and "右".
    /// Plays("本", from: 6) thus makes "左本", "中本" and "右本".
    /// </summary>
    static IEnumerable<string> Plays(string play, int from = 0, int to = 9) => Fielders[from..to].Select(fielder => fielder + play);

    /// <summary>
    /// Logs and always returns null, typed as a text so that it can stand as an arm of a switch
    /// expression.
    /// </summary>
    static string? Wrong(string message = "不正な値です")
    {
        Debug.LogError(message);
        return null;
    }
}
