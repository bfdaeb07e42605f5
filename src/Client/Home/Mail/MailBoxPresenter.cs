/*
 * Fills one row of the mail list with title, time, icon, new mark and a line on what is attached.
 * UIDialogMailBox calls SetData for a row and passes the time, against which MailRules works out
 * deadlines and ages. The two enums serve as indexes into the toggles, so their order has to match
 * the order of the toggles' states.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>One mail in the list.</summary>
public sealed class MailBoxPresenter : RecyclingCell
{
    public enum ePresentIconEnum { NotItem, NotReceived, Received }

    public enum eNewState { Read, NotReadAfterDay, NotReadLessDay }

    public Text titleText = null!, receivedTimeText = null!;
    EmojiText m_Contents = null!;
    public CompositeToggle presentIconToggle = null!, newStateToggle = null!;
    public UIAnimation animPanel = null!, newImage = null!;
    public KivButtonEx m_Button = null!;

    public UIAnimation SlideAnim => animPanel;
    public UIAnimation NewAnim => newImage;

    public void SetData(MailResponseEntity mail, DateTime now)
    {
        var isAttached = mail.AttachmentStatusCode == eAttachmentStatusCode.ATTACH;
        titleText.Content = mail.Title;
        // A mail with something still attached shows the time left to receive it, others show
        // their age.
        receivedTimeText.Content = isAttached
            ? MailRules.GetDiscardTime(mail.AttachmentExpireTime, now)
            : MailRules.GetReceivedTime(mail.SendTime, now);
        // For letters and sales any status but ATTACH gives the Received icon. Other kinds of mail
        // show no present, even while an invitation is open.
        presentIconToggle.indexValue = (int)(mail.MailTypeCode is not (eMailTypeCode.NORMAL or eMailTypeCode.TRANSFER)
            ? ePresentIconEnum.NotItem
            : isAttached ? ePresentIconEnum.NotReceived
            : ePresentIconEnum.Received);
        newStateToggle.indexValue = (int)NewState(mail, now);
        m_Contents.Content = isAttached ? ContentsOf(MailRules.Rewards(mail)) : "";
    }

    static string ContentsOf(IReadOnlyList<RewardResponseEntity> rewards)
    {
        if (rewards.Count == 0)
            return "";
        // One line has room for the first reward; more of them are hinted at by a word at the end.
        var first = rewards[0];
        var name = ConvertFromDefine.GetRewardContentStr(first.RewardKindCode, first.Amount, first.ContentName, first.Id).Trim();
        // An amount without a picture needs to say of what.
        if (first.RewardKindCode is not (eRewardKindCode.ITEM or eRewardKindCode.PLAYER_PACK or eRewardKindCode.PACKBOX_PACK) && !name.Contains(':'))
            name = $"{first.TitleName} {name}";
        return rewards.Count == 1 ? name : $"{name} <color=#D3D5D6>ほか</color>";
    }

    /// <summary>
    /// An expired mail counts as read even if it was never opened. Days are full spans of 24 hours:
    /// a mail sent 23 hours ago is NotReadLessDay, one sent 25 hours ago NotReadAfterDay.
    /// </summary>
    static eNewState NewState(MailResponseEntity mail, DateTime now) =>
        mail.MailStatusCode == eMailStatusCode.READ || MailRules.CheckExpiredTime(mail.AttachmentExpireTime, now) ? eNewState.Read
        : (now - mail.SendTime).Days > 0 ? eNewState.NotReadAfterDay
        : eNewState.NotReadLessDay;
}
