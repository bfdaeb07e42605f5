/*
 * Acts as the home screen of the gallery and opens sample dialogs and toasts. OnStart asks for the
 * home header and footer, registers this screen as home and sets two unread icons; after that it
 * only answers taps and page moves.
 */
using Kiv.Protocol;

namespace Kiv.Client.Gallery;

/// <summary>Shows the parts that all screens are made of, for those who build them.</summary>
public sealed class UIScreenGallery : HomePager
{
    /// <summary>
    /// Holds functions and not dialogs, so each dialog and its texts are built only when its turn
    /// comes.
    /// </summary>
    readonly Queue<Action> m_Dialogs = new(
    [
        () => UIDialogCommonCaution.Open(new()
        {
            Title = "確認",
            Description = "編成を終了してチーム画面に戻ります。\n<color=#E6B905><b>保存していない変更</b></color>は失われます。\nよろしいですか？",
            CautionText = "この操作は取り消せません",
            OnClickOk = () => UIToast.instance.ShowToast(":UI_icon_check: オーダーを保存しました"),
        }),
        () => UIDialogCommon.Open(new()
        {
            Title = "お知らせ", Description = "移籍が成立しました。", Buttons = UIDialogCommon.eButtons.Single,
        }),
        () => UIDialogCommonScroll.Open(new()
        {
            Title = "大会規約", ScrollTopStr = "参加する前にお読みください。", ScrollBottomStr = "同意しますか？", CautionStr = "参加費は戻りません",
            Description = string.Join('\n', Enumerable.Range(1, 30).Select(i => $"第{i}条　試合は九回までとします。")), OkText = "同意する",
        }),
        () => UIDialogInputCommon.Open(new()
        {
            Title = "球会名", Description = "新しい名前を入力してください。", characterLimit = 10, placeholder = "港町野球倶楽部", FocusedNotCheck = true,
        }),
        () => UIDialogInformation.Open(new()
        {
            KindCode = eInformationKindCode.USEARGUMENTVALUE, Title = "ヘルプ",
            InfoItemDataList = [.. Enumerable.Range(1, 12).Select(i =>
                new UIDialogInformation.InfoItemData($"項目{i}", "試合は自動で進みます。オーダーを組んで、監督として結果を待ちましょう。スカウトで選手を集めると、戦い方が広がります。"))],
        }),
    ]);

    /// <summary>Another one at each tap.</summary>
    void OnClickDialog()
    {
        // The entry goes back to the end before it is run, so the queue keeps its five entries and
        // the sixth tap opens the first dialog again, even if one of them throws.
        var next = m_Dialogs.Dequeue();
        m_Dialogs.Enqueue(next);
        next();
    }

    /// <summary>
    /// Only sets the page number, whether or not the move should be immediate; the visible change
    /// is left to those who watch PageIndex.
    /// </summary>
    public override void MovePage(int page, bool immediately) => PageIndex.Value = page;

    protected override void OnStart()
    {
        UIInteractionManager.ReqHeader(UIInteractionManager.eType.Home);
        UIInteractionManager.ReqFooter(UIInteractionManager.eType.Home);
        UIInteractionManager.SetScreenHome(this);
        UIFooter.instance.UpdateUnreadIcon(FooterIcon.eFooterType.Transfer, true, 120);
        UIFooter.instance.UpdateUnreadIcon(FooterIcon.eFooterType.Shop, true, -1);
    }

    void OnClickToast() => UIToast.instance.ShowToast(":UI_icon_check: オーダーを保存しました");
}
