/*
 * Draws a team's lineup without letting it be changed. SetData turns the id lists of the deck into
 * places with a batting order, PlayersOf matches them to the team's players and their master data,
 * and each result fills one TeamOrderData row. Fielders and pitchers go through the same steps but
 * keep separate sets of rows.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.TeamEdit;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>A lineup to look at: the order card, the batters with their places in the field, the reserves and the pitchers.</summary>
public sealed class TeamDeckPresenter : Component
{
    Text m_FormationKind = null!, m_FormationName = null!;
    Image m_OrderCard = null!;
    TeamOrderData m_Fielder = null!, m_Pitcher = null!;
    /// <summary>
    /// Created with the first deck and kept, so a later SetData works with the same sets of rows.
    /// </summary>
    Copies<TeamOrderData>? _fielders, _pitchers;

    /// <summary>
    /// The two player collections are where the ids of the deck are looked up, so they must belong
    /// to the same team as the deck.
    /// </summary>
    public void SetData(
        TeamDeckResponseEntity deck, IReadOnlyCollection<TeamPlayerResponseEntity> fielders,
        IReadOnlyCollection<TeamPlayerResponseEntity> pitchers, bool isMyTeam)
    {
        var formation = MasterDataModelUtility.GetFormationMasterById(deck.FormationId);
        OrderCardName.Show(formation.FormationName, m_FormationKind, m_FormationName);
        LoadAssetFile.LoadOrderCardAsync(deck.FormationId, m_OrderCard);

        // The index in the starting list gives the batting order; reserves get INVALID. The order
        // is attached before PlayersOf drops anything, so a gap does not move the others up: with
        // ids 11, 0, 13 the second place is left out and 13 keeps the order of index 2. The
        // position comes from the formation's map, and an order missing there gives INVALID.
        var batters = deck.startingFielderIdList.Select((id, i) => (id, Order: ConvertToDefine.GetFielderBattingOrderCode(i)))
            .Concat(deck.reserveFielderIdList.Select(id => (id, Order: eBattingOrderCode.INVALID)));
        (_fielders ??= new(m_Fielder)).Show(PlayersOf(batters, fielders), (row, player) => row.SetData(
            player.Master, isMyTeam, player.Order,
            formation.FormationPositionMap.TryGetValue(player.Order, out var place) ? place.PositionCode : ePositionCode.INVALID));

        // Pitchers get their order from the index in the same way, but no position, since their
        // sprite is chosen by the order.
        var staff = deck.startingPitcherIdList.Select((id, i) => (id, ConvertToDefine.GetPitcherBattingOrderCode(i)));
        (_pitchers ??= new(m_Pitcher)).Show(PlayersOf(staff, pitchers),
            (row, player) => row.SetData(player.Master, isMyTeam, player.Order, ePositionCode.INVALID));
    }

    /// <summary>A place whose player is not among those of the team stays out.</summary>
    static List<(PlayerResponseEntity Master, eBattingOrderCode Order)> PlayersOf(
        IEnumerable<(long Id, eBattingOrderCode Order)> places, IReadOnlyCollection<TeamPlayerResponseEntity> players) =>
        [.. from place in places
            let player = players.FirstOrDefault(player => player.UniquePlayerId == place.Id && place.Id > 0)
            where player != null
            select (MasterDataModelUtility.GetPlayerMasterById(player.PlayerId), place.Order)];
}

/// <summary>One player of a lineup.</summary>
public sealed class TeamOrderData : Component
{
    /// <summary>Only where the template has room for it.</summary>
    Text? m_BattingOrder = null;
    Text m_PlayerName = null!;
    AtlasImage m_Position = null!, m_Rarity = null!;

    /// <summary>Without a position, a fielder shows what he is by trade.</summary>
    public void SetData(PlayerResponseEntity player, bool isMyTeam, eBattingOrderCode order, ePositionCode position)
    {
        // Orders count from 0, so the value 0 is written as "1". Whoever is not a starting fielder
        // gets an empty text, which also clears what the row showed before.
        m_BattingOrder?.Content = ConvertFromDefine.IsStaringFielder(order) ? $"{(int)order + 1}" : "";
        m_PlayerName.Content = KivDataUtility.GetLicenceCheckPlayerDisplayName3(player.PlayerId, isMyTeam);
        // A pitcher is tested first and goes by his order; a fielder goes by his position in the
        // formation, or by his field code if he has none. A missing sprite name becomes an empty
        // string instead of null.
        m_Position.spriteName = (player.FieldCode == eFieldCode.PITCHER ? ConvertFromDefine.GetPitcherSpriteName(order)
            : position == ePositionCode.INVALID ? ConvertFromDefine.GetFieldSpriteName(player.FieldCode)
            : ConvertFromDefine.GetFielderSpriteName(position)) ?? "";
        m_Rarity.spriteName = ConvertFromDefine.GetRarityCodeImage(player.CardRarityCode);
    }
}
