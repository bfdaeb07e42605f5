using Kiv.Client.Tutorial;
using Kiv.Client.UI;
using Kiv.Engine.Controls;
using Kiv.Engine.Scenes;
using Kiv.Protocol;

namespace Kiv.GameDriver;

/// <summary>
/// A new owner who has never seen the game: taps where a hand points; without a hand the one bright button, and without that
/// the same thing once more.
/// </summary>
public sealed class Pupil(Driver driver)
{
    const double ReadingTime = 0.5;

    SceneObject? _last;

    /// <summary>Before each tap that a lesson asks for.</summary>
    public Action<eTutorialId>? BeforeTap { get; init; }
    public int Taps { get; private set; }

    public static bool IsLearning => TutorialManager.IsTutorial();

    /// <summary>One tap, or a moment of waiting when there is nothing to tap.</summary>
    public void Act()
    {
        driver.WaitUntil(() => !UIBarrier.instance.isBlocking && UIManager.currentScreen is { isTransiting: false },
            "the game takes taps", 9000);
        driver.StepSeconds(ReadingTime);
        var top = UIManager.currentScreen!.tail;
        if (!IsLearning || UIBarrier.instance.isBlocking || top != UIManager.currentScreen?.tail || top is UIDialogTutorialStep)
            return;
        if (top is UIDialogTutorialText or UIDialogTutorial)
            BeforeTap?.Invoke(TutorialManager.Instance!.NowTutorialId.Value);
        if (top is UIDialogTutorialText text)
        {
            var hole = text.Owner.GetComponentsInChildren<ReverseMaskedParts>().First(hole => hole.Owner.ActiveInHierarchy);
            _last = driver.Game.Scenes.AllObjects().LastOrDefault(o => o.ActiveInHierarchy && !o.IsOrIsBelow(text.Owner)
                && o.GetComponent<Selectable>() is not null && Near(o, hole.Owner));
            Tap(hole.Owner);
        }
        else if (top.Owner.GetComponentsInChildren<ButtonFace>().LastOrDefault(IsBright) is { } button)
            Tap(button.Owner);
        else if (top is UIDialog)
            Tap(top.Owner);
        else if (_last is { IsDestroyed: false, ActiveInHierarchy: true })
            Tap(_last);
    }

    /// <summary>To the end of the lessons, or until the condition holds.</summary>
    public void Learn(Func<bool>? until = null)
    {
        for (var start = driver.Game.Clock.UnscaledTime; IsLearning && until?.Invoke() != true; Act())
            if (driver.Game.Clock.UnscaledTime - start > 300)
                throw new DriverException(
                    $"Five minutes have passed, and the lesson is still {TutorialManager.Instance!.NowTutorialId.Value}"
                    + $" under {UIManager.currentScreen?.tail.Owner}");
    }

    /// <summary>After a while of play without a plan: closes what can be closed, and takes a few steps on.</summary>
    public void FindBack()
    {
        for (driver.WaitForRest(); CloseButton() is { } button; driver.WaitForRest())
        {
            driver.Tap(button);
            driver.StepSeconds(0.5);
        }
        var steps = 5;
        Learn(() => steps-- == 0);

        SceneObject? CloseButton() => (UIManager.currentScreen?.tail as UIDialog)?.Owner.GetComponentsInChildren<KivButtonEx>()
            .FirstOrDefault(
                button => button is { Owner: { Name: "CloseButton" or "CloseListButton", ActiveInHierarchy: true }, Interactable: true }
                && driver.CanTap(button.Owner))?.Owner;
    }

    void Tap(SceneObject target)
    {
        // Time has passed since the look at the screen.
        if (UIBarrier.instance.isBlocking || !target.ActiveInHierarchy)
            return;
        Taps++;
        driver.Tap(target);
    }

    static bool IsBright(ButtonFace face) => face is { kind: ButtonFace.Kind.Yellow, Owner.ActiveInHierarchy: true };

    static bool Near(SceneObject o, SceneObject hole) =>
        (o.Rect.ToWorldPoint(o.Rect.Rect.Center) - hole.Rect.ToWorldPoint(hole.Rect.Rect.Center)).Length() < 3;
}
