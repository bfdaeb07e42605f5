/*
 * Turns the state of the shop's agents into the records that the client shows. ToAnswer joins
 * three sources: the fixed terms of an Agent, the team's Deal with him from the ShopBook, and the
 * draw rates from CardRates. Special does this for today's visiting agents, and Players converts
 * the candidates. Other handlers call these methods after they have changed a deal, so that the
 * answer carries the new state.
 */
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Shop;

public static class AgentAnswers
{
    /// <summary>
    /// Thirty days in seconds, used as the distance to the start and the end for agents who have no
    /// last day.
    /// </summary>
    const int LongTime = 30 * 86400;

    public static AgentResponseEntity ToAnswer(Session session, int id) => ToAnswer(session, Agents.Find(session, id));

    /// <summary>
    /// An agent with a limit of 3 disappears after the third signing, unless candidates that were
    /// already paid for still wait to be signed.
    /// </summary>
    public static List<AgentResponseEntity> Special(Session session) =>
        [.. Agents.Today(session)
            .Where(a => a.UseLimit < 0 || ShopBook.Of(session).With(session, a).Count < a.UseLimit
                || ShopBook.Of(session).With(session, a).Candidates.Count > 0).Select(a => ToAnswer(session, a))];

    public static AgentResponseEntity ToAnswer(Session session, Agent agent)
    {
        // With comes first because it may begin a new period, which sets the count to 0 and clears
        // the candidates that are read below.
        var deal = ShopBook.Of(session).With(session, agent);
        // Times that have passed would make the shop ask again and again.
        var end = agent.LastDay > 0 ? JapaneseTime.StartOf(agent.LastDay + 1) : session.Now + LongTime;
        var season = LeagueClock.BookOf(session, session.Team.Id).Current;
        // The legend agent's limit runs with the season, so his reset is the time of its last
        // week, but at least a minute ahead. Without a current season the ordinary end is used.
        var reset = agent.Type == eAgentTypeCode.LEGEND
            && season != null ? Math.Max(session.Now + 60, LeagueClock.TimeOf(session.Options, season, Schedule.Weeks)) : end;
        var isPack = agent.Type == eAgentTypeCode.PACK_AGENT;
        var pack = Packs.Find(agent.PackId);
        // A pack shows one slot for each card in it, other agents one for each candidate. With 0
        // slots, as for the legend agent, no rates are sent.
        var slots = isPack ? pack.Cards : agent.ListUp;
        return new AgentResponseEntity
        {
            agentId = agent.Id, agentName = agent.Name, description = agent.Description, agentType = (int)agent.Type,
            crystal = agent.Crystal, gold = agent.Gold, reCrystal = agent.ReCrystal, reGold = -1, useLimit = agent.UseLimit,
            agentResetType = (int)(agent.Type == eAgentTypeCode.LEGEND ? eAgentResetTypeCode.SEASON : eAgentResetTypeCode.NONE),
            listUpNumber = agent.ListUp, iconImageId = PortraitOf(agent), bannerImageId = agent.Id, agentPoint = agent.Points,
            agentStepPlayerList = slots > 0 ? CardRates.Steps(session.World, agent, slots) : [],
            agentStatus = (int)(deal.Candidates.Count > 0 ? eAgentStatusCode.LIST_UP : eAgentStatusCode.NONE),
            agentPlayerList = Players(session.World, deal.Candidates), count = deal.Count,
            startTime = agent.LastDay > 0 ? JapaneseTime.StartOf(agent.FirstDay) : session.Now - LongTime,
            listupEndTime = end, signEndTime = end, listUpNumberResetTime = reset,
            bannerURL = $"{session.Services.Address}picture/agent/{agent.Picture}", step = deal.Step, sortOrder = agent.Id,
            totalRequestCount = deal.Requests, itemId = agent.Ticket > 0 ? agent.Ticket : -1,
            itemNumber = session.Team.Purse.Tickets.GetValueOrDefault(agent.Ticket),
            packAgentImageURL = isPack ? $"{session.Services.Address}picture/pack/{pack.Id}" : "",
            packName = isPack ? pack.Name : "",
        };
    }

    /// <summary>The game has ten scouts' portraits; the clubs share those that the standing ones leave.</summary>
    static int PortraitOf(Agent agent) => agent.Id switch { < Agents.FirstClub => agent.Id, Agents.Tutorial => 0, _ => 5 + agent.Id % 5 };

    public static List<AgentPlayerResponseEntity> Players(GameWorld world, IEnumerable<OwnedCard> cards) =>
        [.. cards.Select(c => new AgentPlayerResponseEntity
        {
            uniquePlayerId = c.Id, playerId = c.CardId, skillIdList = [.. c.Skills],
            combinationIdList = [.. world.Card(c.CardId).CombinationIds],
        })];
}
