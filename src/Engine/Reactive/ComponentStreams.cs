using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using R3;

namespace Kiv.Engine.Reactive;

public static class ComponentStreams
{
    /// <summary>The subscription ends when the component is destroyed.</summary>
    public static T AddTo<T>(this T subscription, Component component) where T : IDisposable
    {
        component.Own(subscription);
        return subscription;
    }

    /// <summary>The subscription ends when the object is destroyed.</summary>
    public static T AddTo<T>(this T subscription, SceneObject owner) where T : IDisposable =>
        subscription.AddTo(owner.GetOrAddComponent<Lifetime>());

    /// <summary>The value now, then each change, looked at once a frame in the update phase.</summary>
    public static Observable<T> WatchEachFrame<TOwner, T>(this TOwner owner, Func<TOwner, T> value) where TOwner : class =>
        Observable.EveryValueChanged(owner, value, Game.Current.UpdateFrames);
}

/// <summary>Carries what belongs to an object rather than to one of its components.</summary>
public sealed class Lifetime : Component;
