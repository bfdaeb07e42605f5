using System.Numerics;

namespace Kiv.Client.UI;

/// <summary>Chalk that bursts where the player has tapped.</summary>
[UIPrefab("Effect/Particle_Tap01", UILayer.Foreground)]
public sealed class TouchEffect : UISingleton<TouchEffect>
{
    /// <summary>Whoever moves further drags; in pixels of a screen 1080 wide.</summary>
    public float effectCancelDistance = 20;
    Particles m_Particle = null!;

    protected override void OnUpdate()
    {
        var events = Game.Current.Events;
        if (!events.IsPointerReleased)
            return;
        var way = events.Pointer.Position - events.Pointer.PressPosition;
        if (way.Length() * Game.Current.Screen.VirtualPixelsPerUnit < effectCancelDistance)
            PlayEffect(events.Pointer.Position);
    }

    public void PlayEffect(Vector2 position) => m_Particle.Emit(m_Particle.Count, m_Particle.Rect.FromWorldPoint(position));
}

/// <summary>Chalk dust that follows the pointer while it is held down.</summary>
[UIPrefab("Effect/Particle_Tap03", UILayer.Foreground)]
public sealed class TrailEffect : UISingleton<TrailEffect>
{
    Particles m_Particle = null!;

    protected override void OnUpdate()
    {
        if (Game.Current.Events.IsPointerHeld)
            PlayEffect(Game.Current.Events.Pointer.Position);
    }

    public void PlayEffect(Vector2 position) => m_Particle.Emit(1, m_Particle.Rect.FromWorldPoint(position));
}
