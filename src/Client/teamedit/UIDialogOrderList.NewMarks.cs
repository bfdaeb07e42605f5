/*
 * Keeps the ids of new order cards in one preference string, joined by underscores. Adding and
 * deleting both read the whole list, change it and write it back; an id already there is not added
 * twice.
 */
using System.Globalization;

namespace Kiv.Client.TeamEdit;

/// <summary>Order cards that the player has got and not yet looked at.</summary>
public sealed partial class UIDialogOrderList
{
    const char Separator = '_';

    public static void NewOrderCardAdd(int orderCardId)
    {
        var ids = GetNewIdList();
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

    /// <summary>
    /// Pieces that are no integer are dropped: "3_x_7" gives 3 and 7.
    /// </summary>
    public static List<int> GetNewIdList() =>
    [
        .. Preferences.GetString(KivPrefsConstants.NewOrderCardIDList).Split(Separator)
            .Select(text => int.TryParse(text, CultureInfo.InvariantCulture, out var id) ? id : (int?)null).OfType<int>(),
    ];

    public static void SaveNewIdList(List<int>? idList) =>
        Preferences.SetString(KivPrefsConstants.NewOrderCardIDList, string.Join(Separator, idList ?? []));
}
