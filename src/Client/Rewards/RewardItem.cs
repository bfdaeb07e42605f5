/*
 * Fills a row with one reward, or with a placeholder if there is none. SetData writes title,
 * content and look, hands the picture to SetRewardImage, and decides whether a mail's pack offers
 * the list of its players. RewardItemDescription adds a balloon, whose text comes from a separate
 * call to SetDescription; it lives from the pointer's entry until its exit or until the row is
 * disabled.
 */
using System.Text.RegularExpressions;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.Shop;
using Kiv.Protocol;

namespace Kiv.Client.Rewards;

/// <summary>The row that shows one reward: its title, what it is, and a picture of its kind.</summary>
public partial class RewardItem : RecyclingCell
{
    /// <summary>
    /// Cast to the index of m_ViewChangeToggle, so the order must match the toggle's states.
    /// </summary>
    public enum eViewType { Default, Received, HighLightTitleBG, Mask, None, Expired }

    protected Text m_TitleText = null!;
    protected EmojiText m_ContentEmojiText = null!;
    protected RewardPicture m_Picture = null!;
    protected CompositeToggle m_ViewChangeToggle = null!;
    /// <summary>Off where the picture says it.</summary>
    protected bool m_NamesKind = true;
    protected SceneObject? m_AgentStepPlayerListBtnObj;

    List<AgentStepPlayerResponseEntity> _agentStepPlayerList = [];

    public void SetData(RewardResponseEntity? data, eViewType viewType, bool rewardImageFlg, bool isMailBox)
    {
        if (data is null || viewType == eViewType.None)
        {
            m_TitleText.Content = "−";
            m_TitleText.Alignment = Alignment.MiddleCenter;
            m_ContentEmojiText.Content = "<color=#FFFFFFFF> なし</color>";
            m_ViewChangeToggle.indexValue = (int)eViewType.None;
            m_Picture.Owner.SetActive(false);
            return;
        }
        m_TitleText.Content = data.TitleName;
        // Set again for each reward, because a recycled row may have been a centred placeholder
        // before.
        m_TitleText.Alignment = Alignment.MiddleLeft;
        // Some contents end with an empty line, which would push them off the row's middle.
        var content = ConvertFromDefine.GetRewardContentStr(data.RewardKindCode, data.Amount, data.ContentName, data.Id).Replace("\n", "");
        m_ContentEmojiText.Content = m_NamesKind ? content : InlineIcon().Replace(content, "");
        m_ViewChangeToggle.indexValue = (int)viewType;
        SetRewardImage(data, rewardImageFlg);

        // The button needs a mail, the default view and a pack with at least one step; without a
        // step the dialog would have no page to show.
        var listsPlayers = isMailBox && viewType == eViewType.Default
            && data is { RewardKindCode: eRewardKindCode.PLAYER_PACK, AgentStepPlayerList.Count: > 0 };
        if (listsPlayers)
            _agentStepPlayerList = data.AgentStepPlayerList;
        m_AgentStepPlayerListBtnObj?.SetActive(listsPlayers);
    }

    public void SetRewardImage(RewardResponseEntity data, bool rewardImageFlg)
    {
        m_Picture.Owner.SetActive(rewardImageFlg);
        if (rewardImageFlg)
            m_Picture.Show(data);
    }

    /// <summary>
    /// Takes the spaces around the icon along: "a :gold: 5" becomes "a5".
    /// </summary>
    [GeneratedRegex(" *:[a-z0-9_]+: *")]
    private static partial Regex InlineIcon();

    /// <summary>
    /// No agent is passed as data, so the dialog reads the list itself and labels its slots as
    /// cards of a pack.
    /// </summary>
    public void OnClickGetPlayerList() =>
        UIDialogAgentPlayerList.Open(new() { agentTypeCode = eAgentTypeCode.OTHERS, agentStepPlayerList = _agentStepPlayerList });
}

/// <summary>A reward that explains itself in a balloon while the pointer is over it.</summary>
public sealed class RewardItemDescription : RewardItem, IPointerEnter, IPointerExit
{
    UIBalloon? _balloon;
    (string Name, string Text)? _description;

    /// <summary>
    /// Without a reward or a text it becomes null, so a reused row does not explain its previous
    /// reward.
    /// </summary>
    public void SetDescription(RewardResponseEntity? data) =>
        _description = data is { Description: not "" } ? (data.ContentName, data.Description) : null;

    public void PointerEnterCallback()
    {
        // A second entry while a balloon is open does not stack another on it.
        if (_balloon == null && _description is { } said)
            _balloon = BalloonText.ShowAt(Rect, said.Name, said.Text);
    }

    public void PointerExitCallback()
    {
        _balloon.OrNull()?.Owner.Destroy();
        _balloon = null;
    }

    /// <summary>
    /// A row can be disabled with the pointer still over it; the exit path then removes the balloon
    /// and clears the reference that would keep the next one from opening.
    /// </summary>
    protected override void OnDisable() => PointerExitCallback();

    void IPointerEnter.OnPointerEnter(PointerEvent e) => PointerEnterCallback();
    void IPointerExit.OnPointerExit(PointerEvent e) => PointerExitCallback();
}
