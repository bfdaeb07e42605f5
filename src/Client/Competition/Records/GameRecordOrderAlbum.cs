/*
 * Lists each formation of the master data by ascending id and adds the team's record where there
 * is one. OnStart builds _ids and _results once and reloads the grid, which then asks for the
 * count and has each cell filled by index. A cell keeps its id, so that a tap can open the detail
 * dialog for it.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.TeamEdit;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>Every order card there is. Those that the team has had show what was won with them.</summary>
public sealed class GameRecordOrderAlbum : GridController
{
    const int Columns = 3;

    GameRecordOrderIcon m_Cell = null!;
    Text m_Owned = null!;

    List<int> _ids = [];
    Dictionary<int, FormationResultResponseEntity> _results = [];
    GridRowView? _row;

    protected override void OnStart()
    {
        _ids = [.. MasterDataModel.FormationDictionary.Keys.Order()];
        // Each FormationId may occur only once in the records, since ToDictionary throws on a
        // duplicate key. This is a copy, so records that arrive later do not show in an open
        // album.
        _results = GameRecordDataModel.FormationResultList.ToDictionary(result => result.FormationId);
        m_Owned.Content = $"<color=#FFD940>{_results.Count}</color>/{_ids.Count}";
        ReloadData();
    }

    protected override int GetDataCount() => _ids.Count;
    /// <summary>
    /// Built on the first call and then reused, so the grid gets the same template each time.
    /// </summary>
    protected override GridRowView GetRowViewTemplate() => _row ??= CreateRowTemplate(Columns, m_Cell, 14);
    protected override void OnReloadRowViewAction(GridRowView rowView, int rowIndex) { }

    /// <summary>
    /// An id without a record yields null, which SetData takes as never owned.
    /// </summary>
    protected override void OnReloadCellViewAction(GridCellView cellView, int cellIndex) =>
        ((GameRecordOrderIcon)cellView).SetData(_ids[cellIndex], _results.GetValueOrDefault(_ids[cellIndex]));
}

/// <summary>An order card of the album; a bare number where the team has never had it.</summary>
public sealed class GameRecordOrderIcon : GridCellView
{
    Image m_Image = null!;
    Text m_Id = null!, m_Wins = null!, m_Championships = null!;
    SceneObject m_Crown = null!;
    CompositeToggle m_Look = null!;

    int _id;

    public void SetData(int id, FormationResultResponseEntity? result)
    {
        _id = id;
        m_Id.Content = $"No.{id}";
        // Set on both paths, because the cell may have shown another card before. Without a
        // result, the image and numbers below are left untouched.
        m_Look.booleanValue = result is not null;
        if (result is null)
            return;
        LoadAssetFile.LoadOrderCardAsync(id, m_Image);
        m_Wins.Content = SecretNumbers.Own($"{result.Win}");
        // With no championships the crown is hidden, though the count is still written as 0.
        m_Crown.SetActive(result.WinnerCount > 0);
        m_Championships.Content = $"{result.WinnerCount}";
    }

    public void OnClickCallback()
    {
        // The list to page through holds just the formations with a record, in the order of
        // FormationResultList and not by number.
        UIDialogOrderDetail.Open(new()
            {
                formationMaster = MasterDataModelUtility.GetFormationMasterById(_id), operation = OrderIcon.eMode.Album,
                formationIdList = [.. GameRecordDataModel.FormationResultList.Select(result => result.FormationId)], isFlickable = true,
            });
    }
}
