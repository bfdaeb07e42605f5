/*
 * Shows a table of teams whose columns change with a button. SetData stores the rows and builds
 * three sets of columns, and ShowSet draws the chosen one, first as names in the head and then as
 * figures in the list. Head and rows use the same LeagueRankingScoreParts with the same columns,
 * which keeps them aligned. For a tournament, the criterion that decides it can lead the first set
 * in gold.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Protocol;
using SkiaSharp;
using static Kiv.Protocol.eLeagueScorePartsCode;

namespace Kiv.Client.Competition;

/// <summary>The standings of a league or a tournament. A button turns to the next set of figures.</summary>
public sealed class LeagueRanking : Component
{
    /// <summary>
    /// Each set is one page of the table, and the order within it is the order of the columns.
    /// </summary>
    static readonly eLeagueScorePartsCode[]
        Wins = [Win, Lose, Draw, WinAverage, GameBehind],
        Rates = [FielderR, PitcherR, BattingAverage, EarnedRunAverage],
        Counts = [HomeRun, StolenBases, StrikeOuts];

    SlidingList m_List = null!;
    LeagueRankingPresenter m_Row = null!;
    LeagueRankingScoreParts m_Head = null!;
    SceneObject m_NoData = null!, m_Foot = null!;
    /// <summary>Which set is shown.</summary>
    CompositeToggleGroup m_Dots = null!;
    /// <summary>What the marks beside the places mean; a tournament has none.</summary>
    SceneObject? m_Marks = null;

    IReadOnlyList<RegularTeamRankTableAdditionalData> _rows = [];
    eLeagueScorePartsCode[][] _sets = [Wins, Rates, Counts];
    /// <summary>A tournament's own criterion stands first, and in gold. There nobody is games behind.</summary>
    eLeagueScorePartsCode _criterion = Default;
    /// <summary>
    /// Survives a new SetData, so the reader stays on the same page; there are three sets in either
    /// case, so the position remains valid.
    /// </summary>
    int _set;
    bool _showsSwing;

    /// <param name="criterion">Of a tournament.</param>
    public void SetData(
        IReadOnlyList<RegularTeamRankTableAdditionalData> rows, bool showsSwing,
        eConventionItemTypeCode criterion = eConventionItemTypeCode.INVALID)
    {
        (_rows, _showsSwing) = (rows, showsSwing);
        // A tournament decided by the winning average is treated like a league, because the usual
        // first set has that column already. With home runs as the criterion, the first set
        // becomes home runs, wins and winning average.
        var decides = ConvertFromDefine.GetLeagueScorePartsCode(criterion);
        _criterion = decides is WinAverage ? Default : decides;
        _sets = [_criterion == Default ? Wins : [_criterion, Win, WinAverage], Rates, Counts];
        m_NoData.SetActive(rows.Count == 0);
        m_Foot.SetActive(rows.Count > 0);
        m_Marks?.SetActive(showsSwing);
        ShowSet();
    }

    public void OnChangeSortKeyCallback()
    {
        // Goes 0, 1, 2 and back to 0.
        _set = (_set + 1) % _sets.Length;
        ShowSet();
    }

    /// <summary>
    /// The callbacks read the fields at the time of drawing, so a change of set needs only a
    /// refill. Gold applies to the first set alone, as only there the criterion leads.
    /// </summary>
    protected override void OnWake() => m_List.SetRows(m_Row, () => _rows.Count,
        (row, i) => row.SetTeamData(_rows[i], _sets[_set], _criterion != Default && _set == 0, _showsSwing));

    void ShowSet()
    {
        m_Dots.indexValue = _set;
        m_Head.Show(_sets[_set], code => code.GetAlias(), SKColors.White, _criterion != Default && _set == 0);
        // Passing the present position keeps the reader at the same teams when the columns change.
        m_List.Fill(() => m_List.NormalizedPosition);
    }
}

/// <summary>One team of the standings.</summary>
public sealed class LeagueRankingPresenter : RecyclingCell
{
    TableRow m_Ground = null!;
    /// <summary>None, up, even, down.</summary>
    public CompositeToggle rankingSwingIconToggle = null!;
    public Image iconImage = null!;
    public Text teamNameText = null!, clubNameText = null!;
    LeagueRankingScoreParts m_Figures = null!;

    /// <summary>
    /// Remembered for the profile button, as the cell is used for different teams while the list
    /// scrolls.
    /// </summary>
    RegularTeamRankTableResponseEntity? _team;

    public void SetTeamData(RegularTeamRankTableAdditionalData data, eLeagueScorePartsCode[] columns, bool isFirstGold, bool showsSwing)
    {
        var team = _team = data.teamData;
        m_Ground.Set(team.Raking, team.TeamId == TeamDataModel.TeamId);
        m_Ground.SetClubName(clubNameText, team.ClubName);
        teamNameText.Content = team.TeamName;
        // A negative emblem id means that there is no icon to load; 0 is a valid id. The icon is
        // switched on again for other teams, since the cell is reused.
        iconImage.Owner.SetActive(team.TeamEmblemId >= 0);
        if (team.TeamEmblemId >= 0)
            LoadAssetFile.LoadTeamIconAsync(team.TeamEmblemId, iconImage);
        // Without swing marks the toggle goes to 0, the same as for a code that is none of the
        // three.
        rankingSwingIconToggle.indexValue = !showsSwing ? 0 : team.RankingSwingCode switch
        {
            eRankingSwingCode.UP => 1,
            eRankingSwingCode.EVEN => 2,
            eRankingSwingCode.DOWN => 3,
            _ => 0,
        };
        // The own team's row keeps its own text colour even in the deciding column.
        m_Figures.Show(columns, code => Figure(data, code), m_Ground.TextColor, isFirstGold && !m_Ground.IsOwn);
    }

    public void OnTeamProfileButtonCallback() => UIDialogTeamProfile.Open(_team?.TeamId ?? 0);

    static string Figure(RegularTeamRankTableAdditionalData row, eLeagueScorePartsCode code)
    {
        var team = row.teamData;
        // Rates are taken from the computed row, counts straight from the team. Games behind show
        // a dash for a team without a place in the order, and for the first one when its value is
        // -1; a first team with another value gets the number.
        return code switch
        {
            Win => $"{team.Win}",
            Lose => $"{team.Lose}",
            Draw => $"{team.Draw}",
            WinAverage => GameCalculate.GetWinAverage(row.WinAverage),
            GameBehind => team.RankingOrder <= 0 || row.GameBehind == -1 && team.RankingOrder == 1
                ? "―"
                : GameCalculate.GetGameBehind(row.GameBehind),
            FielderR => $"{team.FielderR}",
            PitcherR => $"{team.PitcherR}",
            BattingAverage => GameCalculate.GetBattingAverage(row.BattingAverage),
            EarnedRunAverage => GameCalculate.GetEarnedRunAverage(row.EarnedRunAverage),
            HomeRun => $"{team.Hr}",
            StolenBases => $"{team.Sb}",
            StrikeOuts => $"{team.So}",
            Hit => $"{team.H}",
            Rbi => $"{team.Rbi}",
            _ => Unknown(code),
        };
    }

    /// <summary>
    /// A code without a figure leaves an empty cell and an error in the log, so the rest of the
    /// table is still drawn.
    /// </summary>
    static string Unknown(eLeagueScorePartsCode code)
    {
        Debug.LogError($"不正なeScoreType {code}");
        return "";
    }
}

/// <summary>The figures at the end of a row, or their names above; counts of matches take less room than all else.</summary>
public sealed class LeagueRankingScoreParts : Component
{
    static readonly SKColor Gold = new(0xFFE6B905);

    public float shortWidth = 42, longWidth = 72;

    /// <summary>As many as the largest set has.</summary>
    List<Text> m_Parts = [];

    /// <param name="isFirstGold">What decides the tournament shines.</param>
    public void Show(eLeagueScorePartsCode[] columns, Func<eLeagueScorePartsCode, string> text, SKColor color, bool isFirstGold)
    {
        // Goes through all the texts and not just the columns, because a shorter set must hide
        // what a longer one has left: after five columns of wins, a set of three switches off the
        // last two.
        for (var i = 0; i < m_Parts.Count; i++)
        {
            var part = m_Parts[i];
            part.Owner.SetActive(i < columns.Length);
            if (i >= columns.Length)
                continue;
            part.Content = text(columns[i]);
            part.Color = i == 0 && isFirstGold ? Gold : color;
            // Narrow columns need a set that begins with wins. The league's first set gets three
            // of 42 and two of 72, while in a tournament set led by home runs even the wins column
            // stays wide.
            part.GetOrAddComponent<LayoutElement>().PreferredWidth = 
                columns is [Win, ..] && columns[i] is Win or Lose or Draw ? shortWidth : longWidth;
        }
    }
}
