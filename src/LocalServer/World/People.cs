/*
 * Builds the player population that cards refer to, the same one for the same seed. The public
 * Create shuffles family and given names, then walks the clubs and their fixed places and has the
 * private Create draw one Person for each pair. That method calls Others for a fielder's further
 * positions and Balls for a pitcher's pitches. A single Dice goes by ref through them all, so the
 * order of the draws is part of the result: an added, dropped or moved draw changes everybody
 * drawn after it.
 */
using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>What a player is known for; it shapes his abilities, his skills and the texts of his cards.</summary>
public enum Style
{
    /// <summary>
    /// The order matters: People draws a number from 0 to 4 and adds 5 for pitchers, so five
    /// fielder styles must come first and five pitcher styles after them, matching the columns of
    /// the weights there.
    /// </summary>
    Contact, Slugger, Speedster, Glove, AllRound,
    Fireballer, Breaker, Controller, Workhorse, Crafty,
}

/// <summary>
/// Fielders have INVALID as PitchingRole and STRAIGHT as their one ball type, while pitchers have
/// no OtherPositions. Talent lies between 0 and 1.
/// </summary>
public sealed record Person(
    int Id, string Family, string First, string FamilyRuby, string FirstRuby, eModelTeamCode Club, eFieldCode Field,
    ePositionCode Position, ePositionCode[] OtherPositions, eMemberTypeCode PitchingRole, eHandedTypeCode Throws, eHandedTypeCode Bats,
    ePitchingFormCode PitchingForm, eBattingFormCode BattingForm, Style Style, double Talent, eBallTypeCode[] BallTypes)
{
    public bool IsPitcher => Field == eFieldCode.PITCHER;
    public string FullName => $"{Family} {First}";
}

public static class People
{
    /// <summary>Every club has the same twenty places: nine pitchers, two catchers, five infielders, four outfielders.</summary>
    static readonly (eFieldCode Field, ePositionCode Position, eMemberTypeCode Role)[] Places =
    [
        (eFieldCode.PITCHER, ePositionCode.P, eMemberTypeCode.STARTER), (eFieldCode.PITCHER, ePositionCode.P, eMemberTypeCode.STARTER),
        (eFieldCode.PITCHER, ePositionCode.P, eMemberTypeCode.STARTER), (eFieldCode.PITCHER, ePositionCode.P, eMemberTypeCode.STARTER),
        (eFieldCode.PITCHER, ePositionCode.P, eMemberTypeCode.SET_UPPER), (eFieldCode.PITCHER, ePositionCode.P, eMemberTypeCode.SET_UPPER),
        (eFieldCode.PITCHER, ePositionCode.P, eMemberTypeCode.SET_UPPER), (eFieldCode.PITCHER, ePositionCode.P, eMemberTypeCode.SET_UPPER),
        (eFieldCode.PITCHER, ePositionCode.P, eMemberTypeCode.CLOSER),
        (eFieldCode.CATCHER, ePositionCode.C, eMemberTypeCode.INVALID), (eFieldCode.CATCHER, ePositionCode.C, eMemberTypeCode.INVALID),
        (eFieldCode.INFIELDER, ePositionCode.FB, eMemberTypeCode.INVALID),
        (eFieldCode.INFIELDER, ePositionCode.SB, eMemberTypeCode.INVALID),
        (eFieldCode.INFIELDER, ePositionCode.TB, eMemberTypeCode.INVALID),
        (eFieldCode.INFIELDER, ePositionCode.SS, eMemberTypeCode.INVALID),
        (eFieldCode.DH, ePositionCode.DH, eMemberTypeCode.INVALID),
        (eFieldCode.OUTFIELDER, ePositionCode.LF, eMemberTypeCode.INVALID),
        (eFieldCode.OUTFIELDER, ePositionCode.CF, eMemberTypeCode.INVALID),
        (eFieldCode.OUTFIELDER, ePositionCode.RF, eMemberTypeCode.INVALID),
        (eFieldCode.INFIELDER, ePositionCode.SS, eMemberTypeCode.INVALID),
    ];

    /// <summary>
    /// Ids start at 1 and follow the order of clubs and places, so a person's index in the result
    /// is his id less one. With twenty places to a club, the twenty-first person, id 21, opens the
    /// second club.
    /// </summary>
    public static Person[] Create(int seed)
    {
        var dice = new Dice(Dice.Seed(seed, 1));
        var families = Names.Family.ToList();
        dice.Shuffle(families);
        var given = new List<(string Text, string Ruby)>();
        // Given names may be fewer than family names, so whole shuffled rounds are appended until
        // there are enough. A given name therefore comes back only after its round is used up, and
        // each person still has a family entry of his own.
        while (given.Count < families.Count)
        {
            var round = Names.Given.ToList();
            dice.Shuffle(round);
            given.AddRange(round);
        }

        // The count of people made so far picks the names too, so Names.Family needs at least
        // twenty entries for each club; with fewer, the index runs out of range.
        var people = new List<Person>();
        foreach (var club in ModelClubs.All)
            foreach (var place in Places)
                people.Add(Create(people.Count + 1, families[people.Count], given[people.Count], club.Code, place, ref dice));
        return [.. people];
    }

    static Person Create(int id, (string Text, string Ruby) family, (string Text, string Ruby) first, eModelTeamCode club,
        (eFieldCode Field, ePositionCode Position, eMemberTypeCode Role) place, ref Dice dice)
    {
        var pitcher = place.Field == eFieldCode.PITCHER;
        // Catchers and the men at second, third and short throw right; for them the chance below
        // is not even drawn.
        var leftOk = pitcher
            || place.Position is ePositionCode.FB or ePositionCode.LF or ePositionCode.CF or ePositionCode.RF or ePositionCode.DH;
        var throws = leftOk && dice.Chance(.3) ? eHandedTypeCode.LEFT : eHandedTypeCode.RIGHT;
        // Left-handed throwers bat left. Of the right-handed, 6 % bat both ways, and 30 % of the
        // remaining 94 %, about 28 %, bat left.
        var bats = throws == eHandedTypeCode.LEFT ? eHandedTypeCode.LEFT
            : dice.Chance(.06) ? eHandedTypeCode.BOTH : dice.Chance(.3) ? eHandedTypeCode.LEFT : eHandedTypeCode.RIGHT;
        // Weights in the order of Style, one half of it for pitchers and the other for fielders. A
        // starter becomes a Workhorse with 3 parts in 10, a reliever with none.
        ReadOnlySpan<double> styles = place.Position switch
        {
            ePositionCode.P => place.Role == eMemberTypeCode.STARTER ? [2, 2, 2, 3, 1] : [4, 3, 1, 0, 2],
            ePositionCode.C => [2, 2, 0, 4, 2],
            ePositionCode.FB or ePositionCode.DH => [2, 6, 0, 1, 1],
            ePositionCode.SB or ePositionCode.SS => [3, 1, 3, 3, 2],
            ePositionCode.CF => [2, 1, 4, 2, 2],
            _ => [2, 4, 1, 1, 2],
        };
        var style = (Style)(dice.Weighted(styles) + (pitcher ? 5 : 0));
        // Arguments are evaluated from left to right, which fixes the order of these draws. The
        // last two pitching forms have weight 0 for fielders. A bell value of 2 would make a
        // talent of 1.02, which is cut to 1.
        return new Person(id, family.Text, first.Text, family.Ruby, first.Ruby, club, place.Field, place.Position,
            pitcher ? [] : Others(place.Position, throws, ref dice), place.Role, throws, bats,
            (ePitchingFormCode)dice.Weighted([5, 4, pitcher ? 1 : 0, pitcher ? .5 : 0]),
            (eBattingFormCode)dice.Weighted([5, 3, 2, 2, 1, 1, 1]),
            style, Math.Clamp(.5 + dice.Bell() * .26, 0, 1), pitcher ? Balls(ref dice) : [eBallTypeCode.STRAIGHT]);
    }

    static ePositionCode[] Others(ePositionCode main, eHandedTypeCode throws, ref Dice dice)
    {
        // The nearest position stands first, because only a front part of the list is kept: a
        // shortstop may get second base alone or second and third, but not third alone. A
        // left-handed first baseman is not offered third. The last case serves the designated
        // hitter.
        ePositionCode[] near = main switch
        {
            ePositionCode.C => [ePositionCode.FB],
            ePositionCode.FB => throws == eHandedTypeCode.LEFT ? [ePositionCode.LF] : [ePositionCode.TB, ePositionCode.LF],
            ePositionCode.SB => [ePositionCode.SS, ePositionCode.TB],
            ePositionCode.TB => [ePositionCode.FB, ePositionCode.SB],
            ePositionCode.SS => [ePositionCode.SB, ePositionCode.TB],
            ePositionCode.LF => [ePositionCode.RF, ePositionCode.FB],
            ePositionCode.CF => [ePositionCode.RF, ePositionCode.LF],
            ePositionCode.RF => [ePositionCode.LF, ePositionCode.CF],
            _ => [ePositionCode.FB, ePositionCode.LF],
        };
        return near[..dice.Between(1, near.Length)];
    }

    /// <summary>
    /// Shuffling before taking keeps a drawn ball from coming twice, and sorting afterwards hides
    /// the order of the draw: 6, 2, 5 becomes 2, 5, 6 behind the straight ball.
    /// </summary>
    static eBallTypeCode[] Balls(ref Dice dice)
    {
        var list = Enumerable.Range(1, 7).Select(n => (eBallTypeCode)n).ToList();
        dice.Shuffle(list);
        return [eBallTypeCode.STRAIGHT, .. list.Take(dice.Between(2, 4)).Order()];
    }
}
