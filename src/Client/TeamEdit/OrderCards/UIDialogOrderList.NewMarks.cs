/*
 * Keeps the ids of new order cards in the preferences. Adding and deleting each read the whole
 * list, change it and write it back.
 */
namespace Kiv.Client.TeamEdit;

/// <summary>Order cards that the player has got and not yet looked at.</summary>
public sealed partial class UIDialogOrderList
{
    public static void NewOrderCardAdd(int orderCardId)
    {
        var ids = GetNewIdList();
        // An id is added only once, so a single Remove clears its mark.
        if (!ids.Contains(orderCardId))
            ids.Add(orderCardId);
        SaveNewIdList(ids);
    }

    public static void NewOrderCardDelete(int orderCardId)
    {
        var ids = GetNewIdList();
        ids.Remove(orderCardId);
        SaveNewIdList(ids);
    }

    public static List<int> GetNewIdList() => [.. Preferences.GetIds(KivPrefsConstants.NewOrderCardIDList).Select(id => (int)id)];

    /// <summary>
    /// Null clears the list.
    /// </summary>
    public static void SaveNewIdList(List<int>? idList) =>
        Preferences.SetIds(KivPrefsConstants.NewOrderCardIDList, (idList ?? []).Select(id => (long)id));
}
