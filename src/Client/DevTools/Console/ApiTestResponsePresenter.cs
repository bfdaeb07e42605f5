/*
 * Follows ApiManager.apiLog and shows each finished exchange in three texts: headers, raw body and
 * the packet as it was read. Show turns the packet into indented JSON, cuts and colours it for the
 * screen, and gives the uncut version to Keep. The two files have fixed names, so each answer
 * replaces the one before.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Kiv.Client.Api;
using Kiv.Protocol;

namespace Kiv.Client.DevTools;

/// <summary>Shows how the last request ended, as it came and as it was read, and keeps both in files.</summary>
public sealed partial class ApiTestResponsePresenter : Component
{
    /// <summary>
    /// Limits only what is shown; the files get everything.
    /// </summary>
    const int MostCharacters = 15000;

    static string Folder => Path.Combine(KivSettings.DataFolder, "console");

    Text m_ResponseHeader = null!, m_ResponseBody = null!, m_ResponsePacket = null!;

    /// <summary>
    /// The order of the alternatives matters. A text followed by a colon and a space is a name; any
    /// other text is matched whole but without a group, so that the 7 in "a7" is not taken for a
    /// number. This relies on the spacing of indented JSON.
    /// </summary>
    [GeneratedRegex("""(?<name>"(?:[^"\\]|\\.)*")(?=: )|"(?:[^"\\]|\\.)*"|(?<number>-?\d[\d.Ee+-]*)""")]
    static partial Regex Tokens { get; }

    protected override void OnStart() => ApiManager.apiLog.WhereNotNull().Subscribe(Show).AddTo(this);

    void OnClickFiles()
    {
        Directory.CreateDirectory(Folder);
        UIToast.instance.ShowToast(Folder.AsWritten());
        RevealInFinder(Folder);
    }

    /// <summary>The system opens a folder the way it opens an address.</summary>
    public static void RevealInFinder(string path) => KivUtility.Browser(path);

    void Show(ApiLog log)
    {
        var exchange = log.webRequest;
        var packet = RequestForm.Indent(JsonOf(log.response));
        m_ResponseHeader.Content = string.Join('\n', exchange.responseHeaders.Select(header => $"{header.Key} : {header.Value}"));
        // After a network error the message stands in for the body.
        m_ResponseBody.Content = Cut(exchange.isNetworkError ? exchange.error : exchange.text ?? "");
        m_ResponsePacket.Content = Coloured(Cut(packet));
        // A network error leaves the files of the last answer in place.
        if (!exchange.isNetworkError)
            Keep(exchange.data ?? [], packet);
    }

    /// <summary>
    /// An error is no packet of the protocol, so four of its members are picked out by hand.
    /// </summary>
    static JsonNode? JsonOf(object response) => response is ApiRequestError error
        ? JsonSerializer.SerializeToNode(new { error.StatusCode, error.Text, error.RawErrorMessage, error.ResponseHeaders })
        : JsonNode.Parse(ObjectParser.SerializeToJson(response));

    static void Keep(byte[] body, string packet)
    {
        try
        {
            Directory.CreateDirectory(Folder);
            File.WriteAllBytes(Path.Combine(Folder, "ApiLog_ResponseBody.byte"), body);
            File.WriteAllText(Path.Combine(Folder, "ApiLog_ResponsePacket.txt"), packet);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogError("The response is not kept:", e.Message);
            UIToast.instance.ShowToast($"レスポンスを保存できません。\n{e.Message}");
        }
    }

    /// <summary>
    /// Applied before the colouring, so that no colour tag is cut in half.
    /// </summary>
    static string Cut(string text) => text.Length > MostCharacters ? text[..MostCharacters] : text;

    /// <summary>Names blue and numbers yellow; everything else as it is written.</summary>
    static string Coloured(string json)
    {
        var text = new System.Text.StringBuilder();
        var at = 0;
        // A text value has neither group and does not move the position, so it goes out with the
        // next plain stretch. In "id": 7 the name turns blue, the colon stays plain and 7 turns
        // yellow.
        foreach (Match token in Tokens.Matches(json))
            if (token.Groups["name"].Success || token.Groups["number"].Success)
            {
                text.Append(json[at..token.Index].AsWritten());
                text.Append(token.Groups["name"].Success ? "<color=#7FC0FF>" : "<color=#FFD96A>")
                    .Append(token.Value.AsWritten()).Append("</color>");
                at = token.Index + token.Length;
            }
        return text.Append(json[at..].AsWritten()).ToString();
    }
}
