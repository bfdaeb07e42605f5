/*
 * Keeps the time of the last look in Preferences, as the text of DateTime.ToBinary, and compares
 * notices with it. Remember moves that time to now, after which older notices count as read.
 */
using System.Globalization;
using Kiv.Protocol;

namespace Kiv.Client.Web;

/// <summary>When the player last looked at the notices; what is newer shows as unread.</summary>
public static class NoticeCheck
{
    const string Never = "0";

    public static bool IsUnread(long updateTime)
    {
        var updated = ApiTimeUtil.ToDateTime(updateTime);
        var written = Preferences.GetString(KivPrefsConstants.LastCheckInfoDateTime, Never);
        // With no readable time the last look is MinValue, so notices already out count as unread.
        var looked = written != Never && long.TryParse(written, CultureInfo.InvariantCulture, out var packed)
            ? DateTime.FromBinary(packed)
            : DateTime.MinValue;
        // A notice dated ahead stays out until its time comes.
        return looked < updated && updated <= ApiTimeUtil.UtcNow.CurrentValue;
    }

    public static void Remember()
    {
        Preferences.SetString(KivPrefsConstants.LastCheckInfoDateTime,
            ApiTimeUtil.UtcNow.CurrentValue.ToBinary().ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
    }
}
