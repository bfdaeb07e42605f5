using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>Which answers carry which part of the team. One answer's parts are taken in the order of this list.</summary>
public static partial class TeamDataModel
{
    static void Fill()
    {
        var own = TeamInfoRequestPacket.response.Where(answer => answer.TeamId == ApiTransport.Current.requestMeta.teamId);

        Store.Fill(OverWriteTeamInfoEntity,
            HomeRequestPacket.response.Select(answer => answer.TeamInfo),
            own.Select(answer => answer.TeamInfo),
            SimpleTeamInfoRequestPacket.response.Select(answer => answer.TeamInfo),
            TeamChangeCommentRequestPacket.response.Select(answer => answer.TeamInfo),
            TeamChangeNameRequestPacket.response.Select(answer => answer.TeamInfo),
            TeamChangeFormationRequestPacket.response.Select(answer => answer.TeamInfo),
            StockFireRequestPacket.response.Select(answer => answer.TeamInfo),
            StockLumpFireRequestPacket.response.Select(answer => answer.TeamInfo),
            TrainingShuffleCreateRequestPacket.response.Select(answer => answer.TeamInfo),
            TrainingShuffleCompleteRequestPacket.response.Select(answer => answer.TeamInfo),
            TrainingShuffleCancelRequestPacket.response.Select(answer => answer.TeamInfo),
            MailAcquireRequestPacket.response.Select(answer => answer.TeamInfo),
            ClubInviteReplyRequestPacket.response.Select(answer => answer.TeamInfo),
            ClubMemberLeaderChangeRequestPacket.response.Select(answer => answer.TeamInfo),
            ClubLeaveRequestPacket.response.Select(answer => answer.TeamInfo),
            ClubMemberEntryRequestPacket.response.Select(answer => answer.TeamInfo),
            ClubCreateRequestPacket.response.Select(answer => answer.TeamInfo),
            TutorialUpdateTeamProfileRequestPacket.response.Select(answer => answer.TeamInfoResponseEntity),
            TutorialMatchRequestPacket.response.Select(answer => answer.TeamInfo));

        Store.Fill(OverWriteTeamAccountEntity,
            HomeRequestPacket.response.Select(answer => answer.TeamAccount),
            StockFireRequestPacket.response.Select(answer => answer.TeamAccount),
            StockLumpFireRequestPacket.response.Select(answer => answer.TeamAccount),
            MailAcquireRequestPacket.response.Select(answer => answer.TeamAccount),
            MissionRewardRequestPacket.response.Select(answer => answer.TeamAccount),
            ShopAgentListUpRequestPacket.response.Select(answer => answer.TeamAccount),
            ShopGoldBuyRequestPacket.response.Select(answer => answer.TeamAccount),
            ShopFormationBuyRequestPacket.response.Select(answer => answer.TeamAccount),
            ShopPackAgentBuyRequestPacket.response.Select(answer => answer.TeamAccount),
            TransferSignRequestPacket.response.Select(answer => answer.TeamAccount),
            TransferWithdrawRequestPacket.response.Select(answer => answer.TeamAccount),
            SnsShareRequestPacket.response.Select(answer => answer.TeamAccount),
            ClubCreateRequestPacket.response.Select(answer => answer.TeamAccount),
            ClubTradeCompleteRequestPacket.response.Select(answer => answer.TeamAccount),
            EcEntryRequestPacket.response.Select(answer => answer.TeamAccount),
            TutorialMatchRequestPacket.response.Select(answer => answer.TeamAccount),
            TutorialStepRequestPacket.response.Select(answer => answer.TeamAccount));

        Store.Fill(OverWriteTeamFormationEntityList,
            own.Select(answer => answer.TeamFormationList),
            TeamChangeFormationRequestPacket.response.Select(answer => answer.TeamFormationList),
            ShopFormationBuyRequestPacket.response.Select(answer => answer.TeamFormationList));

        Store.Fill(OverWriteTeamDeckEntityList,
            own.Select(answer => answer.TeamDeckList),
            TeamComebackRequestPacket.response.Select(answer => answer.TeamDeckList),
            FormationInfoRequestPacket.response.Select(answer => answer.TeamDeckList),
            FormationUpdateRequestPacket.response.Select(answer => answer.TeamDeckList),
            FormationCopyRequestPacket.response.Select(answer => answer.TeamDeckList),
            FormationReplacementRequestPacket.response.Select(answer => answer.TeamDeckList));

        Store.Fill(OverWriteTeamFielderDataList,
            own.Select(answer => answer.FielderTeamPlayerList),
            TeamComebackRequestPacket.response.Select(answer => answer.FielderTeamPlayerList),
            FormationInfoRequestPacket.response.Select(answer => answer.FielderTeamPlayerList),
            StockInfoRequestPacket.response.Select(answer => answer.FielderTeamPlayerList),
            StockEntryRequestPacket.response.Select(answer => answer.FielderTeamPlayerList),
            StockSwitchRequestPacket.response.Select(answer => answer.FielderTeamPlayerList),
            ClubYellRequestPacket.response.Select(answer => answer.FielderTeamPlayerList));

        Store.Fill(OverWriteTeamPitcherDataList,
            own.Select(answer => answer.PitcherTeamPlayerList),
            TeamComebackRequestPacket.response.Select(answer => answer.PitcherTeamPlayerList),
            FormationInfoRequestPacket.response.Select(answer => answer.PitcherTeamPlayerList),
            StockInfoRequestPacket.response.Select(answer => answer.PitcherTeamPlayerList),
            StockEntryRequestPacket.response.Select(answer => answer.PitcherTeamPlayerList),
            StockSwitchRequestPacket.response.Select(answer => answer.PitcherTeamPlayerList),
            ClubYellRequestPacket.response.Select(answer => answer.PitcherTeamPlayerList));

        Store.Fill(OverWriteTeamStockPlayerDataList,
            // The team's info says nothing of the reserve when it brings no card.
            own.Select(answer => answer.TeamStockPlayerList).Where(list => list is { Count: > 0 }),
            StockInfoRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            StockEntryRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            StockFireRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            StockLumpFireRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            StockSwitchRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            StockProtectionRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            TrainingShuffleCreateRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            TrainingShuffleCompleteRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            TrainingShuffleCancelRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            ShopAgentSignRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            ShopLegendAgentSignRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            TransferClearRequestPacket.response.Select(answer => answer.TeamStockPlayerList),
            ClubTradeCompleteRequestPacket.response.Select(answer => answer.TeamStockPlayerList));

        Store.Fill(TeamDataMigrationCollection,
            LoginRequestPacket.response.Select(answer => answer.TeamDataMigrationList),
            TeamConfigureDataMigrationRequestPacket.response.Select(answer => answer.TeamDataMigrationList));

        Store.Fill(list => FreeTeamEmblemList = list,
            own.Select(answer => answer.FreeTeamEmblemList),
            MailAcquireRequestPacket.response.Select(answer => answer.FreeTeamEmblemList),
            MissionRewardRequestPacket.response.Select(answer => answer.FreeTeamEmblemList));

        Store.Fill(list => SpecialTeamEmblemList = list,
            own.Select(answer => answer.SpecialTeamEmblemList),
            MailAcquireRequestPacket.response.Select(answer => answer.SpecialTeamEmblemList),
            MissionRewardRequestPacket.response.Select(answer => answer.SpecialTeamEmblemList));

        Store.Fill(list => TopTeamPennantList = list, own.Select(answer => answer.TopTeamPennantList));
        Store.Fill(list => AllTeamPennantList = list, own.Select(answer => answer.AllTeamPennantList));

        Store.Fill(TeamInfo.Value.Trophy,
            MailAcquireRequestPacket.response.Select(answer => answer.Trophy),
            MissionRewardRequestPacket.response.Select(answer => answer.Trophy));

        Store.Fill(list => PlacementList = list, HomeRequestPacket.response.Select(answer => answer.PlacementList));

        Store.Fill(OverWritePackList,
            HomeRequestPacket.response.Select(answer => answer.PackBoxResponseEntityList),
            MailAcquireRequestPacket.response.Select(answer => answer.PackBoxResponseEntityList),
            ShopPackAgentBuyRequestPacket.response.Select(answer => answer.PackBoxResponseEntityList),
            PackBoxOpenRequestPacket.response.Select(answer => answer.PackBoxResponseEntityList));
    }
}
