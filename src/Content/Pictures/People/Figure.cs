/*
 * Draws a player in one of ten poses from a table of joints and held things. The static Draw
 * mirrors the pen if needed, builds a short-lived Figure that gathers the colours, and lets the
 * inner Draw paint the parts in the order the pose asks for. Arms are built from Limb, which fills
 * and shades the outline that Hull computes. Coordinates are written for a player facing right.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

public enum Pose { Set, Throwing, Shoulder, Stance, Point, Ready, Crossed, Leap, Cheer, Grip }

/// <summary>A player from the belt up on a field of 480 × 672.</summary>
sealed class Figure
{
    readonly record struct Arm(double ElbowX, double ElbowY, double HandX, double HandY);
    readonly record struct Item(double X, double Y, double Size, double Turn);
    readonly record struct Stand(Arm Back, Arm Front, Item? Glove = null, Item? Bat = null, Item? Ball = null);

    /// <summary>
    /// Every pose needs an entry, or the lookup throws. Shoulders are not listed, as they are the
    /// same in all poses; a missing item means that nothing of that kind is held.
    /// </summary>
    static readonly Dictionary<Pose, Stand> Stands = new()
    {
        [Pose.Set] = new(new(150, 398, 236, 398), new(346, 402, 284, 384), Glove: new(278, 372, 1.25, -12)),
        [Pose.Throwing] = new(new(86, 296, 68, 188), new(398, 326, 400, 246), Glove: new(402, 222, 1.2, 10), Ball: new(62, 148, 21, 0)),
        [Pose.Shoulder] = new(new(120, 392, 196, 356), new(342, 404, 236, 380), Bat: new(222, 374, 360, -119)),
        [Pose.Stance] = new(new(66, 344, 122, 256), new(246, 372, 156, 282), Bat: new(138, 268, 330, -80)),
        [Pose.Point] = new(new(146, 404, 136, 500), new(376, 378, 398, 296), Bat: new(398, 300, 290, -86)),
        [Pose.Ready] = new(new(114, 392, 146, 486), new(382, 400, 344, 326), Glove: new(340, 300, 1.3, 6)),
        [Pose.Crossed] = new(new(146, 404, 300, 392), new(350, 404, 196, 378)),
        [Pose.Leap] = new(new(104, 378, 70, 462), new(404, 262, 402, 158), Glove: new(404, 122, 1.3, 4)),
        [Pose.Cheer] = new(new(108, 398, 176, 446), new(410, 330, 396, 222)),
        [Pose.Grip] = new(new(104, 392, 130, 476), new(372, 396, 322, 466), Bat: new(88, 482, 350, -4)),
    };

    readonly Pen _pen;
    readonly Person _person;
    readonly Jersey _jersey;
    readonly Stand _stand;
    readonly Ink _skin, _skinShade;
    readonly Ink? _underSleeve;

    Figure(Pen pen, Person person, Jersey jersey, Pose pose)
    {
        (_pen, _person, _jersey, _stand) = (pen, person, jersey, Stands[pose]);
        (_skin, _skinShade) = Head.SkinTones(person);
        // One seed in three wears long under-sleeves; for the others this stays null and the arm
        // shows skin.
        if (person.Seed % 3 == 0)
            _underSleeve = jersey.Cut == JerseyCut.ClubColour ? jersey.Colours.Main.Dark(.5) : jersey.Colours.Main;
    }

    public static bool HoldsBat(Pose pose) => Stands[pose].Bat != null;

    public static void Draw(Pen pen, Person person, Jersey jersey, Pose pose, bool isCatcher = false)
    {
        using var side = pen.Mirror(person.FacesLeft, 480);
        new Figure(pen, person, jersey, pose).Draw(pose, isCatcher);
    }

    void Draw(Pose pose, bool isCatcher)
    {
        void Body()
        {
            _jersey.DrawTrousers(_pen);
            _jersey.DrawTorso(_pen);
            // These poses show the number instead of the crest. A catcher gets no crest, and his
            // protector goes on last, over the shirt.
            if (pose is Pose.Throwing or Pose.Point or Pose.Leap)
                Number();
            else if (!isCatcher)
                _jersey.DrawCrest(_pen, _person.FacesLeft);
            if (isCatcher)
                _jersey.DrawChestProtector(_pen);
        }
        void Face()
        {
            using var place = _pen.Move(86, -12, .72);
            Head.Draw(_pen, _person, _jersey.Colours, _stand.Bat != null ? Headwear.Helmet : Headwear.Cap);
        }
        void Front() => DrawArm(316, 300, _stand.Front);
        void Back() => DrawArm(172, 304, _stand.Back);
        void Grip()
        {
            DrawFist(_stand.Front);
            DrawFist(_stand.Back);
        }

        // which arm passes before the body is what tells the poses apart
        switch (pose)
        {
            // What is painted later lies in front. Here both arms come before the body, so the
            // shirt covers their shoulder ends.
            case Pose.Throwing or Pose.Leap or Pose.Cheer: Front(); Held(); Back(); Body(); Face(); break;
            case Pose.Point: Held(); Front(); Back(); Body(); Face(); break;
            case Pose.Stance: Body(); Held(); Face(); Back(); Front(); break;
            // The bat goes over both arms, and the fists are then painted again so that the
            // fingers close around it.
            case Pose.Shoulder: Body(); Face(); Front(); Back(); Held(); Grip(); break;
            case Pose.Crossed: Body(); Face(); Front(); Back(); break;
            case Pose.Grip: Body(); Face(); Held(); Front(); Back(); break;
            default: Body(); Face(); Back(); Front(); Held(); break;
        }
    }

    void Held()
    {
        // Glove and bat each use fresh dice from the player's seed, so he keeps the same ones in
        // every pose, and a further roll for one leaves the other unchanged.
        if (_stand.Glove is { } glove)
            Gear.Glove(_pen, glove.X, glove.Y, glove.Size, glove.Turn, new Dice(_person.Seed + 77).Pick<Ink>("#9a5a2c", "#2a2e37", "#c2813c", "#7a2a22", "#b06a34"));
        if (_stand.Bat is { } bat)
            Gear.Bat(_pen, bat.X, bat.Y, bat.Size, bat.Turn, new Dice(_person.Seed + 5).Pick<Ink>("#c99a5c", "#1d1f25", "#8a4b2a", "#d8b98a"));
        if (_stand.Ball is { } ball)
            Gear.Ball(_pen, ball.X, ball.Y, ball.Size);
    }

    void Number()
    {
        if (_person.Number == 0)
            return;
        using var place = _pen.Move(292, 366);
        // A second mirror undoes the first for a player facing left, or the digits would read
        // backwards. It turns about 0 because the pen already stands at the middle of the number.
        using var readable = _pen.Mirror(_person.FacesLeft, 0);
        _pen.Write(_person.Number.ToString(), 0, 0, 44, _jersey.Trim, edge: _jersey.Colours.Accent, edgeWidth: 5);
    }

    void DrawArm(double x, double y, Arm arm)
    {
        var (ex, ey, hx, hy) = arm;
        var bare = _underSleeve ?? _skin;
        var bareShade = _underSleeve?.Dark(.38) ?? _skinShade;
        // The fist comes first so that the end of the forearm overlaps it and hides the joint.
        DrawFist(arm);

        (double X, double Y) Along(double t) => (ex + (hx - ex) * t, ey + (hy - ey) * t);
        // Points on the way from elbow to hand. With the elbow at 346, 402 and the hand at 284,
        // 384, the wrist at .88 is about 291, 386, short of the hand's centre.
        var (wrist, bandFrom, bandTo) = (Along(.88), Along(.7), Along(.8));
        Limb(x, y, 34, ex, ey, 26, bare, bareShade);
        Limb(ex, ey, 26, wrist.X, wrist.Y, 17, bare, bareShade);
        Limb(bandFrom.X, bandFrom.Y, 20, bandTo.X, bandTo.Y, 19, _jersey.Colours.Main, _jersey.Colours.Main.Dark(.38));

        // The sleeve ends 74% of the way to the elbow. The length divides below, so a stand must
        // not put an elbow on its shoulder.
        double hemX = x + (ex - x) * .74, hemY = y + (ey - y) * .74, length = Math.Sqrt((ex - x) * (ex - x) + (ey - y) * (ey - y));
        // The upper arm's direction turned by a right angle and set to 34, so the trim spans 68,
        // nearly the sleeve's width of 70 at the hem.
        double acrossX = (ey - y) / length * 34, acrossY = (x - ex) / length * 34;
        Limb(x, y, 42, hemX, hemY, 35, _jersey.Sleeve, _jersey.Sleeve.Dark(.2), 1.05);
        _pen.Line(_jersey.Trim, 7, $"M{hemX + acrossX} {hemY + acrossY}L{hemX - acrossX} {hemY - acrossY}", round: false);
    }

    void DrawFist(Arm arm)
    {
        var hand = _stand.Bat != null ? _jersey.Colours.Accent : _skin;
        // Fist is drawn pointing right, so the angle of the forearm, in degrees, turns it in line
        // with the arm. With a bat the hand takes the accent colour, as a batting glove.
        Fist(arm.HandX, arm.HandY, Math.Atan2(arm.HandY - arm.ElbowY, arm.HandX - arm.ElbowX) * 180 / Math.PI, hand,
            _stand.Bat != null ? hand.Dark(.35) : _skinShade, _stand.Bat != null ? hand.Dark(.5) : _skinShade.Mix("#1b1020", .5));
    }

    void Fist(double x, double y, double turn, Ink ink, Ink shade, Ink line)
    {
        using var place = _pen.Move(x, y, 1, turn);
        const string thumb = "M-12 -15C0 -24,14 -22,14 -14C12 -8,0 -8,-8 -6Z";
        _pen.Fill(ink, "M-18 -17C-8 -24,14 -23,21 -16C27 -10,27 10,21 17C12 23,-10 22,-19 15Z");
        _pen.Fill(shade, "M-19 4C-6 12,10 12,25 2C26 8,24 14,21 17C12 23,-10 22,-19 15Z");
        _pen.Line(line, 3, "M9 -9H24M10 0H25M9 9H22");
        _pen.Fill(ink, thumb);
        _pen.Line(line, 2, thumb);
    }

    void Limb(double x1, double y1, double r1, double x2, double y2, double r2, Ink ink, Ink shade, double lean = .5)
    {
        var limb = Hull(x1, y1, r1, x2, y2, r2);
        _pen.Fill(ink, limb);
        using var cut = _pen.Clip(limb);
        // The shade is the same outline moved left and down and cut to the limb, which leaves
        // light along the upper right. A greater lean narrows the shade: radius 34 moves it 17 at
        // .5, while the sleeve's 1.05 moves 42 by 44.
        _pen.Fill(shade, Hull(x1 - r1 * lean, y1 + r1 * .34, r1, x2 - r2 * lean, y2 + r2 * .34, r2));
    }

    /// <summary>Two circles and the tangents that join them.</summary>
    internal static string Hull(double x1, double y1, double r1, double x2, double y2, double r2)
    {
        // The distance is at least 1, so circles with the same centre cause no division by zero.
        double along = Math.Atan2(y2 - y1, x2 - x1), distance = Math.Max(1, Math.Sqrt((x2 - x1) * (x2 - x1) + (y2 - y1) * (y2 - y1)));
        // The angle between the line of centres and the points where the tangents touch. Equal
        // radii give 90°; 34 and 26 at a distance of 106 give about 86°. If one circle lies inside
        // the other, the clamp keeps Acos from returning NaN.
        var open = Math.Acos(Math.Clamp((r1 - r2) / distance, -1, 1));
        static string At(double x, double y, double r, double angle) => Pen.Text($"{x + r * Math.Cos(angle)} {y + r * Math.Sin(angle)}");
        // The arcs cover the outer sides of the circles: 360° - 2 × open on the first, 2 × open on
        // the second. At 86° that is 188° and 172°, so just the larger circle needs the large-arc
        // flag.
        return Pen.Text($"M{At(x1, y1, r1, along + open)}A{r1} {r1} 0 {(open < Math.PI / 2 ? 1 : 0)} 1 {At(x1, y1, r1, along - open)}L{At(x2, y2, r2, along - open)}A{r2} {r2} 0 {(open > Math.PI / 2 ? 1 : 0)} 1 {At(x2, y2, r2, along + open)}Z");
    }
}
