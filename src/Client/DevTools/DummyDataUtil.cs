namespace Kiv.Client.DevTools;

/// <summary>Values by chance, to fill screens with while they are built.</summary>
public static class DummyDataUtil
{
    static readonly string[] Names = ["うみねこ", "灯台組", "ナイター部", "つばめ返し", "九回裏"];

    static readonly string[] Messages =
    [
        "やっほー\n元気してる？", "それな", "リーグ優勝待ったなし！",
        "潮見か灯野のカード、トレードしてくれる人いませんか？\n特性四つ以上でお願いします！", "神ってるわ",
    ];

    public static string GetName() => Names[GetInt(0, Names.Length)];

    public static string GetMessage(bool singleLine)
    {
        var message = Messages[GetInt(0, Messages.Length)];
        return singleLine ? message.Replace('\n', ' ') : message;
    }

    /// <summary>Never the upper bound, except when it is the lower one as well.</summary>
    public static int GetInt(int includedMin, int max) => Random.Shared.Next(includedMin, max);

    public static bool GetBool() => GetInt(0, 2) == 1;
    public static DateTime GetDateTime(int includedMin, int max) => DateTime.Now.AddSeconds(GetInt(includedMin, max));

    public static List<T> GetList<T>(int count, Func<int, T> onCreate, bool randomCount = false) =>
        [.. Enumerable.Range(0, randomCount ? GetInt(0, count) : count).Select(onCreate)];
}
