/*
 * Builds a dialog of picture pages from a list of names. A subclass runs ShowPages as a routine
 * and supplies the loader that fills each cloned page; OnClickOkButton then turns pages until none
 * is left.
 */
using System.Collections;

namespace Kiv.Client.Boot;

/// <summary>Pages of pictures, turned with OK or by hand. OK on the last one closes the dialog.</summary>
public abstract class UIDialogPages : UIDialog
{
    protected Text m_TextTitle = null!;
    protected ScrollSnap m_ScrollSnap = null!;
    UIPageControl m_PageControl = null!;
    Image m_ImagePrefab = null!;

    Action? onClickOk;

    protected IEnumerator ShowPages(string title, IEnumerable<string> images, Action<string, Image> load, Action? onClickOk)
    {
        this.onClickOk = onClickOk;
        foreach (var name in images)
        {
            var page = m_ImagePrefab.Clone(m_ScrollSnap.scrollRect.Content!.Owner);
            page.Owner.Name = name;
            page.Owner.SetActive(true);
            load(name, page);
        }
        // The new pages are laid out and a frame passes before the page control is set up on them.
        Game.Current.Layout.RunNow();
        yield return null;
        m_PageControl.SetPage();
        m_TextTitle.Content = title;
    }

    public void OnClickOkButton()
    {
        if (m_ScrollSnap.Dragging)
            return;
        if (m_ScrollSnap.canNextSnap)
        {
            m_PageControl.SnapNext();
            return;
        }
        UIManager.BackDialog();
        // The dialog is closed and the field emptied first, so the callback may open another
        // dialog and a second click cannot run it again.
        var callback = onClickOk;
        onClickOk = null;
        callback?.Invoke();
    }
}
