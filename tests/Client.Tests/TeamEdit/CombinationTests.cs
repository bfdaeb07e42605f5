/*
 * Checks which members of a line-up a combination's triggers catch, and in which order members are
 * listed. One team of twenty is built once and only read: slots 0 to 8 bat, 9 to 12 are the
 * reserve and 13 to 19 pitch. A case changes a trigger that otherwise asks for nothing, and
 * Members returns the ids caught, sorted. An empty result means that the combination does not
 * hold.
 */
using Kiv.Client.TeamEdit;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.TeamEdit;

public sealed class CombinationTests
{
    /// <summary>
    /// -1 switches a limit off, for the number of players as well as for versions and abilities.
    /// </summary>
    const int Order = 5, Anybody = -1;

    /// <summary>
    /// Records built by hand miss the step that follows deserialising, so it is run here. The same
    /// record is returned, which allows the call inside an expression.
    /// </summary>
    static T Read<T>(T record) where T : ResponseEntity
    {
        record.OnAfterDeserialize(new ApiResponseMeta { timeZoneCode = TimeZoneCode.JST });
        return record;
    }

    /// <summary>The player in slot n has the id n + 1. Two of every three are experts; the last batter is in his last season.</summary>
    static readonly Lineup Team = new(
        Read(new FormationResponseEntity
        {
            formationId = Order,
            formationPositionList =
            [
                .. Enumerable.Range(0, 9)
                    .Select(order => new FormationPositionResponseEntity { battingOrder = order, position = order + 1 }),
            ],
        }),
        [.. Enumerable.Range(1, 20).Select(id => (long)id)],
        Enumerable.Range(0, 20).ToDictionary(slot => slot + 1L, slot => new LineupCard(
            Read(new TeamPlayerResponseEntity
            {
                uniquePlayerId = slot + 1, playerId = slot + 1, season = slot == 8 ? 9 : 0, skillIdList = [slot % 2],
            }),
            Read(new PlayerResponseEntity
            {
                playerId = slot + 1, playerKnowledgeId = 100 + slot,
                field = slot >= 13 ? (int)eFieldCode.PITCHER : (int)eFieldCode.INFIELDER,
                battingOrderMatchList = [new() { battingOrder = slot, parameterMatch = slot % 3 == 0 ? 1 : 2 }],
                positionMatchList = [new() { position = slot + 1, parameterMatch = slot % 3 == 0 ? 1 : 2 }],
                pitchMatchList = [new() { memberType = (int)eMemberTypeCode.STARTER, parameterMatch = 2 }],
                playerFielderStatusList = slot >= 13 ? [] : [new() { meet = 60 + slot }, new() { season = 9, meet = 99 }],
                playerPitcherStatusList = slot >= 13 ? [new() { arm = 60 + slot }] : [],
            }), false)));

    static CombinationTriggerResponseEntity Trigger(Action<CombinationTriggerResponseEntity>? wish = null)
    {
        // Makes a new record at each call. With a shared one, a wish about the first ability would
        // change all five.
        CombinationTriggerStatusResponseEntity Any() => new() { minStatus = Anybody, maxStatus = Anybody };
        var trigger = new CombinationTriggerResponseEntity
        {
            minPlayer = 1, maxPlayer = Anybody, playerVersion = Anybody,
            triggerStatus1 = Any(), triggerStatus2 = Any(), triggerStatus3 = Any(), triggerStatus4 = Any(), triggerStatus5 = Any(),
        };
        // The wish has to be applied before Read, so that whatever is worked out from the raw
        // fields already includes it.
        wish?.Invoke(trigger);
        return Read(trigger);
    }

    static long[] Members(params CombinationTriggerResponseEntity[] triggers) =>
    [
        .. CombinationManager.CheckCombinationTriggerSet(new() { combinationTriggerList = [.. triggers] }, Team)
            .Select(player => player.UniquePlayerId).Order(),
    ];

    /// <summary>
    /// Player 9 is in his last season and is never caught, so an open trigger finds 19: a minimum
    /// of 20 or a maximum of 18 fails. The first ability is 60 plus the slot, so 71 to 74 are slots
    /// 11 to 14, ids 12 to 15, across batters and pitchers. Every third slot from 0 is no expert,
    /// which drops ids 1, 4 and 7. Id 10 would drop too, but the bench is not asked about
    /// positions. Pitchers are experts as starters only, which leaves 14 to 16.
    /// </summary>
    public static TheoryData<string, Action<CombinationTriggerResponseEntity>, long[]> Wishes => new()
    {
        { "everybody but the one in his last season", t =>
            t.minPlayer = 19, [.. Enumerable.Range(1, 20).Where(id => id != 9).Select(id => (long)id)] },
        { "one more than there are", t => t.minPlayer = 20, [] },
        { "too many", t => t.maxPlayer = 18, [] },
        { "the first reserve stands for all", t => t.battingOrderList = [9], [10, 11, 12, 13] },
        { "positions", t => t.positionList = [2, 3], [2, 3] },
        { "another order card", t => t.formationIdList = [Order + 1], [] },
        { "this order card and a person", t => (t.formationIdList, t.playerKnowledgeIdList) = ([Order], [104]), [5] },
        { "a range of the first ability", t => (t.triggerStatus1.minStatus, t.triggerStatus1.maxStatus) = (71, 74), [12, 13, 14, 15] },
        { "any of the skills", t => (t.skillIdList, t.battingOrderList) = ([1, 7], [0, 1, 2, 3]), [2, 4] },
        { "experts for their position; the bench has none", t => t.isPositionMatch = true, [2, 3, 5, 6, 8, 10, 11, 12, 13] },
        { "expert pitchers", t => t.isPitcherMatch = true, [14, 15, 16] },
    };

    [Theory]
    [MemberData(nameof(Wishes))]
    public void A_trigger_finds(string whom, Action<CombinationTriggerResponseEntity> wish, long[] members)
    {
        Assert.NotEmpty(whom);
        Assert.Equal(members, Members(Trigger(wish)));
    }

    /// <summary>
    /// The first trigger alone would catch 19 players. Nobody has the player id 99, and that one
    /// failure must empty the whole result.
    /// </summary>
    [Fact]
    public void A_set_needs_all_its_triggers() => Assert.Empty(Members(Trigger(), Trigger(t => t.playerIdList = [99])));

    [Fact]
    public void Pitchers_come_first_and_the_bench_last()
    {
        // Picks one member of each kind: the closer is id 20, the third batter id 3 and the first
        // reserve id 10. Sorting by id or by slot would give 3, 10, 20, so the expected order can
        // come only from the rule itself.
        var members = Team.Members.Where(member =>
            member.Code is eBattingOrderCode.RESERVE_1 or eBattingOrderCode.REGULAR_3RD or eBattingOrderCode.CLOSER);
        Assert.Equal([20, 3, 10], UICombinationItem.InOrder(members).Select(member => member.Player.UniquePlayerId));
    }
}
