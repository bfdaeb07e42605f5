/*
 * Keeps the last answer about a competition between clubs in observable properties, next to the
 * list of competitions that the home data brings. The static constructor connects both to their
 * packets. UIDialogClanMatch asks with the schedule id of the first listed competition, Take
 * spreads the answer over the properties, and the dialog and ClanMatchDataModelUtility read them
 * from there.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>The competition between clubs: what is scheduled, and what was read last of one of them.</summary>
public static class ClanMatchDataModel
{
    public static ReactiveProperty<ClubCompetitionInfoResponseEntity?> ClubCompetitionInfo { get; } =
        Store.Value<ClubCompetitionInfoResponseEntity?>(null);
    public static ReactiveCollection<ClubCompetitionRecordResponseEntity> ClubCompetitionRecordList { get; } =
        Store.List<ClubCompetitionRecordResponseEntity>();
    /// <summary>The own club's row.</summary>
    public static ReactiveProperty<ClubCompetitionRecordResponseEntity?> ClubCompetitionRecord { get; } =
        Store.Value<ClubCompetitionRecordResponseEntity?>(null);
    /// <summary>
    /// GetStanding looks for the player's own team here; if it is missing or has -1 points, the
    /// club's standing counts as unknown.
    /// </summary>
    public static ReactiveCollection<TeamClubCompetitionResponseEntity> TeamClubCompetitionList { get; } =
        Store.List<TeamClubCompetitionResponseEntity>();
    /// <summary>
    /// The reward bands. An EndRanking of -1 leaves a band open downwards, so one from 101 to -1
    /// holds every place from 101 on.
    /// </summary>
    public static ReactiveCollection<ClubCompetitionRankingRewardResponseEntity> RewardList { get; } =
        Store.List<ClubCompetitionRankingRewardResponseEntity>();
    public static ReactiveCollection<LeagueRankBonusResponseEntity> LeagueRankBonusList { get; } =
        Store.List<LeagueRankBonusResponseEntity>();
    public static ReactiveProperty<string> MatchDescription { get; } = Store.Value("");
    public static ReactiveProperty<string> RuleDescription { get; } = Store.Value("");
    /// <summary>
    /// Also decides whether PointText passes own points through SecretNumbers: it does for REGULAR,
    /// which holds until an answer says otherwise.
    /// </summary>
    public static ReactiveProperty<eClubCompetitionMatchTypeCode> MatchType { get; } = Store.Value(eClubCompetitionMatchTypeCode.REGULAR);
    public static ReactiveProperty<eClubCompetitionItemTypeCode> ItemType { get; } = Store.Value(eClubCompetitionItemTypeCode.WIN);
    public static ReactiveProperty<int> Point { get; } = Store.Value(0);
    /// <summary>
    /// Above zero, the rules are told as win, loss and draw; otherwise as points for each counted
    /// item.
    /// </summary>
    public static ReactiveProperty<int> DrawPoint { get; } = Store.Value(0);

    /// <summary>From the home data; only the first one counts.</summary>
    public static ReactiveCollection<ClubCompetitionInfoResponseEntity> ClubCompetitionInfoList { get; } =
        Store.List<ClubCompetitionInfoResponseEntity>();

    static ClanMatchDataModel()
    {
        Store.Fill(Take, ClubCompetitionInfoRequestPacket.response);
        Store.Fill(ClubCompetitionInfoList, HomeRequestPacket.response.Select(answer => answer.ClubCompetitionInfoList));
    }

    /// <summary>
    /// Replaces everything at once, so nothing of a competition read earlier stays behind. The
    /// properties are set one after another: whoever watches an early one may still find old values
    /// in the later ones.
    /// </summary>
    static void Take(ClubCompetitionInfoResponsePacket answer)
    {
        ClubCompetitionInfo.Value = answer.ClubCompetitionInfo;
        // A list missing from the answer becomes an empty one, so readers can count and search
        // without a null check.
        ClubCompetitionRecordList.Set(answer.ClubCompetitionRecordList ?? []);
        ClubCompetitionRecord.Value = answer.ClubCompetitionRecord;
        TeamClubCompetitionList.Set(answer.TeamClubCompetitionList ?? []);
        RewardList.Set(answer.RewardList ?? []);
        LeagueRankBonusList.Set(answer.LeagueRankBonusList ?? []);
        MatchDescription.Value = answer.MatchDescription;
        RuleDescription.Value = answer.RuleDescription;
        MatchType.Value = answer.MatchType;
        ItemType.Value = answer.ItemType;
        Point.Value = answer.Point;
        DrawPoint.Value = answer.DrawPoint;
    }
}
