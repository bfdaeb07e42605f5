using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>A player as one of the viewer's panels shows him.</summary>
/// <param name="TeamId">His side.</param>
/// <param name="Player">His place in the lineup.</param>
/// <param name="Order">The batting slot that he holds, or his place among the pitchers.</param>
/// <param name="IsPinchHitter">He came in during this inning.</param>
public sealed record StagePlayer(int TeamId, eBattingOrderCode Player, eBattingOrderCode Order, bool IsPinchHitter);

/// <summary>Who is in the panels: one player of each side, and the next batters.</summary>
public sealed record Stage(StagePlayer? Away, StagePlayer? Home, StagePlayer[] Next)
{
    public static readonly Stage Empty = new(null, null, []);

    public StagePlayer? this[eHalfInningCode side] => side == eHalfInningCode.TOP ? Away : Home;
    public Stage With(eHalfInningCode side, StagePlayer player) =>
        side == eHalfInningCode.TOP ? this with { Away = player } : this with { Home = player };
}

/// <param name="Message">The play as scorers write it.</param>
/// <param name="IsOnBase">By a hit or a walk, not by an error.</param>
public readonly record struct Performance(int Index, string Message, bool IsOnBase);

/// <summary>
/// A played match, ready to be looked at from any of its events: all that the viewer shows follows from the index alone, so that a
/// jump and a walk end at the same picture.
/// </summary>
public sealed class MatchReplay
{
    public const int NextPlayerMaxCount = 3, Innings = 9, Runs = 9, Hits = 10, Errors = 11, Cells = 12;

    const int Batters = 9;

    readonly Dictionary<(int Team, eBattingOrderCode Player), MatchDetailPlayerResponseEntity> _players = [];
    readonly Dictionary<(int Team, eBattingOrderCode Player), List<Performance>> _performances = [];
    /// <summary>The panels as each event finds them; one more for the end.</summary>
    readonly Stage[] _stages;

    public MatchReplay(
        MatchDetailInfoResponseEntity info, MatchDetailTeamResponseEntity away, MatchDetailTeamResponseEntity home,
        IEnumerable<MatchDetailPlayerResponseEntity> awayPlayers, IEnumerable<MatchDetailPlayerResponseEntity> homePlayers,
        IReadOnlyList<MatchDetailEventResponseEntity> events)
    {
        (Info, Away, Home, Events) = (info, away, home, events);
        foreach (var (team, players) in new[] { (away, awayPlayers), (home, homePlayers) })
            foreach (var player in players)
                _players.TryAdd((team.TeamId, player.BattingOrderCode), player);
        _stages = Walk();
    }

    /// <summary>The match that the store holds; the away team stands first there.</summary>
    public static MatchReplay OfStore()
    {
        var teams = MatchDataModel.MatchDetailTeamDictionary.Values.Select(team => team.Value).ToArray();
        var players = MatchDataModel.MatchDetailPlayerDictionary;
        return new(
            MatchDataModel.MatchDetailInfo.Value!, teams[0], teams[1], players[teams[0].TeamId], players[teams[1].TeamId],
            [.. MatchDataModel.MatchDetailEventList]);
    }

    public MatchDetailInfoResponseEntity Info { get; }
    public MatchDetailTeamResponseEntity Away { get; }
    public MatchDetailTeamResponseEntity Home { get; }
    public IReadOnlyList<MatchDetailEventResponseEntity> Events { get; }
    public int LastIndex => Events.Count - 1;

    public MatchDetailTeamResponseEntity TeamOf(eHalfInningCode side) => side == eHalfInningCode.TOP ? Away : Home;

    /// <summary>What is not the away side's belongs to the home side.</summary>
    public eHalfInningCode SideOf(int teamId) => teamId == Away.TeamId ? eHalfInningCode.TOP : eHalfInningCode.BOTTOM;

    public MatchDetailPlayerResponseEntity? GetTeamPlayerEntity(int teamId, eBattingOrderCode player) =>
        _players.GetValueOrDefault((teamId, player));

    /// <summary>Who can bat on both sides stands opposite to the pitcher's arm.</summary>
    public bool BatsLeft(Stage stage, eHalfInningCode batting) => CardOf(stage[batting])?.HitHandedTypeCode switch
    {
        eHandedTypeCode.LEFT => true,
        eHandedTypeCode.BOTH => !ThrowsLeft(stage, OtherThan(batting)),
        _ => false,
    };

    public bool ThrowsLeft(Stage stage, eHalfInningCode fielding) =>
        CardOf(stage[fielding])?.PitchHandedTypeCode == eHandedTypeCode.LEFT;

    PlayerResponseEntity? CardOf(StagePlayer? player) =>
        player is not null && GetTeamPlayerEntity(player.TeamId, player.Player) is { } entity
            ? MasterDataModelUtility.GetPlayerMasterById(entity.PlayerId) : null;

    public static eHalfInningCode OtherThan(eHalfInningCode side) =>
        side == eHalfInningCode.TOP ? eHalfInningCode.BOTTOM : eHalfInningCode.TOP;

    /// <summary>The event as the viewer tells it: walks, errors and sacrifices are hits and outs in the record.</summary>
    public static eGameEventId ConvertEvent(MatchDetailEventResponseEntity played) => played.EventId switch
    {
        eGameEventId.BatterOut when played.OutTypeCode is >= eOutTypeCode.SAC_P and <= eOutTypeCode.SF_RF => eGameEventId.Sacrifice,
        eGameEventId.Hit => played.HitTypeCode switch
        {
            eHitTypeCode.BB => eGameEventId.BaseOnBalls,
            eHitTypeCode.HBP => eGameEventId.HitByPitch,
            >= eHitTypeCode.ERR_P and <= eHitTypeCode.ERR_RF => eGameEventId.PlayingError,
            _ => eGameEventId.Hit,
        },
        var other => other,
    };

    /// <summary>The run that ends the match.</summary>
    public bool IsWinningRun(int index) =>
        Events[index].EventId == eGameEventId.ScoreGet && index < LastIndex && Events[index + 1].EventId == eGameEventId.PlayballEnd;

    public static bool IsPitcher(eBattingOrderCode player) => player > eBattingOrderCode.RESERVE_4;

    // ---- panels

    public Stage StageBefore(int index) => _stages[index];
    public Stage StageAfter(int index) => _stages[index + 1];

    /// <summary>What the player did before this event, or allowed when he is a pitcher, oldest first.</summary>
    public IEnumerable<Performance> PerformancesBefore(int index, int teamId, eBattingOrderCode player) =>
        _performances.GetValueOrDefault((teamId, player), []).TakeWhile(play => play.Index < index);

    /// <summary>With those that he had before the match.</summary>
    public int HomeRunsUpTo(int index, int teamId, eBattingOrderCode player) =>
        (GetTeamPlayerEntity(teamId, player)?.StartFielderHr ?? 0) + Events.Take(index + 1).Count(played =>
            played.TeamId == teamId && played.PlayerOrderIndex == player && played.EventId == eGameEventId.Hit
            && played.HitTypeCode is >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF);

    Stage[] Walk()
    {
        var stages = new Stage[Events.Count + 1];
        stages[0] = Stage.Empty;
        var orders = new[] { Regulars(), Regulars() };
        // A substitute keeps the mark of his entry for the whole inning.
        var entries = Events.Where(played => played.EventId == eGameEventId.PinchHitter)
            .GroupBy(played => (played.TeamId, played.PinchHitterIndex)).ToDictionary(group => group.Key, group => group.Last().InningCode);
        for (var i = 0; i < Events.Count; i++)
        {
            var played = Events[i];
            var side = SideOf(played.TeamId);
            var order = orders[(int)side];
            if (played.EventId == eGameEventId.PinchHitter && !IsPitcher(played.PlayerOrderIndex) && IsSlot(played.BattingOrder))
                order[(int)played.BattingOrder] = played.PinchHitterIndex;
            stages[i + 1] = Next(stages[i], i, side, order);
            Remember(i, played, stages[i]);
        }
        return stages;

        static eBattingOrderCode[] Regulars() => [.. Enumerable.Range(0, Batters).Select(slot => (eBattingOrderCode)slot)];
        static bool IsSlot(eBattingOrderCode slot) => (int)slot is >= 0 and < Batters;

        StagePlayer Player(MatchDetailEventResponseEntity at, eBattingOrderCode player, eBattingOrderCode slot) =>
            new(at.TeamId, player, slot, entries.TryGetValue((at.TeamId, player), out var inning) && inning == at.InningCode);

        Stage Next(Stage now, int index, eHalfInningCode side, eBattingOrderCode[] order)
        {
            var played = Events[index];
            switch (played.EventId)
            {
                case eGameEventId.PlayballStart or eGameEventId.Change:
                    return Stage.Empty;
                case eGameEventId.PitcherStart:
                    return now.With(side, Player(played, played.PlayerOrderIndex, played.BattingOrder));
                case eGameEventId.PinchHitter when IsPitcher(played.PlayerOrderIndex):
                    return now.With(side, Player(played, played.PinchHitterIndex, played.PinchHitterIndex));
                case eGameEventId.BatterStart or eGameEventId.BatterChange or eGameEventId.PinchHitter when IsSlot(played.BattingOrder):
                    var batter = played.EventId == eGameEventId.PinchHitter ? played.PinchHitterIndex : played.PlayerOrderIndex;
                    return now.With(side, Player(played, batter, played.BattingOrder)) with
                    {
                        Next = [.. Enumerable.Range(1, NextPlayerMaxCount).Select(offset => ((int)played.BattingOrder + offset) % Batters)
                            .Select(slot => Player(played, order[slot], (eBattingOrderCode)slot))],
                    };
                default:
                    // At the end nobody will bat any more.
                    return Events.ElementAtOrDefault(index + 1)?.EventId == eGameEventId.PlayballEnd ? now with { Next = [] } : now;
            }
        }
    }

    void Remember(int index, MatchDetailEventResponseEntity played, Stage stage)
    {
        if (played.PlayerOrderIndex < 0)
            return;
        Performance? play = played.EventId switch
        {
            eGameEventId.BatterOut => new(index, ConvertFromDefine.GetOutTypeCodeName(played.OutTypeCode), false),
            eGameEventId.Hit =>
                new(index, ConvertFromDefine.GetHitTypeCodeName(played.HitTypeCode), played.HitTypeCode > eHitTypeCode.ERR_RF),
            _ => null,
        };
        if (play is not { } done)
            return;
        Add((played.TeamId, played.PlayerOrderIndex));
        if ((SideOf(played.TeamId) == eHalfInningCode.TOP ? stage.Home : stage.Away) is { } pitcher)
            Add((pitcher.TeamId, pitcher.Player));

        void Add((int, eBattingOrderCode) player)
        {
            if (!_performances.TryGetValue(player, out var list))
                _performances.Add(player, list = []);
            list.Add(done);
        }
    }

    // ---- the line score: a row for each side, the away side first; -1 is a cell without a number

    public static int[][] BlankScore(int innings, int totals) =>
        [.. Enumerable.Range(0, 2).Select(_ => Enumerable.Range(0, Cells).Select(cell => cell < Innings ? innings : totals).ToArray())];

    /// <summary>As the event finds it. The half inning that is being played has no number before its first run.</summary>
    public int[][] ScoreBefore(int index)
    {
        if (index <= 0)
            return BlankScore(-1, -1);
        var scores = BlankScore(-1, 0);
        for (var half = 0; half < HalfOf(Events[index]); half++)
            scores[half % 2][half / 2] = 0;
        for (var i = 0; i < index; i++)
            Count(scores, Events[i]);
        return scores;
    }

    /// <summary>As the event leaves it; complete when it is the last.</summary>
    public int[][] ScoreAfter(int index)
    {
        var played = Events[index];
        if (played.EventId == eGameEventId.PlayballStart)
            return BlankScore(-1, -1);
        if (played.EventId == eGameEventId.PlayballEnd)
        {
            var final = BlankScore(0, 0);
            foreach (var each in Events)
                Count(final, each);
            return final;
        }
        var scores = ScoreBefore(index);
        Count(scores, played);
        ref var cell = ref scores[(int)played.HalfInningCode][(int)played.InningCode];
        if (played.EventId == eGameEventId.Change)
            cell = Math.Max(0, cell);
        return scores;
    }

    static void Count(int[][] scores, MatchDetailEventResponseEntity played)
    {
        var (batting, fielding) = played.HalfInningCode == eHalfInningCode.BOTTOM ? (scores[1], scores[0]) : (scores[0], scores[1]);
        if (played.AddScore > 0)
        {
            batting[(int)played.InningCode] = Math.Max(0, batting[(int)played.InningCode]) + played.AddScore;
            batting[Runs] += played.AddScore;
        }
        switch (ConvertEvent(played))
        {
            case eGameEventId.Hit:
                batting[Hits]++;
                break;
            case eGameEventId.PlayingError:
                fielding[Errors]++;
                break;
        }
    }

    // ---- where the jumps lead

    static int HalfOf(MatchDetailEventResponseEntity played) => (int)played.InningCode * 2 + (int)played.HalfInningCode;

    /// <summary>The first event of this half inning, or of the one before when the event itself opens its own.</summary>
    public int SearchPrevGameEventDataIndex(int start)
    {
        if (start <= 0)
            return 0;
        // The opening event looks at the half inning before it.
        var half = HalfOf(Events[HalfOf(Events[start - 1]) != HalfOf(Events[start]) ? start - 1 : start]);
        var first = start - 1;
        while (first > 0 && HalfOf(Events[first - 1]) == half)
            first--;
        return first;
    }

    /// <summary>The first event of the next half inning; without one, the last event.</summary>
    public int SearchNextGameEventDataIndex(int start)
    {
        for (var i = Math.Max(0, start); i < Events.Count; i++)
            if (HalfOf(Events[i]) != HalfOf(Events[start]))
                return i;
        return LastIndex;
    }

    /// <summary>Where the turn of the batter who is up at this event began.</summary>
    public int SearchPrevGameEventDataIndexFromBatter(int start)
    {
        for (var i = start; i > 0; i--)
        {
            var played = Events[i];
            if (HalfOf(played) != HalfOf(Events[start]))
                return i + 1;
            if (played.EventId is eGameEventId.BatterStart or eGameEventId.BatterChange
                || played.EventId == eGameEventId.PinchHitter && SideOf(played.TeamId) == played.HalfInningCode)
                return i;
        }
        return 0;
    }
}
