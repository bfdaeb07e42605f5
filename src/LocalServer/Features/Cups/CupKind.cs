using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Cups;

/// <summary>A kind of tournament; each is held once in every cycle.</summary>
/// <param name="MostRarity">With a limit, at least <paramref name="LeastCards"/> cards must be of this rarity or below.</param>
/// <param name="Stage">The tournament of the clubs has three, one in each cycle.</param>
public sealed record CupKind(string Name, string Tag, string Line, string Description, int Gold, eCardRarityCode MostRarity, int LeastCards,
    (int From, int To, Reward[] Rewards)[] Prizes, eEventConventionTypeCode Stage = eEventConventionTypeCode.NORMAL)
{
    /// <summary>The last place of a group that leads to the next stage.</summary>
    public const int LastToAdvance = 5;
    public const int Stages = 3;

    public static readonly CupKind[] All =
    [
        new("九回裏カップ", "毎時開催", "参加無料・上位入賞で豪華報酬", "誰でも参加できる定期大会。\n10チームの総当たりで頂点を争います。", 0, eCardRarityCode.LP, 0,
            [(1, 1, [Reward.Crystal(20), Reward.Gold(3_000)]), (2, 3, [Reward.Crystal(10), Reward.Gold(2_000)]),
                (4, 6, [Reward.Gold(1_000)]), (7, 10, [Reward.Gold(500)])]),
        new("若鷹チャレンジ", "R以下が主役", "控えの力で挑む下剋上", "R以下の選手を8人以上使って戦う大会。\n控えの力が試されます。", 1_000, eCardRarityCode.RARE, 8,
            [(1, 1, [Reward.BoxedPack(Packs.Premium), Reward.Gold(3_000)]), (2, 3, [Reward.BoxedPack(Packs.Standard), Reward.Gold(1_500)]),
                (4, 10, [Reward.Gold(500)])]),
        new("球会大会 1回戦", "球会メンバー限定", "各グループ上位5チームが2回戦へ", "球会のメンバーが腕を競う、3時間に一度の大会。\n各グループの上位5チームが2回戦に進みます。", 0, eCardRarityCode.LP, 0,
            [(1, 1, [Reward.Crystal(10), Reward.Gold(2_000)]), (2, 5, [Reward.Gold(1_500)]), (6, 10, [Reward.Gold(500)])],
            eEventConventionTypeCode.CC_ROUND1),
        new("球会大会 2回戦", "球会メンバー限定", "各グループ上位5チームが決勝へ", "1回戦を勝ち抜いたチームの戦い。\n各グループの上位5チームが決勝に進みます。", 0, eCardRarityCode.LP, 0,
            [(1, 1, [Reward.Crystal(15), Reward.Gold(3_000)]), (2, 5, [Reward.Gold(2_000)]), (6, 10, [Reward.Gold(1_000)])],
            eEventConventionTypeCode.CC_ROUND2),
        new("球会大会 決勝", "球会メンバー限定", "3位までにペナントを授与", "勝ち残った10チームで球会の頂点を決めます。\n3位までのチームにはペナントが贈られます。", 0, eCardRarityCode.LP, 0,
            [(1, 1, [Reward.Crystal(50), Reward.Gold(10_000)]),
                (2, 3, [Reward.Crystal(30), Reward.Gold(5_000)]), (4, 10, [Reward.Crystal(10), Reward.Gold(3_000)])],
            eEventConventionTypeCode.CC_FINAL),
    ];

    public int StageIndex => Math.Max(0, Stage - eEventConventionTypeCode.CC_ROUND1);

    public bool IsForClubs => Stage != eEventConventionTypeCode.NORMAL;

    /// <summary>Ten teams each. The final has one.</summary>
    public int Groups => Stage is eEventConventionTypeCode.CC_ROUND1 or eEventConventionTypeCode.CC_ROUND2 ? 3 : 1;

    public bool LeadsOn(int place) => Groups > 1 && place <= LastToAdvance;
}
