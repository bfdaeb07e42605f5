using System.Collections;
using System.Numerics;

namespace Kiv.Client.Tutorial;

/// <summary>A sentence over the darkened screen, with bright places that wait for a tap and hands that point at them.</summary>
public sealed class UIDialogTutorialText : UIDialog<UIDialogTutorialText, UIDialogTutorialText.Argument>
{
    public sealed class Argument : UIArgument
    {
        public string Title = "";
        public Vector2 BGPosition;
        public Mask[] MaskList = [];
        /// <summary>Darkens what is around the bright places.</summary>
        public bool IsMask = true;
        public Vector2 HandPosition, Anchor;

        /// <summary>A bright place: over an element, or at a position of its own.</summary>
        public class Mask
        {
            public RectTransform? MaskTransform;
            public Vector2 MaskLocalPosition, MaskSizeDelta, AddMaskSize;
            /// <summary>Runs once. Without it, the place ignores taps.</summary>
            public Action? OnMaskButton;
            public bool IsHand = true;
            /// <summary>Where the hand is, seen from the middle, when it is not where the others are.</summary>
            public Vector2? HandLocalPosition;
            /// <summary>The hand says "tap".</summary>
            public bool IsHandText = true;
        }
    }

    static readonly Vector2 Middle = new(0.5f);

    Text m_TextTitle = null!;
    RectTransform m_BgTransform = null!;
    SceneObject m_MaskBG = null!, m_HandPartsParent = null!;
    ReverseMaskedParts m_ReverseMaskedParts = null!;
    TutorialHandParts m_HandParts = null!;

    protected override IEnumerator CoInit()
    {
        m_TextTitle.Content = Said.Title;
        m_BgTransform.LocalPosition = Said.BGPosition;
        m_MaskBG.SetActive(Said.IsMask);
        foreach (var mask in Said.MaskList)
        {
            m_ReverseMaskedParts.AddHole(mask, SeType.eSeType.Positive);
            if (!mask.IsHand || mask.MaskTransform is not { } target)
                continue;
            var hand = m_HandParts.Clone(m_HandPartsParent);
            hand.Owner.SetActive(true);
            hand.Set(mask.HandLocalPosition ?? Said.HandPosition, mask.HandLocalPosition is null ? Said.Anchor : Middle, target, mask.IsHandText);
        }
        yield break;
    }
}

static class TutorialHoles
{
    /// <summary>Copies the hole beside itself. A tap closes the dialog before its action, which may open the next.</summary>
    public static void AddHole(this ReverseMaskedParts template, UIDialogTutorialText.Argument.Mask mask, SeType.eSeType? sound)
    {
        var hole = template.Clone(template.Owner.Parent);
        hole.Owner.SetActive(true);
        if (mask.MaskTransform is { } target)
            hole.Set(target, mask.AddMaskSize, OnTap);
        else
            hole.Set(mask.MaskLocalPosition, mask.MaskSizeDelta, OnTap);

        void OnTap()
        {
            if (mask.OnMaskButton is not { } action)
                return;
            mask.OnMaskButton = null;
            UIManager.BackDialog();
            if (sound is { } positive)
                SoundManager.Instance?.Play(positive);
            action();
        }
    }
}

/// <summary>A hand that turns towards what it points at. Unturned, it points up and to the left.</summary>
public sealed class TutorialHandParts : Component
{
    RectTransform m_HandTransform = null!, m_TextTapTransform = null!;

    public void Set(Vector2 localPosition, Vector2 anchor, RectTransform maskTransform, bool isText)
    {
        (Rect.AnchorMin, Rect.AnchorMax, Rect.AnchoredPosition, Rect.Scale) = (anchor, anchor, localPosition, Vector3.One);
        var way = CentreOf(maskTransform) - CentreOf(Rect);
        var turn = new Vector3(way.Y < 0 ? 180 : 0, way.X > 0 ? 180 : 0, 0);
        m_HandTransform.Rotation = turn;
        // Turned back, so that it can be read.
        m_TextTapTransform.Rotation = turn;
        m_TextTapTransform.Owner.SetActive(isText);
    }

    static Vector2 CentreOf(RectTransform rect) => rect.WorldCorners() is var corners ? (corners[0] + corners[2]) / 2 : default;
}
