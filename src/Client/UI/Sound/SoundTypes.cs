/*
 * Names the background tunes and the sound effects by number, each set as an enum nested in a
 * static class of its own. They are plain tables without logic, and callers write them as
 * BgmType.eBgmType.Title or SeType.eSeType.Cheer.
 */
namespace Kiv.Client.UI;

/// <summary>The numbers stand in templates, and in what the server tells of a match.</summary>
public static class BgmType
{
    /// <summary>
    /// Numbered by position, Title 0 to TournamentTop 4, so a new tune goes at the end; one put in
    /// between would shift those after it.
    /// </summary>
    public enum eBgmType { Title, MainMenu, LowGame, HighGame, TournamentTop }
}

public static class SeType
{
    /// <summary>
    /// Each member states its number, so the order here is free and gaps such as 314 are allowed.
    /// </summary>
    public enum eSeType
    {
        Positive = 100, Negative = 101, RecievedGold = 106, RecievedCrystal = 107,
        NonMatchPlayerChange = 201, MatchPlayerChange = 202,
        PlayBall = 300, HittingA = 301, HittingB = 302, HittingC = 303, HittingD = 304, PitchingA = 305, PitchingB = 306, PitchingC = 307,
        SlidingA = 308, SlidingB = 309, CatchingA = 310, CatchingB = 311, HitByPitch = 312, TagPlayA = 313, PlayingError = 315,
        OutCallA = 316, OutCallB = 317, BatterOut = 318, SafeCallA = 320, SafeCallB = 321, ChangeCall = 322, PinchHitter = 324,
        CheerA = 325, CheerB = 326, CheerC = 327, CheerStar = 328, MatchWin = 329, MatchLose = 330, MatchDraw = 331, GameSet = 332,
        NormalListUp = 501, SpecialListUp = 502, OpenCard = 507,
        CheerLegend = 600, CheerNormal = 601, Cheer = 602, GetTitleDisplay = 604, VictoryResultJingle = 608, ResultJingle = 609,
        ChangeSeason = 612, RankUp = 614, RankUpVoice = 615, RankStayVoice = 617, RankDownVoice = 619, RankMoveUp = 620,
        OpeningDate1 = 623, OpeningDate2 = 624, SeasonDisplay = 625, RibbonDisplay = 626,
        PackDisplay = 702, PackShining = 703, DistributeCard = 704,
        MoveCard = 705, NormalCardOpen = 706, URCardOpen = 707, RankMoveDown = 708,
        TutorialStepStart = 709, TutorialStepEnd = 710, ShopGetLowRare = 711, ShopGetHighRare = 712, LoginBonus = 717,
        Ranking1st = 718, RankingCheck = 719, TeamPowerUp = 724,
    }
}
