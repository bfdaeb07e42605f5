using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Club;

public static class ClanMatchDataModelUtility
{
    /// <summary>Where the competition between clubs stands that was listed first.</summary>
    public static eClubCompetitionCondition GetClanMatchCondition()
    {
        if (ClanMatchDataModel.ClubCompetitionInfoList is not [var first, ..])
            return eClubCompetitionCondition.Close;
        var now = ApiTimeUtil.UtcNow.CurrentValue;
        return now >= first.AggregationEndDate ? eClubCompetitionCondition.End
            : now >= first.AggregationStartDate ? eClubCompetitionCondition.Start
            : eClubCompetitionCondition.Open;
    }

    /// <summary>Where the own club stands between the reward bands. Nothing of it is known when it takes no part.</summary>
    public static ClanMatchStanding GetStanding()
    {
        var bands = ClanMatchDataModel.RewardList;
        if (ClanMatchDataModel.ClubCompetitionRecord.Value is not { ClubId: not -1 } club
            || ClanMatchDataModel.TeamClubCompetitionList
                .FirstOrDefault(team => team.TeamId == TeamDataModel.TeamId) is not { Point: not -1 })
            return new(0, -1, null, null, -1, false);
        var current = bands.FirstOrDefault(band => Contains(band, club.Ranking));
        if (current is not null && current == bands.MinBy(band => band.StartRanking))
            return new(club.Ranking, club.Point, current, null, -1, true);
        var next = bands.Where(band => band.EndRanking != -1 && band.EndRanking < club.Ranking).MaxBy(band => band.StartRanking);
        var lowest = next is null ? null
            : ClanMatchDataModel.ClubCompetitionRecordList.Where(row => Contains(next, row.Ranking)).MaxBy(row => row.Ranking);
        return new(club.Ranking, club.Point, current, next, next is null ? 0 : lowest is null ? -1 : lowest.Point - club.Point, false);
    }

    /// <summary>Points for league matches would tell how the latest have ended.</summary>
    public static string PointText(int point) =>
        ClanMatchDataModel.MatchType.Value == eClubCompetitionMatchTypeCode.REGULAR ? SecretNumbers.Own($"{point:#,0}") : $"{point:#,0}";

    static bool Contains(ClubCompetitionRankingRewardResponseEntity band, int ranking) =>
        band.StartRanking <= ranking && (band.EndRanking >= ranking || band.EndRanking == -1);
}

/// <param name="NextPoint">What is missing to the next better band; -1 when that cannot be told.</param>
/// <param name="KeepsRank">There is no better band.</param>
public sealed record ClanMatchStanding(
    int Ranking, int Point,
    ClubCompetitionRankingRewardResponseEntity? Current, ClubCompetitionRankingRewardResponseEntity? Next, int NextPoint, bool KeepsRank);
