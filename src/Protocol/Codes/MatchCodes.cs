namespace Kiv.Protocol;

public enum eMatchTypeCode
{
    INVALID = -1, REGULAR, PRACTICE, TUTORIAL, EC,
}

public enum eRoundCode
{
    INVALID = -1, ROUND_1, ROUND_2, ROUND_3,
}

public enum eMatchResultCode
{
    INVALID = -1, WIN, LOSE, DRAW, BEFORE, AFTER, DURING, NONE = 99,
}

public enum eMatchStatusCode
{
    INVALID = -1, BEFORE, AFTER, AFTER2, TOTAL,
}

public enum eInningCode
{
    INVALID = -1, FIRST, SECOND, THIRD, FOURTH, FIFTH, SIXTH, SEVENTH, EIGHTH, NINTH,
}

public enum eHalfInningCode
{
    INVALID = -1, TOP, BOTTOM,
}

public enum eGameEventId
{
    PlayballStart, PlayballEnd, Commentary, PitcherStart, BatterStart, BatterChange, BatterOut, PinchHitter, ScoreGet,
    Change, Hit, BaseOnBalls, StolenBases, PlayingError, Sacrifice, HitByPitch,
}

public enum eCondCode
{
    INVALID = -1, WORST, BAD, NORMAL, GOOD, BEST,
}

/// <summary>How a batter reached base: an error of a fielder, a hit to a field, a walk or a hit by pitch.</summary>
public enum eHitTypeCode
{
    INVALID = -1, ERR_P, ERR_C, ERR_FB, ERR_SB, ERR_TB, ERR_SS, ERR_LF, ERR_CF, ERR_RF, HIT_P, HIT_C, HIT_FB, HIT_SB,
    HIT_TB, HIT_SS, HIT_LF, HIT_CF, HIT_RF, DOUBLE_LF, DOUBLE_CF, DOUBLE_RF, TRIPLE_LF, TRIPLE_CF, TRIPLE_RF, HR_LF,
    HR_CF, HR_RF, BB, HBP, IBB,
}

/// <summary>Two strike-outs, then the kind of the play with the fielder who made it.</summary>
public enum eOutTypeCode
{
    INVALID = -1, SWING_STRIKE, CALLED_STRIKE, GROUND_P, GROUND_C, GROUND_FB, GROUND_SB, GROUND_TB, GROUND_SS,
    LINER_P, LINER_C, LINER_FB, LINER_SB, LINER_TB, LINER_SS, LINER_LF, LINER_CF, LINER_RF, FLY_P, FLY_C, FLY_FB,
    FLY_SB, FLY_TB, FLY_SS, FLY_LF, FLY_CF, FLY_RF, FOUL_FLY_P, FOUL_FLY_C, FOUL_FLY_FB, FOUL_FLY_SB, FOUL_FLY_TB,
    FOUL_FLY_SS, FOUL_FLY_LF, FOUL_FLY_CF, FOUL_FLY_RF, DOBULE_PLAY_P, DOBULE_PLAY_C, DOBULE_PLAY_FB, DOBULE_PLAY_SB,
    DOBULE_PLAY_TB, DOBULE_PLAY_SS, DOBULE_PLAY_LF, DOBULE_PLAY_CF, DOBULE_PLAY_RF, SAC_P, SAC_C, SAC_FB, SAC_SB,
    SAC_TB, SAC_SS, SF_LF, SF_CF, SF_RF,
}

/// <summary>Whose ball it was, as the codes tell it.</summary>
public static class FieldedBy
{
    const int Fielders = 9, Outfielders = 3;

    /// <summary>A hit is nobody's but that of the field it goes to; a walk is the pitcher's.</summary>
    public static ePositionCode Fielder(this eHitTypeCode hit) => hit switch
    {
        < eHitTypeCode.DOUBLE_LF => (ePositionCode)((int)hit % Fielders),
        < eHitTypeCode.BB => ePositionCode.LF + (hit - eHitTypeCode.DOUBLE_LF) % Outfielders,
        _ => ePositionCode.P,
    };

    /// <summary>The catcher has a third strike.</summary>
    public static ePositionCode Fielder(this eOutTypeCode play) => play switch
    {
        < eOutTypeCode.GROUND_P => ePositionCode.C,
        < eOutTypeCode.LINER_P => (ePositionCode)(play - eOutTypeCode.GROUND_P),
        < eOutTypeCode.SAC_P => (ePositionCode)((play - eOutTypeCode.LINER_P) % Fielders),
        < eOutTypeCode.SF_LF => (ePositionCode)(play - eOutTypeCode.SAC_P),
        _ => ePositionCode.LF + (play - eOutTypeCode.SF_LF),
    };
}
