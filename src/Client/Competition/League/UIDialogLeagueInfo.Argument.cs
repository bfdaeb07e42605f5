using Kiv.Protocol;

namespace Kiv.Client.Competition;

public sealed partial class UIDialogLeagueInfo : UIDialog
{
    public sealed class Argument : UIArgument
    {
        /// <summary>The series that the league page shows; needed for the own team.</summary>
        public RegularSeriesInfoResponseEntity? HomeEntity;
        /// <summary>-1 is the own team.</summary>
        public int teamId = -1;
    }
}
