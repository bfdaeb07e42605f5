/*
 * Keeps the shop's state as the server last told it, for views to read or subscribe to. The static
 * constructor ties each kind of response to the values it fills, so views need not pass answers on
 * themselves. Scouts go through AddOrUpdateAgents into one reactive property per id, which stays
 * the same object for as long as the program runs. Formations and the legend scout's lists are
 * replaced as a whole by each answer, and a reset empties what is held here.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>What the shop offers: scouts, order cards, gold; and the points with which the legend scout is paid.</summary>
public static class ShopDataModel
{
    public static ReactiveProperty<int> AgentPoint { get; } = Store.Value(0);

    /// <summary>Every scout the shop has ever shown, as last described. A view may ask for one before the shop has.</summary>
    public static Dictionary<int, ReactiveProperty<AgentResponseEntity?>> AgentDic { get; } = [];
    /// <summary>
    /// Ids in the order of the answer, unlike SaleFormationIdList, which is sorted and holds these
    /// as well.
    /// </summary>
    public static ReactiveCollection<int> NewFormationIdList { get; } = Store.List<int>();
    public static ReactiveCollection<int> SaleFormationIdList { get; } = Store.List<int>();
    /// <summary>
    /// Player ids that the legend scout may bring, by category. It is empty until his list has been
    /// asked for, so look a category up with care.
    /// </summary>
    public static Dictionary<eLegendAgentCardCategoryCode, List<int>> LegendAgentListDic { get; } = [];
    public static Dictionary<eLegendAgentCardCategoryCode, eSkillLearnScopeTypeCode> LegendAgentSkillLearnScopeTypeCodeDic { get; } = [];
    public static ReactiveCollection<ShopGoldResponseEntity> ShopGoldList { get; } = Store.List<ShopGoldResponseEntity>();

    /// <summary>Gold for one order card.</summary>
    public static int FormationPrice { get; private set; }
    public static ReactiveProperty<ShopFormationScheduleResponseEntity?> FormationSchedule { get; } =
        Store.Value<ShopFormationScheduleResponseEntity?>(null);
    /// <summary>
    /// Id of the pack scout from the latest shop info that had one, 0 before that.
    /// </summary>
    public static int packAgentId { get; private set; }

    static ShopDataModel()
    {
        // Runs when the game's state is thrown away, so that nothing of one team is left for the
        // next.
        Store.OnReset(() =>
        {
            // The properties are emptied but stay in the dictionary. Views hold subscriptions to
            // them, and with new objects under the same ids those views would hear nothing more.
            foreach (var agent in AgentDic.Values)
                agent.Value = null;
            LegendAgentListDic.Clear();
            LegendAgentSkillLearnScopeTypeCodeDic.Clear();
            (FormationPrice, packAgentId) = (0, 0);
        });

        // The full answer of the shop, and the only one here that brings the gold packs and the
        // formation schedule.
        Store.Fill(answer =>
        {
            AgentPoint.Value = answer.AgentPoint;
            AddOrUpdateAgents(
                [answer.NormalAgent, answer.PremiumAgent, answer.LegendAgent, answer.TutorialPremiumAgent, answer.PackAgent], null);
            // An answer without a pack scout leaves the known id standing.
            packAgentId = answer.PackAgent?.AgentId ?? packAgentId;
            AddOrUpdateAgents([], answer.SpecialAgentList);
            ShopGoldList.Set(answer.ShopGoldList);
            FormationSchedule.Value = answer.ShopFormationSchedule;
        }, ShopInfoRequestPacket.response);

        // Asking one scout for candidates changes only that scout and the points.
        Store.Fill(answer =>
        {
            AddOrUpdateAgent(answer.Agent);
            AgentPoint.Value = answer.AgentPoint;
        }, ShopAgentListUpRequestPacket.response);

        Store.Fill(answer => AddOrUpdateAgents([answer.NormalAgent, answer.PremiumAgent, answer.LegendAgent], answer.SpecialAgentList),
            ShopAgentSignRequestPacket.response);

        // Listing and buying order cards both answer with the whole formation state, so both
        // replace it in the same way.
        Store.Fill(SetFormations,
            ShopFormationListUpRequestPacket.response.Select(answer => answer.ShopFormation),
            ShopFormationBuyRequestPacket.response.Select(answer => answer.ShopFormation));

        // One response feeds two dictionaries: first the players of each category, then the scope
        // of skills they can learn.
        Store.Fill(SetLegendAgentListUp, ShopLegendAgentListUpRequestPacket.response);
        Store.Fill(SetLegendAgentSkillLearnScopeTypeCode, ShopLegendAgentListUpRequestPacket.response);

        Store.Fill(answer =>
        {
            AgentPoint.Value = answer.AgentPoint;
            AddOrUpdateAgents([answer.NormalAgent, answer.PremiumAgent, answer.LegendAgent], answer.SpecialAgentList);
        }, ShopLegendAgentSignRequestPacket.response);

        // Points are also earned outside the shop; these answers carry the new total, not the
        // gain.
        Store.Fill(AgentPoint,
            MissionRewardRequestPacket.response.Select(answer => answer.AgentPoint),
            MailAcquireRequestPacket.response.Select(answer => answer.AgentPoint));

        Store.Fill(answer =>
        {
            AgentPoint.Value = answer.AgentPoint;
            AddOrUpdateAgents([answer.NormalAgent, answer.PremiumAgent, answer.LegendAgent, answer.PackAgent], answer.SpecialAgentList);
        }, ShopPackAgentBuyRequestPacket.response);
    }

    /// <summary>Holds nothing until an answer brings this scout.</summary>
    public static ReactiveProperty<AgentResponseEntity?> GetOrDefaultAgent(int agentId)
    {
        // An unknown id gets an empty property that is kept. Whoever subscribes before the first
        // answer therefore holds the same object that AddOrUpdateAgent fills later.
        if (!AgentDic.TryGetValue(agentId, out var agent))
            AgentDic.Add(agentId, agent = new(null));
        return agent;
    }

    public static void AddOrUpdateAgent(AgentResponseEntity? agent)
    {
        // Answers may leave a scout out. Null is passed over, so his last description stays
        // instead of being wiped.
        if (agent != null)
            GetOrDefaultAgent(agent.AgentId).Value = agent;
    }

    public static void SetLegendAgentListUp(ShopLegendAgentListUpResponsePacket answer)
    {
        // Each category is overwritten, so nothing of an earlier list is mixed in.
        SetDictionaryByList(LegendAgentListDic, eLegendAgentCardCategoryCode.NORMAL, answer.NormalPlayerIdList);
        SetDictionaryByList(LegendAgentListDic, eLegendAgentCardCategoryCode.RARE, answer.RarePlayerIdList);
        SetDictionaryByList(LegendAgentListDic, eLegendAgentCardCategoryCode.SUPER_RARE, answer.SuperRarePlayerIdList);
        SetDictionaryByList(LegendAgentListDic, eLegendAgentCardCategoryCode.ULTRA_RARE, answer.UltraRarePlayerIdList);
        SetDictionaryByList(LegendAgentListDic, eLegendAgentCardCategoryCode.SKILL_BONUS_SUPER_RARE,
            answer.SkillBonusSuperRarePlayerIdList);
        SetDictionaryByList(LegendAgentListDic, eLegendAgentCardCategoryCode.SKILL_BONUS_ULTRA_RARE,
            answer.SkillBonusUltraRarePlayerIdList);
    }

    public static void SetLegendAgentSkillLearnScopeTypeCode(ShopLegendAgentListUpResponsePacket answer)
    {
        // Counts through the enum, so the categories from NORMAL to ULTRA_RARE must have
        // consecutive values. A new one placed between them would get the scope without skill
        // bonus as well.
        for (var category = eLegendAgentCardCategoryCode.NORMAL; category <= eLegendAgentCardCategoryCode.ULTRA_RARE; category++)
            LegendAgentSkillLearnScopeTypeCodeDic[category] = answer.NoSkillBonusLearnScopeTypeCode;
        LegendAgentSkillLearnScopeTypeCodeDic[eLegendAgentCardCategoryCode.SKILL_BONUS_SUPER_RARE] =
            answer.SkillBonusSuperRareLearnScopeTypeCode;
        LegendAgentSkillLearnScopeTypeCodeDic[eLegendAgentCardCategoryCode.SKILL_BONUS_ULTRA_RARE] =
            answer.SkillBonusUltraRareLearnScopeTypeCode;
    }

    /// <summary>
    /// Stores the list itself, not a copy: a later change to the answer's list would show in the
    /// dictionary.
    /// </summary>
    public static void SetDictionaryByList<TKey, TValue>(Dictionary<TKey, List<TValue>> dictionary, TKey key, List<TValue> list)
        where TKey : notnull =>
        dictionary[key] = list;

    /// <summary>
    /// The fixed scouts may be null one by one, and the special ones as a whole list. Scouts
    /// missing from the answer are not removed.
    /// </summary>
    static void AddOrUpdateAgents(IEnumerable<AgentResponseEntity?> agents, List<AgentResponseEntity>? specialAgents)
    {
        foreach (var agent in agents.Concat(specialAgents ?? []))
            AddOrUpdateAgent(agent);
    }

    static void SetFormations(ShopFormationResponseEntity formations)
    {
        // New cards come first, each group sorted by id: new 7, 3 and sale 5, 1 give 3, 7, 1, 5.
        // An id in both groups would appear twice.
        SaleFormationIdList.Set([.. formations.NewFormationIdList.Order(), .. formations.SaleFormationIdList.Order()]);
        NewFormationIdList.Set(formations.NewFormationIdList);
        FormationPrice = formations.Gold;
    }
}
