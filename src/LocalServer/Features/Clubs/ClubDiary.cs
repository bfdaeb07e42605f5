using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

/// <summary>What a team has done in clubs lately, as far as it limits what it may do next.</summary>
public sealed class ClubDiary : TeamDocument, IDocument
{
    public static string Kind => "club-diary";

    public int Day { get; set; }
    public List<int> Yelled { get; set; } = [];
    public int Replies { get; set; }
    public long NextYell { get; set; }

    /// <summary>Yells up to this moment can no longer be answered.</summary>
    public long AnsweredUntil { get; set; }

    public int Season { get; set; }
    public int Trades { get; set; }
    public long NextTrade { get; set; }

    public long NextClub { get; set; }
    public long NextInvitation { get; set; }

    /// <summary>Clubs that have been asked and may still answer.</summary>
    public List<int> Asked { get; set; } = [];

    /// <summary>The last competition whose result has been told.</summary>
    public int Competition { get; set; }

    public static ClubDiary Of(Session session, int teamId)
    {
        var diary = session.Documents.OfTeam<ClubDiary>(teamId);
        if (diary.Day != session.Today)
            (diary.Day, diary.Yelled, diary.Replies) = (session.Today, [], 0);
        var season = LeagueClock.BookOf(session, teamId).Current?.Number ?? 0;
        if (diary.Season != season)
            (diary.Season, diary.Trades) = (season, 0);
        return diary;
    }

    /// <summary>A bad week does not close the door again.</summary>
    public static bool IsOpen(Team team) => team.MaxTrophy >= GameDesign.ClubTrophies;

    public ClubMemberStatusResponseEntity ToAnswer(Team team) => new()
    {
        isReleaseClub = IsOpen(team), tradeRemainCount = GameDesign.ClubTradesPerSeason - Trades, tradeRestoreTime = NextTrade,
        yellRemainCount = GameDesign.YellsPerDay - Yelled.Count, yellRestoreTime = NextYell, yellTeamIdList = [.. Yelled],
        replyYellRemainCount = GameDesign.RepliesPerDay - Replies, replyYellLimitTime = AnsweredUntil, clubCreateRestoreTime = NextClub,
    };
}
