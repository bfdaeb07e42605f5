/*
 * Shows one opened mail in a popup and carries out what its buttons ask. OnMailDetailCallback
 * selects a mail, draws it at once from the list and then tells the server.
 * MailDetailPopupDataReset fills the content for the kind of mail, then sets the buttons, then the
 * height of the window. The handlers for receiving, deleting and replying work on _selectMailData
 * and bring the list up to date through DataSet, SetList or MailListRequest. DataSet in turn calls
 * OnMailDetailCallback while the popup is open, so the list and the detail drive each other.
 */
using System.Globalization;
using Kiv.Client.Assets;
using Kiv.Client.Club;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.Rewards;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>The mail that was opened. Each kind of mail has a content of its own.</summary>
public sealed partial class UIDialogMailBox
{
    /// <summary>
    /// The values are indexes into mailDetailBtnToggle, so the order has to match its states.
    /// </summary>
    public enum eMailDetailBtn { Delete, GetItem, Club }

    public Popup mailDetailPopup = null!;
    public CompositeToggle mailDetailBtnToggle = null!, contentToggle = null!;
    public Text titleText = null!, receivedTimeText = null!;

    // Letters and presents.
    public Text contentItemText = null!;
    public SceneObject contentResultObjPanel = null!;
    public RewardItem resultScrollViewTemplate = null!;

    // A card of the team was sold.
    public Text contentTradeUserNameText = null!;
    public PlayerDetailPresenter contentTradePlayerData = null!;
    public SceneObject contentTradeGetItemParant = null!;

    // News of clubs.
    public Text expulsionClubContentText = null!;
    public Text inviterNameText = null!, inviteLimitTime = null!, invitationClubNameText = null!, contentClubinvitationBottomText = null!;
    public Image inviterTeamEmblemImage = null!;

    readonly List<RewardItem> _contentResultObjList = [];
    RewardItem? _contentTradeGetItem;
    /// <summary>
    /// Null until a mail is first opened, and kept when the popup closes. Whether a mail is on show
    /// is told by mailDetailPopup.isOpen, not by this field.
    /// </summary>
    MailResponseEntity? _selectMailData;

    /// <summary>The server hears of each opening.</summary>
    public void OnMailDetailCallback(int mailIndex)
    {
        _selectMailData = _mailList[mailIndex];
        mailDetailPopup.Open();
        MailDetailPopupDataReset(_selectMailData);
        MailCheckRequestPacket.Request(_selectMailData.MailSerialId, answer =>
        {
            // DataSet must not be called here: with the popup open it would call
            // OnMailDetailCallback again, which sends this same request, without end. So the
            // buttons and the rows are refreshed on their own. The server's count stays as the
            // last SetList left it.
            _mailList = answer.MailList;
            ButtonsInteractableChange();
            ScrollerReloadData();
        }).AddTo(this);
    }

    // ---- buttons

    public void OnMailReceiveCallback()
    {
        if (_selectMailData == null)
            return;
        // This request is not tied to the dialog with AddTo, unlike the others here, so that its
        // answer still counts after the dialog is gone.
        MailAcquireRequestPacket.Request(_selectMailData.MailSerialId, answer =>
        {
            // Has to come before the check on this, because the cards received must reach the
            // team's data even when there is no dialog left to draw.
            ResultCheck(answer);
            if (this == null || answer.AcquiredMailList.FirstOrDefault() is not { } mail)
                return;
            // The answer holds the mail as it is after receiving, so the selection and the list
            // both have to take the new object; the old one would still offer the attachment.
            _selectMailData = mail;
            // New mail may have moved the rows meanwhile.
            if (IndexOf(mail) is >= 0 and var index)
                _mailList[index] = mail;
            DataSet();
            // DataSet redraws the popup only if it is open and the mail is in the list. This call
            // draws the received state in the other cases too.
            MailDetailPopupDataReset(mail);
            if (mail.PackPlayerIdList.Count > 0)
                StartRoutine(ClaimedRewards.PackEffectPlay(answer.AcquirePackDetailList,
                    mail.PackPlayerIdList, mail.RewardList, m_PackPlayersPopup, isMailBox: true));
            if (mail.RewardList.Exists(reward => reward.RewardKindCode == eRewardKindCode.PACKBOX_PACK))
                UIToast.instance.ShowToast("パックボックスへお届けしました。");
        });
    }

    public void OnMailDeleteCallback()
    {
        if (_selectMailData == null)
            return;
        MailDeleteRequestPacket.Request(_selectMailData.MailSerialId, answer =>
        {
            // Closed before SetList, since DataSet opens the selected mail again if it finds the
            // popup open and the mail still listed.
            mailDetailPopup.Close();
            SetList(answer.MailList, answer.MailAmount);
        }).AddTo(this);
    }

    public void OnInvitationConsentBtnCallback() => Reply(eClubReplyCode.APPROVE, "へ入会しました");

    public void OnInvitationRefusalBtnCallback() => Reply(eClubReplyCode.DENIAL, "への入会を拒否しました");

    void Reply(eClubReplyCode reply, string news)
    {
        // The mail is held in a local variable, so the message names the right club even if
        // another mail is selected before the answer comes. The new status is not written here:
        // the list is fetched again, and DataSet then redraws the popup if it is still open.
        if (_selectMailData is { } mail)
            ClubInviteReplyRequestPacket.Request(mail.ClubInviteSequenceId, mail.ClubInfo.ClubId, reply, _ =>
            {
                UIToast.instance.ShowToast($"{mail.ClubInfo.ClubName}{news}");
                MailListRequest();
            }).AddTo(this);
    }

    public void OnInvitationUserDetailCallback()
    {
        if (_selectMailData != null)
            UIDialogTeamProfile.Open(_selectMailData.SenderTeamId);
    }

    public void OnInvitationClubDetailCallback() => UIDialogClanDetail.Open(new() { entity = _selectMailData?.ClubInfo });

    // ---- contents

    void MailDetailPopupDataReset(MailResponseEntity mail)
    {
        titleText.Content = mail.Title;
        receivedTimeText.Content = MailRules.GetReceivedTime(mail.SendTime, Now);
        // The number of the mail type is itself the index, so the states of contentToggle have to
        // follow the order of eMailTypeCode.
        contentToggle.indexValue = (int)mail.MailTypeCode;
        switch (mail.MailTypeCode)
        {
            case eMailTypeCode.NORMAL:
                ItemMailDetailObjSet(mail);
                break;
            case eMailTypeCode.CLUB_INVITE:
                ClubInvitationMailDetailSet(mail);
                break;
            case eMailTypeCode.CLUB_EXPULSION:
                expulsionClubContentText.Content = mail.ClubInfo.ClubName;
                break;
            case eMailTypeCode.TRANSFER:
                TradeMailDetailSet(mail);
                break;
        }
        MailDetailBtnReset(mail);
        // Comes after the content, because the height of a letter is measured from the text just
        // set.
        FitDetailWindow(mail.MailTypeCode);
    }

    /// <summary>A short letter needs no large sheet.</summary>
    void FitDetailWindow(eMailTypeCode type)
    {
        // For a letter whose content wants 100, 100 + 232 = 332 is raised to 440. One that wants
        // 300 gets 532, and one that wants 700 would need 932 and is held at 820. The other kinds
        // have fixed heights.
        const float frameHeight = 232, lowestHeight = 440, largestHeight = 820;
        mailDetailPopup.Owner.Find("Window")!.Rect.Height = type switch
        {
            eMailTypeCode.NORMAL => Math.Clamp(
                frameHeight + LayoutSize.PreferredHeight(contentItemText.Owner.Parent!), lowestHeight, largestHeight),
            eMailTypeCode.CLUB_EXPULSION => 540,
            eMailTypeCode.CLUB_INVITE => 650,
            _ => 760,
        };
    }

    void MailDetailBtnReset(MailResponseEntity mail)
    {
        var isAttached = mail.AttachmentStatusCode == eAttachmentStatusCode.ATTACH;
        // Receiving is offered while something is attached and not expired. An invitation goes by
        // its status alone, without comparing its time limit with the clock. Whatever is left
        // falls to Delete, such as a letter whose attachment has expired.
        mailDetailBtnToggle.indexValue = (int)(mail.MailTypeCode switch
        {
            eMailTypeCode.NORMAL or eMailTypeCode.TRANSFER when isAttached && !MailRules.CheckExpiredTime(mail.AttachmentExpireTime, Now) =>
                eMailDetailBtn.GetItem,
            eMailTypeCode.CLUB_INVITE when isAttached => eMailDetailBtn.Club,
            _ => eMailDetailBtn.Delete,
        });
        ButtonsInteractableChange();
    }

    void ItemMailDetailObjSet(MailResponseEntity mail)
    {
        contentItemText.Content = mail.Message;
        // Received is tested before the deadline, so a present taken in time does not turn into an
        // expired one later.
        var view = mail.AttachmentStatusCode != eAttachmentStatusCode.ATTACH ? RewardItem.eViewType.Received
            : MailRules.CheckExpiredTime(mail.AttachmentExpireTime, Now) ? RewardItem.eViewType.Expired
            : RewardItem.eViewType.Default;
        var rewards = MailRules.Rewards(mail);
        // The views are kept from mail to mail and new ones are cloned just when there are too
        // few. After a mail with 3 rewards, one with a single reward hides the other two, so the
        // loop below must run over the views and not over the rewards.
        while (_contentResultObjList.Count < rewards.Count)
            _contentResultObjList.Add(resultScrollViewTemplate.Clone(contentResultObjPanel));
        for (var i = 0; i < _contentResultObjList.Count; i++)
        {
            _contentResultObjList[i].Owner.SetActive(i < rewards.Count);
            if (i < rewards.Count)
                _contentResultObjList[i].SetData(rewards[i], view, true, true);
        }
    }

    void ClubInvitationMailDetailSet(MailResponseEntity mail)
    {
        inviterNameText.Content = mail.SenderName;
        invitationClubNameText.Content = mail.ClubInfo.ClubName;
        LoadAssetFile.LoadTeamIconAsync(mail.SenderEmblemId, inviterTeamEmblemImage);
        // The invariant culture keeps "/" and ":" as written; in other cultures these stand for
        // separators that can differ.
        var limit = mail.ClubInviteLimitTime.ToString("MM/dd HH:mm", CultureInfo.InvariantCulture);
        inviteLimitTime.Content = $"この招待の有効期限は <color=#E6B905FF>{limit}</color> です。";
        contentClubinvitationBottomText.Content = mail.AttachmentStatusCode switch
        {
            eAttachmentStatusCode.ATTACH => "招待を承諾しますか？",
            eAttachmentStatusCode.CLUB_INVITE_APPROVE => "球会への入会が完了しました。",
            eAttachmentStatusCode.CLUB_INVITE_DENIAL => "球会への招待を拒否しました。",
            eAttachmentStatusCode.CLUB_INVITE_EXPIRED => "有効期限が切れた招待です。",
            _ => "",
        };
    }

    void TradeMailDetailSet(MailResponseEntity mail)
    {
        contentTradeUserNameText.Content = $"{mail.SenderName.AsWritten()}さんと\nトレードが成立しました。";
        contentTradePlayerData.SetPlayerData(MasterDataModelUtility.GetPlayerMasterById(mail.TradePlayerId));
        // Cloned for the first sale that is opened and used again for later ones.
        if (_contentTradeGetItem == null)
        {
            _contentTradeGetItem = resultScrollViewTemplate.Clone(contentTradeGetItemParant);
            _contentTradeGetItem.Owner.SetActive(true);
            _contentTradeGetItem.Rect.FitByParent();
        }
        // The price is not among the mail's rewards, so it is made into a gold reward here, as
        // MailRules.Rewards does for the list.
        _contentTradeGetItem.SetData(
            new(eRewardKindCode.GOLD, mail.TradePriceGold, 0, ""),
            mail.AttachmentStatusCode != eAttachmentStatusCode.ATTACH
                ? RewardItem.eViewType.Received
                : RewardItem.eViewType.Default, true, true);
    }
}
