/*
 * Makes up a catalogue of any number of cards for the benchmarks, without files or a server.
 * Create numbers the cards and skills from 1, and Card fills each card's nested lists through
 * Rows. Nothing is random, so the same count gives the same content each time and results can be
 * compared between runs.
 */
using Kiv.Protocol;

namespace Kiv.Benchmarks;

static class SampleCatalogue
{
    public static MasterDataResponsePacket Create(int cards) => new()
    {
        masterDataVersion = 1,
        playerList = [.. Enumerable.Range(1, cards).Select(Card)],
        skillList = [.. Enumerable.Range(1, 120).Select(Skill)],
    };

    /// <summary>
    /// Names, price and ids vary with the card's id, while the long texts are the same on each
    /// card. Card 3 costs 300 and belongs to combinations 3 and 4.
    /// </summary>
    static PlayerResponseEntity Card(int id) => new()
    {
        playerId = id,
        familyName = "北見",
        firstName = $"{id}郎",
        familyNameRuby = "きたみ",
        firstNameRuby = "たろう",
        displayName1 = $"北見{id}",
        displayName2 = "北見",
        displayName3 = "KITAMI",
        displayRuby1 = "きたみ",
        playerKnowledgeId = id,
        battingOrderMatchList = Rows(20, i => new BattingOrderMatchResponseEntity { battingOrder = i, parameterMatch = i % 4 }),
        positionMatchList = Rows(10, i => new PositionMatchResponseEntity { position = i, parameterMatch = i % 4 }),
        pitchMatchList = Rows(4, i => new PitchMatchResponseEntity { memberType = i, parameterMatch = i % 4 }),
        playerFielderStatusList = Rows(9,
            i => new PlayerFielderStatusResponseEntity { season = i, meet = 40 + i, power = 200 + i, run = 60, arm = 70, fielding = 80 }),
        playerPitcherStatusList = Rows(9, i => new PlayerPitcherStatusResponseEntity
        {
            season = i, arm = 40 + i, breakingBall = 50, control = 60, stamina = 170, fielding = 30
        }),
        ballTypeList = [1, 3, 5],
        skillList = Rows(3, Skill),
        price = id * 100,
        catchCopy = "九回裏の男",
        description = "どんな場面でも顔色を変えない。二死満塁で打席に立つために生まれてきた。",
        combinationIdList = [id, id + 1],
        allCombinationIdList = [id, id + 1, id + 2],
        openTime = 1_700_000_000 + id,
    };

    static SkillResponseEntity Skill(int id) => new() { skillId = id, skillName = $"粘り打ち{id}", description = "追い込まれてから強くなる。" };

    /// <summary>
    /// Counts from 0, unlike the lists in Create: Rows(3, Skill) gives skills 0, 1 and 2, and i % 4
    /// in the match lists runs 0, 1, 2, 3, 0.
    /// </summary>
    static List<T> Rows<T>(int count, Func<int, T> row) => [.. Enumerable.Range(0, count).Select(row)];
}
