using System.Numerics;
using System.Text.RegularExpressions;
using Kiv.Client.Boot;
using Kiv.Client.UI;
using Kiv.Engine.Controls;
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;

namespace Kiv.GameDriver;

/// <summary>
/// Taps, swipes and waits as nobody would, and so finds the ways that nobody has thought of. Its one aim is to see what it has not seen:
/// what was seldom tapped draws most, and so does every door on the way there.
/// </summary>
public sealed partial class RandomPlayer(Driver firstDriver, int seed)
{
    /// <summary>Somebody's name that must not make the text around it bold.</summary>
    public const string TrickyName = "<b>汐見";

    static readonly string[] Writings = [TrickyName, "", "1", "12000", "0", "よろしくお願いします！", "a b<c>&'\"%_", "１２３", "99999999999999"];

    readonly Random _dice = new(seed);
    /// <summary>
    /// How often each place was tapped, and how often after which other one: what was chosen before may open another door.
    /// </summary>
    readonly Dictionary<string, int> _tapped = [];
    readonly Dictionary<(string, string), int> _followed = [];

    /// <summary>
    /// A view is all that can be tapped at a time. Its places lead to other views, and it is worth as much as the best of its places:
    /// 1 for what was never tapped, a little less for each door that lies before it.
    /// </summary>
    sealed record View(string Name, string[] Places)
    {
        public double Worth { get; set; }
    }

    readonly Dictionary<string, View> _views = [];
    readonly Dictionary<(string View, string Place), string> _doors = [];
    (string View, string Place) _last = ("", "");

    /// <summary>The end of the team would be the end of the play. Quitting is no more than a wish that the window hears.</summary>
    const string Forbidden = "UIDialogDeleteAccount/Buttons/DeleteButton";

    /// <summary>Another one when the program has been closed and opened again: the player remembers what he has seen.</summary>
    public Driver Driver { get; set; } = firstDriver;

    /// <summary>The classes of all dialogs that have been open.</summary>
    public HashSet<string> Met { get; } = [];

    /// <summary>The texts that have taken <see cref="TrickyName"/> for marks of their own.</summary>
    public HashSet<string> Misread { get; } = [];

    /// <summary>What was done last, newest first, for whoever has to find out how it came to that.</summary>
    public List<string> Diary { get; } = [];
    public int Taps { get; private set; }

    public void Play(TimeSpan time)
    {
        for (var end = Driver.Game.Clock.UnscaledTime + time.TotalSeconds; Driver.Game.Clock.UnscaledTime < end;)
        {
            WaitForTurn();
            Look();
            switch (_dice.Next(40))
            {
                case 0:
                    Note("Escape");
                    Driver.Press(Key.Escape);
                    break;
                case 1 or 2:
                    Note("drags across");
                    Driver.DragFrom(SomePoint(), new(_dice.Next(-400, 400), _dice.Next(-30, 30)), _dice.Next(3, 15));
                    break;
                case 3 or 4:
                    Note("drags up or down");
                    Driver.DragFrom(SomePoint(), new(_dice.Next(-30, 30), _dice.Next(-600, 600)), _dice.Next(3, 15));
                    break;
                case 5:
                    Note("waits");
                    Driver.StepSeconds(_dice.Next(1, 15));
                    break;
                default:
                    Tap();
                    break;
            }
            Look();
            Driver.Step(_dice.Next(8));
        }
    }

    /// <summary>At the dialogs that are open, and at how names are written.</summary>
    public void Look()
    {
        foreach (var o in Driver.Game.Scenes.AllObjects().Where(o => o.ActiveInHierarchy))
        {
            if (o.GetComponent<UIDialog>() is { } dialog)
                Met.Add(dialog.GetType().Name);
            if (o.GetComponent<Text>() is { IsRich: true } text && Protected().Replace(text.Content, "").Contains(TrickyName))
                Misread.Add($"{o.GetComponentInParent<UIBase>()?.Owner.Name}/{o.Parent?.Name}/{o.Name}: {text.Content}");
        }
    }

    /// <summary>Goes home, from wherever it is, and leaves the game to itself for a moment.</summary>
    public void Rest()
    {
        for (var screen = UIManager.currentScreen; screen is not HomePager || screen.tail is UIDialog; screen = UIManager.currentScreen)
        {
            WaitForTurn();
            Look();
            // The way home has its own questions.
            if (screen is null or UIScreenSplash or UIScreenTitle)
                Tap();
            else if (screen.tail is UIDialog)
                UIManager.BackDialog();
            else
                UIManager.BackScreen();
            Driver.StepSeconds(0.5);
        }
        WaitForTurn();
        Driver.StepSeconds(3);
    }

    void WaitForTurn()
    {
        try
        {
            Driver.WaitUntil(() => !UIBarrier.instance.isBlocking, "the game takes taps again", 20_000);
        }
        catch (DriverException e)
        {
            var busy = UIManager.activeUIList.Where(ui => ui.isTransiting || !ui.isInitialized).Select(ui => ui.Owner.Name);
            throw new DriverException($"{e.Message}, after {string.Join(" < ", Diary.Take(8))}; "
                + $"it waits for {string.Join(", ", UIBarrier.instance.conditions)}, busy are {string.Join(", ", busy)}");
        }
    }

    void Tap()
    {
        var targets = Driver.Game.Scenes.AllObjects().Where(CanBeTapped).ToLookup(PlaceOf);
        if (targets.Count == 0)
            return;
        var places = targets.Select(found => found.Key).Order().ToArray();
        var view = $"{Top}: {string.Join(' ', places)}";
        _doors[_last] = view;
        _views.TryAdd(view, new(view, places));
        foreach (var known in _views.Values)
            known.Worth = known.Places.Max(place => Worth(known.Name, place));

        var place = Choose(places,
            place => Math.Pow(Math.Max(Worth(view, place), 0.7 / (1 + _followed.GetValueOrDefault((_last.Place, place)))), 6));
        var target = Choose([.. targets[place]], _ => 1);
        _tapped[place] = _tapped.GetValueOrDefault(place) + 1;
        _followed[(_last.Place, place)] = _followed.GetValueOrDefault((_last.Place, place)) + 1;
        _last = (view, place);
        Note(place);
        Taps++;
        Driver.TapAt(target.Rect.ToWorldPoint(target.Rect.Rect.Center));
        if (target.GetComponent<InputField>() is { IsEditing: true })
            Driver.Type(Writings[_dice.Next(Writings.Length)]);
        WaitForTurn();
        Driver.StepSeconds(0.2);
    }

    T Choose<T>(T[] all, Func<T, double> weigh)
    {
        var weights = Array.ConvertAll(all, one => weigh(one));
        var left = _dice.NextDouble() * weights.Sum();
        var chosen = 0;
        while (chosen < all.Length - 1 && (left -= weights[chosen]) > 0)
            chosen++;
        return all[chosen];
    }

    static string Top => UIManager.currentScreen?.tail is { } top ? $"{top.Owner.Name}{(top as HomePager)?.PageIndex.Value}" : "";

    double Worth(string view, string place) => Math.Max(1 / Math.Sqrt(1 + _tapped.GetValueOrDefault(place)),
        _doors.TryGetValue((view, place), out var door) ? 0.9 * _views[door].Worth : 0);

    /// <summary>The rows of a list are one place, and so are the choices of a kind: "Position_pitcher", "Position_catcher".</summary>
    static string PlaceOf(SceneObject target) =>
        $"{target.GetComponentInParent<UIBase>()?.Owner.Name}/{Kind().Replace(target.Parent?.Name ?? "", "")}/{Kind().Replace(target.Name, "")}";

    [GeneratedRegex(@"(?<!^m)_.*|\d+$")]
    private static partial Regex Kind();

    /// <summary>What stands in a sentence as it was written, see <see cref="WrittenText"/>.</summary>
    [GeneratedRegex("\u0002[^\u0003]*\u0003")]
    private static partial Regex Protected();

    bool CanBeTapped(SceneObject target) =>
        target.ActiveInHierarchy && target.GetComponent<Selectable>() is { IsActiveAndEnabled: true } control && control.IsInteractable()
        && PlaceOf(target) != Forbidden
        && Driver.CanTap(target);

    Vector2 SomePoint() => new(_dice.Next(20, 620), _dice.Next(130, 1000));

    void Note(string what)
    {
        Diary.Insert(0, what);
        if (Diary.Count > 30)
            Diary.RemoveAt(30);
    }
}
