using Kiv.Client.Club;
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>Calls the player back when a yell or a training is ready, while the window is away.</summary>
public sealed class LocalNotificationManager : SceneSingleton<LocalNotificationManager>
{
    /// <summary>Both kinds are on until the player says otherwise.</summary>
    public static void Initialise()
    {
        foreach (var key in new[] { KivPrefsConstants.LocalNotificationYell, KivPrefsConstants.LocalNotificationTraining })
            if (!Preferences.HasKey(key))
                Preferences.SetInt(key, 1);
        RegisterChannel(KivUtilityConstants.LocalNotificationChannelID, KivUtilityConstants.LocalNotificationChannelName,
            KivUtilityConstants.LocalNotificationDescription);
    }

    /// <summary>A desktop knows of a channel only the name under which its notes appear.</summary>
    public static void RegisterChannel(string cannelId, string title, string description) => DesktopNotifications.Sender = title;

    public static void RemoveAll() => DesktopNotifications.CancelAll();

    public static void AddSchedule(string title, string message, int elapsedTime) =>
        DesktopNotifications.Schedule(title, message, TimeSpan.FromSeconds(elapsedTime));

    /// <summary>A note on a desktop carries no number.</summary>
    public static void SetAndroidNotification(string title, string message, int badgeCount, int elapsedTime, string cannelId) =>
        AddSchedule(title, message, elapsedTime);

    public void SetLocalNotification()
    {
        // Before the start is over nobody's yells and trainings are known.
        if (!TeamDataModel.IsLoggedin)
            return;
        if (IsOn(KivPrefsConstants.LocalNotificationYell) && ClanDataModel.clubMemberStatus.Value.YellRemainCount > 0)
            Schedule(ClanDataModel.yellCountdown.CurrentValue, "エール仕込み:{0}", "エール通知", "エールができるようになりました!");
        if (IsOn(KivPrefsConstants.LocalNotificationTraining))
            foreach (var countdown in TeamDataModel.trainingCountdownList)
                Schedule(countdown.CurrentValue, "トレーニング仕込み:{0}", "トレーニング通知", "トレーニングが完了しました!");
    }

    protected override void OnApplicationPause(bool paused)
    {
        if (paused)
            SetLocalNotification();
        else
            RemoveAll();
    }

    static bool IsOn(string key) => Preferences.GetInt(key, 1) == 1;

    static void Schedule(TimeSpan left, string logged, string title, string message)
    {
        var seconds = (int)Math.Clamp(left.TotalSeconds, int.MinValue, int.MaxValue);
        if (seconds < 0)
            return;
        Debug.LogErrorFormat(logged, seconds);
        AddSchedule(title, message, seconds);
    }
}
