using System.Reflection;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Templates;

/// <summary>
/// An event that a template can bind to methods: click="OnClickOk" or click="OnClickPage(2)".
/// A listener that throws is logged; the others still hear of it.
/// </summary>
[OwnedData]
public class TemplateEvent
{
    readonly List<Action<object?>> _listeners = [];
    List<TemplateCall> m_calls = [];

    /// <summary>What the event brings along, if anything.</summary>
    internal virtual Type? ValueType => null;

    internal bool IsBound => m_calls.Count > 0;

    public void AddListener(Action listener) => _listeners.Add(_ => listener());
    public void RemoveAllListeners() => _listeners.Clear();
    public void Invoke() => Send(null);

    internal void Bind(TemplateCall call) => m_calls.Add(call);

    protected void Listen(Action<object?> listener) => _listeners.Add(listener);

    protected void Send(object? value)
    {
        foreach (var call in m_calls.ToArray())
            Component.Guard(() => call.Invoke(value));
        foreach (var listener in _listeners.ToArray())
            Component.Guard(() => listener(value));
    }
}

/// <summary>An event that carries a value; a bound method may take it or not.</summary>
public sealed class TemplateEvent<T> : TemplateEvent
{
    internal override Type ValueType => typeof(T);

    public void AddListener(Action<T> listener) => Listen(value => listener((T)value!));
    public void Invoke(T value) => Send(value);
}

/// <summary>One bound method, with its fixed arguments if the template gives any.</summary>
[OwnedData]
public sealed class TemplateCall
{
    Component m_target = null!;
    MethodInfo m_method = null!;
    object?[]? m_arguments;

    internal static TemplateCall To(Component target, MethodInfo method, object?[]? arguments) =>
        new() { m_target = target, m_method = method, m_arguments = arguments };

    internal void Invoke(object? value)
    {
        if (m_target == null)
            return;
        var arguments = m_arguments ?? (m_method.GetParameters().Length == 1 ? [value] : null);
        m_method.Invoke(m_target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}
