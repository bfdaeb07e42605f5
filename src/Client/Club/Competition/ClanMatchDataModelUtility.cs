using Kiv.Protocol;

namespace Kiv.Client.Club;

public static class ClanMatchDataModelUtility
{
    /// <summary>Where the competition between clubs stands that was listed first.</summary>
    public static eClubCompetitionCondition GetClanMatchCondition()
    {
        if (HomeRequestPacket.response.Value?.ClubCompetitionInfoList is not [var first, ..])
            return eClubCompetitionCondition.Close;
        var now = ApiTimeUtil.UtcNow.CurrentValue;
        return now >= first.AggregationEndDate ? eClubCompetitionCondition.End
            : now >= first.AggregationStartDate ? eClubCompetitionCondition.Start
            : eClubCompetitionCondition.Open;
    }
}
