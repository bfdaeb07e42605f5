using System.Globalization;
using Kiv.Protocol;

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

    /// <summary>Between two codes of an enumeration, or two boxed numbers.</summary>
    public static int GetInt(object includedMin, object max) => GetInt(
        Convert.ToInt32(includedMin, CultureInfo.InvariantCulture), Convert.ToInt32(max, CultureInfo.InvariantCulture));

    public static bool GetBool() => GetInt(0, 2) == 1;
    public static DateTime GetDateTime(int includedMin, int max) => DateTime.Now.AddSeconds(GetInt(includedMin, max));

    public static List<T> GetList<T>(int count, Func<int, T> onCreate, bool randomCount = false) =>
        [.. Enumerable.Range(0, randomCount ? GetInt(0, count) : count).Select(onCreate)];

    /// <summary>A team that nobody owns.</summary>
    public static TeamInfoResponseEntity GetTeamInfo() => new TeamInfoResponseEntity
    {
        teamId = GetInt(1, 1_000_000), teamName = GetName(), comment = GetMessage(true), trophy = GetInt(0, 10_000),
        leagueRank = GetInt(eLeagueRankCode.BEGINNER, eLeagueRankCode.LEGEND),
        lastAccessTime = ApiTimeUtil.ToUnixTime(GetDateTime(-86_400, 0)),
    }.DeserializeOrDefault();
}
