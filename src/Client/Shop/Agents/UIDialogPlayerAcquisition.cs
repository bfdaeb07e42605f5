/*
 * Presents a newly signed card: Open builds the argument, OnStart lays the card face down and sets
 * up the story animator, and TurnOver starts the card's own turn. When the card shows its face it
 * calls onFace, and OnFace passes the moment back to the story. ShowRest brings in what follows,
 * while Skip cuts the link to OnFace and sends both animators to the end. Sharing is a separate
 * path that downloads the picture, reports the share to the server and fills the clipboard on the
 * answer.
 */
using System.Numerics;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>
/// The card that has just joined the team. It comes face down and is turned over, the rare ones after a held breath; then it can
/// be shown to friends.
/// </summary>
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

    /// <summary>The card stands lower by so much when there is nothing to share.</summary>
    const float RoomBelow = 56;

    public Text textPlayerName = null!, textShareRewardNum = null!;
    public PackCard card = null!;
    public SceneObject snsShareObject = null!, receivedPanel = null!, bonusUp = null!, loadingOverlay = null!;
    public CompositeToggle rarityLight = null!;
    public Particles sparks = null!;
    Animator m_Story = null!;
    RectTransform m_Stage = null!, m_Hero = null!;
    Panel m_Echo = null!;
    UIAnimation m_Rest = null!;
    SceneObject m_SkipArea = null!;

    /// <summary>
    /// The comparison needs the enum to rise with rank. SUPER_RARE counts as rare here, while
    /// PackCard's own IsRare starts at ULTRA_RARE, so such a card gets sparks but turns with the
    /// normal sound.
    /// </summary>
    bool IsRare => Said.RarityCode >= eCardRarityCode.SUPER_RARE;
    bool IsVeryRare => Said.RarityCode >= eCardRarityCode.ULTRA_RARE;

    /// <summary>Where the picture to share is put.</summary>
    static string LocalImagePath => Path.Combine(KivSettings.DataFolder, "snsShareImage.png");

    public static UIDialogPlayerAcquisition? Open(TeamStockPlayerResponseEntity signed, SnsShareResponseEntity share, bool mayShare)
    {
        // Name and rarity come from the master data, as the signing is used for its player id
        // alone. The share button needs both the caller's consent and ShareEnable.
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
        card.Owner.SetActive(true);
        card.initialize(Said.PlayerId);
        // Must follow initialize, which hands the master to the front; the club's back is chosen
        // from front.playerMaster.
        card.WearClubColours();
        card.onFace = OnFace;
        // Chosen before the next line, which takes the colour for echo and sparks from the Rays
        // beside this toggle.
        rarityLight.indexValue = (int)Said.RarityCode;
        m_Echo.Edge = sparks.Color = rarityLight.GetComponent<Rays>()!.Color.WithAlpha(255);
        sparks.Enabled = false;
        m_Story.SetBool("IsRare", IsRare);
        m_Story.SetBool("TremblesLong", IsVeryRare);
        snsShareObject.SetActive(Said.ShowSnsShare);
        if (!Said.ShowSnsShare)
            m_Hero.AnchoredPosition -= new Vector2(0, RoomBelow);
        textShareRewardNum.Content = $"{Said.SnsShare.RewardCrystalNum}";
        bonusUp.SetActive(Said.SnsShare.DisplayRewardExtend);
        receivedPanel.SetActive(Said.SnsShare.ReceivedReward);
        loadingOverlay.SetActive(false);
    }

    // ---- the moment of the card

    public void PlayEffectSe(SeType.eSeType type) => SoundManager.Instance?.Play(type);

    public void TurnOver() => card.StartAnimation();

    /// <summary>
    /// Runs from PackCard.ShowFace in mid-turn. StartAnimation does not show the name, so it is
    /// enabled here, when the face can be seen.
    /// </summary>
    void OnFace()
    {
        card.DisplayName();
        sparks.Enabled = IsRare;
        m_Story.SetTrigger("Face");
        if (IsVeryRare)
            Game.Current.Tweens.Punch(m_Stage.Owner, () => new(m_Stage.Shift, 0), at => m_Stage.Shift = new(at.X, at.Y), new(9, -6, 0), 0.4f, 25);
    }

    public void ShowRest()
    {
        m_SkipArea.SetActive(false);
        m_Rest.Owner.SetActive(true);
        m_Rest.Show();
    }

    /// <summary>To the end at once.</summary>
    public void Skip()
    {
        // Cleared first, so that a face shown after the skip cannot set the Face trigger or shake
        // the stage. The sparks that OnFace would have lit are therefore set here, and EffectSkip
        // shows the name.
        card.onFace = null;
        card.EffectSkip();
        sparks.Enabled = IsRare;
        m_Story.SetTrigger("Skip");
    }

    // ---- telling friends

    public void OnClickButtonShare()
    {
        loadingOverlay.SetActive(true);
        SnsShareImageDownloader.Instance?.LoadWebImage(Said.SnsShare.ShareImageUrl, LocalImagePath, state =>
        {
            // The download can end after the dialog is gone, and then none of its objects may be
            // touched.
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
        // Clipboard and toast wait for the answer and work even if the dialog has closed
        // meanwhile; the received panel belongs to the dialog and needs the check. With a reward
        // of 50 the toast starts with 50クリスタル, without one it says that the text was copied.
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
