using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Home;

public sealed partial class UIDialogTeamProfile : UIDialog
{
    public sealed class UIDialogTeamProfileArgument : UIArgument
    {
        public int TeamId;
        /// <summary>Of a team that is not the own one.</summary>
        public TeamInfoResponsePacket? otherTeamData;
    }

    /// <summary>Any team's profile; another one's is asked for first. An id of 0 is no team.</summary>
    public static void Open(int teamId)
    {
        if (teamId <= 0 || !Game.Current.Templates.Contains(nameof(UIDialogTeamProfile)))
            return;
        if (teamId == TeamDataModel.TeamId)
            Open(new UIDialogTeamProfileArgument { TeamId = teamId });
        else
            new TeamInfoRequestPacket(teamId).Request(team => Open(new UIDialogTeamProfileArgument { TeamId = team.TeamId, otherTeamData = team }));
    }

    static void Open(UIDialogTeamProfileArgument argument) => UIManager.ReqDialog<UIDialogTeamProfile>(argument);
}
