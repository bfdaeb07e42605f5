using Kiv.Client.Web;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>Lets a web page lead to a page of the home screen, or to a dialog over it.</summary>
public sealed class HomeTransitionMessageResolver : MessageResolverBase
{
    const string Path = "transition/home", PageId = "pageid", DialogName = "dialogname", DialogId = "dialogid", TabId = "tabid";
    const int Tabs = 3;

    /// <summary>A page may open any dialog by its name, but not those that change the account or belong to a step of the game.</summary>
    static readonly HashSet<string> ClosedDialogs =
    [
        "DeleteAccount", "DeleteAccountCheck", "DataMigration", "RegisterDataMigration",
        "InputPasswordMigration", "InputUserIdPasswordMigration",
        "CacheClear", "TermsCheck", "DownloadSizeCheck", "Maintenance",
        "ReturnUser", "SeasonResult", "TutorialStep", "TutorialText", "TutorialMask",
    ];

    public override bool CanResolve(WebViewMessage message) =>
        message.Path == Path
            && (message.Args.ContainsKey(PageId) || message.Args.ContainsKey(DialogName) || message.Args.ContainsKey(DialogId));

    public override void Resolve(WebViewMessage message)
    {
        if (UIManager.currentScreen is not UIScreenHome home)
            return;
        if (message.Args.TryGetValue(PageId, out var page))
        {
            CloseDialogs();
            home.MovePage(
                (UIScreenHome.ePageId)GetIntParseResult(page, (int)UIScreenHome.ePageId.Shop, (int)UIScreenHome.ePageId.Tournament), true);
        }
        else if (message.Args.TryGetValue(DialogName, out var name))
            OpenDialog(name.All(char.IsAsciiLetterOrDigit) && !ClosedDialogs.Contains(name) ? name : "");
        else
            OpenDialogById(0, GetIntParseResult(message.Args.GetValueOrDefault(TabId), int.MinValue, int.MaxValue));
    }

    public static void OpenDialogById(int dialogId, int tabId)
    {
        if (dialogId == 0)
            OpenDialog("Mission", new UIDialogMission.Argument { tabType = (eMissionType)Math.Clamp(tabId, 0, Tabs - 1) });
    }

    /// <summary>What is open stays so when there is no such dialog.</summary>
    static void OpenDialog(string name, UIArgument? argument = null)
    {
        var path = $"UI/UIDialog{name}";
        if (!Game.Current.Templates.Contains(path))
        {
            UIToast.instance.ShowToast("ページがありません");
            return;
        }
        CloseDialogs();
        UIManager.ReqDialog<UIDialog>(path, argument);
    }

    static void CloseDialogs()
    {
        foreach (var dialog in UIManager.activeUIList.OfType<UIDialog>().ToArray())
            dialog.Close();
    }
}
