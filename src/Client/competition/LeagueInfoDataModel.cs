/*
 * Keeps league information and the extra rows of its ranking table in observable stores, one set
 * for the own team and one for another team. The static constructor registers Take for the answers
 * to the regular info request. Take picks the set by RequestedTeamId, skips a season whose ignore
 * flag is set, and passes each remaining half to the second Take, which stores the info and
 * rebuilds its rows.
 */
using Kiv.Client.Data;
using Kiv.Engine.Reactive;
using Kiv.Protocol;
using R3;

namespace Kiv.Client.Competition;

/// <summary>
/// The leagues of the own team and of the last other team looked at, this season and the one before.
/// An answer does not say whose league it is: whoever asks sets <see cref="RequestedTeamId"/> right before.
/// </summary>
public static class LeagueInfoDataModel
{
    public static ReactiveProperty<RegularInfoResponseEntity?> RegularInfo { get; } = Store.Value<RegularInfoResponseEntity?>(null);
    public static ReactiveProperty<RegularInfoResponseEntity?> LastSeasonRegularInfo { get; } = Store.Value<RegularInfoResponseEntity?>(null);
    public static ReactiveCollection<RegularTeamRankTableAdditionalData> RegularTeamRankTableAdditionalDataList { get; } =
        Store.List<RegularTeamRankTableAdditionalData>();
    public static ReactiveCollection<RegularTeamRankTableAdditionalData> LastSeasonRegularTeamRankTableAdditionalDataList { get; } =
        Store.List<RegularTeamRankTableAdditionalData>();

    /// <summary>
    /// Changes only when an answer for another team arrives, so it names the team whose data the
    /// OtherTeam stores were last filled for; a reset makes it 0.
    /// </summary>
    public static int OtherTeamId { get; private set; }
    public static ReactiveProperty<RegularInfoResponseEntity?> OtherTeamRegularInfo { get; } = Store.Value<RegularInfoResponseEntity?>(null);
    public static ReactiveProperty<RegularInfoResponseEntity?> OtherTeamLastSeasonRegularInfo { get; } = Store.Value<RegularInfoResponseEntity?>(null);
    public static ReactiveCollection<RegularTeamRankTableAdditionalData> OtherTeamRegularTeamRankTableAdditionalDataList { get; } =
        Store.List<RegularTeamRankTableAdditionalData>();
    public static ReactiveCollection<RegularTeamRankTableAdditionalData> OtherTeamLastSeasonRegularTeamRankTableAdditionalDataList { get; } =
        Store.List<RegularTeamRankTableAdditionalData>();

    /// <summary>The next answer, and only that, leaves this half alone: its sender asked for the other season.</summary>
    public static bool isIgnoreCurrentSeason { get; set; }
    public static bool isIgnoreLastSeason { get; set; }
    public static int RequestedTeamId { get; set; } = TeamDataModel.TeamId;

    static LeagueInfoDataModel()
    {
        // After a reset RequestedTeamId is 0, not the own team, so it must be set again before the
        // next request.
        Store.OnReset(() => (OtherTeamId, RequestedTeamId, isIgnoreCurrentSeason, isIgnoreLastSeason) = (0, 0, false, false));
        Store.Fill(Take, RegularInfoRequestPacket.response);
    }

    static void Take(RegularInfoResponsePacket answer)
    {
        // Read when the answer arrives, so RequestedTeamId must still name the team that was asked
        // for. Example: own team 7, requested 9, isIgnoreLastSeason set: OtherTeamId becomes 9,
        // the other team's current season is filled and its last season stays as it was.
        var isOwn = RequestedTeamId == TeamDataModel.TeamId;
        // Set before the stores change, so whoever observes them already reads the matching team.
        if (!isOwn)
            OtherTeamId = RequestedTeamId;
        if (!isIgnoreCurrentSeason)
            Take(answer.RegularInfo,
                isOwn ? RegularInfo : OtherTeamRegularInfo,
                isOwn ? RegularTeamRankTableAdditionalDataList : OtherTeamRegularTeamRankTableAdditionalDataList);
        if (!isIgnoreLastSeason)
            Take(answer.LastSeasonRegularInfo,
                isOwn ? LastSeasonRegularInfo : OtherTeamLastSeasonRegularInfo,
                isOwn ? LastSeasonRegularTeamRankTableAdditionalDataList : OtherTeamLastSeasonRegularTeamRankTableAdditionalDataList);
        isIgnoreCurrentSeason = isIgnoreLastSeason = false;
    }

    static void Take(
        RegularInfoResponseEntity? info, ReactiveProperty<RegularInfoResponseEntity?> target, ReactiveCollection<RegularTeamRankTableAdditionalData> rows)
    {
        // A season missing from the answer keeps the former info and rows.
        if (info == null)
            return;
        // Observers of the info are told before the rows are rebuilt; at that moment the list
        // still holds the former rows.
        target.Value = info;
        SetRegularTeamRateDic(info.League, info.Season, info.RegularTeamRankTableList, rows);
    }

    public static void SetRegularTeamRateDic(
        long leagueId, int season, List<RegularTeamRankTableResponseEntity> teamDataList,
        ReactiveCollection<RegularTeamRankTableAdditionalData> additionalDataList)
    {
        // Emptied before the check, so a negative league or season leaves an empty list rather
        // than old rows. Zero is accepted for both.
        additionalDataList.Clear();
        if (leagueId < 0 || season < 0)
            return;
        foreach (var row in RegularTeamRankTableAdditionalData.Of(teamDataList))
            additionalDataList.Add(row);
    }
}
