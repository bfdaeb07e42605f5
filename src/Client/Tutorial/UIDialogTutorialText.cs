using System.Collections;
using System.Numerics;
using System.Text.RegularExpressions;
using Kiv.Protocol;

namespace Kiv.Client.Tutorial;

/// <summary>A sentence over the darkened screen, with bright places that wait for a tap and hands that point at them.</summary>
public sealed partial class UIDialogTutorialText : UIDialog<UIDialogTutorialText, UIDialogTutorialText.Argument>
{
    public sealed class Argument : UIArgument
    {
        public string Title = "";
        /// <summary>The lesson that the sentence belongs to.</summary>
        public eTutorialStepCode Step;
        public string StepTitle = "";
        /// <summary>Of the sentence. Without it, it stands next to the hands.</summary>
        public Vector2? BGPosition;
        public Mask[] MaskList = [];
        /// <summary>Darkens what is around the bright places.</summary>
        public bool IsMask = true;
        /// <summary>Of the hands, seen from the anchor. Without it, each stands at its bright place.</summary>
        public Vector2? HandPosition;
        public Vector2 Anchor;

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

    const float Margin = 12, Overlap = 10;
    static readonly Vector2 Middle = new(0.5f);

    Text m_TextTitle = null!, m_TextStep = null!, m_TextStepTitle = null!;
    RectTransform m_BgTransform = null!;
    SceneObject m_MaskBG = null!, m_HandPartsParent = null!;
    ReverseMaskedParts m_ReverseMaskedParts = null!;
    TutorialHandParts m_HandParts = null!;

    readonly List<ReverseMaskedParts> _holes = [];
    readonly List<(Argument.Mask Mask, RectTransform Hole, TutorialHandParts Hand)> _hands = [];

    protected override IEnumerator CoInit()
    {
        m_TextTitle.Content = Quoted().Replace(Said.Title, "<color=#A34300><b>$0</b></color>");
        (m_TextStep.Content, m_TextStepTitle.Content) = ($"STEP {(int)Said.Step}", Said.StepTitle);
        m_MaskBG.SetActive(Said.IsMask);
        foreach (var mask in Said.MaskList)
        {
            var hole = m_ReverseMaskedParts.AddHole(mask, SeType.eSeType.Positive);
            _holes.Add(hole);
            if (!mask.IsHand || mask.MaskTransform is null)
                continue;
            var hand = m_HandParts.Clone(m_HandPartsParent);
            hand.Owner.SetActive(true);
            _hands.Add((mask, hole.Rect, hand));
        }
        Arrange();
        yield break;
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var hasMoved = false;
        foreach (var hole in _holes)
            hasMoved |= hole.Follow();
        if (hasMoved)
            Arrange();
    }

    void Arrange()
    {
        var way = TutorialHandParts.WayTo(_hands.ConvertAll(hand => hand.Hole), Rect.Width / 2);
        foreach (var (mask, hole, hand) in _hands)
            if (mask.HandLocalPosition is { } own)
                hand.Set(own, Middle, hole, mask.IsHandText);
            else if (Said.HandPosition is { } common)
                hand.Set(common, Said.Anchor, hole, mask.IsHandText);
            else
                hand.Set(TutorialHandParts.PlaceAt(hole, way), Middle, hole, mask.IsHandText);
        m_BgTransform.LocalPosition = Said.BGPosition ?? new(0, HeightBeside(_hands.Count > 0 ? _hands[0].Hole : null));
    }

    /// <summary>Behind the hand, so that it covers neither the hand nor what is pointed at.</summary>
    float HeightBeside(RectTransform? hole)
    {
        if (hole is null)
            return 0;
        var way = hole.LocalPosition.Y > 0 ? -1 : 1;
        var height = hole.LocalPosition.Y
            + way * (hole.Height / 2 - TutorialHandParts.Reach(hole) + m_HandParts.Rect.Height - Overlap + m_BgTransform.Height / 2);
        var highest = Rect.Height / 2 - m_BgTransform.Height / 2 - Margin;
        return Math.Clamp(height, -highest, highest);
    }

    [GeneratedRegex("「[^」]*」")]
    private static partial Regex Quoted();
}

static class TutorialHoles
{
    /// <summary>Copies the hole beside itself. A tap closes the dialog before its action, which may open the next.</summary>
    public static ReverseMaskedParts AddHole(
        this ReverseMaskedParts template, UIDialogTutorialText.Argument.Mask mask, SeType.eSeType? sound)
    {
        var hole = template.Clone(template.Owner.Parent);
        hole.Owner.SetActive(true);
        hole.ShowRing(mask.OnMaskButton is not null);
        if (mask.MaskTransform is { } target)
            hole.Set(target, mask.AddMaskSize, OnTap);
        else
            hole.Set(mask.MaskLocalPosition, mask.MaskSizeDelta, OnTap);
        return hole;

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
