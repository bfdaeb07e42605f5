/*
 * Keeps the mission lists and the number of missions in state CLEAR, both filled from server
 * answers rather than by callers. The static constructor turns the answers of four mission
 * requests into one record shape and hands it to Take, which replaces the lists and then recounts.
 * The same constructor watches the team, its stock, the club messages and the watched matches, and
 * asks for the missions again when one of them changes. Screens observe the collections and the
 * count, so they need no callback of their own.
 */
using Kiv.Client.Club;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>
/// The missions, and how many wait for their reward. It asks for them again when something happened that may count for one.
/// </summary>
public static class MissionDataModel
{
    /// <summary>
    /// Take looks at this only to decide on the recount: NewCheck leaves the count alone, the other
    /// three renew it.
    /// </summary>
    public enum eRequestType { List, NewCheck, Reward, Archieve }

    /// <summary>What the answers to all mission requests have in common.</summary>
    public sealed record MissionListData(
        eRequestType RequestType, ApiResponseInfoEntity Info, List<MissionResponseEntity>? NormalMissionList,
        List<MissionResponseEntity>? SeasonMissionList, List<ClubMissionResponseEntity>? ClubMissionList);

    /// <summary>
    /// Comes from the latest mission answer; before the first one it is an empty object, not null.
    /// </summary>
    public static ApiResponseInfoEntity Info { get; private set; } = new();
    /// <summary>
    /// The three collections are created once and only their contents are replaced, so a
    /// subscription stays valid across answers.
    /// </summary>
    public static ReactiveCollection<MissionResponseEntity> NormalMissionList { get; } = Store.List<MissionResponseEntity>();
    public static ReactiveCollection<MissionResponseEntity> SeasonMissionList { get; } = Store.List<MissionResponseEntity>();
    public static ReactiveCollection<ClubMissionResponseEntity> ClubMissionList { get; } = Store.List<ClubMissionResponseEntity>();
    /// <summary>
    /// Has two sources, the home answer and the recount in Take. The later one wins.
    /// </summary>
    public static ReactiveProperty<int> ClearMissionCount { get; } = Store.Value(0);

    /// <summary>
    /// Runs at the first use of a static member of this class, so the subscriptions below begin
    /// only then.
    /// </summary>
    static MissionDataModel()
    {
        Store.Fill(Take,
            MissionListRequestPacket.response.Select(answer => Data(eRequestType.List, answer)),
            MissionCheckRequestPacket.response.Select(answer => Data(eRequestType.NewCheck, answer)),
            MissionRewardRequestPacket.response.Select(answer => Data(eRequestType.Reward, answer)),
            MissionAchieveRequestPacket.response.Select(answer => Data(eRequestType.Archieve, answer)));
        // The home answer brings a finished number, so a count can be shown before any mission
        // list has arrived.
        Store.Fill(ClearMissionCount, HomeRequestPacket.response.Select(answer => answer.ClearMissionCount));

        // All triggers below share this one Burst, which is what calls Refresh.
        var refresh = new Burst(Refresh);
        // Skip(1) drops the value a reactive property hands out on subscribing. Without it, the
        // wiring itself would trigger a refresh.
        Observable.Merge(
            TeamDataModel.TeamFormationDictionary.ObserveAdd().AsUnitObservable(),
            TeamDataModel.TeamStockPlayerDictionary.ObserveEachChange(),
            // Every new description of the team brings a new one of these.
            TeamDataModel.TeamInfo.Value.LeagueInfo.Skip(1).AsUnitObservable(),
            TeamDataModel.TeamInfo.Value.ClubId.Skip(1).AsUnitObservable(),
            // What has been watched counts from now on.
            MatchDetailRequestPacket.response.AsUnitObservable(),
            ClanDataModel.messages.ObserveAdd()
                .Where(added => added.Value?.MessageTypeCode is
                    eClubMessageTypeCode.YELL or eClubMessageTypeCode.REPLY_YELL or eClubMessageTypeCode.CLUB_MISSION_ACHIEVE)
                .AsUnitObservable())
            .Subscribe(_ => refresh.Trigger());

        static MissionListData Data(eRequestType type, IHasMissionLists answer) =>
            new(type, answer.Info, answer.NormalMissionList, answer.SeasonMissionList, answer.ClubMissionList);
    }

    // The start asks for the missions itself, once it has a session.
    static void Refresh()
    {
        // A trigger without a login is dropped, not kept for later.
        if (TeamDataModel.IsLoggedin)
            new MissionListRequestPacket { isQuiet = true }.Request();
    }

    /// <summary>
    /// The lists must be stored before the count is taken, because it reads the stored collections
    /// and not the answer. A list that came as null therefore counts with its former contents. With
    /// 2 normal, 1 season and 1 club mission in CLEAR, the count becomes 4.
    /// </summary>
    static void Take(MissionListData answer)
    {
        Info = answer.Info;
        Take(NormalMissionList, answer.NormalMissionList, nameof(NormalMissionList));
        Take(SeasonMissionList, answer.SeasonMissionList, nameof(SeasonMissionList));
        Take(ClubMissionList, answer.ClubMissionList, nameof(ClubMissionList));
        if (answer.RequestType != eRequestType.NewCheck)
            ClearMissionCount.Value =
                NormalMissionList.Concat(SeasonMissionList).Count(mission => mission.TeamMissionStatusCode == eTeamMissionStatusCode.CLEAR)
                + ClubMissionList.Count(mission => mission.TeamMissionStatusCode == eTeamMissionStatusCode.CLEAR);
    }

    /// <summary>
    /// An empty list clears the collection, while null is logged and leaves the former missions in
    /// place.
    /// </summary>
    static void Take<T>(ReactiveCollection<T> missions, List<T>? answered, string name)
    {
        if (answered != null)
            missions.Set(answered);
        else
            Debug.LogError($"MissionListRequestPacket.response.{name} = null!");
    }
}
