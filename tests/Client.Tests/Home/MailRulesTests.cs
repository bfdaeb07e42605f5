/*
 * Checks the mail rules as pure functions: whether a mail can be received or deleted, and how its
 * deadline and age are worded. The moment is passed in as a fixed Now, so no server, game or
 * machine clock plays a part. Mail builds the entity for the first theory, while the two others
 * hand over bare times.
 */
using Kiv.Client.Home;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Home;

public sealed class MailRulesTests
{
    static readonly DateTime Now = new(2026, 4, 10, 12, 0, 0);

    /// <summary>
    /// Now is meant as Japanese time, nine hours ahead of UTC. Its figures are marked as UTC and 9
    /// * 3600 seconds taken off: with one hour left, 13:00 in Japan is stored as 04:00 UTC.
    /// </summary>
    static MailResponseEntity Mail(eMailTypeCode type, eAttachmentStatusCode attachment, double hoursLeft)
    {
        var mail = new MailResponseEntity
        {
            mailType = (int)type, attachmentStatus = (int)attachment,
            attachmentExpireTime = ApiTimeUtil.ToUnixTime(DateTime.SpecifyKind(Now, DateTimeKind.Utc).AddHours(hoursLeft)) - 9 * 3600,
        };
        // No JSON is read here, so the step that follows deserializing is called by hand with the
        // time zone.
        mail.OnAfterDeserialize(new ApiResponseMeta { timeZoneCode = TimeZoneCode.JST });
        return mail;
    }

    /// <summary>
    /// Both answers may be false at once, as for a normal mail with no attachment or an invitation
    /// still open, so neither can be derived from the other.
    /// </summary>
    [Theory]
    [InlineData(eMailTypeCode.NORMAL, eAttachmentStatusCode.ATTACH, 1, true, false)]
    [InlineData(eMailTypeCode.NORMAL, eAttachmentStatusCode.ATTACH, -1, false, true)]
    [InlineData(eMailTypeCode.NORMAL, eAttachmentStatusCode.ACQUIRE, 1, false, true)]
    [InlineData(eMailTypeCode.NORMAL, eAttachmentStatusCode.NONE, 1, false, false)]
    [InlineData(eMailTypeCode.TRANSFER, eAttachmentStatusCode.ATTACH, 1, true, false)]
    [InlineData(eMailTypeCode.CLUB_EXPULSION, eAttachmentStatusCode.NONE, 1, false, true)]
    [InlineData(eMailTypeCode.CLUB_INVITE, eAttachmentStatusCode.ATTACH, 1, false, false)]
    [InlineData(eMailTypeCode.CLUB_INVITE, eAttachmentStatusCode.CLUB_INVITE_DENIAL, 1, false, true)]
    public void What_all_together_means(
        eMailTypeCode type, eAttachmentStatusCode attachment, double hoursLeft, bool isReceivable, bool isDeletable)
    {
        var mail = Mail(type, attachment, hoursLeft);
        Assert.Equal((isReceivable, isDeletable), (MailRules.IsReceivable(mail, Now), MailRules.IsDeletable(mail, Now)));
    }

    /// <summary>
    /// Only the largest unit counts from a day upwards: 49 hours are two days, and the odd hour is
    /// dropped.
    /// </summary>
    [Theory]
    [InlineData(49, "受取期限 :UI_icon_time: あと2日")]
    [InlineData(23.75, "受取期限 :UI_icon_time: あと23時間45分")]
    [InlineData(0.5, "受取期限 :UI_icon_time: あと30分")]
    [InlineData(-0.1, "受取期限が経過しました")]
    public void A_deadline_says_how_long_is_left(double hoursLeft, string text) =>
        Assert.Equal(text, MailRules.GetDiscardTime(Now.AddHours(hoursLeft), Now));

    /// <summary>
    /// Ages are rounded down, 3.9 hours to three, and 25 hours already give the date instead.
    /// </summary>
    [Theory]
    [InlineData(25, "受信：2026/04/09")]
    [InlineData(3.9, "受信：3時間前")]
    [InlineData(0, "受信：0分前")]
    public void A_mail_says_how_old_it_is(double hours, string text) =>
        Assert.Equal(text, MailRules.GetReceivedTime(Now.AddHours(-hours), Now));
}
