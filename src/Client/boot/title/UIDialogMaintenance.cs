using Kiv.Client.UI.Common;

namespace Kiv.Client.Boot;

/// <summary>A notice with a button that tells more on a page.</summary>
public sealed class UIDialogMaintenance : UIDialogCommon
{
    public new sealed class Argument : UIDialogCommon.Argument
    {
        public string NoticeUrl = "";
    }

    public void OnInfoButtonCallback() =>
        UIDialogWebView.Open(UIDialogWebView.eWebViewType.MaintenanceNotice, (argument as Argument)?.NoticeUrl ?? "", NoticeCheck.Remember);
}

/// <summary>When the player last looked at the notices; what is newer shows as unread.</summary>
public static class NoticeCheck
{
    public static void Remember()
    {
        Preferences.SetString(KivPrefsConstants.LastCheckInfoDateTime, DateTime.UtcNow.ToBinary().ToString(System.Globalization.CultureInfo.InvariantCulture));
        Preferences.Save();
    }
}
