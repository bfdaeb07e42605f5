using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>The card that has just joined the team, to look at and to show to friends.</summary>
public sealed class UIDialogPlayerAcquisition : UIDialog<UIDialogPlayerAcquisition, UIDialogPlayerAcquisition.Argument>
{
    public sealed class Argument : UIArgument
    {
        public int PlayerId;
        public string PlayerName = "";
        public eCardRarityCode RarityCode;
        public bool ShowSnsShare;
        public SnsShareResponseEntity SnsShare = new();
    }

    public Text textPlayerName = null!, textShareRewardNum = null!;
    public PlayerSummaryPresenter card = null!;
    public SceneObject snsShareObject = null!, receivedPanel = null!, bonusUp = null!, loadingOverlay = null!;
    public CompositeToggle rarityLight = null!;
    public Particles sparks = null!;

    /// <summary>Where the picture to share is put.</summary>
    static string LocalImagePath => Path.Combine(KivSettings.DataFolder, "snsShareImage.png");

    public static UIDialogPlayerAcquisition? Open(TeamStockPlayerResponseEntity signed, SnsShareResponseEntity share, bool mayShare)
    {
        var master = MasterDataModelUtility.GetPlayerMasterById(signed.PlayerId);
        return Open(new()
        {
            PlayerId = signed.PlayerId, PlayerName = master.DisplayName1, RarityCode = master.CardRarityCode,
            ShowSnsShare = mayShare && share.ShareEnable, SnsShare = share,
        });
    }

    protected override void OnStart()
    {
        textPlayerName.Content = Said.PlayerName;
        card.SetPlayerData(MasterDataModelUtility.GetPlayerMasterById(Said.PlayerId), true, null, false, false);
        rarityLight.indexValue = (int)Said.RarityCode;
        sparks.Enabled = Said.RarityCode >= eCardRarityCode.SUPER_RARE;
        snsShareObject.SetActive(Said.ShowSnsShare);
        textShareRewardNum.Content = $"{Said.SnsShare.RewardCrystalNum}";
        bonusUp.SetActive(Said.SnsShare.DisplayRewardExtend);
        receivedPanel.SetActive(Said.SnsShare.ReceivedReward);
        loadingOverlay.SetActive(false);
    }

    public void OnClickButtonShare()
    {
        loadingOverlay.SetActive(true);
        SnsShareImageDownloader.Instance?.LoadWebImage(Said.SnsShare.ShareImageUrl, LocalImagePath, state =>
        {
            if (this == null)
                return;
            loadingOverlay.SetActive(false);
            if (state == SnsShareImageDownloader.LoadState.END)
                ShareTask();
            else
                UIToast.instance.ShowToast(KivTextConstants.NetworkNotReachable);
        });
    }

    /// <summary>
    /// A computer has no sheet of apps to share with: text and address go to the clipboard, for the player to paste anywhere.
    /// </summary>
    void ShareTask()
    {
        if (!Said.ShowSnsShare)
            return;
        var share = Said.SnsShare;
        SnsShareRequestPacket.Request(share.ShareType, 0, Said.PlayerId, answer =>
        {
            Game.Current.Events.Clipboard.Text = $"{share.TwitterText}\n{share.ShareUrl}";
            UIToast.instance.ShowToast(answer.ReceivingReward
                ? $"{share.RewardCrystalNum}クリスタルを獲得しました"
                : "シェア用の文章をコピーしました");
            if (answer.ReceivingReward && this != null)
                receivedPanel.SetActive(true);
        });
    }
}
