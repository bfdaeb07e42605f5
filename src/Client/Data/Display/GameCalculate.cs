/*
 * Computes win rate, batting average and earned run average from raw counts and writes them, games
 * behind and innings as text. The overloads of one name differ by argument: two ints give the
 * number, one float gives its text.
 */
using System.Globalization;

namespace Kiv.Client.Data;

/// <summary>The usual figures of baseball and how they are written. Innings are counted in outs.</summary>
public static class GameCalculate
{
    static readonly CultureInfo Plain = CultureInfo.InvariantCulture;

    public static float GetWinAverage(int win, int lose) => win + lose > 0 ? win / (float)(win + lose) : 0;

    public static float GetBattingAverage(int hit, int atBat) => atBat > 0 ? hit / (float)atBat : 0;

    /// <summary>-1 for runs without an out.</summary>
    public static float GetEarnedRunAverage(int earnedRun, int inningsPitched) =>
        inningsPitched > 0 ? (float)earnedRun * 9 * 3 / inningsPitched
        : earnedRun > 0 ? -1
        : 0;

    public static string GetWinAverage(float winAverage) => Rate(winAverage);

    public static string GetBattingAverage(float battingAverage) => Rate(battingAverage);

    /// <summary>
    /// A negative value marks runs without an out. Otherwise 2 runs in 20 outs are 2 * 27 / 20 =
    /// 2.7, written "2.70".
    /// </summary>
    public static string GetEarnedRunAverage(float earnedRunAverage) =>
        earnedRunAverage < 0 ? "―" : (MathF.Round(earnedRunAverage * 100) / 100).ToString("F2", Plain);

    public static string GetGameBehind(float gameBehind) => gameBehind.ToString("F1", Plain);

    /// <summary>
    /// 19 outs give "6 1/3" and 18 give "6". Below 3 the fraction stays, so 0 gives "0 0/3".
    /// </summary>
    public static string GetInningsPitched(int inningsPitched) =>
        inningsPitched < 3 || inningsPitched % 3 != 0 ? $"{inningsPitched / 3} {inningsPitched % 3}/3" : $"{inningsPitched / 3}";

    /// <summary>
    /// 0.3333 becomes ".333". From 0.9995 up, rounding would reach 1000 and print ".1000", hence
    /// the fixed text.
    /// </summary>
    static string Rate(float value) =>
        value >= 0.9995f ? "1.000" : "." + ((int)Math.Round((double)(value * 1000))).ToString("D3", Plain);
}
