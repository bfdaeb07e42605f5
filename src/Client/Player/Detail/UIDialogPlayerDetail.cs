/*
 * Runs the detail dialog of a card. OnStart puts a ShownCard over the argument, loads the first
 * card and fills the views through ShowCard and ShowSeason. Flicks and keys meet in Page, which
 * starts ChangePage; that turns the page and has ShowNext move the ShownCard and fill the views
 * again. Said is shared with the ShownCard, which writes ids, parts and prices into it, so Move
 * has to run before ShowCard. _isPaging lets one page turn run at a time.
 */
using System.Collections;
using Kiv.Client.Data;
using Kiv.Client.Shop;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>Everything about one card, and a way to the next one of the list that it was opened from.</summary>
public sealed class UIDialogPlayerDetail : UIDialog<UIDialogPlayerDetail, UIDialogPlayerDetail.UIDialogPlayerDitailArgument>
{
    /// <summary>From where the card is looked at; it decides what stands below its data.</summary>
    public enum eParts
    {
        ForStock, ForShop, ForRegist, ForAlbum, ForBuying, ForSelling, ForTransfer, ForDefault, TradeInClub, ForExpire, TradeDetailInClub,
        ForTournament,
        ForTraining, ForPackAgent, ForAgentPlayerList,
    }

    /// <summary>The card, and the list to page through. The dialog reads it a frame after it was asked for.</summary>
    public sealed class UIDialogPlayerDitailArgument : UIArgument
    {
        /// <summary>-1 is the own team.</summary>
        public int teamId = -1;
        public int playerMasterId;
        public long UniquePlayerId;
        public TeamStockPlayerResponseEntity? registionPlayerData;
        public eBattingOrderCode battingOrderCode = eBattingOrderCode.INVALID;
        public AgentPlayerResponseEntity? agentPlayer;
        public eParts parts;

        public string? transferText;
        /// <summary>
        /// ShownCard overwrites these while it leafs through the market.
        /// </summary>
        public int transferSlotId, transferTeamId, transferPrice;

        /// <summary>For cards that no record describes.</summary>
        public List<int>? skillIdList, combinationIdList;

        public List<TeamStockPlayerResponseEntity>? teamStockPlayerList;
        public List<AgentPlayerResponseEntity>? listupPlayerList;
        public List<PlayerResponseEntity>? legendAgentPlayerList;
        public List<TeamPlayerResponseEntity>? teamPlayerList;
        public List<PlayerResponseEntity>? agentPlayerList;
        /// <summary>
        /// Only the starting point: ShownCard copies it when it is built and counts on by itself.
        /// </summary>
        public int curPlayerIndex;
        public bool IsFlickable;

        public eLegendAgentCardCategoryCode legendAgentCardCategoryCode = eLegendAgentCardCategoryCode.NORMAL;
        public bool legendAgentCanNotBuy, isShowAllSkill, isForExpire;

        /// <summary>The table of seasons marks those in which the card suits this place.</summary>
        public MatchSlot? matchStockPlayerSlot;
        /// <summary>The card is only looked at, while its release waits for a yes.</summary>
        public bool isConfirming;
        /// <summary>What the list was opened for from which the card comes.</summary>
        public UIDialogStockPlayer.eCallType callType;

        /// <summary>Another season can be chosen, which changes the lineup only for trying out.</summary>
        public bool isSimulationMode;
        /// <summary>
        /// Gets the chosen season and the unique id of the team card.
        /// </summary>
        public Action<int, long>? actionChangeSeasonCallback;
        /// <summary>
        /// Called on closing, but only in simulation mode.
        /// </summary>
        public Action? actionDialogCloseCallback;
    }

    Text m_Title = null!, m_SeasonText = null!;
    PlayerSummaryPresenter m_Summary = null!;
    PlayerGaugeListPresenter m_Gauges = null!;
    PositionMatchPresenter m_Positions = null!;
    OrderMatchPresenter m_Order = null!;
    SkillList m_Skills = null!;
    CombinationList m_Combinations = null!;
    SceneObject m_SkillNote = null!, m_NoCombinations = null!, m_CombinationNote = null!, m_NotOwned = null!, m_Arrows = null!,
        m_SkillHint = null!, m_CombinationHint = null!;
    ButtonFace m_SeasonButton = null!;
    ScrollView m_Scroll = null!;
    PlayerDetailContentsCreate m_Contents = null!;
    List<UIAnimation> m_Pages = [];
    SceneObject m_PositionRow = null!;
    List<AtlasImage> m_PositionIcons = [];

    ShownCard _card = null!;
    /// <summary>
    /// Counts from 1, while the gauges count from 0.
    /// </summary>
    int _season = 1;
    bool _isPaging;

    /// <summary>Closes the dialog, for those who took its card away.</summary>
    public static Action? registClearOn => UIManager.FirstOpen<UIDialogPlayerDetail>() is { } open ? open.OnCloseCallback : null;

    /// <summary>A scout's list: what it shows may come, and need not.</summary>
    bool IsOffer => Said is { parts: eParts.ForShop or eParts.ForPackAgent, agentPlayer: null };

    protected override void OnStart()
    {
        _card = new(Said);
        // An offset of 0 loads the card without a step. If there is none, the dialog closes before
        // a view is filled or the guide starts.
        if (!_card.Move(0))
        {
            OnCloseCallback();
            return;
        }
        // Set once for the whole dialog. Leafing may switch the parts between ForBuying and
        // ForTransfer, but those share a title.
        m_Title.Content = Said.parts switch
        {
            eParts.ForAlbum or eParts.ForAgentPlayerList => "選手カード",
            eParts.ForTraining => "トレーニングメニュー",
            _ => "選手カード詳細",
        };
        m_Arrows.SetActive(Said.IsFlickable);
        // The note gives way while a skill is pressed and returns on release, if the card is an
        // offer.
        m_Skills.onPress = isPressed => m_SkillNote.SetActive(!isPressed && IsOffer);
        m_Combinations.onPress = isPressed => m_CombinationNote.SetActive(!isPressed && IsOffer && _card.Combinations.Count > 0);
        ShowCard();
        ShowSeason(_card.TeamCard?.Season ?? 1, isMoving: false);
        StartRoutine(Guide());
    }

    public override void OnCloseCallback()
    {
        if (Said.isSimulationMode)
            Said.actionDialogCloseCallback?.Invoke();
        base.OnCloseCallback();
    }

    // ---- the card

    void ShowCard()
    {
        var (master, isMyTeam) = (_card.Master, _card.IsMyTeam);
        // The stock card goes before the team card, the same order in which ShownCard picks skills
        // and combinations.
        if (_card.StockCard is { } stock)
            m_Summary.SetPlayerData(master, stock, isMyTeam);
        else if (_card.TeamCard is { } card)
            m_Summary.SetPlayerData(master, card, Said.battingOrderCode, isMyTeam, false, false, false);
        else
            m_Summary.SetPlayerData(master, true, null, false, false);
        m_NotOwned.SetActive(!_card.IsKnown);
        // Comes after SetPlayerData, so that the summary's own filling cannot replace the
        // anonymous picture.
        if (!_card.IsKnown)
            m_Summary.SetPlayerImage(_card.AnonymousPicture);

        m_Order.Initialize(master);
        m_Positions.SetPositionMatchData(master);
        ShowPositions(master);

        // For ForShop and ForPackAgent, skills whose distribution is not NORMAL are dropped,
        // unless isShowAllSkill is set or the shop data gives the card's category LIMIT_INCLUDE.
        // Combinations are not filtered.
        m_Skills.Show([.. _card.Skills.Select(MasterDataModelUtility.GetSkillMasterById).Where(CanBeLearned)]);
        m_Combinations.Show([.. _card.Combinations.Select(MasterDataModelUtility.GetCombinationMasterById)]);
        m_NoCombinations.SetActive(_card.Combinations.Count == 0);
        m_CombinationHint.SetActive(_card.Combinations.Count > 0);
        m_SkillNote.SetActive(IsOffer);
        m_CombinationNote.SetActive(IsOffer && _card.Combinations.Count > 0);

        // Built anew for each card, since Move may have changed the parts, ids and price in Said.
        // CreateContents then keeps or replaces the block.
        m_Contents.CreateContents(new(Said.parts, master)
        {
            stockPlayerData = _card.StockCard, agentPlayer = Said.agentPlayer, playerData = _card.TeamCard,
            albumPlayerData = _card.AlbumRecord, registionPlayerData = Said.registionPlayerData, transferSlotId = Said.transferSlotId,
            uniquePlayerId = Said.UniquePlayerId, transferPrice = Said.transferPrice, transferTeamId = Said.transferTeamId,
            transferText = Said.transferText, legendAgentCardCategoryCode = Said.legendAgentCardCategoryCode,
            legendAgentCanNotBuy = Said.legendAgentCanNotBuy, isForExpire = Said.isForExpire, callType = Said.callType,
            isMyTeam = isMyTeam, isConfirming = Said.isConfirming,
        });
    }

    /// <summary>The positions that the card plays best, in words.</summary>
    void ShowPositions(PlayerResponseEntity master)
    {
        // Best match first; equal matches keep the order of the map, as the sort is stable. DH is
        // not left out here, unlike on the picture of the field.
        var played = master.PositionMatchMap.Values
            .Where(match => match.ParameterMatchCode > eParameterMatchCode.BEGINNER)
            .OrderByDescending(match => match.ParameterMatchCode).ToList();
        m_PositionRow.SetActive(_card.IsFielder);
        // Spare icons are hidden, and positions beyond the last icon are dropped: with 3 icons and
        // 5 positions, the best 3 appear.
        for (var i = 0; i < m_PositionIcons.Count; i++)
        {
            m_PositionIcons[i].Owner.SetActive(i < played.Count);
            if (i < played.Count)
                m_PositionIcons[i].spriteName = ConvertFromDefine.GetFielderSpriteName(played[i].PositionCode) ?? "";
        }
    }

    /// <summary>Not every scout can teach the skills that only some cards get.</summary>
    bool CanBeLearned(SkillResponseEntity skill) =>
        Said.isShowAllSkill || Said.parts is not (eParts.ForShop or eParts.ForPackAgent)
        || skill.SkillDistributionKindCode == eSkillDistributionKindCode.NORMAL
        || ShopDataModel.LegendAgentSkillLearnScopeTypeCodeDic.TryGetValue(Said.legendAgentCardCategoryCode, out var scope)
            && scope == eSkillLearnScopeTypeCode.LIMIT_INCLUDE;

    // ---- seasons

    void ShowSeason(int season, bool isMoving)
    {
        _season = season;
        m_SeasonText.Content = $"{season}シーズン目の能力";
        // The Season face tells that the season shown is not the card's origin season. Without a
        // team card the button stays yellow.
        m_SeasonButton.kind = _card.TeamCard is { } card && card.GetOriginSeason() != season ? ButtonFace.Kind.Season
            : ButtonFace.Kind.Yellow;
        // The gauges count seasons from 0, so season 1 is passed as 0.
        m_Gauges.Show(_card.Master, season - 1, isMoving);
    }

    /// <summary>
    /// Outside simulation mode OnChoose is null, so a choice there has no way back into this
    /// dialog.
    /// </summary>
    public void OnClickSeasons() => UIDialogSeasonData.Open(new()
    {
        Master = _card.Master, IsMyTeam = _card.IsMyTeam, OwnSeason = _card.TeamCard?.GetOriginSeason() ?? 1, ShownSeason = _season,
        Slot = Said.matchStockPlayerSlot, OnChoose = Said.isSimulationMode ? SeasonSelectBtnCallback : null,
    });

    void SeasonSelectBtnCallback(int season)
    {
        ShowSeason(season, isMoving: true);
        // ShowSeason only changes this view; the opener learns of the choice through the callback,
        // which needs a team card to name.
        if (_card.TeamCard is { } card)
            Said.actionChangeSeasonCallback?.Invoke(season, card.UniquePlayerId);
    }

    public void OnBigCharaImagePopupOpenCallBack() => UIDialogPlayerBigImage.Show(m_Summary);

    // ---- leafing

    public void OnFlickCallBack(FlickTrigger.eDirection direction)
    {
        // A flick to the left pulls in the next card, so it steps forward just as the right key
        // does.
        if (direction == FlickTrigger.eDirection.Left)
            Page(1);
        else if (direction == FlickTrigger.eDirection.Right)
            Page(-1);
    }

    public void Page(int offset)
    {
        // A request during a page turn is dropped, not queued.
        if (Said.IsFlickable && !_isPaging)
            StartRoutine(ChangePage(offset));
    }

    protected override void OnUpdate()
    {
        // Keys must not turn pages behind a child dialog or while the barrier blocks.
        if (child != null || UIBarrier.instance.isBlocking)
            return;
        if (Game.Current.Events.IsPressed(Key.Right))
            Page(1);
        else if (Game.Current.Events.IsPressed(Key.Left))
            Page(-1);
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        // Repeated in each late update, so the skills follow the scroll view and the hint follows
        // IsDescribed without a call from elsewhere.
        m_Skills.FitInto(m_Scroll);
        m_SkillHint.SetActive(!m_Skills.IsDescribed);
    }

    IEnumerator ChangePage(int offset)
    {
        // Set before the condition is added, which would otherwise be met at once.
        _isPaging = true;
        // Met when the turn ends or the dialog is gone. Without the null check, a dialog destroyed
        // in mid-turn could leave the condition unmet.
        UIBarrier.instance.AddCondition("UIDialogPlayerDetail.Page", () => this == null || !_isPaging);
        try
        {
            // ShowNext is handed over as a callback, so PageTurn decides at which moment the card
            // changes.
            yield return StartRoutine(PageTurn.Run(m_Pages, offset, () => ShowNext(offset)));
        }
        finally
        {
            // Stands in finally, so that an exception during the turn does not lock paging.
            _isPaging = false;
        }
    }

    void ShowNext(int offset)
    {
        // The next card starts at the top, and movement left from the last one must not scroll it
        // away.
        m_Scroll.StopMovement();
        m_Scroll.ContentPosition = default;
        // Comes first, because the lines below read what it changes in _card and Said.
        _card.Move(offset);
        ShowCard();
        ShowSeason(_card.TeamCard?.Season ?? 1, isMoving: true);
        // For a stock list, Move has just written the new card's id into Said, so leafing to a
        // card removes its entry from NewStockManager.
        if (NewStockManager.Instance.HaveCheck(Said.UniquePlayerId))
            NewStockManager.Instance.NewPlayerDelete(Said.UniquePlayerId);
    }

    // ---- the tutorial

    /// <summary>The lesson about the stock ends with a card's way into the team.</summary>
    IEnumerator Guide()
    {
        yield return null;
        // Goes on only in STEP2 and with a ForStockPresenter as block, since its registration
        // button is what the mask needs.
        if (!TutorialManager.IsTutorialStep(eTutorialStepCode.STEP2) || m_Contents.contents is not ForStockPresenter block)
            yield break;
        // The null check also ends this condition if the dialog goes away during its transition.
        // The button's Rect is handed over only after the transition.
        UIBarrier.instance.AddCondition("tutorial", () => this == null || !isTransiting);
        yield return new WaitWhile(() => isTransiting);
        TutorialManager.Instance?.TutorialTextProcessing(eTutorialId.Text2_4, true, new UIDialogTutorialText.Argument.Mask
        {
            MaskTransform = block.registrationButton.Rect, OnMaskButton = RegistrationTutrialPlayer,
        });
    }

    /// <summary>
    /// Called by the masked button. Only a stock card can start a registration; with another kind
    /// nothing happens.
    /// </summary>
    public void RegistrationTutrialPlayer()
    {
        if (_card.StockCard is { } card)
            TeamRegistration.Begin(card);
    }
}
