using System.Runtime.CompilerServices;

namespace Kiv.Engine.Scenes;

/// <summary>A scene object or component. Once destroyed it compares equal to null, so stored links need no other check.</summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; internal set; }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (a is null || a.IsDestroyed)
            return b is null || b.IsDestroyed;
        return ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);
    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
}

public static class EngineObjectExtensions
{
    /// <summary>For "?." and "??", which know nothing of destroyed objects.</summary>
    public static T? OrNull<T>(this T? value) where T : EngineObject => value is null || value.IsDestroyed ? null : value;
}
