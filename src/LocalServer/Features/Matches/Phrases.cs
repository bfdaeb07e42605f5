/*
 * Holds the phrases for the ball itself: the pitch by its count, the flight of the ball, what
 * became of it and what the runs mean for the score. A play is told in steps, so the middle lists
 * end in … and must not give away the outcome that a later list tells. {前} is the man whose play
 * has just ended, while {打者} is still at bat; {守} is a position and {野手} the name of the man
 * there. Lines, at the end, cuts the raw texts of both halves of the class into arrays. A list
 * that spreads another has to stand below it, since initializers run in the order of the text.
 */
namespace Kiv.LocalServer.Features.Matches;

/// <summary>
/// The announcer's stock of words, one phrase a line. <see cref="Commentary"/> puts in what stands in braces, and takes a shorter phrase
/// where one would be too long for the line.
/// </summary>
static partial class Phrases
{
    // ---- the pitch, which depends on the count alone

    public static readonly string[] FirstPitch = Lines("""
        初球、{所}の{球}
        {投手}の初球は{球}
        初球は{所}へ{球}
        {投手}、まずは{球}から入る
        {投手}、初球から{所}を攻める
        第1球、{所}へ{球}
        初球、{投手}が投げ込む{球}
        まずは{所}、{球}
        {投手}、初球は{所}の{球}
        {投手}、入りは{所}の{球}
        初球勝負か、{所}への{球}
        間合いを取って初球、{球}
        """);

    /// <summary>With a man on base nobody takes so long.</summary>
    public static readonly string[] FirstPitchWoundUp = [.. FirstPitch, "ゆっくり振りかぶって初球、{球}", "{投手}、大きく振りかぶって{球}"];

    /// <summary>
    /// Several phrases speak of the next pitch or of a change from the one before, so at least one
    /// pitch must have been thrown. {数} is the count, balls first, as in the 3-2 written out in
    /// FullCount.
    /// </summary>
    public static readonly string[] MiddlePitch = Lines("""
        カウント{数}、{所}の{球}
        カウント{数}から{球}
        {数}から{所}へ{球}
        {投手}、{数}から{球}を選んだ
        {投手}が投げる、{所}の{球}
        カウント{数}。{投手}、{所}を攻める
        {投手}、ここは{所}へ{球}
        サインにうなずいて{球}
        テンポよく{所}へ{球}
        続く1球、{所}の{球}
        {投手}、今度は{所}へ{球}
        リズムを変えて{球}
        捕手の要求は{所}、{球}
        {数}から{投手}の{球}
        うなずいて{投手}、{所}へ{球}
        カウント{数}、次は{球}
        {数}、{所}を狙った{球}
        {投手}、ひと呼吸置いて{球}
        間を置かず{所}へ{球}
        ボールをこねて{投手}、{球}
        {数}、{投手}の次の球は{球}
        """);

    /// <summary>
    /// The same rule as for the first pitch: the big wind-up belongs to empty bases.
    /// </summary>
    public static readonly string[] MiddlePitchWoundUp = [.. MiddlePitch, "振りかぶって{投手}、{球}", "振りかぶって{所}へ{球}"];

    /// <summary>
    /// Two strikes are written into the words, not filled in, so no other count may lead here; the
    /// full count has its own list.
    /// </summary>
    public static readonly string[] TwoStrikes = Lines("""
        追い込んだ{投手}、{所}の{球}
        勝負球は{所}の{球}
        2ストライク。{所}へ{球}
        {投手}、追い込んで{球}
        決めにきた、{所}の{球}
        2ストライクから{投手}の{球}
        追い込んで、{所}への{球}
        {数}、勝負にいく{球}
        バッテリーが選んだのは{所}の{球}
        {投手}、渾身の{球}
        仕留めにいく{投手}、{所}の{球}
        {打者}を追い込んで{所}へ{球}
        カウント{数}、ここで{球}
        {投手}の勝負球、{所}へ{球}
        三振を狙う{投手}、{所}の{球}
        {数}、{所}ぎりぎりを狙う{球}
        追い込まれた{打者}に{球}
        あと1ストライク、{所}の{球}
        {数}と追い込んで{球}
        ここで決めるか、{所}の{球}
        {投手}が首を振って{球}
        {数}、{投手}が選んだのは{球}
        {投手}、{数}から{所}を攻める
        ここで仕留めたい{投手}、{球}
        もう1球ほしい{投手}、{所}へ{球}
        """);

    /// <summary>
    /// One more strike ends the match only with two out and two strikes in the last inning, and
    /// with the side at bat behind.
    /// </summary>
    public static readonly string[] LastPitch = Lines("""
        あと1球！ {投手}、{球}
        あと1球。{所}の{球}
        あと1球、{投手}が投げる
        あと1球で試合が終わる、{球}
        あと1球の声の中、{球}
        """);

    /// <summary>
    /// For three balls and fewer than two strikes. One phrase names only {所} and not {球}, so a
    /// caller can't count on the kind of pitch being told.
    /// </summary>
    public static readonly string[] ThreeBalls = Lines("""
        3ボール。{投手}、{所}へ{球}
        3ボール、ここは{球}
        歩かせたくない{投手}、{球}
        カウント{数}、慎重に{所}へ
        {投手}、3ボールから{球}
        あと一つで四球、{所}の{球}
        {数}、{打者}に{所}の{球}
        ストライクがほしい{投手}、{球}
        {打者}は待つか、{所}の{球}
        四球は避けたい、{所}の{球}
        {投手}、{数}から{所}へ{球}
        {数}、ここは勝負の{球}
        """);

    /// <summary>
    /// The count is written out as 3-2, so these phrases need no {数} and are wrong for any other
    /// count.
    /// </summary>
    public static readonly string[] FullCount = Lines("""
        フルカウント！ {投手}、{球}
        3-2から{所}の{球}
        フルカウント、{所}へ{球}
        カウントいっぱい、{投手}の{球}
        フルカウント、次が勝負の{球}
        3-2、逃げずに{所}へ{球}
        {打者}とフルカウント、{所}の{球}
        3-2、{投手}が意を決して{球}
        フルカウントから{投手}、{所}へ
        """);

    // ---- where the ball goes, which is open at its end

    public static readonly string[][] Grounders =
    [
        Lines("""
            投手の前へのゴロ…
            {投手}の足もとへ転がる…
            ピッチャー返し、強くはない…
            """),
        Lines("""
            捕手の前に転がった…
            ホームベースの前、小さなゴロ…
            詰まった、打球は捕手の前…
            """),
        Lines("""
            一塁線へのゴロ…
            一塁手の前へ転がる…
            一塁線、きわどいところへ…
            ゴロになった、一塁の方向…
            """),
        Lines("""
            一、二塁間へのゴロ…
            二塁手の前へ転がる…
            打球は一、二塁間…
            地をはう打球、一、二塁間へ…
            セカンドの守備範囲か…
            ゴロになった、一、二塁間…
            一、二塁間へ転がっていく…
            """),
        Lines("""
            三塁線へのゴロ…
            三塁手の前へ転がる…
            三塁線、きわどいところへ…
            打球は三塁線に沿って…
            ゴロになった、三塁の方向…
            サードが前に出る…
            {打者}の打球は三塁方向…
            """),
        Lines("""
            三遊間へのゴロ…
            打球は三遊間…
            ショートの守備範囲か…
            三遊間へ転がっていく…
            地をはう打球、三遊間へ…
            ゴロになった、三遊間…
            ショートが動いた、打球を追う…
            打球が左へ転がっていく…
            """),
    ];

    /// <summary>
    /// {飛} is used both as a direction, before へ, and as the man who chases the ball, before が.
    /// Only the word for an outfield position, such as センター, serves for both. Whether he gets there
    /// stays open, so the same list can come before an out or a hit.
    /// </summary>
    public static readonly string[] Deep = Lines("""
        {飛}へ上がった…
        {飛}への大きな当たり…
        高く上がって、{飛}が追う…
        {飛}へ伸びていく…
        {飛}が懸命に追う…
        これは大きいか、{飛}へ…
        すくい上げた、{飛}方向…
        角度がついた、{飛}の上空へ…
        観客が立ち上がる、{飛}へ…
        打球は高い、{飛}方向…
        {飛}の頭を越えるか…
        芯を食ったか、{飛}へ…
        歓声の中、打球は{飛}へ…
        大きく上がった、{飛}が走る…
        """);

    /// <summary>A man on third waits for them.</summary>
    public static readonly string[] Short = Lines("""
        浅いフライ、{飛}が前へ…
        {飛}の前へ、浅い当たり…
        詰まった、{飛}の前へ浅く上がる…
        浅い、{飛}が突っ込んでくる…
        ふらふらと上がった、{飛}の前…
        """);

    /// <summary>
    /// One list for each direction, from left over centre to right. Grounders goes by fielder
    /// instead: pitcher, catcher, first, second, third, short. An index made for one doesn't fit
    /// the other, and a new entry in the middle would shift those behind it.
    /// </summary>
    public static readonly string[][] Liners =
    [
        Lines("""
            鋭い当たりが三遊間へ…
            ライナー性の打球が左へ…
            {打ち方}、左へ速い打球…
            いい音がした、三遊間へ…
            {打者}がとらえた、三遊間へ…
            痛烈な当たり、左へ…
            低い弾道で三遊間へ…
            """),
        Lines("""
            鋭い当たりがセンター方向へ…
            はじき返した、二遊間へ…
            センター返し、速い打球…
            投手のわきへ速い打球…
            {打者}がとらえた、センター方向…
            痛烈な当たり、真ん中へ…
            低い弾道でセンター方向へ…
            """),
        Lines("""
            鋭い当たりが一、二塁間へ…
            ライナー性の打球が右へ…
            いい音がした、一、二塁間へ…
            {打ち方}、右へ速い打球…
            {打者}がとらえた、一、二塁間へ…
            痛烈な当たり、右へ…
            低い弾道で一、二塁間へ…
            """),
    ];

    /// <summary>
    /// The ball stays over the infield here. No phrase names the man who will take it, which is
    /// left to PopOuts.
    /// </summary>
    public static readonly string[] PopUps = Lines("""
        高く上がった…
        打ち上げた、内野の上…
        真上に高々と上がった…
        差し込まれた、高いフライ…
        内野が集まってくる…
        {打者}、打ち上げてしまった…
        高い、しかし内野の上…
        グラブがいくつも上がる…
        """);

    /// <summary>
    /// Foul ground away from the plate; the next list has the catcher look straight up and fits
    /// only balls that are his.
    /// </summary>
    public static readonly string[] Fouls = Lines("""
        ファウルグラウンドへ…
        切れていく、追いつけるか…
        ファウルゾーンに高く上がった…
        スタンドぎわへ、まだ追っている…
        打ち上げた、ベンチの前へ…
        """);

    public static readonly string[] FoulsAtThePlate = Lines("""
        真上に上がった、ファウルか…
        こすった、ベンチの方へ上がる…
        高いファウルフライ、風はどうか…
        捕手がマスクを投げて見上げる…
        """);

    /// <summary>
    /// No phrase tells whether the bunt works, so the list suits a sacrifice as well as a bunt that
    /// fails.
    /// </summary>
    public static readonly string[] Bunts = Lines("""
        バント、転がした…
        {打者}、バットを寝かせた…
        バントの構えから転がした…
        """);

    /// <summary>
    /// Needs a runner on third who starts with the pitch; other bunts go with the list above.
    /// </summary>
    public static readonly string[] Squeezes = Lines("""
        スクイズ！ 三塁走者が走る…
        三塁走者がスタート、スクイズだ…
        """);

    /// <summary>
    /// The words have the runner go from first to second, so they would be wrong for a steal of
    /// third or home. {走者} is that runner, not the man at bat.
    /// </summary>
    public static readonly string[] Steals = Lines("""
        一塁走者{走者}がスタート！…
        {走者}が走った！ 捕手が投げる…
        {走者}、二塁を狙った！…
        """);

    /// <summary>While a pitch is on its way that nobody hits, or nobody fair.</summary>
    public static readonly string[] Tension = Lines("""
        {打者}、バットを握り直した…
        にらみ合う{投手}と{打者}…
        {打者}、構え直した…
        {投手}、大きく息をついた…
        打席の{打者}、視線をそらさない…
        どちらも譲らない…
        {打者}、手が出るか…
        {投手}、腕を振りきった…
        さあ、どうだ…
        ミットを目がけて…
        {投手}と{打者}、意地の勝負…
        両軍のベンチから声が飛ぶ…
        {打者}、じっと引きつけて…
        コースはどうか…
        {投手}、間を長く取って投げた…
        勝負のゆくえは…
        {打者}、タイミングを計る…
        {投手}の指先から放たれた…
        バッテリーのねらいどおりか…
        打つか、見送るか…
        {打者}の足が上がる…
        審判の手は上がるか…
        {打者}、この球を待っていたか…
        {投手}、自信のある1球…
        """);

    /// <summary>When the match is decided nobody holds his breath any more.</summary>
    public static readonly string[] TensionInTheStands = [.. Tension, .. Lines("""
        スタンドが静まる…
        ベンチも身を乗り出す…
        球場全体が見つめる…
        手拍子が大きくなる…
        観客の目がこの1球に集まる…
        太鼓の音が止まった…
        応援の声がひときわ高い…
        一瞬、音が消えた…
        息づまる{投手}と{打者}の対決…
        スタンドの目が本塁に集まる…
        """)];

    /// <summary>
    /// The words need somebody on base, and {塁} has to be filled. One phrase asks whether the
    /// batter can bring the runners home, so the list doesn't suit a moment when the match is
    /// already settled.
    /// </summary>
    public static readonly string[] TensionWithRunner = Lines("""
        ここをしのげるか、{投手}…
        走者を背負って、{投手}の1球…
        {投手}、走者を目で制して投げる…
        {打者}、走者をかえせるか…
        {死}{塁}からの1球…
        走者がじりじりとリードを取る…
        塁上の走者がスタートに備える…
        内野が声をかけ合う、{死}{塁}…
        {打者}のひと振りを待つ走者…
        {投手}、ひと呼吸おいて投げた…
        外野が守りを変えた、{死}{塁}…
        {死}{塁}、どちらが勝つか…
        """);

    /// <summary>Two out and a full count: whoever must go on a walk doesn't wait for the end.</summary>
    public static readonly string[] RunnersGo = Lines("""
        投球と同時に走者がスタート…
        二死、走者は迷わず走る…
        {投手}の足が上がり、走者が走る…
        走者がスタートを切った…
        走者が動いた、{打者}は…
        """);

    // ---- what became of the ball

    public static readonly string[] GroundOuts = Lines("""
        {守}がさばいて一塁アウト
        {守}から一塁へ、アウト
        {守}ゴロ、一塁で間に合った
        {守}の{野手}が落ち着いて処理
        {前}は{守}ゴロに倒れた
        一塁送球が走者より早かった
        {守}の{野手}、一塁へ正確に送った
        {前}、全力で走ったが一塁アウト
        {野手}が捕って投げて、アウト
        {守}が前に出てさばいた
        {前}の打球は{守}ゴロ
        強くはない当たり、{守}がさばいた
        {守}が軽快にさばいた
        {守}ゴロ、{前}は一塁に届かず
        {野手}から一塁へ、{前}はアウト
        {守}、あわてず一塁へ送った
        """);

    /// <summary>
    /// The first baseman steps on the bag himself. With him as {守}, phrases such as {守}から一塁へ would
    /// have him throw to his own base.
    /// </summary>
    public static readonly string[] GroundOutsToFirst = Lines("""
        ファーストが自分でベースを踏んだ
        ファーストゴロ、{野手}がベースへ
        {野手}が捕って、そのままベースを踏む
        """);

    /// <summary>
    /// The first phrase has the ball go by second to first, and others call it a grounder, so a
    /// double play off a fly or a liner doesn't belong here.
    /// </summary>
    public static readonly string[] DoublePlays = Lines("""
        二塁、一塁と渡って併殺
        ゲッツー、二つ取った
        {守}ゴロ、併殺に仕留めた
        {前}は併殺打に倒れた
        {野手}から始まる見事な併殺
        流れるような守りで二つのアウト
        """);

    /// <summary>
    /// Kept apart from the outfield because these catches are made at once, by a dive or straight
    /// in front of the man.
    /// </summary>
    public static readonly string[] InfieldLinerOuts = Lines("""
        {守}の正面、ライナーアウト
        {守}が飛びついて捕った
        いい当たりも{守}のグラブの中
        {守}ライナー、{前}は天を仰ぐ
        """);

    public static readonly string[] OutfieldLinerOuts = Lines("""
        {守}ライナー、抜けなかった
        {守}がライナーをつかんだ
        いい当たりも{守}の正面
        {野手}が前に出て、ノーバウンド
        """);

    /// <summary>
    /// Some phrases say infield fly outright, so {守} must be an infielder, the catcher or the
    /// pitcher.
    /// </summary>
    public static readonly string[] PopOuts = Lines("""
        内野フライ、{守}がつかんだ
        {守}が落下点でしっかり捕った
        {前}は{守}フライに倒れた
        {守}の{野手}が手を上げて捕った
        {守}フライ、{野手}がつかんだ
        高い内野フライ、{守}が待って捕った
        {前}、内野フライに打ち取られた
        声をかけて{守}が捕った
        """);

    /// <summary>
    /// Nothing is said of runners, so these hold with any bases. DeepFlyOuts spreads this list and
    /// adds two phrases for balls that nearly went over.
    /// </summary>
    public static readonly string[] FlyOuts = Lines("""
        {守}が追いついた、アウト
        {守}フライ、{野手}がつかんだ
        {守}が下がって捕った
        {前}の当たりは{守}フライ
        {野手}が最後まで追ってつかんだ
        {前}、{守}フライに打ち取られた
        {守}が走って捕った
        ボールは{守}のグラブの中
        {守}への飛球、{野手}が捕った
        {前}、{守}への飛球に倒れた
        """);

    /// <summary>Nobody stood on a base and could have moved up.</summary>
    public static readonly string[] DeepFlyOuts = [.. FlyOuts, "もうひと伸びが足りず{守}フライ", "深かったが、{守}のグラブに収まる"];

    /// <summary>
    /// Each phrase holds the man on third where he is. It therefore needs a runner there and an out
    /// that brings no run; with a Runs play to follow, MatchStory.RunsToCome above 0, the words
    /// would be contradicted at once.
    /// </summary>
    public static readonly string[] ShortFlyOuts = Lines("""
        浅い{守}フライ、三塁走者は動けない
        浅かった、三塁走者は動けず
        {守}が前で捕った、三塁走者は自重
        浅いフライ、三塁走者が止まった
        {野手}が前で捕り、三塁走者をにらむ
        """);

    /// <summary>
    /// That the ball was foul is told in each phrase, since the lists for its flight leave it
    /// partly open.
    /// </summary>
    public static readonly string[] FoulOuts = Lines("""
        ファウルフライを{守}が捕った
        {守}の{野手}、ファウルフライを好捕
        {前}はファウルフライに倒れた
        {守}が追いついた、ファウルフライ
        切れた打球を{守}の{野手}が捕った
        """);

    /// <summary>
    /// These are endings, not phrases: each begins with a comma and is hung on a phrase for an out.
    /// That is why the phrases for outs carry no full stop or exclamation mark at their end.
    /// </summary>
    public static readonly string[] ThirdOut = Lines("""
        、スリーアウト
        、チェンジ
        、これでチェンジ
        """);

    /// <summary>
    /// The bat moved in these and stays still in the list below, so the type of the out has to tell
    /// the two apart; mixing them would make the words untrue.
    /// </summary>
    public static readonly string[] SwingingStrikeOuts = Lines("""
        空振り三振、バットが空を切った
        まったく合わない、三振
        {前}、空振りの三振に倒れた
        {投手}が空振り三振を奪った
        最後はバットが回った、三振
        {前}のバットをかわした、三振
        タイミングが合わない、空振り三振
        {前}、思い切り振ったが三振
        {投手}が{前}を三振に仕留めた
        {前}、バットに当たらず三振
        空振り三振、{前}は首をかしげる
        {前}のひと振りは空を切った
        振らされた{前}、空振り三振
        三振！ {投手}が{前}を封じた
        """);

    public static readonly string[] CalledStrikeOuts = Lines("""
        手が出ない、見逃し三振
        {前}、見送って三振
        見逃し三振、{前}は動けない
        いいコースに決まって見逃し三振
        {前}のバットは動かず、三振
        文句なしのストライク、見逃し三振
        {投手}、見逃し三振を奪った
        """);

    /// <summary>
    /// Says that the runners moved up but not that anybody scored; SqueezedIn is there for the run.
    /// </summary>
    public static readonly string[] Sacrifices = Lines("""
        送りバント成功、走者が進んだ
        {前}がきっちり送った
        バント成功、{前}が走者を進めた
        """);

    /// <summary>
    /// One phrase has {守} throw to first too late, so the first baseman gets a list of his own
    /// without a throw.
    /// </summary>
    public static readonly string[] InfieldHits = Lines("""
        足が勝って内野安打
        {前}が駆け抜けた、内野安打
        送球より先に一塁へ、内野安打
        {守}の送球は及ばず、内野安打
        """);

    /// <summary>The first baseman needs nobody to throw to.</summary>
    public static readonly string[] InfieldHitsToFirst = Lines("""
        足が勝って内野安打
        {前}が駆け抜けた、内野安打
        ファーストより先にベースへ、内野安打
        """);

    /// <summary>
    /// {守} is the outfielder before whom the ball drops, as in センター前, while {間} is the gap in the
    /// infield that it went through. Both have to be worked out from the same hit, or two phrases
    /// would send it to different places.
    /// </summary>
    public static readonly string[] Singles = Lines("""
        {間}を抜けてヒット
        {守}の前に落ちた
        {前}、{守}前へのヒット
        {守}前ヒット、{前}が出塁
        内野の頭を越えて{守}前ヒット
        {前}がうまくはじき返した
        打球は{守}の前ではずんだ
        {前}、きれいなヒットで出塁
        {守}前に運んだ、{前}
        {間}を破った、{前}のヒット
        """);

    /// <summary>
    /// {長} stands right before 二塁打 and 長打 without a particle, so whatever is put in has to read
    /// well before both.
    /// </summary>
    public static readonly string[] Doubles = Lines("""
        {長}二塁打
        {前}の二塁打、悠々と二塁へ
        {長}長打、{前}は二塁に
        外野を転々、二塁打になった
        """);

    public static readonly string[] Triples = Lines("""
        三塁まで走った、{前}の三塁打
        {前}が快足を飛ばして三塁打
        フェンスぎわを転々、三塁打
        """);

    /// <summary>
    /// The batter is safe and {守} has failed; MatchStory counts such a turn as an at-bat but not as
    /// a hit, so no phrase may call it one.
    /// </summary>
    public static readonly string[] Errors = Lines("""
        {守}がはじいた、エラー
        {守}のエラーで{前}が生きた
        {野手}の手につかない、エラー
        """);

    public static readonly string[] Walks = Lines("""
        よく見てフォアボール
        {前}が四球を選んだ
        際どい球を見送ってフォアボール
        {投手}、制球が定まらず四球
        フォアボール、{前}が歩く
        最後は外れてフォアボール
        {前}、じっくり見て四球
        四球、{前}が一塁へ向かう
        {投手}、ここはフォアボール
        """);

    public static readonly string[] HitByPitch = Lines("""
        {前}に当たった、デッドボール
        デッドボール、{前}は一塁へ
        """);

    /// <summary>
    /// {前} is the runner here, not the batter, as the news of a steal is the steal itself. Like
    /// Steals, it speaks of second base only.
    /// </summary>
    public static readonly string[] CaughtStealing = Lines("""
        {前}、二塁で刺された
        捕手の送球が勝った、盗塁失敗
        """);

    // ---- what the runs make of it

    public static readonly string[] HomeRuns = Lines("""
        スタンドに届いた、{前}の{号}号
        {前}の{号}号がスタンドへ
        {長短}、{前}の{号}号
        {前}、{号}号を放り込んだ
        {前}が帰ってきた、{号}号ホームラン
        """);

    /// <summary>
    /// {人} is followed by both が and を, so it has to be a noun for those who came home, whether one
    /// or several. The list is for hits; errors, outs and walks have their own below.
    /// </summary>
    public static readonly string[] BattedIn = Lines("""
        {前}の一打で{人}が生還
        {前}が打って{人}がホームイン
        {人}がかえる、{前}の適時打
        {前}のバットが{人}をかえした
        """);

    /// <summary>
    /// Only the man from third comes home in these words, so they fit one run.
    /// </summary>
    public static readonly string[] SacrificeFlies = Lines("""
        犠牲フライで三塁走者が生還
        {前}の犠牲フライ、三塁から生還
        {守}から返球、走者の足が勝った
        """);

    public static readonly string[] SqueezedIn = Lines("""
        スクイズ成功、三塁走者が生還
        {前}が決めたスクイズで1点
        """);

    /// <summary>
    /// A walk forces in a run only with the bases full, and then exactly one; hence the fixed words
    /// instead of {人}.
    /// </summary>
    public static readonly string[] WalkedIn = Lines("""
        押し出しで三塁走者が生還
        満塁から押し出しの1点
        """);

    /// <summary>
    /// Despite the name this isn't about base hits: the batter was struck by the pitch with the
    /// bases full, and one run is forced in.
    /// </summary>
    public static readonly string[] HitIn = Lines("""
        押し出しのデッドボールで1点
        満塁でデッドボール、押し出し
        """);

    /// <summary>
    /// {守} is the man who made the error, so it has to be known from the ball before, not from the
    /// Runs play.
    /// </summary>
    public static readonly string[] LetIn = Lines("""
        エラーの間に{人}が生還
        {守}のエラーで{人}がかえった
        """);

    /// <summary>
    /// The second phrase speaks of the man on third alone, so the list is meant for a single run.
    /// </summary>
    public static readonly string[] GroundedIn = Lines("""
        内野ゴロの間に{人}が生還
        アウトの間に三塁走者がホームイン
        """);

    public static readonly string[] DoublePlayedIn = Lines("""
        併殺の間に{人}が生還
        二つアウトを取られても{人}が生還
        """);

    /// <summary>
    /// サヨナラ is true only if the match ends with these runs, which MatchStory.IsWalkOff tells.
    /// </summary>
    public static readonly string[] Winning = Lines("""
        サヨナラ！ {球団}が決めた！
        サヨナラ！ 歓喜の輪ができる！
        """);

    /// <summary>
    /// {点} is what this play brought in; neither side may have scored before it.
    /// </summary>
    public static readonly string[] First = Lines("""
        {球団}が{点}点を先制
        先制は{球団}、{点}点
        先制！ まず{点}点を挙げた
        """);

    /// <summary>
    /// {対} has to be the score with the new runs. MatchStory adds them only in Go, so at this play
    /// Lead is still the old one: -1 with one run to come makes 0, which is level.
    /// </summary>
    public static readonly string[] Level = Lines("""
        同点！ {対}に追いついた
        {球団}が{対}に追いついた
        {対}、試合は振り出しに戻った
        """);

    /// <summary>
    /// The lead has to go from below 0 to above it in one play: -1 with two runs makes +1.
    /// </summary>
    public static readonly string[] Turned = Lines("""
        逆転！ {対}とひっくり返した
        {球団}が逆転、{対}
        {対}、これで試合がひっくり返った
        """);

    /// <summary>
    /// The score was level but not 0 to 0, which First covers: 0 with one run makes +1.
    /// </summary>
    public static readonly string[] Ahead = Lines("""
        {球団}が勝ち越し、{対}
        勝ち越した！ {対}
        均衡が破れた、{対}
        """);

    /// <summary>
    /// Still behind after the runs. {点} is what came in and {差} what is left: -4 with one run gives
    /// {点} 1 and {差} 3.
    /// </summary>
    public static readonly string[] Closer = Lines("""
        {点}点を返して、{差}点差
        {点}点返した、まだ{差}点を追う
        {球団}、{点}点を返す
        """);

    /// <summary>
    /// The added phrase speaks of drawing near, so {差} ought to be small here; otherwise Closer is
    /// the list to use.
    /// </summary>
    public static readonly string[] Close = [.. Closer, "{球団}が{差}点差に詰め寄る"];

    /// <summary>
    /// Already ahead before the play. {差} is the lead after it: 3 with two more runs gives 5.
    /// </summary>
    public static readonly string[] Further = Lines("""
        {点}点を追加、{差}点差
        {球団}がリードを{差}点に広げた
        追加点が入った、{対}
        差は{差}点に開いた
        """);

    /// <summary>
    /// A raw string has no line break at its start or end, so no empty phrase arises unless a blank
    /// line is left in the text. Only '\n' divides, and the breaks in a raw string are those of the
    /// source file, so it has to be kept with LF line ends or a '\r' would stay on the phrases.
    /// </summary>
    static string[] Lines(string text) => text.Split('\n');
}
