/*
 * Paints a frame by walking the draw order from back to front. Draw first looks for work to save:
 * FirstSeen skips what a covering graphic hides, and LargestWindow finds an area that graphics
 * behind a dialog need not paint. For each remaining item, Switch brings the surface's clips in
 * line with the item's chain, then Place and Snap give the matrix it draws under. Graphics that
 * fill the window are gathered in Wide and continued beside the canvas at the end. Saves and
 * restores on the surface must stay paired throughout.
 */
using System.Numerics;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>Draws all graphics in their order, inside the clips that hold for them.</summary>
static class CanvasRenderer
{
    const float FarOutside = 200;
    /// <summary>How far shadows and glows reach beyond what fills its rectangle.</summary>
    const float Rim = 40;
    /// <summary>The part of the canvas that a window must hide before it pays to look what lies behind it.</summary>
    const float WorthHiding = 0.4f;

    static readonly SKColor Ground = new(0x0E, 0x10, 0x12);

    /// <summary>What goes on beside the canvas in this frame.</summary>
    static readonly List<DrawItem> Wide = [];

    public static void Draw(Game game, SKCanvas surface)
    {
        var screen = game.Screen;
        // The canvas counts y upwards and pixels count it downwards, so y is negated and canvas
        // height 0 lands on the picture's lower edge.
        var toPixels = new Matrix3x2(screen.Scale, 0, 0, -screen.Scale, screen.Origin.X,
            screen.Origin.Y + screen.CanvasBox.Height * screen.Scale);
        Dots.MakeRoom((long)screen.PixelSize.X * (long)screen.PixelSize.Y * 4);
        surface.Clear(Ground);
        var outside = surface.Save();
        surface.SetMatrix(SKMatrix.Identity);
        var picture = SKRect.Create(screen.Origin.X, screen.Origin.Y, screen.CanvasBox.Width * screen.Scale,
            screen.CanvasBox.Height * screen.Scale);
        var items = game.DrawOrder.Items;
        var first = FirstSeen(items, screen.CanvasBox);
        var hasSides = picture.Left >= 1 || picture.Top >= 1;
        // Comes before the clip to the picture, which would cut off what is drawn at the sides.
        if (hasSides)
            screen.Surroundings?.Draw(surface, new((int)screen.PixelSize.X, (int)screen.PixelSize.Y), picture, isCanvasFull: first > 0);
        surface.ClipRect(picture);
        ClipChain? clip = null;
        var (window, hidden) = LargestWindow(items, screen.CanvasBox, toPixels);
        if (window >= 0)
        {
            surface.Save();
            // Until the window's turn comes, the surface leaves out the area that it will cover.
            surface.ClipRect(hidden, SKClipOperation.Difference);
        }
        Wide.Clear();
        for (var i = first; i < items.Count; i++)
        {
            var item = items[i];
            if (i >= window && window >= 0)
            {
                // The clips entered since then were saved on top of the cut-out, so they must end
                // before Restore can take the cut-out away.
                clip = Switch(surface, clip, null, toPixels);
                surface.Restore();
                window = -1;
            }
            if (item.Opacity <= 0)
                continue;
            // Gathered before the tests below, since a graphic hidden within the canvas may still
            // show beside it.
            if (hasSides && item.Graphic.FillsWindow)
                Wide.Add(item);
            if (!ReferenceEquals(clip, item.Clip))
                clip = Switch(surface, clip, item.Clip, toPixels);
            var rect = item.Graphic.Rect;
            var place = Place(rect, toPixels);
            place.TransY += item.Sunk * screen.Scale;
            if (IsFarOutside(place, rect.Rect, screen) || window >= 0 && IsHidden(place, item.Graphic, hidden, screen.Scale))
                continue;
            surface.SetMatrix(Snap(place, rect.Rect, item.Graphic.HasEdges));
            // A graphic that throws is logged and the rest of the frame goes on.
            try
            {
                item.Graphic.Draw(surface, new SKSize(rect.Rect.Width, rect.Rect.Height), item.Opacity);
            }
            catch (Exception exception)
            {
                Log.Error(exception);
            }
        }
        Switch(surface, clip, null, toPixels);
        // Also drops the saves that a graphic left open when it threw.
        surface.RestoreToCount(outside);
        if (Wide.Count > 0)
            DrawBeside(surface, picture, toPixels);
    }

    static void DrawBeside(SKCanvas surface, SKRect canvas, in Matrix3x2 toPixels)
    {
        surface.Save();
        surface.SetMatrix(SKMatrix.Identity);
        // The matrix is the identity here because the rectangle is in pixels. The cut keeps the
        // finished canvas untouched.
        surface.ClipRect(canvas, SKClipOperation.Difference);
        foreach (var item in Wide)
        {
            var rect = item.Graphic.Rect;
            surface.SetMatrix(Snap(Place(rect, toPixels), rect.Rect, item.Graphic.HasEdges));
            item.Graphic.DrawBeside(surface, new SKSize(rect.Rect.Width, rect.Rect.Height), item.Opacity);
        }
        surface.Restore();
    }

    /// <summary>Whole screens may lie behind the ground of another; they cost nothing.</summary>
    static int FirstSeen(List<DrawItem> items, Box canvas)
    {
        // Searches from the front, so the uppermost cover wins and the most is skipped. Index 0
        // needs no test, as it is the answer anyway.
        for (var i = items.Count - 1; i > 0; i--)
            if (items[i] is { Opacity: >= 1, Clip: null, Sunk: 0, Graphic.OpaqueWithin: 0 } && Covers(items[i].Graphic.Rect, canvas))
                return i;
        return 0;
    }

    /// <summary>A dialog hides most of its screen, and need not wait for it. Answers the window's index and the pixels behind it.</summary>
    static (int Index, SKRect Hidden) LargestWindow(List<DrawItem> items, Box canvas, in Matrix3x2 toPixels)
    {
        // Starting at the threshold rules out small windows: on a canvas of 1000 by 800, one must
        // exceed 320,000 square units.
        var (found, best, hidden) = (-1, canvas.Width * canvas.Height * WorthHiding, SKRect.Empty);
        for (var i = 1; i < items.Count; i++)
        {
            if (items[i] is not { Opacity: >= 1, Clip: null, Sunk: 0, Graphic: { OpaqueWithin: { } edge, Rect: var rect } }
                || rect.Rect.Width * rect.Rect.Height <= best)
                continue;
            var place = Place(rect, toPixels);
            if (place.SkewX != 0 || place.SkewY != 0)
                continue;
            (found, best) = (i, rect.Rect.Width * rect.Rect.Height);
            // Only the part inside the edge is surely opaque. It then shrinks to whole pixels and
            // by one more: a left side of 10.2 becomes 12, a right side of 99.7 becomes 98.
            hidden = place.MapRect(SKRect.Create(edge, edge, rect.Rect.Width - 2 * edge, rect.Rect.Height - 2 * edge));
            // The window itself begins at a whole pixel.
            hidden = new(MathF.Ceiling(hidden.Left) + 1, MathF.Ceiling(hidden.Top) + 1, MathF.Floor(hidden.Right) - 1,
                MathF.Floor(hidden.Bottom) - 1);
        }
        return (found, hidden);
    }

    static bool IsHidden(in SKMatrix place, Graphic graphic, SKRect hidden, float scale)
    {
        if (place.SkewX != 0 || place.SkewY != 0)
            return false;
        var box = place.MapRect(SKRect.Create(graphic.Rect.Rect.Width, graphic.Rect.Rect.Height));
        // What a graphic may paint around its rectangle must be hidden too, so its box grows by
        // this reach before the comparison. Graphics without edges get the wider one.
        var reach = (graphic.HasEdges ? Rim : FarOutside) * scale;
        return box.Left - reach >= hidden.Left && box.Right + reach <= hidden.Right && box.Top - reach >= hidden.Top
            && box.Bottom + reach <= hidden.Bottom;
    }

    static bool Covers(RectTransform rect, Box canvas)
    {
        var toWorld = rect.ToWorld;
        if (toWorld.M12 != 0 || toWorld.M21 != 0)
            return false;
        // Compares two opposite corners in canvas units, which is enough only because turned
        // rectangles were refused above.
        var (a, b) = (Vector2.Transform(rect.Rect.Min, toWorld), Vector2.Transform(rect.Rect.Max, toWorld));
        return a.X <= canvas.X && a.Y <= canvas.Y && b.X >= canvas.Max.X && b.Y >= canvas.Max.Y;
    }

    /// <summary>Shadows, glows and long texts reach beyond their rectangles, but not that far. Turned graphics are always drawn.</summary>
    static bool IsFarOutside(in SKMatrix place, Box box, Screen screen)
    {
        if (place.SkewX != 0 || place.SkewY != 0)
            return false;
        // Measured in pixels from the picture's corner: with a canvas 1000 wide at scale 2, a
        // graphic is skipped once its left side passes 2400.
        var (left, top, reach) = (place.TransX - screen.Origin.X, place.TransY - screen.Origin.Y, FarOutside * screen.Scale);
        return left > screen.CanvasBox.Width * screen.Scale + reach || left + box.Width * place.ScaleX < -reach
            || top > screen.CanvasBox.Height * screen.Scale + reach || top + box.Height * place.ScaleY < -reach;
    }

    /// <summary>Leaves the clips that end here and enters the new ones, outermost first.</summary>
    static ClipChain? Switch(SKCanvas surface, ClipChain? from, ClipChain? to, Matrix3x2 toPixels)
    {
        // Clips common to both chains stay open. Going from A, B to A, C ends B and begins C,
        // while A is left alone.
        var shared = Shared(from, to);
        for (; !ReferenceEquals(from, shared); from = from!.Above)
        {
            // Ending a clip may draw, as a mask does with its image, so the clip's own matrix has
            // to be set again first.
            surface.SetMatrix(Place(from!.Clip.Rect, toPixels));
            from.Clip.End(surface);
        }
        Enter(to);
        return to;

        void Enter(ClipChain? chain)
        {
            if (ReferenceEquals(chain, shared))
                return;
            // Recursion reaches the outermost new clip before any begins, because the chain links
            // only upwards.
            Enter(chain!.Above);
            var rect = chain.Clip.Rect;
            // Beginning saves the state, so that its end brings this matrix back.
            surface.SetMatrix(Place(rect, toPixels));
            chain.Clip.Begin(surface, new SKSize(rect.Rect.Width, rect.Rect.Height));
        }
    }

    /// <summary>
    /// Finds the innermost clip that both chains share, or null. The deeper side steps up until
    /// both meet, which relies on depths that start at 1 and grow with each link; null counts as 0.
    /// </summary>
    static ClipChain? Shared(ClipChain? a, ClipChain? b)
    {
        while (!ReferenceEquals(a, b))
            if ((a?.Depth ?? 0) >= (b?.Depth ?? 0))
                a = a!.Above;
            else
                b = b!.Above;
        return a;
    }

    /// <summary>From a rectangle's upper left corner, y downwards, to pixels.</summary>
    static SKMatrix Place(RectTransform rect, in Matrix3x2 toPixels)
    {
        var box = rect.Rect;
        // Applied from left to right: the first matrix flips y within the box, so for a box from
        // 10 to 60, y 0 becomes 60 and y 50 becomes 10.
        var m = new Matrix3x2(1, 0, 0, -1, box.X, box.Y + box.Height) * rect.ToWorld * toPixels;
        // The two libraries order their cells differently: M21, the share of y in x, is Skia's
        // SkewX.
        return new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
    }

    /// <summary>
    /// Upright graphics begin at whole pixels, and those with edges end there too: sharp whatever the window's size is.
    /// </summary>
    static SKMatrix Snap(SKMatrix place, Box box, bool hasEdges)
    {
        if (place.SkewX != 0 || place.SkewY != 0 || place.ScaleX <= 0 || place.ScaleY <= 0)
            return place;
        var (left, top) = (MathF.Round(place.TransX), MathF.Round(place.TransY));
        // An empty box would divide by zero below.
        if (hasEdges && box.Width > 0 && box.Height > 0)
        {
            // The far side is rounded and the scale follows from it: a start of 10.4 and a width
            // of 100 at scale 1.005 end at 110.9, so 10 to 111 gives 1.01. At least one pixel
            // remains, so thin lines do not vanish.
            place.ScaleX = Math.Max(1, MathF.Round(place.TransX + box.Width * place.ScaleX) - left) / box.Width;
            place.ScaleY = Math.Max(1, MathF.Round(place.TransY + box.Height * place.ScaleY) - top) / box.Height;
        }
        (place.TransX, place.TransY) = (left, top);
        return place;
    }
}
