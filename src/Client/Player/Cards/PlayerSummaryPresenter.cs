/*
 * Puts one card's data on whatever images and texts the template has, and opens the card's detail
 * on a click. The SetPlayerData overloads serve the places a card can come from: lineup, stock,
 * scout or market. Setting a card starts with Keep, which replaces the kept data and ends the
 * former card's lock subscription; SetDisplayMasterData then reads playerMaster, so that order
 * matters. OnClick later decides from the kept fields which detail to open, if any.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>
/// Shows one player card. What a template does not have is left out, so a bare face and the head of the card's detail are drawn by
/// the same class.
/// </summary>
public class PlayerSummaryPresenter : Component
{
    /// <summary>How a template wants its small cards.</summary>
    [OwnedData]
    public sealed class CustomObject
    {
        public eConditionDisplayEnum conditionDisplayEnum;
        public bool nameActive;
    }

    const string NumberText = "No.{0}", HandsText = "{0}/{1}";

    public Image? playerFace, playerImage;
    public CardRarityEffect? rarityEfect;
    public AtlasImage? rarityImage, modelTeamCodeImage, conditionImage, fieldImage, notTradeImage, protectionMIconImage, protectionImage;
    public Text? playerIDText, nameText, fullNameText, rubyText, dominantArmText, descriptionTitleText, descriptionDetailText, seasonText;
    Text? m_ClubName = null;
    public CompositeToggle? nameBGToggle, conditionToggle, seasonBgColorToggle;
    public SceneObject? stockPlayerIcon;

    /// <summary>
    /// Follows the lock of a stock card; null for a card from elsewhere.
    /// </summary>
    IDisposable? _protection;

    public PlayerResponseEntity? playerMaster { get; private set; }
    public TeamPlayerResponseEntity? playerData { get; private set; }
    /// <summary>
    /// Set by the overload for cards in reserve only; SetDisplayMasterData reads from it whether
    /// the card may be traded.
    /// </summary>
    public TeamStockPlayerResponseEntity? stockPlayerData { get; private set; }
    public AgentPlayerResponseEntity? agentPlayer { get; private set; }
    /// <summary>All that the scout offers, to page through.</summary>
    public List<AgentPlayerResponseEntity>? listupPlayerList { get; private set; }
    /// <summary>
    /// Only the lineup overload gives a slot; Keep sets this back to INVALID for the next card.
    /// </summary>
    public eBattingOrderCode orderCode { get; private set; } = eBattingOrderCode.INVALID;
    public bool isPackAgent { get; private set; }

    public virtual void ResetPlayerData()
    {
        // With nothing kept, a click opens no detail, and late answers about the former card's
        // lock no longer arrive.
        Keep(null);
        SetSeasonText(1);
        playerIDText?.Content = string.Format(NumberText, 0);
        Clear(playerFace);
        Clear(playerImage);
        rarityEfect?.Initialize(eCardRarityCode.NORMAL);
        rarityImage?.spriteName = "";
        modelTeamCodeImage?.spriteName = "";
        nameText?.Content = "";
        rubyText?.Content = "";
        SetHands(eHandedTypeCode.BOTH, eHandedTypeCode.BOTH);
        descriptionTitleText?.Content = "";
        descriptionDetailText?.Content = "";
        SetField(eFieldCode.DH);
        SetCondition(eCondCode.NORMAL);
    }

    /// <summary>A card of the team, in the slot of the lineup where it stands.</summary>
    public virtual void SetPlayerData(
        PlayerResponseEntity master, TeamPlayerResponseEntity? data, eBattingOrderCode orderCode, bool isMyTeam, bool isFarmExpansion,
        bool isStockPlayer, bool isSimulation)
    {
        Keep(master, data);
        // Has to come after Keep, which resets the slot.
        this.orderCode = orderCode;
        SetDisplayMasterData(isMyTeam);
        // With null data the season and the condition are not written at all.
        if (data != null)
        {
            SetSeasonText(data.Season);
            SetCondition((eCondCode)data.Cond);
        }
        ShowProtection(false);
    }

    /// <summary>A card in reserve. Its lock follows the server's answers.</summary>
    public virtual void SetPlayerData(PlayerResponseEntity master, TeamStockPlayerResponseEntity data, bool isMyTeam)
    {
        Keep(master, stock: data);
        SetDisplayMasterData(isMyTeam);
        // Shows the lock as the data has it now; the subscription below only brings later changes.
        ShowProtection(data.IsProtection);

        // An answer delivered while Subscribe is still running dates from before this card was
        // set. The flag is false until then, so such an answer is dropped and cannot overwrite the
        // lock just shown.
        var isNew = false;
        _protection = StockProtectionRequestPacket.response.Where(_ => isNew).Subscribe(answer =>
        {
            // Matched by UniquePlayerId, because the stock can hold several cards with the same
            // PlayerId. An answer that does not list this card leaves its lock as it is.
            if (answer.TeamStockPlayerList.Find(card => card.UniquePlayerId == data.UniquePlayerId) is { } card)
                ShowProtection(card.IsProtection);
        });
        isNew = true;
    }

    public virtual void SetPlayerData(PlayerResponseEntity master, bool isMyTeam, TeamPlayerResponseEntity? data, bool isFarmExpansion,
        bool isSimulation)
    {
        Keep(master, data);
        // The panel needs both team data and one of the two flags; in the other cases it is hidden
        // and the text says season 1.
        if (data != null && (isFarmExpansion || isSimulation))
            SetSeasonPanel(data);
        else
        {
            SeasonPanelSetActive(false);
            SetSeasonText(1);
        }
        SetDisplayMasterData(isMyTeam);
        ShowProtection(false);
    }

    /// <summary>A player whom a scout offers.</summary>
    public void SetPlayerData(AgentPlayerResponseEntity? agentPlayer, List<AgentPlayerResponseEntity>? listupPlayerList, bool isPackAgent)
    {
        // Both branches run Keep, which clears the agent fields, so these are assigned only
        // afterwards; set earlier, they would be lost and a click would open nothing. For null
        // just the kept data goes, while ResetPlayerData is what empties the pictures and texts.
        if (agentPlayer != null)
            SetPlayerData(MasterDataModelUtility.GetPlayerMasterById(agentPlayer.PlayerId), true, null, false, false);
        else
            Keep(null);
        (this.agentPlayer, this.listupPlayerList, this.isPackAgent) = (agentPlayer, listupPlayerList, isPackAgent);
    }

    /// <summary>A card on the transfer market.</summary>
    public void SetPlayerData(TransferTeamPlayerResponseEntity? transferPlayer)
    {
        // Null changes nothing, so the former card stays with its data. The seller's team id
        // decides whether the card counts as one of the player's own.
        if (transferPlayer != null)
            SetPlayerData(
                MasterDataModelUtility.GetPlayerMasterById(transferPlayer.PlayerId), transferPlayer.TeamId == TeamDataModel.TeamId, null,
                false, false);
    }

    /// <summary>
    /// Seasons count from 1 and the toggle's colours from 0: season 3 takes index 2, or 2 +
    /// PlayerMaxSeasonCount if the season was edited.
    /// </summary>
    public void SetSeasonPanel(TeamPlayerResponseEntity data)
    {
        // Behind the colours of the seasons stand as many for seasons that the player chose.
        seasonBgColorToggle?.indexValue = data.Season - 1 + (data.IsSeasonEdit ? KivUtilityConstants.PlayerMaxSeasonCount : 0);
        SeasonPanelSetActive(true);
        SetSeasonText(data.Season);
    }

    public void SetSeasonText(int season) => seasonText?.Content = $"{season}";

    public void SeasonPanelSetActive(bool active) => seasonBgColorToggle?.Owner.SetActive(active);

    /// <summary>
    /// A condition that has no sprite name gets an empty one instead of null.
    /// </summary>
    public void SetCondition(eCondCode cond) => conditionImage?.spriteName = ConvertFromDefine.GetConditionSpriteName(cond) ?? "";

    public void SetStockPlayerIconActive(bool active) => stockPlayerIcon?.SetActive(active);

    public void SetPlayerImage(int playerId) => LoadAssetFile.LoadPlayerImageAsync(playerId, playerImage);

    public void CustomObjectSet(CustomObject customObject)
    {
        conditionToggle?.indexValue = (int)customObject.conditionDisplayEnum;
        // This can only switch the name on; false leaves the toggle as the template has it.
        if (customObject.nameActive)
            nameBGToggle?.booleanValue = true;
    }

    /// <summary>Opens the card's detail, where there is more to tell than the master data.</summary>
    public void OnClick()
    {
        // At most one of the two dialogs opens, since an agent player is always set with null team
        // data. Without a list to page through, curPlayerIndex is -1.
        if (agentPlayer != null)
            UIDialogPlayerDetail.Open(new()
            {
                agentPlayer = agentPlayer,
                playerMasterId = agentPlayer.PlayerId,
                listupPlayerList = listupPlayerList,
                curPlayerIndex = listupPlayerList?.FindIndex(player => player.UniquePlayerId == agentPlayer.UniquePlayerId) ?? -1,
                parts = isPackAgent ? UIDialogPlayerDetail.eParts.ForPackAgent : UIDialogPlayerDetail.eParts.ForShop,
                IsFlickable = true,
                isShowAllSkill = true,
            });
        // A team card also needs a slot from 0 up. A stock card keeps no playerData, so a click on
        // it opens nothing here.
        if (playerMaster != null && playerData != null && orderCode >= 0)
            UIDialogPlayerDetail.Open(new()
            {
                playerMasterId = playerMaster.PlayerId,
                teamPlayerList = [playerData],
                parts = UIDialogPlayerDetail.eParts.ForDefault,
                battingOrderCode = orderCode,
            });
    }

    /// <summary>Everything that the catalogue knows of the card. Players of other teams may have to stay anonymous.</summary>
    protected virtual void SetDisplayMasterData(bool isMyTeam)
    {
        // Relies on Keep having stored a master before; with null the next line would throw.
        var master = playerMaster!;
        // Only the pictures use the checked id. The number on the card stays the real one, and the
        // text helpers get the real id along with isMyTeam.
        var (id, picture) = (master.PlayerId, KivDataUtility.GetLicenceCheckedPlayerId(master.PlayerId, isMyTeam));
        if (playerFace != null)
            LoadAssetFile.LoadFaceImageAsync(picture, playerFace);
        if (playerImage != null)
            LoadAssetFile.LoadPlayerImageAsync(picture, playerImage);
        rarityEfect?.Initialize(master.CardRarityCode);
        rarityImage?.spriteName = ConvertFromDefine.GetRarityCodeImage(master.CardRarityCode);
        modelTeamCodeImage?.spriteName = ConvertFromDefine.GetModelTeamCodeImage(master.ModelTeamCode);
        m_ClubName?.Content = ConvertFromDefine.GetModelTeamName(master.ModelTeamCode);
        playerIDText?.Content = string.Format(NumberText, id);
        nameText?.Content = KivDataUtility.GetLicenceCheckPlayerDisplayName3(id, isMyTeam);
        fullNameText?.Content = KivDataUtility.GetLicenceCheckPlayerDisplayName1(id, isMyTeam);
        rubyText?.Content = KivDataUtility.GetLicenceCheckPlayerDisplayRuby1(id, isMyTeam);
        SetHands(master.HitHandedTypeCode, master.PitchHandedTypeCode);
        descriptionTitleText?.Content = KivDataUtility.GetLicenceCheckPlayerCatchCopy(id, isMyTeam);
        descriptionDetailText?.Content = KivDataUtility.GetLicenceCheckPlayerDescription(id, isMyTeam);
        SetField(master.FieldCode);
        // Either the catalogue or the single stock card can bar a trade, so the stock card has to
        // be kept before this runs.
        notTradeImage?.Owner.SetActive(master.IsDisableTrading || stockPlayerData is { IsDisableTrading: true });
    }

    /// <summary>
    /// The response is static and can outlive this card; its answers would otherwise still reach
    /// the destroyed object.
    /// </summary>
    protected override void OnDestroy() => _protection?.Dispose();

    /// <summary>Nothing of the former card stays behind.</summary>
    void Keep(PlayerResponseEntity? master, TeamPlayerResponseEntity? team = null, TeamStockPlayerResponseEntity? stock = null)
    {
        // Left running, the former card's subscription could change the lock icons that now belong
        // to another card.
        _protection?.Dispose();
        _protection = null;
        (playerMaster, playerData, stockPlayerData, agentPlayer, listupPlayerList) = (master, team, stock, null, null);
        (orderCode, isPackAgent) = (eBattingOrderCode.INVALID, false);
    }

    /// <summary>Also of a picture that is still on its way.</summary>
    static void Clear(Image? image)
    {
        if (image is null)
            return;
        // A load that finished later would otherwise put the old picture back into the emptied
        // image.
        LoadAssetFile.Forget(image);
        image.Sprite = null;
    }

    void ShowProtection(bool isProtected)
    {
        // A template may have either icon or both, so the two are switched together.
        protectionMIconImage?.Owner.SetActive(isProtected);
        protectionImage?.Owner.SetActive(isProtected);
    }

    void SetHands(eHandedTypeCode hit, eHandedTypeCode pitch) => dominantArmText?.Content = string.Format(
        HandsText, ConvertFromDefine.GetBattingDominantArmName(hit), ConvertFromDefine.GetPitchingDominantArmName(pitch));

    void SetField(eFieldCode field) => fieldImage?.spriteName = ConvertFromDefine.GetFieldSpriteName(field) ?? "";
}

/// <summary>Where a small card shows the player's condition.</summary>
public enum eConditionDisplayEnum { NotDisplay, OutSide, InSide }
