/*
 * Turns the plays of a simulated match into Japanese announcer lines, one call of Tell for each
 * play. Tell picks the wording by the kind of play and hands pitches, hits, outs and runs to their
 * own methods. Two things carry over between calls: the dice that choose among phrasings, and the
 * score, which grows only when runs are told. So a match must be told from its first play, in
 * order and each play once; telling it again takes a new instance with the same seed.
 */
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>What the announcer says. The same match is always told in the same words.</summary>
public sealed class Commentary(Game game, string homeName, string awayName, ulong seed)
{
    /// <summary>
    /// The order matters: hit and out codes are turned into an index here by subtraction, with 0
    /// the pitcher, 6 to 8 the outfield from left to right and 9 the designated hitter.
    /// </summary>
    static readonly string[] Positions = ["ピッチャー", "キャッチャー", "ファースト", "セカンド", "サード", "ショート", "レフト", "センター", "ライト", "指名打者"];
    static readonly string[] Balls = ["外角低め、わずかに外れてボール", "高めに浮いてボール", "変化球を見極めてボール", "内角厳しく、ボール", "ワンバウンド、バットは動かない", "誘い球に手を出さない"];
    static readonly string[] Strikes = ["外角低め、決まってストライク", "豪快に空振り！", "ファウルで粘る", "鋭い変化球でストライク", "内角を突いてストライク", "ファウル、タイミングは合っている"];

    Dice _dice = new(seed);
    /// <summary>
    /// The score as told so far, not as the game ended, so that the line at a change of sides gives
    /// nothing away.
    /// </summary>
    int _homeRuns, _awayRuns;

    Side Batting(in Play play) => play.Bottom ? game.Home : game.Away;
    Side Pitching(in Play play) => play.Bottom ? game.Away : game.Home;
    static string Name(Side side, int slot) => side.Players[slot].Master.Person.Family;
    /// <summary>
    /// Every call draws from the dice once, so a call added or left out shifts the wording of what
    /// follows.
    /// </summary>
    string Say(params ReadOnlySpan<string> lines) => lines[_dice.Below(lines.Length)];

    public string Tell(in Play play)
    {
        var batting = Batting(play);
        // Inning and Order count from zero, hence the + 1. A kind without an arm of its own is
        // told as the end of the match.
        return play.Kind switch
        {
            PlayKind.GameStart => $"{awayName} 対 {homeName}\nプレイボール！",
            PlayKind.PitcherStart => $"{play.Inning + 1}回{(play.Bottom ? "裏" : "表")}、マウンドには{Name(Pitching(play), play.Player)}",
            PlayKind.PitcherChange => $"投手交代。{Name(Pitching(play), play.Player)}に代わって{Name(Pitching(play), play.Substitute)}",
            PlayKind.BatterStart or PlayKind.BatterNext =>
                $"{play.Order + 1}番 {Positions[(int)batting.Order.Positions[play.Order]]} {Name(batting, play.Player)}",
            PlayKind.PinchHitter => $"代打、{Name(batting, play.Substitute)}！",
            PlayKind.Pitch => TellPitch(play),
            PlayKind.Steal => Name(batting, play.Player) + (play.Special ? Say("が走った！ 盗塁成功！", "、二塁を陥れた！", "の足が勝った！ セーフ！")
                : Say("がスタート！ しかしタッチアウト！", "、盗塁失敗！", "は刺された！ 強肩発動！")),
            PlayKind.Hit => TellHit(play, Name(batting, play.Player)),
            PlayKind.Out => TellOut(play, Name(batting, play.Player)),
            PlayKind.Runs => TellRuns(play),
            PlayKind.Change => play.Bottom ? $"スリーアウト。{play.Inning + 1}回を終えて {_awayRuns}-{_homeRuns}" : "スリーアウト、チェンジ",
            _ => _homeRuns == _awayRuns ? "試合終了！ 両チーム譲らず引き分け" : $"試合終了！ {(_homeRuns > _awayRuns ? homeName : awayName)}の勝利！",
        };
    }

    string TellPitch(in Play play)
    {
        var full = play is { Balls: 3, Strikes: 2 } ? "フルカウント！ " : "";
        return full + (play.Special ? Say(Balls) : Say(Strikes));
    }

    string TellHit(in Play play, string batter)
    {
        var type = (eHitTypeCode)play.HitType;
        // Doubles, triples and home runs have three codes each, for the outfield only: an offset
        // of 4 from DOUBLE_LF gives 6 + 4 % 3 = 7, the centre fielder.
        var place = Positions[type switch
        {
            <= eHitTypeCode.ERR_RF => (int)type,
            <= eHitTypeCode.HIT_RF => type - eHitTypeCode.HIT_P,
            <= eHitTypeCode.HR_RF => 6 + (type - eHitTypeCode.DOUBLE_LF) % 3,
            _ => 0,
        }];
        // Ranges are tested by their upper end alone, so the arms must stay in ascending order,
        // with the walk and the hit batter before them.
        return type switch
        {
            eHitTypeCode.BB => Say("よく見てフォアボール", "際どい球を見送りフォアボール", "粘って歩いた！"),
            eHitTypeCode.HBP => $"{batter}に当たった！ デッドボール",
            <= eHitTypeCode.ERR_RF => $"{place}の前… あっと、エラー！",
            <= eHitTypeCode.HIT_SS => Say($"{place}への当たり、内野安打！", $"{batter}の足が速い！ 内野安打！"),
            <= eHitTypeCode.HIT_RF => Say($"{place}前ヒット！", $"{place}前に運んだ！ {batter}、ヒット！", $"打球は{place}の前に落ちた！"),
            <= eHitTypeCode.DOUBLE_RF => Say($"{place}の頭を越えた！ ツーベース！", $"{place}線を破る二塁打！", $"{batter}、長打コース！ 二塁へ！"),
            <= eHitTypeCode.TRIPLE_RF => Say($"{place}の奥を転々！ スリーベース！", $"{batter}、一気に三塁へ！"),
            _ => Say($"{place}スタンドへ！ ホームラン！", $"{batter}、打った瞬間それとわかる一発！", $"高々と上がって… 入った！ {batter}、ホームラン！"),
        };
    }

    string TellOut(in Play play, string batter)
    {
        var type = (eOutTypeCode)play.OutType;
        // As with hits, the order of the arms sets the lower end of each range. Sacrifice flies
        // come last and count from left field, so SF_LF gives 6.
        return type switch
        {
            eOutTypeCode.SWING_STRIKE => Say($"{batter}、空振り三振！", "バットが空を切った！ 三振！", "最後は変化球、空振り三振！"),
            eOutTypeCode.CALLED_STRIKE => Say($"{batter}、見逃し三振！", "手が出ない！ 見逃し三振！"),
            <= eOutTypeCode.GROUND_SS =>
                Say($"{Positions[type - eOutTypeCode.GROUND_P]}ゴロ、アウト", $"{batter}、{Positions[type - eOutTypeCode.GROUND_P]}ゴロに倒れる"),
            <= eOutTypeCode.LINER_RF => $"鋭い当たり！ しかし{Positions[type - eOutTypeCode.LINER_P]}ライナー",
            <= eOutTypeCode.FLY_RF =>
                Say($"{Positions[type - eOutTypeCode.FLY_P]}フライ、アウト", $"打ち上げた。{Positions[type - eOutTypeCode.FLY_P]}がつかんでアウト"),
            <= eOutTypeCode.FOUL_FLY_RF => $"ファウルフライ、{Positions[type - eOutTypeCode.FOUL_FLY_P]}が捕った",
            <= eOutTypeCode.DOBULE_PLAY_RF => Say($"{Positions[type - eOutTypeCode.DOBULE_PLAY_P]}ゴロ、ダブルプレー！", "二つ取った！ 痛恨の併殺打"),
            <= eOutTypeCode.SAC_SS => play.Special ? "スクイズだ！" : Say("きっちり送りバント", $"{batter}、送りバント成功"),
            _ => $"{Positions[6 + (type - eOutTypeCode.SF_LF)]}へ大きなフライ、犠牲フライ！",
        };
    }

    string TellRuns(in Play play)
    {
        // The new score is stored before any return, because later lines read it even after a
        // game-ending hit.
        var (team, before, other) = play.Bottom ? (homeName, _homeRuns, _awayRuns) : (awayName, _awayRuns, _homeRuns);
        var after = before + play.Runs;
        if (play.Bottom)
            _homeRuns = after;
        else
            _awayRuns = after;
        // Inning 8 is the ninth.
        if (play is { Bottom: true, Inning: 8 } && after > other)
            return $"サヨナラ！ {team}が試合を決めた！";
        // Compares the score before and after. Against 3 runs, going from 2 to 3 ties, 2 to 4
        // turns the game, 3 to 4 takes the lead, 1 to 2 only closes the gap and 4 to 5 adds to a
        // lead.
        return before + other == 0 ? $"{team}、{play.Runs}点を先制！"
            : after == other ? $"{team}、同点に追いついた！"
            : before <= other && after > other ? (before < other ? $"{team}、{play.Runs}点を挙げて逆転！" : $"{team}、{play.Runs}点を勝ち越し！")
            : after < other ? $"{team}、{play.Runs}点を返した！" : $"{team}、{play.Runs}点を追加！";
    }
}
