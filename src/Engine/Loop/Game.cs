using System.Collections.Concurrent;
using Kiv.Engine.Animation;
using Kiv.Engine.Audio;
using Kiv.Engine.Drawing;
using Kiv.Engine.Input;
using Kiv.Engine.Layout;
using Kiv.Engine.Scenes;
using Kiv.Engine.Templates;
using R3;

namespace Kiv.Engine.Loop;

/// <summary>
/// One running game: everything that a frame touches hangs on it. The window and the tests drive it through <see cref="Step"/>
/// alone. There is one game at a time; making a new one ends the old.
/// </summary>
public sealed class Game
{
    static Game? _current;
    readonly ConcurrentQueue<Action> _posted = new();
    readonly List<SceneObject> _toDestroy = [];
    readonly List<Component> _doomedComponents = [];
    readonly List<Action> _endOfFrame = [];

    public Game()
    {
        // What the old game's objects still watch must not reach into this one.
        _current?.Scenes.UnloadAll();
        _current = this;
        Scenes.Source = Templates.PrepareScene;
        DrawOrder = new DrawOrder(Scenes);
        ObservableSystem.DefaultFrameProvider = UpdateFrames;
        ObservableSystem.DefaultTimeProvider = Timers;
        ObservableSystem.RegisterUnhandledExceptionHandler(Log.Error);
    }

    public static Game Current => _current ??= new Game();

    public Clock Clock { get; } = new();
    public Screen Screen { get; } = new();
    public SceneManager Scenes { get; } = new();
    public EventSystem Events { get; } = new();
    public Tweens Tweens { get; } = new();
    public Animators Animators { get; } = new();
    public TemplateLibrary Templates { get; } = new();
    public Routines Routines { get; } = new();
    public LayoutPass Layout { get; } = new();
    public AudioMixer Audio { get; } = new();
    /// <summary>All graphics from back to front; also tells what lies under a point.</summary>
    public DrawOrder DrawOrder { get; }

    /// <summary>Per-frame streams of the update phase; R3's default.</summary>
    public StepFrameProvider UpdateFrames { get; } = new();
    /// <summary>Per-frame streams that look at the frame after every late update.</summary>
    public StepFrameProvider LateFrames { get; } = new();
    public StepTimeProvider Timers { get; } = new();

    internal ComponentList Components { get; } = new();

    /// <summary>Something has changed since the last drawing.</summary>
    public bool NeedsRedraw { get; private set; } = true;
    public bool IsQuitting { get; private set; }

    /// <summary>The whole order of a frame. Nothing else drives the game.</summary>
    /// <param name="realSeconds">What has passed outside, where that is more than the game is to see.</param>
    public void Step(double seconds, double? realSeconds = null)
    {
        Clock.Advance(seconds, realSeconds ?? seconds);
        RunPosted();
        Scenes.Advance();
        Events.Process();

        Components.Start();
        Components.Update();
        Timers.Advance(Clock.Delta);
        UpdateFrames.Run();
        Tweens.Step(Clock.Delta);

        Routines.Resume();
        Animators.Step(Clock.Delta);

        Components.Start();
        Components.LateUpdate();
        LateFrames.Run();

        Audio.Advance(seconds);
        Layout.Run(Scenes);
        RunEndOfFrame();
        RemoveDestroyed();
    }

    /// <summary>Draws all canvases; the surface shows the whole screen, one unit a pixel.</summary>
    public void Draw(SkiaSharp.SKCanvas surface)
    {
        NeedsRedraw = false;
        CanvasRenderer.Draw(this, surface);
    }

    public void RequestRedraw()
    {
        NeedsRedraw = true;
        DrawOrder.Invalidate();
    }

    /// <summary>Runs once, after drawing order and layout of this frame are settled.</summary>
    public void AtEndOfFrame(Action action) => _endOfFrame.Add(action);

    /// <summary>Work for the thread pool. Awaiting it or polling it once a frame brings the result home.</summary>
    public Task<T> Background<T>(Func<T> work) => Task.Run(work);

    /// <summary>From any thread: runs on the main thread at the start of the next frame.</summary>
    public void Post(Action action) => _posted.Enqueue(action);

    public void Pause(bool paused)
    {
        foreach (var component in Components.Snapshot())
            Component.Guard(() => component.OnApplicationPause(paused));
    }

    /// <summary>Lets every component finish what it has begun, and asks the window to close.</summary>
    public void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        foreach (var component in Components.Snapshot())
            Component.Guard(component.OnApplicationQuit);
    }

    public void DestroyLater(SceneObject doomed) => _toDestroy.Add(doomed);
    public void DestroyLater(Component doomed) => _doomedComponents.Add(doomed);

    void RunPosted()
    {
        for (var waiting = _posted.Count; waiting > 0 && _posted.TryDequeue(out var action); waiting--)
            Component.Guard(action);
    }

    void RunEndOfFrame()
    {
        for (var left = _endOfFrame.Count; left > 0; left--)
        {
            var action = _endOfFrame[0];
            _endOfFrame.RemoveAt(0);
            Component.Guard(action);
        }
    }

    void RemoveDestroyed()
    {
        // What goes may take others along, of both kinds.
        for (int component = 0, whole = 0; component < _doomedComponents.Count || whole < _toDestroy.Count;)
            if (component < _doomedComponents.Count)
            {
                var doomed = _doomedComponents[component++];
                doomed.Owner.DestroyComponent(doomed);
            }
            else
                _toDestroy[whole++].DestroyNow();
        _doomedComponents.Clear();
        _toDestroy.Clear();
    }
}
