using Kiv.Client.Data;
namespace Kiv.Client.UI;

/// <summary>A question or a notice: a title, a text and one or two buttons.</summary>
public class UIDialogCommon : UIDialog
{
    public enum eButtons { Single, Double }

    public class Argument : UIArgument
    {
        public string Title = "", Description = "", OkText = KivTextConstants.Ok, CloseText = KivTextConstants.Cancel;
        public Action? OnClickOk, OnClickClose;
        public eButtons Buttons = eButtons.Double;
        public bool MaskRaycastTarget = true;
        public Alignment Alignment = Alignment.MiddleCenter;
        /// <summary>OK leaves the dialog open.</summary>
        public bool DoNotClose;
    }

    Text m_Title = null!, m_OkText = null!, m_CloseText = null!;
    protected Text m_Description = null!;
    CompositeToggle m_Buttons = null!;
    Graphic m_Mask = null!;

    protected new Argument? argument => base.argument as Argument;

    public static void AskToQuit() => UIManager.ReqDialog<UIDialogCommon>(new Argument
    {
        Title = KivTextConstants.HomeBackTitle, Description = KivTextConstants.HomeBackBody,
        OkText = KivTextConstants.HomeBackOk, CloseText = KivTextConstants.HomeBackClose,
        OnClickOk = Game.Current.Quit,
    });

    protected override void OnStart()
    {
        var shown = argument ?? new Argument();
        m_Title.Content = shown.Title;
        SetText(m_Description, shown.Description, shown.Alignment);
        m_OkText.Content = shown.OkText;
        m_CloseText.Content = shown.CloseText;
        m_Buttons.indexValue = (int)shown.Buttons;
        m_Mask.TakesTaps = shown.MaskRaycastTarget;
    }

    /// <summary>An empty text takes no room.</summary>
    protected static void SetText(Text view, string text, Alignment alignment)
    {
        view.Owner.SetActive(text != "");
        view.Content = text;
        view.Alignment = alignment;
    }

    public void OnClickOkButton()
    {
        if (argument is not { } said)
        {
            UIManager.BackDialog();
            return;
        }
        var callback = said.OnClickOk;
        if (!said.DoNotClose)
            CloseForGood(said);
        callback?.Invoke();
    }

    public void OnClickCloseButton()
    {
        var callback = argument?.OnClickClose;
        CloseForGood(argument);
        callback?.Invoke();
    }

    public void OnClickMaskButton()
    {
        if (argument is { Buttons: eButtons.Double })
            OnClickCloseButton();
    }

    /// <summary>Before the callback, which may open the next dialog; a second tap finds nothing to run.</summary>
    void CloseForGood(Argument? said)
    {
        UIManager.BackDialog();
        said?.OnClickOk = said.OnClickClose = null;
    }
}
