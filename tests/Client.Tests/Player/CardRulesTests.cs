/*
 * Checks the rules for filtering and sorting cards and for writing season figures by calling them
 * directly, with no dialog open. The constructor supplies three players, two skills and three
 * combinations, from which the filter and sorting cases get their results. Filter results are
 * written as letters, F for the fielder, P for the pitcher and O for the plain outfielder, and
 * sorting results as card ids in their order.
 */
using Kiv.Client.Player;
using Kiv.Client.Tests.Data;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Player;

/// <summary>Which cards a list shows and in which order, and what is read off a card's record.</summary>
public sealed class CardRulesTests : Answers
{
    const int Fielder = 101, Pitcher = 102, Plain = 103;
    /// <summary>
    /// The names of the combination ids tell the order of their conditions. That order matters,
    /// because the first condition decides whether a combination lets a card through.
    /// </summary>
    const int Person = 7, Leader = 5001, SkillThenPerson = 900, PersonThenSkill = 901, NothingAsked = 902;

    /// <summary>
    /// The three players differ in field, hand, rarity and reading of the name, so that a filter or
    /// an order can tell them apart. The third leaves most values unset and shows what a bare
    /// record does.
    /// </summary>
    public CardRulesTests() => Answer(new MasterDataRequestPacket(), new MasterDataResponsePacket
    {
        playerList =
        [
            new()
            {
                // A match of 2 passes a filter and a match of 1 does not, so this player is found
                // for SS but not for SB. Batting with both hands does not make him pass for RIGHT.
                playerId = Fielder, playerKnowledgeId = Person, field = (int)eFieldCode.INFIELDER,
                hitHandedType = (int)eHandedTypeCode.BOTH,
                familyNameRuby = "いとう", cardRarity = (int)eCardRarityCode.RARE, modelTeam = (int)eModelTeamCode.TEAM_02,
                positionMatchList = [new() { position = (int)ePositionCode.SS, parameterMatch = 2 },
                    new() { position = (int)ePositionCode.SB, parameterMatch = 1 }],
                battingOrderMatchList = [new() { battingOrder = 0, parameterMatch = 2 }],
                allCombinationIdList = [SkillThenPerson, PersonThenSkill, NothingAsked], variationList = [new() { variationId = 4 }],
            },
            new()
            {
                playerId = Pitcher, field = (int)eFieldCode.PITCHER, pitchHandedType = (int)eHandedTypeCode.LEFT, familyNameRuby = "あべ",
                cardRarity = (int)eCardRarityCode.LP,
                pitchMatchList = [new() { memberType = (int)eMemberTypeCode.CLOSER, parameterMatch = 2 }],
            },
            new() { playerId = Plain, field = (int)eFieldCode.OUTFIELDER, familyNameRuby = "うえだ", cardRarity = (int)eCardRarityCode.RARE },
        ],
        skillList =
        [
            new() { skillId = Leader, skillName = "チームの柱", description = "全員の守備が上がる。", skillRarity = 1 },
            new() { skillId = 5002, skillName = "粘り打ち", description = "追い込まれると強い。" },
        ],
        combinationList =
        [
            Combination(SkillThenPerson, Trigger(skill: Leader), Trigger(person: Person)),
            Combination(PersonThenSkill, Trigger(person: Person + 1), Trigger(skill: Leader)),
            Combination(NothingAsked, Trigger()),
        ],
    });

    /// <summary>
    /// Each trigger gets a set of its own, so the order of the arguments is the order of the
    /// conditions.
    /// </summary>
    static CombinationResponseEntity Combination(int id, params CombinationTriggerResponseEntity[] sets) => new()
    {
        combinationId = id, combinationTriggerSetList = [.. sets.Select(trigger =>
            new CombinationTriggerSetResponseEntity { combinationTriggerList = [trigger] })],
    };

    /// <summary>
    /// Zero leaves the list empty, which means that nothing is asked in that respect. Trigger()
    /// without arguments therefore holds for anybody.
    /// </summary>
    static CombinationTriggerResponseEntity Trigger(int skill = 0, int person = 0) => new()
    {
        skillIdList = skill == 0 ? [] : [skill], playerKnowledgeIdList = person == 0 ? [] : [person],
    };

    /// <summary>
    /// Each row has a label, a filter and the letters of those who pass, in the order F, P, O.
    /// PersonThenSkill first asks for person 8 while the fielder is person 7, so it fails although
    /// he has the skill asked for second. Asked together with SkillThenPerson, which begins his own
    /// list, he passes. 粘り occurs only in skill 5002, which nobody here owns; the match of 守備 in
    /// the description does not make up for that, so nobody is left.
    /// </summary>
    public static TheoryData<string, PlayerFilterSetting, string> Filters => new()
    {
        { "nothing", new(), "FPO" },
        { "a position", new() { PositionMatchCodeList = [ePositionCode.SS] }, "F" },
        { "a position that is only average", new() { PositionMatchCodeList = [ePositionCode.SB] }, "" },
        { "a role", new() { PitchMatchCodeList = [eMemberTypeCode.CLOSER] }, "P" },
        { "each by its own kind", new() { PositionMatchCodeList = [ePositionCode.SS], PitchMatchCodeList = [eMemberTypeCode.CLOSER] },
            "FP" },
        { "a place in the order", new() { BattingOrderCodeList = [eBattingOrderCode.REGULAR_1ST] }, "F" },
        { "no order beside roles",
            new() { PitchMatchCodeList = [eMemberTypeCode.CLOSER], BattingOrderCodeList = [eBattingOrderCode.REGULAR_9TH] }, "P" },
        { "a right hand is not both", new() { HandedTypeCodeList = [eHandedTypeCode.RIGHT] }, "O" },
        { "a pitcher's hand throws", new() { HandedTypeCodeList = [eHandedTypeCode.LEFT] }, "P" },
        { "a club", new() { ModelTeamCodeList = [eModelTeamCode.TEAM_02] }, "F" },
        { "a variation", new() { VariationIdList = [4, 9] }, "F" },
        { "a combination whose first condition holds", new() { CombinationIdList = [SkillThenPerson] }, "F" },
        { "a combination whose first condition fails", new() { CombinationIdList = [PersonThenSkill] }, "" },
        { "the first of two combinations decides", new() { CombinationIdList = [PersonThenSkill, SkillThenPerson] }, "F" },
        { "a combination without conditions", new() { CombinationIdList = [NothingAsked] }, "F" },
        { "a word of a skill's name", new() { SkillString = "柱" }, "F" },
        { "a word of a description", new() { SkillDetailString = "守備" }, "F" },
        { "the name before the description", new() { SkillString = "粘り", SkillDetailString = "守備" }, "" },
        { "both album states", new() { AlbumRegisteredCodeList = [eAlbumRegisteredCode.REGISTERED, eAlbumRegisteredCode.UNREGISTERED] },
            "FPO" },
        { "cards never owned", new() { AlbumRegisteredCodeList = [eAlbumRegisteredCode.REGISTERED] }, "" },
    };

    /// <summary>
    /// The label stands on both sides of the comparison, so a failure names its case. The fielder
    /// is asked about with skill 5001, the other two with none.
    /// </summary>
    [Theory]
    [MemberData(nameof(Filters))]
    public void A_filter_lets_through(string what, PlayerFilterSetting filter, string expected) =>
        Assert.Equal((what, expected), (what, string.Concat(
            new[] { (Fielder, 'F', new List<int> { Leader }), (Pitcher, 'P', []), (Plain, 'O', []) }
                .Where(card => filter.CanPassFilter(card.Item1, card.Item3)).Select(card => card.Item2))));

    /// <summary>
    /// By rarity the LP pitcher leads. By position it is pitcher, infielder, outfielder, and by
    /// name あべ, いとう, うえだ. Cards 1 and 4 are the same player and show how ties fall: the newer 4
    /// goes first by rarity and by name, the older 1 by position. By skill, the cards that have one
    /// go before those without, so 3 and 1 precede 2 and 4.
    /// </summary>
    [Theory]
    [InlineData(StockCards.eSortState.Rarity, "2 4 1 3")]
    [InlineData(StockCards.eSortState.Position, "2 1 4 3")]
    [InlineData(StockCards.eSortState.CardName, "2 4 1 3")]
    [InlineData(StockCards.eSortState.StockDateTime, "4 3 2 1")]
    [InlineData(StockCards.eSortState.Skill, "3 1 2 4")]
    public void Cards_are_sorted(StockCards.eSortState order, string expected)
    {
        var cards = new[] { Owned(1, Fielder, [5002]), Owned(2, Pitcher, []), Owned(3, Plain, [Leader]), Owned(4, Fielder, []) };
        Assert.Equal(expected, string.Join(' ', StockCards.Sort(cards, order).Select(card => card.UniquePlayerId)));
    }

    [Fact]
    public void Figures_are_written_as_in_the_newspaper()
    {
        // One hit in 3 at bats gives .333, and with no extra bases recorded the slugging figure is
        // the same. Three wins and one loss give 3 / 4 = .750.
        var record = new PlayerResultResponseEntity { fielderAb = 3, fielderH = 1, pitcherW = 3, pitcherL = 1, pitcherEr = 2 };
        Assert.Equal(("打率", ".333"), SeasonFigures.Of(record, eSeasonDetailFielderEnum.FielderBar));
        Assert.Equal(("長打率", ".333"), SeasonFigures.Of(record, eSeasonDetailFielderEnum.FielderLhr));
        Assert.Equal(("勝率", ".750"), SeasonFigures.Of(record, eSeasonDetailPitcherEnum.PitcherWr));
        // The record has earned runs but no innings, so there is nothing to divide by and a dash
        // is written.
        Assert.Equal(("防御率", "―"), SeasonFigures.Of(record, eSeasonDetailPitcherEnum.PitcherErar));
        // The zero before the point is dropped, but a full 1 is kept. A plain count that is zero
        // is written as 0, not as a dash.
        Assert.Equal("1.000", SeasonFigures.Of(new() { pitcherW = 1 }, eSeasonDetailPitcherEnum.PitcherWr).Value);
        Assert.Equal("0", SeasonFigures.Of(new(), eSeasonDetailFielderEnum.FielderBr).Value);
    }

    static TeamStockPlayerResponseEntity Owned(long id, int player, List<int> skills)
    {
        // The stock time grows with the id, so a higher id means a newer card.
        var card = new TeamStockPlayerResponseEntity { uniquePlayerId = id, playerId = player, skillIdList = skills, stockTime = id * 100 };
        card.OnAfterDeserialize(s_japan);
        return card;
    }
}
