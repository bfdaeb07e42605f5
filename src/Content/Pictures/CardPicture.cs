using Kiv.Content.Drawing;
using Kiv.Content.Icons;

namespace Kiv.Content.Pictures;

public enum PlayerRole { Pitcher, Catcher, Infielder, Outfielder, Hitter }

/// <summary>
/// What a player's card shows. All cards of one person share the face; season and variation change pose and jersey.
/// </summary>
public sealed record CardPicture(int PlayerId, long Person, int Club, PlayerRole Role, Rarity Rarity, int Season = 1, int Variation = 0)
{
    /// <summary>The number on the jersey, or null for the person's own.</summary>
    public int? Number { get; init; }

    /// <summary>Null for whoever does it with both, and where nobody knows.</summary>
    public bool? BatsLeft { get; init; }
    public bool? ThrowsLeft { get; init; }

    /// <summary>The grey figures that stand for players whose name may not be shown: ids 99900 to 99904, pitchers 10 higher.</summary>
    public static IEnumerable<CardPicture> Anonymous()
    {
        foreach (var rarity in Enum.GetValues<Rarity>())
        {
            yield return new(99900 + (int)rarity, AnonymousPerson, 0, PlayerRole.Hitter, rarity);
            yield return new(99910 + (int)rarity, AnonymousPerson, 0, PlayerRole.Pitcher, rarity);
        }
    }

    const long AnonymousPerson = -1;
    bool IsAnonymous => Person == AnonymousPerson;

    (Person Person, Jersey Jersey, Pose Pose) Look()
    {
        if (IsAnonymous)
            return (Pictures.Person.Anonymous, new(JerseyCut.Home, Palette.Anonymous), Role == PlayerRole.Pitcher ? Pose.Set : Pose.Shoulder);
        var dice = new Dice(Person * 131 + Season * 17 + Variation * 7 + 1);
        var cut = (JerseyCut)dice.Below(5);
        var pose = Role switch
        {
            PlayerRole.Pitcher => dice.Pick(Pose.Throwing, Pose.Throwing, Pose.Set, Pose.Cheer),
            PlayerRole.Catcher => dice.Pick(Pose.Ready, Pose.Ready, Pose.Crossed, Pose.Shoulder, Pose.Grip),
            PlayerRole.Infielder => dice.Pick(Pose.Ready, Pose.Leap, Pose.Stance, Pose.Shoulder, Pose.Crossed, Pose.Grip, Pose.Cheer),
            PlayerRole.Outfielder => dice.Pick(Pose.Ready, Pose.Leap, Pose.Stance, Pose.Shoulder, Pose.Point, Pose.Grip, Pose.Cheer),
            _ => dice.Pick(Pose.Stance, Pose.Shoulder, Pose.Point, Pose.Grip),
        };
        var person = Pictures.Person.Of(Person);
        return (person with { Number = Number ?? person.Number }, new(cut, Palette.Club(Club), ClubEmblems.Of(Club + 1).Charge), pose);
    }

    /// <summary>Head and shoulders, 400 × 400.</summary>
    public void DrawFace(Pen pen)
    {
        var (person, jersey, pose) = Look();
        Ground(pen, jersey, 400, 400);
        Bust(pen, person, jersey, pose);
    }

    /// <summary>Head and shoulders without the cloth.</summary>
    internal void DrawBust(Pen pen)
    {
        var (person, jersey, pose) = Look();
        Bust(pen, person, jersey, pose);
    }

    static void Bust(Pen pen, Person person, Jersey jersey, Pose pose) =>
        Portrait.Bust(pen, person, jersey, Figure.HoldsBat(pose) ? Headwear.Helmet : Headwear.Cap);

    /// <summary>The figure without the cloth, if need be in another pose.</summary>
    internal void DrawFigure(Pen pen, Pose? asked, bool? facesLeft)
    {
        var (person, jersey, pose) = Look();
        Figure.Draw(pen, person with { FacesLeft = facesLeft ?? person.FacesLeft }, jersey, asked ?? pose);
    }

    internal void DrawSlide(Pen pen)
    {
        var (person, jersey, _) = Look();
        ActionPicture.Slide(pen, person, jersey);
    }

    /// <summary>The whole card, 480 × 672.</summary>
    public void DrawBody(Pen pen)
    {
        var (person, jersey, pose) = Look();
        Ground(pen, jersey, 480, 672);
        using var place = pen.Move(240 - 240 * 1.2, 640 - 540 * 1.2, 1.2);
        person = person with { FacesLeft = (Figure.HoldsBat(pose) ? BatsLeft : ThrowsLeft) ?? person.FacesLeft };
        Figure.Draw(pen, person, jersey, pose, Role == PlayerRole.Catcher && !Figure.HoldsBat(pose));
    }

    void Ground(Pen pen, Jersey jersey, double width, double height)
    {
        Portrait.Cloth(pen, jersey.Colours, width, height, deep: jersey.Cut == JerseyCut.ClubColour);
        if (Rarity < Rarity.SR)
            return;
        for (var i = 0; i < 3; i++)
        {
            var beam = Rarity == Rarity.LP ? RarityLook.Prism[i] : Rarity.Light();
            var x = width * (.1 + i * .36);
            pen.Fill(beam, $"M{x} {height}L{x + height * .6} 0h{width * (.06 + i * .05)}L{width * (.16 + i * .41)} {height}Z", Rarity == Rarity.SR ? .1 : .2);
        }
    }
}
