/*
 * Paints a club uniform piece by piece: shoulders for a bust, and trousers, torso, crest and chest
 * protector for a figure. The cut and the palette are resolved into four colours, and the drawing
 * methods use these instead of deciding for themselves. The garments open a clip in their own
 * outline, lay down cloth, stripes and shade inside it, and add collar or belt after it closes.
 * The record holds no drawing state, so the caller chooses the pieces and their order.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

public enum JerseyCut { Home, ClubColour, Raglan, Pinstripe, Road }

/// <summary>A uniform in the colours of a club.</summary>
sealed record Jersey(JerseyCut Cut, Palette Colours, Charge? Crest = null)
{
    /// <summary>
    /// The club's main colour fills the body only for ClubColour; Road darkens the second colour by
    /// .12 and the other cuts use it as it is.
    /// </summary>
    public Ink Body => Cut switch { JerseyCut.ClubColour => Colours.Main, JerseyCut.Road => Colours.Second.Dark(.12), _ => Colours.Second };
    public Ink Sleeve => Cut == JerseyCut.Raglan ? Colours.Main : Body;
    /// <summary>
    /// Trim swaps with the body, so stripes, buttons and collar stay visible on a main-coloured
    /// shirt.
    /// </summary>
    public Ink Trim => Cut == JerseyCut.ClubColour ? Colours.Second : Colours.Main;
    public Ink Trousers => Cut == JerseyCut.Road ? Colours.Second.Dark(.12) : Colours.Second;

    /// <summary>What shows below a bust, on the field of the head.</summary>
    public void DrawShoulders(Pen pen)
    {
        using (pen.Clip("M-10 420C0 362,60 350,116 336C150 372,220 384,254 342C320 356,384 370,404 420Z"))
        {
            // The sleeve colour covers the whole garment first. Only a raglan needs the body laid
            // over it, as the two colours are equal in the other cuts.
            pen.Fill(Sleeve, "M-20 320H420V430H-20Z");
            if (Cut == JerseyCut.Raglan)
                pen.Fill(Body, "M70 320H330L312 430H96Z");
            if (Cut == JerseyCut.Pinstripe)
                for (var x = 8; x < 400; x += 22)
                    pen.Line(Trim, 2.6, $"M{x} 320V430");
            pen.Fill(Body.Dark(.45), "M-20 320H150C176 376,190 400,196 430H-20Z", .42);
        }
        pen.Line(Trim, 13, "M122 347C150 378,206 392,226 400C246 384,252 366,255 349", round: false);
        pen.Line(Colours.Accent, 4, "M113 350C144 386,204 402,226 410C252 392,262 372,264 352", round: false);
    }

    public void DrawTrousers(Pen pen)
    {
        using (pen.Clip("M160 478C150 560,140 620,134 700H236L248 600L262 700H366C358 620,346 560,328 478Z"))
        {
            pen.Fill(Trousers, "M90 470H400V700H90Z");
            // The stripes stand 15 apart at the waist and 16 at the hem, so they fan out: the
            // first runs from 130 to 122, the last from 355 to 362.
            if (Cut == JerseyCut.Pinstripe)
                for (var i = 0; i < 16; i++)
                    pen.Line(Trim, 2.4, $"M{130 + i * 15} 480L{122 + i * 16} 700");
            pen.Fill(Trousers.Dark(.5), "M90 470H200C194 560,186 620,184 700H90ZM246 570L262 700H300C280 640,264 600,246 570Z", .4);
        }
        // The belt starts at 476, just above the cloth at 478, and hides its upper edge.
        pen.Fill("#17191e", "M159 476H329L331 502H156Z");
        pen.Fill(Colours.Accent, "M234 476H264V502H234Z");
    }

    public void DrawTorso(Pen pen)
    {
        using (pen.Clip("M196 232C164 250,136 262,132 300C134 372,156 420,160 484L328 484C332 420,352 362,352 300C350 262,318 246,286 232C262 256,214 256,196 232Z"))
        {
            pen.Fill(Sleeve, "M90 220H390V500H90Z");
            if (Cut == JerseyCut.Raglan)
                pen.Fill(Body, "M180 220H306L322 500H166Z");
            if (Cut == JerseyCut.Pinstripe)
                for (var x = 100; x < 380; x += 16)
                    pen.Line(Trim, 2.4, $"M{x} 220V500");
            pen.Line(Trim, 3, "M250 250V500");
            foreach (var y in new[] { 316, 364, 412, 460 })
                pen.Fill(Trim, Pen.Circle(250, y, 4.4));
            // The shadows come after stripes and buttons, so that these darken together with the
            // cloth.
            pen.Fill(Body.Dark(.5), "M90 220H200C178 300,196 400,204 500H90Z", .36);
            pen.Fill(Body.Dark(.5), "M336 372C300 400,262 408,214 404C262 424,312 420,346 392ZM322 436C290 460,250 466,206 462C256 480,300 474,332 452Z", .2);
            pen.Fill(Body.Dark(.6), "M176 220H300C306 262,268 300,240 300C212 300,184 270,176 220Z", .4);
        }
        pen.Line(Trim, 10, "M188 236C206 276,236 292,250 300C270 290,288 268,292 234", round: false);
    }

    /// <summary>The club's animal over the heart.</summary>
    public void DrawCrest(Pen pen, bool mirrored)
    {
        // A jersey without a crest draws nothing here.
        if (Crest is not { } charge)
            return;
        using var place = pen.Move(274, 300, .25);
        // The two placements are undone in reverse order on return, the mirroring before the move.
        using var side = pen.Mirror(mirrored, 200);
        Charges.Draw(pen, charge, Trim, Colours.Accent, Body);
    }

    /// <summary>
    /// The guard takes the main colour whatever the cut. It overlaps the chest of DrawTorso, which
    /// would hide it if painted later.
    /// </summary>
    public void DrawChestProtector(Pen pen)
    {
        var guard = Colours.Main;
        pen.Fill(guard, "M172 270C200 294,290 294,318 268C336 330,330 400,312 452C280 470,208 470,178 452C158 400,152 330,172 270Z");
        pen.Fill(guard.Dark(.4), "M172 270C188 284,202 288,216 290C198 340,202 410,216 466C200 464,188 460,178 452C158 400,152 330,172 270Z");
        pen.Line(guard.Light(.28), 5, "M176 334C220 350,280 350,322 332M178 390C220 406,280 406,320 388M248 292V466");
    }
}
