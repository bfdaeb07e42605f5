namespace Kiv.Engine.Animation;

/// <summary>The running animators, in the order in which they were enabled.</summary>
public sealed class Animators
{
    readonly List<Animator> _running = [];

    internal void Add(Animator animator) => _running.Add(animator);
    internal void Remove(Animator animator) => _running.Remove(animator);

    internal void Step(float seconds)
    {
        // An event may switch off any of them, so each is looked at again.
        for (var i = 0; i < _running.Count; i++)
            _running[i].Step(seconds);
    }
}
