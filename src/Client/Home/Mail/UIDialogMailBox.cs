/*
 * Keeps the list of mails and the actions that touch many of them at once. The list comes from the
 * opener's argument or from MailListRequest, and both lead through SetList to DataSet, which
 * refreshes buttons, counter, hint, rows and an open detail popup. _mailList and _serverMailCount
 * are shared with the code for the opened mail, which may replace the list or single mails in it.
 * After such a change the rows have to be reloaded, because they find their mail by index.
 */
using Kiv.Client.Data;
using Kiv.Client.Rewards;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>The mails of the team: read, received, deleted, one by one or all together. Every answer brings the list anew.</summary>
public sealed partial class UIDialogMailBox
    : UIDialog<UIDialogMailBox, UIDialogMailBox.UIDialogMailBoxArgument>, IRecyclingScrollerAnimationHelper
{
    public sealed class UIDialogMailBoxArgument : UIArgument
    {
        public MailListResponsePacket? MailInfo;
        public Action? OnCloseCallback;
    }

    const int mailMaxCount = 100;
    const string Marked = "<color=#e6b905ff>{0}</color>";

    public double showDelay = 100;
    public RecyclingScrollerController mailListScroll = null!;
    public MailBoxPresenter cellViewTemplate = null!;
    public Text mailCountText = null!, checkPopupContentText = null!;
    public SceneObject notDataPanel = null!;
    /// <summary>Stands in the room that a short list leaves.</summary>
    SceneObject m_Hint = null!;
    Text m_HintText = null!;
    public Popup mailAllDeleteCheckPopup = null!;
    public RewardListPopup m_ResultPopup = null!, m_PackPlayersPopup = null!;
    public CompositeToggle mailAllDeleteBtn = null!, mailAllReceiveBtn = null!;

    List<MailResponseEntity> _mailList = [];
    /// <summary>
    /// How many mails the server holds, which can be more than _mailList has.
    /// </summary>
    int _serverMailCount;
    /// <summary>
    /// The first two are set by ButtonsInteractableChange and read by the handlers. _startOn lets
    /// the slide and the notice of a full box happen on the first DataSet and not again.
    /// </summary>
    bool _mailAllDeleteBtnOn, _mailAllReceiveBtnOn, _startOn;
    RecyclingScrollerUIAnimationHelper? _slides;

    static DateTime Now => ApiTimeUtil.Now;

    UIAnimation IRecyclingScrollerAnimationHelper.GetUIAnimation(RecyclingCell cellView) => ((MailBoxPresenter)cellView).SlideAnim;

    protected override void OnStart()
    {
        // Made before the rows are set up, since FillRow relies on it.
        _slides = new(Owner, this);
        // The count is read from the field at each call, so a new list needs a reload but no new
        // SetRows.
        mailListScroll.SetRows(cellViewTemplate, () => _mailList.Count, FillRow);
        // However it is closed, whoever waits for that hears of it.
        if (Said.OnCloseCallback is { } callback)
            onHidden += _ => callback();
        if (Said.MailInfo is { } known)
            SetList(known.MailList, known.MailAmount);
        else
            MailListRequest();
    }

    void MailListRequest() => new MailListRequestPacket().Request(answer => SetList(answer.MailList, answer.MailAmount)).AddTo(this);

    void FillRow(MailBoxPresenter row, int index)
    {
        row.SetData(_mailList[index], Now);
        // Cells are used again for other rows. Without this, one click would also open the mails
        // that the cell showed before.
        row.m_Button.Click.RemoveAllListeners();
        row.m_Button.Click.AddListener(() => OnMailDetailCallback(index));
        _slides!.OnGetCellViewCallback(row);
    }

    // ---- the list

    void SetList(List<MailResponseEntity> mails, int amount)
    {
        (_mailList, _serverMailCount) = (mails, amount);
        DataSet();
    }

    void DataSet()
    {
        ButtonsInteractableChange();
        mailCountText.Content = $"{_mailList.Count}/{mailMaxCount}";
        notDataPanel.SetActive(_mailList.Count == 0);
        // The hint shows if the rows and the hint itself fit into the view. With rows of 100,
        // spacing 10, a hint of 200 and a view of 600, 3 mails take 330 + 200 = 530 and it shows;
        // 4 take 640 and it is hidden.
        m_Hint.SetActive(
            _mailList.Count * (cellViewTemplate.Rect.Height + mailListScroll.Spacing) + m_Hint.Rect.Height < mailListScroll.Rect.Height);
        ScrollerReloadData();
        if (!_startOn)
        {
            _startOn = true;
            // Comes after the reload, because it moves the cells that the reload has put in place.
            _slides!.SlideAnimation(mailListScroll.GetCellViewList(false), showDelay);
            if (_mailList.Count < _serverMailCount)
                TellThatItIsFull();
        }
        // Redraws the open mail from the new list, and by the same call reports it to the server
        // again. If the mail is gone from the list, the popup stays as it is.
        if (mailDetailPopup.isOpen && IndexOf(_selectMailData) is >= 0 and var index)
            OnMailDetailCallback(index);
    }

    /// <summary>
    /// Reloads at the present scroll position and sets the unread count. If the server holds 120
    /// mails and 90 of the 100 listed are no longer unread, the count is 120 - 90 = 30.
    /// </summary>
    void ScrollerReloadData()
    {
        mailListScroll.ReloadData(mailListScroll.NormalizedPosition);
        // What the server holds beyond the list has never been seen.
        TeamDataModel.UnreadMailCount.Value = _serverMailCount - _mailList.Count(mail => mail.MailStatusCode != eMailStatusCode.UNREAD);
    }

    void ButtonsInteractableChange()
    {
        // Both answers depend on the clock as well as on the list, as an attachment that expires
        // can no longer be received but can be deleted.
        _mailAllReceiveBtnOn = _mailList.Exists(mail => MailRules.IsReceivable(mail, Now));
        _mailAllDeleteBtnOn = _mailList.Exists(mail => MailRules.IsDeletable(mail, Now));
        mailAllReceiveBtn.booleanValue = _mailAllReceiveBtnOn;
        mailAllDeleteBtn.booleanValue = _mailAllDeleteBtnOn;
        m_HintText.Content = "ログインやミッション、大会の\nごほうびが、ここに届きます。\n"
            + (_mailAllReceiveBtnOn ? "お早めにお受け取りください。" : "次の贈り物もお楽しみに！");
    }

    /// <summary>
    /// Compares serial ids because each answer brings new objects for the same mails. Gives -1 if
    /// the mail is not listed.
    /// </summary>
    int IndexOf(MailResponseEntity? mail) => _mailList.FindIndex(listed => listed.MailSerialId == mail?.MailSerialId);

    void TellThatItIsFull() => UIDialogCommon.Tell(
        "メールがいっぱいです",
        "これ以上メールを受信することができません。\n不要なメールを削除してください。\n\n"
            + $"（サーバーにはあと{string.Format(Marked, _serverMailCount - _mailList.Count)}通のメールがあります。）");

    // ---- all together

    public void OnMailAllReceiveCallback()
    {
        if (!_mailAllReceiveBtnOn)
        {
            UIToast.instance.ShowToast("獲得できるアイテムがありません");
            return;
        }
        // Not tied to the dialog, so the answer is handled even after closing: ResultCheck runs
        // first, and the check on this then stops whatever needs the dialog.
        MailAcquireRequestPacket.RequestAcquireAll(answer =>
        {
            ResultCheck(answer);
            if (this == null)
                return;
            // Sums across mails, so 100 gold from one and 200 from another show as one line of
            // 300.
            m_ResultPopup.Open(MailRules.Sum(answer.AcquiredMailList.SelectMany(MailRules.Rewards)), isMailBox: true);
            MailListRequest();
        });
    }

    /// <summary>The cards are the team's whether or not the mail box is still open.</summary>
    static void ResultCheck(MailAcquireResponsePacket answer) => ClaimedRewards.ResultCheck(
        [.. answer.AcquiredMailList.SelectMany(mail => mail.RewardList)], answer.TeamStockPlayerList, answer.TeamFormationList);

    public void MailAllDeleteCheckPopupOpen(bool open)
    {
        // With nothing to delete the popup is closed and the toast shown, whichever way open is
        // set.
        if (!_mailAllDeleteBtnOn)
        {
            mailAllDeleteCheckPopup.Close();
            UIToast.instance.ShowToast("削除できるメールがありません");
        }
        else if (!open)
            mailAllDeleteCheckPopup.Close();
        else
        {
            // Counted afresh as the popup opens, because more mails may have expired since the
            // buttons were set.
            var count = _mailList.Count(mail => MailRules.IsDeletable(mail, Now));
            checkPopupContentText.Content = $"{string.Format(Marked, count)}件の受領済みメールを削除します。\nよろしいですか？";
            mailAllDeleteCheckPopup.Open();
        }
    }

    /// <summary>
    /// The toast gives the number that the server reports as deleted, which need not be the one
    /// shown in the question.
    /// </summary>
    public void OnMailAllDeleteCallback() => MailDeleteRequestPacket.RequestDeleteAll(answer =>
    {
        mailAllDeleteCheckPopup.Close();
        SetList(answer.MailList, answer.MailAmount);
        UIToast.instance.ShowToast($"{answer.DeletedMailList.Count}件のメールを削除しました");
    }).AddTo(this);
}
