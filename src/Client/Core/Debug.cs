/*
 * Turns values into log text and hands it to Engine.Log: errors through Error, plain messages and
 * warnings through Info, where a warning differs only by its prefix. A single value passes through
 * Clean and Cut, several through Join, and a value with the object it concerns through At, while
 * Dump walks into nested collections. The Format variants without an object hand over the result
 * of string.Format neither cleaned nor cut. Nothing is remembered between calls, so they may come
 * in any order.
 */
using System.Collections;
using System.Diagnostics;
using System.Text;
using System.Text.RegularExpressions;

namespace Kiv.Client.Core;

/// <summary>
/// The game's log. Errors are always written; the rest only in builds that define DEBUG_LOG,
/// where elsewhere the calls vanish together with their arguments.
/// </summary>
public static partial class Debug
{
    /// <summary>
    /// Conditional looks at the symbols of the project that makes the call, so the caller's build
    /// decides whether a call exists. The drawing calls of this class use the same symbol.
    /// </summary>
    public const string ConditionalSymbol = "DEBUG_LOG";
    public const int LogMaxLength = 10000;

    const string Null = "<color=red>null</color>";
    /// <summary>
    /// Depth counts from 0, so four levels of collections are opened and a deeper one is written by
    /// its ToString. This also ends the walk through a collection that contains itself.
    /// </summary>
    const int DumpDepth = 3;

    /// <summary>
    /// Shortens type names: System.Collections.Generic.List`1[System.String] becomes List[String].
    /// It runs over ordinary messages too, so the same words followed by a point vanish there as
    /// well.
    /// </summary>
    [GeneratedRegex(@"\b(System|Collections|Generic|Reflection|Kiv\.Engine)\.|`\d+")]
    static partial Regex reg { get; }

    public static void LogError(object? message) => Engine.Log.Error(Cut(Clean(message)));
    /// <summary>
    /// A bare null argument lands here rather than above, as object[] is the more specific type;
    /// Join copes with it.
    /// </summary>
    public static void LogError(params object?[]? message) => Engine.Log.Error(Join(message));
    public static void LogErrorFormat(string format, params object?[] args) => Engine.Log.Error(string.Format(format, args));
    public static void LogException(Exception exception) => Engine.Log.Error(exception);

    [Conditional(ConditionalSymbol)] public static void Log(object? message) => Engine.Log.Info(Cut(Clean(message)));
    [Conditional(ConditionalSymbol)] public static void Log(params object?[]? message) => Engine.Log.Info(Join(message));
    [Conditional(ConditionalSymbol)]
    public static void LogFormat(string format, params object?[] args) => Engine.Log.Info(string.Format(format, args));
    [Conditional(ConditionalSymbol)] public static void LogWarning(object? message) => Engine.Log.Info("Warning: " + Cut(Clean(message)));
    [Conditional(ConditionalSymbol)]
    public static void LogWarning(params object?[]? message) => Engine.Log.Info("Warning: " + Join(message));
    [Conditional(ConditionalSymbol)]
    public static void LogWarningFormat(string format, params object?[] args) => Engine.Log.Info("Warning: " + string.Format(format, args));
    [Conditional(ConditionalSymbol)] public static void LogDump(object? value) => Engine.Log.Info(Dump(value));

    // The same with the object that it concerns.
    public static void LogError(object? message, EngineObject context) => Engine.Log.Error(At(context, message));
    public static void LogErrorFormat(EngineObject context, string format, params object?[] args) =>
        Engine.Log.Error(At(context, string.Format(format, args)));
    public static void LogException(Exception exception, EngineObject context) => Engine.Log.Error(At(context, exception));
    [Conditional(ConditionalSymbol)]
    public static void Log(object? message, EngineObject context) => Engine.Log.Info(At(context, message));
    [Conditional(ConditionalSymbol)]
    public static void LogFormat(EngineObject context, string format, params object?[] args) =>
        Engine.Log.Info(At(context, string.Format(format, args)));
    [Conditional(ConditionalSymbol)]
    public static void LogWarning(object? message, EngineObject context) => Engine.Log.Info("Warning: " + At(context, message));
    [Conditional(ConditionalSymbol)]
    public static void LogWarningFormat(EngineObject context, string format, params object?[] args) =>
        Engine.Log.Info("Warning: " + At(context, string.Format(format, args)));

    /// <summary>
    /// A dictionary with the key a and the list 1, 2 gives { "a": [ 1, 2 ] }.
    /// </summary>
    public static string Dump(object? value)
    {
        var text = new StringBuilder();
        Append(value, 0);
        return Cut(text.ToString());

        void Append(object? item, int depth)
        {
            // The order matters: a string is also an IEnumerable, and so is a dictionary, so the
            // list case would take both if it came first.
            switch (item)
            {
                case string s:
                    text.Append('"').Append(s).Append('"');
                    break;
                case IDictionary map when depth <= DumpDepth:
                    text.Append("{ ");
                    var first = true;
                    foreach (DictionaryEntry entry in map)
                    {
                        text.Append(first ? "" : ", ").Append('"').Append(Clean(entry.Key)).Append("\": ");
                        Append(entry.Value, depth + 1);
                        first = false;
                    }
                    text.Append(" }");
                    break;
                case IEnumerable list when depth <= DumpDepth:
                    text.Append("[ ");
                    var separator = "";
                    foreach (var element in list)
                    {
                        text.Append(separator);
                        Append(element, depth + 1);
                        separator = ", ";
                    }
                    text.Append(" ]");
                    break;
                default:
                    text.Append(Clean(item));
                    break;
            }
        }
    }

    /// <summary>
    /// For a component the object that owns it is named, otherwise the context itself. Only the
    /// message is cut, so the result can be longer than LogMaxLength.
    /// </summary>
    static string At(EngineObject context, object? message) =>
        $"{Cut(Clean(message))} ({(context as Component)?.Owner ?? context})";

    static string Join(object?[]? items)
    {
        // A null array is logged as one null item.
        items ??= [null];
        var text = new StringBuilder();
        for (var i = 0; i < items.Length; i++)
        {
            text.Append(Clean(items[i]));
            // A string is taken as a label for what follows: "HP", 5, 3 becomes HP 5, 3.
            if (i < items.Length - 1)
                text.Append(items[i] is string ? " " : ", ");
        }
        return Cut(text.ToString());
    }

    static string Clean(object? value) => value == null ? Null : reg.Replace(value.ToString() ?? "", "");

    static string Cut(string text) => text.Length > LogMaxLength ? text[..LogMaxLength] : text;
}
