/*
 * Holds the fixed catalogue of skills, with the ability each one raises, by how much and in which
 * situation. Group turns short rows into Skill records, numbering them on from a first id and
 * letting Describe compose the Japanese text from the same values, so text and effect can't drift
 * apart. All is built once when the class is first used, and ById then indexes it by id. Ability
 * shares its numbers between fielders and pitchers, so it has to be read together with the pitcher
 * flag.
 */
namespace Kiv.LocalServer.World;

/// <summary>When a skill works. A plate appearance is in several of these situations at once.</summary>
[Flags]
public enum Situation
{
    /// <summary>
    /// Powers of two, so that one value can hold several situations together. Each skill in the
    /// table names just one; a combined value would get no text from WhenText.
    /// </summary>
    Always = 1, Chance = 2, Late = 4, Close = 8, Behind = 16, Ahead = 32, TwoOut = 64, VsLeft = 128, VsRight = 256, BasesEmpty = 512,
    First = 1024,
}

/// <summary>The five abilities of a card in the order in which the game shows them.</summary>
public enum Ability
{
    /// <summary>
    /// Both lines use the numbers 0 to 4, so Speed and Meet are equal to the compiler and a switch
    /// can't tell them apart. Only IsPitcher says which set is meant.
    /// </summary>
    Meet = 0, Power = 1, Run = 2, Arm = 3, Fielding = 4,
    Speed = 0, Breaking = 1, Control = 2, Stamina = 3, PitcherFielding = 4,
}

/// <summary>
/// Ability means nothing without IsPitcher. Description is derived from the other values by Group
/// and isn't written by hand.
/// </summary>
public sealed record Skill(int Id, string Name, Ability Ability, int Bonus, Situation When, bool IsPitcher, bool IsRare, bool IsLimited,
    string Description);

public static class Skills
{
    /// <summary>
    /// Names for the bare flags in the calls of Group. They are plain bools, so the compiler
    /// doesn't notice two in the wrong order: rarity comes first, then limited, then pitcher.
    /// </summary>
    const bool Rare = true, Normal = false, Limited = true, Free = false, Pitcher = true, Fielder = false;

    /// <summary>
    /// An id comes from the row's place in its group, so a row put in the middle renumbers those
    /// behind it; new ones belong at the end. Groups begin 50 apart: the first fills 101 to 121 and
    /// may grow up to 150 before it runs into the next.
    /// </summary>
    public static readonly Skill[] All =
    [
        .. Group(101, Normal, Free, Fielder, ("流し打ち", Ability.Meet, 5, Situation.Always), ("初球狙い", Ability.Meet, 7, Situation.First),
            ("チャンス強", Ability.Meet, 9, Situation.Chance), ("左腕キラー", Ability.Meet, 10, Situation.VsLeft),
            ("右腕キラー", Ability.Meet, 6, Situation.VsRight), ("粘り打ち", Ability.Meet, 8, Situation.TwoOut),
            ("終盤の集中", Ability.Meet, 8, Situation.Late), ("追い上げ", Ability.Meet, 8, Situation.Behind),
            ("広角打法", Ability.Power, 5, Situation.Always), ("プルヒッター", Ability.Power, 7, Situation.BasesEmpty),
            ("走者一掃", Ability.Power, 9, Situation.Chance), ("豪快スイング", Ability.Power, 6, Situation.VsRight),
            ("とどめの一撃", Ability.Power, 8, Situation.Ahead), ("接戦の主砲", Ability.Power, 8, Situation.Close),
            ("好スタート", Ability.Run, 7, Situation.Always), ("盗塁の心得", Ability.Run, 9, Situation.Close),
            ("ベース一周", Ability.Run, 8, Situation.TwoOut), ("レーザー返球", Ability.Arm, 8, Situation.Always),
            ("堅実な捕球", Ability.Fielding, 7, Situation.Always), ("球際の粘り", Ability.Fielding, 10, Situation.Late),
            ("声出し役", Ability.Fielding, 8, Situation.Ahead)),
        .. Group(151, Normal, Limited, Fielder, ("真夏の主役", Ability.Meet, 10, Situation.Late), ("満員御礼", Ability.Power, 10, Situation.Close),
            ("風を読む足", Ability.Run, 12, Situation.Always)),
        .. Group(201, Rare, Free, Fielder, ("安打製造機", Ability.Meet, 11, Situation.Always), ("勝負師", Ability.Meet, 17, Situation.Chance),
            ("サヨナラ男", Ability.Meet, 18, Situation.Late), ("アーチスト", Ability.Power, 12, Situation.Always),
            ("逆転の主砲", Ability.Power, 18, Situation.Behind), ("電光石火", Ability.Run, 15, Situation.Always),
            ("鉄壁", Ability.Fielding, 15, Situation.Always), ("強肩無双", Ability.Arm, 15, Situation.Always)),
        .. Group(251, Rare, Limited, Fielder,
            ("黄金のバット", Ability.Power, 16, Situation.Always), ("天性の打撃勘", Ability.Meet, 15, Situation.Always)),
        .. Group(301, Normal, Free, Pitcher, ("立ち上がり安定", Ability.Control, 9, Situation.First),
            ("低め集中", Ability.Control, 5, Situation.Always), ("ピンチに強い", Ability.Control, 9, Situation.Chance),
            ("逃げ切り", Ability.Control, 8, Situation.Ahead), ("クイック", Ability.Control, 7, Situation.Close),
            ("ノビのある直球", Ability.Speed, 5, Situation.Always), ("ギアチェンジ", Ability.Speed, 9, Situation.Chance),
            ("左打者封じ", Ability.Breaking, 9, Situation.VsLeft), ("右打者封じ", Ability.Breaking, 6, Situation.VsRight),
            ("キレ味", Ability.Breaking, 5, Situation.Always), ("決め球", Ability.Breaking, 9, Situation.TwoOut),
            ("終盤の底力", Ability.Speed, 8, Situation.Late), ("我慢の投球", Ability.Breaking, 8, Situation.Behind),
            ("省エネ投法", Ability.Stamina, 9, Situation.Always), ("打たせて取る", Ability.PitcherFielding, 9, Situation.Always),
            ("走者なしの鬼", Ability.Speed, 7, Situation.BasesEmpty)),
        .. Group(351, Normal, Limited, Pitcher,
            ("灼熱のマウンド", Ability.Speed, 10, Situation.Late), ("氷の心臓", Ability.Control, 11, Situation.Close)),
        .. Group(401, Rare, Free, Pitcher, ("剛速球", Ability.Speed, 12, Situation.Always), ("精密機械", Ability.Control, 12, Situation.Always),
            ("魔球", Ability.Breaking, 12, Situation.Always), ("奪三振王", Ability.Breaking, 17, Situation.TwoOut),
            ("火消し", Ability.Speed, 18, Situation.Chance), ("守護神", Ability.Control, 18, Situation.Late),
            ("鉄腕", Ability.Stamina, 18, Situation.Always)),
        .. Group(451, Rare, Limited, Pitcher,
            ("怪物", Ability.Speed, 16, Situation.Always), ("変幻自在", Ability.Breaking, 16, Situation.Always)),
    ];

    /// <summary>
    /// Must stay below All, since static fields are initialized in the order of the text and All
    /// would still be null. A duplicate id makes ToDictionary throw, and then the whole class can't
    /// be used.
    /// </summary>
    public static readonly Dictionary<int, Skill> ById = All.ToDictionary(s => s.Id);

    /// <summary>
    /// The third row of the group that starts at 201 gets id 203. The rows are evaluated lazily,
    /// while All is being filled.
    /// </summary>
    static IEnumerable<Skill> Group(int firstId, bool rare, bool limited, bool pitcher,
        params (string Name, Ability Ability, int Bonus, Situation When)[] rows) =>
        rows.Select((r, i) =>
            new Skill(firstId + i, r.Name, r.Ability, r.Bonus, r.When, pitcher, rare, limited,
                Describe(r.Ability, r.Bonus, r.When, pitcher)));

    /// <summary>
    /// A bonus of 15 or more reads as 大きく, 8 to 14 has no adverb, and less is 少し. A fielder's Meet
    /// with 10 in VsLeft gives 左投手に対してミートが上がる。, and with 5 in Always ミートが少し上がる。
    /// </summary>
    static string Describe(Ability ability, int bonus, Situation when, bool pitcher) =>
        $"{WhenText(when, pitcher)}{AbilityName(ability, pitcher)}が{(bonus >= 15 ? "大きく" : bonus >= 8 ? "" : "少し")}上がる。";

    /// <summary>
    /// The number of the ability is the index, so both arrays must keep the order of the enum.
    /// Number 0 is 投球 for a pitcher and ミート for a fielder.
    /// </summary>
    public static string AbilityName(Ability ability, bool pitcher) => pitcher
        ? new[] { "投球", "変化球", "制球", "スタミナ", "守備" }[(int)ability]
        : new[] { "ミート", "パワー", "走力", "肩力", "守備" }[(int)ability];

    /// <summary>
    /// Left and right mean the opponent: a pitcher's skill speaks of the batter, a fielder's of the
    /// pitcher. Always falls to the empty text, so the sentence starts with the ability.
    /// </summary>
    static string WhenText(Situation when, bool pitcher) => when switch
    {
        Situation.Chance => "走者得点圏で",
        Situation.Late => "7回以降、",
        Situation.Close => "1点差以内の場面で",
        Situation.Behind => "負けている場面で",
        Situation.Ahead => "勝っている場面で",
        Situation.TwoOut => "二死になると",
        Situation.VsLeft => pitcher ? "左打者に対して" : "左投手に対して",
        Situation.VsRight => pitcher ? "右打者に対して" : "右投手に対して",
        Situation.BasesEmpty => "走者がいないと",
        Situation.First => "3回まで、",
        _ => "",
    };
}
