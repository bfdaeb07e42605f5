/*
 * Shows how many friends a player has brought in and what that earns, and opens the invitation
 * link. OnStart asks the server for the campaign, and SetData fills the whole dialog from that one
 * answer. The rewards go through IntroducingRewardItem, in a short form for the next friend and in
 * full for the lists below. Until the answer comes, the link is empty and the button does nothing.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>Friends who come into the game bring rewards: for each of them, and for certain numbers of them.</summary>
public sealed class UIDialogIntroducingFriends : UIDialog
{
    Text m_Count = null!, m_Description = null!;
    /// <summary>What only shows where there are rewards.</summary>
    List<SceneObject> m_RewardAreas = [];
    SceneObject m_Rest = null!, m_Achieved = null!;
    IntroducingRewardItem m_NextReward = null!, m_EachReward = null!, m_Milestone = null!;

    string _url = "";

    protected override void OnStart() => new InviteFriendInfoRequestPacket().Request(SetData).AddTo(this);

    void SetData(InviteFriendInfoResponsePacket campaign)
    {
        _url = campaign.Url;
        m_Count.Content = $"{campaign.InviteFriendCount}";
        m_Description.Content = campaign.Description;
        foreach (var area in m_RewardAreas)
            area.SetActive(campaign.InviteFriendEnableStatusCode != eInviteFriendEnableStatusCode.NO_REWARD);

        // The reward for each friend comes in fields of the campaign itself. Put into the shape of
        // a milestone, it can be shown by the same item view, both here and among the next
        // rewards.
        var each = new InviteFriendParentRewardResponseEntity
        {
            inviteFriendRewardKind = campaign.parentInviteFriendRewardKind, rewardTitle = campaign.ParentRewardTitle,
            rewardBody = campaign.ParentRewardBody,
        };
        var isOver = campaign.InviteFriendCount >= campaign.InviteFriendParentRewardLimit;
        m_Rest.SetActive(!isOver);
        m_Achieved.SetActive(isOver);
        // What one more friend would bring: the reward for each, and a milestone if it falls on
        // exactly that number. With 4 friends, a step at 5 is listed and a step at 10 is not. At
        // the limit the list is empty.
        new Copies<IntroducingRewardItem>(m_NextReward).Show<InviteFriendParentRewardResponseEntity>(
            isOver ? [] : [each,
                .. campaign.InviteFriendParentRewardList.Where(step => step.InviteFriendCount == campaign.InviteFriendCount + 1)],
            (view, reward) => view.SetData(reward, isShort: true));
        m_EachReward.SetData(each, isShort: false);
        new Copies<IntroducingRewardItem>(m_Milestone).Show(campaign.InviteFriendParentRewardList,
            (view, reward) => view.SetData(reward, isShort: false));
    }

    public void OnClickIntroducingButtonCallback()
    {
        if (_url != "")
            KivUtility.OpenUrl(_url);
    }
}

public sealed class IntroducingRewardItem : Component
{
    AtlasImage m_Image = null!;
    EmojiText m_Text = null!;
    Text? m_Title = null;

    /// <param name="isShort">Without what stands in brackets.</param>
    public void SetData(InviteFriendParentRewardResponseEntity reward, bool isShort)
    {
        m_Image.spriteName = ConvertFromDefine.GetRewardImageName(reward.InviteFriendRewardKindCode);
        m_Title?.Content = reward.RewardTitle;
        // The order of the cases matters: crystals and gold keep their whole text even when
        // isShort is set. Other texts are cut at the first bracket, of either width, so "ボール（5個）"
        // becomes "ボール".
        m_Text.Content = reward.InviteFriendRewardKindCode switch
        {
            eInviteFriendRewardKindCode.CRYSTAL => $"<color=#00B104>{reward.RewardBody}</color>",
            eInviteFriendRewardKindCode.GOLD => $"<color=#E6B905>{reward.RewardBody}</color>",
            _ when isShort => reward.RewardBody.Split('(', '（')[0],
            _ => reward.RewardBody,
        };
    }
}
