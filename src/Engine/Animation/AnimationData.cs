using Kiv.Engine.Scenes;
using Kiv.Engine.Templates;

namespace Kiv.Engine.Animation;

/// <summary>What a track moves. X and Y shift the object from where it stands; Active is on from 0.5.</summary>
public enum Channel
{
    Alpha, X, Y, Scale, ScaleX, ScaleY, TurnX, TurnY, Turn, Width, Height, Active,
    /// <summary>0 is the colour that the graphic has, 1 the colour of the track.</summary>
    Color,
}

/// <summary>
/// One moving value of one object below the animator, found by its name or path. An empty target is the animator's own object.
/// In short "Title Alpha 0:0 0.2:1 Linear": the target, the channel, the keys and the ease between them.
/// </summary>
[OwnedData]
public sealed class AnimationTrack
{
    public string target = "";
    public Channel channel;
    public Curve keys = null!;
    public SkiaSharp.SKColor color;
    /// <summary>When given, the keys are joined by this ease instead of a smooth line.</summary>
    public Ease ease = Ease.Curve;

    public static AnimationTrack Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var keys = words.Count(word => word.Contains(':'));
        if (keys == 0 || words.Length - keys is < 2 or > 3)
            throw new FormatException($"\"{text}\" is no track; write for example: Title Alpha 0:0 0.2:1 Linear");
        return new()
        {
            target = words[0], channel = Enum.Parse<Channel>(words[1], true), keys = Curve.Parse(string.Join(' ', words[2..(2 + keys)])),
            ease = words.Length > 2 + keys ? Enum.Parse<Ease>(words[^1], true) : Ease.Curve,
        };
    }
}

/// <summary>A call at a moment of the state.</summary>
[OwnedData]
public sealed class AnimationMoment
{
    public float at;
    public TemplateEvent call = new();
}

[OwnedData]
public sealed class AnimationState
{
    public string name = "";
    public int layer;
    public float length;
    public float speed = 1;
    public bool loop;
    public List<AnimationTrack> tracks = [];
    public List<AnimationMoment> moments = [];
}

/// <summary>
/// Leads from one state (or, without a name, from any) to another. "when" lists what must hold, joined by commas: a trigger or
/// switch by its name, "!name", or a number as in "count=3", "count>2". "exit" is the share of the state that must have passed.
/// </summary>
[OwnedData]
public sealed class AnimationTransition
{
    public string from = "";
    public string to = "";
    public string when = "";
    public float exit = -1;
}

public enum ParameterKind { Trigger, Bool, Int, Float }

[OwnedData]
public sealed class AnimationParameter
{
    public string name = "";
    public ParameterKind kind;
    public float value;
}
