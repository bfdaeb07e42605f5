/*
 * Holds small components that answer touches and sliders. ButtonScale and DragObject start a short
 * tween on each pointer event they handle, while SliderColor sets its colour directly from a
 * subscription to the slider.
 */
using System.Numerics;
using SkiaSharp;

namespace Kiv.Client.UI.TweenSystem;

/// <summary>Grows under the pointer.</summary>
public sealed class ButtonScale : Component, IPointerEnter, IPointerDown, IPointerUp, IPointerExit
{
    public RectTransform? tweenTarget;
    public Vector3 enter = new(1.1f), down = new(1.05f);
    public float duration = 0.2f;
    Vector3 _scale;

    /// <summary>
    /// Keeps the resting size, to which release and exit return; a later change of the target's
    /// scale is not noticed.
    /// </summary>
    protected override void OnStart() => _scale = (tweenTarget ??= Rect).Scale;

    /// <summary>
    /// Starts from the present scale, so an interrupted tween goes on without a jump.
    /// </summary>
    public void Scale(Vector3 to) => TweenScale.Begin(tweenTarget!.Owner, tweenTarget.Scale, to, duration, 0);

    void IPointerEnter.OnPointerEnter(PointerEvent e) => Scale(enter);
    void IPointerDown.OnPointerDown(PointerEvent e) => Scale(down);
    void IPointerUp.OnPointerUp(PointerEvent e) => Scale(_scale);
    void IPointerExit.OnPointerExit(PointerEvent e) => Scale(_scale);
}

/// <summary>Follows a drag.</summary>
public sealed class DragObject : Component, IDrag
{
    public RectTransform? target;

    public void OnDrag(PointerEvent e)
    {
        var from = new Vector3((target ?? Rect).LocalPosition, 0);
        TweenPosition.Begin(Owner, from, from + new Vector3(e.Delta, 0), 0.02f, 0);
    }
}

/// <summary>Colours an image by the value of the slider beside it.</summary>
[Requires(typeof(Slider))]
public sealed class SliderColor : Component
{
    public Graphic? target;
    public List<SKColor> colors = [new(255, 0, 0), new(255, 235, 4), new(0, 255, 0)];

    protected override void OnStart()
    {
        var slider = GetComponent<Slider>()!;
        target ??= Owner.GetComponentInChildren<Image>(true);
        slider.Changes.Subscribe(OnValueChanged).AddTo(this);
        // Sets the colour for the value at the start, before any change arrives.
        OnValueChanged(slider.Value);
    }

    public void OnValueChanged(float value)
    {
        // With three colours, 0.25 gives 0.5: halfway between the first and the second. 1 gives 2,
        // the last, with nothing left to mix.
        var at = (colors.Count - 1) * Math.Max(0, value);
        var i = (int)at;
        target?.Color = i + 1 < colors.Count ? TweenColor.Mix(colors[i], colors[i + 1], at - i) : colors[i < colors.Count ? i : 0];
    }
}
