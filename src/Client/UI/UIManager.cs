using System.Collections;

namespace Kiv.Client.UI;

/// <summary>
/// Changes screens, opens and closes dialogs, and keeps all of them in drawing order. A screen is a scene of its own; the next
/// one is loaded beside the last, which is then unloaded or, when it may rest, kept for the way back.
/// </summary>
public sealed partial class UIManager : PersistentSingleton<UIManager>
{
    public enum RequestProcess
    {
        HidePrevious, WaitPreviousTransition, DestroyPrevious, InstantiateNext, WaitNextInitialization, ShowNext, WaitNextTransition,
    }

    public static readonly IReadOnlyDictionary<RequestProcedure, RequestProcess[]> requestProcesses =
        new Dictionary<RequestProcedure, RequestProcess[]>
        {
            [RequestProcedure.WaitHiddenPrevious] =
            [
                RequestProcess.HidePrevious, RequestProcess.WaitPreviousTransition, RequestProcess.DestroyPrevious,
                RequestProcess.InstantiateNext, RequestProcess.WaitNextInitialization,
                RequestProcess.ShowNext, RequestProcess.WaitNextTransition,
            ],
            [RequestProcedure.HidePreviousOnShowNext] =
            [
                RequestProcess.InstantiateNext, RequestProcess.WaitNextInitialization, RequestProcess.ShowNext,
                RequestProcess.HidePrevious, RequestProcess.WaitPreviousTransition,
                RequestProcess.DestroyPrevious, RequestProcess.WaitNextTransition,
            ],
        };

    const string BarrierName = "UIManager.CoRecScreen";

    static readonly PerGame<State> _state = new(() => new());

    string m_StartupScene = "";

    /// <summary>The first screen; also the one that a request for a restart asks for.</summary>
    public string startupScene { get => m_StartupScene; set => m_StartupScene = value; }

    /// <summary>The first screen has come up.</summary>
    public static bool isReady { get => Now.IsReady; private set => Now.IsReady = value; }
    public static bool isLoadingScene { get => Now.IsLoadingScene; private set => Now.IsLoadingScene = value; }
    public static UIScreen? currentScreen { get => Now.CurrentScreen.OrNull(); private set => Now.CurrentScreen = value; }
    public static List<UIArgument> screenHistory => Now.History;
    public static List<UIBase> activeUIList => Now.ActiveUIs;
    public static UIRootCanvas? uiRootCanvas => UIRootCanvas.main;

    static State Now => _state.Value;

    public static void ReqScreen<T>(UIArgument? arg = null) where T : UIScreen => ReqScreen(typeof(T).Name, arg);

    /// <summary>For names that come from outside.</summary>
    public static void ReqScreen(string path, UIArgument? arg = null)
    {
        arg ??= new UIArgument();
        if (!string.IsNullOrEmpty(path))
            arg.path = path;
        // "UI/UIScreenHome" is the same screen, and must not come up beside the one in the history.
        arg.path = arg.path[(arg.path.LastIndexOf('/') + 1)..];
        instance.StartRoutine(instance.CoRecScreen(arg));
    }

    public static void BackScreen()
    {
        if (screenHistory.Count == 0)
        {
            Debug.LogError("BackScreen is failed.No screens to back.");
            return;
        }
        // It leaves the history with the request: one that is refused must not lose the way back.
        var last = screenHistory[^1];
        last.isBacked = true;
        ReqScreen(last.path, last);
    }

    /// <summary>A screen has woken: it is the one that was asked for.</summary>
    public static void RegisterAsScreen(UIScreen screen)
    {
        currentScreen = screen;
        var argument = screenHistory.LastOrDefault() ?? new UIArgument { layer = UILayer.Screen };
        screenHistory.Remove(argument);
        Register(screen, null, argument);
    }

    protected override void OnStart()
    {
        UIBarrier.instance.Show(false);
        if (currentScreen is null && m_StartupScene != "")
            ReqScreen(m_StartupScene);
    }

    IEnumerator CoRecScreen(UIArgument arg)
    {
        if (isLoadingScene)
        {
            Debug.LogError("CoRecScreen was failed. UIManager is proccessing another screen request, now.");
            // A restart must not get lost: it is how the game leaves an error.
            if (arg.path == m_StartupScene)
                Now.Restart = arg;
            yield break;
        }
        if (isReady)
            UIBarrier.instance.AddCondition(BarrierName);
        arg.layer = UILayer.Screen;
        if (currentScreen?.argument is { } current && !arg.isBacked)
            screenHistory.Add(current);
        arg.isBacked = false;
        CutHistory(arg);

        isLoadingScene = true;
        var request = Now.Request = new ScreenRequest { Previous = currentScreen };
        if (arg.suspendedObject.OrNull() is UIScreen rested)
        {
            screenHistory.Remove(arg);
            currentScreen = rested;
        }
        else
        {
            currentScreen = null;
            request.Load = Game.Current.Scenes.Load(arg.path);
            request.Load.AllowActivation = false;
        }
        try
        {
            var procedure = UIRootCanvas.main?.uiSettings.requestProcedure ?? RequestProcedure.WaitHiddenPrevious;
            foreach (var process in requestProcesses[procedure])
                yield return Run(process, request);
        }
        finally
        {
            // The next one may have been asked for while this one faded in.
            if (Now.Request == request)
            {
                isLoadingScene = false;
                if (isReady)
                    UIBarrier.instance.RemoveCondition(BarrierName);
            }
            isReady = true;
        }
        if (Now.Restart is { } restart)
        {
            Now.Restart = null;
            ReqScreen(restart.path, restart);
        }
    }

    /// <summary>An earlier entry of the same path ends the history there; what rested behind it is unloaded.</summary>
    static void CutHistory(UIArgument arg)
    {
        var first = screenHistory.FindIndex(entry => entry.path == arg.path);
        if (first >= 0)
        {
            foreach (var dropped in screenHistory.Skip(first))
                if (dropped != arg && dropped.suspendedObject.OrNull()?.Owner.Scene is { } scene)
                    Game.Current.Scenes.Unload(scene);
            screenHistory.RemoveRange(first, screenHistory.Count - first);
        }
        screenHistory.Add(arg);
    }

    static IEnumerator Run(RequestProcess process, ScreenRequest request)
    {
        var previous = request.Previous.OrNull();
        switch (process)
        {
            case RequestProcess.HidePrevious:
                // On a busy machine reading the next one can take seconds; nobody should look at black meanwhile.
                while (request.Load is { Progress: < 0.9f })
                    yield return null;
                if (previous is { isSuspendable: false })
                    previous.Hide(false);
                break;
            case RequestProcess.WaitPreviousTransition:
                yield return null;
                while (request.Previous.OrNull() is { isTransiting: true })
                    yield return null;
                break;
            case RequestProcess.DestroyPrevious:
                if (previous?.Owner.Scene is { } scene)
                    Retire(previous, scene);
                break;
            case RequestProcess.WaitNextInitialization when request.Load is { } load:
                while (load.Progress < 0.9f)
                    yield return null;
                load.AllowActivation = true;
                while (currentScreen is null)
                {
                    if (load.IsDone)
                    {
                        Debug.LogError($"There is no screen in the scene {load.Scene.Name}");
                        yield break;
                    }
                    yield return null;
                }
                isLoadingScene = false;
                while (currentScreen is { isInitialized: false })
                    yield return null;
                break;
            case RequestProcess.WaitNextInitialization:
                isLoadingScene = false;
                foreach (var root in currentScreen!.Owner.Scene!.Roots.ToArray())
                    root.SetActive(true);
                for (UIBase? at = currentScreen; at is not null; at = at.child)
                    at.argument?.suspendedObject = null;
                currentScreen.OnResume();
                break;
            case RequestProcess.ShowNext:
                if (currentScreen is { isTransitingSelf: false } next)
                    next.Show(false);
                break;
            case RequestProcess.WaitNextTransition:
                while (currentScreen is { isTransiting: true })
                    yield return null;
                break;
        }
    }

    static void Retire(UIScreen screen, Scene scene)
    {
        if (!screen.isSuspendable || screen.argument is not { } argument || !screenHistory.Contains(argument))
        {
            Game.Current.Scenes.Unload(scene);
            return;
        }
        // A dialog that is just closing would come back with the screen, half faded.
        foreach (var ui in activeUIList.ToArray())
            if (ui.Owner.Scene == scene)
                ui.FinishTransition();
        screen.OnSuspend();
        foreach (var root in scene.Roots.ToArray())
            root.SetActive(false);
    }

    sealed class ScreenRequest
    {
        public UIScreen? Previous;
        public SceneLoad? Load;
    }

    sealed class State
    {
        public bool IsReady, IsLoadingScene;
        public UIScreen? CurrentScreen;
        public UIArgument? Restart;
        public ScreenRequest? Request;
        public readonly List<UIArgument> History = [];
        public readonly List<UIBase> ActiveUIs = [];
    }
}
