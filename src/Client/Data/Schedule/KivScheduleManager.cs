using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>What happens by the clock while the game runs.</summary>
public sealed class KivScheduleTaskMaster
{
    public List<ResetPrefScheduleTask> resetPrefScheduleTasks = [];

    // A week of the league lasts a few minutes, and only the home data tells of its matches.
    // A new day begins at four; the server is given a few minutes.
    public List<ReloadDataScheduleTask> reloadDataScheduleTasks =
    [
        new() { repeatType = eKivScheduleRepeatType.AsInterval, minutes = 1, reloadTarget = ReloadDataScheduleTask.eReloadTarget.Home },
        new() { repeatType = eKivScheduleRepeatType.EveryDay, hour = 4, minutes = 5,
            reloadTarget = ReloadDataScheduleTask.eReloadTarget.TeamInfo },
    ];

    public List<KivScheduleTaskBase> GetScheduleTaskList() => [.. resetPrefScheduleTasks, .. reloadDataScheduleTasks];
}

public sealed class KivScheduleManager : PersistentSingleton<KivScheduleManager>
{
    public KivScheduleTaskMaster masterData = new();

    /// <summary>The window is away.</summary>
    public bool IsStopping { get; private set; }

    protected override void OnStart()
    {
        foreach (var task in masterData.GetScheduleTaskList())
            task.Start(true);
    }

    protected override void OnApplicationPause(bool paused) => IsStopping = paused;
}
