/*
 * Paints a person's head as a stack of flat shapes, from the hair behind it to the spectacles in
 * front. The static Draw sets up a transform from the person's proportions, builds a short-lived
 * Head and runs its instance Draw, which calls the part methods from back to front. The
 * constructor turns the traits into tones and offsets once, and the parts share these read-only
 * fields, so eyes, brows, nose and mouth move together. The headwear decides both what is worn and
 * which variant of the face is drawn.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

/// <summary>
/// None is more than a missing hat: it also brings long hair, a blush, wider eyes, a fixed nose and
/// a fixed open smile, and it leaves out the spectacles.
/// </summary>
public enum Headwear { Cap, Helmet, FeltHat, None }

/// <summary>A head in three-quarter view on a field of 400 × 400, facing right, lit from the right.</summary>
sealed class Head
{
    /// <summary>
    /// Person.Skin indexes this table directly. Person.Of picks 0 to 5; the grey at 6 is reached
    /// through Person.Anonymous. An index outside the table throws.
    /// </summary>
    static readonly Ink[] Skins = ["#F3CFAE", "#E9B98F", "#DDA678", "#C98D5E", "#A86F45", "#7C4E31", "#8D949A"];
    static readonly Ink[] Hairs = ["#1C1714", "#2A1F19", "#3B2A1E", "#15181D", "#5B3A22", "#8A8884"];
    const double EyeLine = 207;

    readonly Pen _pen;
    readonly Person _person;
    readonly Palette _colours;
    readonly Headwear _wear;
    readonly Ink _skin, _shade, _deep, _shine, _line, _hair, _cap, _brim;
    readonly double _jaw, _chin, _cheek, _eyes, _mouth;

    /// <summary>
    /// Order matters here: the deep tone is mixed from the shade, the line tone from the deep one,
    /// the mouth height needs the chin, and the brim falls back on the cap colour. With all traits
    /// at .5, jaw, chin and cheek become 1, the eyes stay at 207 and the mouth lies at 279 + .45 +
    /// 1.5 = 280.95.
    /// </summary>
    Head(Pen pen, Person person, Palette colours, Headwear wear)
    {
        (_pen, _person, _colours, _wear) = (pen, person, colours, wear);
        (_skin, _shade) = SkinTones(person);
        _deep = _shade.Mix("#1b1020", .38);
        _line = _deep.Mix("#120a10", .45);
        _shine = _skin.Light(.38);
        _hair = Hairs[person.HairColour];
        _jaw = person.Jaw * 24 - 11;
        _chin = person.Chin * 22 - 10;
        _cheek = person.Cheek * 8 - 3;
        _eyes = EyeLine + person.EyeHeight * 6 - 3;
        _mouth = 279 + _chin * .45 + person.NoseLength * 3;
        // A felt hat ignores the dark cap style and keeps the club's main colour.
        _cap = wear != Headwear.FeltHat && person.Cap == CapStyle.Dark ? colours.Main.Dark(.45) : colours.Main;
        _brim = person.Cap switch { CapStyle.AccentBrim => colours.Accent, CapStyle.DarkBrim => colours.Main.Dark(.55), _ => _cap };
    }

    /// <summary>
    /// The anonymous figure's shade is only darkened, so it stays grey; other skins are mixed with
    /// a red-brown and then a dark violet, which keeps their shadows warm.
    /// </summary>
    public static (Ink Light, Ink Shade) SkinTones(Person person)
    {
        var skin = Skins[person.Skin];
        return person.Skin == Person.Anonymous.Skin ? (skin, skin.Dark(.3)) : (skin, skin.Mix("#9a3a24", .3).Mix("#2a1530", .14));
    }

    /// <summary>
    /// The transform must stay open while the parts are painted, hence the using. Cheek and Width
    /// at .5 give the factors 1 and 1.005 and a last argument of 0, so an average head is hardly
    /// changed.
    /// </summary>
    public static void Draw(Pen pen, Person person, Palette colours, Headwear wear)
    {
        using var build = pen.Around(200, 340, .95 + person.Cheek * .1, 1.03 - person.Width * .05, (person.Width - .5) * 7);
        new Head(pen, person, colours, wear).Draw();
    }

    /// <summary>
    /// Later calls cover earlier ones, so moving a call changes what hides what: the face covers
    /// the neck, the cap covers the hairline and the spectacles lie over the brim.
    /// </summary>
    void Draw()
    {
        if (_wear == Headwear.None)
            LongHairBehind();
        HairBehind();
        Neck();
        Face();
        Ear();
        Eyes();
        Brows();
        Nose();
        MouthAndBeard();
        // A bare head ends here with its front hair, so the code after the switch runs only for
        // cap, helmet and felt hat. The default case gives cap and felt hat the same crown.
        switch (_wear)
        {
            case Headwear.None: LongHair(); return;
            case Headwear.Helmet: Helmet(); break;
            default: Crown(); break;
        }
        if (_wear == Headwear.FeltHat)
            HatBrim();
        else
        {
            Badge();
            Brim();
        }
        Spectacles();
    }

    /// <summary>
    /// Long hair reaches down to 300, a shaved head gets nothing, and the remaining styles share a
    /// shorter patch that ends at 262. This also runs for a bare head, on top of LongHairBehind.
    /// </summary>
    void HairBehind()
    {
        if (_person.Hair == Hair.Long)
            _pen.Fill(_hair.Dark(.2), "M118 160C96 200,98 262,116 300C136 300,150 290,156 276L150 170Z");
        else if (_person.Hair != Hair.Shaved)
            _pen.Fill(_hair.Dark(.2), "M116 160C104 192,106 236,122 262L150 262L150 160Z");
    }

    void Neck()
    {
        _pen.Fill(_shade, "M142 232C146 290,140 326,118 352L226 402L258 352C238 342,234 326,236 300Z");
        _pen.Fill(_deep, "M140 262C166 306,196 326,240 318L238 300L160 250Z", .55);
        _pen.Fill(_skin, "M238 316C237 334,246 348,262 356L240 380C222 366,222 336,226 318Z", .9);
        // The "or" belongs to the pattern, so this reads as necklace and (cap or helmet). An even
        // seed gives the first colour, an odd one the second.
        if (_person.Necklace && _wear is Headwear.Cap or Headwear.Helmet)
            _pen.Line(_person.Seed % 2 == 0 ? "#e0b340" : "#c9d2d8", 5, "M138 344C166 372,212 382,247 352");
    }

    void Face()
    {
        // The jaw offset lowers the left corner and pushes it outwards, the cheek offset moves the
        // right edge, and the chin counts by half at the jaw and fully at the bottom. Chin traits
        // of 0 and 1 put the lowest point at 307 and 329.
        var face = Pen.Text($"M128 150L126 212C126 {238 + _jaw},{134 - _jaw / 3} {262 + _jaw},{154 - _jaw / 2} {282 + _chin / 2}C170 {298 + _chin / 2},194 {316 + _chin},220 {317 + _chin}C242 {317 + _chin},256 {306 + _chin},262 {290 + _chin}C268 {274 + _chin / 2},{275 + _cheek} 258,{279 + _cheek} 240C{282 + _cheek} 226,{282 + _cheek} 214,278 204C275 196,274 190,277 180L280 150Z");
        _pen.Fill(_skin, face);
        // The clip holds until the method returns, so the shapes below may overshoot the outline;
        // the full beard runs down to 340 and is cut off at the chin.
        using var cut = _pen.Clip(face);
        // the side of the face that the light misses, the hollow of the cheek, the shadow of the brim
        _pen.Fill(_shade, "M110 140L178 140C168 190,172 226,164 246C160 262,178 290,206 330L110 330Z");
        _pen.Fill(_shade, "M178 150C176 200,186 236,178 252C184 268,196 282,214 304L196 320L150 260Z", _wear == Headwear.None ? .18 : .45);
        if (_wear == Headwear.None)
        {
            _pen.Fill(_shade, "M110 130L300 130L300 172C262 160,214 168,172 190L110 200Z", .45);
            // Six shrinking ovals at .06 opacity pile up into a soft edge: the rim gets one layer,
            // the middle all six, about 1 - .94^6 = .31.
            foreach (var blush in (double[])[1, .88, .76, .64, .52, .4])
                _pen.Fill("#e8705f", Pen.Oval(194, 246, 23 * blush, 13 * blush) + Pen.Oval(264, 243, 14 * blush, 11 * blush), .06);
        }
        else
            _pen.Fill(_shade, "M110 130L300 130L300 186C262 176,214 180,172 206L110 212Z");
        _pen.Fill(_shine, $"M{256 + _cheek} 222C{268 + _cheek} 218,{276 + _cheek} 220,{282 + _cheek} 226L{280 + _cheek} 246C{270 + _cheek} 250,{258 + _cheek} 240,{256 + _cheek} 222Z", .75);
        // Freckles show only on the three lightest skins; on the others the trait has no effect.
        if (_person.Freckles && _person.Skin < 3)
            foreach (var (x, y) in new[] { (196, 238), (206, 234), (204, 244), (214, 240), (258, 234), (266, 238), (262, 245) })
                _pen.Fill(_shade, Pen.Circle(x, y, 2.3), .8);
        // The seed's parity picks the cheek, so the mole stays on the same side whenever this
        // person is drawn. Half the chin offset keeps it in step with the jaw.
        if (_person.Mole)
            _pen.Fill(_deep, Pen.Circle(_person.Seed % 2 == 0 ? 262 : 196, 262 + _chin / 2, 3.2));
        // Stubble and full beard are filled here rather than in MouthAndBeard because they need
        // the clip, and because the nose and mouth must be painted over them.
        if (_person.Beard == Beard.Stubble)
            _pen.Fill(_hair, "M126 214C134 250,150 262,176 262C196 258,206 250,214 252L262 250C268 252,276 246,282 236L282 330L120 330Z", .2);
        if (_person.Beard == Beard.Full)
            _pen.Fill(_hair.Dark(.1), "M126 206C140 252,158 266,184 264C200 256,214 250,232 252C248 248,260 254,264 262C274 256,280 246,283 236L283 340L118 340Z", .92);
    }

    /// <summary>
    /// A helmet covers the ear with its side flap, so the ear is left out, but the sideburn is
    /// still drawn unless the head is shaved.
    /// </summary>
    void Ear()
    {
        if (_wear != Headwear.Helmet)
        {
            _pen.Fill(_shade, "M134 186C118 176,104 190,107 210C109 230,120 244,134 240Z");
            _pen.Line(_deep, 4, "M127 198C116 196,114 210,120 224");
        }
        if (_person.Hair == Hair.Shaved)
            return;
        // These are the heights where the sideburn ends in front and behind; a larger number lies
        // lower. Short and Long fall to the last case and end highest.
        var (front, back) = _person.Hair switch { Hair.LongSideburns => (226, 232), Hair.Trimmed => (206, 208), _ => (194, 190) };
        _pen.Fill(_hair, $"M122 150L166 150C162 176,156 190,152 {front}L138 {back}C136 180,128 176,120 180Z");
    }

    void Eyes()
    {
        if (_person.EyeBlack)
        {
            _pen.Fill("#15151a", $"M182 {_eyes + 14}L214 {_eyes + 12}L211 {_eyes + 23}L186 {_eyes + 25}Z", .85);
            _pen.Fill("#15151a", $"M250 {_eyes + 11}L274 {_eyes + 10}L273 {_eyes + 20}L252 {_eyes + 22}Z", .85);
        }
        // An EyeSize of .5 gives a factor of 1. The far eye is narrower, 12.5 against 17, for the
        // three-quarter view, and a bare head opens both 1.4 times as high.
        var size = .9 + _person.EyeSize * .2;
        var open = _wear == Headwear.None ? 1.4 : 1;
        Eye(198, 17 * size, 8.5 * size * open, far: false);
        Eye(258, 12.5 * size, 8 * size * open, far: true);
        // Age works in steps: below .7 there are no lines, from .7 come folds under the eye and
        // beside the nose, and above .88 wrinkles at the outer corner as well.
        if (_person.Age < .7)
            return;
        _pen.Line(_deep, 3, $"M180 {_eyes + 17}Q194 {_eyes + 22} 208 {_eyes + 17}", .55);
        _pen.Line(_deep, 3, $"M198 256Q190 264 191 {272 + _chin / 2}", .6);
        if (_person.Age > .88)
            _pen.Line(_deep, 3, $"M170 {_eyes - 2}L162 {_eyes - 6}M170 {_eyes + 5}L161 {_eyes + 7}", .6);
    }

    void Eye(double x, double width, double height, bool far)
    {
        // The arch scales the height of the upper lid. The tilt shifts the corners in opposite
        // directions: -3 puts the left one at +6 and the right one at -4, so the eye rises to the
        // right, while 3 gives 0 and +2.
        var (arch, tilt) = _person.Eyes switch { 0 => (1.0, 0), 1 => (.8, -3), 2 => (1.15, 1), 3 => (.62, -2), _ => (.9, 3) };
        var top = -height * arch * 1.3;
        var white = Pen.Text($"M{x - width} {_eyes + 3 - tilt}Q{x - width * .2} {_eyes + top} {x + width} {_eyes - 1 + tilt}Q{x + width * .2} {_eyes + height * .95} {x - width} {_eyes + 3 - tilt}Z");
        _pen.Fill("#f3ece6", white);
        // The pupil and the lid's shadow are larger than the opening and are cut to it. The block
        // closes before the lid line, which has to run slightly past both corners and cover the
        // edge of the white.
        using (_pen.Clip(white))
        {
            _pen.Fill("#1a1113", Pen.Oval(x + 3, _eyes, far ? 6.5 : 8.2, 9.5));
            _pen.Fill(Ink.Black, Pen.Box(x - 30, _eyes - 20, 60, 15), .25);
        }
        _pen.Line(_line, far ? 5 : 5.6, $"M{x - width - 2} {_eyes + 2 - tilt}Q{x - width * .2} {_eyes + top} {x + width + 1} {_eyes - 2 + tilt}");
        _pen.Fill(Ink.White, Pen.Circle(x + 5.5, _eyes - 3, 2.2));
    }

    void Brows()
    {
        // A BrowHeight of .5 sets the brows 18.5 above the eyes; a higher value brings them
        // closer, since y grows downwards.
        var y = _eyes - 21 + _person.BrowHeight * 5;
        // A larger angle lowers the inner ends and gives a frown, while -2 lifts them. The angle
        // is an int, so it is divided by 2.0 below: 7 / 2 would lose the half.
        var (thick, angle) = _person.Brows switch { 0 => (7.5, 4), 1 => (10, 7), 2 => (6, 0), 3 => (9, 9), _ => (8.0, -2) };
        if (_wear == Headwear.None)
        {
            _pen.Line(_hair.Light(.12), 5, $"M176 {y}Q196 {y - 10} 220 {y - 1}M246 {y - 1}Q260 {y - 9} 274 {y - 1}");
            return;
        }
        // A shaved head with the lightest hair colour gets darker brows, so that they still stand
        // out from the skin.
        var ink = _person.Hair == Hair.Shaved && _person.HairColour == 5 ? _hair.Dark(.3) : _hair;
        _pen.Fill(ink, $"M172 {y + 5 - angle / 2.0}Q196 {y - 9} 222 {y + angle}L221 {y + angle + thick}Q196 {y + 1} 174 {y + 9 - angle / 2.0}Z");
        _pen.Fill(ink, $"M244 {y + angle}Q258 {y - 8} 274 {y - 1}L273 {y + 4}Q258 {y} 245 {y + angle + thick - 1}Z");
    }

    void Nose()
    {
        if (_wear == Headwear.None)
        {
            _pen.Fill(_shade, "M232 222C230 236,226 244,226 250C230 256,238 256,245 252C238 248,235 240,236 226Z", .6);
            _pen.Line(_deep, 3, "M228 252C233 257,241 257,246 252", .8);
            return;
        }
        // Traits of .5 give a tip of 4 and a low of 1. The root hangs on the eye line while the
        // lower points move with low, so a longer nose stretches instead of sliding down.
        double tip = _person.Nose * 8, low = _person.NoseLength * 8 - 3;
        _pen.Fill(_shade, $"M230 {_eyes}C228 224,222 {238 + low},221 {248 + low}C228 {258 + low},240 {258 + low},248 {254 + low}C240 {250 + low},236 {244 + low},236 {232 + low}Z");
        _pen.Fill(_shine, $"M239 214C241 228,{248 + tip} {238 + low},{250 + tip} {246 + low}C{246 + tip} {250 + low},240 {246 + low},239 {238 + low}Z", .6);
        _pen.Line(_deep, 4, $"M222 {249 + low}C230 {257 + low},244 {257 + low},{252 + tip * .7} {250 + low}");
    }

    void MouthAndBeard()
    {
        var y = _mouth;
        // The bare head has one fixed smile and returns, so the Beard and Mouth traits count for
        // nothing in this method.
        if (_wear == Headwear.None)
        {
            _pen.Fill("#fbf6ef", $"M212 {y - 5}Q237 {y + 2} 258 {y - 7}Q253 {y + 8} 236 {y + 9}Q219 {y + 7} 212 {y - 5}Z");
            _pen.Line("#a8433f", 4, $"M210 {y - 6}Q237 {y + 1} 260 {y - 8}");
            _pen.Line("#c25a52", 5, $"M217 {y + 4}Q237 {y + 15} 254 {y + 1}");
            return;
        }
        // A goatee passes this test and the next one, so it is drawn as a moustache plus a chin
        // tuft.
        if (_person.Beard is Beard.Moustache or Beard.Goatee)
            _pen.Fill(_hair, $"M204 {y - 3}Q214 {y - 17} 236 {y - 15}Q256 {y - 18} 264 {y - 4}Q250 {y - 8} 238 {y - 7}Q220 {y - 7} 204 {y - 3}Z");
        if (_person.Beard is Beard.Goatee or Beard.Chin)
            _pen.Fill(_hair, $"M222 {y + 17}Q238 {y + 12} 254 {y + 16}Q254 {y + 34} 240 {y + 40}Q224 {y + 34} 222 {y + 17}Z");
        // Opened after the beard, this widens only the mouth and the shadow under the lip, around
        // x = 238. A MouthWidth of .5 gives a factor of .97.
        using var width = _pen.Around(238, y, .86 + _person.MouthWidth * .22, 1);
        switch (_person.Mouth)
        {
            case Mouth.Laughing:
                _pen.Fill("#5b1f22", $"M208 {y - 4}Q236 {y + 2} 262 {y - 6}Q258 {y + 15} 238 {y + 16}Q216 {y + 14} 208 {y - 4}Z");
                _pen.Fill("#fbf6ef", $"M212 {y - 2}Q236 {y + 3} 259 {y - 4}L257 {y + 4}Q236 {y + 10} 216 {y + 5}Z");
                break;
            case Mouth.Smiling:
                _pen.Line(_line, 5, $"M210 {y}Q236 {y + 9} 260 {y - 7}");
                break;
            case Mouth.Sullen:
                _pen.Line(_line, 5, $"M212 {y + 4}Q236 {y - 5} 258 {y + 1}");
                break;
            case Mouth.Grin:
                var teeth = Pen.Text($"M212 {y - 4}Q236 {y - 1} 260 {y - 6}L257 {y + 6}Q236 {y + 10} 215 {y + 6}Z");
                _pen.Fill("#fbf6ef", teeth);
                _pen.Line(_line, 4, teeth);
                break;
            // Calm and Firm have no case of their own and share this nearly straight line.
            default:
                _pen.Line(_line, 5, $"M212 {y}Q234 {y + 2} 258 {y - 2}");
                break;
        }
        _pen.Fill(_deep, $"M222 {y + 14}Q238 {y + 18} 252 {y + 12}Q240 {y + 22} 222 {y + 14}Z", .4);
    }

    void LongHairBehind() =>
        _pen.Fill(_hair.Dark(.25), "M206 62C128 58,92 122,96 196C98 262,84 320,66 352C104 372,150 366,172 346L178 200L286 150C282 96,258 64,206 62Z");

    /// <summary>
    /// Painted after the face, these strands overlap its edges and forehead; LongHairBehind
    /// supplies the mass that shows behind the neck.
    /// </summary>
    void LongHair()
    {
        _pen.Fill(_hair, "M118 214C100 120,140 62,206 60C266 60,296 104,289 178C284 158,276 142,262 132C246 156,214 168,166 172C152 184,148 206,146 236C146 280,138 322,118 352C96 340,108 268,118 214Z");
        _pen.Fill(_hair.Light(.16), "M226 76C254 86,272 108,278 138C262 116,240 104,212 100C178 98,156 112,142 136C150 100,184 72,226 76Z", .8);
    }

    void Helmet()
    {
        _pen.Fill(_cap.Dark(.12), "M104 168C94 112,132 58,206 58C266 58,296 98,292 160L168 172C166 196,166 220,160 238C152 254,128 256,116 240C104 222,106 190,104 168Z");
        _pen.Fill(_cap, "M126 150C124 106,156 66,208 66C262 66,288 102,285 156L170 166Z");
        // The arc ends .1 beside its start because an SVG arc with identical end points is not
        // drawn; Z closes the gap to a full oval.
        _pen.Fill("#0b0d12", "M134 196a13 15 0 1 0 .1 0Z", .55);
        _pen.Fill(Ink.White, "M226 78C256 86,272 108,273 138L262 139C258 112,246 96,224 88Z", .5);
        _pen.Fill(Ink.White, "M128 124C134 96,152 82,172 76C154 92,144 108,142 134Z", .22);
    }

    void Crown()
    {
        // The colour fields are rough blocks that rely on this clip for the round outline of the
        // crown.
        using (_pen.Clip("M110 176C102 112,140 62,206 60C264 60,294 100,289 160C230 150,164 156,110 176Z"))
        {
            _pen.Fill(_cap, "M90 40H310V190H90Z");
            _pen.Fill(_cap.Dark(.34), "M90 40H176C150 80,150 130,160 190H90Z");
            _pen.Fill(_cap.Light(.2), "M252 60C274 92,276 130,272 170L300 170V60Z");
            _pen.Line(_cap.Dark(.45), 3, "M206 58C184 88,178 120,182 160M210 58C262 80,284 110,284 160");
        }
        // The button sits on the top edge at y = 60 and would lose its upper half inside the clip,
        // so it is drawn after it.
        _pen.Fill(_person.Cap == CapStyle.AccentBrim ? _colours.Accent : _cap.Dark(.3), Pen.Oval(207, 60, 10, 5));
    }

    /// <summary>A home plate in the club's second colour, bent with the cap.</summary>
    void Badge()
    {
        var y = _wear == Headwear.Helmet ? 116 : 118;
        _pen.Fill(_colours.Second, $"M220 {y - 19}L254 {y - 15}V{y + 6}L237 {y + 19}L220 {y + 2}Z");
        // A smaller plate in the cap's colour covers the middle, so only a border of the second
        // colour remains.
        _pen.Fill(_cap, $"M227 {y - 11}L247 {y - 9}V{y + 2}L237 {y + 10}L227 {y}Z");
    }

    /// <summary>
    /// The dark underside comes first, then the upper side over it, then the light on the right; in
    /// another order the shadow would cover the brim.
    /// </summary>
    void Brim()
    {
        _pen.Fill(_brim.Dark(.62), "M170 172C220 160,284 164,342 194C340 204,330 206,318 202C270 186,222 184,176 194C168 190,166 178,170 172Z");
        _pen.Fill(_brim, "M162 170C190 148,262 140,292 150C322 160,346 180,344 197C296 172,226 166,166 184C160 182,158 176,162 170Z");
        _pen.Fill(_brim.Light(.35), "M262 147C300 148,334 168,343 192C318 174,290 166,262 162Z", .8);
    }

    /// <summary>
    /// The band is laid down first so that the brim hides its lower edge. The brim takes the cap
    /// colour, so the brim styles of CapStyle do not change it.
    /// </summary>
    void HatBrim()
    {
        _pen.Fill(_colours.Accent, "M109 150C150 128,240 124,288 142L290 166C230 146,164 150,110 176Z");
        _pen.Fill(_cap.Dark(.5), "M62 188C120 150,262 136,352 180C300 176,200 176,62 188Z");
        _pen.Fill(_cap, "M58 184C90 152,190 138,262 148C306 154,340 166,354 182C290 162,160 160,58 184Z");
        _pen.Fill(_cap.Light(.3), "M250 148C300 152,336 166,350 180C320 168,290 162,250 159Z", .7);
    }

    /// <summary>
    /// Without glasses no case matches and nothing is drawn. The lenses have fixed positions and do
    /// not follow the eye height.
    /// </summary>
    void Spectacles()
    {
        switch (_person.Glasses)
        {
            case Glasses.Clear:
                foreach (var lens in new[] { "M176 196H222L220 220Q198 232 180 220Z", "M238 196H277L274 218Q256 228 240 218Z" })
                {
                    _pen.Fill("#bfe3f2", lens, .22);
                    _pen.Line("#1b1d22", 5, lens);
                }
                _pen.Line("#1b1d22", 5, "M222 200H238M176 200L132 194");
                break;
            case Glasses.Shades:
                const string visor = "M172 194Q226 186 282 194L279 214Q262 230 244 218L232 208L222 220Q196 232 178 216Z";
                // The casts give the first pair its type, to which the plain strings of the second
                // then convert. Seed 45 divides by 3 and gets the first pair, seed 44 the second.
                var (warm, cold) = _person.Seed % 3 == 0 ? ((Ink)"#5fe0c0", (Ink)"#1c4f8a") : ("#ff8a3c", "#7a2a6a");
                _pen.Fill(Gradient.Diagonal((0, warm), (.5, cold), (1, "#1b2140")), visor);
                _pen.Line("#15161b", 4, visor);
                _pen.Fill(Ink.White, "M186 198L204 196L192 216L184 212Z", .45);
                _pen.Line("#15161b", 6, "M174 200L130 192");
                break;
        }
    }
}
