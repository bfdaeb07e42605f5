/*
 * Puts the plays of a match into two short lines each, as an announcer would say them. Tell looks
 * at the kind of the story's current play, choosers such as Way, Became and Stakes pick an array
 * of phrases, and Say takes one of them, fills its braces through Word and remembers it. The dice,
 * the memory of phrases and the last ball are state that Tell changes, so it has to be called once
 * for a play, in the order of play, before the story moves on. Leads are seen from the batting
 * side, and innings count from zero.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.World;
using Kiv.Protocol;
using static Kiv.LocalServer.Features.Matches.Phrases;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>
/// What the announcer says: of a play only what comes, and in the event after it what became of it.
/// The same match is always told in the same words.
/// </summary>
public sealed partial class Commentary(MatchStory story, ulong seed)
{
    /// <summary>Full-width characters of a line; others are narrower.</summary>
    public const double Width = 24;
    /// <summary>
    /// The width of a character below 0x80: a score such as 5対3 takes .6 + 1 + .6 = 2.2.
    /// </summary>
    const double Narrow = .6;

    /// <summary>So many phrases pass before one is said again, if there are others.</summary>
    const int Rest = 250;

    /// <summary>
    /// Indexed by the number of an ePositionCode, so the order must follow that enum.
    /// </summary>
    static readonly string[] Positions =
        ["ピッチャー", "キャッチャー", "ファースト", "セカンド", "サード", "ショート", "レフト", "センター", "ライト", "指名打者"];
    /// <summary>
    /// Indexed by the number of a ball type, as the pitcher's BallTypes hold it.
    /// </summary>
    static readonly string[] Balls = ["ストレート", "カーブ", "スライダー", "シュート", "シンカー", "スクリュー", "チェンジアップ", "フォーク"];
    /// <summary>
    /// The two inside places must stay in front, because Pitch draws from the first two alone when
    /// the batter is going to be hit.
    /// </summary>
    static readonly string[] Places = ["内角高め", "内角低め", "外角高め", "外角低め", "真ん中低め", "真ん中高め"];
    static readonly string[] Outs = ["無死", "一死", "二死", "三死"];
    /// <summary>
    /// Indexed by the mask of occupied bases, with 1 for first, 2 for second and 4 for third: mask
    /// 5 gives 一、三塁.
    /// </summary>
    static readonly string[] Bases = ["", "一塁", "二塁", "一、二塁", "三塁", "一、三塁", "二、三塁", "満塁"];
    static readonly string[] Rivals = ["投手", "打者"];
    /// <summary>
    /// The braces for people whose names HasNamesakes compares with each other. Fielders are
    /// checked there separately.
    /// </summary>
    static readonly string[] People = [.. Rivals, "前", "新"];
    static readonly string[] Men = ["", "一人", "二人", "三人", "四人"];

    /// <summary>
    /// The value of _saidCount when a phrase was last said. It is kept under two keys, the template
    /// without the leading batter and the filled line.
    /// </summary>
    readonly Dictionary<string, int> _said = [];
    /// <summary>
    /// A draw that is added, dropped or moved shifts the ones after it and so may change the words
    /// of the rest of the match.
    /// </summary>
    Dice _dice = new(seed);
    /// <summary>
    /// _halfOfChance is the half inning in which Stakes last told of a chance. Halves are numbered
    /// from 0, so -1 stands for none yet.
    /// </summary>
    int _saidCount, _halfOfChance = -1;
    /// <summary>
    /// Pitch sets both before it fills its phrase, and Word hands them out for 球 and 所.
    /// </summary>
    string _ball = "", _place = "";

    Play Now => story.Now;

    /// <summary>
    /// Kinds without a case of their own, such as Pitch, Steal, Hit and Out, are told as a ball on
    /// its way. Their result is read from story.News at a later play.
    /// </summary>
    public string Tell()
    {
        switch (Now.Kind)
        {
            case PlayKind.GameStart:
                var title = $"{story.TeamName(0)} 対 {story.TeamName(1)}";
                // Two names of 11 full-width characters make 22 + 1 + 2 × .6 = 24.2, which is too
                // wide, so the second name takes the place of the announcement.
                return WidthOf(title) <= Width ? $"{title}\nまもなくプレイボール！" : $"{story.TeamName(0)} 対\n{story.TeamName(1)}";
            case PlayKind.PitcherStart:
                return Say(Begins()) + "\n" + Say(OfHalf());
            case PlayKind.PitcherChange:
                // A change before the first batter, with empty bases, also has to open the half
                // inning. Later the second line depends on the score and on runners on second or
                // third; a negative lead means that the new pitcher's side is ahead.
                return story.Batters == 0 && Now.Bases == 0 ? Say(Begins()) + "\n" + Say(NewPitcher)
                    : Say(NewPitcher) + "\n" + Say(!IsOpen ? NewPitcherFarApart
                        : (Now.Bases & 6) != 0 ? NewPitcherInTrouble : story.Lead < 0 ? NewPitcherAtLead : NewPitcherOtherwise);
            case PlayKind.BatterStart:
                return Say(LeadOff) + "\n" + Hanging(isNamed: true);
            case PlayKind.BatterNext:
                // Without news there is no result to tell, so the first line introduces the next
                // man instead.
                if (story.News is null)
                    return Say(story.IsPitcherToGo ? NextMan : NextManOfPitcher) + "\n" + Hanging(isNamed: true);
                // The second line is made first, because WithOuts adds the outs to the first line
                // only if the second doesn't tell them.
                var stakes = Hanging(isNamed: false);
                return WithOuts(Say(Became()), stakes) + "\n" + stakes;
            case PlayKind.PinchHitter:
                var enters = Say(PinchHitter);
                return WithOuts(Say(story.News is null ? PinchHitterAlone : Became()), enters) + "\n" + enters;
            case PlayKind.Runs:
                return Say(BroughtIn()) + "\n" + Say(OfScore());
            case PlayKind.Change:
                // The third out is told once: a line that ends in アウト gets only the change added.
                // Either addition is dropped by Joined if the line would become too wide.
                var (last, half) = (Say(Became()), Say(OfFinishedHalf()));
                return Joined(last, last.EndsWith("アウト", StringComparison.Ordinal) ? "、チェンジ" : Say(ThirdOut))
                    + "\n" + Joined(half, half.EndsWith('！') ? $" {Score}" : $"。{Score}");
            case PlayKind.GameEnd:
                return (story.News is null ? "歓声が鳴りやまない" : Say(Became())) + "\n" + Result();
            default:
                var pitch = Pitch();
                // The pitch has to be worded first, since phrases that would repeat a name from it
                // are taken out of the second line.
                return pitch + "\n" + Say(WithoutNamesOf(pitch, Way()));
        }
    }

    // ---- the ball on its way

    string Pitch()
    {
        var pitcher = story.Side(story.Fielding).Players[story.Pitcher].Master.Person;
        // The first type gets half of the draws and its share of the other half, so it stands out
        // as the pitcher's main ball. BallTypes must not be empty.
        _ball = Balls[(int)(_dice.Chance(.5) ? pitcher.BallTypes[0] : _dice.Pick(pitcher.BallTypes))];
        // Only a ball that is meant to come close can hit him.
        _place = Places[_dice.Below(Now.HitType == (int)eHitTypeCode.HBP ? 2 : Places.Length)];
        // The order of the cases matters: 3-2 must be caught before three balls, and the last out
        // before two strikes in general. Counts such as 1-1 or 0-1 reach the last case.
        return Say(Now switch
        {
            { Balls: 3, Strikes: 2 } => FullCount,
            { Balls: 3 } => ThreeBalls,
            { Strikes: 2 } when IsLastOut => LastPitch,
            { Strikes: 2 } => TwoStrikes,
            { Balls: 0, Strikes: 0 } => Now.Bases == 0 ? FirstPitchWoundUp : FirstPitch,
            _ => Now.Bases == 0 ? MiddlePitchWoundUp : MiddlePitch,
        });
    }

    string[] Way()
    {
        if (Now.Kind == PlayKind.Steal)
            return Steals;
        // The field and kind of the ball come from the play itself, so the phrase can match a
        // result that is not told yet.
        var ball = BattedBall.Of(Now);
        // Grounders are indexed by any position, Liners from left field on, so a liner must have
        // an outfielder as its field. The last two cases take pitches without a batted ball; the
        // first of them needs two outs, a full count and a runner on first.
        return ball.Kind switch
        {
            BallKind.Grounder => Grounders[(int)ball.Field],
            BallKind.Bunt => Now.Special ? Squeezes : Bunts,
            BallKind.Liner => Liners[ball.Field - ePositionCode.LF],
            BallKind.PopUp => PopUps,
            BallKind.Short => Short,
            BallKind.Deep => Deep,
            BallKind.Foul => ball.Field is ePositionCode.P or ePositionCode.C ? FoulsAtThePlate : Fouls,
            // Nobody hears whether this pitch decides something.
            _ when Now is { Outs: 2, Balls: 3, Strikes: 2 } && (Now.Bases & 1) != 0 => RunnersGo,
            _ => (Now.Bases & 6) != 0 && _dice.Chance(.5) ? TensionWithRunner : IsOpen ? TensionInTheStands : Tension,
        };
    }

    // ---- what became of it

    string[] Became()
    {
        // Callers check first that there is news, or come at a play that follows a result; without
        // it this throws.
        var news = story.News!.Value;
        var ball = BattedBall.Of(news).Kind;
        var isInfield = BattedBall.FielderOf(news) < ePositionCode.LF;
        // The ranges rely on the ascending order of the enum values, and the first that fits wins.
        // A fly to the outfield that isn't short counts as FlyOuts only with fewer than two outs
        // and a runner beyond first, which is a mask above 1.
        return news.Kind == PlayKind.Steal ? CaughtStealing
            : news.Kind == PlayKind.Hit
            ? (eHitTypeCode)news.HitType switch
            {
                <= eHitTypeCode.ERR_RF => Errors,
                eHitTypeCode.HIT_FB => InfieldHitsToFirst,
                <= eHitTypeCode.HIT_SS => InfieldHits,
                <= eHitTypeCode.HIT_RF => Singles,
                <= eHitTypeCode.DOUBLE_RF => Doubles,
                <= eHitTypeCode.TRIPLE_RF => Triples,
                eHitTypeCode.HBP => Phrases.HitByPitch,
                _ => Walks,
            }
            : (eOutTypeCode)news.OutType switch
            {
                eOutTypeCode.SWING_STRIKE => SwingingStrikeOuts,
                eOutTypeCode.CALLED_STRIKE => CalledStrikeOuts,
                eOutTypeCode.GROUND_FB => GroundOutsToFirst,
                <= eOutTypeCode.GROUND_SS => GroundOuts,
                <= eOutTypeCode.LINER_RF => isInfield ? InfieldLinerOuts : OutfieldLinerOuts,
                <= eOutTypeCode.FLY_RF => isInfield ? PopOuts : ball == BallKind.Short ? ShortFlyOuts
                    : news is { Outs: < 2, Bases: > 1 } ? FlyOuts : DeepFlyOuts,
                <= eOutTypeCode.FOUL_FLY_RF => FoulOuts,
                <= eOutTypeCode.DOBULE_PLAY_RF => DoublePlays,
                _ => Sacrifices,
            };
    }

    string[] BroughtIn()
    {
        var news = story.News!.Value;
        // Here most ranges are tested from the top down, so a higher limit must stand before a
        // lower one. HBP lies above the home runs and would be taken for another kind if it came
        // later.
        return news.Kind == PlayKind.Hit
            ? (eHitTypeCode)news.HitType switch
            {
                <= eHitTypeCode.ERR_RF => LetIn,
                eHitTypeCode.HBP => HitIn,
                >= eHitTypeCode.BB => WalkedIn,
                >= eHitTypeCode.HR_LF => HomeRuns,
                _ => BattedIn,
            }
            : (eOutTypeCode)news.OutType switch
            {
                >= eOutTypeCode.SF_LF => SacrificeFlies,
                >= eOutTypeCode.SAC_P => SqueezedIn,
                >= eOutTypeCode.DOBULE_PLAY_P => DoublePlayedIn,
                _ => GroundedIn,
            };
    }

    /// <summary>
    /// The runs are not yet in story.Lead. With no news of the score, a side five behind that makes
    /// two is still three behind and gets Closer; with three runs it is two behind and gets Close.
    /// </summary>
    string[] OfScore() => Lettering.NewsOf(story) switch
    {
        ScoreNews.Winning => Winning,
        ScoreNews.First => First,
        ScoreNews.Level => Level,
        ScoreNews.Turned => Turned,
        ScoreNews.Ahead => Ahead,
        _ => story.Lead > 0 ? Further : story.Lead + Now.Runs < -2 ? Closer : Close,
    };

    // ---- what hangs on it

    string Hanging(bool isNamed)
    {
        // What is at stake goes before the man's own record, and plain phrases come last.
        var (phrases, before) = (Stakes(), "");
        // A phrase about the man says nothing of the situation, so with runners on base the outs
        // and the bases are put in front of it.
        if (phrases is null && OfMan() is { } man)
            (phrases, before) = (man, Now.Bases != 0 ? "{死}{塁}。" : "");
        phrases ??= Now.Bases != 0 ? WithRunner : Now.Kind == PlayKind.BatterStart ? ReachFirst : Empty;
        // With the batter named in the line above, phrases that need his name again are left out.
        return Say(isNamed ? OfNamed(phrases) : phrases, before);
    }

    /// <summary>What this turn at bat may decide, if anything.</summary>
    string[]? Stakes()
    {
        // The cases below go from the most to the less decisive, and the first that fits wins.
        // Mask 6 covers second and third base.
        var (lead, men, inScoringPosition) = (story.Lead, int.PopCount(Now.Bases), Now.Bases & 6);
        // Inning 8 is the ninth.
        var isLastChance = Now is { Inning: 8, Bottom: true };
        if (isLastChance && lead == 0 && inScoringPosition != 0)
            return HitWins;
        // One hit is taken to bring in the men from both second and third, which turns -1 into +1.
        if (isLastChance && lead == -1 && inScoringPosition == 6)
            return HitTurnsAndWins;
        // The batter scores too: two behind with two men on, a home run makes three and wins by
        // one.
        if (isLastChance && lead <= 0 && lead + men >= 0)
            return HomeRunWins;
        // From the seventh inning on. Three behind with two men on gives -3 + 2 + 1 = 0.
        if (Now.Inning > 5 && lead < 0 && lead + men + 1 == 0)
            return HomeRunLevels;
        // Not even a home run would level: four behind with two men on still leaves -4 + 2 + 1 =
        // -1.
        if (IsLastOut && lead + men + 1 < 0)
            return IsOpen ? LastManWithHope : LastMan;
        // Sides that are far apart hear of a chance once a half inning.
        var half = Now.Inning * 2 + story.Batting;
        // An open match with a lead below four hears of each chance that gets this far. At four
        // ahead or more, or five behind, it is told only if the half differs from the last one
        // noted.
        if (inScoringPosition != 0 && (IsOpen && lead < 4 || half != _halfOfChance))
        {
            _halfOfChance = half;
            // Chance is for a side whose runners would at least level the score if they all came
            // in. Further behind, it depends on whether the half has brought a run yet.
            return lead > 3 ? ChanceFarAhead : lead >= -men ? Chance
                : story.HalfRuns == 0 ? FirstRunWanted : IsOpen ? NextRunWanted : AnotherRunWanted;
        }
        // A home run puts the side ahead: one behind with one man on, it makes two.
        return Now.Inning > 5 && lead < 0 && lead + men >= 0 ? HomeRunTurns : null;
    }

    /// <summary>His day and his season, if there is anything to tell.</summary>
    string[]? OfMan()
    {
        var day = story.DayOf(story.Batting, Now.Player);
        if (day.HomeRuns > 0)
            return day.HomeRuns > 1 ? HomeRunsDay : HomeRunDay;
        // The dice are asked only after two hits, and if they refuse, the hits may still be told
        // by the cases below.
        if (day.Hits > 1 && _dice.Chance(.6))
            return day.Hits > 2 ? GreatDay : GoodDay;
        // Nobody is blamed for a day without a hit before he has had three tries.
        var isDayTold = day.Hits > 0 || day.AtBats > 2;
        // With a day not worth telling, his last turn is told whenever he had one; otherwise it is
        // an even choice. Sacrifices are neither safe nor out here and get LastTurn.
        if (day.Turns > 0 && (!isDayTold || _dice.Chance(.5)))
            return day.Last.Kind == PlayKind.Hit ? LastTurnSafe : day.Last.OutType < (int)eOutTypeCode.SAC_P ? LastTurnOut : LastTurn;
        if (isDayTold)
            return day.Hits > 0 ? Day : HitlessDay;
        // Only a man without a turn today gets here, so his season is the next thing to tell.
        var season = story.SeasonOf(story.Batting, Now.Player);
        // Null sends Hanging to its plain phrases.
        return season[Stat.Hr] > 4 && _dice.Chance(.6) ? SeasonOfSlugger
            : season[Stat.Ab] > 30 && season.Average > .28 ? SeasonOfHitter
            : Now.Kind == PlayKind.BatterNext && _dice.Chance(.6) ? FirstAtBat : null;
    }

    /// <summary>Four runs can still be made up for.</summary>
    bool IsOpen => Math.Abs(story.Lead) < 5;

    /// <summary>With the next out the match is lost.</summary>
    bool IsLastOut => Now is { Inning: 8, Outs: 2 } && story.Lead < 0;

    /// <summary>
    /// Two behind with men on second and third, one hit levels, since both count; with only one of
    /// them there it takes a long hit. At a level score it is enough to ask one side for zero runs.
    /// </summary>
    string Chances() => story.Lead switch
    {
        0 => story.Runs(0) == 0 ? "先制の" : "勝ち越しの",
        > 0 => "追加点の",
        -1 when (Now.Bases & 6) == 6 => "一打逆転の",
        var behind => int.PopCount(Now.Bases & 6) >= -behind ? "一打同点の" : "長打で同点の",
    };

    /// <summary>
    /// Innings 6 and 8 are the seventh and the ninth.
    /// </summary>
    string[] Begins() => Now.Inning switch { 6 => SeventhBegins, 8 => NinthBegins, _ => HalfBegins };

    string[] OfHalf()
    {
        // At the start of a pitcher's half, Now.Player is the pitcher, so the day is looked up on
        // the fielding side.
        var day = story.DayOf(story.Fielding, Now.Player);
        // NoRunsYet is for the starting pitcher alone and from the fourth inning on. The other
        // phrases follow the lead of the side that is coming to bat.
        return Now.Inning == 0 ? FirstHalf
            : day.StrikeOuts > 2 && _dice.Chance(.5) ? ManyStrikeOuts
            : day.RunsAllowed == 0 && Now.Inning > 2 && Now.Player == SheetOf(story.Fielding).StartingPitcher && _dice.Chance(.5) ? NoRunsYet
            : story.Lead < 0 ? BehindInHalf : story.Lead == 0 ? LevelInHalf : AheadInHalf;
    }

    /// <summary>
    /// The narrower case stands first: three strikeouts are also three in a row, and full bases are
    /// also a missed chance. The bases still hold the men who were left on them.
    /// </summary>
    string[] OfFinishedHalf() => story.HalfRuns > 0 ? story.Batters > 9 ? EverybodyBatted : RunsOfHalf
        : story is { Batters: 3, StrikeOuts: 3 } ? ThreeStruckOut
        : story is { Batters: 3, AnybodyReached: false } ? ThreeInARow
        : Now.Bases == 7 ? BasesLeftFull
        : (Now.Bases & 6) != 0 ? ChanceMissed : Now.Bases != 0 ? MenLeft : NoRuns;

    string Result()
    {
        if (story.Runs(0) == story.Runs(1))
            return $"試合終了、{Score}の引き分け";
        var winner = story.TeamName(story.Runs(0) > story.Runs(1) ? 0 : 1);
        var told = $"試合終了、{Score}で{winner}の勝利";
        // The score is given up before the winner's name when both don't fit.
        return WidthOf(told) <= Width ? told : $"試合終了、{winner}の勝利";
    }

    // ---- words

    static string NameOf(in Play turn)
    {
        var fielder = Positions[(int)BattedBall.FielderOf(turn)];
        // As in Became, the ranges need the ascending order of the enums. Fielders are named by
        // position, not by name.
        return turn.Kind == PlayKind.Hit
            ? (eHitTypeCode)turn.HitType switch
            {
                <= eHitTypeCode.ERR_RF => $"{fielder}のエラー",
                <= eHitTypeCode.HIT_SS => "内野安打",
                <= eHitTypeCode.HIT_RF => $"{fielder}前ヒット",
                <= eHitTypeCode.DOUBLE_RF => "二塁打",
                <= eHitTypeCode.TRIPLE_RF => "三塁打",
                <= eHitTypeCode.HR_RF => "ホームラン",
                eHitTypeCode.HBP => "デッドボール",
                _ => "フォアボール",
            }
            : (eOutTypeCode)turn.OutType switch
            {
                eOutTypeCode.SWING_STRIKE => "空振り三振",
                eOutTypeCode.CALLED_STRIKE => "見逃し三振",
                <= eOutTypeCode.GROUND_SS => $"{fielder}ゴロ",
                <= eOutTypeCode.LINER_RF => $"{fielder}ライナー",
                <= eOutTypeCode.FLY_RF => $"{fielder}フライ",
                <= eOutTypeCode.FOUL_FLY_RF => "ファウルフライ",
                <= eOutTypeCode.DOBULE_PLAY_RF => "併殺打",
                <= eOutTypeCode.SAC_SS => turn.Special ? "スクイズ" : "送りバント",
                _ => "犠牲フライ",
            };
    }

    /// <summary>To the side of the field on which he stands at the plate.</summary>
    bool IsPulled => story.Side(story.Batting).Players[Now.Player].BatsLeft(story.Side(story.Fielding).Players[story.Pitcher])
        == (BattedBall.Of(Now).Field == ePositionCode.RF);

    /// <summary>
    /// Side 0 is the away team, side 1 the home team, as in story.Runs and story.TeamName.
    /// </summary>
    TeamSheet SheetOf(int side) => side == 0 ? story.Match.Game.AwaySheet : story.Match.Game.HomeSheet;

    /// <summary>The higher number first, as one says it; with the runs that are just coming in.</summary>
    string Score
    {
        get
        {
            // A negative number of runs counts as none. With 3 to 4 and two runs coming in, the
            // score reads 5対4.
            var (batting, fielding) = (story.Runs(story.Batting) + Math.Max(0, (int)Now.Runs), story.Runs(story.Fielding));
            return $"{Math.Max(batting, fielding)}対{Math.Min(batting, fielding)}";
        }
    }

    /// <summary>
    /// Gives the text for a name in braces. A name used in a phrase needs an arm here, or filling
    /// that phrase throws.
    /// </summary>
    string Word(string name)
    {
        // 前, 守, 野手, 間, 長 and 号 speak of the last result, and of the current play only when there
        // is none.
        var news = story.News ?? Now;
        var field = BattedBall.FielderOf(news);
        // The index may be below zero when a play has no player; the day is looked up in advance
        // for every word, so it must not fail then.
        var day = story.DayOf(story.Batting, Math.Max(0, (int)Now.Player));
        return name switch
        {
            "投手" => story.Name(story.Fielding, story.Pitcher),
            "打者" => story.Name(story.Batting, story.BatterAt(Now.Order)),
            "走者" => story.Name(story.Batting, Now.Player),
            "前" => story.Name(story.Batting, news.Player),
            "新" => story.Name(Now.Kind == PlayKind.PitcherChange ? story.Fielding : story.Batting, Now.Substitute),
            "球" => _ball,
            "所" => _place,
            "数" => $"{Now.Balls}-{Now.Strikes}",
            "飛" => Positions[(int)BattedBall.Of(Now).Field],
            "打ち方" => IsPulled ? "引っぱった" : "流し打ち",
            "守" => Positions[(int)field],
            "野手" => story.Name(story.Fielding, story.FielderAt(field)),
            "間" => field == ePositionCode.LF ? "三遊間" : field == ePositionCode.CF ? "二遊間" : "一、二塁間",
            "長" => field == ePositionCode.LF ? "左中間を破る" : field == ePositionCode.CF ? "右中間を破る" : "ライト線への",
            "長短" => Now.Runs switch { 1 => "ソロホームラン", 2 => "ツーラン", 3 => "スリーラン", _ => "満塁ホームラン" },
            "号" => $"{story.SeasonOf(story.Batting, news.Player)[Stat.Hr] + story.DayOf(story.Batting, news.Player).HomeRuns}",
            "人" => Now.Runs == 1 ? "走者" : Men[Math.Min((int)Now.Runs, 4)],
            "点" => $"{Now.Runs}",
            "差" => $"{Math.Abs(story.Lead + Now.Runs)}",
            "対" => Score,
            "球団" => story.TeamName(story.Batting),
            "相手" => story.TeamName(story.Fielding),
            "番" => $"{Now.Order + 1}",
            "位" => Positions[(int)story.Side(story.Batting).Order.Positions[Now.Order]],
            "死" => Outs[Now.Outs],
            "塁" => Now.Bases == 0 ? "走者なし" : Bases[Now.Bases],
            "何" => Chances(),
            "本" => $"{story.SeasonOf(story.Batting, Now.Player)[Stat.Hr]}",
            "率" => story.SeasonOf(story.Batting, Now.Player).Average.ToString(".000", CultureInfo.InvariantCulture),
            "打数" => $"{day.AtBats}",
            "安打" => $"{day.Hits}",
            "発" => $"{day.HomeRuns}",
            "席" => $"{day.Turns + 1}",
            "前席" => NameOf(day.Last),
            "振" => $"{story.DayOf(story.Fielding, story.Pitcher).StrikeOuts}",
            "回" => $"{Now.Inning + 1}回{(Now.Bottom ? "裏" : "表")}",
            "回点" => $"{story.HalfRuns}",
            "残" => Men[int.PopCount(Now.Bases)],
            _ => throw new ArgumentException($"No word for {name}"),
        };
    }

    /// <summary>One that fits into the line and has not been heard for a while.</summary>
    /// <param name="before">Stands at the beginning of the line, whichever it is.</param>
    string Say(string[] phrases, string before = "")
    {
        // Begins at a random phrase and goes round once, so that the order in the array gives no
        // preference.
        var start = _dice.Below(phrases.Length);
        var (chosen, text, oldest) = ("", "", int.MaxValue);
        for (var i = 0; i < phrases.Length && oldest > _saidCount - Rest; i++)
        {
            var phrase = phrases[(start + i) % phrases.Length];
            var words = WithoutBatter(phrase);
            // Two phrases may become the same line.
            var filled = Filled(before + phrase);
            // A phrase never said has int.MinValue, which ends the search at once if it fits. With
            // _saidCount at 300, one last said at 50 or before does so too.
            var last = Math.Max(_said.GetValueOrDefault(words, int.MinValue), _said.GetValueOrDefault(filled, int.MinValue));
            // Among phrases heard lately the oldest wins. If none passes the checks, the line
            // stays empty.
            if (last >= oldest || WidthOf(filled) > Width || HasNamesakes(phrase))
                continue;
            (chosen, text, oldest) = (words, filled, last);
        }
        // Both keys get the same number, as the count goes up once.
        _said[chosen] = _said[text] = _saidCount++;
        return text;
    }

    /// <summary>The line above has just said the batter's name.</summary>
    static string[] OfNamed(string[] phrases) =>
        [.. phrases.Select(WithoutBatter).Where(phrase => !phrase.Contains("{打者}", StringComparison.Ordinal))];

    /// <summary>
    /// Only a name at the very beginning is cut off, together with its comma; one further inside
    /// stays, and OfNamed then drops the phrase.
    /// </summary>
    static string WithoutBatter(string phrase)
    {
        const string named = "{打者}、";
        return phrase.StartsWith(named, StringComparison.Ordinal) ? phrase[named.Length..] : phrase;
    }

    /// <summary>
    /// The tripled braces yield the placeholder itself, such as {投手}, which is looked for in the
    /// phrase, while the man's name is looked for in the line.
    /// </summary>
    string[] WithoutNamesOf(string line, string[] phrases) =>
        [.. phrases.Where(phrase => !Array.Exists(Rivals, who => phrase.Contains($"{{{who}}}") && line.Contains(Word(who))))];

    /// <summary>Nobody would know who of the two is meant. A fielder with a namesake among the batters is called by his position.</summary>
    bool HasNamesakes(string phrase)
    {
        if (phrase.Contains("{野手}", StringComparison.Ordinal) && story.IsBatting(Word("野手")))
            return true;
        // Two placeholders that yield the same name leave one distinct name out of two, and the
        // phrase is passed over.
        var names = People.Where(who => phrase.Contains($"{{{who}}}", StringComparison.Ordinal)).Select(Word).ToArray();
        return names.Distinct().Count() < names.Length;
    }

    string Filled(string phrase) => Braces().Replace(phrase, match => Word(match.Groups[1].Value));

    /// <summary>The outs, where the second line doesn't tell them.</summary>
    string WithOuts(string line, string stakes) => story.News is { Kind: PlayKind.Out } && !stakes.Contains(Outs[Now.Outs], StringComparison.Ordinal)
        ? Joined(line, $"、{Outs[Now.Outs]}") : line;

    /// <summary>
    /// The addition goes in whole or not at all.
    /// </summary>
    static string Joined(string line, string more) => WidthOf(line + more) <= Width ? line + more : line;

    public static double WidthOf(string line) => line.Sum(letter => letter < 0x80 ? Narrow : 1);

    /// <summary>
    /// The lazy match keeps neighbours apart: {死}{塁} gives two words, not one long name.
    /// </summary>
    [GeneratedRegex("{(.+?)}")]
    private static partial Regex Braces();
}
