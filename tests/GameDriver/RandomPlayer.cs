using System.Numerics;
using Kiv.Client.UI;
using Kiv.Engine.Controls;
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;

namespace Kiv.GameDriver;

/// <summary>Taps, swipes and waits without any plan, as nobody would, and so finds the ways that nobody has thought of.</summary>
public sealed class RandomPlayer(Driver driver, int seed)
{
    /// <summary>These end the game or the account.</summary>
    static readonly string[] Forbidden = ["DeleteAccountButton", "CacheClearButton", "DataMigrationButton", "SupportButton"];

    readonly Random _dice = new(seed);

    /// <summary>What was done last, newest first, for whoever has to find out how it came to that.</summary>
    public List<string> Diary { get; } = [];
    public int Taps { get; private set; }

    public void Play(TimeSpan time)
    {
        for (var end = driver.Game.Clock.UnscaledTime + time.TotalSeconds; driver.Game.Clock.UnscaledTime < end;)
        {
            WaitForTurn();
            switch (_dice.Next(20))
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
            driver.Step(_dice.Next(25));
        }
    }

    /// <summary>Closes what is open, as far as that goes, and leaves the game to itself for a moment.</summary>
    public void Rest()
    {
        while (UIManager.currentScreen?.tail is UIDialog)
        {
            WaitForTurn();
            UIManager.BackDialog();
            driver.StepSeconds(0.5);
        }
        while (UIManager.currentScreen is not HomePager)
        {
            WaitForTurn();
            UIManager.BackScreen();
            driver.WaitForRest();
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
        var target = targets[_dice.Next(targets.Length)];
        Note(target.ToString());
        Taps++;
        driver.TapAt(target.Rect.ToWorldPoint(target.Rect.Rect.Center));
    }

    bool CanBeTapped(SceneObject target) =>
        target.ActiveInHierarchy && target.GetComponent<Selectable>() is { IsActiveAndEnabled: true } control && control.IsInteractable()
        && !Forbidden.Contains(target.Name) && target.GetComponentInChildren<Text>()?.Content != "終了"
        && driver.Game.Events.TopmostAt(target.Rect.ToWorldPoint(target.Rect.Rect.Center))?.IsOrIsBelow(target) == true;

    Vector2 SomePoint() => new(_dice.Next(20, 620), _dice.Next(130, 1000));

    void Note(string what)
    {
        Diary.Insert(0, what);
        if (Diary.Count > 30)
            Diary.RemoveAt(30);
    }
}
