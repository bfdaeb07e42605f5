/*
 * Numbers the traits of players and their cards, from rarity and position to club and skill. Order
 * matters beyond the names, because FieldedBy computes positions by arithmetic and casts the
 * result to ePositionCode. Lists with INVALID = -1 start their real members at 0, and those
 * without it have no member for a missing value.
 */
namespace Kiv.Protocol;

public enum eCardRarityCode
{
    INVALID = -1, NORMAL, RARE, SUPER_RARE, ULTRA_RARE, LP,
}

public enum ePlayerVersionCode
{
    INVALID = -1, VERSION_2017, VERSION_2018, VERSION_2019, VERSION_2020,
}

public enum VariationType
{
    /// <summary>
    /// MAX is 11, the number of variations before it, so it stays right only while it is last and
    /// the others are unnumbered.
    /// </summary>
    Year2017, Year2018, Year2019, LP, Classic, Awakening, Especially, Spread, Golden, Phantasmal, Benefit, MAX,
}

/// <summary>Exactly the PITCHER cards are pitchers; every other value, unknown ones too, is a fielder.</summary>
public enum eFieldCode
{
    INVALID = -1, PITCHER, CATCHER, INFIELDER, OUTFIELDER, DH,
}

/// <summary>The fielding positions in scoring order.</summary>
public enum ePositionCode
{
    /// <summary>
    /// FieldedBy relies on P = 0 to RF = 8 and on LF, CF, RF being neighbours. HIT_SS is 14, and 14
    /// % 9 = 5 gives SS; DOUBLE_CF lies 1 after DOUBLE_LF, and LF + 1 gives CF.
    /// </summary>
    INVALID = -1, P, C, FB, SB, TB, SS, LF, CF, RF, DH,
}

public enum eHandedTypeCode
{
    INVALID = -1, RIGHT, LEFT, BOTH,
}

public enum eBattingFormCode
{
    INVALID = -1, STANDARD, OPEN_STANCE, UPRIGHT, CROUCHING, SWAYING, BUNT_FAKE, ONE_LEG,
}

public enum ePitchingFormCode
{
    INVALID = -1, OVERARM, THREE_QUARTER, SIDEARM, UNDERARM,
}

public enum eBallTypeCode
{
    INVALID = -1, STRAIGHT, CURVE, SLIDER, SHOOT, SINKER, SCREW, CHANGEUP, FORK,
}

public enum eLicenseCode
{
    INVALID = -1, NO_LICENSE, UNDER_LICENSE,
}

/// <summary>The professional clubs; the two leagues group them in the conditions of combinations.</summary>
public enum eModelTeamCode
{
    INVALID = -1,
    [Alias("青凪シーガルズ")] TEAM_01,
    [Alias("緋ヶ峰フレイムス")] TEAM_02,
    [Alias("翠川カワセミーズ")] TEAM_03,
    [Alias("黒鉄レイヴンズ")] TEAM_04,
    [Alias("紫峰グリフォンズ")] TEAM_05,
    [Alias("碧浜オルカス")] TEAM_06,
    [Alias("橙野フォクシーズ")] TEAM_07,
    [Alias("葡萄坂ナイツ")] TEAM_08,
    [Alias("若葉台ホーネッツ")] TEAM_09,
    [Alias("氷ヶ沢ウルヴス")] TEAM_10,
    [Alias("深瀬シャークス")] TEAM_11,
    [Alias("樫森グリズリーズ")] TEAM_12,
    [Alias("藍原ペガサス")] TEAM_13,
    /// <summary>
    /// TEAM_01 is 0 and TEAM_13 is 12, one less than the names say; the leagues follow OTHERS as
    /// 101 and 102. These three have no alias, so GetAlias returns their names.
    /// </summary>
    OTHERS = 100, LEAGUE_A, LEAGUE_B,
}

public enum ePlayerStatus
{
    Meet, Fielding, Power, Run, Arm, Speed, BreakingBall, Control, Stamina, PitcherFielding,
}

public enum eSkillRarityCode
{
    INVALID = -1, NORMAL, RARE,
}

public enum eSkillDistributionKindCode
{
    NORMAL, LIMIT,
}

public enum eSkillLearnScopeTypeCode
{
    INVALID = -1, NORMAL_ONLY, LIMIT_INCLUDE,
}

public enum eAlbumRegisteredCode
{
    INVALID = -1, REGISTERED, UNREGISTERED,
}

public enum eDisplayActive
{
    None, Fielder, Pitcher,
}
