/*
 * Binds the calls written in a template's event text to methods of components. BindEvent splits
 * the text at semicolons, takes each call apart with the Call pattern, lets FindMethod look up the
 * target by reflection and has Arguments turn the written texts into values. A malformed call, an
 * unknown method or a wrong number of arguments throws a TemplateException during binding, not
 * when the event fires.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Templates;

/// <summary>What a template's events call: a method with its arguments, of a class above or of a named object.</summary>
sealed partial class TemplateBuilder
{
    void BindEvent(TemplateNode node, SceneObject owner, TemplateEvent to, string text)
    {
        foreach (var call in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var match = Call().Match(call);
            if (!match.Success)
                throw new TemplateException(node, $"\"{call}\" is no call; write Method, Method(argument) or Object:Method");
            var methodName = match.Groups["method"].Value;
            // Null means no parentheses, and the event's own value may be passed; an empty text
            // means "()" and asks for no arguments. On an event with a value, "Show" looks for one
            // parameter, "Show()" for none.
            var given = match.Groups["arguments"].Success ? match.Groups["arguments"].Value : null;
            var from = match.Groups["object"].Success
                ? (SceneObject)Resolve(node, typeof(SceneObject), match.Groups["object"].Value)
                : owner;
            var (target, method) = FindMethod(from, methodName, ArgumentCount(given, to), upwards: !match.Groups["object"].Success)
                ?? throw new TemplateException(node, $"no class at or above <{node.Name}> has a method {methodName}");
            // A method without parameters passes even if the event carries a value; otherwise it
            // must have a single parameter that accepts the event's value type.
            if (given is null && method.GetParameters() is { Length: > 0 } parameters
                && (parameters.Length > 1 || to.ValueType is null || !to.ValueType.IsAssignableTo(parameters[0].ParameterType)))
                throw new TemplateException(node, $"{methodName} needs arguments that the event does not bring");
            to.Bind(TemplateCall.To(target, method, given is null ? null : Arguments(node, method, given)));
        }
    }

    /// <summary>As many as the template gives, else the event's own value.</summary>
    static int ArgumentCount(string? given, TemplateEvent to) =>
        given is null ? to.ValueType is null ? 0 : 1 : given == "" ? 0 : given.Split(',').Length;

    /// <summary>Of several with this name, the nearest one that takes so many arguments; else the nearest.</summary>
    static (Component, MethodInfo)? FindMethod(SceneObject from, string name, int arguments, bool upwards)
    {
        for (var at = from; at is not null; at = upwards ? at.Parent : null)
            foreach (var component in at.Components)
            {
                var methods = MethodsOf(component.GetType(), name);
                // The count is weighed only within one component: a nearer component with the name
                // but another count still wins over a farther one that fits.
                if ((methods.Find(m => m.GetParameters().Length == arguments) ?? methods.FirstOrDefault()) is { } method)
                    return (component, method);
            }
        return null;
    }

    /// <summary>The type's own first, then those of its bases.</summary>
    static List<MethodInfo> MethodsOf(Type? type, string name)
    {
        var found = new List<MethodInfo>();
        // Going level by level also finds private methods of base classes, which a single
        // GetMethods on the derived type leaves out. Component's own declarations are excluded,
        // but overrides of them in derived classes are found.
        for (; type is not null && type != typeof(Component); type = type.BaseType)
            found.AddRange(type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(m => m.Name == name));
        return found;
    }

    object?[] Arguments(TemplateNode node, MethodInfo method, string given)
    {
        // Splitting an empty text would give one empty argument instead of none.
        var texts = given == "" ? [] : given.Split(',', StringSplitOptions.TrimEntries);
        var parameters = method.GetParameters();
        // Needed because FindMethod may fall back to a method with another count.
        if (texts.Length != parameters.Length)
            throw new TemplateException(node, $"{method.Name} takes {parameters.Length} arguments, not {texts.Length}");
        return [.. texts.Select((text, i) => typeof(EngineObject).IsAssignableFrom(parameters[i].ParameterType)
            ? Resolve(node, parameters[i].ParameterType, text)
            : Guard(node, () => library.Values.Read(text, parameters[i].ParameterType)))];
    }

    /// <summary>
    /// "Main Menu:Show(1, 2)" gives the object "Main Menu", the method "Show" and the arguments "1,
    /// 2".
    /// </summary>
    [GeneratedRegex(@"^((?<object>[\w\- ]+):)?(?<method>\w+)(\((?<arguments>.*)\))?$")]
    private static partial Regex Call();
}
