/*
 * Holds the codes of leagues and seasons together with the Japanese texts under which some of them
 * are shown. The texts are attributes on the members: GetAlias reads Alias and GetStringValue
 * reads StringValue, both by looking up the field that bears the value's name. The two attributes
 * are not interchangeable, so a member marked with one gives the other method nothing to find.
 */
namespace Kiv.Protocol;

/// <summary>
/// Ranks ascend from BEGINNER = 0 to LEGEND = 6, so a greater number is a higher rank. INVALID has
/// no alias, and GetAlias falls back to its name.
/// </summary>
public enum eLeagueRankCode
{
    INVALID = -1,
    [Alias("ルーキー")] BEGINNER,
    [Alias("ブロンズ")] BRONZE,
    [Alias("シルバー")] SILVER,
    [Alias("ゴールド")] GOLD,
    [Alias("プラチナ")] PLATINUM,
    [Alias("ダイアモンド")] DIAMOND,
    [Alias("レジェンド")] LEGEND,
}

/// <summary>
/// CLOSE is 0 and OPEN is 1 here, while eEcLeagueStatusCode has OPEN = 0 and CLOSE = 2; a number
/// must not be carried from one to the other.
/// </summary>
public enum eLeagueStatusCode
{
    INVALID = -1, CLOSE, OPEN,
}

public enum eSeasonTypeCode
{
    INVALID = -1, NOW, LAST,
}

public enum eRankingSwingCode
{
    INVALID = -1, UP, DOWN, EVEN, NONE,
}

/// <summary>
/// There is no INVALID, so an unset value means NowSeason.
/// </summary>
public enum eSeasonState
{
    NowSeason, LastSeason, TotalSeason, Tournament,
}

public enum eLeagueScorePartsCode
{
    /// <summary>
    /// The explicit -1 makes Win 0, so an unset field reads as Win and not as Default.
    /// </summary>
    [Alias("")] Default = -1,
    [Alias("勝")] Win,
    [Alias("負")] Lose,
    [Alias("分")] Draw,
    [Alias("勝率")] WinAverage,
    [Alias("差")] GameBehind,
    [Alias("得点")] FielderR,
    [Alias("失点")] PitcherR,
    [Alias("打率")] BattingAverage,
    [Alias("防御率")] EarnedRunAverage,
    [Alias("本塁打")] HomeRun,
    [Alias("盗塁")] StolenBases,
    [Alias("奪三振")] StrikeOuts,
    [Alias("安打")] Hit,
    [Alias("打点")] Rbi,
}

public enum eSeasonDetailFielderEnum
{
    /// <summary>
    /// None takes 0 and has no StringValue, so GetStringValue returns null for it and the rows
    /// start at FielderGames = 1.
    /// </summary>
    None,
    [StringValue("試合")] FielderGames,
    [StringValue("打席")] FielderTpa,
    [StringValue("打数")] FielderAb,
    [StringValue("得点")] FielderR,
    [StringValue("安打")] FielderH,
    [StringValue("二塁打")] Fielder2b,
    [StringValue("三塁打")] Fielder3b,
    [StringValue("本塁打")] FielderHr,
    [StringValue("打点")] FielderRbi,
    [StringValue("三振")] FielderSo,
    [StringValue("四球")] FielderBb,
    [StringValue("死球")] FielderHbp,
    [StringValue("")] FielderIbb,
    [StringValue("犠打")] FielderSh,
    [StringValue("犠飛")] FielderSf,
    [StringValue("盗塁")] FielderSb,
    [StringValue("盗塁刺")] FielderA,
    [StringValue("併殺打")] FielderGidp,
    [StringValue("失策")] FielderE,
    [StringValue("打率")] FielderBar,
    [StringValue("出塁率")] FielderBr,
    [StringValue("長打率")] FielderLhr,
}

public enum eSeasonDetailPitcherEnum
{
    None,
    [StringValue("登板")] PitcherGp,
    [StringValue("完投")] PitcherCg,
    [StringValue("完封")] PitcherSho,
    [StringValue("勝利")] PitcherW,
    [StringValue("敗戦")] PitcherL,
    [StringValue("ホールド")] PitcherHld,
    [StringValue("セーブ")] PitcherSv,
    [StringValue("打者")] PitcherPa,
    [StringValue("投球回")] PitcherIp,
    [StringValue("被安打")] PitcherH,
    [StringValue("被本塁打")] PitcherHr,
    [StringValue("奪三振")] PitcherSo,
    [StringValue("与四球")] PitcherBb,
    [StringValue("与死球")] PitcherHbp,
    [StringValue("失点")] PitcherR,
    [StringValue("自責点")] PitcherEr,
    [StringValue("防御率")] PitcherErar,
    [StringValue("勝率")] PitcherWr,
    [StringValue("暴投")] PitcherWp,
}
