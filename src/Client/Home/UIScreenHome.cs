using System.Collections;
using System.Globalization;
using Kiv.Client.Assets;
using Kiv.Client.Club;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Shop;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>The six pages between which the player lives. Everything else opens over them or returns to them.</summary>
public sealed partial class UIScreenHome : HomePager
{
    public enum ePageId { Unknown = -1, Shop, Team, League, Clan, Transfers, Tournament }

    public sealed class UIScreenHomeArgument : Argument
    {
        public ePageId PageId { get => (ePageId)Page; set => Page = (int)value; }
    }

    static readonly TimeSpan ShopCheckInterval = TimeSpan.FromSeconds(60), ClockCorrection = TimeSpan.FromMinutes(5);

    /// <summary>The notice of each page; the league's comes after the login bonuses.</summary>
    static readonly Dictionary<ePageId, PlacementTypeCode> Notices = new()
    {
        [ePageId.Shop] = PlacementTypeCode.SHOP, [ePageId.Team] = PlacementTypeCode.TEAM, [ePageId.Clan] = PlacementTypeCode.CLUB,
        [ePageId.Transfers] = PlacementTypeCode.TRANS, [ePageId.Tournament] = PlacementTypeCode.CONVENTION,
    };

    /// <summary>Templates in the order of the pages.</summary>
    public string[] pageObjectList = [];
    public SceneObject m_Parent = null!;
    public ScrollSnap scrollSnap = null!;
    public Image m_Ground = null!;

    readonly List<SceneObject> _pageList = [];
    readonly ePageId _mainPageId = ePageId.League;
    bool _isUpdateShopLastCheckDateTime;

    UILeague? League => _pageList.ElementAtOrDefault((int)ePageId.League)?.GetComponent<UILeague>();

    public void MovePage(ePageId pageId, bool immediately)
    {
        scrollSnap.SetSnapTarget(_pageList[(int)pageId].Rect, immediately);
        if (immediately)
        {
            // Nothing will come to rest that could tell of it.
            OnMovePageEffect(pageId);
            OnMovePageComplete(pageId);
        }
        BeginLesson(pageId);
    }

    public override void MovePage(int page, bool immediately)
    {
        // The footer is there a moment before the pages.
        if (page < _pageList.Count)
            MovePage((ePageId)page, immediately);
    }

    public override void OnResume()
    {
        base.OnResume();
        UIHeader.instance.ShowHeader();
        UIFooter.instance.ShowFooter();
        PageIndex.OnNext(PageIndex.Value);
        UIInteractionManager.SetScreenHome(this);
        PlayMusic((ePageId)PageIndex.Value, 0);
        // The lesson ended elsewhere; the next one begins in the league.
        if (TutorialManager.IsTutorial() && child is null)
            MovePage(_mainPageId, true);
    }

    protected override void OnStart() => StartRoutine(Open());

    protected override void OnUpdate()
    {
        if (child is not null || !Game.Current.Events.IsEscapeReleased || UIBarrier.instance.isBlocking)
            return;
        // What is open on a page closes first.
        if (Owner.GetComponentInChildren<UIPopupMenuChat>() is { } menu)
            menu.Close(true);
        else
            UIDialogCommon.AskToQuit();
    }

    // ---- the way in

    IEnumerator Open()
    {
        while (UIManager.currentScreen is { isTransiting: true })
            yield return null;
        if (!TutorialManager.IsTutorial() && SeasonResultDataModel.seasonResultEntity is { Season: > 0 })
        {
            SoundManager.Instance?.StopBgm();
            yield return StartRoutine(WhileOpen(UIManager.ReqDialog<UIDialogSeasonResult>()));
        }
        UIInteractionManager.ReqInteraction(UIInteractionManager.eInteraction.Header, UIInteractionManager.eType.Home);
        UIInteractionManager.ReqInteraction(UIInteractionManager.eInteraction.Footer, UIInteractionManager.eType.Home);
        UIInteractionManager.SetScreenHome(this);
        yield return null;
        for (var i = 0; i < pageObjectList.Length; i++)
        {
            AddPage(i);
            yield return null;
        }
        Initialize();
        yield return null;
        PlayMusic((ePageId)scrollSnap.snapIndex, 0);
        if (!TutorialManager.IsTutorial())
            new EcListRequestPacket().Request();
        yield return StartRoutine(CheckLoginBonus());
        if (!TutorialManager.IsTutorial() && scrollSnap.snapIndex == (int)ePageId.League)
            ShowNotice(PlacementTypeCode.LEAGUE);
    }

    /// <summary>The clock was put back, and the server has moved everything that lies ahead.</summary>
    static void AskForTimes()
    {
        new HomeRequestPacket { isQuiet = true }.Request();
        new StockInfoRequestPacket { isQuiet = true }.Request();
        new TransferInfoRequestPacket { isQuiet = true }.Request();
    }

    /// <summary>The pages lie side by side, the league's at the origin.</summary>
    void AddPage(int i)
    {
        var page = Game.Current.Templates.PrototypeOf(pageObjectList[i]).Clone();
        if (page.GetComponent<UILeague>() is { } league)
            league.stadiumImage = m_Ground;
        page.SetParent(m_Parent, false);
        page.Rect.LocalPosition = new(page.Rect.Width * (i - pageObjectList.Length / 2 + 1), 0);
        _pageList.Add(page);
    }

    void Initialize()
    {
        MovePage(argument is Argument { Page: >= 0 and var asked } ? (ePageId)asked : _mainPageId, true);
        PageIndex.Pairwise().Subscribe(page =>
        {
            // Whoever came while the player was looking is known, too.
            if (page.Previous == (int)ePageId.Shop)
                UpdateShopLastCheckDateTime();
            OnPageChanged((ePageId)page.Current);
        }).AddTo(this);
        // The first page is an arrival as well.
        scrollSnap.WatchEachFrame(snap => snap.snapIndex).Subscribe(index =>
        {
            if (index != (int)ePageId.League)
                League?.PlayTransitionUIAnimation(false);
            PageIndex.Value = index;
        }).AddTo(this);
        ApiTimeUtil.UtcNow.Pairwise().Where(time => time.Current < time.Previous - ClockCorrection)
            .Subscribe(_ => AskForTimes()).AddTo(this);
        scrollSnap.WatchEachFrame(snap => snap.isSnapping).Where(moves => !moves).Skip(1).Subscribe(_ =>
        {
            OnMovePageEffect((ePageId)scrollSnap.snapIndex);
            if (child is null)
                OnMovePageComplete((ePageId)scrollSnap.snapIndex);
        }).AddTo(this);
    }

    /// <summary>One after the other, each until the player closes it.</summary>
    IEnumerator CheckLoginBonus()
    {
        if (TutorialManager.IsTutorial())
            yield break;
        foreach (var bonus in LoginBonusModel.Untold())
        {
            var path = bonus switch
            {
                { LoginBonusTypeCode: eLoginBonusTypeCode.Season } => "UI/UIDialogLoginBonus",
                EventLoginBonusResponseEntity special => $"UI/UIDialogSpecialLoginBonus{special.GraphicId}",
                _ => "",
            };
            if (Game.Current.Templates.Contains(path))
                yield return StartRoutine(WhileOpen(UIManager.ReqDialog<UIDialog>(path,
                    new UIDialogLoginBonusBase.Argument { LoginBonusEntity = bonus })));
        }
    }

    static IEnumerator WhileOpen(UIDialog? dialog)
    {
        while (dialog.OrNull() is { } open && (open.isTransiting || open.isShow))
            yield return null;
    }

    // ---- what a page does when it is turned to, and when it has come to rest

    void OnPageChanged(ePageId pageId)
    {
        PlayMusic(pageId, KivUtilityConstants.BgmPlayCrossFadeTime);
        switch (pageId)
        {
            case ePageId.Shop:
                UpdateShopLastCheckDateTime();
                UIFooter.instance.UpdateUnreadIcon(FooterIcon.eFooterType.Shop, false, 0);
                break;
            case ePageId.Clan:
                new SimpleTeamInfoRequestPacket().Request();
                break;
            case ePageId.Transfers:
                new TransferInfoRequestPacket().Request(_ => TransferDataModel.IsChangeUI.OnNext(Unit.Default));
                break;
            case ePageId.Tournament:
                new EcListRequestPacket().Request(_ => _pageList[(int)ePageId.Tournament].GetComponent<UITournament>()?.OnEnableUI())
                    .AddTo(this);
                break;
        }
    }

    void OnMovePageEffect(ePageId pageId)
    {
        if (pageId == ePageId.League)
            League?.PlayTransitionUIAnimation(true);
        // Also when a dialog has opened on the way, or nobody would do it.
        if (pageId == ePageId.Clan)
            _pageList[(int)pageId].GetComponent<UIClan>()?.ClearBarrier();
        else if (pageId == ePageId.Transfers)
            _pageList[(int)pageId].GetComponent<UITransfers>()?.ClearBarrier();
    }

    void OnMovePageComplete(ePageId pageId)
    {
        // They would lie over the lesson.
        if (TutorialManager.IsTutorial())
            return;
        UIDialogGuide.CreateDialogIfNeed((int)pageId);
        if (Notices.TryGetValue(pageId, out var notice))
            ShowNotice(notice);
    }

    /// <summary>Once, if the page has one that the player has not seen. It comes up with its picture or not at all.</summary>
    void ShowNotice(PlacementTypeCode type)
    {
        var page = scrollSnap.snapIndex;
        if (TeamDataModel.GetPlacement(type) is { IsShowed: false, PlacementUrl: { Length: > 0 } url })
            LoadAssetFile.LoadTextureAsync(url, picture =>
            {
                // It may have gone to rest meanwhile.
                if (picture is not null && this != null && IsActiveAndEnabled)
                    StartRoutine(OpenNotice(type, page));
            });
    }

    IEnumerator OpenNotice(PlacementTypeCode type, int page)
    {
        // The page explains itself first.
        while (child is UIDialogGuide)
            yield return null;
        if (scrollSnap.snapIndex != page || child is not null || TeamDataModel.GetPlacement(type) is not { IsShowed: false })
            yield break;
        // Refused, it comes another time.
        if (UIDialogPlacement.Open(new() { callType = type }) is null)
            yield break;
        TeamDataModel.OverWritePlacementIsShowed(type);
        new PlacementRequestPacket((int)type) { isQuiet = true }.Request();
    }

    static void PlayMusic(ePageId pageId, float fadeTime) =>
        SoundManager.Instance?.Play(pageId == ePageId.Tournament ? BgmType.eBgmType.TournamentTop : BgmType.eBgmType.MainMenu, fadeTime);

    /// <summary>Written once a minute at most.</summary>
    void UpdateShopLastCheckDateTime()
    {
        if (_isUpdateShopLastCheckDateTime)
            return;
        _isUpdateShopLastCheckDateTime = true;
        Preferences.SetString(
            KivPrefsConstants.ShopLastCheckDateTime,
            ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue).ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
        Observable.Timer(ShopCheckInterval).Subscribe(_ => _isUpdateShopLastCheckDateTime = false).AddTo(this);
    }
}
