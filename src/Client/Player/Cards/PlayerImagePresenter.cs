/*
 * Loads a player's face and body into whichever of two images the template has. The id may come
 * from a property that is followed, as a plain number or from an agent player, and all three ways
 * end in SetModel(int). Only an agent player is remembered, so only then does a click open the
 * detail. RarityPlayerIconPresenter gives the same master to a large card and a small one.
 */
using Kiv.Client.Assets;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>The bare pictures of a card.</summary>
public sealed class PlayerImagePresenter : Component
{
    public Image? faceImage, bodyImage;

    IDisposable? _following;

    public AgentPlayerResponseEntity? agentPlayer { get; private set; }

    /// <summary>Follows the place when another player takes it.</summary>
    public void SetModel(ReadOnlyReactiveProperty<int> playerId)
    {
        _following?.Dispose();
        // Subscribing hands over the current id at once, so the pictures load without waiting for
        // a change.
        _following = playerId.Subscribe(SetModel);
    }

    /// <summary>
    /// Leaves a running subscription alone, since that subscription itself calls this method.
    /// </summary>
    public void SetModel(int playerId)
    {
        if (faceImage != null)
            LoadAssetFile.LoadFaceImageAsync(playerId, faceImage);
        if (bodyImage != null)
            LoadAssetFile.LoadPlayerImageAsync(playerId, bodyImage);
    }

    public void SetModel(AgentPlayerResponseEntity? agentPlayer)
    {
        // Stored before the null check, so that OnClick finds nothing to open once the player is
        // gone.
        this.agentPlayer = agentPlayer;
        if (agentPlayer == null)
            Owner.SetActive(false);
        else
            SetModel(agentPlayer.PlayerId);
    }

    public void OnClick()
    {
        if (agentPlayer != null)
            UIDialogPlayerDetail.Open(new()
            {
                agentPlayer = agentPlayer, playerMasterId = agentPlayer.PlayerId, parts = UIDialogPlayerDetail.eParts.ForShop,
            });
    }

    protected override void OnDestroy() => _following?.Dispose();
}

/// <summary>A card with its icon, which come and go together.</summary>
public sealed class RarityPlayerIconPresenter : Component
{
    public PlayerSummaryPresenter playerPresenter = null!;
    public PlayerIconPresenter playerIcon = null!;
    public UIAnimation iconAnimation = null!;

    public void SetPlayerData(PlayerResponseEntity master)
    {
        // Shown as a card of the player's own team, and without team data, so no season panel
        // appears.
        playerPresenter.SetPlayerData(master, true, null, false, false);
        playerIcon.SetDisplayData(master, true, null, false, false, false);
        playerPresenter.fieldImage?.Owner.SetActive(true);
    }

    public void ShowAnimation() => iconAnimation.Show();

    public void HideAnimation() => iconAnimation.Hide();
}
