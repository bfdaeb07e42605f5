/*
 * Keeps what was last received about a team other than the own. The static constructor, run at the
 * first use of the class, drops answers about the own team and splits the rest into streams, one
 * for each OverWrite method that stores a part. PlayerData is fed by a different request without
 * that filter, so its player need not belong to TeamId.
 */
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>The last other team that was looked at. Its decks stay as received, unlike the own ones.</summary>
public static class OtherTeamDataModel
{
    /// <summary>
    /// A plain value that notifies nobody; a view that must react to a change should observe
    /// TeamInfo or the maps.
    /// </summary>
    public static int TeamId { get; private set; }
    /// <summary>
    /// The model inside stays the same object and takes over new values, so subscribe to its
    /// members and not to this property.
    /// </summary>
    public static ReactivePacket<TeamInfoDataEntity, TeamInfoResponseEntity> TeamInfo { get; } =
        Store.Packet<TeamInfoDataEntity, TeamInfoResponseEntity>();
    public static ReactiveDictionary<int, ReactiveProperty<TeamFormationResponseEntity>> TeamFormationDictionary { get; } =
        Store.Map<int, TeamFormationResponseEntity>();
    public static ReactiveDictionary<int, ReactiveProperty<TeamDeckResponseEntity>> TeamDeckDictionary { get; } =
        Store.Map<int, TeamDeckResponseEntity>();
    /// <summary>
    /// The key is the unique id of the card, a long, and not the catalogue's player id. Fielders
    /// and pitchers are kept apart, so a search for any card has to try both maps.
    /// </summary>
    public static ReactiveDictionary<long, ReactiveProperty<TeamPlayerResponseEntity>> FielderTeamPlayerDictionary { get; } =
        Store.Map<long, TeamPlayerResponseEntity>();
    public static ReactiveDictionary<long, ReactiveProperty<TeamPlayerResponseEntity>> PitcherTeamPlayerDictionary { get; } =
        Store.Map<long, TeamPlayerResponseEntity>();

    /// <summary>The player last asked about, of any team.</summary>
    public static ReactiveProperty<TeamPlayerResponseEntity?> PlayerData { get; } = Store.Value<TeamPlayerResponseEntity?>(null);

    static OtherTeamDataModel()
    {
        // TeamId has no Store helper behind it, so it is set back to 0 here.
        Store.OnReset(() => TeamId = 0);
        // The own id is read anew for each answer, so the filter follows a change of login.
        var other = TeamInfoRequestPacket.response.Where(answer => answer.TeamId != ApiTransport.Current.requestMeta.teamId);
        // Holds back negative ids only until the first other one: -1, -1, 5 stores just 5, and
        // after that nothing is skipped. The streams below have no such condition.
        Store.Fill(OverWriteTeamId, other.Select(answer => answer.TeamId).SkipWhile(id => id < 0));
        Store.Fill(OverWriteTeamInfoEntity, other.Select(answer => answer.TeamInfo));
        Store.Fill(OverWriteTeamFormationEntityList, other.Select(answer => answer.TeamFormationList));
        Store.Fill(OverWriteTeamDeckEntityList, other.Select(answer => answer.TeamDeckList));
        Store.Fill(OverWriteTeamFielderDataList, other.Select(answer => answer.FielderTeamPlayerList));
        Store.Fill(OverWriteTeamPitcherDataList, other.Select(answer => answer.PitcherTeamPlayerList));
        // Taken for any team, the own one included.
        Store.Fill(OverWritePlayerData, TeamPlayerInfoRequestPacket.response.Select(answer => answer.TeamPlayer));
    }

    public static void OverWriteTeamId(int teamId) => TeamId = teamId;
    public static void OverWriteTeamInfoEntity(TeamInfoResponseEntity entity) => TeamInfo.OverWrite(entity);
    public static void OverWriteTeamFormationEntityList(List<TeamFormationResponseEntity> entityList) =>
        TeamFormationDictionary.Set(entityList, formation => formation.FormationId);
    /// <summary>
    /// The key is the deck's own number, not its position in the list.
    /// </summary>
    public static void OverWriteTeamDeckEntityList(List<TeamDeckResponseEntity> entityList) =>
        TeamDeckDictionary.Set(entityList, deck => deck.Deck);
    public static void OverWriteTeamFielderDataList(List<TeamPlayerResponseEntity> entityList) =>
        FielderTeamPlayerDictionary.Set(entityList, player => player.UniquePlayerId);
    public static void OverWriteTeamPitcherDataList(List<TeamPlayerResponseEntity> entityList) =>
        PitcherTeamPlayerDictionary.Set(entityList, player => player.UniquePlayerId);
    public static void OverWritePlayerData(TeamPlayerResponseEntity playerData) => PlayerData.Value = playerData;
}
