/*
 * Shows one section of both teams' lineups, which section being set by m_Part. Show first fills
 * the order cards, if there are some, then has Members turn each team's result into plain rows,
 * which the two member lists draw. The order card item also keeps its formation for the dialog
 * that a tap opens.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.TeamEdit;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>One section of the lineups of a match, both sides next to each other. Without anybody in it, it goes.</summary>
public sealed class MatchResultLineup : Component
{
    public enum ePart { Starter, Fielders, Bench, Relievers, OrderCard }

    /// <summary>
    /// The first nine entries of the fielder list are taken as the batting order, the rest as the
    /// bench.
    /// </summary>
    const int Regulars = 9;

    ePart m_Part = default;
    MatchResultOrderMemberList? m_Home = null, m_Away = null;
    MatchResultTeamOrderItem? m_HomeOrder = null, m_AwayOrder = null;

    public void Show(MatchTeamResultResponseEntity home, MatchTeamResultResponseEntity away)
    {
        m_HomeOrder?.SetData(home.FormationId);
        m_AwayOrder?.SetData(away.FormationId);
        // A section without both lists ends here, so its Owner is not switched on or off.
        if (m_Home is null || m_Away is null)
            return;
        var (left, right) = (Members(home), Members(away));
        m_Home.SetData(left);
        m_Away.SetData(right);
        // One side with members is enough to keep the section; the other then shows an empty list.
        Owner.SetActive(left.Count + right.Count > 0);
    }

    List<MatchResultOrderMember> Members(MatchTeamResultResponseEntity team)
    {
        var isMyTeam = team.TeamId == TeamDataModel.TeamId;
        var fielders = team.MatchFielderPlayerResultList;
        // In the pitchers' filter, "is the starter" must equal "this is the Starter part": true
        // equals true keeps the starter there, false equals false keeps the others for Relievers.
        // For Fielders the place in the list serves as the batting order code, so entry 0 shows
        // "1" and takes the position of code 0. OrderCard has no members.
        return m_Part switch
        {
            ePart.Starter or ePart.Relievers =>
                [.. team.MatchPitcherPlayerResultList
                    .Where(player => player.UniquePlayerId == team.StarterUniquePlayerId == (m_Part == ePart.Starter))
                    .Select(player => new MatchResultOrderMember(
                        "投", ConvertFromDefine.GetPitcherSpriteName(player.BattingOrderCode), Name(player.PlayerId), player.Cond))],
            ePart.Fielders => [.. fielders.Take(Regulars).Select((player, i) => new MatchResultOrderMember(
                $"{i + 1}", PositionIn(team.FormationId, (eBattingOrderCode)i), Name(player.PlayerId), player.Cond))],
            ePart.Bench => [.. fielders.Skip(Regulars).Select(player => new MatchResultOrderMember(
                "", ConvertFromDefine.GetFieldSpriteName(MasterDataModelUtility.GetPlayerMasterById(player.PlayerId).FieldCode),
                Name(player.PlayerId), player.Cond))],
            _ => [],
        };

        string Name(int playerId) => KivDataUtility.GetLicenceCheckPlayerDisplayName3(playerId, isMyTeam);
    }

    /// <summary>The order card says where each batter stands in the field.</summary>
    public static string? PositionIn(int formationId, eBattingOrderCode batter) =>
        MasterDataModelUtility.GetFormationMasterById(formationId).FormationPositionMap.TryGetValue(batter, out var place)
            ? ConvertFromDefine.GetFielderSpriteName(place.PositionCode)
            : null;
}

/// <summary>
/// BattingOrder is the text to show: "投" for pitchers, "1" to "9" for regulars, empty for the
/// bench. A null Position ends up as an empty sprite name.
/// </summary>
public readonly record struct MatchResultOrderMember(string BattingOrder, string? Position, string PlayerName, int Condition);

public sealed class MatchResultOrderMemberList : Component
{
    MatchResultOrderMemberItem m_Item = null!;
    Copies<MatchResultOrderMemberItem>? _items;

    /// <summary>
    /// Rows 0, 2, 4 and so on get the stripe, counted anew for each team's list.
    /// </summary>
    public void SetData(List<MatchResultOrderMember> members) =>
        (_items ??= new(m_Item)).Show([.. members.Index()], (row, member) => row.SetData(member.Item, member.Index % 2 == 0));
}

public sealed class MatchResultOrderMemberItem : Component
{
    CompositeToggle m_BgToggle = null!;
    Text m_BattingOrder = null!, m_PlayerName = null!;
    AtlasImage m_Position = null!, m_Condition = null!;

    public void SetData(MatchResultOrderMember member, bool isStriped)
    {
        m_BgToggle.booleanValue = isStriped;
        m_BattingOrder.Content = member.BattingOrder;
        m_PlayerName.Content = member.PlayerName;
        m_Position.spriteName = member.Position ?? "";
        m_Condition.spriteName = ConvertFromDefine.GetConditionSpriteName((eCondCode)member.Condition) ?? "";
    }
}

/// <summary>The order card that a team played with. A tap shows it large.</summary>
public sealed class MatchResultTeamOrderItem : Component
{
    Image m_OrderCard = null!;
    Text m_FormationName = null!;
    /// <summary>
    /// Set by SetData and null until then; OnClick hands it to the dialog.
    /// </summary>
    FormationResponseEntity? _formation;

    public void SetData(int formationId)
    {
        _formation = MasterDataModelUtility.GetFormationMasterById(formationId);
        // Breaks the line after each closing bracket, so "【A】B" shows B on a second line.
        m_FormationName.Content = _formation.FormationName.Replace("】", "】\n");
        LoadAssetFile.LoadOrderCardAsync(formationId, m_OrderCard);
    }

    public void OnClick() => UIDialogOrderDetail.Open(new() { formationMaster = _formation, operation = OrderIcon.eMode.OpenDetail });
}
