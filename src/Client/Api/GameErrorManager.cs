using System.Collections;
using System.Net;
using System.Net.NetworkInformation;
using Kiv.Client.Boot;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.TeamEdit;
using Kiv.Protocol;

namespace Kiv.Client.Api;

/// <summary>Tells the player of every request that failed, whatever its sender does about it.</summary>
public sealed class GameErrorManager : SceneSingleton<GameErrorManager>
{
    const string StartScreen = "UIScreenSplash";

    /// <summary>A whole error page has no place in a toast.</summary>
    const int LongestReason = 120;
    const int FirstSystemCode = 90100, LastSystemCode = 99999;

    /// <summary>It leads out of the game. Requests that go out by the clock fail for the same reason until it is answered.</summary>
    UIDialog? _wayOut;
    bool _isNewsDue;
    /// <summary>What was asked for may have been done, though no answer came.</summary>
    bool _isTeamUnknown;

    sealed class MaintenancePacket : MaintenanceResponsePacket;

    /// <summary>A server on this machine is reachable without any network.</summary>
    public static Func<bool> IsNetworkReachable { get; set; } = () =>
        NetworkInterface.GetIsNetworkAvailable() || KivApiConstants.IsServerOnThisMachine;

    protected override void OnWake()
    {
        base.OnWake();
        ApiManager.apiLog
            .Select(log => log?.response as ApiRequestError)
            .WhereNotNull()
            // Screens send requests while they come up, when no dialog could open.
            .Subscribe(error =>
            {
                var isAwaited = ApiManager.instance.isAwaited;
                UIManager.WhenFree(() => Handle(error.StatusCode, error.Text ?? "", isAwaited));
            })
            .AddTo(this);
        ApiManager.apiLog.WhereNotNull().Subscribe(FollowTeam).AddTo(this);
    }

    /// <summary>As soon as the server answers again, gold and cards are what they are there: nobody buys twice what he has.</summary>
    void FollowTeam(ApiLog log)
    {
        if (log.response is ApiRequestError { StatusCode: < (int)eKivApiErrorCode.ERROR })
            // What the game asks by itself changes nothing.
            _isTeamUnknown |= ApiManager.instance.isAwaited && TeamDataModel.IsLoggedin;
        else if (_isTeamUnknown && log.response is not ApiRequestError)
        {
            _isTeamUnknown = false;
            // The start asks for everything anyway.
            if (!TeamDataModel.IsLoggedin)
                return;
            new HomeRequestPacket { isQuiet = true }.Request();
            new TeamInfoRequestPacket { isQuiet = true }.Request();
            // A scout may have brought candidates.
            new ShopInfoRequestPacket { isQuiet = true }.Request(_ => ApiManager.instance.Settle());
        }
    }

    void Handle(int code, string text, bool isAwaited)
    {
        if (code is >= FirstSystemCode and <= LastSystemCode)
        {
            ReturnToStart();
            return;
        }
        if (code < (int)eKivApiErrorCode.ERROR)
        {
            if (code == (int)HttpStatusCode.ServiceUnavailable)
                DisplayMaintenance(text);
            else
                DisplayTransportError(code, text);
            return;
        }
        switch ((eKivApiErrorCode)code)
        {
            case eKivApiErrorCode.TEAM_NOT_FOUND or eKivApiErrorCode.TEAM_ALREADY_REGIST:
                break; // the registration takes these up itself
            case eKivApiErrorCode.CROSS_DATE_TIME:
                Tell(DisplayCrossDate, text, isAwaited);
                break;
            case eKivApiErrorCode.REBOOT_REQUEST:
                Tell(DisplayRebootRequest, text, isAwaited);
                break;
            case eKivApiErrorCode.ACCOUNT_STOP or eKivApiErrorCode.LIMITED_ACCOUNT_STOP:
                DisplayAccountStop(text);
                break;
            case eKivApiErrorCode.CLUB_NOT_BELONG or eKivApiErrorCode.CLUB_ENTRY_ALREADY_CLUB_MEMBER:
                // The team's club is not the one we thought.
                new TeamInfoRequestPacket().Request();
                ShowToastException(text);
                break;
            case eKivApiErrorCode.CLUB_TRADE_COUNT_LIMIT:
                ShowToastException(KivTextConstants.TradeEntryLimit.Replace("%d",
                    MasterDataModel.GameDesign.ClubGameDesign.TradeEntryLimit.ToString()));
                break;
            default:
                ShowToastException(text);
                break;
        }
    }

    /// <summary>
    /// A new day or season that the game has found by itself does not take a match or a lineup out of the player's hands.
    /// </summary>
    void Tell(Action<string> display, string text, bool isAwaited)
    {
        if (isAwaited || !IsPlayerBusy)
            display(text);
        else if (!_isNewsDue)
            StartRoutine(TellLater(display, text));
    }

    IEnumerator TellLater(Action<string> display, string text)
    {
        _isNewsDue = true;
        // On the way home no dialog could open yet.
        while (IsPlayerBusy || UIManager.isBusy || UIManager.isLoadingScene)
            yield return null;
        _isNewsDue = false;
        // On any other screen the game begins anew, and tells it by itself.
        if (UIManager.currentScreen is HomePager)
            display(text);
    }

    static bool IsPlayerBusy => UIManager.currentScreen is UIScreenInGame or UIScreenTeamEdit or HomePager { child: not null };

    /// <summary>What the program itself says of a failure is English, and for the log.</summary>
    internal static bool IsForPlayers(string text) => text.Any(character => character >= '\u3000');

    public static void ShowToastException(Phrase message) =>
        UIToast.instance.ShowToast(IsNetworkReachable() ? message : KivTextConstants.NetworkNotReachable);

    /// <summary>What arrived helps whoever is asked for help. If it is not in the player's language, a sentence that is goes first.</summary>
    static void DisplayTransportError(int code, string text)
    {
        var sentence = IsForPlayers(text) ? "" : KivTextConstants.NetworkNotReachable + "\n";
        ShowToastException($"{sentence}{KivUtility.GetShortText(text, LongestReason)}({Enum.GetName((HttpStatusCode)code) ?? code.ToString()})");
    }

    public void DisplayMaintenance(string message)
    {
        var notice = new MaintenancePacket();
        try
        {
            notice = ObjectParser.DeserializeFromJson<MaintenancePacket>(message).DeserializeOrDefault();
        }
        catch (PacketFormatException)
        {
            // What stands in its place says enough.
        }
        OpenWayOut<UIDialogMaintenance>(new UIDialogMaintenance.Argument
        {
            Title = notice.Title is { Length: > 0 } title ? title : KivTextConstants.MaintenanceTitle,
            Description = notice.Message is { Length: > 0 } text ? text : KivTextConstants.Maintenance,
            NoticeUrl = notice.AndroidNoticeUrl ?? "",
            Buttons = UIDialogCommon.eButtons.Single,
            OnClickOk = GoToStart,
            OnClickClose = GoToStart,
        });
    }

    public void DisplayAccountStop(string message) => Display(KivTextConstants.AccountStopTitle, message, Game.Current.Quit, "終了");

    public void DisplayCrossDate(string message) => Display(KivTextConstants.CrossDateErrorTitle, message, ReturnToStart);

    public void DisplayRebootRequest(string message) => Display(KivTextConstants.RebootRequestTitle, message, ReturnToStart);

    void Display(string title, string message, Action onClick, string okText = KivTextConstants.Ok) =>
        OpenWayOut<UIDialogCommon>(new UIDialogCommon.Argument
        {
            Title = title, Description = message, Buttons = UIDialogCommon.eButtons.Single, OkText = okText, OnClickOk = onClick,
            OnClickClose = onClick,
        });

    void OpenWayOut<T>(UIArgument argument) where T : UIDialog, new()
    {
        if (_wayOut.OrNull() == null)
            _wayOut = UIManager.ReqDialog<T>(argument);
    }

    static void ReturnToStart()
    {
        UIInteractionManager.HideIntraction();
        GoToStart();
    }

    // Several requests may fail for one reason: the first has brought the player there.
    static void GoToStart()
    {
        if (UIManager.currentScreen?.argument?.path != StartScreen)
            UIManager.ReqScreen(StartScreen);
    }
}
