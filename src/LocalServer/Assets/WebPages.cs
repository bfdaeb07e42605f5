using System.Text;

namespace Kiv.LocalServer.Assets;

/// <summary>The pages that the game opens in its own window, or the player in a browser. Each is a file in Pages.</summary>
public static class WebPages
{
    const string Head = """
        <!DOCTYPE html>
        <html lang="ja">
        <meta charset="utf-8">
        <meta name="viewport" content="width=device-width">
        <style>
        body { max-width: 40em; margin: 2em auto; padding: 0 1em; background: #2d2d2d; color: #fff;
            font-family: sans-serif; line-height: 1.7 }
        h2 { border-bottom: 3px solid #e6b905 } h3 { color: #ffd940 } a { color: #e6b905 } img { max-width: 100% }
        table { width: 100% } th, td { padding: .5em .8em; background: #3a3b3c; text-align: left } th { background: #12382d }
        </style>

        """;

    /// <summary>The page itself tells the game when it may be seen; a browser would not know what to do with that.</summary>
    const string ShowInGame = "<meta http-equiv=\"refresh\" content=\"0;url=kiv://webview_control?command=0\">\n";

    public static byte[]? Find(string path, bool inGame)
    {
        using var file = typeof(WebPages).Assembly.GetManifestResourceStream($"Page/{path.Split('/', 2)[^1]}");
        if (file is null)
            return null;
        using var reader = new StreamReader(file);
        return Encoding.UTF8.GetBytes(Head + (inGame ? ShowInGame : "") + reader.ReadToEnd());
    }
}
