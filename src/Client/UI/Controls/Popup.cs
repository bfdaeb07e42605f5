namespace Kiv.Client.UI;

/// <summary>
/// A window that a dialog opens over its own content. It stands on the frame of one of the dialog pieces, whose closing buttons then
/// close it alone.
/// </summary>
public class Popup : Component
{
    readonly List<UIAnimation> _animations = [];

    public bool isOpen => Owner.ActiveSelf;

    public void Open()
    {
        if (isOpen)
            return;
        Owner.SetActive(true);
        UIAnimation.SetVisibleByParent(Owner, true, false, _animations);
    }

    public void Close() => Owner.SetActive(false);

    public void OnCloseCallback() => Close();
}
