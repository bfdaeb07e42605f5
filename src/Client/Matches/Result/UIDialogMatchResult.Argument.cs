using Kiv.Protocol;

namespace Kiv.Client.Matches;

public sealed partial class UIDialogMatchResult : UIDialog
{
    public sealed class Argument : UIArgument
    {
        public eMatchTypeCode MatchType;
        public long SeriesId;
        /// <summary>The round that shows first.</summary>
        public eRoundCode roundCode;
        /// <summary>When the dialog closes, with the round that it then showed.</summary>
        public Action<int>? OnClickCloseCallback;
        /// <summary>One shared round, without the others of its series.</summary>
        public bool Share;
        public long LeagueId;
        public eLeagueRankCode LeagueRankCode;
        public int Season, Week;
        public bool isOtherTeamMatch, isRequestPractice;
        /// <summary>The opponent of a practice or tutorial series.</summary>
        public int VsTeamId;
    }
}
