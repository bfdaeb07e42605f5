/*
 * Places a bubble and its arrow beside a target element and shows or hides them with an animation.
 * Attach creates one from a template, stores the target through Init and calls Show, which
 * activates the object and lets SetOrigin compute the layout from the stored values. Hide runs a
 * routine that deactivates the object once the animation has ended, with IsShown telling whether
 * it was shown again meanwhile.
 */
using System.Collections;
using System.Numerics;

namespace Kiv.Client.UI;

/// <summary>A speech bubble that points at an element, above or below it, and keeps inside the screen.</summary>
[Requires(typeof(Canvas))]
public sealed class UIBalloon : Component
{
    public enum ePosition { Top, Middle, Bottom }

    const float Margin = 40;

    RectTransform m_BalloonRect = null!;
    /// <summary>Points down.</summary>
    RectTransform m_BalloonArrowRect = null!;
    UIAnimation m_Anim = null!;

    RectTransform? _originRect;
    ePosition _balloonPosition;
    Vector2 _offset;

    Canvas canvas => field ??= GetComponent<Canvas>()!;

    public bool IsShown { get; private set; }

    /// <summary>Makes a balloon from its template and shows it.</summary>
    public static UIBalloon? Attach(string path, SceneObject? parent, ePosition pos, Vector2 offset)
    {
        if (parent == null || !Game.Current.Templates.Contains(path)
            || Game.Current.Templates.Instantiate(path, parent).GetComponent<UIBalloon>() is not { } balloon)
            return null;
        balloon.Init(parent.Rect, pos, offset);
        balloon.Show();
        return balloon;
    }

    public void Init(RectTransform parent, ePosition pos, Vector2 offset) =>
        (_originRect, _balloonPosition, _offset) = (parent, pos, offset);

    public void Show()
    {
        Owner.SetActive(true);
        IsShown = true;
        m_Anim.Show();
        if (_originRect is not null)
            SetOrigin(_originRect, _balloonPosition, _offset);
    }

    public void Hide()
    {
        if (IsShown)
            StartRoutine(HideAndRest());
    }

    public void Toggle()
    {
        if (IsShown)
            Hide();
        else
            Show();
    }

    public void SetOrigin(RectTransform origin, ePosition pos, Vector2 offset)
    {
        // Stores the offset as given, before the edge shift below, so that showing the balloon
        // again does not add the shift twice.
        Init(origin, pos, offset);
        offset.Y += pos switch
        {
            ePosition.Top => origin.Height / 2,
            ePosition.Bottom => -origin.Height / 2,
            _ => 0,
        };
        canvas.OverrideSorting = true;
        // Ten above the highest canvas among the target and its ancestors, so the balloon is drawn
        // over them.
        canvas.SortingOrder = HighestAbove(origin.Owner) + 10;

        var corners = origin.WorldCorners();
        var centre = (corners[0] + corners[2]) / 2;
        var root = UIRootCanvas.main!.Rect;
        // Measured from the middle of the root canvas, so a positive Y means the target is in the
        // upper half and the balloon goes below it.
        var at = root.FromWorldPoint(centre) - root.Rect.Center;
        var isUpper = at.Y > 0;
        // For a root 1080 wide and a balloon 400 wide the limit is 320. A target at 450 then moves
        // the balloon 130 back to the left, while the arrow stays on the target. A balloon wider
        // than the room gets 0 and is centred.
        var limit = Math.Max(0, (root.Width - Margin - m_BalloonRect.Width) / 2);
        var distance = (m_BalloonArrowRect.Height + m_BalloonRect.Height) / 2;
        Rect.WorldPosition = centre;
        m_BalloonRect.LocalPosition = offset + new Vector2(Math.Clamp(at.X, -limit, limit) - at.X, isUpper ? -distance - 2 : distance);
        // The arrow is drawn pointing down, so it is flipped when the balloon hangs below its
        // target.
        m_BalloonArrowRect.Scale = new(1, isUpper ? -1 : 1, 1);
        m_BalloonArrowRect.LocalPosition = offset;
    }

    static int HighestAbove(SceneObject origin)
    {
        var highest = 0;
        for (SceneObject? at = origin; at is not null; at = at.Parent)
            if (at.GetComponent<Canvas>() is { } above)
                highest = Math.Max(highest, above.SortingOrder);
        return highest;
    }

    IEnumerator HideAndRest()
    {
        IsShown = false;
        m_Anim.Hide();
        yield return new WaitWhile(() => m_Anim.isTransiting);
        // Show may have been called while the animation ran; the balloon must then stay active.
        if (!IsShown)
            Owner.SetActive(false);
    }
}
