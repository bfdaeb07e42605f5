using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>A match with everything that its record and its box score tell around the game itself.</summary>
public sealed record PlayedMatch(eMatchTypeCode Type, Game Game, TeamFace Home, TeamFace Away)
{
    public long SeriesId { get; init; }
    public long MatchId { get; init; }
    public long League { get; init; } = -1;
    public int Season { get; init; }
    public int Week { get; init; }
    public int Round { get; init; }
    public long StartTime { get; init; }
    public int HomeTrophies { get; init; }
    public int AwayTrophies { get; init; }

    /// <summary>Season figures by card before this match.</summary>
    public IReadOnlyDictionary<long, Figures> Before { get; init; } = new Dictionary<long, Figures>();
}
