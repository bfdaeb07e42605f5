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
