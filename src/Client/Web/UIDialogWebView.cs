/*
 * Shows a page of the game in a web view, or hands an outside site to the system's browser and
 * closes. OnStart looks up the address for the requested type; when it is still empty,
 * AskForAddress fetches the addresses first, and both ways lead to LoadPage. OnLoadComplete
 * handles the back button and the success callback but leaves the mask alone: the page itself
 * sends a message, which OnMessage passes to a resolver that calls HideMask. Failures of the
 * address request and of pages meet in TellFailure, and OnRetry starts again from there.
 */
using System.Collections;
using System.Globalization;
using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Web;

/// <summary>Shows the game's pages on the web. A page stays behind a mask until it says that it may be seen.</summary>
public sealed class UIDialogWebView : UIDialog<UIDialogWebView, UIDialogWebView.Argument>
{
    public enum eWebViewType
    {
        Invalid, Notice, Tos, Psa, Sct, PrivacyPolicy, Credit, CopyRight, Support, Help, Review,
        OfficialSite, OfficialTwitter, OfficialLine, OfficialFacebook, HowTo, TournamentSchedule, MaintenanceNotice,
    }

    public sealed class Argument : UIArgument
    {
        public eWebViewType WebViewType;
        /// <summary>The page of a maintenance notice.</summary>
        public string WebViewUrl = "";
        /// <summary>Once, when the first page is there.</summary>
        public Action? OnSuccessOpenUrlCallback;
    }

    /// <summary>They open in the system's browser.</summary>
    static readonly HashSet<eWebViewType> OthersSites =
        [eWebViewType.Review, eWebViewType.OfficialSite, eWebViewType.OfficialTwitter,
            eWebViewType.OfficialLine, eWebViewType.OfficialFacebook];

    sealed record WebViewData(string url, string title);

    const string X_TEAM_ID = "X-TEAM-ID", X_APP_VERSION = "X-APP-VERSION", X_OS_VERSION = "X-OS-VERSION";
    const string TWEEN_ID_MASK = "webview_mask", UrlScheme = "kiv", Failure = "ページを表示できませんでした";
    const float FadeTime = 0.5f;

    WebView m_WebView = null!;
    CanvasGroup m_Mask = null!;
    KivButtonEx m_BackButton = null!;
    Text m_Title = null!, m_State = null!;
    SceneObject m_Ball = null!, m_RetryButton = null!;
    public List<MessageResolverBase> m_MessageResolverList = [];
    /// <summary>
    /// Stays true through failed loads, until a page arrives with status 200.
    /// </summary>
    bool _isFirst = true;

    public static void Open(eWebViewType type, string url = "", Action? onSuccess = null) =>
        Open(new Argument { WebViewType = type, WebViewUrl = url, OnSuccessOpenUrlCallback = onSuccess });

    protected override void OnStart()
    {
        ShowMask();
        SetBackButton(false);
        // A type without an entry in Pages, such as Invalid, gives null and ends here.
        if (GetWebViewData() is not { } data)
        {
            UIToast.instance.ShowToast("不正なリクエストです");
            Close();
            return;
        }
        m_Title.Content = data.title;
        if (data.url != "")
            LoadPage(data);
        else
            StartRoutine(AskForAddress());
    }

    /// <summary>On the title it may not be known yet whom to ask.</summary>
    IEnumerator AskForAddress()
    {
        // Looks again once a frame, while the mask covers the dialog.
        while (!KivApiConstants.IsServerKnown)
            yield return null;
        // The data is read again after the answer, because the record that OnStart saw had an
        // empty address. It cannot be null here, since the same type has already passed that
        // check. A maintenance notice with an empty address gains nothing from the request, so
        // LoadPage then reports it and closes.
        new MasterUrlDataRequestPacket().Request(_ => LoadPage(GetWebViewData()!), _ => TellFailure()).AddTo(this);
    }

    /// <summary>
    /// A maintenance notice brings its address in the argument; the other types take theirs from
    /// the master data as it is at the moment of the call.
    /// </summary>
    WebViewData? GetWebViewData() => Said.WebViewType == eWebViewType.MaintenanceNotice
        ? new(Said.WebViewUrl, "お知らせ")
        : Pages(MasterDataModel.Url).GetValueOrDefault(Said.WebViewType);

    static Dictionary<eWebViewType, WebViewData> Pages(UrlResponseEntity url) => new()
    {
        [eWebViewType.Notice] = new(url.NoticeUrl, "お知らせ"),
        [eWebViewType.Tos] = new(url.TosUrl, "利用規約"),
        [eWebViewType.Psa] = new(url.PsaUrl, "資金決済法に基づく表示"),
        [eWebViewType.Sct] = new(url.SctUrl, "特定商取引法に基づく表示"),
        [eWebViewType.PrivacyPolicy] = new(url.PrivacyPolicyUrl, "プライバシー・ポリシー"),
        [eWebViewType.Credit] = new(url.CreditUrl, "クレジット"),
        [eWebViewType.CopyRight] = new(url.CopyRightUrl, "コピーライト"),
        [eWebViewType.Support] = new(url.SupportUrl, "サポート"),
        [eWebViewType.Help] = new(url.HelpUrl, "ヘルプ"),
        [eWebViewType.Review] = new(url.ReviewUrl, "ストアレビュー"),
        [eWebViewType.OfficialSite] = new(url.OfficialSiteUrl, "公式サイト"),
        [eWebViewType.OfficialTwitter] = new(url.OfficialTwitterUrl, "公式Twitter"),
        [eWebViewType.OfficialLine] = new(url.OfficialLineUrl, "公式LINE@"),
        [eWebViewType.OfficialFacebook] = new(url.OfficialFacebookUrl, "公式Facebook"),
        [eWebViewType.HowTo] = new(url.HowToUrl, "遊び方"),
        [eWebViewType.TournamentSchedule] = new(url.EcScheduleUrl, "スケジュール"),
    };

    void LoadPage(WebViewData data)
    {
        // Empty or relative addresses and schemes other than http and https are refused before
        // anything is loaded.
        if (!Uri.TryCreate(data.url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            UIToast.instance.ShowToast("URLを開けませんでした.");
            Debug.LogError($"「{data.title}」のURLが空です。");
            Close();
            return;
        }
        // Here the dialog closes without touching the web view, so OnSuccessOpenUrlCallback is not
        // called for these sites.
        if (OthersSites.Contains(Said.WebViewType))
        {
            KivUtility.OpenUrl(data.url);
            Close();
            return;
        }
        // Authority is the host, with the port when it is not the scheme's default. The first test
        // covers a maintenance notice, whose address need not be among those that IsOurs knows.
        m_WebView.IsOwnPage = link => link.Authority == address.Authority || IsOurs(link);
        // The handlers go on before Load, so that the first page cannot finish, fail or send a
        // message unheard.
        m_WebView.OnPageFinished += OnLoadComplete;
        m_WebView.OnPageErrorReceived += (code, message) =>
        {
            Debug.LogError($"========webView表示中にエラーが発生しました。errorCode={code} errorMessage={message}");
            m_WebView.Stop();
            TellFailure();
        };
        m_WebView.OnMessageReceived += OnMessage;
        m_WebView.SetHeaderField(X_TEAM_ID, TeamDataModel.TeamId.ToString(CultureInfo.InvariantCulture));
        m_WebView.SetHeaderField(X_APP_VERSION, Device.ApplicationVersion);
        m_WebView.SetHeaderField(X_OS_VERSION, Device.OperatingSystem);
        m_WebView.AddUrlScheme(UrlScheme);
        m_WebView.Load(data.url);
    }

    /// <summary>Only pages of the game's own sites are shown, so only they can send messages.</summary>
    static bool IsOurs(Uri link) =>
        Pages(MasterDataModel.Url).Where(page => !OthersSites.Contains(page.Key))
            .Select(page => page.Value.url).Append(KivApiConstants.ApiServerDomain)
            .Any(url => Uri.TryCreate(url, UriKind.Absolute, out var own) && own.Scheme == link.Scheme && own.Authority == link.Authority);

    void OnLoadComplete(int statusCode, string url)
    {
        // A page can finish loading and still be an error page, such as a 404; it is treated like
        // one that never came.
        if (statusCode != 200)
        {
            Debug.LogError($"========webView表示し終わりましたがステータスコードのエラーです。statusCode={statusCode} url={url}");
            TellFailure();
            return;
        }
        // Asked after each page that loads, since following a link changes whether there is a way
        // back.
        SetBackButton(m_WebView.CanGoBack);
        if (!_isFirst)
            return;
        // Cleared before the call, so that a page finishing later does not run the callback again.
        _isFirst = false;
        Said.OnSuccessOpenUrlCallback?.Invoke();
    }

    /// <summary>The first page will not lift its mask any more, so the mask says why. Later ones leave the page before them.</summary>
    void TellFailure()
    {
        if (!m_Mask.Owner.ActiveSelf)
        {
            UIToast.instance.ShowToast(Failure);
            return;
        }
        m_Ball.SetActive(false);
        m_State.Content = Failure;
        m_RetryButton.SetActive(true);
    }

    /// <summary>
    /// Takes up the work where it can: a web view that can reload does so, otherwise a known
    /// address is loaded, and one still empty is asked for again, as after a failed address
    /// request.
    /// </summary>
    void OnRetry()
    {
        m_RetryButton.SetActive(false);
        m_Ball.SetActive(true);
        m_State.Content = "読み込み中";
        if (m_WebView.CanReload)
            m_WebView.Reload();
        else if (GetWebViewData() is { url: not "" } known)
            LoadPage(known);
        else
            StartRoutine(AskForAddress());
    }

    void OnMessage(WebViewMessage message)
    {
        // The first resolver in the list that accepts the message gets it, so their order matters
        // when two could. A message that none accepts closes the dialog. While the logged API
        // response is a 503, an accepted message is answered with a toast and not carried out.
        if (m_MessageResolverList.Find(resolver => resolver.CanResolve(message)) is not { } resolver)
        {
            UIToast.instance.ShowToast("ページがありません");
            Close();
        }
        else if (ApiManager.apiLog.Value?.response is ApiRequestError { StatusCode: 503 })
            UIToast.instance.ShowToast("メンテナンス中です");
        else
            resolver.Resolve(message);
    }

    void SetBackButton(bool on)
    {
        m_BackButton.Interactable = on;
        m_BackButton.GetComponent<CanvasGroup>()!.Alpha = on ? 1 : 0.3f;
    }

    public void OnBackButtonCallback() => m_WebView.GoBack();

    public void ShowMask()
    {
        // HideMask leaves the object inactive, so it has to be active again before the fade can be
        // seen.
        m_Mask.Owner.SetActive(true);
        Fade(1);
    }

    /// <summary>
    /// The object goes inactive only once the fade has ended; TellFailure reads that state to
    /// choose between the mask and a toast.
    /// </summary>
    public void HideMask() => Fade(0).OnComplete(() => m_Mask.Owner.SetActive(false));

    Tween Fade(float alpha)
    {
        var tweens = Game.Current.Tweens;
        // A fade still under way is stopped first, or two of them would set the same alpha. The
        // new one starts from the alpha reached so far.
        tweens.Kill(TWEEN_ID_MASK);
        return tweens.To(m_Mask, () => m_Mask.Alpha, value => m_Mask.Alpha = value, alpha, FadeTime).SetId(TWEEN_ID_MASK);
    }
}
