using Kiv.Client.Competition;
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>The series of the own league, the results of the series last asked about, and when the next week begins.</summary>
public static class RegularSeriesDataModel
{
    public static ReactiveCollection<RegularSeriesInfoResponseEntity> RegularSeriesCollection { get; } =
        Store.List<RegularSeriesInfoResponseEntity>();
    public static ReactiveDictionary<long, ReactiveProperty<MatchResultResponseEntity>> RegularResultDictionary { get; } =
        Store.Map<long, MatchResultResponseEntity>();
    public static DateTime NextWeekMatchTime { get; private set; }

    /// <summary>The first one that has yet to be played.</summary>
    public static RegularSeriesInfoResponseEntity? NextSeries =>
        RegularSeriesCollection.Where(series => series.MatchStatusCode == eMatchStatusCode.BEFORE).MinBy(series => series.Week);

    /// <summary>None at the beginning of a season.</summary>
    public static RegularSeriesInfoResponseEntity? LatestPlayed => RegularSeriesCollection
        .Where(series => series.MatchStatusCode is not (eMatchStatusCode.INVALID or eMatchStatusCode.BEFORE)).MaxBy(series => series.Week);

    /// <summary>A series is over whose results have not arrived; what its matches have changed may come with any answer.</summary>
    public static bool IsNewsDue => NextSeries is { RegularMatchSimpleResultList.Count: > 0 } next && ApiTimeUtil.Now >= EndOf(StartsOf(next));

    public static DateTime[] StartsOf(RegularSeriesInfoResponseEntity series) =>
        [.. series.RegularMatchSimpleResultList.Select(round => round.PlayBallDateTime)];

    /// <summary>The last round takes as long as the one before it.</summary>
    public static DateTime EndOf(DateTime[] rounds) => rounds is [.., var before, var last] ? last + (last - before) : rounds[0];

    static RegularSeriesDataModel()
    {
        Store.OnReset(() => NextWeekMatchTime = default);
        Store.Fill(OverWriteRegularSeriesDataEntityList,
            HomeRequestPacket.response.Select(answer => answer.RegularSeriesInfoList),
            LeagueInfoDataModel.RegularInfo.WhereNotNull().Select(info => info.RegularSeriesInfoList));
        Store.Fill(OverWriteMatchRegularResultDataEntityList,
            MatchScoreRequestPacket.response.Select(answer => answer.MatchResultResponseEntityList));
        Store.Fill(time => NextWeekMatchTime = time, HomeRequestPacket.response.Select(answer => answer.NextWeekMatchDateTime));
    }

    public static void OverWriteRegularSeriesDataEntityList(List<RegularSeriesInfoResponseEntity> entityList) =>
        RegularSeriesCollection.Set(entityList);

    public static void OverWriteMatchRegularResultDataEntityList(List<MatchResultResponseEntity> entityList) =>
        RegularResultDictionary.Set(entityList, result => result.MatchId);

    public static void OverWriteMatchRegularResultDataEntityList(ReactiveCollection<TutorialMatchRoundResponseEntity> entityList) =>
        OverWriteMatchRegularResultDataEntityList([.. entityList.Select(round => MatchResultResponseEntity.OverWrite(
            round.MatchTypeCode, round.MatchId, round.RoundCode, round.MatchResultCode, round.MatchScoreBoard,
            round.WinUniquePlayerId, round.SaveUniquePlayerId, round.HoldUniquePlayerIdList, round.LoseUniquePlayerId,
            round.AwayMatchTeamResult, round.HomeMatchTeamResult))]);
}
