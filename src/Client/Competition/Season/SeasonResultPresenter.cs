/*
 * Presents the end of a season in two steps that share one button. Setup fills both views at once,
 * shows the result and schedules its sounds, while the new season stays hidden. The first call of
 * PlayNextSeasonEffect swaps the views and leads to MoveOn, which rolls the season number and
 * moves the frame along the ranks; the second raises onEnd. Setup must come first, as it stores
 * the rank move and the count of changing digits that MoveOn reads later.
 */
using System.Globalization;
using System.Numerics;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>Two views, one after the other: the place with its titles; then the new season, its rank and its teams.</summary>
public sealed class SeasonResultPresenter : Component
{
    public enum eTrophyEffect { LegendFirst, First, Second, Third, Other }

    /// <summary>
    /// RollTime is in seconds and also times the voices in MoveOn, so that they start as the
    /// movement ends.
    /// </summary>
    const float RollTime = 0.8f, DigitStep = 94, RankStep = 69;

    public UIAnimation m_Result = null!, m_NextSeason = null!;
    public SceneObject nextButtonObject = null!;
    public TemplateEvent onEnd = new();

    /// <summary>All that looks different for each place stands below it.</summary>
    public CompositeToggle togglePosition = null!;
    public CompositeToggle toggleRank = null!;
    public Text textSeason = null!, textPosition = null!, textTeamName = null!;
    /// <summary>How many have played; wins, losses and draws.</summary>
    Text m_Teams = null!, m_Balance = null!, m_WinAverage = null!;
    /// <summary>Runs for and against, averages, home runs, steals.</summary>
    List<Text> m_Figures = [];
    Image m_Emblem = null!;
    /// <summary>In the order of <see cref="Titles"/>.</summary>
    public List<SeasonTitlePlayerPresenter> seasonTitlePlayerPresenters = [];

    SceneObject m_Titles = null!, m_NoTitles = null!;

    /// <summary>Units, tens, hundreds, thousands; each with the new digit above the old one.</summary>
    public List<Text> textDigits = [];
    /// <summary>As wide as the number is long.</summary>
    LayoutElement m_Digits = null!;
    /// <summary>The rank above the one that was played in, that one, and the one below.</summary>
    public List<CompositeToggle> toggleStadiumRankList = [];
    public RectTransform m_RankFrame = null!;
    RectTransform m_Ladder = null!;
    public CompositeToggle m_RankMoveText = null!;
    public List<TeamSummaryPresenter> teamSummaryPresenterList = [];

    /// <summary>
    /// Holds the timers of scheduled sounds, so that Silence can cancel those that have not played
    /// yet.
    /// </summary>
    readonly List<IDisposable> _sounds = [];
    /// <summary>
    /// The rank move is 1 for up, 0 for staying and -1 for down; it is used to work out list
    /// positions, so no other value fits.
    /// </summary>
    int _changingDigits, _rankMove;
    /// <summary>
    /// Set by the first press; the next one then ends the report.
    /// </summary>
    bool _isEnd;

    public void Setup(
        HomeReportSeasonResultResponseEntity resultEntity, List<TeamProfileResponseEntity> teamEntityList, int rank, int rankMove)
    {
        var played = resultEntity.LeagueRankCode;
        _rankMove = rankMove;
        textSeason.Content = $"第{resultEntity.Season}シーズン";
        toggleRank.indexValue = (int)played;
        togglePosition.indexValue = (int)EffectOf(rank, played);
        textPosition.Content = $"{rank}<size=48>位</size>";
        textTeamName.Content = TeamDataModel.TeamInfo.Value.TeamName.Value;
        LoadAssetFile.LoadTeamIconAsync(TeamDataModel.TeamInfo.Value.TeamEmblemId.Value, m_Emblem);
        // The teams are counted here because SetTeams, further down, takes the own team out of
        // this same list; counted after that, the number would be one short.
        SetFigures(resultEntity.RegularTeamRankTable, teamEntityList.Count);
        var isTitleWon = SetTitles(resultEntity);
        m_Titles.SetActive(isTitleWon);
        m_NoTitles.SetActive(!isTitleWon);
        SetSeason(resultEntity.Season);
        // A team may move by more than one rank: its new one stands where the frame goes.
        var now = (int)TeamDataModel.TeamInfo.Value.LeagueRankCode.Value;
        // The outer places show the neighbouring ranks unless the team moves there. After a rise
        // of two ranks the upper place shows the new rank, not the one skipped, and the lower
        // place still shows the rank just below the old one.
        toggleStadiumRankList[0].indexValue = rankMove > 0 ? now : Math.Min((int)played + 1, (int)eLeagueRankCode.LEGEND);
        toggleStadiumRankList[1].indexValue = (int)played;
        toggleStadiumRankList[2].indexValue = rankMove < 0 ? now : Math.Max((int)played - 1, (int)eLeagueRankCode.BEGINNER);
        // There is nothing above the highest league and below the lowest.
        toggleStadiumRankList[0].Owner.SetActive(played < eLeagueRankCode.LEGEND);
        toggleStadiumRankList[2].Owner.SetActive(played > eLeagueRankCode.BEGINNER);
        // At either end of the ladder one of three ranks is hidden, so half a step brings the
        // remaining two back to the middle. The shift is added to the present position, so each
        // call of Setup moves the ladder anew.
        m_Ladder.AnchoredPosition += new Vector2(0, played switch
        {
            eLeagueRankCode.LEGEND => RankStep / 2,
            eLeagueRankCode.BEGINNER => -RankStep / 2,
            _ => 0,
        });
        // Turns -1, 0 and 1 into the positions 0, 1 and 2. The text stays hidden until the frame
        // has arrived, or it would give the outcome away.
        m_RankMoveText.indexValue = rankMove + 1;
        m_RankMoveText.Owner.SetActive(false);
        SetTeams(teamEntityList);

        m_NextSeason.Owner.SetActive(false);
        m_Result.Show();
        Sound((0, SeType.eSeType.RibbonDisplay), (0.5f, rank == 1 ? SeType.eSeType.VictoryResultJingle : SeType.eSeType.ResultJingle));
        // Only the first three places get a cheer; the pattern also keeps the effect in a variable
        // for the choice of sound.
        if (EffectOf(rank, played) is not eTrophyEffect.Other and var trophy)
            Sound((2.5f, trophy switch
            {
                eTrophyEffect.LegendFirst => SeType.eSeType.CheerLegend,
                eTrophyEffect.First => SeType.eSeType.Cheer, _ => SeType.eSeType.CheerNormal,
            }));
        // With a first place the title sound waits 5.3 seconds instead of 3.7.
        if (isTitleWon)
            Sound((rank == 1 ? 5.3f : 3.7f, SeType.eSeType.GetTitleDisplay));
    }

    /// <summary>
    /// The league matters only for first place: second in LEGEND gives Second like anywhere else,
    /// and any rank outside 1 to 3 gives Other.
    /// </summary>
    public static eTrophyEffect EffectOf(int rank, eLeagueRankCode played) => rank switch
    {
        1 => played == eLeagueRankCode.LEGEND ? eTrophyEffect.LegendFirst : eTrophyEffect.First,
        2 => eTrophyEffect.Second,
        3 => eTrophyEffect.Third,
        _ => eTrophyEffect.Other,
    };

    /// <summary>How many digits change when this season begins, up to four.</summary>
    public static int ChangingDigits(int season) => season % 1000 == 0 ? 4 : season % 100 == 0 ? 3 : season % 10 == 0 ? 2 : 1;

    public void ShowNextButton() => nextButtonObject.SetActive(true);
    public void HideNextButton() => nextButtonObject.SetActive(false);

    /// <summary>The first time it turns to the new season, then it ends.</summary>
    public void PlayNextSeasonEffect()
    {
        // The button stays away while the views change, so that a second press cannot end the
        // report midway; MoveOn brings it back when its last animation is done.
        HideNextButton();
        // The tunes would clash with what comes next.
        Silence();
        PlayEffectSe(SeType.eSeType.Positive);
        if (_isEnd)
        {
            onEnd.Invoke();
            return;
        }
        _isEnd = true;
        // Each step starts in the callback of the one before: the new season appears once the
        // result has gone, and MoveOn runs once the new season has been shown.
        m_Result.Hide(false, () =>
        {
            m_Result.Owner.SetActive(false);
            m_NextSeason.Owner.SetActive(true);
            m_NextSeason.Show(false, MoveOn);
            PlayEffectSe(_rankMove == 0 ? SeType.eSeType.ChangeSeason : SeType.eSeType.SeasonDisplay);
        });
    }

    public void PlayEffectSe(SeType.eSeType seType) => SoundManager.Instance?.Play(seType, false);

    /// <summary>One after another, as far as the player stays for them.</summary>
    void Sound(params (float Seconds, SeType.eSeType Type)[] sounds)
    {
        // Every delay counts from this call, not from the sound before it.
        foreach (var (seconds, type) in sounds)
            _sounds.Add(Observable.Timer(TimeSpan.FromSeconds(seconds), Game.Current.Timers)
                .Subscribe(_ => PlayEffectSe(type)).AddTo(this));
    }

    void Silence()
    {
        // Cancelling the timers stops what is still to come, and StopSe what is already sounding;
        // both are needed for silence.
        foreach (var sound in _sounds)
            sound.Dispose();
        _sounds.Clear();
        SoundManager.Instance?.StopSe();
    }

    void SetFigures(RegularTeamRankTableResponseEntity team, int teams)
    {
        // The rates come from the same helper as those of the standings, here given a table of one
        // row.
        var row = RegularTeamRankTableAdditionalData.Of([team]).Single();
        m_Teams.Content = $"{teams}チーム中";
        m_Balance.Content = $"{team.Win}勝 {team.Lose}敗 {team.Draw}分";
        m_WinAverage.Content = GameCalculate.GetWinAverage(row.WinAverage);
        string[] figures =
        [
            $"{team.FielderR}", GameCalculate.GetBattingAverage(row.BattingAverage), $"{team.Hr}",
            $"{team.PitcherR}", GameCalculate.GetEarnedRunAverage(row.EarnedRunAverage), $"{team.Sb}",
        ];
        // Figures go to the texts by position, so both orders must change together.
        foreach (var (place, figure) in m_Figures.Zip(figures))
            place.Content = figure;
    }

    /// <returns>Somebody of the team has won one.</returns>
    bool SetTitles(HomeReportSeasonResultResponseEntity result)
    {
        var isAnyWon = false;
        // A title counts as won only when its row exists and ranks first. Without a row, or with a
        // lower rank, the view gets an empty value and name and shows the title as not won.
        foreach (var (view, (title, value, row)) in seasonTitlePlayerPresenters.Zip(Titles(result)))
            if (row is { Raking: 1 })
            {
                isAnyWon = true;
                view.Setup(title, value,
                    KivDataUtility.GetLicenceCheckPlayerDisplayName1(row.PlayerId, row.TeamId == TeamDataModel.TeamId));
            }
            else
                view.Setup(title, "", "");
        return isAnyWon;
    }

    /// <summary>
    /// The order here decides which view shows which title. A row may be null despite its type, so
    /// SetTitles tests it before use.
    /// </summary>
    static (string Title, string Value, RegularTitleRankTableResponseEntity Row)[] Titles(HomeReportSeasonResultResponseEntity result)
    {
        // Missing rows count as zeros in the values below, so the whole array can be built before
        // anyone checks who has won.
        var (avg, hr) = (result.AvgRegularFielderTitleRankTable, result.HrRegularFielderTitleRankTable);
        var (rbi, sb) = (result.RbiRegularFielderTitleRankTable, result.SbRegularFielderTitleRankTable);
        var (era, w) = (result.EraRegularPitcherTitleRankTable, result.WRegularPitcherTitleRankTable);
        var (sv, so) = (result.SvRegularPitcherTitleRankTable, result.SoRegularPitcherTitleRankTable);
        return
        [
            ("首位打者", GameCalculate.GetBattingAverage(GameCalculate.GetBattingAverage(avg?.H ?? 0, avg?.Ab ?? 0)), avg!),
            ("本塁打王", Number(hr?.Hr), hr!),
            ("打点王", Number(rbi?.Rbi), rbi!),
            ("盗塁王", Number(sb?.Sb), sb!),
            ("最優秀防御率", GameCalculate.GetEarnedRunAverage(GameCalculate.GetEarnedRunAverage(era?.Er ?? 0, era?.Ip ?? 0)), era!),
            ("最多勝", Number(w?.W), w!),
            ("最多セーブ", Number(sv?.Sv), sv!),
            ("最多奪三振", Number(so?.So), so!),
        ];

        static string Number(int? value) => (value ?? 0).ToString(CultureInfo.InvariantCulture);
    }

    void SetSeason(int season)
    {
        var (from, to) = (season, season + 1);
        // The digits that change are read off the new number: from 9 to 10 it ends in one zero, so
        // two digits roll, and from 10 to 11 only one.
        _changingDigits = ChangingDigits(to);
        // The length is that of the new number, so 9 to 10 already takes two places. Three digits
        // make a width of 3 * 94 - 10 = 272.
        var digits = Math.Min(textDigits.Count, to.ToString(CultureInfo.InvariantCulture).Length);
        m_Digits.MinWidth = m_Digits.PreferredWidth = digits * DigitStep - 10;
        // Places beyond the number's length are hidden together with their parent, so no leading
        // zeros show.
        for (var i = digits; i < textDigits.Count; i++)
            textDigits[i].Owner.Parent!.SetActive(false);
        foreach (var digit in textDigits)
        {
            // Going from 19 to 20, the units get 0 above 9 and the tens 2 above 1; dividing by ten
            // then brings up the next place.
            digit.Content = $"{to % 10}\n{from % 10}";
            (from, to) = (from / 10, to / 10);
        }
    }

    void SetTeams(List<TeamProfileResponseEntity> teams)
    {
        // The first place is kept for the own team, whose data comes from the model and not from
        // the list.
        teamSummaryPresenterList[0].SetEntity(TeamDataModel.TeamInfo.Value);
        // This changes the caller's list on purpose: UIDialogSeasonResult looks for the own team
        // in it and takes its absence as a sign that the report has been shown. A copy here would
        // let it be drawn again.
        teams.RemoveAll(team => team.TeamId == TeamDataModel.TeamId);
        for (var i = 1; i < teamSummaryPresenterList.Count; i++)
        {
            // Since place 0 is taken, place i shows team i - 1. Places without a team are hidden,
            // and teams beyond the last place are left out.
            teamSummaryPresenterList[i].Owner.SetActive(i <= teams.Count);
            if (i <= teams.Count)
                teamSummaryPresenterList[i].SetEntity(teams[i - 1]);
        }
    }

    /// <summary>The digits roll on, and the frame moves to the new rank.</summary>
    void MoveOn()
    {
        var tweens = Game.Current.Tweens;
        for (var i = 0; i < _changingDigits; i++)
        {
            var digit = textDigits[i].Rect;
            // The text is two lines high, so moving it down by half its height puts the new digit
            // where the old one stood.
            tweens.Position(digit, digit.AnchoredPosition - new Vector2(0, digit.Height / 2), RollTime).SetEase(Ease.InOutCubic);
        }
        // 1 - _rankMove picks place 0 for a rise, 2 for a fall and 1 for staying. In the last case
        // the way is zero, but the tween still runs, because its end reveals the text and then the
        // button.
        var way = toggleStadiumRankList[1 - _rankMove].Rect.LocalPosition - toggleStadiumRankList[1].Rect.LocalPosition;
        tweens.Position(m_RankFrame, m_RankFrame.AnchoredPosition + way, RollTime).SetEase(Ease.InOutCubic).OnComplete(() =>
        {
            m_RankMoveText.Owner.SetActive(true);
            m_RankMoveText.GetComponent<UIAnimation>()!.Show(false, ShowNextButton);
        });
        // For a rise the sounds start at 0, 0.8 and 1.6 seconds.
        if (_rankMove > 0)
            Sound((0, SeType.eSeType.RankMoveUp), (RollTime, SeType.eSeType.RankUpVoice), (2 * RollTime, SeType.eSeType.RankUp));
        else if (_rankMove < 0)
            Sound((0, SeType.eSeType.RankMoveDown), (RollTime, SeType.eSeType.RankDownVoice));
        else
            Sound((RollTime, SeType.eSeType.RankStayVoice));
    }
}

/// <summary>One title of the season, and who of the own team has won it.</summary>
public sealed class SeasonTitlePlayerPresenter : Component
{
    public Text? textTitle, textParameter, textPlayerName;

    /// <summary>
    /// An empty name stands for a title that the team has not won: it shows dashes and fades to
    /// 0.4. The opacity is set in both cases, so a view can be filled again.
    /// </summary>
    public void Setup(string title, string parameter, string name)
    {
        textTitle?.Content = title;
        textParameter?.Content = parameter;
        textPlayerName?.Content = name == "" ? "---" : name;
        // What others have won steps back.
        Owner.GetOrAddComponent<CanvasGroup>().Alpha = name == "" ? 0.4f : 1;
    }
}
