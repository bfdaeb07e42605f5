/*
 * Holds the phrases for the moments when no ball is in play: who bats next and what hangs on him,
 * who comes in, how a half inning begins and ends. The lines of a list are alternatives for one
 * situation, so a phrase may claim only what is true wherever its list is used. {球団} is the side
 * at bat and {相手} the side in the field. Lists that spread another one must stand below it,
 * because static initializers run in the order of the text and the other would still be null.
 */
namespace Kiv.LocalServer.Features.Matches;

/// <summary>What the announcer says between the plays: of men who come and what hangs on them, and of the half inning.</summary>
static partial class Phrases
{
    // ---- the next man, and what hangs on him

    public static readonly string[] NextMan = Lines("""
        続いて{番}番、{打者}
        {番}番の{打者}が打席へ
        攻撃は続く、打席に{打者}
        なおも攻める{球団}、{番}番{打者}
        打席には{番}番の{打者}
        次の打者は{番}番、{打者}
        {番}番{打者}に打順が回る
        """);

    /// <summary>
    /// The added phrase has the pitcher pull himself together, so it wants something to have gone
    /// wrong for him just before.
    /// </summary>
    public static readonly string[] NextManOfPitcher = [.. NextMan, "{投手}、気を取り直して{打者}と対する"];

    public static readonly string[] LeadOff = Lines("""
        先頭は{番}番、{位}の{打者}
        この回の先頭、{番}番{打者}
        {番}番の{打者}から始まる
        まずは{位}の{打者}が打席へ
        先頭打者は{番}番の{打者}
        この回は{番}番{打者}から
        最初の打者は{位}の{打者}
        打順は{番}番の{打者}から
        先頭の{打者}が打席に向かう
        {位}の{打者}からの攻撃
        {番}番、{位}の{打者}から
        {打者}が先頭で打席に入る
        先頭バッターは{打者}
        """);

    /// <summary>
    /// One phrase says that he started the match at {位}, which would be untrue of a man from the
    /// bench.
    /// </summary>
    public static readonly string[] FirstAtBat = Lines("""
        {番}番、{位}の{打者}
        {打者}の第一打席
        {打者}、今日最初の打席
        {打者}、今日は{位}で先発出場
        {打者}、まずは第一打席
        """);

    public static readonly string[] SeasonOfSlugger = Lines("""
        {打者}、今季{本}本塁打
        ここまで{本}本塁打の{打者}
        {番}番{打者}、今季{本}発
        {打者}、今季すでに{本}発
        長打力のある{打者}、今季{本}本
        {打者}、シーズン{本}号まで打っている
        """);

    /// <summary>
    /// The last phrase gives {率} as the average he brought into today, which is what
    /// MatchStory.SeasonOf knows.
    /// </summary>
    public static readonly string[] SeasonOfHitter = Lines("""
        {打者}、今季の打率は{率}
        打率{率}の{打者}を迎える
        今季よく打っている{打者}、打率{率}
        {打者}、打率{率}で今日を迎えた
        """);

    /// <summary>
    /// 猛打賞 means three hits or more in a match, so {安打} has to be at least 3.
    /// </summary>
    public static readonly string[] GreatDay = Lines("""
        {打者}、今日は猛打賞
        {打者}のバットが止まらない
        すでに{安打}安打の{打者}
        {打者}、今日{安打}安打、手がつけられない
        {打者}、ここまで{安打}安打の大当たり
        """);

    public static readonly string[] GoodDay = Lines("""
        当たっている{打者}、今日{安打}安打
        {打者}、今日は{打数}打数{安打}安打の当たり
        好調の{打者}、今日すでに{安打}安打
        {打者}、今日{安打}安打、当たっている
        {打者}、{打数}打数{安打}安打と好調
        """);

    /// <summary>
    /// {席} is the turn now beginning, one more than the finished ones in Day.Turns: after two turns
    /// it reads 第3打席. {前席} has to be a noun, as の follows it in one phrase.
    /// </summary>
    public static readonly string[] LastTurn = Lines("""
        {打者}、前の打席は{前席}
        前の打席は{前席}の{打者}
        {打者}、前は{前席}
        第{席}打席の{打者}、前は{前席}
        {打者}、第{席}打席。前は{前席}
        """);

    /// <summary>
    /// This one hopes that he gets on again and the next that he makes up for an out, so the last
    /// turn decides between them.
    /// </summary>
    public static readonly string[] LastTurnSafe = [.. LastTurn, "前は{前席}、{打者}がまた出るか"];
    public static readonly string[] LastTurnOut = [.. LastTurn, "前は{前席}、{打者}がやり返すか"];

    public static readonly string[] Day = Lines("""
        {打者}、今日{打数}打数{安打}安打
        {打者}は今日{安打}安打
        今日{打数}打数{安打}安打の{打者}
        第{席}打席の{打者}、今日{安打}安打
        {打者}、第{席}打席、今日{安打}安打
        {打者}、ここまで{打数}打数{安打}安打
        """);

    /// <summary>
    /// The first phrase names {打数}, which reads oddly for a man who has only walked and so has
    /// turns but no at-bats.
    /// </summary>
    public static readonly string[] HitlessDay = Lines("""
        {打者}、今日{打数}打数ノーヒット
        {打者}、まだ快音が聞かれない
        今日まだ安打のない{打者}
        {打者}、そろそろ1本ほしい
        {打者}、今日の初安打なるか
        第{席}打席の{打者}、まず1本
        """);

    public static readonly string[] HomeRunDay = Lines("""
        {打者}、今日は一発を放っている
        今日本塁打の{打者}がまた打席へ
        一発を放った{打者}、第{席}打席
        {打者}、もう一発を狙う
        {打者}、今日はもう本塁打がある
        """);

    /// <summary>
    /// For two home runs or more; the phrases above speak of a single one.
    /// </summary>
    public static readonly string[] HomeRunsDay = Lines("""
        {打者}、今日{発}本塁打
        {打者}、今日はもう{発}発
        今日{発}発の{打者}がまた打席へ
        """);

    /// <summary>
    /// A comma follows {死} in one phrase, so it needs a word even with nobody out.
    /// </summary>
    public static readonly string[] Empty = Lines("""
        {死}走者なし
        {死}走者なし、打席に{打者}
        {死}で{打者}を迎える
        {死}、塁上に走者はいない
        """);

    public static readonly string[] ReachFirst = Lines("""
        塁に出て攻撃を始めたい
        {打者}、出塁なるか
        ヒットでも四球でも塁に出たい
        {打者}、塁に出られるか
        {打者}の出塁で始めたい
        """);

    public static readonly string[] WithRunner = Lines("""
        {死}{塁}、打席に{打者}
        {死}{塁}で{打者}を迎える
        {塁}に走者を置いて{打者}
        {死}{塁}
        {死}、走者は{塁}
        """);

    /// <summary>
    /// サヨナラ is a win that ends the match at once, so the home side must be batting in the ninth or
    /// later, with the score level and a runner whom a hit can bring home.
    /// </summary>
    public static readonly string[] HitWins = Lines("""
        {死}{塁}、一打サヨナラ！
        {打者}に一打サヨナラの場面！
        {死}{塁}、サヨナラのチャンス！
        ヒット1本でサヨナラ、{死}{塁}！
        """);

    /// <summary>
    /// Here the side is one run behind, so a single hit has to bring in two men.
    /// </summary>
    public static readonly string[] HitTurnsAndWins = Lines("""
        {死}{塁}、一打逆転サヨナラ！
        一打逆転サヨナラの場面！
        ヒット1本で逆転サヨナラ、{死}{塁}！
        """);

    public static readonly string[] HomeRunWins = Lines("""
        {死}、一発出ればサヨナラ
        {打者}に一発出ればサヨナラ
        {死}、一発サヨナラの場面
        {死}、ひと振りで決まる
        """);

    /// <summary>
    /// True when the side is behind by the men on base plus one: two behind with one man on.
    /// </summary>
    public static readonly string[] HomeRunLevels = Lines("""
        {死}、一発出れば同点
        {打者}に一発出れば同点
        一発で同点、{打者}の打席
        {死}、同点への一発が出るか
        {死}、ひと振りで同点
        """);

    /// <summary>
    /// True when the side is behind by no more than the men on base: with two on, a home run brings
    /// three and turns a deficit of two. Hence {塁} can't be empty.
    /// </summary>
    public static readonly string[] HomeRunTurns = Lines("""
        {死}{塁}、一発出れば逆転
        {打者}に一発出れば逆転
        {死}{塁}、逆転の一発なるか
        {死}{塁}、ひと振りで逆転
        """);

    /// <summary>
    /// {何} stands right before チャンス or 好機, so what is put in has to bring its own particle, as 同点の
    /// does.
    /// </summary>
    public static readonly string[] Chance = Lines("""
        {死}{塁}、{何}チャンス
        {打者}に{何}チャンス
        {死}{塁}で{打者}、{何}チャンス
        {死}{塁}、{何}好機
        {何}好機、打席に{打者}
        {何}好機、{死}{塁}
        {何}チャンスだ、{死}{塁}
        ここで{打者}、{何}チャンス
        {何}チャンスに{打者}
        {打者}、{何}好機に立つ
        {死}{塁}と攻める、{何}好機
        """);

    public static readonly string[] ChanceFarAhead = Lines("""
        {死}{塁}、さらに突き放すか
        {打者}、もう一押しできるか
        {死}{塁}、攻撃の手をゆるめない
        {死}{塁}で{打者}、なおも好機
        """);

    /// <summary>
    /// These say that runs have already been made up and that the side is still behind; the list
    /// after it leaves out the claim that the rally goes on.
    /// </summary>
    public static readonly string[] NextRunWanted = Lines("""
        {死}{塁}、さらに詰め寄りたい
        {打者}、もう一点返したい
        反撃は続く、{死}{塁}
        {死}{塁}、点差をもっと縮めたい
        """);

    public static readonly string[] AnotherRunWanted = Lines("""
        {打者}、もう一点返したい
        {死}{塁}、もう一点返したい
        """);

    /// <summary>
    /// Two are out in the last inning and the side at bat is behind by {差}, so one more out ends
    /// the match.
    /// </summary>
    public static readonly string[] LastMan = Lines("""
        あと一人、{打者}が打席へ
        {差}点差、あと一人
        スタンドから「あと一人」の声
        """);

    public static readonly string[] LastManWithHope = [.. LastMan, "あと一人。{打者}、望みをつなげるか", "あと一人、望みをつなげるか"];

    /// <summary>
    /// まず makes it the first run to be made up, so the side must not have scored yet.
    /// </summary>
    public static readonly string[] FirstRunWanted = Lines("""
        {死}{塁}、まず一点返したい
        {差}点を追う{死}{塁}
        {打者}、まず一点返したい
        """);

    // ---- men who come in

    public static readonly string[] PinchHitter = Lines("""
        代打は{新}、{死}{塁}
        代打{新}が打席へ、{死}{塁}
        ここで代打、{新}が出てきた
        """);

    public static readonly string[] PinchHitterAlone = Lines("""
        {球団}、代打を送る
        {球団}ベンチが動いた
        """);

    /// <summary>
    /// {投手} is the man who leaves and {新} the one who comes. The names have to be taken before
    /// MatchStory.Go, which puts the new man in Pitcher's place.
    /// </summary>
    public static readonly string[] NewPitcher = Lines("""
        {投手}に代わって{新}
        投手交代、マウンドへ{新}
        {相手}は{新}をつぎ込む
        継投に出た、{新}が登板
        {投手}は降板、{新}へ
        {相手}の{新}が登板
        マウンドには{新}が上がる
        """);

    public static readonly string[] NewPitcherInTrouble = Lines("""
        {死}{塁}のピンチを託された
        {死}{塁}、火消しなるか
        {死}{塁}、ここを抑えたい
        """);

    /// <summary>
    /// The lead belongs to the side in the field here, the opposite view to AheadInHalf.
    /// </summary>
    public static readonly string[] NewPitcherAtLead = Lines("""
        {差}点のリードを守りにいく
        {差}点差、{新}に託した
        """);

    public static readonly string[] NewPitcherOtherwise = Lines("""
        流れを変えられるか
        {新}、最初の打者に向かう
        """);

    public static readonly string[] NewPitcherFarApart = Lines("""
        {死}{塁}からの登板
        {新}、{死}{塁}でマウンドへ
        {新}、最初の打者に向かう
        """);

    // ---- the half inning

    public static readonly string[] HalfBegins = Lines("""
        {回}、{球団}の攻撃
        {回}、攻撃は{球団}
        {回}は{球団}の攻撃
        {回}、攻めるのは{球団}
        """);

    /// <summary>
    /// The seventh is written out in one phrase, so the list fits only Inning 6, counted from 0.
    /// </summary>
    public static readonly string[] SeventhBegins = Lines("""
        ラッキーセブン、{球団}の攻撃
        7回、{球団}のラッキーセブン
        {球団}のラッキーセブン
        """);

    public static readonly string[] NinthBegins = Lines("""
        最終回、{球団}の攻撃
        いよいよ{回}、{球団}の攻撃
        """);

    public static readonly string[] FirstHalf = Lines("""
        先発のマウンドは{投手}
        {相手}の先発は{投手}
        """);

    public static readonly string[] ManyStrikeOuts = Lines("""
        {投手}、ここまで{振}奪三振
        マウンドの{投手}は{振}奪三振
        """);

    /// <summary>
    /// ここまで needs innings behind him, so it doesn't suit a man who has only just come in.
    /// </summary>
    public static readonly string[] NoRunsYet = Lines("""
        {投手}はここまで無失点
        まだ点を許していない{投手}
        """);

    public static readonly string[] BehindInHalf = Lines("""
        {差}点を追う打線に{投手}が向かう
        {差}点差、追いかける攻撃
        {差}点を追う{球団}が{投手}に挑む
        """);

    public static readonly string[] LevelInHalf = Lines("""
        {対}の同点。マウンドは{投手}
        同点で迎えた。投げるのは{投手}
        {対}、次の1点がほしい
        同点の場面、マウンドに{投手}
        {対}で並ぶ。{投手}が投げる
        """);

    public static readonly string[] AheadInHalf = Lines("""
        {差}点リードの打線に{投手}が向かう
        リードは{差}点、さらに攻める
        これ以上は許せない{投手}、{差}点差
        """);

    /// <summary>
    /// Needs three batters and nobody on base, which the story tells as Batters 3 and
    /// AnybodyReached false.
    /// </summary>
    public static readonly string[] ThreeInARow = Lines("""
        三者凡退
        三人で終わった
        {投手}、三人で片づけた
        テンポよく三者凡退
        {投手}、走者を許さない
        {球団}、三人で攻撃終了
        """);

    public static readonly string[] ThreeStruckOut = Lines("""
        三者連続三振！
        {投手}、三者三振に抑えた！
        """);

    /// <summary>
    /// {回点} matches MatchStory.HalfRuns, which is back at 0 once Go has passed the Change play.
    /// </summary>
    public static readonly string[] RunsOfHalf = Lines("""
        この回{回点}点
        {球団}、この回{回点}点
        {球団}が{回点}点を挙げた
        この回の得点は{回点}点
        """);

    /// <summary>
    /// 一巡 means that the order has come round, so nine batters or more, and {回点} must not be 0.
    /// </summary>
    public static readonly string[] EverybodyBatted = Lines("""
        打者一巡の猛攻で{回点}点
        止まらない攻撃、この回{回点}点
        """);

    public static readonly string[] BasesLeftFull = Lines("""
        満塁のチャンスを逃した
        {投手}が満塁をしのいだ
        """);

    /// <summary>
    /// These claim both that somebody reached base and that nobody scored; {残} counts the men still
    /// on.
    /// </summary>
    public static readonly string[] MenLeft = Lines("""
        走者を{残}残して無得点
        走者を出したが無得点
        {塁}の走者をかえせなかった
        {球団}、走者を生かせず
        {投手}、得点を許さない
        """);

    /// <summary>One of them stood at second or third.</summary>
    public static readonly string[] ChanceMissed = [.. MenLeft, "あと一本が出ない", "{投手}が踏ん張った"];

    /// <summary>
    /// Says nothing of runners, so it also holds where a man reached base but was put out again.
    /// </summary>
    public static readonly string[] NoRuns = Lines("""
        この回は無得点
        {球団}、得点ならず
        得点には結びつかない
        """);
}
