using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The pennants that a team has won, newest years first.</summary>
public sealed class UIDialogTeamPennant : UIDialog<UIDialogTeamPennant, UIDialogTeamPennant.Argument>
{
    public sealed class Argument : UIArgument
    {
        public int TeamId;
        /// <summary>Of a team that is not the own one.</summary>
        public TeamInfoResponsePacket? OtherTeamData;
    }

    TeamPennantYear m_Year = null!;
    /// <summary>The second cheers the own team on, in the room that a few pennants leave, whatever years they are from.</summary>
    SceneObject m_None = null!, m_Hint = null!;

    const int Few = 4;

    protected override void OnStart()
    {
        var pennants = (Said.TeamId == TeamDataModel.TeamId
            ? TeamDataModel.AllTeamPennantList
            : Said.OtherTeamData?.AllTeamPennantList) ?? [];
        m_None.SetActive(pennants.Count == 0);
        m_Hint.SetActive(Said.TeamId == TeamDataModel.TeamId && pennants.Count <= Few);
        foreach (var year in pennants.GroupBy(pennant => pennant.BestRecordTime.Year).OrderByDescending(year => year.Key))
        {
            var block = m_Year.Clone(m_Year.Owner.Parent);
            block.Owner.SetActive(true);
            block.SetData(year.Key, year);
        }
    }
}

/// <summary>The pennants of one year.</summary>
public sealed class TeamPennantYear : Component
{
    Text m_Heading = null!;
    WebBanner m_Pennant = null!;

    public void SetData(int year, IEnumerable<TeamPennantResponseEntity> pennants)
    {
        m_Heading.Content = $"{year:D4}年度獲得";
        foreach (var pennant in pennants)
        {
            var picture = m_Pennant.Clone(m_Pennant.Owner.Parent);
            picture.Owner.SetActive(true);
            picture.Show(pennant.PennantImageURL);
        }
    }
}
