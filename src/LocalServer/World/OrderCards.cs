/*
 * Creates the order cards: fixed batting positions together with the abilities and hands that each
 * of the 20 slots asks for. Each style in the table yields one card per name, and its place in the
 * table determines the ids. Create draws positions, needs, ratings, key slots and model people in
 * that order from one series shared by all cards, so an additional draw in one card changes all
 * that follow. The card with StarterId is kept simple, with the standard order and no wishes about
 * hands.
 */
using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>An order card: who stands where, and which abilities each place of the lineup asks for.</summary>
public sealed record OrderCard(
    int Id, string Name, string CatchCopy, string Description, int Batting, int Pitching, int Fielding, int Running,
    ePositionCode[] Positions, bool[][] Needs, eHandedMatchCode[] Hands, (int Slot, string Why)[] Keys, int[] ModelPeople)
{
    public const int Slots = 20;

    /// <summary>Position of a slot; pitchers' slots and the bench have none.</summary>
    public ePositionCode PositionOf(int slot) => slot < 9 ? Positions[slot] : ePositionCode.INVALID;
}

public static class OrderCards
{
    public const int StarterId = 101;

    /// <param name="Name">Five characters: the game sorts order cards by what follows them.</param>
    sealed record Style(
        string Name, string Copy, string Description, string OwnerSays, int[] Ratings, Ability[] Fielders, Ability[] Pitchers, string[] CardNames);

    /// <summary>
    /// The order of styles and names is part of the ids, so inserting one renumbers those behind
    /// it. Ratings stand for batting, pitching, fielding and running, and a style can have ten
    /// names at most.
    /// </summary>
    static readonly Style[] Styles =
    [
        new("【均衡型】", "隙のない布陣で着実に勝つ", "打つ、守る、投げる。どれかひとつに頼らず、九人全員の力で一勝ずつ積み上げる。",
            "総合力で勝負します。", [60, 60, 60, 60], [Ability.Meet, Ability.Fielding], [Ability.Control, Ability.Stamina],
            ["はじまりの九人", "王道ラインナップ", "堅実野球", "総力戦", "温故知新", "中庸の美学"]),
        new("【強打型】", "ひと振りで試合を決める", "多少の失点は気にしない。中軸に長打力のある打者を並べるほど、打線は怖くなる。",
            "ホームランは正義。", [90, 50, 40, 40], [Ability.Power], [Ability.Speed],
            ["重量打線", "豪砲三連発", "打ち勝つ野球", "満塁の咆哮", "大艦巨砲", "アッパースイング"]),
        new("【機動型】", "足でかき回し、流れをつかむ", "塁に出たら、次の塁をねらう。俊足を上位に並べて、相手に休む間を与えない。",
            "機動力野球が好きです。", [60, 50, 60, 90], [Ability.Run, Ability.Meet], [Ability.Control],
            ["疾風迅雷", "走塁革命", "エンドラン作戦", "盗塁シンフォニー", "足は裏切らない", "一気に本塁"]),
        new("【鉄壁型】", "一点を守り抜く", "守備の名手がそろえば、一点で足りる。捕手、二遊間、中堅と続く線が生命線。",
            "守り勝つ野球を信じて。", [45, 65, 95, 55], [Ability.Fielding, Ability.Arm], [Ability.PitcherFielding, Ability.Control],
            ["センターライン", "零封の誓い", "守備こそ攻撃", "グラブの要塞", "併殺の方程式", "水も漏らさぬ"]),
        new("【投手型】", "マウンドから試合を支配する", "先発が試合をつくり、救援陣が締める。投手力がそのまま勝敗を分ける。",
            "投手王国をつくりたい！", [50, 95, 60, 45], [Ability.Fielding, Ability.Meet], [Ability.Breaking, Ability.Speed],
            ["三本柱", "勝利の継投", "エースに託す", "奪三振ショー", "完封請負人", "夜の守護神"]),
        new("【逆転型】", "終盤に牙をむく", "七回からが本番。粘り強い打者とたのもしい救援陣で、最後にひっくり返す。",
            "九回裏まで諦めません。", [75, 60, 50, 65], [Ability.Meet, Ability.Power], [Ability.Speed, Ability.Control],
            ["九回裏の奇跡", "代打攻勢", "下剋上", "ねばり腰", "ラッキーセブン", "諦めない打線"]),
    ];

    /// <summary>What each place in the order is traditionally for.</summary>
    static readonly Ability[][] Roles =
        [[Ability.Run], [Ability.Meet], [Ability.Meet, Ability.Power], [Ability.Power], [Ability.Power], [Ability.Meet], [Ability.Fielding],
            [Ability.Arm], [Ability.Run]];

    static readonly string[] KeyTexts =
        ["出塁して相手を揺さぶる切り込み役。", "走者を進めるつなぎの要。", "得点機を広げる技と力の三番。", "勝負を決める不動の四番。", "四番の後ろに構える第二の主砲。", "流れを切らさない六番。", "下位打線の柱になる七番。",
            "ここぞで一打を放つ伏兵。", "上位打線へつなぐ第二の一番。"];

    /// <summary>
    /// The third name of the second style gets 101 + 10 + 2 = 113, and OwnerSays finds its way back
    /// with (113 - 101) / 10 = 1.
    /// </summary>
    const int IdsOfStyle = 10;

    /// <summary>In the words of one who plays this card's style of baseball.</summary>
    public static string OwnerSays(int id) => Styles[(id - StarterId) / IdsOfStyle].OwnerSays;

    public static OrderCard[] Create(int seed, Person[] people)
    {
        var dice = new Dice(Dice.Seed(seed, 4));
        return [.. Styles.SelectMany((style, s) => style.CardNames.Select((name, n) => (style, s, name, n)))
            .Select(x => Create(StarterId + x.s * IdsOfStyle + x.n, x.style, x.name, people, ref dice)).ToArray()];
    }

    static OrderCard Create(int id, Style style, string name, Person[] people, ref Dice dice)
    {
        var positions = PositionOrder(id == StarterId, ref dice);
        var needs = new bool[OrderCard.Slots][];
        var hands = new eHandedMatchCode[OrderCard.Slots];
        for (var slot = 0; slot < OrderCard.Slots; slot++)
        {
            needs[slot] = new bool[5];
            // Bench slots ask for nothing and use up no numbers.
            if (slot is > 8 and < 13)
                continue;
            if (slot < 9)
                foreach (var ability in Roles[slot])
                    needs[slot][(int)ability] = true;
            else
                needs[slot][(int)(slot < 16 ? Ability.Stamina : slot == 19 ? Ability.Speed : Ability.Breaking)] = true;
            // The style's wish comes on top of what the place itself demands. It may pick an
            // ability that is already set, and then nothing is added.
            var wanted = slot < 9 ? style.Fielders : style.Pitchers;
            if (dice.Chance(.6))
                needs[slot][(int)dice.Pick(wanted)] = true;
            // The id is tested first, so the starter card makes no draw here. Other cards ask for
            // a hand in about one slot of ten.
            if (id != StarterId && dice.Chance(.1))
                hands[slot] = dice.Chance(.5) ? eHandedMatchCode.LEFT : eHandedMatchCode.RIGHT;
        }

        // Two different batting slots are drawn and put back in order; the first starter's slot,
        // 13, is added to every card.
        var keys = Enumerable.Range(0, 9).ToList();
        dice.Shuffle(keys);
        // Works on a copy, because the style is shared by its cards and the changes would
        // otherwise pile up from one to the next. A rating of 95 with a draw of 8 is cut to 100.
        var ratings = style.Ratings.ToArray();
        for (var i = 0; i < ratings.Length; i++)
            ratings[i] = Math.Clamp(ratings[i] + dice.Between(-8, 8), 10, 100);
        return new OrderCard(id, style.Name + name, style.Copy, style.Description,
            ratings[0], ratings[1], ratings[2], ratings[3], positions, needs, hands,
            [.. keys.Take(2).Order().Select(s => (s, KeyTexts[s])), (13, "初戦を任される大黒柱。")], Models(positions, people, ref dice));
    }

    static ePositionCode[] PositionOrder(bool plain, ref Dice dice)
    {
        const ePositionCode C = ePositionCode.C, FB = ePositionCode.FB, SB = ePositionCode.SB, TB = ePositionCode.TB, SS = ePositionCode.SS,
            LF = ePositionCode.LF, CF = ePositionCode.CF, RF = ePositionCode.RF, DH = ePositionCode.DH;
        // The index is the batting slot. Changes are made only by swapping, so each position stays
        // in the order exactly once.
        ePositionCode[] order = [CF, SB, RF, FB, DH, LF, TB, C, SS];
        if (plain)
            return order;
        // Top, middle and bottom of the order are mixed among themselves first, then two neighbours change places.
        void Swap(int a, int b) => (order[a], order[b]) = (order[b], order[a]);
        if (dice.Chance(.5))
            Swap(0, 1);
        if (dice.Chance(.5))
            Swap(1, 8);
        // Both ranges contain slot 5, so a position can wander from the middle to the bottom. Two
        // equal draws leave the order as it is.
        Swap(dice.Between(2, 5), dice.Between(2, 5));
        Swap(dice.Between(5, 8), dice.Between(5, 8));
        // Any two of the nine places may be exchanged here, not only adjacent ones.
        Swap(dice.Between(0, 8), dice.Between(0, 8));
        return order;
    }

    static int[] Models(ePositionCode[] positions, Person[] people, ref Dice dice)
    {
        var models = new int[OrderCard.Slots];
        for (var slot = 0; slot < models.Length; slot++)
        {
            // Only matters from slot 13 on; the filter below ignores the role for batters and the
            // bench.
            var role = slot < 16 ? eMemberTypeCode.STARTER : slot < 19 ? eMemberTypeCode.SET_UPPER : eMemberTypeCode.CLOSER;
            // Batters must have the slot's position as their own, while the bench takes any
            // fielder. Those already chosen are excluded, and since unfilled places hold 0, a
            // person with id 0 would never be picked.
            var fitting = people.Where(p => slot > 12 ? p.PitchingRole == role
                : !p.IsPitcher && (slot > 8 || p.Position == positions[slot]))
                .Where(p => !models.Contains(p.Id)).ToArray();
            // Pick fails on an empty list, so the people must include enough for all slots: three
            // starters, three set-uppers and a closer, besides the fielders.
            models[slot] = dice.Pick(fitting).Id;
        }
        return models;
    }
}
