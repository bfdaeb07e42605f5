/*
 * Handles the player's mail: listing, reading, taking attachments and deleting. Each handler
 * fetches the team's Mailbox, changes the Mail objects in it and answers from the changed box.
 * Where a request names a mail, the serial id -1 stands for all at once when acquiring or
 * deleting. Taking an attachment marks the mail but leaves it in the box; it goes through Delete
 * or when the list request makes room.
 */
using Kiv.LocalServer.Features.Shop;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Mails;

public static class MailFeature
{
    public static void Register(Handlers on)
    {
        on.Handle<MailListRequestPacket, MailListResponsePacket>((_, session) =>
        {
            var box = Mailbox.Of(session, session.Team.Id);
            // Room is made before the answer is built, so the list and the amount agree on what
            // was removed. The amount counts the whole box and can exceed the number of mails
            // listed.
            box.MakeRoom(session.Now);
            return new() { mailList = box.ToAnswer(session), mailAmount = box.Mails.Count };
        });
        on.Handle<MailCheckRequestPacket, MailCheckResponsePacket>(Check);
        on.Handle<MailAcquireRequestPacket, MailAcquireResponsePacket>(Acquire);
        on.Handle<MailDeleteRequestPacket, MailDeleteResponsePacket>(Delete);
    }

    static Mail Find(Mailbox box, long id) =>
        box.Mails.Find(m => m.Id == id) ?? throw new Refusal(eKivApiErrorCode.MAIL_NOT_FOUND, "メールが見つかりません。");

    static MailCheckResponsePacket Check(MailCheckRequestPacket request, Session session)
    {
        var box = Mailbox.Of(session, session.Team.Id);
        Find(box, request.mailSerialId).IsRead = true;
        return new() { mailList = box.ToAnswer(session), mailAmount = box.Mails.Count };
    }

    /// <summary>
    /// The "or" belongs to the type pattern, so the attachment and the expiry are tested for both
    /// types. Club invitations and expulsions never pass.
    /// </summary>
    static bool CanReceive(Mail mail, Session session) =>
        mail.Type is eMailTypeCode.NORMAL or eMailTypeCode.TRANSFER && mail.Attachment == eAttachmentStatusCode.ATTACH
            && mail.ExpireTime > session.Now;

    static MailAcquireResponsePacket Acquire(MailAcquireRequestPacket request, Session session)
    {
        var team = session.Team;
        var box = Mailbox.Of(session, team.Id);
        var isOne = request.mailSerialId != -1;
        // A single mail is taken as named and may then be refused, while for all at once only the
        // receivable ones among those listed are picked. An empty pick is refused too.
        var mails = isOne ? [Find(box, request.mailSerialId)] : box.Listed.Where(m => CanReceive(m, session)).ToList();
        Refusal.Unless(mails.Count > 0 && mails.TrueForAll(m => CanReceive(m, session)), eKivApiErrorCode.INVALID_REWARD_DATA,
            "受け取れる報酬がありません。");

        // With all at once, mails whose cards find no room stay for later.
        var fitting = new List<Mail>();
        var room = Squad.FreeStock(team);
        foreach (var mail in mails)
        {
            var places = mail.Rewards.Sum(r => r.StockPlaces);
            // A mail is taken whole or not at all, and a later, smaller one may still fit. With 3
            // free places and mails needing 2, 2 and 1, the first and third are taken. Mails that
            // need no place pass even when the stock is full.
            if (places > room && places > 0)
                continue;
            room -= places;
            fitting.Add(mail);
        }
        // When nothing fits, the smallest need among the mails is the one reported, as that is the
        // least room that would help.
        if (fitting.Count == 0)
            Squad.NeedStock(team, mails.Min(m => m.Rewards.Sum(r => r.StockPlaces)));

        var opened = new List<AcquirePackDetailResponseEntity>();
        foreach (var mail in fitting)
        {
            // Each mail has its own delivery, so that PackCards holds only the cards from that
            // mail's packs.
            var delivery = new RewardDelivery(session, team);
            delivery.Give(mail.Rewards);
            if (mail.SoldFor > 0)
                team.Purse.AddGold(mail.SoldFor);
            opened.AddRange(delivery.OpenedPacks);
            // Marking the attachment as acquired is what makes CanReceive turn the mail down next
            // time, so its rewards are not given twice.
            mail.PackCards = delivery.PackCards;
            (mail.IsRead, mail.Attachment) = (true, eAttachmentStatusCode.ACQUIRE);
        }
        return new MailAcquireResponsePacket
        {
            acquiredMailList = [.. fitting.Select(m => Mailbox.ToAnswer(session, m))], acquirePackDetailList = opened,
            teamAccount = TeamAnswers.Account(team), agentPoint = team.AgentPoint, trophy = team.Trophy,
            teamStockPlayerList = TeamAnswers.Stock(session.World, team), teamFormationList = TeamAnswers.OrderCards(team),
            freeTeamEmblemList = TeamAnswers.FreeEmblems(team), specialTeamEmblemList = TeamAnswers.SpecialEmblems(team),
            teamInfo = TeamAnswers.Info(session, team), packBoxResponseEntityList = PackBox.Of(session, team.Id).ToAnswer(session.World),
        };
    }

    static MailDeleteResponsePacket Delete(MailDeleteRequestPacket request, Session session)
    {
        var box = Mailbox.Of(session, session.Team.Id);
        // For all at once, only listed mails that are done with are picked, so the check below
        // holds for them, and an empty pick simply deletes nothing.
        var gone = request.mailSerialId != -1 ? [Find(box, request.mailSerialId)] : box.Listed.Where(m => m.IsDone(session.Now)).ToList();
        // One by one, a mail without attachment may go at once.
        Refusal.Unless(gone.TrueForAll(m => m.IsDone(session.Now) || m.Attachment == eAttachmentStatusCode.NONE),
            eKivApiErrorCode.MAIL_UNACQUIRED_ATTACHMENT, "受け取っていない添付があるため、削除できません。");
        // Removal comes before the answer, so the list and amount no longer include these mails,
        // while gone still holds them for the deleted list.
        box.Mails.RemoveAll(gone.Contains);
        return new()
        {
            mailList = box.ToAnswer(session), deletedMailList = [.. gone.Select(m => Mailbox.ToAnswer(session, m))],
            mailAmount = box.Mails.Count,
        };
    }
}
