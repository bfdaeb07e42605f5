using Kiv.Content.Drawing;
using Kiv.Content.Pictures;

namespace Kiv.Content.Icons;

/// <summary>What surrounds a player's picture: cards are round above and cut below.</summary>
static class CardFrame
{
    static readonly Ink Gold = "#e6b905";

    internal const string CardEdge = "M12 0H148Q160 0 160 12V136L136 160H24L0 136V12Q0 0 12 0Z",
        CardWindow = "M14 7H146Q153 7 153 14V133L133 153H27L7 133V14Q7 7 14 7Z",
        TallEdge = "M26 0H454Q480 0 480 26V612L420 672H60L0 612V26Q0 0 26 0Z",
        TallWindow = "M30 14H450Q466 14 466 30V606L414 658H66L14 606V30Q14 14 30 14Z";

    /// <summary>The rim of a small card, 160 × 160; the picture lies below it.</summary>
    public static void Rim(Pen pen, Rarity rarity)
    {
        pen.Fill("#0b0c0e", CardEdge + CardWindow, holes: true);
        using (pen.Clip("M0 0H160V160H0Z"))
            pen.Line(RarityLook.Rim(rarity), 5.4, "M13 3.4H147Q156.6 3.4 156.6 13V134.6L134.6 156.6H25.4L3.4 134.6V13Q3.4 3.4 13 3.4Z");
    }

    /// <summary>The rim of a full card, 480 × 672.</summary>
    public static void TallRim(Pen pen, Rarity rarity)
    {
        pen.Fill("#0b0c0e", TallEdge + TallWindow, holes: true);
        pen.Line(RarityLook.Rim(rarity), 9, "M28 7H452Q473 7 473 28V609L417 665H63L7 609V28Q7 7 28 7Z");
    }

    /// <summary>The card's silhouette, white, to cut pictures and to tint covers with.</summary>
    public static void Shape(Pen pen) => pen.Fill(Ink.White, CardEdge);
    public static void TallShape(Pen pen) => pen.Fill(Ink.White, TallEdge);

    /// <summary>The white frame of the chosen card, 176 × 176 around a card of 160.</summary>
    public static void Choice(Pen pen) => pen.Line(Ink.White, 9, "M20 5H156Q171 5 171 20V147L147 171H29L5 147V20Q5 5 20 5Z");

    /// <summary>White light around a lineup slot, for tinting, 208 × 208 around a card of 160.</summary>
    public static void Glow(Pen pen)
    {
        for (var i = 0; i < 9; i++)
            pen.Line(Ink.White, 8 + i * 4.4, "M36 24H172Q184 24 184 36V160L160 184H48L24 160V36Q24 24 36 24Z", .075);
        pen.Line(Ink.White, 8, "M36 24H172Q184 24 184 36V160L160 184H48L24 160V36Q24 24 36 24Z");
    }

    /// <summary>The back of a card that nobody knows yet, 480 × 672.</summary>
    public static void Back(Pen pen) => Back(pen, "#1c5142", "#0a211a", () =>
    {
        pen.Fill(Gold, "M136 226H344V362L240 460L136 362Z");
        pen.Fill("#0a211a", "M150 240H330V356L240 441L150 356Z");
        Gear.Ball(pen, 240, 326, 62);
    });

    /// <summary>The back of somebody who has signed: his club's cloth and emblem.</summary>
    public static void Back(Pen pen, int club)
    {
        var cloth = Palette.Club(club - 1).Main;
        Back(pen, cloth.Light(.12), cloth.Dark(.6), () =>
        {
            using var place = pen.Move(110, 190, 260 / Emblem.Size);
            ClubEmblems.Of(club).Draw(pen);
        });
    }

    static void Back(Pen pen, Ink light, Ink dark, Action mark)
    {
        pen.Fill("#0b0c0e", TallEdge);
        using (pen.Clip(TallWindow))
        {
            pen.Fill(Gradient.Down(light, dark), Pen.Box(0, 0, 480, 672));
            for (var x = -672; x < 480; x += 96)
                pen.Fill(Ink.White, $"M{x} 672L{x + 672} 0h48L{x + 48} 672Z", .05);
            pen.Line(Gold, 4, "M44 36H436Q444 36 444 44V598L406 636H74L36 598V44Q36 36 44 36Z", .8);
            mark();
            pen.Write("九回裏", 240, 556, 56, "#ffd940");
        }
        pen.Line("#75787a", 4, "M28 7H452Q473 7 473 28V609L417 665H63L7 609V28Q7 7 28 7Z");
    }
}
