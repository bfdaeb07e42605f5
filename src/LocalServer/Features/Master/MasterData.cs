/*
 * Turns the world's cards, order cards, skills and combinations into the catalogue packet that
 * clients download. Create builds it and derives the version from the finished content; the
 * ToAnswer overloads each convert one kind of object. Afterwards Announce changes that same packet
 * in place when a new week begins, adjusting opening dates and version together. Clients compare
 * versions only for equality, so any change of content has to change the number.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Master;

/// <summary>
/// The world's catalogue as the client receives it. Made once; its version is a hash of its content, so that no client keeps an old one.
/// </summary>
public static class MasterData
{
    /// <summary>
    /// Everything must be filled in before the version is computed, as later changes do not enter
    /// the hash. The version field itself is still 0 at that moment.
    /// </summary>
    public static MasterDataResponsePacket Create(GameWorld world)
    {
        // Serves as both the skill list and the lookup for cards, so a card's skills are the same
        // objects as in the list. A duplicate id throws here, and a card with a skill missing from
        // Skills.All throws when it is converted.
        var skills = Skills.All.ToDictionary(s => s.Id, ToAnswer);
        var variations = Variations.ToDictionary(v => v.variationId);
        var data = new MasterDataResponsePacket
        {
            playerList = [.. world.Cards.Select(c => ToAnswer(c, skills, variations))],
            formationList = [.. world.OrderCards.Select(ToAnswer)],
            skillList = [.. skills.Values],
            combinationList = [.. world.Combinations.Select(ToAnswer)],
            gameDesign = DesignAnswers.Create(),
            information = HelpTexts.Create(),
            variationList = [.. variations.Values],
        };
        // Takes the first four bytes of the hash as an integer and clears the sign bit, so the
        // version is never negative: 0xFFFFFFFF would become 0x7FFFFFFF.
        data.masterDataVersion =
            BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(ObjectParser.SerializeToMsgPack(data))) & int.MaxValue;
        return data;
    }

    /// <summary>Once a week the coming cards get their date, and clients hear with their next start that there is something new.</summary>
    public static void Announce(MasterDataResponsePacket data, GameWorld world, int day)
    {
        // Called often, but does its work only when the week differs from the one the world has
        // noted.
        var (week, before) = (JapaneseTime.WeekOf(day), world.AnnouncedWeek);
        if (week == before)
            return;
        // The world moves to the new week first, so that Coming is read in its new state below.
        // Noting the week also keeps the next call from applying the change again.
        world.Announce(week);
        // Cards in this set open at the start of next week's Monday. Cards dated in earlier weeks
        // are not touched and keep their date.
        var coming = world.Coming.Select(c => c.Id).ToHashSet();
        foreach (var card in data.playerList.Where(p => coming.Contains(p.playerId)))
            card.openTime = JapaneseTime.StartOf(JapaneseTime.MondayOf(week + 1));
        // XOR takes the old week out and puts the new one in, without hashing the catalogue again.
        // If a version holds hash ^ 10, moving from week 10 to 11 gives hash ^ 10 ^ 10 ^ 11, which
        // is hash ^ 11. The weeks differ here, so the version is sure to change.
        data.masterDataVersion ^= before ^ week;
    }

    /// <summary>
    /// Every variation that a card uses needs an entry here, because the conversion of a card looks
    /// it up by number and throws if it is missing. Ids must not repeat, either.
    /// </summary>
    static readonly VariationResponseEntity[] Variations =
    [
        Variation(VariationType.Year2017, "第1シリーズ"), Variation(VariationType.Year2018, "第2シリーズ"),
        Variation(VariationType.Year2019, "第3シリーズ"), Variation(VariationType.LP, "レジェンド"),
        Variation(VariationType.Classic, "クラシック"), Variation(VariationType.Awakening, "覚醒"), Variation(VariationType.Especially, "特別選抜"),
        Variation(VariationType.Spread, "第4シリーズ"),
        Variation(VariationType.Golden, "ゴールデン"), Variation(VariationType.Phantasmal, "幻"), Variation(VariationType.Benefit, "記念"),
    ];

    static VariationResponseEntity Variation(VariationType type, string name) => new() { variationId = (int)type, variationName = name };

    static SkillResponseEntity ToAnswer(Skill skill) => new()
    {
        skillId = skill.Id, skillName = skill.Name, description = skill.Description,
        skillRarity = (int)(skill.IsRare ? eSkillRarityCode.RARE : eSkillRarityCode.NORMAL),
        skillDistributionKind = (int)(skill.IsLimited ? eSkillDistributionKindCode.LIMIT : eSkillDistributionKindCode.NORMAL),
    };

    static PlayerResponseEntity ToAnswer(Card card,
        Dictionary<int, SkillResponseEntity> skills, Dictionary<int, VariationResponseEntity> variations)
    {
        var p = card.Person;
        // The openTime set here is the general one; Announce replaces it for coming cards.
        var answer = new PlayerResponseEntity
        {
            playerId = card.Id, familyName = p.Family, firstName = p.First, familyNameRuby = p.FamilyRuby,
            firstNameRuby = p.FirstRuby, displayName1 = p.FullName, displayName2 = p.Family, displayName3 = p.Family,
            displayRuby1 = $"{p.FamilyRuby} {p.FirstRuby}", playerKnowledgeId = p.Id, playerVersion = (int)card.Version,
            license = (int)eLicenseCode.UNDER_LICENSE, modelTeam = (int)p.Club, cardRarity = (int)card.Rarity,
            field = (int)p.Field, pitchHandedType = (int)p.Throws, hitHandedType = (int)p.Bats, pitchingForm = (int)p.PitchingForm,
            battingForm = (int)p.BattingForm, ballTypeList = [.. p.BallTypes.Select(b => (int)b)], maxSpeed = card.MaxSpeed,
            skillList = [.. card.SkillPool.Select(s => skills[s.Id])], price = card.Price, catchCopy = card.CatchCopy,
            description = card.Description, isDisableTrading = card.IsDisableTrading, combinationIdList = [.. card.CombinationIds],
            allCombinationIdList = [.. card.AllCombinationIds], openTime = 1_767_225_600,
            variationList = [variations[(int)card.Variation]],
        };
        // Screens look up places that a card will never take, too.
        answer.battingOrderMatchList = [.. Enumerable.Range(0, OrderCard.Slots).Select(slot => new BattingOrderMatchResponseEntity
        {
            battingOrder = slot, parameterMatch = slot < card.BattingOrders.Length ? (int)card.BattingOrders[slot] : 0,
        })];
        // The index in the array is itself the position code sent to the client, so the order of
        // card.Positions matters. The pitching roles below work the same way with memberType.
        answer.positionMatchList = [.. card.Positions.Select((match, position) => new PositionMatchResponseEntity
        {
            position = position, parameterMatch = (int)match,
        })];
        answer.pitchMatchList = [.. card.PitchingRoles.Select((match, role) => new PitchMatchResponseEntity
        {
            memberType = role, parameterMatch = (int)match,
        })];
        // The same five ability columns mean different things: column 0 is the arm for a pitcher
        // but meet for a fielder, and column 3 is stamina or arm. Only the list that fits the card
        // is filled, with one row per season counted from 0.
        if (card.IsPitcher)
            answer.playerPitcherStatusList = [.. card.Abilities.Select((a, season) => new PlayerPitcherStatusResponseEntity
            {
                season = season, arm = a[0], breakingBall = a[1], control = a[2], stamina = a[3], fielding = a[4],
            })];
        else
            answer.playerFielderStatusList = [.. card.Abilities.Select((a, season) => new PlayerFielderStatusResponseEntity
            {
                season = season, meet = a[0], power = a[1], run = a[2], arm = a[3], fielding = a[4],
            })];
        return answer;
    }

    /// <summary>
    /// Needs holds the 13 fielder slots first and the pitchers after them, with different meanings
    /// for the columns. Slots are numbered before Take and Skip cut the list, so the first pitcher
    /// keeps battingOrder 13; skipping first would start pitchers at 0 and pair them with the wrong
    /// Hands.
    /// </summary>
    static FormationResponseEntity ToAnswer(OrderCard order) => new()
    {
        formationId = order.Id, formationName = order.Name, catchCopy = order.CatchCopy, description = order.Description,
        batting = order.Batting, pitching = order.Pitching, fielding = order.Fielding, running = order.Running,
        formationPositionList = [.. Enumerable.Range(0, 13).Select(slot => new FormationPositionResponseEntity
        {
            battingOrder = slot, position = (int)order.PositionOf(slot),
        })],
        formationFielderStatusList = [.. order.Needs.Select((n, slot) =>
            new FormationFielderStatusResponseEntity { battingOrder = slot, meet = n[0], power = n[1], run = n[2], arm = n[3],
            fielding = n[4], handedMatch = (int)order.Hands[slot] }).Take(13)],
        formationPitcherStatusList = [.. order.Needs.Select((n, slot) =>
            new FormationPitcherStatusResponseEntity { battingOrder = slot, arm = n[0], breakingBall = n[1], control = n[2], stamina = n[3],
            fielding = n[4], handedMatch = (int)order.Hands[slot] }).Skip(13)],
        modelPlayerList = [.. order.ModelPeople.Select((person, slot) => new ModelPlayerResponseEntity
        {
            battingOrder = slot, playerKnowledgeId = person,
        })],
        keyPositionList = [.. order.Keys.Select(k => new KeyPositionResponseEntity { battingOrder = k.Slot, description = k.Why })],
    };

    /// <summary>
    /// All triggers of a combination go into a single set.
    /// </summary>
    static CombinationResponseEntity ToAnswer(Combination combination) => new()
    {
        combinationId = combination.Id, combinationRarity = (int)combination.Rarity, combinationName = combination.Name,
        description = combination.Description,
        combinationTriggerSetList = [new() { combinationTriggerList = [.. combination.Triggers.Select(ToAnswer)] }],
    };

    static CombinationTriggerResponseEntity ToAnswer(Trigger trigger)
    {
        // The lowest value asked of one ability, by its number from 0 to 4, or -1 if the trigger
        // asks nothing of it. Should an ability be listed twice, the first entry counts. No upper
        // limit is ever sent, so maxStatus stays -1.
        CombinationTriggerStatusResponseEntity Bound(int ability) =>
            new()
            {
                minStatus = trigger.Abilities.Where(a => (int)a.Ability == ability).Select(a => a.Min).FirstOrDefault(-1), maxStatus = -1,
            };
        return new()
        {
            minPlayer = trigger.MinPlayer, maxPlayer = -1, battingOrderList = [.. trigger.Slots],
            positionList = [.. trigger.Positions.Select(p => (int)p)], triggerStatus1 = Bound(0), triggerStatus2 = Bound(1),
            triggerStatus3 = Bound(2), triggerStatus4 = Bound(3), triggerStatus5 = Bound(4),
            playerKnowledgeIdList = [.. trigger.People], skillIdList = [.. trigger.SkillIds],
            isPositionMatch = trigger.ExpertPosition, isPitcherMatch = trigger.ExpertPitcher, formationModelTeam = -1,
            playerModelTeamList = [.. trigger.Clubs.Select(c => (int)c)], playerVersion = -1,
        };
    }
}
