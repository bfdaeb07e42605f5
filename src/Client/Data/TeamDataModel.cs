/*
 * Keeps the team's state in static stores, which the OverWrite methods replace as a whole. The
 * static constructor registers what a reset must clear and then calls Fill. A new stock list also
 * renews the training slots, so the stock has to come in through OverWriteTeamStockPlayerDataList.
 * The Simulation collections are made from the lineup and the stock by
 * OverWriteEditTeamStockPlayer, which has to run before SimulationChangeSeason can find a card.
 */
using System.Globalization;
using Kiv.Client.Api;
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>
/// The player's own team, as the server last described it. It fills itself from the answers (see the other half of this class);
/// screens read it and watch its members.
/// </summary>
public static partial class TeamDataModel
{
    /// <summary>
    /// 0 until a team is known, and again after a reset.
    /// </summary>
    public static int TeamId { get; private set; }
    public static ReactivePacket<TeamInfoDataEntity, TeamInfoResponseEntity> TeamInfo { get; } =
        Store.Packet<TeamInfoDataEntity, TeamInfoResponseEntity>();
    public static ReactivePacket<TeamAccountDataEntity, TeamAccountResponseEntity> TeamAccount { get; } =
        Store.Packet<TeamAccountDataEntity, TeamAccountResponseEntity>();

    /// <summary>The order cards of the team, by their id.</summary>
    public static ReactiveDictionary<int, ReactiveProperty<TeamFormationResponseEntity>> TeamFormationDictionary { get; } =
        Store.Map<int, TeamFormationResponseEntity>();
    public static ReactiveDictionary<int, ReactiveProperty<TeamDeckResponseEntity>> TeamDeckDictionary { get; } =
        Store.Map<int, TeamDeckResponseEntity>();
    public static ReactiveCollection<TeamPlayerResponseEntity> FielderTeamPlayerCollection { get; } =
        Store.List<TeamPlayerResponseEntity>();
    public static ReactiveCollection<TeamPlayerResponseEntity> PitcherTeamPlayerCollection { get; } =
        Store.List<TeamPlayerResponseEntity>();

    /// <summary>
    /// The cards in reserve, by their unique id, and a placeholder without a card (id -1). <see cref="Player.StockCards.All"/> leaves it out.
    /// </summary>
    public static ReactiveDictionary<long, ReactiveProperty<TeamStockPlayerResponseEntity>> TeamStockPlayerDictionary { get; } =
        Store.Map<long, TeamStockPlayerResponseEntity>();

    /// <summary>Copies for trying out other seasons of the cards; the lineup's own records stay as they are.</summary>
    public static ReactiveCollection<TeamPlayerResponseEntity> SimulationFielderTeamPlayerCollection { get; } =
        Store.List<TeamPlayerResponseEntity>();
    public static ReactiveCollection<TeamPlayerResponseEntity> SimulationPitcherTeamPlayerCollection { get; } =
        Store.List<TeamPlayerResponseEntity>();
    /// <summary>
    /// Stock cards in the record type of the lineup, so that SimulationChangeSeason can search all
    /// three collections as one.
    /// </summary>
    public static ReactiveCollection<TeamPlayerResponseEntity> SimulationTeamStockPlayerCollection { get; } =
        Store.List<TeamPlayerResponseEntity>();

    public static ReactiveProperty<int> UnreadMailCount { get; } = Store.Value(0);
    public static ReactiveCollection<TeamDataMigrationResponseEntity> TeamDataMigrationCollection { get; } =
        Store.List<TeamDataMigrationResponseEntity>();
    /// <summary>
    /// Its playerId holds the team id as text; OverWriteTeamId writes it.
    /// </summary>
    public static ApiUserData apiUserData { get; } = new();
    /// <summary>
    /// This list and the four plain ones below are swapped as a whole and cannot be watched. A
    /// screen sees a new list only when it reads the property again.
    /// </summary>
    public static List<TeamEmblemResponseEntity> FreeTeamEmblemList { get; private set; } = [];
    public static List<TeamEmblemResponseEntity> SpecialTeamEmblemList { get; private set; } = [];
    public static List<TeamPennantResponseEntity> TopTeamPennantList { get; private set; } = [];
    public static List<TeamPennantResponseEntity> AllTeamPennantList { get; private set; } = [];
    public static List<PlacementResponseEntity> PlacementList { get; private set; } = [];
    public static ReactiveCollection<PackBoxResponseEntity> PackCollection { get; } = Store.List<PackBoxResponseEntity>();

    /// <summary>The start is over. Nothing runs by the clock before.</summary>
    public static bool IsLoggedin { get; set; }

    /// <summary>
    /// Runs at the first use of a member, after the static initializers of both halves, so every
    /// store exists when Fill is called.
    /// </summary>
    static TeamDataModel()
    {
        Store.OnReset(() =>
        {
            TeamId = 0;
            // A new team profile leaves the selected deck alone, so the reset has to put it back
            // itself.
            TeamInfo.Value.Deck.Value = 0;
            // Goes through the method rather than emptying the dictionary, because the training
            // slots and the countdown date must be worked out again too.
            OverWriteTeamStockPlayerDataList([]);
            (FreeTeamEmblemList, SpecialTeamEmblemList, TopTeamPennantList, AllTeamPennantList, PlacementList) = ([], [], [], [], []);
            IsLoggedin = false;
        });
        Fill();
    }

    /// <summary>Also remembers the team for the next start.</summary>
    public static void OverWriteTeamId(int teamId)
    {
        TeamId = teamId;
        // Saves only on a change. With "42" stored, team 42 returns here and team 43 is written; a
        // text that is no number counts as different. TeamId above is set in either case.
        if (int.TryParse(apiUserData.playerId, CultureInfo.InvariantCulture, out var known) && known == teamId)
            return;
        apiUserData.playerId = teamId.ToString(CultureInfo.InvariantCulture);
        apiUserData.Save();
    }

    public static void OverWriteTeamInfoEntity(TeamInfoResponseEntity entity) => TeamInfo.OverWrite(entity);

    public static void OverWriteTeamAccountEntity(TeamAccountResponseEntity entity) => TeamAccount.OverWrite(entity);

    public static void OverWriteTeamFormationEntityList(List<TeamFormationResponseEntity> entityList) =>
        TeamFormationDictionary.Set(entityList, formation => formation.FormationId);

    /// <summary>A deck that was never set up shows as a copy of the first one.</summary>
    public static void OverWriteTeamDeckEntityList(List<TeamDeckResponseEntity> entityList)
    {
        TeamDeckDictionary.Set(entityList, deck => deck.Deck);
        // Without a regular deck there is nothing to copy, and the unset decks stay as they came.
        if (!TeamDeckDictionary.TryGetValue((int)eDeckCode.REGULAR, out var first))
            return;
        // Either a missing formation or a missing first regular, both marked by -1, makes a deck
        // count as unset. ToList settles the choice before the loop starts to replace values.
        foreach (var deck in TeamDeckDictionary.Values.Where(deck => deck.Value is { FormationId: -1 } or { Regular1stUniquePlayerId: -1 })
            .ToList())
        {
            // Each unset deck needs a deep copy of its own: DeckSet on the shared record would
            // change the regular deck as well. The deck's own code is put back, so the copy still
            // fits the key it lies under.
            var copy = KivUtility.CloneDeep(first.Value);
            copy.DeckSet((eDeckCode)deck.Value.Deck);
            deck.Value = copy;
        }
    }

    public static void OverWriteTeamFielderDataList(List<TeamPlayerResponseEntity> entityList) =>
        FielderTeamPlayerCollection.Set(entityList);

    public static void OverWriteTeamPitcherDataList(List<TeamPlayerResponseEntity> entityList) =>
        PitcherTeamPlayerCollection.Set(entityList);

    public static void OverWriteTeamStockPlayerDataList(List<TeamStockPlayerResponseEntity> entityList)
    {
        TeamStockPlayerDictionary.Set(entityList, card => card.UniquePlayerId);
        // Has to follow the line above, since it reads the cards from the dictionary.
        FillTrainingSlots();
    }

    public static void OverWriteEditTeamStockPlayer()
    {
        // The placeholder with player id -1 is left out. Stock cards start the trial in season 1,
        // in normal condition and with empty results.
        SimulationTeamStockPlayerCollection.Set([.. TeamStockPlayerDictionary.Values
            .Select(card => card.Value)
            .Where(card => card.PlayerId != -1)
            .Select(card => new TeamPlayerResponseEntity(
                card.UniquePlayerId, card.PlayerId, card.SkillIdList, card.CombinationIdList, 1, (int)eCondCode.NORMAL, new(), new()))]);
        // New records, because SimulationChangeSeason sets the season on the record itself and
        // would otherwise change the real lineup.
        SimulationFielderTeamPlayerCollection.Set([.. FielderTeamPlayerCollection.Select(Copy)]);
        SimulationPitcherTeamPlayerCollection.Set([.. PitcherTeamPlayerCollection.Select(Copy)]);

        // Inside this method the name hides the Copy of the training half, which takes stock
        // cards.
        static TeamPlayerResponseEntity Copy(TeamPlayerResponseEntity player) => new(
            player.UniquePlayerId, player.PlayerId, player.SkillIdList, player.CombinationIdList, player.Season, player.Cond,
            player.PlayerResult, player.LastSeasonPlayerResult);
    }

    /// <summary>
    /// Looks through fielders, then pitchers, then stock, and changes the first card with this id.
    /// First throws an InvalidOperationException when no collection holds it, for example before
    /// OverWriteEditTeamStockPlayer has run.
    /// </summary>
    public static void SimulationChangeSeason(long uniquePlayerId, int season) =>
        SimulationFielderTeamPlayerCollection
            .Concat(SimulationPitcherTeamPlayerCollection)
            .Concat(SimulationTeamStockPlayerCollection)
            .First(player => player.UniquePlayerId == uniquePlayerId)
            .SetSeason(season);

    /// <summary>
    /// Null when the list has no placement of this type.
    /// </summary>
    public static PlacementResponseEntity? GetPlacement(PlacementTypeCode placementType) =>
        PlacementList.Find(placement => placement.PlacementType == placementType);

    /// <summary>
    /// Without such a placement nothing happens. The mark sits on the record, so a newly assigned
    /// list brings its own marks.
    /// </summary>
    public static void OverWritePlacementIsShowed(PlacementTypeCode placementType) => GetPlacement(placementType)?.IsShowed = true;

    public static void OverWritePackList(List<PackBoxResponseEntity> entityList)
    {
        // Sorts the caller's own list in place, so that the packs stand by ascending id.
        entityList.Sort((a, b) => a.PackId.CompareTo(b.PackId));
        PackCollection.Set(entityList);
    }

    public static bool IsPackNewIcon() => PackCollection.Any(pack => pack.NewFlag);
}
