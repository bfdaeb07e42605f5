/*
 * Builds the card catalogue from a seed and a list of people. Cards.Create first settles which
 * rarities a person gets, then makes one Card for each, with abilities by season, known positions,
 * places in the order, pitching roles and a pool of skills. Each card draws from dice seeded with
 * the person's id and the card's index, so its draws don't depend on other cards. The dice are a
 * struct and go through the helpers by ref: a copy would repeat the same numbers, and moving a
 * call changes whatever is drawn after it.
 */
using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>A card as the catalogue knows it; teams own copies of it with skills and seasons of their own.</summary>
public sealed record Card(
    int Id, Person Person, eCardRarityCode Rarity, ePlayerVersionCode Version, VariationType Variation,
    int[][] Abilities, eParameterMatchCode[] Positions, eParameterMatchCode[] BattingOrders, eParameterMatchCode[] PitchingRoles,
    int MaxSpeed, Skill[] SkillPool, int Price, string CatchCopy, string Description, bool IsDisableTrading)
{
    public const int Seasons = KivUtilityConstants.PlayerMaxSeasonCount;

    public bool IsPitcher => Person.IsPitcher;

    /// <summary>Combinations printed on the card, and all that it can take part in.</summary>
    public int[] CombinationIds { get; set; } = [];
    /// <summary>
    /// Both lists stay empty until the GameWorld constructor fills them, because combinations are
    /// created after the cards.
    /// </summary>
    public int[] AllCombinationIds { get; set; } = [];

    /// <summary>Old editions never learn limited skills, and limited skills are always rare ones.</summary>
    public IEnumerable<Skill> Learnable(bool rare) =>
        SkillPool.Where(s => s.IsRare == rare && (!s.IsLimited || rare && Variation > VariationType.Year2019));

    /// <summary>
    /// A season past the last one is read as the last, so an older card keeps a total instead of
    /// running off the array.
    /// </summary>
    public int Overall(int season) => Abilities[Math.Min(season, Seasons - 1)].Sum();
}

public static class Cards
{
    /// <summary>How many rare and normal skills a new copy of a card brings along.</summary>
    public static (int Rare, int Normal) SkillCount(eCardRarityCode rarity) => rarity switch
    {
        eCardRarityCode.NORMAL => (0, 2), eCardRarityCode.RARE => (0, 3), eCardRarityCode.SUPER_RARE => (1, 2),
        eCardRarityCode.ULTRA_RARE => (2, 2), _ => (2, 3),
    };

    /// <summary>
    /// Indexed by the number of the rarity, as is Prices, so a new rarity needs an entry in both.
    /// </summary>
    static readonly int[] Level = [45, 53, 62, 71, 78];
    static readonly int[] Prices = [100, 400, 1_800, 8_000, 20_000];

    /// <summary>What a style adds to or takes from the level, ability by ability.</summary>
    static readonly Dictionary<Style, int[]> Profiles = new()
    {
        [Style.Contact] = [13, -10, 3, 0, 0], [Style.Slugger] = [-4, 16, -14, 3, -8], [Style.Speedster] = [4, -14, 18, -1, 5],
        [Style.Glove] = [-6, -9, 3, 10, 15], [Style.AllRound] = [3, 2, 3, 2, 3],
        [Style.Fireballer] = [17, 0, -12, 0, -4], [Style.Breaker] = [-2, 15, -3, -4, -2], [Style.Controller] = [-8, 2, 16, 2, 4],
        [Style.Workhorse] = [2, 0, 2, 15, 0], [Style.Crafty] = [-12, 8, 9, -3, 12],
    };

    public static Card[] Create(int seed, Person[] people)
    {
        // This one series runs through the people in their order, so a person inserted in the
        // middle changes the luck of those who follow.
        var dice = new Dice(Dice.Seed(seed, 2));
        return [.. people.SelectMany(p => Rarities(p, ref dice).Select((rarity, i) => (p, rarity, i)).ToArray())
            .Select(x => Create(x.p, x.rarity, x.i, new Dice(Dice.Seed(seed, 3, x.p.Id, x.i))))];
    }

    static eCardRarityCode[] Rarities(Person person, ref Dice dice)
    {
        const eCardRarityCode N = eCardRarityCode.NORMAL, R = eCardRarityCode.RARE, SR = eCardRarityCode.SUPER_RARE,
        UR = eCardRarityCode.ULTRA_RARE, LP = eCardRarityCode.LP;
        // Drawn before the talent is looked at, so that each person uses up exactly one number and
        // a changed talent leaves the others' cards alone.
        var luck = dice.Chance(.5);
        return person.Talent switch
        {
            < .3 => luck ? [N, N] : [N],
            < .5 => luck ? [N, R] : [N, N],
            < .7 => luck ? [N, R, SR] : [N, R],
            < .88 => luck ? [R, SR, UR] : [N, R, SR],
            _ => luck ? [R, SR, UR, LP] : [R, SR, UR],
        };
    }

    static Card Create(Person person, eCardRarityCode rarity, int index, Dice dice)
    {
        // The index counts a person's cards from 0, so later and rarer cards tend to get higher
        // versions: index 1 gives 1 or 2, and index 3 gives 3 whatever the dice say.
        var version = (ePlayerVersionCode)Math.Min(3, index + dice.Below(2));
        // LP wins over the version. Versions other than VERSION_2020 are cast to the variation of
        // the same number, so the two enums must stay aligned there.
        var variation = rarity == eCardRarityCode.LP ? VariationType.LP
            : version != ePlayerVersionCode.VERSION_2020 ? (VariationType)version
            : rarity >= eCardRarityCode.SUPER_RARE
                ? dice.Pick([VariationType.Classic, VariationType.Awakening, VariationType.Especially, VariationType.Golden])
                : VariationType.Spread;
        var abilities = Abilities(person, rarity, ref dice);
        var (copy, description) = CardTexts.Write(person, rarity, ref dice);
        // Person 7 with index 2 gets id 10072; the last digit has room because nobody has more
        // than four cards. A pitcher's top speed comes from the first ability in season index 3: a
        // value of 50 gives 128 + 17 = 145.
        return new Card(10_000 + person.Id * 10 + index, person, rarity, version, variation, abilities, Positions(person),
            BattingOrders(person, ref dice), PitchingRoles(person, ref dice), person.IsPitcher ? 128 + abilities[3][0] * 34 / 100 : 0,
            SkillPool(person, ref dice), Prices[(int)rarity], copy, description, rarity == eCardRarityCode.LP);
    }

    /// <summary>A card grows until its peak and then slowly fades.</summary>
    static int[][] Abilities(Person person, eCardRarityCode rarity, ref Dice dice)
    {
        var peak = dice.Between(2, 6);
        var own = new int[5];
        // Talent adds from -3 at 0 to about +3 near 1, and the dice seldom add more than 10 either
        // way. A SUPER_RARE slugger of talent .9 has 62 + 16 + 2 = 80 in the second ability before
        // the dice.
        for (var i = 0; i < 5; i++)
            own[i] =
            Level[(int)rarity] + Profiles[person.Style][i] + (int)(dice.Bell() * 5) + (int)(person.Talent * 6 - 3);
        if (person.IsPitcher)
            own[3] += person.PitchingRole == eMemberTypeCode.STARTER ? 12 : -14;
        if (person.Position is ePositionCode.FB or ePositionCode.DH)
            own[4] -= 6;
        var seasons = new int[Card.Seasons][];
        for (var s = 0; s < Card.Seasons; s++)
        {
            // Each season before the peak costs 1.6 and each one after it 2.2. With a peak of 4,
            // an ability of 80 is 74 in season 0 and 76 in season 6. Clamping comes last, season
            // by season, so the curve itself is not bent.
            var form = s <= peak ? -(peak - s) * 1.6 : -(s - peak) * 2.2;
            seasons[s] = [.. own.Select(v => Math.Clamp((int)Math.Round(v + form), 8, 99))];
        }
        return seasons;
    }

    static eParameterMatchCode[] Positions(Person person)
    {
        var match = new eParameterMatchCode[10];
        match[(int)person.Position] = eParameterMatchCode.EXPERT;
        // Written after the EXPERT entry, so a person's own position must not be listed among the
        // others or it would drop to AVERAGE.
        foreach (var other in person.OtherPositions)
            match[(int)other] = eParameterMatchCode.AVERAGE;
        if (!person.IsPitcher && match[(int)ePositionCode.DH] == eParameterMatchCode.BEGINNER)
            match[(int)ePositionCode.DH] =
            eParameterMatchCode.AVERAGE;
        return match;
    }

    static eParameterMatchCode[] BattingOrders(Person person, ref Dice dice)
    {
        var match = new eParameterMatchCode[13];
        if (person.IsPitcher)
            return match;
        int[] best = person.Style switch
        {
            Style.Contact => [1, 2, 0], Style.Slugger => [3, 4, 5], Style.Speedster => [0, 1, 8], Style.Glove => [7, 8, 6], _ => [2, 5, 6],
        };
        foreach (var slot in best)
            match[slot] = eParameterMatchCode.EXPERT;
        // Places beyond the batting order become AVERAGE without a draw, as the test for slot > 8
        // comes first; in the order itself each place not yet EXPERT has a 55% chance.
        for (var slot = 0; slot < match.Length; slot++)
            if (match[slot] == eParameterMatchCode.BEGINNER && (slot > 8 || dice.Chance(.55)))
                match[slot] = eParameterMatchCode.AVERAGE;
        return match;
    }

    /// <summary>Indexed by member type; only starter, set-upper and closer count.</summary>
    static eParameterMatchCode[] PitchingRoles(Person person, ref Dice dice)
    {
        var match = new eParameterMatchCode[5];
        if (!person.IsPitcher)
            return match;
        match[(int)person.PitchingRole] = eParameterMatchCode.EXPERT;
        // The pitcher's own role is EXPERT by now and is passed over without using up a number.
        for (var role = 2; role < 5; role++)
            if (match[role] == eParameterMatchCode.BEGINNER && dice.Chance(role == 2 ? .3 : .6))
                match[role] = eParameterMatchCode.AVERAGE;
        return match;
    }

    static Skill[] SkillPool(Person person, ref Dice dice)
    {
        // A skill fits when the style adds more than 8 to its ability. Crafty favours two
        // abilities, with 9 and 12, while AllRound favours none and gets a purely shuffled pool.
        var profile = Profiles[person.Style];
        var pool = Skills.All.Where(s => s.IsPitcher == person.IsPitcher).ToList();
        dice.Shuffle(pool);
        // Skills that fit the player come first; the sort keeps the shuffled order among equals.
        var byFit = pool.OrderByDescending(s => profile[(int)s.Ability] > 8 ? 1 : 0).ToList();
        // Taking must come before sorting by id, or low ids would crowd out the skills that fit.
        // The pool is smaller when the catalogue has fewer than nine normal or five rare skills of
        // the kind.
        return [.. byFit.Where(s => !s.IsRare).Take(9).Concat(byFit.Where(s => s.IsRare).Take(5)).OrderBy(s => s.Id)];
    }
}
