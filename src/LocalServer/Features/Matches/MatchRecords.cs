/*
 * Turns a played match into the answer that the viewer replays: the match, both teams, their
 * players with figures from before the match, and a list of events. Events walks a MatchStory
 * through the plays and makes one event of each, with words from Commentary, letters from
 * Lettering and sounds from MatchSounds. All of them read the story's current play, so an event
 * must be finished before the story goes on.
 */
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>The play-by-play account of a match, as the match viewer replays it.</summary>
public static class MatchRecords
{
    /// <param name="viewer">The team for which the last sound is a cheer or a sigh.</param>
    public static MatchDetailResponsePacket Write(PlayedMatch match, int viewer) => new()
    {
        matchDetailInfo = new()
        {
            matchType = (int)match.Type, seriesId = match.SeriesId, matchId = match.MatchId, season = match.Season, week = match.Week,
            league = match.League, round = match.Round, matchStartTime = match.StartTime,
        },
        homeMatchDetailTeam = Team(match.Home, match.Game.Home), awayMatchDetailTeam = Team(match.Away, match.Game.Away),
        homeMatchDetailPlayerList = Players(match, match.Game.Home), awayMatchDetailPlayerList = Players(match, match.Game.Away),
        matchDetailEventList = Events(match, viewer),
    };

    /// <summary>
    /// The name, emblem and rank come from the face, the formation from the side that played.
    /// </summary>
    static MatchDetailTeamResponseEntity Team(Teams.TeamFace face, Side side) =>
        new()
        {
            teamId = face.Id, formationId = side.Order.Id, teamName = face.Name, teamEmblemId = face.EmblemId, leagueRank = (int)face.Rank,
        };

    static List<MatchDetailPlayerResponseEntity> Players(PlayedMatch match, Side side) => [.. side.Lineup.Cards.Select((card, slot) =>
    {
        // A card without an entry had no figures before this match and gets an empty set instead
        // of failing.
        var f = match.Before.GetValueOrDefault(card.UniqueId) ?? new Figures();
        // The slot in the lineup serves as batting order for the whole list, pitchers and bench
        // included. startPitcherIp takes the figure POuts as it is.
        return new MatchDetailPlayerResponseEntity
        {
            uniquePlayerId = card.UniqueId, playerId = card.CardId, season = card.Season, battingOrder = slot,
            cond = card.Condition, skillIdList = [.. card.SkillIds], startFielderHr = f[Stat.Hr], startFielderSb = f[Stat.Sb],
            startFielderAb = f[Stat.Ab], startFielderH = f[Stat.H], startFielderRbi = f[Stat.Rbi], startPitcherW = f[Stat.PWin],
            startPitcherL = f[Stat.PLose], startPitcherSv = f[Stat.PSave], startPitcherIp = f[Stat.POuts],
            startPitcherEr = f[Stat.PEr], startPitcherSo = f[Stat.PSo],
        };
    })];

    static List<MatchDetailEventResponseEntity> Events(PlayedMatch match, int viewer)
    {
        var story = new MatchStory(match);
        // The seed comes from the match id, so a match asked for again is told in the same words.
        var commentary = new Commentary(story, Dice.Seed(match.MatchId));
        var events = new List<MatchDetailEventResponseEntity>(match.Game.Plays.Count);
        // The number of finished events is also the number of plays passed. Tell runs before Go
        // and once for each play, as its dice and memory require.
        for (; events.Count < match.Game.Plays.Count; story.Go())
            events.Add(ToEvent(story, commentary.Tell(), viewer));
        return events;
    }

    static MatchDetailEventResponseEntity ToEvent(MatchStory story, string comment, int viewer)
    {
        var (match, play) = (story.Match, story.Now);
        // At these two kinds the event belongs to the side in the field, not to the one at bat.
        var defence = play.Kind is PlayKind.PitcherStart or PlayKind.PitcherChange;
        // In the bottom half the home team bats, so a batter's event there is its own, and so is a
        // pitcher's event in the top half. The start and the end of the match go under the away
        // team's id.
        var isHome = play.Kind is not (PlayKind.GameStart or PlayKind.GameEnd) && play.Bottom != defence;
        // Special has two meanings, kept apart by the kind: a squeeze at an out, a success at a
        // steal. The mask of runners is emptied here alone; the play keeps it, and the commentary
        // still reads it to tell who was left on base.
        return new()
        {
            eventId = (int)KindOf(play.Kind), commentMessage = comment, extraMessage = Lettering.Of(story),
            teamId = isHome ? match.Home.Id : match.Away.Id,
            battingOrder = play.Order, playerOrderIndex = play.Player, ballCount = play.Balls, strikeCount = play.Strikes,
            outCount = play.Outs, inning = play.Inning, inningOffenseTeam = play.Bottom ? 1 : 0, hitType = play.HitType,
            outType = play.OutType, runnerMask = IsOver(play.Kind) ? 0 : play.Bases, addScore = play.Runs, pinchHitterIndex = play.Substitute,
            pinchHitterPosition = -1, seIdList = MatchSounds.Of(story, viewer),
            isSqueeze = play.Kind == PlayKind.Out && play.Special, isSbSuccess = play.Kind == PlayKind.Steal && play.Special,
        };
    }

    /// <summary>Whoever was left on base goes to the bench.</summary>
    static bool IsOver(PlayKind kind) => kind is PlayKind.Change or PlayKind.GameEnd;

    /// <summary>
    /// A new pitcher and a pinch hitter share one event id, so only the team and the other fields
    /// tell them apart. A kind without an arm becomes Change.
    /// </summary>
    static eGameEventId KindOf(PlayKind kind) => kind switch
    {
        PlayKind.GameStart => eGameEventId.PlayballStart, PlayKind.GameEnd => eGameEventId.PlayballEnd,
        PlayKind.PitcherStart => eGameEventId.PitcherStart,
        PlayKind.BatterStart => eGameEventId.BatterStart, PlayKind.BatterNext => eGameEventId.BatterChange,
        PlayKind.PitcherChange or PlayKind.PinchHitter => eGameEventId.PinchHitter,
        PlayKind.Pitch => eGameEventId.Commentary, PlayKind.Steal => eGameEventId.StolenBases, PlayKind.Hit => eGameEventId.Hit,
        PlayKind.Out => eGameEventId.BatterOut,
        PlayKind.Runs => eGameEventId.ScoreGet, _ => eGameEventId.Change,
    };
}
