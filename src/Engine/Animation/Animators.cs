namespace Kiv.Engine.Animation;

public sealed class Animators
{
    internal void Step(float seconds) { }
}
