/*
 * Holds the clubs that were looked at, one property for each id, and the player's own status with
 * the countdowns drawn from it. The static constructor, run on first use of the class, ties the
 * server's answers to this state and then starts the watching of the own club and its chat link.
 * GetClub hands out a property at once and the answer fills it later, so callers subscribe instead
 * of waiting.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>The clubs that were looked at, what the player may still do in the own one today, and its chat.</summary>
public static partial class ClanDataModel
{
    static readonly Dictionary<int, ReactiveProperty<ClubInfoResponsePacket>> ClubDic = [];

    /// <summary>
    /// Stands above the countdowns because static initializers run in textual order and theirs read
    /// it.
    /// </summary>
    public static ReactiveProperty<ClubMemberStatusResponseEntity> clubMemberStatus { get; } =
        Store.Value(new ClubMemberStatusResponseEntity());

    /// <summary>Until the next yell, trade or founding of a club is possible; negative when it is.</summary>
    public static ReadOnlyReactiveProperty<TimeSpan> yellCountdown { get; } = Countdown(status => status.YellRestoreTime);
    public static ReadOnlyReactiveProperty<TimeSpan> tradeCountdown { get; } = Countdown(status => status.TradeRestoreTime);
    public static ReadOnlyReactiveProperty<TimeSpan> createCountdown { get; } = Countdown(status => status.ClubCreateRestoreTime);

    static ClanDataModel()
    {
        Store.OnReset(() =>
        {
            ClubDic.Clear();
            // With _isReading left set, ReloadChat would only note the wish and send nothing.
            EndReading(false);
            ClearChat();
        });
        Store.Fill(club =>
        {
            // Answers for clubs that nobody took from GetClub are ignored here.
            if (ClubDic.TryGetValue(club.ClubInfo.ClubId, out var known))
                known.Value = club;
        }, ClubInfoRequestPacket.response);
        Store.Fill(clubMemberStatus,
            ClubYellRequestPacket.response.Select(answer => answer.ClubMemberStatus),
            ClubTradeCompleteRequestPacket.response.Select(answer => answer.ClubMemberStatus),
            HomeRequestPacket.response.Select(answer => answer.ClubMemberStatus));
        Store.Fill(TakeClubInfo,
            ClubInviteReplyRequestPacket.response.Select(answer => answer.ClubInfo),
            ClubConfigurationChangeRequestPacket.response.Select(answer => answer.ClubInfo));
        Store.Fill(TakeReadMessages, ClubChatReadRequestPacket.response.Select(answer => answer.ClubChatMessageList));
        WatchOwnClub();
        KeepChatConnected();
    }

    static void TakeClubInfo(ClubInfoResponseEntity info)
    {
        if (!ClubDic.TryGetValue(info.ClubId, out var club))
            return;
        club.Value.clubInfo = info;
        // The packet is the same object as before, only its clubInfo is new, so the watchers are
        // told by hand.
        club.OnNext(club.Value);
    }

    /// <summary>Asks the server for a club that is not known yet; the answer arrives in the same property.</summary>
    public static ReactiveProperty<ClubInfoResponsePacket> GetClub(int clubId, bool reload = false, bool isQuiet = false)
    {
        var isNew = !ClubDic.TryGetValue(clubId, out var club);
        if (club == null)
            ClubDic.Add(clubId, club = new(new ClubInfoResponsePacket()));
        // Id 0, having no club, gets an empty property and no request. A known club is asked for
        // again only with reload.
        if (clubId > 0 && (isNew || reload))
            new ClubInfoRequestPacket(clubId) { isQuiet = isQuiet }.Request();
        return club;
    }

    /// <summary>
    /// Reckoned anew with each tick of the clock, so a changed restore time shows on the next tick.
    /// Restored at 12:00:10, it gives 3 seconds at 12:00:07 and -5 at 12:00:15.
    /// </summary>
    static ReadOnlyReactiveProperty<TimeSpan> Countdown(Func<ClubMemberStatusResponseEntity, long> restoreTime) =>
        ApiTimeUtil.UtcNow.Select(now => ApiTimeUtil.ToDateTime(restoreTime(clubMemberStatus.Value)) - now).ToReadOnlyReactiveProperty();
}
