using Kiv.Engine.Drawing;
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Controls;

/// <summary>A control that can be pressed, and switched off. Its image can show each state with a sprite of its own.</summary>
public class Selectable : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    bool m_interactable = true;
    Graphic? m_targetGraphic;
    Sprite? m_pressedSprite, m_disabledSprite;
    Sprite? _normalSprite, _stateSprite;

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
    public Sprite? PressedSprite { get => m_pressedSprite; set => m_pressedSprite = value; }
    public Sprite? DisabledSprite { get => m_disabledSprite; set => m_disabledSprite = value; }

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
        if (m_pressedSprite is null && m_disabledSprite is null || TargetGraphic is not Image image)
            return;
        // Whoever gave the image another sprite meanwhile has changed its normal look.
        if (_stateSprite is null || image.Sprite != _stateSprite)
            _normalSprite = image.Sprite;
        _stateSprite = !m_interactable ? m_disabledSprite : IsPressed && IsHovered ? m_pressedSprite : null;
        image.Sprite = _stateSprite ?? _normalSprite;
    }
}
