/*
 * Keeps the ids of new cards in a reactive list and writes the list to the preferences after each
 * change made through its methods. The list is loaded once, when the instance is made, and lists
 * of cards can subscribe to it to redraw their marks.
 */
using Kiv.Client.Competition;
using Kiv.Client.Data;

namespace Kiv.Client.Player;

/// <summary>Marks the cards that the player has got and not yet looked at.</summary>
public sealed class NewStockManager
{
    static readonly PerGame<NewStockManager> One = new(() => new());

    public static NewStockManager Instance => One.Value;

    public ReactiveCollection<long> NewIdList { get; }

    NewStockManager() => NewIdList = GetNewIdList();

    /// <summary>A new card also enters the album, without asking the server.</summary>
    public void NewPlayerAdd(long uniquePlayerId)
    {
        NewIdList.Add(uniquePlayerId);
        SaveNewIdList(NewIdList);
        // A card not yet in the stock dictionary is still marked as new, but is not added to the
        // album.
        if (TeamDataModel.TeamStockPlayerDictionary.TryGetValue(uniquePlayerId, out var card)
            && !GameRecordDataModelUtility.AlbumHaveCheck(card.Value.PlayerId))
            GameRecordDataModelUtility.AddAlbumPlayerId(card.Value.PlayerId);
    }

    public void NewPlayerDelete(long uniquePlayerId)
    {
        NewIdList.Remove(uniquePlayerId);
        SaveNewIdList(NewIdList);
    }

    public void Clear()
    {
        NewIdList.Clear();
        SaveNewIdList(NewIdList);
    }

    public bool HaveCheck(long uniquePlayerId) => NewIdList.Contains(uniquePlayerId);

    /// <summary>
    /// Each call reads the preferences into a separate collection, so changes to the result do not
    /// reach NewIdList.
    /// </summary>
    public ReactiveCollection<long> GetNewIdList() => new(Preferences.GetIds(KivPrefsConstants.NewStockIDList));

    public void SaveNewIdList(IEnumerable<long> idList) => Preferences.SetIds(KivPrefsConstants.NewStockIDList, idList);
}
