/*
 * Flattens eight title tables of a league into one recycled, scrolling list. SetData turns the
 * league into rows, a title followed by its players or by one empty row, and then has the list
 * fill itself again. The list calls back into the functions set in OnWake, which pick a template
 * by the kind of row and hand the cell its data. A player's cell formats the figure that belongs
 * to the title and, when tapped, asks the server for the card before it opens the detail dialog.
 */
using System.Globalization;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The best five players for each title of a league or a tournament, in one long list.</summary>
public sealed class PersonalRanking : Component
{
    /// <summary>
    /// The order here is the order of the titles on screen, since SetData walks the enum's values.
    /// RunsScored stands for runs batted in: both TableOf and Value read Rbi for it.
    /// </summary>
    public enum eRankingType
    {
        BattingAverage, HomeRun, RunsScored, StolenBases, EarnedRunAverage, Wins, Saves, StrikeOuts,
    }

    /// <summary>
    /// Limits two things in RowsOf: the highest rank that is let in and the number of players under
    /// one title.
    /// </summary>
    const int MostPlaces = 5;

    /// <summary>A title, one of its players, or nobody.</summary>
    readonly record struct Row(eRankingType Type, bool IsTitle, RegularTitleRankTableResponseEntity? Player);

    SlidingList m_List = null!;
    PersonalRankingHead m_Title = null!;
    PersonalRankingContent m_Row = null!;
    RecyclingCell m_None = null!;
    public SceneObject noLastSeasonDataView = null!;

    /// <summary>
    /// Not null whenever _rows has entries, because SetData sets both together. The cell callback
    /// relies on that.
    /// </summary>
    RegularInfoResponseEntity? _league;
    List<Row> _rows = [];

    public void SetData(RegularInfoResponseEntity? league)
    {
        // A missing league, or one with a negative season or league, gives no rows at all.
        _league = league;
        _rows = league is { Season: >= 0, League: >= 0 }
            ? [.. Enum.GetValues<eRankingType>().SelectMany(type => RowsOf(type, league))]
            : [];
        // Empty tables alone do not bring this view up: a league with eight empty tables still
        // gives 16 rows, a title and an empty line for each.
        noLastSeasonDataView.SetActive(_rows.Count == 0);
        // Has to come after _rows is replaced, as the list's callbacks read the count, heights and
        // cells from that field.
        m_List.Fill();
    }

    protected override void OnWake()
    {
        // The callbacks read _rows when they are called and not when they are set, so one setup
        // serves each later SetData.
        m_List.AllCountReturnSmallParamFunc = () => _rows.Count;
        // Takes the height from the same template that the cell will be made from, so the space
        // kept for a row matches its look.
        m_List.ViewSizeReturnFunc = (_, i) => (int)TemplateOf(_rows[i]).Rect.Height;
        m_List.CellViewReturnSmallParamFunc = i =>
        {
            var cell = m_List.GetCellView(TemplateOf(_rows[i]));
            (cell as PersonalRankingHead)?.SetType(_rows[i].Type);
            // Title rows and empty rows carry no player and skip this. Player rows exist only with
            // a league, hence the unchecked _league.
            if (_rows[i].Player is { } player)
                (cell as PersonalRankingContent)?.SetData(player, _rows[i].Type, _league!);
            return cell;
        };
    }

    RecyclingCell TemplateOf(Row row) => row.IsTitle ? m_Title : row.Player is null ? m_None : m_Row;

    static IEnumerable<Row> RowsOf(eRankingType type, RegularInfoResponseEntity league)
    {
        yield return new(type, true, null);
        var table = TableOf(type, league).ToList();
        // Keeps a title from standing with nothing under it when its table is empty.
        if (table.Count == 0)
            yield return new(type, false, null);
        // Relies on the table being sorted by rank, for TakeWhile stops at the first rank above
        // five. Take then cuts ties: ranks 1, 2, 3, 4, 5, 5 pass the first test six times, but
        // only five rows come out.
        foreach (var player in table.TakeWhile(player => player.Raking <= MostPlaces).Take(MostPlaces))
            yield return new(type, false, player);
    }

    /// <summary>
    /// The last arm serves StrikeOuts and would also catch a newly added title, as the last arm of
    /// Value does. Extend both together, since Value expects a fielder's row for batting titles and
    /// a pitcher's row for the others.
    /// </summary>
    static IEnumerable<RegularTitleRankTableResponseEntity> TableOf(eRankingType type, RegularInfoResponseEntity league) => type switch
    {
        eRankingType.BattingAverage => league.AvgRegularFielderTitleRankTableList,
        eRankingType.HomeRun => league.HrRegularFielderTitleRankTableList,
        eRankingType.RunsScored => league.RbiRegularFielderTitleRankTableList,
        eRankingType.StolenBases => league.SbRegularFielderTitleRankTableList,
        eRankingType.EarnedRunAverage => league.EraRegularPitcherTitleRankTableList,
        eRankingType.Wins => league.WRegularPitcherTitleRankTableList,
        eRankingType.Saves => league.SvRegularPitcherTitleRankTableList,
        _ => league.SoRegularPitcherTitleRankTableList,
    };
}

/// <summary>Begins a title: its name, and the heads of its columns.</summary>
public sealed class PersonalRankingHead : RecyclingCell
{
    Text m_Category = null!, m_Figure = null!;

    public void SetType(PersonalRanking.eRankingType type) =>
        m_Category.Content = m_Figure.Content = ConvertFromDefine.GetRankingWord(type);
}

/// <summary>A player among the best. A tap shows the card as its team plays it.</summary>
public sealed class PersonalRankingContent : RecyclingCell
{
    TableRow m_Ground = null!;
    public PlayerIconPresenter playerIcon = null!;
    public Text playerNameText = null!, teamNameText = null!, rankingValueText = null!, seasonText = null!;
    CompositeToggle m_Season = null!;

    /// <summary>None while the row's player is not in the catalogue.</summary>
    RegularTitleRankTableResponseEntity? _player;
    RegularInfoResponseEntity _league = null!;

    public void SetData(RegularTitleRankTableResponseEntity player, PersonalRanking.eRankingType type, RegularInfoResponseEntity league)
    {
        // Without the catalogue entry there is nothing to draw the icon from. Clearing _player
        // also makes a tap on this recycled cell do nothing, where it would otherwise open the
        // player shown in it before.
        if (!MasterDataModel.PlayerDictionary.TryGetValue(player.PlayerId, out var master))
        {
            Debug.LogError($"playerId = {player.PlayerId} は存在しません");
            _player = null;
            return;
        }
        (_player, _league) = (player, league);
        var isOwn = player.TeamId == TeamDataModel.TeamId;
        m_Ground.Set(player.Raking, isOwn);
        playerIcon.SetDisplayData(master, isOwn, null, false, false, false);
        playerNameText.Content = KivDataUtility.GetLicenceCheckPlayerDisplayName1(player.PlayerId, isOwn);
        teamNameText.Content = player.TeamName;
        seasonText.Content = $"{player.Season}シーズン目";
        // Turns a season counted from 1 into an index counted from 0, held within range: seasons 0
        // and 1 both give 0, season 3 gives 2 if the maximum allows it, and seasons past the
        // maximum give the last index.
        m_Season.indexValue = Math.Clamp(player.Season, 1, KivUtilityConstants.PlayerMaxSeasonCount) - 1;
        rankingValueText.Content = Value(player, type);
    }

    public void OnPlayerDetailButtonCallback()
    {
        // The local copy is captured by the answer's callback, so the dialog shows the player who
        // was tapped even if the cell has been given another row meanwhile.
        if (_player is not { } player)
            return;
        // A tournament finds the card by section and a league by team, each with its own request
        // and its own set of dialog parts.
        if (_league.MatchTypeCode == eMatchTypeCode.EC)
            EcTeamPlayerInfoRequestPacket.Request(_league.SectionId, player.UniquePlayerId,
                answer => Open(answer.TeamPlayer, UIDialogPlayerDetail.eParts.ForTournament));
        else
            TeamPlayerInfoRequestPacket.Request(player.TeamId, player.UniquePlayerId,
                answer => Open(answer.TeamPlayer, UIDialogPlayerDetail.eParts.ForDefault));

        void Open(TeamPlayerResponseEntity card, UIDialogPlayerDetail.eParts parts) => UIDialogPlayerDetail.Open(new()
        {
            teamId = player.TeamId, playerMasterId = player.PlayerId,
            UniquePlayerId = player.UniquePlayerId, parts = parts, teamPlayerList = [card],
        });
    }

    static string Value(RegularTitleRankTableResponseEntity player, PersonalRanking.eRankingType type)
    {
        // One of the two is null, depending on the row's class. The arms below use theirs
        // unchecked, so type and player must come from the same title.
        var (batter, pitcher) =
            (player as RegularFielderTitleRankTableResponseEntity, player as RegularPitcherTitleRankTableResponseEntity);
        return type switch
        {
            PersonalRanking.eRankingType.BattingAverage =>
                GameCalculate.GetBattingAverage(GameCalculate.GetBattingAverage(batter!.H, batter.Ab)),
            PersonalRanking.eRankingType.EarnedRunAverage =>
                GameCalculate.GetEarnedRunAverage(GameCalculate.GetEarnedRunAverage(pitcher!.Er, pitcher.Ip)),
            PersonalRanking.eRankingType.HomeRun => Number(batter!.Hr),
            PersonalRanking.eRankingType.RunsScored => Number(batter!.Rbi),
            PersonalRanking.eRankingType.StolenBases => Number(batter!.Sb),
            PersonalRanking.eRankingType.Wins => Number(pitcher!.W),
            PersonalRanking.eRankingType.Saves => Number(pitcher!.Sv),
            _ => Number(pitcher!.So),
        };

        static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
    }
}
