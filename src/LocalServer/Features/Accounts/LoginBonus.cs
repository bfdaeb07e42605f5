/*
 * Gives a daily gift by weekday and, to new teams, a second series counted by login days. Grant
 * runs at login and stops if today's bonus was already given; otherwise it updates the team's
 * counters, fills the dialog lists in the response and sends the gifts by mail. The lists are only
 * for show, while the mail carries the gifts.
 */
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Accounts;

/// <summary>A gift for the first login of a day. The dialog shows whatever the answer lists, so later logins list nothing.</summary>
public static class LoginBonus
{
    /// <summary>
    /// Indexed by weekday code minus 1, in step with team.BonusWeek, so it must keep seven entries.
    /// </summary>
    static readonly Reward[][] Week =
    [
        [Reward.Crystal(30)], [Reward.Gold(2_000)], [Reward.Training(60)], [Reward.Crystal(20)], [Reward.ScoutTicket(1)],
        [Reward.AgentPoint(20)], [Reward.BoxedPack(Packs.Standard)],
    ];

    /// <summary>Of the day on which the team was founded, whatever weekday it is: a new owner's first view.</summary>
    static readonly Reward[] Founding = [Reward.BoxedPack(Packs.Standard)];

    /// <summary>Seven days of welcome for new teams.</summary>
    static readonly Reward[][] Welcome =
    [
        [Reward.Crystal(50)], [Reward.BoxedPack(Packs.Standard)], [Reward.Gold(5_000)], [Reward.Training(150)], [Reward.Crystal(80)],
        [Reward.BoxedPack(Packs.Premium)], [Reward.BoxedPack(Packs.SuperRare)],
    ];

    /// <summary>
    /// Counted in spans of 86,400 seconds from the moment of founding, not from midnight.
    /// </summary>
    const int DaysOfWelcome = 30;

    public static void Grant(Session session, Team team, LoginResponsePacket response)
    {
        if (team.BonusDay >= session.Today)
            return;
        var weekday = (int)JapaneseTime.WeekdayOf(session.Today);
        // True when the last bonus fell in an earlier week. On weekday 3, a bonus two days ago was
        // on weekday 1 and the marks stay; one three days ago was on last week's day 7 and they
        // are cleared.
        if (session.Today - team.BonusDay >= weekday)
            Array.Clear(team.BonusWeek);
        // Set only after the test above, which needs the previous bonus day.
        team.BonusDay = session.Today;
        team.LoginDays++;
        response.seasonLoginBonusResponseEntity = new SeasonLoginBonusResponseEntity
        {
            seasonLoginBonusId = 1, seasonLoginBonusName = "デイリーログインボーナス", curDayOfWeekCode = weekday,
            season = LeagueClock.SeasonOf(session, team.Id),
            seasonLoginBonusRewardList = [.. Week.Select((rewards, i) => new SeasonLoginBonusRewardResponseEntity
            {
                dayOfWeekCode = i + 1, isReceived = team.BonusWeek[i], rewardList = ToAnswers(session, GiftOf(i, rewards)),
            })],
        };
        // Marked after the list is built, so today's gift still appears there as not received.
        team.BonusWeek[weekday - 1] = true;
        var mails = Mailbox.Of(session, team.Id);
        // On the founding day GiftOf gives the Founding pack in place of the usual gift, in the
        // list and the mail alike.
        mails.Send(session, "九回裏 事務局", "ログインボーナス", "本日のログインボーナスです。今日も一日、良い試合を！",
            GiftOf(weekday - 1, Week[weekday - 1]));

        var end = team.CreatedAt + DaysOfWelcome * 86400;
        // LoginDays was raised above and counts days with a login, so the first is 1 and takes
        // Welcome[0]. A skipped day costs no gift as long as seven login days fall before the end.
        if (team.LoginDays > Welcome.Length || session.Now >= end)
            return;
        response.eventLoginBonusResponseEntityList =
        [
            new EventLoginBonusResponseEntity
            {
                eventLoginBonusId = 1, eventLoginBonusName = "新オーナー応援ボーナス", loginDayCount = team.LoginDays, graphicId = 1,
                limitTime = end,
                eventLoginBonusRewardList = [.. Welcome.Select((rewards, i) => new EventLoginBonusRewardResponseEntity
                {
                    day = i + 1, rewardList = ToAnswers(session, rewards),
                })],
            },
        ];
        mails.Send(session, "九回裏 事務局", $"新オーナー応援ボーナス {team.LoginDays}日目", "新しいオーナーを応援する特別なボーナスです。", Welcome[team.LoginDays - 1]);

        // Days before there was a team bring nothing, and so nothing was missed.
        Reward[] GiftOf(int day, Reward[] usual) =>
            (session.Today - (weekday - 1 - day)).CompareTo(JapaneseTime.DayOf(team.CreatedAt)) switch { < 0 => [], 0 => Founding, _ => usual };
    }

    static List<RewardResponseEntity> ToAnswers(Session session, Reward[] rewards) => [.. rewards.Select(r => r.ToAnswer(session.World))];
}
