using Kiv.Engine.Drawing;
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Controls;

/// <summary>A control that can be pressed, and switched off.</summary>
public class Selectable : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    bool m_interactable = true;
    Graphic? m_targetGraphic;

    /// <summary>The control's own switch; see <see cref="IsInteractable"/> for what counts.</summary>
    public bool Interactable
    {
        get => m_interactable;
        set
        {
            if (!Set(ref m_interactable, value))
                return;
            IsPressed &= value;
            ShowState();
        }
    }

    /// <summary>The graphic that shows the control's state; without one, the graphic beside the control.</summary>
    public Graphic? TargetGraphic { get => m_targetGraphic ??= GetComponent<Graphic>(); set => m_targetGraphic = value; }

    public bool IsHovered { get; private set; }
    public bool IsPressed { get; private set; }

    /// <summary>Switched on, and so is every group above.</summary>
    public virtual bool IsInteractable() => m_interactable && CanvasGroup.IsInteractable(Owner);

    public virtual void OnPointerEnter(PointerEvent e)
    {
        IsHovered = true;
        ShowState();
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        IsHovered = false;
        ShowState();
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        IsPressed = IsActiveAndEnabled && IsInteractable();
        ShowState();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        IsPressed = false;
        ShowState();
    }

    protected override void OnEnable() => ShowState();

    protected override void OnDisable()
    {
        IsHovered = IsPressed = false;
        ShowState();
    }

    void ShowState()
    {
        if (TargetGraphic is Panel panel)
            panel.Touch = !IsHovered || !m_interactable ? PanelTouch.None : IsPressed ? PanelTouch.Pressed : PanelTouch.Hovered;
    }
}
