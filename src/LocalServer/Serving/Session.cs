using Kiv.Content.Bundles;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Serving;

/// <summary>
/// One request: who asks, when, and everything a handler works with. Changes count when the handler returns; a refusal undoes them.
/// </summary>
public sealed class Session(GameServices services, string uid, long now, ulong seed)
{
    Account? _account;

    /// <summary>A field, so that every draw moves the same series on.</summary>
    public Dice Dice = new(seed);

    public GameServices Services => services;
    public GameWorld World => services.World;
    public LocalServerOptions Options => services.Options;
    public Documents Documents => services.Documents;

    public string Uid => uid;

    /// <summary>Unix seconds.</summary>
    public long Now => now;

    /// <summary>Days of the Japanese calendar since 1970.</summary>
    public int Today => JapaneseTime.DayOf(now);

    public Account? AccountOrNull => _account ??= Documents.Find<Account>(uid);
    public Account Account => AccountOrNull ?? throw new Refusal(eKivApiErrorCode.TEAM_NOT_FOUND, "チームが見つかりません。");

    /// <summary>The team of the player who asks.</summary>
    public Team Team => Documents.Find<Team>(Account.TeamId) ?? throw new Refusal((int)ApiErrorCode.SESSION, "ログインし直してください。");

    /// <summary>The session that a login or registration has opened; it travels with the answer.</summary>
    public string? NewSessionId { get; private set; }

    public void Open(Account account)
    {
        _account = account;
        account.SessionId = NewSessionId = Guid.NewGuid().ToString("N");
        account.SessionDay = Today;
        account.SessionSeason = League.LeagueClock.SeasonOf(this, account.TeamId);
    }

    /// <summary>The time of something that lasts so many seconds at normal speed.</summary>
    public long After(double seconds) => now + Math.Max(1, (long)(seconds / Options.Speed));
}

/// <summary>What lives as long as the server.</summary>
public sealed record GameServices(LocalServerOptions Options, GameWorld World, Documents Documents, MasterDataResponsePacket Master,
    Lazy<Task<BundleStore>> Bundles)
{
    public League.Leagues Leagues { get; } = new(World, Documents);

    /// <summary>Finished tournaments by league id.</summary>
    public Dictionary<long, League.LeagueTable> CupTables { get; } = [];

    /// <summary>Pushes what is new in the clubs' chats.</summary>
    public Realtime.ChatServer? Chat { get; set; }

    /// <summary>The address of this server, ending in a slash.</summary>
    public string Address { get; set; } = "";
}

/// <summary>Days and weekdays as the players see them.</summary>
public static class JapaneseTime
{
    const long Offset = 9 * 3600, Day = 86400;

    public static int DayOf(long now) => (int)((now + Offset) / Day);
    public static long StartOf(int day) => day * Day - Offset;

    /// <summary>1 January 1970 was a Thursday.</summary>
    public static DayOfWeekCode WeekdayOf(int day) => (DayOfWeekCode)((day + 4) % 7 + 1);
}
