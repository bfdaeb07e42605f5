using System.Globalization;

namespace Kiv.Client.Web;

/// <summary>Turns one kind of message that a page sends into something that the game does.</summary>
public abstract class MessageResolverBase : Component
{
    public abstract bool CanResolve(WebViewMessage message);
    public abstract void Resolve(WebViewMessage message);

    /// <summary>The number within its limits; 0 when it is none.</summary>
    protected static int GetIntParseResult(string? arg, int min, int max) =>
        int.TryParse(arg, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? Math.Clamp(number, min, max) : 0;
}

/// <summary>Lets a page say when it may be seen.</summary>
public sealed class WebViewUIControlMessageResolver : MessageResolverBase
{
    public enum eCommand { InValid = -1, HideMask }

    const string PATH = "webview_control", ARGS_KEY_COMMAND = "command";

    UIDialogWebView m_UiDialogWebView = null!;

    public override bool CanResolve(WebViewMessage message) => message.Path == PATH && message.Args.ContainsKey(ARGS_KEY_COMMAND);

    public override void Resolve(WebViewMessage message)
    {
        if ((eCommand)GetIntParseResult(message.Args[ARGS_KEY_COMMAND], int.MinValue, int.MaxValue) == eCommand.HideMask)
            m_UiDialogWebView.HideMask();
    }
}
