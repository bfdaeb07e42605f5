using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Tutorial;

/// <summary>How far the team is in the tutorial, and the match that it watches there.</summary>
public static class TutorialDataModel
{
    public static ReactiveProperty<TeamTutorialResponseEntity> TeamTutorial { get; } = Store.Value(new TeamTutorialResponseEntity());
    public static ReactiveCollection<TutorialMatchRoundResponseEntity> TutorialMatchRoundList { get; } =
        Store.List<TutorialMatchRoundResponseEntity>();

    static TutorialDataModel()
    {
        Store.Fill(TeamTutorial,
            HomeRequestPacket.response.Select(answer => answer.TeamTutorial),
            TutorialStepRequestPacket.response.Select(answer => answer.TeamTutorial));
        Store.Fill(TutorialMatchRoundList, TutorialMatchRequestPacket.response.Select(answer => answer.TutorialMatchRoundList));
    }

    /// <summary>Hands one round to the match viewer, and all scores to the result displays.</summary>
    public static void FeedbackMatchDataModel(eRoundCode roundCode)
    {
        MatchDataModel.OverWriteMatchData(TutorialMatchRoundList[(int)roundCode]);
        RegularSeriesDataModel.OverWriteMatchRegularResultDataEntityList(TutorialMatchRoundList);
    }
}
