using System.Globalization;
using Kiv.Client.Data;
using Kiv.Client.Options;

namespace Kiv.Client.Boot;

/// <summary>Says how much is about to be downloaded. The start goes on when it is closed.</summary>
public sealed class UIDialogDownloadSizeCheck : UIDialog<UIDialogDownloadSizeCheck, UIDialogDownloadSizeCheck.Argument>
{
    public sealed class Argument : UIArgument
    {
        /// <summary>In megabytes.</summary>
        public double DownloadSize;
    }

    Text m_DescriptionText = null!;

    protected override void OnStart()
    {
        var size = Said.DownloadSize.ToString(CultureInfo.InvariantCulture);
        m_DescriptionText.Content = string.Format(KivTextConstants.LoadAssetBundleBody, size);
    }

    public void OnCacheClearBtnCallBack() => UIManager.ReqDialog<UIDialogCacheClear>();
}
