/*
 * Remembers in the user's save data which tournament results have been seen. Call Load first:
 * Apply, Clear and ClearCheck write the list in memory over the saved one. SetRead changes memory
 * only, while ClearCheck drops expired entries and saves at once.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The tournaments whose outcome the player has been shown. The save file keeps each for two weeks after its result.</summary>
public static class TournamentResultReadData
{
    public const int LimitDateTimeAddDay = 14;

    public sealed class SectionData
    {
        [Wire(0)] public long SectionId;
        /// <summary>
        /// The moment at which the entry expires, not a length of time.
        /// </summary>
        [Wire(1)] public long RetentionTime; // unix seconds
    }

    public sealed class ReadData
    {
        [Wire(0)] public List<SectionData> SectionDataList = [];
    }

    public static ReactiveProperty<ReactiveCollection<SectionData>> TournamentSectionDataList { get; } = new([]);

    public static void Load()
    {
        var text = KivUserDataManager.GetUserSaveData().strTournamentResultRead;
        try
        {
            // Both an empty text and a missing list count as nothing seen yet.
            TournamentSectionDataList.Value = new(text == "" ? [] : ObjectParser.DeserializeFromJson<ReadData>(text).SectionDataList ?? []);
        }
        catch (PacketFormatException e)
        {
            Debug.LogException(e);
            // Text that cannot be parsed costs the player the read marks but does not stop
            // loading.
            TournamentSectionDataList.Value = [];
        }
    }

    public static bool GetRead(long sectionId) => TournamentSectionDataList.Value.Any(section => section.SectionId == sectionId);

    /// <summary>Call <see cref="Apply"/> to keep it.</summary>
    public static void SetRead(long sectionId, long resultShowTime)
    {
        // A second call for the same section changes nothing, not even its expiry. A first call
        // with result time 1,000,000 stores 2,209,600, which is 14 days of 86,400 seconds later.
        if (!GetRead(sectionId))
            TournamentSectionDataList.Value.Add(new()
            {
                SectionId = sectionId, RetentionTime = resultShowTime + (long)TimeSpan.FromDays(LimitDateTimeAddDay).TotalSeconds,
            });
    }

    public static void Apply()
    {
        var data = new ReadData { SectionDataList = [.. TournamentSectionDataList.Value.OrderBy(section => section.SectionId)] };
        KivUserDataManager.Change(save => save.strTournamentResultRead = ObjectParser.SerializeToJsonText(data));
    }

    public static void Clear()
    {
        TournamentSectionDataList.Value.Clear();
        Apply();
    }

    public static void ClearCheck()
    {
        var now = ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue);
        // An entry whose time equals now is already dropped. This puts a new collection in the
        // property, so observers must follow the property and not the old collection.
        TournamentSectionDataList.Value = new(TournamentSectionDataList.Value.Where(section => section.RetentionTime > now).ToList());
        Apply();
    }
}
