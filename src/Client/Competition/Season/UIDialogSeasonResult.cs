using Kiv.Client.Assets;
using Kiv.Client.Data;

namespace Kiv.Client.Competition;

/// <summary>Shows once how the season has ended, and then the league of the next one.</summary>
public sealed class UIDialogSeasonResult : UIDialog
{
    public SeasonResultPresenter seasonResultPresenter = null!;
    public Image m_Ground = null!;

    /// <summary>At once at the end of the report. One with nothing to report goes unseen.</summary>
    public void Close(bool isEnd)
    {
        if (isEnd)
        {
            Close();
            return;
        }
        Owner.GetOrAddComponent<CanvasGroup>().Alpha = 0;
        Observable.Timer(TimeSpan.FromSeconds(1)).Subscribe(_ => Close()).AddTo(this);
    }

    protected override void OnStart()
    {
        var teams = SeasonResultDataModel.newSeasonTeamList;
        // Drawing takes the own team out of the list, so that the report is not drawn twice.
        if (SeasonResultDataModel.seasonResultEntity is not { Season: > 0 } result
            || !teams.Exists(team => team.TeamId == TeamDataModel.TeamId))
        {
            Close(false);
            return;
        }
        LoadAssetFile.LoadBgStadiumImageAsync(result.LeagueRankCode, m_Ground);
        var rankMove = TeamDataModel.TeamInfo.Value.LeagueRankCode.Value.CompareTo(result.LeagueRankCode);
        seasonResultPresenter.Setup(result, teams, result.RegularTeamRankTable.Raking, Math.Sign(rankMove));
    }

    void OnEnd() => Close(true);
}
