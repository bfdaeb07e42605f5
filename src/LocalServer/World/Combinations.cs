/*
 * Defines team bonuses and decides whether a lineup earns them. A Combination holds triggers, and
 * Check runs each of them over the whole lineup, marking the slots that Accepts lets through and
 * failing when one finds too few. Suits and CanHold answer a looser question for a card on its
 * own, without looking at season or ability bounds. Combinations.Create makes three combinations
 * per club, with ids below 200, and a fixed set from 201 upwards; GameWorld relies on that
 * boundary.
 */
using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>Which cards of a lineup count, and how many must. Empty lists ask for nothing.</summary>
public sealed record Trigger(int MinPlayer)
{
    /// <summary>
    /// Zero-based places in the lineup: 0 to 8 bat, 9 stands for the whole bench, and pitchers
    /// start at 13.
    /// </summary>
    public int[] Slots { get; init; } = [];
    public ePositionCode[] Positions { get; init; } = [];
    public int[] People { get; init; } = [];
    public int[] SkillIds { get; init; } = [];
    public eModelTeamCode[] Clubs { get; init; } = [];
    public (Ability Ability, int Min)[] Abilities { get; init; } = [];
    public bool ExpertPosition { get; init; }
    public bool ExpertPitcher { get; init; }

    /// <summary>Pitchers and fielders have different abilities, so a bound on one says who is meant.</summary>
    public bool Accepts(Card card, int season, int[] skills, int slot, OrderCard order)
    {
        // A card in season index 9 or later no longer counts for any trigger, and leaving here
        // also keeps that index away from the ability table below.
        if (season >= 9 || !Means(card))
            return false;
        // Bench slots are folded into the first one before the comparison, so a trigger with Slots
        // = [9] also accepts a card in slot 11.
        if (Slots.Length > 0 && !Slots.Contains(slot is > Lineup.Bench and < Lineup.Starters ? Lineup.Bench : slot))
            return false;
        // Slots outside the batting order have the position INVALID, so a trigger that lists
        // positions can only be met by the nine who bat.
        var position = order.PositionOf(slot);
        if (Positions.Length > 0 && !Positions.Contains(position))
            return false;
        // Looks at the skills this copy has now, and one match is enough; FitsMaster asks the
        // card's whole pool instead.
        if (SkillIds.Length > 0 && !SkillIds.AsSpan().ContainsAny(skills))
            return false;
        foreach (var (ability, min) in Abilities)
            if (card.Abilities[season][(int)ability] < min)
                return false;
        // A card without a position, such as one on the bench, passes this test. A trigger that
        // means only the starting nine must therefore set Slots or Positions as well, as 204 and
        // 205 do.
        if (ExpertPosition && (card.IsPitcher || position != ePositionCode.INVALID
            && card.Positions[(int)position] != eParameterMatchCode.EXPERT))
            return false;
        return !ExpertPitcher || card.IsPitcher && slot >= Lineup.Starters
            && card.PitchingRoles[(int)Lineup.PitchingRole(slot)] == eParameterMatchCode.EXPERT;
    }

    /// <summary>Whether it stands to reason that the card will count: in a place that it knows.</summary>
    public bool Suits(Card card) => FitsMaster(card)
        && (Positions.Length == 0 || Positions.Any(position => Knows(card.Positions[(int)position], ExpertPosition)))
        && (!card.IsPitcher || Slots.Length == 0 || Slots.Where(slot => slot >= Lineup.Starters).Any(slot =>
            Knows(card.PitchingRoles[(int)Lineup.PitchingRole(slot)], ExpertPitcher)));

    /// <summary>
    /// Compares by order, so the enum must rank AVERAGE below EXPERT.
    /// </summary>
    static bool Knows(eParameterMatchCode place, bool asExpert) =>
        place >= (asExpert ? eParameterMatchCode.EXPERT : eParameterMatchCode.AVERAGE);

    /// <summary>
    /// An empty list lets everybody pass; when both lists are filled, the card has to satisfy both.
    /// </summary>
    bool Means(Card card) =>
        (People.Length == 0 || People.Contains(card.Person.Id)) && (Clubs.Length == 0 || Clubs.Contains(card.Person.Club));

    /// <summary>Whether a card could count at all, wherever it stands.</summary>
    public bool FitsMaster(Card card) => Means(card)
        && (SkillIds.Length == 0 || card.SkillPool.Any(s => SkillIds.Contains(s.Id)))
        && (Slots.Length == 0 || Slots.Any(s => s >= Lineup.Starters == card.IsPitcher))
        && (Positions.Length == 0 && !ExpertPosition || !card.IsPitcher) && (!ExpertPitcher || card.IsPitcher);
}

/// <summary>A bonus for all its cards while every trigger is met.</summary>
public sealed record Combination(int Id, string Name, eCombinationRarityCode Rarity, string Description, int Bonus,
    params Trigger[] Triggers)
{
    /// <summary>
    /// One suitable trigger is enough, since a card only has to fill one of the parts. Ability
    /// bounds are left out, so a slow runner may still be listed for 201.
    /// </summary>
    public bool CanHold(Card card) => Triggers.Any(t => t.Suits(card));

    /// <summary>Marks the slots that take part; false when a trigger finds too few.</summary>
    public bool Check(Card[] cards, Lineup lineup, OrderCard order, Span<bool> members)
    {
        // Marks are set before the count is known and are not taken back, so members means
        // something only after true and must start out cleared. It needs room for every card, and
        // cards must run parallel to lineup.Cards.
        foreach (var trigger in Triggers)
        {
            var count = 0;
            for (var slot = 0; slot < cards.Length; slot++)
                if (trigger.Accepts(cards[slot], lineup.Cards[slot].Season, lineup.Cards[slot].SkillIds, slot, order))
                {
                    // Cards beyond the minimum are marked too, and one card may count for several
                    // triggers.
                    members[slot] = true;
                    count++;
                }
            if (count < trigger.MinPlayer)
                return false;
        }
        return true;
    }
}

public static class Combinations
{
    static readonly int[] Batters = [.. Enumerable.Range(0, Lineup.Bench)];

    public static Combination[] Create(int seed, Person[] people)
    {
        const eCombinationRarityCode Normal = eCombinationRarityCode.NORMAL, Rare = eCombinationRarityCode.RARE;
        const eCombinationRarityCode Unique = eCombinationRarityCode.UNIQUE;
        // One draw per club follows from this series, so the order of the clubs decides which pair
        // each of them gets.
        var dice = new Dice(Dice.Seed(seed, 5));
        var list = new List<Combination>();
        void Add(int id, string name, eCombinationRarityCode rarity, string description, int bonus, params Trigger[] triggers) =>
            list.Add(new(id, name, rarity, description, bonus, triggers));

        foreach (var club in ModelClubs.All)
        {
            // The club's number is added to 101, 121 and 141, which leaves room for 20 clubs
            // before the ids collide: number 2 gets 103, 123 and 143.
            var n = (int)club.Code;
            // No slots are named, so bench players and pitchers of the club count towards the five
            // as well.
            Add(101 + n, $"{club.Short}の絆", Normal, $"{club.Name}の選手が5人以上そろうと、対象選手の能力が上がる。", 2, new Trigger(5) { Clubs = [club.Code] });
            Add(121 + n, $"{club.Short}バッテリー", Normal, $"{club.Name}の捕手と先発投手がそろうと、対象選手の能力が上がる。", 3,
                new Trigger(1) { Clubs = [club.Code], Positions = [ePositionCode.C] },
                new Trigger(1) { Clubs = [club.Code], Slots = [13, 14, 15] });

            // Two people of one club with a story of their own.
            Person One(ePositionCode position) => people.First(p => p.Club == club.Code && p.Position == position);
            // The first person found at the position is taken, and First throws when the club has
            // nobody there; each club must cover all the positions named here.
            var (a, b, title) = dice.Below(4) switch
            {
                0 => (One(ePositionCode.SB), One(ePositionCode.SS), "黄金の二遊間"),
                1 => (One(ePositionCode.FB), One(ePositionCode.DH), "大砲コンビ"),
                2 => (One(ePositionCode.CF), One(ePositionCode.SB), "韋駄天の二人"),
                _ => (One(ePositionCode.LF), One(ePositionCode.RF), "両翼の相棒"),
            };
            // Each person has a trigger of their own, so that both must start. A single trigger
            // for two would also be met by two cards of the same person.
            Add(141 + n, $"{club.Short}・{title}", Unique, $"{a.Family}と{b.Family}が同時に先発すると、二人の能力が大きく上がる。", 6,
                new Trigger(1) { People = [a.Id], Slots = Batters }, new Trigger(1) { People = [b.Id], Slots = Batters });
        }

        // No separate test for fielders is needed where these ids are used, because a card's pool
        // only holds skills of its own kind.
        int[] rareBats = [.. Skills.All.Where(s => s is { IsRare: true, IsPitcher: false }).Select(s => s.Id)];
        int[] rareArms = [.. Skills.All.Where(s => s is { IsRare: true, IsPitcher: true }).Select(s => s.Id)];
        Add(201, "快足一・二番", Normal, "1番と2番に走力70以上の選手を並べると、二人の能力が上がる。", 3,
            new Trigger(2) { Slots = [0, 1], Abilities = [(Ability.Run, 70)] });
        Add(202, "恐怖のクリーンアップ", Rare, "3番から5番にパワー75以上の選手を並べると、三人の能力が上がる。", 4,
            new Trigger(3) { Slots = [2, 3, 4], Abilities = [(Ability.Power, 75)] });
        Add(203, "切れ目なき打線", Rare, "先発野手のうち6人以上がミート70以上だと、対象選手の能力が上がる。", 3,
            new Trigger(6) { Slots = Batters, Abilities = [(Ability.Meet, 70)] });
        // Only one slot holds each position, so a minimum of four demands all four places.
        Add(204, "不動のセンターライン", Rare, "捕手・二塁手・遊撃手・中堅手が得意守備で守備70以上だと、四人の能力が上がる。", 4,
            new Trigger(4)
            {
                Positions = [ePositionCode.C, ePositionCode.SB, ePositionCode.SS, ePositionCode.CF], ExpertPosition = true,
                Abilities = [(Ability.Fielding, 70)],
            });
        Add(205, "適材適所", Normal, "先発野手の8人以上が得意守備につくと、対象選手の能力が上がる。", 2, new Trigger(8) { Slots = Batters, ExpertPosition = true });
        Add(206, "三本柱", Rare, "先発投手3人のスタミナが70以上だと、三人の能力が上がる。", 3,
            new Trigger(3) { Slots = [13, 14, 15], Abilities = [(Ability.Stamina, 70)] });
        // Each of the four relief slots is compared with its own role, so a closer placed in a
        // set-up slot needs to be EXPERT at that role.
        Add(207, "勝利の方程式", Normal, "中継ぎと抑えの4人が得意な役割につくと、対象投手の能力が上がる。", 3,
            new Trigger(4) { Slots = [16, 17, 18, 19], ExpertPitcher = true });
        Add(208, "頼れる控え", Normal, "控え野手の3人以上がミート65以上だと、対象選手の能力が上がる。", 3, new Trigger(3) { Slots = [9], Abilities = [(Ability.Meet, 65)] });
        Add(209, "役者ぞろい", Rare, "レア特性をもつ野手が5人以上いると、対象選手の能力が上がる。", 3, new Trigger(5) { SkillIds = rareBats });
        Add(210, "鉄腕軍団", Rare, "レア特性をもつ投手が4人以上いると、対象投手の能力が上がる。", 3, new Trigger(4) { SkillIds = rareArms });
        // The loop adds three ids per club in turn (101, 121, 141, 102 and so on), so the list has
        // to be sorted at the end.
        return [.. list.OrderBy(c => c.Id)];
    }
}
