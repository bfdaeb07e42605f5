/*
 * Shows one tournament section in one of two faces: the offer with rewards, entry conditions and
 * price, or the notice of a cancelled one. OnStart picks the section once and settles which face
 * is on; the other methods work on that same _section. CheckConditions writes three marks and the
 * entry button's text, and the click handlers read those widgets back rather than ask the rules
 * again. Entering goes from the click handler through a price dialog to Entry, whose response
 * leads to TellEntry and closes the dialog.
 */
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Shop;
using Kiv.Client.TeamEdit;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>A tournament in full, and the way into it. One that was cancelled tells what became of the fee.</summary>
public sealed class UIDialogTournamentEntryDetail : UIDialog<UIDialogTournamentEntryDetail, UIDialogTournamentEntryDetail.Argument>
{
    public sealed class Argument : UIArgument
    {
        /// <summary>Without one it is the section that the server was last asked about.</summary>
        public EcSectionInfoResponseEntity? SectionInfoEntity;
    }

    /// <summary>
    /// Further rewards are only counted: with 5 rewards there are two rows and the text "ほか 3点".
    /// </summary>
    const int ShownRewards = 2;

    WebBanner m_Banner = null!;
    CompositeToggle m_State = null!;
    Text m_Time = null!, m_RewardTitle = null!, m_MoreRewards = null!, m_Refund = null!;
    Text m_League = null!, m_Order = null!, m_Player = null!, m_Rule = null!, m_PriceTitle = null!, m_Price = null!, m_EntryText = null!;
    TournamentRewardRows m_Rewards = null!;
    CompositeToggle m_LeagueMark = null!, m_OrderMark = null!, m_PlayerMark = null!;
    ButtonFace m_EntryButton = null!;
    SceneObject m_Offer = null!, m_Cancelled = null!, m_Foot = null!;
    Selectable m_EditButton = null!, m_CheckButton = null!;

    /// <summary>
    /// Set in OnStart and not replaced afterwards, so a fresh answer from the server does not alter
    /// what an open dialog shows.
    /// </summary>
    EcSectionInfoResponseEntity _section = null!;

    /// <summary>
    /// Reads the marks as CheckConditions last left them. Call that first wherever the team may
    /// have changed.
    /// </summary>
    bool IsMet => m_LeagueMark.booleanValue && m_OrderMark.booleanValue && m_PlayerMark.booleanValue;
    static long Now => ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue);

    /// <summary>
    /// The marks do not follow the team data by themselves, so coming back from another screen has
    /// to evaluate them anew.
    /// </summary>
    public override void OnResume()
    {
        base.OnResume();
        UIHeader.instance.ShowHeader();
        UIFooter.instance.ShowFooter();
        CheckConditions();
    }

    protected override void OnStart()
    {
        // The section handed over wins over the last one fetched. An empty one stands in when
        // neither exists, so that the code below need not test for null.
        _section = Said.SectionInfoEntity ?? TournamentDataModel.EcSectionInfo.Value ?? new();
        m_Banner.Show(_section.PanelImageUrl);
        var isCancelled = _section.EcTeamStatusCode == eEcTeamStatusCode.CANCEL;
        m_Offer.SetActive(!isCancelled);
        m_Foot.SetActive(!isCancelled);
        m_Cancelled.SetActive(isCancelled);
        // Each tick renews only the state and the time text. The entry button keeps its look until
        // CheckConditions runs, which is why its click handler compares the clock once more.
        ApiTimeUtil.UtcNow.Subscribe(_ => ShowTime()).AddTo(this);
        if (isCancelled)
            TellOfRefund();
        else
            ShowOffer();
    }

    void ShowTime()
    {
        m_State.indexValue = (int)TournamentState.At(_section, Now);
        m_Time.Content = TournamentState.TimeText(_section, Now);
    }

    // ---- what there is to win, and what it takes

    void ShowOffer()
    {
        // The best band is the one with the lowest StartRanking, wherever it stands in the list.
        // An empty list gives null, which leads to "報酬なし" and no rewards.
        var top = _section.RewardList.MinBy(band => band.StartRanking);
        m_RewardTitle.Content = top is null ? "報酬なし" : $"{TournamentRewardItem.RankText(top, true)} 報酬";
        var rewards = top?.RewardList ?? [];
        m_Rewards.SetRewards(rewards.Take(ShownRewards));
        m_MoreRewards.Content = rewards.Count > ShownRewards ? $"ほか {rewards.Count - ShownRewards}点" : "";
        m_MoreRewards.Owner.SetActive(rewards.Count > ShownRewards);

        m_League.Content = TournamentRules.GetConditionLeagueText(_section.ConditionMinLeagueRankCode, _section.ConditionMaxLeagueRankCode);
        m_Order.Content = TournamentRules.GetConditionOrderText(_section);
        m_Player.Content = TournamentRules.GetConditionPlayerText(_section);
        m_Rule.Content = _section.Description;
        m_PriceTitle.Content = TournamentRules.GetPriceTitleText(_section);
        m_Price.Content = TournamentRules.GetPriceText(_section).Trim();
        m_EditButton.Interactable = _section.EcSectionStatusCode == eEcSectionStatusCode.OPEN || _section.IsSchedule();
        // Stays off until the formation has been fetched, because EnteredDeck reads what the model
        // holds. For a team without an entry (INVALID) no request is made, and the button remains
        // off.
        m_CheckButton.Interactable = false;
        if (_section.EcTeamStatusCode != eEcTeamStatusCode.INVALID)
            EcFormationInfoRequestPacket.Request(_section.SectionId, _ => m_CheckButton.Interactable = EnteredDeck is not null)
                .AddTo(this);
        CheckConditions();
    }

    /// <summary>
    /// Searched anew at each use, so it follows the model. A convention deck with FormationId -1
    /// does not count as entered, and neither does a null element.
    /// </summary>
    static TeamDeckResponseEntity? EnteredDeck =>
        TournamentDataModel.TeamDeckList.FirstOrDefault(deck => deck is { DeckCode: eDeckCode.CONVENTION, FormationId: not -1 });

    /// <summary>
    /// Brings marks, button text and button colour in line with the section, the team and the
    /// present time. IsMet below relies on the three marks having been written first.
    /// </summary>
    void CheckConditions()
    {
        m_LeagueMark.booleanValue = TournamentRules.CheckConditionLeagueRank(_section, TeamDataModel.TeamInfo.Value.LeagueRankCode.Value);
        m_OrderMark.booleanValue = TournamentRules.CheckConditionOrder(_section);
        m_PlayerMark.booleanValue = TournamentRules.CheckConditionPlayer(_section);
        var isEntered = _section.EcTeamStatusCode == eEcTeamStatusCode.ENTRY;
        // While entry is ahead or open the text offers to enter, or to enter again after an ENTRY.
        // Once EntryEndTime is reached, INVALID reads "受付終了" and any other status "エントリー済み". The
        // confirmation and the closing message build their sentences from this text.
        m_EntryText.Content = _section.IsSchedule() || Now < _section.EntryEndTime ? isEntered ? "再エントリー" : "エントリー"
            : _section.EcTeamStatusCode == eEcTeamStatusCode.INVALID ? "受付終了" : "エントリー済み";
        // Yellow needs all of it: conditions met, not merely scheduled, before the end, and a
        // status of ENTRY or INVALID. OnClickEntryButtonCallback tests the same things one by one
        // to name the reason, so change both together.
        var isPossible = IsMet && !_section.IsSchedule() && Now < _section.EntryEndTime
            && (isEntered || _section.EcTeamStatusCode == eEcTeamStatusCode.INVALID);
        m_EntryButton.kind = isPossible ? ButtonFace.Kind.Yellow : ButtonFace.Kind.Grey;
    }

    /// <summary>
    /// Takes the place of ShowOffer for a cancelled section. A free tournament has nothing to give
    /// back, so it gets a text without an amount.
    /// </summary>
    void TellOfRefund()
    {
        m_Refund.Content = _section.ConventionEntryFeeTypeCode == eConventionEntryFeeTypeCode.FREE
            ? "本大会は、参加費が無料となりますので\n返金等はございません。"
            : $"参加登録時にお支払いいただいた\n参加費 {TournamentRules.GetPriceText(_section).Trim()} は\n既にメールで返金しておりますので、ご確認ください。";
        // Marks the cancellation as read. UITournament.CheckCloseTournament picks cancelled
        // sections that are unread, so without this the dialog would open by itself again.
        TournamentResultReadData.SetRead(_section.SectionId, _section.ResultShowTime);
        TournamentResultReadData.Apply();
    }

    // ---- entering

    public void OnClickEntryButtonCallback()
    {
        var isEntered = _section.EcTeamStatusCode == eEcTeamStatusCode.ENTRY;
        // The order decides which reason the player gets: not begun, then closed, then conditions.
        // In the second test && binds before ||, so a status other than ENTRY and INVALID counts
        // as closed even before EntryEndTime, and the moment of EntryEndTime itself is already
        // closed.
        if (_section.IsSchedule())
            UIToast.instance.ShowToast("開催前です");
        else if (!isEntered && _section.EcTeamStatusCode != eEcTeamStatusCode.INVALID || Now >= _section.EntryEndTime)
            UIToast.instance.ShowToast("エントリーは締め切られました");
        else if (!IsMet)
            UIToast.instance.ShowToast("参加条件を満たしていません");
        else
            UIDialogPrice.Open(new()
            {
                Title = KivTextConstants.CheckTitle, Description = $"【大会用チーム】で\n{m_EntryText.Content}しますか？",
                PriceTitle = m_PriceTitle.Content, PriceBody = m_Price.Content, OnClickOk = Entry,
            });
    }

    /// <summary>
    /// A team that is already entered only sends its convention deck again. A first entry also asks
    /// for the tournament list, since that holds the team's status.
    /// </summary>
    void Entry()
    {
        if (_section.EcTeamStatusCode == eEcTeamStatusCode.ENTRY)
            EcFormationUpdateRequestPacket.Request(_section.SectionId, eDeckCode.CONVENTION, _ => TellEntry());
        else
            EcEntryRequestPacket.Request(_section.SectionId, eDeckCode.CONVENTION, _ =>
            {
                new EcListRequestPacket().Request();
                TellEntry();
            });
    }

    /// <summary>
    /// The dialog may be gone by the time the message is confirmed; OrNull then skips the Close.
    /// </summary>
    void TellEntry() =>
        UIDialogCommon.Tell(KivTextConstants.CheckTitle, $"【大会用チーム】で\n{m_EntryText.Content}しました", () => this.OrNull()?.Close());

    // ---- the buttons around it

    public void OnClickRewardButtonCallback() => UIDialogTournamentReward.Open(new() { SectionInfoEntity = _section });

    public void OnClickRuleButtonCallback() => OpenRules(_section);

    /// <summary>
    /// Static and given its section, so that UIDialogTournamentResult can show the same rules for
    /// its own.
    /// </summary>
    public static void OpenRules(EcSectionInfoResponseEntity section) => UIDialogInformation.Open(new()
    {
        KindCode = eInformationKindCode.USEARGUMENTVALUE, Title = section.Name,
        InfoItemDataList = [new("大会ルール", section.Description), new("補足事項", section.RuleDescription)],
    });

    public void OnClickConditionLeagueButtonCallback() => TellCondition("リーグ", "リーグランク", m_LeagueMark.booleanValue, m_League.Content);

    public void OnClickConditionOrderButtonCallback()
    {
        // A missing list is treated like an empty one: no order is asked for, and the text stays
        // empty.
        var cards = _section.ConditionFormationIdList ?? [];
        var list = cards.Count == 0 ? "" : "下記のいずれかのオーダーが条件です\n\n"
            + string.Join("\n", cards.Select(id => $"  {MasterDataModelUtility.GetFormationMasterById(id).FormationName}"));
        // Three cases: the condition is met; one of the listed orders is owned but not in use,
        // which leads to the team editor; or none is owned, which leads to the shop. Owning a
        // single one of them is enough for the second case.
        if (m_OrderMark.booleanValue)
            TellCondition("オーダー", "オーダー", true, list);
        else if (cards.Exists(TeamDataModel.TeamFormationDictionary.ContainsKey))
            AskCondition("参加条件のオーダーが異なります\n変更しますか？", KivTextConstants.Ok, EditTeam);
        else
            AskCondition("参加条件のオーダーがありません\nショップへ移動しますか？", "ショップ", () =>
            {
                Close();
                UIFooter.instance.PageMove(UIFooter.ePageMoveType.OrderCard);
            });

        void AskCondition(string question, string ok, Action yes) => UIDialogCommonScroll.Open(new()
        {
            Title = "オーダー条件", Description = list, ScrollBottomStr = question, OkText = ok, OnClickOk = yes, Alignment = AlignmentOf(list),
        });
    }

    public void OnClickConditionPlayerButtonCallback() =>
        TellCondition("選手", "選手", m_PlayerMark.booleanValue, TournamentRules.GetPlayerConditionMessage(_section));

    /// <summary>
    /// Exactly one of the two closing lines is filled, the plain one when the condition is met and
    /// the caution when it is not.
    /// </summary>
    static void TellCondition(string title, string asked, bool isMet, string text) => UIDialogCommonScroll.Open(new()
    {
        Title = $"{title}条件", Description = text, Buttons = UIDialogCommon.eButtons.Single, Alignment = AlignmentOf(text),
        ScrollBottomStr = isMet ? $"参加条件の{asked}を満たしています" : "", CautionStr = isMet ? "" : $"参加条件の{asked}を満たしていません",
    });

    /// <summary>
    /// Text of several lines reads as a list and is set to the left; a single line is centred.
    /// </summary>
    static Alignment AlignmentOf(string text) => text.Contains('\n') ? Alignment.MiddleLeft : Alignment.MiddleCenter;

    public void OnClickTeamEditButtonCallback() => UIDialogCommon.Ask(KivTextConstants.CheckTitle, "チーム編成に移動します", EditTeam);

    public void OnClickTeamCheckButtonCallback()
    {
        // Looks the deck up again instead of trusting the button's state. The player lists are
        // copied into new ones, so the order dialog does not hold the model's own lists.
        if (EnteredDeck is { } deck)
            UIDialogTeamOrder.Open(new()
            {
                TeamDeck = deck, FielderTeamPlayerList = [.. TournamentDataModel.FielderTeamPlayerList],
                PitcherTeamPlayerList = [.. TournamentDataModel.PitcherTeamPlayerList],
            });
        else
            UIToast.instance.ShowToast("エントリーされていません");
    }

    /// <summary>The editor sets the chosen deck back when it is left.</summary>
    static void EditTeam()
    {
        var chosen = TeamDataModel.TeamInfo.Value.Deck;
        // Has to be read before the next line overwrites it, because the editor gets it as
        // OriginDeckId to return to.
        var before = chosen.Value;
        chosen.Value = (int)eDeckCode.CONVENTION;
        UIInteractionManager.HideIntraction();
        UIManager.ReqScreen<UIScreenTeamEdit>(new UIScreenTeamEdit.Argument { DeckNotChange = true, OriginDeckId = before });
    }
}
