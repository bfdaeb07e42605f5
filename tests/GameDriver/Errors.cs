using Kiv.Engine;

namespace Kiv.GameDriver;

/// <summary>Keeps the errors of the log until it is disposed: <c>using var errors = Errors.Collect();</c></summary>
public sealed class Errors : List<string>, IDisposable
{
    readonly Action<string> _before = Log.ErrorSink;

    Errors() => Log.ErrorSink = Add;

    public static Errors Collect() => new();

    public void Dispose() => Log.ErrorSink = _before;
}
