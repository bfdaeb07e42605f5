using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Text;
using Kiv.Client.Api;
using Kiv.Client.Assets;
using Kiv.Client.UI;
using Kiv.Engine.Controls;
using Kiv.Engine.Input;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using SkiaSharp;

namespace Kiv.GameDriver;

/// <summary>
/// Plays the game without a window: steps its frames by hand, taps and drags what a player would, and looks at the picture.
/// An element is named by its object's name or by the end of its path, as in "Dialog/OkButton".
/// </summary>
public sealed class Driver
{
    public const double FrameTime = 1 / 30.0;
    const int FramesBetweenTaps = 7;
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);
    int _lastTap = -FramesBetweenTaps;
    Microphone? _microphone;

    public Driver(int width = 640, int height = 1136)
    {
        Game = new Game();
        Game.Screen.Resize(width, height);
        Frame = () => Game.Step(FrameTime);
    }

    public Game Game { get; }
    InputQueue Input => Game.Events.Input;

    /// <summary>One frame of the game. Whoever measures or draws each of them puts something else here.</summary>
    public Action Frame { get; set; }

    /// <summary>A scene of its own for objects made in code.</summary>
    public Scene Show(params SceneObject[] roots)
    {
        var scene = Game.Scenes.Create("Shown");
        foreach (var root in roots)
            scene.Add(root);
        Step();
        return scene;
    }

    public void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            Frame();
            if (_microphone is null)
                continue;
            // What loads too late is not heard, and here frames go much faster than files.
            WaitForLoading();
            _microphone.Record(FrameTime);
        }
    }

    public void StepSeconds(double seconds) => Step((int)Math.Ceiling(seconds / FrameTime - 1e-6));

    /// <summary>
    /// Steps until the condition holds. Files and answers come in real time, however fast the frames go:
    /// a wait is in vain only when neither the frames nor <see cref="Patience"/> brought it.
    /// </summary>
    public void WaitUntil(Func<bool> condition, string what, int maxFrames = 900)
    {
        var watch = Stopwatch.StartNew();
        for (var frame = 0; !condition(); frame++)
        {
            if (frame >= maxFrames && watch.Elapsed > Patience)
                throw new DriverException($"Waited {maxFrames} frames in vain: {what}");
            Step();
            Thread.Sleep(1);
        }
    }

    /// <summary>Until nothing comes or goes any more and the game takes taps.</summary>
    public void WaitForRest() => WaitUntil(() => UIManager.isReady && !UIManager.isBusy && !UIBarrier.instance.isBlocking, "rest", 200);

    public void CloseDialogs()
    {
        for (; UIManager.currentScreen?.tail is UIDialog; StepSeconds(0.5))
            UIManager.BackDialog();
        WaitForRest();
    }

    /// <summary>The frames are faster than disk and server: while pictures load or the server is asked, time stands still.</summary>
    public void WaitForLoading()
    {
        for (var watch = Stopwatch.StartNew(); IsLoading() && watch.Elapsed.TotalSeconds < 20; Thread.Sleep(1))
            Game.Step(0);

        static bool IsLoading() => AssetBundleManager.m_InProgressOperations.Count > 0 || ApiManager.isBusy.Value;
    }

    public SceneObject WaitFor(string name, int maxFrames = 900)
    {
        WaitUntil(() => TryFind(name) is not null, $"{name} appears", maxFrames);
        return Find(name);
    }

    /// <summary>The active object of this name; of several the last one in drawing order, or with "Cell#2" the second.</summary>
    public SceneObject? TryFind(string name)
    {
        var (path, number) = name.Split('#') is [var before, var n]
            ? (before.Split('/'), int.Parse(n, CultureInfo.InvariantCulture))
            : (name.Split('/'), 0);
        var found = Game.Scenes.AllObjects().Where(o => o.ActiveInHierarchy && IsAt(o, path));
        return number > 0 ? found.ElementAtOrDefault(number - 1) : found.LastOrDefault();

        static bool IsAt(SceneObject o, string[] path)
        {
            var at = o;
            for (var i = path.Length - 1; i >= 0; i--, at = at.Parent)
                if (at is null || at.Name != path[i])
                    return false;
            return true;
        }
    }

    public SceneObject Find(string name) => TryFind(name) ?? throw new DriverException($"There is no active {name}");

    public T Find<T>(string name) where T : class =>
        Find(name).GetComponentInChildren<T>() ?? throw new DriverException($"{name} has no {typeof(T).Name}");

    /// <summary>Presses and releases in the middle of the element. Refuses when something else would get the tap.</summary>
    public void Tap(string name) => Tap(Find(name));

    /// <summary>
    /// Taps each as soon as it can be, and again if that does not lead to the next: news from the server may take a tap away.
    /// </summary>
    public void TapThrough(params string[] names)
    {
        for (var i = 0; i < names.Length; i++)
        {
            WaitFor(names[i]);
            WaitForRest();
            for (var tries = 0; tries < 5 && (tries == 0 || i + 1 < names.Length && !CanTap(names[i + 1]) && CanTap(names[i])); tries++)
            {
                Tap(names[i]);
                StepSeconds(1);
                WaitForLoading();
                WaitForRest();
            }
        }
    }

    bool CanTap(string name) => TryFind(name) is { } target && CanTap(target);

    /// <summary>Taps an element of this name anywhere in a dialog or other object.</summary>
    public void TapIn(string owner, string name) =>
        Tap(Find(owner).SelfAndDescendants().LastOrDefault(o => o.ActiveInHierarchy && o.Name == name)
            ?? throw new DriverException($"{owner} has no active {name}"));

    public void Tap(SceneObject target)
    {
        var at = CentreOf(target);
        var hit = Game.Events.TopmostAt(at);
        if (hit is null || !hit.IsOrIsBelow(target) && (ReceiverOf(hit) is not { } receiver || receiver != ReceiverOf(target)))
            throw new DriverException($"{target} cannot be tapped: {(object?)hit ?? "nothing"} is there");
        TapAt(at);
    }

    static SceneObject? ReceiverOf(SceneObject tapped) => tapped.FindHandler<IPointerClick>() ?? tapped.FindHandler<IPointerDown>();

    /// <summary>Opens a dialog that needs to be told nothing.</summary>
    public void OpenDialog(string name)
    {
        if (UIManager.ReqDialog("UI/" + name) is null)
            throw new DriverException($"{name} cannot be opened");
        Step();
    }

    /// <summary>Nothing covers it.</summary>
    public bool CanTap(SceneObject target) => Game.Events.TopmostAt(CentreOf(target))?.IsOrIsBelow(target) == true;

    /// <summary>Leaves a player's time between two taps: the game takes faster ones for a mistake.</summary>
    public void TapAt(Vector2 at)
    {
        Step(Math.Max(0, _lastTap + FramesBetweenTaps - Game.Clock.FrameCount));
        Input.PointerDown(at);
        Step(2);
        Input.PointerUp(at);
        Step();
        _lastTap = Game.Clock.FrameCount;
    }

    /// <summary>Drags from the middle of the element by this way (canvas units, y up), evenly over the frames.</summary>
    public void Drag(string name, Vector2 way, int frames = 10) => DragFrom(CentreOf(Find(name)), way, frames);

    public void DragFrom(Vector2 from, Vector2 way, int frames = 10)
    {
        Input.PointerDown(from);
        Step();
        for (var i = 1; i <= frames; i++)
        {
            Input.PointerMove(from + way * i / frames);
            Step();
        }
        Input.PointerUp(from + way);
        Step();
        _lastTap = Game.Clock.FrameCount;
    }

    public void Wheel(string name, Vector2 notches)
    {
        Input.PointerMove(CentreOf(Find(name)));
        Input.Wheel(notches);
        Step();
    }

    /// <summary>Into whatever has the keyboard.</summary>
    public void Type(string text)
    {
        Input.Text(text);
        Step();
    }

    /// <summary>
    /// A number waits that many seconds, +Name waits for an object, 'text writes,
    /// !Escape presses a key, x.png takes a picture, x.wav records
    /// all that is heard from now on, 720x1600 changes the window, Name^300 drags something up by 300 units,
    /// Name~-3 turns the wheel over it,
    /// Name_ presses it and holds, and any other word is the name of what is tapped.
    /// </summary>
    public void Play(string word)
    {
        if (double.TryParse(word, CultureInfo.InvariantCulture, out var seconds))
        {
            for (var left = seconds; left > 1e-6; left -= FrameTime)
            {
                Step();
                WaitForLoading();
            }
        }
        else if (word.Split('x') is [var width, var height] && int.TryParse(width, out var w) && int.TryParse(height, out var h))
        {
            Game.Screen.Resize(w, h);
            Step();
        }
        else if (word.StartsWith('!'))
            Press(Enum.Parse<Key>(word[1..]));
        else if (word.StartsWith('+'))
            WaitFor(word[1..], 9000);
        else if (word.Split('^') is [var dragged, var way])
            Drag(dragged, new(0, float.Parse(way, CultureInfo.InvariantCulture)), 20);
        else if (word.Split('~') is [var turned, var notches])
            Wheel(turned, new(0, float.Parse(notches, CultureInfo.InvariantCulture)));
        else if (word.EndsWith('_'))
        {
            Input.PointerDown(CentreOf(Find(word[..^1])));
            Step();
        }
        else if (word.StartsWith('\''))
            Type(word[1..]);
        else if (word.EndsWith(".wav"))
            Game.Audio.Connect(_microphone = new Microphone(word));
        else if (word.EndsWith(".png"))
        {
            WaitForLoading();
            Save(word);
        }
        else
        {
            WaitUntil(() => !UIBarrier.exists || !UIBarrier.instance.isBlocking, "the game takes taps", 9000);
            Tap(word);
        }
    }

    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        Input.KeyDown(key, modifiers);
        Step();
        Input.KeyUp(key);
        Step();
        _lastTap = Game.Clock.FrameCount;
    }

    public SKBitmap Picture()
    {
        var bitmap = new SKBitmap((int)Game.Screen.PixelSize.X, (int)Game.Screen.PixelSize.Y, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Black);
        Game.Draw(canvas);
        return bitmap;
    }

    /// <summary>Saves what a window of this size would show; without a size, what the present one shows.</summary>
    public void Save(string path, int width = 0, int height = 0)
    {
        if (width > 0 && height > 0)
        {
            Game.Screen.Resize(width, height);
            Step();
        }
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        using var picture = Picture();
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>What a tap would reach now, each with the object it stands in.</summary>
    public IEnumerable<string> Tappable() => Game.Scenes.AllObjects()
        .Where(o => o.ActiveInHierarchy && o.GetComponent<Selectable>() != null
            && Game.Events.TopmostAt(CentreOf(o))?.IsOrIsBelow(o) == true)
        .Select(o => $"{o.Parent?.Name}/{o.Name}");

    /// <summary>The names of all active objects, indented as they lie in each other.</summary>
    public string Outline()
    {
        var text = new StringBuilder();
        foreach (var scene in Game.Scenes.Loaded)
            foreach (var root in scene.Roots)
                Add(root, 0);
        return text.ToString();

        void Add(SceneObject at, int depth)
        {
            if (!at.ActiveInHierarchy)
                return;
            text.Append(' ', depth * 2).Append(at.Name).Append("  ")
                .AppendJoin(' ', at.Components.Select(c => c.GetType().Name)).AppendLine();
            foreach (var child in at.Children)
                Add(child, depth + 1);
        }
    }

    public static Vector2 CentreOf(SceneObject target) => target.Rect.ToWorldPoint(target.Rect.Rect.Center);
}

public sealed class DriverException(string message) : Exception(message);
