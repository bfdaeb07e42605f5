/*
 * Lists the team's cards so that one can be picked to leave for a stock card. OnStart chooses the
 * deck and calls Fill for the starting, reserve and farm groups, and pitchers have no reserve
 * group. Fill clones the rows and collects their cards in _displayTeamPlayerList. A tap opens the
 * card's detail with that list, from where the exchange goes on. If the same person is in the team
 * already, just that row can be tapped, and the list scrolls to it.
 */
using Kiv.Client.Data;
using Kiv.Client.TeamEdit;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>A row of the team from which a card is chosen.</summary>
public sealed class SelectablePlayer : Component
{
    public SceneObject m_SameMark = null!, m_Shade = null!;

    public Action? onClick { get; set; }

    /// <summary>
    /// Rows that may not be chosen have no onClick, so a tap on them has no effect.
    /// </summary>
    public void OnClickSelect() => onClick?.Invoke();
}

/// <summary>The team, to choose the card that makes room for one from the stock.</summary>
public sealed class UIDialogPlayerSelect : UIDialog<UIDialogPlayerSelect, UIDialogPlayerSelect.Argument>
{
    public sealed class Argument : UIArgument
    {
        public TeamStockPlayerResponseEntity registionPlayerData = new();
        /// <summary>The same person is in the team already: this card has to go.</summary>
        public PlayerResponseEntity? changeTargetPlayerMaster;
    }

    public SelectablePlayer m_Row = null!;
    public SceneObject m_Starting = null!, m_Reserve = null!, m_Farm = null!, m_ReserveGroup = null!;
    public Text m_Note = null!, farmCountText = null!;
    public CompositeToggle panelActiveToggle = null!;
    ScrollView m_Scroll = null!;

    /// <summary>
    /// Holds the cards of the rows in the order shown, without empty places. The detail dialog gets
    /// it together with an index, so it must keep step with the rows.
    /// </summary>
    readonly List<TeamPlayerResponseEntity> _displayTeamPlayerList = [];
    RectTransform? _same;

    protected override void OnStart()
    {
        var isFielder = MasterDataModelUtility.GetPlayerMasterById(Said.registionPlayerData.PlayerId).FieldCode != eFieldCode.PITCHER;
        panelActiveToggle.booleanValue = !isFielder;
        m_Note.Content = Said.changeTargetPlayerMaster != null
            ? "同じ選手がチームに登録されています。\nこの選手と入れ替えてください。"
            : "ファームに空きがありません。\n入れ替える選手を選んでください。";
        m_ReserveGroup.SetActive(isFielder);

        // While a lineup is being edited, the deck open in the editor is shown, which need not be
        // the team's current one.
        var current = UIManager.currentScreen?.Name == "UIScreenTeamEdit"
            ? TeamEditDataModel.Instance.CurrentDeck.Value
            : TeamDataModel.TeamInfo.Value.Deck.Value;
        if (TeamRegistration.Deck(current) is not { } deck)
            return;
        var design = MasterDataModel.GameDesign.OthersGameDesign;
        var farm = isFielder ? deck.FielderFarmUniquePlayerIdList : deck.PitcherFarmUniquePlayerIdList;
        farmCountText.Content = $"<color=#E6B905>{farm.Count}</color> / {(isFielder ? design.FielderFarmCount : design.PitcherFarmCount)}";
        Fill(m_Starting, isFielder ? deck.startingFielderIdList : deck.startingPitcherIdList, isFielder, isStarting: true);
        if (isFielder)
            Fill(m_Reserve, deck.reserveFielderIdList, isFielder, isStarting: false);
        Fill(m_Farm, farm, isFielder, isStarting: false);
        // This has to wait until all groups are filled, because rows added later would change the
        // height of the content.
        if (_same is not null)
            ScrollTo(_same);
    }

    /// <summary>The only one who can be chosen may stand far below.</summary>
    void ScrollTo(RectTransform row)
    {
        // The rows were cloned just now, so the layout must run before their positions can be
        // measured.
        Game.Current.Layout.RunNow();
        var below = Centre(m_Scroll.Viewport) - Centre(row);
        // A viewport centre at 400 and a row centre at -300 give 700. With content 1500 high and a
        // viewport of 800 the limit is also 700, so the list moves by 700. A row above the centre
        // gives a negative value and the list stays at 0. The inner Max keeps the upper limit from
        // falling below 0, for which Clamp would throw.
        m_Scroll.ContentPosition = new(0, Math.Clamp(below, 0, Math.Max(0, m_Scroll.Content!.Height - m_Scroll.Viewport.Height)));

        static float Centre(RectTransform at) => at.ToWorldPoint(at.Rect.Center).Y;
    }

    void Fill(SceneObject parent, List<long> ids, bool isFielder, bool isStarting)
    {
        for (var i = 0; i < ids.Count; i++)
        {
            // An empty place has nobody who could leave it.
            if (TeamRegistration.Cards(isFielder).FirstOrDefault(own => own.UniquePlayerId == ids[i]) is not { PlayerId: not -1 } card)
                continue;
            var row = m_Row.Clone(parent);
            row.Owner.SetActive(true);
            // The index counts skipped places too: if the third starting place is empty, the next
            // card still gets 3. Reserve and farm cards get -1.
            row.GetComponent<UITeamDataPlayerPresenter>()!.SetPlayerData(ids[i], isFielder, isStarting ? i : -1);
            _displayTeamPlayerList.Add(card);
            // PlayerKnowledgeId is compared instead of PlayerId, so a different card of the same
            // person matches as well.
            var isSame = Said.changeTargetPlayerMaster is { } same
                && MasterDataModelUtility.GetPlayerMasterById(card.PlayerId).PlayerKnowledgeId == same.PlayerKnowledgeId;
            if (isSame)
                _same = row.Rect;
            row.m_SameMark.SetActive(isSame);
            row.m_Shade.SetActive(Said.changeTargetPlayerMaster != null && !isSame);
            if (isSame || Said.changeTargetPlayerMaster == null)
                row.onClick = () => OpenDetail(card);
        }
    }

    /// <summary>
    /// Flicking is off when the card to leave is fixed, since it would lead to cards that may not
    /// be chosen.
    /// </summary>
    void OpenDetail(TeamPlayerResponseEntity card) => UIDialogPlayerDetail.Open(new()
    {
        playerMasterId = card.PlayerId, parts = UIDialogPlayerDetail.eParts.ForRegist, registionPlayerData = Said.registionPlayerData,
        teamPlayerList = _displayTeamPlayerList, curPlayerIndex = _displayTeamPlayerList.IndexOf(card),
        IsFlickable = Said.changeTargetPlayerMaster == null,
    });
}
