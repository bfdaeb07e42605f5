/*
 * Shows a player's summary and below it one record table for each entry of Records, cloned from a
 * template in the order of the list.
 */
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>All figures of a player, season by season.</summary>
public sealed class UIDialogSeasonDetail : UIDialog<UIDialogSeasonDetail, UIDialogSeasonDetail.Argument>
{
    public sealed class Argument : UIArgument
    {
        public PlayerResponseEntity Master = new();
        public bool IsMyTeam = true;
        /// <summary>
        /// A null Record still gets its table: it is handed on as it is, together with the state of
        /// that season.
        /// </summary>
        public List<(eSeasonState State, PlayerResultResponseEntity? Record)> Records = [];
    }

    PlayerSummaryPresenter m_Summary = null!;
    PlayerSeasonRecordPresenter m_Table = null!;
    SceneObject m_Tables = null!;

    protected override void OnStart()
    {
        m_Summary.SetPlayerData(Said.Master, Said.IsMyTeam, null, false, false);
        foreach (var (state, record) in Said.Records)
        {
            var table = m_Table.Clone(m_Tables);
            table.state = state;
            table.Owner.SetActive(true);
            table.SetPlayerRecordData(record, Said.Master.FieldCode != eFieldCode.PITCHER);
        }
    }
}
