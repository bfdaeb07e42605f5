using System.Collections;

namespace Kiv.Client.Core;

/// <summary>Starts a routine and waits until it calls the action that it was given.</summary>
public sealed class WaitWhileHelper : IWait
{
    bool _waitingFlag = true;

    public WaitWhileHelper(Component targetClass, Func<Action, IEnumerator> method) =>
        targetClass.StartRoutine(method(() => _waitingFlag = false));

    bool IWait.KeepWaiting => _waitingFlag;
}

public static class IDisposableeEx
{
    public static void SafeDispose(this IDisposable? disposable) => disposable?.Dispose();
}

public static class StringExtentions
{
    public static bool IsNullOrEmpty([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);
}
