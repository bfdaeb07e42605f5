/*
 * Fills a screen of card views from the master player data. OnStart groups the players by rarity,
 * deals them out to the icons and large cards through Card, then feeds the first large card's
 * player to the gauges, order and field views. The master data must hold at least one player.
 */
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Gallery;

/// <summary>Shows the team's cards in every size, for those who build screens with them.</summary>
public sealed class UIScreenCards : UIScreen
{
    List<PlayerIconPresenter> m_Icons = [];
    List<PlayerSummaryPresenter> m_Cards = [];
    PlayerGaugeListPresenter m_Gauges = null!;
    PositionMatchPresenter m_Field = null!;
    OrderMatchPresenter m_Order = null!;

    protected override void OnStart()
    {
        // All ranks in turn.
        var byRank = MasterDataModel.PlayerDictionary.Values.GroupBy(player => player.CardRarityCode)
            .OrderBy(rank => rank.Key).Select(rank => rank.ToList()).ToList();
        PlayerResponseEntity Card(int i)
        {
            var rank = byRank[i % byRank.Count];
            // With 4 ranks and i = 5 the rank is 5 % 4 = 1; if it has 10 players, 35 % 10 picks
            // its sixth.
            return rank[i * 7 % rank.Count];
        }

        for (var i = 0; i < m_Icons.Count; i++)
        {
            m_Icons[i].SetDisplayData(Card(i), true, new TeamPlayerResponseEntity(i, Card(i).PlayerId, [], [], i % 10 + 1, 0, new(), new()),
                i >= 13, i % 3 == 0, false);
            m_Icons[i].SetCondition((eCondCode)(i % 5));
        }
        // Counts down from Card(4), so five entries end at Card(0); a negative i could give a
        // negative index.
        for (var i = 0; i < m_Cards.Count; i++)
            m_Cards[i].SetPlayerData(Card(4 - i), true, null, false, false);
        var shown = m_Cards[0].playerMaster!;
        if (shown.FieldCode == eFieldCode.PITCHER)
        {
            m_Gauges.Initialize(shown.PlayerPitcherStatusMap[0]);
            m_Order.Initialize(shown.PitchMatchMap);
        }
        else
        {
            m_Gauges.Initialize(shown.PlayerFielderStatusMap[0]);
            m_Order.Initialize(shown.BattingOrderMatchMap);
        }
        m_Field.SetPositionMatchData(shown);
    }
}
