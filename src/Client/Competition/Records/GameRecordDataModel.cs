using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The team's records of all time, and every card that it has ever owned.</summary>
public static class GameRecordDataModel
{
    public static int TeamId { get; private set; }
    public static ReactiveProperty<TeamResultResponseEntity?> TeamResult { get; } = Store.Value<TeamResultResponseEntity?>(null);
    public static ReactiveProperty<TitleResultResponseEntity?> TitleResult { get; } = Store.Value<TitleResultResponseEntity?>(null);
    public static ReactiveCollection<FormationResultResponseEntity> FormationResultList { get; } =
        Store.List<FormationResultResponseEntity>();
    public static ReactiveCollection<PlayerResultResponseEntity> PlayerResultList { get; } = Store.List<PlayerResultResponseEntity>();

    /// <summary>What the album shows at the moment; the album writes it.</summary>
    public static ReactiveCollection<PlayerResultResponseEntity> PlayerResultList_Filter { get; } =
        Store.List<PlayerResultResponseEntity>();
    public static List<int> albumPlayerIdList { get; private set; } = [];
    public static ReactiveProperty<EcTeamResultResponseEntity?> EcTeamResult { get; } = Store.Value<EcTeamResultResponseEntity?>(null);
    public static ReactiveProperty<CcTeamResultResponseEntity?> CcTeamResult { get; } = Store.Value<CcTeamResultResponseEntity?>(null);

    /// <summary>Cards have come or gone since, or matches were played: ask again before the records are shown.</summary>
    public static bool DataRequestFlg { get; set; } = true;

    static GameRecordDataModel()
    {
        Store.OnReset(() => (TeamId, albumPlayerIdList, DataRequestFlg) = (0, [], true));
        Store.Fill(Take, RecordAllRequestPacket.response);
        TeamDataModel.TeamStockPlayerDictionary.ObserveEachChange()
            .Merge(TeamDataModel.TeamFormationDictionary.ObserveEachChange())
            .Subscribe(_ => DataRequestFlg = true);
        RegularSeriesDataModel.RegularSeriesCollection.ObserveAnyChanged().Subscribe(_ => DataRequestFlg = true);
    }

    static void Take(RecordAllResponsePacket answer)
    {
        TeamId = answer.TeamId;
        TeamResult.Value = answer.TeamResult;
        TitleResult.Value = answer.TitleResult;
        EcTeamResult.Value = answer.EcTeamResult;
        CcTeamResult.Value = answer.CcTeamResult;
        FormationResultList.Set(answer.FormationResultList);
        PlayerResultList.Set(answer.PlayerResultList);
        albumPlayerIdList = answer.PlayerResultList.ConvertAll(result => result.PlayerId);
    }
}

public static class GameRecordDataModelUtility
{
    /// <summary>Whether the team has ever owned this very card; another one of the same person does not count.</summary>
    public static bool AlbumHaveCheck(int checkPlayerId) => GameRecordDataModel.albumPlayerIdList.Contains(checkPlayerId);

    public static void AddAlbumPlayerId(int playerId) => GameRecordDataModel.albumPlayerIdList.Add(playerId);
}
