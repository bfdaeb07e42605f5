/*
 * A derived dialog yields ShowPages from its CoInit, which clones one page for each picture,
 * starts the loads and ties the text to the snapped page. OnClickOkButton then turns pages until
 * none follows, closes the dialog and runs the callback that ShowPages stored.
 */
using System.Collections;
using Kiv.Client.Assets;

namespace Kiv.Client.Tutorial;

/// <summary>Pages of pictures with a text each, turned with OK or by hand. OK on the last one closes the dialog.</summary>
public abstract class UIDialogPages<TSelf, TArgument> : UIDialog<TSelf, TArgument>
    where TSelf : UIDialogPages<TSelf, TArgument>, new() where TArgument : UIArgument, new()
{
    /// <summary>
    /// Limits the wait for the first picture only; the others may still be loading afterwards.
    /// Without pictures there is no wait.
    /// </summary>
    const float LongestWait = 1;

    Text m_TextTitle = null!;
    Text m_TextDescription = null!;
    ScrollSnap m_ScrollSnap = null!;
    UIPageControl m_PageControl = null!;
    Image m_ImagePrefab = null!;

    Action? _onClickOk;

    protected IEnumerator ShowPages(string title, IEnumerable<string> images, IReadOnlyList<string> texts,
        Func<string, Image, AssetBundleLoadOperation> load, Action? onClickOk)
    {
        _onClickOk = onClickOk;
        var loading = new List<AssetBundleLoadOperation>();
        foreach (var name in images)
        {
            var page = m_ImagePrefab.Clone(m_ScrollSnap.scrollRect.Content!.Owner);
            page.Owner.Name = name;
            page.Owner.SetActive(true);
            loading.Add(load(name, page));
        }
        Game.Current.Layout.RunNow();
        yield return null;
        // Comes after the layout run and a frame, so that the cloned pages have their places by
        // then.
        m_PageControl.SetPage();
        m_TextTitle.Content = title;
        // With three pictures and two texts, index 2 yields null and no exception.
        m_ScrollSnap.WatchEachFrame(snap => snap.snapIndex)
            .Subscribe(index => m_TextDescription.Content = texts.ElementAtOrDefault(index)).AddTo(this);
        // The dialog comes up with its first picture, but the player never waits long for it.
        for (var waited = 0f; waited < LongestWait && loading is [var first, ..] && !first.IsDone(); waited += Game.Current.Clock.Delta)
            yield return null;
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
        // Taken after the dialog is closed, so that a dialog opened by the callback is not the one
        // that BackDialog closes. Clearing the field first lets it run only once.
        var callback = _onClickOk;
        _onClickOk = null;
        callback?.Invoke();
    }
}
