/*
 * Remembers the header and footer in use and swaps them on request. A request hides the current
 * bar, takes the UIHeader or UIFooter instance as the current one if the type is Home, and shows
 * what is then current. With no current bar, showing and hiding do nothing.
 */
namespace Kiv.Client.UI;

/// <summary>Shows and hides the frame of the home screen: header and footer.</summary>
public static class UIInteractionManager
{
    public enum eInteraction { Header, Footer }
    public enum eType { Home, Teaming, Game, Shop }

    static readonly PerGame<Frame> _frame = new(() => new());

    public static UIBase? currentHeader { get => _frame.Value.Header.OrNull(); private set => _frame.Value.Header = value; }
    public static UIBase? currentFooter { get => _frame.Value.Footer.OrNull(); private set => _frame.Value.Footer = value; }

    public static void ReqInteraction(eInteraction interaction, eType type)
    {
        if (interaction == eInteraction.Header)
            ReqHeader(type);
        else
            ReqFooter(type);
    }

    public static void ReqHeader(eType type)
    {
        // Hiding acts on whatever is current, so it has to come before the assignment, or a
        // replaced header would stay up.
        HideHeader();
        if (type == eType.Home)
            currentHeader = UIHeader.instance;
        currentHeader?.Show(false);
    }

    public static void ReqFooter(eType type)
    {
        HideFooter();
        if (type == eType.Home)
            currentFooter = UIFooter.instance;
        currentFooter?.Show(false);
    }

    public static void HideHeader() => currentHeader?.Hide(false);
    public static void HideFooter() => currentFooter?.Hide(false);

    public static void HideIntraction()
    {
        HideHeader();
        HideFooter();
    }

    public static void SetScreenHome(HomePager screen)
    {
        // Goes to the instances, not to the current bars, so it works before any request.
        UIFooter.instance.SetScreenHome(screen);
        UIHeader.instance.SetScreenHome(screen);
    }

    sealed class Frame
    {
        public UIBase? Header, Footer;
    }
}
