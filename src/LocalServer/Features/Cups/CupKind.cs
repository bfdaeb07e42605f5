/*
 * Defines the kinds of cup and what follows from each: fee, terms, prizes, criterion and club
 * stage. Slots has one row for each place in a cycle, and Cup.Kind picks from a row by the cup's
 * number, so a cup stores no kind of its own. Moving rows, or adding kinds to one, therefore
 * changes what existing ids mean, including those in stored entries. Race, Ranked and Special
 * build kinds that share prizes, and the properties at the end derive what CupLeagues and
 * CupAnswers need.
 */
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Cups;

/// <summary>A kind of tournament: its words, its prizes, and what it asks for.</summary>
/// <param name="Stage">The tournament of the clubs has three, one in each cycle.</param>
public sealed record CupKind(string Name, string Tag, string Line, string Description,
    (int From, int To, Reward[] Rewards)[] Prizes, eEventConventionTypeCode Stage = eEventConventionTypeCode.NORMAL)
{
    /// <summary>The last place of a group that leads to the next stage.</summary>
    public const int LastToAdvance = 5;
    /// <summary>
    /// Also the rhythm of the clubs' tournament: a stage is held when the cycle number modulo 3
    /// equals its StageIndex.
    /// </summary>
    public const int Stages = 3;

    /// <summary>Gold or crystals.</summary>
    public Reward? Fee { get; init; }
    /// <summary>
    /// Used twice: to check the lineup of a team that enters, and to choose rivals and adapt their
    /// lineups.
    /// </summary>
    public CupTerms Terms { get; init; } = CupTerms.None;

    /// <summary>What the places are given by.</summary>
    public eConventionItemTypeCode Criterion { get; init; } = eConventionItemTypeCode.WIN;

    /// <summary>What can be counted in place of matches won.</summary>
    static readonly Dictionary<eConventionItemTypeCode, (string Name, Stat Stat)> Figures = new()
    {
        [eConventionItemTypeCode.FIELDER_HR] = ("本塁打", Stat.Hr), [eConventionItemTypeCode.FIELDER_RBI] = ("打点", Stat.Rbi),
        [eConventionItemTypeCode.FIELDER_H] = ("安打", Stat.H), [eConventionItemTypeCode.FIELDER_SB] = ("盗塁", Stat.Sb),
        [eConventionItemTypeCode.PITCHER_SO] = ("奪三振", Stat.PSo),
    };

    /// <summary>The tournaments of one cycle; where there are several kinds, they take turns. Entries are found by these places.</summary>
    public static readonly CupKind[][] Slots =
    [
        [new("九回裏カップ", "毎時開催", "参加無料・上位入賞で豪華報酬", "誰でも参加できる定期大会。\n10チームの総当たりで頂点を争います。",
            [(1, 1, [Reward.Crystal(20), Reward.Gold(3_000)]), (2, 3, [Reward.Crystal(10), Reward.Gold(2_000)]),
                (4, 6, [Reward.Gold(1_000)]), (7, 10, [Reward.Gold(500)])])],
        [new("若鷹チャレンジ", "R以下が主役", "控えの力で挑む下剋上", "R以下の選手を8人以上使って戦う大会。\n控えの力が試されます。",
            [(1, 1, [Reward.PackTicket(1), Reward.Gold(3_000)]), (2, 3, [Reward.Gold(2_000)]),
                (4, 10, [Reward.Gold(500)])])
        {
            // Eight or more cards of at most this rarity, matching the description's wording,
            // which has to be changed along with it.
            Fee = Reward.Gold(1_000), Terms = new() { Players = CupPlayers.Rarity, MaxRarity = eCardRarityCode.RARE, Least = 8 },
        }],
        [new("球会大会 1回戦", "球会メンバー限定", "各グループ上位5チームが2回戦へ", "球会のメンバーが腕を競う、3時間に一度の大会。\n各グループの上位5チームが2回戦に進みます。",
            [(1, 1, [Reward.Crystal(10), Reward.Gold(2_000)]), (2, 5, [Reward.Gold(1_500)]), (6, 10, [Reward.Gold(500)])],
            eEventConventionTypeCode.CC_ROUND1)],
        [new("球会大会 2回戦", "球会メンバー限定", "各グループ上位5チームが決勝へ", "1回戦を勝ち抜いたチームの戦い。\n各グループの上位5チームが決勝に進みます。",
            [(1, 1, [Reward.Crystal(15), Reward.Gold(3_000)]), (2, 5, [Reward.Gold(2_000)]), (6, 10, [Reward.Gold(1_000)])],
            eEventConventionTypeCode.CC_ROUND2)],
        [new("球会大会 決勝", "球会メンバー限定", "3位までにペナントを授与", "勝ち残った10チームで球会の頂点を決めます。\n3位までのチームにはペナントが贈られます。",
            [(1, 1, [Reward.Crystal(50), Reward.Gold(10_000)]),
                (2, 3, [Reward.Crystal(30), Reward.Gold(5_000)]), (4, 10, [Reward.Crystal(10), Reward.Gold(3_000)])],
            eEventConventionTypeCode.CC_FINAL)],
        [
            Race("ホームランダービー", eConventionItemTypeCode.FIELDER_HR), Race("韋駄天レース", eConventionItemTypeCode.FIELDER_SB),
            Race("奪三振ショー", eConventionItemTypeCode.PITCHER_SO), Race("ヒットパレード", eConventionItemTypeCode.FIELDER_H),
            Race("打点キングカップ", eConventionItemTypeCode.FIELDER_RBI),
        ],
        [
            Ranked("ルーキーズカップ", "ブロンズ以下限定", new() { MaxRank = eLeagueRankCode.BRONZE }),
            new("クリスタルマスターズ", "真剣勝負", "優勝でスカウトチケット2枚", "クリスタルを賭けて戦う、腕自慢のための大会。",
                [(1, 1, [Reward.ScoutTicket(2), Reward.Gold(1_000)]), (2, 3, [Reward.PackTicket(1)]), (4, 10, [Reward.Gold(300)])])
            {
                // Charged in crystals by Enter. Cups in this slot can be cancelled, and then the
                // stored fee goes back by mail.
                Fee = Reward.Crystal(40),
            },
            Ranked("ミドルリーグ杯", "シルバー・ゴールド限定", new() { MinRank = eLeagueRankCode.SILVER, MaxRank = eLeagueRankCode.GOLD }),
            Ranked("トップリーグ杯", "プラチナ以上限定", new() { MinRank = eLeagueRankCode.PLATINUM }),
        ],
        [
            Special("オーダーマスターズ", "オーダー指定", "今日のオーダーカードで勝負", "ショップに並ぶ今日のオーダーカードを使って戦う大会。",
                new() { OrdersOfTheDay = 3 }),
            Special("スカウト杯", "球団指定", "今日のスカウトの球団が主役", "今日ショップにいるスカウトの球団から、\n2人以上を起用する大会。",
                new() { Players = CupPlayers.PeopleOfTheDay, Least = 2 }),
            Special("一芸オーナー杯", "少数精鋭", "SR以上は3人まで", "SR以上の選手を3人までに抑えて戦う大会。\n采配の腕が問われます。",
                new() { Players = CupPlayers.Rarity, MinRarity = eCardRarityCode.SUPER_RARE, Most = 3 }),
            Special("原石カップ", "選手指定", "N・Rに眠る才能", "今日のスカウトの球団から、N・Rの選手を起用する大会。",
                new() { Players = CupPlayers.CardsOfTheDay, Least = 1 }),
        ],
    ];

    /// <summary>
    /// Must stay below Slots, since static fields are set in the order they are written. The
    /// position here becomes Number: the five single kinds are 0 to 4, the races 5 to 9, the next
    /// row 10 to 13 and the last 14 to 17.
    /// </summary>
    public static readonly CupKind[] All = [.. Slots.SelectMany(kinds => kinds)];

    /// <summary>
    /// Runs while Slots is being filled, so Figures has to be declared above Slots. A criterion
    /// missing from Figures would throw and leave the whole type unusable.
    /// </summary>
    static CupKind Race(string name, eConventionItemTypeCode criterion) =>
        new(name, "参加無料", $"{Figures[criterion].Name}の数で順位が決まる", $"勝敗ではなく、チームの{Figures[criterion].Name}の数で競う大会。\n誰でも参加できます。",
            [(1, 1, [Reward.PackTicket(1)]), (2, 3, [Reward.Gold(800)]), (4, 10, [Reward.Gold(300)])])
        {
            // Figure turns this into the Stat that decides the table in place of matches won.
            Criterion = criterion,
        };

    /// <summary>
    /// Free to enter. The rank limits in the terms bind the rivals too, as CupLeagues draws just
    /// those that the terms admit.
    /// </summary>
    static CupKind Ranked(string name, string tag, CupTerms terms) =>
        new(name, tag, "実力の近いライバルと競う", "リーグランクの近いチームだけが集まる大会。",
            [(1, 1, [Reward.ScoutTicket(1)]), (2, 3, [Reward.Gold(1_000)]), (4, 10, [Reward.Gold(300)])])
        {
            Terms = terms,
        };

    /// <summary>
    /// The terms depend on the kind, while fee and prizes are the same for all that are built here.
    /// </summary>
    static CupKind Special(string name, string tag, string line, string description, CupTerms terms) =>
        new(name, tag, line, description,
            [(1, 1, [Reward.ScoutTicket(1), Reward.Gold(1_000)]), (2, 3, [Reward.PackTicket(1)]), (4, 10, [Reward.Gold(500)])])
        {
            Fee = Reward.Gold(1_500), Terms = terms,
        };

    /// <summary>Its pictures are found by it.</summary>
    public int Number => Array.IndexOf(All, this);

    /// <summary>
    /// CC_ROUND1 gives 0, and Max keeps a stage below it from giving a negative index. The value
    /// serves as an index into the entry counts of CupRecords.
    /// </summary>
    public int StageIndex => Math.Max(0, Stage - eEventConventionTypeCode.CC_ROUND1);

    /// <summary>
    /// Such cups draw their rivals from those that belong to a club, and are held in one cycle of
    /// three.
    /// </summary>
    public bool IsForClubs => Stage != eEventConventionTypeCode.NORMAL;

    /// <summary>Ten teams each. The final has one.</summary>
    public int Groups => Stage is eEventConventionTypeCode.CC_ROUND1 or eEventConventionTypeCode.CC_ROUND2 ? 3 : 1;

    /// <summary>
    /// With a single group there is no next stage, which rules out the final and the ordinary cups.
    /// In the first two rounds place 5 leads on and place 6 does not.
    /// </summary>
    public bool LeadsOn(int place) => Groups > 1 && place <= LastToAdvance;

    /// <summary>
    /// WIN has no row in Figures and falls to the text about the winning rate.
    /// </summary>
    public string CriterionText => Figures.TryGetValue(Criterion, out var figure) ? $"{figure.Name}の多い" : "勝率の高い";

    /// <summary>
    /// Null means that matches won decide.
    /// </summary>
    public Stat? Figure => Figures.TryGetValue(Criterion, out var figure) ? figure.Stat : null;
}
