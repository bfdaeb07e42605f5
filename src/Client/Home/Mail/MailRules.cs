using System.Globalization;
using Kiv.Client.Rewards;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>What can be done with a mail, and how its times are written. All times are on the server's wall clock.</summary>
public static class MailRules
{
    public static bool CheckExpiredTime(DateTime expireTime, DateTime now) => expireTime < now;

    /// <summary>Invitations are answered, not received.</summary>
    public static bool IsReceivable(MailResponseEntity mail, DateTime now) =>
        mail.AttachmentStatusCode == eAttachmentStatusCode.ATTACH && mail.MailTypeCode != eMailTypeCode.CLUB_INVITE
        && !CheckExpiredTime(mail.AttachmentExpireTime, now);

    /// <summary>The server deletes by the same rule when it is asked to delete all.</summary>
    public static bool IsDeletable(MailResponseEntity mail, DateTime now) => mail.MailTypeCode switch
    {
        eMailTypeCode.NORMAL or eMailTypeCode.TRANSFER =>
            mail.AttachmentStatusCode == eAttachmentStatusCode.ACQUIRE || CheckExpiredTime(mail.AttachmentExpireTime, now),
        eMailTypeCode.CLUB_EXPULSION => true,
        eMailTypeCode.CLUB_INVITE => mail.AttachmentStatusCode != eAttachmentStatusCode.ATTACH,
        _ => false,
    };

    public static string GetDiscardTime(DateTime expireTime, DateTime now)
    {
        const string deadline = "受取期限 :UI_icon_time: あと";
        var rest = expireTime - now;
        return rest < TimeSpan.Zero ? "受取期限が経過しました"
            : rest.Days > 0 ? $"{deadline}{rest.Days}日"
            : rest.Hours > 0 ? $"{deadline}{rest.Hours}時間{rest.Minutes}分"
            : $"{deadline}{rest.Minutes}分";
    }

    public static string GetReceivedTime(DateTime receivedTime, DateTime now)
    {
        var age = now - receivedTime;
        return age.Days > 0 ? receivedTime.ToString("受信：yyyy/MM/dd", CultureInfo.InvariantCulture)
            : age.Hours > 0 ? $"受信：{age.Hours}時間前"
            : $"受信：{Math.Max(0, age.Minutes)}分前";
    }

    /// <summary>Amounts of one kind add up, and tickets; cards, packs and the like stay as they are.</summary>
    public static List<RewardResponseEntity> Sum(IEnumerable<RewardResponseEntity> rewards) =>
        [.. rewards.GroupBy(reward => IsAmount(reward.RewardKindCode) ? (object)(reward.RewardKindCode, reward.Id) : reward)
            .Select(same => same.Count() == 1 ? same.First() : new RewardResponseEntity
            {
                titleName = same.First().TitleName, contentName = same.First().ContentName, description = same.First().Description,
                rewardKind = (int)same.First().RewardKindCode, id = same.First().Id, amount = same.Sum(reward => reward.Amount),
            })];

    static bool IsAmount(eRewardKindCode kind) => kind is
        eRewardKindCode.CRYSTAL or eRewardKindCode.GOLD or eRewardKindCode.AGENT_POINT or eRewardKindCode.TROPHY
            or eRewardKindCode.TRAINING_POINT or eRewardKindCode.ITEM;

    /// <summary>What a mail brings. An opened pack gives way to its players; a sale brings its price.</summary>
    public static List<RewardResponseEntity> Rewards(MailResponseEntity mail)
    {
        var isClosed = mail.AttachmentStatusCode == eAttachmentStatusCode.ATTACH;
        List<RewardResponseEntity> rewards =
        [
            .. mail.RewardList.Where(reward => isClosed || reward.RewardKindCode != eRewardKindCode.PLAYER_PACK),
            .. ClaimedRewards.PlayerRewards(mail.PackPlayerIdList),
        ];
        if (mail.MailTypeCode == eMailTypeCode.TRANSFER)
            rewards.Add(new(eRewardKindCode.GOLD, mail.TradePriceGold, 0, ""));
        return rewards;
    }
}
