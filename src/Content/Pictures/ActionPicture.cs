/*
 * Renders a card's player as a bitmap for an announcement. Draw picks the size of the surface from
 * the action and lets the card paint a slide, a bust or a standing figure on it; for the figure,
 * PoseOf supplies the pose. A slide comes back here by way of CardPicture.DrawSlide, which looks
 * up person and jersey and calls Slide. Slide builds the runner from shaded limbs, from the far
 * side to the near one.
 */
using Kiv.Content.Drawing;
using SkiaSharp;

namespace Kiv.Content.Pictures;

public enum PlayerAction { Hit, PinchHit, Pitch, Slide, Bust }

/// <summary>A player in the middle of the game, without ground, for announcements.</summary>
public static class ActionPicture
{
    /// <summary>A sliding runner lies in a field of his own.</summary>
    public const int Width = 480, Height = 672, SlideWidth = 560, SlideHeight = 330, BustSize = 200;

    /// <summary>Takes some milliseconds, on any thread.</summary>
    public static SKImage Draw(CardPicture card, PlayerAction action, bool facesLeft)
    {
        // The standing actions share the default size. Only they use facesLeft; a slide and a bust
        // ignore it.
        var (width, height) = action switch
        {
            PlayerAction.Slide => (SlideWidth, SlideHeight), PlayerAction.Bust => (BustSize, BustSize), _ => (Width, Height),
        };
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        // The slide moves down by 46, which puts its ground line at 311 of 330. The bust is drawn
        // for 400 and halved; 400.0 keeps the division from giving 0. The pen is disposed before
        // the snapshot.
        using (var pen = new Pen(surface.Canvas))
            if (action == PlayerAction.Slide)
                using (pen.Move(0, 46))
                    card.DrawSlide(pen);
            else if (action == PlayerAction.Bust)
                using (pen.Move(0, 0, BustSize / 400.0))
                    card.DrawBust(pen);
            else
                card.DrawFigure(pen, PoseOf(action), facesLeft);
        // The image outlives the surface and belongs to the caller, who disposes of it.
        return surface.Snapshot();
    }

    /// <summary>
    /// Draw asks only for standing actions, so the last arm serves Pitch.
    /// </summary>
    static Pose PoseOf(PlayerAction action) => action switch
    {
        PlayerAction.Hit => Pose.Stance, PlayerAction.PinchHit => Pose.Shoulder, _ => Pose.Throwing,
    };

    /// <summary>Feet first to the right, on the ground line 265.</summary>
    internal static void Slide(Pen pen, Person person, Jersey jersey)
    {
        var (skin, skinShade) = Head.SkinTones(person);
        var (shirt, trousers, glove) = (jersey.Colours.Main, jersey.Colours.Second, jersey.Colours.Accent);
        var (shirtShade, trousersShade) = (shirt.Dark(.36), trousers.Dark(.3));

        // Order is depth: rear arm, bent leg, stretched leg, trunk, head, front arm. Neighbouring
        // limbs meet at nearly the same point and radius, so move a joint in both.
        Limb(170, 150, 22, 96, 190, 17, trousers, trousersShade);
        Limb(98, 188, 15, 74, 238, 12, skin, skinShade);
        pen.Fill(glove, Pen.Circle(72, 244, 14));
        Limb(262, 220, 34, 348, 168, 25, trousers, trousersShade);
        Limb(348, 168, 24, 300, 236, 15, trousers, trousersShade);
        Limb(306, 226, 17, 284, 250, 13, shirt, shirtShade);
        Limb(262, 220, 36, 372, 208, 26, trousers, trousersShade);
        Limb(370, 208, 25, 430, 206, 17, trousers, trousersShade);
        Limb(418, 206, 19, 470, 206, 14, shirt, shirtShade);
        Shoe(480, 208, -62);
        Limb(186, 148, 46, 256, 214, 38, shirt, shirtShade);
        pen.Line(glove, 9, "M228 246L286 192");
        // The innermost move applies first: the head's point 100, 100 goes to 50, 50, stays there
        // while the head is halved and turned, and lands at 112, 16. The person is copied to face
        // right, as the slide does.
        using (pen.Move(62, -34))
        using (pen.Around(50, 50, .5, .5, -10))
        using (pen.Move(-50, -50))
            Head.Draw(pen, person with { FacesLeft = false }, jersey.Colours, Headwear.Helmet);
        Limb(196, 138, 25, 262, 118, 19, shirt, shirtShade);
        Limb(262, 118, 16, 312, 66, 12, skin, skinShade);
        pen.Fill(glove, Pen.Circle(318, 58, 14));

        void Limb(double x1, double y1, double r1, double x2, double y2, double r2, Ink ink, Ink shade)
        {
            // A limb is the hull of two circles. The shade is the same hull moved left and down
            // and cut to the limb, which leaves a lit strip at the upper right; a radius of 36
            // moves it by 9 and 27. The clip ends with the call, so the next limb is whole.
            var limb = Figure.Hull(x1, y1, r1, x2, y2, r2);
            pen.Fill(ink, limb);
            using var cut = pen.Clip(limb);
            pen.Fill(shade, Figure.Hull(x1 - r1 * .25, y1 + r1 * .75, r1, x2 - r2 * .25, y2 + r2 * .75, r2));
        }

        void Shoe(double x, double y, double turn)
        {
            // The shapes below are relative to the ankle and turn with it.
            using var place = pen.Move(x, y, 1, turn);
            pen.Fill("#15171b", "M-16 -20H14C20 -8 44 -4 54 4C58 10 56 18 52 20H-18Z");
            pen.Fill(glove, "M6 -8L26 -1L20 10L2 4Z");
            pen.Fill("#f4f4f2", "M-18 18H54V25H-18Z");
            pen.Fill("#8d9498", "M-12 25H-4V32H-12ZM14 25H22V32H14ZM38 25H46V32H38Z");
        }
    }
}
