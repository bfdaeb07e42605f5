using System.Globalization;
using System.Text.Json;
using Kiv.Client.Club;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>
/// Which rounds the player has watched. The server sends every score; the game keeps one hidden until its round is in here.
/// </summary>
public static class MatchResultReadData
{
    /// <summary>A series in which everything up to this round has been watched.</summary>
    public sealed class SeriesData
    {
        [Wire(0)] public long SeriesId;
        [Wire(1)] public int RoundCode;
        /// <summary>When the club's chat told of the series; only practice matches are told of there.</summary>
        [Wire(2)] public long DateTimeTick;
    }

    /// <summary>What is written into the save file.</summary>
    public sealed class ReadData
    {
        [Wire(0)] public List<SeriesData> SeriesDataList = [];
    }

    const int PracticeMaxReadCount = 50;

    // The key of a round: two bits for the round, six for the week, the season above.
    const int weekShift = 2, seasonShift = 8, weekMask = 63;

    public static ReactiveProperty<ReactiveCollection<SeriesData>> SeriesDataListRegular { get; } = new([]);
    public static ReactiveProperty<ReactiveCollection<SeriesData>> SeriesDataListPractice { get; } = new([]);

    /// <summary>The latest round of the league that was watched, as one growing number; -1 when there is none.</summary>
    public static ReactiveProperty<int> LatestReadGameRegular { get; } = new(0);
    public static int LatestReadSeasonRegular => LatestReadGameRegular.Value >> seasonShift;
    public static int LatestReadWeekRegular => LatestReadGameRegular.Value < 0 ? -1 : LatestReadGameRegular.Value >> weekShift & weekMask;

    /// <summary>Matches of other kinds have nothing to hide.</summary>
    public static bool GetRead(eMatchTypeCode matchTypeCode, long seriesId, eRoundCode roundCode)
    {
        if (ListOf(matchTypeCode) is { } list)
            return Find(list.Value, seriesId) is { } series && series.RoundCode >= (int)roundCode;
        if (matchTypeCode != eMatchTypeCode.EC)
            LogNoList(matchTypeCode);
        return true;
    }

    /// <summary>
    /// Whether a score may be shown. Only what the own team has played this season, and what was played for practice, is ever a secret;
    /// and whoever watches a later week has done with the earlier ones.
    /// </summary>
    public static bool IsOpen(eMatchTypeCode matchTypeCode, long seriesId, eRoundCode roundCode)
    {
        if (matchTypeCode != eMatchTypeCode.REGULAR)
            return GetRead(matchTypeCode, seriesId, roundCode);
        if (RegularSeriesDataModel.RegularSeriesCollection.FirstOrDefault(series => series.Series == seriesId) is not { } own)
            return true;
        if (own.Season == LatestReadSeasonRegular && own.Week < LatestReadWeekRegular && !GetRead(matchTypeCode, seriesId, roundCode))
            SetRead(matchTypeCode, seriesId, roundCode);
        return GetRead(matchTypeCode, seriesId, roundCode);
    }

    /// <summary>Remembers it for this run; <see cref="Apply"/> writes it down.</summary>
    public static void SetRead(eMatchTypeCode matchTypeCode, long seriesId, eRoundCode roundCode)
    {
        if (ListOf(matchTypeCode) is not { } list)
        {
            LogNoList(matchTypeCode);
            return;
        }
        if (matchTypeCode == eMatchTypeCode.PRACTICE)
            CheckPraticeData(seriesId);
        if (Find(list.Value, seriesId) is not { } series)
            list.Value.Add(series = new SeriesData
            {
                SeriesId = seriesId, DateTimeTick = matchTypeCode == eMatchTypeCode.PRACTICE ? GetDateTimeTick(seriesId) : 0,
            });
        series.RoundCode = Math.Max(series.RoundCode, (int)roundCode);
        list.OnNext(list.Value);
        if (matchTypeCode == eMatchTypeCode.REGULAR)
            MoveLatest(seriesId, roundCode);
    }

    public static void Apply(eMatchTypeCode matchTypeCode)
    {
        if (ListOf(matchTypeCode) is not { } list)
        {
            Debug.LogError($"不明なmatchTypeCode : {matchTypeCode}");
            Debug.LogError("閲覧記録の書き込みに失敗");
            return;
        }
        KivUserDataManager.Change(save =>
        {
            if (matchTypeCode == eMatchTypeCode.REGULAR)
            {
                save.strMatchResultReadRegular = Write(list.Value.OrderBy(series => series.SeriesId));
                save.strMatchResultLatestReadGameRegular = LatestReadGameRegular.Value.ToString(CultureInfo.InvariantCulture);
            }
            else
                save.strMatchResultReadPractice = Write(list.Value.OrderBy(series => series.DateTimeTick));
        });
    }

    public static void LoadAll()
    {
        Load(eMatchTypeCode.REGULAR);
        Load(eMatchTypeCode.PRACTICE);
    }

    public static void Load(eMatchTypeCode matchTypeCode)
    {
        var save = KivUserDataManager.GetUserSaveData();
        switch (matchTypeCode)
        {
            case eMatchTypeCode.REGULAR:
                SeriesDataListRegular.Value = Read(save.strMatchResultReadRegular);
                LatestReadGameRegular.Value =
                    int.TryParse(save.strMatchResultLatestReadGameRegular, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture,
                        out var latest) ? latest : 0;
                break;
            case eMatchTypeCode.PRACTICE:
                SeriesDataListPractice.Value = Read(save.strMatchResultReadPractice);
                break;
            default:
                Debug.LogError($"不明なmatchTypeCode : {matchTypeCode}");
                break;
        }
    }

    public static void Clear(eMatchTypeCode matchTypeCode)
    {
        if (ListOf(matchTypeCode) is { } list)
            list.Value.Clear();
        else
            Debug.LogError($"不明なmatchTypeCode : {matchTypeCode}");
        if (matchTypeCode == eMatchTypeCode.REGULAR)
            LatestReadGameRegular.Value = -1;
        Apply(matchTypeCode);
    }

    static ReactiveProperty<ReactiveCollection<SeriesData>>? ListOf(eMatchTypeCode matchTypeCode) => matchTypeCode switch
    {
        eMatchTypeCode.REGULAR => SeriesDataListRegular,
        eMatchTypeCode.PRACTICE => SeriesDataListPractice,
        _ => null,
    };

    static SeriesData? Find(IEnumerable<SeriesData> list, long seriesId) => list.FirstOrDefault(series => series.SeriesId == seriesId);

    static void LogNoList(eMatchTypeCode matchTypeCode) => Debug.LogError(matchTypeCode == eMatchTypeCode.TUTORIAL
        ? $"matchType = {matchTypeCode} は閲覧データを保持しません."
        : $"不明なmatchTypeCode : {matchTypeCode}");

    static void MoveLatest(long seriesId, eRoundCode roundCode)
    {
        if (RegularSeriesDataModel.RegularSeriesCollection.FirstOrDefault(series => series.Series == seriesId) is { } series)
            LatestReadGameRegular.Value = Math.Max(LatestReadGameRegular.Value,
                (int)roundCode + (series.Week << weekShift) + (series.Season << seasonShift));
    }

    /// <summary>Practice matches that the chat no longer tells of are forgotten, but never the one that is being watched.</summary>
    static void CheckPraticeData(long watched)
    {
        var list = SeriesDataListPractice.Value;
        var told = PracticeMessages().Select(message => message.SeriesId).Append(watched).ToHashSet();
        foreach (var gone in list.Where(series => !told.Contains(series.SeriesId)).ToArray())
            list.Remove(gone);
        if (list.Count >= PracticeMaxReadCount && Find(list, watched) is null)
            list.Remove(list.MinBy(series => series.DateTimeTick)!);
    }

    static long GetDateTimeTick(long seriesId) =>
        PracticeMessages().FirstOrDefault(message => message.SeriesId == seriesId).Time.Ticks;

    static IEnumerable<(long SeriesId, DateTime Time)> PracticeMessages() =>
        from message in ClanDataModel.messages
        where message is { MessageTypeCode: eClubMessageTypeCode.PRACTICE_MATCH }
        select (SeriesIdIn(message.Data), message.MessageTime);

    static long SeriesIdIn(string data)
    {
        try
        {
            using var message = JsonDocument.Parse(data);
            return message.RootElement.TryGetProperty("seriesId", out var id) && id.TryGetInt64(out var seriesId) ? seriesId : -1;
        }
        catch (JsonException)
        {
            return -1;
        }
    }

    static string Write(IEnumerable<SeriesData> list) => ObjectParser.SerializeToJsonText(new ReadData { SeriesDataList = [.. list] });

    /// <summary>A record that cannot be read hides scores again; it must not keep the game from starting.</summary>
    static ReactiveCollection<SeriesData> Read(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return [];
        try
        {
            return new(ObjectParser.DeserializeFromJson<ReadData>(text).SeriesDataList ?? []);
        }
        catch (PacketFormatException e)
        {
            Debug.LogError("閲覧記録の読み込みに失敗", e.Message);
            return [];
        }
    }
}
