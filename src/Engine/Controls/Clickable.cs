/*
 * Turns pointer clicks and submits into one press, which runs the template event's listeners first
 * and the observable's subscribers after them.
 */
using Kiv.Engine.Input;
using Kiv.Engine.Templates;
using R3;

namespace Kiv.Engine.Controls;

public class Clickable : Selectable, IPointerClick, ISubmit
{
    readonly Subject<Unit> _clicks = new();
    TemplateEvent m_click = new();

    public TemplateEvent Click => m_click;
    public Observable<Unit> Clicks => _clicks;

    public virtual void OnPointerClick(PointerEvent e) => Press();
    public virtual void OnSubmit(PointerEvent e) => Press();

    void Press()
    {
        // Checked here so that both ways in obey it.
        if (!IsActiveAndEnabled || !IsInteractable())
            return;
        m_click.Invoke();
        _clicks.OnNext(Unit.Default);
    }
}
