/*
 * Keeps five groups of player rows in step with the deck in use. Each new deck value runs
 * CreateDeckList, which hands every group to CreateList; there rows are added as needed, and those
 * whose player changed go out and come back one after another on timers. The timers are kept per
 * group, so that a later redraw can cancel the earlier one, and _shown tells which rows can be
 * filled without animation.
 */
using Kiv.Client.Data;
using Kiv.Client.Matches;

namespace Kiv.Client.TeamEdit;

/// <summary>The players of the deck in use, in five groups.</summary>
public sealed class UITeamDataPlayerListPresenter : Component
{
    const string CountText = "<color=#E6B905>{0}</color> / {1}";

    public SceneObject playerPrefab = null!, nonFarmFilderPrefab = null!, nonFarmPitcherPrefab = null!;
    public Text farmFielderCountText = null!, farmPitcherCountText = null!;
    public SceneObject startingFielderTransfom = null!, startingPitcherTransfom = null!, subFielderTransfom = null!;
    public SceneObject farmFielderTransfom = null!, farmPitcherTransfom = null!;

    /// <summary>Seconds from one row to the next, and from a row's leaving to its return.</summary>
    public float hideDelay = 0.1f, showDelay = 0.5f;

    readonly List<SceneObject> _startingFielderList = [], _startingPitcherList = [], _subFielderList = [], _farmFielderList = [],
        _farmPitcherList = [];
    /// <summary>Rows of each group that have yet to come in.</summary>
    readonly Dictionary<List<SceneObject>, CompositeDisposable> _waiting = [];
    /// <summary>Who stands in each row that is seen.</summary>
    readonly Dictionary<SceneObject, long> _shown = [];

    public void CreateDeckList(int deckId)
    {
        if (!TeamDataModel.TeamDeckDictionary.TryGetValue(deckId, out var property))
            return;
        var (deck, design) = (property.Value, MasterDataModel.GameDesign.OthersGameDesign);
        // The last argument marks a starting group: its rows get their place as the lineup index,
        // those of the other groups get -1.
        CreateFielderList(deck.startingFielderIdList, startingFielderTransfom, _startingFielderList, true);
        CreatePitcherList(deck.startingPitcherIdList, startingPitcherTransfom, _startingPitcherList, true);
        CreateFielderList(deck.reserveFielderIdList, subFielderTransfom, _subFielderList, false);

        var (fielders, pitchers) = (deck.FielderFarmUniquePlayerIdList, deck.PitcherFarmUniquePlayerIdList);
        farmFielderCountText.Content = string.Format(CountText, fielders.Count, design.FielderFarmCount);
        nonFarmFilderPrefab.SetActive(fielders.Count == 0);
        CreateFielderList(fielders, farmFielderTransfom, _farmFielderList, false);
        farmPitcherCountText.Content = string.Format(CountText, pitchers.Count, design.PitcherFarmCount);
        nonFarmPitcherPrefab.SetActive(pitchers.Count == 0);
        CreatePitcherList(pitchers, farmPitcherTransfom, _farmPitcherList, false);
    }

    public void CreateFielderList(List<long> ids, SceneObject parent, List<SceneObject> rows, bool isStarting) =>
        CreateList(ids, parent, rows, isStarting, true);

    public void CreatePitcherList(List<long> ids, SceneObject parent, List<SceneObject> rows, bool isStarting) =>
        CreateList(ids, parent, rows, isStarting, false);

    public void SetPlayerId(SceneObject row, long playerUniqueId, bool isFielder, int index) =>
        row.GetOrAddComponent<UITeamDataPlayerPresenter>().SetPlayerData(playerUniqueId, isFielder, index);

    /// <summary>
    /// CombineLatest waits until both sources have a value and then fires for either, so a newly
    /// read match result redraws the rows although only the deck number is passed on.
    /// </summary>
    protected override void OnStart() => UITeamData.ObserveDeck()
        .CombineLatest(MatchResultReadData.LatestReadGameRegular, (deck, _) => deck).Subscribe(CreateDeckList).AddTo(this);

    protected override void OnDestroy()
    {
        // Timers still running would otherwise act on rows of a page that is gone.
        foreach (var waiting in _waiting.Values)
            waiting.Dispose();
    }

    void CreateList(List<long> ids, SceneObject parent, List<SceneObject> rows, bool isStarting, bool isFielder)
    {
        // Rows are never removed, only hidden, so a group keeps as many as its longest list
        // needed.
        while (rows.Count < ids.Count)
            rows.Add(AddRow(parent));
        // A redraw that is still under way must not bring back its own players.
        if (_waiting.Remove(rows, out var former))
            former.Dispose();
        // The key is the list object itself, as List compares by reference; each group must keep
        // passing the same instance for its timers to be found again.
        var waiting = _waiting[rows] = [];
        for (var i = 0; i < rows.Count; i++)
        {
            // The copy is needed because the timers fire after the loop, when the shared i already
            // equals rows.Count.
            var (row, place) = (rows[i], i);
            row.SetActive(i < ids.Count);
            if (i >= ids.Count)
                continue;
            // The same player stays in place without animation, but is filled again because the
            // figures may have changed.
            if (_shown.TryGetValue(row, out var shown) && shown == ids[i])
            {
                Fill();
                continue;
            }
            var animation = row.GetComponentInChildren<UIAnimation>(true)!;
            // With the default delays, row 2 goes out after 0.2 seconds and comes back filled
            // after 0.7.
            After(hideDelay * i, () =>
            {
                // From here until Fill the row counts as empty. A redraw in between then animates
                // it again rather than filling a row that is hidden and whose return has been
                // cancelled.
                _shown.Remove(row);
                animation.Hide();
            });
            After(hideDelay * i + showDelay, () =>
            {
                Fill();
                animation.Show();
            });

            void Fill()
            {
                _shown[row] = ids[place];
                SetPlayerId(row, ids[place], isFielder, isStarting ? place : -1);
            }
        }

        void After(float seconds, Action action) => waiting.Add(Observable.Timer(TimeSpan.FromSeconds(seconds)).Subscribe(_ => action()));
    }

    SceneObject AddRow(SceneObject parent)
    {
        var row = playerPrefab.Clone(parent);
        row.SetActive(true);
        // A new row starts hidden and first appears when its timer calls Show.
        row.GetComponentInChildren<UIAnimation>(true)!.Hide(true);
        return row;
    }
}
