namespace Kiv.Engine;

/// <summary>The engine's one way out for messages. Tests replace the sink to see what went wrong.</summary>
public static class Log
{
    public static Action<string> ErrorSink { get; set; } = text => Console.Error.WriteLine(text);
    public static Action<string> InfoSink { get; set; } = text => Console.WriteLine(text);

    public static void Error(string text) => ErrorSink(text);
    public static void Error(Exception exception) => ErrorSink(exception.ToString());
    public static void Info(string text) => InfoSink(text);
}
