/*
 * Keeps the rounds from the last practice answer and hands one of them to MatchDataModel on
 * request. Choosing a round overwrites whatever match was loaded there.
 */
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>The rounds of the last practice series.</summary>
public static class PracticeMatchDataModel
{
    public static ReactiveCollection<PracticeMatchRoundResponseEntity> PracticeMatchRoundCollection { get; } =
        Store.List<PracticeMatchRoundResponseEntity>();

    static PracticeMatchDataModel() =>
        Store.Fill(OverWritePracticeMatchRoundResponseEntityList,
            PracticeMatchRequestPacket.response.Select(answer => answer.PracticeMatchRoundList));

    /// <summary>
    /// The order matters: FeedbackMatchDataModel uses the round code as an index, so code 0 is the
    /// first entry and a code beyond the list throws.
    /// </summary>
    public static void OverWritePracticeMatchRoundResponseEntityList(List<PracticeMatchRoundResponseEntity> entityList) =>
        PracticeMatchRoundCollection.Set(entityList);

    /// <summary>Makes this round the one that the match viewer replays.</summary>
    public static void FeedbackMatchDataModel(eRoundCode roundCode) =>
        MatchDataModel.OverWriteMatchData(PracticeMatchRoundCollection[(int)roundCode]);
}
