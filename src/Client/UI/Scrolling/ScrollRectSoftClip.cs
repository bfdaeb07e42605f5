/*
 * Lays a strip of ground colour, or a turned picture, over an edge of a scroll view while content
 * lies beyond it. Changes of the view run SoftClipImageActiveCheck, which decides edge by edge and
 * hands the answer to Set. Set acts only when the answer differs from the last one, builds the
 * strip with Make at its first need and has FadeTo move its opacity. Colour, sprite, depth and
 * offsets are read when a strip is built, so they must be set before its edge first shows.
 */
using System.Numerics;
using SkiaSharp;

namespace Kiv.Client.UI;

/// <summary>Lets a scroll view fade into the ground at each edge beyond which there is more.</summary>
public sealed class ScrollRectSoftClip : Component
{
    /// <summary>
    /// The order counts: the value is the index into _edges and _imageOnList, which hold four
    /// places.
    /// </summary>
    public enum ePosition { Top, Bottom, Left, Right }

    SKColor m_Ground = SKColors.Black;
    /// <summary>In place of the plain ground: a picture of the lower edge, which is turned for the others.</summary>
    public Sprite? sotftClipSprite;
    public float fadeTime = 0.5f;
    /// <summary>How far the ground reaches into the view, and how far inside the edge it begins.</summary>
    public float depth = 24, inset;
    /// <summary>What the edges are wider and higher, and how far each stands further out.</summary>
    public float widthAddValue, heightAddValue, topPos, bottomPos, leftPos, rightPos;
    float m_AlphaValue = 1;
    bool m_TopHide, m_BottomHide, m_LeftHide, m_RightHide;

    readonly CanvasGroup?[] _edges = new CanvasGroup?[4];
    readonly bool[] _imageOnList = new bool[4];
    ScrollView? _scrollRect;

    /// <summary>The colour of what the scroll view stands on.</summary>
    public SKColor ground { get => m_Ground; set => m_Ground = value; }
    /// <summary>Edges that stay clear.</summary>
    public bool topHide { get => m_TopHide; set => Switch(ref m_TopHide, value); }
    public bool bottomHide { get => m_BottomHide; set => Switch(ref m_BottomHide, value); }
    public bool leftHide { get => m_LeftHide; set => Switch(ref m_LeftHide, value); }
    public bool rightHide { get => m_RightHide; set => Switch(ref m_RightHide, value); }
    public float alphaValue
    {
        get => m_AlphaValue;
        set
        {
            m_AlphaValue = Math.Clamp(value, 0, 1);
            // Shown strips jump to the new value at once, cutting off a running fade; hidden ones
            // take it up when they next show.
            for (var i = 0; i < _edges.Length; i++)
                if (_imageOnList[i])
                    FadeTo(_edges[i]!, m_AlphaValue, 0);
        }
    }

    /// <summary>Shows the edges beyond which something lies.</summary>
    public void SoftClipImageActiveCheck()
    {
        if (_scrollRect?.Content is not { } content)
            return;
        // Zero or less when the content fits. With content 1000 and view 400 it is 600: the bottom
        // edge shows up to y = 598, and the right one, without padding, while x is above -599.
        var hidden = content.Rect.Size - _scrollRect.Viewport.Rect.Size;
        var (x, y) = ((int)_scrollRect.ContentPosition.X, (int)_scrollRect.ContentPosition.Y);
        var padding = content.Owner.GetComponent<LayoutGroup>()?.Padding ?? default;
        Set(ePosition.Top, _scrollRect.Vertical && !topHide && y > 1);
        Set(ePosition.Bottom, _scrollRect.Vertical && !bottomHide && y < (int)hidden.Y - 1);
        // Sideways the content moves to negative x, and padding counts as nothing to see: with 20
        // on the left, the edge shows from x = -22 on.
        Set(ePosition.Left, !_scrollRect.Vertical && !leftHide && x < -(int)padding.Left - 1);
        Set(ePosition.Right, !_scrollRect.Vertical && !rightHide && x > (int)(padding.Right - hidden.X) + 1);
    }

    protected override void OnStart()
    {
        _scrollRect = Owner.GetComponentInChildren<ScrollView>(true) ?? Owner.GetComponentInParent<ScrollView>(true);
        if (_scrollRect is null)
        {
            Game.Current.DestroyLater(this);
            return;
        }
        _scrollRect.Changes.Subscribe(_ => SoftClipImageActiveCheck()).AddTo(this);
        SoftClipImageActiveCheck();
    }

    /// <summary>
    /// Before OnStart has found the view this only stores the flag; OnStart then runs the check
    /// itself.
    /// </summary>
    void Switch(ref bool edge, bool hidden)
    {
        edge = hidden;
        SoftClipImageActiveCheck();
    }

    void Set(ePosition position, bool on)
    {
        if (_imageOnList[(int)position] == on)
            return;
        _imageOnList[(int)position] = on;
        var edge = _edges[(int)position] ??= Make(position);
        FadeTo(edge, on ? m_AlphaValue : 0, fadeTime);
    }

    static void FadeTo(CanvasGroup edge, float alpha, float seconds)
    {
        // A fade still running would go on writing the same Alpha against the new one.
        Game.Current.Tweens.KillAllOf(edge);
        Game.Current.Tweens.To(edge, () => edge.Alpha, value => edge.Alpha = value, alpha, seconds);
    }

    CanvasGroup Make(ePosition position)
    {
        var edge = new SceneObject("SoftClipImage_" + position, _scrollRect!.Owner);
        var rect = edge.Rect;
        var clear = m_Ground.WithAlpha(0);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, var fill) = position switch
        {
            ePosition.Top => (new(0, 1), new(1, 1), new(0.5f, 1), Fill.Vertical(m_Ground, clear)),
            ePosition.Bottom => (new(0, 0), new(1, 0), new(0.5f, 0), Fill.Vertical(clear, m_Ground)),
            ePosition.Left => (new(0, 0), new(0, 1), new(0, 0.5f), Fill.Horizontal(m_Ground, clear)),
            _ => (new Vector2(1, 0), new Vector2(1, 1), new Vector2(1, 0.5f), Fill.Horizontal(clear, m_Ground)),
        };
        var further = position switch
        {
            ePosition.Top => topPos, ePosition.Bottom => bottomPos, ePosition.Left => leftPos, _ => rightPos,
        };
        // The pivot gives the direction inwards: the top's (0.5, 1) becomes (0, -1), the left's
        // (0, 0.5) becomes (1, 0). With inset 10 and topPos 4 the top strip lies 6 below the edge.
        rect.AnchoredPosition = (inset - further) * (new Vector2(1) - 2 * rect.Pivot);
        // The anchors stretch the strip along its edge, so there only the added value counts;
        // across the edge, depth comes on top.
        rect.SizeDelta = new Vector2(widthAddValue, heightAddValue)
            + (position is ePosition.Top or ePosition.Bottom ? new(0, depth) : new(depth, 0));
        if (sotftClipSprite is null)
        {
            var panel = edge.AddComponent<Panel>();
            (panel.Fill, panel.TakesTaps) = (fill, false);
        }
        else
            AddImage(edge, position);
        var group = edge.AddComponent<CanvasGroup>();
        group.Alpha = 0;
        return group;
    }

    void AddImage(SceneObject edge, ePosition position)
    {
        var image = new SceneObject("image", edge).AddComponent<Image>();
        (image.Sprite, image.TakesTaps) = (sotftClipSprite, false);
        // Turned, it is as wide as its edge is high.
        var (width, height) = (edge.Rect.Width, edge.Rect.Height);
        // A left strip of 24 by 400 gets a picture of 400 by 24, which the quarter turn lays over
        // it.
        image.Rect.SetSize(position is ePosition.Top or ePosition.Bottom ? new(width, height) : new(height, width));
        image.Rect.Rotation = new(0, 0, position switch { ePosition.Top => 180, ePosition.Left => -90, ePosition.Right => 90, _ => 0 });
    }
}
