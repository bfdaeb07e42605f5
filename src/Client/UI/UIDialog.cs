namespace Kiv.Client.UI;

/// <summary>Something that is opened over a screen and closed again. Its template has the class's name.</summary>
[Requires(typeof(TapArea))]
public class UIDialog : UIBase
{
    public event Action<UIDialog>? onClose;

    public virtual void Close() => UIManager.BackDialog(this);
    /// <summary>For the close buttons of templates.</summary>
    public virtual void OnCloseCallback() => UIManager.BackDialog(this);

    internal void TellClosed() => onClose?.Invoke(this);

    /// <summary>Lets this dialog take the place of an older one of its class further up the chain.</summary>
    public void SameDialogCheck()
    {
        for (var at = parent; at is not null; at = at.parent)
        {
            if (at.GetType() != GetType())
                continue;
            at.parent?.child = at.child;
            at.child?.parent = at.parent;
            at.parent = at.child = null;
            at.isClosed = true;
            at.Hide(true);
            return;
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        // One that a scene brings along waits until it is asked for.
        if (UIManager.isLoadingScene || !UIManager.isReady)
            Owner.SetActive(false);
    }
}

/// <summary>A dialog that is told something when it opens: <c>UIDialogX.Open(new() { ... })</c>.</summary>
public abstract class UIDialog<TSelf, TArgument> : UIDialog
    where TSelf : UIDialog<TSelf, TArgument>, new() where TArgument : UIArgument, new()
{
    /// <summary>What it was opened with; all defaults when that was nothing.</summary>
    protected TArgument Said => argument as TArgument ?? (field ??= new());

    /// <summary>None while a screen is loading.</summary>
    public static TSelf? Open(TArgument? argument = null) => UIManager.ReqDialog<TSelf>(argument);
}
