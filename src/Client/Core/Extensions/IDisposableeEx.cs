/*
 * Disposes what may be null, sparing callers the check.
 */
namespace Kiv.Client.Core;

public static class IDisposableeEx
{
    public static void SafeDispose(this IDisposable? disposable) => disposable?.Dispose();
}
