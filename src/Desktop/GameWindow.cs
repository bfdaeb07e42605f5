using System.Diagnostics;
using System.Numerics;
using Kiv.Client.Core;
using Kiv.Engine;
using Kiv.Engine.Input;
using Kiv.Engine.Loop;
using SDL;
using static SDL.SDL3;

namespace Kiv.Desktop;

/// <summary>
/// The window: passes on what the player does, steps the game at its frame rate, and shows a new picture when there is one.
/// </summary>
sealed unsafe class GameWindow : IDisposable
{
    /// <summary>The game never sees a longer frame, however long the machine has slept.</summary>
    const double LongestFrame = 0.25;

    /// <summary>Steps a second, while the pictures keep their rate.</summary>
    const int HurriedRate = 200;

    /// <summary>Below this, small text cannot be read.</summary>
    const int MinWidth = 400, MinHeight = 710;
    const string PlaceKey = "WindowPlace";
    const SDL_WindowFlags Enlarged = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    readonly Game _game;
    readonly SDL_Window* _window;
    readonly IPicture _picture;
    Loudspeaker? _loudspeaker;
    ITextTarget? _textTarget;
    (int X, int Y, int Width, int Height) _place;
    SDL_WindowFlags _state;
    bool _minimised, _closed;

    public GameWindow(Game game, string title, bool useOpenGl = true)
    {
        _game = game;
        SDL_SetAppMetadata(title, "1.0.0", "kiv.desktop");
        // The input method shows its candidates itself; what is being written stands in the game's own field.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new UnfitMachineException(WhyNoScreen());
        var size = StartSize();
        var flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        OpenGlPicture? onCard = null;
        if (useOpenGl && OpenGlPicture.HasCard)
        {
            OpenGlPicture.Prepare();
            _window = SDL_CreateWindow(title, size.Width, size.Height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (_window is not null && (onCard = OpenGlPicture.TryMake(_window)) is null)
                SDL_DestroyWindow(_window);
        }
        if (onCard is null)
        {
            _window = SDL_CreateWindow(title, size.Width, size.Height, flags);
            if (_window is null)
                throw new UnfitMachineException($"The window does not open: {SDL_GetError()}");
        }
        _picture = onCard is null ? new MemoryPicture(_window) : onCard;
        SDL_SetWindowMinimumSize(_window, MinWidth, MinHeight);
        if (LastPlace() is { } place)
        {
            SDL_SetWindowPosition(_window, place.X, place.Y);
            // A window that is enlarged before it stands there would never return there.
            SDL_SyncWindow(_window);
        }
        NotePlace();
        ReturnToLastState();
        AppIcon.SetOn(_window);

        game.Events.Clipboard = new SystemClipboard();
        if (!FindLoudspeaker())
            Log.Info("There is no sound device: the game is silent");
        Resize();
    }

    bool FindLoudspeaker()
    {
        _loudspeaker = Loudspeaker.TryOpen();
        if (_loudspeaker is null)
            return false;
        _game.Audio.Connect(_loudspeaker);
        _loudspeaker.Pause(_minimised);
        return true;
    }

    /// <summary>The system's sound service may need a while to start again.</summary>
    void ReturnToService()
    {
        if (!FindLoudspeaker() && !Loudspeaker.HasService)
            Task.Delay(1000).ContinueWith(_ => _game.Post(ReturnToService), TaskScheduler.Default);
    }

    static string WhyNoScreen()
    {
        var reason = SDL_GetError();
        return Requirements.LackingLibrary("libX11.so.6", "libXext.so.6") ?? $"There is no screen to open a window on: {reason}";
    }

    /// <summary>Returns when the game has ended, the window was closed, or the program is asked to end.</summary>
    public void Run(CancellationToken ending)
    {
        var clock = Stopwatch.StartNew();
        var (last, due, lastDrawn) = (0.0, 0.0, 0.0);
        // The stopwatch stands still while the machine sleeps, the calendar doesn't.
        var lastDate = DateTime.UtcNow;
        while (!_closed && !_game.IsQuitting && !ending.IsCancellationRequested)
        {
            HandleEvents(_minimised ? 1000 : (int)Math.Ceiling((due - clock.Elapsed.TotalSeconds) * 1000));
            var now = clock.Elapsed.TotalSeconds;
            if (_minimised)
            {
                last = due = now;
                continue;
            }
            if (now < due)
                continue;
            // A frame that came late does not push the next ones back, unless far too much time is gone.
            due = Math.Max(due + 1.0 / (_game.Clock.IsHurried ? HurriedRate : Math.Max(1, _game.Clock.TargetFrameRate)),
                now - LongestFrame);
            var date = DateTime.UtcNow;
            // Two clocks never quite agree: only a gap that is longer than a second was sleep.
            var slept = (date - lastDate).TotalSeconds;
            _game.Step(Math.Min(now - last, LongestFrame), slept > now - last + 1 ? slept : now - last);
            (last, lastDate) = (now, date);
            FollowTextTarget();
            if (_game.NeedsRedraw && (!_game.Clock.IsHurried || now - lastDrawn >= 1.0 / _game.Clock.TargetFrameRate))
            {
                lastDrawn = now;
                Draw();
            }
        }
        RememberPlace();
        _game.Quit();
    }

    public void Dispose()
    {
        _game.Audio.Disconnect();
        _picture.Dispose();
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    /// <summary>Where the window was the last time, if a screen still shows its title bar and has room for both.</summary>
    static (int X, int Y, int Width, int Height)? LastPlace()
    {
        if (Preferences.GetIds(PlaceKey).ToArray() is not [var x, var y, >= MinWidth and < 20000 and var width,
            >= MinHeight and < 20000 and var height, ..])
            return null;
        var title = new SDL_Point { x = (int)(x + width / 2), y = (int)y + 10 };
        SDL_Rect free;
        // Of a point that no screen shows any more, SDL names the nearest one.
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForPoint(&title), &free) || width > free.w || height >= free.h
            || title.x < free.x || title.x >= free.x + free.w || title.y < free.y || title.y >= free.y + free.h)
            return null;
        return ((int)x, Math.Min((int)y, free.y + free.h - (int)height), (int)width, (int)height);
    }

    /// <summary>A window that is maximised or in full screen keeps the place to which it will return.</summary>
    void NotePlace()
    {
        var flags = SDL_GetWindowFlags(_window);
        if (flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            return;
        _state = flags & Enlarged;
        int x, y, width, height;
        if (_state == 0 && SDL_GetWindowPosition(_window, &x, &y) && SDL_GetWindowSize(_window, &width, &height))
            _place = (x, y, width, height);
    }

    void RememberPlace() => Preferences.SetIds(PlaceKey, [_place.X, _place.Y, _place.Width, _place.Height, (long)_state]);

    void ReturnToLastState()
    {
        var state = (SDL_WindowFlags)Preferences.GetIds(PlaceKey).ElementAtOrDefault(4) & Enlarged;
        if (state.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED))
            SDL_MaximizeWindow(_window);
        if (state.HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN))
            SDL_SetWindowFullscreen(_window, true);
    }

    /// <summary>As the last time; else as large as the screen allows, up to the canvas's own size.</summary>
    static (int Width, int Height) StartSize()
    {
        if (LastPlace() is { } place)
            return (place.Width, place.Height);
        SDL_Rect free;
        var display = SDL_GetPrimaryDisplay();
        // Where the system counts in pixels, a dense screen needs more of them; 0 where it doesn't know.
        var height = Screen.MinCanvasHeight * Math.Max(1, SDL_GetDisplayContentScale(display));
        if (SDL_GetDisplayUsableBounds(display, &free))
            height = Math.Min(height, free.h * 0.92f);
        return ((int)(height * Screen.CanvasWidth / Screen.MinCanvasHeight), (int)height);
    }

    void Draw()
    {
        var size = _game.Screen.PixelSize;
        _picture.Show((int)size.X, (int)size.Y, _game.Draw);
    }

    void Resize()
    {
        int width, height;
        // Some systems call a minimised window empty.
        if (!SDL_GetWindowSizeInPixels(_window, &width, &height) || width <= 0 || height <= 0)
            return;
        _game.Screen.Resize(width, height);
    }

    /// <summary>Waits for the first event at most this long, then takes all that are there.</summary>
    void HandleEvents(int milliseconds)
    {
        SDL_Event e;
        if (!SDL_WaitEventTimeout(&e, Math.Max(0, milliseconds)))
            return;
        do
            Handle(e);
        while (SDL_PollEvent(&e));
    }

    void Handle(in SDL_Event e)
    {
        var input = _game.Events.Input;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                _closed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED or SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                NotePlace();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Resize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                _game.RequestRedraw();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Pause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Pause(false);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when _loudspeaker is null && !e.adevice.recording:
                FindLoudspeaker();
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED when _loudspeaker is not null && !Loudspeaker.HasOutput:
                _game.Audio.Disconnect();
                _loudspeaker = null;
                Loudspeaker.LeaveService();
                ReturnToService();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                input.PointerMove(ToCanvas(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.button == SDL_BUTTON_LEFT:
                input.PointerDown(ToCanvas(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.button == SDL_BUTTON_LEFT:
                input.PointerUp(ToCanvas(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                input.PointerLost();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                input.PointerLeave();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.Wheel(new(e.wheel.x, e.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when KeyMap.Find(e.key.key) is var key and not Key.None:
                input.KeyDown(key, KeyMap.Modifiers(e.key.mod), e.key.repeat);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when KeyMap.Find(e.key.key) is var key and not Key.None:
                input.KeyUp(key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Text(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                var text = e.edit.GetText() ?? "";
                input.Composition(text, UnitsOf(text, e.edit.start));
                break;
        }
    }

    /// <summary>The input method counts whole characters; a negative number means the end.</summary>
    static int UnitsOf(string text, int characters) =>
        characters < 0 ? text.Length : text.EnumerateRunes().Take(characters).Sum(rune => rune.Utf16SequenceLength);

    Vector2 ToCanvas(float x, float y) => _game.Screen.ToCanvas(new Vector2(x, y) * SDL_GetWindowPixelDensity(_window));

    void Pause(bool pause)
    {
        if (_minimised == pause)
            return;
        _minimised = pause;
        _loudspeaker?.Pause(pause);
        _game.Pause(pause);
        _game.RequestRedraw();
    }

    /// <summary>The input method is on while a field is being written in, and shows its candidates at the caret.</summary>
    void FollowTextTarget()
    {
        var target = _game.Events.TextTarget;
        if (!ReferenceEquals(target, _textTarget))
        {
            _textTarget = target;
            SDL_ClearComposition(_window);
            if (target is null)
                SDL_StopTextInput(_window);
            else
                SDL_StartTextInput(_window);
        }
        if (target is null || !_game.NeedsRedraw)
            return;
        var (caret, density) = (target.CaretBox, SDL_GetWindowPixelDensity(_window));
        var corner = _game.Screen.ToPixel(new(caret.X, caret.Y + caret.Height)) / density;
        var size = caret.Size * _game.Screen.Scale / density;
        var area = new SDL_Rect { x = (int)corner.X, y = (int)corner.Y, w = (int)Math.Ceiling(size.X), h = (int)Math.Ceiling(size.Y) };
        SDL_SetTextInputArea(_window, &area, 0);
    }
}
