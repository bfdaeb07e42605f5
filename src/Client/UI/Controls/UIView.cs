using System.Collections;

namespace Kiv.Client.UI;

/// <summary>Draws itself anew, over several frames if need be, after it has been marked as changed.</summary>
public abstract class UIView : Component
{
    Routine? _redraw;

    public bool isChanged { get; set; }
    public bool isRunning { get; private set; }
    public bool isDone => !isChanged && !isRunning;

    protected abstract IEnumerator Apply();
    /// <summary>A newer change has ended the drawing.</summary>
    protected virtual void OnCancel() { }

    protected override void OnLateUpdate()
    {
        if (!isChanged)
            return;
        isChanged = false;
        if (isRunning)
        {
            OnCancel();
            _redraw?.Stop();
        }
        _redraw = StartRoutine(Redraw());
    }

    IEnumerator Redraw()
    {
        isRunning = true;
        yield return Apply();
        isRunning = false;
    }
}
