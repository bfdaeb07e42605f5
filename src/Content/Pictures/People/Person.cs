using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

public enum Hair { Short, LongSideburns, Long, Trimmed, Shaved }

public enum Beard { None, Stubble, Full, Moustache, Goatee, Chin }

public enum Mouth { Calm, Laughing, Smiling, Sullen, Grin, Firm }

public enum Glasses { None, Clear, Shades }

public enum CapStyle { Plain, Dark, AccentBrim, DarkBrim }

/// <summary>The face of one invented person: it stays the same on every card and in every year.</summary>
public sealed record Person
{
    public long Seed { get; init; }
    public int Skin { get; init; }
    public int HairColour { get; init; }
    public double Jaw { get; init; }
    public double Chin { get; init; }
    public double Cheek { get; init; }
    public double Width { get; init; }
    public int Eyes { get; init; }
    public int Brows { get; init; }
    public double BrowHeight { get; init; }
    public double Nose { get; init; }
    public Mouth Mouth { get; init; }
    public Beard Beard { get; init; }
    public Hair Hair { get; init; }
    public bool EyeBlack { get; init; }
    public Glasses Glasses { get; init; }
    public bool FacesLeft { get; init; }
    public int Number { get; init; }
    public CapStyle Cap { get; init; }
    public double Age { get; init; }
    public double EyeSize { get; init; }
    public double EyeHeight { get; init; }
    public double NoseLength { get; init; }
    public double MouthWidth { get; init; }
    public bool Freckles { get; init; }
    public bool Mole { get; init; }
    public bool Necklace { get; init; }

    /// <summary>Every trait is thrown in this order: a new one goes to the end, or all faces change.</summary>
    public static Person Of(long seed)
    {
        var dice = new Dice(seed);
        return new()
        {
            Seed = seed,
            Skin = dice.Pick(0, 0, 0, 1, 1, 1, 1, 2, 2, 3, 4, 5),
            HairColour = dice.Pick(0, 0, 0, 1, 1, 2, 3, 3, 4, 5),
            Jaw = dice.Roll(),
            Chin = dice.Roll(),
            Cheek = dice.Roll(),
            Width = dice.Roll(),
            Eyes = dice.Below(5),
            Brows = dice.Below(5),
            BrowHeight = dice.Roll(),
            Nose = dice.Roll(),
            Mouth = (Mouth)dice.Below(6),
            Beard = dice.Pick(Beard.None, Beard.None, Beard.None, Beard.None, Beard.None, Beard.Stubble, Beard.Full, Beard.Moustache, Beard.Goatee, Beard.Chin),
            Hair = (Hair)dice.Below(5),
            EyeBlack = dice.Roll() < .22,
            Glasses = dice.Pick(Glasses.None, Glasses.None, Glasses.None, Glasses.None, Glasses.None, Glasses.None, Glasses.None, Glasses.Clear, Glasses.Shades),
            FacesLeft = dice.Roll() < .5,
            Number = 1 + dice.Below(98),
            Cap = (CapStyle)dice.Below(4),
            Age = dice.Roll(),
            EyeSize = dice.Roll(),
            EyeHeight = dice.Roll(),
            NoseLength = dice.Roll(),
            MouthWidth = dice.Roll(),
            Freckles = dice.Roll() < .08,
            Mole = dice.Roll() < .12,
            Necklace = dice.Roll() < .2,
        };
    }

    /// <summary>What one sees first: two people of a club who share all of it would be taken for one.</summary>
    public (int, Beard, Glasses, CapStyle, Hair, int) FirstSight => (Skin, Beard, Glasses, Cap, Hair, Eyes);

    /// <summary>The grey figure that stands for players whose picture is not shown.</summary>
    public static readonly Person Anonymous = Of(44) with
    {
        Skin = 6, HairColour = 5, Beard = Beard.None, EyeBlack = false, Glasses = Glasses.None, Number = 0, Necklace = false,
        Freckles = false, Mole = false, Age = 0,
    };
}
