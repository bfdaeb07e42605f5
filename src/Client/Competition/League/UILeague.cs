/*
 * Runs the league page: team banner, badges, the card of the present series and the buttons.
 * OnStart takes the team's data and sets up subscriptions, after which the page follows the data
 * models by itself. homeRegularEntity is the hub of it: ShowSeries draws whatever it holds, and
 * trophies and place are refreshed with it. When newly played matches arrive, Advance moves it on
 * and requests the team and league figures they have changed, which return through the same
 * subscriptions.
 */
using Kiv.Client.Assets;
using Kiv.Client.Club;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Matches;
using Kiv.Client.Options;
using Kiv.Client.Shop;
using Kiv.Client.Tutorial;
using Kiv.Client.Web;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Competition;

/// <summary>The league page: the own team, its present series, and the ways to all that is new.</summary>
public sealed partial class UILeague : Component
{
    static readonly SKColor NoClub = new(0xFF808080);
    static readonly TimeSpan GainTime = TimeSpan.FromSeconds(6);

    /// <summary>The ballpark behind all pages; the home screen lends it.</summary>
    public Image? stadiumImage;
    public Image? btnStadiumImage, teamEmblemImage;
    public AtlasImage? m_LeagueRankIcon;
    public Text? teamNameText, clubNameText, trophyNumText, m_LeagueRankText;
    Text m_Place = null!, m_TrophyGain = null!;
    UIAnimation m_Gain = null!;
    public SceneObject? infoUnreadIcon, missionUnReceiveIcon, mailUnreadIcon, packBoxUnreadIcon;
    public Text? missionUnReceiveText, mailUnreadText;
    public CompositeToggle? clanMatchToggle, trophyToggle;
    public UILeagueInfo uiLeagueInfo = null!;
    public UINonLeagueInfo nonLeagueInfo = null!;
    public List<UILeagueTransitionUIAnimation> transitionUIAnimations = [];

    /// <summary>
    /// Set in OnStart, so nothing that reads it may run earlier.
    /// </summary>
    TeamInfoDataEntity _teamData = null!;
    /// <summary>
    /// The figure last shown openly; -1 means none yet, so the first one appears without a gain.
    /// </summary>
    int _shownTrophy = -1;
    /// <summary>
    /// Shared by all buttons that use RequestOnce: while one waits for its dialog, the others do
    /// nothing either.
    /// </summary>
    bool _onRequest;

    /// <summary>The series on the card; none without a league.</summary>
    public ReactiveProperty<RegularSeriesInfoResponseEntity?> homeRegularEntity { get; } = new(null);

    /// <summary>Lets the page's parts come in, or makes them ready to do so.</summary>
    public void PlayTransitionUIAnimation(bool isShow)
    {
        // Hiding is applied to every part, showing only to those not yet shown, so that a repeated
        // call does not start a visible part again.
        foreach (var animation in transitionUIAnimations)
            if (!isShow)
                animation.Hide(true);
            else if (!animation.isShow)
                animation.Show();
    }

    public void SetClubName(string value) => SetClubName(clubNameText, value);

    public static void SetClubName(Text? text, string value)
    {
        text?.Content = string.IsNullOrEmpty(value) ? "所属球会なし" : value;
        text?.Color = string.IsNullOrEmpty(value) ? NoClub : SKColors.White;
    }

    protected override void OnWake()
    {
        // The state without a league holds until SetSeries has chosen a card.
        nonLeagueInfo.Owner.SetActive(true);
        uiLeagueInfo.Owner.SetActive(false);
    }

    protected override void OnStart()
    {
        _teamData = TeamDataModel.TeamInfo.Value;
        // Done before SetTeamBanner begins to follow MatchResultReadData, so that the banner
        // starts from the cleared state.
        if (SeasonResultDataModel.seasonResultEntity is { Season: > 0 })
            MatchResultReadData.Clear(eMatchTypeCode.REGULAR);
        SetTeamBanner();
        SetBadges();
        SetSeries();
        // Checked at each tick of the clock, but the toggle is touched only when the condition
        // changes. The condition's number is the toggle's index.
        ApiTimeUtil.UtcNow.Select(_ => ClanMatchDataModelUtility.GetClanMatchCondition()).DistinctUntilChanged()
            .Subscribe(condition => clanMatchToggle?.indexValue = (int)condition).AddTo(this);
        SetTrainingIcon();
    }

    // ---- the own team

    void SetTeamBanner()
    {
        _teamData.LeagueRankCode.Subscribe(SetStadium).AddTo(this);
        _teamData.TeamName.Subscribe(name => teamNameText?.Content = name).AddTo(this);
        _teamData.TeamEmblemId.Subscribe(id => LoadAssetFile.LoadTeamIconAsync(id, teamEmblemImage)).AddTo(this);
        _teamData.ClubName.Subscribe(SetClubName).AddTo(this);
        // The trophies of new matches arrive a frame before these do.
        homeRegularEntity.CombineLatest(MatchResultReadData.LatestReadGameRegular, _teamData.Trophy, (_, _, trophy) => trophy)
            .DebounceFrame(3, Game.Current.UpdateFrames).Subscribe(trophy => ShowTrophy(trophy, !SecretNumbers.IsSecret)).AddTo(this);
        // CombineLatest waits for a value from each source; Prepend supplies one for the table, so
        // the place does not depend on a change of rows. The other two are here because ShowPlace
        // also asks SecretNumbers, whose answer may change without any new row.
        LeagueInfoDataModel.RegularTeamRankTableAdditionalDataList.ObserveAnyChanged().Prepend(Unit.Default)
            .CombineLatest(MatchResultReadData.LatestReadGameRegular, homeRegularEntity, (_, _, _) => Unit.Default)
            .Subscribe(_ => ShowPlace()).AddTo(this);
    }

    /// <summary>What the matches have brought stands above it for a moment.</summary>
    void ShowTrophy(int trophy, bool isOpen)
    {
        // While closed it returns before _shownTrophy is updated, so gains add up: 100 shown, then
        // 110 and 125 in secret, gives +25 on opening.
        trophyToggle?.booleanValue = isOpen;
        m_Gain.Owner.SetActive(false);
        if (!isOpen || trophy == _shownTrophy)
            return;
        if (_shownTrophy >= 0)
        {
            // Zero does not get here, as an unchanged figure has returned above.
            m_TrophyGain.Content = $"{trophy - _shownTrophy:+0;-0}";
            m_Gain.Owner.SetActive(true);
            m_Gain.Show();
            Observable.Timer(GainTime).Subscribe(_ => m_Gain.Owner.SetActive(false)).AddTo(this);
        }
        // What a new owner begins with after the lessons no match has brought.
        _shownTrophy = TutorialManager.IsTutorial() ? KivUtilityConstants.TutorialEndTrophyNum : trophy;
        trophyNumText?.Content = KivGlobalParameter.GetTeamTrophy(trophy);
    }

    void ShowPlace()
    {
        var own = LeagueInfoDataModel.RegularTeamRankTableAdditionalDataList.FirstOrDefault(
            row => row.teamData.TeamId == TeamDataModel.TeamId);
        // 0 stands for no own row as well as for a team without a place; both hide the label.
        var place = own?.teamData.Raking ?? 0;
        // Like a trophy more or less, a better place would tell how an unwatched match has ended.
        m_Place.Owner.SetActive(place > 0 && !SecretNumbers.IsSecret);
        m_Place.Content = $"{place}位";
    }

    void SetStadium(eLeagueRankCode rank)
    {
        m_LeagueRankIcon?.spriteName = ConvertFromDefine.GetLeagueRankImageName(rank);
        m_LeagueRankText?.Content = $"{ConvertFromDefine.GetLeagueRankName(rank)}リーグ";
        // The two pictures are loaded together or not at all; icon and league name above do not
        // depend on them.
        if (stadiumImage is null || btnStadiumImage is null)
            return;
        LoadAssetFile.LoadBgStadiumImageAsync(rank, stadiumImage);
        LoadAssetFile.LoadBtnStadiumImageAsync(rank, btnStadiumImage);
    }

    // ---- what is new

    void SetBadges()
    {
        // Stays off until a home answer has told when the notices last changed.
        infoUnreadIcon?.SetActive(false);
        HomeRequestPacket.response.Subscribe(home =>
        {
            infoUnreadIcon?.SetActive(NoticeCheck.IsUnread(home.NoticeUpdateTime));
            // The badge is not set here but follows this property, so a count changed elsewhere
            // shows up too.
            TeamDataModel.UnreadMailCount.Value = home.UnreadMailCount;
        }).AddTo(this);
        TeamDataModel.UnreadMailCount.Subscribe(count => ShowCount(mailUnreadIcon, mailUnreadText, count)).AddTo(this);
        MissionDataModel.ClearMissionCount.Subscribe(count => ShowCount(missionUnReceiveIcon, missionUnReceiveText, count)).AddTo(this);
        // The timer gives a first look one frame later; without it the icon would wait for the
        // collection to change.
        Observable.TimerFrame(1, Game.Current.UpdateFrames).Merge(TeamDataModel.PackCollection.ObserveAnyChanged())
            .Subscribe(_ => packBoxUnreadIcon?.SetActive(TeamDataModel.PackCollection.Count > 0)).AddTo(this);
    }

    static void ShowCount(SceneObject? icon, Text? text, int count)
    {
        // 99 reads as 99, 100 as 99+; at 0 the icon goes, though the text is still written.
        icon?.SetActive(count > 0);
        text?.Content = count < 100 ? $"{count}" : "99+";
    }

    void MarkNoticesAsRead()
    {
        NoticeCheck.Remember();
        infoUnreadIcon?.SetActive(false);
    }

    // ---- the series

    void SetSeries()
    {
        // Set before subscribing, so the first thing ShowSeries draws is the chosen series and not
        // the initial null.
        homeRegularEntity.Value = ChooseSeries();
        homeRegularEntity.Subscribe(ShowSeries).AddTo(this);
        RegularSeriesDataModel.RegularSeriesCollection.ObserveAnyChanged().Subscribe(_ => Advance()).AddTo(this);
    }

    void ShowSeries(RegularSeriesInfoResponseEntity? series)
    {
        // Exactly one of the two cards is on, and it is switched on before it is filled.
        nonLeagueInfo.Owner.SetActive(series is null);
        uiLeagueInfo.Owner.SetActive(series is not null);
        if (series is null)
            nonLeagueInfo.SetInfo();
        else
            uiLeagueInfo.SetInfo(series);
    }

    /// <summary>The latest one that has been played, or the first that will be.</summary>
    RegularSeriesInfoResponseEntity? ChooseSeries()
    {
        // A negative id means the team is in no league. Null can also come from below, when a
        // league has neither a played nor a coming series; that is logged, and the page shows the
        // card without a league.
        if (_teamData.LeagueInfo.Value.LeagueId < 0)
            return null;
        var chosen = RegularSeriesDataModel.LatestPlayed ?? RegularSeriesDataModel.NextSeries;
        if (chosen is null)
            Debug.LogError("eMatchStatusCode == INVALID");
        return chosen;
    }

    /// <summary>
    /// Moves on only to something newer: with week 3 shown as played, week 3 again is ignored and
    /// week 4 taken. With week 1 shown as BEFORE, the played week 1 replaces it. Without a card,
    /// any played series is taken.
    /// </summary>
    void Advance()
    {
        // The first series of a season was shown before it was played.
        if (RegularSeriesDataModel.LatestPlayed is not { } latest
            || homeRegularEntity.Value is { } shown && latest.Week <= shown.Week && shown.MatchStatusCode != eMatchStatusCode.BEFORE)
            return;
        // The assignment fills the card through ShowSeries at once, so the arrival plays on the
        // new series.
        homeRegularEntity.Value = latest;
        uiLeagueInfo.PlayArrival();
        // The matches have moved trophies, places, and what the players' cards say of them.
        new TeamInfoRequestPacket { isQuiet = true }.Request();
        // The answer ends up in the own team's rows of LeagueInfoDataModel, whose change runs
        // ShowPlace again.
        new RegularInfoRequestPacket(eSeasonTypeCode.NOW) { isQuiet = true }.Request();
    }

    // ---- the buttons

    void OnRankingButtonCallback() => RequestOnce<RankingRequestPacket, RankingResponsePacket>(new RankingRequestPacket(), ranking =>
        UIDialogRanking.Open(new() { RankingData = ranking }));

    void OnPresentButtonCallback() => RequestOnce<MailListRequestPacket, MailListResponsePacket>(new MailListRequestPacket(), mails =>
        UIDialogMailBox.Open(new() { MailInfo = mails }));

    void OnMissionButtonCallback()
    {
        if (!IsRefusedInTutorial())
            UIManager.ReqDialog<UIDialogMission>();
    }

    void OnPackBoxButtonCallback() => UIManager.ReqDialog<UIDialogPackBox>();
    /// <summary>
    /// Notices count as read only once the web view reports success; otherwise the badge stays.
    /// </summary>
    void OnInfoButtonCallback() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.Notice, onSuccess: MarkNoticesAsRead);
    void OnTeamButtonCallback() => UIDialogTeamProfile.Open(TeamDataModel.TeamId);
    void OnSettingButtonCallback() => UIManager.ReqDialog<UIDialogOption>();
    void OnClanMatchButtonCallback() => UIDialogClanMatch.Open();

    void OnLeagueRankButtonCallback()
    {
        if (!IsRefusedInTutorial())
            UIManager.ReqDialog<UIDialogLeagueRank>();
    }

    /// <summary>A second tap does nothing until the dialog has gone or the request has failed.</summary>
    void RequestOnce<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request, Func<TResponse, UIDialog?> open)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        if (IsRefusedInTutorial() || _onRequest)
            return;
        // Each way out has to clear this again: the dialog being hidden, open returning no dialog,
        // and a failed request. A path that forgets it leaves the buttons dead.
        _onRequest = true;
        request.Request(answer =>
        {
            if (open(answer) is { } dialog)
                dialog.onHidden += _ => _onRequest = false;
            else
                _onRequest = false;
        }, _ => _onRequest = false);
    }

    /// <summary>
    /// Not a mere question, since it also shows the toast: call it only in answer to a tap.
    /// </summary>
    static bool IsRefusedInTutorial()
    {
        if (TutorialManager.IsTutorial())
            UIToast.instance.ShowToast("チュートリアル中は使用できません");
        return TutorialManager.IsTutorial();
    }
}

/// <summary>Keeps its state while its page is switched off.</summary>
public sealed class UILeagueTransitionUIAnimation : UIAnimation
{
    /// <summary>
    /// PlayTransitionUIAnimation decides by isShow whether to play, so the base class gets no
    /// chance to act when the page goes off.
    /// </summary>
    protected override void OnDisable() { }
}
