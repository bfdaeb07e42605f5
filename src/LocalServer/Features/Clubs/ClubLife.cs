/*
 * Plays the part of rival owners in clubs by working through timed plans kept in each club's chat.
 * Advance(Session) picks the clubs that concern the player, those he has applied to and his own,
 * and Advance(Session, Club) carries out what is due there, earliest first. Do turns a plan into
 * messages, joins, decisions or trades; a Chatter plan goes through Happen and then plans its
 * successor, which keeps a club going without a timer. Chance comes from session.Dice, and times
 * are unix seconds compared with session.Now.
 */
using Kiv.LocalServer.Features.Clubs.Talk;
using Kiv.LocalServer.Features.Market;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

/// <summary>
/// Chatter renews itself, the others happen once. When a deed's time comes, Do checks again whether
/// it is still possible, by team or by Sequence, and drops the plan without a word if not.
/// </summary>
public enum ClubDeed
{
    /// <summary>Something happens, and the next thing is planned.</summary>
    Chatter,
    Say, ReturnYell, AnswerRequest, AcceptInvitation, TakeTrade, EndTrade,
}

/// <summary>Something a rival is going to do in the club, in unix seconds.</summary>
public sealed record ClubPlan(long At, ClubDeed Deed, int TeamId = -1, int OtherId = -1, string Text = "", long Sequence = -1);

/// <summary>Other owners talk, trade, cheer and come to join. It all lies in the chat's plans and happens when somebody looks.</summary>
public static class ClubLife
{
    /// <summary>What has been going on before the player came, or while he was away.</summary>
    const int Remembered = 7200;
    const int Pause = 90, LongPause = 420;
    const int CosyClub = 8;

    static readonly Rates TradeRates = new(30, 45, 20, 5, 0);

    public static ClubChat Begin(Session session, Club club)
    {
        var isNew = Rivals(session, club).Count == 0;
        // A club with rivals gets a past of 20 to 109 days, fixed by its id: id 20 gives 20 + 140
        // % 90 = 70 days. A club without rivals starts now.
        var founded = isNew ? session.Now : session.Now - 86400L * (20 + club.Id * 7 % 90);
        var chat = new ClubChat { ClubId = club.Id };
        var founder = TeamFaces.Of(session, club.LeaderId);
        chat.Post(founded, eClubMessageTypeCode.CREATE_CLUB, founder, $"{founder.Name}さんが球会「{club.Name}」を設立しました");
        chat.Plans.Add(new(isNew ? session.Now + Pause : session.Now - Remembered, ClubDeed.Chatter));
        return chat;
    }

    public static void Advance(Session session)
    {
        var team = session.Team;
        if (!ClubDiary.IsOpen(team))
            return;
        var house = ClubHouse.Of(session);
        var diary = ClubDiary.Of(session, team.Id);
        // Copied, because ids leave Asked during the loop, both here and when a request is decided
        // or lapses.
        foreach (var clubId in diary.Asked.ToArray())
            if (house.Find(clubId) is { } asked)
                Advance(session, asked);
            else
                diary.Asked.Remove(clubId);
        // Looked up only now: an application approved in the loop above may just have brought the
        // team into a club.
        if (house.OfTeam(team.Id) is { } club)
            Advance(session, club);
        else
            GetInvited(session, house, diary);
        ClubCompetition.Pay(session, team, diary);
    }

    /// <summary>Before somebody comes: what he will read of the time before has to have happened.</summary>
    public static void Advance(Session session, Club club)
    {
        var chat = ClubChat.Of(session, club);
        // After a long absence the talk resumes two hours ago instead of at the old time;
        // otherwise a week away would be played in full. Other plans keep their time and still
        // come up.
        if (chat.Plans.Find(p => p.Deed == ClubDeed.Chatter && p.At < session.Now - Remembered) is { } old)
            chat.Plans[chat.Plans.IndexOf(old)] = old with { At = session.Now - Remembered };
        // The earliest plan is sought anew each round, since Do may add plans that are due as
        // well. The loop ends once the earliest lies ahead or none is left.
        while (chat.Plans.MinBy(p => p.At) is { } plan && plan.At <= session.Now)
        {
            chat.Plans.Remove(plan);
            // A plan can be older than what was posted since, but the chat's clock never goes back.
            Do(session, club, chat, plan, Math.Max(plan.At, chat.LastTime));
        }
        // Runs after the plans, so an answer that was due in time wins over the lapse. A lapsed
        // request goes without a message, and a player's diary gets its place back.
        foreach (var lapsed in chat.Requests.Where(r => r.Time + ClubMemberFeature.AnswerSeconds <= session.Now).ToArray())
        {
            chat.Requests.Remove(lapsed);
            if (session.World.Rival(lapsed.TeamId) == null)
                ClubDiary.Of(session, lapsed.TeamId).Asked.Remove(club.Id);
        }
        foreach (var request in chat.Requests)
            chat.KeepInSight(request.Sequence);
    }

    public static List<RivalTeam> Rivals(Session session, Club club) =>
        [.. club.Members.Select(m => session.World.Rival(m.TeamId)).OfType<RivalTeam>()];
    static List<int> Players(Session session, Club club) =>
        [.. club.Members.Select(m => m.TeamId).Where(id => session.World.Rival(id) == null)];

    static void Do(Session session, Club club, ClubChat chat, ClubPlan plan, long time)
    {
        ref var dice = ref session.Dice;
        switch (plan.Deed)
        {
            case ClubDeed.Chatter:
                // The next pause counts from the end of a talk: one that ends at 5000 is followed
                // at about 5090 to 5420.
                var end = Happen(session, club, chat, time);
                chat.Plans.Add(new(end + dice.Between(Pause, LongPause), ClubDeed.Chatter));
                break;
            case ClubDeed.Say when Membership.MemberOf(club, plan.TeamId) != null:
                chat.Post(time, eClubMessageTypeCode.MESSAGE, TeamFaces.Of(session, plan.TeamId), plan.Text);
                break;
            case ClubDeed.ReturnYell when Membership.MemberOf(club, plan.TeamId) != null && Membership.MemberOf(club, plan.OtherId) != null:
                ClubYells.Cheer(session, chat, plan.TeamId, plan.OtherId, true, time);
                break;
            // The request may be answered or lapsed by now, and then nothing is done. Rivals in
            // charge approve when there is room and the applicant is still without a club, and
            // refuse otherwise.
            case ClubDeed.AnswerRequest when chat.Requests.Find(r => r.Sequence == plan.Sequence) is { } request:
                // Players decide for themselves when they run the club alone.
                if (club.Members.Exists(m => m.Role <= eClubRoleTypeCode.SUB_LEADER && session.World.Rival(m.TeamId) != null))
                    ClubMemberFeature.Decide(session, club, request,
                        Membership.HasRoom(club) && ClubHouse.Of(session).OfTeam(request.TeamId) == null, time);
                break;
            // The dice come last, so they are rolled only if joining is possible; about one guest
            // in four stays away.
            case ClubDeed.AcceptInvitation when Membership.HasRoom(club) && ClubHouse.Of(session).OfTeam(plan.TeamId) == null
                && dice.Chance(.75):
                Membership.Join(session, club, plan.TeamId, time);
                break;
            case ClubDeed.TakeTrade when chat.Trades.Find(t => t.Sequence == plan.Sequence) is { } trade
                && Rivals(session, club).FindAll(r => r.Id != trade.TeamId) is { Count: > 0 } buyers:
                var buyer = dice.Pick(buyers);
                ClubTrades.Sell(session, chat, trade, TeamFaces.Of(session, buyer.Id), time);
                if (session.Documents.Find<Team>(trade.TeamId) is { } seller)
                    ClubTalk.Tell(session, club, chat, new(Topic.Bought, $"trade {trade.Sequence}", buyer,
                        ("名前", seller.Name), ("選手", session.World.Card(trade.Listing.MasterId).Person.Family)), time + dice.Between(10, 60));
                break;
            case ClubDeed.EndTrade when chat.Trades.Find(t => t.Sequence == plan.Sequence) is { } trade:
                ClubTrades.Cancel(session, chat, trade, time);
                break;
        }
    }

    /// <summary>Tells when it is over.</summary>
    static long Happen(Session session, Club club, ClubChat chat, long time)
    {
        ref var dice = ref session.Dice;
        var rivals = Rivals(session, club);
        var players = Players(session, club);
        // Lower role codes rank higher, so this means leader or sub-leader. The odds below apply
        // to what earlier branches leave: in a player-led club of 5 with rivals, .6 goes to
        // newcomers, .4 * .1 = .04 to cheering and, with fewer than 3 trades, .36 * .15 = .054 to
        // a card; the rest is talk. Newcomer stands before the test for rivals so that a club of
        // players alone can grow.
        var isRunByPlayer = club.Members.Exists(m => m.Role <= eClubRoleTypeCode.SUB_LEADER && players.Contains(m.TeamId));
        if (isRunByPlayer && dice.Chance(club.Members.Count < CosyClub ? .6 : .12))
            Newcomer(session, club, chat, time);
        else if (rivals.Count == 0)
            return time;
        else if (session.World.Rival(club.LeaderId) != null && dice.Chance(.04) && Deserving(session, club, chat) is { } member)
            Promote(session, club, chat, member, time);
        else if (players.Count > 0 && dice.Chance(.1))
            ClubYells.Cheer(session, chat, dice.Pick(rivals).Id, dice.Pick(players), false, time);
        else if (chat.Trades.Count < 3 && dice.Chance(.15))
            OfferCard(session, chat, dice.Pick(rivals), time);
        else
            return ClubTalk.Begin(session, club, chat, time);
        return time;
    }

    /// <summary>A player who has been in his place for a season, and whom the others have heard of lately.</summary>
    static ClubMember? Deserving(Session session, Club club, ClubChat chat) => club.Members.Find(m =>
        m.Role > eClubRoleTypeCode.SUB_LEADER && session.World.Rival(m.TeamId) == null
        && m.Season < LeagueClock.SeasonOf(session, m.TeamId) && chat.Messages.Exists(word => word.TeamId == m.TeamId));

    /// <summary>
    /// The season is noted because Deserving wants an earlier one: the next promotion has to wait
    /// for a new season.
    /// </summary>
    static void Promote(Session session, Club club, ClubChat chat, ClubMember member, long time)
    {
        member.Season = LeagueClock.SeasonOf(session, member.TeamId);
        Membership.ChangeRole(session, club, member, rises: true, time);
        ClubTalk.Congratulate(session, club, chat, TeamFaces.Of(session, member.TeamId).Name, time);
    }

    static void Newcomer(Session session, Club club, ClubChat chat, long time)
    {
        if (club.Entry == eClubEntryConditionCode.STOP || !Membership.HasRoom(club))
            return;
        var taken = ClubHouse.Of(session).Clubs.SelectMany(c => c.Members).Select(m => m.TeamId).Concat(chat.Requests.Select(r => r.TeamId))
            .ToHashSet();
        var free = session.World.Rivals.Where(r => !taken.Contains(r.Id) && r.Trophy >= Math.Max(club.TrophyLimit, GameDesign.ClubTrophies))
            .ToArray();
        if (free.Length == 0)
            return;
        var rival = session.Dice.Pick(free);
        if (club.Entry == eClubEntryConditionCode.ANYONE)
            Membership.Join(session, club, rival.Id, time);
        else
            ClubMemberFeature.Receive(chat, TeamFaces.Of(session, rival.Id), session.Dice.Pick(Replies.Applications), time);
    }

    static void OfferCard(Session session, ClubChat chat, RivalTeam rival, long time)
    {
        Card card;
        do
            card = TradeRates.Draw(session.World, ref session.Dice);
        while (card.IsDisableTrading);
        var (low, high) = Prices.Range(card.Rarity);
        // The cast comes before the division, so whole numbers drop the last digit: 1234.5 becomes
        // 1234, then 1230.
        var price = (int)Math.Clamp(Prices.Fair(card.Rarity) * (.95 + session.Dice.Real() * .6), low, high) / 10 * 10;
        // Read ahead without being taken; it only helps to make the card's id, as rival 12 and
        // sequence 345 give 12000345.
        var sequence = chat.LastSequence + 1;
        ClubTrades.Offer(session, chat, TeamFaces.Of(session, rival.Id),
            new OwnedCard
            {
                Id = rival.Id * 1_000_000L + sequence, CardId = card.Id, Skills = GameWorld.DrawSkills(card, ref session.Dice)
            },
            price, time);
    }

    /// <summary>Once a day a club asks an owner without one.</summary>
    static void GetInvited(Session session, ClubHouse house, ClubDiary diary)
    {
        // 0 means no invitation has been planned yet; the first then waits 420 seconds.
        if (diary.NextInvitation == 0)
            diary.NextInvitation = session.Now + LongPause;
        if (diary.NextInvitation > session.Now)
            return;
        // Set before a club is sought, so a day without a fitting club counts as well.
        diary.NextInvitation = session.Now + 86400;
        var clubs = house.Clubs.Where(c => Membership.HasRoom(c) && c.Members.Count >= CosyClub && session.World.Rival(c.LeaderId) != null)
            .ToArray();
        if (clubs.Length == 0)
            return;
        var club = session.Dice.Pick(clubs);
        ClubMemberFeature.SendInvitation(session, club, TeamFaces.Of(session, club.LeaderId), diary.TeamId);
    }
}
