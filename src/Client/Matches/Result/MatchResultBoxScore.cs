/*
 * Fills the views of a match's box score from the server's result entities: runs by inning,
 * deciding pitchers, who did something in which innings, and a table of one team's players. Data
 * enters through SetData, and rows come from a Copies object that is made from a template row on
 * the first call and kept for later ones. In the table, MatchResultPlayTeamData picks and formats
 * the values, and MatchResultScoreMemberItem puts them into the row.
 */
using System.Globalization;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>The runs of one team, inning by inning.</summary>
public sealed class MatchResultScoreLine : Component
{
    Image m_Emblem = null!;
    Text m_TeamName = null!, m_Total = null!;
    /// <summary>On for the own team's number.</summary>
    CompositeToggle m_TotalToggle = null!;
    List<Text> m_Innings = [];

    public void SetData(MatchTeamResultResponseEntity team, List<string> innings, int total)
    {
        LoadAssetFile.LoadTeamIconAsync(team.TeamEmblemId, m_Emblem);
        m_TeamName.Content = team.TeamName;
        m_Total.Content = $"{total}";
        m_TotalToggle.booleanValue = team.TeamId == TeamDataModel.TeamId;
        // Views and innings pair up by position and Zip stops at the shorter: with 9 views and 7
        // innings, the last two views keep the text they had.
        foreach (var (view, runs) in m_Innings.Zip(innings))
            view.Content = runs;
    }
}

/// <summary>The pitcher who won, lost or saved the match, with his season so far.</summary>
public sealed class MatchResultPitcherPick : Component
{
    public const string PickUpNA = "－";

    Text m_Name = null!, m_Performance = null!;

    public void SetData(MatchResultResponseEntity result, long uniquePlayerId)
    {
        // The placeholder goes in first, so an id that neither team's pitchers have leaves "－" and
        // no record. The search tries home, then away, and stops at the first hit.
        m_Name.Content = PickUpNA;
        m_Performance.Content = "";
        foreach (var team in new[] { result.HomeMatchTeamResult, result.AwayMatchTeamResult })
            if (team.MatchPitcherPlayerResultList.Find(player => player.UniquePlayerId == uniquePlayerId) is { } pitcher)
            {
                m_Name.Content = KivDataUtility.GetLicenceCheckPlayerDisplayName3(pitcher.PlayerId, team.TeamId == TeamDataModel.TeamId);
                m_Performance.Content = $"{pitcher.W}勝 {pitcher.L}敗 {pitcher.Sv}S";
                return;
            }
    }
}

/// <summary>Who did it, and in which innings.</summary>
public sealed class MatchResultPickUpList : Component
{
    MatchResultPickUpSetItem m_Item = null!;
    Copies<MatchResultPickUpSetItem>? _items;

    public void SetData(IEnumerable<MatchTeamResultResponseEntity> teams, Func<MatchFielderPlayerResultResponseEntity, List<int>> innings)
    {
        // A player counts only if the innings function gives him a non-empty list. Its innings
        // start at zero, so [0, 4] reads "(1,5)".
        var lines = new List<(string Name, string Performance, bool IsTeam)>();
        foreach (var team in teams)
            if (team.MatchFielderPlayerResultList.FindAll(player => innings(player).Count > 0) is { Count: > 0 } players)
            {
                // A team's heading row goes in only together with its players, so a team without
                // any leaves no trace.
                lines.Add((team.TeamName, "", true));
                lines.AddRange(players.Select(player => (
                    KivDataUtility.GetLicenceCheckPlayerDisplayName3(player.PlayerId, team.TeamId == TeamDataModel.TeamId),
                    $"({string.Join(",", innings(player).Select(inning => inning + 1))})", false)));
            }
        if (lines.Count == 0)
            lines.Add((MatchResultPitcherPick.PickUpNA, "", false));
        (_items ??= new(m_Item)).Show(lines, (row, line) => row.SetData(line.Name, line.Performance, line.IsTeam));
    }
}

public sealed class MatchResultPickUpSetItem : Component
{
    Text m_Name = null!, m_Performance = null!;
    CompositeToggle m_IsTeam = null!;

    public void SetData(string name, string performance, bool isTeam)
    {
        m_IsTeam.booleanValue = isTeam;
        m_Name.Content = name.AsWritten();
        m_Performance.Content = performance;
    }
}

/// <summary>Everybody of one team who played, with what he did.</summary>
public sealed class MatchResultPlayTeamData : Component
{
    /// <summary>
    /// The numbers matter: SetMark gets them as the index of the toggle's state, None 0 up to Hold
    /// 4. A new order here needs the same order in the toggle.
    /// </summary>
    enum eMark { None, Win, Save, Lose, Hold }

    Image m_Emblem = null!;
    Text m_TeamName = null!;
    MatchResultScoreMemberItem m_Fielder = null!, m_Pitcher = null!;
    Copies<MatchResultScoreMemberItem>? _fielders, _pitchers;

    public void SetData(MatchTeamResultResponseEntity team, MatchResultResponseEntity result)
    {
        LoadAssetFile.LoadTeamIconAsync(team.TeamEmblemId, m_Emblem);
        m_TeamName.Content = team.TeamName;
        var isMyTeam = team.TeamId == TeamDataModel.TeamId;
        (_fielders ??= new(m_Fielder)).Show([.. team.MatchFielderPlayerResultList.Where(player => player.Play).Index()], (row, player) =>
        {
            // The index is counted after those who did not play are dropped, so the stripes
            // alternate without gaps.
            var (index, fielder) = player;
            var isStarter = ConvertFromDefine.IsStaringFielder(fielder.BattingOrderCode);
            // A starter's position comes from the formation the team played with, anybody else's
            // from his own master data.
            row.SetPlayer(index, fielder.PlayerId, isMyTeam, isStarter
                ? MatchResultLineup.PositionIn(team.FormationId, fielder.BattingOrderCode)
                : ConvertFromDefine.GetFieldSpriteName(MasterDataModelUtility.GetPlayerMasterById(fielder.PlayerId).FieldCode));
            // Batting orders start at zero, so 0 shows as "1".
            row.SetMark(isStarter ? $"{fielder.BattingOrder + 1}" : "代");
            row.SetFigures(GameCalculate.GetBattingAverage(fielder.Avg),
                fielder.Ab, fielder.H, fielder.Rbi, fielder.Bb + fielder.Hbp, fielder.Sh, fielder.E);
        });
        (_pitchers ??= new(m_Pitcher)).Show([.. team.MatchPitcherPlayerResultList.Where(player => player.Play).Index()], (row, player) =>
        {
            var (index, pitcher) = player;
            row.SetPlayer(index, pitcher.PlayerId, isMyTeam, ConvertFromDefine.GetPitcherSpriteName(pitcher.BattingOrderCode));
            var mark = MarkOf(pitcher.UniquePlayerId, result);
            row.SetMark(mark switch { eMark.Win => "勝", eMark.Save => "S", eMark.Lose => "敗", eMark.Hold => "H", _ => "" }, (int)mark);
            // The ERA goes in as text, so 0 reads "0.00" and escapes the grey that SetFigures
            // gives to a plain zero.
            row.SetFigures(pitcher.Era.ToString("F2", CultureInfo.InvariantCulture), GameCalculate.GetInningsPitched(pitcher.Ip),
                pitcher.H, pitcher.Bbhbp, pitcher.So, pitcher.R, pitcher.Er);
        });
    }

    /// <summary>
    /// A pitcher gets one mark at most, and the first test that fits decides: one who is both the
    /// winner and in the hold list shows the win.
    /// </summary>
    static eMark MarkOf(long uniquePlayerId, MatchResultResponseEntity result) =>
        uniquePlayerId == result.WinUniquePlayerId ? eMark.Win
        : uniquePlayerId == result.SaveUniquePlayerId ? eMark.Save
        : uniquePlayerId == result.LoseUniquePlayerId ? eMark.Lose
        : result.HoldUniquePlayerIdList.Contains(uniquePlayerId) ? eMark.Hold
        : eMark.None;
}

/// <summary>One line of a box score.</summary>
public sealed class MatchResultScoreMemberItem : Component
{
    CompositeToggle m_BgToggle = null!;
    Text m_Mark = null!, m_Name = null!;
    /// <summary>The ground of a pitcher's mark.</summary>
    CompositeToggle? m_MarkToggle = null;
    AtlasImage m_Position = null!;
    List<Text> m_Figures = [];

    public void SetPlayer(int index, int playerId, bool isMyTeam, string? position)
    {
        m_BgToggle.booleanValue = index % 2 == 0;
        m_Name.Content = KivDataUtility.GetLicenceCheckPlayerDisplayName3(playerId, isMyTeam);
        m_Position.spriteName = position ?? "";
    }

    public void SetMark(string mark, int look = 0)
    {
        m_Mark.Content = mark;
        // Rows without this toggle, where it is null, skip the look and show the text alone.
        m_MarkToggle?.indexValue = look;
    }

    /// <summary>What did not happen stays in the background.</summary>
    public void SetFigures(params object[] figures)
    {
        // Figures fill the columns in the order of the arguments, so callers must keep to the
        // order of m_Figures. Only a boxed int 0 matches the pattern; texts such as "0" keep their
        // normal colour.
        foreach (var (view, figure) in m_Figures.Zip(figures))
            view.Content = figure is 0 ? "<color=#7D8082>0</color>" : $"{figure}";
    }
}
