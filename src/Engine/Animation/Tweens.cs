namespace Kiv.Engine.Animation;

public sealed class Tweens
{
    internal void Step(float seconds) { }
}
