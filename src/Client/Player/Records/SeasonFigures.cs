using System.Globalization;
using Kiv.Client.Data;
using Kiv.Protocol;
using Record = Kiv.Protocol.PlayerResultResponseEntity;

namespace Kiv.Client.Player;

public enum eSeasonState { NowSeason, LastSeason, TotalSeason, Tournament }

public enum eSeasonDetailFielderEnum
{
    None, FielderGames, FielderTpa, FielderAb, FielderR, FielderH, Fielder2b, Fielder3b, FielderHr, FielderRbi, FielderSo, FielderBb, FielderHbp, FielderIbb,
    FielderSh, FielderSf, FielderSb, FielderA, FielderGidp, FielderE, FielderBar, FielderBr, FielderLhr,
}

public enum eSeasonDetailPitcherEnum
{
    None, PitcherGp, PitcherCg, PitcherSho, PitcherW, PitcherL, PitcherHld, PitcherSv, PitcherPa, PitcherIp, PitcherH, PitcherHr, PitcherSo, PitcherBb,
    PitcherHbp, PitcherR, PitcherEr, PitcherErar, PitcherWr, PitcherWp,
}

/// <summary>Everything that is counted of a player, with its name.</summary>
public static class SeasonFigures
{
    static readonly Dictionary<eSeasonDetailFielderEnum, (string Label, Func<Record, string> Value)> Fielder = new()
    {
        [eSeasonDetailFielderEnum.FielderGames] = ("試合", r => $"{r.FielderGames}"),
        [eSeasonDetailFielderEnum.FielderTpa] = ("打席", r => $"{r.FielderTpa}"),
        [eSeasonDetailFielderEnum.FielderAb] = ("打数", r => $"{r.FielderAb}"),
        [eSeasonDetailFielderEnum.FielderR] = ("得点", r => $"{r.FielderR}"),
        [eSeasonDetailFielderEnum.FielderH] = ("安打", r => $"{r.FielderH}"),
        [eSeasonDetailFielderEnum.Fielder2b] = ("二塁打", r => $"{r.Fielder2b}"),
        [eSeasonDetailFielderEnum.Fielder3b] = ("三塁打", r => $"{r.Fielder3b}"),
        [eSeasonDetailFielderEnum.FielderHr] = ("本塁打", r => $"{r.FielderHr}"),
        [eSeasonDetailFielderEnum.FielderRbi] = ("打点", r => $"{r.FielderRbi}"),
        [eSeasonDetailFielderEnum.FielderSo] = ("三振", r => $"{r.FielderSo}"),
        [eSeasonDetailFielderEnum.FielderBb] = ("四球", r => $"{r.FielderBb}"),
        [eSeasonDetailFielderEnum.FielderHbp] = ("死球", r => $"{r.FielderHbp}"),
        [eSeasonDetailFielderEnum.FielderIbb] = ("", r => $"{r.FielderIbb}"),
        [eSeasonDetailFielderEnum.FielderSh] = ("犠打", r => $"{r.FielderSh}"),
        [eSeasonDetailFielderEnum.FielderSf] = ("犠飛", r => $"{r.FielderSf}"),
        [eSeasonDetailFielderEnum.FielderSb] = ("盗塁", r => $"{r.FielderSb}"),
        [eSeasonDetailFielderEnum.FielderA] = ("盗塁刺", r => $"{r.FielderA}"),
        [eSeasonDetailFielderEnum.FielderGidp] = ("併殺打", r => $"{r.FielderGidp}"),
        [eSeasonDetailFielderEnum.FielderE] = ("失策", r => $"{r.FielderE}"),
        [eSeasonDetailFielderEnum.FielderBar] = ("打率", BattingAverage),
        [eSeasonDetailFielderEnum.FielderBr] = ("出塁率", r =>
        {
            var free = r.FielderBb + r.FielderIbb + r.FielderHbp;
            return Rate(r.FielderH + free, r.FielderAb + free + r.FielderSf);
        }),
        [eSeasonDetailFielderEnum.FielderLhr] = ("長打率", r => Rate(r.FielderH + r.Fielder2b + 2 * r.Fielder3b + 3 * r.FielderHr, r.FielderAb)),
    };

    static readonly Dictionary<eSeasonDetailPitcherEnum, (string Label, Func<Record, string> Value)> Pitcher = new()
    {
        [eSeasonDetailPitcherEnum.PitcherGp] = ("登板", r => $"{r.PitcherGp}"),
        [eSeasonDetailPitcherEnum.PitcherCg] = ("完投", r => $"{r.PitcherCg}"),
        [eSeasonDetailPitcherEnum.PitcherSho] = ("完封", r => $"{r.PitcherSho}"),
        [eSeasonDetailPitcherEnum.PitcherW] = ("勝利", r => $"{r.PitcherW}"),
        [eSeasonDetailPitcherEnum.PitcherL] = ("敗戦", r => $"{r.PitcherL}"),
        [eSeasonDetailPitcherEnum.PitcherHld] = ("ホールド", r => $"{r.PitcherHld}"),
        [eSeasonDetailPitcherEnum.PitcherSv] = ("セーブ", r => $"{r.PitcherSv}"),
        [eSeasonDetailPitcherEnum.PitcherPa] = ("打者", r => $"{r.PitcherPa}"),
        [eSeasonDetailPitcherEnum.PitcherIp] = ("投球回", r => GameCalculate.GetInningsPitched(r.PitcherIp)),
        [eSeasonDetailPitcherEnum.PitcherH] = ("被安打", r => $"{r.PitcherH}"),
        [eSeasonDetailPitcherEnum.PitcherHr] = ("被本塁打", r => $"{r.PitcherHr}"),
        [eSeasonDetailPitcherEnum.PitcherSo] = ("奪三振", r => $"{r.PitcherSo}"),
        [eSeasonDetailPitcherEnum.PitcherBb] = ("与四球", r => $"{r.PitcherBb}"),
        [eSeasonDetailPitcherEnum.PitcherHbp] = ("与死球", r => $"{r.PitcherHbp}"),
        [eSeasonDetailPitcherEnum.PitcherR] = ("失点", r => $"{r.PitcherR}"),
        [eSeasonDetailPitcherEnum.PitcherEr] = ("自責点", r => $"{r.PitcherEr}"),
        [eSeasonDetailPitcherEnum.PitcherErar] = ("防御率", EarnedRunAverage),
        [eSeasonDetailPitcherEnum.PitcherWr] = ("勝率", r => Rate(r.PitcherW, r.PitcherW + r.PitcherL)),
        [eSeasonDetailPitcherEnum.PitcherWp] = ("暴投", r => $"{r.PitcherWp}"),
    };

    public static string TitleOf(eSeasonState state) => state switch
    {
        eSeasonState.NowSeason => "今シーズン成績",
        eSeasonState.LastSeason => "昨シーズン成績",
        eSeasonState.TotalSeason => "通算成績",
        eSeasonState.Tournament => "大会成績",
        _ => "",
    };

    public static (string Label, string Value) Of(Record record, eSeasonDetailFielderEnum kind) =>
        Fielder.TryGetValue(kind, out var figure) ? (figure.Label, figure.Value(record)) : ("", "");

    public static (string Label, string Value) Of(Record record, eSeasonDetailPitcherEnum kind) =>
        Pitcher.TryGetValue(kind, out var figure) ? (figure.Label, figure.Value(record)) : ("", "");

    /// <summary>Who has not played has no record.</summary>
    public static bool HasPlayed(Record? record) => record is { FielderGames: not 0 } or { PitcherGp: not 0 };

    static string BattingAverage(Record r) => GameCalculate.GetBattingAverage(GameCalculate.GetBattingAverage(r.FielderH, r.FielderAb));

    static string EarnedRunAverage(Record r) => GameCalculate.GetEarnedRunAverage(GameCalculate.GetEarnedRunAverage(r.PitcherEr, r.PitcherIp));

    static string Rate(int part, int whole) => part == 0 || whole == 0 ? "0" : ((float)part / whole).ToString("#.000", CultureInfo.InvariantCulture);
}
