using Kiv.Engine.Scenes;

namespace Kiv.Engine.Input;

/// <summary>A kind of pointer event. The interface itself says which of its methods receives the event.</summary>
public interface IPointerHandler<TSelf> where TSelf : class, IPointerHandler<TSelf>
{
    static abstract void Call(TSelf handler, PointerEvent e);
}

public interface IPointerEnter : IPointerHandler<IPointerEnter>
{
    void OnPointerEnter(PointerEvent e);
    static void IPointerHandler<IPointerEnter>.Call(IPointerEnter handler, PointerEvent e) => handler.OnPointerEnter(e);
}

public interface IPointerExit : IPointerHandler<IPointerExit>
{
    void OnPointerExit(PointerEvent e);
    static void IPointerHandler<IPointerExit>.Call(IPointerExit handler, PointerEvent e) => handler.OnPointerExit(e);
}

public interface IPointerDown : IPointerHandler<IPointerDown>
{
    void OnPointerDown(PointerEvent e);
    static void IPointerHandler<IPointerDown>.Call(IPointerDown handler, PointerEvent e) => handler.OnPointerDown(e);
}

/// <summary>The press has ended, by a release or because a drag took over.</summary>
public interface IPointerUp : IPointerHandler<IPointerUp>
{
    void OnPointerUp(PointerEvent e);
    static void IPointerHandler<IPointerUp>.Call(IPointerUp handler, PointerEvent e) => handler.OnPointerUp(e);
}

public interface IPointerClick : IPointerHandler<IPointerClick>
{
    void OnPointerClick(PointerEvent e);
    static void IPointerHandler<IPointerClick>.Call(IPointerClick handler, PointerEvent e) => handler.OnPointerClick(e);
}

/// <summary>The pointer went down on something that can be dragged.</summary>
public interface IPotentialDrag : IPointerHandler<IPotentialDrag>
{
    void OnPotentialDrag(PointerEvent e);
    static void IPointerHandler<IPotentialDrag>.Call(IPotentialDrag handler, PointerEvent e) => handler.OnPotentialDrag(e);
}

public interface IBeginDrag : IPointerHandler<IBeginDrag>
{
    void OnBeginDrag(PointerEvent e);
    static void IPointerHandler<IBeginDrag>.Call(IBeginDrag handler, PointerEvent e) => handler.OnBeginDrag(e);
}

public interface IDrag : IPointerHandler<IDrag>
{
    void OnDrag(PointerEvent e);
    static void IPointerHandler<IDrag>.Call(IDrag handler, PointerEvent e) => handler.OnDrag(e);
}

public interface IEndDrag : IPointerHandler<IEndDrag>
{
    void OnEndDrag(PointerEvent e);
    static void IPointerHandler<IEndDrag>.Call(IEndDrag handler, PointerEvent e) => handler.OnEndDrag(e);
}

public interface IScroll : IPointerHandler<IScroll>
{
    void OnScroll(PointerEvent e);
    static void IPointerHandler<IScroll>.Call(IScroll handler, PointerEvent e) => handler.OnScroll(e);
}

/// <summary>Sent by code to press a control without a pointer.</summary>
public interface ISubmit : IPointerHandler<ISubmit>
{
    void OnSubmit(PointerEvent e);
    static void IPointerHandler<ISubmit>.Call(ISubmit handler, PointerEvent e) => handler.OnSubmit(e);
}

/// <summary>Ways to send a pointer event, for the event system and for code that hands events on.</summary>
public static class PointerSending
{
    /// <summary>To every handler of this kind on the object itself; false when there is none.</summary>
    public static bool Send<T>(this SceneObject target, PointerEvent e) where T : class, IPointerHandler<T>
    {
        var handled = false;
        // A handler may add or remove components.
        for (var i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is not T handler || !target.Components[i].IsActiveAndEnabled)
                continue;
            handled = true;
            try
            {
                T.Call(handler, e);
            }
            catch (Exception exception)
            {
                Log.Error(exception);
            }
        }
        return handled;
    }

    /// <summary>To the nearest object that handles this kind, from this one upwards; null when there is none.</summary>
    public static SceneObject? SendUp<T>(this SceneObject? from, PointerEvent e) where T : class, IPointerHandler<T>
    {
        var target = from.FindHandler<T>();
        target?.Send<T>(e);
        return target;
    }

    /// <summary>To every ancestor that handles this kind, from the parent to the root.</summary>
    public static void SendToAncestors<T>(this SceneObject from, PointerEvent e) where T : class, IPointerHandler<T>
    {
        for (var at = from.Parent; at is not null; at = at.Parent)
            at.Send<T>(e);
    }

    public static SceneObject? FindHandler<T>(this SceneObject? from) where T : class, IPointerHandler<T>
    {
        for (var at = from; at is not null; at = at.Parent)
            foreach (var component in at.ComponentList)
                if (component is T && component.IsActiveAndEnabled)
                    return at;
        return null;
    }
}
