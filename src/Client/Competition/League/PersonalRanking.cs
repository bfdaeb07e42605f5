namespace Kiv.Client.Competition;

/// <summary>The titles that players compete for.</summary>
public partial class PersonalRanking
{
    public enum eRankingType
    {
        BattingAverage, HomeRun, RunsScored, StolenBases, EarnedRunAverage, Wins, Saves, StrikeOuts,
    }
}
