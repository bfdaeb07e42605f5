using System.Numerics;
using Kiv.Client.Boot;
using Kiv.Client.UI;
using Kiv.Engine.Controls;
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;

namespace Kiv.GameDriver;

/// <summary>
/// Taps, swipes and waits without any plan, as nobody would, and so finds the ways that nobody has thought of. What was seldom tapped
/// draws most, and so does what led there: even a short game reaches the remote corners.
/// </summary>
public sealed class RandomPlayer(Driver driver, int seed)
{
    static readonly string[] Writings = ["汐見", "", "1", "12000", "0", "よろしくお願いします！", "a b<c>&'\"%_", "１２３", "99999999999999"];

    readonly Random _dice = new(seed);
    readonly Dictionary<string, int> _tapped = [];
    /// <summary>What can be tapped on each screen and dialog, and to which of them a place has led.</summary>
    readonly Dictionary<string, HashSet<string>> _places = [];
    readonly Dictionary<string, string> _doors = [];

    /// <summary>The end of the team would be the end of the play. Quitting is no more than a wish that the window hears.</summary>
    const string Forbidden = "UIDialogDeleteAccount//DeleteButton";

    /// <summary>The classes of all dialogs that have been open.</summary>
    public HashSet<string> Met { get; } = [];

    /// <summary>What was done last, newest first, for whoever has to find out how it came to that.</summary>
    public List<string> Diary { get; } = [];
    public int Taps { get; private set; }

    public void Play(TimeSpan time)
    {
        for (var end = driver.Game.Clock.UnscaledTime + time.TotalSeconds; driver.Game.Clock.UnscaledTime < end;)
        {
            WaitForTurn();
            Look();
            switch (_dice.Next(30))
            {
                case 0:
                    Note("Escape");
                    driver.Press(Key.Escape);
                    break;
                case 1 or 2:
                    Note("drags across");
                    driver.DragFrom(SomePoint(), new(_dice.Next(-400, 400), _dice.Next(-30, 30)), _dice.Next(3, 15));
                    break;
                case 3 or 4:
                    Note("drags up or down");
                    driver.DragFrom(SomePoint(), new(_dice.Next(-30, 30), _dice.Next(-600, 600)), _dice.Next(3, 15));
                    break;
                case 5:
                    Note("waits");
                    driver.StepSeconds(_dice.Next(1, 20));
                    break;
                default:
                    Tap();
                    break;
            }
            Look();
            driver.Step(_dice.Next(25));
        }
    }

    void Look()
    {
        foreach (var ui in UIManager.activeUIList)
            if (ui is UIDialog && ui != null)
                Met.Add(ui.GetType().Name);
    }

    /// <summary>Goes home, from wherever it is, and leaves the game to itself for a moment.</summary>
    public void Rest()
    {
        for (var screen = UIManager.currentScreen; screen is not HomePager || screen.tail is UIDialog; screen = UIManager.currentScreen)
        {
            WaitForTurn();
            // The way home has its own questions.
            if (screen is null or UIScreenSplash or UIScreenTitle)
                Tap();
            else if (screen.tail is UIDialog)
                UIManager.BackDialog();
            else
                UIManager.BackScreen();
            driver.StepSeconds(0.5);
        }
        WaitForTurn();
        driver.StepSeconds(3);
    }

    void WaitForTurn() => driver.WaitUntil(() => !UIBarrier.instance.isBlocking, $"the game takes taps again after {string.Join(" < ", Diary.Take(8))}", 20_000);

    void Tap()
    {
        var targets = driver.Game.Scenes.AllObjects().Where(CanBeTapped).ToArray();
        if (targets.Length == 0)
            return;
        var places = Array.ConvertAll(targets, PlaceOf);
        _places[Top] = [.. places];
        var weights = Array.ConvertAll(places, place => Math.Pow(Interest(place, 3), 3));
        var left = _dice.NextDouble() * weights.Sum();
        var chosen = 0;
        while (chosen < targets.Length - 1 && (left -= weights[chosen]) > 0)
            chosen++;
        var (target, place) = (targets[chosen], places[chosen]);
        _tapped[place] = _tapped.GetValueOrDefault(place) + 1;
        Note(place);
        Taps++;
        driver.TapAt(target.Rect.ToWorldPoint(target.Rect.Rect.Center));
        if (target.GetComponent<InputField>() is { IsEditing: true })
            driver.Type(Writings[_dice.Next(Writings.Length)]);
        WaitForTurn();
        driver.StepSeconds(0.2);
        _doors[place] = Top;
    }

    static string Top => UIManager.currentScreen?.tail is { } top ? $"{top.Owner.Name}{(top as HomePager)?.PageIndex.Value}" : "";

    /// <summary>From 1 for what was never tapped down to 0; a place is worth almost as much as the best one behind it.</summary>
    double Interest(string place, int steps)
    {
        var own = 1.0 / (1 + _tapped.GetValueOrDefault(place));
        return steps > 0 && _doors.TryGetValue(place, out var door) && _places.TryGetValue(door, out var behind) && behind.Count > 0
            ? Math.Max(own, 0.8 * behind.Max(next => Interest(next, steps - 1)))
            : own;
    }

    /// <summary>The rows of a list are one place.</summary>
    static string PlaceOf(SceneObject target) =>
        $"{target.GetComponentInParent<UIBase>()?.Owner.Name}/{target.Parent?.Name.TrimEnd(Digits)}/{target.Name.TrimEnd(Digits)}";

    static readonly char[] Digits = [.. "0123456789"];

    bool CanBeTapped(SceneObject target) =>
        target.ActiveInHierarchy && target.GetComponent<Selectable>() is { IsActiveAndEnabled: true } control && control.IsInteractable()
        && PlaceOf(target) != Forbidden
        && driver.CanTap(target);

    Vector2 SomePoint() => new(_dice.Next(20, 620), _dice.Next(130, 1000));

    void Note(string what)
    {
        Diary.Insert(0, what);
        if (Diary.Count > 30)
            Diary.RemoveAt(30);
    }
}
