using Kiv.Client.Data;

namespace Kiv.Client.UI;

/// <summary>A question or a notice: <see cref="Tell"/> and <see cref="Ask"/> say most of what there is to say.</summary>
public sealed class UIDialogCommon : UIDialogCommonBase<UIDialogCommon, UIDialogCommon.Argument>
{
    public enum eButtons { Single, Double }

    public class Argument : UIArgument
    {
        public string Title = "", OkText = KivTextConstants.Ok, CloseText = KivTextConstants.Cancel;
        public Phrase Description;
        public Action? OnClickOk, OnClickClose;
        public eButtons Buttons = eButtons.Double;
        public bool MaskRaycastTarget = true;
        public Alignment Alignment = Alignment.MiddleCenter;
        /// <summary>OK leaves the dialog open.</summary>
        public bool DoNotClose;
    }

    /// <summary>A notice with one button. What follows happens on every way out.</summary>
    public static UIDialogCommon? Tell(string title, Phrase text, Action? then = null, string ok = KivTextConstants.Ok) =>
        Open(new() { Title = title, Description = text, OkText = ok, Buttons = eButtons.Single, OnClickOk = then, OnClickClose = then });

    /// <summary>A question with two buttons.</summary>
    public static UIDialogCommon? Ask(
        string title, Phrase text, Action yes, string ok = KivTextConstants.Ok, string cancel = KivTextConstants.Cancel) =>
        Open(new() { Title = title, Description = text, OkText = ok, CloseText = cancel, OnClickOk = yes });

    public static void AskToQuit() => Ask(
        KivTextConstants.HomeBackTitle, KivTextConstants.HomeBackBody, Game.Current.Quit, KivTextConstants.HomeBackOk,
        KivTextConstants.HomeBackClose);
}

/// <summary>A title, a text and one or two buttons; dialogs with more between text and buttons derive from it.</summary>
public abstract class UIDialogCommonBase<TSelf, TArgument> : UIDialog<TSelf, TArgument>
    where TSelf : UIDialogCommonBase<TSelf, TArgument>, new() where TArgument : UIDialogCommon.Argument, new()
{
    Text m_Title = null!, m_OkText = null!, m_CloseText = null!;
    protected Text m_Description = null!;
    CompositeToggle m_Buttons = null!;
    ButtonEx m_OkButton = null!;
    Graphic m_Mask = null!;

    protected override void OnStart()
    {
        m_Title.Content = Said.Title;
        SetText(m_Description, Said.Description.ToString(), Said.Alignment);
        m_OkText.Content = Said.OkText;
        m_CloseText.Content = Said.CloseText;
        m_Buttons.indexValue = (int)Said.Buttons;
        m_OkButton.clickOnEscape = Said.Buttons == UIDialogCommon.eButtons.Single;
        m_Mask.TakesTaps = Said.MaskRaycastTarget;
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
        var callback = Said.OnClickOk;
        if (!Said.DoNotClose)
            CloseForGood();
        callback?.Invoke();
    }

    public void OnClickCloseButton()
    {
        var callback = Said.OnClickClose;
        CloseForGood();
        callback?.Invoke();
    }

    public void OnClickMaskButton()
    {
        if (Said.Buttons != UIDialogCommon.eButtons.Double)
            return;
        SoundManager.Instance?.Play(SeType.eSeType.Negative);
        OnClickCloseButton();
    }

    /// <summary>Before the callback, which may open the next dialog; a second tap finds nothing to run.</summary>
    void CloseForGood()
    {
        UIManager.BackDialog();
        Said.OnClickOk = Said.OnClickClose = null;
    }
}
