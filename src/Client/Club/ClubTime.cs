/*
 * Formats waiting times and compares the team's highest league rank with the one that trades
 * require.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>How the club shows waiting times, and when its trades open.</summary>
public static class ClubTime
{
    const int MaxHours = 99;

    public static string Text(TimeSpan span)
    {
        if (span < TimeSpan.Zero)
            span = TimeSpan.Zero;
        // Days are turned into hours: 1 day, 6 hours and 5 minutes give 30:05:00. Only the hours
        // are capped, so 120:30:10 shows as 99:30:10.
        return $":UI_icon_time: {Math.Min(MaxHours, (int)span.TotalHours):D2}:{span.Minutes:D2}:{span.Seconds:D2}";
    }

    static eLeagueRankCode TradeRequirement => MasterDataModel.GameDesign.ClubGameDesign.TradeRequirement;

    public static bool TradeIsLocked => TeamDataModel.TeamInfo.Value.MaxLeagueRankCode.Value < TradeRequirement;
    public static string TradeRank => ConvertFromDefine.GetLeagueRankName(TradeRequirement);
    public static string TradeLockText => $"リーグランク{TradeRank}になると\n解放されます";
}
