/*
 * Connects the server's answers to the team's stores: each Store.Fill call merges the streams that
 * can carry one part and passes the values on to the method or member that keeps it. Fill itself
 * only subscribes; the writing happens later, as answers arrive. Store.Fill drops a part that is
 * null, so the selectors need no null checks and the store keeps what it had.
 */
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>Which answers carry which part of the team. One answer's parts are taken in the order of this list.</summary>
public static partial class TeamDataModel
{
    /// <summary>
    /// Meant to run once: the subscriptions are not disposed, so a second run would take each
    /// answer twice. TeamInfo.Value.Trophy is looked up during this run, so a later replacement of
    /// the object in TeamInfo would not receive the trophy numbers.
    /// </summary>
    static void Fill()
    {
        // Keeps another team's info from overwriting the player's own. The id is read as each
        // answer arrives, so the filter follows a change of account.
        var own = TeamInfoRequestPacket.response.Where(answer => answer.TeamId == ApiTransport.Current.requestMeta.teamId);

        Store.Fill(OverWriteTeamInfoEntity,
            own.Select(answer => answer.TeamInfo),
            ResponseStreams.Of<IHasTeamInfo>().Select(answer => answer.TeamInfo),
            TutorialUpdateTeamProfileRequestPacket.response.Select(answer => answer.TeamInfoResponseEntity));

        Store.Fill(OverWriteTeamAccountEntity, ResponseStreams.Of<IHasTeamAccount>().Select(answer => answer.TeamAccount));

        Store.Fill(OverWriteTeamFormationEntityList,
            own.Select(answer => answer.TeamFormationList),
            TeamChangeFormationRequestPacket.response.Select(answer => answer.TeamFormationList),
            ShopFormationBuyRequestPacket.response.Select(answer => answer.TeamFormationList));

        Store.Fill(OverWriteTeamDeckEntityList,
            own.Select(answer => answer.TeamDeckList),
            ResponseStreams.Of<IHasDecks>().Select(answer => answer.TeamDeckList));

        Store.Fill(OverWriteTeamFielderDataList,
            own.Select(answer => answer.FielderTeamPlayerList),
            ResponseStreams.Of<IHasRoster>().Select(answer => answer.FielderTeamPlayerList));

        Store.Fill(OverWriteTeamPitcherDataList,
            own.Select(answer => answer.PitcherTeamPlayerList),
            ResponseStreams.Of<IHasRoster>().Select(answer => answer.PitcherTeamPlayerList));

        // Only the team info is filtered: with 12 cards kept, an empty list there leaves the 12,
        // while an empty list from an IHasStock answer is still handed to the writer.
        Store.Fill(OverWriteTeamStockPlayerDataList,
            // The team's info says nothing of the reserve when it brings no card.
            own.Select(answer => answer.TeamStockPlayerList).Where(list => list is { Count: > 0 }),
            ResponseStreams.Of<IHasStock>().Select(answer => answer.TeamStockPlayerList));

        // Uses the collection overload, which replaces the whole content instead of adding to it.
        Store.Fill(TeamDataMigrationCollection,
            LoginRequestPacket.response.Select(answer => answer.TeamDataMigrationList),
            TeamConfigureDataMigrationRequestPacket.response.Select(answer => answer.TeamDataMigrationList));

        Store.Fill(list => FreeTeamEmblemList = list,
            own.Select(answer => answer.FreeTeamEmblemList),
            ResponseStreams.Of<IHasTeamRewards>().Select(answer => answer.FreeTeamEmblemList));

        Store.Fill(list => SpecialTeamEmblemList = list,
            own.Select(answer => answer.SpecialTeamEmblemList),
            ResponseStreams.Of<IHasTeamRewards>().Select(answer => answer.SpecialTeamEmblemList));

        Store.Fill(list => TopTeamPennantList = list, own.Select(answer => answer.TopTeamPennantList));
        Store.Fill(list => AllTeamPennantList = list, own.Select(answer => answer.AllTeamPennantList));

        // After the profile: of an answer that brings both, this number counts.
        Store.Fill(TeamInfo.Value.Trophy, ResponseStreams.Of<IHasTeamRewards>().Select(answer => answer.Trophy));

        Store.Fill(list => PlacementList = list, HomeRequestPacket.response.Select(answer => answer.PlacementList));

        Store.Fill(OverWritePackList, ResponseStreams.Of<IHasPackBox>().Select(answer => answer.PackBoxResponseEntityList));
    }
}
