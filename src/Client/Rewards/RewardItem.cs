using System.Text.RegularExpressions;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.Shop;
using Kiv.Protocol;

namespace Kiv.Client.Rewards;

/// <summary>The row that shows one reward: its title, what it is, and a picture of its kind.</summary>
public partial class RewardItem : RecyclingCell
{
    public enum eViewType { Default, Received, HighLightTitleBG, Mask, None, Expired }

    /// <summary>States of the kind's picture.</summary>
    enum KindImage { Crystal, Gold, Formation, Pack, TrainingPoint }

    protected Text m_TitleText = null!;
    protected EmojiText m_ContentEmojiText = null!;
    protected Image m_RewardImage = null!;
    protected CompositeToggle m_RewardImageToggle = null!;
    protected CompositeToggle m_ViewChangeToggle = null!;
    /// <summary>Off where the picture says it.</summary>
    protected bool m_NamesKind = true;
    protected SceneObject? m_AgentStepPlayerListBtnObj;
    /// <summary>Holds the kind's picture, or a plain one for the kinds that have none.</summary>
    protected SceneObject? m_Picture;
    protected AtlasImage? m_PlainPicture;

    List<AgentStepPlayerResponseEntity> _agentStepPlayerList = [];

    public void SetData(RewardResponseEntity? data, eViewType viewType, bool rewardImageFlg, bool isMailBox)
    {
        if (data is null || viewType == eViewType.None)
        {
            m_TitleText.Content = "−";
            m_TitleText.Alignment = Alignment.MiddleCenter;
            m_ContentEmojiText.Content = "<color=#FFFFFFFF> なし</color>";
            m_ViewChangeToggle.indexValue = (int)eViewType.None;
            m_RewardImageToggle.Owner.SetActive(false);
            m_Picture?.SetActive(false);
            return;
        }
        m_TitleText.Content = data.TitleName;
        m_TitleText.Alignment = Alignment.MiddleLeft;
        // Some contents end with an empty line, which would push them off the row's middle.
        var content = ConvertFromDefine.GetRewardContentStr(data.RewardKindCode, data.Amount, data.ContentName, data.Id).Replace("\n", "");
        m_ContentEmojiText.Content = m_NamesKind ? content : InlineIcon().Replace(content, "");
        m_ViewChangeToggle.indexValue = (int)viewType;
        SetRewardImage(data, rewardImageFlg);

        var listsPlayers = isMailBox && !rewardImageFlg && viewType == eViewType.Default
            && data is { RewardKindCode: eRewardKindCode.PLAYER_PACK, AgentStepPlayerList.Count: > 0 };
        if (listsPlayers)
            _agentStepPlayerList = data.AgentStepPlayerList;
        m_AgentStepPlayerListBtnObj?.SetActive(listsPlayers);
    }

    public void SetRewardImage(RewardResponseEntity data, bool rewardImageFlg)
    {
        m_RewardImageToggle.Owner.SetActive(rewardImageFlg);
        m_Picture?.SetActive(rewardImageFlg);
        m_PlainPicture?.spriteName = data.RewardKindCode switch
        {
            eRewardKindCode.AGENT_POINT => "UI_icon_point",
            eRewardKindCode.TROPHY => "UI_icon_trophy",
            eRewardKindCode.PACKBOX_PACK => "UI_icon_pack_bonus",
            eRewardKindCode.ITEM => "UI_icon_ticket",
            _ => "",
        };
        if (!rewardImageFlg)
            return;
        switch (data.RewardKindCode)
        {
            case eRewardKindCode.CRYSTAL:
                ShowKind(KindImage.Crystal);
                break;
            case eRewardKindCode.GOLD:
                ShowKind(KindImage.Gold);
                break;
            case eRewardKindCode.FORMATION:
                ShowKind(KindImage.Formation);
                break;
            case eRewardKindCode.PLAYER_PACK:
                ShowKind(KindImage.Pack);
                break;
            case eRewardKindCode.TRAINING_POINT:
                ShowKind(KindImage.TrainingPoint);
                break;
            case eRewardKindCode.PLAYER:
                LoadAssetFile.LoadFaceImageAsync(data.Id, m_RewardImage);
                break;
            case eRewardKindCode.EMBLEM:
                LoadAssetFile.LoadTeamIconAsync(data.Id, m_RewardImage);
                break;
            case eRewardKindCode.INVALID:
                Debug.LogError("RewardKindCodeが不正です");
                goto default;
            default:
                m_RewardImageToggle.Owner.SetActive(false);
                break;
        }
    }

    [GeneratedRegex(" *:[a-z0-9_]+: *")]
    private static partial Regex InlineIcon();

    public void OnClickGetPlayerList() =>
        UIDialogAgentPlayerList.Open(new() { agentTypeCode = eAgentTypeCode.OTHERS, agentStepPlayerList = _agentStepPlayerList });

    /// <summary>A row that is used again may show, or still be loading, the face of its last reward.</summary>
    void ShowKind(KindImage kind)
    {
        LoadAssetFile.Forget(m_RewardImage);
        m_RewardImageToggle.maskValue = 0;
        m_RewardImageToggle.indexValue = (int)kind;
    }
}

/// <summary>A reward that explains itself in a balloon while the pointer is over it.</summary>
public sealed class RewardItemDescription : RewardItem, IPointerEnter, IPointerExit
{
    UIBalloon? _balloon;
    (string Name, string Text)? _description;

    public void SetDescription(RewardResponseEntity? data) =>
        _description = data is { Description: not "" } ? (data.ContentName, data.Description) : null;

    public void PointerEnterCallback()
    {
        if (_balloon == null && _description is { } said)
            _balloon = BalloonText.ShowAt(Rect, said.Name, said.Text);
    }

    public void PointerExitCallback()
    {
        _balloon.OrNull()?.Owner.Destroy();
        _balloon = null;
    }

    protected override void OnDisable() => PointerExitCallback();

    void IPointerEnter.OnPointerEnter(PointerEvent e) => PointerEnterCallback();
    void IPointerExit.OnPointerExit(PointerEvent e) => PointerExitCallback();
}
