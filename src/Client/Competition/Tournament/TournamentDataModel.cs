/*
 * Keeps the latest tournament answers from the server in observable form for the screens to read.
 * The static constructor ties each store to the response stream of a request: the list of
 * tournaments, one tournament's league, one section, or the formation. Nothing here sends a
 * request; callers do that, and the stores follow when the answer comes. Ranking rows take one
 * step more, being converted by CreateTeamRankTableAdditionalData before they are stored.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The tournaments on offer, the one last looked at, and the decks entered in it.</summary>
public static class TournamentDataModel
{
    public static ReactiveCollection<EcSectionSimpleInfoResponseEntity> EcSectionSimpleInfoList { get; } =
        Store.List<EcSectionSimpleInfoResponseEntity>();

    /// <summary>Announced, not open yet.</summary>
    public static ReactiveCollection<EcSectionInfoResponseEntity> ScheduledEcInfoList { get; } = Store.List<EcSectionInfoResponseEntity>();
    public static ReactiveProperty<TeamInfoResponseEntity?> TeamInfo { get; } = Store.Value<TeamInfoResponseEntity?>(null);
    public static ReactiveCollection<TeamFormationResponseEntity> TeamFormationList { get; } = Store.List<TeamFormationResponseEntity>();
    public static ReactiveCollection<TeamStockPlayerResponseEntity> TeamStockPlayerList { get; } =
        Store.List<TeamStockPlayerResponseEntity>();
    /// <summary>
    /// Filled from two requests, so it holds the section of whichever answered last.
    /// </summary>
    public static ReactiveProperty<EcSectionInfoResponseEntity?> EcSectionInfo { get; } = Store.Value<EcSectionInfoResponseEntity?>(null);
    /// <summary>
    /// Reads DEFEATED until a league answer has been taken in, so that value alone does not prove a
    /// defeat.
    /// </summary>
    public static ReactiveProperty<eCcAdvanceStatusCode> CcAdvanceStatus { get; } = Store.Value(eCcAdvanceStatusCode.DEFEATED);
    public static ReactiveProperty<bool> ReceivingReward { get; } = Store.Value(false);

    /// <summary>The tournament's own league.</summary>
    public static ReactiveProperty<RegularInfoResponseEntity?> RegularInfo { get; } = Store.Value<RegularInfoResponseEntity?>(null);
    /// <summary>
    /// Rows of the league's own table, which comes nested in the answer's RegularInfo. The overall
    /// table below comes from the top level of the same answer.
    /// </summary>
    public static ReactiveCollection<RegularTeamRankTableAdditionalData> RegularTeamRankTableAdditionalDataList { get; } =
        Store.List<RegularTeamRankTableAdditionalData>();
    public static ReactiveCollection<RegularTeamRankTableAdditionalData> RegularTeamOverallRankTableAdditionalDataList { get; } =
        Store.List<RegularTeamRankTableAdditionalData>();
    public static ReactiveCollection<TeamDeckResponseEntity> TeamDeckList { get; } = Store.List<TeamDeckResponseEntity>();
    public static ReactiveCollection<TeamPlayerResponseEntity> FielderTeamPlayerList { get; } = Store.List<TeamPlayerResponseEntity>();
    public static ReactiveCollection<TeamPlayerResponseEntity> PitcherTeamPlayerList { get; } = Store.List<TeamPlayerResponseEntity>();

    /// <summary>
    /// Runs once, at the first use of a member of this class. The property initialisers above run
    /// before this body, so the stores already exist when they are wired up.
    /// </summary>
    static TournamentDataModel()
    {
        Store.Fill(EcSectionSimpleInfoList, EcListRequestPacket.response.Select(answer => answer.EcSectionSimpleInfoList));
        Store.Fill(ScheduledEcInfoList, EcListRequestPacket.response.Select(answer => answer.ScheduledEcInfoList));
        // Stores whose value may be null are set through a lambda, here and for RegularInfo and
        // EcSectionInfo, while the other single values and the lists are handed over directly.
        Store.Fill(info => TeamInfo.Value = info, EcListRequestPacket.response.Select(answer => answer.TeamInfo));
        Store.Fill(TeamFormationList, EcListRequestPacket.response.Select(answer => answer.TeamFormationList));
        Store.Fill(TeamStockPlayerList, EcListRequestPacket.response.Select(answer => answer.TeamStockPlayerList));

        Store.Fill(ReceivingReward, EcLeagueInfoRequestPacket.response.Select(answer => answer.ReceivingReward));
        Store.Fill(info => RegularInfo.Value = info, EcLeagueInfoRequestPacket.response.Select(answer => answer.RegularInfo));
        // Both streams feed one setter: opening a section and opening its league each replace the
        // section looked at.
        Store.Fill(info => EcSectionInfo.Value = info,
            EcSectionInfoRequestPacket.response.Select(answer => answer.EcSectionInfoResponseEntity),
            EcLeagueInfoRequestPacket.response.Select(answer => answer.EcSectionInfoResponseEntity));
        Store.Fill(CcAdvanceStatus, EcLeagueInfoRequestPacket.response.Select(answer => answer.CcAdvanceStatus));
        // The two ranking tables share one conversion and differ only in their source and target
        // lists.
        Store.Fill(teams => CreateTeamRankTableAdditionalData(teams, RegularTeamRankTableAdditionalDataList),
            EcLeagueInfoRequestPacket.response.Select(answer => answer.RegularInfo?.RegularTeamRankTableList!));
        Store.Fill(teams => CreateTeamRankTableAdditionalData(teams, RegularTeamOverallRankTableAdditionalDataList),
            EcLeagueInfoRequestPacket.response.Select(answer => answer.TeamOverallRankTableList));

        Store.Fill(TeamDeckList, EcFormationInfoRequestPacket.response.Select(answer => answer.TeamDeckList));
        Store.Fill(FielderTeamPlayerList, EcFormationInfoRequestPacket.response.Select(answer => answer.FielderTeamPlayerList));
        Store.Fill(PitcherTeamPlayerList, EcFormationInfoRequestPacket.response.Select(answer => answer.PitcherTeamPlayerList));
    }

    /// <summary>
    /// Refills the given collection in place, so whoever holds it keeps the same object.
    /// </summary>
    public static void CreateTeamRankTableAdditionalData(
        List<RegularTeamRankTableResponseEntity> teamDataList, ReactiveCollection<RegularTeamRankTableAdditionalData> additionalDataList)
    {
        // Emptying first keeps the teams of the tournament shown before from mixing with the new
        // ones, and makes a repeated call with the same teams end in the same rows.
        additionalDataList.Clear();
        foreach (var row in RegularTeamRankTableAdditionalData.Of(teamDataList))
            additionalDataList.Add(row);
    }
}
