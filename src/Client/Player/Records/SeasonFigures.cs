/*
 * Turns a player's record into labelled texts for display. Two tables, one for fielders and one
 * for pitchers, map each kind of figure to a function that reads or calculates it, and the two Of
 * overloads look the kind up and add its label. Plain counts are written as they are, while rates
 * go through GameCalculate or through Rate. HasPlayed tells callers whether there is a record
 * worth showing at all.
 */
using System.Globalization;
using Kiv.Client.Data;
using Kiv.Protocol;
using Record = Kiv.Protocol.PlayerResultResponseEntity;

namespace Kiv.Client.Player;

/// <summary>Everything that is counted of a player, with its name.</summary>
public static class SeasonFigures
{
    /// <summary>
    /// A new kind of figure needs an entry here, or its value stays blank. FielderLhr divides total
    /// bases by at-bats: FielderH already counts every hit once, so doubles, triples and home runs
    /// add only 1, 2 and 3 more. With 10 hits, among them 2 doubles, 1 triple and 1 home run, in 30
    /// at-bats, that is 10 + 2 + 2 + 3 = 17, shown as .567.
    /// </summary>
    static readonly Dictionary<eSeasonDetailFielderEnum, Func<Record, string>> Fielder = new()
    {
        [eSeasonDetailFielderEnum.FielderGames] = r => $"{r.FielderGames}",
        [eSeasonDetailFielderEnum.FielderTpa] = r => $"{r.FielderTpa}",
        [eSeasonDetailFielderEnum.FielderAb] = r => $"{r.FielderAb}",
        [eSeasonDetailFielderEnum.FielderR] = r => $"{r.FielderR}",
        [eSeasonDetailFielderEnum.FielderH] = r => $"{r.FielderH}",
        [eSeasonDetailFielderEnum.Fielder2b] = r => $"{r.Fielder2b}",
        [eSeasonDetailFielderEnum.Fielder3b] = r => $"{r.Fielder3b}",
        [eSeasonDetailFielderEnum.FielderHr] = r => $"{r.FielderHr}",
        [eSeasonDetailFielderEnum.FielderRbi] = r => $"{r.FielderRbi}",
        [eSeasonDetailFielderEnum.FielderSo] = r => $"{r.FielderSo}",
        [eSeasonDetailFielderEnum.FielderBb] = r => $"{r.FielderBb}",
        [eSeasonDetailFielderEnum.FielderHbp] = r => $"{r.FielderHbp}",
        [eSeasonDetailFielderEnum.FielderIbb] = r => $"{r.FielderIbb}",
        [eSeasonDetailFielderEnum.FielderSh] = r => $"{r.FielderSh}",
        [eSeasonDetailFielderEnum.FielderSf] = r => $"{r.FielderSf}",
        [eSeasonDetailFielderEnum.FielderSb] = r => $"{r.FielderSb}",
        [eSeasonDetailFielderEnum.FielderA] = r => $"{r.FielderA}",
        [eSeasonDetailFielderEnum.FielderGidp] = r => $"{r.FielderGidp}",
        [eSeasonDetailFielderEnum.FielderE] = r => $"{r.FielderE}",
        [eSeasonDetailFielderEnum.FielderBar] = BattingAverage,
        [eSeasonDetailFielderEnum.FielderBr] = r =>
        {
            // Times on base without a hit; they count above and below the line. With 30 hits, 10
            // of these, 100 at-bats and no sacrifice flies, the result is 40 / 110, shown as .364.
            var free = r.FielderBb + r.FielderIbb + r.FielderHbp;
            return Rate(r.FielderH + free, r.FielderAb + free + r.FielderSf);
        },
        [eSeasonDetailFielderEnum.FielderLhr] = r => Rate(r.FielderH + r.Fielder2b + 2 * r.Fielder3b + 3 * r.FielderHr, r.FielderAb),
    };

    /// <summary>
    /// PitcherWr counts only decided games: 12 wins and 8 losses give 12 / 20, shown as .600.
    /// PitcherIp goes through GameCalculate, since the stored number isn't the text to show.
    /// </summary>
    static readonly Dictionary<eSeasonDetailPitcherEnum, Func<Record, string>> Pitcher = new()
    {
        [eSeasonDetailPitcherEnum.PitcherGp] = r => $"{r.PitcherGp}",
        [eSeasonDetailPitcherEnum.PitcherCg] = r => $"{r.PitcherCg}",
        [eSeasonDetailPitcherEnum.PitcherSho] = r => $"{r.PitcherSho}",
        [eSeasonDetailPitcherEnum.PitcherW] = r => $"{r.PitcherW}",
        [eSeasonDetailPitcherEnum.PitcherL] = r => $"{r.PitcherL}",
        [eSeasonDetailPitcherEnum.PitcherHld] = r => $"{r.PitcherHld}",
        [eSeasonDetailPitcherEnum.PitcherSv] = r => $"{r.PitcherSv}",
        [eSeasonDetailPitcherEnum.PitcherPa] = r => $"{r.PitcherPa}",
        [eSeasonDetailPitcherEnum.PitcherIp] = r => GameCalculate.GetInningsPitched(r.PitcherIp),
        [eSeasonDetailPitcherEnum.PitcherH] = r => $"{r.PitcherH}",
        [eSeasonDetailPitcherEnum.PitcherHr] = r => $"{r.PitcherHr}",
        [eSeasonDetailPitcherEnum.PitcherSo] = r => $"{r.PitcherSo}",
        [eSeasonDetailPitcherEnum.PitcherBb] = r => $"{r.PitcherBb}",
        [eSeasonDetailPitcherEnum.PitcherHbp] = r => $"{r.PitcherHbp}",
        [eSeasonDetailPitcherEnum.PitcherR] = r => $"{r.PitcherR}",
        [eSeasonDetailPitcherEnum.PitcherEr] = r => $"{r.PitcherEr}",
        [eSeasonDetailPitcherEnum.PitcherErar] = EarnedRunAverage,
        [eSeasonDetailPitcherEnum.PitcherWr] = r => Rate(r.PitcherW, r.PitcherW + r.PitcherL),
        [eSeasonDetailPitcherEnum.PitcherWp] = r => $"{r.PitcherWp}",
    };

    /// <summary>
    /// A state without a title of its own gets an empty one.
    /// </summary>
    public static string TitleOf(eSeasonState state) => state switch
    {
        eSeasonState.NowSeason => "今シーズン成績",
        eSeasonState.LastSeason => "昨シーズン成績",
        eSeasonState.TotalSeason => "通算成績",
        eSeasonState.Tournament => "大会成績",
        _ => "",
    };

    /// <summary>
    /// A kind without a label or without an entry in the table gives an empty text instead of an
    /// exception, so cells set to None can be asked as well.
    /// </summary>
    public static (string Label, string Value) Of(Record record, eSeasonDetailFielderEnum kind) =>
        (kind.GetStringValue() ?? "", Fielder.GetValueOrDefault(kind)?.Invoke(record) ?? "");

    public static (string Label, string Value) Of(Record record, eSeasonDetailPitcherEnum kind) =>
        (kind.GetStringValue() ?? "", Pitcher.GetValueOrDefault(kind)?.Invoke(record) ?? "");

    /// <summary>Who has not played has no record.</summary>
    public static bool HasPlayed(Record? record) => record is { FielderGames: not 0 } or { PitcherGp: not 0 };

    /// <summary>
    /// The inner call works out the number from hits and at-bats, the outer overload turns that
    /// number into text.
    /// </summary>
    static string BattingAverage(Record r) => GameCalculate.GetBattingAverage(GameCalculate.GetBattingAverage(r.FielderH, r.FielderAb));

    static string EarnedRunAverage(Record r) =>
        GameCalculate.GetEarnedRunAverage(GameCalculate.GetEarnedRunAverage(r.PitcherEr, r.PitcherIp));

    /// <summary>
    /// The cast comes before the division, which would otherwise drop the fraction. The format
    /// leaves out a leading zero: 1 of 3 gives .333 and 3 of 3 gives 1.000. A zero on either side
    /// gives a plain 0, which also avoids dividing by zero, and the invariant culture keeps the
    /// point as the decimal sign.
    /// </summary>
    static string Rate(int part, int whole) =>
        part == 0 || whole == 0 ? "0" : ((float)part / whole).ToString("#.000", CultureInfo.InvariantCulture);
}
