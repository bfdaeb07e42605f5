/*
 * Keeps the details of each league rank under its code. The static constructor registers a handler
 * with Store for LeagueRankRequestPacket.response, and each answer rebuilds the whole dictionary.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The ladder of league ranks.</summary>
public static class LeagueRankDataModel
{
    public static ReactiveDictionary<eLeagueRankCode, LeagueRankResponseEntity> LeagueRankDic { get; } = new();

    static LeagueRankDataModel() => Store.Fill(answer =>
    {
        // Emptied first, so that a later answer can add the same keys again.
        LeagueRankDic.Clear();
        LeagueRankDic.Add(eLeagueRankCode.BEGINNER, answer.BeginnerLeagueRank);
        LeagueRankDic.Add(eLeagueRankCode.BRONZE, answer.BronzeLeagueRank);
        LeagueRankDic.Add(eLeagueRankCode.SILVER, answer.SilverLeagueRank);
        LeagueRankDic.Add(eLeagueRankCode.GOLD, answer.GoldLeagueRank);
        LeagueRankDic.Add(eLeagueRankCode.PLATINUM, answer.PlatinumLeagueRank);
        LeagueRankDic.Add(eLeagueRankCode.DIAMOND, answer.DiamondLeagueRank);
        LeagueRankDic.Add(eLeagueRankCode.LEGEND, answer.LegendLeagueRank);
    }, LeagueRankRequestPacket.response);
}
