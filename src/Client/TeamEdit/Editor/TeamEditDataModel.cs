/*
 * Holds a working copy of each deck beside the state it was loaded or last saved with, so that
 * changes can be found, sent or thrown away. PlayerDataSet builds the copies from TeamDataModel,
 * and Init has to run before anything asks for the current deck. Edits go into the copy of the
 * deck that CurrentDeck names; a successful save then moves that deck's origin values forward.
 * IsSaveUnknown remembers a save whose outcome is open until a later save or a fresh team answer
 * settles it.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>The three decks while the player changes them. The team's store is left alone: it follows what the server answers.</summary>
public sealed class TeamEditDataModel
{
    static readonly PerGame<TeamEditDataModel> One = new(() => new());

    public static TeamEditDataModel Instance => One.Value;

    public ReactiveProperty<int> CurrentDeck { get; } = new(0);
    public Dictionary<int, TeamSaveData> TeamSaveDataDic { get; private set; } = [];
    public List<long> FielderTeamPlayerIdList { get; private set; } = [];
    public List<long> PitcherTeamPlayerIdList { get; private set; } = [];

    public void Init()
    {
        CurrentDeck.Value = TeamDataModel.TeamInfo.Value.Deck.Value;
        PlayerDataSet();
    }

    /// <summary>Throws every unsaved change away.</summary>
    public void SimulationInit() => PlayerDataSet();

    /// <summary>The roster has changed under the editor.</summary>
    public void StockPlayerInOn()
    {
        PlayerDataSet();
        // The deck's number is the same but its contents are new, so it is published again for
        // those who listen.
        CurrentDeck.OnNext(CurrentDeck.Value);
    }

    /// <summary>
    /// Replaces the dictionary instead of emptying it, which lets Renew go on reading the former
    /// one. Afterwards current and origin values agree, so no deck counts as changed.
    /// </summary>
    public void PlayerDataSet()
    {
        TeamSaveDataDic = [];
        foreach (var deck in TeamDataModel.TeamDeckDictionary.Values.Select(deck => deck.Value))
        {
            var data = new TeamSaveData
            {
                Deck = (int)deck.DeckCode,
                FormationId = deck.FormationId,
                OriginFormationId = deck.FormationId,
            };
            // The order fixes what each index means: starting fielders, then the bench, then
            // pitchers. Lineup reads an index as a batting order code, and the save sends the ids
            // by index.
            AllIdListReset(data, [.. deck.startingFielderIdList, .. deck.reserveFielderIdList, .. deck.startingPitcherIdList],
                deck.FielderFarmUniquePlayerIdList, deck.PitcherFarmUniquePlayerIdList);
            TeamSaveDataDic.Add(data.Deck, data);
        }
        FielderTeamPlayerIdList = [.. TeamDataModel.FielderTeamPlayerCollection.Select(player => player.UniquePlayerId)];
        PitcherTeamPlayerIdList = [.. TeamDataModel.PitcherTeamPlayerCollection.Select(player => player.UniquePlayerId)];
    }

    /// <summary>A save went without an answer: the server may have the lineup from before, or the one that was sent.</summary>
    public bool IsSaveUnknown { get; private set; }

    /// <summary>The deck and the roster speak of different cards: an answer of the server got lost, and no lineup could be saved.</summary>
    public bool IsOutdated => IsSaveUnknown || !GetTempSaveData().Everybody.Where(id => id != -1).ToHashSet()
        .SetEquals(FielderTeamPlayerIdList.Concat(PitcherTeamPlayerIdList).Where(id => id != -1));

    /// <summary>Asks for the team anew. What the player has moved stays moved.</summary>
    public void Renew(Action then) => TeamInfoRequest(() =>
    {
        // The former decks must be kept before PlayerDataSet puts new ones in their place. If the
        // request fails this is skipped, the decks stay as they are, and the follow-up runs all
        // the same.
        var former = TeamSaveDataDic;
        PlayerDataSet();
        foreach (var (deck, data) in TeamSaveDataDic)
            if (former.TryGetValue(deck, out var moved) && HasChanged(moved))
                data.ArrangeAs(moved);
        then();
    }, then);

    /// <summary>
    /// Throws if the current deck has not been loaded.
    /// </summary>
    public TeamSaveData GetTempSaveData() => TeamSaveDataDic[CurrentDeck.Value];

    public FormationResponseEntity GetFormationData() => MasterDataModelUtility.GetFormationMasterById(GetTempSaveData().FormationId);

    /// <summary>
    /// Every list is copied twice, so that a change to the current one can't reach the origin it is
    /// compared with. The order card is not touched.
    /// </summary>
    public void AllIdListReset(TeamSaveData teamSaveData, List<long> allIdList, List<long> farmFielderIdList, List<long> farmPitcherIdList)
    {
        (teamSaveData.AllIdList, teamSaveData.OriginAllIdList) = ([.. allIdList], [.. allIdList]);
        (teamSaveData.FarmFielderIdList, teamSaveData.OriginFarmFielderIdList) = ([.. farmFielderIdList], [.. farmFielderIdList]);
        (teamSaveData.FarmPitcherIdList, teamSaveData.OriginFarmPitcherIdList) = ([.. farmPitcherIdList], [.. farmPitcherIdList]);
    }

    /// <summary>
    /// Changes only the working copy. The origins stay, which is how the deck comes to count as
    /// changed.
    /// </summary>
    public void TeamDataSave(List<long> allIdList, List<long> farmFielderIdList, List<long> farmPitcherIdList)
    {
        var data = GetTempSaveData();
        data.FarmFielderIdList = [.. farmFielderIdList];
        data.FarmPitcherIdList = [.. farmPitcherIdList];
        data.AllIdList = [.. allIdList];
    }

    /// <summary>Takes the lineup over in any case.</summary>
    public bool TeamChangeCheck(List<long> allIdList, List<long> farmFielderIdList, List<long> farmPitcherIdList)
    {
        TeamDataSave(allIdList, farmFielderIdList, farmPitcherIdList);
        // Looks at all decks, not just the one taken over: unsaved moves in another deck also give
        // true.
        return GetChangedDeckList().Count > 0;
    }

    /// <summary>The decks whose players have changed; another order card alone is no change.</summary>
    public List<int> GetChangedDeckList() =>
        [.. TeamSaveDataDic.Where(entry => HasMoved(entry.Value)).Select(entry => entry.Key)];

    bool HasMoved(TeamSaveData data) => DataChangedCheck(data.AllIdList, data.OriginAllIdList)
        || DataChangedCheck(data.FarmFielderIdList, data.OriginFarmFielderIdList)
        || DataChangedCheck(data.FarmPitcherIdList, data.OriginFarmPitcherIdList);

    /// <summary>
    /// Counts the order card too, so that Renew also carries over a deck where nothing but the card
    /// was changed.
    /// </summary>
    bool HasChanged(TeamSaveData data) => HasMoved(data) || data.FormationId != data.OriginFormationId;

    /// <summary>
    /// Order counts: the same two ids in swapped places are a change.
    /// </summary>
    public bool DataChangedCheck(List<long> currentList, List<long> originList) => !currentList.SequenceEqual(originList);

    public void FormationUpdateRequest(
        List<long> uniqueIdList, List<long> farmFielderIdList, List<long> farmPitcherIdList, Action? clearEvent = null)
    {
        TeamDataSave(uniqueIdList, farmFielderIdList, farmPitcherIdList);
        FormationUpdateRequest(GetTempSaveData(), clearEvent);
    }

    /// <summary>A deck that fails to be saved goes on counting as changed.</summary>
    public void FormationUpdateRequest(TeamSaveData saveData, Action? clearEvent = null, Action<ApiRequestError>? onError = null)
    {
        // What was sent is what is saved, whatever the player changes meanwhile.
        List<long> all = [.. saveData.AllIdList], fielders = [.. saveData.FarmFielderIdList], pitchers = [.. saveData.FarmPitcherIdList];
        var formationId = saveData.FormationId;
        // Twenty places are read by index, so a shorter list throws before anything is sent.
        FormationUpdateRequestPacket.Request(
            (eDeckCode)saveData.Deck, formationId,
            all[0], all[1], all[2], all[3], all[4], all[5], all[6], all[7], all[8], all[9],
            all[10], all[11], all[12], all[13], all[14], all[15], all[16], all[17], all[18], all[19],
            fielders, pitchers, _ =>
        {
            (saveData.OriginAllIdList, saveData.OriginFarmFielderIdList, saveData.OriginFarmPitcherIdList) = (all, fielders, pitchers);
            // These are the values from the time of sending. A card moved while the request was
            // under way still differs from them, so the deck goes on counting as changed.
            saveData.OriginFormationId = formationId;
            IsSaveUnknown = false;
            clearEvent?.Invoke();
        }, error =>
        {
            // A status below ERROR is taken as no clear answer. An error from ERROR upwards leaves
            // the flag as it was, so it can't clear a doubt left by an earlier save.
            IsSaveUnknown |= error.StatusCode < (int)eKivApiErrorCode.ERROR;
            onError?.Invoke(error);
        });
    }

    public void TeamInfoRequest(Action? clearEvent = null, Action? onError = null) =>
        new TeamInfoRequestPacket().Request(_ =>
        {
            IsSaveUnknown = false;
            clearEvent?.Invoke();
        }, _ => onError?.Invoke());

    /// <summary>
    /// Leaves the origin alone, so FormationChangeCheck reports the change until it is saved or
    /// thrown away.
    /// </summary>
    public void FormationChange(int formationId) => GetTempSaveData().FormationId = formationId;

    public bool FormationChangeCheck()
    {
        var data = GetTempSaveData();
        return data.FormationId != data.OriginFormationId;
    }

    /// <summary>
    /// Sends the order cards of all three decks, whichever is open, so decks 0, 1 and 2 must be
    /// loaded. Players are not sent.
    /// </summary>
    public void TeamChangeFormationRequest(Action? clearEvent = null) =>
        TeamChangeFormationRequestPacket.Request(
            (eDeckCode)CurrentDeck.Value, TeamSaveDataDic[0].FormationId,
            TeamSaveDataDic[1].FormationId, TeamSaveDataDic[2].FormationId, _ =>
        {
            OriginFormationIdReset();
            clearEvent?.Invoke();
        });

    /// <summary>
    /// Only the order cards are settled here; moved players still count as unsaved.
    /// </summary>
    public void OriginFormationIdReset()
    {
        foreach (var data in TeamSaveDataDic.Values)
            data.OriginFormationId = data.FormationId;
    }
}
