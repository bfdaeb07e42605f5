/*
 * Paints one of twelve figures as vector paths, picked by a Charge value. The coordinates stand on
 * a fixed field, so callers move and scale the pen first: an emblem uses .8, a pennant .36, the
 * stars on an order board .14. Colours are passed in, which lets one figure serve any club. Later
 * shapes cover earlier ones, so the order of calls within a case matters. Emblem.Of casts a rolled
 * number to Charge, so reordering the enum would change the emblem that a seed gives.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

/// <summary>The figure on an emblem or a pennant.</summary>
public enum Charge { Fox, Owl, Lynx, Bolt, Wave, Peak, Flame, Moon, Bats, Heron, Gear, Star }

static class Charges
{
    /// <summary>Draws on a field of 200 × 200: body, second colour, and the dark for eyes and details.</summary>
    public static void Draw(Pen pen, Charge charge, Ink body, Ink second, Ink dark)
    {
        switch (charge)
        {
            case Charge.Fox:
                pen.Fill(body, "M46 50L78 74H122L154 50L152 108L100 156L48 108Z");
                pen.Fill(second, "M48 108L84 112L100 134L116 112L152 108L100 156Z");
                pen.Fill(dark, "M68 92L88 102L72 104ZM132 92L112 102L128 104ZM92 134H108L100 146Z");
                break;
            case Charge.Owl:
                pen.Fill(body, "M48 48L74 62H126L152 48V112C152 140,126 156,100 160C74 156,48 140,48 112Z");
                // The two sides mirror the eyes about x = 100: rings at 78 and 122, pupils at 80
                // and 120, so the pupils sit 2 units inwards.
                foreach (var side in new[] { -1, 1 })
                {
                    pen.Fill(second, Pen.Circle(100 + side * 22, 94, 21));
                    pen.Fill(dark, Pen.Circle(100 + side * 20, 94, 9));
                }
                pen.Fill(dark, "M90 106H110L100 128Z");
                break;
            case Charge.Lynx:
                pen.Fill(body, "M44 40L76 66H124L156 40L158 110L128 150H72L42 110Z");
                pen.Fill(second, "M72 118H128L118 150H82Z");
                pen.Fill(dark, "M62 88L90 100L66 104ZM138 88L110 100L134 104ZM90 116H110L100 128Z");
                pen.Line(dark, 5, "M92 66V82M108 66V82");
                break;
            case Charge.Bolt:
                pen.Fill(body, "M116 34L56 110H94L80 168L146 86H106Z");
                pen.Fill(dark, "M116 34L106 86H146L80 168L104 104H70Z", .35);
                break;
            case Charge.Wave:
                pen.Fill(body, "M40 126C44 70,88 44,130 56C150 62,160 80,154 96C148 84,130 80,118 90C104 102,116 120,160 118V146H40Z");
                pen.Line(dark, 7, "M46 134Q72 118 98 134T152 134");
                break;
            case Charge.Peak:
                pen.Fill(body, "M34 144L88 56L112 94L124 78L166 144Z");
                pen.Fill(second, "M88 56L106 86L94 96L86 84L74 96L68 88Z");
                pen.Fill(dark, Pen.Circle(138, 58, 13));
                break;
            case Charge.Flame:
                pen.Fill(body, "M104 34C112 66,150 82,148 122C146 150,124 164,100 164C74 164,52 148,52 118C52 94,68 86,74 64C86 72,90 82,90 92C102 78,106 58,104 34Z");
                pen.Fill(dark, "M102 96C106 112,124 118,124 136C124 152,112 158,100 158C86 158,76 150,76 136C76 120,94 118,102 96Z");
                break;
            case Charge.Moon:
                // The first arc runs the long way round a circle of radius 58, the second returns
                // with radius 48 and leaves a crescent. The ends lie about 89 apart, so neither
                // radius may fall below 45 or the arc would be enlarged to fit.
                pen.Fill(body, "M120 44A58 58 0 1 0 158 124A48 48 0 0 1 120 44Z");
                pen.Fill(second, "M134 66L140 82L156 84L144 95L148 111L134 102L120 111L124 95L112 84L128 82Z");
                break;
            case Charge.Bats:
                pen.Fill(body, "M50 54Q58 42 70 50L140 134L152 150L144 156L132 144L56 76Q42 64 50 54Z");
                // The first bat mirrored: each x becomes 200 - x, so a change to one path has to
                // be made in the other.
                pen.Fill(body, "M150 54Q142 42 130 50L60 134L48 150L56 156L68 144L144 76Q158 64 150 54Z");
                pen.Fill(second, Pen.Circle(100, 60, 17));
                pen.Line(dark, 3.4, "M90 47Q98 60 90 73M110 47Q102 60 110 73");
                break;
            case Charge.Heron:
                pen.Fill(body, "M62 56C74 40,96 42,100 58C104 78,80 88,88 104C106 88,142 92,158 118C136 116,128 132,104 134L104 164H96L94 134C66 128,64 98,78 78C84 68,78 62,72 64L36 68Z");
                pen.Fill(dark, Pen.Circle(84, 56, 4));
                break;
            case Charge.Gear:
                // A bar through the centre makes two opposite teeth, so four turns (0, 45, 90,
                // 135) give eight; going on to 360 would repeat the same bars.
                for (var turn = 0; turn < 180; turn += 45)
                    using (pen.Around(100, 100, 1, 1, turn))
                        pen.Fill(body, "M88 40H112V160H88Z");
                // The hub has to follow the bars, as it hides their crossing and leaves teeth of
                // 14 units.
                pen.Fill(body, Pen.Circle(100, 100, 46));
                pen.Fill(dark, Pen.Circle(100, 100, 27));
                pen.Fill(second, "M86 86H114V102L100 116L86 102Z");
                break;
            case Charge.Star:
                pen.Fill(body, "M100 34L119 80L168 84L130 116L142 164L100 138L58 164L70 116L32 84L81 80Z");
                // Shades one half of the star by running back through the centre. Where body and
                // dark are the same ink, as on an emblem's ribbon, this shade disappears.
                pen.Fill(dark, "M100 34L119 80L168 84L130 116L142 164L100 100Z", .35);
                break;
        }
    }
}
