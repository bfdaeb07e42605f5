namespace Kiv.Engine;

/// <summary>The engine's one way out for messages. Tests replace the sink to see what went wrong.</summary>
public static class Log
{
    public static Action<string> ErrorSink { get; set; } = text => Write(Console.Error, text);
    public static Action<string> InfoSink { get; set; } = text => Write(Console.Out, text);

    /// <summary>Whether the terminal shows the messages.</summary>
    public static bool IsShown { get; set; } = true;

    public static void Error(string text) => ErrorSink(text);
    public static void Error(Exception exception) => ErrorSink(exception.ToString());
    public static void Info(string text) => InfoSink(text);

    static void Write(TextWriter terminal, string text)
    {
        if (IsShown)
            terminal.WriteLine(text);
    }
}
