using System.Text.Json.Serialization;
using Kiv.LocalServer.Features.Clubs;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Mails;

public sealed class Mail
{
    const int DaysOfNews = 2;

    public long Id { get; set; }
    public eMailTypeCode Type { get; set; }
    public bool IsRead { get; set; }
    public int SenderTeamId { get; set; } = -1;
    public string SenderName { get; set; } = "";
    public int SenderEmblemId { get; set; } = -1;
    public long Time { get; set; }
    public string Title { get; set; } = "";
    public string Message { get; set; } = "";
    public eAttachmentStatusCode Attachment { get; set; }
    public long ExpireTime { get; set; }
    public List<Reward> Rewards { get; set; } = [];

    /// <summary>Card ids that came out of attached packs.</summary>
    public List<int> PackCards { get; set; } = [];

    // A club that invites or has expelled.
    public int ClubId { get; set; }
    public long InviteId { get; set; } = -1;

    // A card sold in the club.
    public int SoldCardId { get; set; } = -1;
    public int SoldFor { get; set; }

    /// <summary>A letter that carries nothing has done its work when it is read, and is old news soon.</summary>
    [JsonIgnore] public long End => Attachment != eAttachmentStatusCode.NONE ? ExpireTime : IsRead ? Time : Time + DaysOfNews * 86400;

    /// <summary>What came too late to be of use is no news either.</summary>
    public bool IsUnread(long now) => !IsRead && End > now;

    /// <summary>Nobody needs it any more. The client counts with the same rule before it asks to delete all.</summary>
    public bool IsDone(long now) => Type switch
    {
        eMailTypeCode.CLUB_EXPULSION => true,
        eMailTypeCode.CLUB_INVITE => Attachment != eAttachmentStatusCode.ATTACH,
        _ => Attachment == eAttachmentStatusCode.ACQUIRE || End <= now,
    };
}

public sealed class Mailbox : TeamDocument, IDocument
{
    const int DaysToReceive = 30, Size = 100;

    public static string Kind => "mail";
    public long LastId { get; set; }

    /// <summary>The newest first.</summary>
    public List<Mail> Mails { get; set; } = [];

    /// <summary>
    /// What the player sees. When nothing can make room for new mail, that waits until he has received some;
    /// letters without anything wait longest.
    /// </summary>
    [JsonIgnore] public IEnumerable<Mail> Listed =>
        Mails.OrderByDescending(mail => mail.Attachment == eAttachmentStatusCode.ATTACH).ThenBy(mail => mail.Id).Take(Size)
            .OrderByDescending(mail => mail.Id);

    /// <summary>With what waits: the client counts it, too, by the amount that comes with the list.</summary>
    public int Unread(long now) => Mails.Count(m => m.IsUnread(now));

    public static Mailbox Of(Session session, int teamId)
    {
        var box = session.Documents.OfTeam<Mailbox>(teamId);
        foreach (var mail in box.Mails)
            if (mail.Type == eMailTypeCode.CLUB_INVITE && mail.Attachment == eAttachmentStatusCode.ATTACH && mail.ExpireTime <= session.Now)
                mail.Attachment = eAttachmentStatusCode.CLUB_INVITE_EXPIRED;
        return box;
    }

    public Mail Send(Session session, string sender, string title, string message, params IReadOnlyCollection<Reward> rewards) =>
        Send(session, new Mail
        {
            SenderName = sender, Title = title, Message = message, Rewards = [.. rewards],
            Attachment = rewards.Count > 0 ? eAttachmentStatusCode.ATTACH : eAttachmentStatusCode.NONE,
        });

    public Mail Send(Session session, Mail mail)
    {
        mail.Id = ++LastId;
        mail.Time = session.Now;
        if (mail.ExpireTime == 0)
            mail.ExpireTime = session.Now + DaysToReceive * 86400;
        Mails.Insert(0, mail);
        return mail;
    }

    /// <summary>Of more than the box can hold, the oldest go that are done with.</summary>
    public void MakeRoom(long now)
    {
        for (var i = Mails.Count - 1; i >= 0 && Mails.Count > Size; i--)
            if (Mails[i].IsDone(now))
                Mails.RemoveAt(i);
    }

    public List<MailResponseEntity> ToAnswer(Session session) => [.. Listed.Select(m => ToAnswer(session, m))];

    public static MailResponseEntity ToAnswer(Session session, Mail mail) => new()
    {
        mailSerialId = mail.Id, mailType = (int)mail.Type, status = (int)(mail.IsUnread(session.Now) ? eMailStatusCode.UNREAD : eMailStatusCode.READ),
        senderTeamId = mail.SenderTeamId, senderName = mail.SenderName, senderEmblemId = mail.SenderEmblemId,
        sendTime = mail.Time, title = mail.Title, message = mail.Message,
        attachmentStatus = (int)mail.Attachment, attachmentExpireTime = mail.End,
        rewardList = [.. mail.Rewards.Select(r => r.ToAnswer(session.World))],
        clubInviteSequenceId = mail.InviteId, clubInviteLimitTime = mail.ExpireTime,
        clubInfo = mail.ClubId > 0 && ClubHouse.Of(session).Find(mail.ClubId) is { } club ? ClubAnswers.Info(session, club)
            : new ClubInfoResponseEntity { clubId = -1 },
        tradePlayerId = mail.SoldCardId, tradePriceGold = mail.SoldFor, acquirePack = new() { playerIdList = [.. mail.PackCards] },
    };
}
