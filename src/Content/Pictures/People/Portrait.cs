using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

/// <summary>People before their ground: players, scouts, office staff.</summary>
static class Portrait
{
    /// <summary>Club cloth behind a player: mown stripes and a floodlight behind the head.</summary>
    public static void Cloth(Pen pen, Palette colours, double width, double height, bool deep = false)
    {
        // a jersey in the club colour needs a darker cloth to stand out
        var main = deep ? colours.Main.Dark(.5) : colours.Main;
        pen.Backdrop((main, colours.Accent), width, height, pen =>
        {
            var all = Pen.Box(0, 0, width, height);
            var stripe = Math.Round(width / 9);
            using var cut = pen.Clip(all);
            pen.Fill(Gradient.Down((0, main.Light(.16)), (.55, main), (1, main.Dark(.62))), all);
            for (var x = -height; x < width; x += stripe * 2)
                pen.Fill(Ink.White, $"M{x} {height}L{x + height} 0H{x + height + stripe}L{x + stripe} {height}Z", .06);
            pen.Fill(Gradient.Glow(.62, .3, .6, (0, main.Mix(colours.Accent, .35).Fade(.95)), (1, main.Fade(0))), all);
        });
    }

    /// <summary>Head and shoulders of a player, 400 × 400, without ground.</summary>
    public static void Bust(Pen pen, Person person, Jersey jersey, Headwear wear)
    {
        using var side = pen.Mirror(person.FacesLeft, 400);
        using var place = pen.Place(1.13, 203, 382);
        jersey.DrawShoulders(pen);
        Head.Draw(pen, person, jersey.Colours, wear);
    }

    /// <summary>A scouting agent: felt hat, suit and tie.</summary>
    public static void Scout(Pen pen, int seed, Palette suit)
    {
        var person = Person.Of(seed) with { Cap = CapStyle.Plain, EyeBlack = false, Necklace = false, FacesLeft = seed % 2 == 0 };
        var cloth = suit.Main;
        using var side = pen.Mirror(person.FacesLeft, 400);
        using var place = pen.Place(1.05, 203, 386);
        pen.Fill(cloth, "M-20 430C-8 366,56 352,118 334L190 430ZM440 430C410 372,330 354,256 336L200 430Z");
        pen.Fill(cloth.Dark(.4), "M-20 430C-8 366,56 352,118 334L150 430Z");
        pen.Fill("#f6f3ec", "M122 336L196 430H230L254 338Z");
        pen.Fill(suit.Accent, "M196 386L222 384L232 402L226 440H188L190 402Z");
        pen.Fill(cloth.Light(.16), "M118 332L96 372L124 384L116 398L186 440L196 430ZM256 334L284 366L262 380L270 394L226 440L214 430Z");
        pen.Fill(Ink.White, "M118 332L136 322L208 388L180 408ZM258 336L240 326L210 388L232 408Z");
        Head.Draw(pen, person, suit, Headwear.FeltHat);
    }

    /// <summary>The secretary and other office staff.</summary>
    public static void Staff(Pen pen, int seed, Ink jacket)
    {
        var person = Person.Of(seed) with
        {
            Skin = seed % 2, HairColour = seed % 4, Beard = Beard.None, EyeBlack = false, Glasses = Glasses.None, Hair = Hair.Shaved, Eyes = 2, Brows = 2,
            BrowHeight = .2, Mouth = Mouth.Laughing, Jaw = .05, Chin = .15, Width = .4, Cheek = .4, Nose = .1, Age = 0, Necklace = false, Mole = false,
            EyeSize = 1, NoseLength = .2, EyeHeight = .5, MouthWidth = .5,
        };
        using var place = pen.Place(1.05, 203, 386);
        pen.Fill(jacket, "M20 430C26 372,76 356,126 340L190 430ZM390 430C376 376,318 356,254 340L206 430Z");
        pen.Fill(jacket.Dark(.4), "M20 430C26 372,76 356,126 340L150 430Z");
        pen.Fill("#fbf8f2", "M126 336L192 430H232L254 336Z");
        pen.Fill("#e6b905", "M172 390L206 402L240 388L236 416L206 408L178 418Z");
        Head.Draw(pen, person, new(jacket, "#ffffff", "#e6b905"), Headwear.None);
    }

    /// <summary>Brings the point (x, y) of a bust to the middle of the lower edge of its 400 × 400 field.</summary>
    static Pen.Group Place(this Pen pen, double scale, double x, double y) => pen.Move(200 - x * scale, 400 - y * scale, scale);
}
