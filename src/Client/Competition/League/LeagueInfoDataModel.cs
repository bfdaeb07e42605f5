/*
 * Stores the answers to league requests for the dialogs and pages that watch them. Each answer
 * goes to Take, which sorts it by team into the own or the other set and by season code into the
 * present or the last season. Every slot is a pair, the league itself and its standings rows, and
 * the rows are rebuilt whenever a new league arrives. There is one set for all other teams, so a
 * new one replaces the one before.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The leagues of the own team and of the last other team looked at, this season and the one before.</summary>
public static class LeagueInfoDataModel
{
    public static ReactiveProperty<RegularInfoResponseEntity?> RegularInfo { get; } = Store.Value<RegularInfoResponseEntity?>(null);
    public static ReactiveProperty<RegularInfoResponseEntity?> LastSeasonRegularInfo { get; } =
        Store.Value<RegularInfoResponseEntity?>(null);
    public static ReactiveCollection<RegularTeamRankTableAdditionalData> RegularTeamRankTableAdditionalDataList { get; } =
        Store.List<RegularTeamRankTableAdditionalData>();
    public static ReactiveCollection<RegularTeamRankTableAdditionalData> LastSeasonRegularTeamRankTableAdditionalDataList { get; } =
        Store.List<RegularTeamRankTableAdditionalData>();

    /// <summary>
    /// Names the team whose answer came last among the others; 0 before the first and after a
    /// reset.
    /// </summary>
    public static int OtherTeamId { get; private set; }
    public static ReactiveProperty<RegularInfoResponseEntity?> OtherTeamRegularInfo { get; } =
        Store.Value<RegularInfoResponseEntity?>(null);
    public static ReactiveProperty<RegularInfoResponseEntity?> OtherTeamLastSeasonRegularInfo { get; } =
        Store.Value<RegularInfoResponseEntity?>(null);
    public static ReactiveCollection<RegularTeamRankTableAdditionalData> OtherTeamRegularTeamRankTableAdditionalDataList { get; } =
        Store.List<RegularTeamRankTableAdditionalData>();
    public static ReactiveCollection<RegularTeamRankTableAdditionalData> OtherTeamLastSeasonRegularTeamRankTableAdditionalDataList { get; } =
        Store.List<RegularTeamRankTableAdditionalData>();

    static LeagueInfoDataModel()
    {
        // A plain property that Store did not make, so its reset is registered by hand.
        Store.OnReset(() => OtherTeamId = 0);
        Store.Fill(Take, RegularInfoRequestPacket.response);
    }

    static void Take(RegularInfoResponsePacket answer)
    {
        // The id is set before the leagues below, so whoever reacts to those already reads the
        // right team.
        var isOwn = answer.TeamId == TeamDataModel.TeamId;
        if (!isOwn)
            OtherTeamId = answer.TeamId;
        // NOW fills only the present season and LAST only the one before; any other code, such as
        // INVALID, passes both tests and fills both.
        if (answer.SeasonTypeCode != eSeasonTypeCode.LAST)
            Take(answer.RegularInfo,
                isOwn ? RegularInfo : OtherTeamRegularInfo,
                isOwn ? RegularTeamRankTableAdditionalDataList : OtherTeamRegularTeamRankTableAdditionalDataList);
        if (answer.SeasonTypeCode != eSeasonTypeCode.NOW)
            Take(answer.LastSeasonRegularInfo,
                isOwn ? LastSeasonRegularInfo : OtherTeamLastSeasonRegularInfo,
                isOwn ? LastSeasonRegularTeamRankTableAdditionalDataList : OtherTeamLastSeasonRegularTeamRankTableAdditionalDataList);
    }

    static void Take(
        RegularInfoResponseEntity? info, ReactiveProperty<RegularInfoResponseEntity?> target,
        ReactiveCollection<RegularTeamRankTableAdditionalData> rows)
    {
        // No league in the answer means no news: value and rows stay as they were.
        if (info == null)
            return;
        target.Value = info;
        SetRegularTeamRateDic(info.League, info.Season, info.RegularTeamRankTableList, rows);
    }

    public static void SetRegularTeamRateDic(
        long leagueId, int season, List<RegularTeamRankTableResponseEntity> teamDataList,
        ReactiveCollection<RegularTeamRankTableAdditionalData> additionalDataList)
    {
        // Cleared before the check, so a negative league or season leaves an empty table and not
        // the rows of an earlier one.
        additionalDataList.Clear();
        if (leagueId < 0 || season < 0)
            return;
        foreach (var row in RegularTeamRankTableAdditionalData.Of(teamDataList))
            additionalDataList.Add(row);
    }
}
