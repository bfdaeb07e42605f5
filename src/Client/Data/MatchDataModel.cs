/*
 * Holds the match being replayed: its info, teams, players and events. Answers to the match
 * request arrive through the subscription in the static constructor, while practice and tutorial
 * rounds are handed in by direct call. The overloads of OverWriteMatchData unpack their source and
 * meet in OverWrite, which replaces the previous match in full.
 */
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>The one match that the viewer replays. Both sides are found by their team id.</summary>
public static class MatchDataModel
{
    /// <summary>
    /// Null as long as no match has been taken, so readers must allow for that.
    /// </summary>
    public static ReactiveProperty<MatchDetailInfoResponseEntity?> MatchDetailInfo { get; } =
        Store.Value<MatchDetailInfoResponseEntity?>(null);
    public static ReactiveDictionary<int, ReactiveProperty<MatchDetailTeamResponseEntity>> MatchDetailTeamDictionary { get; } =
        Store.Map<int, MatchDetailTeamResponseEntity>();
    public static ReactiveDictionary<int, ReactiveCollection<MatchDetailPlayerResponseEntity>> MatchDetailPlayerDictionary { get; } = new();
    public static ReactiveCollection<MatchDetailEventResponseEntity> MatchDetailEventList { get; } =
        Store.List<MatchDetailEventResponseEntity>();

    static MatchDataModel()
    {
        // This map is created directly and not by a Store helper, so its clearing on reset is
        // registered by hand.
        Store.OnReset(MatchDetailPlayerDictionary.Clear);
        Store.Fill(OverWriteMatchData, MatchDetailRequestPacket.response);
    }

    public static void OverWriteMatchData(MatchDetailResponsePacket res) => OverWrite(
        res.MatchDetailInfo, res.AwayMatchDetailTeam, res.HomeMatchDetailTeam,
        res.AwayMatchDetailPlayerList, res.HomeMatchDetailPlayerList, res.MatchDetailEventList);

    /// <summary>
    /// A practice round carries the same parts in its own type; PracticeMatchDataModel passes the
    /// chosen round here.
    /// </summary>
    public static void OverWriteMatchData(PracticeMatchRoundResponseEntity res) => OverWrite(
        res.MatchDetailInfo, res.AwayMatchDetailTeam, res.HomeMatchDetailTeam,
        res.AwayMatchDetailPlayerList, res.HomeMatchDetailPlayerList, res.MatchDetailEventList);

    public static void OverWriteMatchData(TutorialMatchRoundResponseEntity res) => OverWrite(
        res.MatchDetailInfo, res.AwayMatchDetailTeam, res.HomeMatchDetailTeam,
        res.AwayMatchDetailPlayerList, res.HomeMatchDetailPlayerList, res.MatchDetailEventList);

    static void OverWrite(
        MatchDetailInfoResponseEntity info, MatchDetailTeamResponseEntity away, MatchDetailTeamResponseEntity home,
        List<MatchDetailPlayerResponseEntity> awayPlayers, List<MatchDetailPlayerResponseEntity> homePlayers,
        List<MatchDetailEventResponseEntity> events)
    {
        // The parts change one after another, events last. An observer that reacts at once to the
        // info still finds the previous teams, players and events.
        MatchDetailInfo.Value = info;

        // The keys are team ids and differ between matches, so without clearing, the teams of the
        // last match would remain beside the new ones.
        MatchDetailTeamDictionary.Clear();
        // Each match brings new inner properties. Whoever subscribed to the one of an earlier
        // match must look the team up again.
        MatchDetailTeamDictionary[away.TeamId] = new(away);
        MatchDetailTeamDictionary[home.TeamId] = new(home);

        MatchDetailPlayerDictionary.Clear();
        MatchDetailPlayerDictionary[away.TeamId] = new(awayPlayers);
        MatchDetailPlayerDictionary[home.TeamId] = new(homePlayers);

        MatchDetailEventList.Clear();
        // Keeps the order in which the events were received.
        foreach (var played in events)
            MatchDetailEventList.Add(played);
    }
}
