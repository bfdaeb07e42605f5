/*
 * Translates the stored team into the response records that the features send. Info, Account,
 * Stock, Decks and the roster lists each read the team as it stands and build new records, so a
 * handler must change the team first and call them afterwards. State maps field names of answers
 * to these builders, and Renew uses it to refresh an answer that is given again. Profile, Pennants
 * and two of the ToAnswer overloads also serve rivals, whose data comes from RivalAnswers.
 */
using Kiv.LocalServer.Features.Leagues;
using Kiv.LocalServer.Features.Shop;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Teams;

/// <summary>
/// The player's team in the records that nearly every answer carries.
/// Lists are always complete: what is missing from one is gone for the client.
/// </summary>
public static class TeamAnswers
{
    /// <summary>The profile has room for so many.</summary>
    public const int TopPennants = 3;

    /// <summary>
    /// For teams with a stored document; RivalAnswers.Info is the counterpart for rivals. Deck in
    /// use, naming right and training points are filled only here.
    /// </summary>
    public static TeamInfoResponseEntity Info(Session session, Team team)
    {
        var info = Profile<TeamInfoResponseEntity>(TeamFaces.Of(session, team.Id), team.LastAccess);
        var career = team.Career;
        info.leagueInfo = LeagueAnswers.Short(session, team.Id);
        info.leagueRank = info.leagueInfo.leagueRank;
        // The larger of the stored best and the present rank is sent, so the best never appears
        // below the rank shown beside it.
        info.maxLeagueRank = Math.Max((int)team.MaxRank, info.leagueRank);
        info.deck = team.DeckInUse;
        info.teamNamingRight = team.NamingRight;
        info.teamResult = career.ToTeamResult();
        info.totalWin = career.Win;
        info.winnerCount = career.Championships;
        info.maxTrophy = team.MaxTrophy;
        info.acquiredPlayerCount = career.Cards.Count;
        // This counts all pennants, while the list for the profile may be cut to TopPennants.
        info.pennantCount = team.Pennants.Count;
        (info.ecTotalWin, info.ecWinnerCount) = (career.Cups.Win, career.Cups.Places[0]);
        (info.ccTotalWin, info.ccWinnerCount) = (career.ClubCups.Win, career.ClubCups.Places[0]);
        info.trainingPoint = team.TrainingPoint;
        return info;
    }

    /// <summary>The members, by their name, in which an answer tells how the own team stands.</summary>
    static readonly Dictionary<string, Func<Session, Team, object>> State = new()
    {
        [nameof(MailAcquireResponsePacket.teamInfo)] = Info,
        [nameof(MailAcquireResponsePacket.teamAccount)] = (_, team) => Account(team),
        [nameof(MailAcquireResponsePacket.agentPoint)] = (_, team) => team.AgentPoint,
        [nameof(MailAcquireResponsePacket.trophy)] = (_, team) => team.Trophy,
        [nameof(MailAcquireResponsePacket.teamStockPlayerList)] = (session, team) => Stock(session.World, team),
        [nameof(MailAcquireResponsePacket.teamFormationList)] = (_, team) => OrderCards(team),
        [nameof(MailAcquireResponsePacket.freeTeamEmblemList)] = (_, team) => FreeEmblems(team),
        [nameof(MailAcquireResponsePacket.specialTeamEmblemList)] = (_, team) => SpecialEmblems(team),
        [nameof(MailAcquireResponsePacket.packBoxResponseEntityList)] = (session, team) => PackBox.Of(session, team.Id).ToAnswer(session.World),
        [nameof(TeamInfoResponsePacket.teamDeckList)] = (_, team) => Decks(team),
        [nameof(TeamInfoResponsePacket.fielderTeamPlayerList)] = (session, team) => Fielders(session.World, team),
        [nameof(TeamInfoResponsePacket.pitcherTeamPlayerList)] = (session, team) => Pitchers(session.World, team),
    };

    /// <summary>An answer given again tells what was done then, and how the team stands now.</summary>
    public static void Renew(Session session, ApiResponsePacket answer)
    {
        // Matches public fields by name alone, and fields that State does not know keep their old
        // content. A field that shares a name with a key must also accept the type its builder
        // returns, or SetValue throws. Properties are not looked at, so a new member of the team's
        // state must be a field and needs its own entry in State.
        foreach (var member in answer.GetType().GetFields())
            if (State.TryGetValue(member.Name, out var now))
                member.SetValue(answer, now(session, session.Team));
    }

    /// <summary>
    /// Fills just the part that own teams and rivals have in common. Last access is a separate
    /// parameter because TeamFace does not carry it; the caller adds the remaining members to the
    /// returned record.
    /// </summary>
    public static TProfile Profile<TProfile>(TeamFace face, long lastAccess) where TProfile : TeamProfileResponseEntity, new() => new()
    {
        teamId = face.Id, teamName = face.Name, comment = face.Comment, teamEmblemId = face.EmblemId, trophy = face.Trophy,
        lastAccessTime = lastAccess, clubId = face.ClubId, clubName = face.ClubName, clubRoleType = (int)face.Role,
        clubRoleTypeName = GameDesign.RoleName(face.Role),
    };

    /// <summary>
    /// Paid and free amounts stay apart, for crystals and gold alike; no total is formed here.
    /// </summary>
    public static TeamAccountResponseEntity Account(Team team) => new()
    {
        crystalPayAmount = team.Purse.PaidCrystals, crystalFreeAmount = team.Purse.FreeCrystals, goldPayAmount = team.Purse.PaidGold,
        goldFreeAmount = team.Purse.FreeGold,
    };

    public static List<TeamFormationResponseEntity> OrderCards(Team team) =>
        [.. team.OrderCards.Select(o => new TeamFormationResponseEntity
        {
            formationId = o.Id, gainTime = o.GainTime, formationResult = o.ToResult(),
        })];

    /// <summary>
    /// The deck number sent is the position in team.Decks, counted from 0, so reordering that list
    /// renumbers the decks for the client.
    /// </summary>
    public static List<TeamDeckResponseEntity> Decks(Team team) => [.. team.Decks.Select((deck, i) => ToAnswer(deck, i))];

    /// <summary>
    /// The order of Slots is a fixed contract: 0 to 8 are the regulars, 9 to 12 the reserves, 13 to
    /// 15 the starters, 16 to 18 the set-uppers and 19 the closer. Fewer than 20 entries make the
    /// indexing throw. RivalAnswers.Full fills Slots from the lineup cards in their own order, so
    /// that order has to agree with this one.
    /// </summary>
    public static TeamDeckResponseEntity ToAnswer(Deck deck, int index)
    {
        var s = deck.Slots;
        return new TeamDeckResponseEntity
        {
            deck = index, formationId = deck.OrderCardId,
            regular1stUniquePlayerId = s[0], regular2ndUniquePlayerId = s[1], regular3rdUniquePlayerId = s[2],
            regular4thUniquePlayerId = s[3], regular5thUniquePlayerId = s[4], regular6thUniquePlayerId = s[5],
            regular7thUniquePlayerId = s[6], regular8thUniquePlayerId = s[7], regular9thUniquePlayerId = s[8],
            reserve1UniquePlayerId = s[9], reserve2UniquePlayerId = s[10], reserve3UniquePlayerId = s[11], reserve4UniquePlayerId = s[12],
            starter1UniquePlayerId = s[13], starter2UniquePlayerId = s[14], starter3UniquePlayerId = s[15],
            setUpper1UniquePlayerId = s[16], setUpper2UniquePlayerId = s[17], setUpper3UniquePlayerId = s[18],
            closerUniquePlayerId = s[19],
            fielderFarmUniquePlayerIdList = [.. deck.FielderFarm], pitcherFarmUniquePlayerIdList = [.. deck.PitcherFarm],
        };
    }

    /// <summary>One entry for every place; the screens look for free ones to know whether there is room.</summary>
    public static List<TeamPlayerResponseEntity> Fielders(GameWorld world, Team team) =>
        Roster(world, team, false, Squad.Fielders + GameDesign.FielderFarm);

    public static List<TeamPlayerResponseEntity> Pitchers(GameWorld world, Team team) =>
        Roster(world, team, true, Squad.Pitchers + GameDesign.PitcherFarm);

    /// <summary>
    /// Fills up with entries of id -1 until the list has the wanted length: 15 cards for 18 places
    /// get three of them. A longer list is not cut.
    /// </summary>
    static List<TeamPlayerResponseEntity> Roster(GameWorld world, Team team, bool pitchers, int places)
    {
        // The card's master data decides which list it belongs to, not the place it holds in a
        // deck, so each roster card lands in exactly one of the two lists.
        var list = team.Roster.Where(c => world.Card(c.CardId).IsPitcher == pitchers).Select(c => ToAnswer(world, c)).ToList();
        while (list.Count < places)
            list.Add(new TeamPlayerResponseEntity { uniquePlayerId = -1, playerId = -1 });
        return list;
    }

    /// <summary>
    /// For cards of a stored team, which keep figures for both the current and the last season.
    /// </summary>
    public static TeamPlayerResponseEntity ToAnswer(GameWorld world, OwnedCard card) => new()
    {
        uniquePlayerId = card.Id, playerId = card.CardId, skillIdList = [.. card.Skills],
        combinationIdList = [.. world.Card(card.CardId).CombinationIds], season = card.Season,
        cond = card.Condition, playerResult = card.Current.ToPlayerResult(card.CardId),
        lastSeasonPlayerResult = card.Last.ToPlayerResult(card.CardId),
    };

    /// <summary>
    /// For cards of a rival's lineup. They bring no figures of their own: the caller passes the
    /// current ones, null gives fresh ones, and last season's record holds only the card id.
    /// </summary>
    public static TeamPlayerResponseEntity ToAnswer(GameWorld world, LineupCard card, Figures? current) => new()
    {
        uniquePlayerId = card.UniqueId, playerId = card.CardId, skillIdList = [.. card.SkillIds],
        combinationIdList = [.. world.Card(card.CardId).CombinationIds], season = card.Season,
        cond = card.Condition, playerResult = (current ?? new Figures()).ToPlayerResult(card.CardId),
        lastSeasonPlayerResult = new PlayerResultResponseEntity { playerId = card.CardId },
    };

    /// <summary>The stock ends with an empty place, because an empty list would read as "unchanged" in some answers.</summary>
    public static List<TeamStockPlayerResponseEntity> Stock(GameWorld world, Team team) =>
        [.. team.Stock.Select(c => StockCard(world, c)), new TeamStockPlayerResponseEntity
        {
            uniquePlayerId = -1, playerId = -1, tradeSequenceId = -1,
        }];

    /// <summary>
    /// Status, slot, end time and old skills are what TrainingFeature sets on the card; through
    /// them the client learns of a running shuffle and can compare skills after it.
    /// </summary>
    public static TeamStockPlayerResponseEntity StockCard(GameWorld world, OwnedCard card) => new()
    {
        stockStatus = (int)card.Status, uniquePlayerId = card.Id, playerId = card.CardId, skillIdList = [.. card.Skills],
        combinationIdList = [.. world.Card(card.CardId).CombinationIds], stockTime = card.StockTime,
        tradeSequenceId = card.TradeId, isDisableTrading = world.Card(card.CardId).IsDisableTrading,
        trainingSlotId = card.TrainingSlot, skillIdOldList = [.. card.OldSkills], trainingEndTime = card.TrainingEnd,
        isProtection = card.IsProtected,
    };

    /// <summary>
    /// This list and the special one split team.Emblems by membership in GameDesign.FreeEmblems, so
    /// an emblem the team owns appears in one of them and never in both.
    /// </summary>
    public static List<TeamEmblemResponseEntity> FreeEmblems(Team team) =>
        Emblems(team.Emblems.Where(e => GameDesign.FreeEmblems.Contains(e)));
    public static List<TeamEmblemResponseEntity> SpecialEmblems(Team team) =>
        Emblems(team.Emblems.Where(e => !GameDesign.FreeEmblems.Contains(e)));

    /// <summary>
    /// Sorted by id, so the order does not depend on when an emblem was gained.
    /// </summary>
    static List<TeamEmblemResponseEntity> Emblems(IEnumerable<int> ids) =>
        [.. ids.Order().Select(id => new TeamEmblemResponseEntity { teamEmblemId = id })];

    /// <summary>
    /// Cuts from the front without sorting, so the caller's order decides which pennants remain:
    /// from five with most = 3, the first three are sent. Left out, most lets the whole list
    /// through. The picture address is put together from the server's own address and the pennant
    /// id.
    /// </summary>
    public static List<TeamPennantResponseEntity> Pennants(Session session, IEnumerable<Pennant> pennants, int most = int.MaxValue) =>
        [.. pennants.Take(most).Select(p => new TeamPennantResponseEntity
        {
            pennantId = p.Id, pennantImageURL = $"{session.Services.Address}picture/pennant/{p.Id}", bestRecordTime = p.Time,
        })];
}
