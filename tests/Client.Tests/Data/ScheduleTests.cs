/*
 * Drives the game's clock through hours and days and checks which scheduled tasks are done, and
 * which call-backs are planned when the window goes away. Run moves the server time on and steps
 * the game, and Bell notes each task that is done. Tasks wait for TeamDataModel.IsLoggedin, so the
 * tests set it at the point where work may begin.
 */
using Kiv.Client.Club;
using Kiv.Client.Core;
using Kiv.Client.Data;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Data;

public sealed class ScheduleTests : Answers
{
    // Ten in the morning in Japan.
    static readonly long Ten = ApiTimeUtil.ToUnixTime(new DateTime(2030, 5, 1, 1, 0, 0, DateTimeKind.Utc));

    sealed class Bell : KivScheduleTaskBase
    {
        public readonly List<string> Rung = [];
        /// <summary>
        /// Notes the time for which the task was due, not the time at which it was done; a late
        /// task can so be told from a punctual one.
        /// </summary>
        public override void ExecTask() => Rung.Add(scheduleDate.ToString("dd HH:mm"));
    }

    /// <summary>
    /// The manager is shared, so its own reload tasks are taken out and don't run during these
    /// hours.
    /// </summary>
    public ScheduleTests() => KivScheduleManager.instance.masterData.reloadDataScheduleTasks.Clear();

    /// <summary>Goes through the day in steps of ten minutes.</summary>
    void Run(int minutes)
    {
        for (var i = 0; i < minutes; i += 10)
        {
            // A jump of 598 seconds and two seconds of play make up the ten minutes; the play
            // gives the manager frames in which to notice the new time.
            ApiTimeUtil.SetServerTime(ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue) + 598);
            m_game.Step(2);
        }
    }

    [Theory]
    [InlineData(eKivScheduleRepeatType.None, 4, 0, "01 04:00")]
    [InlineData(eKivScheduleRepeatType.None, 11, 0, "01 11:00")]
    [InlineData(eKivScheduleRepeatType.EveryDay, 4, 0, "02 04:00,03 04:00")]
    [InlineData(eKivScheduleRepeatType.EveryHour, 22, 30, "01 22:30,01 23:30,02 00:30")]
    [InlineData(eKivScheduleRepeatType.AsInterval, 12, 0, "01 22:00,02 10:00,02 22:00")]
    [InlineData(eKivScheduleRepeatType.AsInterval, 0, 0, "")]
    public void Tasks_are_done_at_their_time(eKivScheduleRepeatType type, int hour, int minutes, string expected)
    {
        SetClock(Ten);
        TeamDataModel.IsLoggedin = true;
        var bell = new Bell { repeatType = type, hour = hour, minutes = minutes };
        bell.Start(true);
        // Reaches 05:00 on the third day. A single task for 04:00 is overdue at the start and done
        // at once, while the daily one waits for the second day. An interval of 12 hours counts
        // from the start at ten, and one of zero does nothing.
        Run(43 * 60);
        // The hourly bell would go on until five, so its first three strokes are enough.
        Assert.Equal(expected, string.Join(",", bell.Rung.Take(type == eKivScheduleRepeatType.EveryHour ? 3 : 9)));
    }

    [Fact]
    public void What_fell_due_while_the_window_was_away_is_done_once()
    {
        SetClock(Ten);
        var bell = new Bell { repeatType = eKivScheduleRepeatType.EveryHour };
        bell.Start(true);
        Run(90);
        Assert.Empty(bell.Rung);

        TeamDataModel.IsLoggedin = true;
        // It is 12:10 now. The stroke of eleven passed before the login and is not made up for.
        Run(40);
        Assert.Equal(["01 12:00"], bell.Rung);
        m_game.Pause(true);
        Run(200);
        m_game.Pause(false);
        // The pause ran from 12:10 to about 15:30. The stroke of 13:00 is done once on return,
        // those of 14:00 and 15:00 are dropped, and 16:00 comes on time.
        Run(45);
        Assert.Equal(["01 12:00", "01 13:00", "01 16:00"], bell.Rung);
    }

    [Fact]
    public void The_player_is_called_back_for_yells_and_trainings()
    {
        using var errors = Errors.Collect();
        try
        {
            var owner = new SceneObject("Notifications");
            m_game.Scenes.Create("Start").Add(owner);
            owner.AddComponent<LocalNotificationManager>();
            SetClock(Ten);
            Answer(new StockInfoRequestPacket(), new() { teamStockPlayerList = [Card(1, 1, Ten + 700)] });
            Answer(new HomeRequestPacket(), new() { clubMemberStatus = new() { yellRestoreTime = Ten + 900 } });
            SetClock(Ten + 100);

            m_game.Pause(true);
            Assert.Empty(errors);
            TeamDataModel.IsLoggedin = true;
            // The training ends at 700 and it is 100 now, which leaves 600 seconds. No yell is
            // announced, as the status has no yellRemainCount yet.
            m_game.Pause(true);
            Assert.Equal(["トレーニング仕込み:600"], errors);

            errors.Clear();
            ClanDataModel.clubMemberStatus.Value = new() { yellRemainCount = 1, yellRestoreTime = Ten + 900 };
            SetClock(Ten + 101);
            Preferences.SetInt(KivPrefsConstants.LocalNotificationTraining, 0);
            m_game.Pause(true);
            // With trainings switched off in the preferences the yell alone is left: 900 - 101 =
            // 799 seconds.
            Assert.Equal(["エール仕込み:799"], errors);
        }
        finally
        {
            // Preferences and planned notifications outlive the test, so they are cleared even
            // when a check has failed.
            Preferences.DeleteKey(KivPrefsConstants.LocalNotificationTraining);
            LocalNotificationManager.RemoveAll();
        }
    }
}
