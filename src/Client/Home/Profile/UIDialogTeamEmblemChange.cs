/*
 * Lets the player swap the own team's emblem. OnStart draws the current emblem and fills one list
 * of cells for special emblems and one for free ones; each cell keeps its id and a callback. A tap
 * runs that callback, EmblemChange, which sends the request, writes the returned team info into
 * TeamDataModel and closes the dialog. A failure leaves it open for another try.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>All emblems that the own team has. A tap takes one.</summary>
public sealed class UIDialogTeamEmblemChange : UIDialog
{
    Image m_Current = null!;
    Text m_TeamName = null!;
    SceneObject m_SpecialSection = null!;
    TeamEmblemCell m_SpecialEmblem = null!, m_FreeEmblem = null!;
    /// <summary>
    /// Set while a request runs, so a second tap sends nothing. Only a failure clears it, since
    /// success closes the dialog.
    /// </summary>
    bool _requestOn;

    protected override void OnStart()
    {
        var team = TeamDataModel.TeamInfo.Value;
        LoadAssetFile.LoadTeamIconAsync(team.TeamEmblemId.Value, m_Current);
        m_TeamName.Content = team.TeamName.Value;
        // Without special emblems the whole section is hidden, not just left empty.
        m_SpecialSection.SetActive(TeamDataModel.SpecialTeamEmblemList.Count > 0);
        Show(m_SpecialEmblem, TeamDataModel.SpecialTeamEmblemList);
        Show(m_FreeEmblem, TeamDataModel.FreeTeamEmblemList);

        void Show(TeamEmblemCell cell, List<TeamEmblemResponseEntity> emblems) =>
            new Copies<TeamEmblemCell>(cell).Show(emblems, (view, emblem) =>
                view.SetData(emblem.TeamEmblemId, emblem.TeamEmblemId == team.TeamEmblemId.Value, EmblemChange));
    }

    void EmblemChange(int emblemId)
    {
        if (_requestOn)
            return;
        _requestOn = true;
        TeamChangeEmblemRequestPacket.Request(emblemId, answer =>
        {
            TeamDataModel.OverWriteTeamInfoEntity(answer.TeamInfo);
            Close();
        }, error =>
        {
            _requestOn = false;
            UIDialogCommon.Tell("チーム名変更", error.StatusCode == (int)eKivApiErrorCode.TEAM_EMBLEM_NOT_GAIN
                ? "エラーが発生しました。サポートへお問い合わせしてください。"
                : "エラーが発生しました。");
        });
    }
}

public sealed class TeamEmblemCell : Component
{
    Image m_Emblem = null!;
    /// <summary>On for the one in use.</summary>
    CompositeToggle m_Selected = null!;
    /// <summary>
    /// Does nothing until SetData has run, so an early tap needs no null check.
    /// </summary>
    Action<int> _choose = _ => { };
    int _emblemId;

    public void SetData(int emblemId, bool isSelected, Action<int> choose)
    {
        (_emblemId, _choose) = (emblemId, choose);
        m_Selected.booleanValue = isSelected;
        LoadAssetFile.LoadTeamIconAsync(emblemId, m_Emblem);
    }

    public void OnClick() => _choose(_emblemId);
}
